import { workFor } from "../accounts/work-for";
import { readPractice } from "../mind/judged-try";
import { LanguageModel } from "../mind/language-model";
import type { Led } from "../mind/led-talk";
import type { Mind } from "../mind/mind";
import { ModelFailure } from "../mind/model-failure";
import { understandingOf } from "../mind/model-mind";
import { scriptedMind } from "../mind/scripted-mind";
import { readTalk } from "../mind/written-answer";
import { ThinkingModel } from "../speech-model/thinking-model";
import type { Browsers } from "./browsers";
import type { LendingPages } from "./lending-pages";

/** So long the model isn't asked for mistakes after it has failed to find some. */
const rest = 60_000;

type Senses = Pick<Mind, "ears" | "reach">;

/**
 * Understands each learner by the model that their own browser lends. The script answers while none does, and also what the
 * model fails at: so nobody is worse off with one.
 */
export function lentMind(browsers: Browsers, senses: Senses = scriptedMind): Mind {
  const minds = new Map<LendingPages, Mind>();
  const mindAtWork = () => {
    const pages = browsers.lentTo(workFor.getStore());
    const mind = minds.get(pages) ?? mindOf(pages, senses);
    minds.set(pages, mind);
    return mind;
  };
  return new Proxy({} as Mind, { get: (_, ability) => Reflect.get(mindAtWork(), ability) });
}

function mindOf(pages: LendingPages, { ears, reach }: Senses): Mind {
  // The pages tell the terminal what is worth knowing.
  const model = new LanguageModel(pages, () => {});
  const mind = understandingOf(model);
  let rulesUntil = Number.NEGATIVE_INFINITY;
  const findMistakes: typeof mind.findMistakes = async (...asked) => {
    try {
      return await mind.findMistakes(...asked);
    } catch (error) {
      if (error instanceof ModelFailure) rulesUntil = performance.now() + rest;
      throw error;
    }
  };
  const whileThere = <Ability>(ability: Ability) => (pages.isThere ? ability : undefined);
  return {
    ears,
    reach,
    isLent: true,
    get writes() {
      return whileThere(pages.writes);
    },
    get speaksFreely() {
      return pages.isThere;
    },
    speechModel: (talk) => new ThinkingModel({ model, inDanger: mind.inDanger, reserve: pages }, talk),
    inDanger: mind.inDanger,
    judge: (...asked) => either(mind.judge(...asked), () => scriptedMind.judge(...asked)),
    otherMends: (mends) => either(mind.otherMends(mends), () => scriptedMind.otherMends(mends)),
    getReady: (question, practises) => (practises ? readPractice : readTalk)(model, question),
    understands: async (talk) =>
      pages.isThere ? either(mind.understands(talk), async () => talk.script()) : talk.script(),
    // Without these, rules and fixed words serve.
    get leavesCards() {
      return whileThere(mind.leavesCards);
    },
    get chooseSentences() {
      return whileThere(mind.chooseSentences);
    },
    get ownQuestions() {
      return whileThere(mind.ownQuestions);
    },
    get isGoodMoment() {
      return whileThere(mind.isGoodMoment);
    },
    get opens() {
      return whileThere(mind.opens);
    },
    get aboutMaterial() {
      return whileThere((question: Parameters<typeof mind.aboutMaterial>[0]) =>
        either(mind.aboutMaterial(question), async () => undefined),
      );
    },
    get leads() {
      return whileThere((question: Parameters<typeof mind.leads>[0]) =>
        either<Led | undefined>(mind.leads(question), async () => undefined),
      );
    },
    // Rules find some mistakes at once, and the model finds the others later.
    get findMistakes() {
      return performance.now() < rulesUntil ? undefined : whileThere(findMistakes);
    },
    // Where a browser fails, nothing comes, and the next page is asked again.
    get translate() {
      if (!pages.mayTranslate) return undefined;
      return async (texts: readonly string[], language: string) => [
        ...(await pages.translate(texts, language).catch(() => [])),
      ];
    },
    get translator() {
      return pages.hasTranslated ? pages.model : undefined;
    },
    // What these find out waits for a page that is away.
    get lookBack() {
      return pages.mayLend ? mind.lookBack : undefined;
    },
    get listen() {
      return pages.mayLend ? mind.listen : undefined;
    },
  };
}

/** What the model finds, or else the script. */
async function either<T>(found: Promise<T>, script: () => Promise<T>): Promise<T> {
  try {
    return await found;
  } catch (error) {
    if (!(error instanceof ModelFailure)) throw error;
    return script();
  }
}
