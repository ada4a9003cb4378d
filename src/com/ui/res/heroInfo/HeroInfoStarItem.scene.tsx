import { Image, View } from '../kit.tsx';

/** A star of a hero, whose picture changes with each tier. */
export const HeroInfoStarItem2 = (
  <View width={24} height={24}>
    <Image name="soure" width={24} height={24} />
  </View>
);
