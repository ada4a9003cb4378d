/*
 * Lays out two views of somebody else: the player with his heroes, and a single hero in detail.
 * Neither has a field to edit; the first ends in four buttons for dealing with the player. Code
 * must find these by name and not by caption: the one for private chat is reprotBtn, and deleteBtn
 * has no caption until one is set. In the equipment place the goods cell is drawn after imgKind,
 * so a worn item covers the sign of its kind.
 */
import {
  Box,
  embedded,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  Popup,
  RoleHead,
  RowBox,
  SectionTitle,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Refers to another scene by its name as a string, so renaming that scene means changing the text
 * here too.
 */
const HeroCard = embedded('RoleInfoHeroItem');
/**
 * The size is given to fit the hero popup: 22 + 636 = 658 leaves 22 of its 680, and 318 + 400 =
 * 718 ends 16 above the next title.
 */
const HeroSum = embedded('HeroSumView', { width: 636, height: 400 });

/** Another player, and what can be done with him. */
export const RoleOtherInfoDialog = (
  <Popup title="玩家详情" height={926} centerY={0}>
    <RowBox left={30} right={30} top={92} height={164}>
      <RoleHead name="head" left={24} top={22} scale={1.25} />
      <Label name="nameTxt" style="name" fontSize={24} left={164} top={20} width={300} />
      <Label name="familyTxt" left={164} top={66} />
      <Label name="powerTxt" style="strong" color="number" left={164} top={104} />
      <Label style="note" text="神兵" right={52} top={12} />
      <Box name="weaponBox" right={22} top={38} width={96} height={124} />
    </RowBox>
    <SectionTitle text="上阵武将" width={320} centerX={0} top={274} />
    <TextButton name="pwoerCompareBtn" size="small" width={112} height={46} label="战力对比" right={30} top={270} />
    <ListArea name="heroBox" left={55} right={55} top={332} height={452} />
    <HBox centerX={0} bottom={38} height={64} gap={12}>
      <TextButton name="blackBtn" width={136} label="拉 黑" />
      <TextButton name="pkBtn" width={136} label="切 磋" />
      <TextButton name="deleteBtn" width={136} />
      <TextButton name="reprotBtn" width={136} label="私 聊" />
    </HBox>
  </Popup>
);

/** A hero to look at: what it is worth, what it wears and what it can do. */
export const RoleOtherHeroInfoDialog = (
  <Popup title="武将详情" width={680} height={976}>
    <HeroCard name="heroItem" left={32} top={94} />
    <Label style="strong" text="战力" left={214} top={98} />
    <Label name="powerTxt" style="figure" color="number" left={268} top={96} />
    <Box name="stageBox" left={208} top={138} width={440} height={36} />
    <Box name="equipBox" left={208} top={200} width={440} height={96} />
    <HeroSum name="sumView" left={22} top={318} />
    <SectionTitle text="战魂" centerX={0} top={734} />
    <Box name="soulBox" left={60} right={60} top={784} height={150} />
  </Popup>
);

/** A place for what a hero wears. */
export const OtherHeroEquipGoodsItem = (
  <View size={82}>
    <Image skin="common/itemBg0.png" size={82} />
    <Image name="imgKind" centerX={0} centerY={0} />
    <GoodsCell name="goodsItem" scale={0.855} />
  </View>
);
