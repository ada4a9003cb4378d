import { CloseHint, Dialog, Image, Sprite } from '../kit.tsx';

/** A city has fallen: its title, and then the chest that it leaves. */
export const UnlockChapterDialog = (
  <Dialog width={720} height={1280}>
    <Sprite name="bgMark" width={720} height={1280} visible={false} />
    <Image name="imgBoxOpen" centerX={0} y={540} />
    <CloseHint name="hint" centerX={0} y={900} visible={false} />
  </Dialog>
);
