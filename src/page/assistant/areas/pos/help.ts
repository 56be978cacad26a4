import type { ExplainContent } from '../../model/intent'

export const TERMINAL_HELP: ExplainContent = {
  answer: {
    en: 'Open the terminal, add items by scanning them or searching the catalogue, then charge and choose the payment method.',
    ar: 'افتح شاشة البيع، وأضف الأصناف بمسح الباركود أو بالبحث في الكتالوج، ثم اضغط تحصيل واختر طريقة الدفع المناسبة.',
    fr: 'Ouvrez la caisse, ajoutez les articles en les scannant ou en cherchant dans le catalogue, puis encaissez et choisissez le mode de paiement.',
    es: 'Abre el terminal, añade los artículos escaneándolos o buscando en el catálogo, y luego cobra y elige la forma de pago.',
    de: 'Öffnen Sie die Kasse, scannen Sie die Artikel oder suchen Sie sie im Katalog, kassieren Sie dann und wählen Sie die Zahlungsart.',
    tr: 'Kasayı açın, ürünleri okutarak ya da katalogda arayarak ekleyin, ardından tahsilata geçip ödeme yöntemini seçin.',
    ru: 'Откройте кассу, добавьте товары сканером или поиском по каталогу, затем перейдите к оплате и выберите её способ.',
  },
  steps: {
    en: [
      'Open the terminal.',
      'Scan the items or search the catalogue.',
      'Press Charge.',
      'Choose the payment method.',
      'Print or e-mail the receipt.',
    ],
    ar: [
      'افتح شاشة البيع.',
      'امسح الأصناف أو ابحث في الكتالوج.',
      'اضغط تحصيل.',
      'اختر طريقة الدفع.',
      'اطبع الإيصال أو أرسله بالبريد.',
    ],
  },
}
