/*
 * Draws the sound half of the device check: computer audio with its microphone, level and speaker,
 * or no audio at all. The choice belongs to the parent, and each control sends back just the
 * fields it changes. The live stream feeds the level meter, while the test sound is generated in
 * the page and played through the chosen speaker.
 */
import { Mic, MicOff, Volume2 } from 'lucide-react'
import { useId, useState } from 'react'
import { useTranslate } from '../../i18n'
import { Button, Radio } from '../../kit'
import { ignoreFailure } from '../../log'
import { canChooseSpeaker, encodeWav, setAudioOutput, TEST_SOUND_RATE, testTone } from '../../media'
import { CallSwitch, DeviceSelect, type SectionProps } from './controls'
import { useLevel } from './use-preview'

/**
 * Choosing no audio hides the device controls but changes nothing else in the choice. Somebody who
 * was muted and switches to no audio and back is still muted, with the same microphone and
 * speaker.
 */
export function AudioSection({ choice, onChange, stream, devices }: SectionProps) {
  const t = useTranslate()
  // One id serves as the heading's id, the shared name that makes the two radios exclude each
  // other, and the base of the help text's id.
  const id = useId()
  return (
    <div role="radiogroup" aria-labelledby={id} className="flex flex-col gap-3 rounded-xl bg-stage-panel p-4">
      <h2 id={id}>{t('meetings.call.check.audioTitle')}</h2>
      <Radio
        name={id}
        label={t('meetings.call.check.computerAudio')}
        checked={!choice.noAudio}
        onChange={() => onChange({ noAudio: false })}
      />
      {!choice.noAudio && (
        <div className="flex flex-col gap-2 ps-7.5">
          <div className="flex items-end gap-3">
            <DeviceSelect
              label={t('meetings.call.check.microphone')}
              kind="audioinput"
              devices={devices}
              value={choice.micId}
              onChange={micId => onChange({ micId })}
            />
            <CallSwitch
              on={!choice.muted}
              label={t('meetings.call.check.micSwitch')}
              onChange={on => onChange({ muted: !on })}
            >
              {choice.muted ? <MicOff aria-hidden="true" /> : <Mic aria-hidden="true" />}
            </CallSwitch>
          </div>
          <LevelMeter microphone={stream?.getAudioTracks()[0]} />
          <p className="mb-1 text-xs text-muted">{t('meetings.call.check.micHelp')}</p>
          {canChooseSpeaker() ? (
            <DeviceSelect
              label={t('meetings.call.check.speaker')}
              kind="audiooutput"
              devices={devices}
              value={choice.speakerId}
              onChange={speakerId => onChange({ speakerId })}
            />
          ) : (
            <p className="text-xs text-muted">{t('meetings.call.check.speakerSystem')}</p>
          )}
          <TestSoundButton speakerId={choice.speakerId} />
        </div>
      )}
      <div className="flex flex-col border-t pt-3">
        <Radio
          name={id}
          label={t('meetings.call.check.noAudio')}
          aria-describedby={`${id}-help`}
          checked={choice.noAudio}
          onChange={() => onChange({ noAudio: true })}
        />
        <p id={`${id}-help`} className="ps-7.5 text-xs text-muted">
          {t('meetings.call.check.noAudioHelp')}
        </p>
      </div>
    </div>
  )
}

function LevelMeter({ microphone }: { microphone: MediaStreamTrack | undefined }) {
  const t = useTranslate()
  // The meter declares a range of 0 to 100, so the level has to lie between 0 and 1: 0.374 gives
  // 37, for both the announced value and the bar's width.
  const percent = Math.round(useLevel(microphone) * 100)
  return (
    <div
      role="meter"
      aria-label={t('meetings.call.check.micLevel')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      className="mt-1 h-1.5 overflow-hidden rounded-full bg-stage-control"
    >
      <div className="h-full rounded-full bg-stage-speaking" style={{ width: `${percent}%` }} />
    </div>
  )
}

async function playTestSound(speakerId: string | null): Promise<void> {
  // The tone and the WAV must use the same rate, or the sound would play at the wrong pitch and
  // speed.
  const url = URL.createObjectURL(encodeWav(testTone(TEST_SOUND_RATE), TEST_SOUND_RATE))
  const audio = new Audio(url)
  // Listens before playback starts, so that an early error is not missed. Either event resolves
  // the promise, so a broken sound also counts as over.
  const over = new Promise(resolve => ['ended', 'error'].forEach(name => audio.addEventListener(name, resolve)))
  // The output is set before playing, so that the sound does not begin on another speaker.
  await setAudioOutput(audio, speakerId)
  // Once playback has started, this waits for its end. If play() is refused, neither event may
  // ever come, so that branch goes on without waiting.
  await audio.play().then(() => over, ignoreFailure('playing the test sound'))
  // The URL keeps the sound's data in memory until it is revoked, and the player needs it up to
  // here.
  URL.revokeObjectURL(url)
}

function TestSoundButton({ speakerId }: { speakerId: string | null }) {
  const t = useTranslate()
  const [playing, setPlaying] = useState(false)
  function play() {
    setPlaying(true)
    // The button stays disabled until the sound is over, so two test sounds cannot overlap from
    // it.
    void playTestSound(speakerId).finally(() => setPlaying(false))
  }
  return (
    <Button
      variant="secondary"
      size="sm"
      disabled={playing}
      leadingIcon={<Volume2 aria-hidden="true" />}
      onClick={play}
      className="self-start"
    >
      {t(playing ? 'meetings.call.check.playing' : 'meetings.call.check.testSound')}
    </Button>
  )
}
