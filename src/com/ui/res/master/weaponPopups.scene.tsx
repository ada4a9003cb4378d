/*
 * Lays out the popups about weapons: news of a gained star or stage, the facts about a weapon, its
 * links and its skill, and the choices for fights. Dialogs with a fixed look are built from Dialog
 * with their own ground, the others from Popup, which takes a title and a height. Weapon and Skill
 * cells are embedded by name in several of them, so a change of their size touches many places at
 * once. Where a button and a stamp share the right edge, the stamp starts hidden. The two choices
 * of the skill order are numbered from 0 in their names, item0 and item1.
 */
import {
  Box,
  Check,
  Choice,
  CloseHint,
  Dialog,
  embedded,
  fill,
  growing,
  Image,
  Label,
  ListArea,
  Panel,
  PaperPanel,
  Popup,
  PopupGround,
  PopupList,
  PopupTitle,
  RadioGroup,
  RichText,
  RowGround,
  SectionTitle,
  Sprite,
  TextButton,
  TopInsTips,
  VBox,
  View,
} from '../kit.tsx';

/**
 * Must agree in size with the same constant in the weapon pages. In skillBox the cell takes 96 and
 * the text starts at 114 with a width of 346, which together fill the 460.
 */
const Skill = embedded('MasterWeaponSkillItem', { width: 96, height: 124 });
/**
 * Repeats the 104 by 128 of MasterWeaponItem, and the positions build on it: in the stage dialog
 * the cells span 180 to 284 and 436 to 540, leaving 180 free on either side of the 720.
 */
const Weapon = embedded('MasterWeaponItem', { width: 104, height: 128 });

// ---- what has come of it ----

/** A weapon is there, or has another star. */
export const MasterWeaponActiviteDialog = (
  <Dialog width={720} height={900}>
    <TopInsTips name="topIns" height={800} />
    <Sprite name="eff" centerX={0} y={350} />
    <Label name="labName" style="picture" fontSize={30} weight={800} centerX={0} top={510} />
    <Box name="starList" centerX={0} top={556} width={640} height={34} />
    <RichText name="desc" style="picture" width={560} align="center" wordWrap centerX={0} top={604} />
    <Box name="list" centerX={0} top={680} width={600} height={76} />
  </Dialog>
);

/**
 * Three of these take 516 of the 600 that list is wide, and two rows take 60 of its 76. The label
 * is centred and has no width limit, so a long attribute spreads evenly past both sides.
 */
export const MasterWeaponActiviteItem = (
  <View width={172} height={30}>
    <Label name="attrTxt" style="picture" color="goodOnNight" centerX={0} centerY={0} />
  </View>
);

/** A weapon has reached another stage. */
export const MasterWeaponStageActiviteDialog = (
  <Dialog width={720} height={780}>
    <TopInsTips name="topIns" height={690} />
    <Weapon name="oldItem" x={180} y={220} />
    <Image skin="common/arrow.png" size={48} centerX={0} y={250} />
    <Weapon name="newItem" x={436} y={220} />
    <Label name="oldTxt" style="picture" fontSize={26} weight={800} x={182} y={360} width={100} align="center" />
    <Label name="newTxt" style="picture" fontSize={26} weight={800} x={438} y={360} width={100} align="center" />
    <Panel name="panel" left={60} right={60} top={426} height={200}>
      <RichText name="descTxt" style="picture" width={600} align="center" leading={8} />
    </Panel>
  </Dialog>
);

// ---- what there is to know ----

/** Everything that a weapon gives, whoever has it. */
export const MasterWeaponTipsInfoDialog = (
  <Dialog width={520} height={700} centerX={0} centerY={-20}>
    <PaperPanel name="ground" {...fill} mouseEnabled />
    <Image name="colorBg" left={5} right={5} top={5} height={146} />
    <Weapon name="item" left={24} top={16} />
    <Label name="nametxt" style="picture" fontSize={28} weight={800} left={150} top={30} />
    <Label name="ownNumTxt" style="picture" left={150} top={76} />
    <VBox name="sections" x={30} y={170} gap={14}>
      <SectionTitle text="神兵属性" width={460} />
      <RichText name="attrTxt" width={460} leading={8} />
      <SectionTitle text="进阶天赋" width={460} />
      <RichText name="talTxt" width={460} leading={8} />
      <SectionTitle text="神兵技能" width={460} />
      <Box name="skillBox" width={460} height={120}>
        <Skill name="shenBin" left={0} top={0} />
        <RichText name="descHtml" width={346} {...growing} leading={8} wordWrap left={114} top={4} />
      </Box>
    </VBox>
    <CloseHint centerX={0} bottom={-48} />
  </Dialog>
);

/** Weapons that are stronger together. */
export const MasterWeaponLianXieDialog = (
  <Popup title="神兵连携" height={860}>
    <PopupList name="showList" />
  </Popup>
);

/**
 * The cells span 20 to 124 and 132 to 236, and with 128 of height they leave 20 above and below.
 * Despite its name, itemList is one rich text of 170 width, not a list. The button goBtn is
 * visible from the start and okImg lies in the same place, so activating a link means hiding the
 * one and showing the other.
 */
export const MasterWeaponLianXieItem = (
  <View width={588} height={168}>
    <RowGround />
    <Weapon name="goodsItem1" left={20} top={20} />
    <Weapon name="goodsItem2" left={132} top={20} />
    <Label name="goodnametxt" style="heading" left={254} top={22} />
    <RichText name="itemList" width={170} leading={6} left={254} top={62} />
    <TextButton name="goBtn" tone="yellow" size="small" label="激 活" right={22} centerY={0} />
    <Image name="okImg" skin="masterHalo/img_active.png" right={26} centerY={0} visible={false} />
  </View>
);

/** What the skill of a weapon does at each star. */
export const MasterSkillShowDialog = (
  <Dialog width={600} height={700}>
    <PopupGround name="bg" mouseEnabled />
    <PopupTitle text="神兵技能" />
    <Skill name="skillItem" left={36} top={90} />
    <Label name="titleTxt" style="name" left={150} top={102} />
    <Label name="cdTxt" left={150} top={146} />
    <VBox name="rows" x={24} y={200} gap={5} />
    <CloseHint centerX={0} bottom={-48} />
  </Dialog>
);

/**
 * The width is that of the dialog less the 24 at which rows begins, on both sides: 600 - 48 = 552.
 * The text wraps at 396 and has no fixed height, so a long one can outgrow the 60 of the row; row
 * and ground then have to be made higher together, or the next row in the VBox would overlap it.
 */
export const MasterSkillShowItem = (
  <View width={552} height={60}>
    <RowGround name="ground" />
    <Box name="starList" left={8} width={124} height={20} centerY={0} />
    <RichText name="descTxt" width={396} {...growing} leading={4} wordWrap left={142} top={10} />
  </View>
);

// ---- what goes into fights ----

/** Which weapon's skill the lord takes into fights. */
export const MasterSkillSetingDialog2 = (
  <Popup title="神兵技能配置" height={980}>
    <Skill name="curItem" left={50} top={100} />
    <Label style="heading" text="当前出战神兵" left={170} top={112} />
    <Label name="curTxt" left={170} top={152} />
    <TextButton name="orderBtn" size="small" label="释放顺序" right={36} top={124} />
    <ListArea
      name="listBox"
      left={26}
      right={26}
      top={238}
      bottom={40}
      empty={{ name: 'emptyTxt', text: '请先激活神兵' }}
    />
  </Popup>
);

/**
 * The description wraps at the full 330 of its panel, and the panel keeps it to 84 of height, so
 * the row stays 150 high however long the text is. The check does not take the mouse: it shows the
 * choice, and the tap has to be handled by the row or its list.
 */
export const MasterSkillSettingItem = (
  <View width={588} height={150}>
    <RowGround />
    <Weapon name="weaponItem" left={16} top={10} />
    <Label name="nameTxt" style="heading" left={136} top={14} />
    <Panel name="panel" left={136} top={50} width={330} height={84}>
      <RichText name="descTxt" width={330} leading={4} wordWrap />
    </Panel>
    <Check name="checkBox" label="" right={36} centerY={0} mouseEnabled={false} />
  </View>
);

/** Which skill comes first. */
export const MasterSkillOrderDialog = (
  <Popup title="技能释放顺序" height={340}>
    <RadioGroup name="radioGroup" left={110} top={120}>
      <Choice name="item0" label="冷却完毕者优先" />
      <Choice name="item1" label="按位置依次释放" />
    </RadioGroup>
    <TextButton name="okBtn" tone="yellow" label="确 认" centerX={0} bottom={52} />
  </Popup>
);
