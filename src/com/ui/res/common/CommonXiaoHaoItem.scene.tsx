import { AddButton, Image, Label, NightPanel, View } from '../kit.tsx';

/** What an action costs and how much of it the player has; the sign leads to more. */
export const CommonXiaoHaoItem = (
  <View width={210} height={44}>
    <NightPanel left={18} right={18} top={4} bottom={4} />
    <Image name="costIcon" size={44} left={0} />
    <Label name="valTxt" style="night" weight={700} left={46} right={44} centerY={0} align="center" />
    <AddButton name="addBtn" size={40} right={0} centerY={0} />
  </View>
);
