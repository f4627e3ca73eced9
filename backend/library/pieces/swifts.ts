/*
 * Presents an article on swifts at four levels, A1, A2, B1 and B2, as a constant that is complete
 * once the module has loaded. The same facts return at each step with more detail: the flight to
 * Africa, the ten months in the air and the nest under a roof. Only the shape is checked by the
 * type; whether a translation fits its sentence, or an answer its text, is not something the
 * compiler can see. The order of lines therefore matters, because a translation belongs to the
 * line directly above it and a question sits beside the sentences it asks about.
 */
import type { Piece } from "../piece";

/**
 * Sleeping in flight is worded as a guess at every level, and the questions depend on that. The B1
 * answer to what is still unknown is "How swifts sleep", and the first A1 points to list are
 * eating and drinking, not sleeping. At B2 the nap of less than an hour a day belongs to
 * frigatebirds, and a wrong choice pins it on swifts, so blurring the two birds would spoil the
 * question. Sample replies marked "<" occur only at A2 here, so they are optional after a ">"
 * pair. Curly quotes inside the strings, as in “without feet”, need no escaping.
 */
export const swifts: Piece = {
  id: "swifts",
  kind: "article",
  category: "nature_and_animals",
  subjects: ["birds", "flying", "sleep", "summer", "Africa"],
  levels: {
    A1: {
      title: "The bird that lives in the air",
      teaser: "It is small and black, and it almost never sits down.",
      text: `
        It is a warm evening.
        这是一个温暖的傍晚。
        Look up!
        抬头看！
        Do you see the small black birds?
        你看见那些黑色的小鸟了吗？
        They are swifts, and they are very fast.
        它们是雨燕，飞得非常快。
        > Are there many birds near your home?
        > 你家附近鸟多吗？

        A swift eats in the air.
        雨燕在空中吃东西。
        It drinks in the air, too.
        它也在空中喝水。
        People think that it can sleep there.
        人们认为它还能在空中睡觉。
        > Where do you sleep best?
        > 你在哪里睡得最好？

        In August the swifts fly to Africa.
        八月，雨燕飞往非洲。
        It is a very long way.
        路途非常遥远。
        Some of them fly for ten months and never stop!
        有些雨燕连飞十个月，从不停下！
        > What do you miss on a long trip?
        > 长途旅行时，你会想念什么？

        In May they come back to the same house.
        五月，它们回到同一座房子。
        ? When do the swifts come back?
        Under the roof they have their babies.
        它们在屋顶下养育小鸟。
        ? Where are the baby birds?
        Now they can sit down at last.
        现在，它们终于可以歇一歇了。
        > Do you like to come home after a long trip?
        > 长途旅行之后，你喜欢回家的感觉吗？
      `,
      questions: [
        {
          ask: "Where does a swift eat?",
          right: "In the air",
          wrong: ["In a tree", "In the water"],
          because: "A swift eats and drinks in the air.",
        },
        {
          ask: "Where do the swifts go in August?",
          right: "To Africa",
          wrong: ["To the sea", "To another house"],
          because: "In August they fly to Africa, and in May they come back.",
        },
        {
          ask: "What can a swift do in the air? Write one or two things.",
          says: ["it eats in the air", "it drinks in the air"],
        },
      ],
    },
    A2: {
      title: "Ten months without a break",
      teaser: "Some birds fly to Africa and back, and never land.",
      text: `
        On warm evenings in June, small dark birds race between the houses of many cities.
        六月温暖的傍晚，许多城市的房屋之间有深色的小鸟飞快地穿过。
        They shout like children in a playground.
        它们叫得像操场上的孩子。
        These birds are swifts.
        这种鸟就是雨燕。
        > What do you hear from your window in the evening?
        > 傍晚，你从窗口能听见什么？
        < Mostly cars, and sometimes a dog.

        A swift does almost everything in the air.
        雨燕几乎什么事都在空中做。
        It catches insects there, and it drinks the falling rain.
        它在空中捉虫，雨点落下时就喝雨水。
        ? What does a swift eat and drink?
        It only lands to look after its eggs and its young.
        只有照看蛋和小鸟的时候，它才落下来。

        In August the swifts fly to Africa.
        八月，雨燕飞往非洲。
        Where do they rest there?
        它们在那里停在哪儿休息呢？
        For a long time nobody knew.
        很长一段时间没有人知道。
        Then scientists in Sweden had a good idea.
        后来，瑞典的科学家想到了一个好办法。
        They put tiny computers on the backs of some birds.
        他们在一些雨燕背上装了微型电脑。
        Each one was as light as a paper clip.
        每个只有一枚回形针那么重。
        ? How heavy was the computer on a bird's back?
        > Why did the scientists use such light computers?
        > 科学家为什么用这么轻的电脑？
        < Because a swift is a very small bird.

        The next summer the birds came home, and the scientists could not believe it.
        第二年夏天，雨燕回来了，科学家简直不敢相信。
        Some of them did not land for ten months!
        其中有些整整十个月没有落过地！
        They ate, travelled and probably slept in the sky.
        它们在天上吃东西、赶路，很可能也在天上睡觉。
        > How do you feel after a long journey?
        > 长途旅行之后，你感觉怎么样？
        < Tired and hungry, but happy.

        So, after your next long flight, think of the swift.
        所以，下次坐完长途飞机，想想雨燕吧。
        It did not even have a seat.
        它连个座位都没有。
        > Would you like to fly like a swift for one day?
        > 你想像雨燕一样飞一天吗？
        < Yes, but only if I can land for lunch.
      `,
      questions: [
        {
          ask: "When does a swift land?",
          right: "When it has eggs or young birds",
          wrong: ["When it rains", "Every night, to sleep"],
          because: "It only lands to look after its eggs and its young.",
        },
        {
          ask: "What did the scientists put on the birds?",
          right: "Tiny computers",
          wrong: ["Paper clips", "Small cameras"],
          because: "The computers were as light as a paper clip, and they showed when a bird was flying.",
        },
        {
          ask: "Why were the scientists surprised?",
          says: ["some birds did not land for ten months"],
        },
      ],
    },
    B1: {
      title: "The bird that hardly ever lands",
      teaser: "Nobody had ever seen a swift resting in Africa. There was a good reason for that.",
      text: `
        If you live in a European city, you probably heard swifts before you ever saw them.
        如果你住在欧洲的城市，你多半是先听见雨燕，后看见它们的。
        On summer evenings they chase each other around the rooftops, so fast that your eyes can hardly follow.
        夏天的傍晚，它们绕着屋顶互相追逐，快得眼睛几乎跟不上。
        Then, one day in August, the sky is suddenly quiet.
        然后，八月的某一天，天空忽然安静了。
        > What tells you that summer is over?
        > 什么会让你觉得夏天结束了？

        Swifts spend the winter in Africa, thousands of kilometres away.
        雨燕在几千公里外的非洲过冬。
        ? Where do swifts spend the winter?
        For a long time people wondered where they rested there, because nobody ever saw one in a tree.
        人们一直想知道它们在那里停在何处休息，因为从来没有人见过雨燕停在树上。
        In fact, a swift can't sit on a branch at all.
        事实上，雨燕根本没法站在树枝上。
        Its legs are so short that its scientific name comes from the Greek for “without feet”.
        它的腿太短，学名就来自希腊语的“没有脚”。
        ? Why can't a swift sit on a branch?
        > Where would you rest if you couldn't sit down?
        > 如果你不能坐下，你会在哪里休息？

        In 2016 a team at Lund University in Sweden published an answer.
        2016 年，瑞典隆德大学的一个团队公布了答案。
        They had fixed tiny recorders, which weighed about a gram, to the backs of several birds.
        他们在几只雨燕背上固定了约一克重的微型记录仪。
        The result sounded like a mistake: some of the swifts had stayed in the air for ten months without landing once.
        结果听起来像弄错了：有些雨燕在空中待了十个月，一次也没有落下。
        > Do you believe that a bird can stay in the air for ten months?
        > 你相信一只鸟能在空中待十个月吗？

        So how do they sleep?
        那么它们怎么睡觉呢？
        Nobody has measured that yet, but there is a good guess.
        这一点还没有人测量过，不过有一个合理的猜测。
        Every morning and every evening, swifts climb two or three kilometres into the sky.
        每天清晨和傍晚，雨燕都会爬升到两三公里的高空。
        On the way down they can glide, and perhaps they take short naps.
        下来的时候它们可以滑翔，也许就趁机打个盹。
        > Can you sleep on a bus or on a plane?
        > 你能在公交车或飞机上睡着吗？

        Young swifts train for this life before they leave the nest, by doing press-ups on their wings.
        小雨燕离巢之前就为这种生活做准备：用翅膀做俯卧撑。
        ? How do young swifts get ready to fly?
        Then they drop out of a hole under the roof, and the sky is their home.
        然后它们从屋顶下的洞口一跃而出，从此以天空为家。
        > What do you do to get ready for something difficult?
        > 面对难事，你会怎么做准备？
      `,
      questions: [
        {
          ask: "Why did nobody ever see a swift in a tree?",
          right: "Its legs are too short to sit on a branch.",
          wrong: ["It only rests at night.", "There are no trees where it spends the winter."],
          because: "Its legs are so short that its name means “without feet”.",
        },
        {
          ask: "What do we still not know for certain?",
          right: "How swifts sleep",
          wrong: ["Where they spend the winter", "How long they can stay in the air"],
          because: "They may take naps while they glide, but nobody has measured that yet.",
        },
        {
          ask: "How did the researchers find out that swifts stay in the air?",
          says: ["they fixed recorders to the birds", "the recorders were very light"],
        },
        { ask: "What would you ask a swift if it could talk?" },
      ],
    },
    B2: {
      title: "A life on the wing",
      teaser: "For ten months of the year, some swifts touch nothing but air. How, and when, do they sleep?",
      text: `
        There comes an evening in early August when the sky above many European cities falls silent.
        八月初总有一个傍晚，许多欧洲城市的上空忽然沉寂下来。
        For three months it has belonged to the swifts, which tear around the chimneys in shrieking gangs as if they were late for something.
        三个月来，这片天空属于雨燕，它们成群尖叫着在烟囱间疾飞，好像赶着去赴什么约。
        Then, almost overnight, they are gone.
        然后，几乎一夜之间，它们都走了。
        > Is there a sound that you only notice once it has stopped?
        > 有没有一种声音，停了之后你才注意到？

        Where they go has long been known: to Africa, south of the Sahara.
        它们去了哪里早已为人所知：撒哈拉以南的非洲。
        What they do there was another matter.
        至于它们在那里做什么，就是另一回事了。
        Nobody had ever come across a swift resting on a branch, for the simple reason that its legs, little more than hooks for clinging to walls, are useless for perching.
        从来没有人见过雨燕停在树枝上，原因很简单：它的腿不过是用来攀墙的小钩子，根本站不住。
        ? Why had nobody seen a swift resting on a branch?
        As early as the 1960s, an ornithologist in Wales suspected that the birds might spend the whole winter on the wing, but he had no means of proving it.
        早在二十世纪六十年代，威尔士的一位鸟类学家就猜想它们可能整个冬天都在飞，只是他无从证明。
        > Have you ever been sure of something that you couldn't prove?
        > 你有没有过确信无疑却无法证明的事？

        The proof, when it finally came, weighed about a gram.
        证据终于到来时，只有大约一克重。
        ? How heavy were the recorders?
        Researchers at Lund University in Sweden fitted a small group of swifts with miniature recorders and waited for them to come home.
        瑞典隆德大学的研究人员给一小群雨燕装上微型记录仪，然后等它们回来。
        The birds, it turned out, had been airborne for more than ninety-nine per cent of the ten months they were away.
        结果发现，在离开的十个月里，这些鸟有超过百分之九十九的时间都在空中。
        Some had not landed at all.
        有些根本没有落过地。
        > What surprises you more, a bird that never lands or a recorder of one gram?
        > 哪个更让你惊讶，是从不落地的鸟，还是只有一克重的记录仪？

        This raises the awkward question of when a swift gets any sleep.
        这就引出一个棘手的问题：雨燕究竟什么时候睡觉？
        At dawn and at dusk it climbs to a height of two or three kilometres.
        黎明和黄昏，它会升到两三公里的高空。
        It is tempting to picture it dozing as it glides back down.
        让人不禁想象，它一边滑翔而下，一边打着盹。
        Frigatebirds, whose brain activity has been measured in flight, do nap in mid-air, although they make do with less than an hour a day.
        军舰鸟飞行时的大脑活动已有人测量过，它们确实会在半空中小睡，不过每天还不到一小时。
        ? Do other birds sleep in the air?
        For swifts, it remains an educated guess.
        至于雨燕，这仍然只是有根据的猜测。
        > How much sleep do you need before you can think clearly?
        > 你要睡多久，脑子才清醒？

        What looks to us like a feat of endurance may well be, for the bird, the comfortable option.
        在我们看来是耐力的壮举，对雨燕来说也许恰恰是舒服的选择。
        Food, water and even nesting material all drift past up there, whereas on the ground it is clumsy and exposed.
        食物、水，甚至筑巢的材料，都从它身边飘过；落到地上，它反而笨拙又危险。
        > Is there something that others find hard and you find easy?
        > 有没有什么事，别人觉得难，你却觉得容易？

        And yet every spring it trades all that freedom for a dark gap beneath a roof tile, usually the very one it left the year before.
        然而每年春天，它都用这份自由换来屋瓦下一道黑暗的缝隙，而且往往就是去年离开的那一道。
        Should there be such a gap above your own window, you could do worse than leave it open.
        如果你的窗户上方正好有这么一道缝，不妨就让它留着。
        > Would you leave a gap in your roof open for swifts, even if they were noisy?
        > 就算雨燕很吵，你也会在屋顶给它们留一道缝吗？
      `,
      questions: [
        {
          ask: "Why had nobody seen a swift resting on a branch?",
          right: "Its legs are made for clinging, not for perching.",
          wrong: ["It only rests in the dark.", "It rests high up on cliffs in the Sahara."],
          because: "Its legs are little more than hooks, which hold it to a wall.",
        },
        {
          ask: "What does the article say about how swifts sleep?",
          right: "They may doze while gliding, but this hasn't been measured.",
          wrong: [
            "Their brain activity shows that they nap for an hour a day.",
            "They don't sleep at all until they are back in Europe.",
          ],
          because: "It was measured in frigatebirds. For swifts it remains an educated guess.",
        },
        {
          ask: "Why might staying in the air be “the comfortable option” for a swift?",
          says: ["it finds food and water up there", "it is clumsy or in danger on the ground"],
        },
        { ask: "Which detail of the article would you tell a friend, and why?" },
      ],
    },
  },
};
