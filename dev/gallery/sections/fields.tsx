import { AtSign } from 'lucide-react'
import { useState } from 'react'
import { Field, Input, NumberInput, PasswordInput, SearchInput, Textarea } from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Fields'

export function Section() {
  const [search, setSearch] = useState(say('Autumn', 'الخريف'))
  const [pieces, setPieces] = useState(12)
  return (
    <>
      <Field
        label={say('Subject', 'الموضوع')}
        hint={say('Shown in everyone’s calendar.', 'يظهر في تقويم الجميع.')}
        required
      >
        <Input placeholder={say('For example: weekly production', 'مثال: الإنتاج الأسبوعي')} />
      </Field>
      <Field label={say('Place', 'المكان')} error={say('Enter a place that exists.', 'أدخل مكانًا موجودًا.')}>
        <Input defaultValue={say('Nowhere', 'لا مكان')} />
      </Field>
      <Field label={say('Room', 'القاعة')}>
        <Input defaultValue={say('Old office', 'المكتب القديم')} disabled />
      </Field>
      <Field label={say('Pieces', 'القطع')}>
        <NumberInput min={1} max={99} value={pieces} onValueChange={setPieces} />
      </Field>
      <Field label={say('Address', 'العنوان')}>
        <Input type="email" startAdornment={<AtSign />} placeholder="name@company.example" />
      </Field>
      <Field label={say('Password', 'كلمة المرور')}>
        <PasswordInput
          showLabel={say('Show password', 'إظهار كلمة المرور')}
          hideLabel={say('Hide password', 'إخفاء كلمة المرور')}
          defaultValue="lamplight-42"
        />
      </Field>
      <SearchInput
        aria-label={say('Search', 'بحث')}
        clearLabel={say('Clear search', 'مسح البحث')}
        placeholder={say('Search', 'بحث')}
        value={search}
        onChange={event => setSearch(event.target.value)}
        onClear={() => setSearch('')}
      />
      <Field label={say('Notes', 'ملاحظات')}>
        <Textarea rows={2} placeholder={say('What should people know?', 'ما الذي يجب أن يعرفه الآخرون؟')} />
      </Field>
    </>
  )
}
