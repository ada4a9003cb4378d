/*
 * Lets the emperor pick cities and pay for the sacrifice, and lists the specialities in a second
 * popup. The city item is as high as the box called list in the first popup, 290, and three of
 * them take 570 of its width.
 */
import {
  Amount,
  Box,
  Check,
  ChosenFrame,
  fill,
  GoodsCell,
  Label,
  ListArea,
  Popup,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** Three cities for which the emperor sacrifices. */
export const FamilyPalaceWieldDialog = (
  <Popup title="祭 祀" height={640}>
    <Label name="hintTxt" style="body" centerX={0} top={96} />
    <Box name="list" left={26} right={26} top={140} height={290} />
    <Amount icon="costIcon" amount="costTxt" size={44} name="costBox" centerX={0} top={456} gap={8} height={44} />
    <TextButton name="btn" tone="yellow" size="large" label="祭 祀" centerX={0} bottom={36} />
  </Popup>
);

/**
 * An item is either empty or filled: emptyTxt lies amid the goods, so the two sets exclude each
 * other. In a filled one fiveBox and rateTxt share the middle at 228 and 230, and again just one
 * can be read.
 */
export const FamilyPalaceSpecialityItem = (
  <View width={190} height={290}>
    <RowGround />
    <ChosenFrame name="selectImg" {...fill} />
    <Label name="cityTxt" style="heading" centerX={0} top={16} />
    <GoodsCell name="goodsItem" centerX={0} top={62} />
    <Label name="goodsTxt" style="body" centerX={0} top={176} />
    <Check name="fiveBox" label="五倍产量" centerX={0} top={228} />
    <Label name="rateTxt" style="figure" centerX={0} top={230} />
    <Label name="emptyTxt" style="note" text="点击选择城池" centerX={0} top={206} />
  </View>
);

/** Every city that has something special. */
export const FamilyPalaceSpecialityPreviewDialog = (
  <Popup title="特产一栏" height={900}>
    <ListArea name="list" left={26} right={26} top={92} bottom={124} />
    <TextButton name="btn" tone="yellow" size="large" label="确 定" centerX={0} bottom={32} />
  </Popup>
);
