/*
 * Provides an article on how a heavy city stands on wooden piles in soft mud, told at levels A1,
 * A2 and B2. As the level rises the explanation becomes more exact: A1 says the wood is still
 * strong because there is almost no air, and B2 adds that some bacteria manage without air, so the
 * wood does decay, very slowly. The B2 questions rest on that finer version, which is why text and
 * questions can't be exchanged between levels. B1 and C1 have no entry here. Everything is
 * constant data checked against Piece at compile time.
 */
import type { Piece } from "../piece";

/**
 * Figures recur in different forms, so a correction has to be carried through the levels and into
 * both languages. The bridge that needs "about 12,000 trees" at A2 rests on "some twelve thousand"
 * at B2, and the Chinese lines write 一万二千. The bridge dates from 1591, more than 400 years back,
 * which the reader question about a building still standing in 400 years echoes. Some ? lines
 * share their wording with a later ask, such as "Why is the old wood still strong?" at A2, so
 * rewording one leaves the two out of step. A backtick or a dollar sign before a brace inside text
 * would need escaping.
 */
export const venice: Piece = {
  id: "venice",
  kind: "article",
  category: "places_and_geography",
  subjects: ["cities", "travel", "Italy", "water", "building", "trees"],
  levels: {
    A1: {
      title: "A city on trees",
      teaser: "There are no cars in Venice. And under the houses there is a forest.",
      text: `
        Venice is a city in the sea.
        威尼斯是一座海上城市。
        It has many small islands and more than 400 bridges.
        它有许多小岛和四百多座桥。
        ? How many bridges does Venice have?
        There are no cars there.
        那里没有汽车。
        People walk or take a boat.
        人们走路，或者坐船。
        > How do you get to the shops?
        > 你怎么去商店？

        The houses are old, big and heavy.
        房子又老又大，还很重。
        But the ground is very soft.
        可是地面很软。
        Why don't the houses fall into the water?
        房子为什么不会掉进水里？

        They stand on trees!
        托着它们的是树！
        There are millions of trees under the city.
        城市下面有几百万棵树。
        They have no leaves, and they stand in the wet ground.
        它们没有叶子，立在湿湿的地里。
        > Do you live in a house or in a flat?
        > 你住独栋房子还是公寓？

        Some of the trees are 500 years old.
        有些树已经五百年了。
        ? How old are the trees under the houses?
        They are still strong, because there is almost no air down there.
        它们还很结实，因为下面几乎没有空气。
        ? Why are the trees still strong?
        > Do you want to see Venice?
        > 你想去威尼斯看看吗？
      `,
      questions: [
        {
          ask: "How do people get to work in Venice?",
          right: "They walk or take a boat.",
          wrong: ["They take the car.", "They ride a bike."],
          because: "There are no cars in Venice, but there are many boats and bridges.",
        },
        {
          ask: "What is under the houses?",
          right: "Trees without leaves",
          wrong: ["Very big stones", "Old boats"],
          because: "The ground is soft, so the houses stand on millions of trees.",
        },
        {
          ask: "What do you know about Venice now? Write one or two things.",
          says: ["there are no cars", "the houses stand on trees", "it has many bridges"],
        },
      ],
    },
    A2: {
      title: "The forest under Venice",
      teaser: "A heavy city stands on soft mud and old trees.",
      text: `
        When you walk through Venice, you walk over a forest.
        走在威尼斯，你脚下就是一片森林。
        You cannot see it, because it is under the ground.
        你看不见它，因为它在地底下。
        > Where do you go when you want to see trees?
        > 想看树的时候，你会去哪里？
        < There is a little park behind my house.

        More than a thousand years ago, people came to some flat islands in the sea.
        一千多年前，人们来到海上几座平坦的小岛。
        They felt safe there, but the ground was soft mud.
        他们在那里觉得安全，可是地面是松软的泥。
        ? Why did people come to the islands?
        A stone house was much too heavy for it.
        石头房子对它来说太重了。

        So the builders went to the mountains for wood.
        于是建造者去山里找木材。
        ? Where did the wood come from?
        They cut down tall trees, and the rivers carried them to the sea.
        他们砍下高大的树，让河水把树带到海边。
        Workers pushed the trees deep into the mud, one next to the other.
        工人们把树一根挨着一根，深深打进泥里。
        Then they put stone on top and built their houses.
        然后在上面铺石头，盖房子。
        > Would you like to live in a city without cars?
        > 你想住在没有汽车的城市吗？
        < Yes, but I would miss my bike.

        For one famous bridge they needed about 12,000 trees.
        为了一座有名的桥，他们用了大约一万二千根木桩。
        ? How many trees did one bridge need?
        Wood usually becomes soft and weak in water.
        木头在水里通常会变软、变脆弱。
        But in the mud there is almost no air, so it stays strong for hundreds of years.
        可是泥里几乎没有空气，所以几百年后它依然结实。
        ? Why is the old wood still strong?

        Every few years, somebody looks at the old wood and worries a little.
        每隔几年，总有人去查看那些老木头，有点担心。
        The trees do not worry.
        树可不担心。
        They are still holding up the city.
        它们还在托着这座城市。
        > What is the oldest thing in your town?
        > 你们那里最古老的东西是什么？
        < There is a stone bridge from my grandparents' time.
      `,
      questions: [
        {
          ask: "What was the problem with the islands?",
          right: "The ground was too soft.",
          wrong: ["They were too far from the sea.", "There were too many trees."],
          because: "The ground was mud, and a stone house was too heavy for it.",
        },
        {
          ask: "How did the trees get to the sea?",
          right: "On the rivers",
          wrong: ["On the bridges", "They grew there."],
          because: "People cut them down in the mountains, and the rivers carried them.",
        },
        {
          ask: "Why is the old wood still strong?",
          says: ["there is almost no air in the mud"],
        },
      ],
    },
    B2: {
      title: "Upside down",
      teaser: "Venice looks as if it were floating. In truth it is standing, on legs that nobody sees.",
      text: `
        Visitors like to say that Venice floats.
        游客爱说威尼斯是漂在水上的。
        It does nothing of the kind.
        根本不是那么回事。
        It stands, on millions of wooden legs, and has done so for longer than most capitals have had names.
        它是站着的，站在几百万条木腿上，站的时间比大多数首都有名字的时间还长。
        > What did you once believe about a place that turned out to be wrong?
        > 关于某个地方，你曾经相信过什么，后来发现是错的？

        The people who settled in the lagoon came for safety rather than for the view.
        当初来潟湖定居的人，图的是安全，不是风景。
        Pursuers on horseback could not follow them there, and neither, unfortunately, could solid ground.
        骑马的追兵跟不过去，可惜的是，坚实的地面也没跟过去。
        ? Why did people settle in such a difficult place?
        What the islands had to offer was mud, and beneath the mud, if you went deep enough, a layer of firm clay.
        岛上有的只是淤泥，而在淤泥下面，挖得够深的话，有一层结实的黏土。
        > Would you choose a safe place or a comfortable one?
        > 你会选安全的地方，还是舒服的地方？

        The solution was to plant a forest head first.
        办法就是把一片森林倒着栽下去。
        Oak, larch and alder were felled in the foothills of the Alps and floated down the rivers to the sea.
        人们在阿尔卑斯山麓砍下橡树、落叶松和桤木，顺着河水漂下来。
        ? Which trees are under the city?
        Gangs of workers then hammered the trunks into the ground, singing to keep the rhythm, until a field of stakes was dense enough to carry planks, stone and finally a palace.
        一队队工人唱着歌打拍子，把树干锤进地里，直到木桩密得能托起木板、石头，最后是一座宫殿。
        > Does music help you when you are working?
        > 干活的时候，音乐对你有帮助吗？

        The Rialto Bridge alone rests on some twelve thousand of them.
        光是里亚托桥就立在大约一万二千根木桩上。
        It has been doing so since 1591, which would be remarkable for steel, let alone for wood.
        从 1591 年起就是这样，就算是钢材也了不起，更别说是木头了。
        > Which building in your city will still be standing in 400 years?
        > 你们城市里哪座建筑四百年后还会在？

        Wood, as every gardener knows, rots.
        园丁都知道，木头会烂。
        But it takes company to rot: fungi and most of the microbes that feed on timber need oxygen, and in waterlogged mud there is hardly any.
        但腐烂需要帮手：真菌和大多数吃木头的微生物都离不开氧气，而浸满水的淤泥里几乎没有氧气。
        ? Why does wood rot?
        Left in peace, the trunks decay so slowly that a century scarcely shows.
        只要没人打扰，树干就烂得极慢，过一百年也看不出什么。
        > What lasts longest when nobody touches it?
        > 什么东西没人碰才最耐久？

        That is not quite the same as lasting for ever.
        这和永远不坏还不完全是一回事。
        Engineers who have examined the old piles find that some bacteria manage without air and are nibbling away at the wood, patiently, a little more every year.
        检查过老木桩的工程师发现，有些细菌没有空气也能活，正一点一点、年复一年、耐心地啃着木头。
        For the time being, at least, the mud holds together what the bacteria loosen.
        眼下，细菌弄松的，还有淤泥帮着箍住。

        So the next time you see a picture of Venice mirrored in its canals, turn it upside down.
        所以，下次看到威尼斯倒映在运河里的照片，把它倒过来看看。
        You will be closer to the truth: a city hanging from the roots of a forest.
        那样更接近真相：一座城市，挂在一片森林的根上。
        > What would you show a friend in Venice first: the palaces or the mud?
        > 在威尼斯，你会先带朋友看什么：宫殿还是淤泥？
      `,
      questions: [
        {
          ask: "Why did people settle in such a difficult place?",
          right: "Their enemies couldn't easily reach them.",
          wrong: ["There was plenty of timber on the islands.", "The ground was easy to build on."],
          because: "They came for safety: riders could not follow them into the lagoon.",
        },
        {
          ask: "What do we learn about the wood today?",
          right: "It is decaying, but extremely slowly.",
          wrong: ["It has turned completely to stone.", "It has been replaced by steel."],
          because: "There is hardly any oxygen in the mud, but some bacteria manage without it.",
        },
        {
          ask: "How was the ground prepared before a palace could be built?",
          says: ["tree trunks were hammered into the mud", "planks and stone were laid on top"],
        },
        { ask: "Should a city do everything to stay as it is, or should it change?" },
      ],
    },
  },
};
