/**
 * Words that mean much the same to somebody who wants something, behind a name for them; some stand in several rows. They let
 * an example speak for others: whoever has seen "Give me a tale" also knows "Show me an adventure".
 */
const alike: Readonly<Record<string, string>> = {
  want: "want wants wanted wish wishes need needs like love prefer fancy wanna desire hope hoping rather feel mood keen interested glad happy grateful enjoy",
  can: "can could may might would will shall should possible possibility able allowed mind",
  please: "please pls plz kindly",
  give: "give gives show tell send put bring open start play make offer find choose pick recommend propose suggest let get display turn switch grab throw begin move",
  story:
    "story stories storys tale tales fairy fairytale fairytales novel narrate narration bedtime audiobook adventure legend legends plot chapter episode detective ghost ghosts",
  text: "article articles text texts news newspaper reading page pages magazine headline headlines paragraph passage blog report facts booklet journal",
  hear: "hear listen lisen listening audio ears ear loud louder aloud voice sound headphones earphones podcast podcasts",
  read: "read reads reading",
  talk: "talk talks speak speaks chat discuss discussing conversation converse speaking talking chatting discussion dialogue debate tell",
  topic: "topic topics subject subjects theme themes matter thema argument",
  exercise:
    "exercise exercises exercice excercise game games quiz quizzes test tests dictation dictate drill drills activity activities task tasks puzzle puzzles riddle training train challenge hangman twister twisters competition shadowing contest",
  practise:
    "practise practice practicing practising repeat review revise revision rehearse train trained exercise drill recap repetition refresh work improve",
  mistake:
    "mistake mistakes mistak error errors fault faults wrong wrongly incorrect incorrectly bad false badly slip slips correction corrections corrected weaknesses weak failed",
  correct:
    "correct corrects check checks fix control verify proofread improve revise correcting feedback review repair",
  right: "right correct correctly properly ok okay good proper grammatical natural fine well true better",
  sentence:
    "sentence sentences phrase phrases message messages grammar writing write wrote written writed said formulate",
  slow: "slow slowly slower slowlier calm calmly rush hurry pause pauses breath slowed reduce",
  fast: "fast faster quick quickly quicker speed rapid rapidly tempo pace rhythm velocity speedy rate increase",
  hard: "hard harder hardest difficult difficulter complicated complex advanced heavy tough tougher tricky high higher c1 c2 b2 b1 native professional challenging challenge challenged demanding rare",
  easy: "easy easier easily simple simpler simplify basic short shorter low lower light beginner beginners a1 a2 childish baby kindergarten common beginning starter",
  level: "level levels niveau difficulty class grade stage step",
  word: "word words expression expressions vocabulary term idiom idioms verb verbs noun preposition adjective tense plural comma phrasal comparative countable syllable accent signature abbreviation proverb",
  mean: "mean means meaning meaned meant sense signify significate definition define stand stands literally",
  understand:
    "understand understood understanding understands get got follow catch clear unclear confused confusing confuse explain explanation lost grasp comprehend clarify",
  say: "say says saying spell spelled spelling pronounce pronunciation call called write writes name translate texted",
  difference: "difference different differ differences between versus vs or same synonym opposite both mix",
  polite: "polite politely unpolite impolite rude formal informal friendly slang british american offensive",
  again: "again repeat repeating repeated once more twice re anew back second round replay",
  last: "last previous before earlier ago past latest lately",
  bye: "bye goodbye byebye ciao farewell adios cya tschuss goodnight hasta luego thx sleepy",
  leave:
    "leave leaves leaving go goes going run off sleep asleep bed stop finish finished end ending quit done enough close closing closed pause break rest hang wrap",
  now: "now today tonight moment minute minutes time soon tomorrow tmrw later monday tuesday wednesday thursday friday saturday sunday until till",
  bored: "bored boring tired sick fed annoying dull hate angry terrible stupid uninteresting lazy",
  fun: "fun funny interesting exciting nice cool great beautiful useful special curious famous",
  other: "other another others else different new newest change next instead fresh switch various skip",
  idea: "idea ideas hint hints tip tips example examples inspiration clue suggestion suggestions sample help model template starters structure choices options proposal",
  know: "know knows knew remember forgot forget think idea guess wonder sure blank empty",
  help: "help helps helping assist support helpful",
  app: "app application program lesson lessons coach teacher here session course menu button buttons settings function functions feature features instructions rules overview services section system commands",
  language:
    "chinese spanish french german italian portuguese russian turkish japanese korean arabic polish hindi vietnamese ukrainian czech greek dutch thai indonesian romanian hungarian persian farsi swedish danish hebrew urdu bengali malay tagalog mandarin español deutsch français português language languages tongue",
  translation:
    "translate translation translations translated translator translatement subtitle subtitles caption captions",
  robot: "robot ai bot machine human real person program programmed computer artificial alive living",
  yours: "yourself your yours",
  role: "roleplay role interview interviewer pretend act waiter receptionist recruiter manager customer client guest landlord officer pharmacist police seller seat scenario situation situations simulate simulation imagine dialog scene mock rehearse",
  errand:
    "order ordering complain appointment reservation booking ticket check-in doctor hotel restaurant shop bank pharmacy airport border phone call sell buy rent prices insurance visa immigration hairdresser dentist hospital post office",
  people:
    "mother father mom mum dad brother sister son daughter husband wife friend friends boss colleague colleagues coworker grandmother grandfather family kids children boyfriend girlfriend uncle aunt neighbour neighbors cousin parents grandma grandpa baby flatmates partner somebody someone people woman man students guests",
  ask: "ask asks asked asking question questions answer answers answered answering reply",
  thing: "thing things something anything stuff everything nothing",
  food: "food eat ate eating cook cooking cooked breakfast lunch dinner soup rice pasta pizza fish bread cheese coffee tea cake chicken noodles salad meat milk wine drink drinking kitchen recipe recipes sandwich fruit vegetables sugar salt dish dishes supper",
  hobby:
    "film films movie movies music football sport sports guitar piano cinema concert book books travel travelling trip trips holiday holidays vacation hobby hobbies series tv basketball tennis chess swimming dancing painting camping garden party gym cricket volleyball photos theatre museum song songs",
  animal: "dog dogs cat cats animal animals bees bird birds horse sheep whales fish cow cows pet pets",
  world:
    "history science politics economy technology climate nature space health internet country countries city cities world money culture weather law religion art business psychology philosophy war planets environment",
  place:
    "work job office school university home house flat village car bus train metro taxi plane station street door window room",
  number:
    "one two three four five six seven eight nine ten eleven twelve thirteen fifteen twenty thirty fifty hundred thousand 1 2 3 4 5 6 7 8 9 10 15 20 30 50 100 number numbers",
  time: "yesterday week weekend day days year years month months hour hours morning evening afternoon night monday summer winter",
  trouble:
    "awful horrible terrible dreadful worst miserable desperate disappointed heartbroken lonely sad upset stressed unhappy depressed ashamed worried scared afraid hopeless",
  ill: "ill sick fever cancer hospital clinic operation surgery injured accident pain emergency hurt died dying funeral",
  quarrel:
    "shout shouted shouts yelled yells scream screamed screams argue argued argument quarrel quarrelled fight fought insulted fired cried crying cry",
  manages:
    "pass passed passes won win wins winning accept accepted approve approved promote promoted promotion chosen chose selected elected graduate graduated succeed succeeded success successful reached scored earned award awarded prize medal cup scholarship raise bonus offer offered hired congratulated praised published",
  fails:
    "fail failed fails failing reject rejected rejection refuse refused deny denied lose lost loses losing loose losed miss missed disaster bankrupt unsuccessful failure repeat relegated disqualified",
  spoilt:
    "broke broken breaks destroy destroyed damaged ruined crash crashed burn burned burnt flooded fire flood storm earthquake cancel cancelled canceled closed closing close closes deleted stuck",
  harmed:
    "fired sacked dismissed laid redundant unemployed jobless robbed attacked arrested bullied humiliated insulted cheated betrayed injured wounded killed bombed drowned evicted hacked beaten hit",
  stolen: "steal stole stolen thief thieves rob robbed burglar burglars hacked pickpocket",
  belongings:
    "phone mobile laptop computer tablet wallet purse bag backpack suitcase luggage passport keys key bike bicycle car motorbike scooter camera ring watch documents files",
  proof:
    "exam exams test tests interview interviews degree diploma licence license certificate thesis studies finals mark marks grade grades score course visa visas papers passport permit citizenship asylum application applications ielts toefl",
  treatment:
    "operation operated operate surgery result results diagnosis diagnosed treatment scan mri biopsy therapy ambulance surgeon doctor doctors vet clinic hospital nurse",
  illness:
    "cancer tumour tumor diabetes dementia alzheimer alzheimers stroke heart attack flu covid corona virus pneumonia infection miscarriage coma depression depressed burnout fever cough asthma cold disease illness sick ill unwell",
  birth:
    "born birth pregnant pregnancy baby babies twins newborn expecting aunt uncle grandchild grandson granddaughter niece nephew puppies kittens",
  wedding:
    "marry marries married marrying marriage wedding engaged engagement fiance fiancé fiancée proposed propose anniversary honeymoon",
  parting:
    "left leave leaves leaving separate separated separating separation divorce divorced divorcing split broke breakup cheated dumped ex",
  glad: "happy glad proud excited joy lucky finally wonderful amazing best delighted relieved thrilled fantastic great super yay hurray",
  healthy: "healthy recovered recovering better well fine cured safe okay ok",
  dies: "die died dies dying dead death deceased passed away funeral buried bury killed grave gone cemetery",
  worries:
    "worry worries worried worrying nervous afraid scared fear anxious anxiety panic stress stressed stressful pressure lonely alone homesick miss missing sad unhappy down depressed tired exhausted overwhelmed guilty ashamed useless hopeless cry cries crying",
  pains:
    "pain pains hurt hurts hurting headache ache aches fever cough coughs coughing vomit vomits bleeding limps limping swollen weak weaker worse dizzy",
  body: "head back knee leg legs arm arms hand hands foot feet finger tooth teeth stomach chest heart eye eyes ear hip wrist shoulder neck throat skin lungs",
  pet: "dog dogs cat cats puppy kitten hamster rabbit parrot bird birds goldfish horse horses pony cow cows hens chickens sheep goat pig turtle guinea",
  debts: "money debt debts rent loan bank salary wage savings pay paid afford expensive bill bills mortgage pension",
  which: "what which who whom whose when where why how whats",
  be: "is are am was were be been",
  do: "do does did",
  i: "i me my mine myself",
  we: "we us our",
  others: "he she they them him her his their it",
};

/**
 * The table above turned round: from a word to the names of the rows that hold it, in the order in
 * which the rows are written. It is filled once, when the module loads, and rowsOf only reads it
 * afterwards. A Map rather than a plain object matters here, since the words looked up may be
 * anything: "constructor" finds nothing in a Map, but on an object it would find an inherited
 * function. A row's name is not itself a key unless it also stands among the words: "tale" leads
 * to "story", while "errand" leads nowhere.
 */
const rows = new Map<string, string[]>();
for (const [name, words] of Object.entries(alike)) {
  // Words are cut at single spaces, so the lists need exactly one space between words, and an
  // expression of two words becomes two entries: "post office" gives "post" and "office", and
  // "office" then belongs to both "errand" and "place". Each further row adds its name to the
  // names found so far instead of replacing them. "sick" starts with no names, gets "bored", then
  // "ill", then "illness", and ends as those three. Nothing removes repeats, so a word written
  // twice in one row would carry that row's name twice.
  for (const word of words.split(" ")) rows.set(word, [...(rows.get(word) ?? []), name]);
}

/** The rows in which a word stands. */
export const rowsOf = (word: string): readonly string[] => rows.get(word) ?? [];
