// The process in which every voice line lives: the WebRTC library is native code, and when it breaks, it must not take
// the backend along.

import { ModelLine } from "./model-line";
import type { LineOrder, LineReport } from "./remote-line";

const lines = new Map<number, ModelLine>();
const report = (message: LineReport) => process.connected && process.send?.(message);

process.on("message", async ({ line: id, order, value, ask }: LineOrder) => {
  let line = lines.get(id);
  if (!line) {
    if (order !== "answer") return;
    line = new ModelLine((event) => report({ line: id, event }));
    lines.set(id, line);
  }
  if (order === "close") lines.delete(id);
  try {
    const result = await line[order](value as never);
    if (ask) report({ ask, result });
  } catch (error) {
    // The library's own errors lose their text on the way.
    if (ask) report({ ask, error: new Error(String(error)) });
  }
});
process.on("disconnect", () => process.exit());
