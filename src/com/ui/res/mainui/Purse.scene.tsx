import { Button, fill, Image, Label, NightPanel, View } from '../kit.tsx';

const Amount = ({ slot, y }: { slot: 1 | 2; y: number }) => (
  <Button name={`btnItem${slot}`} y={y} width={140} height={32}>
    <Image skin="mainui/currency_bg.png" sizeGrid="0,18,0,18" width={140} height={32} />
    <Image name={`imgItem${slot}`} x={2} y={-2} size={36} />
    <Label
      name={`item${slot}Txt`}
      style="night"
      weight={700}
      color="onNightStrong"
      left={38}
      width={72}
      align="center"
      centerY={0}
    />
    <Image name={`add${slot}`} skin="mainui/add.png" size={24} right={4} centerY={0} />
  </Button>
);

/** What the player has of two items, beside a title. Without one they stand in a row, on a ground of their own. */
export const Purse = (
  <View width={140} height={66}>
    <NightPanel name="ground" {...fill} mouseEnabled={false} visible={false} />
    <Amount slot={1} y={0} />
    <Amount slot={2} y={34} />
  </View>
);
