import { expandKeys } from './keys'

/** Keys that the program shows without naming them word for word. `{a,b}` stands for several. */

/** Only the server's answers name these. */
export const SERVER_KEYS = expandKeys([
  'ai.error.modelDisabled',
  'auth.signInHours.outside',
  'errors.{conflict,forbidden,networkError,notFound,offline,rateLimited,serverError,tenantSuspended,unauthorized,unexpected,validationFailed}',
  'meetings.error.{joinUrlInvalid,noSuchDay,roomUnavailable}',
  'meetings.error.{noMinutes,notScheduled,startsInPast}',
  'validation.{emailsDoNotMatch,endBeforeStart,invalidDate,invalidEmail,invalidFilter,invalidTaxNumber}',
  'validation.{mustBeNumber,mustBePositive,passwordsDoNotMatch,required,tooLong,tooShort}',
])

/** The code puts these together from a value. */
export const BUILT_KEYS = expandKeys([
  'app.{accounting,bizsuite,booking,contacts,crm,follow,forms,hotel,hr,insight,logistics,mailbox}.name',
  'app.{manufacturing,marketing,materials,meetings,office,pos,projects,rental,service,tasks,taxoffice,travel}.name',
  'cloud.{google,microsoft}.{asYou,connectTitle,signIn}',
  'cloud.{google,microsoft}.part.{calendar,contacts,files}.{description,label}',
  'cloud.{google.part.meet,microsoft.part.teams}.{description,label}',
  'meetings.availability.reason.{busy,free,no_calendar}',
  'meetings.{channelKind,chat.list.section}.{channel,direct,group,meeting}',
  'meetings.externalChat.request.reason.{harassment,impersonation,other,spam}',
  'meetings.externalChat.status.{active,declined,pending,revoked}',
  'meetings.join.provider.{custom,meet,none,teams,velto}',
  'meetings.presence.{available,away,busy,do_not_disturb,in_call,in_meeting,offline}',
  'meetings.recurrence.frequency.{daily,monthly_day_of_month,monthly_day_of_week,weekly}',
  'meetings.reminders.offset.{15,60,1440}',
  'meetings.response.{accepted,declined,needs_action,tentative}',
  'meetings.role.{optional,required}',
  'meetings.status.{cancelled,held,scheduled}',
  'refusal.field.{acceptedName,basis,currency,customerName,dispatchedOn,dueOn,endsOn,expectedOn,idempotencyKey}',
  'refusal.field.{issuedOn,items,lines,lots,orderedOn,quantity,receiptId,receivedBy,receivedOn,receivedQuantity}',
  'refusal.field.{signature,startsOn,unitPrice,vendorId,vendorName}',
])

/** Rights that the server may miss on this client's routes, beyond those that the app registry and the intents name. */
export const SERVER_PERMISSIONS = expandKeys([
  'ai.notes.read',
  'meetings.{actions,chat,externalchat,notes}.create',
  'meetings.{agendas,externalchat,meetings,minutes,notes,presence}.update',
  'meetings.{agendas,externalchat,minutes}.read',
  'meetings.{minutes.approve,notes.delete}',
])

/** Names in the code that look like message keys and are none, and keys of data that no screen shows. */
export const NO_KEYS = expandKeys([
  'ai.notes.read',
  'mail.retry',
  'company.documents.mark.{copy,duplicate,original}',
  'company.updates.run',
  'meetings.error.{callFull,callHostOnly,callModeration,callNotFound,callPeerGone,cohostGuest,guestGone}',
  'meetings.{actions.list,next.show,notes.find,today.summary}',
])
