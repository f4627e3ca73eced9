import { randomUUID } from "node:crypto";
import { afterAll, expect, test, vi } from "vitest";
import { ApiError } from "../../src/api/api-error";
import { submitFreeChatText } from "../../src/learning/messages/submit-typed-turn";
import { waitForFreeChatReview } from "../../src/learning/review/preparation-wait";
import { testRunProgress } from "../accounts/test-run-progress";
import { createBackend } from "../backend";
import { addConversation, changed } from "../conversations/conversations";
import { offerCards } from "./cards";
import { sessionOf } from "./chat-sessions";
import { type ChattingLearner, chattingLearner } from "./chatting-learner.fixture";
import { invitationsPaused } from "./reviews/invitations";
import type { SessionAnswer } from "./session-answer";
import { keepTurn } from "./turns";

// The coach takes a breath between its sentences, which adds up over weeks of talk.
vi.mock("../../src/common/pause", async (real) => ({ ...(await real<object>()), pause: async () => {} }));

const backend = createBackend({ log: (line) => expect(line).toContain("One-time code") });
backend.clock.advanceToNoon();
afterAll(() => backend.close());

const texts = ({ messages }: SessionAnswer) => messages.map(({ content }) => content);
const day = 24 * 3_600_000;

/** Sends words as the app does: once more after a review that has to be prepared first. */
function submit(learner: ChattingLearner, user: string, requestId: string = randomUUID()) {
  const { sessionId } = learner.state;
  return submitFreeChatText<SessionAnswer, { requestId: string; user: string }>(
    async (kind, payload) => {
      if (kind === "turn") await learner.say(payload.user, payload.requestId);
      return learner.ask("chat2/snapshot", { sessionId, ...payload });
    },
    { requestId, user },
    {
      prepare: () =>
        waitForFreeChatReview(() => learner.ask("chat2/review-context", { sessionId, requestId }), {
          wait: async () => {},
        }),
    },
  );
}

test("the coach opens a visit once, and picks an old conversation up again", async () => {
  const learner = await chattingLearner(backend);
  expect(texts(learner.state)).toHaveLength(1);
  expect(texts(await learner.visit())).toHaveLength(1);
  await learner.say("I like trains.");
  backend.clock.advance(3_600_000);
  const state = await learner.visit();
  expect(texts(state)).toHaveLength(4);
  expect(texts(state).at(-1)).toContain("Let's go on");
});

test("whoever comes back with something to practise is soon invited, and may say no", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My sister work in a hospital.");
  backend.clock.advance(3_600_000);
  await learner.visit();
  await learner.say("I like trains.");
  await learner.say("They are fast.");
  expect(await learner.say("They are quiet.")).toContain("“My sister work in a hospital”");
  expect(learner.state.speakingReview).toMatchObject({ status: "offered" });
  expect(await learner.say("Not now.")).toContain("Of course, let's just talk.");
  expect(learner.state.speakingReview).toBeUndefined();
});

test("a practised sentence is offered again once it is due, until the learner wants no more invitations", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My sister work in a hospital.");
  await submit(learner, "Can we review my sentences?");
  await learner.say("My sister works in a hospital.");
  await learner.say("stop");
  const comeBackTheNextDay = async () => {
    backend.clock.advance(day);
    await learner.visit();
    await learner.say("I like trains.");
    backend.clock.advance(3_600_000);
    await learner.visit();
    for (const words of ["They are fast.", "They are quiet."]) await learner.say(words);
    return learner.say("They are cheap.");
  };
  expect(await comeBackTheNextDay()).toContain("“My sister work in a hospital”");
  expect(await learner.say("Never ask me that again!")).toContain("I won't suggest anything any more.");
  expect(learner.state.speakingReview).toBeUndefined();
  expect(await comeBackTheNextDay()).not.toContain("Shall we practice it?");
});

test.each([
  "Never ask me that!",
  "No more invitations, please.",
  "My sister works in a hospital. Don't ask me to practise again.",
])("“%s” is also understood in the middle of a practice, and ends it", async (words) => {
  const learner = await chattingLearner(backend);
  await learner.say("My sister work in a hospital.");
  await submit(learner, "Can we review my sentences?");
  expect(await learner.say(words)).toMatch(/^I won't suggest anything any more\..*\?$/);
  expect(learner.state.stage).toBe("chat");
  expect(invitationsPaused(backend, learner.email)).toBe(true);
});

/** Begins a practice, and gives the sentences that it holds. */
async function practised(learner: ChattingLearner): Promise<string[]> {
  await submit(learner, "Can we review my sentences?");
  const { sessionId } = learner.state;
  return sessionOf(backend, learner.email, sessionId).notes.review?.points.map(({ original }) => original) ?? [];
}

test("what is missed most often is practised first, and whoever wants more gets the rest in the same chat", async () => {
  const learner = await chattingLearner(backend);
  for (const said of ["My sister work in a hospital.", "My father live in Rome.", "My brother like tea."])
    await learner.say(said);
  await learner.say("I am agree with you.");
  await learner.say("I have two dog.");
  await learner.say("I listen music every day.");
  const first = await practised(learner);
  expect(first).toEqual(["My brother like tea.", "I listen music every day.", "I have two dog."]);
  expect(texts(learner.state).at(-1)).toContain('Write "next" to skip a sentence.');
  for (const words of ["next", "next"]) await learner.say(words);
  // Nobody hears how many are left, and the next message answers the question.
  expect(await learner.say("next")).toMatch(/^That's it for now\. [^.!?]+\?$/);

  // What was skipped comes last.
  expect(await practised(learner)).toEqual([
    "My father live in Rome.",
    "I am agree with you.",
    "My sister work in a hospital.",
  ]);
  for (const words of ["My father lives in Rome.", "next", "next"]) await learner.say(words);
  expect(await learner.say("next")).toContain("That's it for now, well done!");
  expect(await practised(learner)).toHaveLength(3);
});

test("a sentence that was practised comes back once it is said wrong again", async () => {
  const learner = await chattingLearner(backend);
  const said = "My sister work in a hospital.";
  await learner.say(said);
  expect(await practised(learner)).toEqual([said]);
  await learner.say("My sister works in a hospital.");
  await learner.say("stop");
  expect(await practised(learner)).toEqual([]);
  backend.clock.advance(60_000);
  await learner.say(said);
  expect(await practised(learner)).toEqual([said]);
});

test("in a practice, a question gets an answer, and no sentence with a mistake is praised", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My brother live in Rome.");
  await learner.say("My sister don't like it.");
  await practised(learner);
  const rule = "Say “he doesn't” and “she doesn't”, but “I don't” and “they don't”.";
  const almost = 'Almost: "My brother doesn\'t have a dog."';
  for (const [said, answer] of [
    ["Why not “don't”?", `${rule} The sentence is: "My sister doesn't like it."`],
    ["Will it rain today?", "I'm sorry, I can't help you with that. The sentence is:"],
    ["My sister doesn't like it. When do I use that?", `Exactly right! ${rule} Now try something of your own`],
    ["I don't know what to say.", `${rule} Now try something of your own`],
    ["My brother don't have a dog. Is that right?", `${almost} Try it once more.`],
    ["My brother doesn't have dog.", `${almost} Shall we try this sentence once more`],
    ["next", 'Let\'s go on. Here is the next one. You said: "My brother live in Rome."'],
    ["My brother lives in Rome. “He make fun” is correct?", 'This is right: "My brother lives in Rome." I can\'t say'],
    ["My sister has cat, and you?", 'Almost: "My sister has a cat." I\'m only a program'],
  ] as const)
    expect((await learner.say(said))?.slice(0, answer.length)).toBe(answer);
});

test.each([
  ["I want to speak of books now.", /^Let's end the practice here\. Let's talk about your free time\. .+\?$/],
  ["Thank you teacher, now I go to work.", /^(Goodbye|See you)[^?]*$/],
])("what is said beside a try ends the practice, and the try counts: %s", async (beside, answer) => {
  const learner = await chattingLearner(backend);
  await learner.say("My brother live in Rome.");
  await practised(learner);
  expect(await learner.say(`My brother lives in Rome. ${beside}`)).toMatch(answer);
  expect(learner.state.outcome?.review).toMatchObject({ total: 1, supported: 1 });
});

test("in a practice, questions without a mark are answered, too, who is lost gets less to read, and a wish is heard", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("I have two childs.");
  await practised(learner);
  const rule = "Some words have a plural of their own: “one child”, “two children”.";
  for (const [said, answer] of [
    ["Why not childs? you say two books with s", `${rule} The sentence is: "I have two children."`],
    ["I don't understand.", 'It\'s "children", not "childs". Just write this: "I have two children."'],
    ["I don't understand. I am tired of this, you have a little story for my childrens?", "Here are some stories"],
  ] as const)
    expect((await learner.say(said))?.slice(0, answer.length)).toBe(answer);
});

test("whoever wants their mistakes corrected practises them, and hears where more corrections can be chosen", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("I have two childs.");
  const begins = 'You said: "I have two childs."';
  const setting = 'To be corrected while we chat, choose "Now and in review" under "Corrections" in the settings.';
  const more = "Ok, thank you. Could you correct my mistakes a little bit more, please?";
  await submit(learner, more);
  expect(learner.state.messages.at(-1)?.content).toContain(`${setting} ${begins}`);
});

test("a wrong form that is asked about beside a right try isn't called right", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My brother live in Rome.");
  await practised(learner);
  const reply = await learner.say("My brother lives in Rome. “More tall” is correct?");
  expect(reply).toMatch(/^This is right: "My brother lives in Rome\." Short words take "-er"/);
});

test("typed words are answered once, however the request ends", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  const requestId = randomUUID();
  const turn = { sessionId, requestId, user: "I like trains." };
  const snapshot = () => learner.ask("chat2/snapshot", { sessionId, requestId });

  const release = backend.faults.hold("chat2/turn/reply");
  const first = learner.request("chat2/turn", turn).then((answer) => answer.text());
  await vi.waitFor(async () => expect((await snapshot()).replyRequest).toEqual({ id: requestId, status: "pending" }));
  release();
  expect(await first).toContain('"type":"state"');

  const again = await learner.say(turn.user, requestId);
  expect(texts(learner.state).slice(1)).toEqual([turn.user, again]);
  await expect(learner.say("I like cars.", requestId)).rejects.toThrow("belongs to another message");
  expect(texts(await snapshot()).slice(1)).toEqual([turn.user, again]);
});

test("a reply that fails leaves the words, and the next try answers them", async () => {
  const learner = await chattingLearner(backend);
  backend.faults.fail("chat2/turn/reply", new ApiError("There is a little too much context.", 429, "input_budget"));
  const failed = await submit(learner, "I like trains.");
  expect(failed).toMatchObject({ ok: false });
  const waiting = failed.state?.messages.at(-1);
  expect(waiting).toMatchObject({ content: "I like trains.", unansweredRequestId: expect.any(String) });
  expect((await submit(learner, "I like trains.", waiting?.unansweredRequestId)).ok).toBe(true);
  expect(texts(learner.state)).toHaveLength(3);
});

test("what the learner said wrong is prepared, practised and remembered", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My sister work in a hospital.");
  await learner.say("What can we talk about?");
  const asked = await submit(learner, "Can we review my sentences?");
  expect(asked.state).toMatchObject({ speakingReview: { status: "practice", index: 0, total: 1 }, offers: [] });
  expect(await learner.say("My sister work in a hospital.")).toContain("Almost");
  expect(await learner.say("My sister works in a hospital.")).toContain("Exactly right!");
  expect(await learner.say("Yes")).toContain("try something of your own");
  expect(await learner.say("My father lives in Rome.")).toContain("well done");
  expect(learner.state.outcome?.review).toMatchObject({ total: 1, attempts: 3, independent: 1 });
  // The coach had said it before.
  const { current } = (await learner.ask("achievements")).learning;
  expect(current).toEqual({ attempts: 3, practicedPoints: 1, independentPoints: 0, supportedPoints: 1 });

  // The summary makes way for cards, and stays away when these go.
  for (const [words, cards] of [
    ["What can we talk about?", 3],
    ["Keep chatting", 0],
  ] as const) {
    await learner.say(words);
    expect([learner.state.offers.length, learner.state.outcome]).toEqual([cards, undefined]);
  }

  const { available } = await learner.ask("chat2/learning-due");
  expect(available).toBe(false);
  backend.clock.advance(40 * day);
  expect((await learner.ask("chat2/learning-due")).available).toBe(true);
});

test("without a model, a wrong sentence of one's own comes back as it is right, and a doubtful one is only thanked for", async () => {
  const learner = await chattingLearner(backend);
  const practises = async (said: string, better: string) => {
    await learner.say(said);
    await submit(learner, "Can we review my sentences?");
    expect(await learner.say(better)).toContain("try something of your own");
  };
  await practises("My sister work in a hospital.", "My sister works in a hospital.");
  expect(await learner.say("My father live in Rome.")).toBe('Almost: "My father lives in Rome." Try it once more.');
  expect(await learner.say("My father lives in Rome.")).toMatch(/^Exactly right! That's it for now/);
  expect(learner.state.outcome?.review).toMatchObject({ supported: 1, independent: 0 });

  await practises("I have two dog.", "I have two dogs.");
  await learner.say("My brother has three cat.");
  expect(await learner.say("My brother has four cat.")).toMatch(/^Almost: "My brother has four cats\." Shall we try/);
  expect(await learner.say("Yes.")).toBe("Try it once more.");
  expect(await learner.say("My brother has four cats.")).toContain("Exactly right!");

  await practises("She sings very good.", "She sings very well.");
  expect(await learner.say("my friend dances very good")).toMatch(
    /^Thank you! Here is our sentence once more, to compare: "She sings very well\."/,
  );
  expect(learner.state.outcome?.review).toMatchObject({ supported: 1, independent: 0 });
});

test("the coach comes back to a dog that was mentioned only in the same chat", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("I ate soup with my dog.");
  expect(await learner.say("Can we talk about something else?")).toMatch(/ You mentioned your dog\. .+ your dog /);
  await learner.say("My cat is funny.");
  backend.clock.advance(day);
  await learner.visit();
  expect(texts(learner.state).join(" ")).not.toContain("You mentioned");
});

test("who wants another sentence gets it, or hears that this was the last one", async () => {
  const learner = await chattingLearner(backend);
  for (const said of ["She have a car.", "He don't like fish.", "I have 25 years.", "I listen music every day."]) {
    await learner.say(said);
  }
  await submit(learner, "Can we review my sentences?");
  const replies = [texts(learner.state).at(-1) ?? ""];
  let better = "";
  while (learner.state.speakingReview && replies.length < 20) {
    better = /This is better: "(.+?)"/.exec(replies.at(-1) ?? "")?.[1] ?? better;
    replies.push((await learner.say(`${better} Very good, I like this. Can we do another sentence?`)) ?? "");
  }
  expect(replies.filter((reply) => reply.includes("This is better")).length).toBe(4);
  expect(replies.join(" ")).not.toMatch(/can't help|like this/);
  expect(replies.at(-1)).toMatch(/That was the last one for now, well done!/);
});

test("a practice can be left in the middle and taken up again", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  await learner.say("I have two brother. My sister work in a hospital.");
  const requestId = randomUUID();
  const started = await learner.ask("chat2/start-review", { sessionId, requestId });
  expect(await learner.ask("chat2/start-review", { sessionId, requestId })).toEqual(started);
  expect(started.speakingReview).toMatchObject({ index: 0, total: 2 });

  await learner.visit({ fresh: true });
  const here = { sessionId: learner.state.sessionId };
  const unfinished = await learner.ask("chat2/unfinished-review", here);
  expect(unfinished).toEqual({ account: learner.email, sourceSessionId: sessionId, index: 0, total: 2 });
  const resumed = await learner.ask("chat2/resume-review", { ...here, ...unfinished });
  expect(resumed.speakingReview).toMatchObject({ status: "practice", total: 2 });
  expect(texts(resumed).at(-1)).toContain("Now it's your turn: say the better sentence.");
  expect((await learner.ask("chat2/unfinished-review", here)).sourceSessionId).toBeUndefined();

  const { token: reviewToken } = resumed.speakingReview;
  const ended = await learner.ask("chat2/action", { ...here, action: "review-finish", reviewToken });
  expect(ended.speakingReview).toBeUndefined();
  expect(texts(ended).at(-1)).toMatch(/^Let's end the practice here\. .*\?$/);
});

test("a practice goes on the next day, after a greeting", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My sister work in a hospital.");
  await submit(learner, "Can we review my sentences?");
  backend.clock.advance(day);
  const [opening] = texts(await learner.visit());
  expect(opening).toMatch(/^Good to see you again! You said: ".* Now it's your turn: say the better sentence\.$/);
});

test("words that were written for yesterday's conversation arrive in today's", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  backend.clock.advance(day);
  const requestId = randomUUID();
  await learner.say("Good morning!", requestId);
  const today = learner.state.sessionId;
  expect(today).not.toBe(sessionId);
  expect(learner.state.textRequestRollover).toEqual({ fromSessionId: sessionId, toSessionId: today, requestId });
  expect((await learner.visit()).sessionId).toBe(today);
});

test("beginners get each question in its easier form, and others as it stands", async () => {
  const learner = await chattingLearner(backend);
  expect(await learner.say("Soup.")).toMatch(/ Who do you eat with: family, friends or nobody\?$/);
  expect(await learner.say("I don't understand.")).toMatch(
    /^No problem, .* Do you like small places or big restaurants\?$/,
  );
  await learner.ask("preferences", { freeChatLevel: "B1" });
  expect(await learner.say("Small places.")).toMatch(/ What do you like to cook\?$/);
});

test("whoever gets no answer may practise instead, if there is something to practise, or go on with the question", async () => {
  const offered = async () => {
    const learner = await chattingLearner(backend);
    expect(await learner.say("Who wrote Hamlet?")).not.toContain("practise");
    await learner.say("My sister have a car.");
    expect(await learner.say("Who wrote Hamlet?")).toMatch(/ Shall we practise one of your sentences\?$/);
    return learner;
  };
  expect(await (await offered()).say("Small places.")).toMatch(/^I only know restaurants from stories\./);
  expect(await (await offered()).say("No, thanks.")).toMatch(/^Of course, let's just talk\. .+\?$/);
  const learner = await offered();
  expect(await learner.say("Yes, please.")).toBeUndefined();
  expect(learner.state.reviewPreparation).toBeDefined();
});

test("what somebody answers before they ask to practise isn't asked again", async () => {
  const learner = await chattingLearner(backend);
  await submit(learner, "Something hot. Can we practise my sentences?");
  expect(texts(learner.state).at(-1)).toMatch(/^I couldn't find .* Who do you eat with/);
  expect(await learner.say("With friends.")).toMatch(/Do you like small places/);
});

test("a subject can be chosen by writing it down", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("What can we talk about?");
  expect(await learner.say("A trip.")).toMatch(/^Gladly. Was your last trip/);
  await learner.say("What can we talk about?");
  expect(await learner.say("my friends")).toMatch(/^Gladly. Who makes you laugh/);
  await learner.say("What can we talk about?");
  expect(await learner.say("The second one, please.")).toMatch(/^Gladly./);
  await learner.say("What can we talk about?");
  expect(await learner.say("My mother died.")).toMatch(/^I'm very sorry\./);
});

test.each([
  ["Your suitcase didn't arrive", true],
  ["Can we open the last one, please?", true],
  ["I'd like to take the third card.", true],
  ["我要第三个", true],
  ["My last dog was a small one.", false],
  ["I saw the last one.", false],
  ["No last one, please.", false],
  ["Not the last one.", false],
  ["The last one? No.", false],
])("asked which card they want, a learner writes “%s”, and it opens: %s", async (words, opens) => {
  const learner = await chattingLearner(backend);
  await learner.say("What can we talk about?");
  const requestId = randomUUID();
  await learner.say(words, requestId);
  const { cardOpening, offers } = learner.state;
  expect(cardOpening).toEqual(opens ? { requestId, cardId: "topic:lost-luggage" } : undefined);
  expect(offers.map(({ id }) => id)).toEqual(opens ? ["topic:lost-luggage"] : []);
});

test("the cards wait for whoever hasn't decided yet", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("Tell me a story.");
  const { offers } = learner.state;
  expect(offers).toHaveLength(3);
  expect(await learner.say("Which one is the shortest?")).toBe("Take one of these, or just keep chatting.");
  expect(learner.state.offers).toEqual(offers);
  await learner.say("I like the second one.");
  expect(learner.state.cardOpening).toMatchObject({ cardId: offers[1]?.id });
});

test("whoever asks in writing to be spoken to more slowly hears where that is chosen, and the chat goes on", async () => {
  const learner = await chattingLearner(backend);
  const { preferences } = await learner.ask("preferences");
  expect(await learner.say("Please speak more slowly.")).toMatch(/^You can choose how fast I speak.*\?$/);
  expect(await learner.ask("preferences")).toMatchObject({ preferences });
});

test("an offered card stays until it is dismissed or opened", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  const card = { id: "topic:1", kind: "topic", title: "Trains", resourceId: "trains", alternative: false } as const;
  const act = (action: string, more = {}) => learner.ask("chat2/action", { sessionId, action, ...more });
  offerCards(backend, learner.email, [card]);
  expect((await learner.visit()).offers).toEqual([card]);
  expect((await act("dismiss")).offers).toEqual([]);

  offerCards(backend, learner.email, [card]);
  const open = await act("select", { cardId: card.id, resumeVoice: true });
  expect(open).toMatchObject({ child: card, offers: [] });
  expect((await act("return", { selectionId: randomUUID() })).child).toEqual(card);
  const back = await act("return", { selectionId: open.selectionId });
  expect(back.child).toBeUndefined();
  expect(back.cardVoiceReturn).toEqual({ id: open.selectionId, enabled: true });
  const later = await learner.visit();
  expect(later.cardVoiceReturn ?? later.resumeVoice).toBeUndefined();
});

test("a practised sentence is learnt by saying it on another day, and others take its place", async () => {
  const learner = await chattingLearner(backend);
  const practise = async () => {
    await submit(learner, "Can we review my sentences?");
    return texts(learner.state).at(-1);
  };
  const mastery = async () => (await learner.ask("chat2/learning-progress")).points[0].masteryStage;
  await learner.say("My sister work in a hospital.");
  expect(await practise()).toContain('"My sister works in a hospital."');
  await learner.say("My sister works in a hospital.");
  await learner.say("stop");
  await learner.say("My sister works in a hospital.");
  expect(await mastery()).toBe(1);
  backend.clock.advance(2 * day);
  await learner.visit();
  await learner.say("My sister works in a hospital, and I like it.");
  expect(await mastery()).toBe(2);
  await learner.say("I have two dog.");
  expect(await practise()).toContain('"I have two dogs."');
});

test("whoever practises an old sentence and then uses it by themselves has learnt it the same day", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My sister work in a hospital.");
  backend.clock.advance(2 * day);
  await learner.visit();
  await submit(learner, "Can we review my sentences?");
  for (const words of ["My sister works in a hospital.", "stop", "My sister works in a hospital."])
    await learner.say(words);
  expect((await learner.ask("chat2/learning-progress")).points[0].masteryStage).toBe(2);
});

test.each([
  ["I didn't went to school today.", true],
  ["I have went to the cinema today.", true],
  ["My school is near the park.", true],
  ["On Sunday we went to the cinema.", false],
])("after “went” was practised, the sentence is due until it was used rightly: %s", async (said, due) => {
  const learner = await chattingLearner(backend);
  await learner.say("I go to school yesterday.");
  await submit(learner, "Can we review my sentences?");
  await learner.say("I went to school yesterday.");
  await learner.say("stop");
  backend.clock.advance(2 * day);
  await learner.visit();
  await learner.say(said);
  await submit(learner, "Can we review my sentences?");
  const asked = texts(learner.state).some((text) => text.includes("We have practised this one before."));
  expect(asked).toBe(due);
});

test("a tester reads how far their test learner has come", async () => {
  const learner = await chattingLearner(backend);
  const progress = () => testRunProgress(backend, learner.email);
  await learner.say("My sister work in a hospital.");
  expect(progress()).toEqual({ savedExchanges: 1, stage: "聊天", review: "未开始" });
  await submit(learner, "Can we review my sentences?");
  expect(progress()).toEqual({ savedExchanges: 2, stage: "复盘中", review: "0/1" });
  await learner.say("My sister works in a hospital.");
  await learner.say("stop");
  expect(progress()).toMatchObject({ stage: "聊天", review: "1/1" });
});

test("whoever practises every day is asked for a sentence after longer and longer pauses, and for new ones meanwhile", async () => {
  const learner = await chattingLearner(backend);
  const mistakes = [
    {
      said: "My sister work in a hospital.",
      better: "My sister works in a hospital.",
      own: "My father lives in Rome.",
    },
    { said: "I have two dog.", better: "I have two dogs.", own: "I bought three books." },
    { said: "I listen music every day.", better: "I listen to music every day.", own: "I waited for my friend." },
  ];
  const practisedOn = mistakes.map((): number[] => []);
  for (let today = 0; today < 30; today++) {
    await learner.visit();
    await learner.say(mistakes[today]?.said ?? "I like trains.");
    await submit(learner, "Can we review my sentences?");
    for (let place = -1; learner.state.speakingReview; ) {
      const asked = texts(learner.state).at(-1) ?? "";
      if (!asked.includes("something of your own")) {
        place = mistakes.findIndex(({ said }) => asked.includes(said));
        practisedOn[place]?.push(today);
      }
      await learner.say(mistakes[place]?.[asked.includes("something of your own") ? "own" : "better"] ?? "stop");
    }
    backend.clock.advance(day);
  }
  expect(practisedOn).toEqual([
    [0, 1, 4, 11, 27],
    [1, 2, 5, 12, 28],
    [2, 3, 6, 13, 29],
  ]);
  const { points } = await learner.ask("chat2/learning-progress");
  expect(points.map(({ masteryLabelKey }: { masteryLabelKey: string }) => masteryLabelKey)).toEqual([
    "mastered",
    "mastered",
    "mastered",
  ]);
});

test.each([
  ["after a yes", [], "Yes, let's practise this sentence.", 2],
  ["after a “later, please”", ["Not now.", "I listen music every day."], "Can we review my sentences?", 3],
])(
  "%s, a practice begins with the sentence that the coach invited to; a goodbye ends it",
  async (_when, said, yes, total) => {
    const learner = await chattingLearner(backend);
    await learner.say("I have two dog.");
    await submit(learner, "Can we review my sentences?");
    await learner.say("I have two dogs.");
    await learner.say("stop");
    backend.clock.advance(2 * day);
    await learner.visit();
    await learner.say("My sister work in a hospital.");
    backend.clock.advance(3_600_000);
    await learner.visit();
    for (const words of ["I like trains.", "They are fast.", "They are quiet."]) await learner.say(words);
    expect(texts(learner.state).at(-1)).toContain("“My sister work in a hospital”");
    for (const words of said) await learner.say(words);
    await submit(learner, yes);
    expect(learner.state.speakingReview).toMatchObject({ status: "practice", total });
    expect(texts(learner.state).at(-1)).toContain('"My sister works in a hospital."');
    expect(await learner.say("Goodbye!")).toMatch(/^Goodbye[^?]*$/);
    expect(learner.state.speakingReview).toBeUndefined();
  },
);

test("a sentence in hand that sounds like a goodbye is none", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("I must to go home.");
  await submit(learner, "Can we review my sentences?");
  expect(await learner.say("I must go home.")).toMatch(/^Exactly right! .*own/);
  expect(await learner.say("Sorry, I have to go now.")).toMatch(/^Goodbye[^?]*$/);
});

test("an old sentence can still be practised after weeks of talk", async () => {
  const learner = await chattingLearner(backend);
  await learner.say("My sister work in a hospital.");
  await submit(learner, "Can we review my sentences?");
  await learner.say("My sister works in a hospital.");
  await learner.say("stop");
  backend.clock.advance(2 * day);
  const { sessionId: session } = await learner.visit();
  for (let turn = 0; turn < 450; turn++)
    keepTurn(backend, { session, request: randomUUID(), learner: "I like trains.", coach: "I see." });
  const here = { sessionId: session, requestId: randomUUID() };
  expect((await learner.ask("chat2/loop-entry", here)).packages.speakingReview.status).toBe("ready");
  // So much is looked through while the learner goes on.
  await learner.say("Can we review my sentences?", here.requestId);
  backend.clock.advance(60_000);
  const { reviewPreparation } = await learner.ask("chat2/snapshot", here);
  expect(reviewPreparation).toMatchObject({ background: true, status: "completed", targetCount: 1 });
  const started = await learner.ask("chat2/start-review", here);
  expect(texts(started).at(-1)).toContain('You said: "My sister work in a hospital." How do you say it now?');
});

test("who begins a practice at the press of a button reads how to go on, also aloud", async () => {
  const said = { user: "My sister work in a hospital.", assistant: "I see.", connectionId: randomUUID() };
  const asked = async (talks: boolean) => {
    const learner = await chattingLearner(backend);
    const here = { sessionId: learner.state.sessionId, requestId: randomUUID() };
    if (talks) await learner.ask("chat2/realtime-log", { ...here, ...said });
    else await learner.say(said.user);
    const practice = await learner.ask("chat2/start-review", { ...here, requestId: randomUUID() });
    return texts(practice).at(-1);
  };
  expect(await asked(false)).toMatch(/Write "next" to skip a sentence\.$/);
  const either = /Say or write "next" to skip a sentence\. The button below starts the voice again\.$/;
  expect(await asked(true)).toMatch(either);
});

test("a next discussion waits under one id until it is opened, once, and leads back to the chat", async () => {
  const learner = await chattingLearner(backend);
  const next = async () => {
    const { sessionId } = learner.state;
    return (await learner.ask("chat2/loop-entry", { sessionId })).packages.nextChat;
  };
  await learner.say("I like trains.");
  expect(await next()).toEqual({ status: "no_additions" });
  backend.clock.advance(day);
  await learner.visit();
  const { card, status } = await next();
  await learner.say("I like trains.");
  expect([status, await next()]).toEqual(["ready", { status, card }]);

  const open = () =>
    learner.ask("chat2/loop-next-start", { sessionId: learner.state.sessionId, cardId: card.id, resumeVoice: true });
  const opened = await open();
  expect(opened).toMatchObject({ child: { kind: "topic", title: card.title }, selectionId: card.id });
  expect(await open()).toMatchObject({ child: opened.child, selectionId: card.id });
  const { sessionId } = learner.state;
  await learner.ask("chat2/action", { sessionId, selectionId: card.id, action: "return" });
  const other = await next();
  expect([other.card.id === card.id, other.card.title === card.title, other.card.round]).toEqual([false, false, 2]);
  await expect(open()).rejects.toThrow("409");
});

test("what a review didn't come to waits for the next one", async () => {
  const learner = await chattingLearner(backend);
  const practise = async () => {
    await submit(learner, "Can we review my sentences?");
    return texts(learner.state).at(-1);
  };
  await learner.say("My sister work in a hospital. I have two dog.");
  expect(await practise()).toContain('"My sister works in a hospital."');
  const done = async () => {
    const { current } = (await learner.ask("achievements?includeReviews=1")).learning;
    return [current.attempts, current.practicedPoints];
  };
  await learner.say("I don't understand.");
  expect(await done()).toEqual([0, 0]);
  await learner.say("My sister works in a hospital.");
  expect(await done()).toEqual([1, 1]);
  await learner.say("stop");
  backend.clock.advance(2 * day);
  await learner.visit();
  await learner.say("I like trains.");
  expect(await practise()).toContain("How do you say it now?");
  expect(learner.state.speakingReview).toMatchObject({ total: 2 });
  await learner.say("skip");
  await learner.say("skip");
  backend.clock.advance(2 * day);
  await learner.visit();
  // The progress shows them as waiting for practice, so whoever asks finds them.
  await practise();
  expect(learner.state.speakingReview).toMatchObject({ total: 2 });
});

test("whoever comes back from a story that they heard to its end, or a topic that they talked about, is asked about it", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  const act = (action: string, more = {}) => learner.ask("chat2/action", { sessionId, action, ...more });
  await learner.say("Can you tell me a story?");
  const [story] = learner.state.offers;
  async function backFrom(card: typeof story, event: string, more = {}): Promise<string | undefined> {
    offerCards(backend, learner.email, card ? [card] : []);
    const { selectionId: visitId } = await act("select", { cardId: card?.id });
    await learner.ask("chat2/material-visit-observation", { sessionId, visitId, event });
    return texts(await act("return", { selectionId: visitId, ...more })).at(-1);
  }
  const question = `How did you like “${story?.title}”?`;
  expect(await backFrom(story, "narration_started")).not.toContain("How did you like");
  expect(await backFrom(story, "controller_completed")).toBe(question);
  expect(await learner.say("It was good. The end was sad.")).toMatch(/^(?:Thank|I see|All right|I always wonder)/);
  expect(await backFrom(story, "narration_started")).not.toContain("How did you like");

  const topic = { id: "topic:lost-luggage", kind: "topic", title: "Your suitcase", alternative: false } as const;
  const card = { ...topic, resourceId: "lost-luggage" };
  const start = { requestId: randomUUID(), mode: "conversation", clientInstanceId: "phone", topicId: "lost-luggage" };
  const { sessionId: childSessionId } = await learner.ask("text-voice/session", start);
  expect(await backFrom(card, "content_ready", { childSessionId })).not.toContain("How did you like");
  await learner.ask("text-voice/turn", { sessionId: childSessionId, requestId: randomUUID(), text: "It's red." });
  expect(await backFrom(card, "content_ready", { childSessionId, review: true })).not.toContain("How did you like");
  expect(await backFrom(card, "content_ready", { childSessionId })).toBe("How did you like “Your suitcase”?");
});

/** Leaves a story for the review of what was said there. */
async function backFromStory(learner: ChattingLearner, said: string): Promise<SessionAnswer> {
  const { sessionId } = learner.state;
  const act = (action: string, more = {}) => learner.ask("chat2/action", { sessionId, action, ...more });
  await learner.say("Can you tell me a story?");
  const [card] = learner.state.offers;
  const { selectionId } = await act("select", { cardId: card?.id, resumeVoice: false });
  const talk = { sessionId: randomUUID(), requestId: randomUUID(), user: said, assistant: "Tell me more." };
  if (said) await learner.ask(`daily/articles/${card?.resourceId}/realtime-log`, talk);
  return act("return", { selectionId, childSessionId: talk.sessionId, review: true });
}

test("what was said about a story can be practised in the chat that led to it", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  const afterStory = (said: string) => backFromStory(learner, said);
  expect((await afterStory("")).cardReviewUnavailable).toBe(true);
  await learner.say("I like trains.");
  expect(learner.state.cardReviewUnavailable).toBeUndefined();
  expect(texts(await afterStory("She likes cats.")).at(-1)).toMatch(/but I only know the most common mistakes\./);
  expect(await afterStory("She like cats.")).toMatchObject({ cardReview: { status: "offered" } });
  const started = await learner.ask("chat2/start-review", { sessionId, requestId: randomUUID() });
  expect(texts(started).at(-1)).toContain('This is better: "She likes cats."');

  // Whoever spoke well there practises what they said elsewhere, also what they have skipped.
  await learner.say("skip");
  expect(await afterStory("It was nice.")).toMatchObject({ cardReview: { status: "offered" } });
  await submit(learner, "Can we review my sentences?");
  await learner.say("She likes cats.");
  await learner.say("stop");
  expect(texts(await afterStory("It was nice.")).at(-1)).toMatch(/^You have practised all your sentences for now/);
  await learner.say("My sister work in a hospital.");
  expect(await afterStory("")).toMatchObject({ cardReviewUnavailable: true });
  expect(await afterStory("It was nice.")).toMatchObject({ cardReview: { status: "offered" } });
  await submit(learner, "Can we review my sentences?");
  await learner.say("skip");
  expect(await afterStory("It was nice.")).toMatchObject({ cardReview: { status: "offered" } });
});

test("what was said wrong in a topic, a story or about an article comes into the practice, wherever that was opened", async () => {
  const learner = await chattingLearner(backend);
  const talk = { sessionId: randomUUID(), requestId: randomUUID(), assistant: "Go on." };
  await learner.ask("daily/articles/swifts-b1/realtime-log", { ...talk, user: "My sister work in a hospital." });
  const topic = addConversation(backend, { learner: learner.email, topic: "rainy-sunday", place: {}, fromCard: false });
  const createdAt = new Date(backend.clock.now()).toISOString();
  const said = { id: randomUUID(), role: "user", content: "I have two dog.", createdAt } as const;
  changed(backend, topic, { messages: [said] });
  await submit(learner, "Can we review my sentences?");
  const { points } = sessionOf(backend, learner.email, learner.state.sessionId).notes.review ?? {};
  expect(points?.map(({ improved }) => improved).sort()).toEqual([
    "I have two dogs.",
    "My sister works in a hospital.",
  ]);
});

test.each([
  ["It was a nice story.|Soup.|No.", true],
  ["No, thanks. Let's just talk.", false],
  ["No thanks, let's just talk.", false],
  ["Stop inviting me.", false],
])("whether the review of a story still waits for a voice after “%s”: %s", async (words, waits) => {
  const learner = await chattingLearner(backend);
  expect(await backFromStory(learner, "She like cats.")).toMatchObject({ cardReview: { status: "offered" } });
  for (const said of words.split("|")) await learner.say(said);
  expect(learner.state.cardReview !== undefined).toBe(waits);
});

test("whoever ends the review of a story isn't led back to it by the next voice", async () => {
  const learner = await chattingLearner(backend);
  await backFromStory(learner, "She like cats.");
  await submit(learner, "Can we review my sentences?");
  const { sessionId, speakingReview } = learner.state;
  const end = { sessionId, action: "review-finish", reviewToken: speakingReview?.token };
  expect((await learner.ask("chat2/action", end)).cardReview).toBeUndefined();

  await backFromStory(learner, "I have two dog.");
  await submit(learner, "Can we review my sentences?");
  await learner.say("next");
  expect(await learner.say("next")).toContain("That's it for now.");
  expect(learner.state.cardReview).toBeUndefined();
});

test("a review that was asked for after midnight begins in the new day's chat", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  await learner.say("Can you tell me a story?");
  const [card] = learner.state.offers;
  const { selectionId } = await learner.ask("chat2/action", { sessionId, action: "select", cardId: card?.id });
  const talk = { sessionId: randomUUID(), requestId: randomUUID(), user: "She like cats.", assistant: "Tell me more." };
  await learner.ask(`daily/articles/${card?.resourceId}/realtime-log`, talk);
  backend.clock.advance(day);
  const back = { sessionId, selectionId, action: "return", childSessionId: talk.sessionId, review: true };
  await learner.ask("chat2/action", back);
  const today = await learner.visit({ opening: false });
  expect(today).toMatchObject({ cardReview: { sessionId: talk.sessionId, status: "offered" } });
  expect([today.sessionId === sessionId, texts(today).at(-1)]).toEqual([
    false,
    expect.stringContaining("Good to see you"),
  ]);
  const started = await learner.ask("chat2/start-review", { sessionId: today.sessionId, requestId: randomUUID() });
  expect(texts(started).at(-1)).toContain('This is better: "She likes cats."');
});

test("a learner without a subject gets three to choose from, and the chat goes on with any answer", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  const act = (action: string, more = {}) => learner.ask("chat2/action", { sessionId, action, ...more });
  const ask = async () => {
    await learner.say("What can we talk about?");
    return learner.state.offers;
  };
  expect((await ask()).map(({ title }) => title)).toEqual(["Your weekend", "A trip", "Your suitcase didn't arrive"]);
  expect(texts(await act("dismiss")).at(-1)).toBe("Gladly. Do you want to go out this weekend or stay at home?");
  const [, { id: cardId } = { id: "" }] = await ask();
  const chosen = await act("select", { cardId, resumeVoice: true });
  expect(texts(chosen).at(-1)).toBe("Who makes you laugh: a friend or somebody in your family?");
  expect(chosen).toMatchObject({ offers: [], cardVoiceReturn: { enabled: true } });
  expect(chosen.child ?? chosen.selectionId).toBeUndefined();
  await ask();
  await learner.say("I like trains.");
  expect(learner.state.offers).toEqual([]);

  // Once back from a card, the learner isn't asked to choose from cards that are gone.
  await ask();
  await learner.say("Can we do something short?");
  const { selectionId } = await act("select", { cardId: learner.state.offers[0]?.id, resumeVoice: false });
  await act("return", { selectionId });
  expect(await learner.say("I want to practice piano.")).not.toContain("Take one of these");
});

test("older messages come page by page, none missing and none twice", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  const said = Array.from({ length: 70 }, (_, place) => `Line ${place}.`);
  for (const [place, user] of said.entries()) {
    const payload = { sessionId, requestId: randomUUID(), voiceTurnIndex: place + 1, user, assistant: "I see." };
    await learner.ask("chat2/realtime-log", payload);
  }
  let { messages, historyCursor } = await learner.visit();
  while (historyCursor) {
    const older = await learner.ask("chat2/history", { sessionId, before: historyCursor });
    messages = [...older.messages, ...messages];
    historyCursor = older.historyCursor;
  }
  expect(messages.filter(({ role }) => role === "user").map(({ content }) => content)).toEqual(said);
});

test("the coach's words can be read in the learner's language", async () => {
  const learner = await chattingLearner(backend);
  const [opening] = learner.state.messages;
  const named = { sessionId: learner.state.sessionId, messageId: opening?.id };
  const caption = await learner.ask("chat2/caption", named);
  expect(caption).toMatchObject({ source: opening?.content, nativeLanguage: "zh" });
  expect(caption.lines[0].translation).toBe("你好，我是你的英语教练！");
  const { captions } = await learner.ask("chat2/captions-cached", { ...named, messageIds: [opening?.id, "a_none"] });
  expect(captions).toEqual({ [String(opening?.id)]: caption });
});

test("nobody reads or writes another learner's conversation", async () => {
  const [one, other] = [await chattingLearner(backend), await chattingLearner(backend)];
  const { sessionId } = one.state;
  const turn = { sessionId, requestId: randomUUID(), user: "Hello!" };
  for (const path of ["chat2/snapshot", "chat2/turn", "chat2/realtime-log", "chat2/action"]) {
    expect((await other.request(path, turn)).status).toBe(404);
    expect((await one.request(path, { ...turn, expectedAccount: other.email })).status).toBe(409);
  }
  expect(texts(await one.visit())).toHaveLength(1);
});
