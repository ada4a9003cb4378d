import { Box, ChosenFrame, Image, Label, View } from '../kit.tsx';

const size = 84;

/** A skill that shows what it does when it is tapped. */
export const SkillItem = (
  <View size={size}>
    <Box name="box" size={size}>
      <Image name="bg" size={size} />
      <Image name="icon" size={size} />
      <Image name="lock" skin="common/city_lock.png" centerX={0} centerY={0} visible={false} />
    </Box>
    <Label name="lbLv" style="picture" fontSize={18} right={6} bottom={4} />
    <Label name="lbName" weight={700} centerX={0} top={size + 4} />
  </View>
);

/** A skill as it changes when its hero gets another star. */
export const SkillItemOnHeroStarLvUp = (
  <View size={size}>
    <Image name="skillIcon" size={size} />
    <Image name="lock" skin="common/city_lock.png" centerX={0} centerY={0} visible={false} />
    <Label name="lbLv" style="picture" fontSize={18} align="center" leading={0} centerX={0} bottom={4} />
    <Label name="lbMax" style="picture" fontSize={18} color="gold" text="满级" centerX={0} top={4} visible={false} />
  </View>
);

/** A skill to be chosen, whose description stands elsewhere. */
export const SkillItemWithDesc = (
  <View width={size} height={112}>
    <Image name="skillIcon" size={size} />
    <ChosenFrame name="selectImg" size={92} left={-4} top={-4} visible={false} />
    <Label name="lbSkillName" weight={700} centerX={0} top={size + 4} />
  </View>
);
