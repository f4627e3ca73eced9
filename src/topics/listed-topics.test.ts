/*
 * Checks the paging, filtering and opening of ListedTopics against a backend whose answers the
 * test releases by hand. Each request is kept under its query string, so a test can answer
 * requests in any order or let one fail. A fresh instance is started before each test, which
 * leaves the first page waiting in the map.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ListedTopics } from "./listed-topics";

/** Answers wait until the test gives them. */
const requests = new Map<string, { resolve(page: object): void; reject(error: Error): void }>();
// The factory is hoisted above the imports, but it touches the map only once api is called, when
// the map exists.
vi.mock("../api/client", () => ({
  api: (path: string) =>
    new Promise((resolve, reject) => requests.set(path.replace("topics/catalog?", ""), { resolve, reject })),
}));

const page = (total: number, ...ids: string[]) => ({ total, items: ids.map((id) => ({ id })) });
const all = "offset=0&limit=24";

let listedTopics: ListedTopics;
const listed = () => listedTopics.state.get().topics.map(({ id }) => id);
/**
 * The loading state is cleared after success and failure alike, so this serves for both.
 */
const settle = () => vi.waitFor(() => expect(listedTopics.state.get().loading).toBeUndefined());

beforeEach(() => {
  requests.clear();
  listedTopics = new ListedTopics();
  listedTopics.start();
});

test("more topics join those that are listed, each once", async () => {
  requests.get(all)!.resolve(page(4, "tea", "milk"));
  await settle();
  // The offset is the number of topics listed, here 2. “milk” comes again and is dropped, which
  // leaves three, so the next request asks for offset=3.
  void listedTopics.loadMore();
  requests.get("offset=2&limit=24")!.resolve(page(4, "milk", "soup"));
  await settle();
  expect(listed()).toEqual(["tea", "milk", "soup"]);

  void listedTopics.loadMore();
  requests.get("offset=3&limit=24")!.reject(new Error("No network"));
  await settle();
  expect(listedTopics.state.get()).toMatchObject({ error: "No network", total: 4 });
  expect(listed()).toEqual(["tea", "milk", "soup"]);
});

// The request for all topics is still open when the filter changes; its answer comes last and must
// not replace “library”.
test("what comes late for another kind of topics is dropped", async () => {
  listedTopics.filter("news");
  requests.get(`${all}&type=news`)!.resolve(page(1, "library"));
  await settle();
  requests.get(all)!.resolve(page(2, "tea", "milk"));
  await Promise.resolve();
  expect(listed()).toEqual(["library"]);
});

test("one topic is opened at a time, and says itself why it can't be", async () => {
  const opened: string[] = [];
  // Does nothing until choose puts the reject function of its promise here, which happens before
  // open first waits.
  let fail = (_error: Error) => {};
  const choose = (id: string) => {
    opened.push(id);
    return new Promise<void>((_resolve, reject) => {
      fail = reject;
    });
  };
  const first = listedTopics.open("tea", choose);
  // Returns at once without calling choose, because “tea” is still being opened.
  await listedTopics.open("milk", choose);
  fail(new Error("The selected topic changed."));
  await first;
  expect(opened).toEqual(["tea"]);
  expect(listedTopics.state.get()).toMatchObject({
    openingId: undefined,
    openError: { id: "tea", text: "The selected topic changed." },
  });
});
