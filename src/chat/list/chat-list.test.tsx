/*
 * Tests the chat list in a real browser, with real layout, scrolling, mouse and touch. `chat`
 * mounts a list of plain lines with its `ChatScroll` and gives the tests ways to redraw, scroll
 * and measure it. They mostly redraw with other rows, wait some frames, and compare where a line
 * stands or how far the end is. Together they pin down when the list follows its end, and when a
 * reader, a press or a jump holds it in place.
 */
import { Pressable, Text, View } from "react-native";
import { describe, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { pause } from "../../common/pause";
import { middleOf, mouse, touch } from "../../ui/test-input";
import { show } from "../../ui/test-stage";
import { ChatList } from "./chat-list";
import { ChatScroll } from "./chat-scroll";

/**
 * A hidden line stays among the rows but takes up no room, unlike one that is taken away.
 */
type Line = { id: string; height: number; hidden?: boolean };

const lines = (from: number, to: number): Line[] =>
  Array.from({ length: to - from }, (_, index) => ({
    id: `${from + index}`,
    height: 40 + (((from + index) * 37) % 90),
  }));

function Chat({ scroll, rows }: { scroll: ChatScroll; rows: readonly Line[] }) {
  return (
    <ChatList
      scroll={scroll}
      label="Chat"
      rows={rows}
      drawRow={({ id, height, hidden }) => (
        <View style={{ height, display: hidden ? "none" : "flex" }}>
          <Text>{`Line ${id}`}</Text>
        </View>
      )}
      head={<View style={{ height: 60 }} />}
      foot={<View style={{ height: 50 }} />}
    />
  );
}

async function chat(rows: Line[]) {
  const scroll = new ChatScroll(() => {});
  const screen = await show(<Chat scroll={scroll} rows={rows} />, { width: 412, height: 600 });
  const list = page.getByLabelText("Chat").element() as HTMLElement;
  await painted();
  return {
    scroll,
    list,
    // Keeps the same `ChatScroll`, so what it knows of the learner's place outlives the new rows.
    draw: (next: Line[]) => screen.rerender(<Chat scroll={scroll} rows={next} />),
    // 0 at the very end. Rounded, because a browser may scroll by fractions of a pixel.
    fromEnd: () => Math.round(list.scrollHeight - list.scrollTop - list.clientHeight),
    /** How far below the top of the list a line stands. */
    placeOf: (id: string) => Math.round(line(id).getBoundingClientRect().top - list.getBoundingClientRect().top),
    mounted: () => page.getByText(/^Line /).elements().length,
    /** Scrolls, and waits until the list has come to rest. */
    async wheel(y: number) {
      const start = list.scrollTop;
      await userEvent.wheel(list, { delta: { y } });
      let top = start;
      // Waits first for the list to move at all, then until 14 frames in a row bring no further
      // movement. A wheel that can't move the list would keep it waiting until the test times out.
      for (let still = 0; top === start || still < 15; still++) {
        await painted();
        if (list.scrollTop !== top) still = 0;
        top = list.scrollTop;
      }
    },
  };
}

const line = (id: string) => page.getByText(`Line ${id}`, { exact: true }).element();

/** Resolves right after a frame was painted. */
function painted(): Promise<void> {
  // A frame callback runs before its frame is painted; the timeout set in it runs afterwards.
  return new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
}

async function frames(count: number) {
  for (let frame = 0; frame < count; frame++) await painted();
}

describe("a list of 5,000 lines", () => {
  test("shows its end at once, with few lines mounted", async () => {
    const { fromEnd, mounted, placeOf } = await chat(lines(0, 5000));
    expect(fromEnd()).toBe(0);
    expect(placeOf("4999")).toBeGreaterThan(400);
    expect(mounted()).toBeLessThan(50);
  });

  test("follows new lines for whoever is at the end, and stays put for whoever reads further up", async () => {
    const { scroll, fromEnd, draw, wheel, placeOf } = await chat(lines(0, 5000));
    await draw(lines(0, 5001));
    await frames(3);
    expect(fromEnd()).toBe(0);
    expect(scroll.atEnd.get()).toBe(true);

    await wheel(-700);
    expect(scroll.atEnd.get()).toBe(false);
    const before = placeOf("4990");
    await draw(lines(0, 5010));
    await frames(3);
    expect(placeOf("4990")).toBe(before);

    // Brings the reader back to the end, and the two lines added afterwards are followed again.
    scroll.followLatest(false);
    await frames(3);
    expect(fromEnd()).toBe(0);
    await draw(lines(0, 5012));
    await frames(3);
    expect(fromEnd()).toBe(0);
  });

  test("holds what the learner reads while lines arrive and grow above it", async () => {
    const { draw, wheel, placeOf, scroll, list } = await chat(lines(100, 160));
    await wheel(-100_000);
    expect(list.scrollTop).toBe(0);
    scroll.holdReading();
    const place = placeOf("100");
    // Collects the place in each watched frame, so a jump that is put right one frame later still
    // fails the test.
    const places = new Set<number>();
    const watch = async () => {
      for (let frame = 0; frame < 8; frame++) {
        await painted();
        places.add(placeOf("100"));
      }
    };
    // Watching starts along with the drawing, to catch the frames in which the 60 new lines come
    // in above.
    await Promise.all([draw(lines(40, 160)), watch()]);
    const grown = lines(40, 160).map((line) => (Number(line.id) < 99 ? { ...line, height: line.height + 13 } : line));
    await Promise.all([draw(grown), watch()]);
    expect([...places]).toEqual([place]);
  });

  test("moves exactly as far as the learner scrolls, also through lines that were never seen", async () => {
    const { list, wheel, placeOf } = await chat(lines(0, 5000));
    for (let step = 0; step < 8; step++) {
      // Picked anew for each step, since the last one has moved 300 pixels down. Eight steps cover
      // 2,400 pixels, four times the window's height.
      const id = topLine(list);
      const before = placeOf(id);
      await wheel(-300);
      expect(placeOf(id) - before, `step ${step}`).toBe(300);
    }
  });
});

const grown = (rows: Line[], id: string, by: number) =>
  rows.map((row) => (row.id === id ? { ...row, height: row.height + by } : row));

test.each([
  ["the mouse", () => mouse("mousePressed", middleOf(line("58"))), () => mouse("mouseReleased", middleOf(line("58")))],
  ["a finger", () => touch("touchStart", middleOf(line("58"))), () => touch("touchEnd")],
])("what %s presses stays in place until it is let go, whichever line grows", async (_what, press, letGo) => {
  const { fromEnd, draw, placeOf, scroll } = await chat(lines(0, 60));
  const clicked: unknown[] = [];
  const hear = ({ target }: MouseEvent) => clicked.push((target as Element).textContent);
  // Listens on the window in the capture phase, so the click is heard before any handler in the
  // list could stop it.
  addEventListener("click", hear, { capture: true, once: true });
  const place = placeOf("58");
  await press();
  // A line comes at the end, then the line above the pressed one grows, then both happen at once.
  // Even a direct request to follow has to wait for the release.
  for (const next of [lines(0, 61), grown(lines(0, 61), "57", 50), grown(lines(0, 63), "57", 90)]) {
    await draw(next);
    scroll.followLatest();
    await frames(3);
    expect(placeOf("58")).toBe(place);
  }
  await letGo();
  // The click must still land on the pressed line; only then may the list catch up with its end.
  await expect.poll(() => clicked).toEqual(["Line 58"]);
  await expect.poll(fromEnd).toBe(0);
});

/** What is clicked in the list from now on. */
function clicksOn(list: HTMLElement): (string | null)[] {
  // The caller holds this same array, which goes on filling after the return.
  const clicked: (string | null)[] = [];
  list.addEventListener("click", ({ target }) => clicked.push((target as Element).textContent));
  return clicked;
}

test("a second finger that comes and goes leaves what the first one presses in place", async () => {
  const { fromEnd, draw, placeOf } = await chat(lines(0, 60));
  const [first, second] = [middleOf(line("58")), { ...middleOf(line("56")), id: 1 }];
  const place = placeOf("58");
  await touch("touchStart", first);
  await touch("touchStart", first, second);
  await touch("touchEnd", second);
  await pause(150);
  await draw(lines(0, 62));
  await frames(3);
  expect(placeOf("58")).toBe(place);
  await touch("touchEnd", first);
  await expect.poll(fromEnd).toBe(0);
});

test.each([
  ["is taken away", (rows: Line[]) => rows.filter(({ id }) => id !== "58")],
  ["is hidden", (rows: Line[]) => rows.map((row) => (row.id === "58" ? { ...row, hidden: true } : row))],
])(
  "follows on under a resting finger once what that pressed %s, and no other line is pressed",
  async (_what, without) => {
    const { fromEnd, draw, list } = await chat(lines(0, 60));
    const clicked = clicksOn(list);
    await touch("touchStart", middleOf(line("58")));
    // With the pressed line gone there is nothing left to hold, so the list goes to its end while
    // the finger is still down.
    await draw(without(lines(0, 64)));
    await expect.poll(fromEnd).toBe(0);
    await touch("touchEnd");
    // A click caused by lifting the finger could come a little late.
    await pause(50);
    expect(clicked).toEqual([]);
    // A fresh tap has to work again: the press that came to nothing must not swallow the next one.
    await touch("touchStart", middleOf(line("60")));
    await touch("touchEnd");
    await expect.poll(() => clicked).toEqual(["Line 60"]);
  },
);

test("a tap reaches what is drawn anew in the same place", async () => {
  const { draw, list, scroll } = await chat(lines(0, 15));
  const clicked = clicksOn(list);
  // A busy machine may lift the finger too late for a tap, or tell of it late: it taps until one has arrived.
  await vi.waitFor(async () => {
    await draw(lines(0, 15));
    await touch("touchStart", middleOf(line("13")));
    await draw([...lines(0, 15).map((row) => (row.id === "13" ? { ...row, id: "new" } : row)), ...lines(15, 18)]);
    scroll.followLatest();
    await frames(2);
    await touch("touchEnd");
    await expect.poll(() => clicked, { timeout: 1000 }).toContain("Line new");
  });
  // Repeated attempts may leave several clicks, but none may have reached another line.
  expect(new Set(clicked)).toEqual(new Set(["Line new"]));
});

test("follows on after a press during which the last line went and others came", async () => {
  const { fromEnd, draw, scroll } = await chat(lines(0, 60));
  const place = middleOf(line("57"));
  await mouse("mousePressed", place);
  await draw(lines(0, 59));
  await frames(4);
  await draw(lines(0, 63));
  // Longer than the list waits for the end of a learner's own movement.
  await frames(20);
  expect(scroll.following).toBe(true);
  expect(middleOf(line("57"))).toEqual(place);
  await mouse("mouseReleased", place);
  await expect.poll(fromEnd).toBe(0);
});

test("stays where a screen reader or the browser's search has led, and follows again from the end on", async () => {
  const { fromEnd, draw, placeOf } = await chat(lines(0, 60));
  // Scrolls without wheel, key or finger, as assistive tools do. The list has to accept this as
  // the reader's place, too.
  line("50").scrollIntoView({ block: "center" });
  await frames(2);
  const place = placeOf("50");
  await draw(lines(0, 61));
  await frames(20);
  await draw(lines(0, 62));
  await frames(2);
  expect(placeOf("50")).toBe(place);
  line("61").scrollIntoView();
  await frames(20);
  await draw(lines(0, 63));
  await frames(2);
  expect(fromEnd()).toBe(0);
});

/** The first line that is wholly in sight. */
function topLine(list: HTMLElement): string {
  const { top } = list.getBoundingClientRect();
  const shown = page.getByText(/^Line /).elements();
  // There is always one to find in the middle of the list: no line is higher than 129 in a window
  // of 600. It relies on the lines standing in the document from top to bottom.
  const first = shown.find((element) => element.getBoundingClientRect().top >= top)!;
  return first.textContent.replace("Line ", "");
}

const Button = ({ title, disabled = false }: { title: string; disabled?: boolean }) => (
  <Pressable role="button" disabled={disabled}>
    <Text>{title}</Text>
  </Pressable>
);

test("the list takes the focus from a choice that goes, and from nothing else when one appears", async () => {
  const scroll = new ChatScroll(() => {});
  const draw = (choice: string, talking: boolean) => (
    <>
      <ChatList
        scroll={scroll}
        label="Chat"
        rows={lines(0, 2)}
        drawRow={({ id }) => <Text>{id}</Text>}
        head={null}
        foot={choice !== "" && <Button title={choice} />}
        choice={choice}
      />
      <Button title="Talk" disabled={talking} />
    </>
  );
  const { rerender } = await show(draw("", false));
  await page.getByRole("button", { name: "Talk" }).click();
  await rerender(draw("", true));
  // The browser drops the focus from a button that becomes disabled. The list must not pick it up,
  // since no choice of its own has gone.
  await expect.poll(() => document.activeElement).toBe(document.body);
  await rerender(draw("A card", true));
  // Long enough for a delayed move of the focus to show itself.
  await pause(200);
  expect(document.activeElement).toBe(document.body);
  await page.getByRole("button", { name: "A card" }).click();
  // This time the focused button is the list's own choice. When it goes, the list takes the focus,
  // so a keyboard user doesn't lose their place.
  await rerender(draw("", true));
  await expect.element(page.getByLabelText("Chat")).toHaveFocus();
});
