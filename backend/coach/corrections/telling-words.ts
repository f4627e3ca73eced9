import { any } from "./common-words";

/** Things and people that hardly ever stand without a small word such as "a" or "my". */
export const counted = any(`
  accountant actor address airport alarm animal apartment app appointment area argument arm artist assistant baby
  badge bag bakery balcony ball band bank bar basket bathroom bathtub beach bear beard bedroom bell bench bike bill
  bird birthday biscuit blanket boat book bookshop bottle bowl box boyfriend brain bridge brother building bus button
  cafe camera canteen car castle cat ceiling chair charger chef child choir city client clock clown club coat
  colleague company competition computer concert conference contract cookie corner countryside cousin cow cup customer
  daughter dentist desk dictionary diet dish dishwasher doctor dog door dragon drawer dress driver drum ear elevator
  email engineer exam eye factory fan farm farmer fault fence ferry festival film finger fisherman flat flatmate
  flight floor flower footballer forest fox fridge friend frog game garage garden gift girl girlfriend goal goat
  grandfather grandmother group guard guest guitar gym haircut hairdresser hat headache heater helmet hill hobby hole
  horse hotel house housewife husband idea interview island jacket jar job joke journey jumper key keyboard kid
  kitchen kitten knee ladder lamp language laptop lawyer leg lesson letter library lift list machine magazine man
  manager map marathon market match meal medal meeting message microwave minute mirror mistake moment monkey month
  motorbike motorway mountain mouse movie museum name neck neighbor neighbour newspaper niece nose notebook nurse
  office opinion orange oven owner pan park parrot party passenger passport password pen pencil pet phone photo piano
  picnic picture piece pig pillow pilot plan planet plate player plumber pocket policeman pool postcard pot present
  prize problem programmer project question quiz rabbit rainbow receptionist recipe remote report restaurant river
  robot roof room roommate salary sandwich sauna scarf screen seat sentence shelf ship shirt shoe shop shoulder shower
  singer sink sister smartphone snake soldier son song speaker spider spoon stadium star station stone store storm
  story street student suit suitcase supermarket swimmer sword table tablet task taxi teacher team teenager temple
  tent test ticket tiger tip toilet tooth tourist towel tower toy train translator tree trip truck trumpet turtle
  umbrella uncle uniform vase vet video village violin visa waiter waitress wall wallet wardrobe website wedding week
  wife window woman`);

/** Words as learners often write them. */
export const misspelt = any(`
  allready allways alot alredy appartment beacause beatiful beautifull becaus becouse becuase beleive buisness
  carefull comming confortable definitly diferent diferents dificult enviroment everytime exemple expecially familly
  favorit finaly foto fotos freind freinds gimnasium goverment grammer greatful happend helpfull hollidays
  intelligents interesant interessant interessting intresting knowlege langage lenguage litle medicament necesary
  neighboor oppinion peaple pleople practic probaly profesor proffesional realy recieve recomend restaurante shure
  sory speack studing succesful tipical tommorow tomorow travell untill usualy vegtables wather wether wich wonderfull
  writting`);
