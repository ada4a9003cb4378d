/*
 * Lays out the members of a legion and those who apply, with one row for both lists, a small menu
 * for leaders and a popup of explanation. The row holds the buttons for every case at once, and
 * none is hidden here: btnManage and btnImpeach share one place, and btnReject and btnAgree cross
 * the same ground. The code that fills a row must therefore show only what fits the person. In the
 * menu, btn2 and btn3 get their labels from code, and the four buttons follow at steps of 58, from
 * 20 to 194.
 */
import {
  Box,
  BubblePanel,
  growing,
  HelpButton,
  Image,
  Label,
  Page,
  PaperList,
  Popup,
  RichText,
  RoleHead,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The list starts at 176 to leave room for the count and the help button. On a page 720 wide the
 * three buttons run from 36 to 236, 260 to 460 and 484 to 684, with gaps of 24.
 */
export const FamilyMemberPanel = (
  <Page title="军团成员" head="family">
    <Label name="countTxt" style="picture" left={40} top={126} />
    <HelpButton name="btnTip" right={36} top={116} />
    <PaperList name="listBox" left={22} right={22} top={176} bottom={206} />
    <TextButton name="btnRecruit" width={200} label="发布招募" left={36} bottom={130} />
    <TextButton name="btnSetLimit" width={200} label="入团设置" centerX={0} bottom={130} />
    <TextButton name="btnApplyList" tone="yellow" width={200} label="申请列表" right={36} bottom={130} />
  </Page>
);

/** Who wants to join. */
export const FamilyApplyListPanel = (
  <Page title="申请列表" head="family">
    <PaperList name="listBox" left={22} right={22} top={120} bottom={206} empty="emptyTips" />
    <TextButton name="btnReject" label="全部拒绝" left={120} bottom={130} />
    <TextButton name="btnAgree" tone="yellow" label="全部同意" right={120} bottom={130} />
  </Page>
);

/**
 * The width of 96 sets the places in the row: btnAgree stands 20 from the right, so btnReject at
 * 126 leaves a gap of 126 - 20 - 96 = 10.
 */
const RowButton = ({ tone, ...attributes }: Parameters<typeof TextButton>[0]) => (
  <TextButton size="small" tone={tone} width={96} {...attributes} />
);

/** A member, or one who wants to be. */
export const FamilyMemberItem = (
  <View width={640} height={136}>
    <RowGround />
    <RoleHead name="head" left={18} centerY={0} />
    <RichText name="nameTxt" left={130} top={14} width={260} height={28} />
    <RichText name="descTxt" left={130} top={46} width={320} />
    <Image name="titleImg" right={128} top={12} />
    <RichText name="stateTxt" style="note" align="right" right={22} top={14} width={100} />
    <RowButton name="btnManage" label="管 理" right={20} top={62} />
    <RowButton name="btnImpeach" tone="red" label="弹 劾" right={20} top={62} />
    <Image name="lvtips" skin="family/low_level.png" right={124} top={72} />
    <Label name="impeachTxt" style="note" align="right" right={22} top={98} width={230} />
    <RowButton name="btnReject" label="拒 绝" right={126} top={43} />
    <RowButton name="btnAgree" tone="yellow" label="同 意" right={20} top={43} />
  </View>
);

/** What leaders can do with a member, beside his row. */
export const FamilyManagerView = (
  <View width={200} height={272}>
    <BubblePanel name="bg" width={200} height={272} mouseEnabled />
    <Box name="buttons" width={200} height={244}>
      <TextButton name="btn1" size="small" width={160} label="转让团长" x={20} y={20} />
      <TextButton name="btn2" size="small" width={160} x={20} y={78} />
      <TextButton name="btn3" size="small" width={160} x={20} y={136} />
      <TextButton name="btnOut" tone="red" size="small" width={160} label="请出军团" x={20} y={194} />
    </Box>
  </View>
);

/** How members become active: as high as its text. */
export const FamilyActiveGetTipDialog = (
  <Popup title="活跃度说明" height={300}>
    <RichText name="descTxt" left={50} top={100} {...growing} width={540} leading={8} />
  </Popup>
);
