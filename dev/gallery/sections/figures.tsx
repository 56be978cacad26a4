import { CalendarDays } from 'lucide-react'
import {
  Button,
  FiguresStrip,
  FiguresStripPlaceholder,
  ListFigures,
  SectionCard,
  type StripFigure,
} from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Figures and section cards'
export const wide = true

const figures: StripFigure[] = [
  { key: 'people', label: say('People', 'الأشخاص'), value: 6 },
  { key: 'yes', label: say('Accepted', 'مقبول'), value: 4, tone: 'gain', note: say('two more', 'اثنان آخران') },
  { key: 'open', label: say('No reply yet', 'لا رد بعد'), value: 1, tone: 'owe' },
  { key: 'late', label: say('Overdue', 'متأخر'), value: 2, tone: 'problem' },
  {
    key: 'agenda',
    label: say('Agenda', 'جدول الأعمال'),
    value: '3 / 7',
    renderLink: content => <a href="#agenda">{content}</a>,
  },
  { key: 'hours', label: say('Hours', 'الساعات'), value: '−4.5' },
  { key: 'cost', label: say('Cost', 'التكلفة'), value: '€ 1,240' },
]

export function Section() {
  return (
    <>
      <div className="@container">
        <FiguresStrip label="Meeting" figures={figures.slice(0, 5)} />
      </div>
      <div className="grid gap-4 lg:grid-cols-2">
        <SectionCard
          title={say('Agenda', 'جدول الأعمال')}
          note={say('What you will talk about, in order.', 'ما ستتحدثون عنه بالترتيب.')}
          picture={<CalendarDays className="size-5 text-muted" />}
          actions={
            <Button variant="ghost" size="sm">
              {say('Add a topic', 'إضافة موضوع')}
            </Button>
          }
        >
          {say('Stock for the first three weeks', 'المخزون للأسابيع الثلاثة الأولى')}
        </SectionCard>
        <SectionCard title={say('Sums', 'المجاميع')} padded={false}>
          <ul className="divide-y px-4">
            <li className="py-2.5">{say('Glaze', 'طلاء')}</li>
            <li className="py-2.5">{say('Clay', 'طين')}</li>
          </ul>
          <ListFigures label="Sums" figures={[false, ...figures]} className="border-x-0 border-b-0" />
        </SectionCard>
      </div>
      <FiguresStripPlaceholder count={5} />
    </>
  )
}
