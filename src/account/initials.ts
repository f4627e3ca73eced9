const tiles = ["#DCEBE3", "#E8E0F0", "#F2E2D2", "#DCE7F2", "#EAEBCF"] as const;

/** Two letters for a learner without a picture: of the first and last name, or of the beginning. */
export function initials(name: string, email: string): string {
  const known = name.trim() || email.split("@", 1)[0] || "?";
  const pieces = known.normalize("NFC").split(/\s+/).filter(Boolean);
  const [first = "", second = ""] =
    pieces.length > 1 ? [pieces[0], pieces.at(-1)].map((piece) => [...(piece ?? "")][0]) : [...(pieces[0] ?? "")];
  return (first + second).toLocaleUpperCase();
}

/** The same text always gets the same colour. */
export function avatarColor(text: string): string {
  let hash = 0;
  for (const character of text) hash = (Math.imul(hash, 31) + (character.codePointAt(0) ?? 0)) | 0;
  return tiles[Math.abs(hash) % tiles.length] ?? tiles[0];
}
