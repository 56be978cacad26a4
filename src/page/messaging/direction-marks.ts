const DIRECTION_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g

/** Without the invisible characters that can make a name, and the text after it, read backwards. */
export const withoutDirectionMarks = (name: string): string => name.replace(DIRECTION_MARKS, '')
