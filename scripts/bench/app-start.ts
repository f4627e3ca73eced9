import { openStage } from "../../journeys/stage";

export const title = "Time to the sign-in screen in a browser, median of 5";

export async function run(): Promise<string[]> {
  await using stage = await openStage();
  const empty: number[] = [];
  const warm: number[] = [];
  for (let time = 0; time < 5; time++) {
    const page = await stage.open();
    for (const times of [empty, warm]) {
      const start = performance.now();
      await (times === empty ? page.reload() : page.goto(stage.origin));
      await page.getByRole("button", { name: "Sign in with email" }).waitFor();
      times.push(performance.now() - start);
    }
    await page.context().close();
  }
  return [`empty cache  ${median(empty)} ms`, `warm cache   ${median(warm)} ms`];
}

function median(times: number[]): number {
  return Math.round(times.sort((one, other) => one - other)[Math.floor(times.length / 2)] ?? 0);
}
