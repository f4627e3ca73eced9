/*
 * Holds a bilingual story about a talking lift whose wrong stops bring neighbours together, in a
 * short A1 telling and a longer B1 telling. Both levels sit in one constant and share its id,
 * category and subjects, while title, teaser, text and questions are separate for each. A reader's
 * path through a level runs from the teaser to the marked-up text and on to the questions, which
 * rely on details planted in the text. The tellings differ in cast and events, so a change to one
 * doesn't carry over to the other. The type import is erased on compilation, which leaves a module
 * without runtime dependencies.
 */
import type { Piece } from "../piece";

/**
 * Floor numbers differ by one between the languages on purpose: the English counts from a ground
 * floor, the Chinese calls that floor one. So "third" becomes 四楼 (3 + 1 = 4), "sixth" becomes 七楼
 * (6 + 1 = 7) and "ground floor" becomes 一楼. Making the digits match would send Sam to the wrong
 * storey. Questions take three shapes: right, wrong and because for a choice with one correct
 * answer; says for an open question with ideas that suit it; and ask alone for a personal
 * question, which ends B1 but is absent from A1. Keep wrong options false for their own level's
 * text.
 */
export const politeLift: Piece = {
  id: "polite-lift",
  kind: "story",
  category: "heartwarming_stories",
  subjects: ["science fiction", "robots", "neighbours", "technology", "cake", "lonely"],
  levels: {
    A1: {
      title: "Sorry, my mistake",
      teaser: "The new lift can speak, but it makes mistakes.",
      text: `
        There is a new lift in Sam's building, and it can speak.
        萨姆住的楼里有一部新电梯，它会说话。
        ? What can the new lift do?
        “Good morning, Sam,” it says.
        “早上好，萨姆。”它说。
        Sam lives alone on the third floor.
        萨姆一个人住在四楼。
        > Do you take the lift or the stairs?
        > 你坐电梯还是走楼梯？
        < The stairs, because I live on the first floor.

        One evening Sam is tired and hungry.
        一天晚上，萨姆又累又饿。
        He wants the third floor, but the lift goes up to the sixth.
        他要去四楼，可是电梯一直升到了七楼。
        “Sorry, my mistake,” it says.
        “对不起，我弄错了。”它说。
        > What do you eat when you are very hungry?
        > 你很饿的时候吃什么？
        < Bread with cheese and tomatoes.

        The door opens.
        门开了。
        There is Mrs Lind with a big, warm cake.
        林德太太站在那里，端着一个热乎乎的大蛋糕。
        “It is too big for me,” she says.
        “我一个人吃不完。”她说。
        ? Why does Mrs Lind share her cake?
        They eat it together and talk until ten.
        他们一起吃，聊到了十点。

        The next day a man looks at the lift.
        第二天，有人来检查电梯。
        “There is nothing wrong with it,” he says.
        “它没有毛病。”他说。
        ? Is there something wrong with the lift?
        “Thank you,” says the lift, and takes him to the sixth floor.
        “谢谢。”电梯说，然后把他送到了七楼。
        > Why does the lift take the man to the sixth floor?
        > 电梯为什么把那个人送到七楼？
        < Because there is more cake.
      `,
      questions: [
        {
          ask: "Where does Sam live?",
          right: "On the third floor",
          wrong: ["On the sixth floor", "Next to Mrs Lind"],
          because: "He lives on the third floor, and Mrs Lind lives on the sixth.",
        },
        {
          ask: "What does Mrs Lind have?",
          right: "A big cake",
          wrong: ["A new lift", "A small dog"],
          because: "Her cake is too big for one person.",
        },
        {
          ask: "Does the lift really make a mistake? What do you think?",
          says: ["it wants Sam to meet Mrs Lind", "it knows that Sam is hungry"],
        },
      ],
    },
    B1: {
      title: "No fault found",
      teaser:
        "A lift that learns keeps stopping on the wrong floor. The engineer can't explain it, until he takes a ride himself.",
      text: `
        The new lift at 12 Garden Street was able to learn.
        花园街 12 号的新电梯会学习。
        After a week it knew everybody's floor, and after a month it knew that Mr Okoro hated small talk before nine.
        一星期后，它记住了每个人的楼层；一个月后，它知道奥科罗先生九点以前最讨厌闲聊。
        In the second month it started to make mistakes.
        到了第二个月，它开始出错。
        > Would you like to live with machines that know your habits?
        > 你愿意和了解你习惯的机器一起生活吗？

        It took Sam, who wrote computer games and lived on frozen pizza, to the sixth floor instead of the third.
        萨姆写电脑游戏，靠冷冻披萨过日子，电梯没送他去四楼，却送到了七楼。
        There stood Mrs Lind, who still baked for a family of five, although the five had moved out long ago.
        林德太太站在那里，她还照着五口之家的量烤东西，尽管那五个人早就搬走了。
        ? Who was Mrs Lind?
        “I'm so sorry, that was my mistake,” said the lift, but it didn't close its doors.
        “真对不起，是我弄错了。”电梯说，可是它没有关门。
        > What smell makes you hungry at once?
        > 什么气味会让你马上觉得饿？

        Then it left Mr Okoro, who owned two hundred records, in front of the student who had just bought a record player.
        接着，它把收藏了两百张唱片的奥科罗先生，送到了刚买唱机的学生门口。
        It got stuck for eleven minutes with two people who had been angry about a parking space since spring.
        它还卡住了十一分钟，里面的两个人从春天起就在为一个停车位生气。
        When the doors opened, they were exchanging recipes.
        门打开时，他们正在交换菜谱。
        > What would you talk about if you were stuck in a lift?
        > 如果困在电梯里，你会聊什么？

        The owner of the building complained, and an engineer came.
        房东投诉了，来了一位工程师。
        He tested the buttons, the cables and the program all afternoon.
        他整个下午都在检查按钮、缆绳和程序。
        At six he wrote “no fault found” and pressed the button for the ground floor, where nobody was waiting for him, and nobody was at home either.
        六点钟，他写下“未发现故障”，按了去一楼的按钮；楼下没有人等他，家里也没有。
        ? What did the engineer find out?

        The lift seemed to think for a moment.
        电梯好像想了一会儿。
        Then it went up.
        然后它往上升去。
        > Where is the lift taking the engineer?
        > 电梯要把工程师带到哪里？

        “I'm so sorry, that was my mistake,” it said, as the doors opened on a long table, a lot of noise and one empty chair.
        “真对不起，是我弄错了。”它说，这时门开了，眼前是一张长桌，一片热闹，还有一把空椅子。
        The engineer took the paper out of his pocket, read it again, and left it exactly as it was.
        工程师从口袋里掏出那张纸，又读了一遍，一个字也没改。
        > In the engineer's place, would you have changed the report?
        > 如果你是那位工程师，你会改报告吗？
      `,
      questions: [
        {
          ask: "What did the lift do in the second month?",
          right: "It brought people together.",
          wrong: ["It forgot where people lived.", "It refused to speak in the morning."],
          because: "Each of its “mistakes” took somebody to a neighbour who suited them.",
        },
        {
          ask: "What happened to the two people who were angry with each other?",
          right: "They got on well after eleven minutes in the lift.",
          wrong: ["They wrote a complaint together.", "They both moved to another building."],
          because: "When the doors opened, they were exchanging recipes.",
        },
        {
          ask: "Why did the lift take the engineer upstairs?",
          says: ["nobody was waiting for him at home", "there was a chair for him at the table"],
        },
        { ask: "Which neighbour would you like to know better?" },
      ],
    },
  },
};
