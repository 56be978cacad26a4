import { HR_SCREENS } from '../screens'
import { HR_LEAVE } from './leave'
import { HR_PAYROLL } from './payroll'
import { HR_PEOPLE } from './people'
import { HR_TIME } from './time'

export const HR = { ...HR_PAYROLL, ...HR_LEAVE, ...HR_TIME, ...HR_PEOPLE, ...HR_SCREENS }
