import {
  Amount,
  Box,
  fill,
  HeroCard,
  Image,
  Label,
  ListArea,
  NightBox,
  RichText,
  Shade,
  Sprite,
  View,
} from '../kit.tsx';

const card = { width: 160, height: 214 };

/** A hero at its place in the line-up. The lower middle of the card is where the place is. */
export const LineUpHeroItem = (
  <View width={150} height={170} anchorX={0.5} anchorY={1}>
    <Sprite name="spr" x={75} y={140} />
    <Amount
      icon="imgNation"
      amount="txtName"
      size={26}
      style="picture"
      name="nameBox"
      centerX={0}
      bottom={0}
      height={26}
      gap={4}
    />
    <NightBox name="markBox" centerX={0} bottom={30} width={72} height={30} visible={false}>
      <Label name="markTxt" style="strong" color="gold" centerX={0} centerY={0} />
    </NightBox>
  </View>
);

/** A hero to choose, and why it can't be chosen. */
export const LineUpHeroSelectItem = (
  <View {...card}>
    <HeroCard name="heroItem" />
    <Shade name="imgGrayMask" alpha={0.4} left={5} right={5} top={5} bottom={5} visible={false} />
    <Image name="stateImg" right={0} top={36} visible={false} />
    <NightBox name="noteBox" left={8} right={8} centerY={0} height={64} visible={false}>
      <RichText name="noteTxt" style="night" width={136} wordWrap align="center" centerX={0} centerY={0} />
    </NightBox>
    <NightBox name="staminaBox" left={8} right={8} bottom={34} height={26} visible={false}>
      <Label name="staminaTxt" style="night" fontSize={18} centerX={0} centerY={0} />
    </NightBox>
  </View>
);

/** The player's heroes by nation. */
export const LineUpHeroSelectView = (
  <View width={676} height={578} {...fill}>
    <Box name="nationBox" left={6} top={0} width={486} height={58} />
    <ListArea name="heroBox" left={0} right={0} top={70} bottom={0} empty="emptyTips" />
  </View>
);
