/*
 * Lays out the way from the groups of heroes to one group, and on to the dialogs for a hero's next
 * level, a skill's next star and a skill's effects star by star. The trees hold no state or
 * handlers; named parts without text or picture stand empty here. The skill icon is drawn once and
 * set into the skill's row and both skill dialogs, so a change to it shows in all three. In the
 * hero's dialog `maxImg` starts hidden and lies within the band of `costBox`, so showing one calls
 * for hiding the other.
 */
import { WantedHero } from '../hero/WantedHero.tsx';
import {
  Box,
  Cost,
  embedded,
  fill,
  GoodsCell,
  HBox,
  HeroHead,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  Popup,
  ProgressBar,
  RowGround,
  SectionTitle,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

/** The groups of heroes, and what their biographies give all together. */
export const LieZhuanDialog = (
  <Page title="武将列传">
    <PaperPanel left={22} right={22} top={100} height={132} mouseEnabled />
    <Label name="levelTxt" style="heading" left={48} top={122} />
    <TextButton name="tipsbtn" size="small" label="属性总览" right={42} top={112} />
    <HBox left={48} top={178} gap={26}>
      <Label name="attr1" style="strong" fontSize={20} maxWidth={138} />
      <Label name="attr2" style="strong" fontSize={20} maxWidth={138} />
      <Label name="attr3" style="strong" fontSize={20} maxWidth={138} />
      <Label name="attr4" style="strong" fontSize={20} maxWidth={138} />
    </HBox>
    <ListArea name="cardBox" left={22} right={22} top={248} bottom={20} />
  </Page>
);

/**
 * Two cards fit side by side: 2 * 332 = 664 of the 676 that insets of 22 leave on a page 720 wide.
 * The picture ends at 8 + 182 = 190 and the bar starts at 244 - 16 - 24 = 204, while the title
 * lies over the picture's lower part.
 */
export const LieZhuanItem = (
  <View width={332} height={244}>
    <RowGround />
    <Image name="pic" width={316} height={182} centerX={0} top={8} />
    <Image name="titleImg" left={18} top={136} />
    <ProgressBar name="bar" width={292} height={24} centerX={0} bottom={16} />
  </View>
);

/**
 * Height of the lower sheet, which stands 24 above the foot. The land box above ends at
 * `panelHeight + 24` = 762, exactly where the sheet begins, so both follow this one number. On a
 * screen 1280 high the land gets 1280 - 88 - 762 = 430, enough for its picture of 400; a taller
 * sheet takes that room away. Inside, the skill list ends at 440 + 152 = 592, which leaves 146 for
 * the button and the note.
 */
const panelHeight = 738;

/** A group before its land: its heroes, what they have reached together, and the skills that come of it. */
export const LieZhuanUpdateDialog = (
  <Page title="武将列传">
    <Box left={0} right={0} top={88} bottom={panelHeight + 24}>
      <Image name="pic" width={676} height={400} centerX={0} centerY={0} />
      <Image name="titleImg" left={44} centerY={-140} />
      <TurnButtons names={['leftbtn', 'rightbtn']} size={54} edge={8} centerY={0} />
    </Box>
    <Box left={22} right={22} bottom={24} height={panelHeight}>
      <PaperPanel {...fill} mouseEnabled />
      <Label style="strong" text="列传进度" left={28} top={32} />
      <ProgressBar name="bar" width={350} height={28} left={130} top={30} />
      <TextButton name="openAttrBtn" size="small" label="属性详情" right={22} top={18} />
      <Box name="attrBox" left={44} right={44} top={84} height={74} />
      <SectionTitle text="群 英" centerX={0} top={164} />
      <Box name="heroBox" left={8} right={8} top={214} height={168} />
      <SectionTitle text="列传技能" centerX={0} top={390} />
      <ListArea name="skillBox" left={16} right={6} top={440} height={152} />
      <TextButton name="upBtn" tone="yellow" size="large" label="一键升级" centerX={0} bottom={46} />
      <Label style="note" text="消耗群英的武将碎片，升星也要用到" centerX={0} bottom={16} />
    </Box>
  </Page>
);

/** A hero of the group, with the chips that the player has of those for the next level. */
export const LieZhuanRoleListItem = (
  <View width={110} height={168}>
    <WantedHero />
    <Label name="levelTxt" style="note" centerX={0} top={122} />
    <Label name="costTxt" style="note" centerX={0} top={144} />
  </View>
);

/**
 * Counted from 1, because the numbers go into the names `star1` to `star6`. The stars overlap by
 * 4, so six of them take 6 * 20 - 5 * 4 = 100 in width. They fill the strip right below the ground
 * of the icon: 84 + 20 = 104, the height of the view.
 */
const starPlaces = [1, 2, 3, 4, 5, 6];

/** A skill with its stars. */
export const LieZhuanSkillIcon = (
  <View width={96} height={104}>
    <Image skin="res/ui/liezhuan/skillBg.png" size={84} centerX={0} top={0} />
    <Image name="icon" size={68} centerX={0} top={8} />
    <HBox name="starBox" centerX={0} bottom={0} gap={-4}>
      {starPlaces.map((place) => (
        <Image name={`star${place}`} skin="res/ui/liezhuan/img_1.png" size={20} />
      ))}
    </HBox>
  </View>
);

/**
 * Name and size repeat the export above and its root view, so a change to either has to be made in
 * both places.
 */
const SkillIcon = embedded('LieZhuanSkillIcon', { width: 96, height: 104 });

/**
 * The button and the picture for the highest level share the lower right corner and neither is
 * hidden here, so whatever fills the row has to choose between them. The condition wraps at 192
 * and has from 46 down to the button's upper edge at 152 - 10 - 44 = 98, room for about two lines.
 */
export const LieZhuanSkillItem = (
  <View width={316} height={152}>
    <RowGround />
    <SkillIcon name="skill" left={10} top={12} />
    <Label name="nameTxt" style="strong" left={114} top={16} />
    <Label name="conditionTxt" style="note" width={192} wordWrap leading={2} left={114} top={46} />
    <TextButton name="goBtn" size="small" width={104} height={44} label="升 星" right={14} bottom={10} />
    <Image name="isMaxImg" skin="common/max_lv.png" right={16} bottom={12} />
  </View>
);

/**
 * The box for attributes in the hero's and the skill's dialog. Its name is fixed, so it suits one
 * use per dialog. Height is given where the default is too much: in the skill's dialog 276 + 108 =
 * 384 stays above the condition.
 */
const Attributes = ({ top, height = 160 }: { top: number; height?: number }) => (
  <Box name="attrBox" left={100} right={40} top={top} height={height} />
);

/** A hero's next level. */
export const LieZhuanRoleUpdateDialog = (
  <Popup title="" height={700}>
    <PaperPanel left={30} right={30} top={96} height={360} />
    <HBox centerX={0} top={122} gap={36} align="center">
      <HeroHead name="oldHead" />
      <Image name="arrowImg" skin="common/arrow.png" size={44} />
      <HeroHead name="newHead" />
    </HBox>
    <Attributes top={258} />
    <Image name="maxImg" skin="common/max_stamp.png" centerX={0} bottom={87} visible={false} />
    <Box name="costBox" left={0} right={0} bottom={0} height={236}>
      <GoodsCell name="chip" left={84} top={10} />
      <Label style="strong" text="武将碎片" left={204} top={22} />
      <ProgressBar name="bar" width={340} height={28} left={204} top={62} />
      <HBox centerX={0} bottom={36} gap={28}>
        <TextButton name="allBtn" label="万能碎片" />
        <TextButton name="goBtn" tone="yellow" label="升 级" />
      </HBox>
    </Box>
  </Popup>
);

/** A skill's next star. */
export const LieZhuanSkillUpdateDialog = (
  <Popup title="列传技能升星" height={670}>
    <Box left={30} right={30} top={96} bottom={234}>
      <PaperPanel {...fill} />
    </Box>
    <Label name="nameTxt" style="heading" centerX={0} top={114} />
    <HBox centerX={0} top={158} gap={36} align="center">
      <SkillIcon name="oldSkill" />
      <Image name="arrowImg" skin="common/arrow.png" size={44} />
      <SkillIcon name="newSkill" />
    </HBox>
    <Attributes top={276} height={108} />
    <Label name="conditionTxt" style="strong" centerX={0} bottom={252} />
    <Cost name="cost" centerX={0} bottom={166} />
    <HBox centerX={0} bottom={40} gap={28}>
      <TextButton name="showImg" label="技能预览" />
      <TextButton name="goBtn" tone="yellow" label="升 星" />
    </HBox>
  </Popup>
);

/** What a skill does at each of its stars. */
export const LieZhuanSkillShowDialog = (
  <Popup title="技能预览" height={874}>
    <SkillIcon name="skill" left={44} top={100} />
    <Label name="nameTxt" style="name" left={160} top={110} />
    <Label name="conditionTxt" style="note" left={160} top={158} />
    <ListArea name="starList" left={30} right={30} top={220} bottom={30} />
  </Popup>
);

/**
 * The description ends at 106 + 450 = 556, which leaves the same margin of 24 as before the star.
 * The row keeps its height of 96 however long the text is.
 */
export const LieZhuanSkillShowItem = (
  <View width={580} height={96}>
    <RowGround />
    <Label name="starTxt" style="heading" left={24} centerY={0} />
    <Label name="descTxt" width={450} wordWrap leading={6} left={106} centerY={0} />
  </View>
);
