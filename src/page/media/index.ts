export { CallAudioMix, canMixAudio } from './audio-mix'
export { canChooseSpeaker, setAudioOutput } from './audio-output'
export { openDevices, openingProblem, stopTracks } from './capture'
export {
  DEFAULT_DEVICE_CHOICE,
  type DeviceChoice,
  keepKnownDevice,
  readDeviceChoice,
  saveDeviceChoice,
} from './device-choice'
export {
  BUILT_IN_PICTURES,
  type BuiltInPictureId,
  type EffectChoice,
  effectText,
  NO_EFFECT,
  parseEffect,
  replacesBackground,
  sameEffect,
} from './effect-choice'
export { encodeWav, levelOf, rootMeanSquare, TEST_SOUND_RATE, testTone } from './samples'
