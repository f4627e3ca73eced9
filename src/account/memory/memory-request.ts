import { apiForAccount } from "../../api/client";

/** Gives what is remembered, by "POST" after a change of it. */
export type MemoryRequest = (method: "GET" | "POST", change?: object) => Promise<unknown>;

export function backendMemory(accountId: string, path: string): MemoryRequest {
  return (method, change) => apiForAccount(accountId, path, change, method);
}
