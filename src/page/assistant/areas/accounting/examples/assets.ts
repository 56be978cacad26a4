/*
 * Holds sample phrases for prepaid expenses, depreciation and capitalising purchases, keyed by
 * intent id. Each entry passes seven lists to `perLanguage` by position: English, Arabic, French,
 * Spanish, German, Turkish, Russian. Nothing in a call names the language, so the order of the
 * lists is the only link between a phrase and its language.
 */
import { perLanguage } from '../../../model/languages'

/**
 * Leaving out a list in the middle of a call would move every later one to the wrong language, so
 * a new entry needs all seven in the same order. Each list here has two phrases. The two
 * depreciation entries share their vocabulary and differ in form: `catchUp` holds commands such as
 * "post the missing depreciation months", while `behind` holds questions about the state of the
 * books. Keep that contrast when adding phrases.
 */
export const ACCOUNTING_ASSETS_EXAMPLES = {
  'accounting.prepaid.running': perLanguage(
    ['which prepaid expenses are still running', 'how much is left on the prepaid insurance'],
    ['ما المصروفات المدفوعة مقدمًا الجارية', 'كم بقي من التأمين المدفوع مقدمًا'],
    ['quelles charges constatées d’avance courent encore', 'que reste-t-il de l’assurance payée d’avance'],
    ['qué gastos anticipados siguen vivos', 'cuánto queda del seguro pagado por adelantado'],
    ['welche aktiven rechnungsabgrenzungen laufen noch', 'wie viel ist von der vorausbezahlten versicherung übrig'],
    ['hangi peşin ödenmiş giderler sürüyor', 'peşin ödenen sigortadan ne kadar kaldı'],
    ['какие расходы будущих периодов ещё списываются', 'сколько осталось от предоплаченной страховки'],
  ),
  'accounting.depreciation.catchUp': perLanguage(
    ['catch up the depreciation', 'post the missing depreciation months'],
    ['رحّل الإهلاك المتأخر', 'أكمل أشهر الإهلاك الناقصة'],
    ['rattrape les amortissements', 'passe les dotations manquantes'],
    ['pon al día la amortización', 'contabiliza los meses de amortización que faltan'],
    ['hol die abschreibungen nach', 'buche die fehlenden AfA-monate'],
    ['geciken amortismanları tamamla', 'eksik ayların amortismanını kaydet'],
    ['доначисли амортизацию', 'проведи амортизацию за пропущенные месяцы'],
  ),
  'accounting.depreciation.behind': perLanguage(
    ['which assets are behind on depreciation', 'is depreciation up to date'],
    ['ما الأصول المتأخر إهلاكها', 'هل الإهلاك محدّث'],
    ['quelles immobilisations ont du retard d’amortissement', 'les amortissements sont-ils à jour'],
    ['qué activos llevan la amortización atrasada', 'está al día la amortización'],
    ['bei welchen anlagen fehlen abschreibungen', 'ist die AfA auf dem laufenden'],
    ['hangi demirbaşların amortismanı geride', 'amortismanlar güncel mi'],
    ['по каким основным средствам отстаёт амортизация', 'вся ли амортизация начислена'],
  ),
  'accounting.capitalise.suggestions': perLanguage(
    ['which purchases should be capitalised', 'any bill lines that look like fixed assets'],
    ['ما المشتريات التي ينبغي رسملتها', 'هل من بنود فواتير تبدو أصولًا ثابتة'],
    ['quels achats faut-il immobiliser', 'des lignes de facture qui ressemblent à des immobilisations'],
    ['qué compras deberíamos activar', 'hay líneas de factura que parezcan inmovilizado'],
    ['welche anschaffungen sollten wir aktivieren', 'gibt es rechnungsposten, die ins anlagevermögen gehören'],
    ['hangi alımlar aktifleştirilmeli', 'demirbaş sayılabilecek fatura satırı var mı'],
    ['какие покупки стоит капитализировать', 'есть в счетах позиции, похожие на основные средства'],
  ),
}
