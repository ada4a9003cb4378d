import { Image, TextButton, View } from '../kit.tsx';

/** The badge of a subscriber: one by the year has two parts. */
export const CommonQQDiamondItem = (
  <View height={30}>
    <Image name="imgLevel" height={30} />
    <Image name="imgYear" height={30} left={34} />
  </View>
);

export const CommonQQDiamondShow = (
  <View width={420} height={100}>
    <Image name="showbg" width={420} height={100} />
    <TextButton name="buybtn" tone="yellow" size="small" right={20} centerY={0} label="开 通" />
  </View>
);
