import { BubblePanel, fill, RichText, View } from '../kit.tsx';

/** What a monster says or can do. */
export const monsterTips = (
  <View width={300} height={110}>
    <BubblePanel name="bg" {...fill} />
    <RichText name="content" left={20} right={20} top={14} />
  </View>
);
