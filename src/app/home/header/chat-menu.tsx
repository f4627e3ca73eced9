import type { ReactNode } from "react";
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ChatIcon } from "../../../ui/chat-icon";
import { Overlay } from "../../../ui/overlay";
import { Text } from "../../../ui/text";
import { colors } from "../../../ui/theme";
import { typography } from "../../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../../ui/ui-text";
import { AppUpdateBadge } from "../../../update/update-badge";
import { type CoachTab, coachTabs, primaryTabs, tabTitle } from "./coach-tab";

type ChatMenuProps = {
  visible: boolean;
  tab: CoachTab;
  language: InterfaceLanguage;
  isAdmin: boolean;
  /** The New action, where the header has no button for it. */
  newEntry: { label: string | undefined; name: string; busy: boolean } | undefined;
  onNew: () => void;
  onNavigate: (tab: CoachTab) => void;
  onChatOptions: (() => void) | undefined;
  onClose: () => void;
};

const fromStart = primaryTabs.filter((tab) => tab !== coachTabs.freeChat);
const always: readonly CoachTab[] = [coachTabs.account, coachTabs.history, coachTabs.settings, coachTabs.achievements];

/** Every destination that the header doesn't show, in a panel under its right end. */
export function ChatMenu({ visible, tab, language, isAdmin, newEntry, ...actions }: ChatMenuProps) {
  const { onNew, onNavigate, onChatOptions, onClose } = actions;
  const { top, bottom } = useSafeAreaInsets();
  const { width, fontScale } = useWindowDimensions();
  const closeLabel = uiText(language, "Close navigation menu", "关闭导航菜单");
  return (
    <Overlay visible={visible} label={uiText(language, "More", "更多")} onRequestClose={onClose}>
      <View style={[styles.place, { top: top + 58, bottom: bottom + 22 }]}>
        <View style={[styles.panel, { width: Math.min(210 * fontScale, width - 32) }]}>
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.entries}>
            <Pressable role="button" aria-label={closeLabel} onPress={onClose} style={styles.close}>
              <Text aria-hidden maxFontSizeMultiplier={1.2} style={styles.cross}>
                ×
              </Text>
            </Pressable>
            {onChatOptions && (
              <Entry icon="settings" title={uiText(language, "Chat settings", "聊天设置")} onPress={onChatOptions} />
            )}
            {newEntry && (
              <Entry
                icon="new"
                title={newEntry.label ?? uiText(language, "New conversation", "新对话")}
                name={newEntry.name}
                disabled={newEntry.busy}
                onPress={onNew}
              />
            )}
            {[...(tab === coachTabs.freeChat ? fromStart : []), ...always].map((key) => (
              <Entry key={key} icon={key} title={tabTitle(key, language)} onPress={() => onNavigate(key)}>
                {key === coachTabs.settings && <AppUpdateBadge />}
              </Entry>
            ))}
            {isAdmin && (
              <Pressable role="button" onPress={() => onNavigate(coachTabs.articleCandidates)} style={styles.admin}>
                <Text style={[typography.small, styles.adminTitle]}>
                  {tabTitle(coachTabs.articleCandidates, language)}
                </Text>
              </Pressable>
            )}
          </ScrollView>
        </View>
      </View>
      <Pressable
        role="button"
        aria-label={uiText(language, "Close menu", "关闭菜单")}
        onPress={onClose}
        style={styles.backdrop}
      />
    </Overlay>
  );
}

type EntryProps = {
  icon: string;
  title: string;
  /** Tells assistive technology more than the title does. */
  name?: string;
  disabled?: boolean;
  onPress: () => void;
  children?: ReactNode;
};

function Entry({ icon, title, name, disabled = false, onPress, children }: EntryProps) {
  return (
    <Pressable
      role="button"
      aria-label={name}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.entry, pressed && styles.pressed, disabled && styles.disabled]}
    >
      <ChatIcon name={icon} />
      <Text style={[typography.body, styles.title]}>{title}</Text>
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.shadow, opacity: 0.45 },
  /** As much as the menu may take of its layer, which a browser may make lower than the window. */
  place: { position: "absolute", right: 16, zIndex: 1, minHeight: 44, pointerEvents: "box-none" },
  panel: {
    flexShrink: 1,
    borderRadius: 20,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.surface,
    overflow: "hidden",
  },
  entries: { paddingVertical: 6 },
  /** Beside the first entry, whose title keeps clear of it. */
  close: {
    position: "absolute",
    top: 8,
    right: 4,
    zIndex: 1,
    width: 44,
    height: 44,
    alignItems: "center",
    justifyContent: "center",
  },
  cross: { color: colors.muted, fontSize: 24, lineHeight: 28 },
  entry: {
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingLeft: 16,
    paddingRight: 36,
    paddingVertical: 10,
  },
  pressed: { backgroundColor: colors.tint },
  disabled: { opacity: 0.45 },
  title: { flexShrink: 1 },
  admin: {
    minHeight: 44,
    justifyContent: "center",
    paddingHorizontal: 16,
    marginTop: 4,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  adminTitle: { color: colors.accent },
});
