import {
  Box,
  Dialog,
  HeroHead,
  Image,
  Label,
  Panel,
  Popup,
  RichText,
  TextRow,
  TopInsTips,
  VBox,
  View,
} from '../kit.tsx';

/** All talents of a hero. */
export const HeroStarTalDialog = (
  <Popup title="进阶天赋" height={760}>
    <Panel name="panel" left={30} right={30} top={96} bottom={40}>
      <VBox name="talentBox" gap={10} />
    </Panel>
  </Popup>
);

/** One of them, and the stage that opens it. */
export const HeroStageTalentItem = <TextRow />;

/** A hero has reached a big stage: before and now, what opens and what it gains. */
export const HeroStageUpdateDialog = (
  <Dialog width={720} height={820}>
    <TopInsTips name="topIns" height={780} />
    <HeroHead name="oldHead" x={162} y={250} />
    <Image skin="common/arrow.png" size={48} centerX={0} y={290} />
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
    <Label name="valueTxt" style="picture" fontSize={22} color="goodOnNight" right={30} centerY={0} />
  </View>
);

/** A talent that has opened. */
export const HeroStageUpdateItem = (
  <View width={600} height={34}>
    <RichText name="descTxt" style="picture" width={600} align="center" />
  </View>
);
