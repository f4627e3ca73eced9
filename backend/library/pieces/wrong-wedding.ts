/*
 * Tells of Hugo, who gives his speech at a stranger's wedding while her own cousin speaks at the
 * one he was invited to. The A2 and C1 texts share the plot but not the cause of the mix-up: at A2
 * he follows the music, and at C1 his card says "garden side" although both ballrooms overlook the
 * garden. The recaps rest on these details, so each must be kept in step with its own level.
 * Neither story says outright who the other speaker is; at A2 the last sample reply gives it away.
 */
import type { Piece } from "../piece";

/**
 * Where a ">" line stands decides when its question comes up. storyParts adds up the words of the
 * sentences by splitting at single spaces, and takes the end of the last word so far as the moment
 * of the stop. At A2 the first three sentences have 7, 21 and 12 words, so the first stop falls at
 * the end of word 40, words[39]. If two stops fall into one part, the later one alone is kept. In
 * the recaps, "he was talking about Sofia" leaves talking and Sofia to match, so either word in an
 * answer will do.
 */
export const wrongWedding: Piece = {
  id: "wrong-wedding",
  kind: "story",
  category: "heartwarming_stories",
  subjects: ["wedding", "party", "family", "mistakes", "comedy", "speech"],
  levels: {
    A2: {
      title: "The wrong wedding",
      teaser: "Hugo is late, and he runs into the first room.",
      text: `
        Hugo was late for his cousin's wedding.
        雨果参加表妹的婚礼，迟到了。
        The last time he saw Clara, she was a child, but now he had a speech for her in his pocket.
        他上次见到克拉拉时，她还是个孩子，而现在他口袋里装着一篇给她的致辞。
        ? Who was Hugo's cousin?
        In the hotel he heard music, so he ran into the room.
        他在酒店里听见音乐，就跑进了那个房间。
        ? Why did Hugo run into the first room?
        > Are you often late, or always too early?
        > 你经常迟到，还是总是太早？
        < I am always ten minutes early.

        “Are you the cousin?” asked a woman in a red hat.
        “你是那位表哥吗？”一位戴红帽子的女士问。
        “Yes, I am,” said Hugo.
        “是的，我是。”雨果说。
        “We are all waiting for you,” she said, and gave him the microphone.
        “我们都在等你呢。”她说着，把话筒递给了他。
        > How do you feel when you have to speak to many people?
        > 要对很多人讲话时，你感觉怎么样？
        < My hands are cold, and I speak too fast.

        Hugo told them about the summer when the bride was seven.
        雨果讲起了新娘七岁那年的夏天。
        She tried to ride a cow, and the cow walked into the lake.
        她想骑牛，结果牛走进了湖里。
        Everybody laughed until they cried.
        大家笑得眼泪都出来了。
        The bride laughed, too, but she looked a little surprised.
        新娘也笑了，不过看上去有点吃惊。
        > Why was the bride surprised by Hugo's story?
        > 听了雨果讲的事，新娘为什么吃惊？
        < Maybe she doesn't remember the cow.

        Afterwards she came to his table.
        后来她来到他的桌边。
        “Your speech was wonderful, but my name is Sofia,” she said.
        “你讲得太好了，不过我叫索菲娅。”她说。
        ? What did Sofia think of the speech?
        Hugo's face turned red.
        雨果的脸红了。
        Clara's wedding was in the room next door!
        克拉拉的婚礼在隔壁房间！

        He opened the other door very quietly.
        他轻轻地推开了另一扇门。
        There stood a man with a microphone, and all the people were laughing.
        那里站着一个拿话筒的男人，所有人都在笑。
        “And since that day Sofia has never eaten fish,” he said.
        “从那天起，索菲娅再也没吃过鱼。”他说。
        > Who was the man with the microphone at Clara's wedding?
        > 克拉拉的婚礼上，拿话筒的男人是谁？
        < He was Sofia's cousin, in the wrong room.
      `,
      questions: [
        {
          ask: "Why did Hugo run into the first room?",
          right: "He heard music there.",
          wrong: ["He saw Clara there.", "The woman in the hat called him."],
          because: "He was late, and he ran to the music.",
        },
        {
          ask: "Whose wedding was in the first room?",
          right: "Sofia's",
          wrong: ["Clara's", "The wedding of the woman in the hat"],
          because: "The bride told him that her name was Sofia.",
        },
        {
          ask: "What did Hugo find in the room next door?",
          says: ["a man was giving a speech there", "he was talking about Sofia"],
        },
      ],
    },
    C1: {
      title: "A few words about the bride",
      teaser: "The speech was a triumph. There was only one thing wrong with it.",
      text: `
        It is generally agreed that the best speech at the wedding of Sofia Marsh was given by a man who had never set eyes on her.
        大家公认，索菲娅·马什婚礼上最精彩的致辞，出自一个从没见过她的人。
        > Could you praise somebody whom you have never met?
        > 你能夸奖一个从没见过的人吗？

        Hugo Lindqvist had not planned it that way.
        雨果·林德奎斯特本来不是这么打算的。
        He had been invited to the wedding of his cousin Clara, whom he had last seen when she was eleven, and he had spent three weeks polishing four minutes of affectionate mockery.
        他受邀参加的是表妹克拉拉的婚礼，上次见到她时她才十一岁；为了四分钟亲昵的打趣，他打磨了三个星期。
        Then his train broke down, and he reached the hotel forty minutes late, damp, breathless and holding a card that said “garden side”.
        后来火车出了故障，他迟了四十分钟才赶到酒店，浑身潮湿，气喘吁吁，手里捏着一张写着“花园一侧”的卡片。
        ? Why did Hugo come too late?
        > What is the worst moment for a train to break down?
        > 火车在什么时候出故障最糟糕？

        The hotel has two ballrooms, and both of them, as the management likes to point out, overlook the garden.
        酒店有两个宴会厅，而且正如经理爱强调的那样，两个都面朝花园。
        ? Why did Hugo go into the wrong room?
        “You must be the cousin,” hissed a woman in a scarlet hat, and before he could ask whose, there was a microphone in his hand.
        “你一定就是那位表哥。”一位戴鲜红帽子的女士压低声音说，他还没来得及问是谁的表哥，手里就多了一支话筒。
        > Have you ever been taken for somebody else?
        > 你有没有被人认错过？

        He was magnificent.
        他讲得精彩极了。
        He told them how the bride, aged seven, had attempted to ride a neighbour's cow and had been carried, upright and waving like a queen, into the middle of a lake.
        他讲到新娘七岁时想骑邻居家的牛，结果被驮进了湖中央，还坐得笔直，像女王一样挥手。
        He told them that she had never in her life admitted to a mistake, and that her husband had better start practising.
        他还说，她这辈子从不认错，她丈夫最好现在就开始练习。
        People wept with laughter.
        人们笑得直流眼泪。
        An uncle who had known Sofia since birth was heard to say that he remembered the cow distinctly.
        有位看着索菲娅长大的叔叔还说，那头牛他记得清清楚楚。
        > Why did the uncle say that he remembered the cow?
        > 那位叔叔为什么说他记得那头牛？

        The bride laughed as hard as anyone, though with a faintly puzzled look.
        新娘笑得和大家一样厉害，只是神情里有一丝困惑。
        Only when the cake had been cut did she sit down beside him.
        直到蛋糕切完，她才在他身边坐下。
        “That was the loveliest thing anyone has ever said about me, and I would give a great deal for it to be true,” she said.
        “从来没有人把我说得这么好，要是这些都是真的，让我付出多少都愿意。”她说。
        ? What did Sofia say to him?
        “I am Sofia, by the way,” she added.
        “顺便说一句，我是索菲娅。”她补充道。
        > In Hugo's place, what would you have said to Sofia?
        > 如果你是雨果，你会对索菲娅说什么？

        Hugo apologised in three languages, gathered up his coat and what remained of his dignity, and crept along the corridor to the other ballroom.
        雨果用三种语言道了歉，收拾起外套和仅剩的一点尊严，沿着走廊溜向另一个宴会厅。
        He was prepared for tears, or at any rate for silence.
        他做好了面对眼泪的准备，至少也会是一片沉默。
        What he heard through the door was applause.
        可是隔着门，他听见的是掌声。

        Inside, a stout gentleman he had never seen before was lowering a microphone and dabbing his eyes.
        里面，一位他从未见过的胖先生正放下话筒，擦着眼睛。
        “And that, dear friends, is why Sofia has not touched a sardine from that day to this,” he concluded.
        “亲爱的朋友们，这就是索菲娅从那天到今天再没碰过一条沙丁鱼的原因。”他总结道。
        At the head of the table sat Clara, helpless with laughter, in a dress the colour of milk.
        克拉拉坐在主桌正中，穿着牛奶色的长裙，笑得直不起腰。
        > Who is the stout gentleman with the microphone?
        > 拿着话筒的那位胖先生是谁？

        She recognised Hugo at once, and she didn't wave him to a chair.
        她一眼就认出了雨果，却没有招手让他坐下。
        She went and opened the doors between the two rooms.
        她走过去，打开了两个宴会厅之间的门。
        > What do you think the rest of the evening was like?
        > 你觉得那天晚上后来怎么样？
      `,
      questions: [
        {
          ask: "How did Hugo end up in the wrong room?",
          right: "His directions fitted both ballrooms.",
          wrong: ["The hotel had swapped the two rooms.", "The woman in the hat wanted to play a trick."],
          because: "His card said “garden side”, and both rooms overlook the garden.",
        },
        {
          ask: "What does the uncle's remark about the cow show?",
          right: "People like to remember what everybody else seems to know.",
          wrong: ["Sofia had really ridden a cow as a child.", "He had noticed that Hugo was a stranger."],
          because: "The cow belonged to Clara's childhood, so he can't have remembered it.",
        },
        {
          ask: "What had happened at Clara's wedding in the meantime?",
          says: ["another man had given a speech", "he had spoken about Sofia"],
        },
        { ask: "Which story would somebody from your family tell about you at a party?" },
      ],
    },
  },
};
