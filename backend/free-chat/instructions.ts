import { learningLanguageInstructions } from "../../src/learning/backend-rules/learning-language";
import { promptPolicyTemplate, promptPolicyUnit } from "../../src/prompt-policy/prompt-policy";
import { RECOGNITION_PREAMBLE } from "../../src/realtime/protocol/recognition/recognition-tools";
import type { ReviewTaskPolicy } from "../../src/realtime/protocol/turn-client-types";
import type { LanguageProfile } from "../../src/settings/language-profile";
import type { BackendContext } from "../context";
import { preferencesOf } from "../learner/preferences";

/** Who the coach is, and how it talks with this learner. */
export function conversationInstructions(context: BackendContext, learner: string): string {
  const { freeChatLevel: level } = preferencesOf(context, learner);
  const beginner = level === "A1" || level === "A2";
  return [
    promptPolicyUnit("T5D-0005"),
    promptPolicyUnit("T5D-0006"),
    promptPolicyTemplate("T5D-0003", () => [level]),
    promptPolicyUnit(beginner ? "T5D-0002" : "T5D-0007"),
    learningLanguageInstructions(context.records.get<LanguageProfile>(learner, "languages")),
    promptPolicyUnit("IN-1000"),
    promptPolicyUnit("IN-1001"),
    promptPolicyUnit("IN-1004"),
  ]
    .filter(Boolean)
    .join("\n");
}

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
    recognition: { instructions: `${RECOGNITION_PREAMBLE}${promptPolicyUnit("RV-0101").trim()}` },
    assessment: { instructions: [promptPolicyUnit("RV-0101").trim(), promptPolicyUnit("RV-0090")].join("\n") },
    teaching: {
      instructions: [
        conversation,
        promptPolicyUnit(`T5D-TARGET-${level}`),
        `While \`spoken.phase\` is \`coach\`: ${promptPolicyUnit("RV-0126")}`,
        `When \`spoken.practiceMode\` is \`choice\`: ${promptPolicyUnit("RV-0124")}`,
        `When \`spoken.phase\` is \`resume_chat\`: ${promptPolicyUnit("RV-0125")}`,
      ].join("\n"),
    },
  };
}
