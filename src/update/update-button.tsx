/*
 * Draws the button that starts a store update and, after a failure, a message with a link to the
 * store page as a second way. Presses go to one shared delivery object, whose state sets the
 * title, the disabled flag and the failure message.
 */
import { StyleSheet, View } from "react-native";
import { useStore } from "../common/store";
import { Button } from "../ui/button";
import { FailureLine } from "../ui/failure-line";
import { TextButton } from "../ui/text-button";
import { uiText } from "../ui/ui-text";
import { releaseLabel, type StorePolicy } from "./store-policy";
import { UpdateDelivery } from "./update-delivery";
import { useUpdates } from "./update-store";

/** One for all buttons: a download goes on while the learner looks at something else. */
const delivery = new UpdateDelivery();

export function UpdateButton({ policy }: { policy: StorePolicy }) {
  const { working, progress, failed } = useStore(delivery.state);
  const { language } = useUpdates();
  // Without a share, either no download has reported yet or the route reports none, so the title
  // speaks of opening. A share of 0.4 gives 40%.
  const title = !working
    ? uiText(language, "Update now", "立即更新")
    : progress === undefined
      ? uiText(language, "Opening update…", "正在打开更新…")
      : `${uiText(language, "Downloading", "正在下载")} ${Math.round(progress * 100)}%`;
  // The shared state may hold the failure of another release, so the labels are compared before
  // the message is shown.
  return (
    <View style={styles.column}>
      <Button title={title} disabled={working} onPress={() => delivery.deliver(policy)} />
      {failed === releaseLabel(policy) && (
        <View>
          <FailureLine
            text={uiText(
              language,
              "Couldn't update. Retry, or open the download page.",
              "更新失败。请重试，或打开下载页面。",
            )}
            style={styles.failure}
          />
          <TextButton
            role="link"
            title={uiText(language, "Open in browser", "在浏览器中打开")}
            onPress={() => delivery.openPage(policy)}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  failure: { textAlign: "center" },
});
