import { textColor } from '#core/util/palette';
import { Image, Label, NightBox, View } from '../kit.tsx';

/** On a building whose system is still closed: small, as what can be entered matters more. */
export const menuCityLockView = (
  <View width={180} height={80}>
    <NightBox name="plate" centerX={0} top={24} width={138} height={36}>
      <Image skin="common/city_lock.png" left={8} top={5} size={26} />
      <Label
        name="lockTxt"
        fontSize={18}
        weight={600}
        color={textColor.onNight}
        text="999级解锁"
        left={38}
        top={8}
        overflow="visible"
      />
    </NightBox>
  </View>
);
