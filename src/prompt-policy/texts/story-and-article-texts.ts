// Spoken replies while a story is listened to, and in questions about a daily article.
import { slot, type TextRows, template } from "./row";

/**
 * A checkpoint remark is a chain in which the kind of stop decides two places, and both must be
 * chosen alike. A stop for discussion takes IN-0134, IN-0135, IN-0137, IN-0138, IN-0140; any other
 * stop puts IN-0136 and IN-0139 in their place. Mixing them would ask for an invitation and forbid
 * questions in one request. The four alternatives carry no spacing because their neighbours bring
 * it. IN-0141 then ends the request after a blank line. IN-0133 explains just `replay`, `pause`,
 * `advance` and `wait`, so another action in its slot would reach the model without a meaning.
 */
export const storyAndArticle = {
  "IN-0132": {
    name: "storyIntroduction",
    use: "The whole instructions of a story's introduction",
    text: template(
      "Follow the trusted instructions below for the opening of the story: express their meaning naturally, without reading them aloud or taking them for a fixed script.\n\n",
      slot("introductionText"),
    ),
  },
  "IN-0133": {
    name: "storyAction",
    use: "Follows the instructions when the learner has said something during a story",
    before: "\n\n",
    text: template(
      "The story action of this turn, `",
      slot("pendingStoryAction"),
      "`, is final. `replay`: agree in one word; the app then plays the saved audio again. `pause`: acknowledge it briefly. `advance`: acknowledge or answer, then lead back to the story, in at most two short sentences and without a new question. `wait`: clear up what they don't understand, and wait. When `isLastSegment` is true, close instead of promising more.",
    ),
  },
  "IN-0134": {
    name: "storyCheckpoint",
    use: "Opens the remark at a checkpoint; inviteDoubts or explainPassage follows",
    before: "\n\n",
    text: "This turn opens a checkpoint after saved story audio, and the learner has said nothing new: don't answer or acknowledge earlier messages, nor questions within the story. Follow the shared checkpoint rules, from the newest event in `currentSegment`.",
    after: " ",
  },
  "IN-0135": {
    name: "inviteDoubts",
    use: "At a stop for discussion",
    text: "Invite the learner once, briefly and naturally, to ask about the story so far. Then wait for a real answer: no quiz, and don't go on with the story yourself.",
  },
  "IN-0136": {
    name: "explainPassage",
    use: "At any other stop",
    text: "Say one short sentence that helps them understand this part, or that leads on. Ask nothing, not even for permission: after a short countdown the app goes on with the story.",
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

/** What stands behind a compiled story's data, which doesn't explain itself. */
export const storyMoment = {
  "IN-0156": {
    name: "storyNotBegun",
    use: "At the introduction",
    before: "\n",
    text: "Nothing of the story has been played yet: `currentSegment` follows your words.",
  },
  "IN-0157": {
    name: "storyJustPlayed",
    use: "At a checkpoint",
    before: "\n",
    text: "The app has just played `currentSegment`, and you speak first: the learner has said nothing new. With `discussionBreak` it waits for them then; without it, the story, if it isn't over, goes on by itself a few seconds after your words.",
  },
  "IN-0150": {
    name: "storyHeardAgain",
    use: "Follows storyJustPlayed",
    before: " ",
    text: "They have heard it again.",
  },
  "IN-0147": {
    name: "storyHeard",
    use: "When the learner speaks",
    before: "\n",
    text: "The app has played `currentSegment`, and waits now that the learner speaks.",
  },
  "IN-0152": {
    name: "storyHeardToEnd",
    use: "The same after the last part",
    before: "\n",
    text: "The app has played the last part, and the story is over.",
  },
  "IN-0148": {
    name: "storyCutShort",
    use: "The same when they have stopped the story themselves",
    before: "\n",
    text: "The learner has stopped the story within `currentSegment`.",
  },
  "IN-0142": { name: "storyWaits", use: "Says what `wait` is", before: "\n", text: "After your reply the app waits." },
  "IN-0143": {
    name: "storyGoesOn",
    use: "Says what `advance` is",
    before: "\n",
    text: "After your reply the app plays the next part.",
  },
  "IN-0151": {
    name: "storyIsOver",
    use: "Takes the place of storyGoesOn after the last part",
    before: "\n",
    text: "The story is over: no part follows.",
  },
  "IN-0144": {
    name: "storyRepeats",
    use: "Says what `replay` is",
    before: "\n",
    text: "After your reply the app plays `currentSegment` from its beginning.",
  },
  "IN-0145": {
    name: "storyRests",
    use: "Says what `pause` and `stop` are",
    before: "\n",
    text: "The story stops here and keeps the learner's place.",
  },
} satisfies TextRows;
