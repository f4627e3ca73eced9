const irregular: Readonly<Record<string, string>> = {
  begin: "began",
  break: "broke",
  bring: "brought",
  buy: "bought",
  catch: "caught",
  come: "came",
  do: "did",
  drink: "drank",
  drive: "drove",
  eat: "ate",
  find: "found",
  fly: "flew",
  forget: "forgot",
  get: "got",
  give: "gave",
  go: "went",
  have: "had",
  leave: "left",
  lose: "lost",
  make: "made",
  meet: "met",
  run: "ran",
  see: "saw",
  sell: "sold",
  send: "sent",
  sing: "sang",
  sleep: "slept",
  speak: "spoke",
  spend: "spent",
  swim: "swam",
  take: "took",
  teach: "taught",
  tell: "told",
  wear: "wore",
  win: "won",
  write: "wrote",
};

const regular = [
  "arrive",
  "ask",
  "call",
  "clean",
  "cook",
  "dance",
  "finish",
  "help",
  "listen",
  "play",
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

/** Verbs of doing: beside "yesterday", their present form can only be a slip. */
export const doingVerbs: readonly string[] = [...Object.keys(irregular), ...regular];

/** Verbs of being so: said of one other person they take an -s, but beside "yesterday" they may well be right. */
export const stateVerbs: readonly string[] = ["like", "live", "look", "love", "need", "want", "know", "think", "say"];

export const pastForms: readonly string[] = doingVerbs.map(past);

export function past(verb: string): string {
  return irregular[verb] ?? regularPast(verb);
}

/** What learners make of irregular verbs: "eated". Where that is another word, it proves nothing. */
export const invented = new Map(
  Object.entries(irregular)
    .filter(([verb]) => !["see", "win"].includes(verb))
    .map(([verb, form]) => [regularPast(verb), form]),
);

function regularPast(verb: string): string {
  if (verb === "travel") return "travelled";
  if (verb.endsWith("e")) return `${verb}d`;
  return /[^aeou]y$/.test(verb) ? `${verb.slice(0, -1)}ied` : `${verb}ed`;
}

/** The form after he, she and it. */
export function thirdPerson(verb: string): string {
  if (verb === "have") return "has";
  if (/(s|sh|ch|x|o)$/.test(verb)) return `${verb}es`;
  return /[^aeou]y$/.test(verb) ? `${verb.slice(0, -1)}ies` : `${verb}s`;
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
  if (["get", "run", "swim", "win", "begin", "forget"].includes(verb)) return `${verb}${verb.at(-1)}ing`;
  if (verb === "travel") return "travelling";
  return verb.endsWith("e") && verb !== "see" ? `${verb.slice(0, -1)}ing` : `${verb}ing`;
}
