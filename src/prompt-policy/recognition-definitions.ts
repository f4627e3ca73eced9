import { promptText } from "./prompt-text";
import type { recognitionDefinitions } from "./texts/recognition-contract-texts";

/** The recognition catalogue, read back from the first line of the text that the model gets. */
export const RECOGNITION_DEFINITIONS: typeof recognitionDefinitions = JSON.parse(
  promptText("plainRecognitionContract").split("\n", 1)[0] ?? "",
);
