/*
 * Supplies one English reading story with Chinese translations, told at two levels of difficulty,
 * about estranged brothers who haul a piano to their mother. It is plain data: the object is built
 * once when the module loads, and no function here acts on it. Each level carries its own title,
 * teaser, text and questions, so the questions of a level have to be answerable from that level's
 * text and not from the other. The text is a single string in which the first character of a line
 * gives its role, so line order carries meaning that type checking can't verify.
 */
import type { Piece } from "../piece";

/**
 * An unmarked English line is followed by its Chinese translation, so add, move or remove the two
 * together. A line starting with "?" asks about the passage and has no translation. A ">" line
 * speaks to the reader and has its Chinese below it, and "<" gives a sample reply, used at A2 but
 * not at C1. Blank lines part the paragraphs. The C1 text leaves the humming voice unnamed because
 * the prompt after it asks whose it is; the closing questions then reveal Jakob. The three plates
 * at A2 carry the point of the ending: one for the mother plus two for her sons.
 */
export const pianoJourney: Piece = {
  id: "piano-journey",
  kind: "story",
  category: "heartwarming_stories",
  subjects: ["journey", "brothers", "music", "mountains", "mother", "road trip"],
  levels: {
    A2: {
      title: "Two brothers and a piano",
      teaser: "They have not spoken for years. Now they must.",
      text: `
        Jakob and Nils were brothers, but for six years they did not speak to each other.
        雅各布和尼尔斯是兄弟，可是他们六年没说过话了。
        ? How long did the brothers not speak?
        It began with a boat, and nobody remembered the rest.
        起因是一条船，后来的事谁也不记得了。
        ? Why did the brothers not speak?
        > Do you have brothers or sisters?
        > 你有兄弟姐妹吗？
        < Yes, one sister, and we talk every day.

        One day each of them got a letter from their mother.
        有一天，他们各自收到了母亲的一封信。
        She lived on the other side of the mountains, and she wanted her old piano.
        她住在山的另一边，想要她那架旧钢琴。
        “It is too heavy for one person,” she wrote.
        “它太重了，一个人搬不动。”她写道。
        ? Why did both brothers have to go?

        So they put the piano in a van and drove off.
        于是他们把钢琴装上货车，出发了。
        On the first day they only said “left” and “careful”.
        第一天，他们只说了“往左”和“小心”。
        On the second day the van stopped in a small village, and it did not start again.
        第二天，车在一个小村子里停了下来，再也发动不起来了。
        ? Where did the van stop?
        > What do you do when a car doesn't start?
        > 车发动不起来的时候，你怎么办？
        < I ask somebody for help.

        People came out of their houses and looked at the piano.
        人们从家里出来，看着那架钢琴。
        “Can you play it?” asked a little girl.
        “你们会弹吗？”一个小女孩问。
        Nils played, and after a while Jakob began to sing.
        尼尔斯弹了起来，过了一会儿，雅各布唱了起来。
        It was their mother's favourite song.
        那是母亲最喜欢的歌。
        > Which song does your family like?
        > 你们家人喜欢哪首歌？
        < An old song about the sea.

        On the third day they talked all the way.
        第三天，他们一路上说个不停。
        In the evening they carried the piano to their mother's door.
        傍晚，他们把钢琴抬到了母亲家门口。
        But the door was too small!
        可是门太小了！
        “I know, because I measured it last year,” said their mother.
        “我知道，去年我就量过了。”母亲说。
        Then she put three plates on the table.
        然后她在桌上摆了三个盘子。
        > Did the mother really want the piano?
        > 母亲真的想要钢琴吗？
        < No, she wanted her two sons.
      `,
      questions: [
        {
          ask: "Why did both brothers have to go?",
          right: "The piano was too heavy for one of them.",
          wrong: ["Only Jakob knew the way.", "Their mother was ill."],
          because: "Their mother wrote that it was too heavy for one person.",
        },
        {
          ask: "What happened in the village?",
          right: "The brothers made music.",
          wrong: ["The brothers sold the piano.", "The brothers bought a boat."],
          because: "The van stopped there, and Nils played while Jakob sang.",
        },
        {
          ask: "What was the mother's plan?",
          says: ["her sons should talk to each other again", "she did not need the piano"],
        },
      ],
    },
    C1: {
      title: "Ten centimetres too wide",
      teaser: "A piano, a pass, two brothers who are not on speaking terms. Their mother has thought of everything.",
      text: `
        The quarrel had been about a boat, though by now neither of them could have said whose boat it was.
        当初是为了一条船吵的架，可是到现在，他们谁也说不清那到底是谁的船。
        ? Why did the brothers not speak?
        It had sunk in any case.
        反正船已经沉了。
        What had stayed afloat, for six years, was the silence.
        六年来一直没沉下去的，是沉默。
        > What do people in your family argue about most often?
        > 你们家人最常为什么争吵？

        Then, in the same week of September, Jakob and Nils each received a letter in their mother's upright hand.
        后来，九月的同一个星期，雅各布和尼尔斯各收到一封信，是母亲端正的笔迹。
        She had settled into the little house beyond the pass, she wrote, and found that she could not do without the piano after all.
        信里说，她已经在山口那边的小屋安顿下来，却发现自己终究还是离不开那架钢琴。
        It weighed two hundred and forty kilos.
        它重二百四十公斤。
        ? How heavy was the piano?
        She trusted that they would work something out.
        她相信他们会想出办法的。
        > What would you find hard to leave behind if you moved?
        > 如果你搬家，什么东西最舍不得留下？

        They worked it out with a borrowed van, four straps and as few words as the job allowed.
        他们想出的办法是：一辆借来的货车，四根绑带，以及少得不能再少的几句话。
        “Left,” said Nils on the stairs.
        “左边。”尼尔斯在楼梯上说。
        “My left or yours?” asked Jakob, which was the longest conversation of the day.
        “我的左边还是你的？”雅各布问，这就是那天最长的一次对话。

        On the second afternoon, nine bends below the pass, the van coughed and gave up in front of a village inn.
        第二天下午，离山口还有九道弯，货车咳了几声，在一家乡村客栈门前罢工了。
        The mechanic would come in the morning, or the morning after.
        修车师傅要明天早上来，或者后天早上。
        Children gathered, then their parents, and somebody remarked that it was a long time since there had been any music up here.
        孩子们围了过来，接着是大人，有人说，山上很久没有过音乐了。
        > What would you do if you were stuck in a village for a day?
        > 如果你在一个村子里困了一天，你会做什么？

        Nils had not touched the thing since he was fifteen.
        尼尔斯从十五岁起就没碰过那架琴。
        He climbed into the back of the van, mostly to escape the staring, and tried a waltz their mother used to play while the potatoes boiled.
        他爬进车厢，主要是为了躲开众人的目光，试着弹起一支圆舞曲，那是母亲从前煮土豆时常弹的。
        He got lost in the second part, as he always had.
        到了第二段，他又乱了，和从前一样。
        From somewhere among the spectators, a little flat but perfectly certain, a voice hummed him back on to the path.
        观众当中不知从哪儿传来一个声音，有点跑调，却十分肯定，哼着把他带回了正路。
        > Whose voice helped Nils with the waltz?
        > 是谁的声音帮尼尔斯把圆舞曲弹下去的？

        Nobody made a speech.
        谁也没有说什么动听的话。
        But the next day, between the pass and the valley, they discussed the boat, discovered that each had thought it belonged to the other, and had to pull over because Jakob was laughing too hard to steer.
        不过第二天，从山口下到山谷的路上，他们谈起了那条船，发现两人都以为船是对方的，雅各布笑得握不住方向盘，只好靠边停车。
        ? Whose boat was it in the end?
        > Have you ever argued with somebody over a misunderstanding?
        > 你有没有因为误会跟人吵过架？

        They reached the house at dusk and carried the piano up the garden path, in step, without needing to say left.
        黄昏时他们到了，抬着钢琴走上花园小路，步调一致，用不着再说“左边”。
        At the front door they stopped.
        到了大门口，他们停住了。
        They tried it lengthways, sideways and on its end.
        他们竖着试，横着试，又立起来试。
        It was ten centimetres too wide.
        它宽了十厘米。
        > What would you say after three days on the road with a piano that doesn't fit?
        > 带着钢琴走了三天，结果进不了门，你会说什么？

        “Yes, I measured it in the spring,” said their mother from the kitchen.
        “是啊，春天我就量过了。”母亲在厨房里说。
        She came out, wiped her hands and looked at the two of them for rather a long time.
        她走出来，擦擦手，看了他们俩好一会儿。
        “You can leave it in the barn, and wash your hands, because the potatoes are done,” she said.
        “放到谷仓里去吧，洗洗手，土豆煮好了。”她说。
        > When did you understand what the mother was really after?
        > 你是什么时候明白母亲真正想要什么的？
      `,
      questions: [
        {
          ask: "What had kept the brothers apart for so long?",
          right: "A quarrel based on a misunderstanding",
          wrong: ["A quarrel about the piano", "The long way across the mountains"],
          because: "Each had thought that the boat belonged to the other.",
        },
        {
          ask: "How did Jakob help Nils at the inn?",
          right: "He hummed the tune where Nils got lost.",
          wrong: ["He asked the villagers to stop staring.", "He played the second part for him."],
          because: "A voice hummed him back on to the path, and it was his brother's.",
        },
        {
          ask: "How do we know that the mother had planned all this?",
          says: ["she had measured the door", "she had written to both of them"],
        },
        { ask: "Would you forgive somebody who tricked you for your own good?" },
      ],
    },
  },
};
