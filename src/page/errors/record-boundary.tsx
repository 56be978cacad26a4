import { Component, type ReactNode } from 'react'
import { useTranslate } from '../i18n'

interface RecordBoundaryProps {
  /** `li` inside a list. */
  as?: 'p' | 'li'
  children: ReactNode
}

/**
 * Wraps what renders a record that nobody has checked. If that throws, one line replaces it, and its neighbours and
 * whatever is typed beside it stay. A new `key` tries again.
 */
export class RecordBoundary extends Component<RecordBoundaryProps, { failed: boolean }> {
  override state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override render(): ReactNode {
    return this.state.failed ? <Unreadable as={this.props.as} /> : this.props.children
  }
}

function Unreadable({ as: Line = 'p' }: Pick<RecordBoundaryProps, 'as'>) {
  const t = useTranslate()
  return <Line className="py-1 text-xs text-muted italic">{t('states.unreadable')}</Line>
}
