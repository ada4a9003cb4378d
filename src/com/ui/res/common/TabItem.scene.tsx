import { Image, TabButton, View } from '../kit.tsx';

/** A tab that is a picture; the chosen one grows and glows. */
export const ImageTabItem = (
  <View width={120} height={110}>
    <Image name="imgSelect" skin="common/img_nation_select.png" width={120} height={110} visible={false} />
    <Image name="imgTab" anchor={0.5} x={60} y={55} />
  </View>
);

export const NoramlTabItem = (
  <View width={132} height={60}>
    <TabButton name="tabBtn" width={132} height={60} />
  </View>
);
