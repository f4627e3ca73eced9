import axe from "axe-core";
import type { ReactNode } from "react";
import { flushSync } from "react-dom";
import { StyleSheet, View } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { beforeAll, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { colors } from "./theme";

/** Draws a piece on the page of a phone. */
export async function show(piece: ReactNode, { width = 412, height = 915 } = {}) {
  await page.viewport(width, height);
  const stage = (content: ReactNode) => (
    <SafeAreaProvider style={styles.phone}>
      <View style={styles.page}>{content}</View>
    </SafeAreaProvider>
  );
  const screen = await render(stage(piece));
  return { ...screen, rerender: (next: ReactNode) => screen.rerender(stage(next)) };
}

/** The address of a picture of this size that needs no server. */
export function drawing(width: number, height: number): string {
  const canvas = document.createElement("canvas");
  canvas.width = width;
  canvas.height = height;
  const pen = canvas.getContext("2d")!;
  const evening = pen.createLinearGradient(0, 0, 0, height);
  for (const [stop, colour] of ["#21405c", "#c98a5a", "#3b2a2f"].entries()) evening.addColorStop(stop / 2, colour);
  pen.fillStyle = evening;
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = "#f6d9a8";
  pen.arc(width / 2, height / 2, height / 8, 0, 7);
  pen.fill();
  return canvas.toDataURL("image/png");
}

/** A piece that waits changes with time: each look finds it in another state, after the delays that lead there. */
const looks = [
  { width: 412, height: 915, textTimes: 1, after: 3100 },
  { width: 360, height: 640, textTimes: 1, after: 1000 },
  { width: 360, height: 640, textTimes: 2, after: 400 },
];

type Piece = { name: string; piece: ReactNode /** Up to where its text follows the system. */; largestText?: number };

/** Draws every piece on a large and on a small phone, and with large fonts; takes a picture and tests it for use. */
export function testPieces(pieces: readonly Piece[]): void {
  beforeAll(drawAsWideAsPhones);
  test.each(pieces.flatMap((piece) => looks.map((look) => ({ ...piece, ...look }))))(
    "$name at $width x $height, text times $textTimes",
    async ({ piece, largestText = 2, textTimes, after, ...size }) => {
      vi.useFakeTimers({ toNotFake: ["queueMicrotask", "performance"] });
      await show(piece, size);
      for (let time = 0; time < after; time += 100) flushSync(() => vi.advanceTimersByTime(100));
      vi.useRealTimers(); // The piece stands still from here on.
      await endAnimations();
      enlargeText(Math.min(textTimes, largestText));
      await page.screenshot();
      await expectUsable();
    },
  );
}

/** Fonts differ between machines; this makes any of them as wide as the one of most phones. */
export function drawAsWideAsPhones(): void {
  const sheet = new CSSStyleSheet();
  sheet.replaceSync("* { font-size-adjust: ch-width 0.56 !important }");
  document.adoptedStyleSheets.push(sheet);
}

/** Ends every animation that would end by itself. */
async function endAnimations(): Promise<void> {
  await nextFrame();
  for (const animation of document.getAnimations())
    if (animation.effect?.getTiming().iterations !== Infinity) animation.finish();
  await nextFrame();
}

function nextFrame(): Promise<unknown> {
  return new Promise((resolve) => requestAnimationFrame(resolve));
}

/** Fails with what keeps assistive technology from the page, and with every text that the page cuts off at its sides. */
export async function expectUsable(): Promise<void> {
  const { violations } = await axe.run(document.body);
  const grave = violations.filter(({ impact }) => impact === "serious" || impact === "critical");
  expect(grave.map(({ id, nodes }) => `${id}: ${nodes.map((node) => node.html).join("\n")}`)).toEqual([]);
  const cut = textElements().filter((element) => cutOff(element) && !inSidewaysList(element));
  expect(cut.map((element) => element.textContent)).toEqual([]);
}

/** Draws every text this much larger, as the system does for a learner who asks for large fonts. */
function enlargeText(times: number): void {
  const sizes = textElements().map((element) => {
    const { fontSize, lineHeight } = getComputedStyle(element);
    return { element, fontSize: Number.parseFloat(fontSize), lineHeight: Number.parseFloat(lineHeight) };
  });
  for (const { element, fontSize, lineHeight } of sizes) {
    element.style.fontSize = `${fontSize * times}px`;
    element.style.lineHeight = `${lineHeight * times}px`;
  }
}

function textElements(): HTMLElement[] {
  const elements = [...document.body.querySelectorAll<HTMLElement>("[dir], input, textarea")];
  return elements.filter((element) => element.clientWidth > 1 && element.checkVisibility());
}

/** It can be moved into sight. */
function inSidewaysList({ parentElement }: HTMLElement): boolean {
  if (!parentElement) return false;
  return getComputedStyle(parentElement).overflowX === "auto" || inSidewaysList(parentElement);
}

function cutOff(element: HTMLElement): boolean {
  const { left, right } = element.getBoundingClientRect();
  return left < -0.5 || right > innerWidth + 0.5 || element.scrollWidth > element.clientWidth + 1;
}

const styles = StyleSheet.create({
  phone: { position: "absolute", top: 0, right: 0, bottom: 0, left: 0 },
  page: { flex: 1, backgroundColor: colors.canvas },
});
