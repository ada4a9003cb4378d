import {
  Box,
  Button,
  grids,
  Image,
  Label,
  ListArea,
  Popup,
  RichText,
  RowGround,
  Sprite,
  TextButton,
  View,
} from '../kit.tsx';

/** Buttons for what wants the player's attention now. */
export const MenuSystemTipsView = (
  <View width={400} height={200}>
    <Box name="list" width={400} height={200} />
  </View>
);

/** Close enough for four of them to stand between the smithy and the shop. */
export const MenuSystemTipsItem = (
  <View width={76} height={90}>
    <Button name="btn" anchor={0.5} x={38} y={45} size={84} />
    <Image
      name="timeBg"
      skin="mainui/time_bg.png"
      sizeGrid={grids.bar}
      x={-6}
      y={83}
      width={88}
      height={22}
      visible={false}
      mouseEnabled={false}
    />
    <Label name="timeTxt" style="note" color="goodOnNight" weight={700} align="center" x={-6} y={82} width={88} />
  </View>
);

/** Who has challenged the player, and how it went. */
export const MenuSystemTipsLogDialog = (
  <Popup title="挑战记录" height={780}>
    <ListArea name="list" left={26} right={26} top={100} bottom={136} empty="tipsNull" />
    <TextButton name="delBtn" label="知道了" left={110} bottom={52} />
    <TextButton name="goBtn" tone="yellow" label="前 往" right={110} bottom={52} />
  </Popup>
);

export const MenuSystemTipsLogItem = (
  <View width={588} height={130}>
    <RowGround />
    <Sprite name="hero" x={18} y={17} size={96} />
    <RichText name="descHtml" left={134} top={20} width={434} height={96} leading={8} />
  </View>
);
