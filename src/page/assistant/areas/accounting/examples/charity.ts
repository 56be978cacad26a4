/*
 * Holds sample phrases for donations, gift receipts, donors and funds, keyed by intent id. Each
 * entry gives `perLanguage` its lists by position, in the order English, Arabic, French, Spanish,
 * German, Turkish, Russian. The lists within one entry differ in length: `donations.received` has
 * six English phrases and four in each other language. They can therefore grow separately, but the
 * order of the languages has to stay as it is. Phrases at the same index aren't strict
 * translations either; the fourth Arabic one there asks about Ramadan, while the French one asks
 * about the year.
 */
import { perLanguage } from '../../../model/languages'

/**
 * Each English list includes at least one misspelt phrase, such as "donatons recieved in march" or
 * "bigest doners this year". These spellings are data, so a spell-checker run over the file would
 * change the samples. Neighbouring entries share words and need care when phrases are added.
 * "Gift" occurs under both `donations.received` and `donations.receipts`, where the first is about
 * money that came in and the second about receipts issued for it. `donors.top` ranks people who
 * gave, and `donors.lapsed` looks for those who stopped. `funds.standing` covers restricted funds
 * and grants as well as funds in general.
 */
export const ACCOUNTING_CHARITY_EXAMPLES = {
  'accounting.donations.received': perLanguage(
    [
      'what donations came in this month',
      'how much did we raise last week',
      'who should we thank for recent gifts',
      'donatons recieved in march',
      'any gifts lately',
      'total giving this year so far',
    ],
    [
      'ما التبرعات التي وصلتنا هذا الشهر',
      'كم جمعنا الأسبوع الماضي',
      'من نشكر على التبرعات الأخيرة',
      'إجمالي التبرعات في رمضان',
    ],
    [
      'quels dons avons-nous reçus ce mois-ci',
      'combien avons-nous collecté la semaine dernière',
      'qui remercier pour les derniers dons',
      'total des dons de l’année',
    ],
    [
      'qué donativos han entrado este mes',
      'cuánto recaudamos la semana pasada',
      'a quién hay que agradecer los últimos donativos',
      'total de donaciones del año',
    ],
    [
      'welche spenden sind diesen monat eingegangen',
      'wie viel haben wir letzte woche gesammelt',
      'wem sollten wir für die letzten spenden danken',
      'spendensumme in diesem jahr',
    ],
    [
      'bu ay hangi bağışlar geldi',
      'geçen hafta ne kadar bağış topladık',
      'son bağışlar için kimlere teşekkür etmeliyiz',
      'bu yılki toplam bağış',
    ],
    [
      'какие пожертвования поступили в этом месяце',
      'сколько мы собрали на прошлой неделе',
      'кого поблагодарить за последние пожертвования',
      'сумма пожертвований за год',
    ],
  ),
  'accounting.donations.receipts': perLanguage(
    [
      'how many gift receipts did we issue this month',
      'which donations have been receipted',
      'donation reciepts last year',
    ],
    ['كم إيصال تبرع أصدرنا هذا الشهر', 'ما التبرعات التي صدر لها إيصال'],
    ['combien de reçus fiscaux émis ce mois-ci', 'quels dons ont eu leur reçu'],
    ['cuántos certificados de donación emitimos este mes', 'qué donativos tienen ya recibo'],
    [
      'wie viele spendenquittungen haben wir diesen monat ausgestellt',
      'für welche spenden gibt es schon eine bescheinigung',
    ],
    ['bu ay kaç bağış makbuzu kestik', 'hangi bağışların makbuzu verildi'],
    ['сколько квитанций о пожертвованиях выдали в этом месяце', 'по каким пожертвованиям есть квитанции'],
  ),
  'accounting.donors.top': perLanguage(
    ['who are our biggest donors', 'top donors last year', 'who gave the most', 'bigest doners this year'],
    ['من أكبر المتبرعين لدينا', 'ترتيب المتبرعين في العام الماضي', 'من تبرع بأكبر مبلغ'],
    ['qui sont nos plus grands donateurs', 'classement des donateurs de l’an dernier', 'qui a donné le plus'],
    ['quiénes son nuestros mayores donantes', 'ranking de donantes del año pasado', 'quién ha donado más'],
    ['wer sind unsere größten spender', 'rangliste der spender im letzten jahr', 'wer hat am meisten gespendet'],
    ['en büyük bağışçılarımız kimler', 'geçen yılın bağışçı sıralaması', 'en çok kim bağış yaptı'],
    ['кто наши крупнейшие жертвователи', 'рейтинг доноров за прошлый год', 'кто пожертвовал больше всех'],
  ),
  'accounting.donors.lapsed': perLanguage(
    [
      'which donors have stopped giving',
      'who has not donated in a long time',
      'lapsed doners',
      'ppl we should call back about giving',
    ],
    ['أي المتبرعين توقفوا عن التبرع', 'من لم يتبرع منذ مدة طويلة', 'متبرعون منقطعون نعاود الاتصال بهم'],
    ['quels donateurs ont cessé de donner', 'qui n’a rien donné depuis longtemps', 'anciens donateurs à rappeler'],
    ['qué donantes han dejado de aportar', 'quién lleva mucho sin donar', 'donantes inactivos a los que llamar'],
    ['welche spender geben nichts mehr', 'wer hat lange nicht gespendet', 'ehemalige spender zum anrufen'],
    ['hangi bağışçılar bağışı bıraktı', 'uzun süredir kim bağış yapmadı', 'yeniden aramamız gereken bağışçılar'],
    [
      'кто из доноров перестал жертвовать',
      'от кого давно не было пожертвований',
      'каким бывшим донорам стоит позвонить',
    ],
  ),
  'accounting.funds.standing': perLanguage(
    [
      'how do our funds stand',
      'how much is left in the restricted funds',
      'where are we on our grants',
      'fund balences vs budget',
    ],
    ['ما وضع صناديقنا', 'كم بقي في الصناديق المقيدة', 'أين وصلنا في صرف المنح'],
    ['où en sont nos fonds', 'combien reste-t-il dans les fonds dédiés', 'où en est-on de nos subventions'],
    ['cómo están nuestros fondos', 'cuánto queda en los fondos finalistas', 'cómo vamos con las subvenciones'],
    [
      'wie stehen unsere fonds',
      'wie viel ist von den zweckgebundenen mitteln übrig',
      'wie weit sind die fördermittel verbraucht',
    ],
    ['fonlarımız ne durumda', 'şartlı fonlarda ne kadar kaldı', 'hibelerin ne kadarını harcadık'],
    ['в каком состоянии наши фонды', 'сколько осталось целевых средств', 'как осваиваются гранты'],
  ),
}
