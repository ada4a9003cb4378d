/*
 * Lays out the dialog that strengthens a war soul and the small views and result dialog that go
 * with it. The dialog holds a tab bar and an empty viewBox, and the three sub views share its size
 * through `page`, so each fills it exactly. Two of them are built on `Raised`, which draws the
 * soul, the old and new step, the cost and the button, and add their own middle part. Scenes hold
 * no logic: texts without a value and boxes without children are to be filled by name, so renaming
 * a part breaks whoever looks it up.
 */
import {
  Box,
  Cost,
  Costs,
  embedded,
  HBox,
  Image,
  Label,
  PlainPaper,
  Popup,
  RichText,
  RowGround,
  Step,
  TextButton,
  View,
} from '../kit.tsx';

const Soul = embedded('HeroFightSoulEquipItem', { width: 120, height: 150 });
/**
 * Repeats the width and height of the HeroSoulSkillItem view, so a change of size there has to be
 * made here too.
 */
const SoulSkill = embedded('HeroSoulSkillItem', { width: 120, height: 140 });
const Offer = embedded('GoodsPathButtonItem', { width: 128, height: 156 });
/**
 * Has the size of the SoulSkillText view below. Two of them with a gap of 20 take 264 + 20 + 264 =
 * 548, which still fits the page width of 580.
 */
const SkillText = embedded('SoulSkillText', { width: 264, height: 220 });

/**
 * Spread into viewBox and into every sub view, so that offsets from the bottom, such as those of
 * the button and the cost, are measured from the same edge.
 */
const page = { width: 580, height: 640 };

/** A war soul: each tab raises something of it. */
export const HeroSoulStrengthDialog2 = (
  <Popup title="战魂强化" height={872}>
    <Box name="p_tab" left={42} top={96} width={560} height={60} />
    <PlainPaper left={24} right={24} top={154} bottom={24} />
    <Box name="viewBox" left={30} top={170} {...page} />
  </Popup>
);

/** The soul on its light, the step that comes next, and what the shop has for it. */
const Raised = ({ label }: { label: string }) => (
  <>
    <Image skin="heroSoul/ground.png" centerX={0} top={94} />
    <Soul name="soulItem" centerX={0} top={12} scale={1.2} mouseEnabled={false} />
    <Box name="offerBox" width={128} height={156} right={4} top={16}>
      <Offer name="offer" />
    </Box>
    <Step old="oldTxt" next="newTxt" top={206} />
    <Image name="maxImg" skin="common/max_stamp.png" centerX={0} bottom={27} visible={false} />
    <Cost name="expendItem" centerX={0} bottom={104} />
    <TextButton name="btn" tone="yellow" size="large" label={label} centerX={0} bottom={12} />
  </>
);

/**
 * The attributes lie between the step and the cost: from 276 to 436, while the lower edge of the
 * cost is at 640 - 104 = 536.
 */
export const HeroSoulSubLvUpView = (
  <View {...page}>
    <Raised label="升 级" />
    <Box name="attrBox" left={60} right={30} top={276} height={160} />
  </View>
);

/**
 * The skill texts end at 256 + 220 = 476, which leaves 60 above the lower edge of the cost at 536.
 */
export const HeroSoulSubStarUpView = (
  <View {...page}>
    <Raised label="升 星" />
    <HBox centerX={0} top={256} gap={20}>
      <SkillText name="oldSkill" />
      <SkillText name="newSkill" />
    </HBox>
  </View>
);

/** The skill of a soul, which can be washed. */
export const HeroSoulSubXilianView2 = (
  <View {...page}>
    <SoulSkill name="skillItem" centerX={0} top={26} scale={1.2} />
    <Label name="starTxt" style="figure" centerX={0} top={166} />
    <SkillText name="skillBox" centerX={0} top={210} />
    <Costs names={['cost1', 'cost2']} centerX={0} bottom={104} gap={12} />
    <Label name="lastingTxt" style="strong" text="永久技能，不可洗炼" centerX={0} bottom={150} />
    <HBox centerX={0} bottom={18} gap={24}>
      <TextButton name="btnSkill" label="技能预览" />
      <TextButton name="btn" tone="yellow" label="洗 炼" />
    </HBox>
  </View>
);

/** What a skill does, under its name. */
export const SoulSkillText = (
  <View width={264} height={220}>
    <RowGround />
    <Label name="nameTxt" style="strong" centerX={0} top={16} />
    <RichText name="descTxt" width={228} left={18} top={54} leading={10} />
  </View>
);

/** The skill that a soul has, and the one that it could have. */
export const HeroSoulSkillXilianResultDialog = (
  <Popup title="洗炼结果" height={656}>
    <SoulSkill name="oldSkill" x={106} top={96} />
    <Image skin="common/arrow.png" size={48} centerX={0} top={140} />
    <SoulSkill name="newSkill" x={414} top={96} />
    <HBox centerX={0} top={238} gap={28}>
      <SkillText name="oldText" />
      <SkillText name="newText" />
    </HBox>
    <Label name="tipTxt" style="strong" color="number" text="升星时领悟了新技能，是否替换？" centerX={0} bottom={148} />
    <Costs names={['cost1', 'cost2']} centerX={0} bottom={138} gap={12} />
    <HBox centerX={0} bottom={36} gap={32}>
      <TextButton name="btnOther" />
      <TextButton name="btnReplace" tone="yellow" label="替 换" />
    </HBox>
  </Popup>
);
