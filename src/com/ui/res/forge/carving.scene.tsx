/*
 * Lays out everything about carving a piece: the page with the present and the next carving, the
 * list of suits, and two messages that tell what a carving has brought. The page embeds the same
 * small carving view twice and keeps to the top and bottom of its parent, so it grows with the
 * window. What is measured from the bottom, such as cost and button, moves down with it, while the
 * upper part keeps its place and the scrolling text between them gets the additional height. Long
 * texts stand in panels, so they can outgrow the room on the screen.
 */
import {
  Cost,
  Dialog,
  embedded,
  growing,
  HBox,
  Image,
  Label,
  ListArea,
  Panel,
  Popup,
  RichText,
  RowGround,
  SectionTitle,
  TextButton,
  TopInsTips,
  VBox,
  View,
} from '../kit.tsx';
import { FinishedStamp, ShownPiece } from './FinishedStamp.tsx';

/**
 * The name and the size both repeat the view exported below and have to follow it. Two copies, an
 * arrow of 36 and two gaps of 20 take 536 of the page's 636. Inside, both copies use the same
 * child names, so code has to go through current or next to reach the right one.
 */
const Carving = embedded('ForgeCarveItem', { width: 230, height: 190 });

/** The next carving of a piece, and what carved pieces give together. */
export const ForgeCarveView = (
  <View width={636} height={862} top={0} bottom={0}>
    <SectionTitle text="装备刻印" centerX={0} top={18} />
    <HBox centerX={0} top={72} gap={20} align="center">
      <Carving name="current" />
      <Image name="arrow" skin="common/arrow.png" size={36} />
      <Carving name="next" />
    </HBox>

    <SectionTitle text="刻印套装" centerX={0} top={286} />
    <TextButton name="suitInfoBtn" size="small" width={90} height={44} label="全 部" right={0} top={282} />
    <Panel name="allPanel" left={38} right={38} top={340} bottom={198}>
      <VBox gap={24} align="center">
        <RichText name="suitHtml" width={560} leading={12} align="center" />
        <SectionTitle text="已激活属性" />
        <RichText name="allHtml" width={560} leading={10} align="center" />
      </VBox>
    </Panel>

    <FinishedStamp y={144} />
    <ShownPiece top={620} bottom={16} />
    <Cost name="xiaohaoExpend1" centerX={0} bottom={134} />
    <TextButton name="keYInBtn" tone="yellow" label="刻 印" centerX={0} bottom={52} />
    <Label name="tipTxt" style="strong" color="number" centerX={0} bottom={72} />
  </View>
);

/** A carving: how it is called, how it looks and what it gives. */
export const ForgeCarveItem = (
  <View width={230} height={190}>
    <RichText name="nameTxt" style="strong" width={230} align="center" top={0} />
    <Image name="icon" size={72} centerX={0} top={36} />
    <RichText name="attrTxt" width={230} leading={8} align="center" top={120} />
  </View>
);

/** All suits that a piece could become part of. */
export const ForgeCarveSuitDialog = (
  <Popup title="装备刻印" height={672}>
    <RichText name="descTxt" width={580} align="center" centerX={0} top={98} />
    <ListArea name="listBox" left={26} right={26} top={136} bottom={40} />
  </Popup>
);

/**
 * The lower text gets no height of its own, as a suit may have more or fewer lines. It starts at
 * 56, which leaves 104 of the row's 160. The width stands after the spread, so 540 holds whatever
 * the spread contains.
 */
export const ForgeCarveSuitItem = (
  <View width={588} height={160}>
    <RowGround />
    <RichText name="titleTxt" style="heading" width={560} align="center" centerX={0} top={16} />
    <RichText name="rowsTxt" {...growing} width={540} leading={8} align="center" centerX={0} top={56} />
  </View>
);

/**
 * One half of the comparison. The names go to the texts and the picture, not to the surrounding
 * box, and all land in the same dialog, so each half must be given names of its own. The halves
 * cover 90 to 330 and 390 to 630, which leaves 60 in the middle for the arrow of 48. Picture, gaps
 * and a full attribute text take 88 + 24 + 72 = 184 from 236 on. That leaves 36 for the name
 * before the line at 456, enough for a single line.
 */
const Side = ({ name, icon, attributes, x }: { name: string; icon: string; attributes: string; x: number }) => (
  <VBox x={x} y={236} width={240} gap={12} align="center">
    <RichText name={name} style="picture" fontSize={24} width={240} align="center" />
    <Image name={icon} size={88} />
    <RichText name={attributes} style="picture" width={240} maxHeight={72} leading={8} align="center" />
  </VBox>
);

/** A piece has got another carving. */
export const ForgeCarveTipsDialog = (
  <Dialog width={720} height={620}>
    <TopInsTips name="topIns" height={540} />
    <Side name="upNameTxt" icon="upIcon" attributes="upArrTxt" x={90} />
    <Image skin="common/arrow.png" size={48} centerX={0} y={296} />
    <Side name="curName" icon="curIcon" attributes="curArrTxt" x={390} />
    <HBox centerX={0} top={456} gap={8} align="center">
      <Image skin="common/jian_up.png" />
      <Label name="addTxt" style="picture" fontSize={24} color="goodOnNight" />
    </HBox>
  </Dialog>
);

/** All suits that the carvings of a hero's pieces have made, and what they give. */
export const ForgeCarveJiHuoDialog = (
  <Dialog width={720} height={690}>
    <TopInsTips name="topIns" height={612} />
    <Label name="countTxt" style="picture" fontSize={24} color="gold" centerX={0} top={230} />
    <Panel name="panel" left={70} right={70} top={280} height={280}>
      <VBox name="lines" width={580} gap={24} align="center">
        <RichText name="suitsTxt" style="picture" width={580} leading={14} align="center" />
        <HBox gap={10}>
          <RichText name="leftTxt" style="picture" width={230} leading={10} align="center" />
          <RichText name="rightTxt" style="picture" width={230} leading={10} align="center" />
        </HBox>
      </VBox>
    </Panel>
  </Dialog>
);
