/*
 * Lays out an event in which cards with characters are collected, swapped and turned into goods: a
 * page, the two views for its tabs, three popups, and the cells and rows that go into lists. The
 * scenes hold places, sizes and names but no behaviour, so a name such as ziList or okBtn is the
 * handle for filling or wiring a control, and renaming one breaks that link. List boxes stay empty
 * here.
 */
import {
  Box,
  ChosenFrame,
  ClaimedStamp,
  GoodsCell,
  HelpButton,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  Popup,
  PopupList,
  RichText,
  RowGround,
  TabButton,
  TextButton,
  View,
} from '../kit.tsx';

export const BrandDialog = (
  <Page title="集字有礼" poster="characters">
    <HelpButton page={143} left={84} top={14} />
    <Label name="timeTxt" style="picture" left={30} top={334} />
    <Box name="p_tab" left={24} top={384} width={420} height={60} />
    <PaperPanel left={22} right={22} top={440} bottom={20} />
    <Box name="boxTab" left={36} right={36} top={454} bottom={34} />
  </Page>
);

/**
 * Shared by the two tab views. On a page of 720 by 1280 the margins of boxTab leave 720 - 36 - 36
 * = 648 by 1280 - 454 - 34 = 792, so a change to those margins belongs here too.
 */
const page = { width: 648, height: 792, left: 0, right: 0, top: 0, bottom: 0 };

/** The cards that the player has, ways to more of them, and what they bring. */
export const BrandDuiHuanView = (
  <View {...page}>
    <Box name="ziList" left={8} top={6} width={420} height={110} />
    <TextButton name="getBtn" tone="yellow" size="small" label="集字任务" width={190} right={10} top={2} />
    <TextButton name="reqBtn" size="small" label="求 换" width={90} right={110} top={62} />
    <TextButton name="friendBtn" size="small" label="换 字" width={90} right={10} top={62} />
    <ListArea name="panl" left={0} right={0} top={126} bottom={0} />
  </View>
);

export const BrandNumItem = (
  <View width={92} height={110}>
    <Image name="icon" size={80} centerX={0} top={0} />
    <Label name="numTxt" style="strong" centerX={0} top={82} />
  </View>
);

export const BrandDuiHuanList = (
  <View width={640} height={214}>
    <RowGround />
    <RichText name="titleHtml" style="strong" left={20} top={12} width={600} height={28} />
    <Box name="duiHuangList" left={20} top={46} width={600} height={160} />
  </View>
);

/**
 * The button and the stamp lie on the same spot below the goods, and the stamp comes later, so it
 * covers the button when both are visible.
 */
export const BrandDuiHuanItem = (
  <View width={96} height={160}>
    <GoodsCell name="goodsItem" centerX={0} top={2} />
    <TextButton name="duiHuanBtn" size="small" tone="yellow" label="兑 换" width={96} centerX={0} top={106} />
    <ClaimedStamp name="yiDuiIcon" width={80} centerX={0} top={100} />
  </View>
);

export const BrandShopView = (
  <View {...page}>
    <ListArea name="missionBox" left={0} right={0} top={4} bottom={0} />
  </View>
);

export const BrandMissionDialog = (
  <Popup title="集字任务" width={700} height={920}>
    <PopupList name="listBox" left={30} right={30} />
  </Popup>
);

/**
 * The two tabs differ in name, label and left only. With a width of 180 the first ends at 36 + 180
 * = 216, 8 before the second at 224. They end at 96 + 58 = 154, 2 past the top of the paper panel.
 */
const Tab = ({ name, label, left }: { name: string; label: string; left: number }) => (
  <TabButton
    name={name}
    label={label}
    labelColors="#e0edfb,#50361d,#50361d"
    width={180}
    height={58}
    left={left}
    top={96}
  />
);

export const BrandSwapDialog = (
  <Popup title="好友换字" height={900}>
    <Tab name="allBtn" label="全部" left={36} />
    <Tab name="myBtn" label="我的" left={224} />
    <PaperPanel left={24} right={24} top={152} bottom={32} />
    <ListArea name="list" left={36} right={36} top={168} bottom={46} empty="emptyTips" />
  </Popup>
);

/**
 * The okBtn has no label here, so its words have to be set along with the names and goods of the
 * row.
 */
export const BrandSwapItem = (
  <View width={564} height={148}>
    <RowGround />
    <Label name="roleNameTxt" style="note" right={20} top={12} />
    <Label style="note" text="给予" left={54} top={12} />
    <GoodsCell name="curGoods" left={24} top={40} />
    <Image skin="common/arrow.png" size={40} left={142} top={68} />
    <Label style="note" text="想要" left={234} top={12} />
    <GoodsCell name="tarGoods" left={204} top={40} />
    <TextButton name="okBtn" size="small" width={150} right={20} top={64} />
  </View>
);

/**
 * It isn't closable, which leaves cancelBtn and okBtn as the ways out. Heading and list of the
 * given cards share ownBox, so hiding that one box hides both.
 */
export const BrandReqDealDialog = (
  <Popup title="换 字" height={610} closable={false}>
    <Label style="heading" text="想要的字" centerX={0} top={100} />
    <Box name="brandList" left={40} right={40} top={140} height={108} />
    <Box name="ownBox" left={40} right={40} y={280} height={148}>
      <Label style="heading" text="给予的字" centerX={0} top={0} />
      <Box name="myGoodList" left={0} right={0} top={40} bottom={0} />
    </Box>
    <TextButton name="cancelBtn" label="取 消" centerX={-120} bottom={40} />
    <TextButton name="okBtn" tone="yellow" label="发 布" centerX={120} bottom={40} />
  </Popup>
);

/**
 * The frame is 6 wider than the cell on each side, 96 + 12 = 108, which is also the height of both
 * lists in BrandReqDealDialog. It starts hidden and must be shown on selection.
 */
export const BrandGoodsItem = (
  <View size={96}>
    <GoodsCell name="cell" />
    <ChosenFrame name="imgSelect" size={108} x={-6} y={-6} visible={false} />
  </View>
);
