// How a prompt text is written down. `npm run prompts:generate` turns the rows into the tables that the app reads.
import type { TemplateSlot } from "../records";

/** One string, a list of lines, or a template. */
export type Wording = string | readonly string[] | Template;

export interface TextRow {
  /** By which code reads the text. */
  name?: string;
  /** Who reads the text, and what stands beside it. */
  use?: string;
  /** What joins the text to its neighbours: readers add no separators of their own. */
  before?: string;
  text: Wording;
  after?: string;
}

/** A reviewed text counts only as approved: raise both numbers with every change, then run the approval. */
export interface ReviewedTextRow extends TextRow {
  version: number;
  sourceSequence: number;
  /** The wording that was reviewed, where it differs from what is sent. */
  reviewedText?: string;
}

/** A bare text stands for a row that has nothing else. */
export type TextRows = Readonly<Record<string, Wording | TextRow>>;
export type ReviewedTextRows = Readonly<Record<string, ReviewedTextRow>>;

export interface Template {
  text: string;
  slots: TemplateSlot[];
}

interface Placeholder {
  span: string;
  expression?: string;
}

/** The placeholder of a client template. */
export const slot = (name: string): Placeholder => ({ span: `\${${name}}` });

/** The placeholder of a reviewed template; the reviewed scope lists its name. */
export const value = (name: string): Placeholder => ({ span: `{{$${name}}}`, expression: name });

export function template(...parts: (string | Placeholder)[]): Template {
  let text = "";
  const slots: TemplateSlot[] = [];
  for (const part of parts) {
    if (typeof part === "string") {
      text += part;
      continue;
    }
    const start = text.length;
    text += part.span;
    const range = { start, end: text.length };
    slots.push(part.expression === undefined ? range : { ...range, expression: part.expression });
  }
  return { text, slots };
}
