import { Box, Image, Popup, RowGround, View } from '../kit.tsx';

/** Four ways to grow that all heroes have a part in. */
export const CheerTypeDialog = (
  <Popup title="助 威" height={700}>
    <Box name="list" left={34} right={34} top={108} height={560} />
  </Popup>
);

export const CheerTypeItem = (
  <View width={278} height={268}>
    <RowGround />
    <Image name="imgIcon" centerX={0} top={26} />
    <Image name="imgTitle" centerX={0} bottom={26} />
    <Image name="imgLock" skin="common/city_lock.png" right={16} top={16} />
  </View>
);
