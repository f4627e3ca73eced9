/*
 * Runs a dictation: it holds what the learner has entered, plays the narration, keeps drafts on
 * the device and reports saved answers to the backend. An edit cancels a running save or load,
 * changes the state and queues a draft. A save writes the answer, starts its upload and turns to
 * the next sentence, where an earlier draft may be restored. Work on drafts goes through one
 * chain, so that reads and writes follow the order in which they were asked for. Drafts of a
 * finished round are removed once their upload has arrived.
 */
import { apiForAccount } from "../../api/client";
import { captureLearningContext } from "../../api/learner";
import { failureText } from "../../common/failure-text";
import { LatestOnly } from "../../common/latest-only";
import { SerialChain } from "../../common/serial-chain";
import { Store } from "../../common/store";
import { inOneSpelling } from "../../learning/one-spelling";
import { plainForm } from "../../learning/text-forms";
import { keyValueStore } from "../../platform/key-value-store";
import type { DailyArticle } from "../article-records";
import {
  type DictationSentence,
  dictationSentences,
  type GapDictation,
  gapDictation,
  normalizedDictation,
  type ShuffledWord,
  shuffledSentenceWords,
} from "../article-words";
import { ArticlePlayer, NO_ARTICLE_AUDIO } from "../reader/article-player";
import { loadReadingSettings } from "../reading-settings";
import {
  type DictationDraftScope,
  type DictationMode,
  type DictationSubmission,
  dailyDictationDraftKey,
  finishDictation,
  loadDailyDictationSubmission,
  saveDailyDictationSubmission,
} from "./dictation-drafts";

export type DictationState = {
  mode: DictationMode;
  /** The sentence of the article that is being written, from 0. */
  index: number;
  completed: boolean;
  /** The sentence as the learner writes it whole; what they write into its blanks is in `gaps`. */
  text: string;
  /**
   * Keyed by the index of the word in the sentence, not by the place among the blanks.
   */
  gaps: Record<number, string>;
  picked: readonly ShuffledWord[];
  activeBlank?: number;
  revealed: boolean;
  saving: boolean;
  feedback?: "signIn" | "notSaved";
  /** Why the narration can't be heard at all. */
  error?: string;
};

/**
 * What a turn to another sentence clears. The keys with `undefined` are spelled out so that a
 * patch overwrites old values. `saving` is left out because a save may still be running when the
 * learner turns away.
 */
const untouched = { text: "", gaps: {}, picked: [], activeBlank: undefined, revealed: false, feedback: undefined };

/** One article, heard and written down sentence by sentence. Every answer that the learner saves is kept. */
export class Dictation {
  readonly state = new Store<DictationState>({
    mode: "gaps",
    index: 0,
    completed: false,
    saving: false,
    ...untouched,
  });
  readonly player = new ArticlePlayer();
  readonly sentences: readonly DictationSentence[];
  readonly #article: DailyArticle;
  /** Drops the outcome of a save or a load if the learner has changed the answer since. */
  readonly #answers = new LatestOnly();
  /**
   * A load queued behind an edit finds the draft of that edit already written.
   */
  readonly #drafts = new SerialChain();
  /** The answers of the round that the backend has, by the keys of their drafts. */
  #round = { arrived: new Map<string, DictationSubmission>(), finished: false };

  constructor(article: DailyArticle) {
    this.#article = article;
    this.sentences = dictationSentences(article.words);
  }

  /** Returns the function that ends it. */
  enter(): () => void {
    // If the narration can't be opened, its message goes into the state and the learner can still
    // write.
    try {
      this.player.open(this.#article.audioUrl);
    } catch (error) {
      this.state.patch({ error: failureText(error, NO_ARTICLE_AUDIO) });
    }
    void loadReadingSettings().then((settings) => settings && this.player.setRate(settings.speed));
    this.#turnTo(this.state.get().mode, 0);
    // Cancelling keeps a late save or load from changing the state after the end. Drafts queued by
    // edits depend on the learner alone and are still written.
    return () => {
      this.#answers.cancel();
      this.player.close();
    };
  }

  readonly listen = (): void => {
    const sentence = this.sentences[this.state.get().index];
    // The clip is a little wider than the sentence: one from 5 to 9.9 plays from 4.96 to 9.98.
    if (sentence) void this.player.playClip(sentence.start - 0.04, sentence.end + 0.08);
  };

  /**
   * Choosing a mode, even the current one, goes back to the first sentence and begins a new round.
   * Drafts stay on the device.
   */
  readonly choose = (mode: DictationMode): void => this.#turnTo(mode, 0);
  readonly startOver = (): void => this.#turnTo(this.state.get().mode, 0);
  readonly reveal = (revealed: boolean): void => this.state.patch({ revealed });
  readonly focusBlank = (activeBlank: number): void => this.state.patch({ activeBlank });

  readonly write = (text: string): void => this.#edit({ text });

  readonly fill = (blank: number, answer: string): void => {
    const gaps = { ...this.state.get().gaps, [blank]: answer };
    const blanks = this.layout()?.blanks ?? [];
    // Judged with the new `gaps`, since the state still has the old ones. Once this blank is
    // solved the cursor goes to the first open one: with blanks 1, 3 and 6 and nothing in 1,
    // solving 3 leads back to 1. When none is open, it stays.
    const open = blanks.filter(({ word, index }) => !solves(gaps[index], word));
    const solved = !open.some(({ index }) => index === blank);
    this.#edit({ gaps, ...(solved && open[0] && { activeBlank: open[0].index }) });
  };

  readonly pick = (word: ShuffledWord): void => this.#edit({ picked: [...this.state.get().picked, word] });

  /** Takes back this word and all that follow it. */
  readonly unpick = (place: number): void => this.#edit({ picked: this.state.get().picked.slice(0, place) });

  /**
   * Saves the answer and goes on, right or wrong, as long as it isn't blank. A second call during
   * a save does nothing.
   */
  readonly saveAndContinue = async (): Promise<void> => {
    const { saving, index } = this.state.get();
    const answer = this.#answer();
    if (!answer || saving) return;
    const learner = captureLearningContext();
    const { accountId } = learner;
    if (!accountId) {
      this.state.patch({ feedback: "signIn" });
      return;
    }
    // From here on an edit, a turn or the end of the dictation makes `current` false, and the save
    // then neither uploads nor moves on.
    const { current } = this.#answers.begin(learner.current);
    this.state.patch({ saving: true });
    const { text, expected, parts } = answer;
    // Scope, last and round are fixed before the first wait, because the learner may be elsewhere
    // by the time the upload ends. A late upload must count for the round it came from, not for a
    // new one.
    const scope = this.#scope(accountId);
    const last = index + 1 >= this.sentences.length;
    const round = this.#round;
    const upload = async (_scope: DictationDraftScope, submission: DictationSubmission) => {
      // The report comes first: if it fails, the answer isn't marked as arrived and its draft
      // survives the round. An upload that arrives after the round has finished clears the drafts
      // itself.
      await report(scope, submission, last);
      round.arrived.set(dailyDictationDraftKey(scope), submission);
      if (round.finished) await this.#drafts.run(() => finishDictation(round.arrived, keyValueStore));
    };
    const kept = await this.#drafts.run(async () => {
      const done = await saveDailyDictationSubmission(scope, text, expected, keyValueStore, current, parts, upload);
      round.finished = done && last;
      // The answer is already kept at this point, so a failed clean-up mustn't turn the save into
      // "notSaved".
      if (round.finished) await finishDictation(round.arrived, keyValueStore).catch(() => {});
      return done;
    });
    // Comes before the check below, so that an overtaken save also lets the learner save again.
    this.state.patch({ saving: false });
    if (!current()) return;
    if (!kept) this.state.patch({ feedback: "notSaved" });
    else if (last) {
      this.player.pause();
      this.state.patch({ ...untouched, completed: true });
    } else this.#turnTo(this.state.get().mode, index + 1);
  };

  /** The gaps of the sentence that is being written. */
  layout(): GapDictation | undefined {
    const sentence = this.sentences[this.state.get().index];
    return sentence && gapDictation(sentence);
  }

  #edit(change: Partial<DictationState>): void {
    // The order matters: the running save is cancelled before the answer changes, and the draft is
    // built from the state after the change.
    this.#answers.cancel();
    this.state.patch({ ...change, feedback: undefined });
    this.#keepDraft();
  }

  /** Keeps an answer on the device before it is saved, so that it outlives the page; an emptied one is removed. */
  #keepDraft(): void {
    const { accountId, current } = captureLearningContext();
    const answer = this.#answer();
    if (!accountId || !answer) return;
    // Answer and scope are taken now, not inside `keep`, which may run when another sentence is on
    // the screen. No upload is passed, so a draft isn't reported.
    const { text, expected, parts } = answer;
    const scope = this.#scope(accountId);
    const keep = async () => {
      if (text.trim()) await saveDailyDictationSubmission(scope, text, expected, keyValueStore, current, parts);
      else await keyValueStore.remove(dailyDictationDraftKey(scope));
    };
    // A draft that can't be written doesn't disturb the typing. A later save tries again and tells
    // the learner if that fails.
    this.#drafts.run(keep).catch(() => {});
  }

  #turnTo(mode: DictationMode, index: number): void {
    this.player.pause();
    // Index 0 always begins a new round. Uploads still on their way hold on to the old one.
    if (index === 0) this.#round = { arrived: new Map(), finished: false };
    // Has to come before `layout` and `#restore`, which read mode and index from the state.
    this.state.patch({ ...untouched, mode, index, completed: false });
    if (mode === "gaps") this.state.patch({ activeBlank: this.layout()?.blanks[0]?.index });
    void this.#restore();
  }

  async #restore(): Promise<void> {
    const learner = captureLearningContext();
    const { current } = this.#answers.begin(learner.current);
    const { accountId } = learner;
    if (!accountId || !this.sentences[this.state.get().index]) return;
    const scope = this.#scope(accountId);
    const draft = await this.#drafts.run(() => loadDailyDictationSubmission(scope, keyValueStore, current));
    // A draft whose expected text differs from that of the present sentence is ignored, since its
    // parts might no longer fit.
    if (!current() || !draft || draft.expected !== this.#answer()?.expected) return;
    this.state.patch(this.#restored(draft));
  }

  #restored({ rawText, draftParts }: DictationSubmission): Partial<DictationState> {
    const { mode, index } = this.state.get();
    if (mode === "sentence") return { text: rawText };
    // Blanks and chips can't be told apart in the joined text, so without parts the fields stay
    // empty.
    if (!draftParts) return {};
    if (mode === "gaps") {
      const blanks = this.layout()?.blanks ?? [];
      return { gaps: Object.fromEntries(blanks.map((blank, place) => [blank.index, draftParts[place] ?? ""])) };
    }
    const bank = shuffledSentenceWords(this.sentences[index]!.words);
    const picked: ShuffledWord[] = [];
    for (const part of draftParts) {
      // Each entry is used once: the parts "tea", "tea" take the first and then the second "tea"
      // of the bank. A part that isn't in the bank is skipped.
      const word = bank.find((entry) => entry.word === part && !picked.includes(entry));
      if (word) picked.push(word);
    }
    return { picked };
  }

  #answer(): { text: string; expected: string; parts?: string[] } | undefined {
    const { mode, index, text, gaps, picked } = this.state.get();
    const sentence = this.sentences[index];
    if (!sentence) return undefined;
    if (mode === "sentence") return { text, expected: sentence.answer };
    const { blanks, answer } = gapDictation(sentence);
    // Empty blanks keep their place as "", so that `#restored` can match parts to blanks by
    // position. Two untouched blanks join to a single space, which counts as blank when trimmed.
    const parts = mode === "gaps" ? blanks.map((blank) => gaps[blank.index] ?? "") : picked.map(({ word }) => word);
    return { text: parts.join(" "), expected: mode === "gaps" ? answer : sentence.answer, parts };
  }

  /**
   * Reads the state at the time of the call, so it has to be called before any wait.
   */
  #scope(accountId: string): DictationDraftScope {
    const { mode, index } = this.state.get();
    const { id, level } = this.#article;
    return { accountId, articleId: id, level, mode, sentenceIndex: index };
  }
}

/** Whether a word fills its blank. What nobody can hear doesn't count: "7" for "seven", or "bees" for "bees'". */
export function solves(answer = "", word: string): boolean {
  // Apostrophes at either end are dropped and those inside stay: "bees'" equals "bees", but "dont"
  // isn't "don't".
  const heard = (text: string) => normalizedDictation(plainForm(text)).replace(/^'+|'+$/g, "");
  if (heard(answer) === heard(word)) return true;
  // Who is writing "programme" goes on after "program": if that were right, the cursor would jump to the next blank.
  return !heard(word).startsWith(heard(answer)) && heard(inOneSpelling(answer)) === heard(inOneSpelling(word));
}

/**
 * A failure is passed on to the caller, which relies on it to leave the answer out of the arrived
 * ones. The question is named by level, mode and sentence, such as "B1:gaps:0".
 */
function report(scope: DictationDraftScope, submission: DictationSubmission, last: boolean): Promise<unknown> {
  const { accountId, articleId, level, mode, sentenceIndex } = scope;
  const { rawText, expected, differences } = submission;
  return apiForAccount(accountId, "practice/records", {
    action: last ? "complete" : "progress",
    kind: "dictation",
    itemId: articleId,
    expectedAccount: accountId,
    dictationAnswers: [
      {
        questionId: [level, mode, sentenceIndex].join(":"),
        submission: { rawText, expected: [expected], differences },
      },
    ],
  });
}
