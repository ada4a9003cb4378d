import { Box, HBox, Image, Label, View } from '../kit.tsx';

/** What stands over a fighter's head. The full bar is 80 wide. */
export const bloodView = (
  <View width={110} height={66}>
    <HBox name="buffBox" centerX={0} top={0} gap={4} />
    <HBox centerX={0} top={26} gap={3} align="center">
      <Image name="countryname" size={20} />
      <Label name="label1" style="picture" fontSize={18} color="gold" />
      <Label name="rolename" style="picture" fontSize={18} />
    </HBox>
    <Box name="hpbar" width={86} height={14} centerX={0} top={50}>
      <Image skin="fight/hp_back.png" width={86} height={14} />
      <Image name="bloodTween" skin="fight/hp_lost.png" x={3} y={3} width={80} height={8} />
      <Image name="blood" skin="fight/hp_1.png" x={3} y={3} width={80} height={8} />
    </Box>
  </View>
);

/** The head of a fighter that an effect carries away. */
export const FightHeroHeadItem = (
  <View size={104}>
    <Image name="icon" size={92} centerX={0} centerY={0} />
    <Image name="circleMask" skin="common/color_1_1.png" size={92} centerX={0} centerY={0} />
    <Image name="color" size={104} centerX={0} centerY={0} />
  </View>
);
