import { promptTemplate, promptText } from "./prompt-text";

/** The English names of what the learner learns and of what they have grown up with. */
export type SpokenLanguages = { learning: string; native: string };

/** What a transcriber reads before it hears a take, as one paragraph. What else may help stands at its end. */
export function transcriptionHint(languages: SpokenLanguages | undefined, more = ""): string {
  const parts = [promptText("transcribeWordForWord"), languages ? languageHint(languages) : "", more];
  return parts.join(" ").replace(/\s+/g, " ").trim();
}

function languageHint({ learning, native }: SpokenLanguages): string {
  const allowed = learning === native ? learning : promptTemplate("eitherLanguage", learning, native);
  return promptTemplate("spokenLanguages", native, learning, allowed, allowed);
}
