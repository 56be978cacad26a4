/*
 * Holds sample phrases for cheques, transfers between own accounts, bank reconciliation and bank
 * matching, keyed by intent id. Every entry hands `perLanguage` seven lists in a fixed order:
 * English, Arabic, French, Spanish, German, Turkish, Russian. The position of a list is all that
 * ties it to its language, so the lists can't be reordered or skipped.
 */
import { perLanguage } from '../../../model/languages'

/**
 * Several entries sit close together in meaning, and their wording keeps them apart.
 * `transfers.create` orders a movement of money, whereas `transfers.list` asks about movements
 * already made, though both speak of savings and accounts. In the same way `reconciliation.open`
 * asks whether work is finished, and `bankmatch.accept` tells the assistant to match a line. A
 * phrase that could be read both ways would blur a question with a write. Each list has two
 * phrases, and none states an amount or a calendar date, so these samples show requests that leave
 * such details out.
 */
export const ACCOUNTING_BANKING_EXAMPLES = {
  'accounting.cheques.maturity': perLanguage(
    ['which post-dated cheques are we holding', 'how much is in cheques not yet due'],
    ['ما الشيكات المؤجلة لدينا', 'كم مجموع الشيكات التي لم تستحق بعد'],
    ['quels chèques différés avons-nous en portefeuille', 'total des chèques pas encore échus'],
    ['qué cheques posfechados tenemos en cartera', 'cuánto suman los cheques sin vencer'],
    ['welche vordatierten schecks haben wir', 'summe der noch nicht fälligen schecks'],
    ['portföyde hangi vadeli çekler var', 'vadesi gelmemiş çeklerin toplamı ne'],
    ['какие чеки с отсрочкой у нас на руках', 'сумма чеков, срок которых не наступил'],
  ),
  'accounting.transfers.create': perLanguage(
    ['move money from the current account to savings', 'transfer cash from the till to the bank'],
    ['حوّل مبلغًا من الحساب الجاري إلى حساب التوفير', 'انقل نقدية من الصندوق إلى البنك'],
    ['fais un virement interne vers le compte épargne', 'verse la caisse à la banque'],
    ['traspasa dinero de la cuenta corriente a la de ahorro', 'pasa efectivo de caja al banco'],
    ['geld vom girokonto aufs tagesgeld umbuchen', 'bargeld aus der kasse auf die bank übertragen'],
    ['vadesiz hesaptan vadeliye virman yap', 'kasadan bankaya para aktar'],
    ['переведи деньги с расчётного счёта на депозит', 'оформи сдачу наличных из кассы в банк'],
  ),
  'accounting.transfers.list': perLanguage(
    ['show recent transfers between our accounts', 'when did we last move money to savings'],
    ['اعرض آخر التحويلات بين حساباتنا', 'متى حوّلنا آخر مرة إلى حساب التوفير'],
    ['montre les derniers virements internes', 'quand a-t-on alimenté l’épargne pour la dernière fois'],
    ['muestra los últimos traspasos entre cuentas', 'cuándo pasamos dinero a ahorro por última vez'],
    ['zeig die letzten umbuchungen zwischen unseren konten', 'wann ging zuletzt geld aufs tagesgeld'],
    ['hesaplarımız arasındaki son virmanları göster', 'vadeliye en son ne zaman para aktardık'],
    ['покажи последние переводы между своими счетами', 'когда мы в последний раз пополняли депозит'],
  ),
  'accounting.reconciliation.open': perLanguage(
    ['which bank reconciliations are still open', 'is the bank rec finished'],
    ['ما التسويات البنكية المفتوحة', 'هل انتهت تسوية البنك'],
    ['quels rapprochements bancaires sont en cours', 'le rapprochement est-il terminé'],
    ['qué conciliaciones bancarias siguen abiertas', 'está terminada la conciliación del banco'],
    ['welche bankabstimmungen sind noch offen', 'ist der kontoabgleich fertig'],
    ['hangi banka mutabakatları açık', 'banka mutabakatı bitti mi'],
    ['какие сверки с банком не закрыты', 'сверка по банку закончена'],
  ),
  'accounting.bankmatch.accept': perLanguage(
    ['accept the best bank match', 'match the next statement line'],
    ['اقبل أفضل مطابقة بنكية', 'طابق السطر التالي من كشف الحساب'],
    ['accepte le meilleur rapprochement proposé', 'rapproche la ligne suivante du relevé'],
    ['acepta la mejor coincidencia del banco', 'concilia la siguiente línea del extracto'],
    ['übernimm den besten zuordnungsvorschlag der bank', 'ordne den nächsten kontoumsatz zu'],
    ['en iyi banka eşleşmesini kabul et', 'ekstredeki sıradaki satırı eşleştir'],
    ['прими лучшее совпадение по выписке', 'сопоставь следующую строку выписки'],
  ),
}
