/*
 * Explains at A1, B1 and C1 why chillies feel hot and why birds don't mind them, as an article
 * with questions and a recap for each level. The three texts make the same argument in growing
 * depth: A1 speaks of a trick, B1 names capsaicin and the nerves, and C1 adds the sensor, the
 * history and the pleasure of pain. A fact that changes has to be followed through all three, and
 * through each `because` that repeats it. The type import vanishes when the code runs, but lets
 * the compiler check the shape and the category.
 */
import type { Piece } from "../piece";

/**
 * A "? " needn't repeat the words of its answer: at C1 "When did chillies come to Asia?" is
 * answered by the sentence about traders in the sixteenth century, so editing that sentence can
 * leave the question without an answer. A coach question may also stand inside a part, as the one
 * about roller coasters does, with the text going on below it. The Chinese of the first C1
 * sentence quotes the English word “hot”, because the point about the word would be lost in
 * translation. With no A2 text here, the "< " sample answers are at A1.
 */
export const chillies: Piece = {
  id: "chillies",
  kind: "article",
  category: "food_science_and_history",
  subjects: ["food", "cooking", "spicy", "plants", "taste"],
  levels: {
    A1: {
      title: "Hot food that isn't hot",
      teaser: "A chilli is cold, but your mouth says “fire”.",
      text: `
        Take a small red chilli in your hand.
        拿一个小红辣椒在手里。
        It is cold.
        它是凉的。
        Now eat a little.
        现在吃一小口。
        Your mouth is on fire!
        你的嘴里着火了！
        > Do you like hot food?
        > 你喜欢吃辣吗？
        < Yes, but only a little.

        There is no fire in the chilli.
        辣椒里并没有火。
        ? Is there really fire in a chilli?
        It only plays a trick on your mouth.
        它只是骗了你的嘴。
        ? Why does a chilli feel hot?
        You drink a lot of water, but water doesn't help.
        你喝很多水，可是水没有用。
        Milk is much better.
        牛奶好得多。
        > What do you drink with your dinner?
        > 你吃晚饭时喝什么？
        < I drink tea, or just water.

        Birds eat chillies, too.
        鸟也吃辣椒。
        They don't feel the fire at all.
        它们一点也不觉得辣。
        ? Do birds feel the fire?
        They eat the red fruit and fly away with the seeds inside them.
        它们吃下红色的果子，带着肚子里的种子飞走。
        The seeds fall on the ground, and new chillies grow there.
        种子落到地上，那里就长出新的辣椒。
        > Why do birds like chillies?
        > 鸟为什么喜欢辣椒？
        < Because they are nice and red.
      `,
      questions: [
        {
          ask: "Your mouth is on fire. What helps?",
          right: "Milk",
          wrong: ["Water", "A second chilli"],
          because: "Water doesn't help, but milk does.",
        },
        {
          ask: "Why can birds eat chillies?",
          right: "They don't feel the fire.",
          wrong: ["They drink a lot.", "They only eat green ones."],
          because: "A chilli plays its trick on us, but not on birds.",
        },
        {
          ask: "How do birds help the chilli?",
          says: ["they carry its seeds away", "new plants grow there"],
        },
      ],
    },
    B1: {
      title: "The fruit that doesn't want to be eaten",
      teaser: "Chillies burn almost every animal that bites them. Birds are the exception, and that is no accident.",
      text: `
        Most fruit wants to be eaten.
        大多数果子都希望被吃掉。
        It is sweet and colourful, and in return the animal that enjoys it carries the seeds away.
        它又甜又鲜艳，而享用它的动物会把种子带走，作为回报。
        The chilli is colourful too, but anybody who bites into one gets a nasty surprise.
        辣椒也很鲜艳，可是谁咬上一口，都会大吃一惊。
        > When did you last eat something that was too hot for you?
        > 你上次吃到辣得受不了的东西是什么时候？

        The reason is a substance called capsaicin.
        原因是一种叫辣椒素的物质。
        It doesn't really burn you.
        它并没有真的烫伤你。
        It touches the same nerves that warn you about hot soup, and your brain can't tell the difference.
        它刺激的正是提醒你汤太烫的那些神经，而大脑分不出两者的区别。
        ? Why does a chilli feel hot?
        So you sweat and turn red, although nothing in your mouth is warmer than before.
        所以你会出汗、脸红，尽管嘴里的温度一点也没有升高。
        > What does your face look like when you eat something very hot?
        > 你吃特别辣的东西时，脸是什么样子？

        Water makes things worse, because capsaicin doesn't mix with it and simply travels around your mouth.
        喝水反而更糟，因为辣椒素不溶于水，只会在嘴里到处跑。
        ? Why doesn't water help?
        Milk works better, since it contains a protein that washes the capsaicin away.
        牛奶更管用，因为它含有一种能把辣椒素带走的蛋白质。
        ? Why does milk help?

        But why would a plant hurt its guests?
        可是，植物为什么要伤害客人呢？
        Researchers in Arizona watched wild chillies and found the answer.
        研究人员在亚利桑那观察野生辣椒，找到了答案。
        Mice would chew the seeds and destroy them, so the plant keeps them away.
        老鼠会把种子嚼碎毁掉，所以辣椒不让它们靠近。
        ? Why does the plant keep mice away?
        > Which animal would you like to keep away from your kitchen?
        > 你想让哪种动物离你的厨房远一点？

        Birds, on the other hand, swallow the seeds whole and drop them somewhere else.
        鸟则会把种子整个吞下，再排到别的地方。
        And birds don't feel the heat of a chilli at all.
        而且鸟完全感觉不到辣椒的辣。
        ? Do birds feel the heat of a chilli?
        To them it is just a pleasant red fruit.
        对它们来说，那不过是一种可口的红果子。

        The plant had not expected us, however.
        不过，辣椒没有料到我们。
        We are one of the very few animals that feel the pain and ask for more.
        会觉得疼却还想再来一口的动物极少，我们就是其中之一。
        > Why do you think people enjoy food that hurts?
        > 你觉得人们为什么喜欢吃让自己难受的东西？
      `,
      questions: [
        {
          ask: "What does capsaicin do?",
          right: "It touches the nerves that feel heat.",
          wrong: ["It makes your mouth warmer.", "It turns the water in your mouth into steam."],
          because: "Nothing gets warmer. The nerves just send the same warning as for hot soup.",
        },
        {
          ask: "Why does the plant keep mice away?",
          right: "They destroy its seeds.",
          wrong: ["They eat its leaves.", "They frighten the birds."],
          because: "Mice chew the seeds, while birds swallow them whole.",
        },
        {
          ask: "A friend has eaten a very hot chilli. What do you tell him?",
          says: ["he should drink milk", "water only makes it worse"],
        },
        { ask: "Which dish from your home would you cook for a visitor, and is it hot?" },
      ],
    },
    C1: {
      title: "A fire that burns nothing",
      teaser: "The chilli evolved to keep mammals at a distance. One of them planted it all over the world.",
      text: `
        Few foods are as misunderstood as the chilli, starting with the word we use for it.
        很少有食物像辣椒这样被误解，首先就是英语里形容它的那个词：“hot”（热）。
        There is nothing hot about a chilli.
        辣椒一点也不热。
        Put one on a thermometer and nothing happens; put one on your tongue and every alarm in your head goes off.
        把它放在温度计上，什么也不会发生；放到舌头上，脑子里的警报就全响了。
        > How would you describe the taste of a chilli to somebody who has never had one?
        > 你会怎样向没吃过辣椒的人形容它的味道？

        The culprit is capsaicin, a molecule that happens to fit a sensor in our nerves whose proper job is to report scalding temperatures.
        罪魁祸首是辣椒素，这种分子恰好能嵌进我们神经里的一种感受器，而它的本职是报告烫伤人的高温。
        The brain, which has no way of checking, takes the message at face value and orders the full programme of sweat, tears and flushed cheeks.
        大脑无从核实，便信以为真，下令全套反应：流汗、流泪、满脸通红。
        The sensor was tracked down in the 1990s with the help of capsaicin itself, a piece of detective work that earned a share of a Nobel Prize in 2021.
        这种感受器是上世纪九十年代借助辣椒素本身追查出来的，这番侦探般的工作在 2021 年分得了诺贝尔奖。
        > When did your own senses last fool you?
        > 你自己的感官上一次骗你是什么时候？

        Why a plant should go to such trouble was settled in the Arizona desert.
        植物为什么要费这么大力气，答案是在亚利桑那的沙漠里找到的。
        Seeds that had passed through a mouse or a packrat never sprouted, because rodents grind them up.
        经过老鼠或林鼠肚子的种子从不发芽，因为啮齿动物会把它们磨碎。
        ? Why doesn't the plant like mice?
        Those that had passed through a bird came up as if nothing had happened.
        经过鸟肚子的种子却照样发芽，仿佛什么事也没有。
        > Which visitor would you most like to discourage from coming back?
        > 哪位访客你最希望他别再来了？

        The chilli, in other words, is picky about its passengers.
        换句话说，辣椒对自己的乘客很挑剔。
        Birds lack the version of the sensor that capsaicin sets off, and so they strip a bush bare without so much as a hiccup.
        鸟没有会被辣椒素触发的那种感受器，所以能把一丛辣椒吃个精光，连个嗝都不打。
        ? Why don't birds feel the heat?
        Mammals get the message after one bite, and look for their dinner elsewhere.
        哺乳动物咬一口就明白了，转身去别处找吃的。
        > Have you ever ignored a clear warning because you were curious?
        > 你有没有因为好奇而无视过明确的警告？

        All of them, that is, except one.
        不过，有一种例外。
        People in the Americas were growing chillies thousands of years ago, and when traders carried the plant across the oceans in the sixteenth century, it conquered kitchens at astonishing speed.
        几千年前，美洲人就在种辣椒了；十六世纪商人把它带过大洋之后，它以惊人的速度征服了各地的厨房。
        ? When did chillies come to Asia?
        It is hard to picture Sichuan, Thailand or southern India without it, yet five and a half centuries ago not one cook there had ever seen a chilli.
        很难想象没有辣椒的四川、泰国或印度南部，可是五个半世纪以前，那里没有一个厨师见过辣椒。
        > Which food could your country's kitchen not do without?
        > 你们国家的厨房离不开哪种食物？

        Psychologists have compared the pleasure to that of a roller coaster: the body is convinced that it is in danger, while the mind knows better and enjoys the ride.
        心理学家把这种快感比作坐过山车：身体深信自己有危险，头脑却心里有数，享受着这趟旅程。
        ? Why do people enjoy something that hurts?
        > Do you like roller coasters, or is a hot dinner enough for you?
        > 你喜欢坐过山车吗，还是一顿辣的晚饭就够刺激了？
        Nobody forces us to climb aboard, and nobody is surprised when we queue up again.
        没有人逼我们上车，我们又去排队时，也没有人觉得奇怪。

        Seen in this light, the chilli has failed magnificently.
        这样看来，辣椒败得十分辉煌。
        It spent ages perfecting a weapon against mammals, and ended up with the most devoted gardener a plant could wish for.
        它花了漫长的岁月打磨一件对付哺乳动物的武器，到头来却得到了植物梦寐以求的、最忠心的园丁。
        > Would you say that the chilli has lost or won?
        > 你说辣椒是输了还是赢了？
      `,
      questions: [
        {
          ask: "Why does the brain react as if the mouth were burning?",
          right: "Capsaicin sets off a sensor meant for dangerous heat.",
          wrong: [
            "Capsaicin raises the temperature of the tongue.",
            "The tongue has a taste of its own for capsaicin.",
          ],
          because: "The sensor's proper job is to report scalding temperatures, and the brain can't check.",
        },
        {
          ask: "What did the work in Arizona show?",
          right: "Seeds survive a bird, but not a rodent.",
          wrong: ["Rodents avoid red fruit altogether.", "Birds prefer the mildest chillies."],
          because: "Rodents grind the seeds up, while those that a bird has eaten come up as usual.",
        },
        {
          ask: "In what sense has the chilli “failed magnificently”?",
          says: ["it was meant to keep mammals away", "people love it and grow it everywhere"],
        },
        { ask: "What do you enjoy although your body tells you not to?" },
      ],
    },
  },
};
