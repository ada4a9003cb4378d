/*
 * Lays out the card game and the shop of an activity, with a card cell and a pack row beside them.
 * The constants are finished elements, built once when the module loads, so they take no data:
 * named parts without text or picture have to be filled from outside. In the shop the two lists
 * share one place. goodsBox lies within packBox, 14 in at either side, 20 below its top and 18
 * above its foot, so their contents would overlap if both were filled and shown at once.
 */
import {
  Box,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  Page,
  Panel,
  PaperBox,
  PaperList,
  RichText,
  RowGround,
  stretching,
  TabButton,
  TextButton,
  View,
} from '../kit.tsx';

/** Cards that lie face down: the score of the draws turns them. */
export const HeroActBoxDialog = (
  <Page title="翻牌寻宝">
    <Label name="txtTime" style="picture" left={30} top={104} />
    <RichText name="htmlScore" width={340} fontSize={22} style="picture" align="right" right={30} top={102} />
    <NightBox left={22} right={22} top={140} height={112}>
      <ListArea name="offerBox" horizontal left={12} right={12} top={8} height={96} />
    </NightBox>
    <ListArea name="cardBox" left={30} right={30} {...stretching(268, 1 / 5, 1044, 4 / 5)} />
    <PaperBox left={22} right={22} height={196} bottom={24}>
      <Panel name="rulesPanel" left={26} right={20} top={20} bottom={16}>
        <RichText name="rulesTxt" width={620} leading={8} wordWrap />
      </Panel>
    </PaperBox>
  </Page>
);

/**
 * The inner box has its anchor in the middle and stands at x 77, half of 154, so a change of its
 * horizontal scale turns the card about its own centre. Without the anchor it would fold towards
 * its left edge, and x would have to be 0. The face leaves a rim of 8 on all sides (8 + 138 + 8 =
 * 154, 8 + 152 + 8 = 168), and the goods come last so that they lie over it.
 */
export const HeroActBoxCardItem = (
  <View width={154} height={168}>
    <Box name="cardBox" width={154} height={168} anchorX={0.5} x={77}>
      <Image skin="hero_act/card_bg.png" width={154} height={168} />
      <Image name="imgCard" width={138} height={152} left={8} top={8} />
      <GoodsCell name="goods" centerX={0} centerY={0} />
    </Box>
  </View>
);

/** Packs for money, and goods for what the activity brings. */
export const HeroActShopDialog = (
  <Page title="活动商店">
    <NightBox left={22} right={22} top={100} height={110}>
      <Label style="title" color="gold" text="礼包立省" left={28} top={18} />
      <Label name="titleNum" style="title" color="#ff9a5a" left={210} top={18} />
      <Label name="txtTime" style="night" left={28} top={68} />
    </NightBox>
    <HBox left={36} top={228} gap={8}>
      {[
        ['btnGift', '超值礼包'],
        ['btnTreasure', '珍宝阁'],
      ].map(([name, label]) => (
        <TabButton name={name} width={200} height={60} label={label} />
      ))}
    </HBox>
    <PaperList name="packBox" left={22} right={22} top={284} bottom={30} />
    <ListArea name="goodsBox" left={36} right={36} top={304} bottom={48} />
  </Page>
);

/** A pack, and what is in it. */
export const HeroActShopItem = (
  <View width={640} height={170}>
    <RowGround />
    <Label name="txtName" style="heading" left={24} top={16} />
    <Label name="txtLimit" style="strong" right={24} top={18} />
    <ListArea name="rewardBox" horizontal left={24} top={60} width={400} height={88} />
    <TextButton name="btnBuy" tone="yellow" right={24} top={70}>
      <Image name="imgCost" size={34} left={22} centerY={0} mouseEnabled={false} />
    </TextButton>
  </View>
);
