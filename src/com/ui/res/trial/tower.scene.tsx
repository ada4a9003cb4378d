/*
 * Lays out the tower's screen and the pieces that go on it: a floor with places for bosses, a
 * boss, and a pair of chests. The screen's itemBox and the floor share one size, and the floor's
 * places and the boss share another, so each piece fits its holder at its own scale. Large holders
 * let the mouse through, which keeps them from swallowing presses meant for what lies behind. The
 * state above, the box below and several buttons start hidden and have to be shown once there is
 * something to tell.
 */
import {
  aboveTabs,
  Box,
  Button,
  fill,
  HBox,
  Image,
  Label,
  NightPanel,
  PaperPanel,
  RichText,
  Screen,
  TextButton,
  TopInsAuto,
  View,
} from '../kit.tsx';

/**
 * Size of the screen's itemBox and of TrialSceneItem's root. The boss places are fixed coordinates
 * within it: the lowest, box1, ends at 340 + 280 = 620, exactly the floor's lower edge, so a
 * smaller height would leave it hanging out.
 */
const floor = { width: 720, height: 620 };

/**
 * A row with a caption, a number and a star, held by its right edge: a longer number pushes the
 * caption to the left and the star stays put. Only the number has a name, since the caption is
 * fixed.
 */
const StarCount = ({ name, text, top }: { name: string; text: string; top: number }) => (
  <HBox right={20} top={top} height={30} gap={6} align="center">
    <Label style="night" color="#ffc15f" text={text} />
    <Label name={name} style="night" weight={700} />
    <Image skin="common/star_1.png" size={26} />
  </HBox>
);

/**
 * Takes the bare name of a picture and adds folder and ending, so "btn_rank" becomes
 * "trial/btn_rank.png". Entries follow at steps of 94, the size of 86 and a gap of 8. The next
 * step, 282, is shared by failedShopBtn and packsBtn, which are written out because they start
 * hidden; shown together, they would cover each other.
 */
const Entry = ({ name, skin, top }: { name: string; skin: string; top: number }) => (
  <Button name={name} skin={`trial/${skin}.png`} size={86} top={top} />
);

/** The tower: a floor with its bosses before its land, what the run has brought above, what to do below. */
export const TrialDialog = (
  <Screen>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Box name="itemBox" {...floor} centerY={-20} mouseThrough />
    <Box name="topBox" width={720} height={192} mouseThrough>
      <NightPanel left={-8} right={-8} top={70} height={112} mouseEnabled />
      <TopInsAuto name="topIns" title="无双试炼" />
      <Box name="stateBox" {...fill} visible={false} mouseThrough>
        <Label name="floorTxt" style="heading" color="gold" left={20} top={104} />
        <Label name="historyTxt" style="night" left={20} top={142} />
        <Label name="ownNumTxt" style="night" width={225} left={270} top={142} />
        <StarCount name="weekNumTxt" text="本周最高：" top={102} />
        <StarCount name="curretnNumTxt" text="本次挑战：" top={138} />
      </Box>
    </Box>
    <Box name="entries" width={86} height={474} right={14} top={200} mouseThrough>
      <Entry name="rankBtn" skin="btn_rank" top={0} />
      <Entry name="rewardBtn" skin="btn_reward" top={94} />
      <Entry name="shopBtn" skin="btn_shop" top={188} />
      <Button name="failedShopBtn" skin="trial/btn_failed_shop.png" size={86} top={282} visible={false}>
        <Label name="failedTime" style="picture" fontSize={18} centerX={0} top={84} />
      </Button>
      <Button name="packsBtn" skin="trial/btn_packs.png" size={86} y={282} visible={false} />
    </Box>
    <Box name="bottomBox" left={14} right={14} height={214} bottom={aboveTabs} visible={false}>
      <PaperPanel {...fill} mouseEnabled />
      <HBox left={24} top={18} height={30} gap={4} align="center">
        <Label name="proTxt" style="strong" fontSize={20} text="当前属性加成：" />
        <Image name="ownStarImg" skin="common/star_1.png" size={24} />
        <Label style="strong" fontSize={20} text=")" />
      </HBox>
      <RichText name="attrHtml" left={24} top={54} width={480} />
      <TextButton name="attrBtn" size="small" label="全部加成" right={24} top={18} visible={false} />
      <HBox left={24} top={92} height={28} gap={8} align="center">
        <RichText name="timeTxt" width={150} />
        <Label name="tipsTxt" style="note" />
      </HBox>
      <HBox centerX={0} bottom={20} height={50} gap={8}>
        <TextButton name="lineUpBtn" size="small" label="布 阵" />
        <TextButton name="resetBtn" size="small" label="重 置" />
        <TextButton name="sweepBtn" size="small" label="扫荡本层" visible={false} />
        <TextButton name="allSweepBtn" size="small" label="三星扫荡" visible={false} />
        <TextButton name="oneKeySweepBtn" size="small" label="一键讨伐" />
      </HBox>
    </Box>
  </Screen>
);

/**
 * Size of a boss and of each place for one. Places overlap: box4 spans 250 to 470 across and 170
 * to 450 down, so it meets the corners of box1 and box3, and being the later child it lies on top.
 * Letting the mouse through keeps its empty corners from blocking them. The place box5 has no
 * position and starts hidden.
 */
const boss = { width: 220, height: 280 };

/** The ways of a floor lead up from the right to the left and back. */
export const TrialSceneItem = (
  <View {...floor} mouseThrough>
    <Box name="box1" {...boss} x={400} y={340} mouseThrough />
    <Box name="box2" {...boss} x={30} y={210} mouseThrough />
    <Box name="box3" {...boss} x={400} y={30} mouseThrough />
    <Box name="box4" {...boss} x={250} y={170} mouseThrough />
    <Box name="box5" {...boss} visible={false} />
  </View>
);

/**
 * Gives star1 to star3, together 3 * 44 + 2 * 4 = 140 wide, in a row that starts hidden. The
 * itemBox around them is anchored by its middle and put at 110, 140, so it covers the root exactly
 * yet scales about its centre. The clickbox stands outside it and keeps its size when itemBox is
 * scaled. It is also narrower than the root, 170 of 220, so neighbours are less often pressed by
 * mistake.
 */
const stars = [1, 2, 3] as const;

/** A boss on his stone, or the stars for having beaten him. */
export const TrialBossItem = (
  <View {...boss} mouseThrough>
    <Box name="itemBox" {...boss} anchor={0.5} x={boss.width / 2} y={boss.height / 2} mouseThrough>
      <Image skin="trial/stone.png" width={190} height={76} centerX={0} bottom={0} />
      <Box name="spr" size={1} x={110} y={244} />
      <HBox name="starBox" centerX={0} y={196} height={48} gap={4} visible={false}>
        {stars.map((star) => (
          <Image name={`star${star}`} skin="common/star_1.png" size={44} />
        ))}
      </HBox>
      <Label name="nameTxt" style="picture" fontSize={22} weight={700} centerX={0} y={34} />
    </Box>
    <Box name="clickbox" width={170} height={230} x={25} y={40} mouseEnabled />
  </View>
);

/**
 * One chest with its caption. The icon is anchored by its middle, so scaling it leaves its centre
 * at 55, 46; at full size it ends at 46 + 44 = 90, just above the caption at 94. The icon takes
 * the mouse itself, while the box around it lets presses through.
 */
const Chest = ({ box, icon, name, x }: { box: string; icon: string; name: string; x: number }) => (
  <Box name={box} width={110} height={130} x={x} mouseThrough>
    <Image name={icon} size={88} anchor={0.5} x={55} y={46} mouseEnabled />
    <Label name={name} style="picture" fontSize={18} centerX={0} y={94} />
  </Box>
);

/**
 * Two chests side by side, the second at 116: a width of 110 and a gap of 6. Together they reach
 * 226 of the 230. Node names carry the chest's number, because both stand in one view.
 */
export const TrialBoxItem = (
  <View width={230} height={130} mouseThrough>
    <Chest box="box1" icon="icon1" name="nameTxt1" x={0} />
    <Chest box="box2" icon="icon2" name="nameTxt2" x={116} />
  </View>
);
