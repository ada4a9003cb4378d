/*
 * Lays out the rebirth of a weapon, from the choice to the payment, with the popup and the row for
 * choosing. In the view, addBtn invites a choice and weaponBox shows the chosen weapon over the
 * same ground; neither is hidden here, so the code that drives the view has to switch between
 * them. The list of returns is held at both ends: at a height of 1040 it gets 1040 - 630 - 198 =
 * 212, and a higher view gives the rest to it, while cost and button keep their distance from the
 * bottom.
 */
import {
  Box,
  Button,
  fill,
  GoodsCell,
  Image,
  Label,
  ListArea,
  NightBox,
  PlainPaper,
  Popup,
  PopupList,
  RowGround,
  SectionTitle,
  Sprite,
  TextButton,
  View,
} from '../kit.tsx';

/** A divine weapon on its altar, and what its rebirth gives back. */
export const SweaponRecycleView = (
  <View width={634} height={1040} top={0} bottom={0}>
    <PlainPaper {...fill} />
    <Image name="bgImg" centerX={0} top={124} />
    <Button name="addBtn" skin="common/add.png" size={90} centerX={0} top={200}>
      <Label
        style="strong"
        text="选择要重生的神兵"
        width={400}
        align="center"
        centerX={0}
        top={-142}
        mouseEnabled={false}
      />
    </Button>
    <Box name="weaponBox" left={0} right={0} top={0} height={560}>
      <Sprite name="weaponEffect" centerX={0} top={300} />
      <Label name="nameTxt" style="heading" centerX={0} top={36} />
      <Box name="starBox" centerX={0} top={76} width={240} height={30} />
      <TextButton name="changeBtn" size="small" label="更 换" right={30} top={30} />
    </Box>
    <SectionTitle text="重生可获得" centerX={0} top={574} />
    <ListArea name="infoBox" left={53} right={53} top={630} bottom={198} />
    <NightBox centerX={0} width={220} height={40} bottom={108}>
      <Image name="costImg" size={36} left={20} centerY={0} />
      <Label name="costTxt" style="night" fontSize={22} weight={700} centerX={14} centerY={0} />
    </NightBox>
    <TextButton name="rebirthBtn" tone="yellow" label="重 生" centerX={0} bottom={28} />
  </View>
);

/** Weapons that can be reborn. */
export const EquipHeroSelectDialog = (
  <Popup title="神兵选择" height={860}>
    <PopupList name="listBox" empty="emptyTips" />
  </Popup>
);

/**
 * The box for the stars is empty here and has to be filled for each weapon. It runs from 188 to
 * 408, after the fixed caption at 130, so a longer caption needs the box moved too.
 */
export const EquipHeroSelectItem = (
  <View width={588} height={120}>
    <RowGround />
    <GoodsCell name="goodsItem" left={18} centerY={0} />
    <Label name="titleTxt" style="heading" left={130} top={20} />
    <Label text="星级：" left={130} top={66} />
    <Box name="starBox" left={188} top={64} width={220} height={26} />
    <TextButton name="selectBtn" tone="yellow" size="small" label="选 择" right={26} centerY={0} />
  </View>
);
