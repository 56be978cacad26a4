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
      <Field label="Due" hint={`Kept as ${day || 'nothing'}`}>
        <DateInput name="due" value={day} onValueChange={setDay} />
      </Field>
      <Field label="In October" required>
        <DateInput required defaultValue="2026-10-05" min="2026-10-05" max="2026-10-20" />
      </Field>
      <DateSettingsProvider value={NAMED}>
        <Field label="With a month name">
          <DateInput defaultValue="2026-08-09" />
        </Field>
      </DateSettingsProvider>
      <DateSettingsProvider value={DUAL}>
        <Field label="With the Hijri date">
          <DateInput defaultValue="2026-10-16" />
        </Field>
      </DateSettingsProvider>
      <DateSettingsProvider value={PERSIAN}>
        <Field label="In the Persian calendar">
          <DateInput defaultValue="2026-10-16" />
        </Field>
      </DateSettingsProvider>
      <Field label="Settled">
        <DateInput readOnly defaultValue="2026-01-31" />
      </Field>
      <Field label="Starts" hint={`Kept as ${moment || 'nothing'}`}>
        <DateTimeInput value={moment} onValueChange={setMoment} />
      </Field>
      <Button variant="secondary" className="self-start" onClick={() => setMoving(true)}>
        Move the meeting
      </Button>
      <Modal open={moving} onClose={() => setMoving(false)} size="sm" title="Move the meeting" closeLabel="Close">
        <Field label="New day">
          <DateInput defaultValue="2026-10-16" />
        </Field>
      </Modal>
      <CalendarPanel
        label="Any day"
        value={picked}
        allowClear
        onPick={setPicked}
        onClose={() => undefined}
        style={{ position: 'static' }}
      />
    </DateSettingsProvider>
  )
}
