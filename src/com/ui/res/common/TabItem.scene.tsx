import { Button, grids, Image, View } from '../kit.tsx';

/** A tab that is a picture; the chosen one grows and glows. */
export const ImageTabItem = (
  <View width={120} height={110}>
    <Image name="imgSelect" skin="common/img_nation_select.png" width={120} height={110} visible={false} />
    <Image name="imgTab" anchorX={0.5} anchorY={0.5} x={60} y={55} />
  </View>
);

export const NoramlTabItem = (
  <View width={132} height={60}>
    <Button
      name="tabBtn"
      firm
      skin="common/tab_blue.png"
      stateNum={3}
      sizeGrid={grids.tab}
      width={132}
      height={60}
      labelSize={24}
      labelBold
    />
  </View>
);
