import { Box, fill, Image, ListArea, Page, RichText, Shade, View } from '../kit.tsx';

/** Fights against the computer, between the bars of the main screen. */
export const GrowDialog = (
  <Page title="历 练">
    <ListArea name="boxList" left={22} right={22} top={140} bottom={130} />
  </Page>
);

/** A system with what it brings. The picture names it, and leaves its left half for words and rewards. */
export const GrowItem = (
  <View width={676} height={240}>
    <Image name="imgBg" {...fill} />
    <RichText name="txtDesc" style="picture" left={28} top={74} width={420} />
    <Box name="boxList" left={22} top={112} width={450} height={148} scale={0.82} />
    <Box name="lock" {...fill} mouseEnabled={false} visible={false}>
      <Shade left={2} right={2} top={2} bottom={2} />
    </Box>
  </View>
);
