/*
 * Supplies one article as a typed constant, told at three reading levels that a consumer picks by
 * key. Each level stands alone, with its own title, teaser, marked-up bilingual text and quiz, so
 * no level refers to another and the story facts are repeated in each. The text comes first and
 * the quiz draws on it, which ties the two together: an edit to a sentence may also need an edit
 * to the answer or explanation built on it. The import is type-only, so it is erased at compile
 * time and just checks the shape of the literal.
 */
import type { Piece } from "../piece";

/**
 * Line order inside text carries meaning. An unmarked English sentence is followed by its Chinese
 * translation, so adding or splitting only one of the two breaks the pairing. A line with > asks
 * for the reader's own view and also comes as an English and Chinese pair. A line with < is a
 * sample reply to that prompt, in English only, and appears just at A2. A line with ? is a single
 * English question answered by the sentence before it: "Was Eliza clever?" follows "Eliza was not
 * clever." Moving that sentence means moving its question too. Blank lines separate the
 * paragraphs.
 */
export const computerThatListened: Piece = {
  id: "computer-that-listened",
  kind: "article",
  category: "ai_and_tech",
  subjects: ["computers", "artificial intelligence", "talking", "feelings", "history"],
  levels: {
    A1: {
      title: "A computer asks questions",
      teaser: "It is 1966. A computer can talk, but can it listen?",
      text: `
        It is 1966, and computers are as big as a room.
        1966 年，电脑有一个房间那么大。
        A man in America has a new idea.
        美国有个人有了新主意。
        His computer can talk to people.
        他的电脑能和人聊天。
        > Do you talk to your computer or your phone?
        > 你会跟电脑或手机说话吗？

        You write that you are sad.
        你写下自己很难过。
        The computer asks why you are sad.
        电脑问你为什么难过。
        You write something about your mother.
        你写了一些关于妈妈的事。
        The computer wants to know more about your family.
        电脑想多了解你的家人。
        > Who do you talk to when you are sad?
        > 你难过的时候会找谁聊聊？

        The computer doesn't understand you.
        电脑并不懂你。
        ? Does the computer understand people?
        It only takes your words and makes a question with them.
        它只是把你的话变成一个问题。
        But people love it!
        可是人们很喜欢它！
        One woman writes for a few minutes.
        有位女士写了几分钟。
        Then she looks at the man and asks him to leave the room.
        然后她看看那个人，请他离开房间。
        ? What does the woman ask the man?
        > Why does the woman want to be alone with the computer?
        > 那位女士为什么想和电脑单独待着？
      `,
      questions: [
        {
          ask: "What can the computer do?",
          right: "It can ask questions.",
          wrong: ["It can understand people.", "It can leave the room."],
          because: "It takes your words and makes a question with them.",
        },
        {
          ask: "How big are computers in 1966?",
          right: "As big as a room",
          wrong: ["As big as a book", "As big as a phone"],
          because: "In 1966 computers are very big.",
        },
        {
          ask: "Why do people like the computer?",
          says: ["it asks about their life", "they can tell it secrets"],
        },
      ],
    },
    A2: {
      title: "Please leave the room",
      teaser: "He wrote a little program, and it surprised him.",
      text: `
        In 1966 a professor in America wrote a computer program.
        1966 年，美国的一位教授写了一个电脑程序。
        Its name was Eliza, and you could have a conversation with it.
        它叫伊莱扎，你可以和它聊天。
        You typed a sentence, and Eliza typed an answer.
        你打一句话，伊莱扎就打出回答。
        > What would you say to a computer first?
        > 你会先对电脑说什么？
        < Hello, it's nice to meet you.

        Eliza was not clever.
        伊莱扎并不聪明。
        ? Was Eliza clever?
        It looked for words like “mother” or “sad”, and then it asked a question about them.
        它找出“妈妈”或“难过”这样的词，然后提一个相关的问题。
        When it did not know any of the words, it only asked you to go on.
        如果一个词也不认识，它就请你继续说。
        ? What did Eliza do when it didn't know a word?
        > Do you know a person who asks a lot of questions?
        > 你认识很爱提问的人吗？
        < Yes, my little nephew never stops.

        The professor wanted to show how easy this trick was.
        教授想让大家看看，这个把戏有多简单。
        ? Why did the professor write the program?
        But then something strange happened.
        可是后来发生了一件怪事。
        His secretary knew the program, because she saw him work on it every day.
        他的秘书了解这个程序，因为她每天都看着他写。
        One day she tried it herself.
        有一天，她自己试了试。
        After a few sentences she turned round and asked him to leave the room.
        写了几句之后，她转过身，请他离开房间。
        > What do you think the secretary was writing about?
        > 你觉得那位秘书在写什么？
        < Perhaps about a problem at home.

        The professor was shocked.
        教授大吃一惊。
        He knew that there was nobody inside the machine.
        他知道机器里面没有人。
        She knew it, too, but it felt good when somebody asked.
        她也知道，可是有人问起，感觉就是很好。
        ? Why did his secretary like the program?
        > When does a question feel good to you?
        > 什么时候别人的提问会让你感觉很好？
        < When somebody really waits for my answer.
      `,
      questions: [
        {
          ask: "What did Eliza do with a word like “sad”?",
          right: "It asked a question about it.",
          wrong: ["It told a sad story.", "It looked it up in a book."],
          because: "It looked for such words and made a question with them.",
        },
        {
          ask: "Why was the professor shocked?",
          right: "His secretary wanted to be alone with the program.",
          wrong: ["His secretary could not type.", "His secretary changed the program."],
          because: "She knew that it was only a trick, but she asked him to leave.",
        },
        {
          ask: "Why did the program seem to be a good listener?",
          says: ["it asked questions", "it told people to go on"],
        },
      ],
    },
    B2: {
      title: "Tell me more about your mother",
      teaser:
        "The first computer that people confided in didn't understand a word. That was the secret of its success.",
      text: `
        The best listener of 1966 was the size of several wardrobes and understood nothing at all.
        1966 年最好的倾听者有几个衣柜那么大，而且什么也不懂。
        > What makes somebody a good listener?
        > 怎样才算一个好的倾听者？

        Its name was Eliza, after the flower girl in a play who is taught to speak like a lady.
        它叫伊莱扎，名字取自一部戏剧里的卖花女，她学会了像贵妇一样说话。
        ? Where does the name Eliza come from?
        Joseph Weizenbaum, a professor in Massachusetts, had written it to hold conversations by typewriter, and he gave it the easiest role that he could think of.
        马萨诸塞州的教授约瑟夫·魏岑鲍姆写了这个程序，让它通过打字机与人交谈，并给它安排了自己能想到的最容易的角色。
        It was to play a therapist, because a therapist may answer every question with another one.
        它扮演心理治疗师，因为治疗师可以用另一个问题来回答任何问题。
        ? Why did Eliza play a therapist?
        > Do you know anybody who answers a question with a question?
        > 你认识用问题回答问题的人吗？

        The method was almost rude in its simplicity.
        这个方法简单得近乎无礼。
        If you typed that you were unhappy, Eliza asked how long you had been unhappy.
        如果你打出自己不开心，伊莱扎就问你不开心多久了。
        If you mentioned your father, it wished to hear more about your family.
        如果你提到父亲，它就想多听听你的家人。
        And if it could make nothing of your sentence, it simply invited you to go on, as wise people do.
        要是完全弄不懂你的话，它就请你接着说，智者也是这么做的。
        There was no plan behind it, no memory worth the name and not the faintest interest in your father.
        背后没有什么计划，没有像样的记忆，对你父亲也没有一丝兴趣。

        Weizenbaum expected people to see through it and smile, as one smiles at a magician who has let the rabbit escape.
        魏岑鲍姆以为人们会看穿它，一笑了之，就像笑一个让兔子跑掉的魔术师。
        Instead, they opened their hearts.
        结果他们却敞开了心扉。
        His own secretary, who had watched him build the thing for months and knew perfectly well what was in it, sat down to try it out.
        他自己的秘书几个月来看着他把这东西做出来，里面有什么一清二楚，她坐下来试了试。
        After a few lines she turned to him and asked whether he would mind leaving the room.
        写了几行之后，她转过头来，问他介不介意离开房间。
        > In the professor's place, would you have left the room?
        > 如果你是那位教授，你会离开房间吗？

        He was more disturbed than flattered, and spent much of his later life warning against taking machines for company.
        他与其说是得意，不如说是不安，后半生花了许多时间提醒人们，别把机器当成伴侣。
        ? What did the professor think about it later?
        Others were delighted, and have been building better talkers ever since.
        另一些人却很高兴，从那以后一直在造更会说话的机器。
        > Are you on the professor's side, or on the side of those who build talking machines?
        > 你站在教授那一边，还是造聊天机器的人那一边？

        Today's programs can do vastly more than turn a sentence round.
        今天的程序能做的，远不止把一句话反过来问你。
        Yet the oldest lesson about them may still be the most useful, and it isn't about computers.
        可是关于它们最古老的一课，也许仍然是最有用的，而且讲的并不是电脑。
        We are so eager to be asked that we will forgive almost anything in whoever does the asking, even that nobody is there.
        我们太渴望有人来问一问了，只要有人问，几乎什么都可以原谅，哪怕那里根本没有人。
        > What would you like to be asked more often?
        > 你希望别人多问问你什么？
      `,
      questions: [
        {
          ask: "Why did Eliza play a therapist?",
          right: "A therapist can keep asking without knowing much.",
          wrong: ["Weizenbaum wanted to help unhappy people.", "A therapist speaks like a lady in a play."],
          because: "It was the easiest role, since every question can be answered with another one.",
        },
        {
          ask: "What was remarkable about the secretary?",
          right: "She confided in the program although she knew how it worked.",
          wrong: ["She was the first to see through the program.", "She had helped to write the program."],
          because: "She had watched him build it for months, and still asked him to leave.",
        },
        {
          ask: "What does the story tell us about people?",
          says: ["we love to be asked", "we want somebody to listen"],
        },
        { ask: "What should a computer never be allowed to do, in your opinion?" },
      ],
    },
  },
};
