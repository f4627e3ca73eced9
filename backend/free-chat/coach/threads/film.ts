/*
 * Holds the material for a chat about films, as plain data with each line in English and Chinese.
 * The opening question is answered by the first learner line of the script; from then on each
 * coach turn ends in a question that the next learner line answers, until the last turn closes
 * without one. Beside the script stand a small word list, follow-ups for a learner's own words,
 * and questions that need no script.
 */
import type { Thread } from "./thread";

/**
 * The script is one conversation, so a turn can't be moved or dropped alone: "Do they get it?"
 * needs the painting from the line before. Where a learner line has a mistake, said repeats the
 * faulty sentence exactly and leaves out the sound ones around it; in the third turn that is only
 * "It was very surprised." The keys of words are in small letters, even for a proper name. The
 * echoes say "it" or "the story" and so fit a film, a series or a book alike.
 */
export const film: Thread = {
  id: "film",
  name: ["a film", "电影"],
  opening: [["Which film or series did you see last?", "你最近看了什么电影或电视剧？"]],
  script: [
    {
      learner: "Yesterday I watch a film about two thieves.",
      mistake: {
        said: "Yesterday I watch a film about two thieves.",
        better: "Yesterday I watched a film about two thieves.",
        lesson: "past_simple",
      },
      coach: [
        ["Two thieves usually means a clever plan.", "两个小偷，一般就有一个聪明的计划。"],
        ["What do they want to steal?", "他们想偷什么？"],
      ],
    },
    {
      learner: "A famous painting from a museum in Paris.",
      coach: [
        ["Not the easiest thing to carry home.", "这可不太好搬回家。"],
        ["Do they get it?", "他们得手了吗？"],
      ],
    },
    {
      learner: "Yes, but then they discover that it is a copy. It was very surprised.",
      mistake: { said: "It was very surprised.", better: "It was very surprising.", lesson: "feeling" },
      coach: [
        ["So they stole it for nothing!", "那他们白偷了！"],
        ["Who did you watch it with?", "你和谁一起看的？"],
      ],
    },
    {
      learner: "With my brother. He fell asleep after twenty minute.",
      mistake: {
        said: "He fell asleep after twenty minute.",
        better: "He fell asleep after twenty minutes.",
        lesson: "plural",
      },
      coach: [
        ["Then you had the popcorn to yourself.", "那爆米花就都是你的了。"],
        ["Was the film too slow for him?", "是电影对他来说太慢了吗？"],
      ],
    },
    {
      learner: "No, he was just tired from work.",
      coach: [
        ["The sofa always wins in the end.", "最后赢的总是沙发。"],
        ["Would you watch the film a second time?", "这部电影你会再看一遍吗？"],
      ],
    },
    {
      learner: "Yes, because the end is more better when you know the secret.",
      mistake: {
        said: "Yes, because the end is more better when you know the secret.",
        better: "Yes, because the end is better when you know the secret.",
        lesson: "comparison",
      },
      coach: [["Knowing the secret makes you part of the gang.", "知道了秘密，你就成了他们一伙的。"]],
    },
  ],
  words: {
    film: "电影",
    movie: "电影",
    series: "电视剧",
    cinema: "电影院",
    actor: "演员",
    actress: "女演员",
    comedy: "喜剧",
    netflix: "Netflix",
    television: "电视",
    episode: "一集",
    book: "书",
    novel: "小说",
    music: "音乐",
    song: "歌",
  },
  echoes: [
    [
      ["Don't tell me the end yet.", "先别告诉我结局。"],
      ["How does the story begin?", "故事是怎么开始的？"],
    ],
    [["Who is your favourite person in it, and why?", "里面你最喜欢谁，为什么？"]],
    [
      ["You could sell it to me in one sentence.", "用一句话推荐给我试试。"],
      ["What would you say?", "你会怎么说？"],
    ],
  ],
  questions: [
    ["Do you like to laugh, to cry or to be afraid?", "你喜欢看了会笑的、会哭的，还是会害怕的？"],
    ["Do you watch in English, with or without subtitles?", "你看英文的吗，开不开字幕？"],
    ["Which story do you know almost by heart?", "哪个故事你几乎能背下来？"],
    ["Who chooses when you watch with others?", "和别人一起看的时候，谁来选？"],
  ],
};
