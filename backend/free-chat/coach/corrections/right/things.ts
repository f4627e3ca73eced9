/*
 * Makes one table of named phrases about things and people out of short word lists. Each word list
 * is cut into words, `phrasesOf` writes a set of entries for one kind, and `things` merges those
 * sets with the entries written out by hand. A text mentions other entries by their names, as
 * `Close` mentions `Relative`, so a renamed key must be renamed in the texts that use it too,
 * those of the verb tables included. The generated names are put together from a kind and an
 * ending, so a search for `GarmentWords` doesn't lead to the place that makes it.
 */
import { languages } from "../capitals";
import { plural } from "../nouns";
import type { Phrases } from "./phrase-grammar";

/**
 * Cuts only at a comma followed by a space: "ice cream, sushi" gives "ice cream" and "sushi".
 * Without that space two words would stay together as one.
 */
const list = (words: string) => words.split(", ");
/**
 * The bar parts the choices in a phrase text: dog and cat become "dog | cat". A name that stands
 * for a single choice has no bar at all.
 */
const any = (ways: readonly string[]) => ways.join(" | ");

/** What can be counted, by what can be said of it. */
const counted = {
  Family:
    "mother, father, mum, mom, dad, brother, sister, son, daughter, husband, wife, uncle, aunt, cousin, grandmother, grandfather, grandma, grandpa, nephew, niece",
  Friend: "friend, teacher, boss, colleague, neighbour, classmate, roommate, flatmate, girlfriend, boyfriend, student",
  Person: "man, woman, boy, girl, person, doctor, baby, child, tourist, customer, nurse, waiter",
  Animal: "dog, cat, bird, horse, rabbit, hamster, cow, monkey, elephant, turtle, parrot",
  Dish: "apple, banana, orange, egg, sandwich, burger, tomato, potato, biscuit, cookie, pancake, sausage, carrot, onion, strawberry, dumpling",
  Show: "film, movie, video, series, documentary",
  Text: "book, story, letter, email, message, article, newspaper, poem, magazine, comic",
  Song: "song",
  Garment: "shirt, dress, jacket, coat, hat, shoe, sock, sweater, t-shirt, skirt, jumper",
  Object:
    "phone, computer, laptop, tablet, car, bike, bicycle, motorbike, bag, suitcase, key, ticket, umbrella, watch, camera, picture, photo, present, chair, table, bed, lamp, box, cup, glass, pen, pencil, notebook, flower, plant, map, toy, ball, bottle, knife, plate, card, stamp, guitar, piano",
  Home: "house, flat, room, kitchen, apartment, garden",
  Town: "city, town, village",
  Building:
    "restaurant, hotel, supermarket, museum, library, shop, hospital, bank, office, factory, company, cafe, school",
  Event: "meeting, party, exam, lesson, class, concert, wedding, test, appointment, interview, match, trip, holiday",
  Matter: "question, problem, idea, plan, job, game, word, sentence, language, dream, secret, exercise, hobby",
};

/** What can't be counted, or comes only in numbers. */
const uncounted = {
  Dish: "bread, rice, meat, fish, chicken, cheese, fruit, soup, pasta, chocolate, salad, pizza, cake, food, seafood, beef, ice cream, sushi, spaghetti",
  Drink: "water, tea, coffee, milk, juice, beer, wine, green tea, orange juice, hot chocolate",
  Song: "music",
  Matter: "homework, work, information, advice, help, money, time, furniture, luggage",
};

/** What comes only in numbers, but isn't counted. */
const plurals = {
  Dish: "noodles, vegetables, sweets, chips",
  Garment: "clothes, jeans, trousers, glasses",
};

/**
 * Dish, Song and Matter stand in both lists, and the set keeps each of them once. Drink is only in
 * the second, so both lists have to be read. `plurals` isn't read here: a kind named only there
 * would get no entries.
 */
const kinds = [...new Set([...Object.keys(counted), ...Object.keys(uncounted)])];
/**
 * Family is one of them, though `phrasesOf` gives it adjectives of its own before it looks here.
 */
const persons = ["Family", "Friend", "Person"];

/** For each kind, by the example of food: `DishWord` egg, `DishWords` eggs, `DishStuff` rice, `DishKind` what one may like. */
function phrasesOf(kind: string): Phrases {
  const words = list((counted as Record<string, string>)[kind] ?? "<none>");
  // Here most kinds have nothing: for Animal the mark stands in, while Dish gets bread, rice and
  // so on.
  const stuff = list((uncounted as Record<string, string>)[kind] ?? "<none>");
  // Only Dish and Garment have such words. They are kept apart from `words` because they are
  // plural already and must not go through `plural` again.
  const several = list((plurals as Record<string, string>)[kind] ?? "<none>");
  // Picks the name of the adjectives that fit the kind. Family has to be asked first, since
  // `persons` holds it as well: the other way round it would get `Liked` and lose "younger" and
  // "older". So `FamilyOne` begins with "My Kin? FamilyWord", `FriendOne` with "Which Liked?
  // FriendWord", and `AnimalOne` with "Which Quality? AnimalWord".
  const quality =
    kind === "Family"
      ? "Kin"
      : persons.includes(kind)
        ? "Liked"
        : kind === "Matter" || kind === "Event"
          ? "Sort"
          : "Quality";
  // The entries lead downwards only: the kind to its `Each`, that to `One`, `Many` or `Some`, and
  // those to the bare words. Nothing among them leads back up, so "DishEach and DishEach" joins
  // two dishes and no more. One way down from `Dish` is `DishEach`, `DishOne`, "Which Quality?
  // DishWord", and in the end "this cheap egg". `map` also hands `plural` the index of the word,
  // so a second parameter added there would be filled without notice.
  return {
    [`${kind}Word`]: any(words),
    [`${kind}Words`]: any(words.map(plural)),
    [`${kind}Stuff`]: any(stuff),
    [`${kind}One`]: `${kind === "Family" ? "My" : "Which"} ${quality}? ${kind}Word | one of my ${kind}Words`,
    [`${kind}Many`]: `${kind === "Family" ? "My" : "Count?"} ${quality}? ${kind}Words`,
    [`${kind}Some`]: `Amount? ${kind}Stuff | Several? ${kind}Several`,
    [`${kind}Several`]: any(several),
    [kind]: `${kind}Each | ${kind}Each and ${kind}Each`,
    [`${kind}Each`]: `${kind}One | ${kind}Many | ${kind}Some`,
    // No article here: "I like the cats" speaks of certain cats, and hardly anybody means that.
    [`${kind}Kind`]: `Old? ${kind}Words | ${kind}Stuff | ${kind}Several`,
  };
}

/**
 * The generated entries come first, so an entry written below with the same name would replace the
 * generated one silently. `Object.assign` with a spread list returns `any`, so the compiler
 * doesn't check what is merged in here.
 */
export const things: Phrases = {
  ...Object.assign({}, ...kinds.map(phrasesOf)),

  My: "my | your | his | her | our | their",
  Which: "a | an | the | this | that | another | one | My",
  Number:
    "two | three | four | five | six | seven | eight | nine | ten | eleven | twelve | fifteen | twenty | thirty | forty | fifty | sixty | <number>",
  Count:
    "My | these | those | some | any | many | several | no | a few | a lot of | so many | too many | all my | Number | My Number",
  Amount: "My | this | some | any | no | a lot of | a little | too much | so much",
  Several: "My | these | those | some | any | a lot of | too many | so many | new | My new",
  Old: "old | new | small | big | funny | good",
  Quality:
    "interesting | funny | new | old | nice | small | big | good | beautiful | cheap | expensive | great | very Size",
  Size: "nice | small | big | good | old | beautiful | expensive | cheap | interesting | funny",
  Kin: "younger | older | little | big",
  Liked: "good | old | new",
  Sort: "new | good | difficult | easy | big | important | small | very Weight",
  Weight: "good | difficult | easy | big | important",

  Relative:
    "My Kin? FamilyWord | My Liked? FriendWord | My best friend | one of my FriendWords | My FriendWord <name> | My FamilyWord <name>",
  Relatives:
    "My Liked? FriendWords | My best friends | My Kin? FamilyWords | My parents | My grandparents | My children | My FamilyWord and My FamilyWord",
  Whom: "me | you | him | her | us | them | everybody | somebody | anybody | nobody | Close | Stranger",
  Close: "Relative | Relatives | My family | <name>",
  Stranger:
    "a FriendWord | a PersonWord | Count PersonWords | Count FriendWords | FriendWords | the FriendWord | a lot of people",
  It: "it | this | that | them | everything | something | anything | nothing",
  Belonging: "It | Thing1 | Thing1 and Thing1",
  Thing1: "ObjectEach | GarmentEach | TextEach",

  Favourite: "FavouriteThing | FavouriteThing and FavouriteThing",
  FavouriteThing:
    "AnimalKind | DishKind | DrinkKind | ShowKind | TextKind | ObjectKind | SongKind | GarmentKind | Cuisine food | Sport | Language | My job | My work | My family | My FriendWords | My TownWord | My HomeWord | My MatterWord | My Liked? FriendWord | this SongWord | this ShowWord | this TextWord | this TownWord | that ShowWord | nature | art | Season | Days | children",
  Season: "summer | winter | spring | autumn",
  Language: "LanguageName | LanguageName and LanguageName",
  LanguageName: any(languages),
  Cuisine: any(languages),
  Sport: "football | tennis | table tennis | basketball | volleyball | badminton | chess | golf | baseball | rugby",
  Instrument: "guitar | piano | violin | drums",
  Subject: "history | maths | biology | physics | chemistry | medicine | law | economics | art | Language",
  Job: "student | teacher | engineer | doctor | nurse | driver | manager | programmer | waiter | waitress | lawyer | designer | accountant | cook | artist | dentist | farmer | housewife | journalist | writer | singer | architect | pilot",
  Ride: "bus | train | car | bike | plane | taxi | tram | boat | metro | underground",
  Meal: "breakfast | lunch | dinner",
};
