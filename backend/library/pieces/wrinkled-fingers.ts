/*
 * Explains why wet fingers wrinkle, told three times for learners at levels A1, A2 and B2. It is
 * pure data, and other modules do the work. Each English sentence is followed by its Chinese
 * translation, and marked lines stand between the sentences: "?" for a question that the text
 * nearby answers, ">" for one put to the reader, and "<" for a sample reply, which comes at A2
 * alone. The recap under each text draws on that same text, so a fact changed in one must be
 * changed in the other.
 */
import type { Piece } from "../piece";

/**
 * The category decides when the piece returns: publishedPieces brings it back on a day whose batch
 * has this category, if no other piece of it was away for longer. In a recap question with "says",
 * thingSaid ignores words that the question already holds. At B2, "the flesh under the skin draws
 * back" loses "skin", since the question asks about the skin. That leaves flesh, under, draws and
 * back, and a clause with two of the four is enough. An answer such as "the flesh doesn't draw
 * back" fails, because it denies what the phrase affirms.
 */
export const wrinkledFingers: Piece = {
  id: "wrinkled-fingers",
  kind: "article",
  category: "body_and_health_basics",
  subjects: ["body", "hands", "water", "science", "swimming"],
  levels: {
    A1: {
      title: "Old fingers in the bath",
      teaser: "After ten minutes in warm water, your fingers look very old.",
      text: `
        You are in a warm bath.
        你在泡热水澡。
        It is lovely, and you stay for a long time.
        很舒服，你泡了很久。
        Then you look at your fingers.
        然后你看看自己的手指。
        They look a hundred years old!
        它们看上去有一百岁！
        > Do you like baths or showers?
        > 你喜欢泡澡还是淋浴？

        Your arms are wet, too, but they look young.
        你的胳膊也是湿的，可是看上去很年轻。
        ? Do my arms change in the bath, too?
        Only your fingers and your toes change.
        只有手指和脚趾会变。
        Why?
        为什么呢？

        Think of a car in the rain.
        想想雨中的汽车。
        There are little lines in its tyres, and the water can run away.
        轮胎上有小小的纹路，水可以流走。
        Your wet fingers have little lines, too.
        你湿湿的手指也有小纹路。
        > What is difficult with wet hands?
        > 手湿的时候，什么事很难做？

        So you can hold wet things better.
        所以你能把湿东西拿得更稳。
        ? Why do my fingers change in water?
        That is good when you wash a glass or catch a fish.
        洗杯子或抓鱼的时候，这很有用。
        After the bath your fingers are young again.
        洗完澡，你的手指又变年轻了。
        ? When are my fingers young again?
        > What can you do well with your hands?
        > 你的手最会做什么？
      `,
      questions: [
        {
          ask: "What changes in warm water?",
          right: "The fingers and the toes",
          wrong: ["The arms and the legs", "The face and the hair"],
          because: "Your arms are wet, too, but they don't change.",
        },
        {
          ask: "What can wet fingers with little lines do better?",
          right: "Hold wet things",
          wrong: ["Write letters", "Feel warm water"],
          because: "The water runs away through the lines, as it does from a tyre.",
        },
        {
          ask: "When are such fingers useful?",
          says: ["they help when you wash a glass", "they help when you catch a fish"],
        },
      ],
    },
    A2: {
      title: "Why do your fingers change in water?",
      teaser: "Your body does this, and not the water.",
      text: `
        Every child knows it from the swimming pool.
        每个孩子在游泳池里都见过。
        After some time in the water, your fingers look like dried fruit.
        在水里待一会儿，手指就皱得像葡萄干一样。
        > Can you swim?
        > 你会游泳吗？
        < Yes, but I only learned it last year.

        Many people think that the skin drinks water and gets too big.
        很多人以为是皮肤喝了水，变得太大了。
        That sounds right, but about ninety years ago doctors noticed something strange.
        听起来没错，可是大约九十年前，医生发现了一件怪事。
        Some patients could not feel anything in one finger, because a nerve was damaged.
        有些病人的一根手指没有感觉，因为神经受了伤。
        ? Why did one finger stay smooth in water?
        In water that finger stayed smooth.
        在水里，那根手指一直是光滑的。
        > Why did the finger with the damaged nerve stay smooth?
        > 神经受了伤的手指为什么一直是光滑的？
        < Because the lines need a nerve.

        So it is not the water that makes the lines.
        所以，让手指起皱的不是水。
        Your body makes them.
        是你的身体。
        After about five minutes it pulls the skin in from the inside.
        大约五分钟后，身体会从里面把皮肤往里拉。
        ? How long does it take to get such fingers?

        But what are the lines good for?
        可是这些皱纹有什么用呢？
        Scientists asked people to take small wet balls out of a box.
        科学家请人们从盒子里拿出湿湿的小球。
        People with lines on their fingers were faster!
        手指起皱的人更快！
        With dry balls there was no difference.
        拿干的小球时，就没有差别了。
        > What do you often drop?
        > 你经常把什么东西掉在地上？
        < My phone, and always on the hard floor.

        Perhaps the lines helped people long ago, when they looked for food in rivers.
        也许很久以前，人们在河里找食物时，这些皱纹帮过他们。
        ? Why do our fingers change in water?
        Today they help you to hold the soap.
        今天，它们帮你拿住肥皂。
        ? What are the lines good for today?
        > Would you like to catch a fish with your hands?
        > 你想用手抓鱼吗？
        < No, fish are too quick for me.
      `,
      questions: [
        {
          ask: "Which finger stayed smooth in the water?",
          right: "One with a damaged nerve",
          wrong: ["One that was very small", "One that was too dry"],
          because: "The body needs the nerve to make the lines.",
        },
        {
          ask: "When were people with lines on their fingers faster?",
          right: "When the balls were wet",
          wrong: ["When the balls were dry", "When the box was small"],
          because: "With dry balls there was no difference.",
        },
        {
          ask: "How does the body make the lines?",
          says: ["it pulls the skin in from the inside", "it uses the nerves"],
        },
      ],
    },
    B2: {
      title: "Tyres for the fingertips",
      teaser: "The skin on your hands isn't soaking up the bath. It is changing gear.",
      text: `
        Stay in the bath long enough to finish a chapter, and you will turn the page with the fingertips of a very old sailor.
        在浴缸里待到读完一章，你就会用老水手的指尖翻书了。
        The rest of you looks the same as ever.
        你身上的其他地方还和平时一样。
        > Do you ever read in the bath?
        > 你会在浴缸里看书吗？

        The usual explanation is that skin swells when it soaks up water, like a sponge that has been left in the sink.
        通常的解释是，皮肤吸水会膨胀，就像忘在水槽里的海绵。
        It is a sensible theory, and it is wrong.
        这个理论合情合理，却是错的。
        Doctors had their first doubts in the 1930s, when they noticed that a finger whose nerve had been cut came out of the water perfectly smooth.
        医生们在二十世纪三十年代就起了疑心，他们注意到，神经断了的手指从水里出来时光滑如初。
        ? What happened to a finger without its nerve?
        > Which sensible theory of yours turned out to be wrong?
        > 你有哪个合情合理的想法后来被证明是错的？

        A sponge has no need of nerves.
        海绵可用不着神经。
        What happens in the bath is something that the body does, not something that is done to it.
        浴缸里发生的事是身体主动做的，不是它被动承受的。
        After five minutes or so in warm water, tiny blood vessels under the skin tighten, the flesh beneath draws back, and the surface folds into ridges.
        在温水里待上五分钟左右，皮下的细小血管收紧，底下的组织往回缩，表面就折出了一道道棱。
        ? How long does it take to get such fingers?
        > What else does your body do without asking you?
        > 你的身体还会不经你同意做什么？

        Why go to the trouble?
        何必这么麻烦呢？
        In 2013, scientists in Newcastle had volunteers move marbles from one container to another.
        2013 年，纽卡斯尔的科学家请志愿者把弹珠从一个容器移到另一个容器。
        With wet marbles, wrinkled fingers were clearly quicker, whereas with dry ones it made no difference.
        弹珠是湿的时候，起皱的手指明显更快；是干的时候，就没有差别。
        The folds seem to work like the tread of a tyre, which gives the water somewhere to go.
        这些褶子的作用似乎就像轮胎的花纹，给水一个去处。
        ? Why do our fingers change in water?
        > Are you good with your hands?
        > 你的手巧吗？

        Science being what it is, another laboratory repeated the test a year later and found no advantage at all.
        科学就是这样，一年后另一个实验室重复了这个测试，却没有发现任何优势。
        Then a researcher set up a stall in a London museum and measured the grip of some five hundred visitors.
        后来，有位研究者在伦敦一家博物馆摆了个摊，测量了大约五百名参观者的抓握力。
        Those with wrinkled fingers didn't have to squeeze a wet object nearly as hard.
        手指起皱的人拿湿东西时，用的力气要小得多。
        The tyres are back in favour, for now.
        轮胎说又占了上风，至少目前如此。
        > Would you take part in an experiment in a museum?
        > 你愿意在博物馆里参加实验吗？

        If they are so useful, one wonders why we don't wear them all day.
        既然皱纹这么好用，人们不禁要问，我们的手指为什么不整天都皱着。
        Perhaps for the same reason that nobody drives on winter tyres in July: smooth skin feels more, and lasts longer.
        也许和没有人七月还用冬季轮胎是一个道理：光滑的皮肤感觉更灵敏，也更耐用。
        ? Why don't we have such fingers all day?
        That, however, is only a guess, and it was made in the bath.
        不过，这只是一个猜测，而且是在浴缸里想出来的。
        > Which body part would you like to be able to change at will?
        > 你希望能随意改变身体的哪个部分？
      `,
      questions: [
        {
          ask: "What made doctors doubt the sponge theory?",
          right: "A finger with a cut nerve stayed smooth.",
          wrong: ["Fingers wrinkled in cold water, too.", "Old people's fingers wrinkled faster."],
          because: "A sponge has no need of nerves, so the body must be doing it itself.",
        },
        {
          ask: "What did the measurements in the museum show?",
          right: "Wrinkled fingers can hold wet things with less force.",
          wrong: ["Wrinkled fingers make no difference.", "Wrinkled fingers are slower with dry things."],
          because: "Visitors with wrinkled fingers didn't have to squeeze as hard.",
        },
        {
          ask: "How does the body make the skin fold?",
          says: ["blood vessels tighten", "the flesh under the skin draws back"],
        },
        { ask: "What else about your own body would you like to have explained?" },
      ],
    },
  },
};
