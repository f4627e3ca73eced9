/*
 * Hands made files to the browser's picker and checks the JPEG or the error that comes back. Each
 * test starts a chooser without awaiting it, because its promise settles only after `choose` has
 * filled the file field.
 */
import { expect, test, vi } from "vitest";
import { choosePicture, chooseSquarePicture } from "./pictures";

/** Chooses a file in the field that the browser's picker is made of. */
async function choose(file: File): Promise<void> {
  // The chooser first imports the picker's library, so the field may not be there yet.
  const field = await vi.waitUntil(() => document.querySelector<HTMLInputElement>("input[type=file]"));
  // A page can't construct a file list itself, but a data transfer holds one.
  const files = new DataTransfer();
  files.items.add(file);
  field.files = files.files;
  field.dispatchEvent(new Event("change"));
}

test.each([
  new File(["{}"], "notes.json", { type: "application/json" }),
  new File(["no picture"], "broken.png", { type: "image/png" }),
])("whoever chooses $name is asked for a picture", async (file) => {
  const chosen = choosePicture("library", 100);
  await choose(file);
  await expect(chosen).rejects.toThrow("Please choose a picture.");
});

test.each([
  ["shared", () => choosePicture("library", 100), [100, 50]],
  ["of a learner", () => chooseSquarePicture(40), [40, 40]],
])("a picture %s is white where it was transparent, and then leaves the memory", async (_case, ask, size) => {
  const [lent, givenBack] = [vi.spyOn(URL, "createObjectURL"), vi.spyOn(URL, "revokeObjectURL")];
  const drawing = new OffscreenCanvas(200, 100);
  const pen = drawing.getContext("2d")!;
  pen.fillStyle = "red";
  pen.fillRect(100, 0, 100, 100);
  const chosen = ask();
  await choose(new File([await drawing.convertToBlob()], "half.png", { type: "image/png" }));

  const jpeg = await fetch(`data:image/jpeg;base64,${await chosen}`);
  const addresses = lent.mock.results.map(({ value }) => value);
  // Sets, because neither the order nor a second release of the same address matters.
  expect(new Set(givenBack.mock.calls.flat())).toEqual(new Set(addresses));
  const picture = await createImageBitmap(await jpeg.blob());
  // The drawing of 200 by 100 fits into 100 as 100 by 50. For the square it becomes 80 by 40, and
  // 20 are cut off on either side.
  expect([picture.width, picture.height]).toEqual(size);
  const seen = new OffscreenCanvas(picture.width, picture.height).getContext("2d")!;
  seen.drawImage(picture, 0, 0);
  // JPEG shifts colours a little. In quarters, 224 to 255 count as 4 and 0 to 31 as 0.
  const colourAt = (x: number) => [...seen.getImageData(x, 20, 1, 1).data].map((value) => Math.round(value / 64));
  expect([colourAt(5), colourAt(picture.width - 5)]).toEqual([
    [4, 4, 4, 4],
    [4, 0, 0, 4],
  ]);
});
