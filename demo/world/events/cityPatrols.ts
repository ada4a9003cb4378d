/** Somebody in the streets: who he is, what he asks, two answers, and his replies. */
export interface Question {
  readonly hero: number;
  readonly name: string;
  readonly question: string;
  readonly answers: readonly [string, string];
  readonly replies: readonly [string, string];
}

/** The people to meet, by place. Two of them are there at a time. */
export const patrols: readonly { address: number; cost: number; people: readonly Question[] }[] = [
  {
    address: 2,
    cost: 10,
    people: [
      {
        hero: 350601,
        name: '布庄掌柜',
        question: '这匹蜀锦色泽如何？有人说太艳，有人说正好，大人给评评理！',
        answers: ['艳而不俗，正合节庆', '素雅一些更显贵气'],
        replies: ['大人好眼力！这就挂到门前去。', '有理有理，我再染几匹素色的。'],
      },
      {
        hero: 460301,
        name: '游方郎中',
        question: '街口有人叫卖包治百病的神丹，大人以为该如何处置？',
        answers: ['查明药方再说', '立刻收缴，以儆效尤'],
        replies: ['稳妥！老夫愿助大人验药。', '痛快！百姓少受一回骗。'],
      },
      {
        hero: 250501,
        name: '绸缎商人',
        question: '小人的货车堵了半条街，实在过意不去，这可怎么办？',
        answers: ['派人帮忙卸货', '暂借城门空地停车'],
        replies: ['多谢大人！改日送酒上门。', '好主意，小人这就去。'],
      },
      {
        hero: 360501,
        name: '卖花姑娘',
        question: '大人，节庆用花，是桃花好，还是兰花好？',
        answers: ['桃花灼灼，宜室宜家', '兰花幽幽，君子所爱'],
        replies: ['这一枝送给大人！', '大人真是雅士。'],
      },
    ],
  },
  {
    address: 3,
    cost: 15,
    people: [
      {
        hero: 210201,
        name: '豪爽酒客',
        question: '俺与掌柜打赌，三碗不倒就免酒钱。大人来做个见证？',
        answers: ['我来见证，点到为止', '好酒之人何必赌'],
        replies: ['哈哈，大人也来一碗！', '说得俺脸红，这顿俺自己付！'],
      },
      {
        hero: 340901,
        name: '说书先生',
        question: '今日该讲火烧赤壁，还是千里走单骑？',
        answers: ['火烧赤壁', '千里走单骑'],
        replies: ['好！且听那东风起时……', '好！话说那赤兔马上……'],
      },
      {
        hero: 140801,
        name: '落魄书生',
        question: '学生囊中羞涩，愿以一计抵一餐，大人可愿听？',
        answers: ['愿闻其详', '先吃饭，再论计'],
        replies: ['大人礼贤下士，必成大业。', '一饭之恩，学生铭记在心。'],
      },
      {
        hero: 330701,
        name: '江上船家',
        question: '江面起雾，客人催着开船，开还是不开？',
        answers: ['雾散再行', '鸣锣慢行'],
        replies: ['听大人的，平安第一。', '得令！锣声一响，百船相让。'],
      },
    ],
  },
  {
    address: 4,
    cost: 20,
    people: [
      {
        hero: 110601,
        name: '打铁师傅',
        question: '炉火正旺，是先打农具，还是先打兵器？',
        answers: ['春耕在即，先打农具', '兵者国之大事'],
        replies: ['百姓有福了！', '明白，三日之内交货。'],
      },
      {
        hero: 260801,
        name: '机关巧匠',
        question: '我造了只会飞的木鸢，却总往左偏，大人看是何故？',
        answers: ['右翼略重', '尾羽不正'],
        replies: ['果然！削去一分便平了。', '一语点醒梦中人！'],
      },
      {
        hero: 120401,
        name: '守城校尉',
        question: '换防时总有片刻空虚，末将该如何安排？',
        answers: ['两班重叠一刻', '加设暗哨'],
        replies: ['滴水不漏，末将领命！', '妙，贼人防不胜防。'],
      },
      {
        hero: 330401,
        name: '习武少女',
        question: '他们说女子不能守城，大人怎么看？',
        answers: ['巾帼不让须眉', '比试一场便知'],
        replies: ['多谢大人！我这就去报名。', '好！谁敢与我一战？'],
      },
    ],
  },
];
