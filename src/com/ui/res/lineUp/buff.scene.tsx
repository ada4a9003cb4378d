import { Image, Label, Popup, PopupList, RichText, RowGround, View } from '../kit.tsx';

/** What heroes of one nation gain together. */
export const LineUpShowBuffDialog = (
  <Popup title="阵营加成" height={980}>
    <PopupList name="listBox" bottom={132} />
    <Image skin="lineup/rivals.png" centerX={0} bottom={74} />
    <Label style="strong" text="阵营克制效果—增伤+10%，命中+20%" centerX={0} bottom={36} />
  </Popup>
);

export const LineUpShowBuffItem = (
  <View width={588} height={128}>
    <RowGround name="bg" />
    <Image name="imgBuff" size={84} left={20} centerY={0} />
    <Label name="txtBuff" style="heading" left={122} top={14} />
    <RichText name="htmlDesc" style="body" left={122} top={46} width={444} height={52} wordWrap />
    <Label name="txtAttr" style="strong" left={122} bottom={12} />
  </View>
);
