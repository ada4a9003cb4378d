import { Image, View } from '../kit.tsx';

/** The guide's hand; its finger tip is the view's place. */
export const HandEff = (
  <View size={100}>
    <Image name="fingerIcon" skin="common/guide_1.png" />
  </View>
);
