/*
 * Lays out the legion's task page and the page for gifts between members, with one row or box
 * scene for what repeats. Each scene is an element built once when the module loads, so what
 * differs from row to row is left to named nodes without a fixed text or picture. In the task page
 * scoreBar and boxes have the same left edge and width, 160 and 480, and must change together: a
 * box for half of the full score belongs at x 240 in boxes, where its anchor puts its middle.
 */
import {
  Box,
  Image,
  Label,
  ListArea,
  Page,
  Panel,
  PaperList,
  PaperPanel,
  PlainPaper,
  ProgressBar,
  RichText,
  RoleHead,
  RowGround,
  SectionTitle,
  Stamp,
  TextButton,
  View,
} from '../kit.tsx';

/** What members do for their legion, and the boxes that wait along their common score. */
export const FamilyTaskPanel = (
  <Page title="军团任务" poster="legionTasks">
    <Image skin="res/ui/familyTask/camp.png" left={0} bottom={84} />
    <PaperPanel left={22} right={22} top={388} height={176} />
    <Label style="strong" text="任务进度" left={52} top={406} />
    <Image skin="foreverPrivilege/ball_empty.png" size={96} left={46} top={442}>
      <Box name="gaugeBox" size={96}>
        <Image skin="foreverPrivilege/ball.png" size={96} />
      </Box>
      <Label name="scoreTxt" style="picture" fontSize={28} centerX={0} centerY={0} />
    </Image>
    <ProgressBar name="scoreBar" left={160} top={506} width={480} />
    <Box name="boxes" left={160} top={402} width={480} height={150} />
    <PlainPaper name="paper" left={22} right={22} top={580} bottom={130} />
    <ListArea name="listBox" left={40} right={40} top={598} bottom={148} />
  </Page>
);

/** Its middle stands at its score along the bar. */
export const FamilyTaskBox = (
  <View width={84} height={150} anchorX={0.5}>
    <Image name="boxImg" size={84} centerX={0} top={6} />
    <Label name="scoreTxt" style="note" weight={700} centerX={0} top={128} />
  </View>
);

/**
 * One of btnDo, btnGo and doneImg may show at a time: both buttons take x 488 to 620 and the stamp
 * 500 to 610, and none of them starts hidden, so whoever fills the row has to choose. The panel
 * keeps a long reward within 62 of height; it ends at 114, just above progressTxt at 118.
 */
export const FamilyTaskItem = (
  <View width={640} height={150}>
    <RowGround />
    <Image name="iconImg" size={96} left={20} centerY={0} />
    <Label name="nameTxt" style="heading" left={136} top={16} />
    <Panel left={136} top={52} width={330} height={62}>
      <RichText name="rewardTxt" width={330} leading={6} />
    </Panel>
    <RichText name="progressTxt" style="note" left={136} top={118} width={200} />
    <TextButton name="btnDo" tone="yellow" width={132} height={56} right={20} top={47}>
      <Image name="goldImg" skin="common/gold.png" size={32} left={18} top={10} />
    </TextButton>
    <TextButton name="btnGo" width={132} height={56} label="前 往" right={20} top={47} />
    <Stamp name="doneImg" skin="familyTask/done.png" width={110} right={30} centerY={0} />
  </View>
);

/** Gifts from member to member. */
export const FamilySendGiftPanel = (
  <Page title="辎重赠送" head="family">
    <PaperPanel left={22} right={22} top={116} height={220} />
    <SectionTitle text="赠送礼包" left={140} top={130} />
    <ListArea name="rewardBox" horizontal left={140} right={140} top={178} height={100} />
    <Label name="progressTxt" style="strong" centerX={0} top={288} />
    <PaperList name="listBox" left={22} right={22} top={352} bottom={206} empty="emptyTips" />
    <Image name="imgNot" skin="familyTask/all_sent.png" centerX={0} top={520} visible={false} />
    <Label name="txtLink2" style="strong" text="获赠记录" underline color="good" left={60} bottom={150} mouseEnabled />
    <TextButton name="onekey" tone="yellow" label="一键领取" right={60} bottom={130} />
  </Page>
);

/**
 * The name is held to 260 and so ends at x 390, while power and contribution have no width and
 * grow with their text towards the button.
 */
export const FamilySendGiftItem = (
  <View width={640} height={122}>
    <RowGround />
    <RoleHead name="head" left={18} centerY={0} />
    <Label name="nameTxt" style="heading" left={130} top={14} width={260} />
    <Label name="powerTxt" left={130} top={50} />
    <Label name="contribTxt" left={130} top={80} />
    <TextButton name="btnSend" tone="yellow" size="small" label="赠 送" right={20} centerY={0} />
  </View>
);
