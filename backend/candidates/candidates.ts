import type { ArticleCandidate } from "../../src/daily/candidates/article-candidate";

type Source = Pick<ArticleCandidate, "id" | "title" | "kind" | "text" | "qaSummary"> & Partial<ArticleCandidate>;

/** Texts that wait to become articles. */
export const sources: readonly Source[] = [
  {
    id: "the-last-lamplighter",
    title: "The man who still lights the lamps",
    kind: "new",
    collection: "Cities",
    qaPassed: true,
    qaSummary: "Facts and tone checked. Suits every level.",
    text: "In a few old streets the gas lamps are still lit by hand. Every evening a man walks from lamp to lamp with a long pole. It takes him two hours, and in winter he begins before most people have finished work. He says that nobody notices him, and that everybody notices when he is late.",
  },
  {
    id: "why-bread-rises",
    title: "What makes bread rise",
    kind: "new",
    collection: "Food",
    qaPassed: true,
    qaSummary: "Facts and tone checked.",
    text: "Flour and water alone make a flat and heavy loaf. Yeast changes that: it eats the sugar in the dough and gives off a gas. The dough holds the gas in thousands of small rooms, which grow in the oven and then stay. That is why a good loaf is mostly air.",
  },
  {
    id: "a-town-without-clocks",
    title: "A town without clocks",
    kind: "new",
    collection: "Travel",
    qaPassed: false,
    qaSummary: "No source was found for the town.",
    text: "There is said to be a town by the sea where nobody owns a clock. Shops open when somebody comes, and dinner is ready when it smells ready.",
  },
  {
    id: "the-fox-and-the-grapes",
    title: "The fox and the grapes",
    kind: "classic",
    collection: "Fables",
    sourceChecked: true,
    qaSummary: "An old fable, free to be told again.",
    text: "A hungry fox saw some fine grapes high above him. He jumped, and jumped again, but he couldn't reach them. At last he walked away and said: They are sour, and I never wanted them.",
  },
  {
    id: "the-second-hand-piano",
    title: "The second-hand piano",
    kind: "new",
    collection: "Music",
    qaPassed: true,
    qaSummary: "Facts and tone checked. The ending works best from B1.",
    text: "The piano had stood in three schools before it came to the station. Somebody had written Play me on it in white paint. For a week nobody did. Then a man in a postman's jacket sat down, and two trains left without half of their passengers.",
  },
];
