/** The gallery speaks Arabic when it is mirrored, so that its pictures show real lines of text. */
export const say = (english: string, arabic: string) => (document.documentElement.lang === 'ar' ? arabic : english)
