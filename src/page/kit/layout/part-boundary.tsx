import { Component, type ReactNode } from 'react'

const RETRY_MS = 15_000

interface PartBoundaryProps {
  /** Stands in for the part while it is missing. */
  fallback?: ReactNode
  onFailure?: () => void
  children: ReactNode
}

/**
 * Wraps what is mounted beside the screens. A part that throws is left out and mounted afresh after a while; the rest of
 * the window, the call and the recording stay.
 */
export class PartBoundary extends Component<PartBoundaryProps, { failed: boolean }> {
  override state = { failed: false }
  #retry: ReturnType<typeof setTimeout> | undefined

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override componentDidCatch(): void {
    clearTimeout(this.#retry)
    this.#retry = setTimeout(() => this.setState({ failed: false }), RETRY_MS)
    this.props.onFailure?.()
  }

  override componentWillUnmount(): void {
    clearTimeout(this.#retry)
  }

  override render(): ReactNode {
    return this.state.failed ? this.props.fallback : this.props.children
  }
}
