const activity =
  /^(?:to )?((?:bak|camp|climb|cook|cycl|danc|draw|fish|garden|hik|jogg?|knit|listen|paint|play|read|rid|runn?|sail|shopp?|sing|skat|ski|surf|swimm?|travell?|walk|watch|writ)(?:e|ing)?(?: .+)?)$/;

/** Words for no thing, for one that only the talk explains, or for a person: "I like my boss" tells of no taste. */
const vagueWords = `a all alone always an and any anybody anyone anything anywhere as at back being best better boss
  both boy boys by child children different doing down each enough every everybody everyone everything everywhere few
  first for foreigners from gays girl girls god guy guys half her here hers him his home how i idea if immigrants in
  inside it its jews kid kids kind last least less life lot lots man many me men mine more most much muslims my myself
  near neither never next no nobody none not nothing now of off often on one only or other others our ours out outside
  over people person quite rather refugees same she so some somebody someone something sometimes somewhere still such
  than that the their theirs them there these they thing things this those till to together too two under until up
  upstairs us usually very way we what whatever when where which who whoever wife with without woman women yes you
  your yours yourself`;
const vague = new RegExp(`\\b(?:\\w+ally|${vagueWords.replace(/\s+/g, "|")})\\b`);

/** Names stay out: whoever likes Tom has told nothing of their interests. But "Thai food" is one. */
const fewWords = /^(?:English|(?:[A-Z]\w+(?:ai|an|ch|ek|ese|ish) )?[a-z-]+(?: [a-z-]+){0,2})$/;

/** The thing or activity that somebody likes or dislikes, if it is told in a few plain words. */
export function tasteIn(told: string): string | undefined {
  const doing = activity.exec(told)?.[1];
  const taste = doing ?? told.replace(/^the (?=(?:beach|mountains|ocean|sea|sun)$)/, "");
  // Much that ends in "-ing" is no interest: "getting up", "waiting".
  if (!fewWords.test(taste) || (!doing && /^\w{2,}ing\b/.test(taste))) return undefined;
  return vague.test(taste.replace(/(?<=^\w+) (?:the|to) /, " ")) ? undefined : taste;
}
