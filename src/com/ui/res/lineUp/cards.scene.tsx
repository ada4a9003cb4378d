import { Box, embedded, grids, HBox, Image, Label, ListArea, RichText, Sprite, View } from '../kit.tsx';

const HeroCard = embedded('com/widgets/HeroItem');
const card = { width: 160, height: 214 };

/** A hero at its place in the line-up. The lower middle of the card is where the place is. */
export const LineUpHeroItem = (
  <View width={150} height={170} anchorX={0.5} anchorY={1}>
    <Sprite name="spr" x={75} y={140} />
    <HBox name="nameBox" centerX={0} bottom={0} height={26} gap={4} align="center">
      <Image name="imgNation" width={26} height={26} />
      <Label name="txtName" style="picture" />
    </HBox>
  </View>
);

/** A hero to choose, and why it can't be chosen. */
export const LineUpHeroSelectItem = (
  <View {...card}>
    <HeroCard name="heroItem" />
    <Image name="imgGrayMask" skin="common/img_13.png" left={5} right={5} top={5} bottom={5} visible={false} />
    <Image name="stateImg" right={0} top={36} visible={false} />
    <Box name="noteBox" left={8} right={8} centerY={0} height={64} visible={false}>
      <Image skin="common/content_bg.png" sizeGrid={grids.night} left={0} right={0} top={0} bottom={0} />
      <RichText name="noteTxt" style="night" width={136} wordWrap align="center" centerX={0} centerY={0} />
    </Box>
  </View>
);

/** The player's heroes by nation. */
export const LineUpHeroSelectView = (
  <View width={676} height={578} left={0} right={0} top={0} bottom={0}>
    <Box name="nationBox" left={6} top={0} width={486} height={58} />
    <ListArea name="heroBox" left={0} right={0} top={70} bottom={0} />
  </View>
);
