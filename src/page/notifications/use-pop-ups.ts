import { useCallback, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { useCall } from '../calls'
import { isInFront } from '../desktop/visibility'
import { playChime } from './chime'
import { notifyOnDesktop } from './desktop-notification'
import type { PopUpEntry } from './news'

const MOST_SHOWN = 3

export interface PopUps {
  /** Oldest first. */
  shown: PopUpEntry[]
  /** Shows nothing if the window has focus and already shows the news's screen. */
  showDesktopNotification: (news: PopUpEntry, silent?: boolean) => void
  close: (news: PopUpEntry) => void
}

/** Shows news as pop-ups in the window, and as desktop notifications while the window isn't in front. */
export function usePopUps(): PopUps {
  const navigate = useNavigate()
  const { pathname } = useLocation()
  const { covering } = useCall()
  const [shown, setShown] = useState<PopUpEntry[]>([])
  const close = useCallback((news: PopUpEntry) => setShown(list => list.filter(held => held !== news)), [])

  const showDesktopNotification = (news: PopUpEntry, silent = false) => {
    const [path = ''] = news.route.split('?')
    if (isInFront() && !covering && pathname.startsWith(path)) return
    if (!silent) playChime()
    setShown(list => [...list.filter(({ key }) => key !== news.key), news].slice(-MOST_SHOWN))
    if (!isInFront()) notifyOnDesktop({ ...news, silent, tag: news.key, onClick: () => void navigate(news.route) })
  }
  return { shown, showDesktopNotification, close }
}
