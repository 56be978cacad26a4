import { useCallback, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { useCall } from '../calls'
import { isInFront } from '../desktop/visibility'
import { playChime } from './chime'
import { notifyOnDesktop } from './desktop-notification'
import type { News } from './news'

const MOST_SHOWN = 3

export interface PopUps {
  /** Oldest first. */
  shown: News[]
  /** Returns false, and shows nothing, if the window has focus and already shows the news's screen. */
  show: (news: News) => boolean
  close: (news: News) => void
}

/** Shows news as pop-ups in the window, and as desktop notifications while the window isn't in front. */
export function usePopUps(): PopUps {
  const navigate = useNavigate()
  const { pathname } = useLocation()
  const { covering } = useCall()
  const [shown, setShown] = useState<News[]>([])
  const close = useCallback((news: News) => setShown(list => list.filter(held => held !== news)), [])

  const show = (news: News) => {
    const [path = ''] = news.route.split('?')
    if (isInFront() && !covering && pathname.startsWith(path)) return false
    playChime()
    setShown(list => [...list.filter(({ key }) => key !== news.key), news].slice(-MOST_SHOWN))
    if (!isInFront()) notifyOnDesktop({ ...news, tag: news.key, onClick: () => void navigate(news.route) })
    return true
  }
  return { shown, show, close }
}
