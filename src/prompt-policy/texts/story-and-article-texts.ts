// Spoken replies while a story is listened to, and in questions about a daily article.
import { slot, type TextRows, template } from "./row";

export const storyAndArticle = {
  "IN-0132": {
    name: "storyIntroduction",
    use: "The whole instructions of a story's introduction",
    text: template(
      "Open the story by the trusted instructions below. Express their meaning naturally; don't read them aloud, and don't treat them as a fixed script.\n\n",
      slot("introductionText"),
    ),
  },
  "IN-0133": {
    name: "storyAction",
    use: "Follows the session instructions when the learner has said something during a story",
    before: "\n\n",
    text: template(
      "The story action of this turn is `",
      slot("pendingStoryAction"),
      "`, and it is final.\n",
      "- `replay`: agree in one word; the app replays the saved audio afterwards.\n",
      "- `pause`: acknowledge it briefly.\n",
      "- `advance`: acknowledge or answer, then lead back to the story, in at most two short sentences and without a new question.\n",
      "- `wait`: clear up what confuses the learner, then wait.\n",
      "When `isLastSegment` is true, close instead of promising more.",
    ),
  },
  "IN-0134": {
    name: "storyCheckpoint",
    use: "Opens the remark at a checkpoint; the next five texts follow",
    before: "\n\n",
    text: "CURRENT TURN: an opening checkpoint after saved story audio, with no new learner input. Don't answer or acknowledge earlier learner messages or questions inside the story. Follow the shared checkpoint rules, anchored to the newest event in `currentSegment`.",
    after: " ",
  },
  "IN-0135": {
    name: "inviteDoubts",
    use: "At a stop for discussion",
    text: "Invite the learner once, briefly and naturally, to raise doubts about the story so far. Then wait for a real reply. No quiz, and don't go on with the story yourself.",
  },
  "IN-0136": {
    name: "explainPassage",
    use: "At any other stop",
    text: "Give one brief, useful explanation or a natural transition. Ask no question, not even for permission: the app runs a short countdown and then resumes the narration.",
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
