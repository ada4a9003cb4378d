import { Box, Check, fill, GoodsCell, grids, Image, Label, ListArea, RichText, TextButton, View } from '../kit.tsx';

type RowAttributes = Parameters<typeof View>[0];

/** A piece of equipment in a list: its cell on the ground of its quality, and what is written beside it. */
const EquipRow = ({ children, ...attributes }: RowAttributes) => (
  <View width={588} height={132} {...attributes}>
    <Image name="bg" skin="common/item_bg_color_3.png" sizeGrid={grids.row} {...fill} />
    <GoodsCell name="goodsItem" left={18} centerY={0} />
    {children}
  </View>
);

/** Who wears it, above the row's button. */
const Wearer = () => (
  <>
    <Image name="wornMark" skin="common/apparel.png" right={44} top={8} visible={false} />
    <Label name="wearerTxt" style="note" weight={700} right={18} top={40} width={140} align="center" />
  </>
);

/** What it gives, in lines that make the best of little room. */
const attributeText = {
  style: 'note',
  left: 130,
  top: 46,
  width: 304,
  maxHeight: 80,
  leading: 6,
  wordWrap: true,
} as const;

/** In the list of everything that the player has. */
export const EquipListItem = (
  <EquipRow>
    <RichText name="nameTxt" style="heading" left={130} top={11} width={290} height={30} />
    <Label name="attrTxt" {...attributeText} />
    <Wearer />
    <TextButton name="getBtn" size="small" label="培 养" right={26} bottom={12} />
  </EquipRow>
);

/** With what is still to be done before it awakens, in two columns. */
export const EquipJuexingListItem = (
  <EquipRow height={148}>
    <RichText name="nameTxt" style="heading" left={130} top={11} width={290} height={30} />
    <ListArea name="conditionBox" left={130} top={50} width={310} height={84} />
    <Wearer />
    <TextButton name="awakenBtn" tone="yellow" size="small" label="觉 醒" right={26} bottom={16} />
  </EquipRow>
);

export const EquipJuexingCondition = (
  <View width={155} height={26}>
    <Label name="conditionTxt" style="note" centerY={0} />
  </View>
);

/** Among what a hero may wear in a place. */
export const EquipLoadItem = (
  <EquipRow>
    <Label name="nameTxt" style="heading" left={130} top={11} width={290} />
    <RichText name="descTxt" {...attributeText} />
    <Box name="rideBox" left={130} top={70} width={290} height={44} visible={false}>
      <Label name="levelTxt" style="strong" left={0} centerY={0} />
      <Box name="starBox" left={80} right={0} centerY={0} height={24} />
    </Box>
    <Wearer />
    <Box name="headBox" right={30} centerY={0} size={96} />
    <Image name="ownMark" skin="equip/img_4.png" right={146} top={12} visible={false} />
    <Check name="tickImg" selected mouseEnabled={false} right={164} bottom={20} visible={false} />
    <TextButton name="loadBtn" tone="yellow" size="small" label="穿 戴" right={26} bottom={12} />
  </EquipRow>
);

/** To be ticked. */
export const EquipSelectItem = (
  <EquipRow height={112}>
    <Label name="titleTxt" style="heading" left={130} top={24} width={320} />
    <Label name="jingLiTxt" style="note" left={130} top={62} />
    <Check name="checkBox" right={36} centerY={0} mouseEnabled={false} />
  </EquipRow>
);
