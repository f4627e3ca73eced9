import type { ChatMessage } from "../../src/chat/chat-message";
import type { SpokenPreferenceCommand } from "../../src/realtime/protocol/spoken-preferences";
import type { Heard } from "../topics/about-the-talk";

/** Leads one kind of conversation. It knows nothing but its place there, so that whatever carries its words may repeat them. */
export type LeadingCoach<Place> = {
  /** The coach speaks first. */
  open(): Reply<Place>;
  /** A speech model also reports what it has understood. Whether the learner is in danger is known, or patterns tell. */
  answer(place: Place, words: string, heard?: Heard, inDanger?: boolean): Reply<Place>;
  /** The words of a take as they were meant, where the learner was asked to say a sentence. */
  meant?(place: Place, heard: string): string;
  /** A model has answered, and led to that step of the plan by itself; nothing where only the script can lead. */
  led?(place: Place, words: string, step?: number): Omit<Reply<Place>, "text">;
  /** Says something beside the subject and goes on; a practice that was under way is over. */
  goOn(place: Place, say: string): Reply<Place>;
  /** How somebody may answer there who follows the coach. */
  nextLine(place: Place): string;
};

export type Reply<Place> = {
  text: string;
  /** A speech model answers the learner itself and then says this; a voice that can't think says `text`. */
  afterOwnAnswer?: string;
  /** What helps a speech model with its own answer. */
  knows?: {
    /** The plan's answer. */
    fact?: string;
    /** What the learner wanted to say, put right. */
    meant?: string;
    /** What they have said before and now ask about. */
    judged?: string;
    /** The sentence that they have just tried to say. */
    tried?: string;
    /** They would rather talk about something else than the topic. */
    elsewhere?: boolean;
  };
  place: Place;
  /** Comes into view before the words. */
  card?: Card;
  /** The conversation is through. */
  ends?: boolean;
  /** How the learner wants to be spoken to from now on. */
  settings?: SpokenPreferenceCommand["changes"];
};

/** An `activity` of null ends the task that was in view. */
export type Card = Pick<ChatMessage, "content" | "activity" | "picture" | "practice">;
