import { scenesIn } from "../topics/named-scenes";
import type { Phrase } from "./phrase";

/** "You are the waiter and I'm the guest", "Be my neighbour" */
const roles =
  /\b(?:(?:you(?:['’]re| are| be| play| act)?|i(?:['’]m| am| be| play)|be|play|act(?: like| as)?|pretend(?: to be| you are)?|as|like) (?:you are )?(?:an?|the|my) (?!(?:role|scene|game|dialog|situation|little|short|easy|simple|new|other|bit|lot|conversation|theat)\w*)\w+)/i;

/** "Can you be customer and I am nail girl?" */
const twoRoles =
  /\b(?:you(?:['’]re| are| be| play)?|be|play) (?:(?:an?|the|my) )?\w+(?: \w+)?(?:,| and|, and) (?:i|me|i['’]m|i am|i will be|i['’]ll be) \w+/i;

export const namesRoles = (wish: string): boolean => roles.test(wish) || twoRoles.test(wish);

/** Somebody would like to play what no scene is about. */
export const lacksScene = (wish: string): boolean => namesRoles(wish) && scenesIn(wish).length === 0;

export const noSuchScene: Phrase = [
  "I have no scene like that, but here are some others.",
  "没有这样的场景，不过这里有别的。",
];
