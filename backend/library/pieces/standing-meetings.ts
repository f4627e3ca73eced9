/*
 * Holds an article on meetings without chairs as one constant, written three times over at A1, B1
 * and C1. The versions are not translations of one another: A1 is a small office scene, while B1
 * and C1 report the same research in growing detail. Data flows one way, since the object calls
 * nothing and computes nothing, and whoever imports it picks a level and reads the text and
 * questions stored there. Facts are repeated from level to level and between a text and its
 * questions, with no shared constant behind them, so a changed figure must be followed through by
 * hand.
 */
import type { Piece } from "../piece";

/**
 * The B1 teaser and text state one result in two ways. Sitting takes a third more time, so a
 * standing meeting of 15 minutes becomes 20 when seated, and standing saves 5 of 20, a quarter.
 * Changing either fraction alone breaks this. The group count also agrees across levels: "more
 * than a hundred" at B1 is 111 at C1. In a question with choices, the answer is known by its
 * field, "right", not by a position, so the two "wrong" entries can be reordered freely. Some
 * questions, such as the one comparing a chair to a house, occur word for word in the text as
 * well.
 */
export const standingMeetings: Piece = {
  id: "standing-meetings",
  kind: "article",
  category: "workplace_and_business",
  subjects: ["work", "office", "meetings", "time", "colleagues"],
  levels: {
    A1: {
      title: "A room without chairs",
      teaser: "At Lena's office, people stand when they talk.",
      text: `
        Lena works in an office.
        莱娜在办公室工作。
        Every morning ten people meet and talk about the day.
        每天早上，十个人碰面，谈当天的工作。
        ? How many people meet every morning?
        They sit on soft chairs and drink coffee.
        他们坐在软椅子上喝咖啡。
        ? What do they do when they sit?
        It is nice, but it is very long.
        很舒服，可是时间很长。
        > Do you sit a lot during the day?
        > 你白天坐得多吗？
        < Yes, I sit for eight hours.

        One Monday there are no chairs in the room.
        一个星期一，房间里没有椅子了。
        “Today we stand,” says Lena.
        “今天我们站着。”莱娜说。
        Everybody looks at her.
        大家都看着她。

        They talk, and they don't talk about football.
        他们谈工作，没有谈足球。
        After fifteen minutes they are finished.
        十五分钟后，他们谈完了。
        Now there is time for work, and for more coffee.
        现在有时间工作了，也有时间再喝杯咖啡。
        > What do you drink at work or at school?
        > 你上班或上学时喝什么？
        < I drink green tea.

        Only Tom is not happy.
        只有汤姆不高兴。
        He wants his chair back, because he always sleeps in it.
        他想要回他的椅子，因为他总是在上面睡觉。
        ? Why does Tom want his chair back?
        > Do you like short meetings?
        > 你喜欢短会吗？
        < Yes, very short ones.
      `,
      questions: [
        {
          ask: "What is different on Monday?",
          right: "There are no chairs.",
          wrong: ["There is no coffee.", "There are no people."],
          because: "Lena wants everybody to stand.",
        },
        {
          ask: "How long do they talk without chairs?",
          right: "Fifteen minutes",
          wrong: ["One hour", "The whole morning"],
          because: "After fifteen minutes they are finished.",
        },
        {
          ask: "Why does Tom want his chair back?",
          says: ["he sleeps in it"],
        },
      ],
    },
    B1: {
      title: "Please remain standing",
      teaser: "Take away the chairs, and a meeting gets a quarter shorter. What gets lost?",
      text: `
        Everybody knows the meeting that should have been a short message.
        人人都经历过那种本来发条消息就够了的会。
        It begins ten minutes late, somebody tells a story about a holiday, and it ends with a date for the next meeting.
        它晚十分钟才开始，有人讲起度假的故事，最后大家定下了下次开会的日期。
        > What is the longest meeting or lesson that you remember?
        > 你记忆中最长的一次会或一节课是什么？

        In the 1990s, researchers in the United States tried something simple.
        上世纪九十年代，美国的研究人员做了个简单的尝试。
        They gave the same problem to more than a hundred small groups.
        他们把同一个问题交给一百多个小组。
        Half of them sat around a table, and the others had to stand.
        一半的小组围着桌子坐下，另一半得站着。
        The groups on chairs needed about a third more time.
        坐着的小组多花了大约三分之一的时间。
        What surprised everyone was that their solutions were no better.
        让大家吃惊的是，他们的答案并没有更好。
        > Do you think better when you sit, stand or walk?
        > 你坐着、站着还是走着的时候思路更好？

        Years later another team watched how people behaved.
        多年以后，另一个团队观察了人们的行为。
        Those who stood seemed more awake, and they shared their ideas more freely.
        站着的人似乎更有精神，也更乐意分享想法。
        ? What is different when people stand?
        Perhaps a chair is a little like a house, because as soon as we have one, we start to defend it.
        也许椅子有点像房子，我们一有了它，就开始守着它。
        ? Why does the writer compare a chair to a house?
        > Do you always choose the same seat?
        > 你总是选同一个座位吗？

        The idea is older than any office.
        这个主意比任何办公室都古老。
        In Britain, the advisers who meet the king or the queen have stood since the days of Queen Victoria, and their meetings are known to be short.
        在英国，从维多利亚女王时代起，觐见君主的顾问们开会就一直站着，而且他们的会出了名地短。
        ? Who stands at meetings in Britain?

        Of course, standing isn't pleasant for everybody, and some problems need a long afternoon and a soft chair.
        当然，站着并不是人人都舒服，有些问题也需要一个漫长的下午和一把软椅子。
        But if a meeting is only there to tell people the news, your feet will know when it is over.
        可是，如果开会只是为了通报消息，你的脚会知道什么时候该散会。
        > How would you make meetings shorter?
        > 你会怎样让会议变短？
      `,
      questions: [
        {
          ask: "What did the first study show?",
          right: "Groups that sat took longer, with no better result.",
          wrong: ["Groups that stood made more mistakes.", "Groups that sat had better ideas."],
          because: "They needed about a third more time, but their solutions were no better.",
        },
        {
          ask: "Why does the writer compare a chair to a house?",
          right: "We defend it as soon as we have it.",
          wrong: ["We can rest in it after work.", "We pay a lot of money for it."],
          because: "People who stood shared their ideas more freely.",
        },
        {
          ask: "When is it better to sit down for a meeting?",
          says: ["a difficult problem needs time", "standing isn't pleasant for everybody"],
        },
        { ask: "Describe the best team that you have ever worked or played in." },
      ],
    },
    C1: {
      title: "The case against the chair",
      teaser:
        "It supports the back, soothes the mind and, according to several studies, adds a third to every meeting.",
      text: `
        Of all the things that make a meeting drag on, the agenda, the coffee, the colleague who wants to add just one more point, the chair has the best reputation.
        在所有让会议拖沓的东西里，议程、咖啡、总要再补充一点的同事，就数椅子名声最好。
        It is also, quite possibly, the ringleader, and it has been getting away with it for centuries.
        而它很可能正是主犯，几百年来一直逍遥法外。
        > Who or what makes your meetings longer than they need to be?
        > 是谁或什么让你们的会议拖得太长？

        The suspicion was put to the test in the 1990s, when American researchers handed the same puzzle to 111 groups of five.
        上世纪九十年代，这个怀疑得到了检验：美国研究人员把同一道难题交给了 111 个五人小组。
        Some were given a table and chairs, the rest nothing but a floor.
        有些小组有桌椅，其余的只有一块地板。
        Those who sat took about a third longer to reach a decision, and the extra minutes bought them nothing: when the answers were scored, the two camps were level.
        坐着的小组要多花大约三分之一的时间才能作出决定，而多花的时间什么也没换来：答案评分之后，两边不相上下。
        > What do you think the groups on chairs did with their extra minutes?
        > 你觉得坐着的小组用多出来的时间做了什么？

        One might object that a quick decision isn't everything.
        也许有人会反对说，决定得快并不代表一切。
        It was with this in mind that a later team filmed groups working on a creative task.
        正是考虑到这一点，后来有个团队拍摄了小组完成创意任务的过程。
        Without chairs, people were visibly more alert, which is hardly news to anyone who has ever tried to doze on his feet.
        没有椅子，人们明显更有精神，对于试过站着打瞌睡的人来说，这算不上新闻。
        More interestingly, they were less inclined to treat an idea as private property.
        更有意思的是，他们不那么爱把想法当成私人财产了。
        Having no seat of their own, it seemed, they had less territory to defend.
        没有了自己的座位，似乎也就少了要守卫的领地。
        ? What is wrong with having a chair?
        > Have you ever given up an idea because somebody else's was better?
        > 你有没有因为别人的主意更好而放弃自己的？

        Courtiers could have told them as much.
        朝臣们早就可以告诉他们这一点。
        The Privy Council, which advises the British monarch, has met standing up since the reign of Queen Victoria, and its sessions are rarely long enough for anyone to regret it.
        为英国君主提供建议的枢密院，从维多利亚女王在位时起就站着开会，而会议很少长到让人后悔的地步。
        ? Who has always stood at meetings?
        > What else could be shortened by taking away the chairs?
        > 还有什么事，撤掉椅子就能缩短？

        None of this makes the chair a villain.
        这些都不能说明椅子是坏蛋。
        It has carried us through long evenings and longer novels, and it asks for nothing in return but the occasional screw.
        它陪我们度过漫长的夜晚和更漫长的小说，要求的回报不过是偶尔拧一颗螺丝。
        There are colleagues for whom standing is painful, and there are questions that deserve a whole afternoon and a second pot of tea.
        有些同事站着会疼，也有些问题值得花一整个下午，再添一壶茶。
        A meeting in which somebody is to be comforted, or persuaded, or told something difficult, should on no account be held on tiptoe.
        如果开会是为了安慰谁、说服谁，或者告诉他一件难以开口的事，那无论如何也不该踮着脚开。
        > Which conversation would you only have sitting down?
        > 哪种谈话你一定要坐下来谈？

        But a great many meetings exist merely to establish who is doing what, and for those the body is an excellent chairman.
        不过，许许多多的会议只是为了弄清谁在做什么，对这样的会，身体就是最出色的主席。
        It listens patiently for a quarter of an hour, shifts from one leg to the other, and then, without consulting the agenda, moves that we all get back to work.
        它耐心听上一刻钟，把重心从一条腿换到另一条腿，然后也不看议程，就提议大家回去干活。
        > How does your body tell you that something has gone on too long?
        > 一件事拖得太久时，你的身体会怎么提醒你？
      `,
      questions: [
        {
          ask: "What did the seated groups gain from their extra time?",
          right: "Nothing that could be measured",
          wrong: ["Slightly better answers", "A more friendly discussion"],
          because: "When the answers were scored, the two camps were level.",
        },
        {
          ask: "What did the later study add?",
          right: "People who stand are less possessive about their ideas.",
          wrong: ["People who stand come up with fewer ideas.", "People who stand prefer to work alone."],
          because: "With no seat of their own, they had less territory to defend.",
        },
        {
          ask: "Which meetings should not be held standing up, according to the writer?",
          says: ["some are about something personal or difficult", "some need a whole afternoon"],
        },
        { ask: "What would you change first about the way people work together where you are?" },
      ],
    },
  },
};
