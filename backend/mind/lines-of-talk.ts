import type { Said } from "./language-model";
import { newestSaid } from "./newest-said";

const mostLines = 10;

/** The end of a talk as data for a question about it: as a conversation, a model would go on with it. */
export function linesOfTalk(said: readonly Said[], most = mostLines) {
  // It is read only once: no more of it goes than has to.
  return newestSaid(said.slice(-most), 1).map(({ role, content }) =>
    role === "user" ? { learner: content } : { coach: content },
  );
}
