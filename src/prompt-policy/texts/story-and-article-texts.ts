// Spoken replies while a story is listened to, and in questions about a daily article.
import { slot, type TextRows, template } from "./row";

export const storyAndArticle = {
  "IN-0132": {
    name: "storyIntroduction",
    use: "Asks for a story's introduction; alone where the backend prepares no instructions",
    before: "\n\n",
    text: template(
      "Nothing of the story has been played yet: `currentSegment` follows your words. Introduce it now by the text below, whose meaning counts and not its wording. Ask nothing.\n\n",
      slot("introductionText"),
    ),
  },
  "IN-0133": {
    name: "storyAction",
    use: "Follows the instructions when the learner has said something during a story; the text of that action follows",
    before: "\n\n",
    text: template("The story action of this turn is `", slot("pendingStoryAction"), "`, and it is final."),
    after: " ",
  },
  "IN-0142": {
    name: "storyWaits",
    use: "Says what `wait` is",
    text: "Answer the learner; the app waits.",
  },
  "IN-0143": {
    name: "storyGoesOn",
    use: "Says what `advance` is",
    text: "Say a few words, or answer what else they said, without a question: then the app plays the next part.",
  },
  "IN-0151": {
    name: "storyIsOver",
    use: "Takes the place of storyGoesOn and storyRests after the last part",
    text: "The story is over, and you have closed it already. If they ask for more, tell them of “New story” on the screen; if they leave, say goodbye.",
  },
  "IN-0144": {
    name: "storyRepeats",
    use: "Says what `replay` is",
    text: "Agree in a few words: then the app plays `currentSegment` from its beginning.",
  },
  "IN-0145": {
    name: "storyRests",
    use: "Says what `pause` and `stop` are",
    text: "The story stops here and keeps the learner's place. Say so in a few words, with a goodbye if they leave.",
  },
  "IN-0146": {
    name: "storyCannot",
    use: "Follows storyWaits after a wish that a story can't fulfil",
    before: " ",
    text: "What they wish isn't done by voice here. Tell them in a few words where they find it: the phone's own buttons for the sound, “Type” on the screen to write, “New story” for another one, the free chat to practise sentences, the menu at the top for all else. The words of the story stand on the screen.",
  },
  "IN-0147": {
    name: "storyHeard",
    use: "Says in a silent request what the learner has heard when they speak",
    before: "\n\n",
    text: "The app has played `currentSegment`, and waits now that the learner speaks.",
  },
  "IN-0152": {
    name: "storyHeardToEnd",
    use: "The same after the last part",
    before: "\n\n",
    text: "The app has played the last part, and the story is over.",
  },
  "IN-0148": {
    name: "storyCutShort",
    use: "The same when they have stopped the story themselves",
    before: "\n\n",
    text: "The learner has stopped the story within `currentSegment`.",
  },
  "IN-0149": {
    name: "storyWishes",
    use: "Follows storyHeard, storyHeardToEnd or storyCutShort",
    before: " ",
    text: [
      "`coachSaid` is what you said last, and they may be answering it:",
      "- An answer to a question about the story: `intent` null.",
      "- “Faster” and “slower”, for you or the story, also with “again”: `set_speech_rate`.",
      "- “Again”: `replay`; but null when they missed your own words, or want only one sentence or the end, which you then say yourself.",
    ],
  },
  "IN-0153": {
    name: "storyGoOnWishes",
    use: "Follows storyWishes before the last part has been heard",
    before: "\n",
    text: "- A bare “OK”, a “yes” to going on, a “no” when you asked whether they want to say something, or “no questions now”: `control_playback` with `resume`.",
  },
  "IN-0154": {
    name: "storySettingChanged",
    use: "Follows storyWaits after a change of settings",
    before: " ",
    text: "The result of your call says in `tellLearner` what the app did about their wish: tell them that, in words for their level. If they want the part again, too, they can say “again” now.",
  },
  "IN-0134": {
    name: "storyCheckpoint",
    use: "Opens the remark at a checkpoint; inviteDoubts or explainPassage follows",
    before: "\n\n",
    text: "The app has just played `currentSegment`, and you speak first: the learner has said nothing new, so answer nothing from before.",
    after: " ",
  },
  "IN-0150": {
    name: "storyHeardAgain",
    use: "Follows storyCheckpoint when the part was played again",
    text: "They have heard it again: a few words are enough, and none that you have said about it.",
    after: " ",
  },
  "IN-0135": {
    name: "inviteDoubts",
    use: "At a stop for discussion",
    text: "Invite the learner once, briefly and naturally, to ask about the story so far or to say what they think of it. Then wait for their answer. No quiz, and don't go on with the story yourself.",
  },
  "IN-0136": {
    name: "explainPassage",
    use: "At any other stop",
    text: "Say one short sentence that helps them understand this part, or that leads on, and nothing that it doesn't tell. Ask nothing, not even for permission: the story goes on by itself in a few seconds.",
  },
  "IN-0155": {
    name: "closeStory",
    use: "Takes the place of explainPassage after the last part",
    text: "It was the last part: close the story in a few words. Add no facts, and ask nothing.",
  },
  "IN-0137": {
    name: "checkpointRules",
    use: "At every checkpoint",
    before: " ",
    text: "Avoid repeating `recentAssistantRemarks`. Use only what `heardText` or `currentSegment` holds: no outside causes or terms, and no answer hidden in a leading question. Skip meanings that are already in `coveredInteractions`, and never ask about a principle again. Where this part only elaborates, make one observation and ask nothing about it. When `isLastSegment` is true, close without a quiz.",
    after: " ",
  },
  "IN-0138": {
    name: "inviteDoubtsInShort",
    use: "At a stop for discussion",
    text: "In short: one invitation to raise doubts, then a wait without a countdown.",
  },
  "IN-0139": {
    name: "explainPassageInShort",
    use: "At any other stop",
    text: "In short: only one explanation or natural transition, with no question.",
  },
  "IN-0140": {
    name: "appGoesOn",
    use: "Ends the remark at a checkpoint",
    before: " ",
    text: "The app decides when playback goes on, and `silentContinue` is false.",
  },
  "IN-0141": {
    name: "readingReply",
    use: "Ends every spoken request about a story or an article, except a story's introduction",
    before: "\n\n",
    text: "The silent step is done: give the one reply that the learner hears in this turn. At an opening checkpoint, never answer earlier learner messages; otherwise answer what the learner actually asks, in the context of the article. Goals and completion criteria stay internal: never explain or recite them. Announce no planning, instructions or tool labels, and give the answer instead of promising to explain.",
  },
} satisfies TextRows;
