import { expect, test } from "vitest";
import { freshPhone } from "./phone.fixture";

const offline = new Error("offline");
const policy = {
  currentVersion: "1.4.0",
  latestVersion: "1.5.0",
  minimumVersion: "1.0.0",
  message: "",
  storeUrl: "https://play.google.com/store/apps/details?id=com.quorvel.chat",
};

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
  phone.backend.mockImplementation(async () => Response.json({ ...policy, updateMode }));
  if (content === offline) phone.content.check.mockRejectedValue(offline);
  else phone.content.check.mockResolvedValue(content as boolean);
  const { checkForUpdates } = await import("./manual-check");
  expect(await checkForUpdates()).toBe(result);
});

test("after an emergency launch a check leaves the content alone", async () => {
  const phone = freshPhone();
  phone.content.emergencyLaunch = true;
  phone.backend.mockImplementation(async () => Response.json({ ...policy, updateMode: "none" }));
  const { checkForUpdates } = await import("./manual-check");
  expect(await checkForUpdates()).toBe("latest");
  expect(phone.content.check).not.toHaveBeenCalled();
});
