import { expect, test, vi } from "vitest";
import { api } from "../../api/client";
import { SharedMaterialRecord } from "./shared-material";

vi.mock("../../api/client", () => ({ api: vi.fn() }));

const photo = { id: "p", sessionId: "s", kind: "photo", title: "Shared photo" } as const;

test.each(["before", "after"])("a photo that its thumbnail gets %s its opening fails shows no error", async (when) => {
  const record = new SharedMaterialRecord(photo);
  const answer = Promise.withResolvers<object>();
  const opening = Promise.withResolvers<object>();
  vi.mocked(api).mockReturnValueOnce(answer.promise).mockReturnValueOnce(opening.promise);
  record.preview();
  const opened = record.open();
  const bring = async () => {
    answer.resolve({ attachment: { ...photo, image: "data:image/jpeg;base64,AAAA" } });
    await vi.waitFor(() => expect(record.state.get().material.image).toBeDefined());
  };
  if (when === "before") await bring();
  opening.reject(new Error("The line broke."));
  await opened;
  if (when === "after") await bring();
  expect(record.state.get()).toMatchObject({ loading: false, error: "" });
});
