import { api } from "../api/client";
import { failureText } from "../common/failure-text";
import { LatestOnly } from "../common/latest-only";
import { Store } from "../common/store";
import { type CatalogueFilter, everything } from "./catalogue-filter";
import { CourseFlow } from "./course-flow";
import {
  type KnowledgeAssessment,
  type KnowledgeCourse,
  type KnowledgeState,
  knowledgeCourse,
  knowledgeState,
} from "./lesson-records";

export type KnowledgeView = {
  open: boolean;
  catalogue?: KnowledgeState;
  filter: CatalogueFilter;
  /** The learner's own lessons show in place of the language points. */
  ownLessons: boolean;
  /** The open lesson. It keeps what was written in it while the view is hidden. */
  opened?: { course: KnowledgeCourse; flow: CourseFlow };
  /** A lesson that was asked for by its id and hasn't opened yet. */
  awaited?: string;
  /** A lesson is being started. */
  starting: boolean;
  message?: string;
};

/** The catalogue and the lesson that is open in it. Saved answers and progress live on the backend. */
export class KnowledgeFlow {
  readonly view: Store<KnowledgeView>;
  readonly #loads = new LatestOnly();
  #wished: string | undefined;

  constructor(first: Pick<KnowledgeView, "open" | "awaited">) {
    this.view = new Store<KnowledgeView>({ ...first, filter: everything, ownLessons: false, starting: false });
  }

  async openView(): Promise<void> {
    this.view.patch({ open: true });
    await this.load();
  }

  hide(): void {
    this.view.patch({ open: false });
  }

  choose(change: Partial<CatalogueFilter>): void {
    this.view.patch({ filter: { ...this.view.get().filter, ...change } });
  }

  toggleOwnLessons(): void {
    this.view.patch({ ownLessons: !this.view.get().ownLessons });
  }

  async load(): Promise<void> {
    const { current } = this.#loads.begin();
    this.view.patch({ message: undefined });
    try {
      const catalogue = knowledgeState(await api("knowledge/state"));
      if (!catalogue) throw new Error();
      if (current()) this.view.patch({ catalogue });
    } catch (error) {
      if (current()) this.view.patch({ message: failureText(error, "Couldn't load") });
    }
  }

  /** Opens the view on this lesson, once; until the lesson is there, nothing else shows. */
  async openLesson(lessonId: string): Promise<void> {
    if (lessonId === this.#wished && this.view.get().awaited === undefined) return;
    this.#wished = lessonId;
    this.view.patch({ awaited: lessonId });
    await Promise.all([this.openView(), this.startLesson(lessonId)]);
  }

  async retryAwaited(): Promise<void> {
    const { awaited } = this.view.get();
    if (awaited !== undefined) await this.startLesson(awaited);
  }

  startLesson(lessonId: string): Promise<void> {
    return this.#start(() => api(`knowledge/lessons/${encodeURIComponent(lessonId)}`));
  }

  /** The backend starts a lesson on this point, or continues the one that is open. */
  startNode(nodeId: string): Promise<void> {
    return this.#start(() => api("knowledge/continue", { nodeId }));
  }

  async leaveCourse(): Promise<void> {
    this.view.patch({ opened: undefined });
    await this.load();
  }

  async finishCourse(assessment: KnowledgeAssessment): Promise<void> {
    const { opened } = this.view.get();
    if (opened) this.view.patch({ opened: { ...opened, course: { ...opened.course, completed: true, assessment } } });
    await this.load();
  }

  async #start(request: () => ReturnType<typeof api>): Promise<void> {
    if (this.view.get().starting) return;
    this.view.patch({ starting: true, message: undefined });
    try {
      const answer = await request();
      if (answer.complete === true) await this.#roundDone();
      else this.#show(knowledgeCourse(answer));
    } catch (error) {
      this.view.patch({ message: failureText(error, "Couldn't create the lesson. Please try again.") });
    } finally {
      this.view.patch({ starting: false });
    }
  }

  #show(course: KnowledgeCourse | undefined): void {
    if (!course) throw new Error();
    this.view.patch({ opened: { course, flow: new CourseFlow(course) }, awaited: undefined });
  }

  async #roundDone(): Promise<void> {
    this.view.patch({ awaited: undefined });
    await this.load();
    if (!this.view.get().message) this.view.patch({ message: "This round is done. Come back later to review." });
  }
}
