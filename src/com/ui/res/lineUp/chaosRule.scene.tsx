import { fill, Label, NightPanel, RichText, View } from '../kit.tsx';

/** The rule of the chaos copy over a line-up, and whether enough heroes stand there. */
export const LineUpChaosRuleItem = (
  <View width={700} height={70}>
    <NightPanel {...fill} />
    <RichText name="roleTxt" left={16} top={8} width={200} />
    <Label name="ruletxt" style="night" color="gold" left={220} top={8} />
    <Label name="buffTxt" style="night" left={16} top={38} />
  </View>
);
