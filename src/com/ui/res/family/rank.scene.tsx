import {
  CloseHint,
  Dialog,
  fill,
  HBox,
  Image,
  Label,
  RankedPlayer,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** A legion by its place, with the way into it. */
export const FamilyRankItem = (
  <View width={640} height={132}>
    <RowGround name="imgBg" />
    <RankedPlayer />
    <HBox left={192} top={12} gap={25} align="center">
      <Label name="familyTxt" style="strong" maxWidth={210} />
      <Label name="familyLvTxt" />
    </HBox>
    <Label name="ownerTxt" style="note" left={192} top={44} maxWidth={290} />
    <Label name="membersTxt" style="note" left={192} top={70} />
    <Label name="powerTxt" style="note" left={192} top={96} />
    <TextButton name="btnMove" size="small" right={18} top={24} />
    <Label name="conditionTxt" style="note" color="bad" align="right" right={20} top={90} width={260} />
    <Image name="ownImg" skin="family/own_legion.png" right={22} centerY={0} />
  </View>
);

/** What another member has sent back for a gift. */
export const FamilyRewardTipsDialog = (
  <Dialog width={640} height={380}>
    <Image skin="res/ui/family/img_bg.png" {...fill} mouseEnabled />
    <RichText name="descTxt" width={560} left={40} top={40} />
    <CloseHint centerX={0} bottom={-50} />
  </Dialog>
);
