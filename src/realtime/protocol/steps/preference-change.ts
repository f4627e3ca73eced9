import type { SilentAnswer } from "../calls/silent-answer";
import { parseSpokenPreference } from "../spoken-preferences";
import { inBackground } from "../turn/background";
import { commitCaption, failTurn } from "../turn/settle-turn";

/** Carries out a change of settings that the learner asked for in so many words, then lets the call go on. */
export function changePreference(answer: SilentAnswer): boolean {
  const { engine, work, call } = answer;
  const { port } = engine;
  const update = call.preferenceUpdate;
  if (!port.changePreferences || update === undefined || work.settingsChanged) return false;
  call.preferenceUpdate = undefined;
  const command = parseSpokenPreference(update);
  if (!command || !work.words.includes(command.quote)) {
    failTurn(engine, work, "The setting request could not be verified. Saved settings were not changed.");
    return true;
  }
  commitCaption(engine, work);
  work.settingsChanged = true;
  work.dispatching = true;

  const change = async () => {
    const receipt = await port.changePreferences?.(work.turn.id, command, work.words);
    if (!engine.isCurrent(work)) return;
    if (!receipt?.ok) throw new Error("The settings were not changed");
    if (receipt.persisted && receipt.livePreferences) await engine.livePreferences.apply(receipt.livePreferences);
    if (!engine.isCurrent(work)) return;
    work.dispatching = false;
    if (receipt.persisted) engine.persistentDelivery = receipt.deliveryInstructions ?? "";
    work.receiptText = receipt.instructions;
    answer.again();
  };
  inBackground(engine, work, change, () => {
    work.dispatching = false;
    failTurn(engine, work, "The setting could not be applied. Please check Settings before retrying.");
  });
  return true;
}
