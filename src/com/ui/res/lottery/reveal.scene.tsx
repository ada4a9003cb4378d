import { Box, Check, Dialog, Image, Label, RichText, skipPlace, TextButton, View } from '../kit.tsx';
import { height, ResultBoxes, width } from './results.tsx';

/** One result: the back of a card, its face, and the flash between them. */
export const LotteryGainItem = (
  <View width={width} height={height} mouseEnabled={false}>
    <Box name="boby" anchorX={0.5} x={width / 2} width={width} height={height}>
      <Box name="heroBox" width={width} height={height} />
      <Box name="goodItem" width={width} height={height}>
        <Image name="infoBg" width={width} height={height} />
        <Image name="colorBg" width={width} height={height} />
        <Image name="icon" size={112} centerX={0} top={40} />
        <Label name="txtName" style="picture" weight={700} width={width - 8} align="center" centerX={0} bottom={8} />
      </Box>
      <Box name="zhenTu" size={96} centerX={0} top={44} />
      {/* Below the signs of a hero: nation, type and rarity */}
      <Image name="debrisIcon" left={6} top={96} />
      <Box name="effectBox" width={width} height={height} />
      <Label name="txtDesc" style="picture" fontSize={18} text="已拥有，转为碎片" centerX={0} top={-26} />
      <Label name="numTxt2" style="picture" weight={800} right={12} top={12} />
    </Box>
    <Image name="openBg" skin="common/card_back.png" anchorX={0.5} x={width / 2} width={width} height={height} />
    <Image name="white2" skin="common/hero_info_4.png" width={width} height={height} alpha={0} />
  </View>
);

/** What draws have brought. */
export const LotteryGainPanel = (
  <Dialog width={720} height={1280}>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Box name="titleLight" x={360} y={130} />
    <Label
      name="imgTitle"
      style="title"
      color="marked"
      fontSize={48}
      stroke={4}
      strokeColor="#2b1a14"
      text="招募结果"
      anchor={0.5}
      x={360}
      y={130}
      visible={false}
    />
    <ResultBoxes />
    <Box name="boxCenter" x={220} y={374} width={width} height={height} scale={1.75} />
    <Box name="imgTip" width={720} height={64} top={944}>
      <RichText name="htmlTip" style="picture" width={640} height={64} align="center" centerX={0} />
    </Box>
    <Label name="txtSendTip" style="picture" centerX={0} top={1004} />
    <TextButton name="btnOk" size="large" label="确 认" x={96} y={1070} />
    <TextButton name="btnAgain" tone="yellow" size="large" x={392} y={1070} />
    <Image name="imgItemIcon" size={40} x={440} y={1156} />
    <Label name="txtItemNum" style="picture" x={488} y={1164} />
    <TextButton name="btnSkip" label="跳 过" {...skipPlace} />
    <Check name="cbSkip" label="跳过招募动画" labelColors="#fff6e3" x={96} y={1160} />
  </Dialog>
);
