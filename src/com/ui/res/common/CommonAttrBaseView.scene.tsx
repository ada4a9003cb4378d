import { grids, Image, Label, ListArea, View } from '../kit.tsx';

/** Attributes in two columns under a heading. */
export const CommonAttrBaseView = (
  <View width={540}>
    <Image skin="common/section_title.png" sizeGrid={grids.section} width={360} height={38} centerX={0} />
    <Label name="titleNameTxt" style="heading" centerX={0} top={3} />
    <ListArea name="listBox" left={10} right={10} top={54} />
    <Label name="emptyTxt" style="note" centerX={0} top={52} />
  </View>
);

/** One of them. */
export const CommonAttrBaseItem = (
  <View width={230} height={20}>
    <Label name="txtKey" left={0} centerY={0} />
    <Label name="txtVal" style="strong" fontSize={20} color="good" right={0} centerY={0} />
  </View>
);
