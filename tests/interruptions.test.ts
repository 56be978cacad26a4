import { afterAll, afterEach, beforeAll, expect, test } from 'vitest'
import { INES } from '../dev/company/people'
import { SPEAKING_MICROPHONE } from '../dev/testing/fake-devices'
import { callOf, devicesInUse, joinCall, leaveCalls, openCheck, press, startCaller, tileOf } from './calling'
import { Complaints } from './complaints'
import { NoteTaker } from './notes-person'
import { clickInTray, closeWindow, endAll, enter, type SampleCompany, startCompany } from './program'

// One feature cuts into another.

let company: SampleCompany
let ines: NoteTaker
const complaints = new Complaints()

beforeAll(async () => {
  company = await startCompany()
  company.notes.speech.chunkSeconds = 2
  const program = await startCaller(company, 'ines', [SPEAKING_MICROPHONE])
  await complaints.watch(program)
  ines = new NoteTaker(program)
})
afterEach(() => expect(complaints.errors).toEqual([]))
afterAll(() => endAll(company))

const newestNote = () => company.notes.all.at(-1)!

async function expectMoreSpeech() {
  const heard = () => [...newestNote().pieces.values()].filter(Boolean).length
  await expect.poll(() => newestNote().status).toBe('listening')
  await expect.poll(heard).toBeGreaterThan(heard())
}

async function takeNotesInCall() {
  await ines.goTo('Chat')
  await joinCall(ines.page, 'Kiln room', 'audio')
  const before = newestNote()
  await press(ines.page, 'Take notes')
  await expect.poll(newestNote).not.toBe(before)
  await expectMoreSpeech()
}

test("a ring leaves the device check's buttons free, and answering it leaves the call that runs", async () => {
  const ring = { id: 'ring', kind: 'audio', callerName: 'Leila', channelId: 'autumn-collection' } as const
  company.calls.ring(INES, { ...ring, startedAt: company.clock.iso() })
  await openCheck(ines.page, 'Kiln room', 'audio')
  await ines.button('Answer').waitFor()
  await press(ines.page, 'Join now')
  await tileOf(ines.page, 'You').waitFor()

  await ines.button('Answer').click()
  company.calls.hangUp(ring.id)
  await callOf(ines.page).waitFor({ state: 'detached' })
  await ines.page.getByRole('textbox', { name: 'Message Autumn collection' }).waitFor()
  await expect.poll(() => company.calls.runningIn('kiln-room')).toBeUndefined()
})

test('a recording that the tray ends says so', async () => {
  await ines.openNotes()
  await ines.start('Kiln door')
  await expect.poll(() => newestNote().subject).toBe('Kiln door')
  await expectMoreSpeech()
  await clickInTray(ines.app, 'All upcoming meetings')
  await ines.page.getByRole('region', { name: 'Actions' }).getByText('Your note is ready').waitFor()
  expect(await devicesInUse(ines.page)).toEqual([])
})

test('a call and its notes go on behind a closed window, a choice in the tray and Escape', async () => {
  await takeNotesInCall()
  await closeWindow(ines.app)
  await expectMoreSpeech()
  await clickInTray(ines.app, 'All upcoming meetings')
  await ines.page.keyboard.press('Escape')
  await expectMoreSpeech()
  await leaveCalls(ines.page)
  await ines.page.getByRole('heading', { name: 'Meetings', exact: true }).waitFor()
  await expect.poll(() => newestNote().status).toBe('ready')
})

test.each([
  ['an expired session', async () => company.sessions.endAll()],
  ['a sign-out', () => clickInTray(ines.app, 'Sign out')],
])('%s in a call frees the microphone, and what was heard can still be written', async (_cause, end) => {
  await takeNotesInCall()
  await end()
  await ines.button('Sign in').waitFor()
  await expect.poll(() => devicesInUse(ines.page)).toEqual([])

  await enter(ines.page, 'ines@aldervane.example')
  await ines.openNotes()
  await ines.row('Kiln room').first().click()
  // If she is back within the retry of the last chunk, the note is written without her asking.
  const writeAgain = () =>
    ines.button('Write again').evaluateAll((buttons: HTMLElement[]) => buttons.forEach(button => button.click()))
  await expect.poll(() => writeAgain().then(() => newestNote().status)).toBe('ready')
  await ines.closeDrawer()
})
