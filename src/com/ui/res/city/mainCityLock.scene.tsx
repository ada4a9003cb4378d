import { Image, RichText, View } from '../kit.tsx';

/** On a building that the player can't enter yet. */
export const mainCityLock = (
  <View width={180} height={80}>
    <Image skin="common/city_lock.png" centerX={0} top={0} />
    <RichText name="lockTxt" left={-50} right={-50} top={48} />
  </View>
);
