import { Image, Label, ListArea, PaperPanel, View } from '../kit.tsx';

/** Where an item comes from: a strip of ways, and a sign that there are more. */
export const GoodsPathView = (
  <View width={600} height={190}>
    <PaperPanel left={0} right={0} top={0} bottom={0} />
    <Image skin="common/section_title.png" sizeGrid="0,76,0,76" width={320} height={38} centerX={0} top={14} />
    <Label style="heading" text="获取途径" centerX={0} top={16} />
    <ListArea name="goodsPath" horizontal left={24} right={44} top={64} height={108} />
    <Image name="gengDuo" skin="common/img_right.png" right={14} centerY={24} />
  </View>
);
