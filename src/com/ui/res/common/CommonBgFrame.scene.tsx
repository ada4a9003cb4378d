import { grids, Image, View } from '../kit.tsx';

/** The frame of pop-ups for those that code puts together. */
export const CommonBgFrame = (
  <View width={640} height={420}>
    <Image skin="common2/top_panel_bg_notitle_2.png" sizeGrid={grids.popup} left={0} right={0} top={0} bottom={0} />
  </View>
);
