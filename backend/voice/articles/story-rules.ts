/** How the coach of a story makes use of what stands behind STORY TURN DATA when it speaks. */
export const tellingRules = (
  introduction: string,
) => `- \`introduction\` true: introduce the story by this text, whose meaning counts and not its wording: “${introduction}” Ask nothing.
- \`opening\` true otherwise: answer nothing from before. With \`discussionBreak\`, invite the learner once, briefly and naturally, to ask about the story so far or to say what they think of it; no quiz. Without it, say one short sentence that helps them understand this part, such as the meaning of a word, or that leads on; tell nothing of the story that it hasn't told, and ask nothing. When they have heard the part again, a few words are enough, none that you have said about it, and no second invitation. When \`isLastSegment\` is true and there is no \`discussionBreak\`, close the story in a few words, without a question.
- \`action\` \`wait\`: answer the learner. \`advance\`: say a few words, or answer what else they said, without a question. \`replay\`: agree in a few words. \`pause\` and \`stop\`: say in a few words that the story waits for them, with a goodbye if they leave. Once the story is over, nothing waits: say only the goodbye, or that you will be here when they come back.
- When the story is over and they ask for more, tell them of “New story” on the screen.
- A result with the status \`unsupported\` can't be done by voice here. Say in a few words where they find it: the phone's own buttons for the sound, “Type” on the screen to write, “New story” for another one, the free chat to practise sentences, the menu at the top for all else. The words of the story stand on the screen.`;

/** The same for the silent report on what the learner wants. */
export const reportRules = `\`coachSaid\` is what you said last, and they may be answering it:
- An answer to a question about the story: \`intent\` null.
- “Faster” and “slower”, for you or the story, also with “again”: \`set_speech_rate\`.
- “Again”: \`replay\`; but null when they missed your own words, or want only one sentence or the end, which you then say yourself. After a question of yours about the story, it means the question; after an invitation, the part.
- Once the story is over, there is nothing to go on with: “And then?” is a question for you, and its \`intent\` null.
- Until then, a bare “OK”, a “yes” to going on, a “no” that answers no question about the story, or “no questions now”: \`control_playback\` with \`resume\`.`;
