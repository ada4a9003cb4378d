import { Label, NightPanel, RichText, View } from '../kit.tsx';

/** The rule of the chaos copy over a line-up, and whether enough heroes stand there. */
export const LineUpChaosRuleItem = (
  <View width={700} height={70}>
    <NightPanel left={0} right={0} top={0} bottom={0} />
    <RichText name="roleTxt" left={16} top={8} width={200} />
    <Label name="ruletxt" style="night" color="#ffe3a0" left={220} top={8} />
    <Label name="buffTxt" style="night" left={16} top={38} />
  </View>
);
