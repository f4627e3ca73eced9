/*
 * Holds `meantWords` to two promises: what was misheard comes back as the asked words, and what
 * the learner may have got wrong comes back untouched. The sentences below serve both tables, so
 * changing one moves the expectations in each.
 */
import { expect, test } from "vitest";
import { meantWords } from "./meant-words";

/**
 * "the" is in `original` but not in `improved`, so it counts as an earlier mistake.
 */
const bus = { improved: "I go to work by bus.", original: "I go to work by the bus." };
const buy = { improved: "I don't want to buy it.", original: "I don't want buy it." };
const suitcase = { improved: "Could you tell me where my suitcase is?" };
/**
 * Eight words allow two repairs, as a sixth is rounded up: "washed" and "sieves" are both put
 * right.
 */
const film = { improved: "Yesterday I watched a film about two thieves." };
/**
 * "bought" is two letters from "taught" and gets mended, but "learned" stays, being the learner's
 * own earlier word.
 */
const taught = { improved: "My friend taught me the first part.", original: "My friend learned me the first part." };
/**
 * Having said "the" before is what lets a heard "a" become "the"; `hotel` has no earlier article,
 * so there "the" stays.
 */
const sausage = { improved: "He wants the sausage!", original: "He want the sausage!" };
const hotel = { improved: "We stayed in a small hotel.", original: "We stayed in small hotel." };
const quickly = { improved: "Please come as quickly as you can!" };

// A "bye" becomes a missing "by" or "buy" only if a word other than "bye" follows; otherwise it is
// dropped.
test.each([
  [bus, "I go to work by boss, too.", "I go to work by bus, too."],
  [bus, "I go to work. Bye, bus.", "I go to work. by, bus."],
  [bus, "I go to school by bus. Bye!", "I go to school by bus."],
  [bus, "I have to go to work now. Bye bye!", "I have to go to work now."],
  [buy, "I don't want to. Bye, it.", "I don't want to. buy, it."],
  [suitcase, "Okay, could you tell me where my suit-case is?", "Okay, could you tell me where my suitcase is?"],
  [film, "Yesterday I washed a film about two sieves.", "Yesterday I watched a film about two thieves."],
  [film, "Yesterday I washed a film about 2 thieves", "Yesterday I watched a film about 2 thieves"],
  [sausage, "He wants a sausage.", "He wants the sausage."],
  [taught, "My friend bought me the first part.", "My friend taught me the first part."],
])("asked for $improved", (asked, heard, meant) => {
  // The comparison is exact: capitals and marks stay as heard, hence "by, bus."
  expect(meantWords(heard, asked)).toBe(meant);
});

// A lone "Bye!" shares too little with the sentence to be dropped, and "quick" stays because it
// shares a stem with "quickly".
test.each([
  [bus, ["I go to work by the bus.", "I go to work with bus.", "I go to work by car.", "I go to work.", "Bye!"]],
  [suitcase, ["Could you say me where my suitcase is?", "Could you tell me where is my suitcase?"]],
  [film, ["Yesterday I watch a film about two thieves.", "Yesterday I watched the film about two thieves."]],
  [hotel, ["We stayed in the small hotel.", "We stayed in small hotel."]],
  [
    taught,
    [
      "My friend learned me the first part.",
      "My friend learn me the first part.",
      "My friend teached me the first part.",
    ],
  ],
  [{ improved: "Bye, see you on Monday!" }, ["Bye, see you on Monday."]],
  [quickly, ["Please come as quick as you can!", "Please come as fast as you can!"]],
  [{ improved: "Mine is older than these." }, ["Mine is old than these.", "Mine is oldest than these."]],
  [{ improved: "It was cold and rainy." }, ["It was cold and rain.", "It was cold and raining."]],
  [
    { improved: "On Sunday my mother made a cake." },
    ["On Saturday my mother made a cake.", "On Sunday my brother made a cake.", "On Sunday my mother made a salad."],
  ],
  [{ improved: "We stayed near the sea." }, ["We stayed near the beach."]],
  [{ improved: "We live in a big city." }, ["We live in a bigger city."]],
  [{ improved: "When it rains, I stay at home." }, ["When it rains, I stay at house."]],
])("what may be the learner's own mistake stays: $improved", (asked, tries) => {
  expect(tries.map((heard) => meantWords(heard, asked))).toEqual(tries);
});
