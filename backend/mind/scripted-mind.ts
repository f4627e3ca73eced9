import { OwnEars } from "../hearing/own-ears";
import { ScriptedModel } from "../speech-model/scripted-model";
import { inDanger } from "../wishes/danger";
import type { Mind } from "./mind";

/** Hears by itself, knows a few patterns, and needs neither an account nor a network. */
export const scriptedMind: Mind = {
  ears: new OwnEars(),
  speaksFreely: false,
  reach: "computer",
  speechModel: (talk) => new ScriptedModel(talk),
  inDanger: async ({ words }) => inDanger(words),
  judge: async (answers) => answers.map(({ compared }) => compared),
  otherMends: async () => [],
  understands: async ({ script }) => script(),
};
