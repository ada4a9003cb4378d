import {
  Box,
  Dialog,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  Popup,
  ProgressBar,
  RichText,
  RowGround,
  SectionTitle,
  TextButton,
  TopInsTips,
  View,
} from '../kit.tsx';

/** What the heroes have brought home. */
export const GuajiRewardDialog = (
  <Dialog width={720} height={720}>
    <TopInsTips name="topIns" height={720} />
    <Box name="headBox" width={96} height={96} x={130} y={224} scaleX={0.8} scaleY={0.8} />
    <Label name="txtLevel2" style="strong" color="#fff6e3" x={224} y={230} />
    <Label name="timeTxt" style="strong" color="#ffe3a0" right={146} y={230} />
    <ProgressBar name="expProgressUI" width={350} x={224} y={264} />
    <Box name="rewardPanel" width={516} height={304} centerX={0} y={318} />
    <Label name="labVip" style="picture" centerX={0} y={640} />
  </Dialog>
);

/** Two idle hours at once, a few times a day. */
export const GuajiQuickFightDialog2 = (
  <Popup title="快速战斗" height={660}>
    <RichText name="htmlDesc1" width={560} centerX={0} y={104} />
    <SectionTitle text="可能获得" centerX={0} y={150} />
    <NightPanel left={30} right={30} y={200} height={256} />
    <ListArea name="boxItem" left={44} right={44} y={214} height={228} />
    <RichText name="htmlTimes" width={560} centerX={0} y={478} />
    <TextButton name="btn" tone="yellow" size="large" width={280} centerX={0} bottom={42}>
      <Image name="btnIcon" width={44} height={44} x={22} y={15} />
    </TextButton>
    <Image name="imgMark" skin="common/img_tag.png" x={440} y={530} />
  </Popup>
);

const dropRow = { width: 660, height: 164 };

/** What the present pass and the next ones let the heroes find. */
export const GuaJiDropOutDialog = (
  <Page title="挂机掉落">
    <Box name="curBox" {...dropRow} centerX={0} top={110} />
    <ListArea name="listBox" width={dropRow.width} centerX={0} top={294} bottom={120} />
  </Page>
);

export const GuaJiDropOutItem = (
  <View {...dropRow}>
    <RowGround />
    <Label name="txtTitle" style="heading" x={24} y={14} />
    <Box name="goodsBox" width={620} height={96} x={20} y={52} />
  </View>
);
