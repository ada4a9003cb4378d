/*
 * Lays out the screens about idle earnings: the reward on return, quick fights, the drops of each
 * pass and the rise in rates. In the quick fight popup three blocks follow each other: the finds
 * from 200 to 456, the offers from 474 to 814, and the button's block over the last 184 of 1010,
 * from 826 on. A taller block has to take its room from the others or from the popup's height. The
 * offers and the button's block let the mouse through where they are bare.
 */
import {
  Box,
  Dialog,
  fill,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PayButton,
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
  <Dialog size={720}>
    <TopInsTips name="topIns" height={720} />
    <Box name="headBox" size={96} x={130} y={224} scale={0.8} />
    <Label name="txtLevel2" style="strong" color="onNightStrong" x={224} y={230} />
    <Label name="timeTxt" style="strong" color="gold" right={146} y={230} />
    <ProgressBar name="expProgressUI" width={350} x={224} y={264} />
    <Box name="rewardPanel" width={516} height={304} centerX={0} y={318} />
    <Label name="labVip" style="picture" centerX={0} bottom={52} />
  </Dialog>
);

/** Two idle hours at once, a few times a day. */
export const GuajiQuickFightDialog2 = (
  <Popup title="快速战斗" height={1010}>
    <RichText name="htmlDesc1" width={560} centerX={0} y={104} />
    <SectionTitle text="可能获得" centerX={0} y={150} />
    <Box name="foundBox" left={30} right={30} y={200} height={256}>
      <NightPanel {...fill} />
      <ListArea name="boxItem" left={14} right={14} top={14} bottom={14} />
    </Box>
    <Box name="offerBox" left={0} right={0} y={474} height={340} mouseThrough>
      <RichText name="htmlDesc2" width={580} centerX={0} y={0} />
      <ListArea name="listBox" width={584} centerX={0} y={38} height={262} />
      <RichText name="htmlDesc3" width={580} centerX={0} y={310} />
    </Box>
    <Box left={0} right={0} height={184} bottom={0} mouseThrough>
      <RichText name="htmlTimes" width={560} centerX={0} y={0} />
      <TextButton name="btn" tone="yellow" size="large" width={280} centerX={0} bottom={42}>
        <Image name="btnIcon" size={44} x={22} y={15} />
      </TextButton>
      <Image name="imgMark" skin="common/event_bonus.png" x={392} y={58} />
    </Box>
  </Popup>
);

/** A privilege that brings more quick fights. */
export const GuaJiQuickFightItem = (
  <View width={188} height={262}>
    <Image name="imgBg" {...fill} />
    <Label name="lbTitle" width={136} height={56} wordWrap align="center" centerX={0} top={12} />
    <Label name="lbDay" style="heading" centerX={0} top={76} />
    <RichText name="htmlFree" width={180} centerX={0} top={114} />
    <RichText name="htmlExt" width={180} centerX={0} top={144} />
    <PayButton name="btnBuy" size="small" icon="imgCost" amount="labCost" centerX={0} bottom={14} />
    <Label name="lbRemainDay" style="note" centerX={0} bottom={30} />
    <Box name="spLock" left={0} right={0} bottom={14} height={50} visible={false}>
      <Label text="先激活前一特权" style="note" centerX={0} centerY={0} />
    </Box>
  </View>
);

/**
 * One size for the present pass and for the rows of the next ones, so that both look alike. The
 * box for the present pass ends at 110 + 164 = 274, and the list begins 20 below it; a greater
 * height here means moving the top of the list too.
 */
const dropRow = { width: 660, height: 164 };

/** What the present pass and the next ones let the heroes find. */
export const GuaJiDropOutDialog = (
  <Page title="挂机掉落">
    <Box name="curBox" {...dropRow} centerX={0} top={110} />
    <ListArea name="listBox" width={dropRow.width} centerX={0} top={294} bottom={120} />
  </Page>
);

/**
 * The goods stay within the row on both sides: 20 + 620 = 640 of 660 across, and 52 + 96 = 148 of
 * 164 down.
 */
export const GuaJiDropOutItem = (
  <View {...dropRow}>
    <RowGround />
    <Label name="txtTitle" style="heading" x={24} y={14} />
    <Box name="goodsBox" width={620} height={96} x={20} y={52} />
  </View>
);

/** What a minute brings from a new pass on. It lies over the rates of the idle screen, which say the same. */
export const GuajiUpDialog = (
  <Dialog width={286} height={180} centerX={-17} bottom={112}>
    <NightPanel {...fill} />
    <Label name="txtTitle" style="heading" color="gold" centerX={0} y={20} />
    <Label name="txtCurr" style="strong" color="onNightStrong" leading={8} align="right" right={126} y={68} />
    <Label name="txtNext" style="strong" color="gold" leading={8} x={168} y={68} />
  </Dialog>
);
