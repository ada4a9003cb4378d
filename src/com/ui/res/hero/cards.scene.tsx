import { Box, Button, fill, grids, Image, Label, NightBox, ProgressBar, TextButton, View } from '../kit.tsx';

const width = 214;
const height = 286;

/** A hero as a card. Its texts keep their size where the card is drawn smaller. */
export const HeroItem = (
  <View width={width} height={height}>
    <Image name="emptyBg" skin="hero/empty.png" {...fill} visible={false} />
    <Box name="boby" width={width} height={height}>
      <Image name="infobg" width={width} height={height} />
      <Image name="headImg" width={198} height={264} left={8} top={14} />
      <Image name="maskImg" skin="common/img_13.png" left={12} right={12} top={12} bottom={12} visible={false} />
      <Image name="bg" width={width} height={height} />
      <Image name="nationImg" left={12} top={12} size={44} />
      <Image name="careerImg" left={18} top={62} size={32} />
      <Image name="imgQuality" left={12} top={100} />
      <Label name="levelTxt" style="picture" fontSize={22} weight={800} right={12} top={10} />
      <Image name="stateImg" right={2} top={44} visible={false} />
      <Box name="starBox" left={20} right={20} bottom={44} height={24} />
      <Label name="nameTxt" style="picture" fontSize={22} weight={800} centerX={0} bottom={12} />
      <Button name="updteBtn" centerX={0} bottom={62} visible={false} />
      <NightBox name="willshow" left={12} right={12} centerY={26} height={60} visible={false}>
        <Label name="openDescTxt" style="night" width={180} wordWrap align="center" centerX={0} centerY={0} />
      </NightBox>
    </Box>
  </View>
);

/** On the card of a hero that the player doesn't own yet: how many of its chips are there, and the way to more. */
export const HeroGetBoxView = (
  <View width={180} height={80}>
    <TextButton name="getImg" size="small" width={100} height={44} label="获 取" centerX={0} top={0} />
    <ProgressBar name="expBar" width={180} bottom={0} />
  </View>
);

/** Between the player's heroes and the others. */
export const HeroListDivisionView = (
  <View width={560} height={44}>
    <Image skin="common/section_title.png" sizeGrid={grids.section} left={0} right={0} top={3} height={38} />
    <Label style="heading" text="未获得武将" centerX={0} centerY={0} />
  </View>
);
