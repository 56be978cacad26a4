import { perLanguage } from '../../../model/languages'

export const PLATFORM_HELP_EXAMPLES = {
  'platform.capabilities.explain': perLanguage(
    ['what can you do', 'how can you help me', 'what kind of things can I ask'],
    ['ماذا تستطيع أن تفعل', 'كيف يمكنك مساعدتي', 'عن أي شيء يمكنني أن أسأل'],
    ['que sais-tu faire', 'comment peux-tu m’aider', 'qu’est-ce que je peux te demander'],
    ['qué sabes hacer', 'en qué me puedes ayudar', 'qué cosas te puedo preguntar'],
    ['was kannst du', 'wie kannst du mir helfen', 'was darf ich dich alles fragen'],
    ['neler yapabilirsin', 'bana nasıl yardım edersin', 'sana neler sorabilirim'],
    ['что ты умеешь', 'чем ты можешь помочь', 'о чём тебя можно спросить'],
  ),
  'platform.apps.explain': perLanguage(
    [
      'where are my apps',
      'which apps can I open',
      'what apps are installed',
      'how do I get to another app',
      'where do I find accounting',
    ],
    [
      'أين تطبيقاتي',
      'ما التطبيقات التي يمكنني فتحها',
      'ما التطبيقات المثبتة',
      'كيف أنتقل إلى تطبيق آخر',
      'أين أجد المحاسبة',
    ],
    [
      'où sont mes applications',
      'quelles applications puis-je ouvrir',
      'qu’est-ce qui est installé',
      'comment passer à une autre application',
    ],
    ['dónde están mis aplicaciones', 'qué aplicaciones puedo abrir', 'qué hay instalado', 'cómo voy a otra aplicación'],
    ['wo sind meine apps', 'welche apps kann ich öffnen', 'was ist installiert', 'wie komme ich in eine andere app'],
    ['uygulamalarım nerede', 'hangi uygulamaları açabilirim', 'neler kurulu', 'başka uygulamaya nasıl geçerim'],
    ['где мои приложения', 'какие приложения мне доступны', 'что у нас установлено', 'как перейти в другое приложение'],
  ),
  'platform.language.explain': perLanguage(
    ['how do I change the language', 'can I use this in Arabic'],
    ['كيف أغيّر اللغة', 'هل يمكنني استخدام البرنامج بالإنجليزية'],
    ['comment changer de langue', 'puis-je passer l’interface en anglais'],
    ['cómo cambio el idioma', 'puedo poner esto en inglés'],
    ['wie ändere ich die sprache', 'geht das auch auf englisch'],
    ['dili nasıl değiştiririm', 'bunu İngilizce kullanabilir miyim'],
    ['как сменить язык', 'можно переключить интерфейс на английский'],
  ),
  'platform.whatsNew.latest': perLanguage(
    ['what is new', 'what changed in the last update'],
    ['ما الجديد', 'ما الذي تغير في آخر تحديث'],
    ['quoi de neuf', 'qu’est-ce qui a changé avec la dernière mise à jour'],
    ['qué novedades hay', 'qué ha cambiado con la última actualización'],
    ['was gibt es neues', 'was hat sich mit dem letzten update geändert'],
    ['yenilikler neler', 'son güncellemede ne değişti'],
    ['что нового', 'что изменилось в последнем обновлении'],
  ),
}
