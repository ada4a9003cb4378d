/*
 * Lays out the message for a new level and the row for a system that opens. The parts of content
 * have no y of their own: the VBox stacks them in the order written, 12 apart, so their order here
 * is their order on screen. A row is as wide as trailerBox, 560, and three of 100 fit its height
 * of 306.
 */
import { Box, Clip, Dialog, fill, HBox, Image, Label, ListArea, NightPanel, TopInsTips, VBox, View } from '../kit.tsx';

/**
 * The sheet lists the digits in the order of the picture, zero last, so it must change along with
 * the picture. The fixed width of 46 keeps the arrow between the old and the new level in place,
 * whatever the number of digits.
 */
const VipLevel = ({ name }: { name: string }) => (
  <Box width={46} height={24}>
    <Image skin="common/vip.png" />
    <Clip name={name} skin="common/icon_ji_num.png" sheet="1234567890" spaceX={-5} left={19} />
  </Box>
);

/** The role has reached a level: what that brings, and what opens now or soon. Code fits the band to its content. */
export const LevelUpRewardDialog = (
  <Dialog width={720} height={860} centerY={0}>
    <TopInsTips name="topIns" height={860} />
    <VBox name="content" y={216} width={720} align="center" gap={12}>
      <HBox height={48} gap={24} align="center">
        <Label name="txtOldLevel" style="picture" fontSize={28} weight={800} />
        <Image skin="common/arrow.png" size={40} />
        <Label name="txtNewLevel" style="picture" fontSize={34} weight={800} color="gold" />
      </HBox>
      <HBox name="viplevelshow" height={40} gap={10} align="center">
        <VipLevel name="vipold" />
        <Image skin="common/arrow.png" size={28} />
        <VipLevel name="vipnew" />
      </HBox>
      <Box name="rewardPanel" width={516} height={304} />
      <Label name="boxTitle" style="picture" fontSize={24} weight={800} color="marked" text="功能预告" />
      <ListArea name="trailerBox" width={560} height={306} />
    </VBox>
  </Dialog>
);

/** A system that opens at the new level or soon after. */
export const LevelUpTrailerItem = (
  <View width={560} height={100}>
    <NightPanel {...fill} />
    <Image name="icon" size={72} left={18} centerY={5} />
    <VBox left={108} centerY={0} gap={6}>
      <Label name="nameTxt" style="night" fontSize={24} weight={800} color="onNightStrong" />
      <Label name="descTxt" style="night" width={330} wordWrap />
    </VBox>
    <Label name="levelTxt" style="night" weight={700} color="marked" right={20} centerY={0} />
  </View>
);
