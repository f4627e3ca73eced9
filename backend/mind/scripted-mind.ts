import { inDanger } from "../ear/danger";
import { ScriptedModel } from "../speech-model/scripted-model";
import type { Mind } from "./mind";

/** Hears nothing, knows a few patterns, and needs neither an account nor a network. */
export const scriptedMind: Mind = {
  hears: false,
  speaksFreely: false,
  speechModel: ({ script, session }) => new ScriptedModel(script, session),
  inDanger: async ({ words }) => inDanger(words),
  judge: async (answers) => answers.map(({ compared }) => compared),
  otherMends: async () => [],
  understands: async ({ script }) => script(),
};
