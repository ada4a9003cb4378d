/*
 * Shows how far a hero has come as a master: a summary for the forge pages, a popup that compares
 * two levels, and a message when the next one is reached. The boxes for pieces and attributes are
 * empty, and their sizes fit the items exported beside them. Four pieces of 150 take 600, the
 * whole width in the popup, and leave 36 for gaps in the summary's 636. The summary's attribute
 * box is 350 - 180 - 30 = 140 high, enough for five lines of 28. The message has room for four
 * lines of 40 in its 180.
 */
import {
  Box,
  Dialog,
  Image,
  Label,
  PlainPaper,
  Popup,
  ProgressBar,
  RichText,
  SectionTitle,
  TextButton,
  TopInsTips,
  VBox,
  View,
} from '../kit.tsx';

/** How near a hero is to the next level as a master, and what it brings. */
export const ForgeSuitEquipView = (
  <View width={636} height={350}>
    <SectionTitle name="levelTxt" centerX={0} top={0} />
    <TextButton name="moreBtn" size="small" width={90} height={44} label="详 情" right={0} top={-4} />
    <Box name="equipBox" left={0} right={0} top={50} height={126} />
    <Box name="attrBox" centerX={0} top={180} bottom={30} width={420} />
    <RichText name="conditionTxt" style="note" width={636} align="center" centerX={0} bottom={0} />
  </View>
);

/** A piece on its way there. */
export const ForgeSuitEquipItem = (
  <View width={150} height={126}>
    <Image name="colorBg" size={72} centerX={0} top={0} />
    <Image name="icon" size={60} centerX={0} top={6} />
    <Label name="nameTxt" style="note" weight={700} centerX={0} top={76} />
    <ProgressBar name="progressBar" width={128} height={20} centerX={0} top={103} />
    <Label name="showtips" style="note" text="不可附魔" centerX={0} top={102} />
  </View>
);

/** Level or attribute of a master: now, and at the next level. */
export const ForgeMasterLine = (
  <View width={420} height={28}>
    <Label name="nameTxt" left={20} centerY={0} />
    <Label name="valueTxt" style="strong" fontSize={20} left={140} centerY={0} />
    <Image name="arrow" skin="common/arrow.png" size={24} left={250} centerY={0} />
    <Label name="nextTxt" style="strong" fontSize={20} color="good" left={300} centerY={0} />
  </View>
);

/**
 * One column of the comparison. The two names go to the texts inside, and the rest, left or right,
 * places the column at its edge of the box. The popup is 670 wide and the box keeps 26 free on
 * either side, so two columns of 300 leave 18 between them, where the arrow is centred. At their
 * limits the texts need 70 + 20 + 280 = 370, and the box is 860 - 420 - 36 = 404 high, so they
 * still fit. Raising a limit by more than 34 would push them over the edge.
 */
const Level = ({ name, value, ...place }: { name: string; value: string; left?: number; right?: number }) => (
  <Box width={300} top={0} bottom={0} {...place}>
    <VBox centerX={0} centerY={0} gap={20} align="center">
      <RichText name={name} style="heading" width={300} maxHeight={70} leading={8} align="center" />
      <RichText name={value} width={300} maxHeight={280} fontSize={22} leading={14} align="center" />
    </VBox>
  </Box>
);

/** A hero as a master of strengthening and refining. */
export const ForgeSuitDialog = (
  <Popup title="强化大师" width={670} height={860}>
    <Box name="tabBox" left={34} top={92} width={400} height={60} />
    <SectionTitle name="tileNameTxt" centerX={0} top={172} />
    <Box name="equipBox" centerX={0} top={228} width={600} height={126} />
    <Label name="descTxt" style="note" centerX={0} top={376} />
    <PlainPaper left={26} right={26} top={420} bottom={36} />
    <Box name="attrBox" left={26} right={26} top={420} bottom={36}>
      <Level name="curNameLbl" value="curValueTxt" left={0} />
      <Image name="arrow" skin="common/arrow.png" centerX={0} centerY={0} />
      <Level name="nextNameLbl" value="nextValueTxt" right={0} />
    </Box>
  </Popup>
);

/** A hero has become a greater master. */
export const ForgeDaChengDialog = (
  <Dialog width={720} height={620}>
    <TopInsTips name="topIns" height={580} />
    <Label name="titlelLab" style="picture" fontSize={34} color="gold" centerX={0} top={228} />
    <Label name="curLbl" style="picture" fontSize={24} centerX={-130} top={306} />
    <Image skin="common/arrow.png" size={36} centerX={0} top={304} />
    <Label name="nextLbl" style="picture" fontSize={24} color="gold" centerX={130} top={306} />
    <Box name="listBox" centerX={0} top={360} width={560} height={180} />
  </Dialog>
);

/** What an attribute has become by it. */
export const ForgeDaChengItem = (
  <View width={560} height={40}>
    <Box name="body" width={560} height={40}>
      <Label name="curAttr" style="picture" fontSize={22} left={30} centerY={0} />
      <Image skin="common/arrow.png" size={28} left={266} centerY={0} />
      <Label name="nextAttr" style="picture" fontSize={22} left={320} centerY={0} />
      <Image name="upImg" skin="common/jian_up.png" left={424} centerY={0} />
      <Label name="addAttr" style="picture" fontSize={22} color="goodOnNight" left={454} centerY={0} />
    </Box>
  </View>
);
