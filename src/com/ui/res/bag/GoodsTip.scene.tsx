import {
  AddButton,
  Box,
  CloseHint,
  CountPicker,
  Dialog,
  embedded,
  fill,
  GoodsCell,
  HBox,
  Image,
  Label,
  Panel,
  PaperPanel,
  ProgressBar,
  RichText,
  SectionTitle,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/** A tip is a card of this width; what it says keeps this distance from its sides. */
const width = 520;
const edge = 30;
const inner = width - 2 * edge;

const TipHead = embedded('GoodsTipTopView', { width, height: 132 });
const TipText = embedded('GoodsTipDescView', { width });
const TipButtons = embedded('GoodsTipBttomView', { width });

/** Explains an item: who it is, what it gives, what can be done with it. The card is as high as that needs. */
export const GoodsTipIns = (
  <Dialog width={width} height={410} centerX={0} centerY={-32}>
    <PaperPanel {...fill} mouseEnabled />
    <VBox name="parts" gap={16}>
      <TipHead name="infoTop" />
      <TipText name="infoDesc" />
      <TipButtons name="btnBox" />
    </VBox>
    <CloseHint name="clickTipsIcon" centerX={0} bottom={-48} />
  </Dialog>
);

/** The head, in the colour of the item's quality. */
export const GoodsTipTop = (
  <View width={width} height={132}>
    <Image name="bg" left={5} right={5} top={5} height={126} />
    <GoodsCell name="goodsItem" left={24} top={20} />
    <VBox left={138} top={20} gap={6}>
      <Label name="nameTxt" style="picture" fontSize={28} weight={800} maxWidth={width - 138 - edge} />
      <Label name="typeTxt" style="picture" />
      <Label name="countTxt" style="picture" />
    </VBox>
  </View>
);

/** Everything that there is to say, one section below the other. Scrolls when it is much. */
export const GoodsTipDescIns = (
  <View width={width}>
    <Panel name="panel" width={width}>
      <VBox name="sections" x={edge} gap={18} />
    </Panel>
    <Image name="arrow" skin="common/guide_next.png" x={245} y={730} visible={false} />
  </View>
);

/** A heading, what belongs below it, and a button that leads to where more can be made of the item. */
export const GoodsTipSection = (
  <View width={inner}>
    <VBox name="lines" gap={10}>
      <SectionTitle name="titleTxt" width={inner} />
      <Box name="goodsBox" width={inner} height={130} visible={false} />
      <HBox name="columns" gap={10} visible={false}>
        <RichText name="leftTxt" width={(inner - 10) / 2} leading={8} />
        <RichText name="rightTxt" width={(inner - 10) / 2} leading={8} />
      </HBox>
      <RichText name="descTxt" width={inner} leading={8} visible={false} />
    </VBox>
    <TextButton name="goBtn" size="small" right={0} top={48} visible={false} />
    <Image name="lock" skin="common/city_lock.png" size={32} right={-10} top={39} visible={false} />
  </View>
);

/** The stars of a mount, and how much of what the next one costs is there. */
export const GoodsTipRideStar = (
  <View width={inner - 140}>
    <VBox gap={10}>
      <Box name="starBox" width={inner - 140} height={36} />
      <HBox name="costBox" gap={8} align="center">
        <Image name="costIcon" size={44} />
        <ProgressBar name="costBar" width={210} />
        <AddButton name="pathBtn" />
      </HBox>
    </VBox>
  </View>
);

/** What can be done with the item, and with how many. */
export const GoodsTipBttomView = (
  <View width={width}>
    <VBox name="lines" width={width} align="center" gap={16}>
      <CountPicker name="countBox" />
      <Box name="buttonBox" width={inner} height={64} />
    </VBox>
  </View>
);

/** A button of a tip; below it, what pressing it costs or gives. */
export const GoodsTipBttomItem = (
  <View width={146} height={60}>
    <TextButton name="btn" width={146} height={60} />
    <RichText name="costTxt" width={146} align="center" top={60} />
  </View>
);
