/*
 * Lays out the activity page, one task item and the view of rank rewards as named nodes that
 * whatever drives the page can fill and switch. The stars array is the one source for both the
 * joining lines and the task boxes, so moving a star there moves its box and the lines that touch
 * it. Nodes that depend on state start hidden: the lines, the claimed stamp and txtDesc, which
 * share the lower middle of the sheet with btnFetch. The task boxes and FamilyActivityTaskItem are
 * both 96 by 130 and have to change together.
 */
import {
  Box,
  ClaimedStamp,
  fill,
  HBox,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightBox,
  Page,
  PaperPanel,
  TextButton,
  View,
} from '../kit.tsx';

/** Where the stars stand, from the first to the last. */
const stars = [
  [90, 420],
  [196, 280],
  [306, 396],
  [396, 250],
  [496, 384],
  [586, 262],
  [640, 430],
] as const;

/**
 * Joins star from to star from + 1, so from may run from 0 to 5; with 6 there is no next star and
 * the destructuring throws. Star 0 at 90, 420 and star 1 at 196, 280 differ by 106 and -140, which
 * gives a width of 176 and a rotation of about -52.9 degrees, rising to the right. Names count
 * from 0 here but from 1 on the boxes: line0_1 joins task1 and task2.
 */
const Line = ({ from }: { from: number }) => {
  const [x, y] = stars[from];
  const [toX, toY] = stars[from + 1];
  return (
    <Image
      name={`line${from}_${from + 1}`}
      skin="familyActivity/line.png"
      x={x}
      y={y}
      width={Math.round(Math.hypot(toX - x, toY - y))}
      height={4}
      rotation={(Math.atan2(toY - y, toX - x) * 180) / Math.PI}
      visible={false}
    />
  );
};

/** A constellation that lights up with the score of the legion; below it, what the chosen star brings. */
export const FamilyActivityDialog = (
  <Page title="军团活动">
    <Label name="txtThemeName" style="picture" fontSize={26} color="yellow" maxWidth={420} centerX={0} top={100} />
    <Label name="txtTime" style="picture" centerX={0} top={138} />
    <TextButton name="rankImg" size="small" label="排行榜" left={20} top={100} />
    <HelpButton page={105} right={24} top={102} />
    <Box left={0} right={0} centerY={-280} height={540} mouseThrough>
      {[0, 1, 2, 3, 4, 5].map((from) => (
        <Line from={from} />
      ))}
      {stars.map(([x, y], index) => (
        <Box name={`task${index + 1}`} x={x - 48} y={y - 48} width={96} height={130} />
      ))}
    </Box>
    <Box left={22} right={22} bottom={180} height={440} mouseThrough>
      <PaperPanel {...fill} />
      <Label name="txtTaskName" style="heading" left={34} top={30} />
      <HBox left={34} top={72} gap={16} align="center">
        <Label style="strong" text="军团积分" />
        <Label name="txtScore" style="figure" />
      </HBox>
      <Label
        name="txtScoreDesc"
        style="strong"
        text="积分规则"
        underline
        color="good"
        right={34}
        top={32}
        mouseEnabled
      />
      <Label
        name="txtGoto"
        style="strong"
        text="前往获取积分"
        underline
        color="good"
        right={34}
        top={76}
        mouseEnabled
      />
      <ListArea name="goodsList" horizontal left={34} right={34} top={140} height={110} />
      <TextButton name="btnFetch" tone="yellow" size="large" label="领 取" centerX={0} top={300} />
      <ClaimedStamp name="imgFetch" width={120} centerX={0} top={285} visible={false} />
      <Label name="txtDesc" style="heading" centerX={0} top={320} visible={false} />
    </Box>
  </Page>
);

/**
 * The upper 96 by 96 is the star itself: the pictures of 96 and 80 share the middle 48, 48, the
 * point from which the page subtracts 48 to place a task box. The remaining 34 below hold the
 * score. The running mark starts at -16, above the item's own edge, so a parent that clips would
 * cut it.
 */
export const FamilyActivityTaskItem = (
  <View width={96} height={130}>
    <Image name="selImg" skin="familyActivity/select.png" size={96} visible={false} />
    <Image name="taskImg" size={80} left={8} top={8} />
    <Image name="iconImg" size={44} left={26} top={28} />
    <Label name="txtScore" style="picture" centerX={0} top={96} />
    <Image name="inProgressImg" skin="familyActivity/running.png" left={14} top={-16} visible={false} />
  </View>
);

/** What the places bring, and the player's own below it. */
export const FamilyActivityRankRewardView = (
  <View width={720} height={988} top={0} bottom={0}>
    <PaperPanel left={22} right={22} top={0} bottom={136} />
    <ListArea name="listBox" left={66} right={66} top={20} bottom={154} />
    <NightBox left={22} right={22} bottom={0} height={128}>
      <HBox left={24} top={50} align="center">
        <Label style="night" text="我的排名：" />
        <Label name="indexTxt" style="strong" color="gold" text="未上榜" />
      </HBox>
      <ListArea name="rewardBox" horizontal left={240} right={16} top={24} height={82} />
      <Label name="descTxt" style="night" text="上榜后可获得奖励" left={260} top={50} />
    </NightBox>
  </View>
);
