/*
 * Stacks the hero's screen from back to front: background, homeland, figure, then the buttons and
 * the foot with the chosen page. Several places are shared by parts of which one shows at a time:
 * worn goods and war souls, power and collecting progress, putting on and taking off. The foot is
 * measured from the bottom, and viewBox keeps 94 above and 72 below itself. At 566 that leaves 400
 * for a page; one that is 580 high needs a foot of 746. The foot lets taps through where it is
 * empty, while its paper catches them, so that they don't reach the figure behind.
 */
import {
  AddButton,
  Box,
  Button,
  embedded,
  fill,
  Image,
  Label,
  PlainPaper,
  ProgressBar,
  RichText,
  Screen,
  Shade,
  Sprite,
  TextButton,
  TopInsAuto,
  TurnButtons,
  VBox,
  View,
} from '../kit.tsx';

/**
 * The string equals the name of the homeland view exported further down, and the two have to be
 * renamed together. The constant itself could not be passed here: it is declared later, and
 * reading it while the module loads would throw.
 */
const NationView = embedded('HeroNationColorView');

/**
 * Name and icon are given apart because they don't follow from each other: tuteng uses btn_totem.
 * The icon is a file name without folder or ending, so btn_skin becomes heroInfo/btn_skin.png. The
 * size of 72 ties the columns together. With a gap of 4 the second button of an outer column
 * starts at 334 + 72 + 4 = 410, just where leftInner begins, so the rows stay level. growthBox has
 * the same size, so it keeps its place in the column even while the button in it is hidden.
 */
const SideButton = ({ name, icon }: { name: string; icon: string }) => (
  <Button name={name} skin={`heroInfo/${icon}.png`} size={72} />
);

/**
 * A hero before its homeland. The chosen page lies over the tabs at the foot of the screen, as high as it needs to be;
 * the figure gets what is left.
 */
export const HeroInfoDialog = (
  <Screen>
    <Image name="bgimg" centerX={0} centerY={0} />
    <NationView name="nationView" left={0} right={0} top={0} bottom={0} />
    <Sprite name="heroImg" x={360} />
    <TopInsAuto name="topIns" title="武将详情" top={0} />

    <Image name="nationImg" left={26} top={110} size={54} />
    <Label name="heroNameTxt" style="picture" fontSize={34} weight={800} left={92} top={102} />
    <Label name="levelTxt" style="picture" fontSize={22} left={92} top={148} />
    <Box name="starBox" left={176} top={146} width={260} height={34} />
    <Image name="imgQuality" right={26} top={100} />
    <Image name="stateImg" right={22} top={160} />

    <Box name="sideBox" left={0} right={0} top={196} height={660}>
      <Box name="equipBox" left={22} top={0} width={676} height={330} />
      <Box name="fightSoulBox" left={22} top={0} width={676} height={330} />
      <VBox name="leftColumn" left={34} top={334} gap={4}>
        <SideButton name="skinbtn" icon="btn_skin" />
        <SideButton name="remarkBtn" icon="btn_remark" />
      </VBox>
      <VBox name="rightColumn" right={34} top={334} gap={4}>
        <SideButton name="nationTeamBtn" icon="btn_team" />
        <SideButton name="tuteng" icon="btn_totem" />
      </VBox>
      {/* High windows have room for these below the others. */}
      <VBox name="leftInner" left={120} top={410} gap={4}>
        <SideButton name="masterBtn" icon="btn_master" />
        <SideButton name="btnHeorSoulSkill" icon="btn_soul" />
      </VBox>
      <VBox name="rightInner" right={120} top={334} gap={4}>
        <SideButton name="fateBtn" icon="btn_fate" />
        <Box name="growthBox" size={72}>
          <Button name="canUpdateBtn" size={72} top={0} visible={false} />
        </Box>
      </VBox>
    </Box>

    <Box name="footBox" left={22} right={22} bottom={24} height={566} mouseThrough>
      <TurnButtons names={['leftBtn', 'rightBtn']} size={64} edge={-6} top={12} />
      <Box name="powerBox" centerX={0} top={6} width={420} height={66}>
        <Image name="powerBgImg" skin="res/ui/guide/name_bg.png" {...fill} />
        <Label style="picture" fontSize={24} text="战力" left={78} centerY={0} />
        <Label name="powerTxt" style="picture" fontSize={36} weight={800} color="gold" left={142} centerY={0} />
      </Box>
      <Box name="boxProgress" centerX={0} top={6} width={420} height={66} visible={false}>
        <Label name="labTip" style="picture" fontSize={22} text="合成：" left={14} centerY={0} />
        <ProgressBar name="numBar" width={250} left={84} centerY={0} />
        <AddButton name="btnAdd" size={48} right={18} centerY={0} />
      </Box>
      {/* Beside the power, where it leaves the figure free. */}
      <Box name="equipLoadBtnBox" right={58} top={11} width={170} height={56}>
        <TextButton name="onekeyLoadBtn" size="small" width={150} label="一键穿戴" centerX={0} centerY={0} />
        <TextButton name="oneKeyUnLoadBtn" size="small" width={150} label="一键卸下" centerX={0} centerY={0} />
      </Box>
      <RichText name="txtShareTips" style="picture" fontSize={24} width={420} align="center" centerX={0} top={-44} />
      <TextButton name="getImg" size="small" label="获 取" centerX={0} top={-54} visible={false} />
      <PlainPaper left={0} right={0} top={78} bottom={56} mouseEnabled />
      <Box name="viewBox" left={20} right={20} top={94} bottom={72} />
      {/* Below, where they stay under the finger however high the page is. */}
      <Box name="tabBox" left={8} right={8} bottom={0} height={58} />
    </Box>
  </Screen>
);

/** The homeland of a hero; its picture fills the view, whatever its size. */
export const HeroNationColorView = (
  <View>
    <Image name="imgBg" centerX={0} top={0} />
    <Sprite name="sprSk" />
  </View>
);

/** A place for what a hero wears. */
export const HeroEquipItem = (
  <View size={96}>
    <Image skin="common/itemBg0.png" size={96} />
    <Image name="typeImg" centerX={0} centerY={0} mouseEnabled />
    <Image name="addImg" skin="common/add.png" centerX={0} centerY={0} visible={false} />
    <Box name="goodBox" size={96} />
    <Image name="updateImg" skin="common/jian_up.png" left={4} y={36} visible={false} />
    <Box name="lockBox" size={96} visible={false}>
      <Shade {...fill} />
      <Image skin="common/city_lock.png" centerX={0} top={8} />
      <Label name="lbOpenLv" style="picture" fontSize={18} centerX={0} top={52} />
      <Label name="lock4" style="picture" fontSize={18} centerX={0} top={72} />
    </Box>
  </View>
);
