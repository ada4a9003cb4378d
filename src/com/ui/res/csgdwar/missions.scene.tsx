/*
 * Lays out what a player reads and picks in one kind of war: the missions beside the map or the
 * aims in their place, the blessings, and what the stars bring. Views and popups hold a named
 * list, and the item views give the size and parts of its entries, so the width of a list and that
 * of its item have to be changed together. The fold button starts at x 272, just where missionBox
 * ends, and is no child of it, so it can stay in sight while the box is hidden.
 */
import {
  Box,
  Button,
  ChosenFrame,
  fill,
  grids,
  growing,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  PlainPaper,
  Popup,
  PopupList,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** The missions of a war beside its map, to be folded away. */
export const CsgdMissionView = (
  <View width={320} height={254} mouseThrough>
    <Box name="missionBox" width={272} height={254} mouseEnabled>
      <NightPanel {...fill} alpha={0.9} />
      <Label style="strong" color="marked" text="战场任务" centerX={0} top={10} />
      <ListArea name="list" left={8} right={8} top={44} bottom={8} />
    </Box>
    <Button name="foldBtn" skin="common/img_left.png" width={40} height={60} x={272} y={90} />
  </View>
);

/**
 * Its 256 is the 272 of missionBox less 8 at either side of the list. The two texts meet without a
 * gap: descTxt runs from 18 to 180 and progressTxt from 180 to 238, which leaves 18 at both edges,
 * so widening one means narrowing the other.
 */
export const CsgdMissionItem = (
  <View width={256} height={62} mouseEnabled>
    <ChosenFrame name="readyImg" sizeGrid={grids.lowCorners} {...fill} />
    <RichText name="descTxt" style="night" fontSize={18} width={162} height={60} valign="middle" x={18} y={1} />
    <RichText
      name="progressTxt"
      style="night"
      fontSize={16}
      width={58}
      height={60}
      valign="middle"
      x={180}
      y={1}
      align="right"
    />
  </View>
);

/**
 * Has no skin of its own, so nothing is drawn until one is set under the given name.
 */
const Gain = ({ name }: { name: string }) => <Image name={name} size={30} />;

/** What is fought for in a war without missions, and what comes of it. It leaves the land below free. */
export const CsgdAimView = (
  <View width={510} height={106} mouseEnabled>
    <NightPanel {...fill} alpha={0.9} />
    <Label style="night" fontSize={18} color="marked" text="积分最高的军团获胜" centerX={0} top={7} />
    <ListArea name="list" horizontal left={6} right={6} top={32} height={70} />
  </View>
);

/**
 * Three of these take 492 of the 498 that the list in the aim view has, so there is hardly room
 * for a wider card. The row of icons takes no mouse input, while the card around it does.
 */
export const CsgdAimItem = (
  <View width={164} height={68} mouseEnabled>
    <ChosenFrame name="readyImg" sizeGrid={grids.lowCorners} {...fill} />
    <Label name="nameTxt" style="night" fontSize={18} centerX={0} top={6} />
    <HBox centerX={0} top={32} gap={8} mouseEnabled={false}>
      <Gain name="icon1" />
      <Gain name="icon2" />
      <Gain name="icon3" />
    </HBox>
  </View>
);

/** One of three blessings has to be chosen. */
export const CsgdBlessSelectDialog = (
  <Popup title="战场祝福" width={700} height={624} closable={false}>
    <Label style="body" text="请选择一项祝福，它将伴您征战到底" centerX={0} top={92} />
    <ListArea name="list" horizontal left={24} right={24} top={132} height={366} />
    <TextButton name="btnSure" size="large" tone="yellow" label="确 定" centerX={0} bottom={36} />
  </Popup>
);

/**
 * The frame reaches 4 beyond each edge, making 214 by 338 around a card of 206 by 330. Whatever
 * lays out the cards needs gaps of at least 8 if two frames should never touch.
 */
export const CsgdBlessSelectItem = (
  <View width={206} height={330} mouseEnabled>
    <Image name="imgBg" sizeGrid={grids.card} {...fill} />
    <Image name="icon" size={96} centerX={0} top={44} />
    <Label name="lbTitle" style="picture" fontSize={24} centerX={0} top={154} />
    <RichText name="lbContent" style="picture" fontSize={20} width={166} x={20} y={198} align="center" leading={6} />
    <ChosenFrame name="selectImg" left={-4} right={-4} top={-4} bottom={-4} />
  </View>
);

/** A blessing has come over the player's teams. */
export const CsgdBlessActiveDialog = (
  <Popup title="祝福激活" width={580} height={420}>
    <PlainPaper left={30} right={30} top={96} bottom={44} />
    <Image name="imgSkill" size={96} centerX={0} top={120} />
    <Label name="lbSkillName" style="name" centerX={0} top={228} />
    <RichText
      name="txtSkillDesc"
      {...growing}
      style="strong"
      width={460}
      centerX={0}
      top={278}
      align="center"
      leading={6}
    />
  </Popup>
);

/** The blessings that hold. */
export const CsgdWarBlessInfoDialog = (
  <Popup title="战场祝福" height={620}>
    <PopupList name="list" empty="emptyTips" />
  </Popup>
);

/**
 * The picture ends at 100 and the texts start at 118. The description has no height of its own,
 * and 56 are left below its top before the row ends.
 */
export const CsgdWarBlessInfoItem = (
  <View width={588} height={112}>
    <RowGround />
    <Image name="imgBless" size={84} x={16} centerY={0} />
    <Label name="lbName" style="heading" x={118} y={18} />
    <RichText name="htmlSkillDesc" style="body" x={118} y={56} width={450} />
  </View>
);

/** What the stars of a war ask for, and what they bring. */
export const CsgdMissionConditionDialog = (
  <Popup title="通关奖励" height={650}>
    <PopupList name="list" />
  </Popup>
);

/**
 * Every star starts with the same skin; its name is what tells one from another.
 */
const Star = ({ name }: { name: string }) => <Image name={name} skin="common/star_1.png" size={34} />;

/**
 * The stars take 110, three of 34 and two gaps of 4, and so end at 128, short of the text at 142.
 */
export const CsgdMissionConditionItem = (
  <View width={588} height={156}>
    <RowGround />
    <HBox x={18} y={16} gap={4}>
      <Star name="star1" />
      <Star name="star2" />
      <Star name="star3" />
    </HBox>
    <Label name="descTxt" style="strong" x={142} y={20} />
    <Box name="goodsBox" width={440} height={84} x={18} y={60} />
  </View>
);
