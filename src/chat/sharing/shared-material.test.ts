/*
 * Checks that a photo opened while its thumbnail is being fetched shows no error if only the
 * opening fails, whichever request ends first.
 */
import { expect, test, vi } from "vitest";
import { api } from "../../api/client";
import type { JsonRecord } from "../../common/read-json";
import { SharedMaterialRecord } from "./shared-material";

vi.mock("../../api/client", () => ({ api: vi.fn() }));

/**
 * Has no image, so both preview and open send a request.
 */
const photo = { id: "p", sessionId: "s", kind: "photo", title: "Shared photo" } as const;

test.each(["before", "after"])("a photo that its thumbnail gets %s its opening fails shows no error", async (when) => {
  const record = new SharedMaterialRecord(photo);
  let answer = (_attachment: JsonRecord) => {};
  let fail = (_reason: Error) => {};
  vi.mocked(api)
    .mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
    .mockReturnValueOnce(new Promise((_resolve, reject) => (fail = reject)));
  // Must come before open: the first mocked promise goes to the thumbnail, the second to the
  // opening.
  record.preview();
  const opened = record.open();
  const bring = async () => {
    answer({ attachment: { ...photo, image: "data:image/jpeg;base64,AAAA" } });
    // The record takes the answer in a later turn, so the test waits until the image is there.
    await vi.waitFor(() => expect(record.state.get().material.image).toBeDefined());
  };
  if (when === "before") await bring();
  fail(new Error("The line broke."));
  await opened;
  if (when === "after") await bring();
  // If the image came first, the failure sets no error; if it came later, its arrival clears the
  // one that was set.
  expect(record.state.get()).toMatchObject({ loading: false, error: "" });
});
