/**
 * Forms plurals and puts "a" or "an" before a noun by its first letter. The plurals here are
 * looked up before any rule about endings, which would make "wifes" of "wife".
 */
const irregular: Readonly<Record<string, string>> = {
  child: "children",
  man: "men",
  knife: "knives",
  wife: "wives",
  person: "people",
  woman: "women",
};

/** Everyday things that can be counted. */
export const countable: readonly string[] = [
  "apple",
  "bag",
  "bike",
  "book",
  "brother",
  "car",
  "cat",
  "child",
  "city",
  "colleague",
  "cousin",
  "cup",
  "daughter",
  "day",
  "dog",
  "egg",
  "film",
  "flower",
  "friend",
  "game",
  "hotel",
  "hour",
  "house",
  "key",
  "kilometre",
  "language",
  "lesson",
  "man",
  "meeting",
  "minute",
  "month",
  "movie",
  "person",
  "photo",
  "picture",
  "question",
  "restaurant",
  "room",
  "sister",
  "son",
  "song",
  "student",
  "thing",
  "ticket",
  "week",
  "woman",
  "word",
  "year",
];

export function plural(noun: string): string {
  const known = irregular[noun];
  if (known) return known;
  // "photo" ends in "to" like "tomato", but takes a plain "s", so it is let through to the next
  // line.
  if (/(?:s|x|ch|sh|to)$/.test(noun) && !/photo$/.test(noun)) return noun === "series" ? noun : `${noun}es`;
  // "city" becomes "cities", but "day" has a vowel before its "y" and becomes "days".
  return /[^aeiou]y$/.test(noun) ? `${noun.slice(0, -1)}ies` : `${noun}s`;
}

export function withArticle(noun: string): string {
  return `${/^[aeiou]/.test(noun) ? "an" : "a"} ${noun}`;
}
