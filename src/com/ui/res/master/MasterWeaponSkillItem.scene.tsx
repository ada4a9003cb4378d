import { Image, Label, View } from '../kit.tsx';

/** The skill of a divine weapon. */
export const MasterWeaponSkillItem = (
  <View width={96} height={124}>
    <Image name="emptyBg" skin="common/itemBg0.png" size={96} />
    <Image name="icon" size={80} left={8} top={8} />
    <Image name="lockImg" skin="common/city_lock.png" centerX={0} top={26} visible={false} />
    <Image name="useTxt" skin="common/state_1.png" right={0} top={0} visible={false} />
    <Label name="lbLv" style="picture" fontSize={18} right={10} top={70} />
    <Label name="skillNameTxt" style="picture" centerX={0} top={98} />
  </View>
);
