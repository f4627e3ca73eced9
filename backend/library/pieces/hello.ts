/*
 * Tells how “hello” became the usual first word on the telephone, at A1, A2 and B1, again as data
 * alone. The detail grows with the level: A1 speaks of “one famous man” and “another man”, A2
 * names Bell and Edison, and B1 adds Edison's letter of 1877 and his argument for the word. The
 * dates have to agree across the tellings, with the first telephones in 1876, the letter in 1877
 * and the phone book in 1878. An answer may use only what its own level tells, so a question about
 * Edison by name would not work at A1.
 */
import type { Piece } from "../piece";

/**
 * The closing questions come in three forms, told apart by their fields. With right, wrong and
 * because, the learner has a choice of three answers and a reason for the right one; with says,
 * the answer is open but has expected points; with ask alone, as in the last one at A1, no answer
 * is given. The points in says may come from different paragraphs: for Edison's success at B1,
 * “several metres away” stands one paragraph before the printed instructions. Quoted words use
 * curly marks, which need no escape inside the double-quoted strings, whereas a straight double
 * quote would end the string.
 */
export const hello: Piece = {
  id: "hello",
  kind: "article",
  category: "language_and_words",
  subjects: ["words", "telephone", "manners", "greetings", "history"],
  levels: {
    A1: {
      title: "What do you say on the phone?",
      teaser: "Every country has its own first word.",
      text: `
        The phone rings.
        电话响了。
        What do you say first?
        你先说什么？
        In English people say “hello”.
        说英语的人说“hello”。
        > What do you say on the phone?
        > 你接电话时说什么？

        In Italy people say “pronto”.
        意大利人说“pronto”。
        It means “ready”.
        意思是“准备好了”。
        In Spain many people say “diga”, and that means “speak”.
        在西班牙，很多人说“diga”，意思是“请讲”。
        ? What do people say in Spain?
        In Japan people say a little word two times: “moshi moshi”.
        在日本，人们把同一个小词说两遍：“moshi moshi”。
        ? What do people say in Japan?
        > Which word for the phone do you like best?
        > 接电话用的词里，你最喜欢哪一个？

        The first telephones are from 1876.
        最早的电话出现在 1876 年。
        People don't know what to say!
        人们不知道该说什么！
        One famous man wants “ahoy”, a word from ships.
        有位名人想用“ahoy”，那是船上的用语。
        Another man likes “hello” better.
        另一个人更喜欢“hello”。
        You know who wins.
        你知道谁赢了。
        > Who do you often call?
        > 你经常给谁打电话？
      `,
      questions: [
        {
          ask: "What does “pronto” mean?",
          right: "Ready",
          wrong: ["Speak", "Good morning"],
          because: "In Italy people say “pronto” on the phone. It means “ready”.",
        },
        {
          ask: "Where does the word “ahoy” come from?",
          right: "From ships",
          wrong: ["From Japan", "From trains"],
          because: "People on ships say it, and one man wanted it for the telephone.",
        },
        { ask: "Your phone rings. What do you say? Write one or two sentences." },
      ],
    },
    A2: {
      title: "Hello or ahoy?",
      teaser: "Phones were new. Nobody knew how to begin.",
      text: `
        Imagine the first people who had a telephone.
        想象一下最早有电话的人。
        They heard a voice, but they could not see a face.
        他们听见声音，却看不见对方的脸。
        Was it polite to say “good morning”?
        说“早上好”礼貌吗？
        Perhaps they did not know the person at the other end.
        也许他们不认识那一头的人。
        > Do you prefer to call people or to write to them?
        > 你更喜欢打电话还是发消息？
        < I write, because calls make me nervous.

        Alexander Graham Bell, one of the fathers of the telephone, had an idea.
        电话之父之一亚历山大·格雷厄姆·贝尔有个主意。
        He liked “ahoy”, because sailors shouted it from ship to ship.
        他喜欢“ahoy”，因为水手们隔着船就这样喊。
        ? Why did Bell like “ahoy”?
        He used it on the phone for the rest of his life.
        他一辈子接电话都这样说。
        > Do you like the sound of “ahoy”?
        > 你觉得“ahoy”这个词好听吗？
        < Yes, it sounds like a holiday.

        Another inventor, Thomas Edison, did not agree.
        另一位发明家托马斯·爱迪生不同意。
        He wanted a word that you could hear across a room, and he chose “hello”.
        他想要一个隔着房间也能听见的词，于是选了“hello”。
        ? Why did Edison like “hello”?
        At that time it was not a greeting.
        那时候它还不是问候语。
        People shouted it when they were surprised or when they needed help.
        人们吃惊或者需要帮忙的时候才这样喊。
        > What do you say when you are surprised?
        > 你吃惊的时候会说什么？
        < I say “oh” or “really”.

        In 1878 one of the first phone books explained the new machine.
        1878 年，最早的电话簿之一介绍了这种新机器。
        It told people to begin with a happy “hulloa”.
        它教人们用一声愉快的“hulloa”开头。
        At the end they should say “that is all”.
        结束时应该说“就这些”。

        The first word stayed, and soon people used it in the street, too.
        第一个词留了下来，很快人们在街上也这样说了。
        “That is all” was less lucky.
        “就这些”就没那么走运了。
        > Who says goodbye first when you call a friend?
        > 你和朋友打电话，谁先说再见？
        < My friend does, and then we talk for an hour.
      `,
      questions: [
        {
          ask: "Which word did Bell want?",
          right: "Ahoy",
          wrong: ["Hello", "Good morning"],
          because: "He liked “ahoy”, the word that sailors shouted.",
        },
        {
          ask: "When did people say “hello” before there were telephones?",
          right: "When they were surprised",
          wrong: ["When they met friends", "When they went to bed"],
          because: "It was not a greeting. People shouted it in surprise or when they needed help.",
        },
        {
          ask: "What did the phone book teach people?",
          says: ["they should begin with “hulloa”", "they should end with “that is all”"],
        },
      ],
    },
    B1: {
      title: "The word that the telephone made polite",
      teaser: "“Hello” used to be a shout. Then a machine arrived that needed one.",
      text: `
        If you had said “hello” to a lady in 1850, she would probably have looked behind her.
        如果你在 1850 年对一位女士说“hello”，她多半会回头看看。
        It wasn't a greeting but a shout, something you called across a field or said when you found a strange dog in your kitchen.
        它不是问候，而是一声叫喊：隔着田野喊人，或者发现厨房里有只陌生的狗时才这样说。
        > What would you say to a strange dog in your kitchen?
        > 厨房里来了只陌生的狗，你会对它说什么？

        Then came the telephone, and with it a problem that nobody had ever had.
        后来有了电话，也带来了一个从来没人遇到过的问题。
        How do you start a conversation with a person you can't see?
        怎么跟一个看不见的人开始谈话？
        In the early days the line between two offices was often open all day.
        早期，两间办公室之间的线路常常整天开着。
        There was no bell, so you needed a word that made somebody at the other end jump up and come.
        那时没有铃，所以需要一个词，让那头的人跳起来跑过来听。
        ? Why did early telephone users need a loud word?

        Alexander Graham Bell was in favour of “ahoy”, which had worked well on ships for centuries.
        亚历山大·格雷厄姆·贝尔赞成用“ahoy”，这个词在船上已经好用了几百年。
        Thomas Edison recommended “hello” in a letter in 1877.
        托马斯·爱迪生在 1877 年的一封信里推荐了“hello”。
        He argued that it could be heard several metres away.
        他的理由是，几米之外都能听见。
        ? Why did Edison like “hello”?
        > Would you have chosen “hello” or “ahoy”, and why?
        > 换作是你，会选“hello”还是“ahoy”？为什么？

        Edison won, perhaps because his word was printed in the instructions of the first phone books.
        爱迪生赢了，也许是因为他的词印在了最早的电话簿的使用说明里。
        ? Why may Edison's word have won?
        The young women who connected the calls were even known as hello girls.
        负责接线的年轻女子甚至被称作“哈喽姑娘”。
        ? Who were the hello girls?
        Within a few years the shout had become a greeting, and it moved from the telephone out into the street.
        没过几年，这声叫喊就成了问候，又从电话里走上了街头。

        Other languages found their own solutions.
        其他语言各有各的办法。
        Italians say that they are ready, and Spaniards tell you to speak.
        意大利人说自己准备好了，西班牙人请你讲话。
        The Chinese answer with “wei”, a small word that they also use to call somebody in the street.
        中国人接电话时说“喂”，在街上叫人时也用这个小小的字。
        ? What do the Chinese say on the phone?
        > What do you say when you don't know who is calling?
        > 不知道是谁打来的时候，你怎么说？

        Bell, by the way, never gave in.
        顺便说一句，贝尔从未让步。
        To the end of his life he is said to have answered the telephone with “ahoy”.
        据说他直到晚年，接电话时仍然说“ahoy”。
        > Is there an old habit that you will never give up?
        > 有没有哪个老习惯，你永远不会放弃？
      `,
      questions: [
        {
          ask: "Why did early telephone users need a loud word?",
          right: "There was no bell to call somebody to the phone.",
          wrong: ["The offices were full of machines.", "People spoke to ships on the sea."],
          because: "The line was open all day, and a shout had to do the work of a bell.",
        },
        {
          ask: "How did “hello” change?",
          right: "A shout became a greeting.",
          wrong: ["A greeting became a shout.", "A word for ladies became a word for everybody."],
          because: "Before the telephone, people used it to call somebody or to show surprise.",
        },
        {
          ask: "Why may Edison's word have won?",
          says: ["it was in the instructions", "it could be heard from far away"],
        },
        { ask: "Which word or phrase do people use too often today?" },
      ],
    },
  },
};
