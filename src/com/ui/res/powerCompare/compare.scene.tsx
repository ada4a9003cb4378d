/*
 * Sets two players against each other, first by a row for each system, then in detail. Both pages
 * open with the same strip of heads, names and power, which ends at 224, so their lists start at
 * 236. In the detail page listBox covers the same area as entryBox and valueBox together, so a
 * system is shown either in the one list or in the two, and filling all three would pile them up.
 * The rows below are 676 wide, which is a 720 page less 22 on both sides. Texts that depend on the
 * players stay empty here and are reached by name.
 */
import {
  Box,
  embedded,
  GoodsCell,
  HeroHead,
  Image,
  Label,
  ListArea,
  NightBox,
  Page,
  ProgressBar,
  RoleHead,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** The player on the left, the other one on the right. */
const Rivals = () => (
  <NightBox left={22} right={22} top={100} height={124}>
    <RoleHead name="myHead" left={24} top={15} />
    <Label name="myNameTxt" style="picture" left={136} top={27} />
    <Label name="myPowerTxt" style="picture" fontSize={24} color="yellow" left={136} top={67} />
    <Label style="title" text="VS" centerX={0} centerY={0} />
    <RoleHead name="otherHead" right={24} top={15} />
    <Label name="otherNameTxt" style="picture" right={136} top={27} />
    <Label name="otherPowerTxt" style="picture" fontSize={24} color="yellow" right={136} top={67} />
  </NightBox>
);

/** Two players, system by system. */
export const PowerCompareDialog = (
  <Page title="战力对比">
    <Rivals />
    <ListArea name="listBox" left={22} right={22} top={236} bottom={126} />
  </Page>
);

/**
 * The row of one system. Both bars are 220 wide and stand 22 from their edge, so equal values give
 * equal lengths: they cover 22 to 242 and 434 to 654. The 192 between them is the room for the
 * button, and a wider label there would run into the bars.
 */
export const PowerCompareItem = (
  <View width={676} height={120}>
    <RowGround />
    <Label name="titleTxt" style="heading" centerX={0} top={14} />
    <ProgressBar name="myBar" width={220} height={24} left={22} top={62} />
    <TextButton name="btnGo" size="small" label="详 情" centerX={0} bottom={10} />
    <ProgressBar name="otherBar" width={220} height={24} right={22} top={62} />
  </View>
);

/** One system of both players in detail. */
export const PowerCompareSingleDialog = (
  <Page title="战力对比">
    <Rivals />
    <ListArea name="listBox" left={22} right={22} top={236} bottom={210} />
    {/* Collections: their entries, and what they give together. */}
    <ListArea name="entryBox" left={22} right={22} top={236} height={552} />
    <ListArea name="valueBox" left={22} right={22} top={796} bottom={210} />
    <TextButton name="btnGo" tone="yellow" size="large" label="前往提升" centerX={0} bottom={126} />
  </Page>
);

/**
 * One half of the hero row. The side serves twice: as the start of every name, so 'left' gives
 * leftHead and leftBox, and as a computed key that pins the box 4 from that edge. Two boxes of 330
 * in 676 thus leave 8 between them. What is inside isn't mirrored; the head stands at the left in
 * both halves. The skill box covers most of the horizontal list, so the two can't both be filled
 * in one half. Level and place share a line, with 80 for the level.
 */
const Side = ({ side }: { side: 'left' | 'right' }) => (
  <Box width={330} height={186} {...{ [side]: 4 }}>
    <HeroHead name={`${side}Head`} scale={0.86} left={14} top={8} />
    <Label name={`${side}PlaceTxt`} style="note" left={190} top={56} />
    <Label name={`${side}NameTxt`} style="strong" left={110} top={20} maxWidth={210} />
    <Label name={`${side}LevelTxt`} style="note" left={110} top={56} />
    <ListArea name={`${side}Box`} horizontal left={10} top={98} width={316} height={78} />
    <Box name={`${side}SkillBox`} left={100} top={92} width={220} height={90} />
  </Box>
);

/** The heroes on the same place of both line-ups. */
export const PowerCompareHeroItem = (
  <View width={676} height={186}>
    <RowGround />
    <Side side="left" />
    <Side side="right" />
  </View>
);

/** A value of both players. */
export const PowerCompareValueItem = (
  <View width={676} height={64}>
    <RowGround />
    <Label name="leftTxt" style="strong" left={40} centerY={0} />
    <Label name="nameTxt" style="heading" centerX={0} centerY={0} />
    <Label name="rightTxt" style="strong" right={40} centerY={0} />
  </View>
);

/**
 * The size is the one before scaling. At 0.66 the icon takes about 63 of the 84 wide skill item
 * and ends above the stars, which start at 66.
 */
const SkillIcon = embedded('ZhenTuSkillIcon', { width: 96, height: 96 });
/**
 * At a scale of 0.62 the weapon is about 97 by 118, so from top 6 it ends near 124 in a row of
 * 130, and the gems can start at 118. The other player's parts repeat the first ones 336 further
 * right; move both together. The state text lies across the gem box, in the middle of the row, so
 * it is meant for a row without gems.
 */
const Weapon = embedded('SymbolItem', { width: 156, height: 190 });

/** A chapter of the charts, as far as both players have come in it. */
export const PowerCompareZhenTuItem = (
  <View width={676} height={130}>
    <RowGround />
    <Label name="myZhenTuNumTxt" style="strong" width={280} align="center" left={14} top={8} />
    <Box name="myEquipBox" left={14} top={38} width={280} height={86} />
    <Image name="chapterImg" size={64} centerX={0} centerY={0} />
    <Label name="otherZhenTuNumTxt" style="strong" width={280} align="center" right={14} top={8} />
    <Box name="otherEquipBox" right={14} top={38} width={280} height={86} />
  </View>
);

/** A skill with its level in stars. */
export const ZhenTuPowerCompareItem = (
  <View width={84} height={86}>
    <SkillIcon name="bg" scale={0.66} left={10} top={0} />
    <Box name="levelBox" width={130} height={26} scale={0.65} left={0} top={66} mouseEnabled={false} />
  </View>
);

/** A legion weapon with its gems. */
export const PowerCompareSymbolItem = (
  <View width={676} height={130}>
    <RowGround />
    <Weapon name="mySymbol" scale={0.62} left={14} top={6} />
    <Box name="myEquipBox" left={118} top={40} width={210} height={50} />
    <Label name="myOpenState" style="note" left={122} centerY={0} />
    <Weapon name="otherSymbol" scale={0.62} left={350} top={6} />
    <Box name="otherEquipBox" left={454} top={40} width={210} height={50} />
    <Label name="otherState" style="note" left={458} centerY={0} />
  </View>
);

/** A bond of mounts, as far as both players have come in it. */
export const PowerCompareRuideTuJianItem = (
  <View width={676} height={120}>
    <RowGround />
    <Box width={300} height={120} left={0}>
      <Image name="mySkillNameImg" centerX={0} top={14} />
      <Label name="myActiveNumTxt" style="strong" centerX={0} top={82} />
    </Box>
    <Box width={300} height={120} right={0}>
      <Image name="otherSkillNameImg" centerX={0} top={14} />
      <Label name="otherActiveNumTxt" style="strong" centerX={0} top={82} />
    </Box>
  </View>
);

/** A divine weapon, as far as each of the players has it. */
export const PowerCompareMasterWeaponItem = (
  <View width={676} height={128}>
    <RowGround />
    <GoodsCell name="leftItem" left={24} centerY={0} />
    <Label name="leftTxt" style="body" left={136} centerY={0} />
    <Label name="nameTxt" style="heading" centerX={0} centerY={0} />
    <Label name="rightTxt" style="body" right={136} centerY={0} />
    <GoodsCell name="rightItem" right={24} centerY={0} />
  </View>
);
