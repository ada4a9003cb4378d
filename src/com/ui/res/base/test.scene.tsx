/*
 * Lays out a bare line of text, and a pop-up with a button named ok.
 */
import { Label, Page, Popup, TextButton, View } from '../kit.tsx';

export const EmptyTips = (
  <View width={300} height={200}>
    <Label name="descTxt" style="heading" centerX={0} />
  </View>
);
export const Alert = (
  <Popup title="提 示" height={300}>
    <TextButton name="ok" label="确 认" tone="yellow" bottom={40} centerX={0} />
  </Popup>
);
