import { Box, Button, fill, Image, Label, ListArea, NightPanel, Page, View } from '../kit.tsx';

/** All wars between servers, as one goes to them from the city. */
export const CrossrealmwarLobbyDialog = (
  <Page title="跨服战场">
    <ListArea name="list" left={22} right={22} top={104} bottom={126} />
  </Page>
);

/** Where no hero stands. */
const Sign = ({
  children,
  ...place
}: {
  children: unknown;
  name?: string;
  left?: number;
  right?: number;
  top: number;
}) => (
  <Box width={124} height={40} {...place}>
    <NightPanel {...fill} alpha={0.9} />
    {children}
  </Box>
);

/** A war between servers: when it is fought, how it stands, and what it brings. */
export const CrossrealmwarLobbyItem = (
  <View width={676} height={338}>
    <Image name="bgImg" width={676} height={338} />
    <Sign right={18} top={18}>
      <Label name="stateTxt" style="night" centerX={0} centerY={0} />
    </Sign>
    <Sign name="rankBtn" left={18} top={174}>
      <Label name="rankTxt" style="night" color="goodOnNight" text="上届排名 ›" centerX={0} centerY={0} />
    </Sign>
    <NightPanel left={12} right={12} bottom={12} height={92} alpha={0.9} />
    <Label name="timeTxt" style="heading" color="gold" x={32} y={248} />
    <Label name="daysTxt" style="night" x={32} y={286} />
    <Box name="goodsBox" width={320} height={84} x={240} y={238} />
    <Button name="helpBtn" skin="war/btn_help.png" size={84} right={22} bottom={16} />
  </View>
);
