import { PopupGround, View } from '../kit.tsx';

/** The frame of pop-ups for those that code puts together. */
export const CommonBgFrame = (
  <View width={640} height={420}>
    <PopupGround />
  </View>
);
