import { PaperList, TextButton, View } from '../kit.tsx';

/** Missions for a whole career. */
export const AchievementView = (
  <View width={720} height={988} top={0} bottom={0}>
    <PaperList name="missionBox" left={22} right={22} top={0} bottom={90} />
    <TextButton name="btnOneKey" tone="yellow" width={200} label="一键领取" centerX={0} bottom={14} />
  </View>
);
