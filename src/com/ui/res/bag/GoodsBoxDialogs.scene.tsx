/*
 * Lays out two pop-ups, one that lists rewards and one in which they are picked, and the two kinds
 * of card to pick from. In the second, useBox reaches 40 + 196 = 236 up from the bottom and the
 * list stops at 246, so making useBox higher means raising the list too. On both cards the check
 * ignores the mouse and leaves taps to what holds it. lockBox comes last and does take the mouse:
 * once visible, it covers the card and keeps taps from the parts below.
 */
import { embedded } from '#scene/markup';
import {
  Box,
  Check,
  ChosenFrame,
  CountPicker,
  fill,
  GoodsCell,
  grids,
  Image,
  Label,
  ListArea,
  NightPanel,
  Panel,
  Popup,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';
import { OwnedItem } from './OwnedItem.tsx';

/**
 * The width that cards in a row share, gaps of 12 included: two get (588 - 12) / 2 = 288 each,
 * three get (588 - 24) / 3 = 188.
 */
const inner = 588;

/** Shows what a box may give. */
export const GoodsBoxPreviewDialog = (
  <Popup title="道具信息" height={760}>
    <OwnedItem left={26} right={26} top={98} />
    <Label style="note" text="打开礼包可以从道具中选择奖励" centerX={0} top={226} />
    <NightPanel left={26} right={26} top={262} bottom={44} />
    <ListArea name="rewardBox" left={44} right={44} top={278} bottom={56} />
  </Popup>
);

/** Lets the player choose what a box gives. */
export const GoodsSelectBoxDialog = (
  <Popup title="" height={960}>
    <NightPanel left={26} right={26} top={98} height={84} />
    <Panel left={46} right={46} top={108} height={64}>
      <RichText name="descTxt" style="night" width={548} />
    </Panel>
    <Box name="nationBox" left={30} top={192} width={486} height={58} />
    <ListArea name="rewardBox" left={26} right={26} top={258} bottom={246} />
    <Box name="useBox" left={26} right={26} bottom={40} height={196}>
      <Label name="restTxt" left={10} top={10} />
      <Label name="unlockTxt" right={10} top={10} />
      <CountPicker name="countBox" centerX={0} top={50} />
      <TextButton name="useBtn" tone="yellow" label="使 用" centerX={0} bottom={0} />
    </Box>
  </Popup>
);

/** A reward to choose. Taps on the item itself open its tip. */
export const GoodsSelectBoxItem = (
  <View width={(inner - 12) / 2} height={112}>
    <RowGround />
    <GoodsCell name="goodsItem" left={10} top={14} scale={0.86} />
    <Label name="nameTxt" style="strong" left={104} top={22} maxWidth={132} />
    <Label name="countTxt" left={104} top={60} />
    <Check name="check" right={8} top={10} width={38} height={38} mouseEnabled={false} />
    <Box name="lockBox" {...fill} mouseEnabled visible={false}>
      <Image skin="common/guide_mask_bg.png" sizeGrid={grids.veil} left={2} right={2} top={2} bottom={2} />
      <Label name="lockTxt" style="picture" centerX={0} centerY={0} />
    </Box>
  </View>
);

/**
 * Size before scaling. At 0.8 it takes about 171 by 229, so from left 8 and top 10 it ends near
 * 179 of the 188 across and near 239 down, above the item's cell at 252. A larger scale soon runs
 * into that cell.
 */
const Card = embedded('HeroItemBig', { width: 214, height: 286 });

/** One of a few heroes to choose, who stands for himself. Taps on his item open its tip. */
export const GoodsSelectHeroItem = (
  <View width={(inner - 24) / 3} height={430}>
    <RowGround />
    <ChosenFrame name="imgChosen" left={0} right={0} top={-4} height={246} visible={false} />
    <Card name="card" scale={0.8} left={8} top={10} mouseEnabled={false} />
    <Check name="check" right={4} top={4} width={44} height={44} mouseEnabled={false} />
    <GoodsCell name="goodsItem" left={8} top={252} scale={0.62} />
    <Label name="nameTxt" style="strong" left={74} top={252} maxWidth={104} />
    <Label name="gainTxt" left={74} top={284} />
    <Label name="countTxt" left={12} top={315} maxWidth={164} />
    <Label name="taskTxt" style="note" left={12} top={343} width={164} wordWrap leading={6} />
    <Box name="lockBox" {...fill} mouseEnabled visible={false}>
      <Image skin="common/guide_mask_bg.png" sizeGrid={grids.veil} left={2} right={2} top={2} bottom={2} />
      <Label name="lockTxt" style="picture" centerX={0} centerY={0} />
    </Box>
  </View>
);
