import { perLanguage } from '../../model/languages'

export const INSIGHT_EXAMPLES = {
  'insight.views.list': perLanguage(
    ['show my saved views', 'which analyses have we saved'],
    ['اعرض طرق العرض المحفوظة', 'ما التحليلات التي حفظناها'],
    ['affiche mes vues enregistrées', 'quelles analyses avons-nous sauvegardées'],
    ['muestra mis vistas guardadas', 'qué análisis tenemos guardados'],
    ['zeig meine gespeicherten ansichten', 'welche auswertungen haben wir gespeichert'],
    ['kayıtlı görünümlerimi göster', 'hangi analizleri kaydettik'],
    ['покажи сохранённые представления', 'какие выборки мы сохранили'],
  ),
  'insight.datasets.list': perLanguage(
    ['what data can I analyse', 'list the available data sets'],
    ['ما البيانات التي يمكنني تحليلها', 'اعرض مجموعات البيانات المتاحة'],
    ['quelles données puis-je analyser', 'liste les jeux de données disponibles'],
    ['qué datos puedo analizar', 'lista los conjuntos de datos disponibles'],
    ['welche daten kann ich auswerten', 'liste die verfügbaren datenbestände auf'],
    ['hangi verileri analiz edebilirim', 'kullanılabilir veri kümelerini listele'],
    ['какие данные я могу анализировать', 'перечисли доступные наборы данных'],
  ),
  'insight.reports.list': perLanguage(
    ['which ready-made analyses are there', 'show the built-in insight reports'],
    ['ما التحليلات الجاهزة المتوفرة', 'اعرض تقارير التحليلات المدمجة'],
    ['quelles analyses toutes prêtes existent', 'affiche les rapports d’analyse fournis'],
    ['qué análisis vienen ya hechos', 'muestra los informes de análisis predefinidos'],
    ['welche fertigen auswertungen gibt es', 'zeig die mitgelieferten analyseberichte'],
    ['hangi hazır analizler var', 'yerleşik analiz raporlarını göster'],
    ['какие есть готовые аналитические отчёты', 'покажи встроенные отчёты аналитики'],
  ),
}
