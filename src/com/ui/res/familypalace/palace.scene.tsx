/*
 * Builds the palace page, the item for a war between servers and the popup for bowing, out of
 * three small helpers that keep repeated pieces alike. Both the page and the popup contain the
 * flag, so each has a flagTxt of its own to fill. A time plate is 190 wide in a box of 136 and
 * sticks out by 27 on both sides; the gap of 60 between the boxes therefore leaves 6 between two
 * plates. The war item repeats the plate's measures by hand, and a change to one needs the other.
 */
import {
  Box,
  Button,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  Popup,
  TextButton,
  View,
} from '../kit.tsx';

/** The character that an emperor's legion has on its flag. */
const Flag = ({ top }: { top: number }) => (
  <Box size={120} centerX={0} top={top}>
    <Image skin="familypalace/flag.png" size={120} />
    <Label name="flagTxt" style="title" fontSize={48} centerX={0} centerY={0} />
  </Box>
);

/**
 * The name also serves as the file name of the picture unless another is given: btn_1 takes
 * familypalace/btn_1.png, whereas btnWar passes btn_war because its file is spelled differently
 * from its node. The default reads name, so name has to stand before picture in the pattern.
 */
const Entry = ({ name, picture = name }: { name: string; picture?: string }) => (
  <Button name={name} skin={`familypalace/${picture}.png`} size={136} />
);

/** How long it takes until something begins. */
const TimePlate = ({ name }: { name: string }) => (
  <Box name={name} width={190} height={36} centerX={0} top={142}>
    <Image skin="war/img_txt_bg.png" width={190} height={36} />
    <Label name={`${name}Txt`} style="picture" centerX={0} top={6} />
  </Box>
);

/** Where the emperor reigns: who he is, what his court offers, and the ways to the wars. */
export const FamilyPalaceDialog = (
  <Page title="皇宫">
    <NightPanel left={60} right={60} top={170} height={270} />
    <Flag top={110} />
    <Label name="emperorTxt" style="title" color="gold" centerX={0} top={258} />
    <Label name="familyTxt" style="heading" color="onNightStrong" centerX={0} top={314} />
    <Label style="night" text="得皇城者得天下，天下主公皆可入宫膜拜" centerX={0} top={376} />
    <HBox centerX={0} top={540} gap={60}>
      <Entry name="btnWar" picture="btn_war" />
      <Box name="kingWarBox" width={136} height={180}>
        <Entry name="btnKingWar" picture="btn_king_war" />
        <TimePlate name="timePlate" />
      </Box>
      <Box name="noticeBox" width={136} height={180}>
        <Entry name="btnNotice" picture="btn_notice" />
        <TimePlate name="noticePlate" />
      </Box>
    </HBox>
    <ListArea name="warBox" width={620} height={186} centerX={0} top={736} />
    <PaperPanel left={30} right={30} bottom={130} height={200} />
    <HBox centerX={0} bottom={162} gap={20}>
      <Entry name="btn_1" />
      <Entry name="btn_2" />
      <Entry name="btn_3" />
      <Entry name="btn_4" />
    </HBox>
  </Page>
);

/** A war between servers. */
export const FamilyPalaceWarItem = (
  <View width={190} height={182}>
    <Button name="btn" size={136} centerX={0} />
    <Image name="timeBg" skin="war/img_txt_bg.png" width={190} height={36} centerX={0} top={142} mouseEnabled={false} />
    <Label name="timeTxt" style="picture" centerX={0} top={148} mouseEnabled={false} />
  </View>
);

/** Everybody may bow to the emperor once a day. */
export const FamilyWorshipDialog = (
  <Popup title="膜拜皇帝" height={520}>
    <PaperPanel left={30} right={30} top={96} height={290} />
    <Flag top={116} />
    <Label name="nameTxt" style="heading" fontSize={32} centerX={0} top={254} />
    <Label style="body" text="每日可膜拜一次，得皇帝赐福" centerX={0} top={326} />
    <TextButton name="goBtn" tone="yellow" size="large" label="膜 拜" centerX={0} bottom={34} />
  </Popup>
);
