import { perLanguage } from '../../../model/languages'

export const BIZSUITE_SALES_EXAMPLES = {
  'bizsuite.sales.create': perLanguage(
    ['create a sales order for Brightside Cafe', 'enter a customer order worth 2400 USD'],
    ['أنشئ أمر بيع لمؤسسة الريان', 'سجّل طلبية عميل بقيمة 9000 AED'],
    ['crée une commande client pour Atelier Morel', 'saisis un bon de commande de 1800 EUR'],
    ['crea un pedido de venta para Bodegas Soler', 'mete un pedido de cliente de 2100 EUR'],
    ['lege einen kundenauftrag für Holzbau Krüger an', 'erfasse einen auftrag über 3200 EUR'],
    ['Ege Mobilya için satış siparişi oluştur', '42000 TRY tutarında müşteri siparişi gir'],
    ['создай заказ покупателя для компании Вектор', 'оформи заказ клиента на 120000 RUB'],
  ),
  'bizsuite.quotations.create': perLanguage(
    [
      'create a quotation',
      'quote Northgate Dental for 10 office chairs at 120 each',
      'prepare a quote valid until the end of the month',
    ],
    ['أنشئ عرض سعر', 'اعمل عرض سعر لعيادة الشفاء لعشرة كراسي بسعر 450 للكرسي', 'جهّز عرض سعر ساريًا حتى نهاية الشهر'],
    ['crée un devis', 'fais un devis à Cabinet Roux pour 10 chaises à 110 pièce', 'prépare un devis valable un mois'],
    [
      'crea un presupuesto',
      'presupuesta a Clínica Alba 10 sillas a 95 cada una',
      'prepara un presupuesto válido hasta fin de mes',
    ],
    [
      'erstelle ein angebot',
      'biete Praxis Neumann 10 bürostühle zu je 130 an',
      'mach ein angebot mit gültigkeit bis monatsende',
    ],
    [
      'teklif oluştur',
      'Pera Klinik için tanesi 3500 liradan 10 sandalye teklifi hazırla',
      'ay sonuna kadar geçerli bir teklif hazırla',
    ],
    [
      'создай коммерческое предложение',
      'сделай предложение клинике Здоровье на 10 кресел по 9000',
      'подготовь предложение со сроком до конца месяца',
    ],
  ),
}
