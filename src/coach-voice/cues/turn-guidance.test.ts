/*
 * Checks the advice given to the model before it replies, from the single cues up to the events
 * that are sent. Small builders make conversations out of coach lines, learner lines and cards,
 * and tables run many of them through one cue at a time. Later tests put the cues together: which
 * note wins, in what order several are joined, and how they travel ahead of a request. Expected
 * texts mostly come from the same prompt lookup as the real ones, so rewording a prompt seldom
 * breaks a test, while changing a threshold or an order does.
 */
import { expect, test } from "vitest";
import type { PracticeTask } from "../../chat/chat-message";
import { type PromptName, promptText } from "../../prompt-policy/prompt-text";
import { goalGateRepairInstructions } from "../tools/goal-responses";
import { blockUnrequestedAmbientPractice } from "./ambient-practice";
import { drillCue, eitherOrCue, lifeBridgeCue, praiseOpenerCue, questionBreakCue, readingCue } from "./coach-habits";
import { conversationArcTurnCue, conversationRhythmTurnCue } from "./conversation-arc";
import { conversationTipCategory, conversationTipCue } from "./helpful-tips";
import { learnerMomentCue } from "./learner-moments";
import type { Messages } from "./said-so-far";
import { guidedRealtimeEvents, realtimeTurnGuidance } from "./turn-guidance";

const coach = (content: string) => ({ role: "assistant", content }) as const;
/**
 * The default words fit none of the learner moments, so tests that only count turns don't set one
 * off by accident.
 */
const learner = (content = "I walk in the park after work") => ({ role: "user", content }) as const;
const learners = (count: number) => Array.from({ length: count }, () => learner());
/**
 * Null stands for an activity that is over, unlike a message without the field, which says nothing
 * about activities. The cast lets a row name only the fields that its cue reads.
 */
const card = (activity: Partial<PracticeTask> | null, content = "") =>
  ({ role: "assistant", content, activity: activity as PracticeTask | null }) as const;

// Rows without a note guard the edges of the patterns: "class" contains a listed word but not as a
// whole word, and the full stop after "team" keeps "support" and "party" from being read together.
test.for<[words: string, note: PromptName | undefined]>([
  ["How do I support her, the candidate?", "contentBoundary"],
  ["I support my team. The party was fun.", undefined],
  ["nice to meet you", "echoesCoach"],
  ["May I say something?", "asksToSpeak"],
  ["我现在可以说吗", "asksToSpeak"],
  ["could you  hear me", "asksIfHeard"],
  ["What's the meaning of it", "doesNotUnderstand"],
  ["Oh shit", "swears"],
  ["a hard class", undefined],
  ["Show me a nice picture", "asksForActivity"],
  ["I'm tired", "boredOrTired"],
  ["OK, bye", "saysGoodbye"],
  ["Please speak slowly", "tooFastOrHard"],
  ["No, not Monday", "correctsThemselves"],
  ["不是星期一，是星期二", "correctsThemselves"],
  ["I like tea", undefined],
])("%j meets the note %j", ([words, expected]) => {
  // This coach line is what the "echoesCoach" row repeats: 16 characters once bare, so above the
  // limit of 12.
  const messages = [coach("Nice to meet you!"), learner(words)];
  expect(learnerMomentCue(messages)).toBe(expected ? promptText(expected) : "");
  // With a card after them, the same words are no longer the last message, so no row may give a
  // note.
  expect(learnerMomentCue([...messages, card(null)])).toBe("");
});

test("a word of the coach's own is no swearing, and a short line no echo", () => {
  expect(learnerMomentCue([coach("My ass is a donkey."), learner("your ass")])).toBe("");
  // The two lines are equal once bare, but 8 characters are too few to count as an echo.
  expect(learnerMomentCue([coach("Hi there"), learner("hi there")])).toBe("");
});

// The rows come mostly in pairs, one that fires and a near miss. The learner's line between "Why?"
// and "“Really?”" shows that a row of questions is counted over coach turns alone. An ambient card
// never serves as the starting point for the life bridge, and a null card cancels an earlier one.
test.for<[name: string, cue: (messages: Messages) => string, messages: Messages, fires: boolean]>([
  ["questions in a row", questionBreakCue, [coach("Why?"), learner(), coach("“Really?”")], true],
  ["a question after a remark", questionBreakCue, [coach("Fine."), coach("Why?")], false],
  ["3 turns after a picture", lifeBridgeCue, [card({ kind: "picture" }), ...learners(3)], false],
  ["4 turns after a picture", lifeBridgeCue, [card({ kind: "picture" }), ...learners(4)], true],
  ["a task that is over", lifeBridgeCue, [card({ kind: "picture" }), ...learners(4), card(null)], false],
  ["an opening activity", lifeBridgeCue, [card({ ambient: true }), ...learners(4)], false],
  ["praise", praiseOpenerCue, [coach("Great! You did it.")], true],
  ["greater things", praiseOpenerCue, [coach("Greatly improved.")], false],
  ["a modelled phrase", drillCue, [coach('You can also say: "I am off."')], true],
  ["an offer to practise", drillCue, [coach("Do you want to learn another short phrase?")], true],
  ["an offer with a wide question mark", drillCue, [coach("Want to practise？")], false],
  ["a choice", eitherOrCue, [coach("“Tea or coffee?”")], true],
  ["a choice in the middle", eitherOrCue, [coach("Tea or coffee? Tell me.")], false],
  ["a story", readingCue, [card({ kind: "story" }), learner()], true],
  ["a story that is over", readingCue, [card({ kind: "story" }), card(null)], false],
])("%s: %s", ([, cue, messages, fires]) => {
  expect(cue(messages) !== "").toBe(fires);
});

test("phases, moves and tips follow the number of turns", () => {
  // Takes away the text that all phases share, so that what remains can be compared with the
  // phase's own prompt.
  const phase = (turns: number) => conversationArcTurnCue(turns).replace(promptText("arcAlways"), "");
  // Each pair holds the first count of a phase and a later one, for most the last before the next
  // threshold: 3 and 6, then 7 and 11.
  const phases = [0, 2, 3, 6, 7, 11, 12, 19, 20, 31, 32, 100].map(phase);
  const units = ["arcSpark", "arcDeepen", "arcExpand", "arcCoCreate", "arcRefresh", "arcBuild"] as const;
  expect(phases).toEqual(units.flatMap((id) => [promptText(id), promptText(id)]));
  const moves = [0, 1, 2, 3, 4].map((turns) => /^RHYTHM — ([A-Z ]+):/.exec(conversationRhythmTurnCue(turns))?.[1]);
  expect(moves).toEqual(["SHARE", "ASK", "PLAY", "HAND BACK", "SHARE"]);
  // 2 is too early and 4 falls between two tips. These conversations hold no coach messages, so no
  // earlier tip can hold one back.
  const tips = [2, 3, 4, 8, 13, 18].map((turns) => conversationTipCue(learners(turns)));
  const categories = tips.map((tip) => /^HELPFUL TIP \((\w+)\)/.exec(tip)?.[1]);
  expect(categories).toEqual([undefined, "native", undefined, "confidence", "software", "native"]);
  // The finished cue contains its sentence, so this proves that every tip is recognised by its own
  // pattern; an empty cue has no category.
  expect(tips.map(conversationTipCategory)).toEqual(categories);
  // Three turns would bring the native tip, but the coach's "慢慢来" already counts as one of
  // confidence.
  expect(conversationTipCue([...learners(3), card(null, "慢慢来")])).toBe("");
});

// Wanting to practise isn't enough: the pattern also needs a thing to do, such as "a sentence".
// Unknown words are treated like empty ones and block the exercise.
test.for<[heard: string | undefined, blocked: boolean]>([
  [undefined, true],
  ["I want to practice", true],
  ["I want to practice a sentence", false],
  ["next question please", false],
  ["could you give me a short story", false],
  ["Another role-play!", false],
  ["讲个故事吧", false],
])("after %j an exercise during the opening activity is refused: %j", ([heard, blocked]) => {
  expect(blockUnrequestedAmbientPractice({ ambient: true }, heard, "offer_practice")).toBe(blocked);
  // The guard concerns one tool and an ambient task only; with another tool, or without that flag,
  // even the blocked words pass.
  expect(blockUnrequestedAmbientPractice({ ambient: true }, heard, "show_picture")).toBe(false);
  expect(blockUnrequestedAmbientPractice({}, heard, "offer_practice")).toBe(false);
});

test("one note decides where several would fit", () => {
  const said = (words: string) => [coach("Why?"), learner(words)];
  const guidance = (words: string, instructions?: string, plan = false) =>
    realtimeTurnGuidance(said(words), instructions, plan);
  // These instructions must come back unchanged, even though the learner's goodbye would otherwise
  // earn a note.
  for (const silent of [promptText("nextTurnGate"), goalGateRepairInstructions({ type: "object" })])
    expect(guidance("I have to go, bye!", silent)).toBe(silent);
  expect(guidance("I'm bored", "REALTIME_NEXT_TURN_TOOL_RESULT_READY")).toMatch(promptText("speakToolResult"));
  // Ending the talk replaces the instructions given, whereas the content boundary below is added
  // to them, even under a plan.
  expect(guidance("Let's stop the conversation", "Say hello.")).toBe(promptText("endConversation"));
  expect(guidance("I want porn", "Say hello.", true)).toBe(`Say hello.\n${promptText("contentBoundary")}`);
  // Under a plan, boredom gets the plan's prompt in place of both the instructions and its own
  // note; without one, the note follows the instructions on a new line.
  expect(guidance("I'm bored", "Say hello.", true)).toBe(promptText("followPlan"));
  expect(guidance("I'm bored", "Say hello.")).toBe(`Say hello.\n${promptText("boredOrTired")}`);
});

test("an ordinary turn gets its phase, its move and whatever else fits", () => {
  const picture = { ...coach("Look."), picture: { id: "p", title: "A park", imageSrc: "/park" } };
  // Eight learner turns in all, five of them after the picture. That meets several cues at once: 5
  // is within the life bridge's range, 8 % 5 = 3 calls for "knowsYou", and (8 - 3) / 5 = 1 picks
  // the confidence tip. The last coach line ends with a choice, but the one before isn't a
  // question, so no question break is due.
  const messages = [
    ...learners(3),
    picture,
    ...learners(4),
    coach("That sounds lovely."),
    coach("Do you walk alone or with friends?"),
    learner(),
  ];
  const notes = realtimeTurnGuidance(messages, undefined, false).split("\n");
  // The whole list is compared, so an additional note or a different order fails too.
  expect(notes).toEqual([
    conversationArcTurnCue(8),
    conversationRhythmTurnCue(8),
    promptText("lifeBridge"),
    promptText("choiceOffered"),
    promptText("knowsYou"),
    expect.stringMatching(/^HELPFUL TIP \(confidence\)/),
  ]);
});

test("the instructions of a request, the first one too, go ahead of it as a note, with advice for the moment", () => {
  const cancel = { type: "response.cancel" } as const;
  // An event that doesn't ask for a reply passes through alone, with no note before it.
  expect(guidedRealtimeEvents(cancel, learners(1), "")).toEqual([cancel]);
  const request = { type: "response.create", response: { instructions: "Say hello." } } as const;
  const [note, bare] = guidedRealtimeEvents(request, [], undefined);
  // Going through JSON gives an untyped value, so the text can be reached without narrowing the
  // item's type.
  const [header, ...notes] = JSON.parse(JSON.stringify(note?.item)).content[0].text.split("\n");
  expect(header).toMatch(/^NOTES FOR YOUR NEXT REPLY ONLY/);
  // An empty conversation counts as 0 turns, which gives the first phase and the first move.
  expect(notes.join("\n")).toBe(["Say hello.", conversationArcTurnCue(0), conversationRhythmTurnCue(0)].join("\n"));
  // The instructions have moved into the note, and with nothing else in it the response is dropped
  // as well.
  expect(bare).toEqual({ type: "response.create" });
  const quiet = { type: "response.create", response: { instructions: "Hi.", tool_choice: "none" } } as const;
  // Only the instructions are taken out; other settings of the response stay with the request.
  expect(guidedRealtimeEvents(quiet, [], undefined)[1]).toEqual({
    type: "response.create",
    response: { tool_choice: "none" },
  });
});
