/*
 * Lays out the dialog in which a player changes his looks, with the views for its tabs and the
 * items for their lists. The dialog itself holds just tabs and an empty viewBox; the views are
 * separate scenes of the same size as that box, 580 by 756, so they can take each other's place.
 * The popup's height follows from the page: 756 + 184 = 940.
 */
import {
  Box,
  ChosenFrame,
  embedded,
  fill,
  grids,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  PaperPanel,
  Popup,
  RichText,
  RoleHead,
  RowBox,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The same bubble serves as the large sample and in the list items, so a new size here changes
 * both.
 */
const Bubble = embedded('ChatMessageSkin', { width: 240, height: 60 });

/** The pages of this dialog have the room below the tabs. */
const page = { width: 580, height: 756 };

/** How the player shows himself to others: a tab for each kind of look. */
export const RoleHeadDialog = (
  <Popup title="头 像" height={page.height + 184}>
    <ListArea name="tabBox" horizontal left={30} right={30} top={92} height={60} />
    <PaperPanel left={30} right={30} top={152} bottom={24} />
    <Box name="viewBox" left={30} top={152} {...page} />
  </Popup>
);

/**
 * All five views use this button under one name. Their lists end at least 104 above the bottom to
 * leave it room.
 */
const ChangeButton = () => <TextButton name="btnChange" tone="yellow" label="更 换" centerX={0} bottom={24} />;

/**
 * The insets leave the list 580 - 114 = 466 by 756 - 130 = 626.
 */
export const RoleHeadView = (
  <View {...page}>
    <ListArea name="listBox" left={57} right={57} top={22} bottom={108} />
    <ChangeButton />
  </View>
);

/**
 * The description has 58 between its top at 74 and the price at 132; a longer text would run into
 * the price.
 */
export const RoleHeadFrameView = (
  <View {...page}>
    <RoleHead name="head" scale={1.25} left={40} top={34} />
    <Label name="nameTxt" style="heading" left={196} top={36} />
    <Label name="descTxt" width={350} wordWrap leading={6} left={196} top={74} />
    <Label name="priceTxt" style="strong" color="number" left={196} top={132} />
    <ListArea name="listBox" left={57} right={57} top={192} bottom={108} />
    <ChangeButton />
  </View>
);

/** A frame without a head. */
export const RoleHeadFrameItem = (
  <View width={96} height={128}>
    <RoleHead name="head" />
    <ChosenFrame name="selectImg" centerX={0} top={0} visible={false} />
    <Image name="usingImg" skin="common/apparel.png" centerX={0} top={62} visible={false} />
    <Label name="nameTxt" style="note" centerX={0} top={106} />
  </View>
);

/** What an appearance waits for, and whether it has come. */
const Condition = ({ number, bottom }: { number: number; bottom: number }) => (
  <HBox left={40} bottom={bottom} gap={10} align="center">
    <Label name={`conditionTxt${number}`} />
    <Label name={`stateTxt${number}`} weight={700} />
  </HBox>
);

/**
 * Later nodes are drawn over earlier ones, so the body stands in front of the stand, and the stand
 * in front of the stage. bodyImg is just 2 wide and serves as a point to stand on, not as a frame.
 */
export const RoleShowView = (
  <View {...page}>
    <NightPanel left={28} top={28} width={272} bottom={196}>
      <Image skin="res/ui/role/stage.jpg" left={10} right={10} top={10} bottom={10} />
    </NightPanel>
    <Image skin="role/stand.png" left={49} bottom={300} />
    <Box name="bodyImg" left={150} bottom={350} size={2} />
    <ListArea name="listBox" left={326} width={222} top={40} bottom={196} />
    <Condition number={1} bottom={144} />
    <Condition number={2} bottom={110} />
    <ChangeButton />
  </View>
);

/**
 * The sample ends at 32 + 240 = 272, clear of the text column at 302.
 */
export const RoleChatSkinView = (
  <View {...page}>
    <RowBox left={28} right={28} top={28} height={136}>
      <Bubble name="skin" left={32} top={38} />
      <Label name="nameTxt" style="heading" left={302} top={30} />
      <RichText name="descTxt" width={210} left={302} top={72} />
    </RowBox>
    <ListArea name="listBox" left={30} right={30} top={192} bottom={108} />
    <ChangeButton />
  </View>
);

/**
 * selectImg comes first so that it lies behind the bubble; usingImg comes later and lies over it.
 */
export const RoleChatSkinItem = (
  <View width={220} height={108}>
    <Image name="selectImg" skin="common/content_bg2.png" sizeGrid={grids.row} width={220} height={108} />
    <Bubble name="skin" left={16} top={14} />
    <Image name="usingImg" skin="common/apparel.png" right={6} top={2} visible={false} />
    <Label name="nameTxt" style="note" centerX={0} bottom={8} />
  </View>
);

/**
 * Insets of 16 leave 548, the exact width of RoleTitleItem.
 */
export const RoleTitleView = (
  <View {...page}>
    <ListArea name="listBox" left={16} right={16} top={20} bottom={104} />
    <ChangeButton />
  </View>
);

/**
 * The path follows the title picture in an HBox and shifts with its width. The frame comes last,
 * to be drawn over the whole row.
 */
export const RoleTitleItem = (
  <View width={548} height={112}>
    <RowGround />
    <HBox left={20} top={8} height={40} gap={14} align="center">
      <Image name="titleImg" height={40} />
      <Label name="pathTxt" style="note" maxWidth={290} height={40} valign="middle" />
    </HBox>
    <Image name="usingImg" skin="common/apparel.png" right={14} top={14} />
    <Label name="timeTxt" style="note" right={18} bottom={16} />
    <Label
      name="attrTxt"
      fontSize={18}
      weight={700}
      color="good"
      wordWrap
      width={376}
      height={48}
      valign="middle"
      leading={2}
      left={22}
      top={52}
    />
    <ChosenFrame name="selectImg" {...fill} />
  </View>
);
