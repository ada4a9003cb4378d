/*
 * Shows what players say about a hero, with a field to add a remark and two votes on each row.
 */
import { Button, Field, HeroHead, Label, ListArea, Popup, RowGround, TextButton, View } from '../kit.tsx';

/**
 * The like button starts hidden and has to be shown from outside. The list ends 120 above the
 * foot, which keeps the field and the send button clear of it.
 */
export const HeroRemarkDialog = (
  <Popup title="武将评论" height={1040}>
    <HeroHead name="heroBox" left={36} top={96} />
    <Label name="heroNameTxt" style="heading" left={150} top={106} />
    <Label name="ownTxt" style="strong" left={150} top={152} maxWidth={172} />
    <Label name="descNumTxt" style="strong" left={330} top={152} />
    <TextButton name="isLikeBtn" tone="yellow" size="small" label="点 赞" right={36} top={120} visible={false} />
    <ListArea
      name="descList"
      left={26}
      right={26}
      top={210}
      bottom={120}
      empty={{ name: 'emptyTxt', text: '还没有人评论，来说两句吧！' }}
    />
    <Field name="inputChat" place={{ left: 36, width: 392, bottom: 44 }} prompt="说说这位武将…" maxChars={60} />
    <TextButton name="btnSend" tone="yellow" label="发 送" right={30} bottom={38} />
  </Popup>
);

/**
 * One picture holds three states of the button.
 */
const Vote = ({ name, right }: { name: string; right: number }) => (
  <Button name={name} skin="heroRemark/select_img2.png" stateNum={3} width={96} height={42} right={right} top={14} />
);

/**
 * The votes are 96 wide, so right 14 and 118 leave 8 between them.
 */
export const HeroRemarkItem = (
  <View width={588} height={124}>
    <RowGround />
    <Label name="playerName" style="strong" left={20} top={24} />
    <Label name="descTxt" width={540} wordWrap leading={6} left={20} top={62} height={52} />
    <Vote name="likeBtn" right={118} />
    <Vote name="noLikeBtn" right={14} />
  </View>
);
