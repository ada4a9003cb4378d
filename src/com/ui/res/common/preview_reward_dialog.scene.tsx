import { Label, ListArea, NightPanel, Popup, TextButton } from '../kit.tsx';

/** What is to be had, or was. */
export const preview_reward_dialog = (
  <Popup title="奖励预览" height={748}>
    <Label name="noteTxt" style="note" text="可获得以下奖励" centerX={0} top={96} />
    <NightPanel left={30} right={30} top={132} bottom={124} />
    <ListArea name="rewardBox" left={62} right={62} top={152} bottom={144} />
    <TextButton name="okBtn" tone="yellow" label="确 认" centerX={0} bottom={36} />
  </Popup>
);
