/** The backend prepares every instruction of such a conversation. Older backends leave that to the app. */
export function isCompiled(policyMode: unknown): boolean {
  return policyMode === "compiled_task";
}
