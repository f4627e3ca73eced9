import type { Thread } from "./thread";

/** For whatever else somebody would like to talk about: a person, a thing or an idea. */
export const anything: Thread = {
  id: "anything",
  name: ["something of yours", "你想聊的事"],
  myself: ["I'm only a program, so I know it from words at best.", "我只是个程序，最多在文字里见过。"],
  onlyWanted: true,
  questions: [
    {
      ask: ["Who do you talk to about it?", "这件事你会和谁聊？"],
      choice: ["Do you talk about it with friends or with your family?", "你和朋友聊这个，还是和家里人？"],
      take: "Only with my best friend.",
      toTake: ["Then your friend knows the best stories.", "那最好的故事，你朋友都知道。"],
    },
    {
      ask: ["When did you last have time for it?", "你上一次有时间顾到它是什么时候？"],
      choice: ["Does it take a lot of your time or only a little?", "它占你很多时间，还是一点点？"],
      take: "On Sunday, the whole afternoon.",
      toTake: ["Sundays are long enough for that.", "星期天时间够长。"],
    },
    {
      ask: ["What do other people say about it?", "别人怎么说它？"],
      choice: ["Do other people like it, too, or only you?", "别人也喜欢它，还是只有你？"],
      take: "My brother laughs about it.",
      toTake: ["Brothers may do that.", "兄弟嘛，可以的。"],
    },
    {
      ask: ["What is funny about it?", "它有什么好笑的地方？"],
      choice: ["Is it more often funny or serious?", "它好笑的时候多，还是严肃的时候多？"],
      take: "Something goes wrong every time.",
      toTake: ["Then there is always something to tell.", "那总有故事可讲。"],
    },
  ],
  more: [
    {
      about: ["that"],
      ask: ["What do you like most about it?", "你最喜欢它的什么？"],
      choice: ["Is it more fun or more work for you?", "对你来说，它更像乐趣还是工作？"],
      take: "It's my old motorbike, and I like the sound.",
      toTake: ["I only know motorbikes from books.", "我只在书里见过摩托车。"],
    },
    {
      about: ["that"],
      ask: ["What should people know about it?", "关于它，大家该知道些什么？"],
      choice: ["Is it new for you or already old?", "它对你来说是新的，还是早就有了？"],
      take: "It's very old, and I love it.",
      toTake: ["Old things have more to tell.", "老东西有更多故事可讲。"],
    },
  ],
  words: {},
};
