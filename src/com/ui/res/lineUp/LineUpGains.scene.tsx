import { Box, Button, Image, Label, View } from '../kit.tsx';

/** What the heroes of a line-up gain by each other and by their equipment. */
export const LineUpGains = (
  <View width={100} height={320}>
    <Box name="buffBox" width={100} height={116}>
      <Image name="imgBuff" size={84} centerX={0} />
      <Label name="txtBuff" style="picture" centerX={0} top={88} />
    </Box>
    <Button name="huanshow" skin="lineup/btn_halo.png" size={86} left={7} top={130}>
      <Box left={86} width={62} height={86} mouseEnabled>
        <Image name="huanimg" size={26} top={12} />
        <Label name="huanTxt" style="picture" fontSize={18} left={28} top={14} />
        <Image name="huan2img" size={26} top={46} />
        <Label name="huan2num" style="picture" fontSize={18} left={28} top={48} />
      </Box>
    </Button>
    <Button name="imgMasterHalo" skin="lineup/btn_master.png" size={86} left={7} top={230} />
  </View>
);
