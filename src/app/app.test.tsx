/*
 * Renders the whole app in a browser and waits until its name is visible.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { App } from "./app";

test("shows", async () => {
  await render(<App />);
  await expect.element(page.getByText("Quorvel")).toBeVisible();
});
