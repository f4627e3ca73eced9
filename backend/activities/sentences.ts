/** Sentences that people really say, to repeat and to write down; three of one row make a group. */
export const sentenceGroups: readonly (readonly [string, string, string])[] = [
  ["I'll be there in ten minutes.", "Could you save me a seat?", "The train was late again."],
  ["Do you want milk in your coffee?", "I'd rather have tea today.", "Let's sit by the window."],
  ["My phone is almost dead.", "Can I borrow your charger?", "I left mine at the office."],
  ["It looks like rain.", "Take an umbrella with you.", "I forgot mine on the bus yesterday."],
  ["How long have you lived here?", "We moved in two years ago.", "The neighbours are really friendly."],
  ["What time does the museum open?", "It opens at nine on weekdays.", "We should buy tickets online."],
  ["I can't find my keys anywhere.", "Have you looked in your coat?", "They were in the door all night."],
  ["This soup needs a little salt.", "I think it's perfect.", "Would you like some more bread?"],
  ["She speaks three languages.", "Her English is better than mine.", "She learned it from songs."],
  ["I have a meeting at half past two.", "It shouldn't take very long.", "I'll call you when it's over."],
  ["The lift is out of order.", "We'll have to take the stairs.", "Luckily it's only the third floor."],
  ["Turn left at the bridge.", "You'll see a small bakery.", "My house is right behind it."],
];

/** Something short to hear, with a question about it. The first answer is the right one. */
export const heardSentences: readonly { say: string; ask: string; options: readonly [string, string, string] }[] = [
  { say: "The bus leaves at a quarter to eight.", ask: "When does the bus leave?", options: ["7:45", "8:15", "8:45"] },
  {
    say: "I left my umbrella at the dentist's.",
    ask: "Where is the umbrella?",
    options: ["At the dentist's", "On the bus", "At home"],
  },
  {
    say: "We've run out of eggs, but there's plenty of milk.",
    ask: "What do they need?",
    options: ["Eggs", "Milk", "Both"],
  },
  {
    say: "My sister used to live above a bookshop.",
    ask: "Where did she live?",
    options: ["Over a shop", "In a library", "Beside a school"],
  },
  {
    say: "It was raining, so we took the underground instead of walking.",
    ask: "How did they go?",
    options: ["By underground", "On foot", "By taxi"],
  },
  {
    say: "I'd love to come, but I'm working on Saturday.",
    ask: "Is the speaker coming?",
    options: ["No", "Yes", "Only on Sunday"],
  },
  {
    say: "The blue jacket is cheaper, but the grey one is warmer.",
    ask: "Which jacket is warmer?",
    options: ["The grey one", "The blue one", "They are the same"],
  },
  {
    say: "He was born in May, two weeks before me.",
    ask: "Who is older?",
    options: ["He is", "The speaker", "Nobody"],
  },
  {
    say: "Please start eating, and don't wait for me.",
    ask: "What should they do?",
    options: ["Begin the meal", "Wait", "Go home"],
  },
  {
    say: "The shop doesn't open until ten on Sundays.",
    ask: "When does it open on Sundays?",
    options: ["At ten", "At nine", "Not at all"],
  },
  {
    say: "She hardly ever drinks coffee after lunch.",
    ask: "Does she drink coffee in the afternoon?",
    options: ["Almost never", "Every day", "Only at weekends"],
  },
  {
    say: "I thought the film was too long, though the music was beautiful.",
    ask: "What did the speaker like?",
    options: ["The music", "The length", "The actors"],
  },
  {
    say: "Our flight has been delayed by an hour and a half.",
    ask: "How late is it?",
    options: ["90 minutes", "30 minutes", "Half a day"],
  },
  {
    say: "There were thirteen of us, so we needed a second table.",
    ask: "How many people were there?",
    options: ["13", "30", "3"],
  },
  {
    say: "Could you turn the heating down? It's boiling in here.",
    ask: "How does the speaker feel?",
    options: ["Too warm", "Too cold", "Tired"],
  },
  {
    say: "I'm allergic to cats, so we got a rabbit.",
    ask: "Which animal do they have?",
    options: ["A rabbit", "A cat", "A dog"],
  },
  {
    say: "The meeting was moved from Tuesday to Thursday.",
    ask: "When is the meeting?",
    options: ["On Thursday", "On Tuesday", "On Wednesday"],
  },
  {
    say: "He said he'd call back, but he never did.",
    ask: "Did he call back?",
    options: ["No", "Yes, at once", "Yes, the next day"],
  },
  {
    say: "Take the second street on the right, just after the bank.",
    ask: "Which way is it?",
    options: ["To the right", "To the left", "Straight on"],
  },
  {
    say: "I can't decide between the soup and the salad, so I'll have both.",
    ask: "What will the speaker eat?",
    options: ["Soup and salad", "Only soup", "Nothing"],
  },
];
