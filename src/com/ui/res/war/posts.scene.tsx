/*
 * Lays out the legion's posts as a tree that starts with an empty page and narrows to a single
 * holder. WarPositionDialog offers only viewBox, with the size of a page body for WarPositionIns,
 * which in turn embeds WarPositionView twice through Side. The body named boby starts hidden, so
 * nothing under the row of tabs shows until it is switched on. The same names for post, head and
 * holder recur at each rank, so a lookup by name works alike for all of them.
 */
import {
  Box,
  ChosenFrame,
  embedded,
  FramedHead,
  fill,
  grids,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  Page,
  PaperPanel,
  Popup,
  RichText,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * One size for both the embedded sides and the view itself, so the two can't drift apart. At the
 * designed height the body is 1180 - 76 = 1104 high, and 1104 - 276 - 248 gives exactly these 580.
 * In a higher window the edges pull a side longer: its paper follows, while the inner box keeps
 * 580 and stays in the middle. Across, 22 + 332 = 354 and the right side begins at 366, a gap of
 * 12.
 */
const side = { width: 332, height: 580 };
const Side = embedded('WarPositionView', side);

/** The legion's posts in the war, from its hall and from the war's map. */
export const WarPositionDialog = (
  <Page title="军团官职">
    <Box name="viewBox" left={0} right={0} top={100} bottom={0} mouseThrough />
  </Page>
);

/** The posts of one affairs level at a time. */
export const WarPositionIns = (
  <View width={720} height={1180} {...fill}>
    <ListArea name="list" horizontal left={24} right={24} top={0} height={64} />
    <Box name="boby" left={0} right={0} top={76} bottom={0} visible={false}>
      <Image skin="res/ui/war/img_post_bg.png" width={676} height={262} centerX={0} top={0} />
      <Box name="gongItem" centerX={0} top={14} width={240} height={234} mouseEnabled>
        <Image skin="war/img_pos_bg_1.png" width={200} height={46} centerX={0} top={0} />
        <Label name="posNameTxt" style="strong" fontSize={24} centerX={0} top={8} />
        <FramedHead name="heroIcon" size={130} centerX={0} top={56} />
        <Label name="nameTxt" style="picture" fontSize={22} centerX={0} top={196} />
      </Box>
      <Side name="leftBox" left={22} top={276} bottom={248} />
      <Side name="rightBox" right={22} top={276} bottom={248} />
      <NightBox centerX={0} bottom={166} width={676} height={62}>
        <Label name="descTxt" style="strong" centerX={0} centerY={0} />
      </NightBox>
    </Box>
  </View>
);

/**
 * The frame reaches 4 past either edge, 158 in all, so tabs set close together overlap there. It
 * comes last to lie above both pictures, which have no skin until one is set.
 */
export const WarPositionTitleItem = (
  <View width={150} height={64}>
    <Image name="bgImg" left={0} right={0} top={6} height={52} />
    <Image name="nameImg" centerX={0} centerY={0} />
    <ChosenFrame name="selectImg" sizeGrid={grids.lowCorners} left={-4} right={-4} top={0} bottom={0} />
  </View>
);

/** One side: its head above the others. */
export const WarPositionView = (
  <View {...side}>
    <PaperPanel {...fill} />
    <Box {...side} centerY={0}>
      <Box name="houItem" centerX={0} top={14} width={180} height={174} mouseEnabled>
        <Image skin="war/img_pos_bg_2.png" width={150} height={38} centerX={0} top={0} />
        <Label name="posNameTxt" style="strong" centerX={0} top={6} />
        <FramedHead name="heroIcon" size={96} centerX={0} top={44} />
        <Label name="nameTxt" style="strong" centerX={0} top={144} />
      </Box>
      <ListArea name="list" left={10} right={10} top={204} height={364} />
    </Box>
  </View>
);

/**
 * Three of these take 306 of the 312 that the list in WarPositionView is wide, which leaves 3 for
 * each gap. A wider item would drop a column.
 */
export const WarPositionItem = (
  <View width={102} height={160}>
    <Image name="iconBg" left={0} right={0} top={0} height={34} />
    <Label name="posNameTxt" style="strong" centerX={0} top={6} />
    <FramedHead name="heroIcon" size={80} centerX={0} top={40} />
    <Label name="nameTxt" style="note" centerX={0} top={126} />
  </View>
);

/** A post, who holds it and what it brings. */
export const WarPositionInfoDialog = (
  <Popup title="官职信息" height={500}>
    <PaperPanel left={26} right={26} top={96} height={120} />
    <FramedHead name="heroIcon" size={96} left={46} top={108} />
    <Label name="posNameTxt" style="heading" left={166} top={122} />
    <Label name="nameTxt" style="strong" left={166} top={164} />
    <NightPanel left={26} right={26} top={230} height={136} />
    <RichText name="descTxt" style="night" left={50} right={50} top={250} leading={10} />
    <Label name="lockTxt" style="note" centerX={0} bottom={70} />
    <TextButton name="okBtn" size="large" tone="yellow" centerX={0} bottom={46} />
  </Popup>
);
