import {
  Box,
  fill,
  GoodsCell,
  grids,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  RichText,
  RowGround,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/** What opens next, and how to grow. */
export const StrongDialog = (
  <Page title="我要变强" poster="stronger">
    <Box name="tabBox" left={24} top={384} width={672} height={60} />
    <PaperPanel left={22} right={22} top={440} bottom={126} />
    <Box name="viewBox" left={36} right={36} top={454} bottom={140} />
  </Page>
);

const page = { width: 648, height: 600, left: 0, right: 0, top: 0, bottom: 0 };

export const StrongLvView = (
  <View {...page}>
    <ListArea name="listBox" {...fill} />
  </View>
);

/** A system with its opening condition. */
export const StrongLvItem = (
  <View width={648} height={112}>
    <RowGround />
    <Image name="sysImg" size={80} left={16} centerY={0} />
    <Label name="nameTxt" style="heading" left={112} top={18} />
    <Label name="descTxt" style="note" left={112} top={60} width={330} />
    <Label name="stateTxt" style="strong" right={22} top={20} />
    <TextButton name="btnGo" size="small" label="前 往" right={20} bottom={10} />
  </View>
);

/** Topics on the left, the ways that serve the chosen one on the right. */
export const StrongGoodsView = (
  <View {...page}>
    {/* In this order the land at the foot of the sheet can be seen below the few ways, beside the topics. */}
    <ListArea name="wayBox" left={240} right={0} top={0} bottom={0} />
    <ListArea name="topicBox" left={0} top={0} bottom={0} width={230} />
  </View>
);

export const StrongGoodsItem = (
  <View width={230} height={112}>
    <Image name="groundImg" skin="common/content_bg.png" sizeGrid={grids.row} {...fill} />
    <GoodsCell name="item" scale={0.66} left={12} centerY={0} mouseEnabled={false} />
    <VBox gap={4} left={88} centerY={0}>
      <Label name="nameTxt" style="strong" color="onNight" maxWidth={134} />
      <Label name="descTxt" style="note" width={134} />
    </VBox>
  </View>
);

export const StrongGoodsSubItem = (
  <View width={408} height={104}>
    <RowGround />
    <Image name="iconImg" size={56} left={10} centerY={0} />
    <RichText name="nameTxt" style="strong" leading={4} left={74} centerY={0} width={190} />
    <Label name="descTxt" style="note" left={74} top={46} width={180} wordWrap />
    <TextButton name="btnGo" size="small" label="前 往" right={16} centerY={0} />
  </View>
);
