/**
 * Whether the key only serves to put a word together, as in Chinese or Japanese; then it is none of the app's. Safari ends
 * the word before it tells of the key, which only its code still gives away.
 */
export function isComposingKey({ isComposing, keyCode }: KeyboardEvent): boolean {
  return isComposing || keyCode === 229;
}
