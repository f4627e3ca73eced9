import type { Said } from "./language-model";
import { newestSaid } from "./newest-said";

const mostLines = 10;

/** The end of a talk as data for a question about it: as a conversation, a model would go on with it. */
export function linesOfTalk(said: readonly Said[], most = mostLines) {
  return newestSaid(said.slice(-most)).map(({ role, content }) =>
    role === "user" ? { learner: content } : { coach: content },
  );
}
