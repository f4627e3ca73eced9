import { TimeOut, withDeadline } from "../../src/common/deadline";
import { SingleFlight } from "../../src/common/single-flight";
import type { BackendContext } from "../context";
import { explanationInstructions } from "../free-chat/instructions";
import { inTurn } from "../in-turn";
import type { Heard } from "../mind/heard";
import { mostAtOnce, takeSome } from "../mind/take-some";
import { beginLook, judged, keepMistakes } from "./kept-mistakes";
import { inReach, newestWords } from "./newest-words";

/** As far as a look goes that nobody waits for. */
const newest = 15;

/** What nobody has looked at yet; the same words count once. */
function unseen(context: BackendContext, learner: string, heard: readonly Heard[]): Heard[] {
  const different = new Map(heard.map((words) => [words.said, words]));
  return [...different.values()].filter(({ said }) => judged(context, learner, said) === undefined);
}

/** What a practice might hold if somebody looked at it. */
function openWords(context: BackendContext, learner: string): Heard[] {
  return context.mind.findMistakes ? unseen(context, learner, newestWords(context, learner, inReach)) : [];
}

/** How many looks it takes until a practice can choose among all that was said. */
export function looksToTake(context: BackendContext, learner: string): number {
  return Math.ceil(openWords(context, learner).length / mostAtOnce);
}

type Looking = { heard(): readonly Heard[]; waits: boolean };

/** Looks at the next few of some texts, at each only once. Gives whether there was anything to look at. */
async function look(context: BackendContext, learner: string, { heard, waits }: Looking): Promise<boolean> {
  const { findMistakes } = context.mind;
  if (!findMistakes) return false;
  const work = (awaited: AbortSignal) =>
    takeSome(
      () => unseen(context, learner, heard()),
      async (some) => {
        for (const { said } of some) beginLook(context, learner, said);
        const found = await findMistakes(some, { explain: explanationInstructions(context, learner), awaited });
        for (const [place, { said }] of some.entries()) keepMistakes(context, learner, said, found[place] ?? null);
      },
    );
  return inTurn(context, { learner, kind: "mistakes", waits, work });
}

/** Looks at all of some texts; fails where nobody can. */
export async function lookAt(context: BackendContext, learner: string, texts: readonly string[]): Promise<void> {
  const heard = texts.map((said) => ({ said }));
  while (await look(context, learner, { heard: () => heard, waits: true }));
}

/** After something was said: finds its mistakes in the background. What fails is looked at with what comes next. */
export function lookSoon(context: BackendContext, learner: string): void {
  const heard = () => newestWords(context, learner, newest);
  const all = async () => {
    while (await look(context, learner, { heard, waits: false }));
  };
  all().catch(() => {});
}

/** So long an answer to the app may take at most, while a look goes on. */
const patience = 15_000;

/** Whoever asks again while a look takes long waits for that one, and hears if it fails after all. */
const underWay = new SingleFlight<boolean>();

/** One step of preparing a practice. False while it is still under way; fails where nobody can look now. */
export async function lookFurther(context: BackendContext, learner: string): Promise<boolean> {
  const heard = () => newestWords(context, learner, inReach);
  const step = () => look(context, learner, { heard, waits: true });
  try {
    await withDeadline(patience, () => underWay.run(step, learner));
    return true;
  } catch (error) {
    if (error instanceof TimeOut) return false;
    throw error;
  }
}
