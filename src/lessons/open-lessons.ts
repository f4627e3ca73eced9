import { createContext } from "react";
import { KnowledgeFlow } from "./knowledge-flow";

/** The lessons in the messages of one conversation. What is written there waits while its message is out of sight. */
export class OpenLessons {
  readonly #flows = new Map<string, KnowledgeFlow>();

  flowOf(lessonId: string | undefined): KnowledgeFlow {
    const id = lessonId ?? "";
    const flow = this.#flows.get(id) ?? new KnowledgeFlow({ open: lessonId !== undefined, awaited: lessonId });
    this.#flows.set(id, flow);
    return flow;
  }
}

export const LessonsOfChat = createContext<OpenLessons | undefined>(undefined);
