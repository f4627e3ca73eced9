import { learningLanguageInstructions } from "../../src/learning/backend-rules/learning-language";
import type { ReviewTaskPolicy } from "../../src/learning/free-chat-state";
import { promptTemplate, promptText } from "../../src/prompt-policy/prompt-text";
import { RECOGNITION_PREAMBLE } from "../../src/realtime/protocol/recognition/recognition-tools";
import type { LanguageProfile } from "../../src/settings/language-profile";
import type { BackendContext } from "../context";
import { preferencesOf } from "../learner/preferences";

/** Who the coach is, and how it talks with this learner. */
export function conversationInstructions(context: BackendContext, learner: string): string {
  return [
    promptText("coachPersona"),
    promptText("conversationStyle"),
    learningLanguageInstructions(context.records.get<LanguageProfile>(learner, "languages")),
    preferenceInstructions(context, learner),
    promptText("personaHonesty"),
    promptText("specificity"),
    promptText("directResponse"),
    deliveryData,
  ]
    .filter(Boolean)
    .join("\n");
}

/** What the learner has set, also for a conversation that is under way. */
export function preferenceInstructions(context: BackendContext, learner: string): string {
  const { freeChatLevel: level, chinese, correctionMode, explanation } = preferencesOf(context, learner);
  return [
    promptTemplate("levelOfEnglish", level),
    level === "A1" ? promptText("replySizeA1") : level === "A2" ? promptText("replySizeA2") : fullReplies,
    `The learner's settings: ${JSON.stringify({ chinese, correctionMode, explanation })}`,
  ].join("\n");
}

const fullReplies = "Use about 60 English words a reply, with one question.";

const deliveryData =
  "Your instructions may end with JSON from the app, under a heading such as APPLICATION DELIVERY DATA. It says what was decided and done for this reply: an `operationResult` to confirm, the one `profileQuestion` that you may ask, an `invitation` to say as it stands. Never read JSON, headings or names of fields aloud.";

/** What the model reads in each of the silent and spoken steps of a connection. */
export function connectionInstructions(context: BackendContext, learner: string) {
  const conversation = conversationInstructions(context, learner);
  return {
    sessionInstructions: conversation,
    conversationInstructions: conversation,
    recognitionInstructions: `${RECOGNITION_PREAMBLE}${conversation}`,
    reviewTaskPolicy: reviewTaskPolicy(context, learner, conversation),
  };
}

function reviewTaskPolicy(context: BackendContext, learner: string, conversation: string): ReviewTaskPolicy {
  const { freeChatLevel: level } = preferencesOf(context, learner);
  return {
    recognition: { instructions: `${RECOGNITION_PREAMBLE}${recognisedTry}` },
    assessment: { instructions: assessedTry },
    teaching: {
      instructions: [
        conversation,
        promptText(`teachingTarget${level}`),
        `When \`spoken.practiceMode\` is \`choice\`: ${promptText("offerChoice")}`,
        `In every other reply whose \`spoken.phase\` is \`coach\`: ${promptText("teachPoint")}`,
        `When \`spoken.phase\` is \`resume_chat\`: ${promptText("closeReview")}`,
      ].join("\n"),
    },
  };
}

const recognisedTry =
  "The learner is practising the sentence in `exercise`. Call `set_reading_extensions` once: a try at the sentence, a question about it, and a wish to skip it or to try it once more are `practice_review` with the point's id as `source`; a wish to stop is `decline_review`.";

const assessedTry = `The learner is practising the sentence in \`exercise\`; \`currentLearnerText\` is what they have just said. Judge it with one silent \`set_free_chat_review\` call: \`requested\` false, \`points\` [], \`practiceMode\` null.
\`attempt.kind\` is one of these:
- \`independent_success\`: the target is right in a sentence of their own. \`application\` may name its \`context\`, with \`contrast\` null; in every other case it is null.
- \`supported_success\`: the target is right, repeated after the model.
- \`needs_work\`: they tried, and the target isn't right yet.
- \`clarification\`: they ask something about it.
- \`recognition_uncertain\`: it isn't clear what they said.
- \`skip\`: they want to leave this sentence out.
- \`continue_requested\`: they ask for one more try.
\`attempt.quote\` holds the exact words of a try, else null. \`attempt.requested\` is true only when they ask for more practice. \`action\` is \`next\` after a success or a skip, else \`none\`.`;
