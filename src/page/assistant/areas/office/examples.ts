/*
 * Collects sample questions for the three office intents, two in each of seven languages. The keys
 * must equal those in OFFICE, which receives this object next to its definitions.
 */
import { perLanguage } from '../../model/languages'

/**
 * Arrays follow the order English, Arabic, French, Spanish, German, Turkish, Russian. The search
 * phrases show both ways of asking: a command with a file name, as in 'find the file price list
 * 2026', and a question that only says what the file is about. The storage phrases likewise ask
 * once for the amount used and once whether space is running out, which is why the answer carries
 * both a used figure and a limit.
 */
export const OFFICE_EXAMPLES = {
  'office.storage.summary': perLanguage(
    ['how much storage is the company using', 'are we running out of file space'],
    ['كم تستهلك الشركة من مساحة التخزين', 'هل أوشكت مساحة الملفات على النفاد'],
    ['combien de stockage l’entreprise utilise-t-elle', 'va-t-on manquer de place pour les fichiers'],
    ['cuánto almacenamiento usa la empresa', 'nos estamos quedando sin espacio para archivos'],
    ['wie viel speicher belegt die firma', 'geht uns der platz für dateien aus'],
    ['şirket ne kadar depolama kullanıyor', 'dosya alanımız bitiyor mu'],
    ['сколько места занимают файлы компании', 'у нас заканчивается хранилище'],
  ),
  'office.files.search': perLanguage(
    ['find the file price list 2026', 'where is the budget spreadsheet'],
    ['ابحث عن ملف قائمة أسعار 2026', 'أين جدول الموازنة'],
    ['trouve le fichier tarifs 2026', 'où est le tableur du budget'],
    ['busca el archivo tarifas 2026', 'dónde está la hoja del presupuesto'],
    ['finde die datei preisliste 2026', 'wo ist die budgettabelle'],
    ['2026 fiyat listesi dosyasını bul', 'bütçe tablosu nerede'],
    ['найди файл прайс-лист 2026', 'где таблица с бюджетом'],
  ),
  'office.files.recent': perLanguage(
    ['show my recent files', 'which document was I working on yesterday'],
    ['اعرض ملفاتي الأخيرة', 'على أي مستند كنت أعمل أمس'],
    ['affiche mes fichiers récents', 'sur quel document je travaillais hier'],
    ['muestra mis archivos recientes', 'en qué documento estaba trabajando ayer'],
    ['zeig meine letzten dateien', 'an welchem dokument saß ich gestern'],
    ['son dosyalarımı göster', 'dün hangi belge üzerinde çalışıyordum'],
    ['покажи мои недавние файлы', 'над каким документом я вчера работал'],
  ),
}
