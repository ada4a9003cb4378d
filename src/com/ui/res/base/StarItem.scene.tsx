import { Image, View } from '../kit.tsx';

/** One star of a row. */
export const StarItem = (
  <View width={20} height={20}>
    <Image name="soure" width={20} height={20} />
  </View>
);

export const StarItem2 = (
  <View width={32} height={32}>
    <Image name="soure" width={32} height={32} />
  </View>
);
