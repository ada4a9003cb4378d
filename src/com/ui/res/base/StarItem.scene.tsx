import { Image, View } from '../kit.tsx';

/** One star of a row. */
export const StarItem = (
  <View size={20}>
    <Image name="soure" size={20} />
  </View>
);

export const StarItem2 = (
  <View size={32}>
    <Image name="soure" size={32} />
  </View>
);
