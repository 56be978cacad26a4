/*
 * Finds which kind of record a person wants to import from the words of the sentence. The keys are
 * the kinds handed back, and stems such as "categor" cover several forms of a word.
 */
import { firstNamedIn, phrases } from '../../../words/phrases'

/** Stems and phrases of all seven languages. The order decides a sentence that names two kinds. */
const IMPORT_KIND_WORDS = {
  opening_balance: phrases(
    'opening, trial balance, افتتاح, ميزان, ouverture, saldos iniciales, eröffnung, açılış, начальн',
  ),
  stock_on_hand: phrases('stock, inventory, مخزون, inventaire, inventario, bestand, stok, остат'),
  account: phrases(
    'chart, accounts, دليل الحسابات, plan comptable, plan de cuentas, kontenplan, hesap planı, план счетов',
  ),
  category: phrases('categor, فئات, تصنيف, catégor, kategor, категор'),
  supplier: phrases('supplier, vendor, مورد, موردين, fournisseur, proveedor, lieferant, tedarikçi, поставщик'),
  customer: phrases('customer, client, عميل, عملاء, زبائن, cliente, kunde, müşteri, клиент'),
  employee: phrases('employee, staff, موظف, employé, empleado, mitarbeiter, çalışan, сотрудник'),
  product: phrases('product, منتج, أصناف, produit, producto, produkt, ürün, товар'),
  item: phrases('item, stocked, صنف, article, artículo, artikel, stok kalemi, номенклатур'),
}

/**
 * Lower-cased first because the words above are in lower case. "Customers and suppliers" gives
 * supplier, which is listed earlier; a sentence that names no kind gives null.
 */
export const importKindOf = (sentence = ''): string | null =>
  firstNamedIn(sentence.toLowerCase(), IMPORT_KIND_WORDS) ?? null
