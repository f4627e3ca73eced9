/*
 * Tells one fable twice, at A1 and at B1, as data that other code can show, ask about and talk
 * over. Each level stands alone: its title, teaser, bilingual text and recap are read together, so
 * a change to the plot at one level doesn't reach the other. Within a text the marked lines lean
 * on their neighbours, a "? " on the sentence just above it and a "> " on the part read so far, so
 * moving a sentence means moving its mark with it. The recap then asks about facts which that same
 * text has told.
 */
import type { Piece } from "../piece";

/**
 * Without an A2 text, the "< " sample answers stand at A1, one under each coach question there,
 * and B1 has none. A "? " goes below the Chinese of its answer: "When does the bear open his
 * door?" follows "In spring the bear opens his door." The B1 part about the furious owl has no
 * coach question, which is allowed because the parts on both sides have one. Entries of `says`
 * must finish a sentence: "You could say that the hare wants to see the snow". The last B1
 * question has no `says`, as the tale leaves open whether the bear helped.
 */
export const bearWhoSaidYes: Piece = {
  id: "bear-who-said-yes",
  kind: "story",
  category: "myths_and_fables",
  subjects: ["animals", "forest", "winter", "promises", "fable"],
  levels: {
    A1: {
      title: "The bear who says yes",
      teaser: "Everybody asks him for help. Then it snows.",
      text: `
        It is autumn, and the bear is very tired.
        秋天到了，熊非常困。
        “Please wake me for the first snow,” says the hare.
        “下第一场雪时，请叫醒我。”野兔说。
        “Yes,” says the bear.
        “好。”熊说。
        > Do you like snow?
        > 你喜欢雪吗？
        < Yes, but only from the window.

        “Please look after my nuts,” says the squirrel.
        “请看好我的坚果。”松鼠说。
        “Yes, of course,” says the bear.
        “好，当然可以。”熊说。
        Then he goes home and sleeps all winter.
        然后他回家，睡了整整一个冬天。
        > Do you often say yes when people ask you for help?
        > 别人请你帮忙时，你常常说“好”吗？
        < Yes, and then I have no time.

        The hare waits and waits for the bear.
        野兔等啊等，等着熊来。
        She can't sleep, so she sees the first snow.
        她睡不着，于是看见了第一场雪。
        ? Why does the hare see the first snow?
        The squirrel goes to his nuts every day.
        松鼠每天都去看自己的坚果。
        ? What does the squirrel do in winter?
        > Are the hare and the squirrel angry with the bear?
        > 野兔和松鼠生熊的气吗？
        < Yes, I think they are very angry.

        In spring the bear opens his door.
        春天，熊打开了门。
        ? When does the bear open his door?
        The hare and the squirrel stand there and look at him.
        野兔和松鼠站在那里看着他。
        He asks them about the snow and the nuts.
        他问他们雪怎么样，坚果怎么样。
        “The snow was beautiful, and the nuts are all there,” they say.
        “雪很美，坚果也都在。”他们说。
        “I am always happy to help,” says the bear.
        “我总是很乐意帮忙。”熊说。
        > Is this bear a good friend?
        > 这头熊是个好朋友吗？
        < No, but he is very funny.
      `,
      questions: [
        {
          ask: "What does the bear do in winter?",
          right: "He sleeps.",
          wrong: ["He looks after the nuts.", "He looks at the snow."],
          because: "He says yes to everybody, and then he sleeps all winter.",
        },
        {
          ask: "Why does the hare see the first snow?",
          right: "She waits for the bear and can't sleep.",
          wrong: ["The bear wakes her.", "The squirrel calls her."],
          because: "The bear doesn't come, so she is awake when the snow falls.",
        },
        {
          ask: "What do the animals want from the bear? Write one or two things.",
          says: ["the hare wants to see the snow", "he must look after the nuts"],
        },
      ],
    },
    B1: {
      title: "The most helpful bear in the forest",
      teaser: "He promised something to everybody, and in the end nobody could complain.",
      text: `
        There was once a bear who couldn't bear to disappoint anyone.
        从前有一头熊，他最受不了让别人失望。
        Whatever he was asked, he nodded, smiled and said yes.
        不管别人求他什么，他都点点头，笑一笑，说“好”。
        As he was large and had a deep voice, everybody believed him.
        因为他个子大，嗓音又低沉，大家都相信他。
        ? Why did everybody believe the bear?
        > Do you find it hard to say no to people?
        > 你觉得拒绝别人很难吗？

        One evening at the end of autumn, the hare stopped him on his way home.
        晚秋的一个傍晚，野兔在他回家的路上拦住了他。
        She had slept through the first snow every year of her life, and she asked him to wake her for it.
        她这辈子年年都在睡梦中错过第一场雪，于是请他到时候叫醒自己。
        “With pleasure,” said the bear, and yawned.
        “非常乐意。”熊说着，打了个哈欠。
        > Would you trust a bear who makes a promise in autumn?
        > 熊在秋天许下的诺言，你会相信吗？

        A little further on, the squirrel wanted somebody to guard his nuts, since he always forgot where he had buried them.
        再往前走，松鼠想找人看守他的坚果，因为他总是忘记埋在哪里。
        ? Why did the squirrel need help with his nuts?
        The owl, who was lonely in the long nights, hoped for a story in January.
        猫头鹰在漫漫长夜里很孤单，盼着一月份能听个故事。
        ? What did the owl want from the bear?
        The bear promised everything, went into his cave and didn't move until April.
        熊全都答应了，然后走进山洞，一直到四月都没动过。
        > What would you ask a bear to do for you?
        > 你会请一头熊帮你做什么？

        For weeks the hare sat at her door and listened for heavy footsteps.
        一连几个星期，野兔坐在门口，等着听那沉重的脚步声。
        So she was wide awake when the first flakes came down, and she had never seen anything so quiet.
        所以第一片雪花飘下来时她完全醒着，她从没见过这么安静的景象。
        ? What did the hare think of the first snow?
        > What do you like to do when it snows?
        > 下雪的时候你喜欢做什么？
        The squirrel soon noticed that nobody was guarding his nuts.
        松鼠很快发现，根本没有人看守他的坚果。
        He visited them so often that he knew every hole by heart.
        他去看的次数多了，每个洞都记得清清楚楚。
        > Have you ever learned something because nobody helped you?
        > 你有没有因为没人帮忙，反而学会了什么？

        And the owl, who was furious, told the whole story of the lazy bear to anyone who would listen.
        猫头鹰气坏了，逢人就讲那头懒熊的故事。
        By February half the forest was sitting under her tree every night.
        到了二月，每天晚上都有半个森林的动物坐在她的树下。

        When the bear came out into the spring sun, they were all waiting for him.
        熊走进春天的阳光里时，大家都在等着他。
        They had prepared some strong words.
        他们已经想好了几句重话。
        “So, how was the snow, are the nuts safe, and did you get your story?” he asked.
        “怎么样，雪好看吗，坚果都安全吗，故事听到了吗？”他问。
        The animals looked at each other, and nobody could think of an answer but yes.
        动物们你看看我，我看看你，除了“是的”，谁也想不出别的回答。
        “Don't mention it,” said the bear modestly, and went to look for breakfast.
        “不用谢。”熊谦虚地说，然后找早饭去了。
        > What would you have said to the bear?
        > 换作是你，你会对熊说什么？
      `,
      questions: [
        {
          ask: "Why did the bear say yes to everybody?",
          right: "He didn't want to disappoint them.",
          wrong: ["He wanted something in return.", "He had nothing to do in winter."],
          because: "He couldn't bear to disappoint anyone.",
        },
        {
          ask: "How did the squirrel learn where his nuts were?",
          right: "He checked on them again and again.",
          wrong: ["The bear showed him.", "The owl watched them at night."],
          because: "Nobody was guarding them, so he visited them until he knew every hole.",
        },
        {
          ask: "What changed for the owl?",
          says: ["she had company every night", "she told a story herself"],
        },
        { ask: "Did the bear help the animals or not?" },
      ],
    },
  },
};
