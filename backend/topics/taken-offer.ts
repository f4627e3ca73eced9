import type { PlannedTopic } from "./planned-topic";

/** How whoever is played takes an offer: “Would you like some tea?”, but not “What would you like?” */
export const takenOffer: NonNullable<PlannedTopic["asked"]>[number] = [
  /(?<!\b(?:how|what|when|where|which|who)\b[^.!?,]*)\b(?:would you like|do you (?:want|need)|shall i|(?:can|may) i (?:bring|call|carry|get|give|help|offer|show))\b.*\?/i,
  ["Yes, please, that would be kind.", "好的，麻烦您了。"],
];
