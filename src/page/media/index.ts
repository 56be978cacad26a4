/** @public */
export { CallAudioMix, canMixAudio } from './audio-mix'
/** @public */
export { canChooseSpeaker, setAudioOutput } from './audio-output'
/** @public */
export { cameraConstraints, openDevices, stopTracks } from './capture'
/** @public */
export {
  DEFAULT_DEVICE_CHOICE,
  type DeviceChoice,
  keepKnownDevice,
  readDeviceChoice,
  saveDeviceChoice,
} from './device-choice'
/** @public */
export {
  BUILT_IN_PICTURES,
  type BuiltInPictureId,
  type EffectChoice,
  effectText,
  NO_EFFECT,
  parseEffect,
} from './effect-choice'
/** @public */
export { encodeWav, levelOf, rootMeanSquare, TEST_SOUND_RATE, testTone } from './samples'
