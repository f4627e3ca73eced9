/*
 * Runs the learner's update check against a simulated phone and compares its one-word result for
 * combinations of store answer and content answer.
 */
import { expect, test } from "vitest";
import { storeOffer } from "./offered-update.fixture";
import { freshPhone } from "./phone.fixture";

const offline = new Error("offline");

// A store offer wins over new content, and new content still counts without a usable store answer.
// "latest" needs both sides to have answered.
test.each([
  ["optional", offline, "native"],
  ["required", true, "native"],
  ["none", true, "content"],
  ["none", false, "latest"],
  ["none", offline, "failed"],
  ["unreachable", true, "content"],
  ["unreachable", false, "failed"],
])("with the store saying %s and new content %s a check finds: %s", async (updateMode, content, result) => {
  const phone = freshPhone();
  phone.backend.mockImplementation(async () => Response.json({ ...storeOffer, updateMode }));
  if (content === offline) phone.content.check.mockRejectedValue(offline);
  else phone.content.check.mockResolvedValue(content as boolean);
  // Imported only after `freshPhone`, so that the module runs on this phone and no finished
  // download is remembered from an earlier case.
  const { checkForUpdates } = await import("./manual-check");
  expect(await checkForUpdates()).toBe(result);
});

test("after an emergency launch a check leaves the content alone", async () => {
  const phone = freshPhone();
  phone.content.emergencyLaunch = true;
  phone.backend.mockImplementation(async () => Response.json({ ...storeOffer, updateMode: "none" }));
  const { checkForUpdates } = await import("./manual-check");
  expect(await checkForUpdates()).toBe("latest");
  expect(phone.content.check).not.toHaveBeenCalled();
});
