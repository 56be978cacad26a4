import type { ExplainContent } from '../../model/intent'

export const CAPABILITIES_HELP: ExplainContent = {
  answer: {
    en: "I can answer questions about your company's data, open any screen, explain how to do something, summarise a period and compare it with the one before, and carry out common actions, always asking you first when an action is hard to undo.",
    ar: 'أستطيع أن أجيب عن أسئلتك حول بيانات شركتك، وأن أفتح لك أي شاشة، وأن أشرح طريقة إنجاز أي عمل، وأن ألخّص فترة وأقارنها بالفترة التي سبقتها، وأن أنفّذ الإجراءات الشائعة، وأسألك دائمًا قبل أي إجراء يصعب التراجع عنه.',
    fr: 'Je peux répondre sur les données de votre entreprise, ouvrir n’importe quel écran, expliquer comment faire, résumer une période et la comparer à la précédente, et effectuer les actions courantes, en vous demandant toujours avant une action difficile à annuler.',
    es: 'Puedo responder preguntas sobre los datos de tu empresa, abrir cualquier pantalla, explicar cómo se hace algo, resumir un periodo y compararlo con el anterior, y realizar acciones habituales, preguntándote siempre antes si una acción es difícil de deshacer.',
    de: 'Ich beantworte Fragen zu Ihren Firmendaten, öffne jeden Bildschirm, erkläre Abläufe, fasse einen Zeitraum zusammen und vergleiche ihn mit dem vorigen und führe gängige Aktionen aus, wobei ich immer erst frage, wenn sich etwas schwer rückgängig machen lässt.',
    tr: 'Şirketinizin verileriyle ilgili soruları yanıtlayabilir, istediğiniz ekranı açabilir, bir işin nasıl yapıldığını anlatabilir, bir dönemi özetleyip öncekiyle karşılaştırabilir ve sık yapılan işlemleri yürütebilirim; geri alması zor bir işlemden önce hep sorarım.',
    ru: 'Я могу ответить на вопросы о данных вашей компании, открыть любой экран, объяснить, как что-то сделать, подвести итоги периода и сравнить его с предыдущим, а также выполнить типовые действия, причём всегда сначала спрошу, если действие трудно отменить.',
  },
}

export const APPS_HELP: ExplainContent = {
  answer: {
    en: "The apps you may use appear as tiles on the portal's home page. Click a tile to open its app, or ask me and I'll open a screen for you directly.",
    ar: 'تظهر التطبيقات المتاحة لك كمربعات في الصفحة الرئيسية للبوابة. اضغط على أي مربع لفتح تطبيقه، أو اطلب مني فتح أي شاشة مباشرة.',
    fr: 'Les applications que vous pouvez utiliser apparaissent en tuiles sur la page d’accueil du portail.',
    es: 'Las aplicaciones que puedes usar aparecen como mosaicos en la página de inicio del portal.',
    de: 'Die Apps, die Sie nutzen dürfen, erscheinen als Kacheln auf der Startseite des Portals.',
    tr: 'Kullanabileceğiniz uygulamalar, portalın ana sayfasında kutucuklar hâlinde görünür.',
    ru: 'Приложения, которыми вы можете пользоваться, показаны плитками на главной странице портала.',
  },
}

export const LANGUAGE_HELP: ExplainContent = {
  answer: {
    en: 'The language switcher in the top bar changes at once between the seven languages, and the layout is mirrored for Arabic.',
    ar: 'يبدّل محوّل اللغة في الشريط العلوي بين اللغات السبع فورًا، وينعكس اتجاه الواجهة عند اختيار العربية.',
    fr: 'Le sélecteur de langue de la barre du haut bascule aussitôt entre les sept langues.',
    es: 'El selector de idioma de la barra superior cambia al instante entre los siete idiomas.',
    de: 'Die Sprachauswahl in der oberen Leiste wechselt sofort zwischen den sieben Sprachen.',
    tr: 'Üst çubuktaki dil seçici, yedi dil arasında anında geçiş yapmanızı sağlar.',
    ru: 'Переключатель языка на верхней панели сразу меняет язык на любой из семи.',
  },
}
