/** A success whose content can't serve: what was asked for may have happened, but nothing is built on it. */
export function unreadableAnswer(): Error {
  return new Error("The server's answer could not be read. Please try again.");
}
