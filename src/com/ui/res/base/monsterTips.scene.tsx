import { grids, Image, RichText, View } from '../kit.tsx';

/** What a monster says or can do. */
export const monsterTips = (
  <View width={300} height={110}>
    <Image name="bg" skin="common/tips_bg.png" sizeGrid={grids.bubble} left={0} right={0} top={0} bottom={0} />
    <RichText name="content" left={20} right={20} top={14} />
  </View>
);
