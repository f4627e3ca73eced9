/**
 * Does nothing, so callers needn't ask which platform they run on.
 */
export function mendScrolling(): void {}
