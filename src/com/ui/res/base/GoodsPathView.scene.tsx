import { fill, Image, ListArea, PaperPanel, SectionTitle, View } from '../kit.tsx';

/** Where an item comes from: a strip of ways, and a sign that there are more. */
export const GoodsPathView = (
  <View width={600} height={190}>
    <PaperPanel {...fill} />
    <SectionTitle name="titleTxt" width={320} centerX={0} top={14} />
    <ListArea name="goodsPath" horizontal left={24} right={44} top={64} height={108} />
    <Image name="gengDuo" skin="common/img_right.png" right={14} centerY={24} />
  </View>
);

export const GoodsPathBoxItem = (
  <View size={100}>
    <Image name="icon" size={90} centerX={0} centerY={0} />
  </View>
);
