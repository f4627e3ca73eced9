/*
 * Draws the facts stored about a learner, the switch for learning more, and the dimensions in
 * which learning is paused. A controller made by `useMemory` holds the data; the component
 * subscribes to its view and sends each change through `mutate`, which names the action and what
 * it applies to. Controls that change data are enabled just while the status is `ready`, so a
 * second change can't start during a load or a save. The component itself keeps one thing, which
 * fact is being edited, and a failure offers a reload that clears it.
 */
import { useState, useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { firstTap } from "../../common/first-tap";
import { profileFactIdentity, profileLabel } from "../../learning/learner-profile";
import { FailureLine } from "../../ui/failure-line";
import { Spinner } from "../../ui/spinner";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { TextField } from "../../ui/text-field";
import { Toggle } from "../../ui/toggle";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { localDateLabel } from "./local-date-label";
import { MemoryRow, MemorySection } from "./memory-section";
import type { ProfileFact } from "./profile-data";
import { ProfilePreferencesController } from "./profile-memory";
import { type MemoryProps, useMemory } from "./use-memory";

/** What the coach knows about the learner, each with the words it came from. */
export function ProfilePreferences(props: MemoryProps) {
  const { locale } = props;
  const memory = useMemory(ProfilePreferencesController, "chat2/profile", props);
  // React compares the view by identity on each render, so the controller has to return the same
  // object until something changes; a fresh object each time would redraw without end.
  const { status, data, error } = useSyncExternalStore(memory.subscribe, () => memory.view);
  // Identity of the fact whose editor is open, or undefined when there is none. As it is a single
  // value, pressing Edit on another row closes the first editor and drops the text written there.
  const [edited, setEdited] = useState<string>();
  const t = (english: string, chinese: string) => uiText(locale, english, chinese);
  const ready = status === "ready";
  // Closes the editor just when `mutate` reports success. Otherwise `edited` stays set, so the
  // learner's wording isn't thrown away by a failed save.
  const save = async (fact: ProfileFact, value: string) => {
    const { dimension, value: previousValue } = fact;
    // A dimension can hold several facts, so it doesn't tell by itself which one is edited; the
    // previous value goes along to tell them apart.
    if (await memory.mutate({ action: "edit", dimension, value, previousValue })) setEdited(undefined);
  };
  return (
    <MemorySection title={t("What AI knows about me", "AI 记得关于我的事")}>
      <Text style={typography.muted}>
        {t("Edit or forget the facts you share.", "你分享的资料，可随时修改或忘记。")}
      </Text>
      {data && (
        <>
          <Toggle
            title={t("Get to know me during chat", "在主对话中逐渐了解我")}
            on={data.enabled}
            disabled={!ready}
            onChange={(enabled) => memory.mutate({ action: "set_enabled", enabled })}
          />
          {data.facts.length === 0 && (
            <Text style={typography.muted}>{t("No facts yet. Just chat.", "暂无资料，正常聊天即可。")}</Text>
          )}
          {data.facts.map((fact) => {
            // Serves both as the row's key and as the mark in `edited`, so two facts with the same
            // identity would open their editors together.
            const identity = profileFactIdentity(fact);
            // Forgetting sends a dimension and no single fact, so it reaches all facts of that
            // dimension. With two facts in one dimension the filter finds 2, `alone` is false on
            // both rows, and the button says that the whole category goes.
            const alone = data.facts.filter(({ dimension }) => dimension === fact.dimension).length === 1;
            const dated = fact.scope === "dated" ? ` · ${t("Recent information", "近期信息")}` : "";
            return (
              <MemoryRow key={identity}>
                <Text style={typography.eyebrow}>{profileLabel(fact.dimension, locale) + dated}</Text>
                {edited === identity ? (
                  <FactEditor
                    label={profileLabel(fact.dimension, locale)}
                    value={fact.value}
                    locale={locale}
                    ready={ready}
                    saving={status === "saving"}
                    onSave={(value) => save(fact, value)}
                    onCancel={() => setEdited(undefined)}
                  />
                ) : (
                  <>
                    <Text style={typography.body}>{fact.value}</Text>
                    <Text style={typography.muted}>{sourceLine(fact, locale)}</Text>
                    <View style={styles.actions}>
                      <TextButton
                        title={t("Edit", "修改")}
                        name={`${t("Edit", "修改")} ${fact.value}`}
                        disabled={!ready}
                        onPress={() => setEdited(identity)}
                      />
                      <TextButton
                        title={
                          alone ? t("Forget", "忘记") : t("Forget all records in this category", "忘记这一类的全部记录")
                        }
                        name={alone ? `${t("Forget", "忘记")} ${fact.value}` : undefined}
                        disabled={!ready}
                        onPress={() => firstTap(() => memory.mutate({ action: "forget", dimension: fact.dimension }))}
                      />
                    </View>
                  </>
                )}
              </MemoryRow>
            );
          })}
          {data.paused.map((dimension) => (
            <MemoryRow key={dimension}>
              <Text style={typography.body}>
                {`${profileLabel(dimension, locale)} · ${t("Learning paused", "已暂停记忆")}`}
              </Text>
              <View style={styles.actions}>
                <TextButton
                  title={t("Allow learning again", "允许重新了解")}
                  disabled={!ready}
                  onPress={() => memory.mutate({ action: "resume", dimension })}
                />
              </View>
            </MemoryRow>
          ))}
        </>
      )}
      {(status === "loading" || status === "saving") && (
        <Spinner label={status === "loading" ? t("Loading profile…", "正在读取资料…") : t("Saving…", "正在保存…")} />
      )}
      {error && (
        <>
          <FailureLine text={failures[error][locale]} style={error === "retirement" && typography.muted} />
          <View style={styles.actions}>
            <TextButton
              title={t("Reload", "重新读取")}
              onPress={() => {
                // The editor closes first: a fact that comes back with the same identity would
                // otherwise open in edit mode again after the reload.
                setEdited(undefined);
                void memory.load();
              }}
            />
          </View>
        </>
      )}
    </MemorySection>
  );
}

/**
 * Keyed by the controller's `error`, then by locale, so a new kind of error needs an entry here in
 * both languages. `retirement` is drawn muted, unlike the others, because its text reports that
 * the forgetting itself went through.
 */
const failures = {
  load: { en: "Could not load your profile.", zh: "资料读取失败。" },
  conflict: {
    en: "Your profile changed elsewhere. Reload before trying again.",
    zh: "资料已在别处修改，请重新读取后再操作。",
  },
  save: { en: "Saving was not confirmed. Reload before trying again.", zh: "保存未确认，请重新读取后再操作。" },
  retirement: {
    en: "Forgotten. The status of your previous chat connection could not be confirmed.",
    zh: "资料已忘记；之前聊天连接的关闭状态尚未确认。",
  },
};

/**
 * Says where a fact comes from, when, and in which words. An edit changes the origin and the date,
 * but the quote is still the one from the source, so it can differ from the value shown above it.
 */
function sourceLine({ editedAt, source }: ProfileFact, locale: InterfaceLanguage): string {
  const origin = editedAt ? uiText(locale, "Edited by you", "已由你修改") : uiText(locale, "From chat", "来自聊天");
  // The date of the edit wins; without one, the date on which the source was captured is shown.
  return `${origin} · ${localDateLabel(editedAt ?? source.capturedAt)} · “${source.quote}”`;
}

/**
 * `ready` governs the field and Save, `saving` governs Cancel. They are separate so that the
 * editor can still be closed when the status is neither, as when saving isn't possible but nothing
 * is under way.
 */
type FactEditorProps = {
  label: string;
  value: string;
  locale: InterfaceLanguage;
  ready: boolean;
  saving: boolean;
  onSave: (value: string) => void;
  onCancel: () => void;
};

/** Keeps the text that is being written to itself, so that a letter doesn't redraw all other facts. */
function FactEditor({ label, value, locale, ready, saving, onSave, onCancel }: FactEditorProps) {
  // `value` is just the starting text. If the fact changes while the editor is open, the learner's
  // text stays as it is.
  const [text, setText] = useState(value);
  // What is saved has no outer spaces: "  tea " is sent as "tea". Text of nothing but spaces
  // becomes empty and leaves Save disabled.
  const written = text.trim();
  return (
    <>
      <TextField autoFocus label={label} maxLength={300} editable={ready} value={text} onChangeText={setText} />
      <View style={styles.actions}>
        <TextButton
          title={uiText(locale, "Save", "保存")}
          disabled={!ready || !written}
          onPress={() => onSave(written)}
        />
        <TextButton title={uiText(locale, "Cancel", "取消")} disabled={saving} onPress={onCancel} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  actions: { flexDirection: "row", flexWrap: "wrap", columnGap: 20 },
});
