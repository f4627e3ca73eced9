import { expect, test, vi } from "vitest";
import { choosePicture } from "./pictures";

test.each([
  new File(["{}"], "notes.json", { type: "application/json" }),
  new File(["no picture"], "broken.png", { type: "image/png" }),
])("whoever chooses $name is asked for a picture", async (file) => {
  const chosen = choosePicture("library", 100);
  const field = await vi.waitUntil(() => document.querySelector<HTMLInputElement>("input[type=file]"));
  const files = new DataTransfer();
  files.items.add(file);
  field.files = files.files;
  field.dispatchEvent(new Event("change"));
  await expect(chosen).rejects.toThrow("Please choose a picture.");
});
