/**
 * What learners may call a card besides the words of its title: what its picture shows, and what it is about. The names are
 * those of texts, topics, exercises and subjects.
 */
export const cardWords: Readonly<Record<string, string>> = {
  "bear-who-said-yes": "animal animals forest snow winter sleep sleeping hare rabbit squirrel nuts cave help promise",
  "blue-umbrella": "rain rainy raining bus grandmother wet driver umbrellas notes lost",
  chillies: "chilli chili chilies pepper peppers spicy hot red burn burning fire food mouth milk bird",
  "computer-that-listened":
    "computer robot machine program ai artificial intelligence professor secretary chat talking old smile keyboard ear",
  earworms: "song music melody tune worm headphones notes sing singing brain gum",
  "flat-nine": "flat apartment letter window cup mug trumpet neighbour moving moves pencil door son",
  forks: "fork knife spoon plate eat eating table fingers chopsticks Italy peas restaurant",
  "green-glove": "glove gloves hand love romantic romance station train winter tea wool lost",
  hello: "phone telephone call calling hello ahoy old greeting greet voice",
  honeyguides: "bird honey bee bees Africa wax tree nest animal animals",
  "knocker-up":
    "wake wakes waking morning alarm clock stick window early sleep night Mary job moon street knock knocks",
  marathon:
    "run running runner runs sport sports race cup trophy London falls fall fell falling stadium winner Olympics",
  "moon-leaving": "moon space sky night sea boat ship stars science astronomy planet",
  "piano-journey": "piano brothers mountain mountains mother truck van car music road journey trip song village",
  "polite-lift": "lift elevator cake robot mistake neighbour floor talking speaks door lonely",
  "seed-vault": "seed seeds plant plants ice mountain north cold door garden snow Svalbard winter",
  "slow-clock": "clock tower time bus watch Thursday village town detective mystery late church",
  "slow-race": "race bicycle bike cycling snail slow bread winner village old sport",
  "standing-meetings": "chair chairs meeting meetings office stand standing work colleagues boss plant sit",
  "stone-money": "money stone stones coin coins island beach palm palms sea ocean bank rich rock bottom car",
  swifts: "bird birds fly flying flies sky air Africa swallow swallows sunset sleep animal animals",
  touchscreens: "phone smartphone mobile cell banana glove gloves screen sausage cold finger fingers Korea",
  "unread-book": "book secret secrets flower flowers old language library read letters mystery code plants",
  venice: "Venice Italy city trees forest water boat gondola wood houses holiday travel",
  "wrinkled-fingers": "fingers finger bath bathtub duck water hands skin swim swimming foam soap body old bathroom",
  "wrong-wedding": "wedding marriage marry married bride cake cow party speech cousin groom",

  "lost-luggage":
    "suitcase suitcases luggage bag bags baggage airport plane flight fly flying travel travelling lost green",
  "job-interview": "job interview work boss company office chair desk salary career hire apply",
  "doctor-call": "doctor phone call ill sick appointment calendar medicine health pain cold fever",
  "angry-guest": "angry guest hotel reception receptionist complain complaint customer room noise garden",
  "nurse-and-patient": "nurse patient hospital pills pill medicine ill sick health doctor",
  "two-offers":
    "job jobs work money free time doors door coins beach hammock Friday decide decision choice boss salary",
  "favourite-dish":
    "dish food cook cooking recipe eggs egg tomato tomatoes pan kitchen meal eat eating onion soup restaurant",
  "market-morning":
    "market dog apple apples fruit fruits woman sausage shopping buy buys buying lady hat vegetables bag",
  "small-object": "object thing watch clock bear teddy key shell shelf memory souvenir toy grandfather sell",
  "locked-out": "key keys door slippers soup locked closed locksmith phone shoes home woman pyjamas",
  "two-kitchens": "kitchen kitchens difference differences cat clock apples chair find compare cup",
  "late-postcard": "postcard card letter post mail late love lake Rosa Emil stamp Sunday",
  "hotel-room":
    "hotel room sleep sleeping night nights bed key keys reception receptionist lamp travel trip holiday stay check",
  "kite-in-tree": "kite tree boy bird park bench grandfather newspaper man child wind cloud clouds",
  "wrong-bill": "bill coffee coffees café cafe cake restaurant waiter waitress pay paying mistake money price",
  "rainy-sunday": "rain rainy raining Sunday sofa tea home window game weekend mix mixed invite",
  "word-blocks": "word words blocks cubes sentence sentences because but when build building bird",
  "short-lesson": "grammar lesson rule rules notebook pencil tea school learn writing",
  "dancing-bees": "bee bees honey dance dancing flowers flower sun way insects animal animals",
  "new-shoes": "shoe shoes shop shopping sneakers boots buy buying size small store return",
  "morning-train": "train cat sleep sleeping sleeps man girl draw draws drawing beard travel bag old red hair",
  "library-of-things": "library drill tent guitar tools borrow borrowing ladder ball things shelf books share sharing",
  "lamp-at-nine": "lamp light house night window cat empty ghost mystery dark puzzle moon scary",
  "goldfish-memory": "fish goldfish memory forget forgetting bell aquarium animal animals bowl remember",
  "moon-night": "moon space astronaut astronauts night earth rocket history planet stars",
  "bakery-next-door": "bakery bread supermarket shop business baker cake store prices",

  number_listening: "number numbers five phone telephone digits maths prices count figures",
  sentence_listening: "sentence question questions hear listen listening understand said answer",
  shadowing: "repeat repeating speak speaking say pronunciation aloud voice after shadow accent",
  dictation: "write writing dictation spelling spell pen",
  news_listening: "news article questions answer radio listen listening long",
};
