import { Box, Image, Label, View } from '../kit.tsx';

/** The skill of a war soul, or its lock. */
export const HeroSoulSkillItem = (
  <View width={120} height={140}>
    <Box name="boxUnLock" width={120} height={140}>
      <Box name="skillBox" size={100} centerX={0} top={4} />
      <Box name="skillNameBox" left={0} right={0} bottom={4} height={26}>
        <Label name="skillNameTxt" weight={700} centerX={0} centerY={0} />
      </Box>
    </Box>
    <Box name="boxLock" width={120} height={140}>
      <Image skin="common/itemBg0.png" size={96} centerX={0} top={6} />
      <Image skin="common/city_lock.png" centerX={0} top={32} />
    </Box>
  </View>
);
