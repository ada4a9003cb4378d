/*
 * Lays out the frame page for the lord's arms, the view of his power and attributes, and one
 * attribute row. The frame gives places only: tab and container have no children here, and
 * itemList comes after container, so it lies over the container's upper end. The info view is 676
 * by 1076, which is what the container's margins leave of a page of 720 by 1280: 720 - 22 - 22 and
 * 1280 - 180 - 24.
 */
import { Box, fill, HelpButton, Image, Label, ListArea, NightBox, Page, PaperPanel, Sprite, View } from '../kit.tsx';

/** What the lord wears and wields: tabs above, and below them a row to choose from where the page needs one. */
export const MasterDialog = (
  <Page title="神 兵">
    <Image name="bg" centerX={0} centerY={0} visible={false} />
    <Box name="tab" left={36} top={108} width={648} height={60} />
    <Box name="container" left={22} right={22} top={180} bottom={24} mouseThrough />
    <ListArea name="itemList" horizontal left={30} right={30} top={184} height={132} />
  </Page>
);

/** The lord himself, and everything that his arms give him. */
export const MasterInfoView2 = (
  <View width={676} height={1076} top={0} bottom={0}>
    <Sprite name="roleIcon" centerX={0} bottom={474} />
    <NightBox width={340} height={52} centerX={0} bottom={504}>
      <Image skin="common/img_power.png" size={36} left={32} centerY={0} />
      <Label style="picture" text="战力" left={72} centerY={0} />
      <Label name="txtPower" style="picture" fontSize={28} weight={800} color="gold" centerX={36} centerY={0} />
    </NightBox>
    <PaperPanel left={0} right={0} bottom={0} height={490} mouseEnabled />
    <HelpButton page={118} right={10} top={6} />
    <Label style="heading" text="主公属性" centerX={0} bottom={440} />
    <ListArea name="attrList" left={28} right={28} bottom={20} height={408} />
    <Image name="upImg" skin="common/jian_down.png" centerX={0} bottom={24} visible={false} />
  </View>
);

/**
 * The width of 620 is what attrList leaves of its view: 676 - 28 - 28. Both grounds fill the row
 * and neither starts hidden; bg2 comes later and covers bg, so one of them has to be switched off
 * for bg to be seen.
 */
export const MasterAttrItem = (
  <View width={620} height={40}>
    <Image name="bg" skin="master/img_item_bg_2.png" {...fill} />
    <Image name="bg2" skin="master/img_item_bg_1.png" {...fill} />
    <Label name="attrNameTxt" style="body" left={40} centerY={0} />
    <Label name="valTxt" style="strong" right={40} centerY={0} />
  </View>
);
