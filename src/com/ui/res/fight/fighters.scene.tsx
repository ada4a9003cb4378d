import { Box, HBox, Image, Label, SpokenWords, View } from '../kit.tsx';

/**
 * What stands over a fighter's head. The full bar is 80 wide. Name and bar are no higher than the gap between his head and
 * the feet of whoever stands behind him: his level and his states stand beside them.
 */
export const bloodView = (
  <View width={180} height={66}>
    <Box name="plate" width={180} height={66}>
      <Image
        name="leaderPlate"
        skin="fight/leader_plate.png"
        width={124}
        height={32}
        centerX={0}
        top={9}
        visible={false}
      />
      <HBox centerX={0} top={15} gap={2} align="center">
        <Image name="countryname" size={16} />
        <Label name="rolename" style="picture" fontSize={17} />
      </HBox>
      <Label name="label1" style="picture" fontSize={15} color="gold" top={34} />
      <Box name="buffBox" size={1} x={90} y={34} />
    </Box>
    <Box name="hpbar" width={84} height={16} centerX={0} top={36}>
      <Image skin="fight/hp_back.png" width={84} height={16} />
      <Image name="bloodTween" skin="fight/hp_lost.png" x={2} y={2} width={80} height={12} />
      <Image name="blood" skin="fight/hp_1.png" x={2} y={2} width={80} height={12} />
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

export const FightWords = <SpokenWords />;
