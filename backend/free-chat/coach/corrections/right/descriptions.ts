/*
 * Lists what can follow a form of "be". Persons take Being, in BeingOne or BeingMany by their
 * number, and things take Seeming; the subjects in the statements choose between them. Weather and
 * Naming serve sentences with "it", "this" and "that". Names that aren't defined here come from
 * the other tables, and the grammar throws while it is built if one is found in none.
 */
import type { Phrases } from "./phrase-grammar";

/**
 * Spliced in as text, so it may only stand where a whole way can stand. "Very" right before it
 * would belong to "happy" alone, and that is why VeryPerson wraps the list.
 */
const feelings =
  "happy | sad | tired | ill | sick | busy | hungry | thirsty | angry | late | nervous | bored | cold | hot | worried | surprised";
/**
 * Kept apart from the feelings because Character is also used by itself, as in "friendly in My
 * country".
 */
const characters =
  "nice | kind | funny | friendly | tall | short | young | old | clever | shy | quiet | polite | lazy | strong | beautiful";
/**
 * For things, so "expensive" is no way of Being and "tired" none of Seeming. Quality2 wraps the
 * list to follow Very; "delicious" stands outside it in Seeming, so "very delicious" isn't
 * accepted there.
 */
const qualities =
  "good | bad | nice | new | old | big | small | cheap | expensive | easy | difficult | important | interesting | boring | beautiful | long | short | different | clean | dirty | quiet | cold | hot | warm | funny | useful";

/** What somebody or something is. */
export const descriptions: Phrases = {
  Very: "very | really | so | too | quite | a bit | a little",
  Character: characters,
  /** Of anybody. */
  Being: `Very? VeryPerson and VeryPerson | ${feelings} | ready | free | free Later | fine | well | Character | married | single | vegetarian | Origin | Very VeryPerson | from Country | Where | Where with Whom | with Whom | Number | Number years old | good at Talent | very good at Talent | bad at Talent | interested in Interest | very interested in Interest | afraid of AnimalWords | married to Whom | proud of Whom | Taller than Whom | here to Act.plain | on holiday | on holiday in Country | in Country on holiday`,
  VeryPerson: `${feelings} | ${characters}`,
  Origin: "LanguageOrigin | american | mexican | indian | brazilian",
  LanguageOrigin:
    "chinese | japanese | korean | spanish | french | german | italian | russian | english | turkish | portuguese",
  BeingOne: "Being | a Job | an Job | a Good Job | My Liked? FriendWord | My FamilyWord | a Good person",
  BeingMany:
    "Being | Character in My TownWord | Character in My country | very Character in My country | My Liked? FriendWords | FriendWords | good FriendWords | JobWords",
  JobWords: "students | teachers | engineers | doctors | nurses",
  Good: "good | great | very good | nice | very nice | kind | very kind | funny | famous",
  Talent: "maths | cooking | sports | singing | dancing | drawing | languages | Language | Sport",
  Interest:
    "history | art | music | politics | films | books | cooking | science | computers | Language | Sport | Cuisine food",
  Taller: "taller | older | younger | stronger | happier | shorter | faster",

  /** Of anything. */
  Seeming: `${qualities} | great | delicious | closed | open | fun | true | possible | free | fine | Very Quality2 | Place2 | Bigger | Bigger than Rival | important to Whom | important for Whom | very important to Whom | very important for Whom | difficult for Whom | very difficult for Whom`,
  Quality2: qualities,
  Place2: "in Country | here | there | at home | near the Spot | near My house | near here | on the table | in My bag",
  Bigger:
    "bigger | smaller | cheaper | easier | better | worse | older | nicer | faster | longer | shorter | colder | warmer | hotter | more expensive | more interesting | more difficult | more important | more beautiful",
  Rival: "that | that one | the old one | the other one | My ObjectWord | My HomeWord | Country",
  Naming:
    "My Liked? FriendWord | My FamilyWord | My ObjectWord | a Good Named | a Quality? Named | a Sort? Issue | a Sort? EventWord",
  Named: "ShowWord | TextWord | SongWord | TownWord | BuildingWord | HomeWord | ObjectWord",
  Issue: "MatterWord",
  Weather: "cold | hot | warm | sunny | windy | cloudy | rainy | nice",
};
