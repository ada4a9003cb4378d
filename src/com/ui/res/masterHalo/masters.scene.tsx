/*
 * Lays out the dialog that shows each hero's mastery above and the sum of the bonuses below, with
 * a row for either list. The panel's top edge is 30 + 164 = 194 from the bottom and the hero list
 * ends at 216, so 22 stay free between them.
 */
import { Box, HeroHead, Image, Label, ListArea, PaperPanel, Popup, RowGround, View } from '../kit.tsx';

/** The heroes of a line-up as masters of their equipment, and what all of them gain by it. */
export const MasterHaloDialog = (
  <Popup title="装备大师" height={1060}>
    <Box name="p_tab" left={40} top={96} width={560} height={60} />
    <ListArea name="boxHeros" left={26} right={26} top={166} bottom={216} />
    <PaperPanel left={26} right={26} height={164} bottom={30} />
    <Label style="heading" text="三类大师总加成" left={64} bottom={146} />
    <Label name="emptyTxt" style="note" text="尚未激活任何属性" centerX={0} bottom={84} visible={false} />
    <ListArea name="boxAttrs" left={64} right={40} height={104} bottom={40} />
  </Popup>
);

/**
 * The attributes wrap at 440 and start at 54, so about 70 of height remains for them; the row does
 * not grow.
 */
export const MasterHaloHeroItem = (
  <View width={588} height={124}>
    <RowGround name="bg" />
    <HeroHead name="head" left={18} top={14} />
    <Label name="lbHeroName" style="heading" left={130} top={16} />
    <Label name="lbLv" style="strong" right={24} top={18} />
    <Label name="attrTxt" left={130} top={54} width={440} leading={8} wordWrap />
  </View>
);

/**
 * Three fit in a line with 516. The text starts 6 after the icon.
 */
export const MasterHaloAttrItem = (
  <View width={172} height={32}>
    <Image name="imgIcon" size={28} centerY={0} />
    <Label name="lbAttr" style="note" weight={700} left={34} centerY={0} />
  </View>
);
