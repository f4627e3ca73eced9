/*
 * Scripts an A1 role play at the desk of a small seaside hotel, with the speaker as the clerk and
 * the learner as the guest. The plan follows an arrival in order: ask for a room, say how many
 * nights, choose a key, ask for things, then ask about the hotel. The scene text fixes the facts
 * of the place, and the replies in asked repeat them in spoken form. A fact therefore lives in
 * several strings that nothing in the code ties together, and a change to one has to be carried
 * through the others.
 */
import type { PlannedTopic } from "../planned-topic";

/**
 * Breakfast from seven to ten stands in scene, in asked and in the last toTake; the second floor
 * also returns in the ending. The key step relies on inPicture for its blue fish and yellow star.
 * If a guest opens with "a room for two nights", heard matches "two nights", and known.ask turns
 * to the leaving time instead of asking for the length again. Number words there run from one to
 * five, while digits have no upper limit. In the price pattern the question mark belongs to the
 * last alternative alone, so "how much is it" matches without one but a bare "price" does not.
 */
export const hotelRoom: PlannedTopic = {
  id: "hotel-room",
  type: "role_play",
  level: "A1",
  minutes: 6,
  title: "A hotel room for two nights",
  summary: "Arrive at a small hotel, and ask for what you need.",
  youWillLearn: "Ask for a room, and for things in it",
  subjects: ["hotel", "travel", "travelling", "trip", "holiday", "sea", "beach"],
  picture: "The desk of a small hotel, with two keys on the wall",
  task: {
    kind: "roleplay",
    title: "At the hotel",
    goals: ["Say how long you stay", "Choose your room", "Ask for one more thing"],
  },
  opening: [
    ["It is late, and you are at a small hotel by the sea.", "天晚了，你来到海边的一家小旅馆。"],
    ["I work at the desk.", "我是前台。"],
  ],
  plan: [
    {
      mayAsk: true,
      ask: ["Good evening, what can I do for you?", "晚上好，有什么可以帮您？"],
      choice: ["Do you need a room or only a coffee?", "您要住店，还是只喝杯咖啡？"],
      take: "Good evening. I need a room, please.",
      toTake: ["You are lucky, we have two rooms.", "您运气好，我们还有两间。"],
      toAny: ["Welcome to our little hotel!", "欢迎来到我们的小旅馆！"],
    },
    { practise: ["I would like a room with a view of the sea.", "我想要一间能看到海的房间。"] },
    {
      ask: ["How many nights would you like to stay?", "您想住几晚？"],
      choice: ["Would you like to stay for one night or for two?", "您想住一晚，还是两晚？"],
      known: {
        heard: /\b(?:one|two|three|four|five|\d+|a) (?:nights?|days?|weeks?)\b|\buntil \w+day\b/i,
        ask: ["And what time would you like to leave on the last day?", "那最后一天您想几点走？"],
      },
      take: "Two nights. My friend have a room here, too.",
      mistake: {
        said: "My friend have a room here, too.",
        better: "My friend has a room here, too.",
        lesson: "third_person",
      },
      toTake: ["Then you can have breakfast together.", "那你们可以一起吃早饭。"],
      toAny: ["Good, I'm writing that in my book.", "好的，我记在本子上。"],
    },
    {
      shows: "picture",
      ask: ["Which key do you want: the fish or the star?", "您想要哪把钥匙：小鱼的，还是星星的？"],
      choice: ["Do you take the blue fish or the yellow star?", "您拿蓝色的小鱼，还是黄色的星星？"],
      take: "The fish, please.",
      toTake: ["From that window, you can see the boats.", "从那扇窗户能看到船。"],
      toAny: ["Both rooms are quiet, so you'll sleep well.", "两间都很安静，您会睡得好。"],
    },
    {
      ask: ["What do you need for the night?", "今晚您还需要什么？"],
      choice: ["Do you need a towel or a bottle of water?", "您需要毛巾，还是一瓶水？"],
      known: {
        heard: /\b(?:towels?|water|blankets?|pillows?|soap|food|sandwich)\b/i,
        ask: ["Do you need anything else?", "您还需要别的吗？"],
      },
      take: "I need a towel and something to drink.",
      toTake: ["They will be in your room in five minutes.", "五分钟后就送到您房间。"],
      toAny: ["All right, just call me from your room.", "好的，从房间打电话给我就行。"],
    },
    {
      mayAsk: true,
      ask: ["What would you like to know about the hotel?", "关于旅馆，您还想知道什么？"],
      choice: ["Do you want to know more about breakfast or the beach?", "您想了解早饭，还是海滩？"],
      take: "When is breakfast?",
      toTake: ["From seven to ten, and the bread is still warm at seven.", "七点到十点，七点时面包还是热的。"],
      toAny: ["I'm here all night, so ask me at any time.", "我整晚都在，随时可以问我。"],
    },
  ],
  scene:
    "Two rooms are free, both on the second floor, for sixty euros a night with breakfast, which is from seven to ten. The beach is two minutes away. There is no lift. Somebody is at the desk all night.",
  inPicture: "a desk with a small bell and a lamp; on the wall a key with a blue fish and one with a yellow star",
  remarks: {
    tired: ["Then let's be quick, and you can go to bed.", "那我们快一点，您好去睡觉。"],
    dog: ["Dogs are welcome here, and they sleep for free.", "这里欢迎狗，而且狗住店不要钱。"],
    noise: ["It's quiet here, and you'll only hear the sea.", "这里很安静，只听得到海的声音。"],
  },
  asked: [
    [
      /\b(?:breakfast|eat)\b.*\?/i,
      ["Breakfast is from seven to ten, next to this desk.", "早饭七点到十点，就在前台旁边。"],
    ],
    [
      /\bhow much\b|\bwhat (?:does|is) .*\b(?:cost|price)\b|\bprice\b.*\?/i,
      ["A room is sixty euros a night, with breakfast.", "一晚六十欧元，含早饭。"],
    ],
    [/\bwi-?fi\b|\binternet\b|\bpassword\b/i, ["The password is on your key.", "密码写在您的钥匙上。"]],
    [/\b(?:beach|sea)\b.*\?/i, ["The beach is two minutes from here.", "海滩离这里两分钟。"]],
    [
      /\b(?:lift|elevator|stairs|floor)\b.*\?/i,
      ["Your room is on the second floor, and I'll carry your bag.", "您的房间在二楼，我帮您拿包。"],
    ],
  ],
  ending: [
    ["Here is your key, and the room is on the second floor.", "这是您的钥匙，房间在二楼。"],
    ["Good night, and sleep well!", "晚安，好好休息！"],
  ],
};
