import { SingleFlight } from "../../src/common/single-flight";
import type { BackendContext } from "../context";
import { listeningTo } from "./listening-to";
import { soundOf } from "./recorded-sound";

const hearing = new SingleFlight<string>();

/**
 * The words of a recording; none where nobody speaks. One that is sent again meanwhile is heard once. Fails with what the
 * learner reads.
 */
export async function heardRecording(
  context: BackendContext,
  learner: string,
  request: string,
  recording: Uint8Array,
): Promise<string> {
  if (recording.length === 0) return "";
  const hear = async () => context.mind.ears.hear(await soundOf(recording), listeningTo(context, learner));
  return hearing.run(hear, `${learner} ${request}`);
}
