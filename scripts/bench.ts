import { globSync } from "node:fs";

for (const file of globSync("bench/*.ts").sort()) {
  const { title, run }: { title: string; run(): Promise<string[]> } = await import(`../${file}`);
  console.log(`\n${title}`);
  try {
    for (const line of await run()) console.log(`  ${line}`);
  } catch (error) {
    // The others can still be measured.
    console.error(error);
    process.exitCode = 1;
  }
}
