/** One of some words, in a pattern. */
export const any = (words: string) => `(?:${words.trim().split(/\s+/).join("|")})`;

export const my = any("my your his her our their");

/** A verb in its five forms, and what may follow it: names in capitals are phrases of `plain-english.ts`. */
export type Verb = Record<"plain" | "s" | "past" | "done" | "ing" | "follows", string>;

/**
 * The forms stand in a fixed order, plain, s, past, done, ing, even where two are alike: “come
 * comes came come coming”. `follows` is a piece of a pattern and brings its own leading blank.
 */
function verb(forms: string, follows = ""): Verb {
  // Splits at single blanks: a second one in a row would leave a form empty and push the later
  // ones along, and an empty form matches anywhere in a pattern.
  const [plain = "", s = "", past = "", done = "", ing = ""] = forms.split(" ");
  return { plain, s, past, done, ing, follows };
}

/**
 * Only a list of words, which has to go through `any` before it can stand in a pattern. That lets
 * `what` add words to it.
 */
const whom = "me you him her us them A_THING THINGS";
/** Nobody goes "in the cinema". */
const away = "(?: AWAY|(?! WHERE))";
const what = `${whom} it anything everything anybody STUFF FOOD DRINK`;

/** What learners say most, and only with what usually follows: in English nobody makes a photo or sees TV. */
export const verbs: readonly Verb[] = [
  verb("agree agrees agreed agreed agreeing", `(?: with ${any(whom)})?`),
  verb("burn burns burned burned burning", " (?:it|everything|FOOD)"),
  verb("buy buys bought bought buying", ` ${any(what)}`),
  verb("call calls called called calling", ` ${any(whom)}`),
  verb("clean cleans cleaned cleaned cleaning", " A_THING"),
  verb("come comes came come coming", away),
  verb("cook cooks cooked cooked cooking", "(?: FOOD)?"),
  verb("dance dances danced danced dancing"),
  verb("depend depends depended depended depending", ` on ${any(what)}`),
  verb("drink drinks drank drunk drinking", " DRINK"),
  verb("drive drives drove driven driving", `(?: A_THING|${away})`),
  verb("eat eats ate eaten eating", "(?: FOOD)?"),
  verb("enjoy enjoys enjoyed enjoyed enjoying", " (?:A_THING|it|DOING)"),
  verb("explain explains explained explained explaining", ` (?:A_THING|it|this|that) to ${any(whom)}`),
  verb("find finds found found finding", ` ${any(what)}`),
  verb("fly flies flew flown flying", away),
  verb("forget forgets forgot forgotten forgetting", ` ${any(what)}`),
  verb("give gives gave given giving", ` ${any("me you him her us them")} (?:A_THING|THINGS|STUFF)`),
  verb("go goes went gone going", `${away}(?: TO_DO)?`),
  verb("have has had had having", " (?:A_THING|THINGS|STUFF|FOOD|DRINK|it|them|anything|TO_DO)"),
  verb("hate hates hated hated hating", ` ${any(`${what} GAME DOING`)}`),
  verb("help helps helped helped helping", ` ${any(whom)}`),
  verb("improve improves improved improved improving", ` ${my} SUBJECT`),
  verb("know knows knew known knowing", ` ${any(what)}`),
  verb("laugh laughs laughed laughed laughing"),
  verb("learn learns learned learned learning", " SUBJECT"),
  verb("like likes liked liked liking", ` ${any(`${what} GAME SUBJECT TO_DO DOING`)}`),
  verb("listen listens listened listened listening", ` to ${any(what)}`),
  verb("live lives lived lived living", " (?:WHERE|BESIDE|alone)"),
  verb("lose loses lost lost losing", " (?:A_THING|it)"),
  verb("love loves loved loved loving", ` ${any(`${what} GAME TO_DO DOING`)}`),
  verb("make makes made made making", " (?:a mistake|(?:many |some |a lot of )?mistakes|FOOD|me happy)"),
  verb("meet meets met met meeting", ` ${any(whom)}`),
  verb("miss misses missed missed missing", ` ${any(what)}`),
  verb("need needs needed needed needing", ` ${any(`${what} TO_DO`)}`),
  verb("play plays played played playing", "(?: GAME)?"),
  verb("rain rains rained rained raining"),
  verb("read reads read read reading", "(?: (?:it|them|A_THING|THINGS))?"),
  verb("say says said said saying", " (?:hello|no|yes)"),
  verb("see sees saw seen seeing", ` ${any(what)}`),
  verb("sing sings sang sung singing"),
  verb("sleep sleeps slept slept sleeping"),
  verb("speak speaks spoke spoken speaking", "(?: SUBJECT)?"),
  verb("stay stays stayed stayed staying", " (?:WHERE|BESIDE)"),
  verb("study studies studied studied studying", "(?: SUBJECT)?"),
  verb("swim swims swam swum swimming"),
  verb("take takes took taken taking", " (?:the RIDE|a photo|photos|DISH)"),
  verb("think thinks thought thought thinking", " so"),
  verb("travel travels travelled travelled travelling", away),
  verb("understand understands understood understood understanding", ` ${any(what)}`),
  verb("visit visits visited visited visiting", ` (?:NAME|${any(whom)})`),
  verb("wait waits waited waited waiting", `(?: for ${any(whom)})?`),
  verb("walk walks walked walked walking", away),
  verb("want wants wanted wanted wanting", ` ${any(`${what} TO_DO`)}`),
  verb("watch watches watched watched watching", " (?:tv|GAME|it|(?:(?:a|the) )?films?)"),
  verb("work works worked worked working", "(?: as A_JOB)?"),
  verb("write writes wrote written writing", " (?:it|A_THING|THINGS)"),
];

type Forms = Omit<Verb, "follows">;

/**
 * A “y” after a consonant becomes “i”: “carry” gives “carries” and “carried”. After a vowel it
 * stays, as in “enjoys”.
 */
const ends = (plain: string, ending: string) =>
  /[^aeiou]y$/.test(plain) ? `${plain.slice(0, -1)}i${ending === "s" ? "es" : ending}` : plain + ending;

/**
 * Goes by spelling alone and never doubles a last consonant: “stop” would give “stoped”, so its
 * forms are written out for `irregular`.
 */
function regular(plain: string): Forms {
  const past = plain.endsWith("e") ? `${plain}d` : ends(plain, "ed");
  // “Finish” gives “finishes” and “guess” gives “guesses”. “Use” ends in “e”, so `ends` makes it
  // “uses”.
  const s = /(?:[sxz]|[cs]h)$/.test(plain) ? `${plain}es` : ends(plain, "s");
  // A single last “e” goes, as in “baking”, but a double one stays. “Die” would become “diing”, so
  // that form, too, is given by hand below.
  return { plain, s, past, done: past, ing: `${plain.replace(/(?<!e)e$/, "")}ing` };
}

/**
 * Takes two to four words: plain, past, done and ing. The “s” form comes from `regular`, so a verb
 * like “go” or “have”, whose “s” form breaks the rules, can't be listed this way.
 */
function irregular(forms: string): Forms {
  // Without a third word, done is the same as past: “bring brought”. To give an ing form, the
  // third word must be there even if it repeats the second: “cost cost cost costing”.
  const [plain = "", past = "", done = past, ing = ""] = forms.split(" ");
  // Later keys win, so what is given must come after the regular forms. An empty `ing` spreads
  // nothing, and “bite” keeps its regular “biting”.
  return { ...regular(plain), past, done, ...(ing && { ing }) };
}

/** Of these, it isn't known what may follow: that is enough to see that a form is wrong, but not that a sentence is right. */
const others: readonly Forms[] = [
  ..."add answer arrive ask bake believe belong borrow brush carry change close complain cry decide enjoy explain finish follow guess happen hope invite look jump kiss move offer open order pack paint park practise promise pull push prepare remember rent repair repeat shout smoke snow start talk thank touch try turn use visit wash whistle worry"
    .split(" ")
    .map(regular),
  ...[
    "begin began begun beginning",
    "bite bit bitten",
    "break broke broken",
    "bring brought",
    "build built",
    "catch caught",
    "choose chose chosen",
    "cost cost cost costing",
    "cut cut cut cutting",
    "die died died dying",
    "draw drew drawn",
    "drive drove driven",
    "fall fell fallen",
    "feel felt",
    "get got got getting",
    "give gave given",
    "grow grew grown",
    "hear heard",
    "hide hid hidden",
    "hold held",
    "keep kept",
    "leave left",
    "lend lent",
    "pay paid",
    "put put put putting",
    "ride rode ridden",
    "run ran run running",
    "sell sold",
    "send sent",
    "sit sat sat sitting",
    "spend spent",
    "stand stood",
    "steal stole stolen",
    "stop stopped stopped stopping",
    "teach taught",
    "tell told",
    "throw threw thrown",
    "wake woke woken",
    "wear wore worn",
    "win won won winning",
  ].map(irregular),
];

/**
 * Drive, enjoy, explain, give and visit are in both lists and so come twice, with the same forms.
 * That changes nothing among a pattern's alternatives, but it would in a count.
 */
export const verbForms: readonly Forms[] = [...verbs, ...others];

/**
 * `clauses.ts` lets these follow “my” and treats them like “he” or “she”. Line breaks do no harm,
 * since `any` trims the text and splits it at any run of blanks.
 */
export const relatives = any(`
  aunt boss boyfriend brother cat colleague cousin dad daughter dog father friend girlfriend grandfather grandma grandmother
  grandpa husband mom mother mum neighbour sister son teacher uncle wife`);
/**
 * Jobs of two words stand outside `any`, which would split “bus driver” into two separate
 * alternatives.
 */
export const jobs = `(?:(?:bus|taxi|truck) driver|english teacher|office worker|shop assistant|${any(`
  accountant architect dentist doctor driver electrician engineer hairdresser housewife journalist lawyer mechanic nurse
  pensioner programmer receptionist student teacher translator waiter waitress`)})`;

/** Things and people that take a mere "s" when there are several. */
export const plainNouns = any(`
  apartment apple aunt bag banana bed bicycle bike bird boat book bridge brother building car castle cat chair
  client colleague colour computer concert cousin cow cup customer daughter dentist doctor dog door driver egg email exam
  farm film flat flower friend game garden girl guest guide guitar horse hotel house idea interview job key kid kitchen
  lake language lesson letter machine magazine market meeting message mirror mountain movie museum name neighbour newspaper
  office orange phone photo picture pig plan plane problem question radio recipe restaurant river robot room roommate rule
  school shirt shop sister sofa son song street student suitcase supermarket table taxi teacher team test ticket tourist
  town train tree trip truck umbrella video village waiter website window word`);
/**
 * Singular only. The last list has nouns that need more than an “s” in the plural, like “baby” and
 * “child”: one that is added here needs its plural written out in `pluralNouns`.
 */
export const nouns = `(?:${relatives}|${plainNouns}|${any("baby bakery balcony box child city company country factory family man party sandwich story woman")})`;
/**
 * The “s” behind the group sorts out words that begin alike: in “planes”, “plan” is tried first,
 * meets an “e” instead of the “s”, and gives way to “plane”.
 */
export const pluralNouns = `(?:${plainNouns}s|${any(`
  babies bakeries balconies boxes children cities companies countries factories families men parents parties people
  sandwiches stories women`)})`;
export const stuff = any("advice equipment furniture homework information luggage money music time");
export const adjectives = any(`
  angry bad beautiful big boring busy cheap clean cold crazy dark difficult easy expensive friendly funny good great happy hot
  hungry ill important late lazy long loud married new nice old quiet ready sad short sick slow small strong tall thirsty
  tired warm young`);
export const comparatives = any(
  "better bigger cheaper colder easier faster happier older shorter smaller taller warmer worse younger",
);

const tens = any("twenty thirty forty fifty sixty seventy eighty ninety");
/**
 * Only what needs a plural: neither “one” nor “1” matches. “Twenty-five” is tried before “twenty”,
 * but `[2-9]` before longer figures, so in “25” it takes just the “2” unless the pattern goes on
 * with something that forces it to try again.
 */
export const number = `(?:${tens}[- ]${any("one two three four five six seven eight nine")}|${any("two three four five six seven eight nine ten twelve fifteen twenty thirty forty fifty")}|[2-9]|[1-9]\\d+)`;
export const day = any("monday tuesday wednesday thursday friday saturday sunday");
export const languages = any("english chinese french german italian japanese russian spanish");
export const places = any(`
  berlin london madrid moscow paris rome tokyo vienna warsaw brazil canada china england france germany india italy japan
  poland russia spain turkey`);
/**
 * The blank after the number does that: in “25 years”, “2” fails before the “5”, and `[1-9]\\d+`
 * takes all of “25”. Single units have their own alternatives, with “a”, “an” or “one”.
 */
export const span = `(?:${number} (?:minute|hour|day|week|month|year)s|an hour|(?:a|one) (?:day|week|month|year))`;
const season = any("spring summer autumn winter");
/**
 * “Week” is tried before “weekend”, so a pattern has to demand the end of a word behind this to
 * take in all of “last weekend”.
 */
export const lately = `(?:yesterday|last (?:night|week|weekend|month|year|${season}|${day}))`;
/** When something was that is over. */
export const over = `(?:${lately}|in (?:19\\d\\d|20[01]\\d)|${span} ago|when i was (?:young|a child|${number}))`;
