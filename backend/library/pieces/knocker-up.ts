/*
 * Holds one reading piece as plain data: the same topic told at three language levels, A1, A2 and
 * B2, with questions for each. Nothing runs here beyond building a single exported constant, and
 * the type import is erased at compile time, so it serves only to check the shape. Each level is
 * self-contained, with its own title, teaser, text and questions, so a reader of one level needs
 * nothing from the others. Within a level the questions depend on the text: their answers and
 * explanations repeat facts told there, so a change to a story fact has to be carried into the
 * questions below it.
 */
import type { Piece } from "../piece";

/**
 * The text strings follow a line pattern that edits must keep. An English sentence is followed by
 * its Chinese translation on the next line, and a line starting with > repeats that marker on its
 * translation. Lines starting with ? and < stand in English alone, and the < samples occur only at
 * A2 here. A ? line comes after a complete pair, never between a sentence and its translation. For
 * example, "They knocked on the bedroom window until somebody waved." is followed directly by its
 * Chinese line. Blank lines separate the sections. A backtick or a dollar sign with an opening
 * brace inside the text would end or alter the template literal.
 */
export const knockerUp: Piece = {
  id: "knocker-up",
  kind: "article",
  category: "history_slices",
  subjects: ["work", "jobs", "morning", "sleep", "clocks", "history"],
  levels: {
    A1: {
      title: "The woman who wakes the street",
      teaser: "Nobody here has an alarm clock. But there is Mary.",
      text: `
        It is London, a hundred years ago.
        这是一百年前的伦敦。
        It is four o'clock in the morning, and the street is dark.
        凌晨四点，街上一片漆黑。
        Everybody is in bed.
        大家都在床上。
        > When do you get up?
        > 你几点起床？

        But Mary is at work.
        可是玛丽在上班。
        She stops at a house and looks up at a window.
        她停在一座房子前，抬头看一扇窗户。
        She has some small, dry peas in her hand.
        她手里有几颗又小又干的豌豆。
        She puts one into a long tube and blows.
        她把一颗放进长管子里，一吹。
        ? What does Mary do with the peas?
        Tick!
        嗒！
        The pea hits the window.
        豌豆打在窗户上。
        > What wakes you in the morning?
        > 早上是什么把你叫醒？

        A man comes to the window.
        一个男人来到窗前。
        “Good morning, Mary,” he says.
        “早上好，玛丽。”他说。
        Now he can go to work.
        现在他可以去上班了。
        ? Why does Mary wake the man?
        He pays her a little money every week.
        他每星期付给她一点钱。
        ? How much does the man pay her?
        Mary goes to the next house.
        玛丽走向下一座房子。
        She can go to bed when the street is awake.
        等整条街都醒了，她就可以去睡了。
        > Do you want Mary's job?
        > 你想做玛丽的工作吗？
      `,
      questions: [
        {
          ask: "What does Mary use?",
          right: "Small, dry peas",
          wrong: ["A big bell", "Little stones"],
          because: "She blows dry peas at the windows.",
        },
        {
          ask: "When can Mary sleep?",
          right: "When the others are awake",
          wrong: ["When the street is dark", "Only on Sundays"],
          because: "She works early in the morning, when everybody is in bed.",
        },
        {
          ask: "Why does the man pay Mary?",
          says: ["she wakes him", "he must go to work"],
        },
      ],
    },
    A2: {
      title: "A knock at four in the morning",
      teaser: "No alarm clock? Then you paid a person to wake you.",
      text: `
        In the old factory towns of England, work began very early.
        在英格兰的老工业城镇，上班时间非常早。
        People who came late lost some of their money.
        迟到的人会被扣钱。
        ? Why did people have to come on time?
        But an alarm clock was expensive, and many families did not have one.
        可是闹钟很贵，许多家庭都没有。
        ? Why didn't people have an alarm clock?
        > What happens when you are late?
        > 你迟到了会怎么样？
        < Nothing much, but I feel bad.

        So they paid a knocker-up.
        于是他们花钱请“敲窗人”。
        Many men and women did this job, and they walked through the streets with a long stick.
        做这一行的有男有女，他们拿着长杆走街串巷。
        They knocked on the bedroom window until somebody waved.
        他们敲卧室的窗户，直到有人挥手。
        Then they went on to the next house.
        然后再去下一家。
        > What is the first thing that you do after you wake up?
        > 你醒来后做的第一件事是什么？
        < I drink a big glass of water.

        Every house had its own time.
        每家的时间都不一样。
        Some people wrote it next to the door, so the knocker-up could not forget it.
        有些人把时间写在门边，免得敲窗人忘记。
        ? Why did some people write a time next to the door?
        A woman in London had her own way.
        伦敦有位妇女用的是另一种办法。
        Her name was Mary Smith, and she blew dry peas at the windows.
        她叫玛丽·史密斯，用管子把干豌豆吹到窗户上。
        She never hit the wrong one!
        她从来没打错过窗户！

        But who woke the knocker-up?
        可是谁来叫醒敲窗人呢？
        People in those towns made jokes about this question.
        那些城镇的人常拿这个问题开玩笑。
        The answer was easy.
        答案很简单。
        Most of them worked at night and slept during the day.
        他们大多夜里工作，白天睡觉。
        ? When did a knocker-up sleep?
        > Do you work better in the morning or at night?
        > 你早上效率高，还是晚上效率高？
        < At night, because it is quiet.
      `,
      questions: [
        {
          ask: "Why did people pay a knocker-up?",
          right: "Alarm clocks cost too much.",
          wrong: ["They could not read a clock.", "Their houses had no doors."],
          because: "An alarm clock was expensive, and being late cost money, too.",
        },
        {
          ask: "Why did some people write a time next to the door?",
          right: "It told the knocker-up when to come.",
          wrong: ["It told their friends when to visit.", "It showed when the factory closed."],
          because: "Every house had its own time.",
        },
        {
          ask: "How did a knocker-up wake people? Write about one or two ways.",
          says: ["they knocked on the window with a long stick", "Mary Smith blew peas"],
        },
      ],
    },
    B2: {
      title: "The human alarm clock",
      teaser:
        "For a few pence a week, somebody would stand under your window until you got up. There was no snooze button.",
      text: `
        Anyone who has ever argued with an alarm clock should spare a thought for the workers of Victorian Manchester, whose alarm clock could argue back.
        谁要是跟闹钟吵过架，不妨想想维多利亚时代曼彻斯特的工人：他们的闹钟是会还嘴的。
        It wore a coat, it carried a pole, and it didn't leave until it had seen your face.
        它穿着外套，扛着长杆，不见到你的脸就不走。
        > How many times does your alarm ring before you get up?
        > 你的闹钟要响几次，你才起床？

        The knocker-up was a child of the factory.
        敲窗人是工厂催生的行当。
        Farmers had risen with the sun and the cockerel, but a cotton mill started at a fixed minute, and whoever turned up late might find the gate locked and a day's wages gone.
        农民随着太阳和公鸡起床，可棉纺厂准点开工，谁迟到了，就可能发现大门已锁，一天的工钱也没了。
        ? What happened to people who came late?
        Reliable clocks were still beyond most families' means.
        可靠的钟表，大多数家庭都买不起。
        ? Why didn't people have an alarm clock?
        A few pence a week were not.
        每星期几便士却还付得起。
        > Is being on time important where you live?
        > 在你住的地方，准时重要吗？

        The tools of the trade were simple.
        干这行的工具很简单。
        Most knocker-ups used a long pole, often tipped with wire, which rattled on an upstairs window without breaking it or, just as importantly, waking the neighbours, who hadn't paid.
        多数人用一根长杆，顶端常绑着铁丝，敲得响楼上的窗，又不会敲破，更不会吵醒邻居，这一点同样要紧，因为邻居没付钱。
        Mary Smith, a well-known figure in the East End of London, preferred a pea-shooter.
        玛丽·史密斯是伦敦东区的名人，她更爱用豌豆吹管。
        A photograph shows her taking aim at a window, as calm as a darts champion.
        有张照片拍下了她瞄准的样子，沉着得像个飞镖冠军。
        > What would your neighbours complain about first?
        > 你的邻居最先会抱怨什么？

        It was a job for people who were up anyway, or who had few other ways of earning.
        做这份工作的，要么是本来就醒着的人，要么是没什么别的谋生办法的人。
        Policemen on the night beat earned a little extra by it, which must have made a lie-in feel like a crime.
        夜里巡逻的警察也靠它挣点外快，这想必让赖床都有了犯罪的感觉。
        > Which job could you do while everybody else is asleep?
        > 大家都睡着的时候，你能做什么工作？

        The obvious question, who woke the knocker-up, amused the Victorians so much that they turned it into a tongue-twister.
        谁来叫醒敲窗人？这个显而易见的问题让当时的人觉得十分有趣，还编成了绕口令。
        The truth was less of a riddle, since most simply stayed up all night and went to bed when everyone else was at work.
        真相倒没那么玄：他们大多干脆熬个通宵，等别人都上班了再去睡。
        ? Who woke the knocker-up?
        > When was the last time you stayed up all night?
        > 你上一次通宵没睡是什么时候？

        Cheap alarm clocks finished the trade off, though slowly.
        便宜的闹钟终结了这个行当，不过过程很慢。
        In a few northern towns the tapping could still be heard well after the Second World War.
        在北方的几个城镇，第二次世界大战结束多年后还能听见那敲窗声。
        Perhaps some customers had worked out what they would be giving up: a clock tells you what time it is, but it doesn't care whether you are all right.
        也许有些顾客想明白了自己将失去什么：钟会告诉你几点了，却不会在乎你好不好。
        > Would you rather be woken by a person or by a machine?
        > 你更愿意被人叫醒，还是被机器叫醒？
      `,
      questions: [
        {
          ask: "Why did factories create the need for this job?",
          right: "Work began at an exact time, and being late was costly.",
          wrong: [
            "Factories were too far away for people to hear the cockerel.",
            "Factory owners paid for every worker to be woken.",
          ],
          because: "A mill started at a fixed minute, and a late worker could lose a day's wages.",
        },
        {
          ask: "Why was it important to knock quietly?",
          right: "The neighbours hadn't paid.",
          wrong: ["Noise at night was a crime.", "The poles broke easily."],
          because: "A knocker-up woke those who paid, and let the others sleep.",
        },
        {
          ask: "What could a knocker-up do that a clock can't?",
          says: ["they waited until they saw your face", "they cared whether you were all right"],
        },
        { ask: "Which job that exists today will sound strange in a hundred years?" },
      ],
    },
  },
};
