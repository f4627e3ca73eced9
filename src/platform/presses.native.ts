export function mendPresses(): void {}
