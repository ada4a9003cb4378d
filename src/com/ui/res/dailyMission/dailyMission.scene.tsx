import {
  Box,
  ClaimedStamp,
  fill,
  GoodsCell,
  Image,
  Label,
  Page,
  PaperList,
  PaperPanel,
  ProgressBar,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** All missions; each tab has its page. */
export const DailyMissionPanel = (
  <Page title="日常任务" head="dailyMission">
    <Box name="viewBox" left={0} right={0} top={176} bottom={116} />
  </Page>
);

/** The missions of a day, below the bar with the boxes for their score. */
export const DailyMissionInsView = (
  <View width={720} height={988} top={0} bottom={0}>
    <PaperPanel name="imgPro" left={22} right={22} top={0} height={232} />
    <ProgressBar name="activeProgress" width={550} left={64} top={156} />
    <PaperList name="missionBox" left={22} right={22} top={240} bottom={90} />
    <TextButton name="btnOneKey" tone="yellow" width={200} label="一键领取" centerX={0} bottom={14} />
  </View>
);

/** What it takes, how far it is, what it brings. */
export const DailyMissionItem = (
  <View width={640} height={116}>
    <RowGround />
    <RichText name="txtTitle" style="strong" left={22} top={10} width={220} height={58} valign="middle" />
    <ProgressBar name="missionProgress" width={200} left={22} bottom={24} />
    <Box name="goodsBox" left={250} width={250} height={84} centerY={0} />
    <TextButton name="btn" size="small" right={16} centerY={0} />
    <ClaimedStamp name="imgFetched" right={32} centerY={0} />
  </View>
);

/** Stands on the bar where its score is reached. */
export const ActiveBoxView = (
  <View width={92} height={120}>
    <Image name="imgIcon" size={76} x={8} y={0} />
    <GoodsCell name="goodBox" x={58} y={-6} scale={0.4} />
    <Image name="imgFetch" skin="common/tick.png" x={30} y={24} mouseEnabled={false} />
    <Label name="txtValue" style="strong" centerX={0} y={97} />
  </View>
);

/** Slides in at the top of the screen, and ends above the announcements that run past. */
export const MissionCompleteTipView = (
  <View width={480} height={66}>
    <Image name="bg1" {...fill} />
    <Image name="bg2" {...fill} />
    <GoodsCell name="goodItem" left={36} centerY={0} scaleX={0.6} scaleY={0.6} />
    <Label name="txtBigTitle" style="picture" fontSize={26} weight={800} left={112} top={1} />
    <Label name="txtTitle" style="picture" left={112} top={35} />
  </View>
);
