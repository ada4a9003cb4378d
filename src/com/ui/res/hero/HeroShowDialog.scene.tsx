import {
  Box,
  CloseHint,
  fill,
  Image,
  Label,
  Panel,
  PaperBox,
  PaperPanel,
  RichText,
  Screen,
  Sprite,
  skipPlace,
  TextButton,
  View,
} from '../kit.tsx';

/** A hero steps forward: the player has won it, or it has grown. */
export const HeroShowDialog = (
  <Screen>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Box name="figureBox" left={0} right={0} bottom={0} height={380}>
      <Sprite name="heroImg" x={360} />
      <Image skin="res/ui/hero_show/mist.png" left={0} right={0} height={520} bottom={0} />
    </Box>
    <Image name="imgTeamDesc" left={38} top={272} visible={false} />
    <Box name="nameBox" left={36} top={90} width={648} height={220} visible={false}>
      <Image name="imgQuality" left={0} top={0} />
      <Image name="nameSpr" left={0} top={60} height={120} />
      <Image name="nationSpr" right={0} top={0} height={80} />
      <Image name="colorSpr" right={0} top={96} height={80} />
    </Box>
    <Image name="titleImg" centerX={0} bottom={454} visible={false} />
    <Box name="effectSpr" centerX={0} bottom={700} />

    <Box name="starBox" centerX={0} bottom={404} width={260} height={36} scale={1.5} visible={false} />
    <Box name="boxInfo" left={22} right={22} bottom={90} height={300} visible={false}>
      <PaperPanel {...fill} mouseEnabled />
      <Box name="boxSkills" left={20} right={20} top={20} height={116} />
      <Panel name="panel" left={30} right={30} top={160} bottom={20}>
        <RichText name="skillDesc" width={600} leading={10} />
      </Panel>
    </Box>
    <PaperBox name="gainBox" left={60} right={60} bottom={90} height={300} visible={false}>
      <Box name="gainList" left={50} right={20} top={40} bottom={40} />
    </PaperBox>
    <Box name="colorUpdateBox" centerX={0} bottom={476} width={480} height={96} visible={false}>
      <Image name="oldColorImg" left={0} centerY={0} />
      <Image skin="common/arrow.png" size={40} centerX={0} centerY={0} />
      <Image name="newColorImg" right={0} centerY={0} />
    </Box>
    <Image name="actionStarImg" anchor={0.5} size={240} visible={false} />
    <CloseHint name="lbClose" centerX={0} bottom={40} visible={false} />
    <TextButton name="btnSkip" label="跳 过" {...skipPlace} visible={false} />
  </Screen>
);

/** A value before and now, and by how much it has grown. */
export const HeroGainItem = (
  <View width={520} height={46}>
    <Label name="nameTxt" fontSize={22} left={0} centerY={0} />
    <Label name="oldTxt" style="strong" left={90} centerY={0} />
    <Image name="arrowImg" skin="common/arrow.png" size={26} left={226} centerY={0} />
    <Label name="nowTxt" style="strong" left={270} centerY={0} />
    <Image name="upImg" skin="common/jian_up.png" left={390} centerY={0} />
    <Label name="gainTxt" style="strong" color="good" left={420} centerY={0} />
  </View>
);
