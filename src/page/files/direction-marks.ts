const DIRECTION_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g

/** Without the invisible characters that can make a name, and the text after it, read backwards. */
export const withoutDirectionMarks = (name: string): string => name.replace(DIRECTION_MARKS, '')

const BLANK = /[\s\u2800\u115f\u1160\u3164\uffa0]/
/** U+FE0F gives the emoji before it its colours. */
const BLANK_OR_INVISIBLE = /(?!\ufe0f)[\s\u2800\p{Default_Ignorable_Code_Point}]+/gu

/**
 * The name as it should be read. Characters that change the direction can make "gnp.exe" read as "exe.png", and a long
 * run of blanks can push an ending out of sight.
 */
export const plainFileName = (name: string): string =>
  withoutDirectionMarks(name)
    .replace(BLANK_OR_INVISIBLE, run => (BLANK.test(run) ? ' ' : run))
    .trim()
