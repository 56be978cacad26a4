import { ignoreFailure } from '../log'

export const canChooseSpeaker = (): boolean => 'setSinkId' in HTMLMediaElement.prototype

/** Where the device can't be had, the element keeps its output. */
export async function setAudioOutput(element: HTMLMediaElement, deviceId: string | null): Promise<void> {
  if (deviceId && canChooseSpeaker()) await element.setSinkId(deviceId).catch(ignoreFailure('choosing the speaker'))
}
