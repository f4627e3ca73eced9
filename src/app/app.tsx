import { AlertHost } from "../platform/alerts";
import { StartupCover } from "../ui/startup-cover";
import { UpdateGate } from "../update/update-gate";
import { AppContent } from "./app-content";

export function App() {
  return (
    <>
      <StartupCover>
        <UpdateGate>
          <AppContent />
        </UpdateGate>
      </StartupCover>
      <AlertHost />
    </>
  );
}
