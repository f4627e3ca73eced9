/*
 * Puts the practice guide into a sheet and passes the choice on. Visibility belongs to the caller,
 * so the sheet goes away only when the caller acts on `onClose`.
 */
import { ScrollView, StyleSheet } from "react-native";
import { Sheet } from "../ui/sheet";
import { mobileUi } from "../ui/theme";
import type { InterfaceLanguage } from "../ui/ui-text";
import { type TaskEntry, TaskGuide } from "./task-guide";

type TaskMenuProps = {
  visible: boolean;
  interfaceLanguage: InterfaceLanguage;
  onClose: () => void;
  onSelect: (entry: TaskEntry) => void;
};

/** Offers the practices over a conversation. A choice closes it. */
export function TaskMenu({ visible, interfaceLanguage, onClose, onSelect }: TaskMenuProps) {
  return (
    <Sheet
      visible={visible}
      title="Choose a practice"
      language={interfaceLanguage}
      done="Close"
      closeLabel="Close practice menu"
      onClose={onClose}
    >
      <ScrollView contentContainerStyle={styles.page}>
        <TaskGuide
          onSelect={(entry) => {
            // Closing comes first, so that whatever the choice opens is asked for after the menu
            // was told to go.
            onClose();
            onSelect(entry);
          }}
        />
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({ page: { padding: mobileUi.pagePadding } });
