import { Box, Label, Popup } from '../kit.tsx';

/** A pop-up as high as the attributes that it lists. */
export const CommonAttrTipsDialog = (
  <Popup title="属性加成" height={300}>
    <Box name="attrBox" left={50} right={50} top={100} />
    <Label name="hintTxt" style="note" centerX={0} bottom={34} />
  </Popup>
);
