/*
 * Lays out the ice cave event: the wall with its tools and buttons, the pop-ups for buying hammers
 * and looking at rewards, and the question before a gift is taken. The wall sits in a playBox of
 * fixed size that is centred as a whole, so the numbers inside it need no care for the size of the
 * screen. iceList is empty and sized to the board picture behind it; moving one means moving the
 * other by as much.
 */
import {
  Amount,
  answers,
  Box,
  fill,
  GoodsCell,
  grids,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  Popup,
  Question,
  RowGround,
  StageView,
  TextButton,
  View,
} from '../kit.tsx';

/** The wall of ice. Blocks lie in its niches. */
export const IceCaveTreasureView = (
  <StageView event="iceCave">
    <Box name="playBox" centerX={0} centerY={0} width={720} height={1280} mouseThrough>
      <Label name="labTime" style="picture" left={24} top={222} />
      <NightPanel left={24} top={262} width={210} height={140} alpha={0.8} />
      <Amount
        icon="hammerImg"
        amount="hammerNum"
        size={44}
        style="picture"
        fontSize={24}
        left={44}
        top={268}
        height={44}
        gap={8}
      />
      <HBox left={44} top={312} gap={8} align="center">
        <Label style="night" text="相同字母" />
        <Label name="stringNum" style="picture" fontSize={24} color="yellow" />
      </HBox>
      <Label style="night" fontSize={18} text="冰块下各有一个字母" left={44} top={346} />
      <Label style="night" fontSize={18} text="相同越多，礼包越好" left={44} top={370} />
      <Image skin="res/ui/events/board_ice.png" x={36} y={410} width={648} height={672} />
      <Box name="iceList" x={64} y={438} size={600} mouseThrough />
      <TextButton name="buyHammerBtn" size="small" label="购买破冰锤" width={180} x={56} y={1096} />
      <TextButton name="drawGiftBtn" tone="yellow" size="small" label="领取礼包" width={180} x={270} y={1096} />
      <TextButton name="giftBtn" size="small" label="礼包预览" width={180} x={484} y={1096} />
    </Box>
  </StageView>
);

/**
 * Five blocks of 112 with 10 between them take 5 * 112 + 4 * 10 = 600, the size of iceList. The
 * picture has no skin here, so it can be set for each state of the block.
 */
export const IceItem = (
  <View size={112}>
    <Image name="bg" size={112} mouseEnabled />
  </View>
);

/**
 * The list has 680 - 72 = 608 by 850 - 150 = 700, room for three gifts of 196 across and two of
 * 340 down, with 20 to spare either way.
 */
export const IceCaveBuyHammerDialog = (
  <Popup title="活动礼包" width={680} height={850}>
    <ListArea name="hammerList" left={36} right={36} top={104} bottom={46} />
  </Popup>
);

/**
 * The description wraps at 172 and has the 70 between 170 and 240 before it meets the limit text;
 * longer words would run into it.
 */
export const IceCaveHammerGiftItem = (
  <View width={196} height={340}>
    <RowGround />
    <Label name="txtItemName" style="strong" centerX={0} top={18} />
    <GoodsCell name="goodItem" centerX={0} top={62} />
    <Label name="txtDesc" style="note" wordWrap align="center" width={172} centerX={0} top={170} />
    <Label name="txtLimitDesc" style="note" color="good" centerX={0} top={240} />
    <TextButton name="btnBuy" tone="yellow" size="small" centerX={0} bottom={16} />
  </View>
);

/**
 * The places of both buttons come from `answers`, spread last, so they win over anything set
 * before them on the same button.
 */
export const IceCaveGiftInfoDialog = (
  <Question height={470}>
    <Label name="descTxt" style="strong" color="onNight" align="center" leading={10} centerX={0} top={112} />
    <Box name="goodsBox" left={40} right={40} top={220} height={100} />
    <TextButton name="cancelbtn" label="取 消" {...answers.no} />
    <TextButton name="okbtn" tone="yellow" label="确 认" {...answers.yes} />
  </Question>
);

export const IceCavePreviewGiftDialog = (
  <Popup title="奖励预览" height={1000}>
    <ListArea name="list" left={44} right={44} top={98} bottom={44} />
  </Popup>
);

/**
 * imgSelect fills the row and starts visible, so it has to be hidden on rows that aren't the
 * marked one. It comes before the texts and goods, which keeps them readable on top of it.
 */
export const IceCaveTreasureGiftItem = (
  <View width={552} height={164}>
    <RowGround />
    <Image name="imgSelect" skin="rank/mine.png" sizeGrid={grids.row} {...fill} />
    <Label name="titleTxt" style="heading" left={22} top={16} />
    <Label name="descTxt" style="note" right={22} top={22} />
    <Box name="boxList" left={22} right={20} top={62} height={84} />
  </View>
);
