/*
 * Checks that a requested setting rests on the learner's own words, has the backend save it and
 * then brings the live session into line. What was confirmed stays on the engine and the turn's
 * work for the replies that follow. True lets the turn go on; false means that it failed or is no
 * longer current.
 */
import type { SilentAnswer } from "../calls/silent-answer";
import { parseSpokenPreference } from "../spoken-preferences";
import { commitCaption, failTurn } from "../turn/settle-turn";
import { whileCurrent, whileDispatching } from "../turn/while-current";

/** Carries out a change of settings that the learner asked for in so many words, once in a turn. */
export async function changePreferenceOrEnd({ engine, work, call }: SilentAnswer): Promise<boolean> {
  const { port } = engine;
  const command = parseSpokenPreference(call.preferenceUpdate);
  call.preferenceUpdate = undefined;
  // The quote must occur letter for letter: "softer" isn't found in "Softer, please."
  if (!command || !work.words.includes(command.quote)) {
    failTurn(engine, work, "The setting request could not be verified. Saved settings were not changed.");
    return false;
  }
  commitCaption(engine, work);
  work.settingsChanged = true;

  const change = async () => {
    const receipt = await port.changePreferences?.(work.turn.id, command, work.words);
    if (!engine.isCurrent(work)) return false;
    if (!receipt?.ok) throw new Error("The settings were not changed");
    if (receipt.persisted && receipt.livePreferences) await engine.livePreferences.apply(receipt.livePreferences);
    // Applying takes time, so the turn is checked again before anything is kept for later replies.
    if (!engine.isCurrent(work)) return false;
    // A saved change without delivery instructions clears the earlier ones.
    if (receipt.persisted) engine.persistentDelivery = receipt.deliveryInstructions ?? "";
    work.receiptText = receipt.instructions;
    return true;
  };
  const changed = await whileCurrent(
    engine,
    work,
    () => whileDispatching(work, change),
    () => failTurn(engine, work, "The setting could not be applied. Please check Settings before retrying."),
  );
  return changed === true;
}
