import type { VoiceTurn } from "../voice-state";

const MAX_ENTRIES = 60;
const MAX_LENGTH = 4000;

/** The end of the conversation so far, as a new connection or a typed question takes it along. */
export function realtimeHistory(turns: readonly VoiceTurn[]) {
  return latest(
    turns.flatMap(({ user, assistant, inputType, extensions }) => [
      { role: "user", content: user, inputType },
      { role: "assistant", content: assistant, extensions },
    ]),
  );
}

/** The same for a story's checkpoint: what was said about the story, without the story itself. */
export function storyHistory(turns: readonly VoiceTurn[]) {
  return latest(
    turns
      .filter(({ narrationPart }) => narrationPart === undefined)
      .flatMap(({ user, assistant }) => [
        { role: "user", content: user },
        { role: "assistant", content: assistant },
      ]),
  );
}

function latest<Entry extends { content: string }>(entries: Entry[]): Entry[] {
  return entries
    .filter(({ content }) => content.trim())
    .slice(-MAX_ENTRIES)
    .map((entry) => ({ ...entry, content: entry.content.slice(0, MAX_LENGTH) }));
}
