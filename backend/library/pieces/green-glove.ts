/*
 * Holds a short love story about a lost glove in two tellings, A1 and B1, with nothing between
 * them, so the levels of a piece need not be consecutive. Both tellings keep Ida, Jonas, the
 * station and the wait from January to April, but the plot differs, and each set of questions fits
 * only the text beside it. At A1 the glove is in Jonas's bag all the time, while at B1 Ida finds
 * it behind her sofa and posts it to him. Moving a question or an answer from one level to the
 * other would therefore make it wrong.
 */
import type { Piece } from "../piece";

/**
 * The id has a hyphen, which a TypeScript identifier can't contain, so the constant is written in
 * camel case and the two differ. The B1 answers depend on the order of events: Ida first asks in
 * January, the glove arrives by post in the second week, Jonas still says “Nothing green today” in
 * February, and he hands it over in mid-April. So “In the second week” is right for when he got
 * it, and “In the middle of April” is wrong because that is when he gives it back. Speech stays on
 * one line with its “he said”, so that the Chinese below matches the whole sentence.
 */
export const greenGlove: Piece = {
  id: "green-glove",
  kind: "story",
  category: "heartwarming_stories",
  subjects: ["love", "romance", "winter", "train", "lost things"],
  levels: {
    A1: {
      title: "The green glove",
      teaser: "Ida loses a glove and asks for it every week.",
      text: `
        It is a cold Monday in January.
        一月里一个寒冷的星期一。
        ? Is it cold when they meet?
        Ida has only one green glove.
        伊达只有一只绿手套。
        She goes to the station and asks for the other one.
        她去车站找另一只。
        ? Why does Ida go to the station?
        > What colour are your gloves?
        > 你的手套是什么颜色？
        < They are black, like my coat.

        A young man works there.
        有个年轻人在那里工作。
        His name is Jonas, and he has a nice smile.
        他叫约纳斯，笑起来很好看。
        “It is not here, but please come again next Monday,” he says.
        “不在这里，不过请下星期一再来吧。”他说。
        ? What does Jonas say in January?
        > Do you like Mondays?
        > 你喜欢星期一吗？
        < No, but Fridays are great.

        Ida comes every Monday.
        伊达每个星期一都来。
        They drink tea and talk about trains.
        他们喝茶，聊火车。

        Now it is April, and the sun is warm.
        现在是四月，阳光很暖和。
        Nobody needs gloves, but Ida comes again.
        没有人需要手套了，可是伊达又来了。
        Jonas's face is red.
        约纳斯的脸红了。
        He puts a green glove on the table.
        他把一只绿手套放在桌上。
        > Where was Ida's green glove all this time?
        > 这段时间，伊达的绿手套在哪里？
        < I think Jonas had it at home.

        “It was in my bag all the time, and I am sorry,” he says.
        “它一直在我包里，对不起。”他说。
        “I know, because your bag is always open,” says Ida.
        “我知道，因为你的包总是开着。”伊达说。
        > Why does Ida come every Monday?
        > 伊达为什么每个星期一都来？
        < Because she likes Jonas, not the glove.
      `,
      questions: [
        {
          ask: "Where does Jonas work?",
          right: "At the station",
          wrong: ["In a clothes shop", "At a school"],
          because: "Ida goes to the station, and Jonas works there.",
        },
        {
          ask: "Where is the other glove in January?",
          right: "In Jonas's bag",
          wrong: ["On a train", "At Ida's home"],
          because: "It is there all the time, and Ida knows it.",
        },
        {
          ask: "What do Ida and Jonas do on Mondays?",
          says: ["they talk", "they drink tea"],
        },
      ],
    },
    B1: {
      title: "Nothing green today",
      teaser: "Every Monday Ida asks about her lost glove. By April it is rather warm for that.",
      text: `
        The lost property office at the station closes at six, and on Mondays Jonas is always the last to leave.
        车站的失物招领处六点关门，每到星期一，约纳斯总是最后一个走。
        It began in January, when a woman with snow in her hair put one green glove on the counter and asked for its brother.
        事情是从一月开始的：一个头发上落着雪的女人把一只绿手套放在柜台上，问它的兄弟在不在。
        > Have you ever got back something that you had lost?
        > 你丢的东西有没有找回来过？

        He looked through three boxes while she told him that her aunt had knitted the pair.
        他翻了三个箱子，她在一旁告诉他，这双手套是姑妈织的。
        “Nothing green today, but things often take a week or two,” he said.
        “今天没有绿色的，不过东西常常要过一两个星期才送来。”他说。
        So she came back the next Monday, and the one after that.
        于是她下个星期一又来了，再下个星期一也来了。
        > Would you come back for a single glove?
        > 为了一只手套，你会再跑一趟吗？

        Her name was Ida, and she repaired violins.
        她叫伊达，是修小提琴的。
        ? What was Ida's job?
        She wanted to know what was the strangest thing that anybody had ever left on a train.
        她想知道，有人落在火车上的最奇怪的东西是什么。
        He showed her a wedding cake made of plastic, and she laughed so much that the people on platform two turned around.
        他给她看了一个塑料做的婚礼蛋糕，她笑得二号站台上的人都回过头来。
        ? What was the strangest thing left on a train?
        > What is the strangest thing that you have ever found?
        > 你捡到过最奇怪的东西是什么？

        After that there was usually tea, and sometimes cake that wasn't plastic.
        从那以后，通常会有茶，有时还有不是塑料的蛋糕。
        February went by.
        二月过去了。
        “Nothing green today,” he said every time, and she sighed and promised to try again.
        “今天没有绿色的。”他每次都这么说，她就叹口气，答应下次再来试试。
        > Is Ida really sad about her glove?
        > 伊达真的为手套难过吗？

        By the middle of April people were eating ice cream on the platforms.
        到了四月中旬，人们已经在站台上吃冰淇淋了。
        Ida came in without a coat and asked, very seriously, whether anybody had handed in a winter glove.
        伊达没穿外套就进来了，一本正经地问有没有人送来一只冬天的手套。
        > Why is Ida still asking for a winter glove in April?
        > 四月了，伊达为什么还在找冬天的手套？

        Jonas went as red as a signal.
        约纳斯的脸红得像信号灯。
        He opened a drawer and laid the green glove in front of her.
        他打开抽屉，把那只绿手套放在她面前。
        “It came by post in the second week, and I should have told you,” he said.
        “第二个星期它就寄来了，我应该告诉你的。”他说。

        Ida put it on and looked at it from both sides.
        伊达戴上手套，正面看看，反面看看。
        “I know, because I found it behind my sofa and posted it to you,” she said.
        “我知道，因为是我在沙发后面找到它，再寄给你的。”她说。
        ? Why did Ida know where her glove was?
        > What will Ida and Jonas do next Monday?
        > 下个星期一，伊达和约纳斯会做什么？
      `,
      questions: [
        {
          ask: "When did Jonas get the glove?",
          right: "In the second week",
          wrong: ["In the middle of April", "On the day Ida first came"],
          because: "It came by post in the second week, and he kept it in a drawer.",
        },
        {
          ask: "Where had the glove been at first?",
          right: "Behind Ida's sofa",
          wrong: ["On a train", "In a violin case"],
          because: "Ida found it there herself and posted it to the office.",
        },
        {
          ask: "Why did both of them keep quiet about the glove?",
          says: ["they wanted to see each other again", "they liked each other"],
        },
        { ask: "Who behaved more strangely, Ida or Jonas?" },
      ],
    },
  },
};
