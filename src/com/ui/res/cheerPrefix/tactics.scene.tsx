/*
 * Lays out a tree of tactics, the dialog that raises one of them, and the question before a reset.
 * The page runs from the list of tactics down over a joining line to the root, with the
 * description and the reset button below. The tactic cell of 108 by 142 sets the size of rootBox,
 * nowBox and nextBox, so all four change together. The name backbtn is used twice: it resets in
 * CheerSkillView but raises the level in CheerSkillUpDialog. There it shares its place with
 * maxImg, as tipstxt does with btnnumtxt, so one of each pair has to be hidden.
 */
import {
  answers,
  Box,
  Check,
  fill,
  Image,
  Label,
  PlainPaper,
  PlainSheet,
  Popup,
  Question,
  RichText,
  sinking,
  stretching,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The height for which the tops in CheerSkillView are written. It is also passed to the helpers
 * that place things, so changing it alone shifts the layout on other heights.
 */
const pageHeight = 1080;
/**
 * For the list, the line and the root, which have to keep together. The list ends at 96 + 500 =
 * 596 and the line starts at 588; the line ends at 648 and the root starts at 644. These small
 * overlaps close the joints, and a different share for one part could open them.
 */
const tree = (top: number) => sinking(top, 1 / 3, pageHeight);
/**
 * For the description and the reset button, which take a larger share than the tree. The root ends
 * at 644 + 142 = 786, so the text at 820 starts 34 below it.
 */
const belowTree = (top: number) => sinking(top, 2 / 3, pageHeight);

/** A page of tactics, which grow upwards from their root. */
export const CheerSkillView = (
  <View width={676} height={pageHeight} {...fill}>
    {/* Low screens have no room for hills. */}
    <PlainSheet left={12} right={12} {...stretching(12, 0, 1068, 1 / 3, pageHeight)} />
    <RichText name="pointsTxt" style="strong" width={600} align="center" centerX={0} top={36} />
    <Box name="itemlist" left={10} right={10} {...tree(96)} height={500} />
    <Image name="linebg" height={60} centerX={0} {...tree(588)} />
    <Box name="rootBox" width={108} height={142} centerX={0} {...tree(644)} />
    <RichText
      name="infotxt"
      style="body"
      width={600}
      align="center"
      leading={8}
      centerX={0}
      {...belowTree(820)}
      wordWrap
    />
    <TextButton name="backbtn" label="重 置" centerX={0} {...belowTree(890)} />
  </View>
);

/** A tactic with its level, and the line that leads up to it. */
export const CheerSkillItem = (
  <View width={108} height={142}>
    <Image name="bgline" width={14} height={38} centerX={0} top={138} />
    <Image name="bgpic" size={100} centerX={0} top={0} />
    <Image name="icon" size={76} centerX={0} top={12} />
    <Image name="lock" skin="common/city_lock.png" size={26} centerX={0} top={68} />
    <Label name="costTxt" style="strong" fontSize={20} centerX={0} top={108} />
  </View>
);

/** The next level of a tactic. */
export const CheerSkillUpDialog = (
  <Popup title="" height={700}>
    <Box name="nowBox" x={150} y={112} width={108} height={142} />
    <Image name="arrowImg" skin="common/arrow.png" size={40} centerX={0} top={142} />
    <Box name="nextBox" x={382} y={112} width={108} height={142} />
    <PlainPaper left={30} right={30} top={276} bottom={224} />
    <Box name="attrList" left={60} right={60} top={300} bottom={248} />
    <Label name="tipstxt" style="strong" color="bad" centerX={0} bottom={158} />
    <Label name="btnnumtxt" style="strong" centerX={0} bottom={158} />
    <TextButton name="backbtn" tone="yellow" size="large" label="升 级" centerX={0} bottom={50} />
    <Image name="maxImg" skin="common/max_stamp.png" centerX={0} bottom={57} />
  </Popup>
);

/** What an attribute is now, and at the next level. */
export const CheerSkillAttrItem = (
  <View width={520} height={40}>
    <Label name="nameTxt" fontSize={22} left={10} centerY={0} />
    <Label name="currentValueTxt" style="strong" left={270} centerY={0} />
    <Image name="upImg" skin="common/arrow.png" size={26} left={360} centerY={0} />
    <Label name="nextValueTxt" style="strong" color="good" left={404} centerY={0} />
  </View>
);

/** Asks which tactics to forget. */
export const CheerSkillTipsDialog = (
  <Question title="战法重置" height={420} hasCheck>
    <Label style="strong" color="onNight" text="是否重置当前及后置页签战法?" centerX={0} top={161} />
    <Check name="selectBox" label="同时重置其他页签战法" {...answers.check} />
    <TextButton name="cancelBtn" label="取 消" {...answers.no} />
    <TextButton name="okBtn" tone="yellow" label="确 认" {...answers.yes} />
  </Question>
);
