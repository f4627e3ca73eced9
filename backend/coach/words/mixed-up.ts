/**
 * What learners mix up, and how the coach tells it apart. The first line of each entry names the words: all between two bars
 * have to stand in the question, and a star marks what is wrong, which is explained also when it stands there alone. Below
 * them, each sentence of the answer has its Chinese on the next line.
 */

/** Words of nearly the same sense. People may also choose between the things: "Do you live in a city or a town?" */
export const likeWords = `
shop, store
They mean the same: "shop" is more British, "store" more American.
意思一样：shop 多用于英国，store 多用于美国。

lorry, truck
They mean the same: "lorry" is British, "truck" is American.
意思一样：lorry 是英国说法，truck 是美国说法。

flat, apartment
They mean the same: "flat" is British, "apartment" is more American.
意思一样：flat 是英国说法，apartment 多用于美国。

lift, elevator
They mean the same: "lift" is British, "elevator" is American.
意思一样：lift 是英国说法，elevator 是美国说法。

holiday, vacation
Free time or a trip is a "holiday" in Britain and a "vacation" in America.
假期或度假，英国说 holiday，美国说 vacation。
For Americans, a "holiday" is a special day, such as New Year's Day.
在美国，holiday 指的是元旦这样的节日。

chips, fries
Hot potato sticks are "chips" in Britain and "fries" in America.
热薯条，英国叫 chips，美国叫 fries。

chips, crisps
Thin, cold potato slices from a bag are "crisps" in Britain and "chips" in America.
袋装的薄薯片，英国叫 crisps，美国叫 chips。

autumn, fall
They mean the same: "autumn" is British, and Americans usually say "fall".
意思一样：autumn 是英国说法，美国人一般说 fall。

film, movie
They mean the same: "film" is more British, "movie" more American.
意思一样：film 多用于英国，movie 多用于美国。

cinema, movie theater | cinema, theater | cinema, theatre
People watch films in a "cinema", which Americans call a "movie theater".
看电影的地方叫 cinema，美国人叫 movie theater。
In a British "theatre", there are real people on a stage.
英国的 theatre 是剧院，台上有真人演出。

queue, line
People who wait one behind the other stand in a "queue" in Britain and in a "line" in America.
排队等候的队伍，英国叫 queue，美国叫 line。

rubbish, trash | rubbish, garbage | garbage, trash
They mean the same: "rubbish" is British, "trash" and "garbage" are American.
意思一样：rubbish 是英国说法，trash 和 garbage 是美国说法。

petrol, gas | petrol, gasoline
For cars, the British say "petrol" and Americans say "gas".
汽车用的油，英国人说 petrol，美国人说 gas。

underground, subway | subway, metro | underground, metro
The trains under a city are the "underground" in Britain and the "subway" in America.
地铁，英国叫 underground，美国叫 subway。
For other cities, such as Paris, people often say "metro".
说到巴黎等其他城市的地铁，常用 metro。

trousers, pants
British "trousers" are American "pants".
裤子，英国叫 trousers，美国叫 pants。
Be careful: in Britain, "pants" are usually underwear!
注意：在英国，pants 一般指内裤！

jumper, sweater | sweater, pullover | jumper, pullover
They mean the same: "jumper" is British, "sweater" is more American.
意思一样：jumper 是英国说法，sweater 多用于美国。

trainers, sneakers
They mean the same sports shoes: "trainers" is British, "sneakers" is American.
都指运动鞋：trainers 是英国说法，sneakers 是美国说法。

biscuit, cookie
A sweet British "biscuit" is an American "cookie".
甜饼干，英国叫 biscuit，美国叫 cookie。

sweets, candy
They mean the same: "sweets" is British, "candy" is American.
意思一样：sweets 是英国说法，candy 是美国说法。

pavement, sidewalk
The path for walkers beside a road is the "pavement" in Britain and the "sidewalk" in America.
马路边的人行道，英国叫 pavement，美国叫 sidewalk。

football, soccer
The game with the round ball is "football" in Britain and "soccer" in America.
踢圆球的运动，英国叫 football，美国叫 soccer。
American "football" is a different game.
美国的 football 是另一种运动，即美式橄榄球。

mobile, cell phone | mobile phone, cell phone
They mean the same: "mobile" is British, "cell phone" is American.
意思一样：mobile 是英国说法，cell phone 是美国说法。

postcode, zip code
Both are the code in an address: "postcode" is British, "zip code" is American.
都是地址里的邮编：postcode 是英国说法，zip code 是美国说法。

car park, parking lot | car park, parking
They mean the same: "car park" is British, "parking lot" is American.
意思一样：car park 是英国说法，parking lot 是美国说法。
"Parking" alone is what you do there, and not the place.
parking 单独用时指停车这件事，不是停车场。

motorway, highway | highway, freeway | motorway, freeway
A big, fast road between cities is a "motorway" in Britain.
城市之间的高速公路，英国叫 motorway。
Americans say "highway" or "freeway".
美国人说 highway 或 freeway。

tap, faucet
Water comes out of it: "tap" is British, "faucet" is American.
都是水龙头：tap 是英国说法，faucet 是美国说法。

toilet, bathroom | toilet, restroom | bathroom, restroom
The British ask for the "toilet", Americans for the "bathroom" or the "restroom".
找厕所时，英国人问 toilet，美国人问 bathroom 或 restroom。

bill, check
In a restaurant, the British ask for the "bill" and Americans ask for the "check".
在餐厅结账，英国人要 bill，美国人要 check。

chemist, pharmacy | pharmacy, drugstore | chemist, drugstore
All of them sell medicine: "chemist" is British, "drugstore" is American, and "pharmacy" is right everywhere.
都是卖药的地方：chemist 是英国说法，drugstore 是美国说法，pharmacy 到处都能用。

timetable, schedule
For buses, trains and lessons, the British say "timetable" and Americans say "schedule".
公交、火车和课程的时刻表，英国人说 timetable，美国人说 schedule。

mum, mom
They mean the same: "mum" is British, "mom" is American.
意思一样：mum 是英国写法，mom 是美国写法。

maths, math
They mean the same: "maths" is British, "math" is American.
意思一样：maths 是英国说法，math 是美国说法。

aubergine, eggplant
They're the same vegetable: "aubergine" is British, "eggplant" is American.
是同一种蔬菜：aubergine 是英国说法，eggplant 是美国说法。

ground floor, first floor
The "ground floor" is at street level.
ground floor 是临街的那一层。
In Britain the "first floor" is one higher, but in America it's usually the ground floor.
英国的 first floor 是再上一层（二楼），美国的 first floor 一般就是一楼。

torch, flashlight
A small light that you carry is a "torch" in Britain and a "flashlight" in America.
手电筒，英国叫 torch，美国叫 flashlight。

wardrobe, closet | closet, cupboard | wardrobe, cupboard
A "wardrobe" is a tall piece of furniture for clothes, and a "closet" is a very small room for them.
wardrobe 是放衣服的高柜子，closet 是嵌在墙里的小衣帽间。
A "cupboard" is for plates, food and other things.
cupboard 用来放盘子、食物等东西。

garden, yard
The green place next to a house is a "garden" in Britain and usually a "yard" in America.
房子旁边的绿地，英国叫 garden，美国一般叫 yard。

post, mail
Letters come by "post" in Britain and by "mail" in America.
信件的邮寄，英国说 post，美国说 mail。

full stop, period
Both are the little point at the end of a sentence: "full stop" is British, "period" is American.
都是句末的句号：full stop 是英国说法，period 是美国说法。

university, college
In Britain, a "college" is often a school for people over sixteen.
在英国，college 常指十六岁以后上的学校。
Americans often say "college" when they mean "university".
美国人说 college，常常就是指大学。

cv, resume | cv, résumé
Both show your jobs and studies: "CV" is British, and "resume" is American.
都是简历：CV 是英国说法，resume 是美国说法。

rubber, eraser
Both take away pencil lines: "rubber" is British, "eraser" is American.
都是橡皮：rubber 是英国说法，eraser 是美国说法。

british, american | britain, america
They're nearly the same, but some words are different: a British "flat" is an American "apartment".
几乎一样，只是有些词不同：英国的 flat，美国叫 apartment。

practice, practise
The British write "practice" for the thing and "practise" for what you do.
英国人写名词用 practice，动词用 practise。
Americans always write "practice".
美国人都写 practice。

big, large
They mean nearly the same, and "big" is more usual when we speak.
意思几乎一样，口语里更常说 big。
For sizes, say "large": "a large coffee".
说尺寸时用 large，比如 a large coffee。

small, little
Both mean "not big", but "little" often sounds warmer: "a sweet little dog".
都表示小，但 little 听起来更亲切，比如 a sweet little dog。
For sizes, say "small": "a small coffee".
说尺寸时用 small，比如 a small coffee。

begin, start
They mean nearly the same, and "start" is more usual when we speak.
意思几乎一样，口语里更常说 start。
Cars and machines only "start".
汽车和机器发动只能用 start。

rob, steal
You "rob" a person or a bank, and you "steal" a thing.
rob 后面是被抢的人或银行，steal 后面是被偷的东西。

alone, lonely
"Alone" means without other people, and "lonely" means sad about it.
alone 是独自一人，lonely 是因此感到孤单难过。

sick, ill
Both mean "not well": Americans usually say "sick", and the British say "ill".
都表示生病：美国人一般说 sick，英国人说 ill。

tall, high
"Tall" is for people, trees and buildings, and "high" is for mountains, walls and prices.
tall 用于人、树和楼房，high 用于山、墙和价格。

quick, fast | quickly, fast
Something "fast" has a high speed, and something "quick" takes little time: "a fast car", "a quick lunch".
fast 指速度快，quick 指花的时间短：a fast car，a quick lunch。

clever, smart | intelligent, clever | intelligent, smart
They all mean good at thinking: the British often say "clever", and Americans say "smart".
都表示聪明：英国人常说 clever，美国人说 smart。

street, road
A "street" is in a town, with houses along it.
street 在城镇里，两边有房子。
A "road" can also go from one town to another.
road 也可以从一个地方通到另一个地方。

cook, cooker | chef, cook
A "cook" is a person who makes food, and a "chef" is a cook in a restaurant.
cook 是做饭的人，chef 是餐厅里的厨师。
A "cooker" is no person, but the hot thing in a kitchen.
cooker 不是人，而是厨房里的炉灶。

nervous, angry
You are "nervous" when you are a little afraid of what is coming.
担心将要发生的事时是 nervous。
You are "angry" when somebody has done something bad.
别人做了坏事，你会 angry。

watch, clock
You wear a "watch" on your arm, and a "clock" is on the wall or on a table.
watch 戴在手上，clock 挂在墙上或放在桌上。

city, town | town, village | city, village
A "city" is big, a "town" is smaller, and a "village" is smaller still.
city 是大城市，town 小一些，village 是村庄，更小。

meal, dish
A "meal" is breakfast, lunch or dinner, and a "dish" is one kind of food.
meal 是一餐饭，dish 是一道菜。

dinner, supper | lunch, dinner
"Lunch" is in the middle of the day, and "dinner" is usually in the evening.
lunch 是午饭，dinner 一般是晚饭。
"Supper" is a small meal late in the evening.
supper 是晚上较晚时吃的简单一餐。

rent, hire
For a flat, say "rent".
租房用 rent。
For a car or a bike, "rent" is right everywhere, and the British also say "hire".
租车、租自行车到处都能说 rent，英国人也说 hire。

salary, wage
A "salary" is the same every month, and a "wage" is usually paid by the hour or the week.
salary 是每月固定的薪水，wage 一般按小时或按周付。

employer, employee
The "employer" gives the job, and the "employee" does it.
employer 是雇主，employee 是雇员。

chef, chief
A "chef" is a cook in a restaurant, and a "chief" is a leader.
chef 是餐厅的厨师，chief 是领头的人。

pain, ache | pain, hurt
A "pain" can be strong and short, and an "ache" goes on for some time: "a headache".
pain 可以又强烈又短暂，ache 会持续一段时间，比如 headache。
"Hurt" is what it does: "My foot hurts."
hurt 是动词，比如 My foot hurts.

ashamed, embarrassed
You're "embarrassed" when you do something silly in front of others.
在别人面前做了傻事，会感到 embarrassed。
You're "ashamed" when you know that you did something wrong.
知道自己做错了事，会感到 ashamed。

gift, present
They mean the same, and "present" is more usual for birthdays.
意思一样，生日礼物更常说 present。

guest, host
The "host" invites people, and the "guest" comes.
host 是请客的主人，guest 是客人。

sensible, sensitive
Somebody "sensible" has good ideas, and somebody "sensitive" is easily hurt.
sensible 是明智的，sensitive 是敏感、容易受伤的。

shade, shadow
"Shade" is a cool place out of the sun.
shade 是太阳照不到的阴凉处。
A "shadow" is the dark form that somebody or something makes.
shadow 是人或物的影子。

kitchen, chicken
The "kitchen" is the room where you cook, and a "chicken" is a bird.
kitchen 是厨房，chicken 是鸡。

receipt, recipe
A "receipt" shows what you paid, and a "recipe" tells you how to cook something.
receipt 是收据，recipe 是菜谱。

desert, dessert
A "desert" is dry and hot, and a "dessert" is the sweet food after a meal.
desert 是沙漠，dessert 是甜点。

price, prize
The "price" is what you pay, and a "prize" is what you win.
price 是价格，prize 是奖品。

weather, whether
They sound the same: "weather" is sun and rain, and "whether" means "if".
读音一样：weather 是天气，whether 是“是否”。

job, work
Both are right, but you can have two "jobs" and not two "works".
两个都对，但可以说两份 jobs，不能说两份 works。

house, home
A "house" is a building, and your "home" is where you live, also if it's a small flat.
house 是房子这座建筑，home 是你住的家，小公寓也算。

speak, talk
They mean nearly the same, but for languages say "speak": "I speak English."
意思几乎一样，但说语言时用 speak，比如 I speak English.

say, tell | say, tell a story | say to, tell
You "say" something, and you "tell" a person something: "She said hello and told me a story."
say 后面是说的话，tell 后面是人：She said hello and told me a story.

speak, say | talk, say | talk, tell | speak, tell
You "speak" or "talk" with people, you "say" words, and you "tell" somebody a story.
speak 和 talk 是和人说话，say 后面是说的话，tell 是把事情讲给某人听。

listen, hear
You "hear" a noise because you have ears, and you "listen" when you want to hear it.
hear 是听见，listen 是专心去听。

see, watch | see, look | look, watch | see, look at
You "see" something because your eyes are open, and you "look" when you want to see it.
see 是看见，look 是有意去看。
You "watch" something that moves, such as a film.
watch 是看会动的东西，比如电影。

wish, hope
You "hope" for something that can really happen: "I hope you feel better soon."
hope 用于可能实现的事：I hope you feel better soon.
You "wish" for what isn't so: "I wish I could fly."
wish 用于与事实相反的事：I wish I could fly.

teach, learn
A teacher "teaches" you, and you "learn" from the teacher.
老师 teach 你，你向老师 learn。

learn, study
You "study" when you work with books, and you "learn" when you really get to know something.
study 是看书用功，learn 是真正学会。

bring, take
You "bring" something here, and you "take" it there.
bring 是带来，take 是带去。

come, go
"Come" is to me or to you, and "go" is away from here.
come 是朝说话的人来，go 是离开这里去别处。

lend, borrow
You "lend" a thing to somebody, and that person "borrows" it from you.
你把东西 lend 给别人，别人从你那里 borrow。

remember, remind
You "remember" something by yourself, and a person or a note "reminds" you.
remember 是自己记得，remind 是别人或便条提醒你。

make, do
You "make" something new, such as a cake, and you "do" work, sport or homework.
make 是做出新东西，比如蛋糕；do 用于工作、运动和作业。
Some you must learn: "make a mistake", "do the shopping".
有些要记住：make a mistake，do the shopping。

wear, dress | wear, put on
You "wear" clothes all day, and you "put them on" in the morning.
wear 是穿着，put on 是穿上的动作。
A "dress" is something that women wear.
dress 是连衣裙。

cloth, clothes
"Clothes" are what you wear, and "cloth" is what they are made of.
clothes 是衣服，cloth 是布料。

trip, travel | trip, journey | journey, travel
A "trip" is there and back, and a "journey" is the way from one place to another.
trip 是一次往返的旅行，journey 是从一地到另一地的旅程。
"Travel" is what you do: "I like to travel."
travel 一般作动词：I like to travel.

wait, expect
You "wait" until something comes, and you "expect" it when you think that it will happen.
wait 是等待，expect 是预料会发生。

know, meet
You "meet" somebody for the first time, and later you "know" them.
meet 是第一次认识，know 是已经认识。

find, found
"Found" is the past of "find": "Today I find a key, yesterday I found one, too."
found 是 find 的过去式：Today I find a key, yesterday I found one, too.

economic, economical
"Economic" is about the money of a country, and something "economical" uses little money.
economic 是经济的，economical 是省钱的。

historic, historical
"Historic" means important in history, and "historical" means about the past.
historic 是有历史意义的，historical 是有关历史的。

actually, now | actually, currently
"Actually" means "in fact", and "currently" means "now".
actually 是“其实”，currently 是“现在”。

colleague, college
A "colleague" works with you, and a "college" is a school after school.
colleague 是同事，college 是学院。

foreigner, stranger
A "foreigner" comes from another country, and a "stranger" is a person whom you don't know.
foreigner 是外国人，stranger 是陌生人。

beautiful, handsome | beautiful, pretty
Women are usually called "beautiful" or "pretty", and men "handsome".
女性一般用 beautiful 或 pretty，男性用 handsome。

customer, client | customer, guest
A shop has "customers", a lawyer has "clients", and a hotel has "guests".
商店的顾客是 customers，律师的客户是 clients，酒店的客人是 guests。

close, shut
They mean the same, and "close" sounds more polite.
意思一样，close 更礼貌。

discover, invent
You "discover" what was there before, and you "invent" something new.
discover 是发现早就有的东西，invent 是发明新东西。

convince, persuade
You "convince" somebody that something is true, and you "persuade" them to do it.
convince 是使人相信，persuade 是说服人去做。

this, that | these, those | this, these | that, those
"This" is near you and "that" is further away; with several things, it's "these" and "those".
this 指近处的，that 指远处的；多个时用 these 和 those。

live, leave
"Live" is short and means to have your home somewhere, and "leave" is long and means to go away.
live 读短音，意思是居住；leave 读长音，意思是离开。

if, when
"When" is for what will surely happen, and "if" for what may happen: "When I get home, I'll call you if I'm not too tired."
when 用于一定会发生的事，if 用于可能发生的事：When I get home, I'll call you if I'm not too tired.

no, not
"No" comes before a thing, and "not" before the rest: "I have no time" and "I'm not late".
no 后面接名词，not 用于其他情况：I have no time，I'm not late。

difference, to, for | give, to, for | bring, to, for | send, to, for | go, to, for
"To" is where something goes, and "for" whom it helps: "I gave it to him, and it's for his sister."
to 表示给到谁，for 表示为了谁：I gave it to him, and it's for his sister.

see a film, watch a film | look a film, watch a film | look a film, see a film | *look tv, watch tv | *see tv, watch tv
You "watch" TV or a film at home, and at the cinema you can also "see" one.
在家看电视或电影用 watch，在电影院也可以说 see。

call, phone | ring, call | phone, ring
They mean the same, and only the British say "ring".
意思一样，只有英国人说 ring。

pupil, student
A "pupil" is a child at school, and a "student" is usually older.
pupil 是小学生、中学生，student 一般年龄更大。

teacher, professor
A "teacher" works at a school, and a "professor" at a university.
teacher 在中小学教书，professor 是大学教授。

actual, current
"Actual" means real, and "current" means happening now.
actual 是“实际的”，current 是“目前的”。

become, get | *become a present, get a present
You "get" a present, and you "become" a doctor.
收到礼物用 get，成为医生用 become。

sympathetic, nice | sympathetic, friendly
Somebody "nice" is friendly, and somebody "sympathetic" feels sorry for you.
nice 是友好的，sympathetic 是同情你的。

chef, boss
A "chef" cooks in a restaurant, and your "boss" tells you what to do at work.
chef 是餐厅的厨师，boss 是老板。

eventually, maybe | eventually, possibly | eventually, perhaps
"Eventually" means in the end, after a long time, and not "maybe".
eventually 是“最终”，不是“也许”。

mrs, miss | mrs, ms | miss, ms
"Mrs" is for a married woman, "Miss" for a young one, and "Ms" is right for all.
Mrs 用于已婚女性，Miss 用于年轻女性，Ms 都可以用。

near, next to | near, beside
"Near" means not far away, and "next to" and "beside" mean with nothing in between.
near 是不远，next to 和 beside 是紧挨着。

reserve, book
They mean the same for a table or a room, and "book" is more usual.
订桌子或房间时意思一样，更常说 book。

kind regards, best regards | kind regards, best wishes | best regards, best wishes
All are right at the end of an email, and "best wishes" is the warmest.
都可以用在邮件结尾，best wishes 最亲切。

sport, game | sports, games
A "sport" moves your body, and you play a "game" for fun, also at a table: running is a sport, and chess is a game.
sport 是活动身体的运动，game 是玩的游戏，坐在桌边玩的也算：跑步是 sport，下棋是 game。
People also say "game" for a match: "a football game".
一场比赛也叫 game，比如 a football game。

win, earn | win money, earn money
You "earn" money with your work, and you "win" it in a game.
工作挣钱用 earn，比赛或游戏中赢钱用 win。

handy, mobile | handy, mobile phone | handy, phone | handy, cell phone
The thing in your pocket is a "mobile" or a "phone", and "handy" means useful.
手机是 mobile 或 phone，handy 的意思是方便好用的。

library, bookshop | library, bookstore
You borrow books from a "library" and buy them in a "bookshop".
在 library（图书馆）借书，在 bookshop（书店）买书。

parents, relatives | parents, family
Your "parents" are your mother and father, and your whole family are your "relatives".
parents 只是父母，所有的亲戚是 relatives。

factory, fabric
A "factory" is where things are made, and "fabric" is what clothes are made of.
factory 是工厂，fabric 是布料。

*mobbing, bullying
When people at work or at school are nasty to somebody again and again, English calls it "bullying".
在单位或学校里反复欺负人，英语叫 bullying。

magazine, shop | magazine, store | magazine, warehouse
You read a "magazine", and you buy things in a "shop".
magazine 是用来读的杂志，买东西的地方是 shop。

agenda, diary | agenda, calendar
An "agenda" is the list for a meeting, and you write your appointments in a "diary" or a "calendar".
agenda 是会议议程，约会记在 diary 或 calendar 里。

mark, note | grade, note | mark, grade
For a test at school, you get a "mark" in Britain and a "grade" in America.
考试的分数，英国叫 mark，美国叫 grade。
A "note" is a few written words.
note 是便条、笔记。

delay, deadline
A "deadline" is the last moment to finish something, and a "delay" makes it late.
deadline 是截止时间，delay 是延误。

phrase, sentence | word, sentence
A "sentence" begins with a capital letter and ends with a full stop, and a "phrase" is a few words of it.
sentence 是完整的句子，phrase 是其中的短语。

argue, discuss | argument, discussion | discuss, argue
When people "discuss" something, they talk about it, and when they "argue", they're often angry.
discuss 是讨论，argue 往往是带着火气争吵。

attend, assist | assist, help
To "assist" means to help, and you "attend" a meeting when you go to it.
assist 是帮助，attend 是出席会议等。

embarrassed, pregnant
A woman who is going to have a baby is "pregnant", and you're "embarrassed" when you feel silly in front of others.
怀孕是 pregnant，embarrassed 是在别人面前感到尴尬。

terrible, terrific
Be careful: "terrible" means very bad, and "terrific" means very good.
注意：terrible 是很糟，terrific 是非常好。

journey, day
A "day" has 24 hours, and a "journey" is the way from one place to another.
day 是一天，journey 是旅程。

who, where
"Who" asks for a person, and "where" asks for a place.
who 问人，where 问地方。

stay, live
You "live" where your home is, and you "stay" in a place for a short time, such as in a hotel.
live 是长期居住，stay 是短期停留，比如住酒店。

order, book
You "order" food or things, and you "book" a table, a room or a ticket.
点餐、订货用 order，订座位、房间或票用 book。

trousers, jeans
"Jeans" are one kind of trousers, made of strong, usually blue cloth.
jeans 是裤子的一种，用结实的布做成，一般是蓝色。

finger, toe
You have "fingers" on your hands and "toes" on your feet.
手上的是 finger，脚上的是 toe。

dear, hello | dear, hi
In an email, "Dear" is for people whom you don't know well, and "Hello" or "Hi" for all others.
写邮件时，Dear 用于不太熟的人，其他人用 Hello 或 Hi。

grill, barbecue | grill, roast | bake, cook | bake, roast
"Cook" is right for all hot food, and you "bake" bread and cakes in the oven.
cook 泛指做热的食物，bake 是用烤箱烤面包和蛋糕。
You "roast" meat in the oven, and "grill" it over or under a strong heat.
roast 是用烤箱烤肉，grill 是用明火或高温烤。
`;

/** Forms of which one is right. Nobody puts them side by side but to ask about English. */
export const likeForms = `
learnt, learned
Both are right: the British use "learnt" or "learned", and Americans write "learned".
两个都对：英国人用 learnt 或 learned，美国人写 learned。

at the weekend, on the weekend | at weekend, on weekend | *in the weekend, at the weekend
"At the weekend" is British and "on the weekend" is American, but nobody says "in".
at the weekend 是英国说法，on the weekend 是美国说法，但不用 in。

got, gotten
After "have", the British say "got" and Americans often say "gotten".
在 have 后面，英国人说 got，美国人常说 gotten。

sit, seat
"Sit" is what you do, and a "seat" is what you sit on.
sit 是坐，seat 是座位。

lay, lie
You "lay" something down, but you "lie" on the bed.
lay 是把东西放下，lie 是自己躺着。
Be careful: the past of "lie" is "lay".
注意：lie 的过去式是 lay。

raise, rise
You "raise" something, but things "rise" by themselves: "I raise my hand when the sun rises."
raise 是把东西举起来，rise 是自己上升：I raise my hand when the sun rises.

advice, advise
You "advise" somebody, and what you say is your "advice": "She advised me to wait, and it was good advice."
advise 是动词，advice 是名词：She advised me to wait, and it was good advice.

affect, effect
"Affect" is what something does, and its "effect" is the result: "Noise affects my sleep and has a bad effect."
affect 是动词，effect 是名词：Noise affects my sleep and has a bad effect.

then, than
"Then" is about time, and "than" is for comparing: "First we ate, then I felt better than before."
then 说时间，than 用于比较：First we ate, then I felt better than before.

your, you're
"You're" is short for "you are", and "your" shows that it belongs to you: "You're late, and your tea is cold."
you're 是 you are 的缩写，your 是“你的”：You're late, and your tea is cold.

its, it's
"It's" is short for "it is", and "its" shows what belongs to it: "It's a cat, and that is its milk."
it's 是 it is 的缩写，its 是“它的”：It's a cat, and that is its milk.

there, their | they're, their | they're, there
"There" is a place, "their" means that it belongs to them, and "they're" is short for "they are".
there 是“那里”，their 是“他们的”，they're 是 they are 的缩写。

who's, whose
"Who's" is short for "who is", and "whose" asks who something belongs to: "Who's that, and whose bag is this?"
who's 是 who is 的缩写，whose 问东西是谁的：Who's that, and whose bag is this?

lose, loose
You "lose" a key, and "loose" trousers are too big for you.
lose 是丢失，比如 lose a key；loose 是宽松的，比如 loose trousers。

sometimes, sometime
"Sometimes" means now and then, and "sometime" means one day, but nobody knows when.
sometimes 是有时，sometime 是某个时候。

beside, besides
"Beside" means next to, and "besides" means "also".
beside 是在旁边，besides 是“此外”。

every, each
They often mean the same, but for two things only "each" is right: "She had a bag in each hand."
意思常常一样，但说两个时只能用 each：She had a bag in each hand.

either, neither
"Either" means one or the other, and "neither" means not one and not the other.
either 是两个中的任何一个，neither 是两个都不。

after, later | after, then | after, afterwards
After "after" comes something: "after lunch".
after 后面要接内容，比如 after lunch。
"Later" and "then" can stand alone: "See you later!"
later 和 then 可以单独用，比如 See you later!

maybe, may be
"Maybe" means "perhaps", and "may be" is a verb: "Maybe he's ill" is the same as "He may be ill".
maybe 是“也许”，may be 是动词：Maybe he's ill 和 He may be ill 意思一样。

everyday, every day
"Every day" says how often, and "everyday" means "normal": "I wear my everyday shoes every day."
every day 是每天，everyday 是日常的：I wear my everyday shoes every day.

accept, except
You "accept" something when you say yes to it, and "except" means "but not".
accept 是接受，except 是“除了”。

quite, quiet
"Quiet" means with little noise, and "quite" means more than a little: "It's quite quiet here."
quiet 是安静的，quite 是“相当”：It's quite quiet here.

past, passed
"Passed" is a verb, and "past" is for time or for going by: "I passed the test and walked past the bank."
passed 是动词，past 表示过去或经过：I passed the test and walked past the bank.

breath, breathe
You "breathe" all the time, and each time it's a "breath".
breathe 是动词“呼吸”，breath 是名词“一口气”。

choose, chose
"Chose" is the past of "choose": "I usually choose tea, but yesterday I chose coffee."
chose 是 choose 的过去式：I usually choose tea, but yesterday I chose coffee.

live, life
You "live" somewhere, and the time from birth to death is your "life".
live 是动词“居住、生活”，life 是名词“生命、生活”。

felt, fell
"Felt" comes from "feel", and "fell" comes from "fall".
felt 是 feel 的过去式，fell 是 fall 的过去式。

last, latest
"Latest" means the newest, and "last" means that no more will come, or the one before this one.
latest 是最新的，last 是最后的，或者上一个。

late, lately
"Late" means after the right time, and "lately" means in the last days or weeks: "I've been late a lot lately."
late 是迟到的，lately 是最近：I've been late a lot lately.

hard, hardly
"Hard" means with a lot of work, and "hardly" means almost not: "He works hard" is the opposite of "He hardly works".
hard 是努力地，hardly 是几乎不：He works hard 和 He hardly works 意思相反。

good, well
"Good" goes with things and people, and "well" with what they do: "Her English is good, and she speaks it well."
good 形容人和物，well 形容动作：Her English is good, and she speaks it well.

between, among
Use "between" for two people or things, and "among" for a group.
between 用于两者之间，among 用于一群当中。

if, whether
After "know" or "ask", both are right, and "if" is more usual when we speak.
在 know 或 ask 后面两个都对，口语里更常说 if。

because, because of
After "because" comes a sentence: "because it rained".
because 后面接句子：because it rained。
After "because of" comes only a thing: "because of the rain".
because of 后面只接名词：because of the rain。

find, find out
You "find" a thing, and you "find out" a fact.
find 是找到东西，find out 是弄清一件事。

look, look at | look to, look at | *look me, look at me | *look this, look at this | *look the picture, look at the picture | *look the photo, look at the photo
Before a thing or a person, say "look at": "Look at the moon!"
后面有人或物时，说 look at：Look at the moon!

listen, listen to | listen, listen at | *listen music, listen to music | *listen the radio, listen to the radio | *listen me, listen to me | *listening music, listening to music | *listen a song, listen to a song
Before a thing or a person, say "listen to": "I listen to music."
后面有人或物时，说 listen to：I listen to music.

wait, wait for | wait on, wait for | *wait to, wait for | *wait me, wait for me | *wait you, wait for you | *wait the bus, wait for the bus | *wait my friend, wait for my friend | *waiting you, waiting for you | *waiting my, waiting for my
Before a thing or a person, say "wait for": "I'm waiting for the bus."
后面有人或物时，说 wait for：I'm waiting for the bus.

depend, depend on | *depend of, depend on | *depend from, depend on | depend, of, on | depend, from, on
It's "depend on": "It depends on the weather."
应该说 depend on：It depends on the weather.

interested, in, on | interested, in, for | interested, in, about | interested in, interested | *interested on, interested in | *interested for, interested in
It's "interested in": "She's interested in history."
应该说 interested in：She's interested in history.

good, in, at | good, at, on | good in, good at
For something that you can do well, say "good at": "He's good at maths."
擅长某事说 good at：He's good at maths.

afraid, of, from | afraid of, afraid | afraid, of, about | scared, of, from | *afraid from, afraid of
It's "afraid of": "I'm afraid of spiders."
应该说 afraid of：I'm afraid of spiders.

married, to, with | *married with, married to
It's "married to": "Anna is married to a pilot."
应该说 married to：Anna is married to a pilot.

arrive, at, in | arrive, to, at | arrive, to, in | arrive, at, on | *arrive to, arrive at
You "arrive in" a city or a country and "arrive at" a smaller place, such as a station.
到城市或国家用 arrive in，到车站这样的小地方用 arrive at。

different, from, of | different, from, than | different, from, to | different, different from
"Different from" is right everywhere: "My town is different from yours."
different from 到处都对：My town is different from yours.

agree, agree with | agree, with, to | *am agree, agree | *i'm agree, agree
You just say "I agree", without "am", and you "agree with" a person.
直接说 I agree，不加 am；同意某人用 agree with。

apologise, for, to | apologise, to, for | apologize, for, to | sorry, for, about
You "apologise to" a person "for" something: "He apologised to me for the noise."
apologise to 后面接人，for 后面接原因：He apologised to me for the noise.

think, about, of | think about, think of | think, think about
"Think about" takes more time, and "think of" is a quick idea: "I thought about it all day, until I thought of a plan."
think about 是仔细考虑，think of 是忽然想到：I thought about it all day, until I thought of a plan.

pay, pay for
You "pay for" the thing that you get, but you "pay" a person or a bill.
为买的东西付钱用 pay for；付给人或付账单用 pay。

ask, ask for | ask, ask to
You "ask" a person or a question, and you "ask for" a thing that you want.
ask 后面是人或问题，ask for 后面是想要的东西。

spend, on, for | spend, in, on
You spend money "on" something: "I spend a lot on books."
花钱在某物上用 on：I spend a lot on books.

borrow, from, of | borrow, from, to
You borrow a thing "from" a person: "I borrowed a bike from my neighbour."
向某人借用 from：I borrowed a bike from my neighbour.

explain, explain to | *explain me, explain to me | explain me, explain
Before a person, you need "to": "She explained the game to me."
后面是人时要加 to：She explained the game to me.

*discuss about, discuss | discuss, about
There's no "about" after "discuss": "We discussed the plan."
discuss 后面不加 about：We discussed the plan.

enter, enter in | enter, enter to | enter, enter into
After "enter" comes the place at once: "She entered the room."
enter 后面直接接地点：She entered the room.

call, call to
On the phone, you "call" a person, without "to": "I called my mother."
打电话给某人用 call，不加 to：I called my mother.

belong, belong to
It's "belong to": "This bag belongs to Sara."
应该说 belong to：This bag belongs to Sara.

dream, of, about
At night, both are right, and for a wish say "dream of": "She dreams of a house by the sea."
夜里做梦两个都对；说愿望用 dream of：She dreams of a house by the sea.

worry, worry about | worry, about, for
It's "worry about": "Don't worry about the test."
应该说 worry about：Don't worry about the test.

proud, of, on | proud, of, for | proud, of, about
It's "proud of": "I'm proud of my sister."
应该说 proud of：I'm proud of my sister.

famous, for, of | famous, for, by | famous, for, with
It's "famous for": "Paris is famous for its tower."
应该说 famous for：Paris is famous for its tower.

tired, of, from
"Tired of" means that you've had enough of something, and "tired from" tells what made you tired.
tired of 是对某事厌倦了，tired from 是因为某事而累。

help, help with | help, with, in
You help a person "with" something: "Can you help me with my homework?"
帮某人做某事用 with：Can you help me with my homework?

angry, with, at | angry, with, on | angry, at, to | angry, with, to
For a person, "angry with" and "angry at" are both right.
对人生气，angry with 和 angry at 都对。

thank, thank for | thank you to, thank you for | thank, for, to
You thank a person "for" something: "Thank you for coming."
为某事感谢某人用 for：Thank you for coming.

believe, believe in
You "believe" a person who tells the truth, and you "believe in" things such as luck.
believe 是相信某人说的话，believe in 是相信有某样东西，比如运气。

care, about, for
"Care about" means that it's important to you, and "care for" can mean to look after.
care about 是在乎，care for 可以指照顾。

congratulate, on, for | congratulate, on, to
You congratulate a person "on" something, or just say "Congratulations!"
祝贺某事用 on，或者直接说 Congratulations!

laugh, laugh at | laugh, at, about
You "laugh at" a joke, but it isn't kind to laugh at a person.
笑话好笑用 laugh at，但 laugh at 某人是嘲笑，不友好。

look forward, meet, meeting | look forward, hear, hearing | look forward, see, seeing | *look forward to meet, meeting | *look forward to hear, hearing | *look forward to see, seeing
After "look forward to" comes the form with "-ing": "I look forward to meeting you."
look forward to 后面用动词的 ing 形式：I look forward to meeting you.

stop to smoke, stop smoking | stop to, stop | stop, smoke, smoking
When you end something, say "stop" and the form with "-ing": "I stopped smoking."
不再做某事用 stop 加 ing 形式：I stopped smoking.

want, want to | *want go, want to go
Before another verb, say "want to": "I want to go home."
后面有另一个动词时，说 want to：I want to go home.

*can to, can | *must to, must | *should to, should
After "can", "must" and "should" there is no "to": "I must go."
can、must 和 should 后面不加 to：I must go.

must, have to
They mean nearly the same, but "You mustn't go" means that it isn't allowed, and "You don't have to go" that you can choose.
意思差不多，但 You mustn't go 是不许去，You don't have to go 是可以不去。

will, going to
"Going to" is for what you have planned, and "will" for what you decide right now.
going to 用于已经计划好的事，will 用于刚刚决定的事。

since, for | since, from
"Since" tells when something began, and "for" tells how long it has lasted: "since Monday", "for three days".
since 说从什么时候开始，for 说持续了多久：since Monday，for three days。

until, by | till, by
"Until" means all the time up to then, and "by" means not later: "I work until six" and "Finish it by six".
until 是一直到那时，by 是不晚于那时：I work until six，Finish it by six。

until, till
They mean the same, and "till" is more usual when we speak.
意思一样，口语里更常说 till。

ago, before | ago, since
"Ago" counts back from now: "two years ago".
ago 从现在往回算：two years ago。
"Before" counts back from another moment: "I moved here last year and had met her the year before."
before 从另一个时刻往回算：I moved here last year and had met her the year before.

during, while | during, for
"During" comes before a thing, and "while" before a little sentence: "during lunch", but "while we were having lunch".
during 后面接名词，while 后面接句子：during lunch，while we were having lunch。

already, yet | already, still
"Already" means before now, and "yet" goes with "not" and with questions: "I've already paid" but "I haven't paid yet".
already 是已经，yet 用于否定句和问句：I've already paid，I haven't paid yet。

still, yet
"Still" means that it goes on, and "not yet" that it hasn't happened so far: "I'm still cooking" but "Dinner isn't ready yet".
still 是还在继续，not yet 是还没发生：I'm still cooking，Dinner isn't ready yet。

also, too | also, as well | too, as well
They mean the same, but in different places: "I'm also tired" and "I'm tired, too".
意思一样，位置不同：I'm also tired，I'm tired, too。

too, either | also, either | neither, too
Say "either" where there is a "not": "I'm tired, too" but "I'm not hungry either".
有 not 的句子里用 either：I'm tired, too，I'm not hungry either。

too, very | too much, very much
"Very" makes a word stronger, and "too" means more than is good: "It's very hot" but "It's too hot to drink".
very 只加强语气，too 是“太……了”，过了头：It's very hot，It's too hot to drink。

to, too
"Too" means "also" or more than is good, and "to" is for all the rest: "I want to come, too."
too 是“也”或者“太”，其他情况用 to：I want to come, too.

so, such
"So" comes before "big", and "such" before "a big dog": "It's so big" but "It's such a big dog".
so 后面接形容词，such 后面接名词：It's so big，It's such a big dog。

like, as
"He works as a doctor" means that he is one, and "He talks like a doctor" that he only sounds like one.
He works as a doctor 表示他就是医生，He talks like a doctor 表示他说话像医生。

much, many
"Many" goes with what you can count, and "much" with the rest: "How many friends?", "How much time?"
many 用于可数的，much 用于不可数的：How many friends? How much time?
Where there is no question and no "not", people say "a lot of" for both: "I have a lot of time."
不是问句、也没有 not 时，两种都说 a lot of：I have a lot of time.

much, a lot | much, a lot of | much, lots of
Say "a lot of": "I eat a lot of cheese."
应该说 a lot of：I eat a lot of cheese.
"Much" is mostly for questions and after "not": "There isn't much cheese."
much 主要用于问句和 not 后面：There isn't much cheese.

many, a lot | many, a lot of | many, lots of
Both are right for what you can count, and "a lot of" is more usual when we speak: "a lot of friends".
说可数的东西时两个都对，口语里更常说 a lot of：a lot of friends。

few, little | a few, few | a little, little | a few, a little
"Few" goes with what you can count, and "little" with the rest: "few friends", "little time".
few 用于可数的，little 用于不可数的：few friends，little time。
With "a", there is at least something: "a few friends", "a little time".
加上 a 就表示还有一些：a few friends，a little time。

less, fewer
"Fewer" goes with what you can count, and "less" with the rest: "fewer people", "less time".
fewer 用于可数的，less 用于不可数的：fewer people，less time。

some, any
"Some" is usual where you say yes, and "any" goes with "not" and with most questions: "I have some tea, but I don't have any milk."
肯定句一般用 some，否定句和多数问句用 any：I have some tea, but I don't have any milk.

another, other | other, others | another, others
"Another" means one more, and "other" goes with several: "another cup", "other people".
another 是再一个，other 用于多个：another cup，other people。

*an university, a university | *an useful, a useful | *an european, a european | *an uniform, a uniform
It's "a", because the word begins with the sound of "you": "a university", "a useful book".
这里用 a，因为单词以 you 的音开头：a university，a useful book。

*a hour, an hour | *a honest, an honest
It's "an", because nobody says the "h": "an hour".
这里用 an，因为 h 不发音：an hour。

*feel me, feel
There's no "me" after "feel": "I feel good."
feel 后面不加 me：I feel good.

a, an | *a apple, an apple
Say "an" before the sound of "a", "e", "i", "o" or "u": "an apple", "an hour", but "a dog".
在元音前用 an：an apple，an hour；其他用 a：a dog。

a, the | an, the
"A" is for something new, and "the" for what we both know: "I saw a dog, and the dog was black."
第一次提到用 a，双方都知道的用 the：I saw a dog, and the dog was black.

*in monday, on monday | in day, on day
Before a day, say "on": "on Monday", also "on Monday morning".
星期几前面用 on：on Monday，也说 on Monday morning。
For other times, it's "at six", "in May" and "in the morning".
其他时间说 at six、in May 和 in the morning。

*at july, in july | at month, in month
Before a month or a season, say "in": "in July", "in summer".
月份和季节前面用 in：in July，in summer。
With a day, it's "on": "on 4 July".
加上日期就用 on：on 4 July。

*in o'clock, at o'clock
For the time on a clock, say "at": "at six o'clock".
说几点钟用 at：at six o'clock。

*at morning, in the morning | *at the morning, in the morning | *at the afternoon, in the afternoon | *at the evening, in the evening | in the morning, on the morning
Say "in the morning", "in the afternoon" and "in the evening", but "at night".
说 in the morning、in the afternoon、in the evening，但是 at night。

at, in, on
For time, say "at six", "on Monday", "in May" and "in the morning".
说时间：at six，on Monday，in May，in the morning。

in the bus, on the bus | in the train, on the train
You're "on" a bus, a train or a plane, but "in" a car.
在公交、火车、飞机上用 on，在小汽车里用 in。

in time, on time
"On time" means not late, and "in time" means early enough for something.
on time 是准时，in time 是来得及。

in the end, at the end | in the end, at last
"In the end" means after everything else, and "at the end" needs an "of": "at the end of the film".
in the end 是最后、终于，at the end 后面加 of：at the end of the film。

who, whom
"Who" is nearly always right, and "whom" is for formal texts: "Who did you meet?"
who 几乎总是对的，whom 用于正式文字：Who did you meet?

who, which | who, that | which, that
"Who" is for people, "which" is for things, and "that" is often right for both.
who 指人，which 指物，that 常常两者都行。

what, which
"Which" is for a few things that we know, and "what" for all that is possible: "Which bus, the 5 or the 7?"
在已知的几个中选用 which，范围不限用 what：Which bus, the 5 or the 7?

i, me | *between you and i, me | my, mine | me and, and i
"I" does something, and "me" comes after the verb or a small word: "My sister and I saw him, and he talked to my sister and me."
做事的是 I，动词或介词后面用 me：My sister and I saw him, and he talked to my sister and me.

boring, bored | interesting, interested | tiring, tired | exciting, excited | surprising, surprised | confusing, confused | annoying, annoyed | *i'm boring, i'm bored | *i am boring, i am bored
The film is "boring", and you are "bored".
电影本身是 boring，你的感受是 bored。
It's the same with "interesting" and "interested", for example.
interesting 和 interested 等也是这样。

do, does
Say "does" with "he", "she" and "it", and "do" with all others.
he、she、it 用 does，其他用 do。

don't, doesn't | *he don't, doesn't | *she don't, doesn't | *it don't, doesn't
Say "doesn't" with "he", "she" and "it", and "don't" with all others.
he、she、it 用 doesn't，其他用 don't。

has, have
Say "has" with "he", "she" and "it", and "have" with all others.
he、she、it 用 has，其他用 have。

is, are
Say "is" for one person or thing, "are" for several, and always "you are".
单数用 is，复数用 are，you 总是用 are。

was, were
Say "was" for one person or thing, "were" for several, and always "you were".
单数用 was，复数用 were，you 总是用 were。

used to, be used to | used to, get used to | i'm used to, i used to | i'm used to, used to
"I used to swim" means that I don't any more, and "I'm used to swimming" that it's normal for me.
I used to swim 是以前常游泳、现在不了，I'm used to swimming 是我习惯游泳。

*most big, biggest | *most old, oldest | *most easy, easiest | *most cheap, cheapest | *more easy, easier | *more cheap, cheaper | *more big, bigger | *more happy, happier | *more old, older | *more fast, faster | *more tall, taller | *more small, smaller | *more long, longer | *more short, shorter | *more hot, hotter | *more cold, colder
Short words take "-er", and long ones take "more": "easier", "more expensive".
短的词加 er，长的词用 more：easier，more expensive。

*more good, better | *gooder, better | *more better, better
It's just "better", because "good" has its own form.
只说 better，因为 good 的比较级不规则。

*more bad, worse | *badder, worse | *more worse, worse
It's just "worse", because "bad" has its own form.
只说 worse，因为 bad 的比较级不规则。

*make a photo, take a photo | do a photo, take a photo | *make photos, take photos | make a picture, take a picture
It's "take a photo": "Can you take a photo of us?"
应该说 take a photo：Can you take a photo of us?

make a party, have a party | do a party, have a party
It's "have a party": "We had a party on Saturday."
应该说 have a party：We had a party on Saturday.

*make homework, do homework | *make my homework, do my homework | *make sport, do sport | *make sports, do sports
It's "do": "I do my homework before I do sport."
应该用 do：I do my homework before I do sport.

*do a mistake, make a mistake
It's "make a mistake": "I made a mistake."
应该说 make a mistake：I made a mistake.

*people is, people are | people, is, are
It's "people are", because "people" means more than one person.
应该说 people are，因为 people 指不止一个人。

*police is, police are | police, is, are
It's "the police are": "The police are here."
应该说 the police are：The police are here.

*in home, at home | *to home, at home | go home, go to home
You "are at home", but you "go home", without "to".
在家说 be at home，回家说 go home，不加 to。

*go to shopping, go shopping | go swimming, go to swimming
There's no "to" before the form with "-ing": "I go shopping on Fridays."
ing 形式前不加 to：I go shopping on Fridays.

how, what, like | how is, what is, like
Say "What's it like" when you want to hear more about something, and "How is she" when you ask if somebody is well.
想多了解一样东西时说 What's it like，问一个人好不好时说 How is she。

used to, use to
It's "used to" when you tell something, and "use to" after "did": "I used to swim" and "Did you use to swim?"
陈述时用 used to，did 后面用 use to：I used to swim，Did you use to swim?

past simple, present perfect | simple past, present perfect | did, have done | past tense, present perfect | was, have been | saw, have seen
Say "I did" for a time that is over, such as yesterday, and "I have done" for your life until now.
时间已经过去（比如昨天）用 I did，说到目前为止的经历用 I have done。

present simple, present continuous | simple present, present continuous | present simple, present progressive
Say "I work" for what you usually do, and "I'm working" for what you do right now.
经常做的事用 I work，正在做的事用 I'm working。

suggest, recommend
They mean nearly the same, and after both there is no "me": "Can you recommend a film?"
意思几乎一样，后面都不加 me：Can you recommend a film?

fun, funny
Something is "fun" when you enjoy it, and "funny" when it makes you laugh.
fun 是有意思、好玩，funny 是好笑。

a travel, a trip | *a travel, travel
It's "a trip", because "travel" has no "a" before it.
应该说 a trip，因为 travel 前面不加 a。

shall, will
"Will" is nearly always right, and "shall" is a polite way to offer something: "Shall I help you?"
will 几乎总是对的，shall 用来礼貌地提出帮忙：Shall I help you?

at night, in the night | at night, in night | at the night, in the night
It's usually "at night", and "in the night" means at one moment of it: "I woke up in the night."
一般说 at night，in the night 指夜里的某个时刻：I woke up in the night.

at christmas, on christmas | at easter, on easter
It's "at Christmas" for the whole time, and "on" for one day: "on Christmas Day".
整个节日期间用 at Christmas，具体某一天用 on：on Christmas Day。

speak with, speak to | talk with, talk to | speak, to, with | talk, to, with
Both are right, and "to" is more usual.
两个都对，to 更常用。

take a shower, have a shower | take a bath, have a bath | take breakfast, have breakfast | take lunch, have lunch
For a shower or a bath both are right, but for a meal only "have": "I have breakfast at seven."
洗澡两个都能说，吃饭只能用 have：I have breakfast at seven.

family is, family are | team is, team are | family, is, are | team, is, are
Both are right in Britain, and Americans say "is".
在英国两个都对，美国人说 is。

everybody is, everybody are | everyone is, everyone are | everybody has, everybody have | everyone has, everyone have | everyone knows, everyone know | everybody knows, everybody know
After "everybody" and "everyone", the verb is as for one person: "Everybody knows it."
everybody 和 everyone 后面，动词用单数形式：Everybody knows it.

been, gone | have been, have gone
"She has gone to Rome" means that she is there now, and "She has been to Rome" that she is back.
She has gone to Rome 是人还在那里，She has been to Rome 是去过、已经回来了。

on foot, by foot
It's "on foot", but "by car" and "by bus".
步行是 on foot，但开车、坐公交用 by car、by bus。

make a question, ask a question | *make a question, ask
It's "ask a question": "Can I ask you a question?"
应该说 ask a question：Can I ask you a question?

make a decision, take a decision | make, take a decision | take, make a decision | *do a decision, make a decision
"Make a decision" is right everywhere, and the British also say "take".
make a decision 到处都对，英国人也说 take。

can, could
Both are right for a question, and "could" is more polite: "Could you help me?"
提问时两个都对，could 更礼貌：Could you help me?

can, may
Both are right, and "may" is more formal: "May I come in?"
两个都对，may 更正式：May I come in?

news is, news are | news, is, are
It's "the news is", though the word ends in "s": "The news is good."
虽然以 s 结尾，还是说 the news is：The news is good.

on holiday, in holiday | on vacation, in vacation | on holidays, in holidays
It's "on holiday": "I'm on holiday in Spain."
应该说 on holiday：I'm on holiday in Spain.

on the phone, at the phone | on the phone, in the phone
It's "on the phone": "She's on the phone."
应该说 on the phone：She's on the phone.

by car, with car | by car, with the car | by bus, with the bus | by bus, with bus | by train, with the train
You go "by car", "by bus" or "by train", without "the".
乘车说 by car、by bus、by train，不加 the。

thanks, for, by | thank you, for, by
It's "thanks for": "Thanks for your help."
应该说 thanks for：Thanks for your help.

capital letters, small letters | monday, big letter | monday, capital letter
Write "I", names, days and months with a capital letter: "On Monday I saw Anna."
I、人名、星期和月份的首字母要大写：On Monday I saw Anna.

been to, been in
"I have been to Paris" means that you went there and came back.
I have been to Paris 是去过又回来了。
"I have been in Paris since Monday" means that you are still there.
I have been in Paris since Monday 是现在还在那里。

i'm living, i've lived | live, have lived | am, have been | i'm, i've been | work, have worked | learn, have learned | know, have known
With "since" and "for", say "I have lived", because it goes on until now: "I have lived here for two years."
有 since 或 for 时说 I have lived，因为持续到现在：I have lived here for two years.

a lot, a lot of | *a lot work, a lot of work
Before a thing, say "a lot of": "a lot of work".
后面有名词时说 a lot of：a lot of work。

to school, to the school | to work, to the work | to bed, to the bed
You go "to school", "to work" and "to bed", without "the".
上学、上班、上床睡觉说 to school、to work、to bed，不加 the。

play piano, play the piano | play guitar, play the guitar | play football, play the football
You "play the piano", but you "play football", without "the".
弹钢琴说 play the piano，踢足球说 play football，不加 the。

good night, good evening
Say "good evening" when you arrive, and "good night" when you leave or go to bed.
晚上见面时说 good evening，告别或睡觉前说 good night。

*have hunger, hungry | *have cold, am cold | *have cold, i'm cold | *have hot, am hot | *have hot, i'm hot | *have thirst, thirsty | *have fear, afraid
English says it with "am": "I'm hungry", "I'm cold" and "I'm afraid".
英语用 am 来说：I'm hungry，I'm cold，I'm afraid。

*strong rain, heavy rain | *heavy coffee, strong coffee
Rain is "heavy", and coffee is "strong".
雨大说 heavy，咖啡浓说 strong。

*in tv, on tv | *in the tv, on tv | *in the radio, on the radio | *in internet, on the internet | *in the internet, on the internet
It's "on TV", "on the radio" and "on the internet".
应该说 on TV，on the radio，on the internet。

*after my opinion, in my opinion | *on my opinion, in my opinion
It's "in my opinion": "In my opinion, it's too expensive."
应该说 in my opinion：In my opinion, it's too expensive.

in the street, on the street
Both are right: the British say "in the street", and Americans "on the street".
两个都对：英国人说 in the street，美国人说 on the street。

neither do i, me neither | so do i, me too
Both are right, and the one with "me" is for friends.
两个都对，带 me 的说法用于朋友之间。

always i, i always | *i eat always, i always eat | *i go always, i always go
"Always" stands before the verb: "I always eat at seven."
always 放在动词前面：I always eat at seven.

burnt, burned | dreamt, dreamed | leant, leaned | smelt, smelled | spelt, spelled | spilt, spilled | spoilt, spoiled
Both are right, and Americans usually write the one with "-ed".
两个都对，美国人一般写带 ed 的那个。

make a presentation, give a presentation | hold a presentation, give a presentation | make a presentation, hold a presentation | do a presentation, give a presentation | make a presentation, do a presentation | do a presentation, hold a presentation
The most usual is "give a presentation": "I gave a presentation yesterday."
最常说的是 give a presentation：I gave a presentation yesterday.

hold a speech, give a speech | hold a speech, make a speech | make a speech, give a speech | do a speech, give a speech
Say "give a speech" or "make a speech": "The boss gave a short speech."
可以说 give a speech 或 make a speech：The boss gave a short speech.

*make a break, take a break | make a break, have a break | make a pause, take a break | do a break, take a break | take a break, have a break
When you rest from work, say "take a break" or "have a break".
休息一下，说 take a break 或 have a break。

make an exam, take an exam | do an exam, take an exam | write an exam, take an exam | make a test, take a test | write a test, take a test | do a test, take a test | make an exam, do an exam
It's "take an exam" or "take a test": "I took my exam in June."
参加考试说 take an exam 或 take a test：I took my exam in June.

*do an appointment, make an appointment | take an appointment, make an appointment
It's "make an appointment": "I made an appointment with the dentist."
预约说 make an appointment：I made an appointment with the dentist.

make an experience, have an experience | do an experience, have an experience | make experiences, have experiences
It's "have an experience": "I had a bad experience with that shop."
经历某事说 have an experience：I had a bad experience with that shop.

*do coffee, make coffee | *do a coffee, make a coffee | do a cake, make a cake | do breakfast, make breakfast | do dinner, make dinner | do lunch, make lunch | do tea, make tea
Food and drinks are "made": "Can you make some coffee?"
做吃的、喝的用 make：Can you make some coffee?

*make shopping, go shopping | do shopping, go shopping | make shopping, do shopping | make the shopping, do the shopping | do the shopping, go shopping
You "go shopping", or you "do the shopping" when you buy food.
逛街买东西说 go shopping，买菜说 do the shopping。

*make the dishes, do the dishes | *make the laundry, do the laundry | *make the housework, do the housework | *make housework, do housework | make the washing-up, do the washing-up | *make exercise, do exercise | *make yoga, do yoga | *make exercises, do exercises | make business, do business
It's "do": "I do the dishes, and my brother does the laundry."
应该用 do：I do the dishes, and my brother does the laundry.

*do the bed, make the bed | *do my bed, make my bed
It's "make the bed": "I make my bed every morning."
铺床说 make the bed：I make my bed every morning.

*make a favour, do a favour | *make me a favour, do me a favour | make a favor, do a favor | make me a favor, do me a favor
It's "do somebody a favour": "Can you do me a favour?"
帮忙说 do somebody a favour：Can you do me a favour?

*do a phone call, make a phone call | do a call, make a call | *do a noise, make a noise | *do money, make money | *do friends, make friends | do a plan, make a plan | do a list, make a list | do a joke, make a joke
It's "make": "I made a phone call, and then I made a list."
应该用 make：I made a phone call, and then I made a list.

*make a walk, go for a walk | *do a walk, go for a walk | make a walk, take a walk | take a walk, go for a walk
Say "go for a walk" or "take a walk".
散步说 go for a walk 或 take a walk。

*say a joke, tell a joke | *say a lie, tell a lie | *say the truth, tell the truth | *speak the truth, tell the truth | *say a story, tell a story | say lies, tell lies
It's "tell": "He told a joke", "She told the truth".
应该用 tell：He told a joke，She told the truth。

*say me, tell me | *said me, told me | say me, say to me | said me, said to me | *say him, tell him | *say her, tell her | *tell to me, tell me | said to me, told me
Before a person, it's "tell", without "to": "She told me her name."
后面直接接人时用 tell，不加 to：She told me her name.
After "say", you need "to": "She said hello to me."
say 后面接人要加 to：She said hello to me.

*tell hello, say hello | tell goodbye, say goodbye | tell thank you, say thank you
It's "say" before such words: "Say hello to your mother."
这样的话前面用 say：Say hello to your mother.

*on the picture, in the picture | on the photo, in the photo | on the foto, in the photo | at the picture, in the picture
It's "in the picture" and "in the photo": "Who is the man in the photo?"
在图片里、照片里用 in：Who is the man in the photo?

*in the work, at work | in work, at work | *on work, at work | *at the work, at work | *on the work, at work
When you're in your office or shop, you're "at work".
在上班说 at work。

on the party, at the party | in the party, at the party | on a party, at a party | in a party, at a party
It's "at a party": "We met at a party."
在聚会上说 at a party：We met at a party.

on the beach, at the beach | in the beach, on the beach | in the beach, at the beach
Both "on the beach" and "at the beach" are right, but nobody says "in".
on the beach 和 at the beach 都对，但不用 in。

in the restaurant, at the restaurant | in a restaurant, at a restaurant
Both are right: "We met in a restaurant" and "We met at a restaurant".
两个都对：We met in a restaurant，We met at a restaurant。

*open the light, turn on the light | *open the light, switch on the light | *close the light, turn off the light | close the light, switch off the light | *open the tv, turn on the tv | *close the tv, turn off the tv | *open the light, turn the light on | close the light, turn the light off
You "turn on" and "turn off" a light or a TV, and you "open" and "close" a door.
开关灯或电视用 turn on 和 turn off，开关门用 open 和 close。

*eat medicine, take medicine | *drink medicine, take medicine | eat a pill, take a pill | eat the medicine, take the medicine | drink the medicine, take the medicine
It's "take medicine": "Take this medicine after breakfast."
吃药说 take medicine：Take this medicine after breakfast.

eat soup, drink soup | eat a soup, drink a soup
You usually "eat" soup, with a spoon, and you "drink" it only from a cup.
用勺子喝汤说 eat soup，直接用杯子喝才说 drink。

*see a book, read a book | *look a book, read a book | watch a book, read a book
It's "read a book": "I read a book in the evening."
看书说 read a book：I read a book in the evening.

*in next week, next week | *on next week, next week | *in last week, last week | *on last week, last week | on next monday, next monday | on last monday, last monday | *in last year, last year | *in next year, next year | *at last night, last night | *in this morning, this morning | *in this week, this week
There's no "in" or "on" before "next", "last" and "this": "See you next week!"
next、last 和 this 前面不加 in 或 on：See you next week!

*today morning, this morning | *today evening, this evening | *today afternoon, this afternoon | *today night, tonight | this night, tonight
It's "this morning", "this afternoon", "this evening" and "tonight".
今天早上、下午、晚上说 this morning、this afternoon、this evening 和 tonight。

*yesterday night, last night | yesterday evening, last night | yesterday night, yesterday evening
It's "last night": "I slept well last night."
昨晚说 last night：I slept well last night.

excuse me, sorry | pardon, sorry | excuse me, i'm sorry
Say "excuse me" before you ask a stranger something, and "sorry" when you did something wrong.
向陌生人打听之前说 excuse me，做错了事说 sorry。

nice to meet you, nice to see you
Say "nice to meet you" the first time, and "nice to see you" later.
第一次见面说 nice to meet you，以后见面说 nice to see you。

i want, i would like | i want, i'd like | want, would like | give me, i would like | give me, i'd like | give me, can i have | give me, could i have | i want, can i have | i want, could i have
"I would like" is more polite than "I want": "I'd like a coffee, please."
I would like 比 I want 更礼貌：I'd like a coffee, please.

what you want, what would you like | what do you want, what would you like | what you want, what do you want
To a customer or a guest, say "What would you like?"
对顾客或客人说 What would you like?

*how much costs, how much does | how much cost, how much does | how much costs, how much is | how much it costs, how much does it cost
It's "How much does it cost?"
应该说 How much does it cost?

how do you call, what do you call | how do you call, how do you say | *how is it called, what is it called | *how does it call, what is it called
For a thing, ask "What do you call this in English?"
问一样东西叫什么，说 What do you call this in English?

since when, how long
Both are right, and "how long" is more usual: "How long have you lived here?"
两个都对，更常说 how long：How long have you lived here?

until, to | till, to | from, until
Both are right after "from": "from nine to five" and "from nine until five".
在 from 后面两个都对：from nine to five，from nine until five。

in two days, after two days | in two weeks, after two weeks | in an hour, after an hour | in a week, after a week | in two hours, after two hours
Counted from now, it's "in": "I'll be back in an hour."
从现在算起用 in：I'll be back in an hour.

shout, at, to
You "shout at" somebody because you're angry, and "shout to" somebody who is far away: "My boss shouted at me."
生气地吼人用 shout at，对远处的人喊用 shout to：My boss shouted at me。

smile, at, to
It's "smile at": "She smiled at me."
对人微笑用 smile at：She smiled at me。

difference, at, to | go, at, to | come, at, to | walk, at, to | drive, at, to | school, at, to
"At" tells where something is, and "to" where it goes: "I'm at school" and "I go to school".
at 说在哪里，to 说去哪里：I'm at school，I go to school。

in, into
"In" tells where something is, and "into" that it goes inside: "She went into the kitchen, and now she's in the kitchen."
in 是在里面，into 是进到里面：She went into the kitchen, and now she's in the kitchen.

so, very
Both make a word stronger, and "so" shows more feeling: "It's so nice to see you!"
都加强语气，so 更有感情：It's so nice to see you!

the, germany | the, france | the, italy | the, spain | the, china | the, japan | the, turkey | the, poland | the, england | the, russia | the, brazil | the, india | the, country | *in the germany, in germany | *in the italy, in italy | *in the spain, in spain | *in the china, in china | *in the france, in france
Most countries have no "the": "Germany", "China", but "the USA" and "the UK".
大多数国家名前不加 the：Germany，China；但要说 the USA 和 the UK。

the, breakfast | the, lunch | the, dinner | the breakfast, breakfast | the lunch, lunch | the dinner, dinner
There's usually no "the" before a meal: "I have breakfast at seven."
三餐前一般不加 the：I have breakfast at seven.

the, monday | the, sunday | the, friday | the, saturday | on the monday, on monday | on the sunday, on sunday
There's usually no "the" before days and months: "on Monday", "in May".
星期和月份前一般不加 the：on Monday，in May。

how to say, how do you say | how to say, how do i say | how to call, what do you call
A question is "How do you say this?", and "how to say it" is only a part of a sentence.
提问时说 How do you say this?，how to say it 只是句子的一部分。

married, married with | get married, marry | *marry with, marry | marry with, marry to
You "marry" a person, without "with", and then you're "married to" that person.
和某人结婚直接说 marry，不加 with；结婚以后是 married to。

hear from, hear of | hear about, hear of | hear of, hear from
You "hear from" a person who writes or calls, and you "hear of" something when you learn that it exists.
收到某人的消息用 hear from，听说有某样东西用 hear of。

look for, look after | search, look for | search, search for | look for, find | look for, search
You "look for" a thing that you can't find, and you "look after" a child or a pet.
找东西用 look for，照顾孩子或宠物用 look after。
"Search for" means the same as "look for", and is less usual when we speak.
search for 和 look for 意思一样，口语里不太常说。

*want that you, want you to | *want that he, want him to | *want that she, want her to | *want that they, want them to | *want that i, want me to
After "want" come the person and "to": "I want you to help me."
want 后面先说人，再加 to：I want you to help me.

*since two years, for two years
For how long, say "for": "I have lived here for two years."
说持续了多久用 for：I have lived here for two years.

*am born, was born | *i'm born, i was born | *is born, was born
It's "I was born": "I was born in May."
应该说 I was born：I was born in May.

fill out, fill in
Both are right for a form: "fill in" is more British, and "fill out" is American.
填表两个都对：fill in 多用于英国，fill out 是美国说法。

*she told that, she said that | *he told that, he said that | *i told that, i said that | *they told that, they said that
After "tell" comes a person: "She told me that she was ill."
tell 后面要有人：She told me that she was ill.
Without a person, it's "say": "She said that she was ill."
不提对谁说时用 say：She said that she was ill.

*borrow me, lend me
It's "lend me": "Can you lend me a pen?"
应该说 lend me：Can you lend me a pen?

am, is | am, are
Say "I am", "you are" and "he is".
应该说 I am、you are、he is。

in the moment, at the moment | *in this moment, at the moment | *on the moment, at the moment
For "now", say "at the moment": "I'm busy at the moment."
表示现在，说 at the moment：I'm busy at the moment.

by phone, on the phone | by telephone, on the phone
You order something "by phone", and while you talk you are "on the phone".
电话订购说 by phone，正在通话说 on the phone。

thank you for your help, thanks for your help | thank you for your help, thanks for help | thank you for help, thank you for your help | thanks for help, thanks for your help
Say "Thank you for your help", or "Thanks for your help" to friends.
可以说 Thank you for your help，对朋友说 Thanks for your help。

in the kitchen, at the kitchen | in the room, at the room | in the bathroom, at the bathroom | in the bedroom, at the bedroom
For a room, say "in": "She's in the kitchen."
在房间里用 in：She's in the kitchen.

do you have, have you
Say "Do you have a car?"
可以说 Do you have a car?
The British also say "Have you got a car?"
英国人也说 Have you got a car?

*haven't a car, don't have a car | *haven't a, don't have a | *haven't time, don't have time | *haven't money, don't have money
Say "I don't have a car", or "I haven't got a car" in Britain.
可以说 I don't have a car，英国也说 I haven't got a car。
`;
