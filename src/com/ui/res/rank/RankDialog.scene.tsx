import { Box, HBox, Image, Label, ListArea, Page, RoleHead, TextButton, View } from '../kit.tsx';

/** All rankings with their champions. */
export const RankDialog = (
  <Page title="排行榜" head="rank">
    <HBox name="scopeBox" centerX={0} top={104} gap={24}>
      <TextButton name="btnLocal" tone="yellow" label="本 服" />
      <TextButton name="btnCross" label="跨 服" />
    </HBox>
    <ListArea name="listBox" left={22} right={22} top={184} bottom={128} />
  </Page>
);

/** A ranking: who leads it, and how far he has come. */
export const RankBaseItem = (
  <View width={676} height={230}>
    <Image name="colorImg" width={676} height={230} />
    <Image name="imgTitle" left={28} top={18} />
    <Box name="championBox" left={32} top={104} width={460} height={96}>
      <RoleHead name="headItem" />
      <Label name="nameTxt" style="picture" fontSize={28} left={116} top={6} width={340} />
      <HBox left={116} top={52} gap={10} align="center">
        <Image name="posImg" />
        <Label name="txtPower" style="picture" fontSize={28} color="gold" />
      </HBox>
    </Box>
    <Label name="emptyTxt" style="picture" fontSize={24} text="虚位以待" left={32} top={136} />
    <TextButton name="goBtn" tone="yellow" size="small" label="膜 拜" right={32} top={130} />
    <Image name="completeImg" skin="rank/worshipped.png" right={32} top={112} />
  </View>
);
