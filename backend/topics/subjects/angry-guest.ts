/*
 * Holds the script of a role play in which the coach is a hotel guest without hot water and the
 * learner works at the reception. The opening sets the scene, then `planSteps` walks the plan from
 * place 0 to 5 and says the ending after it. A question comes first as `ask` and the second time
 * as `choice`; a third try moves on. `remarks`, `asked` and the shared `takenOffer` hold what to
 * say when the learner leaves that path. A model that leads by itself gets the plan from
 * `planInWords`, with `scene` as its last line.
 */
import type { PlannedTopic } from "../planned-topic";
import { takenOffer } from "../taken-offer";

/**
 * The facts stand in several places and must agree: room twelve, rooms seven and twenty, no hot
 * water since this morning, up at six. `known` saves a question: after “Room 7 is free”, the guest
 * asks about the window, not which room is quieter. Its pattern is tested on many texts, so it
 * must have no `g` flag, which would make `test` go on from where it last stopped. `mistake.said`
 * repeats the wrong sentence in `take` word for word. “Which room do you like?” fits two patterns
 * in `asked`, the first and the one about the room number, so the narrower one stands first.
 */
export const angryGuest: PlannedTopic = {
  id: "angry-guest",
  type: "role_play",
  level: "A2",
  minutes: 8,
  title: "An angry guest at the reception",
  summary: "You work in a hotel. Help a guest who is angry.",
  youWillLearn: "Say sorry, stay polite, and offer help",
  subjects: ["guests", "hotel", "reception", "receptionist", "angry", "customers", "clients", "complaints", "work"],
  picture: "The plan of a hotel: room 7 by the garden, and room 20 by the street",
  task: {
    kind: "roleplay",
    title: "At the reception",
    goals: ["Find out what is wrong", "Say that you are sorry", "Find another room for the guest"],
  },
  opening: [
    ["You work at the reception of a hotel, and it is late.", "你在酒店前台上班，现在已经很晚了。"],
    ["I'm a guest from room twelve, and I'm angry.", "我是十二号房的客人，我很生气。"],
  ],
  plan: [
    {
      mayAsk: true,
      ask: ["Hello, is anybody working here?", "喂！这里有人上班吗？"],
      choice: ["Do you work here, or are you a guest, too?", "您是这里的员工，还是也是客人？"],
      take: "Good evening. How can I help you?",
      toAny: ["There is no hot water in my shower, and I'm cold.", "我的淋浴没有热水，我好冷。"],
    },
    { practise: ["I'm very sorry, and I'll help you at once.", "非常抱歉，我马上帮您。"] },
    {
      mayAsk: true,
      ask: ["So what can you do about my cold shower?", "那我这冷水澡，您打算怎么办？"],
      choice: ["Can you repair it now, or do I get another room?", "您现在能修好，还是给我换个房间？"],
      take: "I can give you another room.",
      toTake: ["Another room sounds good, if the water there is hot.", "换房间可以，只要那边有热水。"],
      toAny: ["I only want to be warm again tonight.", "我今晚只想暖和过来。"],
    },
    {
      shows: "picture",
      ask: ["Two rooms are free on your plan; which one is quieter?", "您的平面图上有两间空房，哪间更安静？"],
      choice: ["Is it quieter in room seven or in room twenty?", "七号房更安静，还是二十号房？"],
      known: {
        heard: /\broom (?:number )?(?:seven|twenty|7|20)\b/i,
        ask: ["And what can I see from the window there?", "那从那间的窗户能看到什么？"],
      },
      take: "Room seven is quieter. It have a window to the garden.",
      mistake: {
        said: "It have a window to the garden.",
        better: "It has a window to the garden.",
        lesson: "third_person",
      },
      toTake: ["A garden sounds better than a street.", "花园总比大街好。"],
      toAny: ["I only ask because I have to get up at six.", "我这么问，是因为明天六点就得起床。"],
    },
    {
      mayAsk: true,
      ask: ["And who carries my bags up there?", "那谁帮我把行李搬过去？"],
      choice: ["Will you carry them, or must I do it?", "您来搬，还是我自己搬？"],
      take: "I will carry your bags.",
      toTake: ["Be careful, the small one is full of books.", "小心，小的那个装满了书。"],
      toAny: ["There are three bags, and one is full of books.", "一共三件行李，有一件全是书。"],
    },
    {
      mayAsk: true,
      ask: ["One last thing: is there anything warm to drink?", "最后一件事：有什么热的可以喝吗？"],
      choice: ["Do you have tea or coffee at this time?", "这个时间还有茶或者咖啡吗？"],
      take: "Of course. I can bring you a cup of tea.",
      toTake: ["Tea is just what I need after that shower.", "洗了那样的澡，我正需要一杯茶。"],
      toAny: ["My hands are still cold from that shower.", "洗完那个澡，我的手到现在还是冰的。"],
    },
  ],
  scene:
    "You are the guest: Mr or Mrs Baker from room twelve. There has been no hot water since this morning. You stay for two more nights, and have to get up at six. Rooms seven and twenty are free. The learner works at the reception and decides what you get.",
  inPicture:
    "room 7 with a tree and a bird before its window, room 20 with a car and a street lamp, and a bell before the plan",
  remarks: {
    free: ["Free things always make me feel better.", "免费的东西总能让我心情好一点。"],
    breakfast: ["I eat a lot in the morning, so breakfast matters to me.", "我早上吃得多，早饭对我很重要。"],
  },
  asked: [
    [
      /\bwhich room\b.*\b(?:like|prefer|want)\b/i,
      ["The quieter one, because I have to get up at six.", "安静的那间，因为我六点就得起床。"],
    ],
    [/\b(?:what|which)\b.*\bdrink\b.*\?/i, ["Something warm, please.", "请来点热的。"]],
    [
      /\b(?:how|what) (?:can|could|may) i (?:help|do for) you\b|\b(?:can|may) i help you\W*$|\bwhat(?:['’]s| is| was)? (?:happened|(?:the |your )?(?:problem|wrong|matter))\b/i,
      ["My shower has only cold water, and I'm cold.", "我的淋浴只有冷水，我好冷。"],
    ],
    [/\byour (?:\w+ )?name\b/i, ["My name is Baker.", "我姓贝克。"]],
    [
      /\b(?:which|what)(?: is| number)?(?: your)? room\b|\broom number\b/i,
      ["I'm in room twelve, on the first floor.", "我住十二号房，在一楼。"],
    ],
    [/\b(?:how long|since when)\b/i, ["It has been like this since this morning.", "从今天早上就这样了。"]],
    [
      /\b(?:one|a|just a) (?:moment|minute|second)\b|\bwait\b/i,
      ["All right, I'll wait here, but not all night.", "好吧，我在这儿等，可别让我等一晚上。"],
    ],
    [/\bcalm down\b/i, ["I am calm, only my feet are cold.", "我很冷静，就是脚冷。"]],
    [
      /\b(?:manager|boss|technician|plumber)\b/i,
      ["Good, and I'll tell them the same about the water.", "好，水的事我也会跟他们说。"],
    ],
    takenOffer,
  ],
  ending: [
    ["Now I'm not angry any more, only tired.", "现在我不生气了，只是累。"],
    ["Thank you, and good night!", "谢谢，晚安！"],
  ],
};
