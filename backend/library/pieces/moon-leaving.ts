/*
 * Provides a science article at levels A1, B1 and B2 as a single constant checked against the
 * imported type. All three levels rest on the same measurement, light sent to mirrors on the moon
 * and timed on its return, but differ in how far they take it: A1 gives only the result, B1 adds
 * the tides and the lengthening day, and B2 adds eclipses. Precision changes with the level, so A1
 * says about four centimetres a year where B1 and B2 say 3.8. Each level's questions use the
 * wording and rounding of its own text, so they can't be swapped between levels.
 */
import type { Piece } from "../piece";

/**
 * Several figures depend on each other and should be changed together. In B1, a year of about 400
 * days of 22 hours gives 8,800 hours, close to today's 365 × 24 = 8,760, so the year keeps its
 * length while the day grows. B1's two thousandths of a second in a hundred years equals B2's two
 * milliseconds a century. In B2, a sun 400 times as wide and 400 times as far away appears the
 * same size as the moon, since 400 / 400 = 1. Each ? line follows the sentences that answer it, so
 * moving a paragraph means moving its ? line too.
 */
export const moonLeaving: Piece = {
  id: "moon-leaving",
  kind: "article",
  category: "space_and_universe",
  subjects: ["moon", "space", "science", "sea", "time"],
  levels: {
    A1: {
      title: "Goodbye, moon",
      teaser: "The moon is going away, but very, very slowly.",
      text: `
        Look at the moon tonight.
        今晚看看月亮吧。
        It is beautiful, but it is not as near as last year.
        它很美，可是没有去年那么近了。
        You can't see that, but it is true.
        你看不出来，但这是真的。
        > Do you often look at the moon?
        > 你常常看月亮吗？
        < Yes, when I walk home at night.

        The moon is going away from us.
        月亮正在离我们远去。
        ? Where is the moon going?
        Every year it moves about four centimetres.
        它每年大约移动四厘米。
        Your fingernails grow just as fast!
        你的指甲也长得这么快！

        How do we know?
        我们是怎么知道的？
        There are small mirrors on the moon.
        月亮上有一些小镜子。
        We send light to them, and it comes back.
        我们把光照过去，光又会回来。
        Then we know how far away the moon is.
        于是我们就知道月亮有多远。
        > Do you want to go to the moon?
        > 你想去月亮上吗？
        < Yes, but only for a weekend.

        Don't be sad.
        别难过。
        The moon will be there tomorrow, and for a very long time.
        明天月亮还在，以后很久很久也都在。
        ? Will the moon be gone soon?
        > What do you like about the night?
        > 你喜欢夜晚的什么？
        < It is quiet, and the air is cool.
      `,
      questions: [
        {
          ask: "How far does the moon move every year?",
          right: "About four centimetres",
          wrong: ["About four metres", "About four kilometres"],
          because: "It moves as fast as your fingernails grow.",
        },
        {
          ask: "What is on the moon?",
          right: "Small mirrors",
          wrong: ["Big lamps", "A long road"],
          because: "We send light to the mirrors, and it comes back.",
        },
        {
          ask: "What do you know about the moon now?",
          says: ["it is going away from us", "there are mirrors on it"],
        },
      ],
    },
    B1: {
      title: "The moon is leaving, but there is no hurry",
      teaser: "Every year it is a little further away, and we are partly to blame. Or at least our seas are.",
      text: `
        In 1969 two men left a box of special mirrors on the moon.
        1969 年，两个人在月球上留下了一盒特殊的镜子。
        ? Who put the mirrors on the moon?
        It is still there, and it still works.
        它还在那里，也还能用。
        Scientists shoot a laser at it and count the seconds until the light comes back, which takes about two and a half.
        科学家朝它发射激光，数着光返回要几秒，大约是两秒半。
        > What would you leave on the moon for others to find?
        > 你会在月球上留下什么让别人发现？

        For more than fifty years they have measured the distance in this way.
        五十多年来，他们一直这样测量距离。
        It grows by 3.8 centimetres a year, which is about as fast as your fingernails grow.
        距离每年增加 3.8 厘米，和你的指甲长得差不多快。
        The moon is leaving us.
        月亮正在离开我们。
        > Would you miss the moon?
        > 你会想念月亮吗？

        The reason can be seen on any beach.
        原因在任何一片海滩上都能看见。
        The moon pulls at the sea, and we call the result the tides.
        月亮牵引着海水，结果就是我们说的潮汐。
        But the sea pulls back, and since the earth turns quickly, it drags the moon along and gives it a little extra speed.
        可是海水也在牵引月亮，而且地球转得快，就拽着月亮往前，给了它一点额外的速度。
        ? Why does the moon leave us?
        So the moon swings further out, like a child on a faster and faster carousel.
        于是月亮越荡越远，就像旋转木马越转越快时的孩子。
        > Do you feel better by the sea or in the mountains?
        > 你在海边还是在山里感觉更好？

        Nothing is free, however, and the earth pays for it.
        不过，没有什么是免费的，付账的是地球。
        It turns more and more slowly, and our days are getting longer.
        它转得越来越慢，我们的一天也越来越长。
        ? Why are our days getting longer?
        Don't plan anything yet, because you will gain about two thousandths of a second in a hundred years.
        先别急着安排，因为一百年只能多出大约千分之二秒。
        > What would you do with an extra hour every day?
        > 每天多一个小时，你会做什么？

        Corals that lived 400 million years ago remember the old times.
        四亿年前的珊瑚还记得从前的日子。
        They grew a thin line every day, and scientists have counted the lines.
        它们每天长出一道细纹，科学家数过这些纹路。
        In those days a year had about 400 days, and each of them was only 22 hours long.
        那时候，一年大约有四百天，每天只有二十二个小时。

        So when you next complain that the day is too short, be fair to the moon.
        所以，下次你抱怨一天太短的时候，对月亮公平一点。
        It is doing what it can.
        它已经尽力了。
        > When does a day feel too long to you?
        > 什么时候你会觉得一天太长？
      `,
      questions: [
        {
          ask: "How do scientists measure the distance to the moon?",
          right: "They time a laser that comes back from mirrors.",
          wrong: ["They compare photographs from different years.", "They count the lines in old corals."],
          because: "The light takes about two and a half seconds to go there and back.",
        },
        {
          ask: "What happens to the earth while the moon moves away?",
          right: "It turns more slowly.",
          wrong: ["It moves closer to the sun.", "It loses its seas."],
          because: "The earth gives the moon some of its speed, so our days get longer.",
        },
        {
          ask: "What can old corals tell us?",
          says: ["a year had more days", "the days were shorter"],
        },
        { ask: "Would you like to travel into space, or are you happy down here?" },
      ],
    },
    B2: {
      title: "Four centimetres a year",
      teaser: "We live in the short age in which the moon fits exactly over the sun. It won't last.",
      text: `
        Every so often, the moon slides in front of the sun and covers it so neatly that only a silver ring is left.
        每隔一段时间，月亮会滑到太阳前面，遮得严丝合缝，只剩一圈银光。
        Birds fall silent, the temperature drops, and grown men and women stand weeping in car parks.
        鸟儿噤声，气温下降，成年男女在停车场里流泪。
        > Have you ever seen something in the sky that you won't forget?
        > 你有没有在天上见过什么难忘的东西？

        It is one of the great coincidences of nature.
        这是大自然最了不起的巧合之一。
        The sun is about four hundred times as wide as the moon, and it happens to be about four hundred times as far away.
        太阳的直径大约是月亮的四百倍，而它离我们的距离，又恰好大约是月亮的四百倍。
        From where we stand, the two are the same size.
        从我们站的地方看，两者一样大。
        > What is the strangest coincidence that has happened to you?
        > 你遇到过的最奇怪的巧合是什么？

        The arrangement, though, is temporary.
        不过，这种安排只是暂时的。
        Ever since astronauts set up mirrors on the moon, observatories have been bouncing lasers off them, and the answer comes back a fraction later each year.
        自从宇航员在月球上装了镜子，天文台就一直往那里发射激光，而回音一年比一年晚到一点点。
        The moon is retreating at 3.8 centimetres a year, roughly the speed at which fingernails grow.
        月亮正以每年 3.8 厘米的速度后退，差不多就是指甲生长的速度。
        ? How fast is the moon leaving us?
        > What in your life changes so slowly that you hardly notice?
        > 你的生活里有什么变化慢得几乎察觉不到？

        The culprit is the tide.
        罪魁祸首是潮汐。
        The moon raises a bulge of water in our seas, but the earth, spinning faster than the moon can circle it, carries this bulge a little ahead.
        月亮在地球上掀起一团隆起的海水，可是地球自转比月亮绕行快，把这团海水带到了稍微靠前的位置。
        The bulge tugs at the moon as an impatient dog tugs at its owner.
        这团海水拉着月亮，就像性急的狗拽着主人。
        Pulled forward, the moon climbs into a wider orbit.
        月亮被往前一拉，就爬上了更大的轨道。
        ? Why does the moon leave us?
        > When you go out with friends, do you pull them along, or do they pull you?
        > 和朋友出门时，是你拉着他们走，还是他们拉着你走？

        The energy has to come from somewhere, and it comes out of our own rotation.
        能量总得有个来处，它就来自我们自己的自转。
        Days are growing longer by about two milliseconds a century, which is no help to anybody with a deadline.
        每过一个世纪，一天大约延长两毫秒，对赶截止日期的人毫无帮助。
        ? How much longer are our days getting?
        > What do you always leave until the last moment?
        > 什么事你总是拖到最后一刻？

        In some 600 million years, give or take a few, the moon will have shrunk in our sky until it can no longer cover the sun.
        大约六亿年后，多几年少几年，我们看到的月亮会小得再也遮不住太阳。
        One day there will be a last total eclipse, and whoever is around will presumably complain about the clouds.
        总有一天会出现最后一次日全食，到时候不管还有谁在，大概都会抱怨云太多。

        Dinosaurs lived under a moon that was slightly larger than ours, and nobody can ask them what they made of it.
        恐龙头顶的月亮比我们的略大一点，谁也没法问它们有什么感想。
        We, on the other hand, have the good seats, and even the right glasses to go with them.
        我们呢，占了好座位，连合适的眼镜都有。
        > Would you travel a long way to see a total eclipse?
        > 你愿意走很远的路去看日全食吗？
      `,
      questions: [
        {
          ask: "Why can the moon cover the sun so exactly?",
          right: "The sun is much wider, but just as many times further away.",
          wrong: ["The two are really almost the same size.", "The moon is closest to us during an eclipse."],
          because: "It is about four hundred times as wide and about four hundred times as far away.",
        },
        {
          ask: "Where does the moon get the energy to move away?",
          right: "From the spinning of the earth",
          wrong: ["From the light of the sun", "From the lasers that are aimed at it"],
          because: "The tide passes on some of our rotation, which is why the days grow longer.",
        },
        {
          ask: "What will change in some 600 million years?",
          says: ["there won't be any more total eclipses", "the moon will look smaller"],
        },
        { ask: "What makes you feel small in a pleasant way?" },
      ],
    },
  },
};
