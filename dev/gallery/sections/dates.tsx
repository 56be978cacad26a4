import { useState } from 'react'
import {
  Button,
  CalendarPanel,
  DateInput,
  DateSettingsProvider,
  DateTimeInput,
  DEFAULT_DATE_SETTINGS,
  Field,
  isDocumentRtl,
  Modal,
  type DateSettings,
} from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Dates'

const rtl = isDocumentRtl()

const SETTINGS: DateSettings = {
  ...DEFAULT_DATE_SETTINGS,
  format: 'dd/MM/yyyy',
  locale: rtl ? 'ar-u-nu-latn' : 'en-GB',
  isRtl: rtl,
  weekStartsOn: rtl ? 6 : 1,
}

const NAMED = { ...SETTINGS, format: 'd MMM yyyy' }
const DUAL = { ...SETTINGS, calendar: 'gregory+islamic-umalqura' }
const PERSIAN = { ...SETTINGS, calendar: 'persian' }

export function Section() {
  const [day, setDay] = useState('2026-10-16')
  const [picked, setPicked] = useState('2026-10-16')
  const [moment, setMoment] = useState('')
  const [moving, setMoving] = useState(false)
  return (
    <DateSettingsProvider value={SETTINGS}>
      <Field label={say('Due', 'الموعد النهائي')} hint={`Kept as ${day || 'nothing'}`}>
        <DateInput name="due" value={day} onValueChange={setDay} />
      </Field>
      <Field label={say('In October', 'في أكتوبر')} required>
        <DateInput required defaultValue="2026-10-05" min="2026-10-05" max="2026-10-20" />
      </Field>
      <DateSettingsProvider value={NAMED}>
        <Field label={say('With a month name', 'باسم الشهر')}>
          <DateInput defaultValue="2026-08-09" />
        </Field>
      </DateSettingsProvider>
      <DateSettingsProvider value={DUAL}>
        <Field label={say('With the Hijri date', 'مع التاريخ الهجري')}>
          <DateInput defaultValue="2026-10-16" />
        </Field>
      </DateSettingsProvider>
      <DateSettingsProvider value={PERSIAN}>
        <Field label={say('In the Persian calendar', 'بالتقويم الفارسي')}>
          <DateInput defaultValue="2026-10-16" />
        </Field>
      </DateSettingsProvider>
      <Field label={say('Settled', 'محسوم')}>
        <DateInput readOnly defaultValue="2026-01-31" />
      </Field>
      <Field label={say('Starts', 'يبدأ')} hint={`Kept as ${moment || 'nothing'}`}>
        <DateTimeInput value={moment} onValueChange={setMoment} />
      </Field>
      <Button variant="secondary" className="self-start" onClick={() => setMoving(true)}>
        {say('Move the meeting', 'نقل الاجتماع')}
      </Button>
      <Modal
        open={moving}
        onClose={() => setMoving(false)}
        size="sm"
        title={say('Move the meeting', 'نقل الاجتماع')}
        closeLabel={say('Close', 'إغلاق')}
      >
        <Field label={say('New day', 'اليوم الجديد')}>
          <DateInput defaultValue="2026-10-16" />
        </Field>
      </Modal>
      <CalendarPanel
        label={say('Any day', 'أي يوم')}
        value={picked}
        allowClear
        onPick={setPicked}
        onClose={() => undefined}
        style={{ position: 'static' }}
      />
    </DateSettingsProvider>
  )
}
