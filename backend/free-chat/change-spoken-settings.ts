import type { SpokenPreferenceCommand } from "../../src/realtime/protocol/spoken-preferences";
import { type Preferences, playbackSpeed } from "../../src/settings/preferences";
import type { BackendContext } from "../context";
import { preferencesOf, savePreferences } from "../learner/stored-preferences";

const steps: Readonly<Record<string, number>> = { slower: -0.2, faster: 0.2 };

/** Changes settings as they are asked for in conversation: "slower" counts from the present speed. */
export function changeSpokenSettings(
  context: BackendContext,
  learner: string,
  changes: SpokenPreferenceCommand["changes"],
): Preferences {
  const step = steps[String(changes.speed)];
  if (step === undefined) return savePreferences(context, learner, changes);
  const { playbackSpeed: present = 1 } = preferencesOf(context, learner);
  return savePreferences(context, learner, { ...changes, speed: playbackSpeed(present + step) });
}
