/** A free chat goes on while the app is away, until it is idle; a daily question or a story ends at once. */
export function stopFreeChatForAppState(appState: string, { freeChat }: { freeChat: boolean }): boolean {
  return !freeChat && appState !== "active";
}
