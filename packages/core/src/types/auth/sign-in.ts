/** Whether a sign-in answer asks for a second factor instead of opening a session. */
export function isMfaChallenge(answer: unknown): answer is { mfaRequired: true } {
  return typeof answer === 'object' && answer !== null && 'mfaRequired' in answer && answer.mfaRequired === true
}
