/*
 * Sets a number field of at most seven characters between three buttons that lower it and three
 * that raise it.
 */
import { HBox, NightBox, TextButton, TextInput, View } from '../kit.tsx';

/**
 * The defaults stand before the spread, so a caller can override them. Six steps of 58, the
 * field's 90 and six gaps of 6 make 474, the view's width.
 */
const Step = (attributes: Parameters<typeof TextButton>[0]) => <TextButton size="small" width={58} {...attributes} />;

/** The ends on the outside, steps of ten, then steps of one. */
export const CountPicker = (
  <View width={474} height={50}>
    <HBox gap={6}>
      <Step name="btnDel_min" label="最小" />
      <Step name="btnDel_10" label="-10" />
      <Step name="btnDel" label="-1" />
      <NightBox width={90} height={50}>
        <TextInput
          name="inputNum"
          left={4}
          right={4}
          top={0}
          bottom={0}
          fontSize={22}
          bold
          color="#fff6e3"
          align="center"
          maxChars={7}
        />
      </NightBox>
      <Step name="btnAdd" label="+1" />
      <Step name="btnAdd_10" label="+10" />
      <Step name="btnAdd_max" label="最大" />
    </HBox>
  </View>
);
