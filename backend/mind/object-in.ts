import { parseJson, record } from "../../src/common/read-json";

/** The object that stands in a text, if it is whole. Some models break lines within its words, which JSON doesn't allow. */
export const objectIn = (text: string) =>
  record(parseJson(text.slice(text.indexOf("{"), text.lastIndexOf("}") + 1).replace(/[\n\r\t]/g, " ")));
