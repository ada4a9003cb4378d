import { Box, Check, Label, ListArea, Page, PaperPanel, TextButton, View } from '../kit.tsx';

const panel = { left: 72, right: 14, top: 108, bottom: 132 };

/** Pages with their tabs at the left edge. */
export const EquipDialog = (
  <Page title="装 备">
    <PaperPanel {...panel} />
    <ListArea name="tabBox" left={12} top={132} bottom={148} width={62} />
    <Box name="viewBox" {...panel} />
  </Page>
);

/** Everything that heroes wear and that lies in the bag. */
export const EquipListView = (
  <View width={634} height={1040} top={0} bottom={0}>
    <ListArea name="listBox" left={23} right={23} top={24} bottom={84} empty="emptyTips" />
    <Check name="check" label="隐藏已穿戴" left={30} bottom={28} />
    <TextButton name="shopBtn" size="small" label="商 店" centerX={0} bottom={20} visible={false} />
    <Label name="countTxt" style="note" right={30} bottom={36} />
  </View>
);
