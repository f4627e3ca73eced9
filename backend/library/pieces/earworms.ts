/*
 * Supplies an article about songs that stick in the mind as a constant with three separately
 * written levels. The same core facts return in growing detail: A2 speaks of thousands of people
 * asked, B2 of more than twelve thousand, and both give nine in ten having an earworm at least
 * once a week. A change to such a figure therefore has to be made at each level that mentions it,
 * in the English and in the Chinese line. Each level's quiz depends on that level's own wording,
 * so a fact found only in B2 cannot be tested at A1.
 */
import type { Piece } from "../piece";

/**
 * Quiz entries come in three shapes. One with right, wrong and because is a choice: right is kept
 * apart from the two wrong answers, so no position marks the correct one, and because gives the
 * reason. One with says is open and lists short clauses a reader might use. One with ask alone,
 * the last at B2, has no expected answer. Wrong answers often borrow words from the text, as "A
 * hot shower" and "A big breakfast" do at A1, so an edit there must not make them true. Answers
 * within one choice share their form and punctuation, so style gives no hint.
 */
export const earworms: Piece = {
  id: "earworms",
  kind: "article",
  category: "psychology_and_behavior",
  subjects: ["music", "songs", "memory", "brain"],
  levels: {
    A1: {
      title: "A song in your head",
      teaser: "It plays again and again, and you can't stop it.",
      text: `
        You are in the shower.
        你在洗澡。
        There is no radio, but you hear a song.
        没有收音机，你却听见一首歌。
        It is only in your head.
        它只在你的脑子里。
        > Do you sing in the shower?
        > 你洗澡时唱歌吗？

        The song plays again and again.
        这首歌放了一遍又一遍。
        You eat breakfast, and it is still there.
        你吃早饭，它还在。
        You are on the bus, and it is still there!
        你坐上公交车，它还在！
        This happens to almost everybody.
        几乎人人都有过这种事。
        ? Who has earworms?
        > What song do you often hear?
        > 你常常听到什么歌？

        English has a funny name for it.
        英语给它起了个好玩的名字。
        A song like this is an “earworm”.
        这样的歌叫“耳虫”。
        But there is no animal in your ear.
        不过你耳朵里并没有虫子。
        ? Is there really an animal in my ear?

        What can you do?
        那该怎么办呢？
        Listen to the song from beginning to end.
        把这首歌从头到尾听一遍。
        Or chew some gum.
        或者嚼一块口香糖。
        It really helps some people.
        这对有些人真的有用。
        > What kind of music makes you happy?
        > 什么音乐让你开心？
      `,
      questions: [
        {
          ask: "Where does an earworm play?",
          right: "In your head",
          wrong: ["On the radio", "On the bus"],
          because: "There is no radio. You only hear the song in your head.",
        },
        {
          ask: "What can help?",
          right: "Chewing gum",
          wrong: ["A hot shower", "A big breakfast"],
          because: "Some people chew gum, and the song stops.",
        },
        {
          ask: "You have a song in your head. What do you do?",
          says: ["you can listen to the whole song", "you can chew some gum"],
        },
      ],
    },
    A2: {
      title: "The song that stays too long",
      teaser: "A tune plays in your head all day. How do you stop it?",
      text: `
        Last Tuesday I heard eight seconds of a song in a shop.
        上星期二，我在商店里听到一首歌，只听了八秒钟。
        On Thursday it was still in my head.
        到了星期四，它还在我脑子里。
        I did not even like it.
        我甚至都不喜欢它。
        > What was the last song that stayed in your head?
        > 最近一首在你脑子里赖着不走的歌是什么？
        < A song for children that my niece loves.

        A song like this is called an earworm.
        这样的歌叫“耳虫”。
        Scientists in Finland asked thousands of people about it.
        芬兰的科学家就此问了几千人。
        Nine out of ten had an earworm at least once a week.
        十个人里有九个每星期至少有一次。
        ? How many people have earworms?
        So you are not alone.
        所以你并不孤单。

        Earworms often come when you do something easy, for example when you walk or wash the dishes.
        耳虫常常在你做简单的事时出现，比如走路或洗碗。
        Your brain has time, and it plays a little music for itself.
        大脑有空，就给自己放点音乐。
        ? Why does a song come into my head?
        > What do you think about when you wash the dishes?
        > 洗碗的时候你会想什么？
        < I plan my next holiday.

        Many earworms are quick and simple, but they also have one small surprise.
        许多耳虫又快又简单，但也藏着一个小小的意外。
        ? Which songs become earworms?
        Usually you only remember a short part.
        通常你只记得一小段。
        It has no end, so it starts again.
        它没有结尾，于是又从头开始。
        ? Why does the song start again and again?

        Some people listen to the whole song, and then it stops.
        有些人把整首歌听完，它就停了。
        Scientists in England found another way: chewing gum.
        英国的科学家发现了另一个办法：嚼口香糖。
        When your mouth is busy, it is harder to sing inside your head.
        嘴巴忙着的时候，就很难在脑子里唱歌了。
        ? Why does chewing gum help?
        > Will you chew gum when you have an earworm?
        > 有耳虫的时候，你会嚼口香糖吗？
        < Yes, but first I want to sing a little.
      `,
      questions: [
        {
          ask: "When do earworms often come?",
          right: "When you do something easy",
          wrong: ["When you speak with friends", "When you learn something new"],
          because: "When you walk or wash the dishes, your brain has time for music.",
        },
        {
          ask: "Why does the song start again and again?",
          right: "You only remember a part without an end.",
          wrong: ["You like it very much.", "The shop plays it every day."],
          because: "It is usually a short part. It has no end, so it starts again.",
        },
        {
          ask: "How can you stop an earworm?",
          says: ["you can listen to the whole song", "you can chew gum"],
        },
      ],
    },
    B2: {
      title: "Tenants who don't pay rent",
      teaser:
        "They move into your head without asking, play the same eight bars and won't leave. Science has a little sympathy.",
      text: `
        It usually moves in around breakfast.
        它一般在早饭前后搬进来。
        You haven't chosen it, you may not even like it, and by lunchtime you have heard the same eight bars some four hundred times without a single loudspeaker being involved.
        你没有选它，可能根本不喜欢它，可是到了午饭时间，同样的八小节你已经听了四百来遍，而且一个音箱都没用上。
        > Which tune would you never want as a guest in your head?
        > 哪首曲子你绝不想请进脑子里？

        English borrowed the word “earworm” from German, and hardly anyone needs it explained.
        英语的“earworm”（耳虫）是从德语借来的，几乎不用向任何人解释。
        ? Where does the word “earworm” come from?
        When researchers in Finland questioned more than twelve thousand people, about nine in ten reported having one at least once a week.
        芬兰的研究人员调查了一万二千多人，大约九成说自己每周至少有一次。
        ? How many people have earworms?
        > Why might musicians suffer from earworms more than others?
        > 音乐家为什么可能比别人更受耳虫之苦？

        Not every song has what it takes.
        不是每首歌都有这个本事。
        A team led from Durham University compared the tunes that people complained about with equally successful ones that left them in peace.
        杜伦大学的研究者带领一个团队，把人们抱怨的曲子和同样走红却不烦人的曲子作了比较。
        The troublemakers tended to be faster, and their melodies rose and fell in a shape that was as familiar as a nursery rhyme.
        惹麻烦的那些往往节奏更快，旋律起伏的样子像儿歌一样熟悉。
        Somewhere, though, there was a leap or a repetition that the ear didn't expect.
        不过某个地方总有一个耳朵没料到的跳跃或重复。
        > Do you prefer songs that surprise you or songs that feel like home?
        > 你喜欢让你意外的歌，还是像家一样亲切的歌？

        An earworm also needs a vacancy.
        耳虫还需要一间空房。
        It turns up when the mind is idling, on the stairs or over the washing-up, and it rarely survives a good conversation.
        它总在脑子闲着的时候出现，比如上楼梯或者洗碗时；只要聊得起劲，它多半就待不下去。
        > When is your own mind idle?
        > 你自己的脑子什么时候会闲着？
        Fighting it, on the other hand, is like trying not to think of a white bear.
        跟它对着干，却好比努力不去想一只白熊。
        > What happens when somebody tells you not to think of a white bear?
        > 有人叫你别去想白熊，会怎么样？

        What does work is pleasantly silly.
        真正管用的办法，傻得可爱。
        At the University of Reading, volunteers who chewed gum after hearing a catchy song were troubled by it less often than those who didn't.
        在雷丁大学，志愿者听完一首洗脑的歌之后嚼口香糖，受它困扰的次数就比不嚼的人少。
        The muscles that we use for speaking seem to help us sing in silence, and you can't sing with your mouth full, not even inwardly.
        说话用的肌肉似乎也帮我们默唱，而嘴里塞满东西是唱不了歌的，连在心里唱也不行。
        ? Why may chewing gum help?

        Others swear by playing the song from start to finish, on the theory that the brain keeps returning to it because it has never been allowed to reach the end.
        也有人坚信该把歌从头放到尾，理由是大脑一再回到那一段，只因为从来没能唱到结尾。
        ? Why does it help to play the whole song?
        It is worth a try, if only because you get to sing.
        值得一试，哪怕只是为了能唱唱歌。
        > Do you sing along when you know the words?
        > 知道歌词的时候，你会跟着唱吗？
        With a bit of luck you will be rid of it by dinner, and free to notice what was playing in the lift.
        运气好的话，晚饭前你就能摆脱它，然后有空注意到，刚才电梯里放的是什么。
        > What do you do to clear your head in the evening?
        > 晚上你怎么让脑子静下来？
      `,
      questions: [
        {
          ask: "What kind of tune tends to become an earworm?",
          right: "A quick, familiar one with a small surprise",
          wrong: ["A slow, unusual one with a sad ending", "One that was never a success"],
          because: "The troublemakers were faster and familiar in shape, with an unexpected leap or repetition.",
        },
        {
          ask: "Why may chewing gum help?",
          right: "It keeps the muscles busy that help us sing in silence.",
          wrong: ["It makes it harder to hear the music around us.", "Its taste makes us forget the words."],
          because: "You can't sing with your mouth full, not even inwardly.",
        },
        {
          ask: "When is an earworm most likely to appear?",
          says: ["it comes when the mind is idle", "it comes during simple work"],
        },
        { ask: "Is there a song that takes you straight back to a certain day?" },
      ],
    },
  },
};
