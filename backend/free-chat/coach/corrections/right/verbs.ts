/*
 * Lists which words can follow which verb, sorted by what a sentence can do with the verb: repeat,
 * go on for years, simply be so, or be said of a thing. The texts use entries of `things`, such as
 * `Whom`, `Belonging` and `AnimalOne`, together with those of `besideVerbs`, such as `Topic` and
 * `Mood`, so a change of name there reaches into these tables. One verb may stand in several
 * tables with different endings: `work` has "hard" in `activities`, `Workplace` in `lasting` and
 * "well" in `happenings`. Spread into one object, the later table would wipe out the endings of
 * the earlier one.
 */
import type { Phrases } from "./phrase-grammar";

/**
 * The key is the plain verb and the value holds its endings, parted by bars. `agree`, `know`,
 * `remember` and `understand` begin with a blank choice, which lets them end right after the verb.
 * Any string is accepted as a key, so the compiler doesn't notice a misspelt verb, nor a lookup
 * that finds nothing: `alone` holds "draw" and "relax", which have no entry in any of these
 * tables. A value is plain text to the compiler too, so a misspelt name such as "DishWrd" passes
 * unnoticed.
 */
type Verbs = Readonly<Record<string, string>>;

/** What people do, with the words that may follow. The place can be added to each. */
export const activities: Verbs = {
  buy: "Belonging | Dish | Drink | Belonging for Whom | AnimalOne",
  clean: "HomeOne | the ObjectWord | it",
  cook: "Dish | Meal | for Whom | Meal for Whom | well | very well",
  cry: "a lot",
  dance: "a lot | well | very well | all night",
  do: "My homework | the homework | yoga | sport | the shopping | the housework | the dishes | exercise | nothing | anything | a lot of sport",
  drink: "Drink | a cup of Drink | a glass of Drink | Number cups of Drink | It",
  eat: "Dish | Meal | Meal with Whom | Dish for Meal | Dish with Whom | out | It | too much",
  find: "Belonging | a Quality? job",
  have: "Meal | Dish for Meal | Meal with Whom | fun | a lot of fun | a good time | a great time | a party | a party with Whom",
  laugh: "a lot",
  learn: "Language | languages | new words | a lot | to Skill | a lot of Sort? words | a new song | how to Skill",
  listen: "to Song | to Whom | to podcasts | to the radio | to the news",
  look: "for My ObjectWord | for My ObjectWords | for a Quality? job | for a Quality? HomeWord",
  lose: "My ObjectWord | My ObjectWords | My job | My GarmentWord",
  make: "Dish | Meal | coffee | tea | plans | a mistake | a lot of mistakes | new friends | a lot of friends",
  meet: "Whom | Whom at Clock | on Day | at Clock",
  play: "Sport | Sport and Sport | cards | games | computer games | video games | the Instrument | with Whom | with My AnimalWord | Sport with Whom | Sport very well | the Instrument very well",
  read: "Text | the news | a lot | It | Text in Language",
  run: "fast | very fast | a lot",
  see: "Whom | Show | Animal | It",
  sing: "Song | well | very well | a lot",
  sleep: "more | well | badly | very well | a lot | for Number hours | Number hours | very little",
  speak:
    "Language | Number languages | Language well | Language very well | Language badly | Language very badly | good Language | very good Language | Language fluently | to Whom | Language with Whom | a little Language | very fast",
  study: "Subject | hard | for My exam | for an exam | a lot | Subject | Subject with Whom",
  swim: "well | very well | a lot | fast",
  talk: "to Whom | to Whom about Topic | about Topic | a lot | with Whom | with Whom about Topic",
  wait: "for Whom | for the Ride | for a taxi | for Span",
  walk: "a lot | My dog",
  watch:
    "tv | television | Show | Sport | It | a Sport match | Show on tv | Show with Whom | tv with Whom | a very interesting ShowWord",
  wear: "Garment",
  work: "hard | a lot | too much | very hard",
  write: "Text | a TextWord to Whom | Text in Language | in Language | to Whom",
};

/** Verbs that can stand by themselves. */
export const alone: readonly string[] =
  "cook cry dance draw drive eat laugh read relax run sing sleep study swim talk travel walk work".split(" ");

/** What people do, where a place is said already or none fits. */
export const movements: Verbs = {
  arrive: "here | there | late | early | home | at work | at school | at the Spot | in Country",
  ask: "Whom | Whom for help | Whom a question | a lot of questions | a question",
  bring: "Whom Object | Object | Whom a cup of Drink",
  call: "Whom",
  come: "home | here | to My house | to work | to school | to Country | home late | home early | back",
  discuss: "It | the plan | the problem | politics",
  drive:
    "Whither | a Quality? car | a Quality? bus | a taxi | very fast | well | very well | Whom to the Spot | Whom home",
  explain: "It | It to Whom | this word to Whom | the Lesson | the Lesson to Whom",
  fall: "asleep | in love",
  feel: "better today | Mood | very Mood | much better",
  finish: "work | school | My homework | My work | work at Clock | Act.ing | the TextWord",
  forget: "My ObjectWord | it | My homework | to Act.plain",
  get: "up | up early | up late | up at Clock | married | home | home late | home early",
  give: "Whom Object | Whom Text | Object to Whom | Text to Whom | Whom some advice | Whom good advice | Whom some money | Whom some food | Whom a lot of work | Whom too much work",
  go: "Whither | Whither by Ride | Whither on foot | Whither with Whom | out | out with Whom | for a walk | for a run | Hobby | Hobby with Whom | on holiday | on holiday with Whom | home early | home late | to bed early | to bed late",
  help: "Whom | Whom with My homework | Whom with the homework | Whom a lot | Whom in the kitchen",
  leave: "home | work | the house | the office | home at Clock | My job",
  move: "house | to Country | to a Quality? TownWord | to a Quality? HomeWord",
  pay: "the bill | for it | by card",
  say: "yes | no | hello | hello to Whom | goodbye | sorry | thank you | nothing | anything",
  send: "Whom a TextWord | Whom a photo | Whom some photos | a TextWord to Whom",
  spend:
    "time with Whom | a lot of time with Whom | a lot of money | too much money | a lot of money on clothes | a lot of money on food | the weekend with Whom",
  start: "work | school | work at Clock | a new job | Act.ing",
  stay: "at home | at home with Whom | in bed | here | there | with Whom | in a Quality? hotel | up late",
  take: "the Ride | a taxi | a photo | photos | a lot of photos | a shower | a break | the Ride Whither | My dog for a walk | My medicine",
  teach: "Subject | Whom Subject | Whom to Skill",
  tell: "Whom about Topic | Whom about My day | Whom a Quality? story | Whom the truth | Whom everything",
  travel: "to Country | to Country by Ride | by Ride | to Country with Whom | a lot | with Whom | around the world",
  visit: "Whom | Country | a museum | the museum | Whom in Country",
  wake: "up | up early | up late | up at Clock",
  wash: "the dishes | My hair | My hands | My clothes | the car | My car",
};

/** What lasts: it can be told of years. */
export const lasting: Verbs = {
  learn: "Language",
  live: "Dwelling | alone Dwelling | with Whom Dwelling | with Whom | alone | Dwelling with Whom | Dwelling with Whom and My AnimalWord",
  stay: "Dwelling",
  study: "Subject",
  work: "Workplace | from Day to Day",
};

/** What people are, have, like and think: it neither goes on nor repeats. */
export const states: Verbs = {
  agree: " | with Whom | with that | about that",
  belong: "to Whom",
  come: "from Country",
  enjoy: "Act.ing | it | My work | My job | the ShowWord | the TextWord | the food | the party",
  hate: "Favourite | It | Act.ing",
  have: "Owned | Owned and Owned | Illness | MatterEach | a Sort? Duty | Duties | free time | a lot of free time | enough time | enough money | time for Whom | an idea | to Act.plain",
  hope: "to Act.plain | Opinion | that Opinion",
  know: " | it | Language | Language very well | the answer | the way | My FriendWords | nothing about it | anything about it | a lot about Topic | how to Skill",
  like: "Favourite | Favourite very much | FavouriteThing more than FavouriteThing | It | It very much | Whom | Act.ing | to Pastime | Favourite and Act.ing | Act.ing and Act.ing",
  love: "Favourite | It | Whom | Act.ing | to Act.plain",
  miss: "Whom | Whom a lot | Whom so much | Whom very much | My country",
  need: "Object | Garment | Drink | MatterSome | a new job | Whom | to Act.plain | more time | more money",
  prefer: "FavouriteThing | FavouriteThing to FavouriteThing | Act.ing",
  remember: " | it | Whom | My name | everything | that day",
  think: "so | about Topic | Opinion | that Opinion",
  try: "to Act.plain",
  understand: " | It | Whom | the question | this word | Language | the TextWord | the ShowWord",
  want: "Belonging | Dish | Drink | AnimalOne | a new job | to Act.plain | to be a Job | to be an Job | to be a Good Job | to live Dwelling | to work Workplace | to have Owned | Whom to Act.plain",
};

/** What things do. */
export const happenings: Verbs = {
  belong: "to Whom",
  close: "at Clock | early | late",
  cost: "Number euros | Number dollars | too much | a lot | a lot of money",
  depend: "on It | on the weather | on the day | on the price | on the traffic | on My work | on My boss | on Whom",
  finish: "at Clock | early | late",
  help: "Whom | Whom a lot",
  leave: "at Clock",
  look: "good | nice | beautiful | great | old | new | expensive",
  make: "Whom Mood",
  open: "at Clock | early | late",
  smell: "good | bad | nice",
  start: "at Clock | early | late",
  take: "Span | too long | a lot of time",
  taste: "good | bad | nice | great",
  work: "well | very well",
};

/** Words that only these verbs need. */
export const besideVerbs: Phrases = {
  Skill:
    "cook | swim | drive | dance | sing | play the Instrument | play Sport | speak Language | say it | say this | write in Language | ride a bike",
  Pastime:
    "cook | dance | draw | read | run | sing | sleep | swim | travel | walk | play Sport | play with Whom | play the Instrument | listen to music | watch tv | watch ShowWords | read TextWords",
  Duty: "meeting | exam | lesson | class | test | appointment | interview | party",
  Duties: "meetings | exams | lessons | classes | tests | a lot of meetings | Number meetings",
  Topic:
    "My holiday | My holidays | it | work | school | politics | music | films | books | history | Sport | My job | My country | Country | everything | the weather | Close",
  Hobby: "shopping | swimming | running | fishing | camping | dancing | hiking | skiing | cycling",
  Lesson: "word | sentence | question | problem | rule | exercise | homework | plan",
  Mood: "happy | sad | tired | angry | better | nervous | hungry | lonely",
  Owned:
    "a Quality? AnimalWord called <name> | Animal | a Kin? FamilyWord | one FamilyWord | Number FamilyWords | no FamilyWords | a Liked? FriendWord | Count FriendWords | a child | children | Number children | no children | Object | Garment | Text | a Quality? HomeWord | a big family | a small family | long hair | short hair",
  Illness: "a cold | a headache | a fever | a cough",
};
