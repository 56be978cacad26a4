/*
 * Covers signing in, the person's own account, sessions, workspaces and desktop access. Steps of a
 * flow are linked by values the caller carries from one answer to the next call, such as a
 * challenge token or a ticket; nothing is stored here. Calls that can happen before a session
 * exists share the anonymous option, and the others leave it out. Answers are typed only where a
 * type argument is given, which does not check them at run time.
 */
import type {
  CompanyAnswer,
  IssuedSession,
  LoginAnswer,
  LoginRequest,
  PcGrant,
  PortalEntryResult,
  PortalSignInResult,
  ProfilePatch,
  SessionPayload,
  TicketAnswer,
} from '../records/session'
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import type { FileBytes } from './files'
import { type Id, path } from './path'
import { verbs } from './verbs'

/**
 * One object is shared by all the calls that pass it, so it must not be changed in place.
 */
const anonymous = { anonymous: true }

export function authEndpoints(transport: Transport) {
  const { get, post, put, patch, del } = verbs(transport)
  return {
    login: (request: LoginRequest) => post<LoginAnswer>('/auth/login', request, anonymous),
    portalLogin: (request: LoginRequest) => post<PortalSignInResult>('/auth/portal/login', request, anonymous),
    // Exchanges the portal token and a chosen tenant for a ticket; the portal token travels in the
    // body because the call is anonymous.
    portalEnter: (portalToken: string, tenantId: Id) =>
      post<TicketAnswer>('/auth/portal/enter', { portalToken, tenantId }, anonymous),
    // An empty method becomes undefined and drops out of the JSON body, so the server sees no
    // method instead of a blank one.
    verifyPortalMfa: (challengeToken: string, code: string, method?: string) =>
      post<PortalEntryResult>(
        '/auth/portal/mfa/verify',
        { challengeToken, code, method: method || undefined },
        anonymous,
      ),
    sendPortalMfaEmailCode: (challengeToken: string) =>
      post<{ maskedEmail: string }>('/auth/portal/mfa/email/send', { challengeToken }, anonymous),
    // trustDevice is sent only when true: false becomes undefined and is left out, just like an
    // empty method. This answers with an issued session, unlike the portal variant.
    verifyMfa: (challengeToken: string, code: string, method?: string, trustDevice?: boolean) =>
      post<IssuedSession>(
        '/auth/mfa/verify',
        { challengeToken, code, method: method || undefined, trustDevice: trustDevice || undefined },
        anonymous,
      ),
    sendMfaEmailCode: (challengeToken: string) =>
      post<{ maskedEmail: string }>('/auth/mfa/email/send', { challengeToken }, anonymous),
    logout: () => post('/auth/logout'),

    me: () => get<SessionPayload>('/auth/me'),
    updateMe: (changes: ProfilePatch) => patch('/auth/me', changes),
    // The picture itself is the body, with no wrapping object, so its name travels in a header.
    // That name is fixed, whatever the caller's file was called.
    uploadAvatar: (picture: FileBytes) =>
      post('/auth/me/avatar', picture, { headers: { 'X-File-Name': 'profile-picture.png' }, timeoutMs: 30_000 }),
    removeAvatar: () => post('/auth/me/avatar/remove'),
    mySwitches: () => get('/auth/me/switches'),
    updateMySwitches: (changes: object) => patch('/auth/me/switches', changes),
    avatar: (fileId: Id) => get<Blob>(path`/auth/avatars/${fileId}`, undefined, { binary: true }),

    forgotPassword: (email: string, tenantSlug: string) =>
      post('/auth/forgot-password', { email, tenantSlug }, anonymous),
    resetPassword: (token: string, newPassword: string) =>
      post('/auth/reset-password', { token, newPassword }, anonymous),
    setPassword: (token: string, newPassword: string) => post('/auth/set-password', { token, newPassword }, anonymous),
    acceptInvitation: (request: object) => post('/auth/accept-invitation', request, anonymous),
    verifyEmail: (token: string) => post('/auth/verify-email', { token }, anonymous),
    // A blank workspace is left out of the body, so a form can pass its empty field unchanged.
    resendVerification: (email: string, workspace?: string) =>
      post('/auth/resend-verification', { email, workspace: workspace || undefined }, anonymous),
    securityElevation: () => get('/auth/step-up'),
    proveSecurityElevation: (proof: object) => post('/auth/step-up', proof),
    changePassword: (request: object) => post('/auth/change-password', request),

    startMfaEnrolment: () => post('/auth/mfa/enrol'),
    confirmMfaEnrolment: (code: string) => post('/auth/mfa/enrol/confirm', { code }),
    // The code is optional but the password is not; an undefined code vanishes from the JSON body.
    disableMfa: (password: string, code?: string) => post('/auth/mfa/disable', { password, code }),
    signInLog: (request: object = {}) => get('/auth/sign-in-log', toQuery(request)),
    recoveryEmail: () => get('/auth/recovery-email'),
    setRecoveryEmail: (email: string, password: string) => post('/auth/recovery-email', { email, password }),
    // The password goes as the second argument of del, which keeps it out of the route.
    deleteRecoveryEmail: (password: string) => del('/auth/recovery-email', { password }),
    verifyRecoveryEmail: (token: string) => post('/auth/recovery-email/verify', { token }, anonymous),
    recoverAccount: (token: string, newPassword: string, mfaCode?: string) =>
      post('/auth/recover', { token, newPassword, mfaCode }, anonymous),

    sessions: () => get('/auth/sessions'),
    revokeSession: (id: Id) => post(path`/auth/sessions/${id}/revoke`),
    trustedDevices: () => get('/auth/trusted-devices'),
    revokeTrustedDevice: (id: Id) => post(path`/auth/trusted-devices/${id}/revoke`),
    forgetAllTrustedDevices: () => post('/auth/trusted-devices/forget-all'),
    integrationTokens: () => get('/auth/integrations'),
    createIntegrationToken: (name: string, scopes: string[]) => post('/auth/integrations', { name, scopes }),
    revokeIntegrationToken: (id: Id) => post(path`/auth/integrations/${id}/revoke`),

    workspaces: () => get<CompanyAnswer[]>('/auth/workspaces'),
    // Switching takes two calls: this one returns a ticket under the current session, and
    // redeemWorkspaceSwitch then hands the ticket in anonymously.
    switchWorkspace: (tenantId: Id) => post<TicketAnswer>(path`/auth/workspaces/${tenantId}/switch`),
    redeemWorkspaceSwitch: (ticket: string) => post('/auth/workspaces/redeem', { ticket }, anonymous),
    // The ticket stands in for a login here, and the answer is an issued session.
    desktopSession: (ticket: string, app: string, deviceName?: string) =>
      post<IssuedSession>('/auth/desktop/session', { ticket, app, deviceName }, anonymous),
    // The grant is requested within a session. Later pcTicket and pcForget present the pcToken
    // anonymously, so they can be called when nobody is signed in.
    pcGrant: (pcName?: string) => post<PcGrant>('/auth/pc/grant', { pcName }),
    pcTicket: (pcToken: string) => post<TicketAnswer>('/auth/pc/ticket', { pcToken }, anonymous),
    pcForget: (pcToken: string) => post('/auth/pc/forget', { pcToken }, anonymous),

    notificationPreferences: () => get('/auth/notification-preferences'),
    // The value is wrapped as { preferences }, so callers pass the bare preferences and must not
    // wrap them again.
    updateNotificationPreferences: (preferences: unknown) => put('/auth/notification-preferences', { preferences }),
  }
}
