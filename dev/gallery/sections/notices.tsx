import { Notice } from '../../../src/page/kit'

export const title = 'Notices'

export function Section() {
  return (
    <>
      <Notice title="We sent a 6-digit code to ines@aldervane.example.">
        It works once and expires in 10 minutes.
      </Notice>
      <Notice variant="success" title="The meeting is planned." onDismiss={() => undefined} dismissLabel="Dismiss" />
      <Notice variant="warning" title="You are offline. Changes will sync once you reconnect." />
      <Notice variant="danger" title="That email and password do not match." />
    </>
  )
}
