/*
 * Holds the emoji shown for screens, grouped by app, and turns them into lookup maps when the
 * module loads. Each app's icons are written as one compact string, which is cut at the spaces
 * into pairs and then at the first colon into screen key and emoji. A reader asks first for the
 * app and then for the screen, because one key can have different icons: "suppliers" is 🚚 in pos
 * and 🏨 in travel. The record type requires a string for each app key, so an app left out fails
 * type checking.
 */
import type { AppKey } from '@velto/core'

/** For each app, `<screen>:<emoji>` pairs with a space between them. */
export const SCREEN_ICONS: Readonly<Record<AppKey, string>> = {
  hotel:
    'dashboard:🏠 availability-dashboard:📊 room-chart:🗓️ group-chart:👥 room-blocking:🚧 reservations:📖 new-reservation:➕ arrivals:🛬 availability:🟢 groups:👪 contracts:📜 packages:🎁 rates:🏷️ restrictions:⛔ booking-codes:🔖 policies:📋 online:🌐 frontdesk:🛎️ departures:🛫 in-house:🏨 guest-checkin:✍️ registrations:🪪 wake-up-calls:⏰ room-types:🛏️ room-list:🚪 housekeeping:🧹 maintenance:🔧 lost-found:🧳 covers:🍽️ security:🛡️ key-cards:🔑 staff:🧑‍💼 events:🎉 customers:🙋 crm:🤝 marketing:📣 travel-agents:🧭 transaction-codes:🔢 outlets:🍴 financial:💰 city-ledger:📒 auditing:🌙 reporting:📈',
  pos: 'dashboard:🏠 terminal:🛒 sales:🧾 returns:↩️ products:🛍️ categories:🗂️ pricing:🏷️ promotions:🎯 modifiers:🧂 inventory:📦 suppliers:🚚 customers:🙋 accounts:📒 gift-cards:🎁 registers:🖥️ reports:📈 shifts:💵 floor:🪑 kitchen:🍳 counter-orders:🥡 appointments:💇 catering:🍱 commission:💸',
  accounting:
    'dashboard:🏠 chart-of-accounts:🗂️ journal-entries:📝 general-ledger:📚 cost-centres:🏢 invoices:🧾 quotes:💬 customers:🙋 receipts:💵 recurring-plans:🔁 recurring-contracts:📜 price-lists:🏷️ bills:📥 vendors:🏭 payments:💳 expenses:💸 cheques:🖋️ banking:🏦 reconciliation:⚖️ fixed-assets:🏗️ tax:🏛️ budgets:🎯 reports:📈 periods:📆',
  hr: 'dashboard:🏠 employees:👥 org-chart:🌳 departments:🏢 contracts:📜 attendance:🕘 leave:🌴 shifts:🕒 overtime:⏱️ timesheets:🗒️ payroll:💰 payslips:🧾 my-payslips:💵 my-hr:👤 benefits:🩺 loans:🏦 recruitment:🔎 onboarding:👋 performance:⭐ training:🎓 succession:🪜 documents:🗃️ data-requests:🔐 reports:📈',
  travel:
    'dashboard:🏠 dockets:📁 leads:🧲 quotes:💬 flights:✈️ hotels:🏨 packages:🏝️ transfers:🚐 visas:🛂 operations:🧭 my-day:☀️ insurance:☂️ itineraries:🗺️ clients:🙋 travellers:🧳 suppliers:🏨 contracts:📜 sub-agents:🤝 commissions:💸 reports:📈',
  materials:
    'dashboard:🏠 items:📦 categories:🗂️ cleanup:🧽 units:📏 stock:📊 issues:📤 warehouses:🏬 transfers:🔄 adjustments:🛠️ stock-counts:🔢 requisitions:📝 purchase-suggestions:💡 purchase-orders:🛒 receiving:📥 suppliers:🚚 valuation:💰 reports:📈',
  logistics:
    'dashboard:🏠 shipments:📦 tracking:📍 deliveries:📬 routes:🗺️ dispatch:📡 my-run:🚐 fleet:🚛 drivers:🧑‍✈️ maintenance:🔧 fuel:⛽ warehouses:🏬 customers:🙋 rates:🏷️ invoices:🧾 settlements:🤝 reports:📈',
  manufacturing:
    'dashboard:🏠 work-orders:📋 production-plan:🗓️ shop-floor:🏭 bom:🧩 work-centers:⚙️ machines:🦾 quality:✅ inspections:🔍 scrap:🗑️ materials:🧱 costing:🧮 reports:📈',
  bizsuite:
    'dashboard:🏠 contacts:📇 companies:🏢 leads:🧲 deals:🤝 pipeline:📊 quotations:💬 sales-orders:🧾 delivery-notes:📦 delivery-routes:🗺️ customers:🙋 subscriptions:🔁 price-lists:🏷️ requisitions:📨 purchase-orders:🛒 vendors:🏭 items:🏷️ warehouses:🏬 stock-moves:🔄 reports:📈',
  taxoffice: 'summary:📊 clients:🙋 filings:🗄️ deadlines:⏳ invoices:🧾',
  insight: 'summary:📊 views:👁️ explore:🔭 reports:📈 dashboards:📊',
  marketing:
    'summary:📊 pieces:📰 campaigns:📣 social:📱 social-posts:🖼️ social-calendar:📅 social-inbox:📨 social-connections:🔗 audiences:👥 consent:✅',
  forms: 'summary:📊 forms:📝 new-form:➕ published:🌐 responses:📥',
  office: 'dashboard:🏠 documents:📄 spreadsheets:📊 presentations:📽️ files:📂 templates:📑',
  meetings: 'dashboard:🏠 chat:💬 upcoming:⏭️ calendar:📅 notes:🗒️ rooms:🚪',
  booking:
    'dashboard:🏠 appointments:📅 calendar:📅 booking-page:🌐 services:🧰 availability:🟢 resources:🪑 customers:🙋',
  tasks: 'my-tasks:✅ overdue:⏰ assigned-by-me:📤 all-tasks:📋 needs-owner:❓',
  projects:
    'dashboard:🏠 projects:📁 board:📌 tasks:✅ backlog:📚 sprints:🏃 milestones:🚩 timeline:🕰️ team:👥 files:📂 reports:📈 velocity:🚀 baselines:📐',
  follow:
    'dashboard:🏠 my-follow-ups:📌 due-today:📅 overdue:⏰ all-follow-ups:📋 reminders:🔔 rules:📏 routing:🔀 templates:📑 escalations:🚨 reports:📈',
  crm: 'pipeline:📊 deals:🤝 stages:🪜 leads:🧲 signatures:✍️ contacts:👤 companies:🏢 vendors:🏭',
  contacts: 'contacts:📇 new-contact:➕ shared:🔗',
  mailbox: 'inbox:📥 folders:🗂️ compose:✏️',
  rental: 'dashboard:🏠 fleet:🚗 calendar:📅 bookings:📖 renters:🙋 charges:💳 catalogue:📚',
}

/**
 * Expects exactly one space between pairs and none at either end: a doubled space would give an
 * empty pair, and so an entry with an empty key. If a screen is written twice in one app, the
 * later emoji wins without any error.
 */
function iconsOf(pairs: string): ReadonlyMap<string, string> {
  // Cuts at the colon's position instead of counting characters, since an emoji may be several
  // code units long, with joiners and variation marks that must stay together. For "room-chart:🗓️"
  // the colon is at index 10, so the key is characters 0 to 9 and the rest from 11 on is the
  // emoji.
  return new Map(pairs.split(' ').map(pair => [pair.slice(0, pair.indexOf(':')), pair.slice(pair.indexOf(':') + 1)]))
}

/**
 * Built once and shared by its importers. Object.entries widens the app keys to plain strings, so
 * a lookup accepts any string, and an unknown app or screen gives undefined instead of an error.
 */
export const ICONS_BY_APP = new Map(Object.entries(SCREEN_ICONS).map(([app, pairs]) => [app, iconsOf(pairs)]))
