/*
 * Lays out the wheel-of-digits page, its log rows, and a popup that lists how often each level may
 * ask. The trees are plain values built once when the module loads, so labels such as countTxt and
 * consumeTxt have a name but no content here. The digit strip is declared further down and reaches
 * the page through Digit, which refers to it by the string FortuneCatNumItem. Renaming that export
 * means changing the string too.
 */
import {
  Box,
  Check,
  embedded,
  fill,
  grids,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  PlainSheet,
  Popup,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The size repeats the 70 by 88 of the FortuneCatNumItem view, so a change to one has to be made
 * in the other. Inside a strip, item1 starts at y -104, which is the height of 88 and 16 more, so
 * it lies wholly above the window while item2 shows its 0.
 */
const Digit = embedded('FortuneCatNumItem', { width: 70, height: 88 });
/**
 * Distance from one digit to the next: 70 for the digit and 8 for the gap. The places run from 7
 * down to 1, so item7 stands leftmost at 28 and item1 rightmost at 28 + 6 * 78 = 496, ending at
 * 566 on a board 598 wide.
 */
const window = 78;

/** An amount with its name. */
const Sum = ({ name, text, x }: { name: string; text: string; x: number }) => (
  <Box x={x} y={0} width={286} height={72}>
    <NightPanel {...fill} alpha={0.8} />
    <Label style="note" color="onNight" text={text} left={18} centerY={0} />
    <Label name={name} style="name" color="yellow" right={18} centerY={0} />
  </Box>
);

/** The cat above its seven digits; what it has given below. */
export const FortuneCatDialog = (
  <Page title="招财神猫" poster="fortuneCat">
    <Label name="tiemDesc" style="picture" color="#a5e775" left={30} top={334} />
    <Box centerX={0} top={390} width={598} height={132}>
      <Image skin="res/ui/events/board_digits.png" />
      {[7, 6, 5, 4, 3, 2, 1].map((place, index) => (
        <Digit name={`item${place}`} x={28 + index * window} y={22} />
      ))}
      <Box name="coinBox" {...fill} mouseEnabled={false} />
    </Box>
    <Box centerX={0} top={540} width={588} height={72}>
      <Sum name="allGlodTxt" text="累计获得" x={0} />
      <Sum name="maxGlodTxt" text="本次最高可得" x={302} />
    </Box>
    <TextButton name="zhaoCaiBtn" size="large" tone="yellow" label="招 财" centerX={0} top={674} />
    <HBox centerX={0} top={628} gap={14} align="center">
      <Label name="countTxt" style="picture" />
      <Image skin="common/gold.png" size={32} />
      <Label name="consumeTxt" style="picture" width={90} />
      <Check name="skipBox" label="跳过动画" labelColors="#fff6e3" />
    </HBox>
    <TextButton name="lookVipBtn" size="small" label="次数说明" left={64} top={682} />
    <TextButton name="goBtn" size="small" label="提升VIP" right={64} top={682} />
    <PaperPanel left={22} right={22} top={772} bottom={36} />
    <PlainSheet left={34} right={34} top={784} height={458} />
    <Label style="heading" text="招财喜讯" centerX={0} top={792} />
    <ListArea name="logList" left={40} right={40} top={832} bottom={52} />
  </Page>
);

/** Two strips that run through the window of a digit. */
export const FortuneCatNumItem = (
  <View width={70} height={88}>
    <Box name="sr" width={70} height={88}>
      <Box name="item1" width={70} height={88} y={-104}>
        <Label name="num1" style="title" fontSize={58} color="bad" centerX={0} centerY={0} />
      </Box>
      <Box name="item2" width={70} height={88}>
        <Label name="num2" style="title" fontSize={58} color="bad" text="0" centerX={0} centerY={0} />
      </Box>
    </Box>
  </View>
);

/**
 * The words end at 12 + 480 = 492, which leaves 132 of the 636 for the time before its margin. A
 * longer time would run into them.
 */
export const FortuneCatLogItem = (
  <View width={636} height={48}>
    <RichText name="logHtml" width={480} left={12} centerY={0} />
    <Label name="timeTxt" style="note" right={12} centerY={0} />
  </View>
);

/**
 * The level and the button stand above the paper, outside the list, so they stay in place while
 * its rows scroll.
 */
export const FortuneCatLookDialog = (
  <Popup title="次数说明" height={880}>
    <Label name="nowlvtxt" style="heading" left={44} top={104} />
    <TextButton name="imgGo" size="small" tone="yellow" label="提升VIP" right={40} top={92} />
    <PaperPanel left={28} right={28} top={154} bottom={36} />
    <ListArea name="list" left={42} right={42} top={170} bottom={52} />
  </Popup>
);

/** How often a VIP level may ask. */
export const FortuneCatLookItem = (
  <View width={552} height={66}>
    <RowGround />
    <Image name="shownow" skin="rank/mine.png" sizeGrid={grids.row} {...fill} />
    <Label name="vipTxt" style="heading" left={24} centerY={0} />
    <Label name="timesTxt" style="strong" right={24} centerY={0} />
  </View>
);
