import { Button, grids, View } from '../kit.tsx';

const look = {
  firm: true,
  sizeGrid: grids.tab,
  stateNum: 3,
  labelSize: 24,
  labelBold: true,
  labelColors: '#d8cdb6,#d8cdb6,#50361d',
};

/** A tab of a bar that lies above its page. */
export const TabPageWItem = (
  <View width={132} height={60}>
    <Button name="tabBtn" skin="common/tab_btn.png" width={132} height={60} {...look} />
  </View>
);

/** A tab of a bar that stands beside its page. */
export const TabPageHItem = (
  <View width={62} height={120}>
    <Button name="tabBtn" skin="common/tab_2.png" width={62} height={120} {...look} />
  </View>
);
