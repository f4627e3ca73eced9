/*
 * Supplies one article on the history of the table fork, told three times for language learners at
 * A2, B1 and B2, as plain data without functions. Within a level the story comes first and the
 * closing questions draw on it, so a fact changed in a paragraph must also be changed in the
 * answers below it. The tellings share one id and one list of subjects but not the same facts:
 * Coryat's journey of 1608 appears at A2 and B2, while B1 leaves him out and gives the credit to
 * pasta. The import is type-only, so it is erased on compiling and loads nothing at run time.
 */
import type { Piece } from "../piece";

/**
 * The text is line-based, and the first character after the indentation gives a line its role. An
 * unmarked English line is followed by its Chinese. A ? line asks about the story and has no
 * Chinese, a pair of > lines puts a question to the learner in both languages, and a < line, used
 * here only at A2, is a sample reply to that pair. Blank lines part the paragraphs, so order and
 * spacing carry meaning. The template literal keeps its line breaks and leading spaces, so the
 * marks don't stand at the start of a line in the string, and a stray backtick would end it.
 */
export const forks: Piece = {
  id: "forks",
  kind: "article",
  category: "inventions_and_design",
  subjects: ["manners", "eating", "table", "inventions", "Italy", "chopsticks"],
  levels: {
    A2: {
      title: "People laughed at the fork",
      teaser: "He brought a fork home, and his friends laughed.",
      text: `
        A fork is not an exciting thing.
        叉子不是什么新奇的东西。
        There are probably ten of them in your kitchen.
        你家厨房里大概就有十把。
        But long ago, people in Europe ate with their fingers, a knife and a spoon.
        可是在从前的欧洲，人们吃饭用手指、刀和勺子。
        ? How did people in Europe eat before?
        > What do you eat with your fingers?
        > 你用手抓着吃什么？
        < Bread, fruit and sometimes cold pizza.

        In 1608 an English traveller called Thomas Coryat walked through Italy.
        1608 年，一位叫托马斯·科里亚特的英国旅行者徒步穿越意大利。
        He saw something new on the tables there.
        他在那里的餐桌上看到了新东西。
        People held their meat with a small fork, because they did not want to touch it.
        人们用小叉子按住肉，因为不想用手碰。
        ? Why did people in Italy use a fork?
        They told him that not everybody's fingers were clean.
        他们告诉他，不是人人的手指都干净。
        > Is it a good idea to eat meat with a fork?
        > 用叉子吃肉是个好主意吗？
        < Yes, because my fingers stay clean.

        Coryat liked this idea and took a fork home.
        科里亚特喜欢这个主意，带了一把叉子回家。
        His friends laughed and gave him a funny name.
        朋友们笑话他，还给他起了个滑稽的外号。
        They asked why he needed a tool when he had ten fingers.
        他们问他，明明有十根手指，为什么还要工具。
        ? Why did his friends laugh?

        It took more than a hundred years before most people in England ate with a fork.
        过了一百多年，大多数英国人才用叉子吃饭。
        In China, people did not worry about all this.
        在中国，人们可不操心这些。
        They ate with chopsticks, and those were already more than two thousand years old.
        他们用筷子吃饭，而筷子那时已经有两千多年的历史了。
        ? What did people in China use?
        > Are you better with a fork or with chopsticks?
        > 你用叉子更顺手，还是用筷子？
        < With chopsticks, but not when I eat cake.
      `,
      questions: [
        {
          ask: "Where did Coryat see people with forks?",
          right: "In Italy",
          wrong: ["In China", "In England"],
          because: "He saw them on the tables when he walked through Italy.",
        },
        {
          ask: "What did his friends do?",
          right: "They laughed at him.",
          wrong: ["They all bought a fork.", "They went to Italy."],
          because: "They had ten fingers and thought that nobody needed a fork.",
        },
        {
          ask: "Why did people in Italy use a fork?",
          says: ["they did not want to touch the meat", "not everybody's fingers are clean"],
        },
      ],
    },
    B1: {
      title: "The scandal of the golden fork",
      teaser: "A princess refused to eat with her fingers. Venice talked about it for years.",
      text: `
        About a thousand years ago, a princess from Constantinople came to Venice to get married.
        大约一千年前，一位来自君士坦丁堡的公主到威尼斯结婚。
        At dinner she did something that shocked everybody at the table.
        晚餐时，她做了一件让满桌人震惊的事。
        She didn't touch her food.
        她没有用手碰食物。
        Instead, she picked it up with a little golden fork.
        她用一把小金叉把它叉了起来。
        > Have your table manners ever surprised somebody?
        > 你的餐桌礼仪有没有让别人吃惊过？

        People were offended, because to them it looked as if she thought her fingers were too good for this world.
        人们很不高兴，在他们看来，她好像觉得自己的手指太高贵，这个世界配不上。
        ? Why were people in Venice offended?
        Forks did exist, but they were large and belonged in the kitchen, where cooks used them to lift meat out of a pot.
        叉子是有的，不过很大，而且只在厨房里用，厨师拿它把肉从锅里捞出来。
        ? What were forks for in those days?
        On a plate, a fork seemed as strange as a hammer.
        放在盘子里，叉子就像锤子一样奇怪。
        > What would you say to a guest who brought a golden fork?
        > 如果客人带来一把金叉子，你会说什么？

        It was probably pasta that saved it.
        救了它的大概是意大利面。
        Anybody who has tried to eat hot noodles with a knife will understand why the Italians slowly changed their minds.
        谁要是试过用刀吃热面条，就会明白意大利人为什么慢慢改变了主意。
        ? Why did the Italians begin to use forks?
        By the sixteenth century, many of them had a fork next to the plate.
        到了十六世纪，许多意大利人的盘子旁边都有了叉子。
        > What is the hardest thing to eat politely?
        > 吃什么东西的时候最难保持斯文？

        The rest of Europe laughed for another hundred years.
        欧洲其他地方又笑了一百年。
        Even King Louis the Fourteenth of France, who had the finest table in the world, is said to have preferred his fingers.
        就连拥有世上最讲究餐桌的法国国王路易十四，据说也更爱用手指。
        The early fork had only two straight points, and peas rolled off it.
        早期的叉子只有两根直齿，豌豆会滚下去。
        ? What was wrong with the early fork?
        When it got more points and a gentle curve, it finally became useful, and people forgot that it had ever been ridiculous.
        等它多了几根齿，又有了柔和的弧度，才终于好用起来，人们也忘了它曾经多么可笑。
        > Which new thing did you laugh at before you bought it?
        > 有什么新东西，你先是笑话它，后来自己也买了？

        Today it is rude in many countries not to use one.
        如今在许多国家，不用叉子反而失礼。
        In others people eat with chopsticks, or with the right hand, and do so very elegantly.
        在另一些国家，人们用筷子或用右手吃饭，而且吃得十分优雅。
        Good manners, it seems, are whatever your neighbours are doing.
        看来，所谓礼貌，就是邻居们怎么做你也怎么做。
        > What should a guest know before eating at your home?
        > 客人到你家吃饭之前，该知道些什么？
      `,
      questions: [
        {
          ask: "Why were people in Venice offended?",
          right: "The princess seemed to think herself too good for their habits.",
          wrong: ["The princess didn't like the food.", "The princess had taken a fork from the kitchen."],
          because: "It looked as if she thought her fingers were too good for this world.",
        },
        {
          ask: "What probably helped the fork in Italy?",
          right: "Pasta",
          wrong: ["Peas", "The king of France"],
          because: "Hot noodles are hard to eat with a knife.",
        },
        {
          ask: "How did the fork itself get better over time?",
          says: ["it got more points", "it got a curve"],
        },
        { ask: "Which rule at the table do you find important, and which one is silly?" },
      ],
    },
    B2: {
      title: "Ten fingers were enough",
      teaser:
        "The fork took some seven hundred years to travel from a princess's plate to yours. People laughed at it all the way.",
      text: `
        No object in your kitchen has been insulted as thoroughly as the fork.
        你厨房里没有哪样东西像叉子那样饱受羞辱。
        It has been called vain, unmanly and an offence against nature, and all it ever wanted was to hold the meat still.
        它被说成虚荣、没有男子气概、违背自然，而它想做的不过是按住那块肉。
        > Which object in your home works hard and gets no thanks?
        > 你家里哪样东西辛勤工作却得不到感谢？

        The trouble began in Venice about a thousand years ago, when a bride from Constantinople brought her own golden one to the table.
        麻烦始于大约一千年前的威尼斯，一位来自君士坦丁堡的新娘把自己的金叉子带上了餐桌。
        Her hosts, who had been getting by perfectly well with their hands, took it as a comment on them.
        主人们一直用手吃得好好的，觉得这是在说他们。
        ? Why did the golden fork annoy the Venetians?
        They may have had a point.
        他们这么想也许不无道理。
        Tools at the table always say something about those who don't use them.
        餐桌上的工具，总像是在议论那些不用它的人。
        > Have you ever felt judged at a dinner table?
        > 你有没有在饭桌上觉得被人评头论足？

        For centuries the thing remained an Italian eccentricity.
        几百年里，它一直是意大利人的怪癖。
        An English traveller, Thomas Coryat, observed it there in 1608 and was told that not all men's fingers are equally clean.
        英国旅行者托马斯·科里亚特 1608 年在那里见到它，人家告诉他，不是所有人的手指都一样干净。
        ? Who was Thomas Coryat?
        Convinced, he went on eating with a fork when he was back at home, to the delight of his friends, who lost no time in finding him a nickname.
        他被说服了，回国后继续用叉子吃饭，朋友们乐坏了，立刻给他起了外号。
        > What habit have you brought home from a journey?
        > 你从旅行中带回了什么习惯？

        In fairness to the mockers, the early fork was not much of a tool.
        说句公道话，早期的叉子也实在不算什么好工具。
        Two straight prongs will pin down a steak, but they let a pea escape, and a mouthful of rice is out of the question.
        两根直齿能钉住牛排，却留不住豌豆，至于一口米饭，想都别想。
        ? What was wrong with the early fork?
        It took a third prong, a fourth and a curve before the fork could shovel as well as stab, and only then, in the eighteenth century, did it become respectable.
        要等到有了第三根齿、第四根齿和一道弧线，叉子才既能叉又能铲，直到那时，也就是十八世纪，它才登上了大雅之堂。
        > Which everyday thing would you like to improve?
        > 你想改进哪样日常用品？

        There is a nice irony in what happened next.
        接下来的事颇有讽刺意味。
        Within a few generations, the affectation had turned into the rule, and it was the person without a fork who was stared at.
        没过几代人，矫揉造作成了规矩，被人盯着看的反倒是不用叉子的人。
        > What will our grandchildren find strange about the way we eat?
        > 我们的孙辈会觉得我们的吃法哪里奇怪？

        Much of the world has watched all this with a certain calm, holding chopsticks that were old when Rome was young, or eating deftly with the right hand.
        世界上许多地方的人一直平静地看着这一切：有的拿着筷子，罗马还年轻时，筷子就已经很古老了；有的灵巧地用右手吃饭。
        And if you want to see the fork defeated once more, offer any duke a slice of pizza.
        想再看一次叉子的败仗，就请随便哪位公爵吃一块披萨。
        > Do you eat pizza with your hands or with a knife and fork?
        > 你吃披萨用手还是用刀叉？
      `,
      questions: [
        {
          ask: "Why did the golden fork annoy the Venetians?",
          right: "It made their own way of eating look bad.",
          wrong: ["It was more valuable than their knives.", "It had been stolen from a kitchen."],
          because: "They took it as a comment on them.",
        },
        {
          ask: "What finally made the fork respectable?",
          right: "A better shape",
          wrong: ["A cheaper metal", "A famous traveller"],
          because: "With more prongs and a curve, it could shovel as well as stab.",
        },
        {
          ask: "What is the irony in the fork's story?",
          says: ["first people laughed at those who used it", "later people stared at those who didn't"],
        },
        { ask: "Which modern habit looks ridiculous now, but may soon be normal?" },
      ],
    },
  },
};
