/*
 * Lays out a page of three timed boxes and a page of first victories over bosses, with the cells
 * for the second. The timed boxes come from one template, and type sets names, picture and place:
 * type 1 runs from 496 to 690 and type 2 from 702 to 896, a gap of 12, while their shares, 0 to
 * 1/3 and 1/3 to 2/3, join end to end. On the other page, Winner places the three victors and
 * Reward builds both reward rows, with what differs passed in as names and children.
 */
import {
  Box,
  Bubble,
  ChosenFrame,
  ClaimedStamp,
  embedded,
  fill,
  Image,
  Label,
  ListArea,
  NightPanel,
  PaperBox,
  PaperPanel,
  PlainSheet,
  RowBox,
  RowGround,
  stretching,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The size repeats that of WelfareTeamMember below and must follow it. Three of them just fit
 * teamBox, which is 720 - 180 - 30 = 510 wide: member2 covers 0 to 168, member1 171 to 339,
 * member3 342 to 510.
 */
const Winner = embedded('WelfareTeamMember', { width: 168, height: 250 });

/** Three boxes a day, each for some hours of it. */
export const TimeActBaiChouView = (
  <View width={720} height={1280} {...fill}>
    <Image skin="res/ui/events/hundredDraws.png" left={22} right={22} top={236} height={240} />
    <Image name="timeImg" skin="welfare/time.png" size={72} anchorX={0.5} anchorY={0.5} x={364} y={424} />
    {[1, 2, 3].map((type) => (
      <PaperBox left={22} right={22} {...stretching(290 + type * 206, (type - 1) / 3, 484 + type * 206, type / 3)}>
        <Box left={0} right={0} height={194} centerY={0} mouseThrough>
          <Image skin={`res/goods/box_${type + 3}.png`} size={110} left={28} top={42} />
          <Label name={`periodTxt${type}`} style="heading" left={166} top={18} />
          <ListArea name={`goodsBox${type}`} horizontal left={166} width={320} top={52} height={136} />
          <TextButton name={`btnGet${type}`} tone="yellow" label="领 取" right={24} bottom={36} />
          <Box right={14} top={94}>
            <Bubble name={`bubble${type}`} text="快来领取" width={170} y={0} />
          </Box>
        </Box>
      </PaperBox>
    ))}
  </View>
);

/** Who beat the bosses of the cross-server teams first, and what that brings. */
export const WelfareCrossTeamView = (
  <View width={720} height={1280} {...fill}>
    <Image skin="res/ui/welfare/bgt.png" left={22} right={22} top={236} height={240} />
    <ListArea name="bossBox" left={22} width={140} top={488} bottom={130} />
    <PaperPanel left={172} right={22} top={488} bottom={130} />
    <PlainSheet left={184} right={34} top={500} height={638} />
    <Label name="nameTxt" style="heading" left={192} top={506} />
    <Box name="teamBox" left={180} right={30} top={540} height={262} mouseThrough>
      <Box name="effectBox" size={1} scale={0.8} centerX={0} top={160} mouseEnabled={false} />
      {/* The leader stands in the middle. */}
      <Winner name="member2" left={0} top={12} />
      <Winner name="member3" right={0} top={12} />
      <Winner name="member1" centerX={0} top={12} />
    </Box>
    <Label name="nobodyTxt" style="note" text="虚位以待，快去拿下首通！" left={320} top={660} />
    <Reward title="我的首通奖励" list="ownBox" button="btnOwn" done="ownDoneImg" top={812}>
      <TextButton name="btnFight" size="small" label="前往讨伐" right={14} centerY={14} />
    </Reward>
    <Reward title="全服首通奖励" list="sharedBox" button="btnShared" done="sharedDoneImg" top={974}>
      <Label name="waitTxt" style="note" text="尚无人通关" right={20} centerY={14} />
    </Reward>
  </View>
);

/** One of those who beat a boss first. */
export const WelfareTeamMember = (
  <View width={168} height={250}>
    <Box name="modelBox" size={1} left={84} top={170} />
    <Box name="titleBox" width={110} height={30} centerX={0} top={0} mouseEnabled={false} />
    <Label name="nameTxt" style="strong" width={164} align="center" centerX={0} top={184} />
    <Label name="powerTxt" style="body" color="number" centerX={0} top={214} />
  </View>
);

/** A boss to choose. */
export const WelfareBossItem = (
  <View size={128}>
    <RowGround />
    <Image name="headImg" size={90} centerX={0} top={5} />
    <NightPanel left={3} right={3} bottom={3} height={36} />
    <Label name="nameTxt" style="night" centerX={0} bottom={9} />
    <Image name="beatenImg" skin="welfare/item_ok.png" size={40} left={6} top={6} mouseEnabled={false} />
    <ChosenFrame name="chosenImg" left={-2} right={-2} top={-2} bottom={-2} mouseEnabled={false} />
  </View>
);

/**
 * What differs between the two reward rows. The strings list, button and done become the names of
 * parts, so they must not repeat within a page.
 */
interface RewardParts {
  title: string;
  list: string;
  button: string;
  done: string;
  /**
   * A row is 152 high, so the one at 812 ends at 964 and the next, at 974, leaves a gap of 10.
   */
  top: number;
  /**
   * Taken from Box's own props, so it accepts whatever Box accepts and follows any change there.
   * It isn't optional: a row without extra content doesn't compile.
   */
  children: Parameters<typeof Box>[0]['children'];
}

/**
 * The button, the stamp and the children passed in stand at the same height on the right, so the
 * code that fills the row has to show the one that fits the state and hide the others. As a
 * function declaration it is hoisted, which lets the view above use it.
 */
function Reward({ title, list, button, done, top, children }: RewardParts) {
  return (
    <RowBox left={184} right={34} top={top} height={152}>
      <Label style="strong" text={title} left={18} top={14} />
      <ListArea name={list} left={18} width={320} top={50} height={84} />
      <TextButton name={button} tone="yellow" size="small" label="领 取" right={14} centerY={14} />
      <ClaimedStamp name={done} right={20} centerY={14} />
      {children}
    </RowBox>
  );
}
