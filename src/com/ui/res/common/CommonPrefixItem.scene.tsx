import { Image, Sprite, View } from '../kit.tsx';

/** The title before a player's name. */
export const CommonPrefixItem = (
  <View width={65} height={30}>
    <Image name="maxpic" width={65} height={30} />
    <Sprite name="maxeffect" width={65} height={30} />
  </View>
);
