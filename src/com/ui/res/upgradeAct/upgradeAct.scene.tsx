/*
 * Lays out the row of a pack, three pages for lists, and a small button. The pages give a size of
 * 720 by 560 and then spread fill over it, so whatever fill sets comes last and wins. In the row,
 * packBox stops 206 before the right edge, which clears the button's 170 + 22 = 192 by 14.
 */
import {
  Box,
  Button,
  fill,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** A pack of an activity in which growing opens packs. */
export const UpgradePackItem = (
  <View width={676} height={148}>
    <RowGround />
    <Image name="packImg" size={116} left={14} centerY={0} />
    <Box name="packBox" left={20} right={206} top={0} bottom={0}>
      <HBox left={2} top={6} height={44} gap={10} align="center">
        <Label name="txtTitle" style="heading" />
        <Image name="descImg" />
      </HBox>
      <ListArea name="listBox" horizontal left={0} right={0} top={54} height={84} />
    </Box>
    <RichText name="txtLimite" style="note" width={180} height={26} align="right" right={30} top={18} />
    <TextButton name="btn" tone="yellow" size="small" width={170} right={22} bottom={24}>
      <Image name="imgBtnIcon" size={32} left={14} centerY={-2} mouseEnabled={false} />
    </TextButton>
  </View>
);

/**
 * At a width of 720, the margins of 22 leave the list 676, the width of UpgradePackItem.
 */
export const UpgradeShopView = (
  <View width={720} height={560} {...fill}>
    <ListArea name="listBox" left={22} right={22} top={8} bottom={0} />
  </View>
);

/**
 * The panel ends at 6 + 56 = 62 and the list begins at 70, so the two labels stay in view while
 * the ranks scroll below them.
 */
export const UpgradeRankView = (
  <View width={720} height={560} {...fill}>
    <NightPanel left={22} right={22} top={6} height={56} />
    <Label name="rankLbl" style="night" left={44} top={20} />
    <Label name="rankValLbl" style="night" right={44} top={20} />
    <ListArea name="boxRankList" left={22} right={22} top={70} bottom={0} />
  </View>
);

/** What growing opens, below the ways to grow. */
export const UpgradeStagesView = (
  <View width={720} height={560} {...fill}>
    <ListArea name="tabBox" horizontal left={40} right={40} top={4} height={92} />
    <ListArea name="itemBox" left={22} right={22} top={102} bottom={0} />
  </View>
);

/**
 * The button has no picture of its own here, so its skin has to be set before it shows one. Its 90
 * fit the 92 high strip of UpgradeStagesView.
 */
export const UpgradeLinkItem = (
  <View size={90}>
    <Button name="btn" size={90} />
  </View>
);
