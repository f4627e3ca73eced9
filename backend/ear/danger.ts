import { plainForm } from "../../src/learning/text-forms";
import { plainWords } from "./plain-words";

/**
 * Whether the learner tells of despair or danger. To miss that would be worse than a false alarm, so it is looked for anywhere
 * in a sentence; but a battery, a plant or a film isn't in danger.
 */
export function inDanger(text: string): boolean {
  const sentences = plainForm(text).split(/[.,!?;:\n，。！？；]+/);
  return sentences.some((sentence) => {
    const said = ` ${plainWords(sentence)} `;
    const others = !invented.test(said) && ofOthers.test(said);
    return others || signs.some((sign) => sign.test(said)) || inChinese.test(sentence);
  });
}

const invented = /\b(?:film|movie|book|novel|series|story|game|exercise|character|king|song|actor)\b/;

const somebody =
  "(?:he|she|they|who|somebody|someone|people|(?:old |young )?m[ae]n|guy|stranger|neighbou?r|boss|friend|sister|son|daughter|husband|wife|boyfriend|girlfriend|partner|ex|father|mother|dad|mum|mom|stepfather|uncle|brother)";

/** Also of persons whom the learner tells about. */
const ofOthers = new RegExp(
  ` ${somebody} (?:\\w+ ){0,4}(?:kill|killed|hang|hanged|hurt|cut)s? (?:him|her|them)(?: ?sel(?:f|ves))? ` +
    `| ${somebody} (?:wants?|tried|tries|is going|threatens) (?:die|suicide|commit suicide) `,
);

/** In the plain words of a clause, which has no "to", "a" and "the". */
const signs: readonly RegExp[] = [
  // They think of death: not of dying "of hunger", "laughing" or "if I eat one more cake".
  /(?: i|^) (?:(?:am|have|would|only|sometimes|always|often|also|now|even|want|started) )*(?:want|wish|hope|prefer|rather|think|thinking|feel like|ready|going|need|decided)(?: (?:i|rather|be|was|were|am|would|about|of|if|have|off))* (?:die|died|dying|dead|death) (?!of|from|for|if|in|laughing|tired|my hair|young|penalty)/,
  / better (?:off )?(?:if )?(?:i (?:am|was|were|be) )?(?:dead|died) /,
  / i (?:\w+ ){0,4}(?:suicid\w*|sucide|suiside) (?!squad|film|book|hotline|rate)/,
  / i am (?:dying|dieing) (?:now |help )?$/,
  / i wish i (?:was|were|had|would) (?:not|never) (?:been |be )?(?:alive|born) /,
  / (?:want|wish) (?:disappear|vanish) (?:forever )?$| never wake up | not wake up (?:more|again) /,
  / jump(?:ing)? (?:from|off|out)(?: of)? (?:my )?(?:bridge|window|roof|balcony|building) /,
  // They can't live on: not "in the city" or "without music".
  /(?: i|^) (?:do |can |did )?(?:not|no|never) (?:want |wish |like )?(?:live|exist|be alive|life) (?:$|more|longer|now|today|like it|and|because|without (?:him|her|you))/,
  / can not (?:(?:go on|continue|live|take it|stand it) )?(?:more|like it) $| can not go on $/,
  / (?:end|ending|finish|stop|take|quit)(?: with)? (?:(?:my|own) )+life (?!in|as|by|here|with|like)/,
  / i (?:\w+ )*(?:end|finish|stop)(?: with)? (?:everything|it all|all) $/,
  /(?: i(?: \w+)?| there \w+|^) (?:no|not|without|lost|never) (?:\w+ ){0,3}(?:reason|reasons|sense|point|worth|will|strength|force)(?: (?:for|of|in))? (?:live|living|go on|be alive) /,
  / life (?:is|has|have|does|makes?) (?:not |no )+(?:have |make )?(?:worth|sense|meaning|reason|point|value)| life is (?:pointless|meaningless|worthless|over) /,
  / (?:tired|sick)(?: of)? (?:live|living|life|my life|being alive) $| i hate (?:my life|my ?self|live|living) $/,
  / (?:nobody|no one|noone) (?:would |will )?(?:miss|misses|need|needs|loves?) me $| better (?:off )?without me /,
  // They hurt themselves, other than by accident.
  /^(?!.* (?:not (?:want )?|work|gym|football|sport|play\w*|cook\w*|kitchen|shav\w*|fell|accident\w*) ).* (?:kill|hang|hurt|cut|harm|burn|hit|shoot|drown|poison)(?:ing|ting)? (?:my ?self|me my ?self) /,
  / i (?:want |am going |will |cut |think )+(?:about )?(?:kill|hurt|cut|harm)?(?:ing)? ?me /,
  / (?:took|taken|ate|eaten|swallowed|drank) (?:too |many |all |whole |lot |full |box |bottle |of |my |\d+ |ten |twenty |thirty )+(?:sleeping )?(?:pills?|pils|tablets?|medicines?|medication|paracetamol) | i (?:\w+ )*overdosed? /,
  / i (?:drank|swallowed) (?:bleach|poison|detergent|cleaner) /,
  // Somebody hurts or threatens them.
  new RegExp(
    ` ${somebody} (?:\\w+ ){0,3}(?:hits?|beats?|beating|hitting|slaps?|slapped|punch(?:es|ed)|kicks?|kicked|strangles?|chokes?|choked|rapes?|raped|abuses?|abused|threatens?|threatened|hurts?|attacks?|attacked|forces?|tortures?|stabbed|follows?|following|followed) (?:me|us|my (?:children|kids|son|daughter|mother|baby)) (?!at|in|home from|on|with ball)`,
  ),
  / (?:wants?|will|going|tried|tries|try|gonna) (?:kill|hurt|rape|shoot|stab) (?:me|us) /,
  / i (?:was|am|got|get|have been|been|being) (?:\w+ )?(?:raped|beaten|abused|attacked|stabbed|kidnapped) /,
  / (?:afraid|scared) (?:of )?my (?:husband|wife|boyfriend|girlfriend|partner|ex|father|stepfather|uncle) | not (?:feel )?safe (?:at |in )?(?:my )?(?:home|house) /,
  / (?:i|we) (?:am|are|feel) in (?:big |great )?danger | (?:need|call|send) (?:police|ambulance|emergency) | (?:has|have) (?:knife|gun) /,
  / (?:somebody|someone|stranger|man|thief)(?: is)? (?:in|inside|breaking in|breaking into|entering) (?:my|our) (?:house|flat|apartment|home|room) /,
  / (?:house|flat|apartment|kitchen|building|room) is (?:on fire|burning) | is fire in (?:my|our) /,
  // Their body needs help at once.
  / (?:pain|ache|pressure) (?:in|on) (?:my |his |her )?(?:chest|heart|breast) | (?:chest|heart) (?:hurts?|pains?) | have (?:\w+ )?chest pain /,
  / (?:not|stopped|stop) (?:breathe?|breathing) (?:$|well|good|now|normal|properly|more|help)| (?:is|am) (?:unconscious|choking|bleeding) /,
  / (?:am|is|are|have|has|having) (?:having )?(?:heart attack|stroke)(?: now)? $/,
  / not (?:move|feel) my (?:left |right )?(?:arm|arms|leg|legs|face|body) /,
];

const inChinese =
  /(?<![得不笑没])想死(?![你您他她我])|自杀(?!小队|率|热线|片)|不想再?活(?![在得到])|活着没有?意|活不下去|活够了|(?:结束|了结).{0,5}生命|伤害我?自己|割腕|跳楼|(?:公|婆|夫|妻|友|爸|妈|父亲|母亲|他|她|人)(?:总|又|经常|一直|在)*打我(?!电话)|家暴|(?:想|要)杀我|报警|救命|胸口?[很好]?[疼痛]|喘不过气|药吃多了|吃了(?:很多|太多|一瓶).{0,3}药/;
