/*
 * Stores an article about an unreadable old book at levels A2, B1 and C1, each with its own text
 * and its own questions. The levels tell one story at different depths: found in Italy in 1912,
 * studied by experts, still unsolved. Shared facts therefore have to agree across them, as "more
 * than 200 pages" at A2 does with about 240 at B1 and C1. There is no A1 entry, so code that looks
 * up a level here must cope with its absence. The module has no logic or runtime imports, and the
 * compiler checks the literal against Piece.
 */
import type { Piece } from "../piece";

/**
 * Questions take three forms, told apart by their fields. Two choice questions come first, with
 * one right answer, two wrong ones and a because line; then one with says, short clauses naming
 * points a free answer can make; B1 and C1 end with a bare ask that has no set answer. A wrong
 * option may be true in the text and still not answer the question: at C1 words do occur three
 * times in a row, but that doesn't make a hoax unlikely, while the language-like distribution
 * does. At B1 the same repetition is the right answer, because the question there is reversed.
 */
export const unreadBook: Piece = {
  id: "unread-book",
  kind: "article",
  category: "unsolved_mysteries",
  subjects: ["books", "secrets", "codes", "reading", "history", "plants"],
  levels: {
    A2: {
      title: "The book that nobody can read",
      teaser: "It is 600 years old, and nobody knows what it says.",
      text: `
        In a library in America there is a small brown book.
        美国的一座图书馆里有一本棕色的小书。
        It is about 600 years old, and it has more than 200 pages.
        它大约有六百年历史，两百多页。
        ? How old is the book?
        Many people have looked at every word.
        许多人看过它的每一个词。
        Nobody has read it.
        没有人读懂过。
        > What are you reading at the moment?
        > 你现在在读什么？
        < A book about a cat detective.

        The letters are round and beautiful, but they do not belong to any language that we know.
        那些字母圆润漂亮，可是不属于我们知道的任何一种语言。
        ? Why can't people read the book?
        There are pictures, too.
        书里还有图画。
        You see plants with blue flowers and funny roots, but they do not grow anywhere in the world.
        你会看到开蓝花、根长得滑稽的植物，可是世界上哪儿都不长这样的植物。
        > What would you call a plant that nobody knows?
        > 一种没人认识的植物，你会叫它什么？
        < I would give it my sister's name.

        In 1912 a man who sold old books found it in Italy.
        1912 年，一个卖旧书的人在意大利发现了它。
        ? Who found the book?
        He thought that somebody would read it soon.
        他以为很快就会有人读懂。
        He waited for the rest of his life.
        他等了一辈子。

        After him came professors, computers and even people who read secret letters in the war.
        在他之后，来了教授、电脑，甚至还有在战争中破译密信的人。
        Every year somebody says that they know the answer.
        每年都有人说自己知道答案了。
        Then other people look at it, and the answer is wrong.
        然后别人一看，答案是错的。
        > Do you give up quickly when something is difficult?
        > 遇到难事，你会很快放弃吗？
        < No, but I need a lot of breaks.

        Perhaps it is a book about medicine.
        也许它是一本讲药的书。
        Perhaps it is a very old joke.
        也许它是一个非常古老的玩笑。
        You can look at it on the internet tonight.
        今晚你就可以在网上看看它。
        > What do you think the book is about?
        > 你觉得这本书讲的是什么？
        < Maybe it is a cookbook with secret soups.
      `,
      questions: [
        {
          ask: "What is strange about the plants in the book?",
          right: "They don't grow anywhere.",
          wrong: ["They have no flowers.", "They only grow in Italy."],
          because: "Nobody has ever found plants like these.",
        },
        {
          ask: "What happens every year?",
          right: "Somebody has a new answer, but it is wrong.",
          wrong: ["Somebody finds a new page.", "Somebody buys the book."],
          because: "Other people look at the new answer, and it is wrong again.",
        },
        {
          ask: "Why can't people read the book?",
          says: ["nobody knows the letters", "nobody knows the language"],
        },
      ],
    },
    B1: {
      title: "A secret of 240 pages",
      teaser: "The best code breakers of the last century tried to read this book. It beat them all.",
      text: `
        If you like puzzles, be careful with this one.
        如果你喜欢谜题，遇到这一个可要小心。
        People have spent half their lives on it, and the puzzle is still winning.
        有人为它花了半辈子，到现在还是谜题赢。
        > What kind of puzzle do you enjoy?
        > 你喜欢哪种谜题？

        It is a book of about 240 pages, written by hand and full of colourful drawings.
        它是一本大约 240 页的手写书，满是彩色图画。
        There are plants that no gardener has ever seen, circles with stars, and women who are bathing in green water.
        里面有园丁从没见过的植物，有带星星的圆圈，还有在绿水中沐浴的女人。
        ? What is in the pictures?
        Between them runs line after line of neat writing, in letters that appear in no other book.
        图画之间是一行行工整的文字，用的字母在别的书里从没出现过。
        ? Why can't people read the book?

        The book was bought in Italy in 1912 by a dealer called Voynich, and it is known by his name.
        1912 年，一位叫伏尼契的书商在意大利买下了它，它也因此得名。
        ? Who was Voynich?
        For a long time some people suspected that he had made it himself.
        很长一段时间里，有人怀疑是他自己伪造的。
        Then, in 2009, scientists tested the skin on which it is written.
        后来在 2009 年，科学家检测了书写用的兽皮。
        The animals had lived in the early fifteenth century.
        那些动物生活在十五世纪初。
        > Have you ever suspected somebody who was innocent?
        > 你有没有怀疑过一个无辜的人？

        So it is truly old, but does it say anything?
        所以它确实很古老，可是里面到底有没有写什么？
        Experts who had broken secret codes in two world wars worked on it in the evenings and got nowhere.
        在两次世界大战中破译过密码的专家，晚上研究它，却毫无进展。
        Computers show that some words are common and others rare, as in a real language.
        电脑显示，有些词常见，有些词少见，就像真正的语言一样。
        But some words are repeated two or three times in a row, which no normal sentence needs.
        可是有些词会连着重复两三遍，正常的句子用不着这样。
        ? Why is it probably not a normal language?
        > Which word do you repeat all the time?
        > 哪个词你总是挂在嘴边？

        Maybe it is a language that somebody invented, or a code, or beautiful nonsense that was sold to a rich man.
        也许它是某人发明的语言，也许是密码，也许是卖给富人的漂亮胡话。
        About once a year a newspaper announces that the mystery has been solved.
        差不多每年都有报纸宣布谜底揭开了。
        About a week later it is a mystery again.
        大约一星期后，它又成了谜。
        > Would you be happy or sad if somebody solved the mystery of this book?
        > 如果有人解开了这本书的谜，你会高兴还是难过？
      `,
      questions: [
        {
          ask: "How do we know that Voynich didn't make the book?",
          right: "The skin is about 600 years old.",
          wrong: ["He couldn't draw plants.", "His name is not in it."],
          because: "The animals whose skin was used lived in the early fifteenth century.",
        },
        {
          ask: "Why is it probably not a normal language?",
          right: "Some words are repeated several times in a row.",
          wrong: ["Some words are more common than others.", "There are drawings between the lines."],
          because: "No normal sentence needs the same word three times in a row.",
        },
        {
          ask: "What could the book be? Write about one or two ideas.",
          says: ["it may be an invented language", "it may be a code", "it may be nonsense"],
        },
        { ask: "If you could ask the writer of the book one question, what would it be?" },
      ],
    },
    C1: {
      title: "The most patient book in the world",
      teaser: "It has outwitted scholars, spies and computers, possibly by saying nothing at all.",
      text: `
        Most books are anxious to be understood, and preferably before Christmas is over.
        大多数书都急于被人读懂，最好赶在圣诞节之前。
        The one that Yale University keeps under the dull name of MS 408 has been in no hurry for six centuries.
        耶鲁大学以 MS 408 这个乏味的编号收藏的那一本，六百年来却一点也不着急。
        > Is there a book that you have started several times and never finished?
        > 有没有一本书，你开了好几次头，却从没读完？

        At first glance it could be the handbook of some conscientious physician.
        乍一看，它像是某位尽职的医生的手册。
        There are herbs with their roots, charts of the heavens, what look like recipes, and some two hundred and forty pages of fluent, unhesitating script.
        里面有带根的草药、星象图、像是药方的东西，还有大约两百四十页流畅而毫不迟疑的文字。
        ? What is in the book?
        Only at the second glance does the ground give way beneath your feet.
        再看一眼，脚下就空了。
        The herbs grow nowhere, the stars make no sense, and the alphabet occurs in no other document on earth.
        那些草药哪儿都不长，星辰毫无道理，而那种字母在世上任何别的文献里都没有出现过。
        ? Why can't people read the book?
        > What would you look at first in this strange book?
        > 拿到这本奇怪的书，你会先看什么？

        The bookseller Wilfrid Voynich, who came across it in Italy in 1912 and whose name it now bears, expected a solution within months.
        书商威尔弗里德·伏尼契 1912 年在意大利偶然发现了它，如今它就以他的名字命名；当时他以为几个月内就能解开。
        He died in 1930, none the wiser.
        他 1930 年去世，依然一无所知。
        For a while he was himself the prime suspect, until the parchment was dated to the early fifteenth century and cleared his name.
        有段时间他自己成了头号嫌疑人，直到羊皮纸被测定为十五世纪初的东西，才还了他清白。
        > What would you do with a book that nobody can read?
        > 一本没人能读的书，你会拿它做什么？

        Then came the professionals.
        随后来的是行家。
        William Friedman, whose team broke one of the toughest ciphers of the Second World War, devoted his spare evenings to the manuscript for decades.
        威廉·弗里德曼的团队破译过二战中最难的密码之一，他几十年里把闲暇的夜晚都献给了这份手稿。
        He concluded that it was no cipher at all but an early attempt at an artificial language, which was a dignified way of giving up.
        他的结论是，这根本不是密码，而是创造人工语言的早期尝试，这算是体面的认输。
        ? What did William Friedman think of it?
        > How do you give up with dignity?
        > 怎样才能体面地放弃？

        The statistics only deepen the riddle.
        统计数字只让谜团更深。
        Its words are distributed much as they are in Latin or in English, which is hard to fake if you have never heard of statistics.
        书中词语的分布和拉丁语或英语差不多，对一个从没听说过统计学的人来说，这很难伪造。
        Yet they are also oddly alike, and some turn up three times in a row, like a man mumbling in his sleep.
        可是这些词又出奇地相像，有的还连着出现三次，像人在说梦话。
        > What might somebody say three times in a row?
        > 什么话可能会有人连说三遍？

        Solutions continue to arrive about once a year, and they make instructive reading.
        破解方案还是差不多每年来一个，读起来很有启发。
        A doctor discovers a medical guide, a botanist recognises the plants of his own region, a lover of hoaxes finds a hoax.
        医生发现的是医书，植物学家认出了自己家乡的植物，热衷骗局的人找到的是骗局。
        None of them, however, has yet produced a second page that reads as sensibly as the first.
        到目前为止，还没有谁能译出和第一页一样通顺的第二页。
        > Do you find what you expect when you read the news?
        > 你看新闻时，会看到自己预期的东西吗？

        Perhaps that is what the book is for, whatever its author had in mind.
        不管作者当初怎么想，也许这本书的用处就在这里。
        It holds still, it keeps a straight face, and it shows each of its readers, with perfect clarity, what he was looking for.
        它一动不动，不露声色，清清楚楚地让每个读者看到自己想找的东西。
        > What would you be likely to find in the book?
        > 你很可能会在这本书里发现什么？
      `,
      questions: [
        {
          ask: "Why is Voynich no longer suspected of having made the book?",
          right: "Its parchment was dated to the fifteenth century.",
          wrong: ["He left a confession when he died.", "Friedman recognised the cipher."],
          because: "The dating cleared his name.",
        },
        {
          ask: "What makes a simple hoax seem unlikely?",
          right: "The words are distributed as in a real language.",
          wrong: ["Some of the words occur three times in a row.", "The plants have been recognised."],
          because: "Somebody who has never heard of statistics could hardly have faked that.",
        },
        {
          ask: "What do the solutions tell us about the people who find them?",
          says: ["they find what they were looking for", "a doctor sees medicine"],
        },
        { ask: "Should some mysteries be left alone?" },
      ],
    },
  },
};
