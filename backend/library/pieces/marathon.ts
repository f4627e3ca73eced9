/*
 * Supplies a sports article at levels A1, B1 and C1 as one exported constant, with no logic of its
 * own. The levels retell the same race with growing detail: A1 stays in the present tense and
 * stops at the cup, while B1 and C1 add how the distance came about and when it became the rule.
 * Because the facts recur across levels, they have to agree: A1 and B1 say five falls, and C1 says
 * one collapse and then four more, which is 1 + 4 = 5. Correcting a number in one level therefore
 * means checking the other two, their Chinese lines and their questions.
 */
import type { Piece } from "../piece";

/**
 * Questions come in three forms, told apart by which fields are present. With right, wrong and
 * because, there is one correct choice, two false ones and a reason drawn from the text; with
 * says, there are two sample points for a free answer; with ask alone, the question is a matter of
 * opinion and has no model answer. The last form closes B1 and C1 but not A1. Some ask strings
 * repeat a ? line of the text word for word, such as "Why can't Dorando win?", so reword both
 * together. The B1 teaser's 195 metres is the remainder of 42.195 km after 42 km.
 */
export const marathon: Piece = {
  id: "marathon",
  kind: "article",
  category: "sports_and_human_limits",
  subjects: ["sport", "running", "Olympics", "London", "losing"],
  levels: {
    A1: {
      title: "The man who falls five times",
      teaser: "He comes in first, but he doesn't win.",
      text: `
        It is a hot day in London in 1908.
        1908 年的伦敦，天气很热。
        Many men are running.
        许多男人在跑步。
        They run more than 42 kilometres.
        他们要跑四十二公里多。
        ? How far do the men run?
        > Do you like running?
        > 你喜欢跑步吗？
        < No, but I like long walks.

        In front is Dorando, a small man from Italy.
        跑在最前面的是多兰多，一个来自意大利的小个子。
        ? Who is Dorando?
        He is very tired.
        他累极了。
        ? Why does Dorando fall?
        He goes the wrong way, and then he falls.
        他跑错了方向，然后摔倒了。
        He stands up and falls again.
        他站起来，又摔倒了。
        He falls five times!
        他一共摔了五次！
        > What do you do when you are very tired?
        > 你很累的时候做什么？
        < I sit down and drink something cold.

        Two men take his arms and help him.
        两个人扶着他的胳膊帮他。
        Now Dorando is at the end, and he is first.
        现在多兰多到了终点，他是第一名。
        But nobody may help a runner, so he can't win.
        可是谁都不可以帮助选手，所以他不能算赢。
        ? Why can't Dorando win?
        The next day the Queen gives him a beautiful cup.
        第二天，王后送给他一个漂亮的奖杯。
        > Is it right to give Dorando a cup?
        > 送给多兰多一个奖杯，对吗？
        < Yes, because he doesn't give up.
      `,
      questions: [
        {
          ask: "Why can't Dorando win?",
          right: "Two men help him.",
          wrong: ["He is too slow.", "He runs home."],
          because: "Nobody may help a runner.",
        },
        {
          ask: "What does the Queen give him?",
          right: "A cup",
          wrong: ["A new pair of shoes", "A letter"],
          because: "The next day she gives him a beautiful cup.",
        },
        {
          ask: "What happens to Dorando near the end? Write one or two things.",
          says: ["he falls five times", "he goes the wrong way"],
        },
      ],
    },
    B1: {
      title: "Why a marathon is so strangely long",
      teaser: "Forty-two kilometres would be enough. The last 195 metres come from a royal garden.",
      text: `
        A marathon is 42.195 kilometres long, and every runner has cursed the end of that number.
        马拉松全长 42.195 公里，每个跑者都咒骂过这个数字的尾巴。
        Who needs another 195 metres after all that?
        跑了那么远，谁还需要再加 195 米？
        > What is the longest distance that you have ever walked?
        > 你走过的最长的路有多远？

        The first modern marathons had no fixed length.
        最早的现代马拉松没有固定长度。
        Forty kilometres or so was considered right.
        人们觉得四十公里左右就合适。
        For the Olympic Games of 1908 in London, however, the start was placed at Windsor Castle, in the garden of the royal family.
        不过，1908 年伦敦奥运会把起点设在了温莎城堡，就在王室的花园里。
        The finish was in front of the royal seats in the new stadium.
        终点则在新体育场的王室看台前面。
        Between the two lay exactly the distance that we know today.
        两者之间的距离，正好就是我们今天熟悉的长度。

        It was a hot afternoon, and the last few hundred metres made history.
        那天下午很热，最后几百米载入了史册。
        Dorando Pietri, a small cake maker from Italy, reached the stadium far ahead of the others and turned the wrong way.
        来自意大利的小个子糕点师多兰多·彼得里远远领先，第一个跑进体育场，却转错了方向。
        ? Who was Dorando Pietri?
        Then he fell.
        然后他摔倒了。
        He got up, staggered on and fell again, five times in all, while thousands of people held their breath.
        他爬起来，摇摇晃晃地往前跑，又摔倒，前后五次，成千上万的观众屏住了呼吸。
        > Would you have run out to help Pietri?
        > 换作是你，会跑出去帮彼得里吗？

        In the end two officials held him by the arms and led him over the line.
        最后，两名工作人员扶着他的胳膊，带他过了终点线。
        He had won, but only for a short time.
        他赢了，但只赢了一会儿。
        The American team complained, and the victory went to Johnny Hayes, who had finished without any help.
        美国队提出抗议，胜利归了独自跑完全程的约翰尼·海斯。
        ? Who got the victory in the end?
        > Was it fair to give the victory to Hayes?
        > 把胜利判给海斯，公平吗？

        The next day Queen Alexandra gave Pietri a golden cup of his own.
        第二天，亚历山德拉王后送给彼得里一个专属于他的镀金奖杯。
        He became more famous than the man who had beaten him.
        他后来比打败他的人还出名。
        In 1921 the distance of that race became the rule, and so every marathon still ends with the metres that broke Dorando Pietri.
        1921 年，那场比赛的距离成了规定，所以直到今天，每场马拉松的结尾仍是当年压垮多兰多·彼得里的那几百米。
        ? Why is a marathon exactly 42.195 kilometres long?
        > Would you rather be famous or win?
        > 你更愿意出名，还是更愿意赢？
      `,
      questions: [
        {
          ask: "Why is a marathon exactly 42.195 kilometres long?",
          right: "That was the way from Windsor Castle to the royal seats.",
          wrong: [
            "That is how far the first modern marathon went.",
            "That was as far as Pietri could run before he fell.",
          ],
          because: "The race of 1908 had this length, and in 1921 it became the rule.",
        },
        {
          ask: "Why didn't Pietri keep his victory?",
          right: "Officials had helped him.",
          wrong: ["He had run the wrong way.", "Hayes had arrived before him."],
          because: "Two officials led him over the line, and that wasn't allowed.",
        },
        {
          ask: "What happened to Pietri after the race?",
          says: ["the Queen gave him a cup", "he became famous"],
        },
        { ask: "Do you remember somebody who lost in a way that impressed you?" },
      ],
    },
    C1: {
      title: "The most famous loser of 1908",
      teaser: "Hardly anyone remembers who won the London marathon of that year. Everyone remembers who didn't.",
      text: `
        Sport keeps careful records of its winners and then, every so often, forgets them for the sake of somebody who came to grief.
        体育界总是仔细记下每一位冠军，却又时不时为了某个倒霉的人，把冠军忘得一干二净。
        The marathon at the London Olympics of 1908 was won by Johnny Hayes, a young man from New York who ran a sensible race.
        1908 年伦敦奥运会的马拉松冠军是约翰尼·海斯，一个跑得很明智的纽约小伙子。
        It belongs to Dorando Pietri.
        但那场比赛属于多兰多·彼得里。
        > Can you name anyone who came second in something?
        > 你能说出某个得第二名的人吗？

        Pietri, a pastry cook from the north of Italy, set off from Windsor Castle with fifty-four others on a July afternoon that was far too warm for the purpose.
        七月的一个下午，天热得根本不适合跑步，意大利北部的糕点师彼得里和另外五十四人一起从温莎城堡出发。
        He held back, as a man who knows his oven would, and overtook the leader shortly before the stadium.
        他先压着速度，像个熟悉自家烤箱火候的人，快到体育场时才超过领先者。
        What remained was less than one lap.
        剩下的路还不到一圈。
        > Are you somebody who starts fast or somebody who saves strength for the end?
        > 你是开头就冲的人，还是把力气留到最后的人？

        It took him the best part of ten minutes.
        这段路他花了将近十分钟。
        He came out of the tunnel like a man walking in his sleep, turned in the wrong direction, was put right, and collapsed.
        他像梦游一样走出通道，转错了方向，被人纠正过来，然后瘫倒在地。
        ? How did Pietri come into the stadium?
        Four more times he went down, and four more times he was helped to his feet, until officials all but carried him across the line.
        之后他又倒下四次，又四次被人扶起，最后工作人员几乎是把他架过了终点线。
        The crowd, which had no reason whatsoever to favour an Italian, was beside itself.
        观众完全没有理由偏爱一个意大利人，却都激动得不能自已。
        > Why do we feel for a stranger who is struggling?
        > 我们为什么会为一个苦苦挣扎的陌生人揪心？

        Under the rules there was nothing to discuss.
        按照规则，没有什么可争论的。
        A runner who is held up by others hasn't run the distance, and Hayes, who came in half a minute later on his own two feet, was rightly declared the winner.
        靠别人搀扶的选手不算跑完全程，而半分钟后凭自己双脚跑到终点的海斯，理所当然被判为冠军。
        ? Why was Pietri not declared the winner?
        Yet the following day it was Pietri whom the stadium cheered, as Queen Alexandra handed him a gilded cup that appeared in no rule book.
        然而第二天，全场的欢呼是给彼得里的，亚历山德拉王后递给他一个镀金奖杯，任何规则手册里都没有这一条。
        ? What did the queen give him?
        > Is it fair to give a prize for losing beautifully?
        > 为输得漂亮颁奖，这公平吗？

        There is a twist to the tale, and it is measured in metres.
        这个故事还有个转折，而且是以米来计算的。
        Marathons of the time were roughly forty kilometres long, give or take.
        当时的马拉松大约四十公里，多点少点都行。
        The London course had been stretched so that it could begin beneath the windows of the castle and end beneath the noses of the royal family, which brought it to the awkward figure of 42.195.
        伦敦的路线被拉长，好让它在城堡的窗下开始，在王室的眼皮底下结束，于是就有了 42.195 这个别扭的数字。
        ? Why is a marathon 42.195 kilometres long?
        > Which number in your life is strangely exact?
        > 你的生活里，有哪个数字精确得奇怪？
        On a shorter course Pietri would quite possibly have stayed on his feet.
        要是路线短一些，彼得里很可能不会倒下。
        > Have you ever failed just before the end of something?
        > 你有没有在最后关头失败过？

        In 1921, for reasons nobody bothered to write down, that figure was made the official one.
        1921 年，这个数字成了官方标准，至于原因，没有人费心记下来。
        So when a runner in any city on earth reaches forty kilometres today and finds that there is still some way to go, it is the ghost of that afternoon that is asking for more.
        所以，今天无论在哪座城市，跑者到了四十公里，却发现前面还有一段路，那都是当年那个下午阴魂不散，还嫌他跑得不够。
        > What keeps you going when you think that you have nothing left?
        > 当你觉得自己一点力气都没有了，是什么让你坚持下去？
      `,
      questions: [
        {
          ask: "Why was Pietri not declared the winner?",
          right: "He had been supported on the last lap.",
          wrong: ["He had left the course in the wrong direction.", "He had crossed the line after Hayes."],
          because: "A runner who is held up by others hasn't run the distance.",
        },
        {
          ask: "What made the course of 1908 unusually long?",
          right: "Its start and its finish were chosen to suit the royal family.",
          wrong: [
            "The organisers wanted it to be harder than earlier races.",
            "The stadium was built too far from the city.",
          ],
          because: "It began beneath the windows of the castle and ended in front of the royal seats.",
        },
        {
          ask: "Why do people remember Pietri rather than Hayes?",
          says: ["he kept getting up again", "the crowd felt for him"],
        },
        { ask: "Tell me about a defeat, your own or somebody else's, that was worth more than a victory." },
      ],
    },
  },
};
