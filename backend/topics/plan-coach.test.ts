/*
 * Talks with the coach that `planCoach` makes of a topic, and checks what it replies. `answer`
 * takes a place in the plan and the learner's words, and returns the reply with the next place, so
 * a test carries a talk on by handing that place back, or tries several replies from the same one.
 * A third argument tells what a speech model has understood; then `afterOwnAnswer` may hold what
 * follows the model's own answer, and `knows` what the model is told. Without that argument the
 * words alone decide.
 */
import { expect, test } from "vitest";
import type { Heard, TalkWish } from "./about-the-talk";
import { planCoach } from "./plan-coach";
import type { PlannedTopic } from "./planned-topic";
import { angryGuest } from "./subjects/angry-guest";
import { favouriteDish } from "./subjects/favourite-dish";
import { goldfishMemory } from "./subjects/goldfish-memory";
import { kiteInTree } from "./subjects/kite-in-tree";
import { lostLuggage } from "./subjects/lost-luggage";
import { marketMorning } from "./subjects/market-morning";
import { nurseAndPatient } from "./subjects/nurse-and-patient";
import { rainySunday } from "./subjects/rainy-sunday";
import { twoOffers } from "./subjects/two-offers";
import { wrongBill } from "./subjects/wrong-bill";

/**
 * Many tests start from these three places, so `answer` must leave the place that it is given
 * unchanged. Otherwise the result of one case would depend on those before it.
 */
const coach = planCoach(lostLuggage);
const { place: opened } = coach.open();
/**
 * The suggested lines lead from the opening (step 0) to the sentence to practise (step 1), and
 * from there to the question of what the suitcase looks like (step 2).
 */
const { place: practising } = coach.answer(opened, coach.nextLine(opened));
const { place: describing } = coach.answer(practising, coach.nextLine(practising));

/**
 * These tell where the coach stands after a reply: at step 3, at step 2 in easier words, or at
 * step 2 as first asked. They are tied to the end of the text, because a reaction may come before
 * the question.
 */
const nextQuestion = /Which of these suitcases looks most like yours\?$/;
const easier = /Is it big or small, and what colour is it\?$/;
const same = /What does your suitcase look like\?$/;

test.each([
  ["It is brown and has four wheels.", /written that down.*/, nextQuestion],
  ["It's black", /^Half of all suitcases are black/, nextQuestion],
  ["It is brown. Can I sit down?", /./, nextQuestion],
  ["How many mistakes did I make?", /mistake/, same],
  ["It isn't black", /^Thank you, I've written that down\./, nextQuestion],
  ["My name is on it, and there is a red ribbon, too.", /written that down/, nextQuestion],
  ["hm", /./, easier],
  ["I don't understand", /easier/, easier],
  ["This one is too difficult for me.", /easier/, easier],
  ["I don't know this word.", /easier/, easier],
  ["I'm sorry, I don't know.", /./, easier],
  ["Umm", /./, easier],
  ["Another word, please!", /leave that one/, nextQuestion],
  ["Hello!", /^Hello/, same],
  ["Hello, I'm Ana.", /^It's nice to meet you!/, same],
  ["Hello, I'm Ana. I bought it in Rome.", /^It's nice to meet you!/, nextQuestion],
  ["What is your name?", /program/, same],
  ["Please speak more slowly", /more slowly/, same],
  ["Can we review my sentences?", /after this/, same],
  ["Can you help me?", /^You could say something like this: "It's big and green\. It has a yellow ribbon\./, /"$/],
  ["It is blue and very old. Can you help me, please?", /written that down/, nextQuestion],
  ["I don't know. Can you help me?", /^You could say something like this/, /"$/],
  ["Help me, please!", /^You could say something like this/, /"$/],
  ["Tell me a story", /after this/, same],
  ["Let's talk about something else", /^The other topics are under Daily/, /go on here\?$/],
  ["I don't want to answer", /leave that one/, nextQuestion],
  ['What does "your suitcase" mean?', /^"What does your suitcase look like\?" means: .+/, /？$/],
  ["What does it mean, claim?", /^"claim" means: /, same],
  ["I don't understand suitcase.", /^"suitcase" means: /, same],
  ["What does paprika mean?", /^I can't explain "paprika"/, easier],
  ["什么意思？", /./, easier],
  ["É grande e verde, com uma fita amarela", /^I understand English best\./, easier],
  ["Он большой и зелёный, с жёлтой лентой", /^I understand English best\./, easier],
  ["What did I say wrong?", /^I found no mistake in "Could you tell me where my suitcase is\?"/, same],
  ["Can we do that again?", /^Gladly, from the beginning\./, /how can I help you\?$/],
  ["How do you say 行李 in English?", /^In English, 行李 is "luggage"\./, easier],
  ["Sorry, what was that? Can you say it again?", /./, same],
  ["What should I say?", /^You could say something like this/, /"$/],
  ["Please stop the conversation.", /^All right, we'll stop here/, /./],
  ["Can we continue tomorrow?", /^All right, we'll stop here/, /./],
  ["Can you do it tomorrow?", /^I don't know that/, same],
])("%s", (words, begins, goesOn) => {
  const { text } = coach.answer(describing, words);
  expect(text).toMatch(begins);
  expect(text).toMatch(goesOn);
});

// The same request in the middle of the plan brings a suggested answer. Here the learner has told
// their problem in the same breath, so it counts as the answer to step 0 and the practice follows.
test("whoever has said what is wrong asks the person at the desk for help, not the coach", () => {
  const { text } = coach.answer(opened, "I lost my suitcase. Can you help me, please?");
  expect(text).toMatch(/no way to begin a trip\. Say this after me/);
});

// Words beside a question count as an answer wherever they stand, before or after it, and the plan
// moves on to what is needed for tonight. “Oh no!” and “Yes.” don't tell which suitcase it is, so
// after the coach's answer that question comes again.
test.each([
  ["The red one in the middle. But when will I get it back?", /^Most suitcases arrive.*need most for tonight\?$/],
  ["The red one in the middle, but do you sleep here?", /^I'm only a program.*need most for tonight\?$/],
  ["Do you sleep here? Mine is the red one.", /^I'm only a program.*need most for tonight\?$/],
  ["Oh no! When will I get it back?", /^Most suitcases arrive.*looks most like yours\?$/],
  ["Yes. When will I get it back?", /^Most suitcases arrive.*looks most like yours\?$/],
])("asked which suitcase is theirs, a learner says: %s", (words, expected) => {
  const { place } = coach.answer(describing, "It is brown.");
  expect(coach.answer(place, words).text).toMatch(expected);
});

// An added “please” doesn't spoil a try, but another word order does. A greeting isn't taken as a
// try at all, so the coach greets back and offers the sentence again.
test.each([
  ["Could you tell me where my suitcase is, please?", /^Exactly!/],
  ["Could you tell me where is my suitcase?", /^Almost! Once more, slowly/],
  ["Could you tell me the time", /^Almost! Once more, slowly/],
  ["Good evening", /^Hello.*Say this after me/],
  ["I don't understand.", /^"Could you tell me where my suitcase is\?" means: .+？$/],
])("a sentence is practised: %s", (words, expected) => {
  expect(coach.answer(practising, words).text).toMatch(expected);
});

test("a question about the talk is answered, and the plan waits", () => {
  // The place remembers what was said last. From `describing`, where the last sentence was right,
  // the same question finds no mistake; from here it brings the correction.
  const almost = coach.answer(practising, "Could you tell me the time?");
  expect(coach.answer(almost.place, "What did I say wrong?").text).toMatch(/^You could say it like this: "Could you/);
  const doubted = coach.answer(describing, "I want buy a phone.");
  expect(coach.answer(doubted.place, "Was that right?").text).toMatch(/^You could say it like this: "I want to buy/);

  // A sentence quoted in the question is judged itself, and not what the learner said before.
  const quoted = coach.answer(describing, 'Is "I want buy a phone" correct?');
  expect(quoted.text).toMatch(/^You could say it like this: "I want to buy/);

  // The coach now waits to hear whether the learner wants to go on here. “No” alone can't decide
  // that: “No, another one.” ends the talk, while “No, let's go on.” stays in it.
  const leaving = coach.answer(describing, "Can we talk about something else? This is boring.");
  expect(coach.answer(leaving.place, "No, another one.").ends).toBe(true);
  expect(coach.answer(leaving.place, "不用了。").ends).toBe(true);
  for (const yes of ["Yes, go on.", "No, let's go on.", "We go on here.", "I'd like to stay here.", "好"])
    expect(coach.answer(leaving.place, yes).text).toMatch(same);
  // Whoever simply answers the question that was left open has stayed, and the plan moves on.
  expect(coach.answer(leaving.place, "It is black").text).toMatch(nextQuestion);

  expect(coach.answer(describing, "Let's talk about football.").text).toMatch(
    /^We can do that in the chat, after this/,
  );
  // The suitcase is what this talk is about, so naming it is no wish for another topic but counts
  // as an answer.
  expect(coach.answer(describing, "I want to talk about my suitcase.").text).toMatch(nextQuestion);
});

test("a wish that only the speech model understands is no answer", () => {
  // Just the wish for an English word comes with a settled step, 2, which is the question open at
  // `describing`. So that case goes on to step 3, and the others stay.
  const heard = (words: string, id: TalkWish["id"], about?: string) =>
    coach.answer(describing, words, { wish: { id, about }, answered: id === "english" ? [2] : [] });
  expect(heard("It's so noisy here.", "louder").text).toMatch(/side of your phone.*like\?$/);
  // Where the plan has no answer, a speech model gives its own before it puts the question again.
  const word = heard("There is a poça on it", "english", "poça");
  expect(word).toMatchObject({
    text: expect.stringContaining('"poça"'),
    afterOwnAnswer: expect.stringMatching(nextQuestion),
  });
  expect(heard("Do you sleep here?", "question").afterOwnAnswer).toMatch(same);
  // With neither a wish nor a settled step, the question comes back in easier words, and not as it
  // was.
  expect(coach.answer(describing, "My baby is hungry!", { answered: [] }).afterOwnAnswer).toMatch(easier);
});

test("a speech model talks about something else as long as the learner likes, and then the plan goes on", () => {
  let { place } = coach.answer(opened, coach.nextLine(opened));
  // The last two columns are what `knows.elsewhere` should be and what the coach itself adds. A
  // wish such as slower speech is answered by the coach and has no `elsewhere` for that turn, yet
  // the turn after it is elsewhere again, so the place must keep it. Saying the sentence to
  // practise brings the plan back, although the model reports no settled step.
  const turns: [learner: string, heard: Heard, elsewhere: boolean | undefined, coach: RegExp][] = [
    ["Can we talk about football?", { wish: { id: "another_topic" }, answered: [] }, true, /^$/],
    ["No, I like Messi more.", { answered: [] }, true, /^$/],
    ["Who is the best?", { wish: { id: "question" }, answered: [] }, true, /^$/],
    ["Slower, please.", { wish: { id: "slower" }, answered: [] }, undefined, /^Of course, I'll speak more slowly\.$/],
    ["He plays in Miami.", { answered: [] }, true, /^$/],
    ["Could you tell me where my suitcase is?", { answered: [] }, undefined, same],
    ["It is black.", { answered: [2] }, undefined, nextQuestion],
  ];
  for (const [learner, heard, elsewhere, says] of turns) {
    const reply = coach.answer(place, learner, heard);
    // The learner's words are compared along with the flag so that a failure shows which turn it
    // was.
    expect([learner, reply.knows?.elsewhere]).toEqual([learner, elsewhere]);
    // `??` passes over undefined but not over an empty string. An empty `afterOwnAnswer` therefore
    // counts as the reply, and that is what `/^$/` looks for.
    expect(reply.afterOwnAnswer ?? reply.text).toMatch(says);
    ({ place } = reply);
  }
});

test("a learner with a mind of their own is listened to", () => {
  let { place } = coach.open();
  // This is one talk, so what a turn expects depends on those before it, and adding or removing
  // one can shift the rest. The question about the suitcases, for example, ends three replies and
  // then gives way to the one about tonight.
  const turns: [learner: string, coach: RegExp][] = [
    ["What mistakes did I make?", /^None so far/],
    ["I have a problem with my bag.", /^I'm sorry.*Say this after me/],
    ["It didn't come with the plane.", /^I see\. What does your suitcase look like\?$/],
    ["It is grey and there is a шнурок on the handle.", /"шнурок".*looks most like yours\?$/],
    ["How long must I wait?", /before noon.*looks most like yours\?$/],
    ["Hmm, let me think.", /^Take your time\.$/],
    ["I want to speak with your boss.", /^My boss.*looks most like yours\?$/],
    // A question that was passed over twice is left alone.
    ["You are not very friendly.", /^I'm sorry.*need most for tonight\?$/],
    ["Let's speak about something else.", /go on here\?$/],
    ["No? OK. I am in the hotel Central, room twelve.", /your hotel.*need most for tonight\?$/],
    ["I need my medicine!", /^Medicine comes first.*would you like to know\?$/],
    ["Is 'medicine' right, or 'medicament'?", /^I would say "medicine"/],
    ["Repeat it please, it's noisy here.", /^Of course\. We've found your suitcase/],
    ["Do you sleep here?", /what else would you like to know\?$/],
    ["What time will it arrive?", /before noon\.$/],
    ["No, thank you.", /^Your suitcase comes tomorrow.*enjoy your trip!$/],
  ];
  for (const [learner, expected] of turns) {
    const { text, place: next } = coach.answer(place, learner);
    expect(text).toMatch(expected);
    place = next;
  }
});

// Straight, single and curly marks may be mixed, a line may break in between, and a mark inside a
// word, as in “medicament's”, must not end the quotation. The better word is found wherever it
// stands in the list.
test("who asks for the better of two wordings may quote as they like, and as much", () => {
  const better = (asking: string) =>
    coach.answer(describing, asking, { wish: { id: "correction" }, answered: [] }).text;
  expect(better("Is it 'medicine' or \"medicament's\"?")).toMatch(/^I would say "medicine"/);
  expect(better("Is “medicament”\nright, or 'medicine' or 'pills'?")).toMatch(/^I would say "medicine"/);
  const begun = performance.now();
  // A search that starts afresh at each of these 6000 marks and runs to the end would look at
  // about 18 million pairs. The limit is in milliseconds, so the reply has one second.
  better(`Is it${" '".repeat(6000)}\nright?`);
  expect(performance.now() - begun).toBeLessThan(1000);
});

test("a sentence is called right only when it is known to be", () => {
  // The second sentence has a mistake, and the place carries it along for the questions below.
  const { place } = coach.answer(opened, "Good evening. I wait for my suitcase since forty minutes.");
  const asked = coach.answer(place, 'Did I say "I wait since" correctly?', {
    wish: { id: "correction", about: "I wait since" },
    answered: [],
  });
  expect(asked.text).not.toMatch(/no mistake/);
  // The first question after the practice is about the latest sentence, which was right. The
  // second is about the whole talk, where the earlier mistake still counts.
  const practised = coach.answer(place, coach.nextLine(place));
  expect(coach.answer(practised.place, "Was that right?").text).toMatch(/^I found no mistake/);
  expect(coach.answer(practised.place, "Did I make mistakes?").text).not.toMatch(/no mistake/);
  // The learner quotes themselves loosely, so the model is given the full sentence as it was said,
  // without the greeting before it.
  expect(asked).toMatchObject({
    knows: { judged: "I wait for my suitcase since forty minutes." },
    afterOwnAnswer: expect.any(String),
  });
});

// Out of their context many of these would pass for wishes: “Wait.” for a moment to think, “do it
// again” for a new start, “Let's play a game!” for another topic. The question before them makes
// them answers.
test.each([
  [favouriteDish, "And then, what do I do next?", "Then you do it again."],
  [favouriteDish, "And then, what do I do next?", "Wait."],
  [goldfishMemory, "That's true, isn't it?", "No, that's impossible."],
  [rainySunday, "Second, how do you invite a friend to play a game?", "Let's play a game!"],
  [rainySunday, "Third, ask me something about my Sunday.", "Did you sleep long?"],
  [twoOffers, "What would you do with a free Friday?", "I'd do something different every week."],
  [twoOffers, "Behind which door is the happier person?", "The second."],
  [wrongBill, "May I offer you something for the trouble?", "Thanks, that is nice of you."],
])("$id: an answer to “%s” is no wish: %s", (topic, question, said) => {
  // The step is looked up by its English wording, so a question reworded in a subject must be
  // reworded here too.
  const step = topic.plan.findIndex((one) => "ask" in one && one.ask[0] === question);
  // A place made by hand puts the coach straight at the question, without the talk that leads
  // there.
  const { place } = planCoach(topic).answer({ step, put: 1, answers: 0, question }, said);
  // A wish would hold the plan where it is; one step further shows that the words were taken as an
  // answer.
  expect(place).toMatchObject({ step: step + 1 });
});

type Turn = [learner: string, heard: Partial<Heard>, then: RegExp];

// The numbers in `answered` are steps of the plan, and one may be settled before its turn. The
// toothbrush settles step 4 while step 3 is still open; once step 3 is answered, the coach goes
// straight to step 5. In the café, paying by card settles step 5 early, so the talk closes right
// after step 4.
test.each<[PlannedTopic, Turn[]]>([
  [
    lostLuggage,
    [
      ["Hello, my suitcase didn't come.", { answered: [0] }, /^Say this after me/],
      ["I don't know where to start.", { wish: { id: "idea" } }, /^Begin with these words: "Could you tell me"$/],
      ["It's red, with a sticker of a cat.", { answered: [2] }, /^Which of these suitcases looks most like yours\?$/],
      ["It's my favourite one.", {}, /^Which of these suitcases looks most like yours\?$/],
      ["Can I buy a toothbrush here?", { wish: { id: "question" }, answered: [4] }, /looks most like yours\?$/],
      ["Not these. Mine is smaller.", { answered: [3] }, /^We've found your suitcase, so what else/],
      ["When does it come?", { wish: { id: "question" }, answered: [5] }, /^We've found your suitcase, so what else/],
      ["OK, bye bye!", { wish: { id: "stop" } }, /^$/],
    ],
  ],
  [
    wrongBill,
    [
      ["Yes, thank you, the coffee was very good!", { answered: [0] }, /^Just to be sure, what did you have\?$/],
      ["We were only two persons, so two coffee.", { answered: [1] }, /^Say this after me/],
      ["My friend ate the cake, not me.", {}, /^Then what is the right price\?$/],
      ["Could you please check again it?", { wish: { id: "question" } }, /^Then what is the right price\?$/],
      ["Can I pay with card?", { wish: { id: "question" }, answered: [5] }, /^Then what is the right price\?$/],
      ["How much costs one coffee?", { wish: { id: "question" } }, /^May I offer you something for the trouble\?$/],
      ["So it's ten and half.", { answered: [3] }, /^May I offer you something for the trouble\?$/],
      ["No, thank you. But my friend wants a biscuit.", { answered: [4] }, /^Now the bill is right.*afternoon!$/],
    ],
  ],
])("$id: what was answered in whatever form isn't asked again", (topic, turns) => {
  const led = planCoach(topic);
  let reply = led.open();
  for (const [learner, heard, then] of turns) {
    // The turns name just what matters to them; without `answered` the model has settled nothing.
    reply = led.answer(reply.place, learner, { answered: [], ...heard });
    expect(reply.afterOwnAnswer ?? reply.text).toMatch(then);
    // The model is told the right wording of a sentence that went wrong, even though the plan
    // stays with its own question.
    if (learner.includes("again it")) expect(reply.knows?.meant).toBe("Could you please check it again?");
  }
  expect(reply.ends).toBe(true);
});

test("a speech model tells what a try lacks, and answers what is asked beside it", () => {
  const led = planCoach(lostLuggage);
  const sentence = "Could you tell me where my suitcase is?";
  const { place } = led.answer(led.open().place, "My suitcase didn't come.", { answered: [0] });
  const almost = led.answer(place, "Could you tell me where is my suitcase?", { answered: [] });
  // The model hears which sentence was tried, so that it can explain the word order itself; the
  // coach then adds the sentence once more.
  expect(almost).toMatchObject({ knows: { tried: sentence }, afterOwnAnswer: `Once more, slowly: "${sentence}"` });
  const asked = led.answer(place, `${sentence} But why is "is" at the end?`, {
    wish: { id: "question" },
    answered: [],
  });
  // The try was right, so the plan goes on to step 2 after the model has answered the question
  // beside it.
  expect(asked).toMatchObject({ knows: { tried: sentence }, afterOwnAnswer: "What does your suitcase look like?" });
  // A right try with nothing asked beside it leaves the model nothing to answer, so the coach's
  // own text is the whole reply.
  expect(led.answer(place, sentence, { answered: [] })).not.toHaveProperty("afterOwnAnswer");
});

test("after the last question the coach asks nothing more, and closes the talk", () => {
  // Step 5 is the last of this plan, and its question has been put already.
  const last = { step: 5, put: 2, answers: 9, question: "Cash or card?" };
  const led = planCoach(wrongBill);
  const alone = led.answer(last, "The weather is so nice today.", { answered: [] });
  // An empty `afterOwnAnswer` differs from none: the model still answers, but no question follows.
  // The talk isn't over yet, and it ends when the learner has nothing more to ask.
  expect(alone).toMatchObject({ afterOwnAnswer: "" });
  const asked = led.answer(alone.place, "What does cash mean?", {
    wish: { id: "meaning", about: "cash" },
    answered: [],
  });
  expect(asked).toMatchObject({ afterOwnAnswer: "" });
  expect(led.answer(asked.place, "I see.", { answered: [] })).toMatchObject({ ends: true });
  // With the words alone, asking to pay by card is an answer to “Cash or card?”, so the plan's own
  // ending follows.
  expect(led.answer(last, "Can I pay with card?").text).toMatch(/^Very well.*afternoon!$/);
  for (const bye of ["OK, bye bye!", "See you!"]) {
    // While the coach waits to hear whether the learner is leaving, a goodbye confirms it and
    // brings the parting words instead of the plan's ending.
    expect(led.answer({ ...last, leaving: true }, bye).text).toMatch(/^All right, we'll stop here/);
  }
});

test("a question during the coach's last words is answered before they are said again", () => {
  // A step equal to the length of the plan lies one past the last, so no question is open any
  // more.
  const over = { step: lostLuggage.plan.length, put: 0, answers: 9 };
  expect(coach.answer(over, "Wait, when does it arrive?")).toMatchObject({
    text: expect.stringMatching(/before noon\. .*enjoy your trip!$/),
    ends: true,
  });
  // There is nothing left to suggest an answer to, so a call for help just brings the ending
  // again.
  expect(coach.answer(over, "Could you help me.").text).toMatch(/enjoy your trip!$/);
});

test("only who has tried a sentence is said to know it", () => {
  const led = planCoach(twoOffers);
  let { place } = led.open();
  // Walks on with the suggested lines until the practice is reached. Should the plan have none,
  // `in` would throw at the end of it rather than loop on.
  while (!("practise" in twoOffers.plan[place.step]!)) ({ place } = led.answer(place, led.nextLine(place)));
  const card = (words: string) => led.answer(place, words).card;
  expect(card(led.nextLine(place))).toMatchObject({ content: "Now you have one more sentence.", activity: null });
  expect(card("No, thank you.")).toMatchObject({ content: "We'll leave that sentence.", activity: null });
});

test("a sentence that the learner found by themselves isn't practised", () => {
  // The sentence is part of the first answer, so step 1 is passed over and the question of step 2
  // comes at once.
  expect(coach.answer(opened, "Hello, could you tell me where my suitcase is?").text).toMatch(same);
});

// What the learner has told decides the next step. “She buys red apples” already says what the
// woman is doing, so the practice follows; “a woman and many apples” doesn't, so that is asked.
test.each([
  [marketMorning, "I see a woman. She buys red apples.", "There is a dog under the table."],
  [marketMorning, "I see a woman and many apples.", "What is the woman doing?"],
  [kiteInTree, "A boy, and his kite is in the tree.", "The bird is sitting on the kite."],
  [kiteInTree, "I see two people, a kite and a bird.", "What is the boy's problem?"],
])("$id: what was seen already isn't asked for: %s", (topic, said, next) => {
  const led = planCoach(topic);
  const { text, card } = led.answer(led.open().place, said);
  expect(text).toContain(next);
  // A question comes without an activity on its card, while a sentence to say after the coach
  // comes with one of the kind `repeat`.
  expect(card?.activity?.kind).toBe(next.endsWith("?") ? undefined : "repeat");
});

test("whoever says nothing useful still comes through", () => {
  let { place, ends } = coach.open();
  for (let turn = 0; !ends; turn++) {
    // Each question must give way after some tries, or “ok” would keep the talk going without end;
    // 30 turns are the limit.
    expect(turn).toBeLessThan(30);
    ({ place, ends } = coach.answer(place, "ok"));
  }
});

// These questions are meant for the guest or the patient, so the reply comes from that role, even
// at the very first step.
test.each([
  [nurseAndPatient, "Would you like some tea?", /^Yes, please/],
  [nurseAndPatient, "What would you like to eat?", /take what you bring/],
  [angryGuest, "I'm sorry. Can I bring you a towel?", /^Yes, please/],
  [angryGuest, "Which room do you want?", /^The quieter one/],
])("whoever is played can be offered something, and asked what they want", (topic, asked, said) => {
  const scene = planCoach(topic);
  expect(scene.answer(scene.open().place, asked).text).toMatch(said);
});
