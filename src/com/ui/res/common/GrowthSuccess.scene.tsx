import { Box, Dialog, Image, Label, ListArea, RichText, TopInsTips, View } from '../kit.tsx';

const Side = ({ icon, name, x }: { icon: string; name: string; x: number }) => (
  <Box x={x} y={262} width={200} height={170}>
    <Box name={icon} width={200} height={120} />
    <Label name={name} style="picture" fontSize={22} centerX={0} top={132} />
  </Box>
);

/** Something has grown: how it was, how it is, and what that changes. Below the title, toasts have room. */
export const GrowthSuccessDialog = (
  <Dialog width={720} height={760}>
    <TopInsTips name="topIns" height={720} />
    <Side icon="oldIcons" name="oldTxt" x={110} />
    <Image skin="common/arrow.png" size={48} centerX={0} y={298} />
    <Side icon="newIcons" name="newTxt" x={410} />
    <ListArea name="rowBox" x={90} y={446} width={540} height={180} />
    <RichText name="noteTxt" style="picture" width={560} maxHeight={74} leading={8} align="center" centerX={0} />
  </Dialog>
);

/** What was stands below its picture, and what is below the other. */
export const GrowthSuccessItem = (
  <View width={540} height={30}>
    <Label name="nameTxt" style="picture" fontSize={22} left={20} centerY={0} />
    <Label name="oldTxt" style="picture" fontSize={22} left={160} centerY={0} />
    <Image skin="common/arrow.png" size={24} centerX={0} centerY={0} />
    <Label name="newTxt" style="picture" fontSize={22} color="goodOnNight" left={390} centerY={0} />
  </View>
);
