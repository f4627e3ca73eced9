// npm run prompts:approve pins the reviewed texts as they were last generated. Nothing else writes the manifest.
import activation from "../../src/prompt-policy/tables/activation.json";
import reviewedUnits from "../../src/prompt-policy/tables/reviewed-units.json";
import { approve } from "./approval";
import { writeTable } from "./table-files";

writeTable("activation", approve(reviewedUnits, activation));
