/** The backend prepares every instruction of such a conversation. */
export function isCompiled(policyMode: unknown): boolean {
  return policyMode === "compiled_task";
}
