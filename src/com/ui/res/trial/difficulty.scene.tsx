/*
 * Lays out the choice of a difficulty, the card for one difficulty and the question that can come
 * before a fight. The dialog and the question both place Suppression, so three text nodes with the
 * same names appear in each, at widths of 608 and 536. The other shared measure is the card's
 * size, from which the dialog derives its list, its lower box and the place of its tip. The tip
 * starts hidden, and the check beside it ignores the mouse, so a press there lands on boxPass
 * around it.
 */
import {
  answers,
  Box,
  BubblePanel,
  Check,
  fill,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  Panel,
  PaperBox,
  PaperPanel,
  Popup,
  Question,
  RichText,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/**
 * The card's root and the dialog's list both take this size. Three cards need 3 * 208 = 624, and
 * the 24 added for the gaps makes 648, just what the popup's 704 leaves between margins of 28. A
 * wider card would push the list past that. The lower box is 440 + 90 = 530 high: the cards, then
 * a strip for the buttons. The tip hangs by its bottom edge at 440 + 30 = 470, where the 60 high
 * boxPass begins.
 */
const card = { width: 208, height: 440 };
/**
 * Height kept for the upper box together with the gap of 8 below it. The box runs from 92 to 92 +
 * 116 = 208, and the lower one starts at 780 - 34 - 530 = 216, which is 92 + 124. Raising this
 * number alone makes the two overlap; the popup's height has to grow with it.
 */
const suppression = 124;

/** What the enemy's formation does, and what lifts it. */
const Suppression = ({ width }: { width: number }) => (
  <VBox gap={8}>
    <RichText name="buffTxt1" width={width} />
    <RichText name="buffConditionTxt1" width={width} />
    <RichText name="buffConditionTxt2" width={width} />
  </VBox>
);

/** A pass at three difficulties, below what the enemy's formation does to the player's heroes. */
export const TrialDifficalDialog = (
  <Popup title="挑 战" width={704} height={780}>
    <PaperBox name="suppressionBox" left={28} right={28} top={92} height={suppression - 8}>
      <Panel left={20} right={20} top={12} bottom={8}>
        <Suppression width={608} />
      </Panel>
    </PaperBox>
    <Box name="buttomBox" left={28} right={28} bottom={34} height={card.height + 90} mouseThrough>
      <ListArea name="listBox" width={3 * card.width + 24} height={card.height} />
      <TextButton name="historyBtn" label="推荐阵容" right={0} bottom={0} />
      <Box name="boxPass" width={220} height={60} left={0} bottom={0} mouseEnabled>
        <Check name="checkPass" label="跳过战斗" left={8} centerY={0} mouseEnabled={false} />
      </Box>
      <Box name="boxTips" width={300} height={76} anchorY={1} left={0} y={card.height + 30} visible={false}>
        <BubblePanel {...fill} />
        <Label text="勾选后直接获得战斗结果" centerX={0} top={16} />
      </Box>
    </Box>
  </Popup>
);

/** One difficulty. */
export const TrialDifficalItem = (
  <View {...card}>
    <PaperPanel {...fill} />
    <Image name="bg" width={196} height={130} left={6} top={6} />
    <Image name="nameIcon" centerX={0} top={46} />
    <HBox centerX={0} top={138} height={28} gap={4} align="center">
      <Label name="getTxt" style="strong" />
      <Image skin="common/star_1.png" size={26} />
    </HBox>
    <HBox centerX={0} top={168} height={80} gap={8}>
      <GoodsCell name="reward1" scale={0.83} />
      <GoodsCell name="reward2" scale={0.83} />
    </HBox>
    <HBox name="privilegeBox" centerX={0} top={250} height={24} gap={2} align="center">
      <Image name="jiantou" width={13} height={16} anchorY={0.5} />
      <Image name="rewardImg3" size={20} />
      <Label name="rewardImgTxt3" style="note" />
      <Label name="privilegetxt" style="note" fontSize={16} />
    </HBox>
    <Label name="powerTxt" style="strong" fontSize={20} color="number" centerX={0} top={278} />
    <NightPanel left={8} right={8} top={306} height={62}>
      <RichText name="txtCondition" width={180} align="center" wordWrap centerX={0} centerY={0} />
    </NightPanel>
    <TextButton name="goBtn" tone="yellow" size="small" label="挑 战" centerX={0} bottom={12} />
  </View>
);

/** The enemy's formation still holds the player's heroes. */
export const TrialAlertDialog = (
  <Question height={450} hasCheck closable>
    <Panel left={52} right={52} top={104} bottom={169}>
      <Suppression width={536} />
    </Panel>
    <Check name="selectBox" label="本次登录不再提示" {...answers.check} />
    <TextButton name="cancelBtn" label="前往提升" {...answers.no} />
    <TextButton name="okBtn" tone="yellow" label="继续挑战" {...answers.yes} />
  </Question>
);
