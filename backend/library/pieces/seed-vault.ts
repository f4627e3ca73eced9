/*
 * Provides a factual article on the Svalbard seed store as bilingual reading data at three levels,
 * A1, A2 and B1. The levels retell the same subject with growing detail, so a fact that appears in
 * more than one, such as the temperature or the number of samples, has to be changed in each of
 * them. Nothing is computed or shared between the levels beyond the identifying fields at the top
 * of the object. Within a level, teaser, text and questions lean on one another, and rewording one
 * can leave another without its support. The annotation checks the shape of the object, not
 * whether the prose agrees.
 */
import type { Piece } from "../piece";

/**
 * The dates depend on each other across levels: A2 gives 2008 for the opening and 2015 for the
 * first request, and B1 gives only the gap, 2015 - 2008 = 7, as "for seven years no box left the
 * mountain". Both levels also state minus 18 degrees and more than a million samples. At A1 the
 * line "Where is this door?" comes before the text mentions a door, so it relies on the teaser to
 * introduce it. A1 prompts have no "<" replies, while each A2 prompt has one. The B1 ending about
 * a borrowed book works only because its title and opening call the place a library.
 */
export const seedVault: Piece = {
  id: "seed-vault",
  kind: "article",
  category: "future_and_trends",
  subjects: ["seeds", "plants", "farming", "future", "Arctic", "ice"],
  levels: {
    A1: {
      title: "A cold house for seeds",
      teaser: "Far in the north, there is a door in a mountain. What is behind it?",
      text: `
        Far in the north there is an island with snow and polar bears.
        遥远的北方有一座岛，岛上有雪和北极熊。
        ? Where is this door?
        There is a mountain, and in the mountain there is a door.
        那里有一座山，山里有一扇门。
        > Do you like cold places?
        > 你喜欢寒冷的地方吗？

        Behind the door it is very cold and dark.
        门后又冷又黑。
        There is no gold there.
        那里没有金子。
        There are boxes, and in the boxes there are seeds.
        那里有箱子，箱子里是种子。
        There is rice, there are beans, and there are many, many more.
        有稻米，有豆子，还有很多很多别的种子。
        > What do you eat every day?
        > 你每天吃什么？

        The seeds sleep there.
        种子在那里睡觉。
        They come from almost every country.
        它们几乎来自所有国家。
        ? Where do the seeds come from?
        One day a country needs new plants, because its seeds are gone.
        有一天，一个国家没有种子了，需要新的植物。
        ? Why do people keep the seeds?
        Then it can get its box from the mountain.
        那时它就可以从山里取回自己的箱子。
        > Do you have plants at home?
        > 你家里有植物吗？
      `,
      questions: [
        {
          ask: "What is in the boxes?",
          right: "Seeds",
          wrong: ["Gold", "Snow"],
          because: "There is no gold in the mountain, but there are seeds from many countries.",
        },
        {
          ask: "What is it like behind the door?",
          right: "Cold and dark",
          wrong: ["Warm and wet", "Small and loud"],
          because: "The seeds sleep best when it is cold and dark.",
        },
        {
          ask: "Why do people keep the seeds?",
          says: ["a country may need them one day", "they want new plants"],
        },
      ],
    },
    A2: {
      title: "The door in the ice",
      teaser: "Many countries send boxes to a cold mountain.",
      text: `
        Svalbard is a group of islands between Norway and the North Pole.
        斯瓦尔巴是挪威和北极之间的一群岛屿。
        In winter the sun does not come up for months.
        冬天，太阳好几个月都不升起。
        It is a strange place for a garden.
        在这里建花园有些奇怪。
        > What do you miss most in winter?
        > 冬天你最想念什么？
        < Breakfast in the sun.

        But in 2008 people opened a kind of garden there.
        可是 2008 年，人们在那里建了一座特别的“花园”。
        It is deep inside a mountain, and nothing grows in it.
        它在大山深处，里面什么也不长。
        More than a million small bags of seeds lie in boxes, at minus 18 degrees.
        一百多万个小种子袋躺在箱子里，温度是零下十八度。
        ? How many seeds are there?
        > What is in your freezer at home?
        > 你家的冰箱冷冻室里有什么？
        < Peas, bread and too much ice cream.

        Many countries have their own seed collections.
        许多国家都有自己的种子库。
        But a fire, a flood or a broken machine can destroy them in one night.
        可是一场火灾、一次洪水或一台坏掉的机器，一夜之间就能把它们毁掉。
        ? What can happen to the other collections?
        So they send a second bag to Svalbard.
        所以他们把第二袋送到斯瓦尔巴。
        The boxes still belong to them, and nobody else may open them.
        箱子仍然属于他们，别人不可以打开。

        In 2015 some scientists asked for their boxes for the first time.
        2015 年，第一次有科学家要求取回箱子。
        They could not use their old collection any more.
        他们原来的种子库已经不能用了。
        ? Why did some scientists ask for their boxes?
        They planted the seeds, and the plants grew.
        他们种下种子，植物长了出来。
        Later they sent new bags back to the ice.
        后来他们又把新的种子袋送回了冰里。
        > What would you keep in a safe place for the future?
        > 你会把什么放在安全的地方留给未来？
        < Photos of my family and some good recipes.
      `,
      questions: [
        {
          ask: "Why do countries send seeds to Svalbard?",
          right: "They can lose the seeds at home.",
          wrong: ["The seeds grow better there.", "They want to sell the seeds."],
          because: "A fire or a flood can destroy a collection, and then there is a second bag.",
        },
        {
          ask: "Who may open a box?",
          right: "Only its owner",
          wrong: ["Everybody in Norway", "Nobody"],
          because: "The boxes still belong to the people who sent them.",
        },
        {
          ask: "What happened in 2015?",
          says: ["scientists asked for their seeds", "they planted them"],
        },
      ],
    },
    B1: {
      title: "A library that nobody wants to use",
      teaser: "It is cold, dark and full of treasures, and everybody hopes that the boxes will stay closed.",
      text: `
        Most libraries are proud when people borrow a lot.
        大多数图书馆都以借阅的人多为荣。
        The one on Svalbard, a group of Norwegian islands near the North Pole, is happiest when nobody comes.
        而挪威靠近北极的斯瓦尔巴群岛上的这一座，没人来的时候最高兴。
        > When did you last borrow something?
        > 你上次借东西是什么时候？

        You reach it through a narrow concrete door in the side of a mountain.
        它的入口是山坡上一扇窄窄的混凝土门。
        ? How do you get into the mountain?
        A long tunnel leads down to three halls, where the air is kept at minus 18 degrees.
        一条长长的隧道通向三个大厅，里面的空气保持在零下十八度。
        On simple shelves stand boxes, and in the boxes are seeds from almost every country.
        简单的架子上放着箱子，箱子里装着几乎来自每个国家的种子。
        There are more than a million samples by now.
        如今已经有一百多万份样本。
        > Which plant should never disappear from the world?
        > 哪种植物绝不能从世界上消失？

        Why would anybody keep so many kinds of rice, wheat and beans?
        为什么要保存这么多种稻米、小麦和豆子呢？
        Because farmers today grow only a few of them, the ones that bring the biggest harvest.
        因为今天的农民只种其中少数几种，就是收成最高的那些。
        The old ones taste different, stay small or ripen late, and so they are forgotten.
        那些老品种味道不同，长得矮，或者熟得晚，于是就被遗忘了。
        ? Why are old kinds of plants forgotten?
        But perhaps one of them can live with little rain, or isn't troubled by a new disease.
        可是其中也许有一种不需要多少雨水，或者不怕某种新的病害。
        ? Why are old kinds of plants kept?
        Nobody knows which one we will need in fifty years.
        谁也不知道五十年后我们会需要哪一种。
        > Do you keep things because you may need them one day?
        > 你会因为以后可能用得上而留着东西吗？

        Most countries have collections of their own, and Svalbard only keeps the copies.
        大多数国家都有自己的收藏，斯瓦尔巴保存的只是备份。
        For seven years no box left the mountain.
        七年里，没有一个箱子离开过那座山。
        Then a research centre in the Middle East lost its collection and asked for its seeds.
        后来，中东的一个研究中心失去了自己的收藏，要求取回种子。
        ? Who was the first to ask for seeds?
        > Have you ever needed a copy of something important?
        > 你有没有需要过某样重要东西的备份？
        They were planted, they grew, and a few years later fresh ones were put back on the shelf.
        种子种下去，长了出来，几年后，新的种子又放回了架子上。

        It was, if you like, the first book that was ever borrowed there.
        可以说，那是那里借出的第一本书。
        It was returned in perfect condition.
        还回来的时候，完好无损。
        > What would you put into a box for people in a hundred years?
        > 你会在箱子里给一百年后的人留下什么？
      `,
      questions: [
        {
          ask: "Why are old kinds of plants kept?",
          right: "One of them may be useful in the future.",
          wrong: ["They bring bigger harvests.", "They are sold to museums."],
          because: "Perhaps one of them needs little rain or isn't troubled by a new disease.",
        },
        {
          ask: "What is special about the seeds on Svalbard?",
          right: "They are copies of other collections.",
          wrong: ["They are the only ones in the world.", "They all come from Norway."],
          because: "Most countries have collections of their own and send a copy.",
        },
        {
          ask: "Why does the writer call it a library?",
          says: ["seeds can be taken out and brought back", "there are a lot of them on shelves"],
        },
        { ask: "Are you hopeful when you think about the world in fifty years?" },
      ],
    },
  },
};
