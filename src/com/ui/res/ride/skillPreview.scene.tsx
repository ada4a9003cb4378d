/*
 * Lays out the skill preview: a type filter, a band of cards with turning arrows, and a scrolling
 * description. The arrows are centred on the band, 282 + 27 = 164 + 145 = 309, so moving pageBox
 * means moving them too. emptyTxt starts hidden and lies inside the band; tipTxt and btnGo share
 * the bottom centre.
 */
import {
  Box,
  DropDown,
  Image,
  Label,
  Panel,
  PaperPanel,
  Popup,
  RichText,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

/** Skills on cards, to be turned; below them what the one in the middle does. */
export const RideSkillPreviewDialog = (
  <Popup title="技能预览" height={718}>
    <DropDown type="RideSkillTypeSelectView" name="typeSelect" width={158} right={36} top={98} />
    <Box name="pageBox" left={30} right={30} top={164} height={290} />
    <Label name="emptyTxt" style="body" text="暂无此类技能" centerX={0} top={296} visible={false} />
    <TurnButtons names={['leftBtn', 'rightBtn']} size={54} edge={26} top={282} />
    <PaperPanel left={30} right={30} top={474} height={154} />
    <Panel name="panel" width={530} height={112} left={60} top={496}>
      <RichText name="descTxt" fontSize={22} width={520} leading={12} wordWrap />
    </Panel>
    <Label name="tipTxt" style="note" centerX={0} bottom={36} />
    <TextButton name="btnGo" tone="yellow" centerX={0} bottom={22} />
  </Popup>
);

/**
 * A card of 286 fits the 290 of pageBox. bg and imgQuality have no skin of their own, so they stay
 * blank until code sets one.
 */
export const RideSkillPreviewItem = (
  <View width={214} height={286}>
    <Image name="bg" width={214} height={286} />
    <Image name="imgQuality" left={14} top={14} />
    <Box name="skillBox" size={110} centerX={0} top={60} />
    <Label name="nameTxt" style="picture" fontSize={24} centerX={0} top={192} />
    <Label name="levelTxt" style="picture" centerX={0} top={232} />
  </View>
);
