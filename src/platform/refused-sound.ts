import { Store } from "../common/store";

/** A browser refuses the voice of a live conversation until something on the page is pressed; a phone never does. */
export const soundRefused = new Store(false);
