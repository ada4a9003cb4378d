/*
 * Shows a hero's attributes in a dialog with a fixed head and groups stacked below it, and
 * explains a group in a popup of its own. The stack places its children by their heights, and a
 * group starts at only 60, so it has to grow with its list or the next one would lie over it.
 */
import {
  Box,
  Button,
  CloseHint,
  Dialog,
  fill,
  HeroHead,
  Image,
  Label,
  Panel,
  PaperPanel,
  Popup,
  RichText,
  SectionTitle,
  VBox,
  View,
} from '../kit.tsx';

/**
 * Shared by the dialog and the group view: the panel spans the dialog from edge to edge, so a
 * group fills it exactly and its title stays in the middle.
 */
const width = 560;
/** All attributes of a hero, in three groups. */
export const HeroAttrTipsDialog = (
  <Dialog width={width} height={900}>
    <PaperPanel name="bg" {...fill} mouseEnabled />
    <Image name="colorBg" left={5} right={5} top={5} height={126} />
    <HeroHead name="heroItem" left={24} top={20} />
    <Label name="titleTxt" style="picture" fontSize={28} weight={800} left={138} top={20} />
    <Label name="descTxt" style="picture" left={138} top={60} />
    <Label name="powerTxt" style="picture" left={138} top={90} />
    <Panel name="content" left={0} right={0} top={150} bottom={24}>
      <VBox name="groups" gap={16} />
    </Panel>
    <CloseHint centerX={0} bottom={-48} />
  </Dialog>
);

/** One group; the sign explains its attributes. */
export const HeroAttrGroupView = (
  <View width={width} height={60}>
    <SectionTitle name="titleTxt" width={400} centerX={0} top={0} />
    <Button name="showBtn" skin="common/help.png" size={40} right={24} top={0} />
    <Box name="listBox" left={30} right={0} top={54} height={10} />
  </View>
);

/** What each attribute of a group does. */
export const HeroAttrDescTipsDialog = (
  <Popup title="基础属性" height={720}>
    <Panel name="contentBox" left={30} right={30} top={96} bottom={40}>
      <RichText name="descTxt" width={570} leading={12} />
    </Panel>
  </Popup>
);
