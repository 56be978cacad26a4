import type { Area, Services } from './area'
import { Calls } from './calls'
import { TeamChat } from './chat'
import { Cloud } from './cloud'
import { FollowUps } from './follow'
import { Meetings } from './meetings'
import { Dashboard } from './meetings/dashboard'
import { Notes } from './notes'
import { OutsideChat } from './outside'

/** Every area, under the name by which tests reach it. An area that needs another takes it as an argument. */
export function createAreas(services: Services) {
  const meetings = new Meetings(services)
  const chat = new TeamChat(services, meetings)
  const calls = new Calls(services, chat)
  return {
    chat,
    cloud: new Cloud(),
    calls,
    notes: new Notes(services, meetings, calls),
    outside: new OutsideChat(services, calls),
    follow: new FollowUps(services),
    dashboard: new Dashboard(services, meetings, chat),
    // Last, because the first matching route answers and `/meetings/:id` also matches `/meetings/notes`.
    meetings,
  } satisfies Record<string, Area>
}

export type Areas = ReturnType<typeof createAreas>
