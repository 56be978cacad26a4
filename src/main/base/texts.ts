import { LOCALES, type LocaleCode } from '../../shared/bridge'

/** The texts the host shows by itself: the notification area, its pop-ups, the taskbar and the screen picker. */
const HOST_WORDS = {
  en: {
    'tray.open': 'Open Velto Parlo',
    'tray.upcoming': 'Upcoming meetings',
    'tray.startWithWindows': 'Start with Windows',
    'tray.switchCompany': 'Switch company…',
    'tray.stillRunning.title': 'Velto Parlo is still running',
    'tray.stillRunning.body': 'It stays in the notification area. To close it, choose Quit from its icon there.',
    'menu.quit': 'Quit Velto Parlo',
    'share.title': 'Choose what to share',
    'share.screens': 'Screens',
    'share.windows': 'Windows',
    'share.cancel': 'Cancel',
    'taskbar.unread': '{count} unread',
    'tray.signOut': 'Sign out',
    'tray.notices': 'Open-source notices',
    'tray.noMeetings': 'No more meetings today',
    'tray.allMeetings': 'All upcoming meetings',
    'tray.now': 'Now',
    'tray.update': 'Restart to update to {version}',
    'tray.unreadTip': 'Velto Parlo — {count} unread',
    'update.readyTitle': 'Velto Parlo {version} is ready',
    'update.readyBody':
      'Restart Velto Parlo to install it — choose “Restart to update” from its icon in the notification area, or in Settings.',
    'update.notInstalled': 'Velto Parlo {version} was not installed',
  },
  ar: {
    'tray.open': 'فتح Velto Parlo',
    'tray.upcoming': 'الاجتماعات القادمة',
    'tray.startWithWindows': 'التشغيل مع بدء Windows',
    'tray.switchCompany': 'تبديل الشركة…',
    'tray.stillRunning.title': 'Velto Parlo لا يزال يعمل',
    'tray.stillRunning.body': 'يبقى في منطقة الإشعارات. لإغلاقه، اختر «إنهاء» من أيقونته هناك.',
    'menu.quit': 'إنهاء Velto Parlo',
    'share.title': 'اختر ما تريد مشاركته',
    'share.screens': 'الشاشات',
    'share.windows': 'النوافذ',
    'share.cancel': 'إلغاء',
    'taskbar.unread': '{count} غير مقروءة',
    'tray.signOut': 'تسجيل الخروج',
    'tray.notices': 'إشعارات البرمجيات مفتوحة المصدر',
    'tray.noMeetings': 'لا مزيد من الاجتماعات اليوم',
    'tray.allMeetings': 'كل الاجتماعات القادمة',
    'tray.now': 'الآن',
    'tray.update': 'أعد التشغيل للتحديث إلى {version}',
    'tray.unreadTip': 'Velto Parlo — {count} غير مقروءة',
    'update.readyTitle': 'Velto Parlo {version} جاهز',
    'update.readyBody':
      'أعد تشغيل Velto Parlo لتثبيته — اختر «أعد التشغيل للتحديث» من أيقونته في منطقة الإشعارات، أو من الإعدادات.',
    'update.notInstalled': 'لم يُثبَّت Velto Parlo {version}',
  },
  fr: {
    'tray.open': 'Ouvrir Velto Parlo',
    'tray.upcoming': 'Réunions à venir',
    'tray.startWithWindows': 'Lancer au démarrage de Windows',
    'tray.switchCompany': 'Changer d’entreprise…',
    'tray.stillRunning.title': 'Velto Parlo est toujours ouvert',
    'tray.stillRunning.body':
      'Il reste dans la zone de notification. Pour le fermer, choisissez Quitter depuis son icône.',
    'menu.quit': 'Quitter Velto Parlo',
    'share.title': 'Choisissez ce que vous partagez',
    'share.screens': 'Écrans',
    'share.windows': 'Fenêtres',
    'share.cancel': 'Annuler',
    'taskbar.unread': '{count} non lus',
    'tray.signOut': 'Se déconnecter',
    'tray.notices': 'Mentions open source',
    'tray.noMeetings': 'Plus de réunion aujourd’hui',
    'tray.allMeetings': 'Toutes les réunions à venir',
    'tray.now': 'Maintenant',
    'tray.update': 'Redémarrer pour passer à la version {version}',
    'tray.unreadTip': 'Velto Parlo — {count} non lus',
    'update.readyTitle': 'Velto Parlo {version} est prêt',
    'update.readyBody':
      'Redémarrez Velto Parlo pour l’installer : choisissez « Redémarrer pour mettre à jour » depuis son icône dans la zone de notification, ou dans les Paramètres.',
    'update.notInstalled': 'Velto Parlo {version} n’a pas été installé',
  },
  es: {
    'tray.open': 'Abrir Velto Parlo',
    'tray.upcoming': 'Próximas reuniones',
    'tray.startWithWindows': 'Iniciar con Windows',
    'tray.switchCompany': 'Cambiar de empresa…',
    'tray.stillRunning.title': 'Velto Parlo sigue abierto',
    'tray.stillRunning.body': 'Permanece en el área de notificación. Para cerrarlo, elija Salir en su icono.',
    'menu.quit': 'Salir de Velto Parlo',
    'share.title': 'Elija qué compartir',
    'share.screens': 'Pantallas',
    'share.windows': 'Ventanas',
    'share.cancel': 'Cancelar',
    'taskbar.unread': '{count} sin leer',
    'tray.signOut': 'Cerrar sesión',
    'tray.notices': 'Avisos de código abierto',
    'tray.noMeetings': 'No hay más reuniones hoy',
    'tray.allMeetings': 'Todas las próximas reuniones',
    'tray.now': 'Ahora',
    'tray.update': 'Reiniciar para actualizar a {version}',
    'tray.unreadTip': 'Velto Parlo — {count} sin leer',
    'update.readyTitle': 'Velto Parlo {version} está listo',
    'update.readyBody':
      'Reinicie Velto Parlo para instalarlo: elija «Reiniciar para actualizar» en su icono del área de notificación, o en Configuración.',
    'update.notInstalled': 'No se instaló Velto Parlo {version}',
  },
  de: {
    'tray.open': 'Velto Parlo öffnen',
    'tray.upcoming': 'Anstehende Besprechungen',
    'tray.startWithWindows': 'Mit Windows starten',
    'tray.switchCompany': 'Unternehmen wechseln…',
    'tray.stillRunning.title': 'Velto Parlo läuft weiter',
    'tray.stillRunning.body': 'Die App bleibt im Infobereich. Zum Schließen wählen Sie dort an ihrem Symbol „Beenden“.',
    'menu.quit': 'Velto Parlo beenden',
    'share.title': 'Wählen Sie aus, was Sie teilen',
    'share.screens': 'Bildschirme',
    'share.windows': 'Fenster',
    'share.cancel': 'Abbrechen',
    'taskbar.unread': '{count} ungelesen',
    'tray.signOut': 'Abmelden',
    'tray.notices': 'Open-Source-Hinweise',
    'tray.noMeetings': 'Heute keine Besprechungen mehr',
    'tray.allMeetings': 'Alle anstehenden Besprechungen',
    'tray.now': 'Jetzt',
    'tray.update': 'Neu starten und auf {version} aktualisieren',
    'tray.unreadTip': 'Velto Parlo — {count} ungelesen',
    'update.readyTitle': 'Velto Parlo {version} ist bereit',
    'update.readyBody':
      'Starten Sie Velto Parlo neu, um es zu installieren: Wählen Sie „Neu starten und aktualisieren“ im Symbol im Infobereich oder in den Einstellungen.',
    'update.notInstalled': 'Velto Parlo {version} wurde nicht installiert',
  },
  tr: {
    'tray.open': 'Velto Parlo’i aç',
    'tray.upcoming': 'Yaklaşan toplantılar',
    'tray.startWithWindows': 'Windows ile başlat',
    'tray.switchCompany': 'Şirket değiştir…',
    'tray.stillRunning.title': 'Velto Parlo çalışmaya devam ediyor',
    'tray.stillRunning.body': 'Bildirim alanında kalır. Kapatmak için oradaki simgesinden Çık’ı seçin.',
    'menu.quit': 'Velto Parlo’ten çık',
    'share.title': 'Neyi paylaşacağınızı seçin',
    'share.screens': 'Ekranlar',
    'share.windows': 'Pencereler',
    'share.cancel': 'İptal',
    'taskbar.unread': '{count} okunmamış',
    'tray.signOut': 'Oturumu kapat',
    'tray.notices': 'Açık kaynak bildirimleri',
    'tray.noMeetings': 'Bugün başka toplantı yok',
    'tray.allMeetings': 'Tüm yaklaşan toplantılar',
    'tray.now': 'Şimdi',
    'tray.update': '{version} sürümüne güncellemek için yeniden başlat',
    'tray.unreadTip': 'Velto Parlo — {count} okunmamış',
    'update.readyTitle': 'Velto Parlo {version} hazır',
    'update.readyBody':
      'Yüklemek için Velto Parlo’u yeniden başlatın: bildirim alanındaki simgesinden ya da Ayarlar’dan “Güncellemek için yeniden başlat”ı seçin.',
    'update.notInstalled': 'Velto Parlo {version} yüklenmedi',
  },
  ru: {
    'tray.open': 'Открыть Velto Parlo',
    'tray.upcoming': 'Предстоящие встречи',
    'tray.startWithWindows': 'Запускать вместе с Windows',
    'tray.switchCompany': 'Сменить компанию…',
    'tray.stillRunning.title': 'Velto Parlo продолжает работать',
    'tray.stillRunning.body':
      'Приложение остаётся в области уведомлений. Чтобы закрыть его, выберите «Выйти» в его значке.',
    'menu.quit': 'Выйти из Velto Parlo',
    'share.title': 'Выберите, что показать',
    'share.screens': 'Экраны',
    'share.windows': 'Окна',
    'share.cancel': 'Отмена',
    'taskbar.unread': 'Непрочитанных: {count}',
    'tray.signOut': 'Выйти из учётной записи',
    'tray.notices': 'Уведомления об открытом ПО',
    'tray.noMeetings': 'Сегодня встреч больше нет',
    'tray.allMeetings': 'Все предстоящие встречи',
    'tray.now': 'Сейчас',
    'tray.update': 'Перезапустить и обновить до {version}',
    'tray.unreadTip': 'Velto Parlo — непрочитанных: {count}',
    'update.readyTitle': 'Velto Parlo {version} готов',
    'update.readyBody':
      'Перезапустите Velto Parlo, чтобы установить его: выберите «Перезапустить и обновить» в значке в области уведомлений или в настройках.',
    'update.notInstalled': 'Velto Parlo {version} не установлен',
  },
} satisfies Record<LocaleCode, Record<string, string>>

export type HostWords = Record<keyof (typeof HOST_WORDS)['en'], string>

export const wordsFor = (locale: LocaleCode): HostWords => HOST_WORDS[locale]

/** Fills a text's `{name}` placeholders; one without a value stays as it is. */
export function fill(text: string, values: Record<string, string | number> = {}): string {
  return text.replace(/\{(\w+)\}/g, (place, name: string) =>
    Object.hasOwn(values, name) ? String(values[name]) : place,
  )
}

/** The first of the person's languages that the host supports, else English. */
export function chooseLocale(tags: readonly string[]): LocaleCode {
  for (const tag of tags) {
    const language = tag.trim().toLowerCase().split(/[-_]/)[0]
    const known = LOCALES.find(locale => locale === language)
    if (known) return known
  }
  return 'en'
}

export const directionOf = (locale: LocaleCode): 'rtl' | 'ltr' => (locale === 'ar' ? 'rtl' : 'ltr')
