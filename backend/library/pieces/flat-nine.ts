/*
 * Supplies a short story told through two letters, as a constant with levels A2 and B2 only. There
 * is no A1 key, so code that looks one up here gets undefined and has to cope with that. In both
 * versions the outgoing tenant's letter comes first and the new family's reply follows in the same
 * text string. No marker shows the change of writer; only the sign-off and the new greeting "Dear
 * Ruth" do. Those lines must stay in place, because "my son" before them and "our daughter" or
 * "our little Ada" after them belong to different people.
 */
import type { Piece } from "../piece";

/**
 * Prompt placement protects the surprise: the > question asking what the pencil lines are stands
 * before the sentence that explains them, while the ? question about them comes after it. Swapping
 * these would give the answer away. Some details depend on each other. At B2 the trumpet sounds
 * from four until six, so a tune finished at ten to six still falls inside that time. "Second
 * floor" is rendered as 三楼 because British English counts from the ground floor and Chinese counts
 * that floor as one. Text is a template literal, so its indentation and line breaks are part of
 * the string, and a backtick would end it.
 */
export const flatNine: Piece = {
  id: "flat-nine",
  kind: "story",
  category: "heartwarming_stories",
  subjects: ["letter", "home", "moving", "neighbours", "children"],
  levels: {
    A2: {
      title: "A letter to flat nine",
      teaser: "Ruth moves out, but she leaves a letter.",
      text: `
        Dear person in flat nine, I lived here for eleven years, and now the flat is yours.
        亲爱的九号住户：我在这里住了十一年，现在这套公寓是你的了。
        ? How long did Ruth live in the flat?
        It is a good flat, but you need to know a few things.
        这是套好房子，不过有几件事你得知道。
        The kitchen window only opens when you hit it on the left.
        厨房的窗户要敲一下左边才能打开。
        > Is there something strange in your home?
        > 你家里有什么奇怪的地方吗？
        < Yes, one door opens when it rains.

        The man upstairs plays the trumpet on Sundays.
        楼上的先生每个星期天吹小号。
        ? Who is the man upstairs?
        He is terrible, but he always stops at six.
        他吹得糟透了，不过六点一定会停。
        Now I have one big wish.
        现在我有一个大大的心愿。
        There are pencil lines on the kitchen door.
        厨房的门上有几道铅笔线。
        Please do not paint over them.
        请不要用油漆把它们盖住。
        > What do you think the lines on the kitchen door are?
        > 你觉得厨房门上的线是什么？
        < Maybe somebody counted the days.

        They show how tall my son was on every birthday.
        它们是我儿子每年生日时的身高。
        ? Why are there lines on the kitchen door?
        He is a big man now, and he laughs at me.
        他现在是个大个子了，还笑话我。
        But I could not take the door with me.
        可是我没法把门带走。
        Best wishes, Ruth.
        祝好，露丝。
        > Would you keep a door with old pencil lines?
        > 一扇画着旧铅笔线的门，你会留着不变吗？
        < Yes, it belongs to the flat.

        Dear Ruth, thank you for your letter.
        亲爱的露丝，谢谢你的信。
        We found it under a cup in the empty kitchen.
        我们在空厨房的一只杯子下面发现了它。
        The kitchen is yellow now, but we did not touch the door.
        厨房现在是黄色的，不过我们没有碰那扇门。
        The trumpet is getting better.
        小号吹得越来越好了。

        And there is a new line, far below the others.
        门上还多了一道新的线，比其他的低很多。
        It is for our little Ada, who stood up for the first time on Tuesday.
        那是我们小艾达的，她星期二第一次站了起来。
        > How do you think Ruth felt when she got an answer to her letter?
        > 你觉得露丝收到回信时心情怎样？
        < She was happy, and maybe she cried a little.
      `,
      questions: [
        {
          ask: "What are the lines on the kitchen door?",
          right: "They show how a boy grew.",
          wrong: ["They show where to hit the door.", "They are a picture by a child."],
          because: "Ruth drew one on each of her son's birthdays.",
        },
        {
          ask: "What did the new people change?",
          right: "The colour of the kitchen",
          wrong: ["The number of the flat", "The window"],
          because: "The kitchen is yellow now, and that is all that they painted.",
        },
        {
          ask: "Why is there a new line on the door?",
          says: ["Ada stood up for the first time", "the new family has a child"],
        },
      ],
    },
    B2: {
      title: "Instructions for flat nine",
      teaser: "How to open the window, what to do about the trumpet, and why one door must never be painted.",
      text: `
        To whoever lives here now, I hope you will forgive a letter from somebody you have never met.
        致现在住在这里的人：收到素不相识者的来信，希望你别见怪。
        The agency has given you the keys and, I suppose, a list of things that work.
        中介给了你钥匙，想必还有一张清单，写着哪些东西是好的。
        This is the other list.
        这是另一张清单。
        > What would be on a list of the strange things in your home?
        > 如果把你家的怪事列成清单，上面会写什么？

        The kitchen window will tell you that it is locked.
        厨房的窗户会让你以为它锁着。
        Don't believe it: a firm tap on the left-hand side, just below the scratch, and it gives in.
        别信它：在左边那道划痕下面用力一敲，它就认输了。
        ? How do you open the kitchen window?
        The third stair creaks, which you will hate in the first year and miss when you are away.
        第三级楼梯会嘎吱响，头一年你会讨厌它，以后出门在外却会想念它。
        > Which sound would you miss if you moved out?
        > 如果你搬走了，会想念哪种声音？

        On Sundays, from four until six, Mr Abel above you plays the trumpet.
        每个星期天下午四点到六点，楼上的阿贝尔先生吹小号。
        In eleven years he has not finished a single tune, but he has never once given up either, and I have come to find that rather encouraging.
        十一年来，他没有完整吹完过一支曲子，可是也从没放弃过，我渐渐觉得这还挺鼓舞人的。

        That leaves the kitchen door.
        最后就是厨房的门了。
        You will have noticed the pencil marks on the frame, and you may well be holding a paintbrush as you read this.
        你大概已经注意到门框上的铅笔印，说不定读信时手里正拿着油漆刷。
        I would ask you to put it down for a moment.
        请你先把它放下一会儿。
        > What do you imagine the pencil marks are?
        > 你猜那些铅笔印是什么？

        They are my son, from the age of two to the year he refused to stand still for it.
        那是我的儿子，从两岁一直到他再也不肯乖乖站好的那一年。
        ? Why are there pencil marks on the kitchen door?
        He is thirty centimetres above the last of them now and thinks that I am being sentimental.
        他现在比最高的那道还高三十厘米，觉得我太多愁善感了。
        I am.
        我就是。
        One can pack a flat into forty boxes, it turns out, but not a door frame.
        原来一套公寓能装进四十个箱子，一个门框却不行。
        Yours, Ruth Keller.
        露丝·凯勒谨上。
        > Would you have taken the door frame with you?
        > 换作是你，会把门框拆走吗？

        Dear Ruth, your letter was under a cup on the windowsill, and we read it aloud twice, sitting on the floor because there were no chairs yet.
        亲爱的露丝，你的信压在窗台上的杯子底下，我们坐在地板上朗读了两遍，因为那时还没有椅子。
        ? Where did the family find the letter?
        The kitchen has since turned yellow, with the exception of one door frame, which our painter considers a disgrace.
        后来厨房变成了黄色，只有一个门框例外，油漆师傅觉得那简直丢人。

        You should also know that last Sunday, at ten to six, Mr Abel reached the end of a tune.
        还有一件事该让你知道：上个星期天五点五十分，阿贝尔先生吹完了一整支曲子。
        The whole house went quiet, and then somebody on the second floor began to clap.
        整栋楼都安静下来，接着三楼有人开始鼓掌。
        > What would you have done when Mr Abel finished his tune?
        > 阿贝尔先生吹完曲子的时候，换作是你，会做什么？

        Our daughter was so startled that she let go of the table and stood there, all by herself, for the first time.
        我们的女儿吓了一跳，松开了桌子，第一次完全靠自己站在那里。
        We had no ruler to hand, but we did have a pencil.
        我们手边没有尺子，不过有一支铅笔。
        > What did the family do with the pencil?
        > 这家人用铅笔做了什么？
      `,
      questions: [
        {
          ask: "What does Ruth ask of the new people?",
          right: "Not to paint the frame of the kitchen door",
          wrong: ["To send her the frame of the kitchen door", "To be patient with her son"],
          because: "The marks on the frame show how her son grew, and she couldn't take them with her.",
        },
        {
          ask: "How does Ruth feel about the trumpet?",
          right: "She admires Mr Abel for not giving up.",
          wrong: ["She is glad that she can't hear it any more.", "She thinks that he plays beautifully."],
          because: "He has never finished a tune, but he has never given up, and she finds that encouraging.",
        },
        {
          ask: "What happened on the Sunday that the family writes about?",
          says: ["Mr Abel finished a tune", "their daughter stood by herself"],
        },
        { ask: "What would you write to the next person who lives in your home?" },
      ],
    },
  },
};
