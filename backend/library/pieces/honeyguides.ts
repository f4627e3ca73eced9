/*
 * Describes how wild honeyguides and people find bees' nests together, at A1, B1 and C1, with A2
 * and B2 left out. The tellings share one core, which the questions rely on: the bird knows the
 * place, people open the tree, people take the honey and the bird gets the wax. From there they
 * widen, as B1 adds the special call and the loudspeaker test, and C1 adds the Hadza whistle and
 * the decline of the custom. A change to who does what would touch the text, the right answers and
 * the wrong ones at all three levels.
 */
import type { Piece } from "../piece";

/**
 * Two figures from the sound test are easy to mix up. At C1 the bird turns up twice as often with
 * the right call, while the odds of going home with honey triple; B1 gives only the second figure,
 * as a threefold chance of finding a nest. Making both numbers equal would break that distinction.
 * Wrong answers are often true parts put together the wrong way, such as “The bird drives off the
 * bees, and people find the tree”, so check them against the text after any edit. The last says at
 * C1 follows a chain: sugar from a shop, no more calling, then no more birds.
 */
export const honeyguides: Piece = {
  id: "honeyguides",
  kind: "article",
  category: "nature_and_animals",
  subjects: ["birds", "honey", "bees", "Africa", "friendship", "nature"],
  levels: {
    A1: {
      title: "The bird that helps people",
      teaser: "It knows where the honey is, but it can't get it alone.",
      text: `
        In Africa there is a small brown bird.
        非洲有一种棕色的小鸟。
        It loves the wax from a bees' nest.
        它最爱吃蜂巢里的蜡。
        ? Why does the bird want the nest?
        But the nest is in a tree, and the bees are angry.
        可是蜂巢在树里，蜜蜂又很凶。
        ? Where is the bees' nest?
        > Do you like honey?
        > 你喜欢蜂蜜吗？
        < Yes, I put it in my tea.

        So the bird looks for a friend.
        于是小鸟去找朋友。
        It finds a man and sings to him.
        它找到一个人，对着他叫。
        It flies to a tree, waits for him and sings again.
        它飞到一棵树上，等他过来，再叫。
        The man follows the bird.
        那个人跟着小鸟走。
        > Do you walk a lot?
        > 你走路多吗？
        < Yes, I walk in the park every day.

        Now they are at the nest.
        现在他们到了蜂巢旁边。
        The man makes a fire, and the bees go away.
        那个人生起火，蜜蜂就飞走了。
        He opens the tree and takes the honey.
        他打开树洞，取走蜂蜜。
        ? What does the man get?
        The bird gets the wax.
        小鸟得到了蜡。
        Everybody is happy, but not the bees.
        大家都高兴，只有蜜蜂不高兴。
        > Which animal is your friend?
        > 哪种动物是你的朋友？
        < My neighbour's old dog.
      `,
      questions: [
        {
          ask: "What does the bird like?",
          right: "The wax",
          wrong: ["The fire", "The bees"],
          because: "The man takes the honey, and the bird gets the wax.",
        },
        {
          ask: "What does the bird do when it finds a man?",
          right: "It sings to him.",
          wrong: ["It flies away.", "It sits on his hand."],
          because: "It sings, flies to a tree and waits for him.",
        },
        {
          ask: "How does the man help the bird?",
          says: ["he makes a fire", "he opens the tree"],
        },
      ],
    },
    B1: {
      title: "Follow that bird",
      teaser: "In parts of Africa, people and wild birds go looking for honey together. They even have a word for it.",
      text: `
        Some of the best teams in the world have never signed a contract.
        世界上有些最好的搭档，从来没签过合同。
        One of them goes to work in the forests of northern Mozambique.
        其中一对就在莫桑比克北部的森林里工作。
        It consists of a man with an axe and a small brown bird.
        它由一个拿斧头的人和一只棕色小鸟组成。
        > Who is the best partner that you have ever worked with?
        > 和你合作过的人里，谁是最好的搭档？

        The bird is called a honeyguide, and it does what its name says.
        这种鸟叫导蜜鸟，名副其实。
        It knows every bees' nest in the area, but it can't open a tree, and it doesn't enjoy being stung.
        它知道附近每一个蜂巢，可是打不开树干，也不喜欢被蜇。
        ? Why does the bird need people?
        People can do both jobs, since they have tools and smoke, but they don't know where to look.
        人有工具和烟，这两件事都能办，可是不知道去哪里找。
        ? Why do people need the bird?
        > What are you bad at finding?
        > 你最不会找什么？

        So the bird calls, flies a little way and waits until its partner has caught up.
        于是鸟叫几声，飞一小段，等搭档跟上来。
        Afterwards the people take the honey and leave the wax, which almost no other animal likes.
        之后，人拿走蜂蜜，留下几乎没有别的动物爱吃的蜂蜡。
        ? Who gets the honey, and who gets the wax?
        > Is there something that you love and others leave on the plate?
        > 有没有什么东西别人剩在盘子里，你却很爱吃？

        What is really astonishing is that the invitation works in both directions.
        真正令人惊讶的是，双方都可以发出邀请。
        The honey hunters there have a special call, a long “brrr” followed by a short “hm”.
        那里的采蜜人有一种特别的叫声：长长的“brrr”，接着一声短促的“hm”。
        ? What does the call of the honey hunters sound like?
        Scientists walked through the forest with a loudspeaker and tried different sounds.
        科学家带着扩音器走进森林，试了不同的声音。
        With the right call, the chance of finding a nest was three times as high.
        用对了叫声，找到蜂巢的机会就是平时的三倍。
        > How do you call your friends when they are far away?
        > 朋友离得远的时候，你怎么叫他们？

        Nobody has trained these birds.
        没有人训练过这些鸟。
        They are wild, and they can't even learn it from their parents, because they grow up in the nests of other birds.
        它们是野生的，连父母也没法教它们，因为它们是在别的鸟巢里长大的。
        ? Why can't the birds learn the call from their parents?
        How a young honeyguide finds out what “brrr-hm” means is still an open question.
        小导蜜鸟是怎么知道“brrr-hm”是什么意思的，至今还没有答案。
        > What did you learn without a teacher?
        > 你有什么是没有老师教就学会的？
      `,
      questions: [
        {
          ask: "Why does the bird need people?",
          right: "It can't open the tree.",
          wrong: ["It can't find the bees.", "It can't fly very far."],
          because: "It knows where the nests are, but people have the tools and the smoke.",
        },
        {
          ask: "What did the scientists find out with the loudspeaker?",
          right: "The special call really brings success.",
          wrong: ["The birds come to any loud sound.", "The bees are afraid of the call."],
          because: "With the right call, people found a nest three times as often.",
        },
        {
          ask: "Why is it a mystery how young birds learn the call?",
          says: ["nobody trains them", "they don't grow up with their parents"],
        },
        { ask: "Which animal would you like to be able to talk to?" },
      ],
    },
    C1: {
      title: "A contract without a lawyer",
      teaser:
        "For longer than anyone can remember, a wild bird and its human partners have kept their word to each other.",
      text: `
        There are perhaps a handful of wild animals on earth that will seek out a human being in order to do business.
        世界上会主动找人谈生意的野生动物，恐怕屈指可数。
        The greater honeyguide, which lives in much of Africa, is the most businesslike of them all.
        大导蜜鸟生活在非洲许多地方，是其中最有生意头脑的。
        > With which animal would you go into business?
        > 你愿意和哪种动物合伙做生意？

        It is a plain bird with a most unusual appetite: it lives, to a surprisingly large extent, on beeswax.
        它其貌不扬，胃口却很特别：它在很大程度上靠蜂蜡为生。
        Its problem is that wax comes wrapped in a hollow tree and several thousand furious bees.
        它的难题是，蜂蜡外面裹着一棵空心树和几千只愤怒的蜜蜂。
        What it lacks is an axe, a fire and a thick skin, and so it goes looking for somebody who has all three.
        它缺的是一把斧头、一堆火和一层厚皮，于是它去找一个三样都有的人。
        ? Why does the bird need people?
        > What do you need other people for?
        > 什么事你需要别人帮忙？

        Once it has found a suitable party, it chatters at him from a branch until he gets up.
        一旦找到合适的对象，它就在枝头冲他叽叽喳喳，直到他站起来。
        Then it flits ahead from tree to tree, with the white in its tail as a signal, and falls silent when they have arrived.
        然后它从一棵树飞到另一棵树，用尾巴上的白色做信号，到了地方就不出声了。
        ? How does the bird show the way?
        The hunter smokes out the bees, chops open the trunk, and leaves the combs on the ground.
        采蜜人用烟把蜜蜂熏走，劈开树干，把蜂巢片留在地上。
        > What would make you follow a stranger into a forest?
        > 什么会让你跟着一个陌生人走进森林？

        None of this would surprise the Yao of northern Mozambique, who have a form of words for opening negotiations.
        莫桑比克北部的尧族人对此毫不惊奇，他们有一套专门用来开始谈判的“话”。
        It is a rolling trill followed by a grunt, “brrr-hm”, and they learned it from their fathers.
        那是一串颤音，接着一声咕哝，“brrr-hm”，是父亲教给他们的。
        When a team of biologists played recordings of it in the bush, a honeyguide turned up twice as often as it did for other sounds.
        一队生物学家在丛林里播放这种录音，导蜜鸟出现的次数是播放其他声音时的两倍。
        The odds of going home with honey tripled.
        带着蜂蜜回家的几率则是三倍。
        > Which sound do you always react to?
        > 哪种声音你听到一定会有反应？

        In Tanzania, a thousand kilometres away, the Hadza whistle instead, and the birds there prefer the whistle.
        在一千公里外的坦桑尼亚，哈扎人用的是口哨，那里的鸟也更喜欢口哨。
        Each side, in other words, has learned to speak the other's dialect.
        换句话说，双方都学会了对方的方言。
        > Does your own language sound different in another town?
        > 你的母语在另一个城市听起来不一样吗？

        How the birds manage this is anything but obvious.
        这些鸟是怎么做到的，一点也不清楚。
        They can't have it from their parents, for the honeyguide, like the cuckoo, lays its eggs in other birds' nests and leaves the upbringing to strangers.
        不可能是父母教的，因为导蜜鸟和杜鹃一样，把蛋下在别的鸟巢里，把养育的事交给陌生人。
        ? Who raises the young honeyguides?
        Somewhere between leaving the nest and its first shared breakfast, each generation works it out afresh.
        从离巢到第一次共享早餐之间的某个时候，每一代都自己重新摸索出来。

        It is an agreement that nobody drew up and either party could break at any time.
        这份协议没有人起草，任何一方都可以随时毁约。
        It has outlasted kingdoms, currencies and any number of solemn treaties.
        它比许多王国、货币和数不清的庄严条约都长寿。
        Where sugar can be had from a shop, however, people stop calling, and after a while the birds stop coming.
        可是在商店里能买到糖的地方，人们不再呼唤，过些时候，鸟也就不来了。
        > Which old skill would you like to keep alive?
        > 你希望把哪种古老的技艺保留下去？
      `,
      questions: [
        {
          ask: "What does each side contribute?",
          right: "The bird knows the place, and people open the nest.",
          wrong: [
            "The bird drives off the bees, and people find the tree.",
            "The bird opens the nest, and people bring the wax.",
          ],
          because: "The bird lacks an axe, a fire and a thick skin, but it knows where the bees live.",
        },
        {
          ask: "What does the example of the Hadza show?",
          right: "The birds know the call of their own region.",
          wrong: ["The birds only react to whistling.", "The Hadza learned their call from the Yao."],
          because: "In Tanzania people whistle, and the birds there prefer the whistle.",
        },
        {
          ask: "Why may this partnership come to an end in some places?",
          says: ["people can buy sugar", "nobody calls the birds any more"],
        },
        { ask: "Is there an agreement in your life that was never written down?" },
      ],
    },
  },
};
