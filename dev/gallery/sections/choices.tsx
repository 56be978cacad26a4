import { useState } from 'react'
import { Checkbox, Radio, Select, Switch } from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Choices'

export function Section() {
  const [some, setSome] = useState(true)
  return (
    <>
      <div className="flex flex-wrap items-center gap-4">
        <Checkbox label={say('Chosen', 'محدد')} defaultChecked />
        <Checkbox label={say('Not chosen', 'غير محدد')} />
        <Checkbox label={say('Some', 'بعضها')} defaultChecked indeterminate={some} onChange={() => setSome(false)} />
      </div>
      <div className="flex flex-wrap items-center gap-4">
        <Checkbox size="sm" label={say('Small', 'صغير')} defaultChecked />
        <Checkbox size="sm" label={say('Small, not chosen', 'صغير وغير محدد')} />
        <Checkbox label={say('Fixed', 'ثابت')} defaultChecked disabled />
        <Checkbox label={say('Choose row', 'اختيار الصف')} srOnlyLabel />
      </div>
      <div className="flex flex-wrap items-center gap-4">
        <Radio name="answer" label={say('Yes', 'نعم')} defaultChecked />
        <Radio name="answer" label={say('No', 'لا')} />
        <Radio name="answer" label={say('Never', 'أبدًا')} disabled />
      </div>
      <Switch label={say('Start with Windows', 'التشغيل مع Windows')} defaultChecked />
      <Switch label={say('Private channel', 'قناة خاصة')} />
      <Switch label={say('Only for owners', 'للمالكين فقط')} disabled />
      <Select aria-label={say('Time zone', 'المنطقة الزمنية')} defaultValue="cph">
        <option value="cph">Europe/Copenhagen</option>
        <option value="utc">UTC</option>
      </Select>
      <Select aria-label={say('Attendance', 'الحضور')} size="sm" className="w-auto">
        <option>{say('Required', 'مطلوب')}</option>
        <option>{say('Optional', 'اختياري')}</option>
      </Select>
      <Select aria-label={say('Language', 'اللغة')} size={3}>
        <option>English</option>
        <option>Français</option>
        <option>العربية</option>
      </Select>
    </>
  )
}
