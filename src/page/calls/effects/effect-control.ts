import { type EffectChoice, NO_EFFECT, sameEffect } from '../../media'
import { type EffectHandle, EffectPipeline, type EffectProblem, type EffectStarter } from './pipeline'

interface EffectControlOptions {
  effects?: EffectStarter | undefined
  /** Whose own pictures an effect may name. */
  owner: string
  camera(): MediaStreamTrack | undefined
  onChange(): void
  /** Runs before `onChange`, while nothing has yet acted on the effect's end. */
  onFailure(): void
}

/** Keeps the chosen effect running on a camera, for a call and for the preview before it. The last choice wins. */
export class EffectControl {
  effect: EffectChoice = NO_EFFECT
  busy = false
  problem: EffectProblem | null = null

  private readonly options: EffectControlOptions
  private pipeline: EffectHandle | null = null
  /** Raised by every stop. What an earlier run still delivers is thrown away. */
  private effectRun = 0

  constructor(options: EffectControlOptions) {
    this.options = options
  }

  get processed(): MediaStream | null {
    return this.pipeline?.stream ?? null
  }

  async setEffect(effect: EffectChoice): Promise<void> {
    if (sameEffect(effect, this.effect) && (effect.kind === 'none' || this.pipeline || this.busy)) return
    this.effect = effect
    this.problem = null
    if (effect.kind === 'none' || !this.pipeline) return this.startEffect()
    const run = this.effectRun
    this.options.onChange()
    await this.pipeline.setEffect(effect).catch(() => this.effect === effect && this.effectFailed(run, 'unavailable'))
  }

  /** Starts the chosen effect afresh, on the camera that there is now. */
  async startEffect(): Promise<void> {
    const { effects = EffectPipeline, owner, camera, onChange } = this.options
    this.stopEffect()
    const run = this.effectRun
    const track = this.effect.kind !== 'none' && camera()
    this.busy = Boolean(track)
    onChange()
    if (!track) return
    try {
      const pipeline = await effects.start(track, this.effect, owner, problem => this.effectFailed(run, problem))
      if (run !== this.effectRun) return pipeline.stop()
      this.pipeline = pipeline
      this.busy = false
      onChange()
    } catch {
      this.effectFailed(run, 'unavailable')
    }
  }

  stopEffect(): void {
    this.effectRun++
    this.pipeline?.stop()
    this.pipeline = null
    this.busy = false
  }

  private effectFailed(run: number, problem: EffectProblem): void {
    if (run !== this.effectRun) return
    this.stopEffect()
    this.effect = NO_EFFECT
    this.problem = problem
    this.options.onFailure()
    this.options.onChange()
  }
}
