import type { User } from "../../src/api/user";
import type { BackendContext } from "../context";
import { memoryOf } from "../memory/learner-memory";
import { pictureAddress } from "./picture";
import { preferencesOf } from "./stored-preferences";

/** What the app knows of an account. */
export function userOf(context: BackendContext, email: string, requestUrl: string): User {
  const image = pictureAddress(context, email, requestUrl);
  return {
    email,
    name: memoryOf(context, email).profile.facts.find(({ dimension }) => dimension === "name")?.words ?? "",
    role: context.administrators.includes(email) ? "admin" : "user",
    // What they read and hear begins at the level at which they talk.
    learnerLevel: preferencesOf(context, email).freeChatLevel,
    ...(image && { image, avatarSource: "custom" }),
  };
}
