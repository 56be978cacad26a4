import type { ReactNode } from 'react'
import { useTranslate } from '../../i18n'
import { Field, Select, Switch } from '../../kit'
import type { DeviceChoice } from '../../media'

interface CallSwitchProps {
  on: boolean
  label: string
  onChange: (on: boolean) => void
  /** The icon. */
  children: ReactNode
}

export const CallSwitch = ({ on, label, onChange, children }: CallSwitchProps) => (
  <span
    title={label}
    className="flex h-(--control-height-md) shrink-0 items-center gap-2 [&>svg]:size-5 [&>svg]:stroke-[1.75] [&>svg]:text-muted"
  >
    {children}
    <Switch label={label} srOnlyLabel checked={on} onChange={event => onChange(event.target.checked)} />
  </span>
)

interface DeviceSelectProps {
  label: string
  kind: MediaDeviceKind
  devices: MediaDeviceInfo[]
  value: string | null
  onChange: (deviceId: string | null) => void
}

export function DeviceSelect({ label, kind, devices, value, onChange }: DeviceSelectProps) {
  const t = useTranslate()
  return (
    <Field label={label} className="flex-1">
      <Select value={value ?? ''} onChange={event => onChange(event.target.value || null)}>
        <option value="">{t('meetings.call.check.default')}</option>
        {devices
          .filter(device => device.kind === kind)
          .map((device, at) => (
            <option key={device.deviceId} value={device.deviceId}>
              {device.label || `${label} ${at + 1}`}
            </option>
          ))}
      </Select>
    </Field>
  )
}

/** What the two halves of the device check are given. */
export interface SectionProps {
  choice: DeviceChoice
  onChange: (change: Partial<DeviceChoice>) => void
  stream: MediaStream | null
  devices: MediaDeviceInfo[]
}
