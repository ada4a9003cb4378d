import { fill, GoodsCell, grids, HeroHead, Image, Label, ListArea, RoleHead, View } from '../kit.tsx';

/** A place of a race: who holds it, and what it brings. */
export const RaceRow = (
  <View width={676} height={210}>
    <Image name="bgImg" sizeGrid={grids.row} {...fill} />
    <Image name="rankImg" size={62} left={20} top={28} />
    <Label name="rankTxt" style="strong" left={20} top={46} width={62} align="center" />
    <RoleHead name="head" left={100} top={12} scale={0.9} />
    <Label name="nameTxt" style="heading" left={206} top={38} width={230} />
    <Label name="legionTxt" style="note" left={206} top={76} />
    <HeroHead name="hero" left={446} top={12} scale={0.9} />
    <Label name="valueTxt" style="strong" align="right" leading={6} right={28} top={26} />
    <Label name="emptyTxt" style="heading" text="虚位以待" left={110} top={40} />
    <Image name="selfImg" skin="familyRankActivity/own.png" left={0} top={0} />
    <ListArea name="rewardBox" horizontal left={24} right={24} top={112} height={86} />
  </View>
);

/** An item that a place brings, perhaps only to leaders. */
export const RaceReward = (
  <View size={96}>
    <GoodsCell name="goods" />
    <Image name="kindImg" left={0} top={-4} mouseEnabled={false} />
  </View>
);
