/*
 * Holds one story at four levels, from A1 to B2, where the plot stays the same while details and
 * wording grow. An umbrella is lost on a bus, the borrowing box is found, the umbrella turns up
 * again in March and is given back to the box. The levels don't share any strings, and their
 * details differ on purpose of level: the notes are "many" at A1, nine at A2, a dozen labels at B1
 * and fourteen at B2. A recap therefore has to be checked against the text of its own level and
 * not against a neighbour's.
 */
import type { Piece } from "../piece";

/**
 * Numbers inside a text depend on each other. At A2 "How many notes were there?" is answered by
 * the nine above it, and the next part has Mira write number ten; at B2 she reads fourteen and
 * writes a fifteenth. Changing one count means changing its partner, the Chinese and the "? "
 * answer. B2 has just two "? " lines, the fewest a text may have, so neither can go without a
 * replacement. The "< " sample answers stand at A2, since the topic follows that text. Leading
 * spaces belong to the template strings, so a mark comes first on its line only once these are
 * trimmed.
 */
export const blueUmbrella: Piece = {
  id: "blue-umbrella",
  kind: "story",
  category: "heartwarming_stories",
  subjects: ["rain", "bus", "family", "kindness", "strangers"],
  levels: {
    A1: {
      title: "The blue umbrella",
      teaser: "Mira loses her umbrella on the bus. Then it comes back with a surprise.",
      text: `
        Mira has a blue umbrella.
        米拉有一把蓝色的雨伞。
        It was her grandmother's.
        那是她外婆留下的。
        ? Whose umbrella was it before?
        One day she leaves it on the bus.
        有一天，她把伞忘在了公交车上。
        Now it is gone, and Mira is very sad.
        伞不见了，米拉很难过。
        ? Why is Mira sad about her umbrella?
        > What do you always forget?
        > 你总是忘记什么？

        A week later it rains again.
        一星期后，又下雨了。
        The bus driver has a big box of umbrellas.
        公交车司机有一大箱雨伞。
        ? What does the driver have for people without an umbrella?
        “Take one, and bring it back,” he says.
        “拿一把吧，记得还回来。”他说。
        > Do you like the bus driver?
        > 你喜欢那位公交车司机吗？

        Mira takes a red one, and then a green one.
        米拉拿过一把红的，又拿过一把绿的。
        In March she looks into the box again.
        三月，她又往箱子里看。
        There is her blue umbrella!
        她的蓝雨伞就在里面！
        There are many little notes on it.
        伞上还系着许多小纸条。
        > Who are the notes on the umbrella from?
        > 伞上的纸条是谁写的？

        “I was dry on my first day at work,” says one.
        “第一天上班，我没有淋湿。”一张写着。
        “We love your umbrella,” says another.
        “我们爱你的雨伞。”另一张写着。
        Mira reads them all and smiles.
        米拉把它们都读完，笑了。
        Then she puts the umbrella back into the box.
        然后，她把雨伞放回了箱子里。
        > Why does Mira put the umbrella back?
        > 米拉为什么把伞放回去？
      `,
      questions: [
        {
          ask: "Where does Mira leave her umbrella?",
          right: "On the bus",
          wrong: ["At work", "At her grandmother's house"],
          because: "She leaves it on the bus one day.",
        },
        {
          ask: "What is on the umbrella in March?",
          right: "Little notes",
          wrong: ["A new colour", "Her grandmother's name"],
          because: "People wrote little notes and put them on the umbrella.",
        },
        {
          ask: "What does Mira do at the end?",
          says: ["she puts the umbrella back into the box"],
        },
      ],
    },
    A2: {
      title: "The blue umbrella",
      teaser: "Mira loses her umbrella, but it comes back.",
      text: `
        Mira loved her old blue umbrella, because it was a present from her grandmother.
        米拉很爱她那把旧的蓝雨伞，因为那是外婆送的礼物。
        ? Why was the umbrella important to Mira?
        One wet evening in October she left it on the number twelve bus.
        十月一个下雨的傍晚，她把伞忘在了十二路公交车上。
        She called the bus company, but the umbrella was not there.
        她给公交公司打电话，可是伞不在那里。
        > Have you ever lost a present from somebody?
        > 你弄丢过别人送的礼物吗？
        < Yes, a watch. I never told my aunt.

        Two weeks later she stood at the stop with wet hair.
        两星期后，她站在车站，头发都湿了。
        The driver pointed to a box of umbrellas behind his seat.
        司机指了指座位后面满满一箱雨伞。
        “People forget them, and other people need them,” he said.
        “有人忘了拿，有人正需要。”他说。
        ? Why does the driver have a box of umbrellas?
        “Take one, but please bring it back,” he added.
        “拿一把吧，不过请还回来。”他补充道。
        > Will people bring the driver's umbrellas back?
        > 司机借出去的伞，大家会还回来吗？
        < Yes, I think most people will.

        All winter Mira borrowed umbrellas: a red one, a green one and one with ducks.
        整个冬天，米拉都借伞用：红的、绿的，还有一把印着鸭子的。
        ? Which umbrellas did Mira borrow?
        Then, in March, she put her hand into the box and stopped.
        到了三月，她把手伸进箱子，忽然停住了。
        There was her blue umbrella!
        那是她的蓝雨伞！
        There were little notes on it.
        上面系着许多小纸条。
        > What would you write on a note for Mira?
        > 如果给米拉写一张纸条，你会写什么？
        < Thank you, your umbrella is very beautiful.

        “It was with me when I got my first job,” said the first one.
        “我找到第一份工作时，它陪着我。”第一张写着。
        “My little son says it is a piece of the sky,” said another.
        “我家小家伙说，它是一小片天空。”另一张写着。
        There were nine notes, and Mira read them all.
        一共有九张纸条，米拉全读完了。
        ? How many notes were there?
        > Which note on the umbrella do you like best?
        > 伞上的纸条，你最喜欢哪一张？
        < The one about the sky.

        Then she wrote number ten.
        然后，她写了第十张。
        “This was my grandmother's, and she loved to travel,” it said.
        “这是我外婆的伞，她最爱旅行。”上面写着。
        She put the umbrella back and walked home in the rain.
        她把伞放回去，在雨中走回了家。
        > Was it right to leave the umbrella in the box?
        > 把伞留在箱子里，这样做对吗？
        < Yes, because it helps a lot of people.
      `,
      questions: [
        {
          ask: "Why was the umbrella important to Mira?",
          right: "It was from her grandmother.",
          wrong: ["It was very expensive.", "It had ducks on it."],
          because: "It was a present from her grandmother.",
        },
        {
          ask: "What did the driver do with forgotten umbrellas?",
          right: "He lent them to people in the rain.",
          wrong: ["He sold them.", "He took them home."],
          because: "People could take one, but they had to bring it back.",
        },
        {
          ask: "Why did Mira put her umbrella back into the box?",
          says: ["it helps other people", "her grandmother loved to travel"],
        },
      ],
    },
    B1: {
      title: "The umbrella that went out alone",
      teaser: "Mira's umbrella gets lost on the number twelve bus, and has a busier winter than she does.",
      text: `
        The umbrella was dark blue, and its wooden handle was smooth from forty years of hands.
        雨伞是深蓝色的，木柄被人握了四十年，磨得十分光滑。
        ? How old was the umbrella?
        Mira's grandmother had taken it to markets, to weddings and once, for a joke, into the sea.
        米拉的外婆带着它逛过集市、参加过婚礼，有一次还闹着玩，带着它下了海。
        After her death it belonged to Mira, who kept it for exactly four months before she forgot it on the number twelve bus.
        外婆去世后，伞归了米拉；整整四个月后，她就把它忘在了十二路公交车上。
        > Do you own something that is older than you?
        > 你有没有比你年纪还大的东西？

        She phoned the lost property office every day for a week.
        整整一星期，她每天给失物招领处打电话。
        They had eleven black umbrellas, but not a single blue one.
        他们那里有十一把黑伞，却一把蓝的也没有。
        ? Did the lost property office have blue umbrellas?
        > Where do you look first when you have lost something?
        > 丢了东西，你会先去哪里找？

        The next time it rained, she was standing at the bus stop under a newspaper.
        下一次下雨时，她顶着一张报纸站在车站。
        The driver, a tall man called Tomas, looked at her and pointed to a box behind his seat.
        司机叫托马斯，个子很高，他看了看她，指了指座位后面的箱子。
        “Nobody ever asks for these, so I lend them out,” he explained.
        “从来没有人来要，所以我就借给大家用。”他解释说。
        ? Why did the driver lend out umbrellas?
        “There is only one rule, and that is to bring them back,” he said.
        “只有一条规矩，就是要还回来。”他说。
        > Would a box of umbrellas on the bus work in your city?
        > 公交车上放一箱借用的伞，这在你的城市行得通吗？

        So Mira became a borrower.
        于是，米拉成了借伞的人。
        That winter she went to work under a red umbrella, a striped one and one that was covered with ducks.
        那个冬天，她上班时撑过一把红伞、一把条纹伞，还有一把印满鸭子的伞。

        In March she reached into the box without looking, and her fingers knew the handle before her eyes did.
        三月的一天，她看也没看就把手伸进箱子，手指比眼睛先认出了那个伞柄。
        A dozen paper labels were hanging from it.
        上面挂着十几张纸标签。
        > What would you do first: read the labels or hug the umbrella?
        > 你会先做什么：读标签，还是抱住雨伞？

        “It kept me dry on the way to my first job,” said the first.
        “第一次去上班的路上，它没让我淋湿。”第一张写着。
        “We got married under this,” said the next.
        “我们在这把伞下结了婚。”下一张写着。
        “I told my daughter it was a piece of the night, and now she isn't afraid of the dark,” somebody had written in tiny letters.
        “我告诉女儿，它是一片夜空，现在她不怕黑了。”有人用很小的字写道。
        > Which of the people who wrote a label would you like to meet?
        > 写标签的人里，你想认识哪一个？

        Mira read them all and went three stops too far.
        米拉全读完了，坐过了三站。
        Then she asked Tomas for a pen.
        然后，她向托马斯借了一支笔。
        “It belonged to my grandmother, who hated staying at home,” she wrote.
        “它是我外婆的，她最讨厌待在家里。”她写道。
        She hung the umbrella back in its place and walked home through the rain, smiling.
        她把雨伞挂回原处，微笑着在雨中走回家。
        > Did Mira lose the umbrella a second time, or did she give it away?
        > 米拉是第二次丢了这把伞，还是把它送了出去？
      `,
      questions: [
        {
          ask: "What was the driver's only rule?",
          right: "People had to bring the umbrellas back.",
          wrong: ["People had to write a label.", "People could only borrow black umbrellas."],
          because: "He lent them to everybody, and the one rule was to bring them back.",
        },
        {
          ask: "How did Mira recognise her umbrella?",
          right: "She felt its handle.",
          wrong: ["She saw its colour.", "She read her name on a label."],
          because: "Her fingers knew the handle before her eyes did.",
        },
        {
          ask: "Why did Mira leave the umbrella on the bus at the end?",
          says: ["it made other people happy", "her grandmother hated staying at home"],
        },
        { ask: "Imagine that you have borrowed the umbrella. What do you write on your label?" },
      ],
    },
    B2: {
      title: "Lost on purpose",
      teaser: "People lose umbrellas all the time. Mira may be the only one who has ever done it deliberately.",
      text: `
        People lose umbrellas all the time, but hardly anyone has ever lost one on purpose.
        人们总是丢伞，却几乎没有人故意丢过。
        Mira knows of a single case, and it is her own.
        米拉只知道一个例子，就是她自己。
        > What have you lost more often than anything else?
        > 你丢得最多的是什么？

        The first time, it was anything but intentional.
        第一次可绝不是有意的。
        She had inherited the umbrella from her grandmother, a restless woman who had carried it through four decades and two marriages and would sooner have left the house without her shoes.
        伞是外婆留给她的，外婆是个闲不住的人，带着它走过了四十年和两段婚姻，宁可不穿鞋出门也不会不带它。
        Midnight blue, with a handle worn as smooth as a pebble, it lasted exactly four months in Mira's care before she got off the number twelve without it.
        它是午夜蓝的，伞柄磨得像鹅卵石一样光滑，在米拉手里只待了整整四个月，她就空着手下了十二路车。
        ? How long did Mira keep the umbrella at first?
        > Why do you think it hurt to lose this old umbrella?
        > 你觉得，丢了这把旧伞为什么会让人心疼？

        A fortnight later she was standing in a downpour when the same bus pulled up.
        两星期后，她正站在倾盆大雨里，同一路公交车停了下来。
        The driver, a lanky man named Tomas, took one look at her and nodded towards a crate behind his seat, which was bristling with umbrellas.
        司机托马斯又高又瘦，他看了她一眼，朝座位后面的箱子点点头，里面插满了雨伞。
        Since nobody ever came to claim them, he explained, he had started lending them out; all he asked was that they find their way back sooner or later.
        他解释说，既然从来没有人来认领，他就开始往外借，只求它们迟早能回来。
        ? Why did the driver lend out umbrellas?
        > Would you trust strangers to bring an umbrella back?
        > 你相信陌生人会把伞还回来吗？

        They did, as it turned out, and rarely empty-handed.
        结果它们真的回来了，而且很少空着手。
        Passengers had got into the habit of tying luggage labels to the handles, saying where each umbrella had been.
        乘客们养成了习惯，在伞柄上系行李标签，写明每把伞去过哪里。
        By February Mira had sheltered under a tartan one that had attended a graduation, and a hideous yellow one that had, if its label was to be believed, played a decisive part in a marriage proposal.
        到二月，米拉已经撑过一把参加过毕业典礼的格子伞，还有一把难看的黄伞，要是标签可信，它在一次求婚中起了决定性的作用。
        > How could an ugly umbrella help with a marriage proposal?
        > 一把难看的伞怎么能帮人求婚呢？

        So when, one morning in March, her fingers closed around a handle they knew by heart, she didn't snatch it out of the crate.
        所以，三月的一个早晨，当她的手指握住那个再熟悉不过的伞柄时，她没有一把将它抽出来。
        She sat down and read.
        她坐下来，读了起来。
        Her grandmother's umbrella had waited outside an operating theatre, where the news was good.
        外婆的伞曾在手术室外等候，等来了好消息。
        It had kept the sun off a newborn.
        它为一个新生儿遮过太阳。
        It had been to a job interview, after which it had been thrown into the air.
        它去过一场面试，之后被高高地抛向空中。
        > Which moment in the umbrella's life would you have liked to see?
        > 这把伞经历过的时刻，你最想亲眼看见哪一个？

        By the time she had reached the last of the fourteen labels, the bus was at the terminus.
        等她读完十四张标签里的最后一张，车已经到了终点站。
        In five months the umbrella had seen more of life than it would have in twenty years in her cupboard.
        五个月里，这把伞见识过的人生，比在她的柜子里待二十年还要多。
        “She never could stand staying in,” she wrote on a fifteenth, and hung it back among the others.
        “她从来都待不住。”她在第十五张标签上写道，然后把伞挂回其他伞中间。

        Then she stepped out into the rain, bareheaded and, for once, in no hurry at all.
        然后她走进雨里，头上什么也没遮，而且难得地一点也不着急。
        > Who is “she” on the last label: the umbrella or the grandmother?
        > 最后一张标签上的“她”是谁：是伞，还是外婆？
      `,
      questions: [
        {
          ask: "What did passengers tie to the umbrellas?",
          right: "Labels that said where the umbrella had been",
          wrong: ["Money for the next passenger", "Labels with their names and addresses"],
          because: "Each label told a little story about the umbrella.",
        },
        {
          ask: "What did Mira do when she recognised the handle?",
          right: "She sat down and read the labels.",
          wrong: ["She pulled the umbrella out at once.", "She told the driver that it was hers."],
          because: "She didn't snatch it out of the crate. She sat down and read.",
        },
        {
          ask: "Why did Mira decide to leave the umbrella behind?",
          says: ["it had seen more of life on the bus than in a cupboard", "her grandmother couldn't stand staying in"],
        },
        { ask: "Is there something you own that would be happier with somebody else?" },
      ],
    },
  },
};
