/** Ready-made chat lines, whose pieces between the bars the receivers fill in. */
export class ChatTemplateUtil {
  /** Words that stand for something in templates, and so can't be typed. */
  static readonly replaceStrList = ['family', 'join_family'];

  /** Calls for recruits: name of the legion, and its id twice. */
  static readonly FAMILY_RECRUIT = '欢迎加入|family|军团，和我们一道，征战三国！|join_family|';

  static checkHasRepaceStr(text: string): string {
    return ChatTemplateUtil.replaceStrList.reduce((rest, word) => rest.replace(word, ''), text);
  }
}
