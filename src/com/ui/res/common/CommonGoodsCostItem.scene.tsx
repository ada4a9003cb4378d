import { Image, Label, RichText, View } from '../kit.tsx';

/** What something costs, as a text with an icon in it. */
export const CommonGoodsCostItem = (
  <View width={200} height={32}>
    <RichText name="costTxt" left={0} right={0} centerY={0} align="center" />
  </View>
);

export const CommonGoodsCostItem2 = (
  <View width={200} height={32}>
    <Label name="costTxt" style="strong" left={0} right={0} centerY={0} align="center" />
  </View>
);

/** The cost beside what the player has. */
export const CommonGoodsCostItem3 = (
  <View width={260} height={40}>
    <Image name="icon" size={36} left={0} centerY={0} />
    <Label name="haveTxt" style="strong" left={44} centerY={0} />
    <Label name="costTxt" style="strong" right={0} centerY={0} />
  </View>
);
