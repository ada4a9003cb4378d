/*
 * Lays out the casting of a statue: the main page with the statue between six part boxes, the
 * popup with the hammer dial, the page of evening boxes, and the preview of rewards. Statue,
 * Stones and Ways are shared pieces, so a change to one shows on each page that uses it. Some
 * nodes lie on the same spot and stand for different states, such as levelBox and maxLevelBox, or
 * showchoose and freetime; the second of each pair starts hidden and must be swapped with the
 * first, not just shown.
 */
import {
  AddButton,
  Box,
  Check,
  embedded,
  fill,
  GoodsCell,
  grids,
  HBox,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  Page,
  PaperPanel,
  Popup,
  ProgressBar,
  RowGround,
  sinking,
  TextButton,
  View,
} from '../kit.tsx';

/** The player's stones, and the way to more. */
const Stones = (place: Parameters<typeof Box>[0]) => (
  <Box width={190} height={44} {...place}>
    <Image skin="common2/content_bg.png" sizeGrid={grids.night} {...fill} />
    <Image name="iconType" size={36} left={8} centerY={0} />
    <Label name="txtNum" style="night" left={52} centerY={0} />
    <AddButton name="btnAdd" size={38} right={4} centerY={0} />
  </Box>
);

/**
 * Used by both FamilyCastDialog and FamilyCastShowDialog, which keep their lower panels 116 and
 * 130 above the bottom edge to leave room for this row. The HBox is centred as a whole, so the
 * pair stays in the middle when a label changes its width.
 */
const Ways = () => (
  <HBox centerX={0} bottom={40} gap={20}>
    <TextButton name="btnRank" label="排行榜" />
    <TextButton name="btnPreViewReward" label="奖励预览" />
  </HBox>
);

/** The statue, of parts that fit together without a gap. */
export const FamilyCastModelView = (
  <View width={260} height={420}>
    {/* Each lies over the edges of those before it. */}
    <Image name="pos_1" width={260} height={200} />
    <Image name="pos_2" width={186} height={76} top={184} />
    <Image name="pos_6" width={186} height={42} top={244} />
    <Image name="pos_4" width={90} height={152} left={170} top={134} />
    <Image name="pos_5" width={260} height={68} top={270} />
    <Image name="pos_3" width={260} height={98} top={322} />
  </View>
);

/**
 * The scene is named by a string, so renaming FamilyCastModelView means changing it here too. The
 * size repeats that of the view, and centring and scaling on both pages count on the two being
 * equal.
 */
const Statue = embedded('FamilyCastModelView', { width: 260, height: 420 });
/**
 * Left edges of the two columns of part boxes. Math.floor(index / 3) sends posBox1 to posBox3 to
 * 34 and posBox4 to posBox6 to 536; a box 150 wide then ends at 686, which leaves 34 on a page 720
 * wide as well. Within a column index % 3 gives offsets of -206, 0 and 206, so boxes 186 high
 * stand 20 apart.
 */
const columns = [34, 536];

/** The statue in the middle, its parts at both sides. */
export const FamilyCastDialog = (
  <Page title="军团铸像">
    <HelpButton page={147} right={16} top={14} />
    <NightBox width={440} height={40} left={22} top={100}>
      <Label name="txtTimeCountDown" style="night" centerX={0} centerY={0} />
    </NightBox>
    <Stones right={22} top={98} />
    <NightPanel width={360} height={56} centerX={0} top={166} alpha={0.85} />
    <Box name="levelBox" width={320} height={44} centerX={0} top={172}>
      <Image name="curLevelText" height={40} left={20} />
      <Image skin="common/arrow.png" size={32} centerX={0} top={4} />
      <Image name="nextLevelText" height={40} right={20} />
    </Box>
    <Box name="maxLevelBox" width={320} height={44} centerX={0} top={172} visible={false}>
      <Label style="picture" fontSize={26} color="yellow" text="已铸成至高之像" centerX={0} />
    </Box>
    <Box left={0} right={0} top={230} bottom={300} mouseThrough>
      <Statue name="modelView" scale={1.3} centerX={0} centerY={0} />
      {[1, 2, 3, 4, 5, 6].map((pos, index) => (
        <Box
          name={`posBox${pos}`}
          width={150}
          height={186}
          left={columns[Math.floor(index / 3)]}
          centerY={((index % 3) - 1) * 206}
        />
      ))}
    </Box>
    <NightBox left={22} right={22} bottom={116} height={172}>
      <Label style="night" text="六个部位皆升一级，铸像品质即可提升。" centerX={0} top={20} />
      <Label name="txtToday" style="night" centerX={0} top={52} />
      <TextButton name="btnFetch" tone="yellow" label="一键领取" centerX={0} bottom={18} />
    </NightBox>
    <Ways />
  </Page>
);

/**
 * As large as a posBox of FamilyCastDialog, 150 by 186. bgImg, posImg, boxeffect and boxshow
 * differ in size but share one middle, 86 from the top (38 + 48, 46 + 40, 44 + 42), so a new size
 * needs a new top. The effect box lies over the pictures and takes no pointer, which keeps it from
 * catching presses meant for the item.
 */
export const FamilyCastPosItem = (
  <View width={150} height={186}>
    <NightPanel {...fill} />
    <Label name="titlename" style="night" centerX={0} top={6} />
    <Image name="bgImg" size={96} centerX={0} top={38} />
    <Image name="posImg" size={80} centerX={0} top={46} />
    <Image name="imgArrowUP" skin="common/jian_up.png" right={14} top={100} visible={false} />
    <Box name="boxeffect" size={84} centerX={0} top={44} mouseEnabled={false} />
    <Image name="boxshow" skin="familyCast/gift.png" size={84} centerX={0} top={44} visible={false} />
    <ProgressBar name="missionProgress" width={130} height={14} valueY={20} centerX={0} top={140} />
  </View>
);

/**
 * Size of both the box and the board picture in it, so pivot and the results of valueAt are pixels
 * of the board. Another size here would stretch the picture and leave the pivot and the values
 * where they were.
 */
const dial = { width: 560, height: 308 };
/** On the dial: where the hammer turns. The values stand in the ring, where its head doesn't reach. */
const pivot = { x: 280, y: 291 };
/** The middles of the sectors, in degrees from upright. */
const sectorMiddles = [-68, -33.5, -0.5, 32.5, 68];
/**
 * Takes an index from 0 to 4 and returns where the middle of that sector's value stands; the label
 * with anchor 0.5 is centred on it and is named one higher, valDial1 to valDial5. Another index
 * finds no angle and gives NaN.
 */
const valueAt = (index: number) => {
  // The sector angles count from upright, but Math.cos and Math.sin count from the right, so a
  // quarter turn is taken off before the change to radians: -68 becomes -158 degrees, and -0.5
  // becomes -90.5.
  const angle = ((sectorMiddles[index] - 90) * Math.PI) / 180;
  // The radius of 194 is longer than the part of the hammer above its pivot, 0.8333 of 200 or
  // about 167, so the values stay clear of it. Since y grows downwards, a negative sine moves a
  // value up: index 0 lands at about 100, 218 and index 2 at about 278, 97, near the top.
  return { x: pivot.x + Math.cos(angle) * 194, y: pivot.y + Math.sin(angle) * 194 };
};

/** The dial with its hammer, what a cast gives, and what the level will. */
export const FamilyCastPlayDialog = (
  <Popup title="铸 造" height={900}>
    <Image name="partBg" size={80} left={38} top={94} />
    <Image name="posImg" size={64} left={46} top={102} />
    <ProgressBar name="missionProgress" width={440} left={130} top={120} />
    <Label style="note" text="锤子停在数字越大的一格，铸造进度越多" centerX={0} top={156} />
    <Box centerX={0} top={186} {...dial}>
      <Image skin="res/ui/events/board_casting.png" {...dial} />
      {[0, 1, 2, 3, 4].map((index) => (
        <Label
          name={`valDial${index + 1}`}
          style="picture"
          fontSize={24}
          width={70}
          align="center"
          anchor={0.5}
          {...valueAt(index)}
        />
      ))}
      <Image
        name="imgArrow"
        skin="res/ui/events/hammer.png"
        width={100}
        height={200}
        anchorX={0.5}
        anchorY={0.8333}
        {...pivot}
      />
    </Box>
    <Label style="strong" text="每颗铸造石获得" left={40} top={516} />
    <Box name="singleBox" left={40} width={250} top={548} height={72} />
    <Label name="txtSingleExp" style="note" left={40} top={626} />
    <Label style="strong" text="升级后可领取" left={340} top={516} />
    <Box name="rewardBox" left={340} width={250} top={548} height={72} />
    <Label name="txtLevelExp" style="note" left={340} top={626} />
    <Box name="showchoose" width={420} height={44} left={40} top={676}>
      <Label style="strong" text="消耗:" centerY={0} />
      {[1, 5, 10].map((count, index) => (
        <Check name={`cb${count}`} label={`${count}个`} left={70 + index * 94} centerY={0} />
      ))}
    </Box>
    <Label name="freetime" style="strong" left={40} top={686} visible={false} />
    <Stones right={36} top={676} />
    <TextButton name="btn" tone="yellow" size="large" label="铸 造" centerX={0} bottom={60} />
    <Label name="txtToday" style="note" centerX={0} bottom={30} />
  </Popup>
);

/** The ground is centred: whatever keeps its place before the fire sinks with it. */
const beforeFire = (top: number) => sinking(top, 1 / 2);

/** The boxes of the evening. */
export const FamilyCastShowDialog = (
  <Page title="铸像显灵">
    <NightBox width={440} height={40} left={22} top={100}>
      <Label name="txtTimeCountDown" style="night" centerX={0} centerY={0} />
    </NightBox>
    <Stones right={22} top={98} />
    <Statue name="modelView" scale={0.88} centerX={0} {...beforeFire(160)} />
    <Image name="curLevelText" height={44} centerX={0} {...beforeFire(546)} />
    <PaperPanel left={22} right={22} {...beforeFire(600)} bottom={130} />
    <ListArea name="listBox" left={52} right={52} {...beforeFire(622)} bottom={150} />
    <Ways />
  </Page>
);

/**
 * The closed gift and the opened contents fill the same place and neither starts hidden, so
 * whatever fills the item has to show one and hide the other. At 192 wide, three side by side take
 * 576 of the 616 that the listBox of FamilyCastShowDialog has on a page 720 wide.
 */
export const FamilyCastShowRewardItem = (
  <View width={192} height={160}>
    <RowGround />
    <Image name="bgNormal" skin="familyCast/gift.png" size={120} centerX={0} centerY={0} />
    <Box name="bgOpen" {...fill}>
      <GoodsCell name="goodUI" centerX={0} top={14} />
      <Label name="txtName" style="strong" centerX={0} top={122} />
    </Box>
  </View>
);

/**
 * The list is held from both ends, 136 from the top and 40 from the bottom, so it gets 824 of the
 * height of 1000 and grows with the popup.
 */
export const FamilyCastPreViewRewardDialog = (
  <Popup title="奖励预览" height={1000}>
    <Label name="txtLevel" style="strong" centerX={0} top={96} />
    <ListArea name="listBox" left={26} right={26} top={136} bottom={40} />
  </Popup>
);

/**
 * goodsBox is a plain Box and not a ListArea, so its children must be given their own positions.
 * It is 548 wide and 100 high, enough for five goods items of 100 by 98 in a row. The curMark
 * starts hidden and is to be shown on the row it applies to.
 */
export const FamilyCastPreViewRewardItem = (
  <View width={588} height={160}>
    <RowGround />
    <Image name="imgLevel" height={38} left={20} top={12} />
    <Label name="txtReward" style="strong" right={24} top={18} />
    <Image name="curMark" skin="familyCast/current.png" left={140} top={16} visible={false} />
    <Box name="goodsBox" left={20} right={20} top={56} height={100} />
  </View>
);

/**
 * The scale of 0.72 makes a cell of 100 into one of 72, and left 14 then leaves 14 on the other
 * side too. The name begins at 72, right below it, so a larger scale would run into the text.
 */
export const FamilyCastPreViewGoodsItem = (
  <View width={100} height={98}>
    <GoodsCell name="goodUI" scale={0.72} left={14} />
    <Label name="txtName" style="note" centerX={0} top={72} />
  </View>
);
