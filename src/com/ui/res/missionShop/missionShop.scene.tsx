/*
 * Lays out the popup for timed packs and the row that stands for one pack. A poster fills the top
 * down to 88 + 242 = 330, and the lists follow below it.
 */
import { Label, ListArea, Popup, Poster, RichText, RowGround, Sprite, TextButton, View } from '../kit.tsx';

/** Packs that are on offer for a while after something was achieved. */
export const MissionShopDialog = (
  <Popup title="特惠礼包" height={880}>
    <Poster event="shop" width={580} height={242} centerX={0} top={88} />
    <ListArea name="kindBox" horizontal left={36} right={36} top={334} height={112} />
    <ListArea name="listBox" left={30} right={30} top={340} bottom={30} />
  </Popup>
);

/**
 * The description ends at 68 and the rewards take 72 to 172, which leaves the lowest 78 for the
 * time on the left and the buy button on the right. The button has no label here because its text
 * depends on the pack.
 */
export const MissionShopPageItem = (
  <View width={580} height={250}>
    <RowGround />
    <RichText name="descTxt" style="strong" left={24} top={10} width={360} height={58} valign="middle" />
    <Label name="rebateTxt" style="note" text="返利" top={24} />
    <Sprite name="rebateBox" x={536} y={36} mouseEnabled={false} />
    <ListArea name="rewardBox" horizontal left={22} right={22} top={72} height={100} />
    <Label name="timeTxt" style="note" left={26} bottom={28} />
    <TextButton name="btnBuy" tone="yellow" right={24} bottom={10} />
  </View>
);
