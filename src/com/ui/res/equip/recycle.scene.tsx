/*
 * Lays out how equipment is taken apart: piece by piece in five places, or in bulk by quality,
 * with a popup that shows the returns beforehand. In the main page, fenJieInfoBox and emptyBox
 * cover much of the same area, as do the row of fenJieBtn and that of the two buttons for adding,
 * so they are alternatives rather than neighbours. The smaller views at the side of each dialog
 * are the entries that fill its places and lists.
 */
import {
  Box,
  Button,
  Check,
  embedded,
  GoodsCell,
  HelpButton,
  Hills,
  Image,
  Label,
  ListArea,
  Page,
  PlainPaper,
  Popup,
  SectionTitle,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Refers by its name to the view exported below, and repeats its size. A new name or size there
 * has to be entered here too. The places start at 56, 184, 312, 440 and 568, so the last ends at
 * 664 and leaves 56 on a page 720 wide, as at the left.
 */
const EquipDecomposeItemView = embedded('EquipDecomposeItem', { width: 96, height: 96 });

/**
 * Counted from the lower edge of the paper, which itself ends 132 above that of the page, so the
 * hills stand 236 above the bottom. The 575 of emptyBox depends on this sum; raise one and the
 * other has to follow.
 */
const aboveButtons = 104;

/** Five places for what is to be taken apart, and below them what comes back. */
export const EquipRecycNewDialog = (
  <Page title="回 收">
    <HelpButton page={0} right={14} top={14} />
    <PlainPaper left={22} right={22} top={176} bottom={132}>
      <Hills bottom={aboveButtons} />
    </PlainPaper>
    <Label name="descTxt" centerX={0} top={206} />
    {[1, 2, 3, 4, 5].map((place) => (
      <EquipDecomposeItemView name={`item${place}`} x={56 + (place - 1) * 128} top={256} />
    ))}
    <Box name="fenJieInfoBox" left={42} right={42} top={388} bottom={160}>
      <SectionTitle text="分解可获得" centerX={0} top={0} />
      <ListArea name="infoBox" left={54} right={54} top={60} height={324} />
      <TextButton name="fenJieBtn" tone="yellow" label="分 解" centerX={0} bottom={0} />
    </Box>
    {/* It ends where the hills begin. */}
    <Box name="emptyBox" left={42} right={42} top={372} bottom={575}>
      <Image name="roleBg" skin="common/empty.png" centerX={0} centerY={-50} />
      <Label name="emptyTxt" width={520} wordWrap leading={8} align="center" centerX={0} centerY={80} />
    </Box>
    <TextButton name="allAddBtn" tone="yellow" label="自动添加" anchorX={0.5} x={240} bottom={160} />
    <TextButton name="batchBtn" label="批量分解" anchorX={0.5} x={480} bottom={160} />
  </Page>
);

/** One of the places. */
export const EquipDecomposeItem = (
  <View size={96}>
    <Image name="bg" skin="common/itemBg0.png" size={96} />
    <Image name="jia1" skin="common/add.png" centerX={0} centerY={0} />
    <GoodsCell name="goodsItem" visible={false} />
    <Button name="jianBtn1" skin="common2/btn_close.png" size={36} right={-10} top={-10} visible={false} />
  </View>
);

/** All pieces of some qualities at once. */
export const EquipBatchRecycDialog = (
  <Popup title="批量分解" height={1016}>
    <Box name="colorBox" left={30} right={30} top={92} height={60} />
    <SectionTitle text="已选装备" centerX={0} top={156} />
    <ListArea name="selectBox" left={56} right={56} top={206} height={312} />
    <SectionTitle text="分解可获得" centerX={0} top={534} />
    <ListArea name="infoBox" left={56} right={56} top={584} height={312} />
    <TextButton name="allBtn" label="一键选择" x={104} bottom={36} width={190} />
    <TextButton name="fenJieBtn" tone="yellow" label="分 解" x={346} bottom={36} width={190} />
  </Popup>
);

/** One of the selected pieces there. */
export const EquipBatchSelectItem = (
  <View size={96}>
    <GoodsCell name="goodsItem" />
  </View>
);

/** Which qualities to select. */
export const EquipRecyclePingZhiDialog = (
  <Popup title="按品质回收" height={460}>
    <Box name="listBox" left={40} right={40} top={112} bottom={124} />
    <TextButton name="btnSure" tone="yellow" label="确 定" centerX={0} bottom={36} />
  </Popup>
);

/**
 * The tick takes no mouse input, so pressing it does not switch it; its state has to be set by
 * whoever handles the press on the row. The title starts at 62, which leaves it 128 of the width.
 */
export const EquipRecyclePingZhiItem = (
  <View width={190} height={56}>
    <Check name="checkBox" left={12} centerY={0} mouseEnabled={false} />
    <Label name="titleTxt" style="strong" left={62} centerY={0} />
  </View>
);

/** What comes back, before it is done. */
export const EquipReturnDialog = (
  <Popup title="分解确认" height={520}>
    <Label text="将返还以下物品" centerX={0} top={98} />
    <ListArea name="infoBox" left={56} right={56} top={146} height={212} />
    <TextButton name="okBtn" tone="yellow" label="确 定" centerX={0} bottom={36} />
  </Popup>
);
