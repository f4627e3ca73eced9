/*
 * Describes the stone money of an island in three independent versions, A1, B1 and C2, gathered in
 * one typed object that importers read as data. All three build on the same two ideas, that a
 * large stone changes owner without moving and that one on the seabed still counts, and B1 and C2
 * go on to compare it with modern banking. Within a level the text comes first and the questions
 * test it, often by quoting or rewording a sentence. The levels present differ from piece to
 * piece, and here A2, B2 and C1 are absent, so code must not assume that a given key exists.
 */
import type { Piece } from "../piece";

/**
 * Questions come in three forms, told apart by the fields they have. One with "right", "wrong" and
 * "because" is a choice with an explanation; one with "says" is open, with points an answer may
 * make; one with "ask" alone has no stored answer, and ends the B1 and C2 lists. The points in
 * "says" are not all required: the last A1 question wants one or two things and lists three.
 * Distances must agree too, as B1 writes about 400 kilometres in figures and C2 spells it out. The
 * C2 question about the captain's stones stands in the text and the list with identical wording.
 */
export const stoneMoney: Piece = {
  id: "stone-money",
  kind: "article",
  category: "money_basics",
  subjects: ["money", "islands", "history", "trust", "stones"],
  levels: {
    A1: {
      title: "Money as big as a car",
      teaser: "You can't put this money in your bag.",
      text: `
        Yap is a small island in the Pacific.
        雅浦是太平洋上的一个小岛。
        In the shops, people pay with dollars.
        在商店里，人们用美元付钱。
        ? Can you pay with stones in the shops?
        But they have an old kind of money, too.
        不过他们还有一种古老的钱。
        It is made of stone.
        它是石头做的。
        > What do you have in your bag today?
        > 你今天包里有什么？
        < I have my phone, my keys and an apple.

        The stones are round, with a hole in the middle.
        石头是圆的，中间有个洞。
        Some are small, but some are taller than a man!
        有些很小，可是有些比人还高！
        ? How big are the stones?
        Nobody can carry them home.
        没有人能把它们搬回家。
        ? Why do the big stones stay in their place?

        So the big stones stay in their place.
        所以大石头就留在原地。
        When a man gives his stone to a friend, it doesn't move.
        一个人把石头送给朋友时，石头并不动。
        He only says that it is his friend's stone now.
        他只是说，现在这是他朋友的石头了。
        Everybody on the island knows it.
        岛上的人都知道。
        > Do you pay with money or with your phone?
        > 你付钱用现金还是手机？
        < I always use my phone.

        One stone is at the bottom of the sea.
        有一块石头在海底。
        Nobody can see it.
        没有人看得见它。
        It is still good money.
        它照样能当钱用。
        > Is it good to have money in the sea?
        > 钱在海底，这样好吗？
        < Yes, because nobody can take it away.
      `,
      questions: [
        {
          ask: "What do the stones look like?",
          right: "They are round and have a hole.",
          wrong: ["They are small and yellow.", "They are long and have a name on them."],
          because: "They are round, with a hole in the middle.",
        },
        {
          ask: "What happens when a big stone has a new owner?",
          right: "It stays where it is.",
          wrong: ["The new owner carries it home.", "It goes into the sea."],
          because: "It is too heavy, so people only say whose stone it is.",
        },
        {
          ask: "Why is this money strange? Write one or two things.",
          says: ["it is made of stone", "it is very big and heavy", "one stone is in the sea"],
        },
      ],
    },
    B1: {
      title: "The coin at the bottom of the sea",
      teaser: "A family on the island of Yap was rich, although nobody had seen its money for generations.",
      text: `
        Imagine that you could see all the money of your village on an evening walk.
        想象一下，傍晚散个步，就能看见全村所有的钱。
        On Yap, an island in the western Pacific, this is still possible.
        在西太平洋的雅浦岛上，今天还可以这样。
        Big round stones with a hole in the middle stand next to paths and houses, covered with moss.
        路边和屋旁立着中间有洞的大圆石，上面长满了青苔。
        They are called rai, and they are money.
        它们叫“拉伊”，是钱。
        > What would change if everybody could see your money?
        > 如果人人都能看见你的钱，会有什么变化？

        The stone doesn't come from Yap.
        这种石头并不产自雅浦。
        Men used to sail about 400 kilometres to the islands of Palau, where they cut it with simple tools.
        从前，男人们要航行大约四百公里到帕劳群岛，用简单的工具把它凿出来。
        ? Where do the stones come from?
        Then they brought it home across the open sea, and not everybody returned.
        然后再穿过大海运回家，并不是每个人都能回来。
        The more dangerous the journey had been, the more a stone was worth.
        旅途越危险，石头就越值钱。
        ? Why was one stone worth more than another?
        > Do you own something that is valuable because of its story?
        > 你有没有什么东西，因为背后的故事而珍贵？

        The largest ones weigh as much as a car or more, so moving them would be madness.
        最大的石头比一辆汽车还重，搬动它们简直是发疯。
        ? How heavy are the largest stones?
        Luckily, it isn't necessary.
        幸好没有必要。
        When a stone changes hands, because of a marriage, for example, the village is told who owns it now.
        石头换主人的时候，比如因为一桩婚事，只要告诉全村现在它归谁就行了。
        The stone itself stays where it has always been.
        石头本身还留在老地方。
        > How do people in your family remember who owns what?
        > 你们家的人怎么记住什么东西是谁的？

        One family was famous for a stone that nobody alive had ever seen.
        有一家人因一块石头而出名，可是活着的人谁也没见过它。
        Long ago it had sunk in a storm on the way home.
        很久以前，它在回家途中的一场暴风雨里沉了下去。
        The sailors all agreed that it was large and beautiful, and that its owner was not to blame.
        水手们都说它又大又漂亮，而且这不能怪它的主人。
        So the village decided that it still counted.
        于是村里决定，它仍然算数。
        > Would you have accepted a stone that you can't see?
        > 看不见的石头，你会收吗？

        It sounds like a fairy tale until you look at your bank account.
        这听起来像童话，直到你看看自己的银行账户。
        You have never seen that money either.
        那些钱你也从没见过。
        It is a number in a list, and it works because everybody believes the list.
        它只是账本上的一个数字，之所以管用，是因为大家都相信这个账本。
        ? Why does the money in a bank work?
        > When did you last pay with coins?
        > 你上次用硬币付钱是什么时候？
      `,
      questions: [
        {
          ask: "What made a stone more valuable?",
          right: "A dangerous journey",
          wrong: ["A larger hole in the middle", "A place close to the sea"],
          because: "The more dangerous the journey had been, the more the stone was worth.",
        },
        {
          ask: "Why did the sunken stone still count as money?",
          right: "The village agreed that it did.",
          wrong: ["The family could dive for it.", "It was cut from better stone."],
          because: "The sailors said how fine it was, and the village believed them.",
        },
        {
          ask: "How is the money in a bank account like the stone in the sea?",
          says: ["you can't see it", "it works because people believe in it"],
        },
        { ask: "What would you use as money if there were no coins and no banks?" },
      ],
    },
    C2: {
      title: "A fortune nobody has laid eyes on",
      teaser: "What a boulder on the seabed can tell you about the number on your bank statement.",
      text: `
        Of all the places to keep one's savings, the floor of the Pacific Ocean must rank among the least convenient.
        在所有存放积蓄的地方里，太平洋海底想必是最不方便的之一。
        Yet an American traveller who visited the island of Yap in 1903 was told of a family whose considerable wealth lay exactly there, and had lain there for two or three generations, without anyone thinking the family a penny the poorer for it.
        然而 1903 年，一位美国旅行者到访雅浦岛时听说，有一家人可观的财富正放在那里，而且已经放了两三代，谁也不觉得这家人因此穷了半分。
        > Where would you hide something that nobody must ever find?
        > 有样东西绝不能让人找到，你会藏在哪里？

        The wealth in question was a stone.
        这笔财富是一块石头。
        The money of Yap, or at any rate the money that matters on solemn occasions, consists of limestone discs with a hole through the middle.
        雅浦的钱，至少是庄重场合用的钱，是一种中间穿孔的石灰岩圆盘。
        Some are no bigger than a saucer, others a good deal taller than the people who own them.
        有的不过茶碟大小，有的比主人高出一大截。
        ? How big are the stones?
        > What would you buy with a coin that is taller than you?
        > 用一枚比你还高的硬币，你会买什么？
        The island has no limestone of its own.
        岛上并没有石灰岩。
        Crews had to fetch it from Palau, some four hundred kilometres away, by canoe and raft, at the mercy of the weather.
        船员们得划着独木舟、拖着木筏，到约四百公里外的帕劳去取，一路听天由命。
        ? Where does the limestone come from?
        > Which everyday object would be precious if it had to cross an ocean by canoe?
        > 哪样日常用品要是得靠独木舟漂洋过海，就会变得珍贵？

        What a disc was worth depended less on its girth than on its biography: who had cut it, who had carried it, who had failed to come back.
        一块石盘值多少，与其说看它的大小，不如说看它的身世：谁凿的，谁运的，谁没能回来。
        When an enterprising sea captain began to ship stones by the hundred towards the end of the nineteenth century, using iron tools and a proper vessel, the islanders took them, but prized them rather less.
        十九世纪末，一位精明的船长用铁制工具和像样的船，成百地运来石头，岛民收是收了，却没那么看重。
        Nobody, after all, had suffered or sung for them.
        毕竟，没有人为它们吃过苦、唱过歌。
        ? Why were the captain's stones worth less to the islanders?
        > Do you value things more when they were hard to get?
        > 来之不易的东西，你会更珍惜吗？

        The grandest specimens, weighing several tonnes, were spent without ever being shifted.
        最气派的那些重达好几吨，花出去的时候却从来不用挪动。
        A stone might pay for a canoe or seal a marriage while it went on leaning against the same palm tree.
        一块石头可以买下一条船，或者定下一门亲事，自己却照旧靠着同一棵棕榈树。
        All that moved was the common knowledge of whose it was.
        动的只是大家心里对它归谁的那份共识。
        > What do all your neighbours know without ever having written it down?
        > 有什么事，你的邻居们从没写下来，却人人都知道？

        Once this is granted, the stone on the seabed ceases to be a curiosity and becomes a matter of logic.
        一旦承认这一点，海底那块石头就不再是奇谈，而是顺理成章的事。
        It had gone down in a storm on the voyage home, and the survivors testified to its size, its quality and the blamelessness of its owner.
        它在返航途中的暴风雨里沉没，幸存者为它的大小、成色和主人的清白作了证。
        If one never has to touch a coin in order to spend it, what difference do a few hundred feet of water make?
        既然花一枚硬币根本不需要碰到它，隔着几百英尺海水又有什么关系呢？
        > Was it generous to count a stone on the seabed, or simply logical?
        > 海底的石头也照样算数，这是慷慨，还是只是讲逻辑？

        Economists have been fond of the story ever since, not because it is exotic but because it isn't.
        从那以后，经济学家一直钟爱这个故事，不是因为它奇异，而恰恰是因为它并不奇异。
        In the vaults of central banks, bars of gold have changed owners merely by having another label stuck on them.
        在中央银行的金库里，金条换主人，有时只是换贴一张标签。
        Your salary, in all likelihood, has never been anything but a rumour among computers.
        而你的工资，多半从来就只是电脑之间的一则传闻。
        > When did money last feel real to you?
        > 钱上一次让你觉得真实，是什么时候？

        It is a rumour that everyone has agreed to believe, and that, on dry land as under water, is the whole trick.
        只是这则传闻，人人都说好了要相信；无论在陆地上还是在水底，全部的诀窍就在这里。
        > Would you say that money is a thing or a promise?
        > 你说钱是一件东西，还是一个承诺？
      `,
      questions: [
        {
          ask: "Why were the captain's stones worth less to the islanders?",
          right: "They had been obtained without hardship.",
          wrong: ["They were smaller than the old ones.", "They came from a different island."],
          because: "The value lay in a stone's history, and nobody had suffered for these.",
        },
        {
          ask: "Why does the article mention the gold of central banks?",
          right: "It also changes owners without really going anywhere.",
          wrong: [
            "It is kept far safer than the stones of Yap.",
            "It replaced the stones as soon as banks reached the island.",
          ],
          because: "A new label is enough, just as common knowledge was on Yap.",
        },
        {
          ask: "In what way was it logical to accept a stone that lay on the seabed?",
          says: ["stones were spent without being moved anyway", "all that mattered was that people knew the owner"],
        },
        { ask: "What else in everyday life works only because everybody believes in it?" },
      ],
    },
  },
};
