import type { Thread } from "./thread";

/** For whatever else somebody would like to talk about: a person, a thing or an idea. */
export const anything: Thread = {
  id: "anything",
  name: ["something of yours", "你想聊的事"],
  myself: ["I'm only a program, so I know it from words at best.", "我只是个程序，最多在文字里见过。"],
  onlyWanted: true,
  questions: [
    {
      about: ["that"],
      ask: ["What makes it special for you?", "它对你来说有什么特别？"],
      choice: ["Is it special because of people or because of memories?", "它特别，是因为人，还是因为回忆？"],
      take: "My whole family comes together for it.",
      toTake: ["Then it's worth every minute.", "那花多少时间都值得。"],
      toAny: ["What is special often looks small from outside.", "特别的东西，从外面看往往很小。"],
    },
    {
      ask: ["How did it begin?", "这是怎么开始的？"],
      choice: ["Did it begin long ago or this year?", "是很久以前开始的，还是今年？"],
      take: "Five years ago, on a rainy day.",
      toTake: ["A rainy day can be a good beginning.", "下雨天也能是个好开头。"],
      toAny: ["Every story has a first day.", "每个故事都有第一天。"],
    },
    {
      ask: ["Who do you talk to about it?", "这件事你会和谁聊？"],
      choice: ["Do you talk about it often or only now and then?", "你常聊这件事，还是偶尔聊聊？"],
      take: "Only with my best friend.",
      toTake: ["Then your friend knows the best stories.", "那最好的故事，你朋友都知道。"],
      toAny: ["Some things get clearer when people say them aloud.", "有些事说出来就更清楚了。"],
    },
    {
      ask: ["What would you like to happen next?", "接下来你希望怎么样？"],
      choice: ["Should it stay as it is, or should something change?", "你希望保持现状，还是有点变化？"],
      take: "It should stay as it is.",
      toTake: ["That's a good sign.", "这是个好兆头。"],
      toAny: ["Nobody has read the next chapter yet.", "下一章，谁也没读过。"],
    },
  ],
  more: [
    {
      about: ["that"],
      ask: ["What would you like to tell me about that?", "关于这个，你想跟我说什么？"],
      choice: ["Is it something easy or something difficult?", "这件事轻松，还是有点难？"],
      take: "It's my old motorbike. It is older than me.",
      toTake: ["Then it knows more roads than you.", "那它认识的路比你还多。"],
      toAny: ["I know little about that, so I'm glad to hear more.", "这个我了解很少，所以很想多听听。"],
    },
    {
      about: ["that"],
      ask: ["What should I know about it first?", "关于它，我该先知道什么？"],
      choice: ["Shall we begin with something funny or something serious?", "我们从好笑的说起，还是从正经的说起？"],
      take: "It's very old, and I love it.",
      toTake: ["Old things have more to tell.", "老东西有更多故事可讲。"],
      toAny: ["That's a good place to begin.", "从这里说起很好。"],
    },
  ],
  words: {},
};
