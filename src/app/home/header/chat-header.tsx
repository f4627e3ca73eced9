import { useEffect, useState } from "react";
import { Pressable, StyleSheet, useWindowDimensions, View } from "react-native";
import { TimerSlot } from "../../../common/timer-slot";
import { FirstMoment } from "../../../platform/first-moment";
import { ChatIcon } from "../../../ui/chat-icon";
import { Heading } from "../../../ui/heading";
import { HitArea } from "../../../ui/hit-area";
import { Spinner } from "../../../ui/spinner";
import { Text } from "../../../ui/text";
import { colors, mobileUi } from "../../../ui/theme";
import { typography } from "../../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../../ui/ui-text";
import { AppUpdateBadge } from "../../../update/update-badge";
import { ChatMenu } from "./chat-menu";
import { type CoachTab, coachTabs, isPrimaryTab, primaryTabs, tabTitle } from "./coach-tab";

export { colors as chatColors } from "../../../ui/theme";

type ChatHeaderProps = {
  tab: CoachTab;
  /** Where the back arrow leads when `onBack` doesn't handle it. */
  backTab?: CoachTab;
  /** Takes the place of the tabs or of the tab's title. */
  screenTitle?: string;
  /** Nothing new can be started, and the menu stays closed. */
  busy: boolean;
  onNew: () => void;
  showNew?: boolean;
  newLabel?: string;
  isAdmin?: boolean;
  interfaceLanguage?: InterfaceLanguage;
  onNavigate: (tab: CoachTab) => void;
  /** True when it handled the press. */
  onBack?: () => boolean;
  onChatOptions?: () => void;
};

/** Lets the menu's closing animation end before a sheet opens over the same place. */
const optionsDelayMs = 350;

export function ChatHeader(props: ChatHeaderProps) {
  const { tab, screenTitle, busy, onNew, showNew = true, newLabel, isAdmin = false } = props;
  const { interfaceLanguage = "en", onNavigate, onChatOptions } = props;
  const [menuOpen, setMenuOpen] = useState(false);
  const [options] = useState(() => new TimerSlot());
  useEffect(() => () => options.cancel(), [options]);
  const primary = !screenTitle && isPrimaryTab(tab);
  const newAction = newLabel ?? "End this conversation and start a new one";
  const navigate = (target: CoachTab) => {
    setMenuOpen(false);
    onNavigate(target);
  };
  return (
    <View style={styles.header}>
      {!primary ? (
        <BackAndTitle {...props} onNavigate={navigate} />
      ) : tab === coachTabs.freeChat ? (
        <Heading level={1} numberOfLines={1} maxFontSizeMultiplier={1.5} style={styles.title}>
          {tabTitle(tab, interfaceLanguage)}
        </Heading>
      ) : (
        <>
          <Heading level={1} style={typography.unseen}>
            {tabTitle(tab, interfaceLanguage)}
          </Heading>
          <Tabs tab={tab} language={interfaceLanguage} onNavigate={navigate} />
        </>
      )}
      {showNew && !primary && (
        <Pressable role="button" aria-label={newAction} aria-busy={busy} disabled={busy} onPress={onNew} style={round}>
          {busy ? <Spinner /> : <ChatIcon name="new" />}
        </Pressable>
      )}
      <Pressable
        role="button"
        aria-label={uiText(
          interfaceLanguage,
          "More: Account, History, Setting and Growth",
          "更多：账户、历史、设置和成就",
        )}
        aria-expanded={menuOpen}
        disabled={busy}
        onPress={() => setMenuOpen(true)}
        style={round}
      >
        <Text aria-hidden maxFontSizeMultiplier={1.2} style={styles.dots}>
          ⋮
        </Text>
        <View style={styles.badge}>
          <AppUpdateBadge />
        </View>
      </Pressable>
      <ChatMenu
        visible={menuOpen}
        tab={tab}
        language={interfaceLanguage}
        isAdmin={isAdmin}
        newEntry={showNew && primary ? { label: newLabel, name: newAction, busy } : undefined}
        onNew={() => {
          setMenuOpen(false);
          onNew();
        }}
        onNavigate={navigate}
        onChatOptions={
          onChatOptions &&
          (() => {
            setMenuOpen(false);
            options.arm(optionsDelayMs, onChatOptions);
          })
        }
        onClose={() => setMenuOpen(false)}
      />
    </View>
  );
}

type TabsProps = { tab: CoachTab; language: InterfaceLanguage; onNavigate: (tab: CoachTab) => void };

/** Each tab can be pressed up to the middle of the gap beside it. */
const tabSides = { left: 7, right: 7 };

/** No phone is narrower, only a page that is enlarged in a browser. */
const narrowest = 320;

function Tabs({ tab, language, onNavigate }: TabsProps) {
  const { width } = useWindowDimensions();
  return (
    <FirstMoment role="tablist" style={[styles.tabs, width < narrowest && styles.rows]}>
      {primaryTabs.map((key) => {
        const current = key === tab;
        return (
          <Pressable
            key={key}
            role="tab"
            aria-selected={current}
            hitSlop={tabSides}
            onPress={() => onNavigate(key)}
            style={styles.tab}
          >
            <Text
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.85}
              maxFontSizeMultiplier={1.2}
              style={[styles.tabLabel, current && styles.currentTab]}
            >
              {tabTitle(key, language)}
            </Text>
            <HitArea {...tabSides} />
          </Pressable>
        );
      })}
    </FirstMoment>
  );
}

function BackAndTitle({
  tab,
  backTab = coachTabs.topics,
  screenTitle,
  interfaceLanguage = "en",
  ...props
}: ChatHeaderProps) {
  const { onBack, onNavigate } = props;
  const [steps, setSteps] = useState(0);
  const target = tabTitle(backTab, interfaceLanguage);
  const label = onBack
    ? uiText(interfaceLanguage, "Back", "返回")
    : uiText(interfaceLanguage, `Back to ${target}`, `返回${target}`);
  const back = () => {
    setSteps(steps + 1);
    if (!onBack?.()) onNavigate(backTab);
  };
  return (
    <>
      {/* After each step back, the arrow leads elsewhere: the second tap of a double tap mustn't go there. */}
      <FirstMoment of={steps}>
        <Pressable role="button" aria-label={label} onPress={back} style={(state) => [round(state), styles.back]}>
          <Text aria-hidden maxFontSizeMultiplier={1.2} style={styles.arrow}>
            ‹
          </Text>
        </Pressable>
      </FirstMoment>
      <Heading level={1} numberOfLines={1} maxFontSizeMultiplier={1.5} style={styles.title}>
        {screenTitle ?? tabTitle(tab, interfaceLanguage)}
      </Heading>
    </>
  );
}

const styles = StyleSheet.create({
  header: {
    minHeight: 56,
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    paddingLeft: mobileUi.pagePadding,
    paddingRight: 8,
    backgroundColor: colors.canvas,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  title: { flex: 1, fontSize: 20, lineHeight: 27, fontWeight: "700", letterSpacing: -0.2 },
  tabs: { flex: 1, flexDirection: "row", columnGap: 14 },
  rows: { flexWrap: "wrap" },
  tab: { flexShrink: 1, minHeight: 44, minWidth: 32, justifyContent: "center" },
  tabLabel: { color: colors.muted, fontSize: 15, lineHeight: 21, fontWeight: "500" },
  currentTab: { color: colors.ink, fontWeight: "700" },
  round: { width: 44, height: 44, alignItems: "center", justifyContent: "center", borderRadius: 22 },
  roundPressed: { backgroundColor: colors.tint },
  back: { marginLeft: -14 },
  arrow: { color: colors.accent, fontSize: 34, lineHeight: 34, marginTop: -6 },
  dots: { fontSize: 22, lineHeight: 28, fontWeight: "700" },
  badge: { position: "absolute", top: 8, right: 8, pointerEvents: "none" },
});

function round({ pressed }: { pressed: boolean }) {
  return [styles.round, pressed && styles.roundPressed];
}
