import {
  Box,
  ClaimedStamp,
  Image,
  Label,
  ListArea,
  NightPanel,
  PaperPanel,
  Popup,
  RichText,
  Shade,
  TextButton,
  View,
} from '../kit.tsx';

/** A hero to wish for, or a place for one. */
export const LotteryWishHeroItem = (
  <View width={96} height={124}>
    <Box name="heroBox" size={96} />
    <Image name="imgAdd" skin="common/add.png" size={44} left={26} top={26} />
    <Shade name="imgGray" size={96} alpha={0.6} />
    <Image name="imgSelected" skin="lottery/img_selected.png" size={40} left={28} top={28} />
    <ClaimedStamp name="imgGet" width={88} left={4} top={18} />
    <Label name="txtName" style="picture" fontSize={18} centerX={0} top={100} />
  </View>
);

/**
 * The wish list of a way of recruiting, and everybody who can be on it. The button lies above those of the tavern behind
 * it: whoever taps once too often draws nobody.
 */
export const LotteryWishDialog = (
  <Popup title="心愿单" height={1010}>
    <NightPanel left={30} right={30} top={94} height={150} />
    <Box name="wishListBox" left={30} right={30} top={106} height={130} />
    <Box name="nationBox" left={64} top={252} width={516} height={58} />
    <PaperPanel name="paper" left={24} right={24} top={308} bottom={194} />
    <ListArea name="heroListBox" left={74} right={50} top={332} bottom={212} />
    <TextButton name="btnOk" tone="yellow" label="保 存" centerX={0} bottom={116} />
    <RichText name="htmlDesc" width={560} height={64} align="center" centerX={0} bottom={34} />
  </Popup>
);
