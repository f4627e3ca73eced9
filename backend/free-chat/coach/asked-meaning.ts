/**
 * Picks the asked-for words out of a question such as “What does noodles mean?”; the forms are
 * tried in order, and the first that matches decides.
 */
const meaningOf = [
  /\bwhat do you mean by (?:the word )?(.+)$/,
  /\bwhat(?: is|s| s)? the meaning of (?:the word )?(.+)$/,
  /\bwhat does (?:it|that|this) mean (?!for\b)(.+)$/,
  /\bwhat (?:does|do|is) (?:the word )?(.+?) means?$/,
  /\bwhat(?:s| s| is| does)? means? (?:the word )?(.+)$/,
  /^(?:(?:and|but|so) )?what(?: is| s) (?:an? )?([\p{L}-]+)$/u,
  /^(.+?) ?(?:是|什么)什?么?意思$/,
];

/** The word or words whose meaning is asked for. */
export function askedMeaning(text: string): string | undefined {
  const [, quoted] = /\bunderstand (?:the word )?["“'](.+?)["”']/i.exec(text) ?? [];
  if (quoted) return quoted.toLowerCase();
  // Apostrophes turn into blanks as well, so “What's” arrives as “what s”, which is why the forms
  // allow a separate s.
  const plain = text
    .toLowerCase()
    .replace(/[^\p{L}\p{N}-]+/gu, " ")
    .trim();
  const [asked] = meaningOf.flatMap((form) => form.exec(plain)?.[1] ?? []);
  // A bare pronoun or a word like “next” names nothing to explain, so it counts as no question.
  return asked && !/^(?:it|that|this|you|next|new|wrong|different|[这那](?:[个句]话?)?)$/.test(asked)
    ? asked
    : undefined;
}
