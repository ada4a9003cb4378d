import { Button, Image, Label, Sprite, View } from '../kit.tsx';

/** The way into the chat, to be dragged where it doesn't disturb. */
export const menu_chat = (
  <View size={80}>
    <Button name="btnChat" skin="mainui/chat.png" anchor={0.5} x={40} y={40} size={76} />
    <Sprite name="redSpr" x={50} y={-4} size={34}>
      <Image skin="common/red_point.png" size={34} />
      <Label name="txtRedNum" style="picture" fontSize={18} align="center" width={34} y={4} />
    </Sprite>
    <Button name="qqGroup" skin="mainui/group.png" anchor={0.5} x={126} y={40} size={76} />
  </View>
);
