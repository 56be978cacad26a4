import { defineScreens } from '../../model/define-screens'
import { perLanguage } from '../../model/languages'
import { PERIOD_SLOT, QUERY_SLOT } from '../../model/slots'

export const HR_SCREENS = defineScreens('hr', 'HR', {
  'hr.screen.orgChart': {
    permission: 'hr.employees.read',
    label: perLanguage(
      'Org Chart',
      'الهيكل التنظيمي',
      'Organigramme',
      'Organigrama',
      'Organigramm',
      'Organizasyon şeması',
      'Оргструктура',
    ),
  },
  'hr.screen.departments': {
    permission: 'hr.departments.read',
    label: perLanguage(
      'Departments',
      'الأقسام',
      'Départements',
      'Departamentos',
      'Abteilungen',
      'Departmanlar',
      'Отделы',
    ),
  },
  'hr.screen.shifts': {
    permission: 'hr.shifts.read',
    label: perLanguage('Shifts', 'الورديات', 'Horaires', 'Turnos', 'Schichten', 'Vardiyalar', 'Смены'),
    optionalSlots: [QUERY_SLOT],
  },
  'hr.screen.overtime': {
    permission: 'hr.overtime.read',
    label: perLanguage(
      'Overtime',
      'العمل الإضافي',
      'Heures supplémentaires',
      'Horas extra',
      'Überstunden',
      'Fazla mesai',
      'Сверхурочные',
    ),
    optionalSlots: [QUERY_SLOT, PERIOD_SLOT],
  },
  'hr.screen.payslips': {
    permission: 'hr.payslips.read',
    label: perLanguage(
      'Payslips',
      'قسائم الرواتب',
      'Bulletins de paie',
      'Nóminas',
      'Gehaltsabrechnungen',
      'Maaş pusulaları',
      'Расчётные листки',
    ),
    optionalSlots: [QUERY_SLOT],
  },
  'hr.screen.benefits': {
    permission: 'hr.benefits.read',
    label: perLanguage('Benefits', 'المزايا', 'Avantages', 'Beneficios', 'Zusatzleistungen', 'Yan haklar', 'Льготы'),
    optionalSlots: [QUERY_SLOT],
  },
  'hr.screen.loans': {
    permission: 'hr.loans.read',
    label: perLanguage('Loans', 'السلف', 'Prêts', 'Préstamos', 'Darlehen', 'Personel kredileri', 'Займы'),
    optionalSlots: [QUERY_SLOT],
  },
  'hr.screen.performance': {
    permission: 'hr.performance.read',
    label: perLanguage('Performance', 'الأداء', 'Performance', 'Desempeño', 'Leistung', 'Performans', 'Эффективность'),
    optionalSlots: [QUERY_SLOT],
  },
  'hr.screen.training': {
    permission: 'hr.training.read',
    label: perLanguage('Training', 'التدريب', 'Formation', 'Formación', 'Weiterbildung', 'Eğitim', 'Обучение'),
    optionalSlots: [QUERY_SLOT],
  },
  'hr.screen.documents': {
    permission: 'hr.documents.read',
    label: perLanguage('Documents', 'المستندات', 'Documents', 'Documentos', 'Dokumente', 'Belgeler', 'Документы'),
    optionalSlots: [QUERY_SLOT],
  },
  'hr.screen.dataRequests': {
    permission: 'hr.data-requests.read',
    label: perLanguage(
      'Data requests',
      'طلبات البيانات',
      'Demandes de données',
      'Solicitudes de datos',
      'Datenanfragen',
      'Veri talepleri',
      'Запросы данных',
    ),
  },
})
