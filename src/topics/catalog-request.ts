type Handlers<Result> = {
  /** What it throws counts as a failure. */
  success(result: Result): void;
  failure(error: unknown): void;
  settled(): void;
};

/** Of several requests only the newest is heard to its end. */
export class CatalogRequest {
  generation = 0;

  invalidate(): void {
    this.generation++;
  }

  async run<Result>(task: () => Promise<Result>, { success, failure, settled }: Handlers<Result>): Promise<void> {
    const mine = ++this.generation;
    const current = () => mine === this.generation;
    try {
      const result = await task();
      if (current()) success(result);
    } catch (error) {
      if (current()) failure(error);
    }
    if (current()) settled();
  }
}
