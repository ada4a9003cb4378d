import { Box, fill, growing, HBox, Image, Label, RichText, View } from '../kit.tsx';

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

/** What a fighter says; the tail leads down to his head. */
export const FightWords = (
  <View width={190} height={60}>
    <Image skin="common/bubble_body.png" sizeGrid="20,20,20,20" {...fill} />
    <Image name="tail" skin="common/bubble_tail.png" anchorX={0.5} bottom={-15} />
    <RichText name="bubble" {...growing} width={162} x={14} y={7} leading={0} />
  </View>
);
