import { Box, GoldAmount, GoodsCell, Image, Label, ListArea, NightPanel, Popup, Poster, TextButton } from '../kit.tsx';

/** Packs around heroes who stay for some hours: kinds, and the prices of each. */
export const BannerShopDialog = (
  <Popup title="名将特惠" height={920}>
    <Poster name="posterImg" event="heroDraw" width={580} height={242} centerX={0} top={88} />
    <Label name="timeTxt" style="picture" left={44} top={296} />
    <Box name="kindBox" left={36} right={36} top={340} height={58} />
    <Box name="priceBox" left={36} right={36} top={410} height={52} />
    <NightPanel left={30} right={30} top={474} height={316} />
    <Label name="packTxt" style="picture" fontSize={26} color="yellow" centerX={0} top={488} />
    <GoldAmount text="总价值" amount="goldTxt" centerX={0} top={528} gap={8}>
      <Label name="rebateTxt" style="picture" color="badOnNight" />
    </GoldAmount>
    <GoodsCell name="mainItem" centerX={0} top={570} />
    <ListArea name="rewardBox" horizontal left={44} right={44} top={678} height={100} />
    <TextButton name="btnBuy" tone="yellow" size="large" centerX={0} bottom={32} />
    <Image name="soldImg" skin="shop/sold_out.png" centerX={0} top={580} visible={false} mouseEnabled={false} />
  </Popup>
);
