import { useState } from "react";
import type { DailyHome } from "./daily-home-state";
import { DailyLevelPicker } from "./daily-level-picker";
import { LevelButton } from "./level-button";
import type { DailyLevel } from "./levels";

type LevelChoiceProps = {
  daily: DailyHome;
  levels: readonly DailyLevel[];
  level: DailyLevel;
  /** Names the button for assistive technology. */
  name: string;
  hint?: string;
  filled?: boolean;
};

/** The level of all articles that are listed: shows it, and opens the choice of others. */
export function LevelChoice({ daily, levels, level, ...button }: LevelChoiceProps) {
  const [choosing, setChoosing] = useState(false);
  return (
    <>
      <LevelButton {...button} level={level} open={choosing} onPress={() => setChoosing(true)} />
      <DailyLevelPicker
        visible={choosing}
        levels={levels.map((each) => ({ id: each, level: each }))}
        value={level}
        onPick={(chosen) => {
          setChoosing(false);
          daily.chooseLevel(chosen);
        }}
        onClose={() => setChoosing(false)}
      />
    </>
  );
}
