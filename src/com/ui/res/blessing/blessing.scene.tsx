/*
 * Lays out an event page with a box for gifts, and a pop-up that lists rewards, each with the card
 * or row that goes with it. The page's parts hold no gifts themselves: giftBox and listBox are
 * empty until they are filled.
 */
import {
  Box,
  EventParts,
  EventView,
  GoodsCell,
  Image,
  Label,
  ListArea,
  PaperPanel,
  Popup,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** The gifts of the day. */
export const LimitTimeBlessingView = (
  <EventView event="blessing">
    <EventParts height={656}>
      <PaperPanel left={22} right={22} top={0} height={490} />
      <Box name="giftBox" left={46} top={20} width={640} height={460} />
      <Label name="refreshTimes" style="picture" left={40} top={504} />
      <Label name="refreshCost" style="picture" left={40} top={536} />
      <TextButton name="rewardPreview" size="small" label="奖励一览" right={40} top={506} />
      <TextButton name="fetchBtn" tone="yellow" size="large" centerX={0} bottom={0} />
    </EventParts>
  </EventView>
);

/**
 * giftBox is 640 by 460, room for three of these across and two down. The light is centred at y
 * 82, the middle of a cell 96 high that starts at 34, and comes before the cell so as to lie
 * behind it.
 */
export const LimitTimeBlessingItem = (
  <View width={200} height={212}>
    <RowGround />
    <Image name="light" skin="timeActivity/rays.png" size={170} x={100} y={82} anchor={0.5} />
    <Label name="levelTxt" style="note" color="number" left={14} top={10} />
    <GoodsCell name="goodItem" centerX={0} top={34} />
    <Label name="itemNameTxt" style="note" centerX={0} top={134} />
    <TextButton name="refresh" size="small" label="刷 新" width={110} height={42} centerX={0} bottom={8} />
  </View>
);

/** What the gifts can be. */
export const LimitTimeBlessingPreviewRewardDialog = (
  <Popup title="奖励一览" height={900}>
    <ListArea name="listBox" left={36} right={36} top={104} bottom={44} />
  </Popup>
);

/**
 * The title has 116 before goodsBox begins at 136.
 */
export const LimitTimeBlessingRewardItem = (
  <View width={568} height={102}>
    <RowGround />
    <Label name="txtTitle" style="strong" left={20} centerY={0} />
    <Box name="goodsBox" left={136} right={16} height={84} centerY={0} />
  </View>
);
