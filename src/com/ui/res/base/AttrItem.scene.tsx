import { Label, View } from '../kit.tsx';

/** An attribute's name, and its value right after it. */
export const AttrItem = (
  <View width={260} height={32}>
    <Label name="txtKey" left={0} centerY={0} />
    <Label name="txtVal" style="strong" right={0} centerY={0} />
  </View>
);

/** The same on dark ground. */
export const AttrItem2 = (
  <View width={260} height={32}>
    <Label name="txtKey" style="night" left={0} centerY={0} />
    <Label name="txtVal" style="night" weight={700} right={0} centerY={0} />
  </View>
);
