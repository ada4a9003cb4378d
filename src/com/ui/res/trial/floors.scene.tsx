import {
  Box,
  ClaimedStamp,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  PaperPanel,
  Popup,
  PopupGround,
  PopupTitle,
  RichText,
  RowGround,
  Screen,
  TextButton,
  View,
} from '../kit.tsx';

/** What a finished floor gives for its stars. It covers the screen: the tower goes on when the box is taken. */
export const TrialRewardDialog = (
  <Screen>
    <Box width={640} height={520} centerX={0} centerY={0}>
      <PopupGround />
      <PopupTitle text="关卡宝箱" />
      <Label name="ownTxt" style="strong" centerX={0} top={104} />
      <PaperPanel left={30} right={30} top={150} bottom={124} />
      <ListArea name="listBox" left={50} right={50} top={180} height={200} />
      <TextButton name="getBtn" tone="yellow" label="领 取" centerX={0} bottom={36} />
    </Box>
  </Screen>
);

/** Three bonuses for stars, of which the player buys one before he climbs on. */
export const TrialBuffDialog = (
  <Screen>
    <Image skin="trial/tower_attr.png" centerX={0} centerY={-330} />
    <NightPanel width={560} height={52} centerX={0} centerY={-256} />
    <HBox centerX={0} centerY={-256} height={32} gap={4} align="center">
      <Label name="ownTxt" style="night" />
      <Image skin="common/star_1.png" size={26} />
      <Label style="night" text="）" />
    </HBox>
    <Box name="listBox" width={672} height={310} centerX={0} centerY={-66} />
    <Box name="goalBox" size={1} left={261} bottom={274} />
  </Screen>
);

/** A bonus for the rest of the run. */
export const TrialBuffItem = (
  <View width={220} height={310}>
    <Image name="bg" width={200} height={280} centerX={0} top={10} />
    <Image name="icon" size={100} centerX={0} top={40} />
    <Label
      name="valueTxt"
      style="picture"
      fontSize={22}
      weight={700}
      width={180}
      align="center"
      wordWrap
      leading={6}
      centerX={0}
      top={156}
    />
    <HBox centerX={0} top={230} height={40} gap={6} align="center">
      <Image skin="common/star_1.png" size={36} />
      <Label name="costStarTxt" style="picture" fontSize={28} weight={800} />
    </HBox>
  </View>
);

/** What a floor gives for its stars. */
export const TrialShowRewardDialog = (
  <Popup title="奖励预览" height={690}>
    <RichText name="descTxt" width={560} centerX={0} top={100} />
    <HBox centerX={0} top={140} height={30} gap={6} align="center">
      <Label style="strong" text="本层已得" />
      <Label name="ownTxt" style="strong" color="number" />
      <Image skin="common/star_1.png" size={26} />
    </HBox>
    <PaperPanel left={26} right={26} top={184} bottom={32} />
    <ListArea name="itemBox" width={556} left={42} top={202} height={440} />
  </Popup>
);

/** One step of them. */
export const TrialShowRewardItem = (
  <View width={556} height={140}>
    <RowGround />
    <HBox left={20} height={32} gap={6} align="center" centerY={0}>
      <Label name="numTxt" style="heading" />
      <Image skin="common/star_1.png" size={28} />
    </HBox>
    <Box name="itemBox" width={330} height={96} left={170} centerY={0} />
    <ClaimedStamp name="completeImg" right={16} centerY={0} />
  </View>
);

/** What the boss of a pass can do. */
export const TrialSkillDialog = (
  <Popup title="" height={400}>
    <Label name="heroDescTxt" style="strong" centerX={0} top={104} />
    <PaperPanel left={26} right={26} top={148} height={220} />
    <Box name="skillItem" width={540} height={150} centerX={0} top={196} />
  </Popup>
);
