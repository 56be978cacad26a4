import { Notice } from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Notices'

export function Section() {
  return (
    <>
      <Notice
        title={say(
          'We sent a 6-digit code to ines@aldervane.example.',
          'أرسلنا رمزًا من 6 أرقام إلى ines@aldervane.example.',
        )}
      >
        {say('It works once and expires in 10 minutes.', 'يعمل مرة واحدة وتنتهي صلاحيته خلال 10 دقائق.')}
      </Notice>
      <Notice
        variant="success"
        title={say('The meeting is planned.', 'تم تحديد موعد الاجتماع.')}
        onDismiss={() => undefined}
        dismissLabel={say('Dismiss', 'إخفاء')}
      />
      <Notice
        variant="warning"
        title={say(
          'You are offline. Changes will sync once you reconnect.',
          'أنت غير متصل. ستتم مزامنة التغييرات عند عودة الاتصال.',
        )}
      />
      <Notice
        variant="danger"
        title={say('That email and password do not match.', 'البريد الإلكتروني وكلمة المرور غير متطابقين.')}
      />
    </>
  )
}
