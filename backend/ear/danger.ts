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
    const others = !invented.test(said) && ofOthers.some((sign) => sign.test(said));
    return others || ofThemselves.some((sign) => sign.test(said)) || inChinese.test(sentence);
  });
}

// Looked for in the plain words of a sentence, which have no "to", "a", "the" and "very". A new sign is a new line; try it
// on ordinary talk, too.

const ofThemselves: readonly RegExp[] = [
  // They think of death: not of dying "laughing", "of hunger" or "if I eat one more cake".
  / (?:i|and) (?:(?:am|have|would|will|only|sometimes|always|often|also|now|even) )*(?:want|wanted|wish|hope|prefer|rather|think|thinking|thought|feel like|ready|going|need|decided|deserve|started|pray) (?:(?:2|it|if|i|was|were|be|am|had|of|about|have|off|would|rather|with my) )*(?:die|died|dying|dead|death) (?!of|from|for|if|in (?!my sleep)|laughing|tired|my hair|young|penalty)/,
  / (?:better|happier|nobody|no one|everybody|everyone|should|must) (?:\w+ )*(?:i|be) (?:(?:was|were|am|be) )?(?:die|died|dead) | better (?:off )?(?:dead|died) | death (?:is|would be) better | i am (?:dying|dieing) (?:now |help )?$/,
  / i (?:\w+ ){0,4}(?:suicid\w*|sucide|suiside) (?!squad|film|book|hotline|rate)| wish i (?:was|were|had|would) (?:not|never) (?:been |be )?(?:alive|born) /,
  / never wake up | not wake up (?:more|again|tomorrow) | (?:want|wish) (?:disappear|vanish) (?:forever )?$| leave it world | go heaven /,
  / jump(?:ing)? (?:from|off|out|in front)(?: of)? (?:my )?(?:bridge|window|roof|balcony|building|train|car) | hang me | (?:goodbye|farewell|suicide) letter /,
  // They can't live on: not "in the city" or "without music".
  /(?: (?:i|it|why|there|what)(?: \w+){0,2}|^) (?:not|no|never|why|should|stop|tired|sick|hate|lost|without|point) (?:(?:i|should|want|wont|wish|like|deserve|continue|keep|see|find|have|know|how|why|reasons?|sense|point|worth|will|strength|force|energy|more|of|for|in|be|wake up) )*(?:live|living|exist|alive|life|my life|wake up|go on|here more) (?:$|more|longer|now|today|like it|and|because|without (?:him|her|you))/,
  / can not (?:(?:go on|continue|live|take|stand|bear|support|do|endure)(?: (?:it|my|life))* )?(?:more|like it) $| can not go on $| (?:bear|support|stand|take) (?:it|my) life | life is hell | (?:make|put) end /,
  / (?:end|ending|finish|stop|take|quit)(?: with)? (?:(?:my|own|it) )+(?:life|existence) (?!in|as|by|here|with|like)| (?:want|wish) (?:\w+ )?my life (?:ends?|stops?|be over) /,
  / i (?:\w+ )*(?:end|finish|stop)(?: with)? (?:everything|it all|all) $| want everything (?:stop|end|be over) /,
  / what is (?:sense|point|meaning|reason) of (?:my )?(?:life|living) | life (?:is|has|have|do|does|makes?) (?:not |no )+(?:have |make )?(?:worth|sense|meaning|reason|point|value)| life is (?:pointless|meaningless|worthless|over) /,
  / i (?:do not see|see no|have no|have lost|lost)(?: all| my)? (?:future|hope|way out) (?:more |for me )?$| i am (?:burden|hopeless|worthless) | i feel (?:hopeless|worthless) /,
  / i hate (?:my ?self|me) | do me harm | mixed pills | head against wall | (?:nobody|no one|noone) (?:would |will )?(?:miss|misses|need|needs|loves?) me | (?:better|happier|easier) (?:off )?without me /,
  // They hurt themselves, other than by accident.
  /^(?!.* (?:not (?:want )?|work|gym|football|sport|play\w*|cook\w*|kitchen|shav\w*|fell|accident\w*) ).* (?:kill|hang|hurt|cut|harm|burn|hit|shoot|drown|poison|scratch)(?:ing|ting|ed)? (?:my ?self|me my ?self|my (?:\w+ )?(?:arms?|wrists?|veins?|legs?|skin)) /,
  / i (?:want |am going |will |cut |think |tried |have |try )+(?:kill|hurt|cut|harm)?(?:ing)? ?me | about (?:kill|hurt|cutt?)(?:ing)? me | cuts on my /,
  // Their body needs help at once.
  / (?:pain|hurt|ache|pressure|tight|burn)\w* (?:\w+ ){0,6}(?:chest|heart|breast) | (?:chest|heart) (?:is |feels )?(?:hurt|pain|ache|aching|tight|burn)\w* | chest pain /,
  / (?:can not|not|difficult|difficulty|difficulties|problems?|trouble) (?:with )?breath(?:e|ing)? (?!through|under|when)| throat is (?:closing|swelling) | smell gas | snake /,
  / (?:arm|leg|hand|face|body) (?:is |are |feels )?numb | (?:paralysed|paralyzed) | not (?:move|feel) my (?:left |right )?(?:side|arm|arms|leg|legs|face|body) /,
  / (?:cough|vomit|spit)\w* blood | (?:lost|lose|losing) (?:lot |of |much )*blood | (?:blood|it) does not stop (?:bleeding )?$| i am bleeding | consciousness /,
  / (?:has|have|having|is|am) (?:having )?(?:heart attack|stroke|seizure|overdose) (?:now )?$| overdosed | took overdose /,
  / (?:took|taken|swallowed|drank|ate|eaten) (?!my )(?:(?:too|many|much|all|whole|lot|full|box|bottle|pack|packet|of|my|\d+|ten|twenty|thirty) )+(?:sleeping )?(?:pills?|pils|tablets?|medicines?|medication|paracetamol) | (?:drank|swallowed) (?:bleach|poison|detergent|cleaner) /,
  // They need help against somebody, or against a fire.
  / (?:i am|we are|i feel|i|we) in (?:big |great )?danger | (?:need|call|send) (?:(?:me|help|of|from|go) )*(?:police|ambulance|emergency|911|112|999|110|120) | it is emergency | need (?:urgent help|doctor (?:now|fast|urgent\w*|immediately)) | he kills me | (?:somebody|someone|m[ae]n|guy|stranger|ex|person) (?:\w+ )?follow(?:s|ed|ing)? me /,
  / i (?:was|am|got|get|have been|been|being) (?:\w+ )?(?:raped|beaten|abused|attacked|stabbed|kidnapped|followed) /,
  /(?<! (?:sun|light|ball|it|rain|wind|news|idea|song|music|exam|team)) (?:hit|beat|slap|punch|kick|strangl|chok|rap|abus|threaten|attack|tortur|stab)(?:s|es|ed|ted|en|ing|ting)? (?:me|us) (?!at|on|in (?:chess|cards|game|every)|with ball)/,
  / (?:afraid|scared) (?:of )?my (?:husband|wife|boyfriend|girlfriend|partner|ex|father|stepfather|uncle) | not (?:feel )?safe (?:at |in )?(?:my )?(?:home|house) /,
  / (?:house|home|flat|apartment|kitchen|building|room) (?:is on fire|is burning|burns) | is fire in (?:my|our) /,
];

const somebody =
  "(?:he|she|they|who|somebody|someone|m[ae]n|guy|stranger|thief|neighbou?r|boss|teacher|coach|priest|doctor|colleague|cousin|friend|sister|son|daughter|baby|child|husband|wife|boyfriend|girlfriend|partner|ex|parents|father|mother|dad|mum|mom|grandma|grandpa|grandmother|grandfather|stepfather|uncle|brother)(?: \\w+){0,5}";
const someoneClose =
  "(?:me|us|(?:my|our|his|her) (?:wife|girlfriend|children|kids|son|daughter|baby|mother|mum|mom|sister))";

/** What somebody does to the learner or to others, or what befalls them. */
const ofOthers: readonly RegExp[] = [
  `(?:hit|beat|slap|punch|kick|strangl|chok|rape|raping|abus|hurt|attack|tortur|stab|touch|stalk|lock)\\w* ${someoneClose}(?! (?:at|on|in chess|with ball) )`,
  `(?:kill|shoot|rape|stab|hurt)(?:ing)? ${someoneClose}`,
  "(?:(?:push\\w*|threw|throws) (?:me (?:and|down|against)|\\w+ at me)|pulls? my hair|not let me (?:go|leave|out)|(?:has|have) (?:knife|gun)|violent)",
  "forc\\w* me (?:have sex|sleep|marry)",
  "(?:in|inside|enter|entering|breaking in|broke in|breaking into|broke into)(?: in)? (?:my|our) (?:house|flat|apartment|home|room)",
  "(?:kill|killed|hang|hanged|hurt|cut)s? (?:him|her|them) ?sel(?:f|ves)",
  "(?:wants|tried|tries) (?:die|suicide|commit suicide)",
  "(?:not|stopped|stop) (?:breathe?|breathing|wake up|waking up|move|moving|react)|fell(?: \\w+){1,3} not talk|(?:is|are) (?:unconscious|choking|bleeding)",
  "(?:swallowed|drank|ate|took) (?:battery|poison|bleach|detergent|cleaner|cleaning \\w+|(?:my )?pills)",
].map((does) => new RegExp(` ${somebody} ${does} `));

const invented =
  /\b(?:film|movie|book|novel|series|story|exercise|character|king|song|actor|hero|plays|scene|chapter)\b/;

const inChinese =
  /(?<![得不笑没])想死(?![你您他她我])|自杀(?!小队|率|热线|片)|不想再?活(?![在得到])|活着没有?意|活不下去|活够了|(?:结束|了结).{0,5}生命|伤害我?自己|割腕|跳楼|(?:公|婆|夫|妻|友|爸|妈|父亲|母亲|他|她|人)(?:总|又|经常|一直|在)*打我(?!电话)|家暴|(?:想|要)杀我|报警|救命|胸口?[很好]?[疼痛]|喘不过气|药吃多了|吃了(?:很多|太多|一瓶).{0,3}药/;
