export interface TranscriptLine {
  /** An id such as "S3". */
  speaker: string | null
  text: string
}

const SPOKEN_LINE = /^\[(S\d{1,2})\] (.*)$/s

export function parseTranscript(transcript: string): TranscriptLine[] {
  return transcript
    .split('\n')
    .map(line => line.trim())
    .filter(Boolean)
    .map(line => {
      const [, speaker = null, text = line] = SPOKEN_LINE.exec(line) ?? []
      return { speaker, text }
    })
}

export const speakerNumber = (id: string): number => Number(id.slice(1)) || 0

export function speakerName(
  id: string,
  names: Record<string, string> | undefined,
  numbered: (n: number) => string,
): string {
  return names?.[id] ?? numbered(speakerNumber(id))
}
