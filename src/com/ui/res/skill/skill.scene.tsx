/*
 * Draws two dialogs about skills: a card that explains one, and a celebration of one learnt or
 * raised. In the card the ground is tied to all four edges and follows its height, while the texts
 * are stacked in one column below a head of fixed height. The celebration holds both of its cases
 * in one column, a single skill or the step from one level to the next, and the name and
 * description below serve either.
 */
import {
  Box,
  CloseHint,
  Dialog,
  fill,
  HBox,
  Image,
  Label,
  PaperPanel,
  RichText,
  SectionTitle,
  SkillCell,
  TextButton,
  TopInsTips,
  VBox,
} from '../kit.tsx';

/**
 * Width of the card; the text column is worked out from it, so a wider card also gets longer
 * lines.
 */
const width = 520;
/**
 * Margin on both sides of the text column. The skill's cell has the same 30 written out by itself,
 * so change both to keep them in line.
 */
const edge = 30;
/**
 * 520 - 2 * 30 = 460. Every text in the column is given this width, so that it wraps inside the
 * margins and its height can be known for stacking. The row of buttons is as wide, which puts its
 * outer buttons flush with the text.
 */
const inner = width - 2 * edge;

/** Explains a skill: what it does, when, and what its next level brings. The card is as high as that needs. */
export const SkillDetailTipDialog = (
  <Dialog width={width} height={300} centerX={0} centerY={-40}>
    <PaperPanel name="imgBg" {...fill} mouseEnabled />
    <Image name="colorBg" left={5} right={5} top={5} height={126} />
    <SkillCell name="skillItem" left={30} top={26} />
    <HBox left={138} top={30} gap={20} align="center" height={36}>
      <Label name="txtName" style="picture" fontSize={28} weight={800} />
      <Label name="lbLv" style="picture" fontSize={22} weight={800} />
    </HBox>
    <Label name="txtType" style="picture" left={138} top={78} />
    <VBox name="lines" x={edge} y={150} width={inner} gap={14}>
      <RichText name="txtSkillDesc" width={inner} leading={10} />
      <RichText name="txtCdDesc" width={inner} leading={10} />
      <VBox name="skillLevelDesc" width={inner} gap={12}>
        <SectionTitle name="titleTxt" width={inner} />
        <RichText name="nextDescTxt" width={inner} leading={10} />
        <RichText name="txtLvUpCondition" width={inner} leading={10} />
      </VBox>
      <Label name="lbMax" style="strong" color="number" width={inner} align="center" />
      <Box name="actions" width={inner} height={54} visible={false}>
        <TextButton name="btnForget" size="small" label="遗 忘" left={0} />
        <TextButton name="btnReset" size="small" label="重 置" centerX={0} />
        <TextButton name="btnUpdate" size="small" tone="yellow" label="升 级" right={0} />
      </Box>
    </VBox>
    <CloseHint centerX={0} bottom={-48} />
  </Dialog>
);

/**
 * The level under a skill's cell. Both sides of the step use it, so old and new level look the
 * same and differ by name alone. Each stands in a column 84 wide; with the arrow and two gaps the
 * row comes to 84 + 48 + 48 + 48 + 84 = 312.
 */
const Level = ({ name }: { name: string }) => (
  <Label name={name} style="picture" fontSize={22} weight={800} color="marked" />
);

/** A hero has learnt a skill, or knows it better than before. */
export const SkillActiveOrLvUpDialog = (
  <Dialog width={720} height={560} centerY={0}>
    <TopInsTips name="topIns" height={560} />
    <VBox name="content" y={222} width={720} align="center" gap={16}>
      <Box name="boxSkillActive" width={200} height={124}>
        <SkillCell name="skillActive" centerX={0} top={0} />
      </Box>
      <HBox name="boxSkillLvUp" height={130} gap={48} align="center">
        <VBox gap={8} align="center" width={84}>
          <SkillCell name="skillNow" />
          <Level name="skillNowLv" />
        </VBox>
        <Image skin="common/arrow.png" size={48} />
        <VBox gap={8} align="center" width={84}>
          <SkillCell name="skillNext" />
          <Level name="skillNextLv" />
        </VBox>
      </HBox>
      <Label name="skillName" style="picture" fontSize={28} weight={800} />
      <Label name="lbActiveTips" style="picture" fontSize={22} weight={800} color="goodOnNight" text="新技能已激活" />
      <RichText name="txtSkillDesc" style="picture" fontSize={22} width={560} leading={8} align="center" />
    </VBox>
  </Dialog>
);
