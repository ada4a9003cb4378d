/*
 * Lays out the commander's equipment page, the popups opened for details, and the cells that fill
 * their boxes. Some parts share one spot and must not show together: ismaxpic lies between the two
 * forge buttons' height, and maxTxt lies over the costs, so both start hidden and whoever shows
 * them has to hide what they replace. emptyTxt likewise starts hidden inside the area of buffBox,
 * which runs from 300 to 960 - 350 = 610. The totem boxes repeat the totem cell's size, 290 by
 * 112, and the place cell centres its pictures on a ground of 96: 16 + 64 + 16 and 26 + 44 + 26.
 */
import {
  Box,
  ChosenFrame,
  Cost,
  Costs,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  Panel,
  PaperPanel,
  Popup,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** What a commander wears, what the chosen piece gives, and how it is forged. */
export const CsgdWarEquipDialog = (
  <Page title="统帅装备" poster="commander">
    <NightPanel left={22} right={22} top={388} height={130} />
    <Box name="placeBox" centerX={0} top={404} width={650} height={98} />
    <PaperPanel left={22} right={22} top={534} bottom={216} />
    <Label name="nameTxt" style="name" centerX={0} top={556} />
    <ListArea name="attrBox" left={70} right={70} top={606} bottom={300} empty="emptyTips" />
    <Cost name="cost" centerX={0} bottom={240} />
    <TextButton name="updateBtn" size="large" label="锻 造" left={100} bottom={108} />
    <TextButton name="oneupdateBtn" tone="yellow" size="large" label="一键锻造" right={100} bottom={108} />
    <Label name="ismaxpic" style="picture" text="已全部升至最高品质" centerX={0} bottom={134} visible={false} />
    <HBox centerX={0} bottom={32} gap={14}>
      <TextButton name="btnShop" size="small" label="装备商店" width={150} />
      <TextButton name="btnBag" size="small" label="装备背包" width={150} />
      <TextButton name="totalAttrBtn" size="small" label="属性总览" width={150} />
      <TextButton name="btnBuff" size="small" label="强力BUFF" width={150} />
    </HBox>
  </Page>
);

/** A place for a piece. */
export const CsgdWarEquipItem = (
  <View size={98}>
    <Image name="cellBg" skin="common/itemBg0.png" size={96} />
    <Image name="imgBg" size={64} x={16} y={16} alpha={0.5} />
    <GoodsCell name="goodsItem" />
    <Image name="addImg" skin="common/add.png" size={44} x={26} y={26} visible={false} />
    <ChosenFrame name="imgSelect" size={104} x={-4} y={-4} visible={false} />
  </View>
);

/** A gain as it is, and as it will be. */
export const CsgdWarEquipAttrItem = (
  <View width={580} height={46}>
    <RowGround />
    <Label name="nameTxt" style="body" left={20} centerY={0} />
    <Label name="nowTxt" style="strong" left={320} centerY={0} />
    <Box name="nextBox" left={420} width={150} top={0} bottom={0}>
      <Image skin="common/arrow.png" size={24} centerY={0} />
      <Label name="nextTxt" style="strong" color="good" left={40} centerY={0} />
    </Box>
  </View>
);

/** A worn piece. */
export const CsgdWarEquipUpDialog = (
  <Popup title="装备升品" width={690} height={800}>
    <GoodsCell name="goodsItem" centerX={0} top={98} />
    <Label name="nameTxt" style="name" centerX={0} top={204} />
    <ListArea name="attrBox" left={55} right={55} top={256} bottom={250} />
    <Costs names={['cost1', 'cost2', 'cost3']} centerX={0} bottom={170} gap={6} />
    <Label name="maxTxt" style="heading" text="已升至最高品质" centerX={0} bottom={180} visible={false} />
    <TextButton name="btnUnLoad" label="卸 下" left={54} bottom={56} />
    <TextButton name="btnReplace" label="替 换" centerX={0} bottom={56} />
    <TextButton name="btnUp" tone="yellow" label="升 品" right={54} bottom={56} />
  </Popup>
);

/**
 * The list takes the whole sheet, since there are no buttons to leave room for: it starts at 98,
 * under the title, and ends 44 above the bottom, which makes 860 - 98 - 44 = 718 high. A button
 * added at the bottom would need a larger bottom here, or the rows would run beneath it. The name
 * attrBox is also used on the equipment page and in the popup for a worn piece, so code that fills
 * it must start from the right tree.
 */
export const CsgdWarEquipAllAttrDialog = (
  <Popup title="属性总览" height={860}>
    <ListArea name="attrBox" left={30} right={30} top={98} bottom={44} empty="emptyTips" />
  </Popup>
);

/** What strengthens the legion's armies, and what weakens them. */
export const CsgdWarBuffDialog = (
  <Popup title="强力BUFF" width={680} height={960}>
    <NightPanel left={26} right={26} top={96} height={188} />
    <HBox centerX={0} top={110} align="center">
      <Label name="levelTxt" style="name" color="yellow" />
      <Label style="note" color="onNight" text="（所有军团成员相加）" />
    </HBox>
    <HBox centerX={0} top={156} gap={16}>
      <Box name="totemBox1" width={290} height={112} />
      <Box name="totemBox2" width={290} height={112} />
    </HBox>
    <ListArea name="buffBox" left={50} right={50} top={300} bottom={350} />
    <Label name="emptyTxt" style="body" text="提升军团增益，三军将士同受其益" centerX={0} top={400} visible={false} />
    <PaperPanel left={26} right={26} bottom={210} height={124} />
    <Panel left={60} right={60} bottom={228} height={88}>
      <RichText name="debuffTxt" width={540} leading={6} />
    </Panel>
    <Costs names={['cost1', 'cost2']} centerX={0} bottom={140} gap={20} />
    <TextButton name="updateBtn" tone="yellow" size="large" label="提 升" centerX={0} bottom={40} />
  </Popup>
);

/** A totem: it burns, or tells what it takes. */
export const CsgdWarBuffTotemItem = (
  <View width={290} height={112}>
    <RowGround />
    <Image name="fireImg" skin="res/goods/incense_5.png" size={76} left={14} centerY={0} />
    <Label name="gainTxt" style="strong" left={104} top={16} />
    <Label name="conditionTxt" style="note" left={104} top={64} />
    <TextButton name="activateBtn" size="small" label="激 活" width={84} height={44} right={16} bottom={14} />
  </View>
);
