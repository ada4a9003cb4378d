import { Box, HBox, Image, Label, View } from '../kit.tsx';

/**
 * What stands over a fighter's head. The full bar is 80 wide. Name and bar are no higher than the gap between his head and
 * the feet of whoever stands behind him.
 */
export const bloodView = (
  <View width={110} height={66}>
    <Box name="plate" width={110} height={66}>
      <HBox name="buffBox" centerX={0} top={-4} gap={3} />
      <Image
        name="leaderPlate"
        skin="fight/leader_plate.png"
        width={134}
        height={32}
        centerX={0}
        top={13}
        visible={false}
      />
      <HBox centerX={0} top={19} gap={2} align="center">
        <Image name="countryname" size={18} />
        <Label name="label1" style="picture" fontSize={16} color="gold" />
        <Label name="rolename" style="picture" fontSize={17} />
      </HBox>
    </Box>
    <Box name="hpbar" width={84} height={12} centerX={0} top={39}>
      <Image skin="fight/hp_back.png" width={84} height={12} />
      <Image name="bloodTween" skin="fight/hp_lost.png" x={2} y={2} width={80} height={8} />
      <Image name="blood" skin="fight/hp_1.png" x={2} y={2} width={80} height={8} />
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
