/** Verbs with a past of their own; where the third form differs from it, that one comes second. */
const irregular: Readonly<Record<string, string>> = {
  begin: "began begun",
  break: "broke broken",
  bring: "brought",
  buy: "bought",
  catch: "caught",
  come: "came come",
  cost: "cost",
  do: "did done",
  draw: "drew drawn",
  drink: "drank drunk",
  drive: "drove driven",
  eat: "ate eaten",
  fall: "fell fallen",
  feel: "felt",
  find: "found",
  fly: "flew flown",
  forget: "forgot forgotten",
  get: "got",
  give: "gave given",
  go: "went gone",
  have: "had",
  know: "knew known",
  leave: "left",
  lose: "lost",
  make: "made",
  meet: "met",
  pay: "paid",
  read: "read",
  run: "ran run",
  say: "said",
  see: "saw seen",
  sell: "sold",
  send: "sent",
  sing: "sang sung",
  sleep: "slept",
  speak: "spoke spoken",
  spend: "spent",
  swim: "swam swum",
  take: "took taken",
  teach: "taught",
  tell: "told",
  think: "thought",
  understand: "understood",
  wake: "woke woken",
  wear: "wore worn",
  win: "won",
  write: "wrote written",
};

const regular = [
  "arrive",
  "ask",
  "call",
  "clean",
  "cook",
  "cry",
  "dance",
  "explain",
  "finish",
  "help",
  "laugh",
  "learn",
  "listen",
  "move",
  "play",
  "start",
  "stay",
  "study",
  "talk",
  "travel",
  "visit",
  "wait",
  "walk",
  "wash",
  "watch",
  "work",
];

/** Their last letter comes twice before -ed and -ing. */
const doubling = /^(?:begin|chat|forget|get|plan|prefer|run|stop|swim|travel|win)$/;

/** Verbs of being so: said of one other person they take an -s, but beside "yesterday" they may well be right. */
export const stateVerbs: readonly string[] = [
  "depend",
  "enjoy",
  "feel",
  "know",
  "like",
  "live",
  "look",
  "love",
  "need",
  "prefer",
  "say",
  "think",
  "understand",
  "want",
];

/** Verbs of doing: beside "yesterday", their present form can only be a slip. "I read" may be either. */
export const doingVerbs: readonly string[] = [...Object.keys(irregular), ...regular].filter(
  (verb) => !stateVerbs.includes(verb) && past(verb) !== verb,
);

export const pastForms: readonly string[] = doingVerbs.map(past);

export function past(verb: string): string {
  return irregular[verb]?.split(" ")[0] ?? regularPast(verb);
}

/** The form after have. */
export function done(verb: string): string {
  return irregular[verb]?.split(" ").at(-1) ?? regularPast(verb);
}

/** What learners make of irregular verbs: "eated". Where that is another word, it proves nothing. */
export const invented = new Map(
  Object.entries(irregular)
    .filter(([verb]) => !["see", "win"].includes(verb))
    .map(([verb]) => [regularPast(verb), past(verb)]),
);

function regularPast(verb: string): string {
  if (doubling.test(verb)) return `${verb}${verb.at(-1)}ed`;
  if (verb.endsWith("e")) return `${verb}d`;
  return /[^aeiou]y$/.test(verb) ? `${verb.slice(0, -1)}ied` : `${verb}ed`;
}

/** The form after he, she and it. */
export function thirdPerson(verb: string): string {
  if (verb === "have") return "has";
  if (/(s|sh|ch|x|o)$/.test(verb)) return `${verb}es`;
  return /[^aeiou]y$/.test(verb) ? `${verb.slice(0, -1)}ies` : `${verb}s`;
}

const plainForms = new Map(
  [...doingVerbs, ...stateVerbs].flatMap((verb) => [
    [past(verb), verb],
    [thirdPerson(verb), verb],
  ]),
);

/** The plain form of a past or third-person one. */
export function plain(form: string): string {
  return plainForms.get(form) ?? form;
}

export function gerund(verb: string): string {
  if (doubling.test(verb)) return `${verb}${verb.at(-1)}ing`;
  return verb.endsWith("e") && verb !== "see" ? `${verb.slice(0, -1)}ing` : `${verb}ing`;
}

const formsOf = (verb: string) => [verb, thirdPerson(verb), past(verb), gerund(verb)];

/** The right verb in the form in which a wrong one was said: "made a photo" gives "took". */
export function inFormOf(said: string, wrong: string, right: string): string {
  return formsOf(right)[formsOf(wrong).indexOf(said.toLowerCase())] ?? said;
}
