/*
 * Holds one bilingual reading article as plain data behind a single exported constant, retold at
 * levels A1, A2 and B1. The three versions explain the same effect, a finger drawing off a little
 * electricity that a glove holds back, with longer sentences and more detail as the level rises.
 * Each level is self-contained: its questions are answered from its own text, so a change to a
 * sentence can also touch a right answer or a because line below it. The type-only import is
 * erased at compile time, so the annotation checks the shape of the object while loading the
 * module just builds it.
 */
import type { Piece } from "../piece";

export const touchscreens: Piece = {
  id: "touchscreens",
  kind: "article",
  category: "daily_tech_mechanisms",
  subjects: ["phones", "technology", "electricity", "winter", "inventions"],
  levels: {
    A1: {
      title: "Why doesn't your phone like gloves?",
      teaser: "It is cold, and your phone doesn't want to work.",
      text: `
        It is winter, and you are waiting for the bus.
        冬天，你在等公交车。
        You want to write to a friend, but your phone does nothing.
        你想给朋友发消息，可是手机没有反应。
        > How do you get to work or to school?
        > 你怎么去上班或上学？

        Take off your glove.
        把手套脱掉。
        Now it works!
        现在可以用了！
        A phone doesn't feel your finger as a person does.
        手机感觉手指的方式，和人不一样。
        It feels a little electricity.
        它感觉到的是一点点电。

        There is a little electricity in the glass.
        玻璃里有一点点电。
        When your finger touches the glass, some of it goes into your hand.
        手指一碰玻璃，就有一些电跑到你手里。
        You can't feel it, but the phone can.
        你感觉不到，可是手机能。
        ? Can I feel this electricity?
        > Do you use your phone a lot?
        > 你常用手机吗？

        A glove stops the electricity.
        手套会把电挡住。
        ? Why doesn't it work with a glove?
        But a banana doesn't!
        可是香蕉不会！
        So, on a cold day, you can write with a banana.
        所以天冷的时候，你可以用香蕉打字。
        > Do you want to write with a banana?
        > 你想用香蕉打字吗？
      `,
      questions: [
        {
          ask: "What does the phone feel?",
          right: "A little electricity",
          wrong: ["A warm hand", "A new glove"],
          because: "Some electricity goes from the glass into your finger.",
        },
        {
          ask: "What works on a phone?",
          right: "A banana",
          wrong: ["A glove", "A dry piece of wood"],
          because: "A glove stops the electricity, but a banana doesn't.",
        },
        {
          ask: "It is cold, and your phone doesn't work. What do you do?",
          says: ["you take off your glove", "you can use a banana"],
        },
      ],
    },
    A2: {
      title: "The sausage and the phone",
      teaser: "In Korea people used sausages on their phones.",
      text: `
        In the winter of 2010 it was very cold in South Korea.
        2010 年冬天，韩国非常冷。
        People wanted to use their phones outside, but the phones did not work with gloves.
        人们想在外面用手机，可是戴着手套手机就没反应。
        Then somebody tried a sausage.
        后来有人试了试香肠。
        > What do you do when your hands are cold?
        > 手冷的时候你怎么办？
        < I put them around a cup of tea.

        It worked!
        居然成功了！
        Soon newspapers all over the world wrote about people who touched their phones with small sausages.
        很快，世界各地的报纸都报道了用小香肠点手机的人。
        But why does a phone like a sausage more than a warm glove?
        可是，手机为什么更喜欢香肠，而不喜欢暖和的手套呢？
        > Would you use a sausage on your phone?
        > 你会用香肠点手机吗？
        < Yes, because I hate cold fingers.

        There is a very thin net under the glass of your phone.
        手机的玻璃下面有一张非常细的网。
        You cannot see it, but it is full of weak electricity.
        你看不见它，可是它充满了微弱的电。
        Your body is full of salty water, and electricity can move through it.
        你的身体里到处是咸咸的水，电可以从中通过。
        When your finger comes near, a little of the electricity moves.
        手指一靠近，就有一点点电跑过去。
        The phone notices the place, and it opens your photos.
        手机察觉到那个位置，就打开了你的照片。

        A sausage is full of salty water, too.
        香肠里也都是咸咸的水。
        Wool is dry, so nothing happens.
        羊毛是干的，所以什么也不会发生。
        ? Why doesn't a phone like wool?
        > What else in your kitchen could work on a phone?
        > 厨房里还有什么东西可能点得动手机？
        < Perhaps a cucumber or a wet spoon.

        Today you can buy special gloves with metal in the fingers.
        今天你可以买到指尖带金属的特制手套。
        ? Which gloves work on a phone?
        They work very well.
        它们很好用。
        But you cannot eat them on the way home.
        可是回家的路上，你不能把它们吃掉。
        > Did you learn something useful today?
        > 你今天学到有用的东西了吗？
        < Yes, I will always carry a sausage.
      `,
      questions: [
        {
          ask: "Why did people use sausages?",
          right: "Their phones did not work with gloves.",
          wrong: ["Their phones were dirty.", "Their fingers were too big."],
          because: "It was too cold to take the gloves off.",
        },
        {
          ask: "What do a finger and a sausage have in common?",
          right: "They are full of salty water.",
          wrong: ["They are warm.", "They are made of metal."],
          because: "Electricity can move through salty water, and that is what the phone notices.",
        },
        {
          ask: "What is under the glass of a phone?",
          says: ["there is a very thin net", "there is weak electricity"],
        },
      ],
    },
    B1: {
      title: "What the glass knows about your finger",
      teaser: "It can't feel pressure, and it doesn't care about warmth. It notices something that you never do.",
      text: `
        Try an experiment at breakfast.
        吃早饭时做个实验吧。
        Touch your phone with a plastic spoon, and it won't react.
        用塑料勺碰碰手机，它不会理你。
        Touch it with a piece of banana, and it will happily open your messages.
        用一块香蕉碰碰它，它会高高兴兴地打开你的消息。
        A modern screen, it seems, has a taste of its own.
        看来，现代的屏幕有自己的口味。
        > What was the last thing that you dropped on your phone?
        > 上次掉在你手机上的东西是什么？

        Most people believe that the glass feels pressure, or perhaps the warmth of a hand.
        大多数人以为玻璃感觉到的是压力，或者是手的温度。
        In fact, it feels electricity.
        其实，它感觉到的是电。
        Below the surface there is a grid of lines, so thin that light passes through it, and each of them carries a tiny charge.
        表面之下有一张线织成的网，细得光都能穿过，每条线都带着极少的电荷。
        > Did you think that a phone feels pressure, warmth or something else?
        > 你原来以为手机感觉到的是压力、温度，还是别的什么？

        Your body conducts electricity because it is full of salty water.
        你的身体充满盐水，所以能导电。
        ? Why does a body conduct electricity?
        When a fingertip comes close, it draws a little of the charge towards itself.
        指尖一靠近，就会把一点电荷吸过来。
        The phone checks the whole grid many times a second, notices where something is missing, and knows what you wanted.
        手机每秒要把整张网检查许多遍，发现哪里少了点什么，就知道你想要什么。
        > How do you feel when your phone doesn't react?
        > 手机没反应的时候，你感觉怎么样？

        This explains a lot of small everyday troubles.
        这就解释了日常生活中的许多小麻烦。
        A woollen glove keeps the finger too far away.
        羊毛手套把手指隔得太远。
        ? Why doesn't it work with a glove?
        Raindrops conduct as well, so in the rain the phone sees twenty fingers and panics.
        雨滴也导电，所以下雨时手机看见二十根手指，就慌了神。
        ? Why does a phone get confused in the rain?
        > When does technology drive you mad?
        > 科技什么时候会让你抓狂？

        The idea isn't as young as it looks.
        这个主意并不像看上去那么新。
        An English engineer called Johnson described such a screen in 1965.
        1965 年，一位叫约翰逊的英国工程师就描述过这样的屏幕。
        ? Who had the idea first?
        It was meant for people who guide aeroplanes, because they had to be quick and had no time to type.
        它是给指挥飞机的人用的，因为他们动作要快，没有时间打字。
        It took more than forty years before everybody carried one in a pocket.
        过了四十多年，它才装进了每个人的口袋。

        So the glass doesn't know who you are, and it can't tell whether you are gentle or angry.
        所以，玻璃不知道你是谁，也分不清你是温柔还是生气。
        It only knows that something salty has come to visit.
        它只知道，有个咸咸的东西来串门了。
        > Which invention should be in everybody's pocket one day?
        > 将来哪种发明应该装进每个人的口袋？
      `,
      questions: [
        {
          ask: "How does a phone know where your finger is?",
          right: "Some electric charge is missing there.",
          wrong: ["The glass gets warmer there.", "The glass bends a little there."],
          because: "A fingertip draws a little of the charge towards itself.",
        },
        {
          ask: "Why does a phone get confused in the rain?",
          right: "It takes the drops for fingers.",
          wrong: ["The water makes the glass too cold.", "The light can't pass through the drops."],
          because: "Raindrops conduct electricity, too.",
        },
        {
          ask: "Who were the first screens of this kind meant for, and why?",
          says: ["they were for people who guide aeroplanes", "these people had to be quick"],
        },
        { ask: "Which thing do you still prefer to do on paper?" },
      ],
    },
  },
};
