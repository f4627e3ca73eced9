/** How learners say at which place a card is, in the languages in which some do. Places count from 0, and from the end below. */
const places: readonly [names: string, place: number][] = [
  ["last but one|(?:one )?before (?:the )?last|second last|second from (?:the )?(?:bottom|right)", -2],
  ["second from (?:the )?(?:top|left|above)", 1],
  [
    "first|1st|top|upper|highest|left|above|primer[oa]?|premi(?:er|ère)|erste[rsn]?|prim[oa]|primeir[oa]|pierwsz[aey]|перв\\p{L}+|pertama|birinci|pehla|đầu tiên|الا?ول|اول|आ?पहला",
    0,
  ],
  [
    "(?<!\\b(?:a|one|per) )second|2nd|segund[oa]|deuxième|zweite[rsn]?|second[oa]|drug[aąi]|втор\\p{L}+|kedua|ikinci|dusra|thứ hai|الثاني|دوم\\p{L}?|दूसरा",
    1,
  ],
  [
    "third|3rd|tercer[oa]?|troisième|dritte[rsn]?|terz[oa]|terceir[oa]|trzeci[aą]?|трет\\p{L}+|ketiga|üçüncü|teesra|thứ ba|الثالث|سوم\\p{L}?|तीसरा",
    2,
  ],
  ["fourth|4th", 3],
  ["fifth|5th", 4],
  [
    "last|bottom|lower|lowest|right|below|[uú]ltim[oa]|derni(?:er|ère)|letzte[rsn]?|ostatni[aą]?|послед\\p{L}+|terakhir|sonuncu(?:su)?|cuối(?: cùng)?|(?:ال)?[أآا]خير|आखिरी",
    -1,
  ],
];
const middle =
  "middle|cent(?:er|re)|medio|mezzo|meio|milieu|mittler\\p{L}+|środkow\\p{L}+|средн\\p{L}+|tengah|orta\\p{L}*|giữa";
const numbers = [
  "1|one|uno?|un[oa]|eins|一",
  "2|two|dos|due|deux|zwei|二",
  "3|three|tres|tre|trois|drei|三",
  "4|four|四",
  "5|five|五",
];
const alone = (name: string, at: number) => `${name}|${"abcde"[at]}`;

/** Chinese, Japanese, Korean and Thai have no blanks around them. */
const unspaced: readonly [name: string, place: number][] = [
  ["第一[个個]?|[一1]番目?|첫 ?번째|(?:อัน)?(?:ที่)?แรก|最初", 0],
  ["第二[个個]?|[二2]番目?|두 ?번째|(?:อัน)?ที่สอง", 1],
  ["第三[个個]?|[三3]番目?|세 ?번째|(?:อัน)?ที่สาม", 2],
  ["第四[个個]?", 3],
  ["第五[个個]?", 4],
  ["最后一?[个個]?|最後|마지막|(?:อัน)?สุดท้าย", -1],
];
const unspacedMiddle = "中[间間]|真ん中|가운데|ตรงกลาง";

const whole = (names: string) => new RegExp(`(?<![\\p{L}\\p{N}])(?:${names})(?![\\p{L}\\p{N}])`, "giu");
const polite = "(?:ok|okay|yes|then|please|pls|plz|thanks|thank you|[\\s.,!])*";

const spaced = places.map(([names, place]) => [whole(names), place] as const);
const called = numbers.map((name, at) => [
  whole(
    `(?:(?:number|nr|no|num|n[ºo°]|option|card|nomor|số|номер|numéro|nummer|numero|número)\\.? ?|# ?)(?:${alone(name, at)})`,
  ),
  whole(String(at + 1)),
  new RegExp(`^(${polite})(?:${alone(name, at)})(?=${polite}$)`, "iu"),
]);

/** The words with ⟨0⟩, ⟨1⟩ and so on in place of whatever says where one of so many cards is. */
export function withPlaces(words: string, count: number): string {
  const sign = (place: number) => `⟨${place < 0 ? count + place : place}⟩`;
  const within = (place: number) => place < count && count + place >= 0;
  const half = count % 2 === 1 ? `⟨${(count - 1) / 2}⟩` : undefined;
  let said = words;
  for (const [at, [numbered, digit, bare]] of called.entries()) {
    if (!within(at) || !numbered || !digit || !bare) continue;
    said = said
      .replace(numbered, sign(at))
      .replace(bare, `$1${sign(at)}`)
      .replace(digit, (found, from: number) => ("⟨⟦".includes(said[from - 1] ?? " ") ? found : sign(at)));
  }
  for (const [name, place] of spaced) if (within(place)) said = said.replace(name, sign(place));
  for (const [name, place] of unspaced)
    if (within(place)) said = said.replace(new RegExp(name, "gu"), ` ${sign(place)} `);
  if (half) said = said.replace(whole(middle), half).replace(new RegExp(unspacedMiddle, "gu"), ` ${half} `);
  return said;
}
