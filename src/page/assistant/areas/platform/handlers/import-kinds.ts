/** Stems and phrases of all seven languages. The order decides a sentence that names two kinds. */
const IMPORT_KIND_WORDS = {
  opening_balance: [
    'opening',
    'trial balance',
    'افتتاح',
    'ميزان',
    'ouverture',
    'saldos iniciales',
    'eröffnung',
    'açılış',
    'начальн',
  ],
  stock_on_hand: ['stock', 'inventory', 'مخزون', 'inventaire', 'inventario', 'bestand', 'stok', 'остат'],
  account: [
    'chart',
    'accounts',
    'دليل الحسابات',
    'plan comptable',
    'plan de cuentas',
    'kontenplan',
    'hesap planı',
    'план счетов',
  ],
  category: ['categor', 'فئات', 'تصنيف', 'catégor', 'kategor', 'категор'],
  supplier: ['supplier', 'vendor', 'مورد', 'موردين', 'fournisseur', 'proveedor', 'lieferant', 'tedarikçi', 'поставщик'],
  customer: ['customer', 'client', 'عميل', 'عملاء', 'زبائن', 'cliente', 'kunde', 'müşteri', 'клиент'],
  employee: ['employee', 'staff', 'موظف', 'employé', 'empleado', 'mitarbeiter', 'çalışan', 'сотрудник'],
  product: ['product', 'منتج', 'أصناف', 'produit', 'producto', 'produkt', 'ürün', 'товар'],
  item: ['item', 'stocked', 'صنف', 'article', 'artículo', 'artikel', 'stok kalemi', 'номенклатур'],
}

export function importKindOf(sentence: string): string | null {
  const lower = sentence.toLowerCase()
  return Object.entries(IMPORT_KIND_WORDS).find(([, words]) => words.some(word => lower.includes(word)))?.[0] ?? null
}
