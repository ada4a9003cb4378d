/*
 * Lays out the way into a legion: a frame with tabs, a view for finding one, a view for founding
 * one, and the settings for who may join. The frame's viewBox is empty and takes a view of full
 * width; on a page 1280 high it has 1280 - 176 - 116 = 988, the height that both views state.
 * FamilyJoinSettings is placed elsewhere by its name through JoinSettings, which repeats its size
 * of 596 by 192, so the two must change together.
 */
import {
  Box,
  Check,
  Cost,
  Field,
  HBox,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  PlainSheet,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';
import { JoinSettings } from './JoinSettings.tsx';

/** For players without a legion: join one, or found one. */
export const FamilyNotJoinPanel = (
  <Page title="军 团">
    <ListArea name="tabBox" horizontal left={36} right={36} top={120} height={60} />
    <Box name="viewBox" left={0} right={0} top={176} bottom={116} />
  </Page>
);

/**
 * Paper and list are held at both ends and take what a higher view adds. The list stops 92 above
 * the bottom and the paper 22, and the tick box stands in the strip between. The list is 720 - 40
 * - 40 = 640 wide, the width of its rows.
 */
export const FamilyListView = (
  <View width={720} height={988} top={0} bottom={0}>
    <PaperPanel left={22} right={22} top={0} bottom={22} />
    <ListArea name="listBox" left={40} right={40} top={20} bottom={92} empty="emptyTips" />
    <Check name="cbNotFull" label="隐藏满员军团" left={56} bottom={44} />
  </View>
);

/**
 * The sign flagTxt is written over the picture of the flag and must come after it. The button
 * joinBtn has no label here, so the code that fills the row has to set one.
 */
export const FamilyListItem = (
  <View width={640} height={124}>
    <RowGround />
    <Image skin="family/flag.png" size={84} left={18} centerY={0} />
    <Label name="flagTxt" style="picture" fontSize={24} align="center" x={42} y={32} width={48} />
    <Label name="nameTxt" style="heading" left={116} top={16} width={280} />
    <RichText name="infoTxt" left={116} top={50} width={260} leading={6} />
    <TextButton name="joinBtn" tone="yellow" size="small" right={18} top={20} />
    <Label name="conditionTxt" style="note" color="bad" align="right" right={20} top={84} width={300} />
  </View>
);

/**
 * The attributes come last, so a caller can override the size and width given here. Four steps of
 * 84, a field of 120 and four gaps of 8 make 488 of the 596, which leaves 108 for the caption.
 */
const Step = (attributes: Parameters<typeof TextButton>[0]) => (
  <TextButton size="small" width={84} labelSize={18} {...attributes} />
);

/** A number with buttons for a small and a large step to both sides. */
const Limit = ({ text, name, steps, top }: { text: string; name: string; steps: [string, string]; top: number }) => (
  <Box left={0} right={0} top={top} height={56}>
    <Label style="strong" text={text} left={0} centerY={0} />
    <HBox right={0} top={3} gap={8}>
      <Step name={`btnSub${name}10`} label={`-${steps[1]}`} />
      <Step name={`btnSub${name}`} label={`-${steps[0]}`} />
      <Field name={`input${name}`} align="center" maxChars={12} place={{ width: 120, height: 50 }} />
      <Step name={`btnAdd${name}`} label={`+${steps[0]}`} />
      <Step name={`btnAdd${name}10`} label={`+${steps[1]}`} />
    </HBox>
  </Box>
);

/** Who may join a legion. */
export const FamilyJoinSettings = (
  <View width={596} height={192}>
    <Label style="strong" text="入团审核" left={0} top={12} />
    <Check name="cbYes" label="需要" left={190} top={8} />
    <Check name="cbNot" label="不需要" left={330} top={8} />
    <Limit text="等级要求" name="Level" steps={['1', '10']} top={64} />
    <Limit text="战力要求" name="Power" steps={['100万', '1000万']} top={132} />
  </View>
);

/**
 * Everything is measured from the top, so a higher view only adds room below. The settings run
 * from 62 to 62 + 596 = 658, in line with the fields that end 62 before the right edge.
 */
export const FamilyCreateView = (
  <View width={720} height={988} top={0} bottom={0}>
    <PaperPanel left={22} right={22} top={0} bottom={22} />
    <PlainSheet left={34} right={34} top={12} height={942} />
    <Label style="strong" text="军团名称" left={62} top={44} />
    <Field name="nameInput" prompt="请输入军团名称" place={{ left: 190, right: 62, top: 28 }} />
    <Label name="nameBoundsTxt" style="note" left={190} top={90} />
    <Label style="strong" text="军团旗号" left={62} top={140} />
    <Field name="flagInput" prompt="一个汉字" align="center" place={{ left: 190, width: 140, top: 124 }} />
    <Label style="strong" text="军团宣言" left={62} top={214} />
    <Field name="noticeInput" prompt="请输入军团宣言" lines place={{ left: 190, right: 62, top: 200, height: 180 }} />
    <JoinSettings name="settings" left={62} top={412} />
    <Cost name="cost" centerX={0} top={742} />
    <TextButton name="btnCreate" tone="yellow" size="large" label="创建军团" centerX={0} top={800} />
    <Label name="vipTxt" style="note" color="bad" centerX={0} top={888} />
  </View>
);
