import { Image, Label, View } from '../kit.tsx';

/** On a building whose system is still closed. */
export const menuCityLockView = (
  <View width={180} height={80}>
    <Image skin="common/city_lock.png" centerX={0} top={0} size={46} />
    <Label
      name="lockTxt"
      style="picture"
      fontSize={20}
      weight={800}
      color="#ff8d74"
      text="999级解锁"
      align="center"
      width={180}
      top={48}
    />
  </View>
);
