const meaningOf = [
  /\bwhat do you mean by (?:the word )?(.+)$/,
  /\bwhat(?: is|s| s)? the meaning of (?:the word )?(.+)$/,
  /\bwhat does (?:it|that|this) mean (?!for\b)(.+)$/,
  /\bwhat (?:does|do|is) (?:the word )?(.+?) means?$/,
  /\bwhat(?:s| s| is| does)? means? (?:the word )?(.+)$/,
  /^(?:(?:and|but|so) )?what(?: is| s) (?:an? )?([\p{L}-]+)$/u,
  /^(.+?) ?(?:是|什么)什?么?意思$/,
];

/** Nobody says quotation marks aloud: "I don't know the word clock." */
const notKnown = [
  /\bunderstand (?:the word )?["“'](.+?)["”']/i,
  /(?:n['’]t|\bnot) (?:understand|know) the word ([\p{L}-]+)(?=[.,!?]|$)/iu,
];

/** The word or words whose meaning is asked for. */
export function askedMeaning(text: string): string | undefined {
  const [unknown] = notKnown.flatMap((form) => form.exec(text)?.[1] ?? []);
  if (unknown) return unknown.toLowerCase();
  const plain = text
    .toLowerCase()
    .replace(/[^\p{L}\p{N}-]+/gu, " ")
    .trim();
  const [asked] = meaningOf.flatMap((form) => form.exec(plain)?.[1] ?? []);
  return asked && !/^(?:it|that|this|you|next|new|wrong|different|[这那](?:[个句]话?)?)$/.test(asked)
    ? asked
    : undefined;
}
