import { expect, test } from "vitest";
import { explained, mistakesIn } from "../../coach/corrections/mistakes";
import { ownUse } from "./spontaneous-uses";

test.each([
  ["My sister work here.", "My father works hard.", ["Does he works here?", "He don't works.", "My works are good."]],
  ["I listen music every day.", "I don't listen to music at home.", ["I go to music school."]],
  ["I want go home.", "I want to go there.", ["I have to go.", "I want to go to home."]],
  ["I go to home at six.", "I go home early.", ["My home is in Rome.", "I am at home."]],
  ["I am agree with you.", "Oh, I agree.", ["I'm agree.", "They agree."]],
  ["She sings very good.", "He cooks very well.", ["I am well."]],
])("what was learnt from “%s” shows in “%s”, not wherever its words stand", (original, right, others) => {
  const [mistake] = mistakesIn(original);
  const uses = (words: string) => ownUse({ sourceId: "source", ...explained(mistake!) }, words) !== undefined;
  expect([mistake!.better, right, ...others].filter(uses)).toEqual([mistake!.better, right]);
});
