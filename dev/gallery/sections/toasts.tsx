import { useContext } from 'react'
import { Button, Toast, ToastContext, ToastProvider } from '../../../src/page/kit'
import { say } from '../say'

export const title = 'Toasts'

function ShowToast() {
  const toasts = useContext(ToastContext)
  const show = (duration?: number) => () =>
    toasts?.show({ variant: 'success', title: say('The meeting is planned.', 'تم تحديد الاجتماع.'), duration })
  return (
    <div className="flex gap-2">
      <Button variant="secondary" onClick={show()}>
        Show
      </Button>
      <Button variant="secondary" onClick={show(0)}>
        Show and keep
      </Button>
    </div>
  )
}

export function Section() {
  const variants = ['info', 'success', 'warning', 'danger'] as const
  return (
    <ToastProvider dismissLabel={say('Close', 'إغلاق')} regionLabel="Short messages" position="bottom-end">
      <ShowToast />
      {variants.map(variant => (
        <Toast
          key={variant}
          dismissLabel={say('Close', 'إغلاق')}
          onDismiss={() => {}}
          toast={{
            id: variant,
            variant,
            duration: 0,
            title: say('Changes are saved', 'تم حفظ التغييرات'),
            description: variant === 'info' ? say('Everyone sees them now.', 'يراها الجميع الآن.') : undefined,
          }}
        />
      ))}
    </ToastProvider>
  )
}
