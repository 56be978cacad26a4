import { expandKeys } from './keys'

/** Keys that the program shows without naming them word for word. `{a,b}` stands for several. */

/** Only the server's answers name these. */
export const SERVER_KEYS = expandKeys([
  'auth.signInHours.outside',
  'errors.{conflict,forbidden,networkError,notFound,offline,rateLimited,serverError,tenantSuspended,unauthorized,unexpected,validationFailed}',
  'validation.{emailsDoNotMatch,endBeforeStart,invalidDate,invalidEmail,invalidFilter,invalidTaxNumber}',
  'validation.{mustBeNumber,mustBePositive,passwordsDoNotMatch,required,tooLong,tooShort}',
])

/** The code puts these together from a value. */
export const BUILT_KEYS = expandKeys([
  'app.{accounting,bizsuite,booking,contacts,crm,follow,forms,hotel,hr,insight,logistics,mailbox}.name',
  'app.{manufacturing,marketing,materials,meetings,office,pos,projects,rental,service,tasks,taxoffice,travel}.name',
  'company.permissions.label.meetings.{actions,chat,dashboard,externalchat,meetings,notes,rooms}.read',
  'company.permissions.label.meetings.{chat,externalchat,meetings}.create',
  'company.permissions.label.meetings.externalchat.{approve,update}',
  'refusal.field.{acceptedName,basis,currency,customerName,dispatchedOn,dueOn,endsOn,expectedOn,idempotencyKey}',
  'refusal.field.{issuedOn,items,lines,lots,orderedOn,quantity,receiptId,receivedBy,receivedOn,receivedQuantity}',
  'refusal.field.{signature,startsOn,unitPrice,vendorId,vendorName}',
])

/** Texts of screens that are still to be built. Who builds one takes its line off: the check says so. */
export const COMING_KEYS = expandKeys([
  // the settings
  'account.theme.{accentLabel,appearance,note,title}',
  'appMode.windows.{keepsRunning,restartToUpdate,startWithWindows,startWithWindowsHint,switchCompany}',
  'appMode.windows.{updateReady,version}',
  // updates
  'appMode.windows.{updateFailed,updateNotAllowed}',
  // the side rail
  'appMode.{menu.profile,rail.channels,rail.dark,rail.light,rail.settings}',
  'nav.{meetings.calendar,meetings.chat,meetings.notes,meetings.upcoming,menu}',
  // a screen without permission, a session that can't be read
  'common.{back,error.noPermission,retry}',
  'states.{noPermissionDescription,noPermissionTitle}',
  // pop-ups and ringing
  'meetings.chat.voice.label',
  'notifications.desktop.{inConversation,incomingCall,incomingCallAnswer,incomingCallDismiss,incomingCallJoin}',
  'notifications.desktop.{incomingCallOutside,incomingCallRegion,incomingVideoCall,newMail,newMessage}',
  'notifications.desktop.{noSubject,sentFile,someone}',
  'notifications.{mailbox.newMail,meetings.mentioned,meetings.newMessage,meetings.newMessageIn}',
  'notifications.meetings.outsideMessage',
])

/** Names in the code that look like message keys and are none, and keys of data that no screen shows. */
export const NO_KEYS = expandKeys([
  'company.documents.mark.{copy,duplicate,original}',
  'meetings.{actions.list,next.show,notes.find,today.summary}',
])
