import { ClaimedStamp, ClaimedVeil, GoodsCell, Label, ListArea, NightPanel, Popup, TextButton, View } from '../kit.tsx';

/** The present gift for staying, with the time that it takes. */
export const MainIconOnlineRewardView = (
  <View width={112} height={124}>
    <GoodsCell name="goodOnlineUI" x={8} y={0} />
    <NightPanel left={0} right={0} top={96} height={28} />
    <Label name="txtOnlineRewardTime" style="picture" fontSize={18} centerX={0} top={97} />
  </View>
);

/** All gifts for staying. */
export const OnlineRewardPanel = (
  <Popup title="礼包预览" height={562}>
    <Label name="txtWait" style="strong" text="距离下一份礼包" right={330} top={102} />
    <Label name="txtTime" style="figure" left={326} top={100} />
    <Label name="txtReady" style="strong" text="礼包已备好，点击礼包即可领取" centerX={0} top={102} />
    <NightPanel left={30} right={30} top={142} bottom={36} />
    <ListArea name="listBox" left={104} right={70} top={166} bottom={50} />
  </Popup>
);

/** One of them; below it stands what can be done with it, or when it comes. */
export const OnlineRewardItem = (
  <View width={96} height={146}>
    <GoodsCell name="goodItemUI" x={0} y={0} />
    <ClaimedVeil name="markSpr" mouseEnabled={false} />
    <ClaimedStamp name="imgFetch" centerX={0} top={24} width={90} mouseEnabled={false} />
    <TextButton name="btnFetch" tone="yellow" size="small" label="领取" width={96} height={44} top={100} />
    <Label name="txtWhen" style="night" fontSize={18} centerX={0} top={106} />
  </View>
);
