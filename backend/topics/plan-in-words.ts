import { spoken } from "../coach/phrase";
import type { PlanPlace } from "./plan-steps";
import type { PlannedTopic, Step } from "./planned-topic";

/** The whole plan, for a model that leads through it by itself. It stays the same all through the talk. */
export function planInWords(topic: PlannedTopic): string {
  const { title, scene, plan, ending } = topic;
  const steps = [...plan.map((step) => inWords(topic, step)), `The end. ${JSON.stringify(spoken(ending))}`];
  return [
    `You lead them through a topic, “${title}”, in these steps:`,
    ...steps.map((step, place) => `${place}. ${step}`),
    scene,
  ]
    .filter(Boolean)
    .join("\n");
}

function inWords({ picture, inPicture }: PlannedTopic, step: Step): string {
  if ("practise" in step) return `Have them say: ${JSON.stringify(step.practise[0])}`;
  const seen: { [Shown in NonNullable<typeof step.shows>]?: string } = {
    picture: `They see a picture: ${picture}${inPicture ? `, with ${inPicture}` : ""}.`,
    lesson: "They see a short lesson.",
  };
  return [step.shows && seen[step.shows], JSON.stringify(step.ask[0])].filter(Boolean).join(" ");
}

/** After so many turns at one step, the coach goes on by itself. */
const patience = 2;

/** Where the talk stands. Whoever still asks something at the last step is never sent away. */
export function openStep({ plan }: PlannedTopic, { step, put }: PlanPlace): string {
  const goOn = put > patience && step + 1 < plan.length;
  return `The open step is ${step}.${goOn ? " You have stayed with it for long: lead to the next one, unless they want something else." : ""}`;
}
