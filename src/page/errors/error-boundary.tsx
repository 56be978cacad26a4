import { Component, type ErrorInfo, type ReactNode } from 'react'
import { Button } from '../kit'

// Not translated, because the boundary is also used outside the i18n provider.
const TEXT = {
  heading: 'This screen didn’t load',
  app: 'Something went wrong and the page could not be shown. Nothing you were working on has been sent.',
  screen:
    'Something went wrong on this screen. The rest of the app is still working — you can try again or go somewhere else.',
}

export interface RenderErrorBoundaryProps {
  variant: 'app' | 'screen'
  /** A change clears the error, for example on navigation. */
  resetKey?: string
  /** Runs before the tree is mounted again. */
  onRestart?: () => void
  children: ReactNode
}

interface State {
  failed: boolean
  resetKey: string | undefined
}

export class RenderErrorBoundary extends Component<RenderErrorBoundaryProps, State> {
  override state: State = { failed: false, resetKey: this.props.resetKey }

  static getDerivedStateFromError(): Partial<State> {
    return { failed: true }
  }

  static getDerivedStateFromProps({ resetKey }: RenderErrorBoundaryProps, state: State): State | null {
    return resetKey === state.resetKey ? null : { failed: false, resetKey }
  }

  override componentDidCatch(error: Error, { componentStack }: ErrorInfo): void {
    console.error('Unhandled render error', error, componentStack)
  }

  readonly #tryAgain = () => this.setState({ failed: false })

  readonly #restart = () => {
    this.props.onRestart?.()
    this.#tryAgain()
  }

  override render(): ReactNode {
    if (!this.state.failed) return this.props.children
    const { variant } = this.props
    return (
      <div
        role="alert"
        lang="en"
        dir="ltr"
        className="m-auto flex max-w-md flex-col items-center gap-4 p-6 text-center"
      >
        <div>
          <h1 className="text-lg font-semibold">{TEXT.heading}</h1>
          <p className="mt-1 text-muted">{TEXT[variant]}</p>
        </div>
        <div className="flex gap-2">
          <Button onClick={this.#tryAgain}>Try again</Button>
          {variant === 'app' && (
            <Button variant="secondary" onClick={this.#restart}>
              Go to the start
            </Button>
          )}
        </div>
      </div>
    )
  }
}
