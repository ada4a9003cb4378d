import {
  Box,
  GoodsCell,
  Image,
  Label,
  ListArea,
  Page,
  Panel,
  PaperPanel,
  PlainPaper,
  Popup,
  RichText,
  RowGround,
  SectionTitle,
  View,
} from '../kit.tsx';

/** What a draw can bring, with its chance. */
export const BetterRewardShowItem = (
  <View width={96} height={120}>
    <GoodsCell name="goodsItem" />
    <Label name="txtRate" style="night" fontSize={18} centerX={0} top={98} />
  </View>
);

/** The chances of the normal and the high recruitment. */
export const LotteryNormalRewardShow = (
  <Popup title="规则说明" height={900}>
    <PlainPaper left={24} right={24} top={96} bottom={36} />
    <Panel name="panel" left={40} right={40} top={112} bottom={52} />
  </Popup>
);

/** The heroes of a nation's camp, or of all. */
export const LotteryBetterRewardShow = (
  <Page title="阵营武将">
    <Image name="imgNation" size={64} centerX={0} top={100} />
    <PaperPanel left={12} right={12} top={176} bottom={24} />
    <ListArea name="listBox" left={26} right={26} top={192} bottom={40} />
  </Page>
);

/** A hero's head; a tick marks those that the player has. */
export const LotteryHeroHeadItem = (
  <View size={96}>
    <Box name="heroBox" size={96} />
    <Image name="imgSelected" skin="lottery/img_selected.png" size={40} right={-4} bottom={-4} />
  </View>
);

/** A hero who is still to come, and when. */
export const LotteryHeroLockItem = (
  <View width={572} height={116}>
    <RowGround />
    <Box name="headBox" left={14} top={10} size={96} />
    <RichText name="htmlDesc" width={430} height={84} valign="middle" leading={8} left={126} top={16} />
  </View>
);

/** The heroes who come to the tavern on a later day of the server. */
export const LotteryHeroLockDialog = (
  <Popup title="神将来访" height={960}>
    <RichText name="htmlWarning" width={580} height={32} align="center" centerX={0} top={96} />
    <ListArea name="lockBox" left={34} right={34} top={140} bottom={340} />
    <Label name="txtAllHere" style="strong" text="主公，神将已全部解锁" centerX={0} centerY={-100} />
    <SectionTitle text="已经到来" centerX={0} bottom={282} />
    <ListArea name="headsBox" left={34} right={34} bottom={40} height={220} />
    <Label name="txtNobody" text="尚无神将到来" centerX={0} bottom={154} />
  </Popup>
);
