import { Box, Dialog, embedded, Image, Label, Panel, Popup, RichText, VBox, View } from '../kit.tsx';

const TopInsTips = embedded('com/modules/common/TopInsTips', { width: 720 });
const HeroHead = embedded('com/modules/hero/HeroHeadItem', { width: 96, height: 96 });

/** All talents of a hero. */
export const HeroStarTalDialog = (
  <Popup title="进阶天赋" height={760}>
    <Panel name="panel" left={30} right={30} top={96} bottom={40}>
      <VBox name="talentBox" gap={10} />
    </Panel>
  </Popup>
);

/** One of them, and the stage that opens it. */
export const HeroStageTalentItem = (
  <View width={580}>
    <Image skin="common/content_bg2.png" sizeGrid="22,22,22,22" left={0} right={0} top={0} bottom={0} />
    <VBox name="lines" x={20} y={12} gap={6}>
      <Label name="titleTxt" style="strong" />
      <RichText name="descTxt" width={540} fontSize={22} leading={6} />
    </VBox>
  </View>
);

/** A hero has reached a big stage: before and now, what opens and what it gains. */
export const HeroStageUpdateDialog = (
  <Dialog width={720} height={820}>
    <TopInsTips name="topIns" height={780} />
    <HeroHead name="oldHead" x={162} y={250} />
    <Image skin="common/arrow.png" width={48} height={48} centerX={0} y={290} />
    <HeroHead name="newHead" x={462} y={250} />
    <Box name="oldStageBox" x={112} y={360} width={196} height={80} />
    <Box name="newStageBox" x={412} y={360} width={196} height={80} />
    <Box name="attrBox" x={90} y={462} width={540} height={156} />
    <Box name="talentBox" x={60} y={630} width={600} height={110} />
  </Dialog>
);

/** What the hero has gained of an attribute. */
export const HeroStageAttrItem = (
  <View width={250} height={30}>
    <Label name="nameTxt" style="picture" fontSize={22} left={0} centerY={0} />
    <Label name="valueTxt" style="picture" fontSize={22} color="#8fe07a" right={30} centerY={0} />
  </View>
);

/** A talent that has opened. */
export const HeroStageUpdateItem = (
  <View width={600} height={34}>
    <RichText name="descTxt" style="picture" width={600} align="center" />
  </View>
);
