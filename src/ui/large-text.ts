import { useWindowDimensions } from "react-native";

/** A line of body text holds about as many letters as this has tenths. */
const roomy = 290;

/**
 * True where only few letters fit on a line: with large fonts on a phone, and on a page that is enlarged in a browser.
 * What stands side by side then goes below each other, and texts are no longer cut after some lines.
 */
export function useLargeText(): boolean {
  const { width, fontScale } = useWindowDimensions();
  return width / fontScale < roomy;
}
