import { MadeRoom } from "./right-of-way";

/** Begins a search again whenever it has had to make room. */
export async function untilDone<T>(search: () => Promise<T>): Promise<T> {
  while (true) {
    try {
      return await search();
    } catch (error) {
      if (!(error instanceof MadeRoom)) throw error;
    }
  }
}
