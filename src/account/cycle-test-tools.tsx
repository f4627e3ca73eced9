/*
 * Shows a panel for switching between the real learning record and a test run. A TestRunTools
 * object holds the state and does the work; this component reads its store, passes button presses
 * to it, and ties its life to the mount. The buttons offered depend on the loaded status and on
 * whether the user is in a test run now.
 */
import { useEffect, useState } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import type { User } from "../api/user";
import { useStore } from "../common/store";
import { Button } from "../ui/button";
import { FailureLine } from "../ui/failure-line";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { typography } from "../ui/typography";
import { type CycleTestStatus, TestRunTools } from "./test-run-tools";

type CycleTestToolsProps = { user: User; onChange: (user: User) => void; style: StyleProp<ViewStyle> };

/** For testers, who all read Chinese: learn as somebody new and come back. Draws nothing for anybody else. */
export function CycleTestTools({ user, onChange, style }: CycleTestToolsProps) {
  const { testRun, email } = user;
  // The initializer runs in the first render alone, so one object, with one store, serves the
  // whole mount. It works with the testRun and onChange of that first render.
  const [tools] = useState(() => new TestRunTools(testRun, onChange));
  const { status, error, busy, visible } = useStore(tools.state);
  useEffect(() => {
    tools.load();
    return () => tools.stop();
  }, [tools]);
  // Must stay below the hooks, since React needs the same hooks in each render. The effect loads
  // even while nothing is drawn.
  if (!visible) return null;
  return (
    <View style={style}>
      <Text role="heading" style={typography.heading}>
        全流程测试 · 独立学习上下文
      </Text>
      <Text style={typography.small}>{`登录账号：${testRun?.ownerEmail ?? email}`}</Text>
      <Text style={typography.muted}>只切换学习记录，真实历史保持不变。</Text>
      {!status && !error && <Spinner />}
      <FailureLine text={error} />
      {status?.run && <Text style={typography.small}>{runLine(status)}</Text>}
      {status?.enabled && (
        <>
          <Button quiet title="开始新一轮测试" disabled={busy} onPress={tools.startRun} />
          {status.run && status.run.id !== testRun?.id && (
            <Button quiet title="继续当前测试周期" disabled={busy} onPress={tools.continueRun} />
          )}
          {testRun && <Button quiet title="返回真实学习记录" disabled={busy} onPress={tools.leaveRun} />}
        </>
      )}
      <TextButton title="重新加载测试状态" disabled={busy} onPress={tools.load} />
      {testRun && (
        <Text style={typography.muted}>
          进入主对话后可“结束本次并再次进入”或手动开始 Speaking Review。素材从正常卡片进入，完成后正常返回。
        </Text>
      )}
    </View>
  );
}

/**
 * With no progress the line reads 0 exchanges and leaves stage and review blank.
 */
function runLine({ run, progress: { savedExchanges = 0, stage = "", review = "" } = {} }: CycleTestStatus): string {
  return `周期 ${run?.id.slice(0, 8)} · 已保存交流 ${savedExchanges} 轮 · 阶段 ${stage} · 复盘 ${review}`;
}
