/** The first one is short, so that its speech comes soon; by the time of the longest ones there is enough to hear. */
const windows = [150, 300, 600];
const longestWindow = 1100;

/** Cuts a text where a speaker would pause. Joined, the pieces give the text back. */
export function speechChunks(text: string): string[] {
  const chunks: string[] = [];
  for (let rest = text; rest; rest = rest.slice(chunks.at(-1)?.length)) {
    const window = wholeCharacters(rest, windows[chunks.length] ?? longestWindow);
    const sentences = sentenceEnds(rest, window);
    const end = chunks.length === 0 ? sentences[0] : sentences.at(-1);
    chunks.push(rest.slice(0, end ?? (window.length < rest.length ? softBreak(window) : undefined)));
  }
  return chunks;
}

/** The start of the text, with no character cut in two. */
function wholeCharacters(text: string, length: number): string {
  const splits = /^[\uD800-\uDBFF][\uDC00-\uDFFF]$/.test(text.slice(length - 1, length + 1));
  return text.slice(0, splits ? length - 1 : length);
}

const closingMarks = `["'”’」』）)]*`;
const sentenceEnd = new RegExp(`([.!?。！？．]+)${closingMarks}\\s*`, "g");
const continues = new RegExp(`^${closingMarks}[^\\s"'”’」』）)]`);
/** Their period belongs to the word. */
const abbreviation = /(?<![\p{L}\p{N}_])(?:Mr|Mrs|Ms|Dr|St|vs|etc|e\.g|i\.e|a\.m|p\.m|U\.S)\.$/iu;
const initial = /(?<![\p{L}\p{N}_])[A-Z]\.$/u;

/** Where sentences end within the window, each with the space after it. */
export function sentenceEnds(text: string, window: string): number[] {
  const ends: number[] = [];
  for (const match of window.matchAll(sentenceEnd)) {
    const [whole, marks = ""] = match;
    const marked = match.index + marks.length;
    if (/[。！？．]/.test(marks) || endsSentence(text.slice(0, marked), marks, text.slice(marked)))
      ends.push(match.index + whole.length);
  }
  return ends;
}

function endsSentence(before: string, marks: string, after: string): boolean {
  if (continues.test(after)) return false;
  return marks !== "." || !(abbreviation.test(before) || initial.test(before));
}

/** After the last comma or space that has words before it, else the whole window. */
function softBreak(window: string): number {
  const breaks = [...window.matchAll(/[,，、;；:]|\s+/g)].map(({ index, 0: mark }) => index + mark.length);
  return breaks.findLast((end) => window.slice(0, end).trim()) ?? window.length;
}
