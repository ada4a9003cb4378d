import { Image, View } from '../kit.tsx';

/** A star of a hero, whose picture changes with each tier. */
export const HeroInfoStarItem2 = (
  <View size={24}>
    <Image name="soure" size={24} />
  </View>
);
