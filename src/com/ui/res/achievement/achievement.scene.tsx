import { ListArea, PaperPanel, TextButton, View } from '../kit.tsx';

/** Missions for a whole career. */
export const AchievementView = (
  <View width={720} height={988} top={0} bottom={0}>
    <PaperPanel left={22} right={22} top={0} bottom={90} />
    <ListArea name="missionBox" left={40} right={40} top={18} bottom={108} />
    <TextButton name="btnOneKey" tone="yellow" width={200} label="一键领取" centerX={0} bottom={14} />
  </View>
);
