/*
 * Lays out the panel for automatic pushing, the list of pass rewards and the line-ups of other
 * players. Each of the two lists shares a size constant with its rows, so that container and row
 * keep the same width. What a row can show in its different states is all declared at once, partly
 * on the same spot, and has to be switched by name.
 */
import {
  Box,
  ClaimedStamp,
  Dialog,
  fill,
  HelpButton,
  Image,
  Label,
  ListArea,
  Page,
  PageHills,
  PaperPanel,
  ProgressBar,
  RowGround,
  Sprite,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/** How far automatic pushing is. The panel stands below the icon that has opened it. */
export const GuajiAutoFightDialog = (
  <Dialog width={720} height={1280} top={0} bottom={0}>
    <PaperPanel name="imgBg" width={640} height={290} right={20} mouseEnabled>
      <Label name="labTitle" style="heading" centerX={0} y={26} />
      <HelpButton name="btnHelp" right={20} top={16} />
      <ProgressBar name="boxProgressUI" width={540} height={26} x={50} y={144} />
      <Sprite name="sp" size={1} y={102} />
      <Label name="labTime1" style="note" text="预计剩余时间" x={50} y={204} />
      <Label name="labTime2" style="figure" x={50} y={230} />
      <Image name="imgAuto" skin="guaJi/img_auto.png" x={260} y={214} />
      <TextButton name="btnStart" tone="yellow" right={50} y={198} />
    </PaperPanel>
  </Dialog>
);

/**
 * Both the list and its rows take their width from here; the height serves the rows alone.
 */
const row = { width: 660, height: 150 };

/** Rewards for the passes that are behind the role. */
export const PassRewardPanel = (
  <Page title="通关奖励" poster={{ name: 'imgTop', height: 240 }}>
    <ListArea name="boxList" width={row.width} centerX={0} top={330} bottom={120} />
  </Page>
);

/**
 * The goods end at 22 + 380 = 402, and the bar begins at 660 - 24 - 176 = 460. The stamp comes
 * last, so it lies over the bar and the button where they meet.
 */
export const PassRewardItem = (
  <View {...row}>
    <RowGround />
    <Label name="txtTitle" style="heading" x={24} y={12} />
    <Box name="goodsBox" width={380} height={92} x={22} y={48} />
    <ProgressBar name="missionProgress" width={176} right={24} y={26} />
    <TextButton name="btn" right={24} y={64} />
    <ClaimedStamp name="imgFetched" right={50} y={40} />
  </View>
);

/**
 * With the gap of 16, each card in the column begins 346 below the one before.
 */
const lineUp = { width: 660, height: 330 };

/** With whom others have won the pass. */
export const RecommendLineUpDialog = (
  <Page title="通关阵容" poster="passedLineUps">
    <PageHills top={396} />
    <VBox name="panelContent" width={lineUp.width} centerX={0} top={392} gap={16} />
  </Page>
);

/**
 * emptyTxt and normalBox are alternatives: shown together, the words would lie among the player's
 * details. normalBox has the full size of the card, so places inside it count from the card's own
 * corner.
 */
export const RecommendLineUpItem = (
  <View {...lineUp}>
    <PaperPanel {...fill} />
    <Image name="titleTxt" centerX={0} y={14} />
    <Label name="emptyTxt" text="暂无玩家通关" centerX={0} centerY={0} />
    <Box name="normalBox" {...lineUp}>
      <Box name="headBox" size={96} x={28} y={88} />
      <Label name="nameTxt" style="strong" x={146} y={96} />
      <Label name="familyTxt" style="body" x={146} y={140} />
      <Image name="typeImg" skin="common/img_power.png" x={420} y={110} />
      <Label name="labPower" style="figure" x={490} y={114} />
      <Box name="contentBox" width={626} height={96} x={17} y={206} />
    </Box>
  </View>
);
