/*
 * Checks how a practice is built from the sentences a learner got wrong and how it then runs, in
 * writing and aloud. A real backend talks to a scripted model server, which tells requests apart
 * by their form: "reply" is a chat turn, "practice" picks sentences, "questions" supplies prompts
 * for sentences of the learner's own, and "try" judges an attempt. Tests steer it through two
 * shared variables, server.answers and chooses; the first is reset before each test, the second
 * keeps its last value. A choice takes time, so the helpers send a turn, poll until nothing is
 * pending, and send the same turn again under the same request id.
 */
import { randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import type { JsonRecord } from "../../../src/common/read-json";
import { SPEAKING_REVIEW_SKIP_REQUEST } from "../../../src/learning/review/review-records";
import { beginLook, keepMistakes, mistakesOf } from "../../corrections/kept-mistakes";
import { type Asked, latestWords, type Refusal } from "../../mind/model-server.fixture";
import { thinkingBackend } from "../../mind/thinking-backend.fixture";
import { talkingLearner } from "../../voice/talking-learner.fixture";
import { voiceLine } from "../../voice/voice-line.fixture";
import { sessionOf } from "../chat-sessions";
import { type ChattingLearner, chattingLearner, knowsApp } from "../chatting-learner.fixture";
import { keepTurn } from "../turns";
import { reviewRecords } from "./stored-reviews";

// The coach takes a breath between its sentences.
vi.mock("../../../src/common/pause", async (real) => ({ ...(await real<object>()), pause: async () => {} }));

/**
 * One server and one backend serve the whole file, so requests, clock and answers carry over from
 * test to test unless beforeEach resets them.
 */
const { server, backend } = await thinkingBackend();
const connect = voiceLine();

/** What the learner says, with its mend and what it teaches. */
const mistakes: [said: string, better: string, lesson: string][] = [
  ["I am agree with my boss.", "I agree with my boss.", "one_verb"],
  ["My sister work in a hospital.", "My sister works in a hospital.", "third_person"],
  ["He like tea.", "He likes tea.", "third_person"],
  ["I live here since 2019.", "I have lived here since 2019.", "present_perfect"],
  ["I have two dog.", "I have two dogs.", "plural"],
  ["I'm agree with my boss.", "I agree with my boss.", "one_verb"],
];

const why = "People say it so.";
/**
 * All three prompts that the model supplies are this one text, so a test can look for it without
 * knowing which sentence of the practice is in hand.
 */
const question = "What does your mother do?";
const ownSentence = `Now a sentence of your own: ${question}`;

server.aside = {
  // Plays the search for mistakes: the first message holds a JSON list of what was said, and an
  // entry yields a mistake if it contains a wrong sentence from the table. Anything else counts as
  // correct, so "My sister work in a bank." adds none, because the table only knows the hospital.
  mistakes: ({ said: [words] }) => ({
    mistakes: (JSON.parse(words?.content ?? "[]") as { message: number; said: string }[]).flatMap(({ message, said }) =>
      mistakes
        .filter(([wrong]) => said.includes(wrong))
        .map(([wrong, better, lesson]) => ({ message, said: wrong, better, why, lesson, kind: "correction" })),
    ),
  }),
  told: () => ({}),
};

/** What the model answers to the data of a choice. */
let chooses: (data: JsonRecord) => JsonRecord | string | Refusal | Promise<JsonRecord>;

/** The data of a request for a choice. */
const dataOf = ({ said }: Asked) => JSON.parse(said[0]?.content ?? "{}");
/**
 * Lists the data of the choice requests in the order they came. Its length also shows how often
 * the model was asked to choose since the list was last emptied.
 */
const askedToChoose = () => server.asked.filter(({ form }) => form === "practice").map(dataOf);

/** Chooses the sentences that hold some words. */
const those = (words: RegExp) => (data: JsonRecord) => {
  // Looks at the learner's wording only, not at the mend. The keys are the numbers under which the
  // model was shown the sentences, and they go back as numbers; a sentence that doesn't match adds
  // nothing, so no match at all gives an empty list.
  const sentences = Object.entries(data.sentences as Record<string, { said: string }>);
  return { sentences: sentences.flatMap(([number, { said }]) => (words.test(said) ? Number(number) : [])) };
};

beforeEach(() => {
  // Empties the list in place, so that everyone who holds the array goes on seeing the same one.
  server.asked.length = 0;
  // A fixed hour keeps texts such as "today, 13:00" predictable.
  backend.clock.advanceToNoon();
  server.answers = (asked) => {
    // Reads chooses when the request arrives, not when this function is set, so a test can change
    // the choice between two practices.
    if (asked.form === "practice") return chooses(dataOf(asked));
    if (asked.form === "questions") return { 1: question, 2: question, 3: question };
    // Unless a test says otherwise, a judged try is right and the model adds no words of its own.
    if (asked.form === "try") return { attempt: "independent_success", wish: "none", words: "" };
    return { wish: "none", about: "", words: "I see." };
  };
});

async function learnerWithMistakes(): Promise<ChattingLearner> {
  const learner = await chattingLearner(backend);
  // Says the first five in the order of the table, so the boss is the oldest mistake and the dogs
  // are the newest. The sixth is left out because it is another wording of the first and has the
  // same mend.
  for (const [said] of mistakes.slice(0, 5)) await learner.say(said);
  return learner;
}

/** Asks to practise in writing, as the app does, and gives the sentences that the practice holds. */
async function practise(
  learner: ChattingLearner,
  about = "",
  words = "Let's practise.",
  remark = "",
): Promise<string[] | undefined> {
  // Both sendings below carry this id, which makes the second a repeat of the same turn and not a
  // new one.
  const requestId = randomUUID();
  const { answers } = server;
  // Replaces the chat reply alone and hands other forms to the answers that were in force, so a
  // test's own override still works during the practice's preparation.
  server.answers = (asked) => (asked.form === "reply" ? { wish: "review", about, words: remark } : answers(asked));
  await learner.say(words, requestId);
  const { sessionId } = learner.state;
  // The loop has no body: the request in its condition is the poll, and it ends with the first
  // answer that has no pending field. Repeating the turn before that would find the choice still
  // open.
  while ("pending" in (await learner.ask("chat2/review-context", { sessionId, requestId })));
  await learner.say(words, requestId);
  server.answers = answers;
  return held(learner);
}

/**
 * Gives the sentences in the order of the practice. An empty list means that a practice was looked
 * for and holds nothing, while undefined means that the notes have no review at all.
 */
const held = ({ email, state }: ChattingLearner) =>
  sessionOf(backend, email, state.sessionId).notes.review?.points.map(({ original }) => original);

const coachSaid = ({ state }: ChattingLearner) => state.messages.at(-1)?.content;

test("a practice holds what the learner wishes for, and nothing else", async () => {
  const learner = await learnerWithMistakes();
  chooses = those(/since/);
  expect(await practise(learner, "the one with “since”")).toEqual(["I live here since 2019."]);
  // The wish reaches the model word for word, next to the numbered sentences it can choose from.
  const [{ wish, sentences }] = askedToChoose();
  expect(wish).toBe("the one with “since”");
  // Shows what the model has to go by for one sentence. The count of 2 fits the two sentences of
  // the table with the lesson third_person, the sister's and the tea.
  expect(Object.values(sentences)).toContainEqual({
    said: "He like tea.",
    better: "He likes tea.",
    when: "today, 13:00",
    answers: "I see.",
    lesson: "The “-s” after “he”, “she” and “it”",
    missed: 2,
    status: "new",
  });

  // The question for a sentence of their own goes with the practice.
  await learner.say("I have lived here since 2019.");
  // The scripted judgement has no words, so the praise comes from the backend, which then adds the
  // model's question.
  expect(coachSaid(learner)).toBe(`Exactly right! ${ownSentence}`);
});

test("where nothing fits the wish, the coach says so, and practises nothing else", async () => {
  const learner = await learnerWithMistakes();
  chooses = () => ({ sentences: [] });
  // The practice exists but is empty: the sentences that do exist aren't used to fill it up when a
  // wish finds nothing.
  expect(await practise(learner, "the ones from the interview")).toEqual([]);
  // The pattern is anchored at both ends, so no sentence may follow the apology.
  expect(coachSaid(learner)).toMatch(/^I couldn't find the sentences that you mean\. Shall we practise others\?$/);
});

test("without a wish the model chooses among what is new, beside what is due", async () => {
  const learner = await learnerWithMistakes();
  chooses = those(/two dog/);
  await practise(learner, "the dogs");
  // The first is the mend, the second a sentence of their own, and together they finish the
  // practice of one sentence.
  for (const words of ["I have two dogs.", "My sister has three cats."]) await learner.say(words);
  // Two days in milliseconds, after which the sentence about the dogs is due again.
  backend.clock.advance(2 * 24 * 3_600_000);
  await learner.visit();
  chooses = those(/since/);
  // The due sentence comes first, then the one that the model picks. The model names only one, and
  // the third place is filled all the same, with the tea.
  expect(await practise(learner)).toEqual(["I have two dog.", "I live here since 2019.", "He like tea."]);
  const { sentences, wish } = askedToChoose().at(-1);
  // Five mistakes less the one that is due leave four to choose from. Without a wish the field is
  // absent, not an empty text.
  expect([Object.keys(sentences).length, wish]).toEqual([4, undefined]);
});

test("of a long history, the model reads no more than it can take in, and the newest in any case", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId: session } = learner.state;
  for (let count = 100; count < 200; count++) {
    const original = `I have ${count} dog in my garden.`;
    const mistake = { original, improved: original.replace("dog", "dogs"), explanation: why };
    // Writes a hundred turns and their mistakes straight to the store, which spares a hundred
    // chats with the model. The numbers 100 to 199 make each sentence unique and equally long, and
    // 199 marks the newest.
    keepTurn(backend, { session, request: randomUUID(), learner: original, coach: "I see." });
    beginLook(backend, learner.email, original);
    keepMistakes(backend, learner.email, original, [mistake]);
  }
  chooses = those(/199/);
  // The model can only name a sentence by its number in the request, so this also proves that the
  // newest was among those shown.
  expect(await practise(learner, "the newest")).toEqual(["I have 199 dog in my garden."]);
  expect(JSON.stringify(askedToChoose()).length).toBeLessThan(10_000);
});

test.each<[string, JsonRecord | string | Refusal]>([
  ["fails", { status: 401 }],
  ["only writes", "The third one."],
  ["names sentences that aren't there", { sentences: [70, "all"] }],
])("where the model %s, rules choose", async (_name, answer) => {
  // Three kinds of useless answer: an error, text in place of data, and a list with a number
  // beyond the five sentences and a word that is no number.
  const learner = await learnerWithMistakes();
  chooses = () => answer;
  // The wish is dropped and the practice still gets three sentences. Of the two with the lesson
  // third_person only the newer one, the tea, is taken, so the lessons differ.
  expect(await practise(learner, "yesterday's")).toEqual([
    "He like tea.",
    "I have two dog.",
    "I live here since 2019.",
  ]);
});

test("a press of the button waits for the choice, and begins one practice however often it comes", async () => {
  const learner = await learnerWithMistakes();
  const { sessionId } = learner.state;
  // Does nothing until the request for a choice has come in; from then on it lets the held answer
  // go.
  let choose = () => {};
  chooses = (data) =>
    new Promise((resolve) => {
      choose = () => resolve(those(/boss|two|since/)(data));
    });
  const requestId = randomUUID();
  // Two presses with one request id, both sent while the choice is still open.
  const answers = [1, 2].map(() => learner.ask("chat2/start-review", { sessionId, requestId }));
  // Waits for the model to be asked, since calling choose earlier would run the empty function and
  // leave both presses waiting.
  await vi.waitFor(() => expect(askedToChoose()).toHaveLength(1));
  choose();
  const [one, other] = await Promise.all(answers);
  expect(one).toEqual(other);
  // The newest of the chosen sentences comes first, whatever order the pattern names them in.
  expect(held(learner)).toEqual(["I have two dog.", "I live here since 2019.", "I am agree with my boss."]);
  expect(askedToChoose()).toHaveLength(1);
});

test("aloud, the wish comes with the request, and the coach is told what to ask", async () => {
  const learner = await learnerWithMistakes();
  const { sessionId } = learner.state;
  chooses = those(/boss/);
  const asked = { sessionId, requestId: randomUUID(), connectionId: randomUUID(), focus: "what I said about my boss" };
  let prepared: JsonRecord;
  // Repeats the identical request until the practice is ready. The single entry expected below
  // shows that polling doesn't ask for another choice.
  do prepared = await learner.ask("chat2/review-context", asked);
  while ("pending" in prepared);
  expect(askedToChoose()).toMatchObject([{ wish: "what I said about my boss" }]);
  expect(prepared.reviewDecision).toMatchObject({ points: [{ original: "I am agree with my boss." }] });
  // The instructions for the voice hold a map from the mended sentence to the question that goes
  // with it.
  expect(prepared.reviewTeachingInstructions).toContain(JSON.stringify({ "I agree with my boss.": question }));
  const { reviewDecision: review } = prepared;
  // The saved turn carries the request id of the preparation and gives the decision back, so the
  // backend can begin the very practice that it prepared.
  const turn = { sessionId, requestId: asked.requestId, user: "Yes.", assistant: "I agree with my boss.", review };
  const { reviewTaskPolicy } = await learner.ask("chat2/realtime-log", turn);
  expect(reviewTaskPolicy.teaching.instructions).toContain(question);
});

test("the questions for sentences of their own are about what the learner has told, if they want to be known", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("I study in Leeds.");
  backend.clock.advance(24 * 3_600_000);
  // Runs one whole round, from a fresh visit to the stop, and gives the instructions with which
  // the model was last asked for questions.
  const asked = async () => {
    await learner.visit({ fresh: true });
    await learner.say("He like tea.");
    await practise(learner);
    await learner.say("stop");
    return server.asked.findLast(({ form }) => form === "questions")?.instructions;
  };
  // A dot doesn't match a line break, so what the learner told must stand on the line directly
  // before the mistake.
  expect(await asked()).toMatch(/I study in Leeds\..*\n.*He like tea\./);
  const off = { expectedAccount: learner.email, action: "set_enabled", enabled: false };
  await learner.ask("chat2/profile", { ...off, expectedRevision: 0 });
  backend.clock.advance(60_000);
  // If this round made no new request for questions, the search from the end would find the first
  // round's, which names Leeds, and the check below would fail.
  const unknown = await asked();
  expect(unknown).toContain("He like tea.");
  expect(unknown).not.toContain("Leeds");
});

/** Deletes one thing that is known of them. */
async function forgetsSomething({ email, ask }: ChattingLearner) {
  // The deletion has to name the revision it is based on, so the current one is read just before.
  const { revision: expectedRevision } = await ask("chat2/profile");
  await ask("chat2/profile", { action: "forget", dimension: "family", expectedAccount: email, expectedRevision });
  backend.clock.advance(1000);
}

test("what the learner has deleted comes back neither in a practice that had begun before nor in the next one", async () => {
  const learner = await chattingLearner(backend);
  for (const words of ["My uncle is called Tomaso.", "He like tea."]) await learner.say(words);
  const readFor = (form: string) => JSON.stringify(server.asked.findLast((asked) => asked.form === form)?.body);
  /** What the coach has to know to go on with the practice aloud. */
  const aloud = async () => {
    const { sessionId } = learner.state;
    // Marked as not assessed, so a look at the instructions is no try and leaves the practice
    // where it is.
    const turn = { sessionId, requestId: randomUUID(), user: "Hm.", unassessed: "assessment_unavailable" };
    const { reviewTaskPolicy, learningReview } = await learner.ask("chat2/realtime-log", {
      ...turn,
      assistant: "Yes?",
    });
    // A missing field becomes an empty text, so that the check for absent words below has a string
    // to look at.
    return [reviewTaskPolicy.teaching.instructions, JSON.stringify(learningReview.practiceTeaching ?? "")];
  };
  await practise(learner);
  expect(readFor("questions")).toContain("Tomaso");
  await learner.say("He likes tea.");
  expect(await aloud()).toEqual([expect.stringContaining(question), expect.stringContaining(question)]);

  await forgetsSomething(learner);
  // The question itself names nothing that was deleted, but it was made from what was known then,
  // so it has to go as well.
  for (const told of await aloud()) expect(told).not.toContain(question);
  const { answers } = server;
  // The model now only explains and gives no words, so the coach's answer shows what the backend
  // itself falls back on.
  server.answers = (asked) =>
    asked.form === "try" ? { attempt: "clarification", wish: "none", words: "" } : answers(asked);
  await learner.say("What do I have to do?");
  expect(readFor("try")).toContain("What do I have to do?");
  expect(readFor("try")).not.toMatch(/Tomaso|your mother/);
  // With the question gone, a general invitation takes its place and the practice goes on.
  expect(coachSaid(learner)).toMatch(/^Now try something of your own in the same way\./);
  server.answers = answers;
  await learner.say("stop");

  await learner.say("I have two dog.");
  chooses = those(/dog|tea/);
  // The deletion happens between the request for a question and its answer. The question still
  // comes back, so it is the backend that must notice and drop it.
  server.answers = async (asked) => {
    // They delete more while the model thinks of a question.
    if (asked.form === "questions") await forgetsSomething(learner);
    return answers(asked);
  };
  expect(await practise(learner, "all")).toHaveLength(2);
  expect(readFor("questions")).toContain("two dog");
  // The sentence about the tea dates from before the deletion. It may still be practised, as the
  // two sentences held show, but it is no longer sent along when questions are made.
  expect(readFor("questions")).not.toMatch(/Tomaso|tea/);
  await learner.say("I have two dogs.");
  expect(coachSaid(learner)).toBe("Exactly right! Now try something of your own in the same way.");
});

test.each([
  ["a try", "independent_success", "none", "Two cats, lovely!", "Two cats, lovely! That's it for now, well done!"],
  ["a skipped sentence", "skip", "none", "", "That's it for now."],
  ["a wish to stop", "clarification", "stop", "", "Let's end the practice here."],
])("after %s, the end of a practice asks nothing and counts nothing", async (_name, attempt, wish, words, end) => {
  const learner = await learnerWithMistakes();
  chooses = those(/two dog/);
  await practise(learner, "the dogs");
  const { answers } = server;
  server.answers = (asked) => (asked.form === "try" ? { attempt, wish, about: "", words } : answers(asked));
  // The practice has one sentence, so each of the three judgements ends it at once. Comparing the
  // whole answer rules out a further question or a tally at its end.
  expect(await tries(learner, "I have two cats.")).toBe(end);
  expect(learner.state.speakingReview).toBeUndefined();
});

/** In a practice of three sentences, the learner names another one. */
async function practising() {
  const learner = await learnerWithMistakes();
  chooses = those(/two|tea|since/);
  await practise(learner);
  await learner.say("He likes tea.");
  await learner.say("My father drinks coffee.");
  expect(learner.state.speakingReview).toMatchObject({ index: 1, total: 3 });
  return learner;
}

test("who names another sentence in the middle of a practice gets it next, and then those left over", async () => {
  const learner = await practising();
  const { answers } = server;
  const asks = async (about: string) => {
    const requestId = randomUUID();
    const { sessionId } = learner.state;
    // Here the wish comes out of the judgement of a try, not out of a chat reply; the waiting and
    // the repeat under one id are the same as at the start of a practice.
    const named = { attempt: "clarification", wish: "another_sentence", about, words: "" };
    server.answers = (asked) => (asked.form === "try" ? named : answers(asked));
    await learner.say("No, the one about my boss.", requestId);
    while ("pending" in (await learner.ask("chat2/review-context", { sessionId, requestId })));
    await learner.say("No, the one about my boss.", requestId);
    server.answers = answers;
  };
  chooses = those(/boss/);
  await asks("the one about their boss");
  // The named sentence goes in front of the one in hand, and the tea, already finished, drops out.
  // The list is new, so the count starts again at index 0 of 3.
  expect(held(learner)).toEqual(["I am agree with my boss.", "I have two dog.", "I live here since 2019."]);
  expect(coachSaid(learner)).toMatch(/^You said: "I am agree with my boss\."/);
  chooses = () => ({ sentences: [] });
  await asks("the one about cats");
  expect(coachSaid(learner)).toMatch(/^I couldn't find the sentences that you mean\. The sentence is: "I agree/);
  // A search without a result changes neither the list nor the place in it; the coach just repeats
  // the sentence in hand.
  expect(learner.state.speakingReview).toMatchObject({ index: 0, total: 3 });
});

test("a right try counts beside news or another wish, and the next sentence waits until the learner is back", async () => {
  const learner = await practising();
  const { answers } = server;
  const says = async (words: string, attempt: string, wish: string, coach: string) => {
    server.answers = (asked) => (asked.form === "try" ? { attempt, wish, about: "", words: coach } : answers(asked));
    await learner.say(words);
    return coachSaid(learner);
  };
  const sorry = "Well said! I'm sorry about your grandmother.";
  // The try counts and the index moves on, but the answer is the model's words alone: the next
  // sentence isn't put to someone who has just told bad news.
  expect(await says("I bought two cats. My grandmother is ill.", "independent_success", "talk", sorry)).toBe(sorry);
  expect(learner.state.speakingReview).toMatchObject({ index: 2 });
  expect(await says("She is 90.", "clarification", "talk", "That is a long life.")).toBe("That is a long life.");
  // Judged as a skip, yet the index stays at 2, because this sentence hadn't been put to the
  // learner. The skip only brings it up.
  expect(await says("Let's go on.", "skip", "none", "Good.")).toMatch(/^Good\. You said: "I live here since 2019/);
  expect(learner.state.speakingReview).toMatchObject({ index: 2 });
  const some = "Right, you have! Here are some.";
  expect(await says("I have lived here since 2019. A story?", "supported_success", "stories", some)).toBe(some);
  expect(learner.state.offers).toHaveLength(3);
  const { outcome } = await learner.ask("chat2/action", { sessionId: learner.state.sessionId, action: "end" });
  // The four attempts are "He likes tea.", "My father drinks coffee.", the cats and the sentence
  // with "since"; the clarification and the skip add none. One supported and two independent make
  // three, as many as the practice has sentences.
  expect(outcome.review).toMatchObject({ attempts: 4, supported: 1, independent: 2 });
});

test("whoever says several things at once in a practice is heard in all of them", async () => {
  const learner = await learnerWithMistakes();
  chooses = those(/two|since/);
  await practise(learner, "", "His name was Panzo. Let's practise!", "Poor Panzo!");
  // What the coach remarks on the rest of the message comes before the first sentence and isn't
  // lost.
  expect(coachSaid(learner)).toMatch(/^Poor Panzo! You said: "I have two dog/);
  const { answers } = server;
  const says = async (words: string, judged: JsonRecord) => {
    server.answers = (asked) => (asked.form === "try" ? { about: "", ...judged } : answers(asked));
    await tries(learner, words);
    return coachSaid(learner);
  };
  // Set early for the wish that comes further down; the running practice already has its
  // sentences.
  chooses = those(/boss/);
  // They practise "I have two dogs." and are asked for a sentence of their own.
  const own = { attempt: "supported_success", wish: "none", words: "Right." };
  expect(await says("Two dogs, I have.", own)).toBe(`Right. ${ownSentence}`);
  const asks = { attempt: "clarification", wish: "none", words: "Two or more, like cats." };
  // A question about the lesson is answered, and then the task is put again in full.
  expect(await says("When do I say “dogs”?", asks)).toBe(`Two or more, like cats. ${ownSentence}`);
  // Nobody wants an exercise in answer to bad news.
  const worried = { attempt: "clarification", wish: "talk", words: "I'm so sorry. How is she now?" };
  expect(await says("My grandmother is ill.", worried)).toBe(worried.words);
  // Neither the explanation nor the talk has moved the practice on: the sentence about the dogs is
  // still the one in hand.
  expect(learner.state.speakingReview).toMatchObject({ index: 0 });
  const wrong = { attempt: "needs_work", wish: "none", words: "Two cats." };
  // After a wrong try the bare question returns, without the words that introduced it.
  expect(await says("I have two cat. Why two cats?", wrong)).toBe(`Two cats. ${question}`);
  const both = {
    attempt: "independent_success",
    wish: "another_sentence",
    about: "my boss",
    words: "Two cats, lovely!",
  };
  expect(await says("I have two cats. Now the boss.", both)).toMatch(
    /^Two cats, lovely! You said: "I am agree with my boss/,
  );
  // The right try finishes the dogs, so that sentence isn't among those left over, and the boss
  // goes ahead of the remaining two.
  expect(held(learner)).toEqual(["I am agree with my boss.", "I live here since 2019.", "He like tea."]);
  const leaves = { attempt: "supported_success", wish: "goodbye", words: "Right, and nobody reads this. Bye!" };
  expect(await says("With my boss I agree. Who reads this? Bye!", leaves)).toBe(leaves.words);
  // The goodbye ends the practice although sentences are left. The one supported result is the
  // boss; the dogs ended with an independent success.
  expect(learner.state).toMatchObject({ stage: "chat", outcome: { review: { supported: 1 } } });
});

test("whoever wants to try once more after a sentence of their own goes on with that one", async () => {
  const learner = await learnerWithMistakes();
  chooses = those(/two/);
  await practise(learner);
  const { answers } = server;
  for (const attempt of ["supported_success", "needs_work", "needs_work", "continue_requested", "supported_success"]) {
    // Emptied in every round, so the check after the loop sees only the last request. That one
    // follows the wish to continue and must still be about the learner's own sentence.
    server.asked.length = 0;
    server.answers = (asked) =>
      asked.form === "try" ? { attempt, wish: "none", about: "", words: "" } : answers(asked);
    await tries(learner, "Three cats, please.");
  }
  expect(server.asked.find(({ form }) => form === "try")?.said.at(-1)?.content).toContain(
    "You have asked them to say their newest sentence once more.",
  );
});

/** Names another sentence aloud in the middle of a practice; `turn` is what the app saves of it, but for the answer. */
async function namedAloud() {
  const learner = await practising();
  const { sessionId } = learner.state;
  chooses = those(/boss/);
  const user = "No, the one about my boss.";
  const intent = { id: "request_review", parameters: { source: "any" }, evidence: user };
  const recognition = { intent, needsClarification: false, signals: [], profileFacts: [] };
  // The request id joins the wish recognised while they speak with the turn that is saved
  // afterwards.
  const turn = { sessionId, requestId: randomUUID(), user };
  const asked = { sessionId, requestId: turn.requestId, learnerText: user, recognition };
  const { recognitionExecution } = await learner.ask("preferences/spoken", asked);
  return { learner, turn, recognitionExecution };
}

test("the same aloud: the coach comes to the named sentence at once", async () => {
  const { learner, turn, recognitionExecution } = await namedAloud();
  // The sentence is in the very answer to the recognised wish, so the voice has it without
  // polling.
  expect(recognitionExecution.program.tellLearner).toMatch(/^You said: "I am agree with my boss\."/);
  const answered = { ...turn, assistant: "Say: I agree with my boss." };
  const { learningReview } = await learner.ask("chat2/realtime-log", answered);
  expect(learningReview).toMatchObject({ status: "practice", index: 0, modelProvided: true });
  expect(held(learner)).toEqual(["I am agree with my boss.", "I have two dog.", "I live here since 2019."]);
});

test.each([
  ["next", { index: 2 }],
  ["stop", undefined],
])(
  "a try that is judged after the learner has gone on with “%s” gets an answer, and doesn't count",
  async (words, left) => {
    const learner = await practising();
    const { answers } = server;
    // Holds back the judgement of the first try until the learner has moved on.
    let judge = () => {};
    const judged = new Promise<void>((resolve) => {
      judge = resolve;
    });
    const first = "I have two dogs at home.";
    server.answers = async (asked) => {
      if (asked.form !== "try") return answers(asked);
      // Both turns come as the same form, so only the latest words tell the held try from the one
      // that goes on.
      const goesOn = latestWords(asked) !== first;
      if (goesOn) return { attempt: "skip", wish: words === "stop" ? "stop" : "none", about: "", words: "" };
      await judged;
      return { attempt: "independent_success", wish: "none", about: "", words: "Two dogs, how nice!" };
    };
    const requestId = randomUUID();
    const answer = learner.say(first, requestId);
    // The try must have reached the model before the next words are sent, or the two could arrive
    // in the other order.
    await vi.waitFor(() => expect(server.asked.map(latestWords)).toContain(first));
    await learner.say(words);
    judge();
    expect(await answer).toBe("Two dogs, how nice!");
    const { speakingReview, outcome } = learner.state;
    expect(speakingReview?.index).toBe(left?.index);
    // Two attempts are those made on the first sentence; the late one isn't added, though its
    // answer was given.
    if (!left) expect(outcome?.review).toMatchObject({ attempts: 2 });
  },
);

test("the only sentence stays in hand when the learner names one that isn't there", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("He like tea.");
  await practise(learner);
  // The learner has made just one mistake, and it is already in hand, so there is no other to come
  // to.
  expect(await names(learner, "clarification")).toMatch(/^I couldn't find the sentences that you mean\./);
});

test("who skips a sentence and names another one isn't asked for the skipped one again", async () => {
  const learner = await practising();
  chooses = those(/boss/);
  await names(learner, "skip");
  // The dogs were in hand and are gone from the list. If the same wish is judged a clarification,
  // they stay in line behind the boss.
  expect(held(learner)).toEqual(["I am agree with my boss.", "I live here since 2019."]);
});

/** Names another sentence in the middle of a practice. */
async function names(learner: ChattingLearner, attempt: string) {
  const { answers } = server;
  const judged = { attempt, wish: "another_sentence", about: "the one about my boss", words: "" };
  // Stays in force after this returns; beforeEach puts the usual answers back for the next test.
  server.answers = (asked) => (asked.form === "try" ? judged : answers(asked));
  return tries(learner, "The one about my boss.");
}

/** Says something in a practice, and again once the coach has found the sentence that it names. */
async function tries(learner: ChattingLearner, words: string) {
  const requestId = randomUUID();
  const { sessionId } = learner.state;
  const answer = await learner.say(words, requestId);
  // Most judgements are answered at once. No answer means that a sentence is still being looked
  // for, so poll and then repeat the turn under its id.
  if (answer !== undefined) return answer;
  while ("pending" in (await learner.ask("chat2/review-context", { sessionId, requestId })));
  return learner.say(words, requestId);
}

test("what was said in the chat before a practice began is no try", async () => {
  const learner = await learnerWithMistakes();
  // Mistakes are kept apart from the chat's answer, so wait for the newest before a practice draws
  // on them.
  await vi.waitFor(() => expect(mistakesOf(backend, learner.email, "I have two dog.")).toHaveLength(1));
  const { sessionId } = learner.state;
  chooses = those(/sister/);
  // Holds the chat reply until the function it returns is called, so that the practice begins
  // while that message is still unanswered.
  const reply = server.holdBack("reply");
  const answer = learner.say("My sister work in a bank.", randomUUID());
  await vi.waitFor(() => expect(server.asked.at(-1)?.form).toBe("reply"));
  await learner.ask("chat2/start-review", { sessionId, requestId: randomUUID() });
  reply();
  expect(await answer).toBe("I see.");
  // The message resembles the sentence being practised, but it was sent as chat, so the one review
  // on record has no events.
  expect(reviewRecords(backend, learner.email)).toMatchObject([{ events: [] }]);
});

test("whoever hangs up before the coach has come to the named sentence reads it", async () => {
  const { learner, turn } = await namedAloud();
  // The empty answer stands for a call that ended before the coach spoke. The sentence had been
  // found by then, so it is left in the chat to be read.
  const cutOff = { ...turn, assistant: "", unassessed: "assessment_unavailable" };
  const { messages } = await learner.ask("chat2/realtime-log", cutOff);
  expect(messages.at(-1).content).toContain("I agree with my boss.");
});

test("two wordings of one slip are practised once", async () => {
  const learner = await chattingLearner(backend);
  for (const said of ["I am agree with my boss.", "I'm agree with my boss."]) await learner.say(said);
  expect(await practise(learner)).toHaveLength(1);
  for (const said of ["I agree with my boss.", "I agree with my father."]) await learner.say(said);
  // Both wordings share one mend, so practising one settles the other, which would otherwise turn
  // up here.
  expect(await practise(learner)).toEqual([]);
});

test("the button “Skip” skips, in writing and aloud, whatever a model would make of its words", async () => {
  const learner = await learnerWithMistakes();
  chooses = those(/two|tea|since/);
  await practise(learner);
  const { answers } = server;
  // Would keep the practice at the same sentence if the model were asked, so any progress comes
  // from the button's words themselves.
  server.answers = (asked) => (asked.form === "try" ? { attempt: "clarification", words: "What?" } : answers(asked));
  server.asked.length = 0;
  await learner.say(SPEAKING_REVIEW_SKIP_REQUEST);
  expect(learner.state.speakingReview?.index).toBe(1);
  await talkingLearner(backend, learner, await connect(learner)).type(SPEAKING_REVIEW_SKIP_REQUEST);
  // The skip aloud went past the learner's own copy of the state, so it is loaded again before the
  // index is read.
  await learner.visit();
  expect(learner.state.speakingReview?.index).toBe(2);
  // Covers both skips: no request of any form reached the model.
  expect(server.asked).toEqual([]);
});

// A plain yes takes the practice that was prepared with the invitation and needs no further
// request. A yes with a wish makes that one useless, so sentences and questions are asked for
// anew.
test.each([
  ["Yes, please.", "", ["He like tea.", "I live here since 2019.", "I am agree with my boss."], []],
  ["Yes, the one with the dogs.", "the dogs", ["I have two dog."], ["practice", "questions"]],
])("while the coach invites, a practice is prepared for “%s”", async (yes, about, expected, asked) => {
  const learner = await learnerWithMistakes();
  knowsApp(backend, learner);
  const { answers } = server;
  const replies = (reply: JsonRecord) => {
    server.answers = (request) => (request.form === "reply" ? { about: "", words: "", ...reply } : answers(request));
  };
  chooses = those(/boss|since/);
  for (let exchange = 5; exchange <= 10; exchange++) {
    // Only the tenth exchange invites; the five mistakes said before count as the earlier ones,
    // which is why the loop starts at 5.
    replies({ wish: "none", invites: exchange === 10, words: "I see." });
    await learner.say(`I have ${exchange} friends.`);
  }
  expect(learner.state.stage).toBe("offered");
  const { sessionId } = learner.state;
  // The preparation goes on after the coach has answered. Saying yes before it is in the notes
  // would test another path.
  await vi.waitFor(() => expect(sessionOf(backend, learner.email, sessionId).notes.ahead).toBeDefined());

  server.asked.length = 0;
  // The choice differs from the one used to prepare, so a needless new choice after a plain yes
  // would show up as the dogs in the practice.
  chooses = those(/two/);
  replies({ wish: "review", about });
  const requestId = randomUUID();
  // An answer at once means that the prepared practice was used; otherwise poll and repeat.
  if (!(await learner.say(yes, requestId))) {
    while ("pending" in (await learner.ask("chat2/review-context", { sessionId, requestId })));
    await learner.say(yes, requestId);
  }
  expect(held(learner)).toEqual(expected);
  expect(server.asked.flatMap(({ form = "" }) => (/practice|questions/.test(form) ? form : []))).toEqual(asked);
});
