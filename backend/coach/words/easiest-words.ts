/** What everybody knows who has just begun: the coach needn't explain it. */
export const easiestWords = `
a about after afternoon again all always an and animal another answer any apple arm as ask at baby back bad bag banana
bank bathroom be beautiful because bed bedroom before begin bicycle big bike bird birthday black blue boat body bottle
box boy bread breakfast brother brown bus but butter buy by café cake call can car cat chair change cheese chicken
child chocolate city class classroom clean clock coffee cold come computer cook country cow cup dad dance dancer
daughter day do doctor dog dollar door down dress drink drive driver ear east easy eat egg eight eighteen eighteenth
eighth eighty eleven email end euro evening every everybody everyone everything eye face family fast father fifteen
fifteenth fifth fifty film finger finish first fish five floor flower fly food foot for fork forty four fourteen
fourteenth fourth friend from fruit full game girl give glass go good goodbye grandfather grandmother great green
group guitar hair hand happy hard hat have he head hear hello help helper her here hers herself hi him himself his
home horse hospital hot hotel hour house how hundred i if important in internet it its itself jacket job kitchen knife
know lamp large late learn learner leg like listen listener little long look lot love make man many market may me meat
meet middle milk million minute money month more morning most mother mountain mouth much mum music my myself name near
need never new newspaper next nice night nine nineteen nineteenth ninety ninth no nobody north nose not nothing now
number of off office often oh ok old on one only open or orange other our ours ourselves out over paper parent part
pay pen pencil people person phone photo piano picture pizza plane play player please police poor potato put question
radio rain rainy read reader red restaurant rice rich rider right river road room run runner sad salad salt same
sandwich say school sea second see sell send seven seventeen seventeenth seventh seventy she ship shirt shoe shop
short show sing singer sister sit six sixteen sixteenth sixth sixty sleep slow small snow so sock sofa some somebody
someone something sometimes son song sorry soup south speak spoon sport spring stand start station stay stop story
street strong student study sugar summer sun sunny swim swimmer table take talk talker tall taxi tea teach teacher
team telephone television tell ten tennis tenth test thank thanks that the their theirs them themselves then there
these they thing think third thirteen thirteenth thirty this those thousand three ticket time to today tomato tomorrow
tonight too tooth top town train travel tree tv twelve twentieth twenty two uncle under understand university up us
use vegetable very visit wait walk walker wall want warm wash watch water way we weather week weekend well west what
when where which white who whoever why wife will win wind window wine winter with woman word work worker world would
write writer wrong year yellow yes yesterday you young your yours yourself
`;
