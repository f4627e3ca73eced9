import { api } from "../api/client";
import { unreadableAnswer } from "../api/unreadable-answer";
import { failureText } from "../common/failure-text";
import { filled, integer, listOf, recordOf } from "../common/read-json";
import { Store } from "../common/store";
import { CatalogRequest } from "./catalog-request";
import type { Topic } from "./topic";
import { topicCatalogPath } from "./topic-paths";

type ListedTopicsState = {
  /** The kind of topics that is listed; all of them without one. */
  type?: string;
  topics: readonly Topic[];
  /** How many there are of this kind. */
  total: number;
  loading: "first" | "more" | undefined;
  /** Empty when a failure has no words of its own. */
  error?: string;
  /** The topic that is being opened. */
  openingId?: string;
  openError?: { id: string; text: string };
};

const pageSize = 24;

const readPage = recordOf("kept", { items: listOf(recordOf("kept", { id: filled })), total: integer() });

/** All that there is to talk about, page by page. */
export class ListedTopics {
  readonly state = new Store<ListedTopicsState>({ topics: [], total: 0, loading: "first" });
  readonly #request = new CatalogRequest();

  /** Returns the function that ends it. */
  readonly start = (): (() => void) => {
    void this.load();
    return () => this.#request.invalidate();
  };

  readonly filter = (type: string | undefined): void => {
    if (type === this.state.get().type) return;
    this.state.patch({ type, topics: [] });
    void this.load();
  };

  readonly load = async (offset = 0): Promise<void> => {
    this.state.patch({ loading: offset === 0 ? "first" : "more", error: undefined });
    await this.#request.run(() => api(topicCatalogPath(this.state.get().type, offset, pageSize)), {
      success: (answer) => {
        const page = readPage(answer);
        if (!page) throw unreadableAnswer();
        const listed = offset === 0 ? [] : this.state.get().topics;
        const known = new Set(listed.map(({ id }) => id));
        const fresh = (page.items as Topic[]).filter(({ id }) => !known.has(id));
        this.state.patch({ topics: [...listed, ...fresh], total: page.total });
      },
      failure: (error) => this.state.patch({ error: failureText(error, "") }),
      settled: () => this.state.patch({ loading: undefined }),
    });
  };

  readonly loadMore = (): Promise<void> => this.load(this.state.get().topics.length);

  /** One at a time. */
  async open(id: string, choose: (topicId: string) => Promise<void>): Promise<void> {
    if (this.state.get().openingId) return;
    this.state.patch({ openingId: id, openError: undefined });
    try {
      await choose(id);
    } catch (error) {
      this.state.patch({ openError: { id, text: failureText(error, "") } });
    }
    this.state.patch({ openingId: undefined });
  }
}
