// npm run prompts:generate writes the tables, and says when a reviewed text still needs its approval.
import { productionReviewedRecords } from "../../src/prompt-policy/reviewed-activation";
import activation from "../../src/prompt-policy/tables/activation.json";
import { buildClientUnits, buildNames, buildReviewedUnits } from "./build-tables";
import { recognitionPrefixes, writeTable, writeTableFile } from "./table-files";

const clientUnits = buildClientUnits();
const reviewedUnits = buildReviewedUnits();
writeTable("client-units", clientUnits);
writeTable("reviewed-units", reviewedUnits);
writeTable("names", buildNames());
for (const [name, text] of Object.entries(recognitionPrefixes(clientUnits))) writeTableFile(name, text);

try {
  productionReviewedRecords(reviewedUnits, activation);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  console.error("Raise the version and sourceSequence of the reviewed text, then: npm run prompts:approve");
  process.exitCode = 1;
}
