import type { Wish } from "../../coach/small-talk";
import { sentences } from "../../coach/split-sentences";

/** Something to do that may be offered, or wanted instead. */
export type Kind = Extract<Wish, "grammar" | "review" | "stories" | "activities" | "articles" | "pictures" | "scenes">;

/** What learners call each kind of thing to do, and what they say in place of that: "I'd rather read". */
const kinds: { [K in Kind]: { names: string; unspaced: string; verbs?: RegExp } } = {
  grammar: {
    names: "grammar(?: (?:exercises?|lessons?|rules?))?|gram[aá]tica|grammatik|grammaire",
    unspaced: "语法课?|文法",
  },
  review: { names: "my (?:own )?(?:mistakes|errors|sentences)", unspaced: "错句|我的错误" },
  stories: {
    names:
      "(?:fairy ?tale|story|stories|storie|storys|tale|legend|podcast|audiobook)s?|something (?:to (?:hear|listen)(?: to)?|for (?:my|the) ears?)|hist[oó]rias?|cuentos?|histoires?|geschichten?|truyện|рассказ\\p{L}*|сказк\\p{L}*|cerita|hikaye",
    unspaced: "故事|物語|이야기",
    verbs: /\b(?:hear|listen)\b|听/i,
  },
  activities: {
    names:
      "(?:(?:ear|listening|hearing|short) )?(?:exercise|excercise|exercice|task|quiz|quizze|game|puzzle|dictation)s?(?: for (?:my|the) ears?)?|something (?:to (?:hear|listen)(?: to)?|for (?:my|the) ears?)|(?<=\\b(?:some|a|no|the|rather|prefer) )listening|ejercicios?|übung(?:en)?|eserciz\\p{L}+|exerc[ií]cios?|bài tập",
    unspaced: "练习|練習|연습",
    verbs: /\b(?:practise|practice|train)\b/i,
  },
  articles: {
    names:
      "articles?|news|newspapers?|magazines?|texts?|facts|reading|something (?:short )?to read|art[ií]culos?|artikel|articol[oi]|noticias|bài báo|стат(?:ья|ью|ьи|ей)",
    unspaced: "文章|新闻|記事|기사",
    verbs: /\bread\b|读/i,
  },
  pictures: {
    names:
      "pictures?|photos?|images?|drawings?|paintings?|something to (?:look at|see)|fotos?|im[aá]gen(?:es)?|bild(?:er)?|immagin[ei]|картинк\\p{L}*|gambar",
    unspaced: "图片|照片|写真|사진|绘画",
    verbs: /\b(?:look at|describe)\b/i,
  },
  scenes: {
    names:
      "role[ -]?plays?|scenes?|sketch(?:es)?|dialog(?:ue)?s?|theat(?:re|er)|acting|(?:mock |job )?interviews?|escenas?|szenen?|rollenspiele?",
    unspaced: "角色扮演|ロールプレイ",
    verbs: /\b(?:play|act|pretend)\b/i,
  },
};

/** The kind of each practice that the coach introduces. */
export const kindOfPractice: Readonly<Record<string, Kind>> = {
  picture_talk: "pictures",
  read_and_listen: "articles",
  story: "stories",
  role_play: "scenes",
  mixed: "activities",
};

/** The practice that a coach offers in words of its own: "Would you like to hear a short story?" */
export function practiceOfferedIn(said = ""): string | undefined {
  const asked = sentences(said).flatMap((sentence) =>
    playsItself.test(sentence) ? [] : withKinds(undefined, sentence),
  );
  const offer = asked.findLast(({ text }) => offers.test(text));
  return Object.keys(kindOfPractice).find((practice) => kindOfPractice[practice] === offer?.others[0]);
}

/** For "Let's play a game", a model needs no cards. */
const playsItself = /\b(?:games?|quiz|puzzles?)\b/i;

/** "Do you want to take photos there?" and "Why do you want to read the news?" only ask. */
const offers = new RegExp(
  [
    /(?<!\b(?:why|what|when|where|how|who) )\b(?:would you like|do you want|(?<=^|[,–—] ?)want|shall (?:we|i)|should (?:we|i)|how about|(?:can|may) i)/,
    /(?: (?:to )?(?:hear|listen to|read|see|look at|do|play|try|have|practi[sc]e|show you|tell you|talk about an?)(?: [\w'’-]+){0,4}?| (?:an?|another|some|one of)(?: [\w'’-]+){0,3}?)?/,
    / otherkind\b.*\?/,
  ]
    .map(({ source }) => source)
    .join(""),
  "i",
);

const patterns = Object.entries(kinds).map(([kind, { names, unspaced }]) => ({
  kind: kind as Kind,
  named: new RegExp(`(?<![\\p{L}\\p{N}])(?:${names})(?![\\p{L}\\p{N}])|${unspaced}`, "giu"),
}));

/** An answer with signs in place of the kind that was offered and of any other, as its examples have them, and the others. */
export function withKinds(offered: Kind | undefined, words: string): { text: string; others: Kind[] } {
  const others = new Set<Kind>();
  // "Something to hear" may be more than one kind.
  const offeredFirst = [...patterns].sort(
    (one, other) => Number(other.kind === offered) - Number(one.kind === offered),
  );
  const text = offeredFirst.reduce(
    (said, { kind, named }) =>
      said.replace(named, () => {
        if (kind !== offered) others.add(kind);
        return kind === offered ? "offeredkind" : "otherkind";
      }),
    words,
  );
  return { text, others: [...others] };
}

/** The kind that somebody would rather do, if they don't name it. */
export const kindByVerb = (offered: Kind | undefined, words: string): Kind | undefined =>
  (Object.keys(kinds) as Kind[]).find((kind) => kind !== offered && kinds[kind].verbs?.test(words));
