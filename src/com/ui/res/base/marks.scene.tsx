import { Image, View } from '../kit.tsx';

/** On what has something to claim or to do. */
export const RedPoint = (
  <View size={30}>
    <Image skin="common/red_point.png" />
  </View>
);

/** On a system that the player hasn't looked at yet. */
export const NewTips = (
  <View width={48} height={30}>
    <Image skin="login/new.png" />
  </View>
);
