import { MessageCircle, Plus } from 'lucide-react'
import { Button, PageHead } from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Page head'
export const wide = true

export function Section() {
  return (
    <PageHead
      title={say('Home', 'الرئيسية')}
      description={say('Your meetings, chats and open work at a glance.', 'اجتماعاتك ومحادثاتك وعملك في لمحة.')}
      actions={
        <>
          <Button variant="secondary" leadingIcon={<MessageCircle aria-hidden="true" />}>
            {say('Open chat', 'فتح المحادثة')}
          </Button>
          <Button leadingIcon={<Plus aria-hidden="true" />}>{say('Schedule a meeting', 'جدولة اجتماع')}</Button>
        </>
      }
    />
  )
}
