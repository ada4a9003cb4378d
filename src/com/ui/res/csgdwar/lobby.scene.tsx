import { Box, Button, fill, Image, Label, ListArea, NightPanel, Page, View } from '../kit.tsx';

/** All wars between servers, as one goes to them from the city. */
export const CrossrealmwarLobbyDialog = (
  <Page title="跨服战场">
    <ListArea name="list" left={22} right={22} top={104} bottom={126} />
  </Page>
);

/** A war between servers: when it is fought, how it stands, and what it brings. */
export const CrossrealmwarLobbyItem = (
  <View width={676} height={338}>
    <Image name="bgImg" width={676} height={338} />
    <Box width={112} height={40} right={18} top={18}>
      <NightPanel {...fill} alpha={0.9} />
      <Label name="stateTxt" style="night" centerX={0} centerY={0} />
    </Box>
    <NightPanel left={12} right={12} bottom={12} height={124} alpha={0.9} />
    <Label name="timeTxt" style="heading" color="gold" x={32} y={226} />
    <Label name="daysTxt" style="night" x={32} y={262} />
    <Label name="rankTxt" style="night" color="goodOnNight" text="上届排名 ›" x={32} y={290} mouseEnabled />
    <Box name="goodsBox" width={320} height={84} x={240} y={224} />
    <Button name="helpBtn" skin="war/btn_help.png" size={84} right={22} bottom={32} />
  </View>
);
