/*
 * Puts together the whole grammar of simple English, as one table of phrase texts that the phrase
 * grammar reads. Verbs are first written out in each form with what may follow them; then the same
 * clause patterns are filled in for three kinds of subject, so that verb and subject agree. The
 * sentences at the end join these clauses into statements and questions, with Sentence as the
 * root. Phrases refer to each other by name, so their order doesn't matter, except that the last
 * of two phrases with the same name wins.
 */
import { done, gerund, past, thirdPerson } from "../verb-forms";
import { descriptions } from "./descriptions";
import type { Phrases } from "./phrase-grammar";
import { placesAndTimes } from "./places-and-times";
import { things } from "./things";
import { activities, alone, besideVerbs, happenings, lasting, movements, states } from "./verbs";

/**
 * The keys become the endings of phrase names, such as Act.past, and the subjects pick "plain" or
 * "third" by them, so a renamed key must be renamed in every pattern, too. A function here must
 * give back one way of writing the verb: its result is put into the text before that is split, and
 * a "|" inside would leave the words that follow to the last variant only. The clauses also call
 * these functions directly, to get the right form of "have" before "to".
 */
const forms = { plain: (verb: string) => verb, third: thirdPerson, past, done, ing: gerund };
/**
 * Taken from the keys above, so that a form can't be asked for that has no function. The phrase
 * names built from it are plain text, though, and a wrong one shows only when the grammar is
 * built.
 */
type Form = keyof typeof forms;

/**
 * Each string may hold several ways itself, since there are no brackets and all of them end up
 * side by side. Their order doesn't change what is accepted, because the grammar follows every
 * way, and a repeated one does no harm. An empty string does: it becomes a way without words,
 * which fits anywhere, so that a phrase could be left out where it is required.
 */
const any = (ways: readonly string[]) => ways.join(" | ");

/** Verbs in one form, each with all that may follow it. */
function inForm(form: Form, verbs: Readonly<Record<string, string>>, more = ""): string {
  // The verb has to be repeated before each rest, as "|" reaches across the whole text. In the
  // plain form, "eat" with the rests "Meal | it" and the addition "Where?" gives "eat Meal Where?"
  // and "eat it Where?"; without the split, "it Where?" would stand there without a verb. Extra
  // spaces from an empty rest or addition don't matter, since the grammar only picks out what lies
  // between them.
  const ways = Object.entries(verbs).flatMap(([verb, rests]) =>
    rests.split("|").map((rest) => `${forms[form](verb)} ${rest} ${more}`),
  );
  // A table without verbs would give an empty text here, and with it a phrase that is satisfied by
  // no words at all, so each table needs at least one verb.
  return any(ways);
}

/**
 * Makes four phrases for each of the five forms, twenty in all, whose names differ by the form and
 * so don't overwrite each other when they are merged. Lasting verbs are entered twice: in Act they
 * behave like other verbs, while Last lets patterns such as "Last.past for Span" or "been Last.ing
 * for Span" take them alone. Only activities and the verbs that stand alone get an optional Where
 * added. A new kind of verb must be added to one of these lists, or no clause can reach it.
 */
const verbPhrases = (Object.keys(forms) as Form[]).map(
  (form): Phrases => ({
    [`Act.${form}`]: any([
      inForm(form, activities, "Where?"),
      inForm(form, movements),
      inForm(form, lasting),
      ...alone.map((verb) => `${forms[form](verb)} Where?`),
    ]),
    [`Be.${form}`]: inForm(form, states),
    [`Happen.${form}`]: inForm(form, happenings),
    [`Last.${form}`]: inForm(form, lasting),
  }),
);

/** Whom and what a sentence can speak of, with the verbs that fit. */
const subjects = {
  I: { who: "i", what: "<none>", is: "am", was: "was", has: "have", does: "do", form: "plain", being: "BeingOne" },
  One: {
    who: "he | she | <name> | Relative | the FriendWord | the PersonWord | the AnimalWord | My family | everybody | everyone",
    what: "it | this | that | this one | <name> | Thing",
    is: "is",
    was: "was",
    has: "has",
    does: "does",
    form: "third",
    being: "BeingOne",
  },
  Many: {
    who: "we | you | they | Relatives | Relative and i | Relatives and i | <name> and i | <name> and <name> | people | people in My country | the people here | the people in My TownWord | the people in My country | children",
    what: "they | these | Things",
    is: "are",
    was: "were",
    has: "have",
    does: "do",
    form: "plain",
    being: "BeingMany",
  },
} as const;

/** What can be said of each, now and in the past. */
const clauses = Object.entries(subjects).map(
  ([name, { who, what, is, was, has, does, form, being }]): Phrases => ({
    [`Who${name}`]: who,
    [`What${name}`]: what,
    [`Now${name}`]: any([
      `Who${name} Often? Act.${form} Habit?`,
      `Who${name} Often? Act.${form} and Act.${form} Habit?`,
      `Who${name} Really? Be.${form}`,
      `Who${name} still Last.${form}`,
      `Who${name} ${does} not Act.plain Habit?`,
      `Who${name} ${does} not Be.plain`,
      `Who${name} ${does} not have much Much`,
      `Who${name} ${does} not have Enough to Act.plain`,
      `Who${name} ${has} Ahead OnThatDay`,
      `Who${name} ${is} not? Often? ${being} Present?`,
      `Who${name} ${is} not? Act.ing Present?`,
      `Who${name} ${is} Act.ing Later`,
      `Who${name} ${forms[form]("have")} to Act.plain Later?`,
      `Who${name} ${is} not? going to Act.plain Later?`,
      `Who${name} Modal not? Act.plain Later?`,
      `Who${name} Modal not? come Later?`,
      `Who${name} would like to Act.plain Later?`,
      `Who${name} ${has} Since`,
      `Who${name} ${has} not? got Owned`,
      `Who${name} ${has} Ever Act.done`,
      `Who${name} ${is} looking forward to Awaited`,
      `What${name} ${has} Contents`,
      `What${name} Often? Happen.${form}`,
      `What${name} ${does} not Happen.plain`,
      `What${name} will not? Happen.plain Later?`,
      `What${name} ${is} not? Often? Seeming Present?`,
    ]),
    [`Soon${name}`]: any([
      `Who${name} ${has} Ahead`,
      `Who${name} ${is} not? Act.ing`,
      `Who${name} ${is} not? going to Act.plain`,
      `Who${name} ${forms[form]("have")} to Act.plain`,
      `Who${name} will not? Act.plain`,
    ]),
    [`Past${name}`]: any([
      `Who${name} Act.past ThatTime?`,
      `Who${name} Act.past and Act.past ThatTime?`,
      `Who${name} Last.past for Span`,
      `Who${name} Be.past ThatTime?`,
      `Who${name} did not Act.plain ThatTime?`,
      `Who${name} did not Be.plain`,
      `Who${name} ${was} not? ${being} ThatTime?`,
      `Who${name} ${was} Act.ing ThatTime?`,
      `Who${name} ${was} born in Birth`,
      `Who${name} used to Act.plain`,
      `Who${name} could not Act.plain ThatTime?`,
      `What${name} Happen.past`,
      `What${name} did not Happen.plain`,
      `What${name} ${was} not? Seeming ThatTime?`,
    ]),
    [`Asked${name}`]: any([
      `${does} Who${name} Act.plain Habit?`,
      `${does} Who${name} Be.plain`,
      `did Who${name} Act.plain ThatTime?`,
      `${is} Who${name} ${being}`,
      `${is} What${name} Seeming`,
    ]),
  }),
);

const sentences: Phrases = {
  Often: "always | often | usually | sometimes | never | also",
  Lasting: "ill | sick | here | there | married | in Country | at home",
  Start: "<year> | Day | yesterday | last Lately",
  Ever: "never | already | just",
  Really: "really | also | still",
  Birth: "Country | <year> | Month | a Size TownWord | a TownWord near Country",
  OnThatDay:
    "today | tomorrow | tomorrow morning | next week | on Day | this week | in the morning | in the afternoon | at Clock",
  Awaited: "it | seeing Whom | My holiday | the party | the weekend | meeting Whom",
  Modal: "can | will | must | should | could",
  Much: "time | money | work | homework | free time",
  Contents: "many parks | a lot of parks | a Quality? garden | Number rooms | many shops | a lot of shops",
  Enough: "time | enough time | money | enough money",
  Ahead:
    "a Sort? Duty | an exam | an appointment | an interview | an important Duty | Duties | a lot of work | a lot of homework | free time",
  Since:
    "Last.done for Span | Last.done since <year> | been Last.ing for Span | been Last.ing since <year> | been waiting for Span | been waiting for Whom for Span | known Whom for Span | been Lasting for Span | been Lasting since Start | been to Country | never been to Country | already done My homework | already eaten | just eaten",
  Thing:
    "the Shown | My ObjectWord | My GarmentWord | My HomeWord | My job | My work | My TownWord | My country | My family | this Shown | the weather | the food | the traffic | the bus | the train | LanguageName | Sport",
  Shown:
    "ShowWord | TextWord | SongWord | HomeWord | BuildingWord | EventWord | TownWord | ObjectWord | GarmentWord | MatterWord",
  Things: "My ObjectWords | My GarmentWords | these ObjectWords | these GarmentWords | these TextWords | the shops",

  It2: "it is Weather | it is very Weather | it is Weather in Country | it is Weather in My Region | it is very Weather in My Region | it is raining Present? | it is snowing Present? | it depends | it rains a lot | it rains a lot in Country | it often rains | it is a Naming2 | it is a nice day | it is a beautiful day | it is not? Worth to Act.plain | it is very Worth to Act.plain | this is Naming | that is Naming | it is Naming | it is Clock",
  It3: "it was Weather ThatTime? | it was very Weather ThatTime? | it was raining | it rained ThatTime? | it snowed ThatTime? | it was Naming | that was Naming",
  Worth: "important | difficult | easy | nice | good | fun | expensive | dangerous",
  Naming2: "long way | long story | pity",
  Region: "city | country | town | village",
  Calling:
    "My name is <name> | My FamilyWord 's name is <name> | My FriendWord 's name is <name> | My AnimalWord 's name is <name> | My AnimalWord is called <name> | My favourite Topmost is Favourite | My favourite Work is <name> | My hobby is Act.ing | My hobbies are Act.ing and Act.ing | My LanguageName is Poor",
  Work: "film | book | song | series | singer | city",
  Topmost: "food | sport | season | animal | drink | colour | subject",
  Poor: "good | bad | not very good | not good | very bad | getting better",
  There:
    "there is a Quality? BuildingWord Around? | there is a Quality? ObjectWord Around? | there is one BuildingWord Around? | there is a lot of Amounts Around? | there is no Amounts Around? | there is a park Around? | there are Plenty PlentyOf Around?",
  ThereWas: "there was a lot of Amounts Around? | there were Plenty PlentyOf Around? | there was a problem",
  Amounts: "traffic | water | food | noise | work | snow",
  Plenty: "many | a lot of | Number | some | no | a few | fewer | too many",
  PlentyOf:
    "people | BuildingWords | ObjectWords | PersonWords | AnimalWords | DishWords | parks | cars | trees | mountains | tourists",
  Around: "now | Where | in the morning | in my family | in my room | on the table",

  Now: "NowI | NowOne | NowMany | It2 | Calling | There",
  Past: "PastI | PastOne | PastMany | It3 | ThereWas",
  Planned: "SoonI | SoonOne | SoonMany",
  Opinion: "NowOne | NowMany | It2",
  Usually:
    "Repeated | sometimes | usually | in the morning | in the evening | in the afternoon | at night | at the weekend | in Season | in Country | in My country | in my free time | on Day",
  Young: "when i was young | when i was a child | when i was Number",
  Told: any([
    "Now | Past | Usually ,? Now | Then ,? Past | Later ,? Planned",
    "Now ,? Link Now | Past ,? Link Past | Usually ,? Now ,? and Now | Then ,? Past ,? Link Past",
    "Young ,? Past | Past Young | Now ,? but Past | Now ,? because Past",
    "Now ,? and Now ,? and Now | Hello ,? Now | Hello ,? Now ,? and Now | Hello ,? i am <name> | Hello ,? i am <name> and Now",
    "Now because of Reason | Past because of Reason",
    "yes , Now | no , Now | sorry , Now | yes , Past | no , Past | sorry , Past | because Now | because Past | i do not know | i do not know where Sought is | i do not know what Unclear means | i agree | i hope so | i hope not | Polite",
  ]),
  Hello: "hi | hello",
  Link: "and | but | so | because",
  Reason: "the weather | the traffic | the rain | My work | My job | My family | My children",
  Polite: any([
    "thank you | thanks | Fine , thank you | Fine , thanks | yes , please | no , thank you | no , thanks",
    "yes , i do | no , i do not | yes , i am | no , i am not | yes , of course | of course | nice to meet you",
    "thank you for your help | thank you very much | have a nice day | have a good day | have a nice weekend",
    "good morning | good evening | good night | see you tomorrow | see you later | see you soon",
  ]),
  Fine: "i am fine | i am good | i am very well",
  Asked: "Question | Request | Request please | Request , please",
  Request: any([
    "can you Act.plain | could you Act.plain | can i Act.plain | can you repeat that | can you say Saying again | can you correct me",
    "can you tell me where Sought is | can you tell me what Unclear means",
  ]),
  Question: any([
    "AskedI | AskedOne | AskedMany",
    "how do you say Unknown | what does Unclear mean | how do you spell Unknown | what do you What | where do you Place3 | how are you Present? | what is your name",
    "how old are you | where are you from | what time is it | what is My favourite Topmost | what is My favourite Work",
    "have you ever been to Country | why are you learning Language",
    "what are you doing Present? | what did you do Then? | how much is it | how much does it cost | how is the weather Present?",
    "where is Sought | do you know where Sought is | do you know what Unclear means",
  ]),
  Saying: "it | that",
  Sought: "the Spot | My ObjectWord",
  What: "think | like | do | want | do Habit | mean | eat for Meal",
  Place3: "live | work | come from | study",
  Unclear: "<foreign> | it | this | that | this word",
  Unknown: "<foreign> | this | that | this word | <foreign> in LanguageName | this in LanguageName",
  Sentence: "Told <end>? | Asked <question>",
};

/** Simple English, with all that it is made of. */
export const statements: Phrases = {
  ...things,
  ...placesAndTimes,
  ...besideVerbs,
  ...descriptions,
  ...Object.assign({}, ...verbPhrases, ...clauses),
  ...sentences,
};
