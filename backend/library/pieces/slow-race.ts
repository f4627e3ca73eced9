/*
 * Supplies one graded reading piece as plain data: the story of a bike race that the last rider
 * wins, told at A1 and again at B1. Nothing runs here; the type-only import vanishes on
 * compilation and serves to check the shape of the object. Each level stands alone with its own
 * title, teaser, English and Chinese text and questions, so showing one never needs the other. The
 * text is a single string in which the start of a line carries meaning, and the questions after it
 * lean on its wording, so the two have to change together.
 */
import type { Piece } from "../piece";

/**
 * In a text, a blank line ends a paragraph and an English sentence is followed by its Chinese
 * translation. A leading ">" marks a question to the learner, given in both languages, "<" a
 * sample reply in English, and "?" an untranslated question about the story. The template literal
 * keeps its first newline and the eight spaces of indentation, so a mark is at the start of a line
 * only after trimming. Keep the numbers in step: ten start and eight fall, which leaves the two
 * riders the ending needs, and B1 repeats that count in both languages.
 */
export const slowRace: Piece = {
  id: "slow-race",
  kind: "story",
  category: "heartwarming_stories",
  subjects: ["bicycle", "race", "village", "summer", "winning", "old age"],
  levels: {
    A1: {
      title: "The slow race",
      teaser: "The last person wins. That is hard for Omar.",
      text: `
        Omar is the fastest boy in the village.
        奥马尔是村里最快的男孩。
        He runs to school, and he eats very fast, too.
        他跑着去上学，吃饭也很快。
        > Do you take your time when you eat?
        > 你吃饭时会慢慢吃吗？
        < Yes, because I talk a lot.

        Every summer there is a bike race.
        每年夏天都有一场自行车比赛。
        But it is a slow race!
        可是那是慢骑比赛！
        The last person wins.
        最后一名才算赢。
        You can't stop, and you can't put a foot on the ground.
        不能停，脚也不能碰地。
        ? What are the rules of the race?

        Ten people start, and eight fall off their bikes.
        十个人出发，八个人从车上摔了下来。
        Now there are only Omar and old Vera.
        现在只剩下奥马尔和薇拉老奶奶。
        Vera is 82, and she is never in a hurry.
        薇拉八十二岁，她从来不着急。
        ? How old is Vera?
        > Who is the oldest person in your family?
        > 你们家年纪最大的人是谁？
        < My grandfather, and he is 79.

        “How is your mother, Omar?” asks Vera.
        “奥马尔，你妈妈好吗？”薇拉问。
        Omar is polite, so he looks at her and answers.
        奥马尔很有礼貌，就看着她回答。
        ? Why does Omar put his foot on the ground?
        His foot is on the ground!
        他的脚碰到地了！

        Vera wins a new bike.
        薇拉赢得了一辆新自行车。
        It is red and very fast.
        它是红色的，非常快。
        She looks at it and gives it to Omar.
        她看了看，把它送给了奥马尔。
        > Why does Vera give Omar the new bike?
        > 薇拉为什么把新车送给奥马尔？
        < Because she likes her old, slow bike.
      `,
      questions: [
        {
          ask: "Who wins a slow race?",
          right: "The last person",
          wrong: ["The first person", "The loudest person"],
          because: "You have to be slow, but you can't stop.",
        },
        {
          ask: "Why does Omar put his foot on the ground?",
          right: "He looks at Vera.",
          wrong: ["He is tired.", "His bike is too small."],
          because: "Vera asks him a question, and he is polite.",
        },
        {
          ask: "What is funny about the new bike?",
          says: ["it is very fast", "the slowest person gets it"],
        },
      ],
    },
    B1: {
      title: "Last one wins",
      teaser: "Omar has trained for weeks. He has thought of everything except an 82-year-old with a question.",
      text: `
        Omar did everything at top speed.
        奥马尔做什么都用最快的速度。
        He finished his soup before the others had found their spoons, and people in the village said that his shadow arrived a little after him.
        别人还没找到勺子，他已经喝完了汤；村里人说，他的影子都比他晚到一会儿。
        There was only one race that he had never won.
        只有一场比赛，他从来没赢过。
        > What do you do faster than other people?
        > 什么事你做得比别人快？

        It took place every August, it was thirty metres long, and the last one to arrive was the winner.
        比赛在每年八月举行，全长三十米，最后到达的人获胜。
        ? How long was the race?
        You had to stay on your bicycle and keep moving forward.
        你得一直骑在车上，一直往前走。
        Anybody who stopped, turned back or put a foot down was out.
        谁停下、掉头或者脚碰了地，谁就出局。

        This year Omar had trained for weeks.
        今年，奥马尔练了好几个星期。
        He had learned to breathe slowly, and he had even practised being bored.
        他学会了慢慢呼吸，甚至还练习了怎么忍受无聊。
        ? How did Omar get ready for the race?
        After ten minutes eight of the ten riders were sitting in the grass, and only he and Vera were left.
        十分钟后，十名骑手里有八个坐在了草地上，只剩下他和薇拉。
        > How would you practise being slow?
        > 你会怎么练习慢下来？

        Vera was 82 and had brought bread to every house in the village for half a century.
        薇拉八十二岁，给村里每户人家送了半个世纪的面包。
        She rode her old black bicycle, with the basket at the front, exactly as she did on any other day.
        她骑着那辆前面有篮子的黑色旧自行车，和平常没有两样。
        Side by side they crept towards the line, slower than the hand of the village clock.
        两人并排朝终点线挪动，比村里大钟的指针还慢。
        > Would you rather race against Omar or against Vera?
        > 你更愿意和奥马尔比，还是和薇拉比？

        Pleasantly, Vera asked how his grandmother's knee was.
        薇拉和气地问，他奶奶的膝盖怎么样了。
        It was a simple question, but nobody in that village answers Vera without looking at her.
        问题很简单，可是在这个村子里，谁回答薇拉的话都会看着她。
        Omar turned his head, said that it was much better, and put his left foot down to say it properly.
        奥马尔转过头，说好多了，为了好好回话，左脚踩到了地上。
        ? Why did Omar lose?
        > Would you have looked at Vera when she asked her question?
        > 薇拉问话的时候，换作是你，会看着她吗？

        The crowd groaned.
        人群叹了口气。
        Vera rolled over the line a good minute later, thanked everybody and was given the first prize, a red racing bike with twenty-one gears.
        足足过了一分钟，薇拉才慢慢越过终点线，她谢过大家，领到了头奖：一辆有二十一个挡位的红色竞速自行车。
        She looked at it for a while, as one looks at somebody else's dog.
        她看了它一会儿，就像看着别人家的狗。
        “Bring it back when you have time,” she told Omar, and rode home.
        “有空的时候再还回来。”她对奥马尔说，然后骑车回家了。
        > When do you think Omar will bring the bike back?
        > 你觉得奥马尔什么时候会把车还回来？
      `,
      questions: [
        {
          ask: "What was not allowed in the race?",
          right: "Putting a foot on the ground",
          wrong: ["Talking to the other riders", "Riding side by side"],
          because: "Anybody who stopped, turned back or put a foot down was out.",
        },
        {
          ask: "Why did Omar lose?",
          right: "He was too polite to answer without looking.",
          wrong: ["He crossed the line too early.", "He was bored and fell asleep."],
          because: "He turned his head to Vera and put his foot down.",
        },
        {
          ask: "Why was Vera so good at this race?",
          says: ["she rode as she always did", "she was never in a hurry"],
        },
        { ask: "What gets better when you do it slowly?" },
      ],
    },
  },
};
