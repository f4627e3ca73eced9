/** Whether somebody wants to know how a word sounds, or to say it better. "My pronunciation is bad" is only news. */
export const asksToPronounce = (said: string): boolean => wantsToPronounce.test(said) && !/\byour name\b/i.test(said);

const wantsToPronounce =
  /\bhow\b[^.!?]*\bpronounc|\bpronunciation (?:of|for)\b|\bpronounc\w*[^.!]*\?|\bpronunciation\b[^.!]*\?|\b(?:check|correct|help|improve|learn|practi[sc]e|teach|train|work on)\b[^.!?]{0,30}\b(?:pronunciation|pronounce)\b/i;
