/** Words that name neither a person nor a place, though learners write them with a capital, too. */
const ordinary = new Set(
  [
    // Small words.
    `a an and from here his her it my no nobody not nothing one our that the their there this to your`,
    // Times and numbers.
    `monday tuesday wednesday thursday friday saturday sunday christmas easter again anytime back later maybe
    morning night now soon today tomorrow tonight yesterday twenty thirty forty fifty`,
    // Peoples and beliefs.
    `african american arabic argentinian asian australian austrian belgian brazilian british buddhist bulgarian
    canadian catholic chilean chinese colombian croatian czech danish dutch egyptian english european finnish
    french german greek hindu human hungarian indian indonesian iranian irish israeli italian japanese jewish
    korean latin mexican moroccan muslim nigerian norwegian pakistani peruvian polish portuguese protestant
    romanian russian scottish serbian spanish swedish swiss syrian thai turkish ukrainian vegan vegetarian
    vietnamese welsh`,
    // Persons.
    `aunt auntie baby boss brother dad darling doctor engineer father friend grandma grandpa madam miss mom
    mother mum nurse professor sir sister student teacher uncle`,
    // Qualities.
    `afraid alone angry bad big bored boring busy cold common constant cool crazy cute difficult divorced done
    east easy fat fine foreign free funny glad gone good great happy hard hungry ill important known late lazy
    long lost lovely lucky married missing modern new nice normal north northern ok okay old open outside
    popular pregnant private rare ready religious right sad secret short shy sick simple single sleepy slow
    sorry south southern special strange strong stupid sure taken tired traditional typical ugly unique unusual
    weird well west worried wrong young`,
    // What one can live in or come from, and no place on a map.
    `accounting apartment bed block breakfast building center centre chaos church city comfort country
    countryside danger darkness dinner dormitory dreams fear flat floor football freedom garden harmony heaven
    hell holiday home hope hospital hostel hotel house joy love lunch luxury marketing misery moment nature
    noise office pain paradise past peace poverty prison room school shopping silence solitude stress style tent
    town training university village work`,
  ].flatMap((words) => words.split(/\s+/)),
);
/** "Useful", "Interested". */
const describes = /^(?:.|\w{3,}(?:able|ful|less|ous|sed|ted))$/;

const capital = "\\p{Lu}[\\p{L}\\p{M}'-]*\\.?";
const capitals = new RegExp(
  `^(?:[Tt]he )?${capital}(?: (?:(?:al|bin|da|de|del|di|la|of|upon|van|von) )*${capital})*$`,
  "u",
);
const otherScript = /^(?!\p{Script=Latin})[\p{L}\p{M}]+$/u;

const withCapitals = (text: string) => text.replace(/(?<=^| )\p{L}/gu, (letter) => letter.toUpperCase());

/** The text, if it is a name with capitals, or in a script that has none, and nothing else. */
export function properName(text: string): string | undefined {
  const isOrdinary = (word: string) => ordinary.has(word) || describes.test(word);
  if (text.toLowerCase().split(" ").every(isOrdinary)) return undefined;
  // Of "DANIEL" and "USA", only one is an abbreviation.
  if (capitals.test(text)) return text.replace(/(?<=\p{Lu})\p{Lu}{3,}/gu, (loud) => loud.toLowerCase());
  return otherScript.test(text) ? text : undefined;
}

/** Where nothing but a name can follow, one word may also be in small letters. */
export const nameInAnyCase = (text: string) =>
  properName(/^\p{Ll}[\p{L}\p{M}'-]+$/u.test(text) ? withCapitals(text) : text);

const countries =
  "Argentina|Australia|Austria|Belgium|Brazil|Canada|Chile|China|Colombia|Egypt|England|France|Germany|Greece|India|Indonesia|Iran|Ireland|Italy|Japan|Korea|Mexico|Morocco|Peru|Poland|Portugal|Romania|Russia|Scotland|Spain|Sweden|Switzerland|Taiwan|Thailand|Turkey|UK|USA|Ukraine|Vietnam";
const cities =
  "Amsterdam|Athens|Bangkok|Barcelona|Beijing|Berlin|Bogota|Brussels|Budapest|Buenos Aires|Cairo|Chicago|Delhi|Dubai|Dublin|Guangzhou|Hamburg|Hanoi|Hong Kong|Istanbul|Jakarta|Kyiv|Lima|Lisbon|London|Los Angeles|Madrid|Milan|Moscow|Mumbai|Munich|New York|Osaka|Paris|Prague|Rio de Janeiro|Rome|Santiago|Sao Paulo|Seoul|Shanghai|Shenzhen|Singapore|Stockholm|Sydney|Tokyo|Toronto|Vienna|Warsaw|Zurich";
const wellKnown = new Map(`${countries}|${cities}`.split("|").map((place) => [place.toLowerCase(), place]));
const country = new RegExp(` (?:${countries})$`);

/** Whether a place is a country, or a part of one such as “the south of Italy”. */
export const isCountry = (place: string) => country.test(` ${place}`);

/** "New York", "The Hague", "the south of Italy"; of "Berlin Germany" the city. In small letters only what is well known. */
export function placeName(text: string): string | undefined {
  const [, part = "", whole = ""] = /^((?:near )?(?:the (?:north|east|south|west) of )?)(.*)$/i.exec(text) ?? [];
  const place = wellKnown.get(whole) ?? properName(whole);
  return place && part + (properName(place.replace(country, "")) ?? place);
}
