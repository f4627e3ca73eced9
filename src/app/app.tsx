/*
 * Mends presses and scrolling once, at import, then nests the screens: the cover holds the update
 * gate, which holds the content. The alert host stands beside them, so it stays drawn whatever
 * they show.
 */
import { AlertHost } from "../platform/alerts";
import { mendPresses } from "../platform/presses";
import { mendScrolling } from "../platform/scrolling";
import { StartupCover } from "../ui/startup-cover";
import { colors } from "../ui/theme";
import { UpdateGate } from "../update/update-gate";
import { AppContent } from "./app-content";

mendPresses();
mendScrolling();

export function App() {
  return (
    <>
      <StartupCover>
        <UpdateGate>
          <AppContent />
        </UpdateGate>
      </StartupCover>
      <AlertHost colors={colors} />
    </>
  );
}
