// The build makes this a small script of its own, which runs while the page's large scripts still arrive.
import { prepareLanguage } from './i18n/prepare-language'
import { ignoreFailure } from './log'

/** Awaited before the first render, so that no screen shows without texts. */
export const languageReady = prepareLanguage()

// Everybody starts on the chat, so it doesn't wait to hear who is signed in.
import('./chat/chat-screen').catch(ignoreFailure('loading a screen ahead'))
