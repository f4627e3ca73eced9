import { oneOf, type Reader, recordOf, text } from "../common/read-json";
import { promptText } from "../prompt-policy/prompt-text";
import { closedObject } from "./tool-schema";

const ACTIONS = ["invite", "skip", "decline", "close"] as const;

/** The coach's invitation to a kind of practice that is new to the learner, or the learner's answer to it. */
export type OnboardingEvent = {
  action: (typeof ACTIONS)[number];
  /** The learner's words that show the choice; may be empty for an invitation. */
  quote: string;
};

export const parseOnboardingEvent: Reader<OnboardingEvent> = recordOf("dropped", {
  action: oneOf(ACTIONS),
  quote: text({ max: 300 }),
});

export const onboardingParameters = closedObject(
  {
    action: { type: "string", enum: ACTIONS },
    quote: { type: "string", description: promptText("onboardingQuoteField") },
  },
  ["action", "quote"],
);
