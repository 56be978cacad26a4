import { resolve } from 'node:path'

// Switches for the stand-in's Chromium, which plays each file in a loop.

const file = (name: string) => resolve('dev/testing/fake-devices', name)

/** A camera that shows a person, whom the segmentation model finds. */
export const PERSON_CAMERA = `--use-file-for-fake-video-capture=${file('person.mjpeg')}`

/** A microphone that speaks. The default one only beeps, too briefly to count as a speaker. */
export const SPEAKING_MICROPHONE = `--use-file-for-fake-audio-capture=${file('speech.wav')}`
