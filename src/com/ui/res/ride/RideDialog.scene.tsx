/*
 * Lays out the mount screen, the pages for its lower panel, and the dialog after a gained star.
 * RideDialog stacks its parts from the bottom up: panel, tabs, then the mount in the remaining
 * height. The pages for levels, stars and gear are 636 by 436, the size of viewBox when the screen
 * is 720 wide. They repeat names such as oldLevelTxt, skillBox and normalRightBox, so a name is
 * only unique within its page.
 */
import {
  Box,
  ChosenFrame,
  Cost,
  Dialog,
  embedded,
  fill,
  HBox,
  Image,
  Label,
  Page,
  PaperPanel,
  Step,
  TextButton,
  TopInsTips,
  TurnButtons,
  View,
} from '../kit.tsx';

/**
 * Base for everything above it: its top edge lies 132 + 436 = 568 from the bottom. The tabs start
 * 2 lower, at 566, and the paper, declared after them, covers that seam. The viewBox spreads these
 * values first and then sets left and right to 42; the other way round the 22 would win and the
 * pages would no longer fit.
 */
const panel = { left: 22, right: 22, bottom: 132, height: 436 };
/**
 * Height of the tab strip, also added to the panel for the lower edge of the mount: 568 + 60 =
 * 628. The skill row sits 8 above that, at 636.
 */
const tabs = 60;

/** A mount before its land, and below it the page of what is done with it. The mount gets what the page leaves. */
export const RideDialog = (
  <Page title="坐 骑">
    <Box left={0} right={0} top={190} bottom={panel.bottom + panel.height + tabs}>
      <Box name="effectbox" width={440} height={360} centerX={0} centerY={0} mouseThrough />
      <Image name="sourceImg" size={440} centerX={0} centerY={0} />
    </Box>
    <Label name="itemNameTxt" style="picture" fontSize={34} weight={800} centerX={0} top={104} />
    <Box name="starList" centerX={0} top={152} width={300} height={34} />
    <TextButton name="skillShowBtn" size="small" label="技能预览" right={22} top={108} />
    <TurnButtons names={['leftBtn', 'rightBtn']} size={54} edge={22} top={300} />
    <Box
      name="skillBox"
      left={24}
      right={24}
      bottom={panel.bottom + panel.height + tabs + 8}
      height={222}
      mouseThrough
    />
    <Box name="p_tab" left={30} right={30} bottom={panel.bottom + panel.height - 2} height={tabs} />
    <PaperPanel {...panel} mouseEnabled />
    <Box name="viewBox" {...panel} left={42} right={42} />
  </Page>
);

/** The place for a skill. Where the cell has a button, it is so much higher. */
export const RideSkillItem = (
  <View width={120} height={140}>
    <Box name="boxUnLock" width={120} height={140}>
      <Image name="imgNotOpen" skin="common/itemBg0.png" size={96} centerX={0} top={6}>
        <Image name="addImg" skin="common/add.png" size={44} centerX={0} centerY={0} />
      </Image>
      <Box name="skillBox" size={84} centerX={0} top={12} />
      <Box name="skillNameBox" left={0} right={0} bottom={2} height={30}>
        <Label name="skillNameTxt" style="picture" fontSize={22} centerX={0} centerY={0} />
      </Box>
      <Box name="imgClick" {...fill} />
      <TextButton name="btn" size="small" width={112} centerX={0} top={152} />
    </Box>
    <Box name="boxLock" width={120} height={140}>
      <Image skin="common/itemBg0.png" size={96} centerX={0} top={6} />
      <Image skin="common/city_lock.png" centerX={0} top={32} />
    </Box>
  </View>
);

// ---- pages ----

const page = { width: 636, height: panel.height, top: 0, bottom: 0 };

/**
 * Starts hidden. It lies on the page itself, over the spot of the update button in normalRightBox,
 * so that box has to be hidden while the mark shows, and the mark stays visible without it.
 */
const MaxMark = () => <Image name="maxImg" skin="common/max_stamp.png" centerX={0} bottom={27} visible={false} />;

/**
 * Starts hidden, between the costs and the button. On the star page riskTxt stands at nearly the
 * same height, 62 against 58, so the two would overlap if shown together.
 */
const NeededLevel = () => (
  <Label name="needGradeTxt" style="strong" color="number" centerX={0} top={58} visible={false} />
);

/**
 * The hint starTxt lies outside normalRightBox, so it can show while costs and button are hidden.
 * At 290 it takes about the place of the needed level, which is at 240 + 58 = 298.
 */
export const RideUpdateView3 = (
  <View {...page}>
    <Step old="oldLevelTxt" next="newLevelTxt" top={20} />
    <Box name="skillBox" left={80} right={60} top={76} height={160} />
    <Label name="starTxt" style="strong" text="升星后可继续升级" centerX={0} top={290} visible={false} />
    <MaxMark />
    <Box name="normalRightBox" left={0} right={0} top={240} bottom={0}>
      <Cost name="expExpend" centerX={0} top={6} />
      <NeededLevel />
      <TextButton name="updateBtn" tone="yellow" size="large" label="升 级" centerX={0} bottom={20} />
    </Box>
  </View>
);

/**
 * The row of stars pushes the skills down to 112, and their height shrinks to 120 so that they end
 * at 232, still above the box at 240. That box starts where it does on the level page, so the
 * button keeps its place between the two.
 */
export const RideStarView3 = (
  <View {...page}>
    <Step old="oldLevelTxt" next="newLevelTxt" top={20} />
    <HBox centerX={0} top={66} gap={48}>
      <Box name="currentStarList" width={230} height={34} />
      <Box name="nextStarList" width={230} height={34} />
    </HBox>
    <Box name="skillBox" left={80} right={60} top={112} height={120} />
    <MaxMark />
    <Box name="normalRightBox" left={0} right={0} top={240} bottom={0}>
      <Cost name="expExpend" left={92} top={16} />
      <Cost name="silverExpend" right={92} top={16} />
      <NeededLevel />
      <Label name="riskTxt" style="note" text="若升星失败，材料不返还" centerX={0} top={62} />
      <TextButton name="updateBtn" tone="yellow" size="large" label="升 星" centerX={0} bottom={20} />
    </Box>
  </View>
);

/**
 * The string has to match the export RideHunLianitem below, with its small i, and the size has to
 * match its View. Five pieces named item1 to item5 take 5 * 112 + 4 * 12 = 608 of the 636, so a
 * sixth would not fit.
 */
const Gear = embedded('RideHunLianitem', { width: 112, height: 132 });

/** The gear of a mount, and the next level of the chosen piece. */
export const RideHunLianView = (
  <View {...page}>
    <HBox centerX={0} top={14} gap={12}>
      {[1, 2, 3, 4, 5].map((place) => (
        <Gear name={`item${place}`} />
      ))}
    </HBox>
    <Step old="oldLevelTxt" next="newLevelTxt" top={154} />
    <Box name="skillBox" left={80} right={60} top={198} height={80} />
    <Box name="normalRightBox" left={0} right={0} top={280} bottom={0}>
      <Cost name="expExpend" left={92} top={6} />
      <Cost name="silverExpend" right={92} top={6} />
      <Label name="lbNeed" style="strong" color="number" centerX={0} top={50} />
    </Box>
    <HBox centerX={0} bottom={18} gap={36} align="center">
      <TextButton name="btnActive" tone="yellow" label="激 活" />
      <TextButton name="btnOneKey" label="一键强化" />
      <TextButton name="btnUp" tone="yellow" label="强 化" />
      <Image name="imgMax" skin="common/max_stamp.png" visible={false} />
    </HBox>
  </View>
);

/** A piece of it. */
export const RideHunLianitem = (
  <View width={112} height={132}>
    <Image skin="common/itemBg0.png" size={84} centerX={0} top={0} />
    <Image name="icon" size={72} centerX={0} top={6} />
    <ChosenFrame name="imgSelect" size={92} centerX={0} top={-4} visible={false} />
    <Label name="levelLab" style="picture" fontSize={18} right={18} top={60} />
    <Label name="lbName" fontSize={20} weight={700} centerX={0} top={92} />
  </View>
);

// ---- another star ----

const Star = ({ name, list, box, ...place }: { name: string; list: string; box: string; x: number }) => (
  <Box name={box} width={240} height={210} y={540} {...place}>
    <Label name={name} style="picture" fontSize={24} color="gold" centerX={0} top={0} />
    <Box name={list} left={0} right={0} top={48} height={160} />
  </Box>
);

/**
 * The two halves share y 540 and differ only in x, the one coordinate that the type of Star lets
 * through. The old one spans 90 to 330, the arrow 336 to 384, and the new one 400 to 640, so
 * widening a half runs into the arrow.
 */
export const RideStarSuccessDialog = (
  <Dialog width={720} height={900}>
    <TopInsTips name="topIns" height={780} />
    <Image name="sourceImg" size={300} centerX={0} top={210} />
    <Box name="costStarList" centerX={0} top={490} width={300} height={34} />
    <Star box="currentBox" name="oldNameTxt" list="currentLevelInfo" x={90} />
    <Image name="updateImg" skin="common/arrow.png" size={48} x={336} y={620} />
    <Star box="nextBox" name="newNameTxt" list="nextLevelInfo" x={400} />
  </Dialog>
);

/**
 * As wide as a Star box. Its list is 160 high, so four rows of 38 fit with 8 to spare.
 */
export const RideStarAttrItem = (
  <View width={240} height={38}>
    <Label name="attrValueTxt" style="picture" fontSize={22} left={0} centerY={0} />
    <Image name="upImg" skin="common/jian_up.png" right={6} centerY={0} />
  </View>
);
