/*
 * Lays out the pages for a hero's worth, level, stage, star and war souls, with the small rows and
 * balls that belong to them. The pages share one width, which equals the room in viewBox on a
 * screen 720 wide: 720 less twice 22 and twice 20. Sections stand at fixed tops, so a taller one
 * means moving those below it and raising the page's height. At the highest level normalRightBox
 * can be hidden as a whole to make room for maxImg; the stage and star pages have no such box, so
 * their costs and buttons must be hidden one by one.
 */
import {
  Amount,
  Box,
  Button,
  Check,
  Cost,
  HBox,
  Image,
  Label,
  Panel,
  RichText,
  SectionTitle,
  Step,
  TextButton,
  View,
} from '../kit.tsx';

/** The pages lie on the paper at the foot of the hero's screen. Each says by its height how much it needs. */
const width = 636;

/** What a hero is worth and what it can do. */
export const HeroInfoSumView = (
  <View width={width} height={420}>
    <Amount icon="careerImg" amount="descTxt" size={34} left={16} top={4} gap={10} />
    <Label name="lvTxt" style="strong" left={250} top={8} />
    <Label name="stageTxt" style="strong" left={410} top={8} />
    <Label name="callingTxt" style="note" left={20} top={38} width={600} maxHeight={46} />
    <SectionTitle name="attributesTxt" text="总属性（含各项加成）" centerX={0} top={84} />
    <Box name="valueBox" left={40} right={10} top={126} height={116} />
    <Button name="btnAttrTip" skin="common/help.png" size={40} right={16} top={82} />
    <SectionTitle name="skillsTxt" text="武将技能" centerX={0} top={246} />
    <Box name="skillBox" left={20} right={20} top={292} height={116} />
  </View>
);

/**
 * valueBox on the page above is 636 - 40 - 10 = 586 wide and 116 high, so it has room for two
 * columns and three rows of this size, six attributes in all: 2 × 280 = 560 and 3 × 30 = 90, with
 * 26 to spare in both directions. A larger cell or a fourth row would have to move the title of
 * the skills, which starts at 246, only 4 below the box.
 */
export const HeroInfoAttrValueItem = (
  <View width={280} height={30}>
    <Label name="attrNameTxt" fontSize={22} maxWidth={144} left={0} centerY={0} />
    <Label name="attrValueTxt" style="strong" left={110} centerY={0} />
  </View>
);

/** Beside a list of attributes: they are not the hero's whole ones, but what this way of growing adds to them. */
const Share = ({ of, top }: { of: string; top: number }) => (
  <Label style="strong" text={`${of}\n加成`} leading={4} left={22} top={top} />
);

/** Another level, or five at once. */
export const HeroLevelUpdateView = (
  <View width={width} height={400}>
    <Step old="oldLevelTxt" next="newLevelTxt" top={0} />
    <Share of="升级" top={106} />
    <Box name="skillBox" left={80} right={60} top={54} height={160} />
    <Image name="maxImg" skin="common/max_stamp.png" centerX={0} bottom={27} visible={false} />
    <Box name="normalRightBox" left={0} right={0} top={224} bottom={0}>
      <Cost name="expExpend" left={92} top={0} />
      <Cost name="silverExpend" right={92} top={0} />
      <Label name="needGradeTxt" style="strong" color="number" centerX={0} top={54} />
      <RichText name="txtNeedHeroNum" fontSize={24} width={500} align="center" centerX={0} top={80} />
      <TextButton name="updateBtn" tone="yellow" size="large" centerX={0} bottom={6} />
      <Check name="cbUpLv5" label="升5级" left={456} bottom={26} />
      <Label name="payableTxt" style="note" left={494} bottom={32} />
    </Box>
  </View>
);

/** An attribute now, and by how much it would grow. */
export const HeroLevelItem = (
  <View width={490} height={36}>
    <Box name="normalBox" left={0} right={0} height={36}>
      <Label name="valueNameTxt" fontSize={22} left={0} centerY={0} />
      <Label name="oldValueTxt" style="strong" left={144} centerY={0} />
      <Image name="upImg" skin="common/jian_up.png" left={318} centerY={0} />
      <Label name="addValueTxt" style="strong" color="good" left={350} centerY={0} />
    </Box>
    <Box name="maxBox" centerX={0} width={260} height={36}>
      <Label name="arrNameTxt" fontSize={22} left={0} centerY={0} />
      <Label name="maxValueTxt" style="strong" left={144} centerY={0} />
    </Box>
  </View>
);

/** The next stage: ten of them make a big one, which opens a talent. */
export const HeroStageUpdateView = (
  <View width={width} height={580}>
    <Box name="stageBox" left={20} right={20} top={0} height={40} />
    <Step old="oldStageTxt" next="newStageTxt" top={48} />
    <Label name="stepsTxt" style="note" right={0} top={56} />
    <Share of="进阶" top={150} />
    <Box name="attrBox" left={80} right={60} top={98} height={160} />
    <SectionTitle text="进阶天赋" centerX={0} top={264} />
    <TextButton name="showAllBtn" size="small" width={90} height={44} label="全 部" right={0} top={260} />
    <RichText name="talentTxt" width={596} left={20} top={312} />
    <RichText name="talentHintTxt" style="note" color="number" width={620} left={20} top={368} maxHeight={46} />
    <Label name="needTxt" style="strong" color="number" centerX={0} top={414} />
    <Cost name="expendItem" centerX={0} top={448} />
    <Image name="maxImg" skin="common/max_stamp.png" centerX={0} bottom={4} visible={false} />
    {/* Where nobody can pay, one of them may be missing. */}
    <HBox centerX={0} bottom={6} gap={32}>
      <TextButton name="oneKeyBtn" label="一键进阶" />
      <TextButton name="updateBtn" tone="yellow" />
    </HBox>
  </View>
);

/** One big stage of ten. */
export const HeroInfoStageItem = (
  <View size={36}>
    <Image name="ballImg" size={36} />
    <Label name="stageTxt" style="picture" fontSize={18} centerX={0} centerY={0} />
  </View>
);

/** One small stage. */
export const HeroInfoStageSmallItem = (
  <View size={64}>
    <Image name="ballImg" size={64} />
    <Label name="stageTxt" style="picture" fontSize={22} centerX={0} centerY={0} />
  </View>
);

/** The next star, what it gives and what it costs. */
export const HeroInfoStarUpdateView = (
  <View width={width} height={666}>
    <Label name="oldStarTxt" style="strong" left={120} top={0} />
    <Box name="oldStarBox" left={60} top={30} width={190} height={36} />
    <Image name="jianTouIcon" skin="common/arrow.png" size={36} centerX={0} top={22} />
    <Label name="newStarTxt" style="strong" color="good" right={120} top={0} />
    <Box name="newStarBox" right={60} top={30} width={190} height={36} />
    <Box name="attrBox" left={80} right={60} top={78} height={160} />
    <Box name="skillArea" left={0} right={0} top={242} height={148}>
      <SectionTitle text="技能提升" centerX={0} top={0} />
      <Box name="skillBox" left={20} right={20} top={50} height={92} />
    </Box>
    <SectionTitle text="升星消耗" centerX={0} top={394} />
    <Box name="expendBox" left={0} right={0} top={440} height={140} />
    <Image name="maxImg" skin="heroInfo/maxStar.png" centerX={0} top={480} visible={false} />
    <HBox centerX={0} bottom={4} gap={24} align="center">
      <Cost name="expendItem" />
      <TextButton name="updateBtn" tone="yellow" label="升 星" />
    </HBox>
  </View>
);

/** What the war souls of a hero give it. */
export const HeroInfoFightSoulView = (
  <View width={width} height={400}>
    <SectionTitle text="战魂属性" width={300} left={0} top={4} />
    <Panel name="panelContent" left={20} top={56} width={270} height={330}>
      <RichText name="txtAttr" width={260} fontSize={22} leading={14} />
    </Panel>
    <Label name="notAttrTip" style="note" text="解锁战魂后可获得属性" left={56} top={170} visible={false} />
    <SectionTitle text="战魂技能" width={300} right={0} top={4} />
    <Box name="boxSkill" right={10} top={60} width={280} height={330} />
  </View>
);
