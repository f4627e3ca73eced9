import { TimeOut, withDeadline } from "../../src/common/deadline";
import { SingleFlight } from "../../src/common/single-flight";
import type { BackendContext } from "../context";
import { explanationInstructions } from "../free-chat/instructions";
import { inTurn } from "../in-turn";
import type { Heard } from "../mind/heard";
import type { Search } from "../mind/right-of-way";
import { mostAtOnce, type Pace, takeSome } from "../mind/take-some";
import { beginLook, judged, keepMistakes } from "./kept-mistakes";
import { keepNamedWordings } from "./named-wordings";
import { inReach, newestWords } from "./newest-words";
import { seeWords } from "./seen-words";
import { awaitAnswer, awaitsAnswer, keepWordings, mayAskForWording } from "./taught-wordings";

/** As far as a look goes that nobody waits for. */
const newest = 15;

/** What nobody has looked at yet, or only without its answer; the same words count once. */
function unseen(context: BackendContext, learner: string, heard: readonly Heard[]): Heard[] {
  const different = new Map(heard.map((words) => [words.said, words]));
  return [...different.values()].filter(({ said, reply }) => {
    const known = judged(context, learner, said);
    return known === undefined || (known && reply && awaitsAnswer(context, learner, said));
  });
}

/** What a practice might hold if somebody looked at it. */
function openWords(context: BackendContext, learner: string): Heard[] {
  return context.mind.findMistakes ? unseen(context, learner, newestWords(context, learner, inReach)) : [];
}

/** How many looks it takes until a practice can choose among all that was said. */
export function looksToTake(context: BackendContext, learner: string): number {
  return Math.ceil(openWords(context, learner).length / mostAtOnce);
}

type Looking = {
  heard(): readonly Heard[];
  /** They come in the order in which they were said, and not newest first. */
  asSaid?: boolean;
  waits: boolean;
  /** What was looked at before, whatever came of it. */
  tried?: Set<string>;
};

/** Looks at the next few of some texts. Gives whether there was anything to look at. */
async function look(
  context: BackendContext,
  learner: string,
  { heard, asSaid = false, waits, tried = new Set() }: Looking,
): Promise<boolean> {
  const { findMistakes } = context.mind;
  if (!findMistakes) {
    await seeWords(
      context,
      learner,
      heard().map(({ said }) => said),
    );
    return false;
  }
  const waiting = () => unseen(context, learner, heard()).filter(({ said }) => !tried.has(said));
  const takeIn = async (next: readonly Heard[], search: Search) => {
    const some = asSaid ? next : next.toReversed();
    for (const { said } of some) beginLook(context, learner, said);
    const explain = explanationInstructions(context, learner, { eachChange: true });
    const found = await findMistakes(some, { explain, search });
    for (const [place, { said, reply }] of some.entries()) {
      const { mistakes, taught = [] } = found[place] ?? {};
      // What was corrected at once stays as the learner has read it.
      if (judged(context, learner, said) === undefined) keepMistakes(context, learner, said, mistakes);
      if (reply || !mayAskForWording(said)) keepWordings(context, learner, said, taught);
      else awaitAnswer(context, learner, said);
      tried.add(said);
    }
  };
  const work = (awaited: AbortSignal, pace: Pace) => takeSome(waiting, takeIn, awaited, pace);
  return inTurn(context, { learner, kind: "mistakes", waits, work });
}

/** Looks at all of some texts; fails where nobody can, and no rules serve instead. */
export async function lookAt(context: BackendContext, learner: string, texts: readonly string[]): Promise<void> {
  const inTalks = new Map(newestWords(context, learner, inReach).map((words) => [words.said, words]));
  const heard = texts.map((said) => inTalks.get(said) ?? { said });
  try {
    while (await look(context, learner, { heard: () => heard, asSaid: true, waits: true }));
  } catch (error) {
    if (context.mind.findMistakes) throw error;
  }
}

/** What is said while somebody looks is looked at, too, before they end. */
const inBackground = new SingleFlight<void>();

/** After something was said: finds its mistakes in the background. What fails is looked at with what comes next. */
export function lookSoon(context: BackendContext, learner: string): void {
  const heard = () => newestWords(context, learner, newest);
  if (!context.mind.findMistakes) {
    keepNamedWordings(context, learner, heard());
    look(context, learner, { heard, waits: false }).catch(() => {});
    return;
  }
  const tried = new Set<string>();
  const all = async () => {
    while (await look(context, learner, { heard, waits: false, tried }));
  };
  inBackground.run(all, learner).catch(() => {});
}

/** Looks at all that a practice might hold, though nobody waits for one yet. Fails where nobody can look now. */
export async function lookThrough(context: BackendContext, learner: string): Promise<void> {
  const heard = () => newestWords(context, learner, inReach);
  const tried = new Set<string>();
  while (await look(context, learner, { heard, waits: false, tried }));
}

/** So long an answer to the app may take at most, while a look goes on. Where rules serve, eyes only add to them. */
const patience = 15_000;
const patienceForEyes = 3000;

/** Whoever asks again while a look takes long waits for that one, and hears if it fails after all. */
const underWay = new SingleFlight<boolean>();

/** One step of preparing a practice, which may still be under way afterwards. Fails where nobody can look now. */
export async function lookFurther(context: BackendContext, learner: string): Promise<void> {
  const heard = () => newestWords(context, learner, inReach);
  const step = () => look(context, learner, { heard, waits: true });
  try {
    await withDeadline(context.mind.findMistakes ? patience : patienceForEyes, () => underWay.run(step, learner));
  } catch (error) {
    if (!(error instanceof TimeOut)) throw error;
  }
}
