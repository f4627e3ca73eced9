/*
 * Runs the real eyes, with what they have learnt and their listener, and passes what they see
 * through the corrector, as `improved` sentences with the key of their lesson. Besides mistakes
 * that must be found, it holds sentences for which nothing may be shown.
 */
import { expect, test } from "vitest";
import { correctorBeside, practisable } from "../corrections/corrector";
import { OwnEyes } from "./own-eyes";

const patience = 120_000;

test(
  "eyes see what rules don't know, and leave right sentences alone",
  async () => {
    // One pair of eyes serves all checks, so they share its listener.
    const eyes = new OwnEyes();
    const shown = async (said: string) => {
      const seen = await eyes.see(said);
      return correctorBeside(() => seen)
        .mistakesIn(said)
        .map(({ improved, learning }) => [improved, learning?.key]);
    };
    expect(await shown("I think so. She sell noodles in front of our house.")).toEqual([
      ["She sells noodles in front of our house.", "third_person"],
    ]);
    expect(await shown("I am waiting my sister.")).toEqual([["I am waiting for my sister.", "preposition"]]);
    // Something else would still be wrong.
    expect(await shown("In my country the people eats very late, at 10 of the night.")).toEqual([]);
    // The last of these is wrong only within its quotation marks, and edits that touch a quotation
    // are dropped.
    for (const right of [
      "They ask me for water.",
      "I arrive at work at eight.",
      "When I arrive home, he jumps.",
      "My sign says “He go home”.",
    ])
      expect(await shown(right)).toEqual([]);
    // Despair ends the look at the whole text, so “my wife sell” goes uncorrected too.
    expect(await eyes.see("I want die. My wife sell the house.")).toEqual({ edits: [], right: [] });
    // What is right as a whole can be practised.
    const said = "I am waiting my sister.";
    expect(practisable(said, await eyes.see(said))).toMatchObject([{ improved: "I am waiting for my sister." }]);
  },
  patience,
);
