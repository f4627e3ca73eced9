/*
 * Contains a small-town mystery for English learners, with Chinese beside the narrative, in an A2
 * and a B2 version. In both, the odd behaviour of the clock comes first, the evasive townspeople
 * next and the reason last, and the inline questions and prompts are placed to follow that order.
 * Moving one of them earlier could give away the solution or ask about something not yet told. The
 * questions after the text assume the whole story has been read, so they name the culprit and his
 * motive openly. The module only exports this constant; it has no logic and no state that changes.
 */
import type { Piece } from "../piece";

/**
 * The plot rests on clock arithmetic. The bus leaves when the town clock shows nine; with the
 * clock five minutes slow, that is really 9:05. B2 has Mr Pell reach the stop at 9:04, so he makes
 * it with one minute to spare, and a delay under four minutes would break the story. Nora is in
 * the tower by 8:30 and Emil comes at 8:50, before the departure. Keep the line about Mr Pell's
 * pride at B2, since a closing question depends on it. The text sits in a template literal, so
 * line breaks and indentation belong to the value, and an unescaped backtick would end it.
 */
export const slowClock: Piece = {
  id: "slow-clock",
  kind: "story",
  category: "heartwarming_stories",
  subjects: ["mystery", "detective", "clocks", "bus", "small town", "secrets"],
  levels: {
    A2: {
      title: "Five minutes every Thursday",
      teaser: "Once a week the tower clock is wrong. But why?",
      text: `
        Nora repaired clocks for forty years.
        诺拉修了四十年的钟表。
        ? What was Nora's job?
        When she stopped working, she moved to a small town with a tall clock tower.
        退休以后，她搬到了一个有高高钟楼的小镇。
        Soon she noticed something strange.
        很快，她发现了一件怪事。
        Every Thursday morning the clock was five minutes slow.
        每个星期四早上，钟都慢五分钟。
        On Friday it was right again.
        到了星期五，它又准了。
        > Is your own clock or watch always right?
        > 你自己的钟表总是准的吗？
        < Yes, because I look at my phone.

        “No clock does that,” thought Nora.
        “没有哪个钟会这样。”诺拉想。
        She asked the baker about it, but he only looked at his shoes.
        她去问面包师，可是他只盯着自己的鞋。
        She asked the teacher, and he suddenly had to go home.
        她去问老师，他突然说得回家了。
        > What do the baker and the teacher know?
        > 面包师和老师知道些什么？
        < They all know the same secret.

        So the next Thursday Nora climbed the tower at half past eight.
        于是，下一个星期四，诺拉八点半爬上了钟楼。
        Somebody was already there.
        已经有人在那里了。
        It was Emil, the bus driver, and his hand was on the clock!
        是公交车司机埃米尔，他的手正放在钟上！
        > Why does the bus driver want a slow clock?
        > 公交车司机为什么想让钟变慢？
        < Maybe he wants to drink his coffee first.

        Emil's face was red.
        埃米尔的脸红了。
        “Old Mr Pell visits his sister on Thursdays, and he can't walk fast,” he said.
        “佩尔老先生星期四去看他妹妹，他走不快。”他说。
        ? Why did Emil make the clock slow?
        “My bus has to leave when this clock says nine,” he added.
        “这个钟一到九点，我的车就得开。”他补充道。

        Nora looked at Emil, and then she looked at the clock.
        诺拉看看埃米尔，又看看钟。
        She took a small tool out of her bag.
        她从包里拿出一件小工具。
        “You are hurting it, so from now on I will do this,” she said.
        “你会把它弄坏的，以后这事我来做。”她说。
        > What will Nora say when somebody asks her about the clock?
        > 如果有人问起钟的事，诺拉会怎么说？
        < She will look at her shoes, too.
      `,
      questions: [
        {
          ask: "When was the clock wrong?",
          right: "On Thursday mornings",
          wrong: ["On Friday mornings", "Every evening"],
          because: "It was five minutes slow on Thursdays, and on Fridays it was right again.",
        },
        {
          ask: "Who changed the clock?",
          right: "The bus driver",
          wrong: ["The baker", "Old Mr Pell"],
          because: "Nora found Emil, the bus driver, in the tower.",
        },
        {
          ask: "Why did Emil make the clock slow?",
          says: ["Mr Pell could not walk fast", "the bus could wait for him"],
        },
      ],
    },
    B2: {
      title: "The Thursday fault",
      teaser:
        "In forty years Nora had never met a clock that was wrong once a week. Then she met the town that owned it.",
      text: `
        A clock can be fast, slow or dead, but it cannot be slow on Thursdays.
        钟可以快、可以慢、可以停，但不可能只在星期四慢。
        Nora Winter, who had repaired clocks for forty years before she retired to the town of Elmby, would have bet her best screwdriver on it.
        诺拉·温特修了四十年的钟，退休后搬到埃尔姆比镇，她敢拿自己最好的螺丝刀打赌。
        > What do you know more about than most people?
        > 有什么事你比大多数人都懂？

        Yet there it was.
        可是事实就摆在那里。
        Every Thursday, shortly before nine, the clock on the town hall fell five minutes behind, and by lunchtime it had quietly caught up again.
        每个星期四快九点时，镇公所的钟就落后五分钟，到了午饭时间，又悄悄赶了上来。
        > What could make a clock slow on one day of the week?
        > 是什么让钟每周只慢一天？

        She made enquiries.
        她开始打听。
        The baker, a talkative man, became absorbed in his rolls.
        平时话很多的面包师，忽然专心摆弄起小面包来。
        The chemist remarked that the weather had been damp.
        药剂师说，最近天气很潮。
        The schoolteacher, who was supposed to ring the bell at nine sharp, said that children learned just as well at five past.
        按理九点整就该打铃的老师说，孩子们九点零五分学得一样好。
        Nora had seldom seen so many people being so bad at lying.
        诺拉很少见到这么多人同时这么不会撒谎。
        > How can you tell when somebody is hiding something?
        > 你怎么看出别人有事瞒着你？

        The following Thursday she was up in the tower by half past eight, sitting behind the weights with a flask of tea.
        下一个星期四，她八点半就上了钟楼，带着一壶茶坐在大钟的重锤后面。
        At ten to nine there were footsteps on the stairs.
        八点五十分，楼梯上传来脚步声。
        It was Emil, who drove the only bus, and he went up to the clock like a man about to pat a large dog.
        来的是埃米尔，他开镇上唯一的一辆公交车，他朝大钟走去，就像要去拍一只大狗。
        > What would you have said to Emil in the tower?
        > 在钟楼上碰见埃米尔，你会说什么？

        He nearly fell over when she wished him good morning.
        她道了声早安，吓得他差点摔倒。
        Then it all came out.
        接着他全招了。
        The nine o'clock bus left by the town hall clock, according to a rule that was older than the bus.
        九点的班车以镇公所的钟为准，这条规矩比那辆车还老。
        And every Thursday old Mr Pell set out to see his sister in the next valley, on two sticks, and arrived at the stop at four minutes past.
        而每个星期四，佩尔老先生都拄着两根拐杖，去邻近山谷看妹妹，走到车站时是九点零四分。
        ? Why was the clock slow on Thursdays?
        > Why didn't Emil simply wait for Mr Pell?
        > 埃米尔为什么不干脆等一等佩尔先生？

        “The rule says when I have to leave, but it doesn't say who looks after the clock,” said Emil.
        “规矩说了我什么时候得开车，可没说钟归谁管。”埃米尔说。
        He added that Mr Pell was very proud of never having kept a bus waiting.
        他又说，佩尔先生很自豪，因为他从来没让公交车等过他。
        ? What was Mr Pell proud of?

        Nora thought about it for as long as it takes to screw the lid on a flask.
        诺拉想了想，想的时间刚够拧上壶盖。
        Then she took his fingers gently off the minute hand and placed them on a small brass wheel beside it.
        然后她把他的手指轻轻从分针上拿开，放到旁边一个小铜轮上。
        “If we are going to do this, we will do it properly,” she said.
        “既然要做，我们就把它做好。”她说。
        > What is the best secret that a whole town could keep?
        > 全镇人一起守着的秘密，最好是什么样的？
      `,
      questions: [
        {
          ask: "Why did the people of the town behave so strangely?",
          right: "They were all protecting the same secret.",
          wrong: ["They were ashamed of their old clock.", "They were afraid of the bus driver."],
          because: "They all knew why the clock was slow, and nobody wanted to give it away.",
        },
        {
          ask: "Why didn't Emil just wait at the stop?",
          right: "It would have hurt Mr Pell's pride.",
          wrong: ["It would have made the children late.", "It would have been noticed by his passengers."],
          because: "Mr Pell was proud of never having kept a bus waiting.",
        },
        {
          ask: "What did Nora do when she knew the truth?",
          says: ["she helped him", "she showed him how to do it properly"],
        },
        { ask: "Is it ever right to break a rule in secret?" },
      ],
    },
  },
};
