/** A picture that a message, a conversation or a practice task carries. */
export type ChatPicture = { id: string; title: string; imageSrc: string };
