/**
 * What the coach can explain: a word or a phrase, its meaning in easy English, and the Chinese for it. The sense that people
 * mean first comes first. Forms such as "argued" need no line; "my" and "somebody's" in a phrase stand for each other.
 */
export const meanings = `
a couple of | two, or a few | 两三个，几个
a good deal | much, or a lot | 很多
a great deal | much, or a lot | 很多
a piece of advice | one thing that somebody tells you to help you | 一条建议
ability | the skill that you need to do something | 能力
able | good enough or strong enough to do something | 能够的
aboard | on a ship, a plane, a train or a bus | 在船（飞机、车）上
about to | going to do something very soon | 正要，即将
above | higher than something | 在……上方
abroad | in or to another country | 在国外，到国外
absent | not at school or work when you should be there | 缺席的
absolutely | in every way, or a strong way to say yes | 完全地；当然
absorbed | so interested in something that you notice nothing else | 全神贯注的
accent | the way people from one place say their words | 口音
accept | to say yes to something that somebody gives you | 接受
accident | something bad that nobody wanted, for example on the road | 事故
accommodation | a place to live or stay, like a room in a hotel | 住处
according | “according to Tom” means: as Tom says | 根据，据……所说
according to | as somebody says or writes | 根据，据……所说
account | your own place at a bank or on a website | 账户，账号
accountant | a person who checks the money of a company | 会计
accurate | right in every way, with no mistakes | 准确的
ache | a bad feeling in one part of your body, like your back | 疼痛
achieve | to do something good after a lot of hard work | 实现，达到
achievement | something good that you did after a lot of hard work | 成就
achoo | the noise that you make through your nose with a cold | 阿嚏
across | from one side to the other | 横过，穿过
act | to do something, or to play a person in a film | 行动；表演
action | something that somebody does | 行动
active | always moving and doing things | 活跃的
activity | something that you do, often for fun | 活动
actor | a person who plays somebody in a film | 演员
actress | a woman who plays somebody in a film | 女演员
actual | real, not just an idea or a plan | 实际的
actually | really, when people may think something different | 其实，实际上
ad | a picture or short film that wants to sell you something | 广告
adapt | to change because you are in a new situation | 适应
add | to put one more thing with the others | 添加，加上
address | the number, street and city where somebody lives | 地址
adjective | a word like “big” or “happy” that says what something is like | 形容词
admire | to think that somebody is great | 钦佩
admit | to say that yes, you did something wrong | 承认
ado | trouble or talk about something, mostly for nothing | 忙乱，麻烦
adopt | to take another person's child into your family as your own | 收养
adorable | very sweet and easy to love, like a baby cat | 可爱的
adult | a man or a woman, not a child | 成年人
advance | a move forward; “in advance” means before something happens | 前进；提前
advantage | something good that makes things easier for you | 优势，优点
adventure | an exciting time with new and maybe dangerous things | 冒险，奇遇
adverb | a word like “slowly” that says how, when or where | 副词
advert | a picture or short film that wants to sell you something | 广告
advertisement | a picture or short film that wants to sell you something | 广告
advertising | the work of making people want to buy things | 广告宣传，广告业
advice | what you say to help somebody with a problem | 建议
advise | to tell somebody what you think they should do | 建议，劝告
adviser | a person who tells others what would be good to do | 顾问
advocate | a person who speaks for somebody or for an idea | 拥护者
aeroplane | a plane, the machine that flies | 飞机
affair | secret love, when one of the two is married to another person | 婚外情
affect | to make somebody or something change | 影响
affectation | something that people only do because they want to look special | 做作
affectionate | showing that you love or like somebody | 深情的
afford | to have enough money for something | 买得起
afloat | on the water, not under it | 漂浮着
afraid | feeling that something bad can happen | 害怕的
afresh | again, from the beginning | 重新
after all | in the end, or when you think about everything | 终究；毕竟
after you | you can go first | 您先请
afterwards | later, when something else is finished | 后来，之后
again and again | many, many times | 一再，反复地
against | not for an idea, or playing the other team | 反对；对抗
age | the number of years that somebody has lived | 年龄
aged | having this number of years: “aged seven” | ……岁的
agency | an office that does a job for other people, for example finds them a flat | 代理公司，中介
agenda | a list of what people will talk about in a meeting | 议程
ago | before now, in the past | 以前
agree | to think the same as another person | 同意
agreement | a plan that both sides say yes to | 协议
ahead | in front of you, or in the future | 在前面；将来
ahoy | a word that people shout from one ship to another | 喂！（水手打招呼的喊声）
aim | the thing that you want to do or get, or to point at something | 目标；瞄准
air | what goes into your body through your nose, and what birds fly in | 空气
air conditioning | a machine that makes a room cool in summer | 空调
airborne | in the air, flying | 在空中的
airline | a company that takes people to other places by plane | 航空公司
airport | the place where planes come and go | 机场
aisle | the way between the seats on a plane | 过道
alarm | a loud noise that wakes you up or tells you about danger | 闹钟；警报
alcohol | what is in beer and wine, and makes people drunk | 酒精
alder | a tree that grows near water | 桤木
alert | awake and ready to see and hear everything | 警觉的
alike | almost the same | 相像的
alive | still in this world, not dead | 活着的
all of a sudden | very quickly, when nobody thinks it will happen | 突然
all over | in every part of a place, or finished | 到处；结束了
all right | OK, good enough, or not ill | 还可以的；没事的
all the time | always, or very often | 一直，总是
allergic | getting ill from some foods, animals or plants | 过敏的
allergy | an illness that you get from some foods, animals or plants | 过敏
allow | to say that somebody can do something | 允许
allowed | OK to do, because no rule says no | 被允许的
almond | a flat, light brown nut | 杏仁
almost | very near, but not all the way | 几乎，差不多
alone | without other people | 独自
along | from one end of a street or river to the other | 沿着
aloud | so that other people can hear you | 出声地
alphabet | all the letters from A to Z | 字母表
already | before now, maybe sooner than you thought | 已经
alright | OK, good enough, or not ill | 还可以的；没事的
also | too, not only the other thing | 也
although | this is true, but the other thing is true too | 虽然，尽管
altogether | with everything counted, or in every way | 总共；完全
amazed | very, very surprised | 大为惊奇的
amazing | so good that it is a big surprise | 令人惊奇的，了不起的
ambition | something big that you want to do in your life | 抱负
ambitious | wanting very much to do great things in life | 有抱负的
ambulance | the car that takes very ill people to hospital | 救护车
among | in the middle of a group of people or things | 在……之中
amount | how much there is of something | 数量
amuse | to make somebody smile or laugh | 逗乐
amused | thinking that something is funny | 觉得好笑的
amusing | making you laugh or smile | 好笑的，有趣的
ancestor | a person in your family who lived long before you | 祖先
ancient | very, very old, from long ago | 古老的
anger | what you feel when somebody does something bad to you | 愤怒
angry | feeling bad and wanting to shout at somebody | 生气的
ankle | the part of your body between your foot and your leg | 脚踝
anniversary | a day to remember something important from years before | 周年纪念日
announce | to tell many people some important news | 宣布
announcement | important news that many people hear at the same time | 通知，公告
annoy | to make somebody a little angry | 使恼火
annoyed | a little angry | 恼火的
annoying | making you a little angry | 烦人的
ant | a very small insect that lives and works in big groups | 蚂蚁
anxiety | the bad feeling that something may go wrong | 焦虑
anxious | afraid that something bad will happen | 焦虑的
any more | with “not”: it was true before, but now it isn't | （不）再
anybody | one person or another, it isn't important who | 任何人
anymore | with “not”: it was true before, but now it isn't | （不）再
anyone | a person, and it isn't important who | 任何人
anything | one thing or another, it isn't important what | 任何事物
anything else | do you want more than this | 还要别的吗
anyway | it's true, but that changes nothing | 反正，无论如何
anywhere | in one place or another, it isn't important where | 任何地方
apart | not together, but with some space between | 分开
apart from | but not this person or thing | 除了……之外
apartment | a home in a big building, called a flat in Britain | 公寓
apologise | to say that you are sorry | 道歉
apologize | to say that you are sorry | 道歉
apology | words that say you are sorry | 道歉
apostrophe | the small high line in “don't” and “Tom's” | 撇号
app | something on your phone for maps, music or games | 应用程序
apparently | I heard that it's true, but I'm not sure | 据说，看来
appear | to come to a place where people can see you | 出现
appearance | how somebody or something looks | 外貌，外观
appetite | the feeling that you want to eat | 胃口
applause | the noise that people make with their hands after a good show | 掌声
applicant | a person who would like to get a job | 申请人，求职者
apply | to write and ask for a job or a school place | 申请
appointment | a time to see somebody, like a doctor | 预约
appreciate | to see that something is good and feel thanks for it | 感激；欣赏
apprentice | a young person who learns a job by doing it | 学徒
approach | to come nearer to somebody or something | 接近
appropriate | right for the place, the time and the people | 合适的
approximately | a little more or less than this number | 大约
apricot | a small, soft, orange fruit with a stone inside | 杏
April | the fourth month of the year | 四月
apron | you wear it over your clothes when you cook | 围裙
area | a part of a town, a country or the world | 地区
argue | to talk angrily with somebody who thinks something different, or to say why you think so | 争吵；主张
argument | an angry talk between people who think different things | 争吵，争论
army | all the soldiers of a country | 军队
around | on all sides of something, or in a circle | 在周围，围绕
arrange | to plan something, like a meeting or a party | 安排
arrangement | a plan that people have made together | 安排
arrival | the time when somebody or something comes to a place | 到达
arrive | to come to a place at the end of a trip | 到达
art | pictures, music and other beautiful things that people make | 艺术
article | a text in a newspaper, or the words “a” and “the” | 文章；冠词
artificial | made by people, not from nature | 人造的，人工的
artist | a person who makes pictures or other beautiful things | 艺术家
as far as I know | I think so, but maybe it isn't true | 据我所知
as long as | if, and only if | 只要
as soon as | right when, not a minute later | 一……就……
as soon as possible | as early as you can | 尽快
as well | too, like the other one | 也
as well as | and also, together with | 以及，和
asap | as soon as possible, so with no waiting | 尽快
ashamed | feeling bad because you did something wrong | 羞愧的
ashtray | a small plate for the ends of cigarettes | 烟灰缸
ask for | to say that you want something | 要，请求
ask out | to invite somebody you like to dinner or a film | 约……出去
asleep | resting with your eyes closed, maybe in a dream | 睡着的
assist | to help, as a word for serious texts | 协助
assistant | a person who helps somebody at work | 助理
assume | to think that something is true without asking | 假定，以为
astonishing | very surprising | 惊人的
astronaut | a person who flies into space | 宇航员
at all | with “not”: not even a little | 一点也（不）
at any rate | this is true, even if the other thing isn't | 无论如何
at first | in the beginning, but maybe not later | 起初
at last | in the end, after a long time | 终于
at least | this number or more | 至少
at once | now, without waiting | 立刻
at the mercy of | not able to do anything against somebody or something | 任由……摆布
ate | had some food, the past of “eat” | 吃（过去式）
athlete | a person who is very good at sport, like running | 运动员
atm | a machine in the street that gives you money with your card | 自动取款机
atmosphere | the feeling in a place, like a restaurant or a party | 气氛
attach | to put one thing on another, or a file in an email | 附上，系上
attachment | a file or photo that you send with an email | 附件
attack | to start to fight or hurt somebody | 攻击
attempt | to try to do something difficult | 尝试，试图
attend | to go to a class, a meeting or a party | 出席，参加
attention | what you give when you listen or look carefully | 注意，注意力
attic | the room right under the roof | 阁楼
attitude | how you think and feel about something | 态度
attract | to make people like something and come to it | 吸引
attractive | very nice to look at | 有吸引力的，好看的
aubergine | a long, purple vegetable, called eggplant in America | 茄子
audience | the people who watch a show or listen to a concert | 观众，听众
August | the eighth month of the year | 八月
aunt | the sister of your mother or father | 姑姑，姨妈
author | a person who writes books | 作者
autumn | the time of year after summer and before winter | 秋天
available | free, or ready for you to use or buy | 可用的；有空的
average | in the middle, not very good and not very bad | 一般的，平均的
avoid | to stay away from something, or not do it | 避免，避开
awake | not sleeping, with your eyes open | 醒着的
award | something that you get because you did very well | 奖，奖项
aware | knowing that something is there or is happening | 意识到的
away | not here, or not at home | 离开，不在
awesome | very, very good, so that you say wow | 很棒的
awful | very, very bad | 糟糕的
awkward | not easy, like when nobody knows what to say | 尴尬的
axe | a heavy thing that you cut trees down with | 斧头
babysitter | a person who looks after a child while the parents are out | 临时保姆
back up | to copy your files so that you don't lose them, or to drive back | 备份；倒车
background | what is behind the people in a photo, or your family and school | 背景
backlog | the work that should have been done before now | 积压的工作
backpack | a school or travel bag that leaves your hands free | 双肩背包
backwards | to the place behind you, or from end to beginning | 向后；倒着
bacon | thin pieces of salty meat from a pig, often fried for breakfast | 培根
bacteria | living things so small that you can't see them | 细菌
bacterium | a living thing so small that you can't see it | 细菌
badly | not well, or very much | 差，糟糕地；非常
baggage | all the things that you carry on a trip | 行李
bake | to make bread or cakes in a hot oven | 烘烤
baker | a person who makes and sells bread | 面包师
bakery | a shop that makes and sells bread | 面包店
balance | what you need so that you don't fall off a bike | 平衡
balcony | a place outside your flat where you can sit, high up | 阳台
bald | with no hair on the head | 秃头的
ball | a round thing that you throw or kick | 球
ballroom | a very big room for dancing | 舞厅
ban | to say that nobody can do something | 禁止
band | a group of people who play music together | 乐队
bandage | a long white thing that you put around a cut | 绷带
bandwagon | what many people suddenly do or like | 潮流，风头
bank statement | a paper that shows what came into your account and what went out | 银行对账单
bar | a place where people have drinks, or a long piece of gold or chocolate | 酒吧；条，块
barbecue | a meal that you cook outside over a fire | 烧烤
barber | a person who cuts men's hair | 理发师
bare | with no clothes, or with nothing on it | 裸露的，光秃秃的
bareheaded | without a hat | 没戴帽子的
barely | almost not, but still a little | 勉强，几乎不
bargain | something good that you buy for very little money | 便宜货
bark | to make a loud noise, like a dog | （狗）叫
barn | a big building where a farmer keeps animals or dry grass | 谷仓
base | the lowest part of something, or the place where it starts | 底部；基础
basement | the floor of a house that is lower than the street | 地下室
basic | simple, and what you need first | 基本的
basically | in a few simple words, or in the most important ways | 基本上
basics | the easy and important things that you learn first | 基础知识
basket | something open to carry your food in when you shop | 篮子
bat | a small animal that flies at night, or wood to hit a ball | 蝙蝠；球棒
bath | a long thing full of water where you sit and wash | 浴缸
bathtub | you fill it with water and sit in it to wash | 浴缸
battery | the part of a phone that keeps it on all day | 电池
battle | a big fight, often in a war | 战斗，战役
bay | a place where the sea comes into the land | 海湾
bcc | people who get your email, but the others don't see that | 密送
be able to | can, because you know how or have the time | 能够
be about to | to start something in the next minute | 正要，即将
be careful | look and think, so that nothing bad happens | 小心
be into | to like something a lot | 很喜欢
be on a diet | to eat less because you want to be thinner | 节食
be supposed to | should, because it is the plan or the rule | 应该
be used to | to find something normal, because it isn't new for you | 习惯于
beach | the place next to the sea where people lie in the sun | 海滩
bean | a small vegetable, or the thing that coffee is made from | 豆，豆子
bear | a big, strong animal with a lot of hair, or to live with something bad | 熊；忍受
beard | the hair on a man's face, under his mouth | 胡子
beast | a big or dangerous animal | 野兽
beat | to win against somebody, or to hit somebody many times | 打败；打
beauty | what makes somebody or something very nice to look at | 美，美丽
became | started to be, the past of “become” | 变成（过去式）
because of | this thing is why it happened | 因为，由于
become | to start to be something new | 变成，成为
bee | a small yellow and black animal that flies to flowers | 蜜蜂
beef | meat from a cow | 牛肉
beer | a yellow or brown drink with alcohol | 啤酒
beeswax | the soft yellow material that bees make | 蜂蜡
beg | to ask for something again and again, because you need it | 恳求，乞求
began | started, the past of “begin” | 开始（过去式）
beginner | a person who is just starting to learn something | 初学者
beginning | the first part of something | 开始，开头
begun | started, the form of “begin” after “have” | 开始（过去分词）
behave | to do things in a good or bad way | 表现
behavior | how you do things when other people are there | 行为
behaviour | how you do things when other people are there | 行为
behind | at the back of something | 在……后面
believe | to think that something is true | 相信
bell | a thing that makes a noise at the door or at school | 铃，钟
belly | the part of your body where your food goes | 肚子
belong | to be somebody's own thing | 属于
below | under something, or lower than it | 在……下面
belt | a long thing that you wear around your trousers | 腰带
bench | a long seat for two or more people, often in a park | 长椅
bend | to move your body down, or a place where the road isn't straight | 弯腰；弯道
beneath | under | 在……下面
benefit | something good that you get from doing something | 好处，益处
beside | next to somebody or something | 在……旁边
besides | and there is one more thing | 而且，此外
best before | on food, good to eat until this day | 在此日期前食用最佳
best regards | polite words at the end of an email, before your name | 此致敬礼
bet | to play for money, or to be almost sure | 打赌；敢说
betray | to do something very bad to a friend who believes in you | 背叛
between | in the middle of two things or people | 在……之间
beyond | on the other side of something, or more than it | 在……那边；超出
bib | a cloth under a baby's chin for the time of a meal | 围嘴
big deal | something very important | 大事，了不起的事
bilingual | speaking two languages very well | 双语的
bill | a paper that says how much you must pay | 账单
billion | the number 1,000,000,000 | 十亿
bin | the place for old paper and other things you don't want | 垃圾桶
biography | the story of a person's life | 传记
biologist | a person who studies plants and animals | 生物学家
birth | the moment when a baby is born | 出生
biscuit | a small, dry, sweet thing to eat, called cookie in America | 饼干
bit | a small piece, or a little | 一点，小块
bite | to cut something with your teeth | 咬
bitter | not sweet at all, like strong black coffee | 苦的
blame | to say that somebody did the bad thing | 责怪
blamelessness | having done nothing wrong | 清白
blanket | a warm thing that you put over you in bed | 毯子
blast | a sudden strong wind, or a lot of fun | 疾风；痛快的一场
bleed | to have something red come out of a cut | 流血
blender | a kitchen machine that makes fruit or soup smooth | 搅拌机
bless | what a priest does when he asks God to look after somebody | 保佑
bless you | what you say to somebody after a loud “achoo” | 保佑你（对打喷嚏的人说）
blind | not able to see | 失明的
bliss | very great happiness | 极大的幸福
block | to stand in the way, so that nothing can come through | 堵住，阻挡
bloke | a man, in friendly British English | 家伙，男人
blonde | with yellow hair | 金发的
blood | something like red water inside your body | 血
bloom | to have open flowers | 开花
blow | to push air out of your mouth | 吹
blow up | to break with fire and a very loud noise, or to fill something with air | 爆炸，炸毁；给……充气
blueberry | a small, round, blue fruit | 蓝莓
board | what a teacher writes on in class, or to get on a plane | 黑板；登机
boarding pass | the paper that you show before you get on a plane | 登机牌
boil | to make water very, very hot, or to cook in it | 煮沸；煮
bold | not afraid to do or say things | 大胆的
bomb | a thing in a war that breaks houses and kills people | 炸弹
bone | a hard white part inside your body | 骨头
bonus | extra money from your boss for good work | 奖金
book | a thing that you read, or to ask for a hotel room | 书；预订
bookcase | a piece of furniture for books | 书柜
booking | a room, seat or table that waits for you | 预订
bookseller | a person who sells books | 书商
bookshop | a shop that sells books | 书店
boost | to make something better or stronger | 促进，提升
boot | a big, strong shoe for rain, snow or walking | 靴子
border | the line between two countries | 边界，国界
bore | to talk so long that people want to sleep | 使厌烦
bored | not happy because you have nothing interesting to do | 无聊的，厌倦的
boredom | the feeling when you have nothing interesting to do | 无聊，厌倦
boring | not interesting at all | 无聊的，乏味的
born | starting your life, like a new baby | 出生的
borrow | to take something and give it back later | 借，借入
borrower | a person who takes something and gives it back later | 借用人
boss | the person who tells you what to do at work | 老板
botanist | a person who studies plants | 植物学家
both | the two of them, not only one | 两者都
bother | to make somebody a little angry, or stop them working | 打扰，烦扰
bottom | the lowest part of something | 底部
bought | paid for and took, the past of “buy” | 买（过去式）
boulder | a very big, round stone | 巨石
bounce | to come back from the floor or a wall, like a ball | 弹回
bouquet | flowers that are tied together, often as a present | 花束
bow | to bend your head or body to be polite | 鞠躬
bowl | a round dish for soup or rice | 碗
boyfriend | a man or boy that somebody is in love with | 男朋友
bra | underwear for a woman's breasts | 胸罩
bracelet | a pretty ring or chain that you wear around your arm | 手镯，手链
brain | the part in your head that you think with | 大脑
brake | the thing that stops a car or a bike | 刹车
branch | an arm of a tree, or one shop of a big company | 树枝；分店
brand | the name that a company puts on its things | 品牌
brand new | just made, and never used before | 崭新的
brass | a yellow metal, for example for making bells | 黄铜
brave | not running away from dangerous or difficult things | 勇敢的
brb | be right back, so I'll come back to this chat in a minute | 马上回来
break | to make something go into pieces, or a short rest | 打破；休息
break a leg | good luck, said to somebody before a show | 祝你好运（演出前说）
break down | to stop working, like an old car | 出故障，抛锚
break the ice | to say something friendly, so that new people start to talk | 打破僵局
break up | to stop being boyfriend and girlfriend | 分手
breaker | a person who breaks something, for example secret codes | 破坏者；破译者
breast | one of the two soft parts on the front of a woman's body | 乳房
breath | the air that goes into your body and out again | 呼吸，气息
breathe | to take air into your body and let it out | 呼吸
breathless | without enough air to speak, because you ran, for example | 气喘吁吁的
breeze | a soft, light wind | 微风
brick | a hard red block from which houses are built | 砖
bride | a woman on the day when she gets married | 新娘
bridge | a road that goes over a river | 桥
brief | short, with few words or little time | 简短的，短暂的
briefly | for a short time, or in a few words | 短暂地，简短地
brigade | a big group of people in a war; the “fire brigade” comes when something is burning | 旅；队
bright | full of light, or clever | 明亮的；聪明的
brilliant | very, very good or very clever | 极好的；聪明的
bring | to come to a place with something or somebody | 带来
bring up | to take something to a higher floor, or to look after a child until it is an adult | 抚养，养大；拿上来
bristle | to be full of long, thin things that stand out | 插满，布满
broccoli | a green vegetable that looks like a little tree | 西兰花
brochure | a thin book with pictures that tells about a company or a trip | 宣传册
broke | the past of “break”, or without any money | 打破（过去式）；身无分文的
broken | in pieces, or not working | 破的，坏了的
broom | a long stick with a brush at the end to clean floors | 扫帚
broth | a thin soup | 清汤
brother-in-law | the husband of your sister, or the brother of your husband or wife | 姐夫，妹夫；丈夫或妻子的兄弟
brought | came with something, the past of “bring” | 带来（过去式）
browser | the program in which you see the pages of the internet | 浏览器
brrr | a sound that people make when they are cold | 呵……（冷得发抖的声音）
bruise | a blue or brown place on your body after a fall | 瘀伤
brunch | a meal that is breakfast and lunch at the same time | 早午餐
brush | a thing that you use for your hair or teeth | 刷子
btw | a short way to write “by the way” | 顺便说一下
bubble | a little ball of air in water | 气泡
bucket | something big and open to carry water in | 水桶
budget | how much money you can spend on something | 预算
buffet | a table full of food from which you take what you like | 自助餐
bug | a very small animal with six legs, or a computer mistake | 虫子；程序错误
build | to make a house, a road or a bridge | 建造
builder | a person who makes houses | 建筑工人
building | a house, an office, a school or something like that | 建筑物
built | made a house or a road, the past of “build” | 建造（过去式）
bulb | the round glass part of a lamp that gives light | 灯泡
bulge | a round part that stands out | 鼓起的部分
bull | a male cow | 公牛
bullet | the small thing that comes out of a gun | 子弹
bully | a person who hurts smaller people again and again | 欺负人的人，恶霸
bump | to hit something with your body because you didn't see it | 碰，撞
bump into | to meet somebody you know, without a plan, or to hit something while you walk | 偶然遇见；撞到
bun | a small, round piece of bread, often sweet | 小圆面包
burger | a round piece of hot meat in bread | 汉堡包
burn | to be on fire, or to hurt yourself with fire | 燃烧；烧伤
burnout | an ill and empty feeling after too much work | 过度劳累，倦怠
burst | to break open very quickly, often with a noise | 爆裂
bury | to put a dead person in the ground | 埋葬
bus stop | the place at the road where you wait for the bus | 公交车站
bush | a plant like a very small tree, or wild land, for example in Africa | 灌木；荒野
business | the work of buying and selling things, or a company | 生意；公司
businesslike | working well, and not losing time | 公事公办的，干练的
bust | to break something | 打破
busy | having a lot to do | 忙的
butcher | a person who cuts and sells meat | 肉店老板，屠夫
butterfly | a small animal with beautiful colours that flies to flowers | 蝴蝶
button | a small thing that closes your shirt or starts a machine | 纽扣；按钮
by accident | not because you wanted to do it | 意外地，偶然
by chance | with no plan, only luck | 碰巧
by heart | so well that you can say it without the book | 凭记忆，熟记
by mistake | not because you wanted to, but because you did it wrong | 错误地，误
by myself | alone, or without help | 独自
by the way | words before you start to talk about something new | 顺便说一下
bye | what you say when you leave somebody | 再见
cabbage | a big, round, green vegetable with many leaves | 卷心菜
cabin | a small house made of wood, or the inside of a plane | 小木屋；机舱
cable | the long, thin thing between a computer and the wall | 电线，线缆
cafeteria | a restaurant where you carry your food to the table yourself | 自助餐厅
caffeine | the thing in coffee and tea that stops you sleeping | 咖啡因
cage | a box with metal sticks in which an animal is kept | 笼子
calculate | to find an answer with numbers | 计算
calculator | a small machine that works with numbers | 计算器
calendar | a list of all the days and months of the year | 日历
call back | to phone somebody who phoned you before | 回电话
call in sick | to tell your boss that you're ill and can't come to work | 打电话请病假
call it a day | to stop working for today | 收工，到此为止
call off | to say that a plan will not happen | 取消
calm | quiet, and not angry or afraid | 平静的，冷静的
calm down | to stop being angry, afraid or excited | 冷静下来
camel | a big animal that carries people through the desert | 骆驼
camera | a thing that you take photos with | 相机
camp | to sleep outside on a holiday, for example in the mountains | 露营
campaign | a plan to make many people do or choose something | 宣传活动，运动
Can I have the bill | I would like to pay, in a restaurant | （餐厅里）请结账
Can I have the check | I would like to pay, as Americans say in a restaurant | （餐厅里）请结账
can i help you | what would you like, as people in a shop ask | 需要帮忙吗
can't stand | to hate somebody or something | 受不了
can't wait | to be very happy about something that will come soon | 迫不及待
canal | a river that people have made, for boats | 运河
cancel | to say that something planned will not happen | 取消
cancer | a very bad illness that can grow in any part of the body | 癌症
candle | a small light with fire, like on a birthday cake | 蜡烛
candy | small, sweet things to eat, called sweets in Britain | 糖果
cannot | is not able to | 不能
canoe | a long, thin, light boat | 独木舟
canteen | the place at work or at school where people eat lunch | 食堂
cap | a soft hat with a flat part over the eyes | 鸭舌帽
capable | able to do something well | 有能力的
capital | the city where the leaders of a country work, like Paris | 首都
capsaicin | the thing in some red vegetables that feels hot in your mouth | 辣椒素
captain | the person who leads a ship, a plane or a team | 船长，机长；队长
caption | the words below a picture or a film | 字幕，说明文字
car park | a place where you can leave your car | 停车场
caravan | a little house on wheels that a car pulls | 房车，拖车
card | a piece of thick paper with words or a picture on it | 卡片
cardboard | very thick, strong paper from which boxes are made | 硬纸板
cardigan | a warm piece of clothes with buttons, often of wool | 开襟毛衣
care | to think that somebody or something is important | 在乎，关心
career | the jobs that you have during your life | 职业生涯
careful | thinking about what you do, so that nothing goes wrong | 小心的
careless | not thinking about what you do, and so making mistakes | 粗心的
caretaker | a person who looks after a building | 看门人，管理员
caring | kind and always ready to help other people | 关心他人的，有爱心的
carousel | a big round thing at a fair; children ride on its horses | 旋转木马
carpenter | a person who makes things from wood | 木匠
carpet | a soft, warm thing that lies on the floor of a room | 地毯
carriage | one part of a train in which people sit | 车厢
carrot | a long orange vegetable | 胡萝卜
carry | to take something somewhere in your hands or on your back | 搬，拿，携带
carry on | to go on doing something, and not stop | 继续
cart | a thing with wheels that you push in a supermarket | 手推车
cartoon | a funny picture, or a film made from pictures | 漫画；动画片
case | a box or bag for your things, or a situation | 箱，盒；情况
cash | money in coins and paper, not on a card | 现金
cashier | the person in a shop who takes your money | 收银员
castle | a big, old, strong house where a king or a queen lived, for example | 城堡
casual | right for every day, like jeans and a T-shirt | 休闲的，随便的
catch | to stop a flying ball with your hands and hold it | 接住，抓住
catch a cold | to become a little ill, with a full nose | 感冒，着凉
catch up | to come to the same place as somebody in front of you | 赶上
catchy | easy to remember, like a good song | 朗朗上口的
caught | took something that was moving, the past of “catch” | 接住，抓住（过去式）
cauliflower | a big, round, white vegetable | 花椰菜
cause | to make something happen, usually something bad | 引起，导致
caution | being careful, so that nothing goes wrong | 谨慎
cautious | very careful, because something could go wrong | 谨慎的
cave | a big hole in a mountain | 洞穴
cc | people who get the same email, and everybody can see that | 抄送
cease | to stop | 停止
ceiling | the top of a room, above your head | 天花板
celebrate | to have a party or do something nice on a special day | 庆祝
celebration | a party or something nice on a special day | 庆祝活动
celebrity | a famous person, like a film star | 名人
cell | a very small part of your body, or a prison room | 细胞；牢房
cell phone | the thing that you carry to call and text people | 手机
cellar | the room under a house | 地下室，地窖
cent | a very small coin: a hundred of them make a euro or a dollar | 分（货币）
centimetre | a little less than the size of the end of your finger | 厘米
central | in the middle, or the most important | 中心的
centre | the middle of something | 中心
century | a hundred years | 世纪，百年
cereal | dry food that you eat with milk for breakfast | 早餐麦片
certain | very sure, with no questions left | 确信的，肯定的
certainly | of course, without any question | 当然，肯定
certificate | an important paper that says that you passed an exam | 证书
chain | many metal rings in a line, or many shops with one name | 链条；连锁店
chairman | the person who leads a meeting | 主席
chalk | a white stick with which teachers write on the board | 粉笔
challenge | something new and difficult that you try to do | 挑战
champion | the person or team that won against all the others | 冠军
chance | a good time to do something, or how possible something is | 机会；可能性
change one's mind | to think or plan something different from before | 改变主意
change your mind | to think or plan something different from before | 改变主意
changing room | the place in a shop where you can try on clothes | 试衣间
channel | a place on TV or the internet for shows or videos | 频道
chapter | one part of a book | （书的）章
character | what a person is like, or a person in a story | 性格；人物
charge | to ask for money, or to give a phone new power | 收费；充电
charger | the thing that gives your phone new power | 充电器
charity | a group that gets money to help poor or ill people | 慈善机构
charm | what makes people like you | 魅力
charming | so friendly and nice that everybody likes you | 迷人的
chart | a picture that shows facts or numbers | 图表
chase | to run after somebody because you want to catch them | 追赶
chat | a friendly talk about small things | 聊天，闲谈
chatter | to talk quickly about nothing important, or to make sounds like that | 喋喋不休
cheap | not costing much money | 便宜的
cheat | to break the rules because you want to win | 作弊，欺骗
check | to look again and see if something is right | 检查
check in | to say that you are here, at a hotel or airport | 办理入住（登机）手续
check out | to pay and leave a hotel, or to have a look at something | 退房；看一看
checkout | the place in a shop where you pay | 收银台
cheek | the soft part of your face next to your nose | 脸颊
cheeky | a little rude, but in a funny way | 调皮的，没大没小的
cheer | to shout because you are happy or like a team | 欢呼
cheer up | to become happier, or make somebody happier | 高兴起来；使振作
cheerful | happy, and showing it to everybody | 快乐的，开朗的
cheers | what people say before they drink, or thanks in Britain | 干杯；谢谢
chef | a person who cooks in a restaurant | 厨师
chemist | a person or shop that sells medicine in Britain | 药剂师；药店
cherry | a small, round, red fruit with a stone inside | 樱桃
chess | a game for two on a board with black and white squares | 国际象棋
chest | the front of your body, where your heart is | 胸部
chew | to break food in your mouth with your teeth | 嚼
chewy | needing a lot of work with your teeth before it's gone | 有嚼劲的
chief | the most important person in a group | 首领，主管
childhood | the first ten or twelve years of your life | 童年
childish | doing silly things, like a very young person | 幼稚的
chili | a small, often red vegetable that feels hot in your mouth | 辣椒
chill | to rest and do nothing special | 放松
chill out | to rest and stop being angry or excited | 放松，冷静
chilli | a small, often red vegetable that feels hot in your mouth | 辣椒
chilly | a little too cold | 凉飕飕的，寒冷的
chimney | the high part of a house where the fire's smoke goes out | 烟囱
chin | the part of your face under your mouth | 下巴
china | cups and plates that break easily | 瓷器
chips | long, hot potato pieces, or thin, cold ones in America | 薯条；薯片
choice | two or more things, and you can take one | 选择
choose | to take the thing that you want from two or more | 选择
chop | to cut food into small pieces | 切碎，剁
chopsticks | two long, thin things that many people in China and Japan eat with | 筷子
chore | a boring job at home, like washing the dishes | 家务活
chose | took the one you wanted, the past of “choose” | 选择（过去式）
chosen | taken as the best one, the form of “choose” after “have” | 选择（过去分词）
chuffed | very happy about something, in British English | 非常高兴的
church | a building where Christians go on Sunday | 教堂
cider | a drink that is made from apples, in Britain with alcohol | 苹果酒
cigarette | a thin white thing that people smoke | 香烟
cinema | a place where people go to watch films | 电影院
cipher | a secret way of writing | 密码
circle | something round, like the letter O | 圆，圆圈
circumstance | something in a situation that changes what you can do | 情况，环境
citizen | a person who belongs to a country and has its passport | 公民
claim | to say that something is true, or that it belongs to you | 声称；认领
clap | to make a noise with your two hands after a show | 鼓掌，拍手
clarity | being clear | 清晰
classmate | a boy or girl who has the same lessons as you | 同学
clay | heavy, wet earth that cups and plates are made of | 黏土
clear | easy to understand, hear or see | 清楚的
clearly | so that it is easy to understand, hear or see | 清楚地
clever | quick to learn and understand things | 聪明的
click | to press the button of a computer mouse | 点击
client | a person who pays for somebody's help or work | 客户
cliff | a high wall of stone next to the sea | 悬崖
climate | the weather that a place usually has | 气候
climate change | the world slowly getting hotter, year after year | 气候变化
climb | to go up a mountain or a tree | 爬，攀登
cling | to hold something and not let go | 紧紧抓住
clinic | a place where you see a doctor, smaller than a hospital | 诊所
clip | a small thing that holds paper together, or a short film | 夹子；短片
close | not far away, or to shut a door | 近的；关
close friend | somebody that you know very well and like a lot | 密友
closet | a very small room for clothes, in American homes | 衣橱，壁橱
cloth | what shirts and trousers are made of | 布，布料
clothes | what you wear, like shirts and trousers | 衣服
clothing | what you wear, like shirts, trousers and coats | 服装
cloud | a white or grey thing in the sky that rain comes from | 云
cloudy | with a white or grey sky and not much sun | 多云的
club | a group of people who like the same sport or hobby | 俱乐部
clue | something that helps you to find the answer | 线索
clumsy | often breaking things or walking into them | 笨拙的
cockroach | a brown insect that nobody likes in the kitchen | 蟑螂
cocoa | brown powder from which chocolate is made, or a hot drink with it | 可可
coconut | a big, hard, brown nut that is white inside | 椰子
collar | the part of a shirt or coat that goes around your neck | 衣领
combine | to put two or more things together | 结合
commuter | a person who travels a long way to work every day | 通勤者
compass | a thing that shows where north is | 指南针
conclusion | what you think in the end, after you know enough | 结论
conductor | the person who looks at tickets on a train, or who leads an orchestra | 列车员；指挥
constipated | not able to go to the toilet for days | 便秘的
consultant | a person who is paid to tell companies what would be good to do | 顾问
contactless | paid by holding your card or phone near the machine | 非接触式支付的
cooperate | to work together with others | 合作
cork | the piece of wood that closes a bottle of wine | 软木塞
corkscrew | you open a bottle of wine with it | 开瓶器
corn | a tall plant with yellow seeds that you can eat | 玉米
cot | a small bed with high sides for a baby | 婴儿床
courgette | a long green vegetable that Americans call “zucchini” | 西葫芦
courier | a person who brings parcels and papers quickly | 快递员
co-worker | somebody who has a job at the same place as you | 同事
coach | a person who helps you to get better, like in sport | 教练
coast | the land next to the sea | 海岸
coaster | a small, flat thing that you put under a glass; a “roller coaster” is a fast little train | 杯垫
coat | a long, warm thing that you wear outside when it's cold | 大衣，外套
cockerel | a chicken that makes a lot of noise in the morning | 公鸡
code | secret letters and numbers, or words that tell computers what to do | 密码；代码
coin | a small, round piece of money | 硬币
coincidence | two things that happen together, but nobody planned it | 巧合
collapse | to fall down suddenly | 倒下，倒塌
colleague | somebody who works with you | 同事
collect | to get many things of one kind, because you like them | 收集
collection | many things of one kind that you have, like old books | 收藏品
college | a place where you study after school | 大学，学院
color | red, blue or green, for example | 颜色
colour | red, blue or green, for example | 颜色
colourful | with many bright colours | 色彩鲜艳的
comb | a thing with teeth for your hair, or the place where bees keep their honey | 梳子；蜂巢
come across | to find something without looking for it | 偶然发现
come along | to go somewhere with somebody | 一起去
come back | to be here again after you went away | 回来
come from | to be born in a place, or have your home there | 来自
come in | to walk into this room or house | 进来
come on | be quick, or you can do it | 快点；加油
come over | to visit somebody at home | 过来，来访
come to grief | to have a bad end | 遭到失败
come true | to really happen, like a dream | 实现，成真
come up with | to have a new idea or plan | 想出
comedian | a person whose job is to make people laugh | 喜剧演员
comedy | a funny film, show or play | 喜剧
comfort | to be kind to somebody who is sad | 安慰
comfortable | soft and nice to sit in or to wear | 舒适的
comma | the small sign in a sentence where you stop a little | 逗号
comment | something that you say or write about a thing | 评论
common | happening often, or found in many places | 常见的
common sense | knowing what to do without a lot of thinking | 常识
communicate | to tell others what you think or feel | 交流，沟通
community | all the people who live in one place | 社区
commute | to travel to work and back home every day | 通勤
company | a group of people who make or sell things together, or people who are with you | 公司；陪伴
compare | to look at two things and see what is different | 比较
comparison | a look at two things to see what is different | 比较
compete | to try to win against other people | 竞争，比赛
competition | a game or a test that people try to win | 比赛，竞争
complain | to say that you aren't happy about something | 抱怨，投诉
complaint | words that say you aren't happy about something | 抱怨，投诉
complete | with all its parts, or to finish something | 完整的；完成
completely | in every way, one hundred percent | 完全地
complicated | with many parts, and so hard to understand | 复杂的
compliment | something nice that you say to somebody about them | 赞美，称赞
compromise | a plan where both people get only a part of what they want | 妥协
concentrate | to think hard about one thing and nothing else | 集中注意力
concentration | hard thinking about one thing and nothing else | 专注，专心
concerned | a little afraid that something is wrong | 担心的
concert | a show where people play music for others | 音乐会
conclude | to decide after thinking that something is true | 得出结论
concrete | something grey and very hard that people build houses with | 混凝土
condition | how good or bad something is, or a thing that must happen first | 状况；条件
conduct | to let electricity go through, or to lead people who make music | 传导；指挥
conference | a big meeting about one subject, often for a few days | 会议，大会
confession | saying that you did something wrong | 坦白
confide | to tell somebody your secrets | 吐露秘密
confidence | the feeling that you can do something well | 自信，信心
confident | sure that you can do something well | 自信的
confirm | to say that yes, something is true or will happen | 确认
confused | not understanding what is happening | 困惑的
confusing | hard to understand, so that you don't know what to think | 令人困惑的
congratulate | to tell somebody that you are happy about their good news | 祝贺
congratulations | what you say when something good happens to somebody | 恭喜，祝贺
connect | to put two things together | 连接
connection | something that puts two things or people together | 联系，连接
conquer | to win a place by fighting, or to become the first everywhere | 征服
conscientious | always doing your work carefully | 认真负责的
conscious | awake and knowing what is happening | 清醒的，有意识的
consequence | something that happens because of what you did | 后果
consider | to think carefully about something before you do it | 考虑
considerable | big, or quite a lot | 相当大的
considerate | always thinking about what other people need | 体贴的
consist | to be made of some things or people | 组成
consist of | to be made of | 由……组成
consonant | a letter or sound like B or T, not A or E | 辅音
constantly | all the time, again and again | 不断地
consult | to ask somebody who knows, or to look something up | 咨询，查阅
contact | to call somebody or write to them | 联系
contain | to have something inside | 包含，含有
container | a box, a bottle or another thing that you can put something into | 容器
content | happy with what you have, or what is inside something | 满足的；内容
contest | a game or a test that people try to win | 比赛
continue | to go on and not stop | 继续
contract | a paper that two sides sign, for example for a new job | 合同
contribute | to give something to what many people do together | 贡献
control | to make something or somebody do what you want | 控制
convenient | near or easy to use, and so saving you time | 方便的
conversation | a talk between two or more people | 谈话，对话
convince | to make somebody think that something is true | 说服，使相信
cookbook | a book that tells you how to make different meals | 食谱
cooker | the thing in the kitchen that makes your food hot | 炉灶
cookie | a small, sweet thing to eat, called biscuit in Britain | 曲奇，饼干
cool | a little cold, or very good | 凉爽的；酷的
cope | to do OK in a difficult situation | 应付
copy | to make or write the same thing again | 复制，抄写
coral | something hard and beautiful in warm seas that very small animals make | 珊瑚
corner | the place where two streets or two walls meet | 拐角，角落
correct | right, without any mistakes | 正确的
correction | a change that makes a mistake right | 改正，更正
corridor | a long, thin room with doors to all the other rooms | 走廊
cost | to have a price, like ten dollars | 花费，价钱为
cosy | warm, nice and comfortable, like a small room in winter | 温暖舒适的
cottage | a small, old house in a village | 村舍，小屋
cotton | a soft, white plant that shirts are made of | 棉花，棉
couch | a long, soft seat for two or more people | 长沙发
couch potato | a lazy person who always sits in front of the TV | 整天坐着看电视的懒人
cough | to push air out of your mouth loudly when you are ill | 咳嗽
could | was able to, or a polite word for “can” | 能（过去式）；可以
count | to say the numbers one, two, three and so on | 数数
count on | to be sure that somebody will help you | 指望，依靠
counter | the long table in a shop or a bar where you pay | 柜台
countryside | the land outside cities, with farms and trees | 乡村，农村
couple | two people in love, or two or three things | 情侣，夫妇；几个
courage | what you need to do something dangerous or hard | 勇气
course | many lessons about one subject, or the way of a race | 课程；路线
court | the place to decide who did wrong, or to play tennis | 法庭；球场
courtier | a person who lived near a king or a queen and helped them | 朝臣
cousin | the child of your aunt or uncle | 堂（表）兄弟姐妹
cover | to put one thing over another thing | 盖住，覆盖
coward | a person who runs away from everything dangerous | 胆小鬼
coworker | a person who works with you | 同事
cozy | warm, nice and comfortable, like a small room in winter | 温暖舒适的
crab | an animal from the sea with a hard body and ten legs | 螃蟹
crack | a thin line where something is a little broken | 裂缝
crash | a bad accident with a car or a plane | 撞车，坠机
crate | a big, strong box for carrying things | 大箱子
crawl | to move on your hands and knees, like a baby | 爬，爬行
crazy | very strange or silly | 疯狂的
crazy about | loving something or somebody very much | 对……着迷
creak | to make the sound of an old door | 嘎吱作响
cream | the thick, white top of milk, or something for your skin | 奶油；护肤霜
creamy | thick and soft, like cream | 奶油般柔滑的
create | to make something new | 创造
creative | full of new ideas | 有创造力的
creature | an animal, or any living thing that moves | 生物，动物
credit | money that you can use now and pay back later | 信用；贷款
credit card | what you use in a shop to buy now and pay later | 信用卡
creek | a very small river | 小溪
creep | to move slowly and quietly | 悄悄地移动
creepy | strange, and making you a little afraid | 令人毛骨悚然的
crew | all the people who work on a ship or plane | 全体船员，机组人员
crime | something very bad that the police can stop you for | 罪行，犯罪
criminal | a person who takes others' money or hurts people | 罪犯
crisis | a very bad and dangerous time | 危机
crisps | thin, dry potato pieces from a bag, called chips in America | 薯片
crispy | dry and hard in a nice way, like good fries | 酥脆的
criticise | to say what is bad about somebody or something | 批评
criticize | to say what is bad about somebody or something | 批评
crop | a plant that farmers grow for food | 庄稼，作物
cross | to go from one side to the other | 穿过，横过
crossroads | a place where two streets meet | 十字路口
crowd | a lot of people together in one place | 人群
crowded | full of people | 拥挤的
crown | a king or a queen wears it on the head | 王冠
crucial | very, very important | 至关重要的
cruel | very unkind, and happy when people or animals feel pain | 残忍的
cruise | a holiday on a big ship | 乘船游览
crunchy | making a loud noise when you eat it, like a carrot | 脆的
crush | a strong, secret feeling of love, often for a short time | 迷恋，暗恋
cry | to have water in your eyes because you are sad | 哭
cuckoo | a bird that puts its eggs into the homes of other birds | 杜鹃，布谷鸟
cucumber | a long green vegetable for salads | 黄瓜
cuddle | to hold somebody close to you because you love them | 搂抱
cuisine | the food and the way of cooking of one country | 菜系，烹饪
culprit | the person or the thing that did something bad | 罪魁祸首
culture | how people in a place live, think, eat and make art | 文化
cup of tea | a hot drink, or the kind of thing that you like | 一杯茶；喜爱的事物
cupboard | a thing with doors for plates, food or clothes | 橱柜
cure | something that makes an ill person well again | 疗法，良药
curiosity | wanting to know about things | 好奇心
curious | wanting to know more about everything | 好奇的
curly | going round and round, not straight, like some hair | 卷曲的
currency | the money of a country, like the dollar | 货币
current | happening now, not in the past | 当前的
currently | now, at this time | 目前
curse | to say bad words because you are angry | 咒骂
curtain | a long thing at a window that keeps the light out | 窗帘
curve | a line that isn't straight, like part of a circle | 曲线
cushion | a soft thing on a chair or a sofa | 靠垫
custom | something that people in a place always do | 风俗，习俗
customer | a person who buys something in a shop | 顾客
customs | the people at an airport who look into your bags | 海关
cut | to make something smaller with a knife | 切，剪
cut down on | to eat, drink or use less of something | 减少
cute | small, sweet and nice to look at, like a baby animal | 可爱的
cutlery | knives, forks and spoons | 餐具（刀、叉、勺）
CV | a paper about your studies and jobs | 简历
cycle | to ride a bike | 骑自行车
dab | to touch something a few times, softly and quickly | 轻轻擦拭
daily | every day, or once a day | 每日的
dairy | milk, and food made from it, like cheese | 乳制品
daisy | a small white flower with a yellow middle | 雏菊
damage | to break or hurt a part of something | 损坏
damp | a little wet | 潮湿的
danger | a situation where something bad can happen to you | 危险
dangerous | able to hurt or kill you | 危险的
dare | to do something although you are afraid | 敢，胆敢
dark | without light, or nearly black | 黑暗的；深色的
darts | a game where you throw small, sharp things at a round board | 飞镖
data | facts and numbers, often in a computer | 数据
date | the day and month, or an evening with somebody you like | 日期；约会
dated | found to be from this time, or old and not modern | 注明年代的；过时的
dating | meeting somebody again and again in a romantic way, or finding out how old a thing is | 约会；测定年代
dawn | the time when the sun comes up | 黎明
day off | a day when you don't have to work | 休息日
daydream | to think about nice things and forget what you're doing | 做白日梦
dead | not living any more | 死的
deadline | the last day or hour to finish something | 截止日期
deaf | not able to hear | 耳聋的
deal | a plan that two sides say yes to, often in business | 交易，协议
deal with | to do what is needed about a problem | 处理，应对
dealer | a person who buys and sells things, for example cars or old books | 经销商
dear | the first word of a letter, or loved very much | 亲爱的
death | the end of a life | 死亡
debate | a talk where people say different things about one question | 辩论
debt | money that you must give back to somebody | 债务
decade | a time of ten years | 十年
decay | to become bad slowly, as old wood does | 腐烂
December | the last month of the year, with Christmas | 十二月
decent | good enough, or quite good | 像样的，不错的
decide | to choose what you will do | 决定
decision | what you choose after you think about something | 决定
decisive | so important that it decides how something ends | 决定性的
deck | a floor of a ship | 甲板
declare | to say something so that everybody knows it | 宣布
decorate | to make a room or a cake look nice | 装饰
decrease | to become less or smaller | 减少
deep | going down a long way, like the sea | 深的
deepen | to make something deeper, or to become deeper | 加深
deer | a fast brown animal that lives in places with many trees | 鹿
defeat | to win against somebody | 打败
defect | something in a thing that is broken or was made badly | 缺陷，毛病
defend | to keep somebody safe when others want to hurt them | 保卫，保护
definitely | for sure, with no question | 肯定地
definition | words that tell you what a word means | 定义
deftly | quickly and well, with your hands | 灵巧地
degree | what you get after university, or a number for hot and cold | 学位；度
delay | the extra time when you wait, like for a late train | 延误
delayed | late, like a train or a plane | 延误的
delete | to take away words or photos from a phone or computer | 删除
deliberately | because you want to do it, not by accident | 故意地
delicious | very, very good to eat | 美味的
delight | a very happy feeling | 高兴
delighted | very happy about something | 高兴的，欣喜的
deliver | to bring something to somebody's home or office | 递送，送货
delivery | bringing something to somebody's home or office | 送货，递送
demand | to say very strongly that you want something | 要求
dense | thick, with everything close together | 密集的
dentist | a doctor for your teeth | 牙医
deny | to say that something is not true | 否认
department | one part of a big company, shop or university | 部门，系
departure | the time when a plane, train or person leaves | 出发，离开
depend | to be different when the situation is different | 视情况而定
depend on | to need somebody or something very much | 依靠，依赖
deposit | money that you pay first and often get back later | 押金，定金
depressed | very sad for a long time | 沮丧的，抑郁的
depth | how far down something goes | 深度
describe | to say what somebody or something is like | 描述
description | words that tell you what something is like | 描述
desert | a hot, very dry place where almost nothing grows | 沙漠
deserve | to be good enough to get something, like a prize | 应得，值得
design | to draw and plan how something will look | 设计
desire | a very strong feeling that you want something | 渴望，欲望
desk | a table where you work or study | 书桌，办公桌
desperate | ready to do anything, because the situation is so bad | 绝望的，不顾一切的
despite | not stopped by something bad, like rain | 尽管
dessert | something sweet that you eat after the meal | 甜点
destination | the place that you are travelling to | 目的地
destroy | to break something so much that nobody can use it again | 毁坏，摧毁
detail | one small fact or part of something | 细节
detective | a person who finds out who did something very bad | 侦探
detergent | the soap with which you wash clothes or dishes | 洗涤剂
determined | wanting something so much that nobody can stop you | 坚决的
develop | to grow and change, or to make something better | 发展
development | how something grows or changes over time | 发展
device | a thing that does a job for you, like a phone | 设备，装置
devil | the worst of all, who wants people to be bad | 魔鬼
devote | to give all your time to one thing | 把时间用于
devoted | giving all your love or time to somebody or something | 忠实的，全心投入的
dialect | how people speak in one part of a country | 方言
diamond | a very hard and expensive clear stone | 钻石
diaper | what a baby wears before it can use the toilet, in American English | 尿布
diary | a book where you write what happens every day | 日记
dictation | a test where you hear a text and write the words | 听写
dictionary | a book or an app that tells you what words mean | 词典
die | to stop living | 死，死亡
diet | the food that you eat every day, or eating less | 饮食；节食
differ | to be not the same | 不同
difference | what is not the same about two things | 差别，不同
different | not the same | 不同的
difficult | not easy to do or understand | 困难的
difficulty | a problem, something that isn't easy | 困难
dig | to make a hole in the ground | 挖
diga | what people in Spain say when the phone rings: it means “speak” | （西班牙语）请讲
digital | on a computer or a phone, not on paper | 数字的，电子的
dignified | quiet and serious, so that people think well of you | 有尊严的
dignity | the quiet way of a person who knows that they are worth something | 尊严
dilemma | a moment when you must choose between two things and both are bad | 进退两难
dime | ten American cents | 十美分硬币
dining | eating, mostly in a restaurant | 用餐
dining room | the room where you eat | 餐厅，饭厅
dinner | the big meal of the day, usually in the evening | 晚餐，正餐
dinosaur | a very big animal that lived millions of years ago | 恐龙
diploma | the paper that you get when you finish your studies | 毕业证书
direct | going from one place to another without stopping | 直接的，直达的
direction | the way that something goes, for example left | 方向
directions | words that tell you how to get to a place | 指路说明
dirt | what makes your hands and shoes black or brown | 污垢，泥土
dirty | not clean, like shoes after a walk in the rain | 脏的
disabled | with a body or mind that makes some things hard to do | 残疾的
disadvantage | a bad side of something | 缺点，不利之处
disagree | to think something different from another person | 不同意
disappear | to go away so that nobody can see you | 消失
disappoint | to make somebody sad because you don't do what they hoped for | 使失望
disappointed | sad because something wasn't as good as you hoped | 失望的
disappointing | not as good as you hoped | 令人失望的
disaster | something very bad that happens to many people | 灾难
disc | something round and flat, like a plate | 圆盘
discount | a part of the price that you don't have to pay | 折扣
discourage | to make somebody not want to do something | 使打消念头
discover | to find something that nobody knew before | 发现
discuss | to talk about something and say what you think | 讨论
discussion | a talk where people say what they think | 讨论
disease | an illness, often a bad one | 疾病
disgrace | something so bad that people should feel bad about it | 丢脸的事
disguise | clothes that you wear so that nobody knows you | 伪装
disgusting | so bad that you feel ill, like old fish | 恶心的
dish | food cooked in one special way, or a plate | 菜肴；盘子
dishcloth | you wash or dry the dishes with it | 洗碗布
dishes | plates, cups and other things that you wash after a meal | 餐具，碗碟
dishonest | saying things that are not true | 不诚实的
dishwasher | a machine that cleans plates and cups | 洗碗机
dislike | to think that somebody or something isn't nice | 不喜欢
distance | how far it is from one place to another | 距离
distinctly | clearly | 清楚地
distract | to make somebody stop thinking about what they're doing | 使分心
distribute | to give a part to each of many people or places | 分发，分布
district | one part of a city or country | 地区，区
disturb | to stop somebody who is working, sleeping or talking | 打扰
dive | to jump into water with your head first | 跳水，潜水
divide | to make two or more parts from one thing | 分开，划分
divorce | the end of being husband and wife | 离婚
divorced | not married any more | 离婚的
Diwali | a big Indian festival with many lights | 排灯节
dizzy | feeling that everything is going round and round | 头晕的
do one's best | to try as hard as you can | 尽力
do up | to close a coat, or to make an old house nice | 扣上；翻新
do without | to live or work well when you don't have something | 没有……也行
do your best | to try as hard as you can | 尽力
document | an important paper or computer file | 文件
doll | a toy that looks like a small person | 娃娃
dolphin | a clever grey animal that lives in the sea and jumps out of the water | 海豚
donkey | an animal like a small horse with long ears | 驴
don't mention it | a friendly answer to “thank you” | 不客气
don't worry | it's OK, there's no problem | 别担心
donate | to give money or things to people who need help | 捐赠
doorbell | you press it at a door, and it rings inside | 门铃
doormat | you clean your shoes on it in front of the door | 门垫
dot | a very small, round point | 点，圆点
double | two times as much or as many | 两倍的，双倍的
doubt | to feel that something may not be true | 怀疑
dough | flour and water, before it's baked and becomes bread | 面团
download | to get a file or an app from the internet | 下载
downpour | a lot of rain in a short time | 倾盆大雨
downstairs | on or to a lower floor of a house | 在楼下，到楼下
downtown | in or to the middle of a city, where the offices are | 在市中心，到市中心
doze | to sleep a little, for example in a chair | 打盹
dozen | a group of twelve | 一打，十二个
draft | a text that isn't finished yet | 草稿
drag | to pull something heavy over the ground | 拖，拉
drag on | to go on for too long | 拖得太久
dragon | a big animal from stories that can fly and make fire | 龙
drain | the pipe that takes dirty water away | 下水道，排水管
drama | a serious story in a film, on TV or in a theatre | 戏剧
dramatic | big, exciting and very quick, like in a film | 戏剧性的
drank | had some water or tea, the past of “drink” | 喝（过去式）
draw | to make a picture with a pen or pencil, or to pull | 画；拉
drawer | the part of a desk that you pull out | 抽屉
drawing | a picture that somebody made with a pen or pencil | 图画
dream | the pictures and stories that you see when you sleep | 梦
dress up | to put on very nice or funny clothes for a party | 盛装打扮，化装
drift | to move slowly with the wind or the water | 漂流
drill | a machine that makes holes in walls or wood | 电钻
driven | gone by car or bus, the form of “drive” after “have” | 开车（过去分词）
driveway | the short road from the street to somebody's garage | 私家车道
driving licence | the card that shows that you can drive a car | 驾照
drizzle | very light rain | 毛毛雨
drop | to let something fall | 使掉落
drop off | to take somebody to a place by car and leave them there | 开车送到
drought | a long time without rain | 干旱
drove | went by car, the past of “drive” | 开车（过去式）
drown | to die under water because you can't get air | 淹死
drug | a medicine, or something dangerous that people take to feel good | 药物；毒品
drugstore | an American shop that sells medicine, soap and other things | 药店，杂货店
drum | a round thing that you hit with your hands to make music | 鼓
drunk | feeling strange from too much beer or wine | 喝醉的
dry | not wet, without water | 干的，干燥的
duck | a brown or white bird that lives on water | 鸭子
dude | a man, or a friendly word to call a friend, mostly in America | 哥们儿
due | planned for this time: “the train is due at six” | 预定的；到期的
due to | another way to say “because of” | 由于
duke | a very important man, but not as important as a king | 公爵
dull | boring, or not bright | 枯燥的；暗淡的
dumb | stupid, not clever at all | 愚蠢的
dumpling | a small, soft piece of food with meat or vegetables inside | 饺子
dumps | places where people leave their rubbish | 垃圾场
dunno | a fast way to say “I don't know” | 不知道
during | in the time of something, not before or after it | 在……期间
dusk | the time when it gets dark in the evening | 黄昏
dust | very small, dry dirt on old things at home | 灰尘
duty | something that you must do because it is right or your job | 职责，义务
duvet | the thick, soft cover on a bed | 羽绒被，被子
each | every one, one after another | 每个
each other | me to you, and you to me | 互相，彼此
eager | wanting very much to do something | 渴望的，热切的
eagle | a big, strong bird that catches other animals | 鹰
early | before the normal time | 早的，提前
earn | to get money for your work | 挣（钱）
earnings | the money that you get for your work | 收入
earphones | you put them in your ears to hear music | 耳机
earrings | small, pretty things to wear, one on each side of your head | 耳环
earth | the world that we live on, or what plants grow in | 地球；泥土
earthquake | a strong movement of the ground that can break houses | 地震
earworm | a song that plays in your head again and again | 耳虫（脑子里停不下来的歌）
easy-going | always quiet and friendly, never angry about small things | 随和的
eat out | to have a meal in a restaurant, not at home | 在外面吃饭
eccentricity | something strange that a person always does | 怪癖
eclipse | a time when the moon stands in front of the sun, and it gets dark | 日食
economic | about the money, work and business of a country | 经济上的
economical | using little money or energy | 经济的，省钱的
economist | a person who studies money and business | 经济学家
economy | all the money, work and business of a country | 经济
ed | the end of many verbs in the past, as in “walked” | 许多动词过去式的词尾
edge | the line where something ends, like the side of a table | 边缘
educate | to teach somebody for a long time, often at a school | 教育
educated | having learned a lot at school | 受过教育的
educated guess | an answer that you aren't sure of, but there are good reasons for it | 有根据的猜测
education | everything that you learn at school and university | 教育
effect | a change that happens because of something | 影响，效果
effort | the hard work that you need to do something | 努力
eggplant | a long, purple vegetable, called aubergine in Britain | 茄子
eggshell | the hard part around an egg | 蛋壳
Eid | a big Muslim holiday with family, food and presents | 开斋节；宰牲节
either | one or the other of two | 两者之一
either … or | this one, but if not, then the other one | 要么……要么……
elastic | able to become longer and then short again | 有弹性的
elbow | the place in the middle of your arm where it bends | 手肘
elderly | a polite word for old | 上了年纪的
elect | to choose a new leader, like a president | 选举
election | the day when people choose a new leader | 选举
electric | needing electricity, like a lamp | 电的
electrician | a person who repairs lamps and cables in houses | 电工
electricity | what makes lamps, computers and fridges work | 电
elegant | looking beautiful in a simple and expensive way | 优雅的
elephant | a very big grey animal with a long nose | 大象
elevator | a small room that takes you up or down, called lift in Britain | 电梯
eleventh | number 11 in a row | 第十一
else | other, not this one | 别的，其他的
elsewhere | in or to another place | 在别处
embarrassed | feeling bad because people saw you do something silly | 尴尬的
embarrassing | making you feel silly in front of other people | 令人尴尬的
embassy | the house where people work for their own country in a foreign one | 大使馆
emergency | something very dangerous that needs help now, like a fire | 紧急情况
emotion | a strong feeling, like love or anger | 情感，情绪
emotional | showing strong feelings, for example crying | 情绪激动的，感情的
employ | to give somebody a job and pay them | 雇用
employee | a person who works for a company | 雇员，员工
employer | the person or company that pays you for your work | 雇主
empty | with nothing inside | 空的
empty-handed | with nothing in your hands | 两手空空
encourage | to make somebody feel that they can do it | 鼓励
end up | to be somewhere at last, although you didn't plan it | 最后处于
ending | the last part of a film or a story | 结局，结尾
endless | going on and on and never stopping | 无尽的
endurance | the power to go on for a very long time | 耐力
enemy | a person who hates you or fights against you | 敌人
energetic | never tired and always ready to do a lot | 精力充沛的
energy | what your body needs to move and work | 精力，能量
engaged | going to marry somebody | 订婚的
engine | the part of a car or plane that makes it move | 发动机
engineer | a person who plans machines, roads or bridges | 工程师
enjoy | to like doing something | 喜欢，享受
enjoyable | nice to do, and fun | 愉快的，有乐趣的
enormous | very, very big | 巨大的
enough | as much as you need | 足够的
enquiry | a question that you ask because you need to know something | 询问
enter | to go into a place | 进入
enterprising | full of new ideas, and not afraid to try them | 有闯劲的
entertain | to make people laugh or have a good time | 使快乐，娱乐
entertainment | films, music, shows and other things for fun | 娱乐
enthusiastic | very happy and excited about something | 热情的
entire | all of it, with no part left out | 整个的，全部的
entrance | the door where you go into a place | 入口
envelope | a paper thing that you put a letter into | 信封
environment | the air, water, plants and animals around us | 环境
envy | the feeling when you want what another person has | 羡慕，嫉妒
episode | one part of a long TV story | （电视剧的）一集
equal | the same in size or number, or just as important | 相等的，平等的
equipment | the things that you need for a sport or a job | 设备，器材
er | the end of words like “cheaper” and “teacher” | 比较级或人称名词的词尾
eraser | a small thing that takes away pencil lines | 橡皮
escalator | stairs that move and take you up or down | 自动扶梯
escape | to get away from a dangerous or bad place | 逃脱，逃跑
especially | more than all the others | 尤其，特别
essay | a text that you write about a subject at school | 文章，作文
essential | so important that you can't do without it | 必不可少的
establish | to find out what is true, or to start something that will last | 查明；建立
estimate | to say about how much or how many, without knowing for sure | 估计
etc | and other things like that | 等等
even | a word that shows that something is a surprise | 甚至
even if | also when this happens, because it changes nothing | 即使
even though | this is true, but the other thing is true too | 尽管，虽然
event | something important that happens, like a concert or a wedding | 活动；事件
eventually | in the end, after a long time | 最终，终于
ever | at any time in your life | 曾经，在任何时候
every other day | on Monday, Wednesday, Friday and so on | 每隔一天
everyday | normal, not special | 日常的
everywhere | in or to all places | 到处
evidence | facts that show that something is true | 证据
evil | very, very bad, and wanting to hurt people | 邪恶的
evolve | to change slowly over a very long time | 进化
ex | somebody's boyfriend, girlfriend, husband or wife from before | 前任
exact | just right, not more and not less | 精确的，准确的
exactly | not more and not less, or yes, that's right | 正好；没错
exaggerate | to say that something is bigger or worse than it is | 夸大，夸张
exam | an important test | 考试
examine | to look at something very carefully | 仔细检查
example | one thing that shows what the others are like | 例子
excellent | very, very good | 优秀的，极好的
except | but not this one | 除……之外
exception | a person or a thing that doesn't follow the rule | 例外
exchange | to give something and get another thing for it | 交换
excited | very happy because something good is going to happen | 兴奋的，激动的
exciting | making you very happy and interested, like a good game | 令人兴奋的
excuse | a reason that you give when you did something wrong | 借口，理由
excuse me | polite words before you ask somebody something | 对不起，打扰一下
exercise | sport to stay healthy, or a task in a lesson | 锻炼；练习
exhausted | very, very tired | 筋疲力尽的
exhausting | making you very, very tired | 使人疲惫不堪的
exhibition | a show of pictures or other things in a museum | 展览
exist | to be real, or to be in the world | 存在
exit | the door where you go out of a place | 出口
exotic | interesting because it comes from far away | 异国的
expand | to become bigger | 扩大
expect | to think that something will happen | 预料，期待
expectation | what you think will happen | 期望，预料
expense | money that you have to spend | 开支
expenses | money that you spend for your work and get back from the company | 报销费用，开支
expensive | costing a lot of money | 昂贵的
experience | what you learn by doing something, or something that happens to you | 经验；经历
experiment | a test that shows if an idea is right | 实验
expert | a person who knows very much about one subject | 专家
expire | to come to its last day, like a passport | 到期
explain | to make something easy to understand | 解释
explanation | words that make something easy to understand | 解释
explode | to break with fire and a very loud noise | 爆炸
explore | to go around a new place and see what is there | 探索
export | to sell things to other countries | 出口（商品）
expose | to show something that nobody could see before | 暴露
exposed | with nothing around you that keeps you safe | 暴露的
express | to show or say what you think or feel | 表达
expression | some words that go together, or how your face looks | 词语，说法；表情
extent | how big something is, or how much | 程度
extra | more than normal, or more than you need | 额外的
extraordinary | very special and surprising | 非凡的
extremely | very, very, much more than usual | 极其，非常
eyebrow | the line of hair that goes up when you're surprised | 眉毛
eyelash | one of the short hairs around your eye | 睫毛
eyesight | how well you can see | 视力
fabric | what clothes and curtains are made of | 布料
face to face | together in one room, not on the phone | 面对面
face value | what something looks like when you don't think more about it | 表面意义
facilities | useful things that a place has, like a pool or toilets | 设施
fact | something that is really true | 事实
factory | a big building where people and machines make things | 工厂
fail | to not pass a test, or not do what you wanted | 不及格；失败
failure | something that you tried to do, but it went wrong | 失败
faint | hard to see, hear or feel, or to fall down and know nothing for a short time | 微弱的；昏倒
fair | right and good for everybody | 公平的
fair enough | all right, I see why you say that | 有道理，好吧
fairness | being the same to everybody | 公平
fairy | a very small person who can fly and do magic, in children's stories | 仙女
fairy tale | an old story for children, often with magic | 童话
faith | a strong feeling that somebody is good, or that God is there | 信任；信仰
fake | not real, but made to look real | 假的
fall | to go down to the ground, or autumn in America | 落下，跌倒；秋天
fall apart | to break into pieces | 散架，破碎
fall asleep | to close your eyes at night and start to dream | 入睡，睡着
fall in love | to start to like somebody very much, in a romantic way | 爱上，坠入爱河
fall out | to fall from something, or to stop being friends after some angry words | 闹翻，吵翻；掉出来
fallen | gone down to the ground, the form of “fall” after “have” | 落下，跌倒（过去分词）
false | not true, or not real | 错误的，假的
familiar | known to you from before | 熟悉的
famous | known by many people | 著名的
fan | a person who loves a team, or a machine that moves air | 粉丝，球迷；风扇
fancy | expensive and special, or, in Britain, to want something | 高档的；想要
fantastic | very, very good | 极好的
far | a long way away | 远的，远
fare | the money that you pay for a trip by bus or taxi | 车费，票价
farm | a place where people grow food and keep animals | 农场
farmer | a person who grows food and keeps animals | 农民
fascinating | so interesting that you can't stop looking or listening | 迷人的，极有趣的
fashion | the clothes that many people like to wear now | 时尚，流行
fashionable | liked and worn by many people now | 时髦的，流行的
fasten | to close something, like a belt on a plane | 系牢，扣紧
fat | heavy, with a big body, or what butter is made of | 胖的；脂肪
father-in-law | the father of your husband or wife | 公公，岳父
faucet | the thing that water comes out of, called tap in Britain | 水龙头
fault | something bad that happened because of you | 过错
favor | something kind that you do to help somebody | 帮忙，恩惠
favorite | liked more than all the others | 最喜欢的
favour | something kind that you do to help somebody | 帮忙，恩惠
favourite | liked more than all the others | 最喜欢的
fear | the bad feeling when something is dangerous | 害怕，恐惧
feast | a very big and good meal for many people | 盛宴
feat | something difficult that somebody has done | 壮举
feather | birds have them in place of hair | 羽毛
feature | an important thing about something, like a phone's good camera | 特点，功能
February | the second month of the year, and the shortest | 二月
fed up | tired of something, and a little angry | 厌烦的
fee | money that you pay for a lesson, a doctor or a club | 费用
feed | to give something to eat to a person or an animal | 喂，喂养
feedback | what people say to you about your work | 反馈
feel | to be happy, sad, cold or tired, for example | 感觉，觉得
feel at home | to be as comfortable as in your own house | 感到自在
feel free | you can do it, you don't need to ask | 请随意
feel like | to want something, or want to do it | 想要
feeling | something inside you, like love, fear or happiness | 感觉，感情
fell | went down to the ground, the past of “fall” | 落下，跌倒（过去式）
felled | cut down, when we talk about trees | 砍倒的
fellow | a man, or a person in the same situation as you | 家伙；同伴
felt | was happy, sad or cold, for example, the past of “feel” | 感觉（过去式）
female | being a woman or a girl | 女性的
fence | a low wall around a garden, often made of wood | 篱笆，栅栏
ferry | a ship that takes people and cars over the water | 渡轮
festival | a special time with a lot of music, food or dancing | 节日
fetch | to go and bring back something or somebody | 去拿来
fever | too much heat in your body when you are ill | 发烧
few | not many, maybe two or three | 很少的，几个
fiancé | the man whom a woman is going to marry | 未婚夫
fiction | books and stories that aren't about real people | 小说，虚构作品
fiddle | another word for a violin | 小提琴
field | a big piece of land where a farmer grows food | 田地
fight | to hit somebody, or to say angry words to each other | 打架；争吵
figure | a number, or how somebody's body looks | 数字；身材
figure out | to think about something until you understand it | 弄明白
file | a text, a photo or a film on your computer | 文件
fill | to put so much in that nothing more can go in | 装满
fill in | to write your name and other facts on a form | 填写
fill out | to write your name and other facts on a form | 填写
final | last, or the last and most important game | 最后的；决赛
finally | after a long time, in the end | 终于，最后
find | to see or get something that you were looking for | 找到
find out | to get to know a fact that you didn't know before | 查明，得知
fine | good, or money you pay for doing something wrong | 好的；罚款
fingernail | the hard part at the end of your finger | 手指甲
fingerprint | the mark that a finger leaves on a glass | 指纹
fingers crossed | I hope that it goes well | 但愿好运
fingertip | the end of a finger | 指尖
fire | something hot and red that burns things, or to end somebody's job | 火；解雇
fire brigade | the people who come when a house is burning | 消防队
firefighter | a person whose job is to stop fires | 消防员
fireplace | the place in a room where a fire can burn | 壁炉
firework | a thing that makes loud noises and colours in the night sky | 烟花
firm | hard, not soft, or a company | 坚固的；公司
first floor | the rooms at street level in America, but one higher in Britain | 一楼（美）；二楼（英）
first name | what your family and friends call you, like Anna or Tom | 名字
fisherman | a man who catches fish | 渔民
fit | healthy and strong, or to be the right size | 健康的；合身
fitting room | the little room in a shop where you can put on new clothes | 试衣间
fix | to make something broken work again, or to make it stay in its place | 修理；固定
fixed | always the same, with no change | 固定的
flag | a piece of cloth with the colours of a country | 旗
flake | a very small, thin piece, for example of snow | 薄片；雪花
flame | the bright, hot part of a fire | 火焰
flashlight | a small lamp that you carry in your hand | 手电筒
flask | a bottle that keeps drinks hot or cold | 保温瓶
flat | a home on one floor of a building, or without hills | 公寓；平坦的
flatmate | a person who shares your home but isn't in your family | 室友
flattered | happy because somebody thinks well of you | 感到荣幸的
flavor | how food or drink tastes | 味道
flavour | how food or drink tastes | 味道
flesh | the soft part of your body, under the skin | 肉
flew | went by plane, the past of “fly” | 飞（过去式）
flexible | able to change easily when the situation changes | 灵活的
flight | a trip on a plane | 航班，飞行
flirt | to talk to somebody in a romantic way, for fun | 调情
flit | to fly or move quickly from one place to another | 轻快地飞来飞去
float | to stay on top of water | 漂浮
flood | a lot of water in places that are usually dry | 洪水
flour | the dry white food that you make bread from | 面粉
flow | to move like water in a river | 流动
flown | gone by plane, the form of “fly” after “have” | 飞（过去分词）
flu | an illness like a very bad cold | 流感
fluent | able to speak a language easily and quickly | 流利的
fluently | easily and quickly, when you speak a language | 流利地
flushed | with a red face, because you are hot, for example | 脸红的
flute | a long, thin thing that makes music when you blow over it | 长笛
foam | very many little bubbles, like on soap or beer | 泡沫
focus | to think about one thing and nothing else | 集中注意力
fog | thick, grey air that you can't see through | 雾
foggy | with thick, grey air, so that you can't see far | 有雾的
foil | very thin metal that you put around food | 锡纸，箔
fold | to put one half of a paper on the other half | 折叠
folder | a place for papers, or for files on a computer | 文件夹
folk | people, or the old music of a country | 人们；民间音乐
follow | to go behind somebody | 跟随
follow up | to ask or to write again about the same thing later | 跟进
fond | liking somebody or something a lot | 喜爱的
fool | a person who does something stupid | 傻瓜
football | a sport with two goals and eleven people in a team | 足球
foothills | the small hills in front of high mountains | 山麓小丘
footstep | the sound of one foot on the ground when somebody walks | 脚步声
for ages | for a very long time | 很久
for good | always, with no way back | 永远
for here or to go | do you want to eat it here or take it with you | 在这儿吃还是带走
for instance | another way to say “for example” | 例如
for now | only at this time, maybe not later | 暂时
for sale | there for people to buy | 待售
for sure | without any question | 肯定
for the sake of | because you want to help somebody or something | 为了
forbidden | not OK, because a rule says no | 被禁止的
force | to make somebody do something that they don't want to do | 强迫，迫使
forecast | a text or a show that tells you tomorrow's weather | （天气）预报
forehead | the part of your face above your eyes | 额头
foreign | from another country, not your own | 外国的
foreigner | a person from another country | 外国人
forest | a big place with many trees | 森林
forever | always, without an end | 永远
forget | to not remember something | 忘记
forgive | to stop being angry about what somebody did to you | 原谅
forgot | didn't remember, the past of “forget” | 忘记（过去式）
forgotten | not remembered, the form of “forget” after “have” | 忘记（过去分词）
form | how a thing or a word looks, or a paper where you write your name and other facts | 形式；表格
formal | very polite and correct, like a letter to your boss | 正式的
former | from an earlier time, but not now | 以前的，前任的
fortnight | two weeks, in British English | 两周
fortunately | it was good luck that this happened | 幸运地，幸好
fortune | a lot of money, or good luck | 财富，大笔钱；运气
forward | to the front, or to a later time | 向前
fought | hit each other or said angry words, the past of “fight” | 打架（过去式）
found | saw or got what you looked for, the past of “find” | 找到（过去式）
fountain | water that goes up into the air in a park or a square | 喷泉
fox | a wild, red animal like a small dog | 狐狸
fraction | a very small part | 一小部分；分数
frame | what goes around a picture, a door or a window | 框
freckles | small brown spots on the skin, often on the nose | 雀斑
free | costing nothing, or with nothing that you must do | 免费的；空闲的
free time | the hours when you don't work or study | 空闲时间
freedom | what you have when you can do what you want | 自由
freelancer | a person who works for different companies and belongs to none | 自由职业者
freeway | a big, fast American road without traffic lights | 高速公路
freeze | to become ice, or to be very, very cold | 结冰，冻住
freezer | a very cold box where you keep food for months | 冰柜，冷冻室
freezing | very, very cold | 极冷的
frequently | often, again and again | 经常，频繁地
fresh | new and good, like bread from today | 新鲜的
freshman | a student in the first year at an American university | 大一新生
Friday | the day before the weekend | 星期五
fridge | the cold thing in the kitchen where you keep milk | 冰箱
friendly | kind and nice to other people | 友好的
friendship | what two people have when they like and help each other | 友谊
frigatebird | a big black bird that flies over warm seas for weeks | 军舰鸟
frighten | to make somebody afraid | 使害怕
frightened | afraid of something | 害怕的
frightening | making you afraid | 可怕的
frog | a small green animal that jumps and lives near water | 青蛙
from now on | starting today and not stopping | 从现在起
from time to time | sometimes, but not often | 有时，偶尔
front | the side that you see first | 前面
frost | thin white ice on the ground after a cold night | 霜
frustrated | a little angry because you can't do what you want | 懊恼的，沮丧的
frustrating | making you a little angry, because nothing works | 令人懊恼的
fry | to cook something in hot oil | 煎，炸
fuel | what you put in a car so that it can go | 燃料
full stop | the small point at the end of a sentence | 句号
full-time | working all the hours of a normal week | 全职的
fun | a good time, like when you play and laugh | 乐趣
funeral | the day when people say goodbye to a dead person | 葬礼
fungi | mushrooms and other living things like them | 真菌
funny | making you laugh, or a little strange | 好笑的；奇怪的
fur | the thick, soft hair of an animal | 毛皮
furious | very, very angry | 狂怒的
furniture | tables, chairs, beds and things like that | 家具
further | at or to a longer way away | 更远
future | the time that comes after now | 将来，未来
fyi | for your information, so that you know this too | 供你参考
gain | to get more of something | 获得，增加
galaxy | a very, very big group of stars | 星系
gang | a group of people who do bad things, or of friends | 帮派；一伙朋友
gap | an empty place between two things | 空隙，缺口
garage | a place where you keep your car, or where somebody repairs it | 车库；修车厂
garbage | old things and bad food that you don't want any more | 垃圾
garden | a place with grass or flowers, next to a house | 花园
gardener | a person who works in a garden | 园丁
garlic | a small, white vegetable with a very strong smell | 大蒜
gas | what some people cook with, or what American cars need | 煤气，天然气；汽油
gate | a door in a wall or a fence around a garden | 大门
gather | to come together in one place | 聚集
gave | let somebody have something, the past of “give” | 给（过去式）
gear | one of the wheels that make a bike or a car go faster or slower | 齿轮；挡位
gender | being a man or a woman, for example | 性别
general | about most people or things, not about one | 总的，普遍的
generally | usually, or in most situations | 通常，一般
generation | all the people who are about the same age | 一代人
generous | happy to give other people money, time or presents | 慷慨的，大方的
gentle | kind and soft, not strong or loud | 温柔的
gentleman | a polite word for a man | 先生，绅士
genuine | real, not false | 真正的
gesture | a sign that you make with your hands or head | 手势
get | to be given something, or to buy it | 得到；买到
get along | to like each other and have no problems | 相处融洽
get along with | to like somebody and have no problems with them | 与……相处融洽
get away with | to do something wrong and have no trouble after it | 做错事而不受罚
get back | to come home, or to have something again | 回来；取回
get better | to become well after an illness | 好转，康复
get dressed | to put on your clothes | 穿衣服
get in touch | to write to somebody or phone them | 取得联系
get into trouble | to have problems because you did something wrong | 惹上麻烦
get lost | to not know where you are | 迷路
get married | to become somebody's husband or wife | 结婚
get off | to leave a bus, a train or a plane | 下（车、飞机）
get on | to go into a bus, a train or a plane | 上（车、飞机）
get on with | to be friendly with somebody, or to go on doing something | 与……相处；继续做
get over | to feel well again after an illness or something sad | 从……中恢复过来
get ready | to do everything that you must do before something starts | 做好准备
get rid of | to throw away something that you don't want | 扔掉，摆脱
get to know | to meet somebody and slowly learn what they are like | 逐渐了解，认识
get together | to meet and spend time with each other | 聚会，相聚
get up | to leave your bed in the morning | 起床
get used to | to find something normal after some time | 习惯于
get well soon | what you say to somebody who is ill | 祝你早日康复
ghost | a dead person that people see in scary stories | 鬼
giant | very, very big, or a very big man in a story | 巨大的；巨人
gift | a nice thing for somebody's birthday, for example | 礼物
gifted | very good at something from the day you were born | 有天赋的
gilded | with a thin coat of gold | 镀金的
gimme | a fast way to say “give me” | 给我（give me）
ginger | a root that tastes hot, often in tea or Asian food | 姜
giraffe | the animal with the longest neck | 长颈鹿
girlfriend | a woman or girl that somebody is in love with | 女朋友
girth | how far it is around something | 周长
give away | to let others have something for no money | 赠送
give back | to return something that isn't yours | 归还
give in | to say yes in the end, although you didn't want to | 让步，屈服
give it a try | to do something new and see if you like it | 试一试
give somebody a hand | to help a person do something | 帮忙
give somebody a lift | to take a person somewhere in your car | 让某人搭车
give somebody a ride | to take a person somewhere in your car | 让某人搭车
give up | to stop trying, or to stop doing something | 放弃
glad | happy about something | 高兴的
glance | a quick look | 一瞥
glasses | what you wear in front of your eyes to see better | 眼镜
glide | to fly without moving your wings | 滑翔
global | in or about the whole world | 全球的
glove | a warm thing that you wear on your hand | 手套
glue | what you use to put broken things together again | 胶水
gluten | something in wheat and bread that makes some people ill | 麸质
go ahead | yes, you can do it now | 请便，开始吧
go away | to leave a place or a person | 走开，离开
go for it | do it, and do your best | 加油，大胆去做
go off | to start ringing, like an alarm, or to become bad, like old milk | 响起；变质
go on | to not stop, or to happen | 继续；发生
go out | to leave the house for fun, or to be boyfriend and girlfriend | 外出；谈恋爱
go through | to live in a difficult time, or to read something carefully | 经历；仔细查看
go wrong | to not happen in the way that you wanted | 出错
goal | what you want to do one day, or a point in football | 目标；进球
goat | an animal with horns that gives milk and likes to climb | 山羊
gold | a yellow metal that costs a lot of money | 金子
golden | made of gold, or yellow like gold | 金色的
goldfish | a small orange fish that people keep at home | 金鱼
gone | away, not here now, the form of “go” after “have” | 去，离开（过去分词）
gonna | a fast way to say “going to” | 将要
good at | able to do something well | 擅长
good luck | I hope that it goes well for you | 祝你好运
goods | things that people make, buy and sell | 商品，货物
goose | a big white or grey bird that is louder than a duck | 鹅
gorgeous | very, very beautiful | 非常漂亮的
gossip | talk about other people's secrets and lives | 闲话，八卦
got | bought or was given something, the past of “get” | 得到（过去式）
got to | must: “I've got to go” | 必须
gotta | a fast way to say “have to” | 必须，得
gotten | become, the American form of “get” after “have” | 变得（美式过去分词）
government | the people who lead a country | 政府
gown | a long dress for a big party | 礼服，长袍
grab | to take something quickly with your hand | 抓住
grab a bite | to eat something quickly | 随便吃点东西
grade | a number or letter for your school work, or an American school year | 成绩；年级
gradually | slowly, one step after another | 逐渐
graduate | to finish your studies at university | 毕业
graduation | the day on which students finish university | 毕业典礼
grain | one very small piece of sand or rice | 颗粒
gram | a very small weight: a thousand of them make a kilo | 克
grammar | the rules of a language | 语法
grand | very big and beautiful | 宏伟的
grandchild | the son or daughter of your son or daughter | 孙子（女），外孙（女）
grandchildren | the children of your son or daughter | （外）孙子孙女
granddaughter | the daughter of your son or daughter | 孙女，外孙女
grandma | the word that children use for their grandmother | 奶奶，外婆
grandpa | the word that children use for their grandfather | 爷爷，外公
grandparents | the mother and father of your mother or father | 祖父母，外祖父母
grandson | the son of your son or daughter | 孙子，外孙
grant | to give somebody what they have asked for | 准许
grape | a small round fruit from which wine is made | 葡萄
grass | the green plant that covers a park or a garden | 草
grateful | feeling that you want to say thank you | 感激的
grave | the place in the ground where a dead person lies | 坟墓
gravy | a hot, brown sauce that you eat with meat | 肉汁
gray | the colour between black and white | 灰色
greasy | with too much oil or fat on it | 油腻的
greedy | always wanting more food or money than you need | 贪心的，贪婪的
greengrocer | a person who sells fruit and vegetables | 蔬果店老板
greet | to say hello to somebody | 问候，打招呼
greeting | words like “hello” or “good morning” | 问候
grew | became bigger, the past of “grow” | 生长（过去式）
grey | the colour between black and white | 灰色
grid | lines that make many small boxes | 网格
grief | the very sad feeling when somebody has died | 悲痛
grill | to cook food over or under a strong fire | 烧烤
grind | to break something into very, very small pieces, like coffee | 磨碎
grip | how well you can hold something | 紧握；抓地力
groan | to make a long, low sound because you are sad or in pain | 叹息，呻吟
groceries | the food and other things that you buy in a supermarket | 食品杂货
groom | a man on the day when he gets married | 新郎
gross | very bad to look at, smell or eat | 恶心的
ground | what you stand on when you are outside | 地面
ground floor | the rooms of a building that are at street level | 一楼，底层
grow | to become bigger, or to keep plants for food | 生长；种植
grow up | to slowly become an adult | 长大
grown | become bigger, the form of “grow” after “have” | 生长（过去分词）
grown-up | a man or a woman, not a child | 成年人，大人
growth | getting bigger | 增长，生长
grumpy | not happy and a little angry, often with no good reason | 脾气坏的
grunt | a short, low sound like that of a pig | 咕哝声
guarantee | to say that something will happen, one hundred percent | 保证
guard | a person who looks after a building and keeps it safe | 保安，警卫
guess | to give an answer when you aren't sure | 猜
guest | a person who visits you, or who stays at a hotel | 客人
guide | a person or a book that tells you about a place or a subject | 导游；指南
guilty | feeling bad because you did something wrong | 内疚的
gum | a sweet thing that you keep in your mouth but don't eat | 口香糖
gun | a thing that people use to shoot | 枪
guts | what you need to do dangerous or hard things | 胆量，勇气
gutted | very sad because something went wrong, in British English | 非常失望的
guy | a man, when you speak in a friendly way | 家伙，小伙子
gym | a place where people do sport inside | 健身房，体育馆
gymnasium | a big room for sport | 体育馆
habit | something that you do again and again without thinking | 习惯
had better | should, because it would be bad not to | 最好
hail | little balls of ice that fall from the sky | 冰雹
haircut | what you get when somebody makes your hair shorter | 理发
hairdresser | a person who cuts your hair | 理发师
hairdryer | a machine that blows hot air on wet hair | 吹风机
half | one of two parts of the same size | 一半
halfway | in the middle between two places | 在中途
hall | the first room behind the front door, or a very big room | 门厅；大厅
hallway | the long room behind the front door, from which you go into the others | 走廊，门厅
ham | meat from the leg of a pig, often cold on bread | 火腿
hammer | a heavy thing that you hit other things with, for example to make a table | 锤子
hammock | a bed that hangs between two trees | 吊床
hamster | a small, fat pet that runs in a wheel | 仓鼠
handbag | a small thing where a woman carries her phone and money | 手提包
handbook | a book that tells you how to do something | 手册
handful | as much as you can hold in one hand, or only a few | 一把；少数几个
handkerchief | a small piece of cloth for your nose | 手帕
handle | the part of a door or cup that you hold | 把手
handmade | coming from a person's work, not from a machine | 手工制作的
handover | the moment when one person gives the work to the next | 交接
handsome | nice to look at, usually said about a man | 英俊的
handwriting | how your letters look when you use a pen | 字迹，笔迹
handy | useful and easy to use | 方便的，有用的
hang | to put something up, like a picture on a wall | 挂，悬挂
hang on | wait a moment, please | 稍等
hang on a minute | wait a moment, please | 稍等一下
hang out | to spend time with friends and do nothing special | 闲逛，一起玩
hang up | to end a phone call, or to put a coat on the wall | 挂断电话；挂起来
hangover | the bad feeling on the day after too much alcohol | 宿醉
happen | to become real, like an accident or a party | 发生
happiness | the feeling when everything is good and you smile | 幸福，快乐
harbor | the place where ships stop next to a town | 港口
harbour | the place where ships stop next to a town | 港口
hard-working | always doing a lot for your job or school | 勤奋的
hardly | almost not, only a very little | 几乎不
hardly ever | almost never, maybe once a year | 几乎从不
hardship | a hard life, with too little money or food | 艰难
hare | a brown animal with long ears that runs very fast | 野兔
harm | to hurt somebody or something | 伤害，损害
harmful | bad for your body, like cigarettes | 有害的
harvest | the time when farmers take the food from the fields | 收获，收成
hatch | to come out of an egg | 孵出
hate | to not like something at all | 讨厌，恨
have a cold | to be a little ill, with a full nose | 感冒
have a good one | have a nice day, as Americans say | 祝你愉快
have a look | to see what something is like | 看一看
have a seat | please sit down | 请坐
have got | another way to say “have” | 有
have to | must, because there is no other way | 必须，不得不
hay | dry grass for animals | 干草
haystack | a big hill of dry grass | 干草堆
headache | a pain in your head | 头痛
headline | the big words above a story in a newspaper | 标题
headphones | what you wear on your ears to hear music alone | 耳机
headquarters | the main office of a company | 总部
heal | to become well again, like a cut on your hand | 愈合，治愈
health | how well your body is | 健康
healthy | not ill, or good for your body | 健康的
heard | got a sound into your ears, the past of “hear” | 听见（过去式）
heart | the part inside you that moves your blood, or a sign of love | 心脏；心
heartbroken | very, very sad, often because of love | 心碎的
heat | what you feel next to a fire | 热
heating | what makes a house warm in winter | 暖气，供暖
heaven | where good people go after death, as many believe, or the sky | 天堂；天空
heavy | hard to carry, like a big bag of books | 重的
hedge | a long line of bushes between two gardens | 树篱
heel | the back part of your foot, or the high part under a shoe | 脚后跟；鞋跟
height | how tall somebody or something is | 身高，高度
held | had something in your hands, the past of “hold” | 拿着，握住（过去式）
helicopter | a machine that flies and can stand still in the air | 直升机
hell | where bad people go after death, as some believe | 地狱
helmet | a hard hat that keeps your head safe on a bike | 头盔
help yourself | take what you want to eat or drink | 请随便吃，请自便
helpful | ready to do things for others, or useful | 乐于助人的；有用的
helpless | not able to do anything | 无助的
hen | a female chicken | 母鸡
herb | a green plant that makes food taste good | 香草，草药
herd | a big group of animals, like cows | 兽群，牧群
hero | a person who does something very good and dangerous | 英雄
hesitate | to wait a moment, because you aren't sure | 犹豫
hiccup | the funny sound that you make again and again after eating too fast | 打嗝
hide | to put something where nobody can find it | 藏，隐藏
hideous | not nice to look at at all | 丑极了的
high | far up from the ground | 高的
highlight | the best part of something, like a trip | 最精彩的部分
highly | very, or very much | 非常，高度地
highway | a big road between cities, often in America | 公路
hike | a long walk in the mountains or the country | 徒步旅行，远足
hiking | going for long walks in the mountains or the country | 徒步，远足
hilarious | very, very funny | 极其好笑的
hill | a high place, but not as high as a mountain | 小山
hint | a few words that help you find the answer | 提示，暗示
hip | the side of your body just above your leg | 臀部（两侧），髋部
hire | to give somebody a job, or to pay to use something | 雇用；租用
hiss | to say something very quietly and angrily, or to make a sound like a snake | 发嘶嘶声；低声怒说
historic | so important that people will remember it for a long time | 有历史意义的
historical | about the past | 历史的
history | all that happened in the past | 历史
hit | to touch somebody or something very hard and fast, like with your hand | 打，击
hm | a sound that people make when they are thinking | 嗯
hoax | a trick that makes many people believe something that isn't true | 骗局
hobby | something that you like doing in your free time | 爱好
hold | to have something in your hands or arms | 拿着，抱着
hold on | wait a moment, please, or don't let go | 稍等；抓紧
hole | an empty place in something, like in an old sock | 洞
holiday | time without work or school, maybe for a trip | 假期，假日
hollow | with nothing inside | 空心的
homeless | with nowhere to live, and so sleeping on the street | 无家可归的
homemade | from your own kitchen, not from a shop | 自制的
homesick | sad because you are far from your family | 想家的
homesickness | the sad feeling when you are far from your family | 思乡，乡愁
homework | what you must do after school for your teacher | 家庭作业
honest | always saying what is true | 诚实的
honestly | without lies, or this is what I really think | 诚实地；说实话
honey | sweet, yellow food from bees, or a name for your love | 蜂蜜；亲爱的
honeybee | a small yellow and black animal that makes honey | 蜜蜂
honeyguide | a small bird that shows people where bees have their honey | 响蜜䴕（带人找蜂蜜的鸟）
honeymoon | the trip that two people make after their wedding | 蜜月
hoodie | a warm top with a part that goes over your head | 连帽衫
hook | a small thing on a wall where you can hang your coat | 钩子
hoover | the machine that takes dust from the floor, as the British call it | 吸尘器
hope | to want something good to happen | 希望
hopeful | thinking that something good will happen | 抱有希望的
hopefully | if everything goes as we want | 但愿
hopeless | without any chance to become better | 没有希望的
horn | the part of a car that makes a loud noise, or a hard point on a cow's head | 喇叭；角
horrible | very, very bad | 可怕的，糟糕的
horror | very, very strong fear | 恐惧，恐怖
horseback | “on horseback” means sitting on a horse | 马背
host | the person who gives a party, or who leads a TV show | 主人；主持人
hostel | a cheap place to stay, where travellers often share a room | 青年旅舍
hotpot | a Chinese meal where you cook meat in soup at the table | 火锅
household | all the people who live in one home | 家庭，一家人
housemate | a person who lives in the same house and isn't family | 室友
housewife | a married woman who works at home and has no other job | 家庭主妇
housework | cleaning, cooking and washing at home | 家务
housing | homes for people to live in | 住房
how are you doing | how are you | 你好吗，最近怎么样
how come | why, when you are surprised | 怎么会，为什么
how do you do | a very formal way to say hello to somebody new | 你好（正式）
how may i help you | what would you like, as people in a shop ask | 有什么可以帮您的
however | but, at the start of a sentence | 然而，不过
how's it going | how are you | 最近怎么样
hug | to put your arms around somebody because you like them | 拥抱
huge | very, very big | 巨大的
hulloa | an old way to say “hello” | 喂（旧时写法）
hum | to sing with your mouth closed | 哼唱
human | a person, not an animal or a machine | 人，人类
humble | never saying that you are better than others | 谦虚的
humid | warm and wet, like the air before summer rain | 潮湿的
humor | what makes a person or a story funny | 幽默
humour | what makes a person or a story funny | 幽默
hunger | the feeling when you need food | 饥饿
hungry | needing something to eat | 饥饿的
hunt | to look for wild animals and kill them | 打猎
hunter | a person who looks for wild animals and kills them | 猎人
hurricane | a very dangerous wind with rain that comes from the sea | 飓风
hurry | to do something fast because there is little time | 赶快，匆忙
hurry up | be quick, because there is little time | 快点
hurt | to give somebody pain, or to feel it | 弄伤；疼痛
husband | the man that somebody is married to | 丈夫
hut | a small, simple house, often made of wood | 小屋，棚屋
I beg your pardon | please say that again, or sorry | 请再说一遍；对不起
I hope so | I would like it to be true | 希望如此
I mean | words before you say something again in a clearer way | 我的意思是
I see | now it is clear to me | 我明白了
ice | water that is so cold that it is hard | 冰
ice cream | cold, sweet food that you eat in summer | 冰淇淋
iceberg | a very big piece of ice in the sea | 冰山
icon | a small picture on your phone that you touch | 图标
icy | very, very cold, or with hard, cold water on it | 冰冷的；结冰的
ID | a card with your photo and name that shows who you are | 身份证件
idea | something new that you think of | 主意，想法
ideal | just right for somebody or something | 理想的
identify | to find out who or what it is | 辨认，识别
identity | who you are, with your name and your story | 身份
idiom | words with a special meaning together, like “a piece of cake” | 习语，成语
idiot | a very stupid person | 笨蛋，白痴
idk | a short way to write “I don't know” | 我不知道
idle | doing nothing | 闲着的
ignorance | not knowing something | 无知
ignore | to see or hear something, but do nothing about it | 忽视，不理睬
ill | not well, for example with a bad cold | 生病的
illegal | not OK, because the rules of the country say no | 非法的
illness | what you have when you are not well, like flu | 疾病
I'm done | I have finished | 我做完了
I'm full | I can't eat any more | 我吃饱了
I'm good | I'm fine, or: no, thank you, I don't need anything | 我很好；不用了，谢谢
I'm in | yes, I'll do it with you | 算我一个
I'm off | I'm leaving now | 我走了
I'm stuffed | I have eaten too much | 我吃撑了
imagination | what you use to see things that aren't really there | 想象力
imagine | to see something in your head that isn't really there | 想象
immediately | now, without waiting | 立即，马上
immigrant | a person who comes to live in a new country | 移民
imo | in my opinion, so that's what I think | 在我看来
impatient | not happy when you have to wait | 不耐烦的
impolite | not friendly, and never saying “please” or “thank you” | 不礼貌的
import | to buy things from other countries | 进口
importance | how much we need something or should think about it | 重要性
impossible | so hard that nobody can do it | 不可能的
impress | to do something so well that people say wow | 给……留下深刻印象
impressed | thinking that something is very, very good | 印象深刻的，佩服的
impression | what you think of somebody when you first meet them | 印象
impressive | so good or big that people say wow | 令人赞叹的
improve | to become better, or make something better | 改进，提高
improvement | a change that makes something better | 改进，提高
in a hurry | with little time, and so doing everything fast | 匆忙地
in a row | one after another, without a break | 连续地
in a rush | with very little time | 匆忙地，赶时间
in advance | before something happens | 提前
in all likelihood | very probably | 很可能
in case | because it's possible that this will happen | 以防，万一
in charge | being the boss of something | 负责，主管
in charge of | the one who has to look after this and decide | 负责……
in common | the same for both people | 共同的，共有
in fact | really, or to tell you more | 事实上
in fairness to | a way to begin when you say something good about somebody, too | 替……说句公道话
in favour of | for an idea, not against it | 赞成
in front of | before somebody's eyes, not behind | 在……前面
in general | usually, or for most people and things | 一般来说
in love | feeling that one person is everything to you | 恋爱中
in order to | because you want to | 为了
in other words | to say the same thing differently | 换句话说
in public | where everybody can see or hear you | 公开地，当众
in question | the one that we are talking about | 所谈论的
in spite of | not stopped by something bad, like rain | 尽管
in stock | there to be bought in the shop | 有货
in the end | last, after everything else | 最后，终于
in time | early enough, not too late | 及时
in touch | still writing or talking to each other | 保持联系
inbox | the place where your new emails arrive | 收件箱
inclined | wanting to do something, or often doing it | 倾向于……的
include | to have something as one part | 包括
including | with this one too | 包括
income | the money that you get every month or year | 收入
increase | to become more or bigger | 增加
incredible | so good or strange that it's hard to believe | 难以置信的
incredibly | very, more than you can believe | 极其，难以置信地
indeed | really, or yes, that's true | 确实，的确
independent | doing things alone, without help from others | 独立的
indoors | inside a building, not outside | 在室内
industry | all the factories and companies that make one kind of thing | 工业，行业
inexpensive | not costing much money | 便宜的
infection | an illness from very small living things in your body | 感染
influence | to change how somebody thinks or what they do | 影响
inform | to tell somebody some facts | 通知
informal | friendly and easy, right for friends and family | 非正式的
information | facts about something or somebody | 信息
ing | the end of forms like “going” and “reading” | 现在分词的词尾
ingredient | one of the foods that you need to cook something | 配料
inhabitant | a person who lives in a place | 居民
inherit | to get something from a person who has died | 继承
injured | hurt, for example after a bad fall | 受伤的
injury | a hurt part of your body, like a broken leg | 伤
ink | the blue or black water that a pen writes with | 墨水
inn | a small, old hotel in a village | 小旅馆
inner | near the middle, not on the outside | 内部的
innocent | not having done anything wrong | 无罪的
insect | a very small animal with six legs | 昆虫
inside | in a building, a box or a bag | 在里面
insist | to say again and again that something must happen | 坚持
inspector | a person who checks something, like tickets | 检查员，查票员
inspire | to make somebody want to do something great | 激励
install | to put a new program on a computer or phone | 安装
instance | an example | 例子
instead | in the place of another thing | 代替
instead of | in the place of something or somebody | 而不是
instruction | words that tell you what to do and how | 指示
instructive | teaching you something | 有启发的
instrument | a thing that makes music, like a piano | 乐器
insult | to say something bad to somebody and hurt their feelings | 侮辱
insurance | a plan you pay for that pays you when something bad happens | 保险
intelligent | quick to learn and understand things | 聪明的
intend | to plan to do something | 打算
intention | something that you plan to do | 意图
intentional | done because somebody wanted to do it | 故意的
interest | a feeling that you want to know more about something | 兴趣
interested | wanting to know more about something | 感兴趣的
interesting | making you want to know more | 有趣的
interfere | to get into other people's business when they don't want it | 干涉
intern | a student who works in a company for some time to learn | 实习生
international | for or from many countries | 国际的
interpreter | a person who says your words in another language | 口译员
interrupt | to start talking when another person is still talking | 打断
interview | a talk where somebody asks you questions, for example for a job | 面试，采访
interviewer | the person who asks the questions, for example for a new job | 面试官
into | from the outside of something to the inside | 到……里面
introduce | to tell people each other's names when they first meet | 介绍
introduction | the first part of a book or a talk | 引言
introvert | a quiet person who likes to be alone | 内向的人
invent | to be the first person who makes something | 发明
invention | a new thing that nobody made before | 发明
inventor | a person who thinks of a new machine and makes it | 发明家
invest | to put money into something to get more money later | 投资
investigate | to try to find out what really happened | 调查
invisible | there, but not possible to see | 看不见的
invitation | words that ask you to come, for example to a party | 邀请
invite | to ask somebody to come, for example to a party | 邀请
invoice | a paper or an email that tells a customer how much to pay | 发票，账单
involve | to have something as an important part | 包含
inwardly | in your head, so that nobody can see or hear it | 在心里
iron | a strong, hard metal, or the hot thing that makes shirts flat | 铁；熨斗
irony | when the opposite of what you expected happens, and it's a little funny | 讽刺
irritating | making you a little angry | 恼人的
island | land with water all around it | 岛
islander | a person who lives on an island | 岛民
issue | a problem that people think and talk about | 问题
it depends | the answer is not always the same | 看情况
it doesn't matter | it isn't important | 没关系
it's up to you | you can choose what you want | 由你决定
itch | to have a funny feeling on your skin, like after an insect bite | 发痒
itchy | having a funny feeling on the skin, like after an insect bite | 发痒的
item | one thing in a group or on a list | 物品；条目
jackpot | the biggest money that you can win in a game | 头奖
jail | a place where people must stay because they did something very bad | 监狱
jam | sweet, soft fruit that you put on bread | 果酱
January | the first month of the year | 一月
jar | a wide glass with a top, for food like honey | 玻璃罐
jaw | the part of your face that moves when you eat | 下颌
jealous | unhappy because another person has something that you want | 嫉妒的
jeans | strong blue trousers | 牛仔裤
jet | a very fast plane | 喷气式飞机
jet lag | the tired feeling after a long flight to a far country | 时差反应
jewellery | rings and other pretty things that you wear, often of gold | 首饰
jewelry | rings and other pretty things that you wear, often of gold | 首饰
jigsaw | a picture in many pieces that you put together | 拼图
job interview | a talk with questions before a company gives you work | 求职面试
jog | to run slowly to stay healthy | 慢跑
join | to become part of a group | 加入
joke | something funny that you say to make people laugh | 笑话
journalist | a person who writes or talks about the news for their work | 记者
journey | a trip from one place to another | 旅程
joy | a very happy feeling | 喜悦
judge | to say how good or bad somebody or something is | 评判
jug | you pour water or milk from it | 水壶，罐
juice | a drink made from fruit | 果汁
juicy | with a lot of juice in it | 多汁的
July | the seventh month of the year | 七月
jump | to push yourself up into the air with your legs | 跳
jumper | something warm that you wear over a shirt, called sweater in America | 毛衣
junction | a place where two roads meet | 路口
June | the sixth month of the year | 六月
jungle | a hot, wet place with many trees and wild animals | 丛林
junior | younger, or with a less important job | 年纪较小的；级别较低的
junk | old things that nobody wants | 废旧杂物
junk food | things to eat that are cheap and quick but not healthy | 垃圾食品
just | only, or a very short time ago | 只；刚刚
just about | almost, but not quite | 几乎
just in case | because maybe you will need it | 以防万一
just kidding | I only said it for fun | 开玩笑的
just looking | what you say in a shop when you don't need help | 只是看看
justice | the idea that everybody gets what is right and fair | 公正
karate | a sport from Japan in which you fight with hands and feet | 空手道
keen | very interested in something and wanting to do it | 热衷的
keep | to have something and not give it away | 保留
keep an eye on | to watch something or somebody to see that all is OK | 照看
keep fit | to do sport so that you stay healthy | 保持健康
keep in touch | to go on writing or talking to each other | 保持联系
keep on | to not stop doing something | 继续
keep the change | you don't have to give me money back | 不用找了
keep up | to go as fast as the others | 跟上
kept | had and did not give away, the past of “keep” | 保留（过去式）
ketchup | a sweet, red sauce made of tomatoes | 番茄酱
kettle | a thing that makes water hot for tea | 水壶
key | a small metal thing that opens a door | 钥匙
keyboard | the part of a computer that you write with | 键盘
kick | to hit something with your foot | 踢
kid | a young boy or girl | 小孩
kidnap | to take a person away and ask their family for money | 绑架
kidney | one of the two parts inside your body that make urine | 肾脏
kill | to make a person or an animal die | 杀死
kill time | to do something not very important while you wait | 打发时间
kilo | a thousand grams, like a big bag of sugar | 公斤
kilometer | a thousand metres, about twelve minutes on foot | 公里
kilometre | a thousand metres, about twelve minutes on foot | 公里
kind | friendly and good to others, or a type of something | 善良的；种类
kind of | a little, but not very | 有点儿
kind regards | polite words at the end of an email, before your name | 此致敬礼
kindergarten | a place where small children play and learn before school | 幼儿园
kindness | a friendly way of helping other people | 善良
king | a man who is the head of a country all his life | 国王
kingdom | a country that has a queen, for example | 王国
kiosk | a very small shop in the street that sells newspapers and drinks | 报刊亭，小卖亭
kiss | to touch somebody with your mouth because you love them | 吻
kit | all the things that you need for one job or sport | 成套用品
kite | a light toy that flies in the wind on a long string | 风筝
kitten | a very young cat | 小猫
knackered | very tired, in friendly British English | 累坏了的
knee | the middle part of your leg, where it moves | 膝盖
kneel | to go down on your knees | 跪
knew | had in your head, the past of “know” | 知道（过去式）
knickers | underwear for women and girls, in British English | 女式内裤
knit | to make warm clothes from wool by hand | 编织
knock | to hit a door with your hand before you go in | 敲门
knocker-up | a man or woman who went from house to house and woke people for money | 敲窗叫醒人的人
knot | the thing you make when you tie your shoes | 结
knowledge | everything that you have learned and have in your head | 知识
known | famous, or the form of “know” after “have” | 出名的；知道（过去分词）
label | a small piece of paper that tells you about the thing it's on | 标签
laboratory | a room where scientists work | 实验室
labour | hard work, mostly with the hands | 劳动
lace | a thin string that closes a shoe | 鞋带
lack | to not have something, or not have enough of it | 缺乏
ladder | a thing that you climb to get to high places, like a roof | 梯子
lady | a polite word for a woman | 女士
lag | to be slower than the others; “jet lag” makes you tired after a long flight | 落后；时差
lagoon | a quiet part of the sea with land around most of it | 潟湖
lake | a lot of water with land all around it | 湖
lamb | a young sheep, or its meat | 羔羊；羊羔肉
land | the part of the world that isn't sea, or to come down to the ground, like a plane | 陆地；着陆
lander | the machine in which people come down on the moon | 着陆器
landlady | a woman who owns your flat and gets money for it every month | 女房东
landlord | a man who owns your flat and gets money for it every month | 房东
landscape | everything that you see when you look over the country | 风景
lane | a small road, or one part of a big road | 小路；车道
language | the words that people in a country speak, for example English | 语言
lanky | tall and very thin | 瘦高的
lap | the top of your legs when you sit, or one time around in a race | 大腿面；一圈
laptop | a small computer that you can carry with you | 笔记本电脑
larch | a tall tree that grows in the mountains | 落叶松
laser | a very strong, thin line of light | 激光
last | coming after all the others, or to go on for some time | 最后的；持续
last minute | the time just before it's too late | 最后一刻
last name | the family part, for example Smith in John Smith | 姓
lasted | went on for some time, the past of “last” | 持续（过去式）
lately | in the days or weeks just before now | 最近
later | after some time, not now | 以后
latest | newest, with nothing newer after it | 最新的
laugh | to make a happy noise because something is funny | 笑
laugh at | to make jokes about somebody in an unkind way | 嘲笑
laughter | the happy sound that people make when something is funny | 笑声
laundrette | a shop with machines where you can wash your clothes | 自助洗衣店
laundry | clothes that you must wash, or that you have just washed | 要洗的衣服
law | a rule that everybody in a country must follow | 法律
lawn | the short grass in a garden | 草坪
lawnmower | a machine that cuts grass | 割草机
lawyer | a person who helps people with the rules of the country | 律师
lay | to put something down carefully, or the past of “lie” | 放置；躺（过去式）
layer | one flat part of something that is on top of another part | 层
lazy | not wanting to work or move | 懒惰的
lead | to go first and show others the way | 带领
leader | the person who tells a group what to do | 领导者
leadership | showing a group of people the way | 领导，领导力
leaf | one of the small, flat, green parts of a tree | 叶子
leaflet | a sheet of paper that tells about something and costs nothing | 传单
league | a group of teams that play against each other | 联赛，联盟
leak | to let water out through a small hole | 漏
lean | to put your body against something, for example a wall | 倚靠
leap | a big jump | 跳跃
learn by heart | to study words until you can say them without the book | 背下来
learnt | got something new into your head, the past of “learn” | 学习（过去式）
least | the smallest number or part | 最少
leather | the skin of an animal that people make shoes and bags from | 皮革
leave | to go away from a place or a person | 离开
leave alone | to go away from somebody and not talk to them | 不打扰
leave out | to not put something in | 省略
leaves | the small, flat, green parts of a tree, or goes away from a place | 叶子；离开
lecture | a long talk for students at a university | 讲座
left | the side where your heart is, or the past of “leave” | 左边；离开（过去式）
left-hand | on the left side | 左边的
leftover | still there after the rest was eaten or used | 剩下的
leftovers | the food that is still there after a meal | 剩饭剩菜
legal | right by the rules of the country | 合法的
leisure | free time, when you don't work | 闲暇
lemme | a fast way to say “let me” | 让我（let me）
lemon | a yellow fruit that is very sour | 柠檬
lemonade | a sweet drink with lemon | 柠檬水
lend | to give somebody something that they will give back later | 借出
length | the number of metres from one end of something to the other | 长度
lengthways | with the long side first | 纵向地
lent | gave something for a short time, the past of “lend” | 借出（过去式）
lentil | a very small, flat bean, often for soup | 小扁豆
less | not as much | 较少
lesson | a time when a teacher teaches you something | 课
let | to say yes when somebody wants to do something | 允许
let down | to not help somebody who needed you, or to bring something lower | 使失望；放下来
let go | to stop holding something | 放开
let me know | tell me when you have the answer | 告诉我
let's | I want us to do this together | 让我们
letter | a sign like A or B, or a message on paper | 字母；信
letterbox | the place in a door or a street where letters go | 信箱
lettuce | a plant with big green leaves for a salad | 生菜
level | how high, good or difficult something is | 水平
liar | a person who says things that aren't true | 说谎的人
library | a place with many books that you can take home and read | 图书馆
licence | a paper that says you can do something, for example drive a car | 执照
license | a paper that says you can do something, for example drive a car | 执照
lid | the top of a pot or box that you can take off | 盖子
lie | to say something that isn't true, or to rest flat in bed | 说谎；躺
lie down | to go to bed or onto a sofa for a rest | 躺下
lie-in | staying in bed later than usual | 睡懒觉
life | the time that somebody lives, or how they live | 生命；生活
lifeguard | a person who helps swimmers in danger | 救生员
lifestyle | the way you live: what you eat, do and buy | 生活方式
lifetime | all the years from when you are born until you die | 一生
lift | a small room that takes you up or down in a building, or to move something up | 电梯；举起
light | what comes from the sun or a lamp, or not heavy | 光；轻的
lighter | a small thing that makes fire, for example for a candle | 打火机
lighthouse | a tower with a strong light for ships | 灯塔
lightly | in a soft way, or only a little | 轻轻地
lightning | the sudden, very bright line in the sky in a storm | 闪电
likelihood | the chance that something will happen | 可能性
likely | probably true, or probably going to happen | 很可能的
lime | a small, green, sour fruit like a lemon | 青柠
limestone | a kind of white or grey stone | 石灰石
limit | the highest number or the most that you can have | 限度
line | a long, thin mark, for example on paper | 线
line manager | your boss, the one right above you | 直属上司
link | words on a web page that open another page | 链接
lion | a very big, dangerous, yellow cat that lives in Africa | 狮子
lip | one of the two soft, red parts of your mouth | 嘴唇
lipstick | colour for the lips | 口红
liquid | something like water, milk or oil | 液体
list | many words or names, one under the other | 清单
literally | really, just as the words say | 按字面，确实
literature | good and important books, plays and poems | 文学
litre | as much as a big bottle of milk holds | 升
litter | paper and bottles that people throw on the street | 乱扔的垃圾
live | to have your home somewhere | 居住
lively | full of energy and always moving | 活泼的
liver | a large part inside your body that cleans the blood | 肝脏
lives | has a home somewhere, or more than one life | 居住；生命（复数）
living room | the place with the sofa, where a family sits together | 客厅
loaf | one big piece of bread, before you cut it | 一条面包
loan | money that you get from a bank and must pay back | 贷款
lobby | the big room behind the front door of a hotel | 大堂
local | from the place where you are, or near it | 当地的
locate | to find the place where something is | 找到……的位置
located | standing in a place, for example in the centre of town | 位于
location | the place where something is | 位置
lock | to close a door with a key | 锁上
locker | a small cupboard with a key, for example at a gym | 储物柜
locksmith | a person who opens doors when you have lost your key | 锁匠
log | a thick piece of wood from a tree; “log in” means to write your name and password | 原木；登录
log in | to write your name and password on a website or app | 登录
log out | to leave your account on a website or app | 退出登录
logic | thinking step by step, so that one thing follows from another | 逻辑
logical | easy to understand, because one thing follows from another | 合乎逻辑的
lol | laughing out loud, so something is very funny | 笑死了（网络用语）
lonely | sad because you have nobody to talk to | 孤独的
long for | to want something very, very much | 渴望
long time no see | we haven't met for a long time | 好久不见
loo | the toilet, in friendly British English | 厕所
look after | to give a child or an ill person what they need | 照顾
look down on | to think that somebody is not as good as you | 看不起
look for | to try to find something | 寻找
look forward | “to look forward to something” means to be happy because it will happen soon | 期待
look forward to | to be happy about something that will happen soon | 期待
look like | to be almost the same to the eye | 看起来像
look out | be careful, there is danger | 小心
look up | to look at something above you, or to find a word in a dictionary or on the internet | 查找；抬头看
look up to | to think that somebody is great and want to be like them | 敬佩
loose | not close to your body, like trousers that are too big | 宽松的
loosen | to make something less tight | 松开
lorry | a very big car that carries things from place to place | 卡车
lose | to not have something any more, or to not win | 丢失；输
lose weight | to become thinner | 减肥
loser | a person who doesn't win | 失败者
loss | the sad end of having something or somebody | 失去
lost | not knowing where you are, or the past of “lose” | 迷路的；丢失（过去式）
lost property | things that people forgot on a train, for example | 失物
lottery | a game where you buy a number and can win a lot of money | 彩票
loud | making a lot of noise | 大声的
loudly | with a lot of noise | 大声地
loudspeaker | the part of a radio or a phone that the sound comes out of | 扬声器
lousy | very bad | 糟糕的
lovely | very nice or beautiful | 美好的
lover | a person who likes something very much, or a secret boyfriend or girlfriend | 爱好者；情人
low | not far from the ground | 低的
lower | to bring something down, or nearer to the ground | 降低；更低的
loyal | always staying with your friends, in good and bad times | 忠诚的
luck | good things that happen when nobody planned them | 运气
luckily | it's good that it happened like this | 幸运地
lucky | having good things happen to you that you didn't plan | 幸运的
luggage | your bags when you travel | 行李
lullaby | a quiet song that helps a child to sleep | 摇篮曲
lump | a small, hard piece of something | 块
lunch | the meal in the middle of the day | 午餐
lunchtime | the time in the middle of the day when people eat | 午餐时间
lung | one of the two parts inside you that take in air | 肺
luxury | something nice and expensive that you don't really need | 奢侈品
lying | not telling the truth, or resting flat in bed | 说谎；躺着
lyrics | the words of a song | 歌词
machine | a thing that does work for you, for example washes your clothes | 机器
mad | crazy, or very angry | 疯的；生气的
madness | something so stupid that nobody should do it | 疯狂
magazine | a thin book with pictures and stories, new every week or month | 杂志
magic | the power to do impossible things, like in children's stories | 魔法
magician | a person who does things that look impossible, for example with cards | 魔术师
magnet | a piece of metal to which other metal sticks | 磁铁
magnificent | very great and beautiful | 极好的，壮丽的
magnificently | in a very great and beautiful way | 极好地
maid | a woman who is paid to clean the rooms, for example in a hotel | 女佣，客房服务员
mail | letters and other things that come by post | 邮件
mailbox | the place for letters, or for emails | 邮箱
main | most important of all | 主要的
mainly | more than anything else | 主要地
maintain | to keep something in good order | 维护，保持
majority | most of the people in a group | 大多数
make a living | to get enough money from your work to pay for everything | 谋生
make enquiries | to ask questions because you want to know something | 打听
make friends | to meet new people and start to like each other | 交朋友
make fun of | to laugh at somebody in an unkind way | 取笑
make it | to arrive in time, or to do something difficult | 及时赶到；成功
make sense | to be clear and easy to understand | 有道理
make sure | to check that something is right or really happens | 确保
make up | to think of a story that isn't true, or to be friends again | 编造；和好
make up your mind | to decide what you want | 下定决心
make-up | colours that people put on their face to look nicer | 化妆品
maker | a person or a company that makes something | 制造者
makeup | colour that people put on their face | 化妆品
male | a man or a boy, or an animal that can be a father | 男性；雄性
mammal | an animal that gives its babies milk, for example a dog or a cow | 哺乳动物
manage | to do something difficult in the end | 设法做到
management | the people who lead a company | 管理层
manager | a person who leads a team, a shop or a company | 经理
mango | a sweet, orange fruit from hot countries | 芒果
manners | the polite or rude way that you do things with others | 礼貌
manual | the book that tells you how to use a machine | 说明书
manuscript | an old book or text that somebody wrote by hand | 手稿
map | a picture that shows where places are | 地图
marathon | a very long run of more than 42 kilometres | 马拉松
marble | a small glass ball that children play with; or a beautiful stone for floors | 弹珠；大理石
March | the third month of the year | 三月
mark | a number or letter for your schoolwork, or a small line on something | 分数；记号
marriage | the life of a husband and wife together | 婚姻
married | having a husband or wife | 已婚的
marry | to become somebody's husband or wife | 结婚
mashed | cooked and then pressed until it's soft, like potatoes | 捣成泥的
mask | something that you wear over your face | 口罩，面具
mat | a small, flat thing on the floor in front of a door | 垫子
match | a game between two players or teams | 比赛
mate | a good friend, or a person that you work with | 朋友；伙伴
material | what something is made of, for example wood or paper | 材料
maternity | the time when a woman becomes a mother | 母亲身份，孕产期
maternity leave | the time off work that a mother gets when she has a baby | 产假
math | the subject with numbers, called maths in Britain | 数学
maths | the subject with numbers, called math in America | 数学
matter | to be important to somebody, or something that you must think about | 要紧；事情
mattress | the thick, soft part of a bed that you sleep on | 床垫
may i help you | what would you like, as people in a shop ask | 需要帮忙吗
maybe | it can be true, but I'm not sure | 也许
mayonnaise | a thick, light yellow sauce from eggs and oil | 蛋黄酱
mayor | the person who leads a town or city | 市长
me too | I feel or do the same | 我也是
meadow | a place in the country with grass and flowers | 草地
meal | the food that you eat at one time, for example lunch | 一餐
mean | to want to say something, or not kind to others | 意思是；刻薄的
meaning | the idea that a word or a text wants to give you | 意思
meantime | the time between now and something later | 其间
meanwhile | at the same time, when something else is happening | 与此同时
measure | to find out how big, long or high something is | 测量
measurement | how long, high or heavy something is | 测量；尺寸
mechanic | a person who repairs cars or other machines | 修理工
medal | a round piece of metal for the winner | 奖牌
medical | about doctors and illnesses | 医学的
medicine | something that you take when you're ill to get better | 药
medium | not big and not small | 中等的
meet up | to come together with friends | 聚会，碰面
meeting | a time when people come together to talk, often at work | 会议
melody | the music of a song, without its words | 旋律
melon | a big, round, sweet fruit with a lot of juice | 甜瓜
melt | to become soft or like water because it's warm | 融化
memory | something from the past that is still in your head | 记忆
mend | to make a broken thing work again | 修理
mention | to say a few words about something | 提到
menu | the list of food and drinks in a restaurant | 菜单
mercy | being kind to somebody when you could hurt them | 仁慈
merely | only | 仅仅
mess | many things in the wrong places, so that nothing looks nice | 混乱
mess up | to do something badly or make big mistakes | 搞砸
message | a short text that you send to somebody | 消息
messy | with things everywhere and nothing in its place | 凌乱的
metal | something strong and hard that cars and keys are made of | 金属
method | a way of doing something | 方法
metre | a hundred centimetres, or one big step | 米
metro | the trains under a city like Paris | 地铁
microbe | a living thing so small that you can't see it | 微生物
microphone | a thing that you speak into, so that everybody can hear you | 麦克风
microwave | a small kitchen machine that makes food hot very fast | 微波炉
mid-air | in the air, not on the ground | 半空中
middle-aged | not young and not old, about 40 to 60 | 中年的
midnight | twelve o'clock at night | 午夜
might | maybe will, but it's not sure | 可能
mild | not strong, or not very hot and not very cold | 温和的
mile | a long way of about 1.6 kilometres | 英里
mill | a factory for clothes or paper, or the place where people make flour | 工厂；磨坊
miller | a person who makes flour | 磨坊主
millisecond | one of the thousand parts of a second | 毫秒
mind | the part of you that thinks, or to not like something: “Do you mind?” | 头脑；介意
mind the gap | be careful: there is an empty space between the train and the platform | 小心（列车与站台间的）空隙
mind the step | be careful, because there is a step here | 小心台阶
mind your head | be careful, because you can hit your head here | 小心碰头
mind your own business | don't ask about this, it's only my problem | 别管闲事
mine | the one that belongs to me | 我的
miniature | very small | 微型的
minus | less: “ten minus two is eight”, or colder than zero | 减；零下
mirror | a piece of glass where you can see yourself | 镜子
miserable | very sad and unhappy | 痛苦的
miss | to be sad without somebody, or to be too late for something | 想念；错过
missing | not there, and nobody knows where | 失踪的，缺少的
mist | thin clouds near the ground | 薄雾
mistake | something that you do or say wrong | 错误
misunderstand | to get the wrong idea from somebody's words | 误解
misunderstanding | a problem because somebody got a wrong idea from your words | 误会
mittens | warm gloves with one part for the thumb and one for all other fingers | 连指手套
mix | to put different things together into one | 混合
mixture | different things that are put together | 混合物
mobile | a phone that you carry with you | 手机
mocker | a person who laughs at others in an unkind way | 嘲笑别人的人
mockery | laughing at somebody in an unkind way | 嘲笑
modern | new, not like in the old days | 现代的
modest | not talking much about how good you are | 谦虚的
molecule | the smallest piece of something, too small to see | 分子
molehill | a very small hill that an animal makes under the grass | 鼹鼠丘
moment | a very short time | 片刻
monarch | a king or a queen | 君主
Monday | the first day of the working week | 星期一
monkey | an animal with long arms that climbs trees and likes bananas | 猴子
mood | the way you feel now, for example happy or angry | 心情
moody | often suddenly angry or sad | 喜怒无常的
moon | the round, white light in the sky at night | 月亮
mop | a long stick with wet cloth at the end to clean floors | 拖把
moreover | also, as a word for serious texts | 而且
mortgage | money from a bank to buy a house, that you pay back slowly | 房贷
moshi | what people in Japan say two times on the phone, for “hello” | （日语）喂
moshi moshi | what people in Japan say on the phone, for “hello” | （日语）喂
mosque | the house where Muslims pray | 清真寺
mosquito | a small flying animal that bites you and drinks your blood | 蚊子
moss | a small, soft, green plant on stones and trees | 苔藓
mostly | nearly always, or nearly all | 大多；主要地
mother tongue | the language that you learned first, as a small child | 母语
mother-in-law | the mum of your husband or wife | 岳母；婆婆
motivated | really wanting to do something and work hard for it | 有积极性的
motivation | the reason why you want to do something | 动力
motorbike | a bike with an engine | 摩托车
motorway | a big, long road for fast cars | 高速公路
mouse | a small grey animal, or what you move to use a computer | 老鼠；鼠标
moustache | the hair between a man's nose and his mouth | 小胡子
mouthful | as much as you can put into your mouth at once | 一口
move | to go to another place, or to live in a new home | 移动；搬家
move in | to start living in a new home | 搬进
move on | to leave something in the past and start something new | 继续前进
move out | to leave your home and live in another place | 搬出
movement | what happens when something moves | 移动，动作
movie | a film, for example at the cinema | 电影
Mr | it stands before the name of a man: “Mr Smith” | 先生
Mrs | it stands before the name of a married woman: “Mrs Smith” | 夫人，太太
Ms | it stands before the name of a woman, married or not: “Ms Smith” | 女士
mud | earth that is wet and soft | 泥
muddy | full of wet, soft earth | 泥泞的
mug | a big cup for hot drinks | 马克杯
mumble | to speak quietly, so that nobody understands you well | 咕哝
murder | to kill somebody on purpose | 谋杀
murderer | a person who killed somebody on purpose | 杀人犯
muscle | a part inside your body that makes you strong and able to move | 肌肉
museum | a building where people look at old or interesting things | 博物馆
mushroom | a soft food from the forest that looks like a small umbrella | 蘑菇
musician | a person whose job is to play music | 音乐家
must | to have to do something | 必须
mustard | a yellow sauce that is hot in the mouth, often for sausages | 芥末酱
mustn't | it's important that you don't do this | 不准
my bad | that was my mistake | 是我的错
my pleasure | a friendly answer when somebody thanks you | 不客气
mysterious | strange and very hard to understand | 神秘的
mystery | something strange that nobody can explain | 谜
myth | a story that many people believe, but that isn't true | 误传；神话
myth busting | showing that something isn't true, although many people believe it | 破除误传
nail | the hard end of a finger or toe, or a thin piece of metal to put into wood | 指甲；钉子
naked | not wearing any clothes | 裸体的
nanny | a person who is paid to look after a child at home | 保姆
nap | a short sleep during the day | 小睡
napkin | a piece of paper to clean your mouth with at meals | 餐巾
nappy | what a baby wears before it can use a toilet | 尿布
narrow | not far from one side to the other | 狭窄的
nasty | very bad, or not kind at all | 令人讨厌的；恶劣的
native | born in this place, or the first that you learned, like a language | 本地的；母语的
native speaker | a person who learned the language at home as a small child | 母语者
natural | not made by people, like trees and rivers | 自然的
nature | plants, animals, and everything that people didn't make | 大自然
naughty | doing bad things and not listening to your parents | 淘气的
nearby | not far away from here | 附近的
nearly | not completely, but only a little is missing | 几乎
neat | clean, with everything in its place | 整洁的
necessary | so important that you can't do without it | 必要的
neck | the part of your body between your head and your shoulders | 脖子
necklace | a pretty thing, often gold, that you wear just under your head | 项链
needle | a thin, sharp piece of metal to sew with | 针
negative | bad, or saying no | 消极的；否定的
negotiate | to talk until both sides agree about something | 谈判
negotiation | a long talk until both sides say yes | 谈判
neighbor | a person who lives next to you or very near | 邻居
neighborhood | the part of a town around your home | 街区
neighbour | a person who lives next to you or very near | 邻居
neighbourhood | the part of a town around your home | 街区
neither | not one and not the other | 两者都不
nephew | the son of your brother or sister | 侄子；外甥
nerve | a very thin line in your body that tells your head what you feel | 神经
nerves | the worried feeling before something important, or thin lines in your body that feel things | 紧张情绪；神经
nervous | a little afraid before something important | 紧张的
nest | the home that a bird makes for its eggs | 巢
net | something full of holes that you catch fish with | 网
network | computers or people who are joined together | 网络
never mind | it's not important, so don't worry about it | 没关系
nevertheless | but still, after all that | 尽管如此
newborn | a baby that is only a few days old | 新生儿
next door | in the house or the room right beside this one | 隔壁
nibble | to eat something in very small pieces | 小口咬
nice to meet you | what you say when you see somebody for the first time | 很高兴认识你
nicely | in a good or friendly way | 很好地
nick | a very small cut | 小切口
nickname | a funny or short thing that friends call you | 绰号
niece | the daughter of your brother or sister | 侄女；外甥女
night shift | work that is done at night | 夜班
nightmare | a very bad dream | 噩梦
no idea | I really don't know | 不知道
no longer | not now, but it was so before | 不再
no matter | it's not important who, what or how | 无论
no way | not at all, never | 绝不
no wonder | this doesn't surprise me at all | 难怪
no worries | it's all right, there's no problem | 没事
nod | to move your head up and down to say yes | 点头
noise | a sound, often loud and not nice | 噪音
noisy | too loud, like a street with many cars | 吵闹的
none | not one of them | 一个也没有
nonsense | something silly or not true | 胡说
noodle | a long, thin piece of pasta | 面条
noodles | long, thin pieces of food, often in Chinese soups | 面条
noon | twelve o'clock in the middle of the day | 正午
nope | another way to say “no” to friends | 不（口语）
normal | like most others, not special or strange | 正常的
normally | usually, on most days | 通常
northern | in the north | 北部的
nosy | wanting to know too much about other people's lives | 爱打听的
not at all | no, not even a little | 一点也不
not my cup of tea | something that I don't really like | 不合我的口味
not on speaking terms | so angry that they don't talk to each other | 互不说话
not only | this is true, and there's more | 不仅
note | a few words on paper that help you to remember something | 笔记，便条
notebook | a thing with empty pages that you write in | 笔记本
notice | to see, hear or feel that something is there | 注意到
noticeboard | a board on the wall with news for everybody | 布告栏
noun | a word for a person, a place or a thing | 名词
novel | a long story that fills a book | 小说
November | the eleventh month of the year | 十一月
now and then | sometimes, but not often | 偶尔
nowadays | in our time, not in the past | 如今
nowhere | not in any place | 无处
nuisance | something or somebody that makes small problems for you | 麻烦
nurse | a person who helps ill people, often in a hospital | 护士
nursery | a place where small children are looked after | 托儿所
nursery rhyme | a short, old song for small children | 儿歌
nut | a small, hard food that grows on trees | 坚果
nutshell | the hard part around a nut | 坚果壳
oak | a big, old kind of tree with very hard wood | 橡树
oar | a long piece of wood that moves a boat | 桨
oats | the seeds from which porridge is made | 燕麦
obey | to do what somebody tells you to do | 服从
object | a thing that you can see and touch, or to say that you don't agree | 物体；反对
observatory | a building where people look at the stars | 天文台
observe | to watch something carefully | 观察
obtain | to get | 获得
obvious | very easy to see or understand | 明显的
obviously | as everybody can see | 显然
occasion | a special time, for example a birthday | 场合
occasional | happening sometimes, but not often | 偶尔的
occasionally | sometimes, but not often | 偶尔
occur | to happen, or to be somewhere | 发生；出现
ocean | a very large sea | 大洋
October | the tenth month of the year | 十月
odd | strange, not like other things | 奇怪的
odds | the chance that something will happen | 可能性
of course | yes, I'm sure | 当然
off and on | sometimes yes and sometimes no | 断断续续地
offence | something against the rules, or that makes people angry | 冒犯；违法行为
offended | angry because somebody was rude to you | 被冒犯的
offer | to ask somebody if they would like something | 主动提供
official | a person with an important job in an office or at a game | 官员，工作人员
oil | a thick liquid for cooking, or for cars and machines | 油
ointment | a soft medicine that you put on your skin | 药膏
old-fashioned | from the past, not modern | 过时的
omelette | eggs that are mixed and fried in a pan | 煎蛋卷
omg | oh my God, a short way to show surprise in messages | 天啊
on a diet | eating less or different food, often to get thinner | 在节食
on board | on a ship, plane or train | 在船上；在飞机上
on foot | walking, not by car or bus | 步行
on horseback | sitting on a horse | 骑在马上
on my own | with nobody else, or with no help | 独自
on no account | never, it doesn't matter why | 绝不
on purpose | because you wanted to do it | 故意地
on sale | in the shops now, or cheaper than before | 出售；减价
on the one hand | this is the first side of the question | 一方面
on the other hand | but if you look at it from the second side | 另一方面
on the tip of my tongue | in my head, but I can't find the word now | 话到嘴边
on the way | while you're going there | 在路上
on time | not late and not early | 准时
on tiptoe | standing on your toes | 踮着脚尖
once | one time, or at some time in the past | 一次；曾经
once in a blue moon | nearly never, maybe one time in many years | 极少
once in a while | sometimes, but not often | 偶尔
once upon a time | many, many years ago, in a children's story | 从前
one-way | only going there, not back | 单程的
onion | a round, white vegetable that can make you cry | 洋葱
online | on the internet, for example on a website | 在线
onto | from one place to the top of another thing | 到……上
open-minded | happy to hear new ideas | 思想开明的
opening | the beginning of something, or a hole that you can go through | 开头；开口
opening hours | the time when a shop is open | 营业时间
operate | to make a machine work, or to cut into a body to help somebody, as doctors do | 操作；动手术
operating theatre | the room in a hospital where doctors cut into a body to help somebody | 手术室
operation | the work of a doctor who cuts into a body to help somebody | 手术
opinion | what you think about something | 看法
opportunity | a good time to do something that you want to do | 机会
opposite | as different as possible, like hot and cold | 相反的
optimist | a person who thinks that everything will be good | 乐观的人
optimistic | thinking that good things will happen | 乐观的
option | one of the things that you can choose | 选择
orbit | the way of something that flies around the earth or the sun | 轨道
orchestra | a big group of people who play music together, often with violins | 管弦乐队
order | to ask for food or for things online, or to tell somebody what they must do | 点餐，订购；命令
ordinary | like most others, not special | 普通的
organise | to plan something and get everything ready | 组织
organised | with a good plan and everything in its place | 有条理的
organiser | a person who plans something, like a party or a race | 组织者
organize | to plan something and get everything ready | 组织
organized | with a good plan and everything in its place | 有条理的
original | being the first one, not a copy | 原来的
ornithologist | a person who studies birds | 鸟类学家
orphan | a child whose parents are dead | 孤儿
otherwise | if you don't do that | 否则
ought | “you ought to go” means that you should go | 应该
ought to | should, because it's right | 应该
out of breath | needing a lot of air, for example after you run | 上气不接下气
out of date | too old to use now | 过时的，过期的
out of office | not at work now, as an email says that answers while you're away | 不在办公室
out of order | broken, so nobody can use it | 出故障的
out of stock | not there in the shop now, because all have been sold | 缺货
out of the blue | suddenly, when nobody thought that it would happen | 突然，出乎意料
out of work | having no job now | 失业
outdoors | outside, not in a building | 在户外
outfit | all the clothes that you wear together | 全套服装
outgoing | friendly, and happy to meet new people | 外向的
outlast | to last longer than something else | 比……更长久
outside | not in a house or a room | 在外面
outwit | to be cleverer than somebody else and win | 智胜
oven | the hot box in a kitchen where you make a cake | 烤箱
over the moon | very, very happy | 欣喜若狂
overcome | to win against a problem or a fear | 克服
overcooked | cooked for too long | 煮过头的
overlook | to not see something, or to have a view of a place | 忽略；俯瞰
overnight | during the night, or very suddenly | 一夜之间
oversleep | to wake up too late | 睡过头
overtake | to go past somebody who is slower | 超过
overtime | extra hours at work | 加班
overweight | too heavy, or too fat | 超重的
overworked | tired from too much work | 工作过度的
owe | to have to give money back to somebody | 欠
owl | a bird with big eyes that flies at night | 猫头鹰
own | to have something that belongs to you; “my own” is only mine | 拥有；自己的
owner | the person who has something because they paid for it | 主人
oxygen | the part of the air that we need to live | 氧气
pack | to put your things into a bag before a trip | 收拾行李
package | a box or big envelope with things, often from the post | 包裹
packed | very full of people | 挤满人的
packet | a small paper box or bag that you buy something in | 小包
packrat | a small animal like a mouse that takes things home | 林鼠
page | one side of the paper in a book | 页
pain | the bad feeling when a part of your body hurts | 疼痛
painful | making a part of your body hurt | 疼痛的
painkiller | medicine that stops your head or body from hurting | 止痛药
paint | to make a picture or a wall with colours | 画；刷漆
paintbrush | a thing with hair at the end that you make pictures with | 画笔，刷子
painter | a person who makes pictures, or who gives walls a new colour | 画家；油漆工
painting | a picture that somebody made with colours | 画
pair | two things that belong together, for example shoes | 一双，一对
pajamas | soft clothes that you wear in bed | 睡衣
palace | a very big, beautiful house for a king or queen | 宫殿
pale | with little colour in your face, for example when you're ill | 苍白的
palm | a tall tree in hot countries, or the inside of your hand | 棕榈树；手掌
pan | a flat metal thing that you cook food in | 平底锅
pancake | a thin, flat, round food made from eggs and milk | 薄煎饼
panic | to be so afraid that you can't think clearly | 惊慌
pants | long clothes for your legs, like jeans | 裤子
paper clip | a small thing that holds pieces of paper together | 回形针
paperwork | the part of a job with letters, lists and forms | 文书工作
parade | many people who walk through the streets with music on a special day | 游行
parcel | a box that comes to you by post | 包裹
parchment | thin animal skin that people wrote on long ago | 羊皮纸
pardon | please say that again | 请再说一遍
park | to leave your car somewhere, or a green place in a town | 停车；公园
parking lot | a place where you can leave your car | 停车场
parrot | a bird with many colours that can learn to say words | 鹦鹉
part-time | only some hours a day or some days a week | 兼职的
participate | to do something together with others in a group | 参加
particularly | more than others, or more than usual | 尤其
partly | not completely, only in some ways | 部分地
partner | your husband, wife, girlfriend or boyfriend, or somebody you work with | 伴侣；搭档
partnership | two people, groups or companies working together | 合作关系
party | a time when people meet to eat, drink and dance, or a group of people with one plan | 聚会；一伙人
pass | to do well enough in an exam, to go by, or a road over the mountains | 通过；经过；山口
pass away | to die, said in a soft and kind way | 去世
pass out | to suddenly fall and not see or hear anything | 昏倒
passenger | a person who travels in a car, bus, train or plane | 乘客
passion | a very strong love for something, for example music | 热情
passionate | with very strong feelings about something | 热情的
passive | not doing anything yourself, only letting things happen | 被动的
passport | the little book that you show when you enter another country | 护照
password | the secret letters and numbers that open your computer or phone | 密码
past | the time before now | 过去
pasta | food from Italy that comes in many forms, for example spaghetti | 意大利面食
pastry | sweet food like a cake, or what is on the outside of a pie | 糕点
pat | to touch an animal or a person a few times with a flat, friendly hand | 轻拍
path | a small way where people can walk | 小路
patience | the power to wait for a long time and not get angry | 耐心
patient | able to wait and not get angry, or an ill person | 耐心的；病人
pattern | lines or colours that come again and again, for example on clothes | 图案
pavement | the part beside a street where people walk | 人行道
paw | the foot of a dog or a cat | 爪子
pay attention | to listen or look carefully | 注意
pay back | to give somebody the money that you got from them | 还钱
pay rise | more money for the same job | 加薪
payment | money that you give for something | 付款
payslip | the paper that shows how much you have earned this month | 工资单
pea | a very small, round, green vegetable | 豌豆
pear | a sweet fruit, green or yellow, thin at the top and fat at the bottom | 梨
pea-shooter | a small, thin toy that children push peas through with their mouth | 豌豆射管（玩具）
peace | a time when no countries fight, or a quiet time | 和平；安静
peaceful | quiet and nice, with nobody fighting | 平静的，和平的
peach | a soft, round, sweet fruit with a big stone inside | 桃子
peanut | a small, dry food that grows under the ground | 花生
pebble | a small, round stone | 鹅卵石
pedal | you press it with your foot, on a bike or in a car | 踏板
pedestrian | a person who walks in the street | 行人
peel | to take the skin off a fruit or a vegetable | 剥皮，削皮
pence | small British money: a hundred of them make a pound | 便士（复数）
penny | the smallest British money | 便士
pension | money that old people get when they stop working | 养老金
pepper | a black powder that you put on food with salt | 胡椒
per | for each: “once per week” | 每
per cent | out of every hundred | 百分之
percent | out of every hundred | 百分之
perch | to sit on a branch, as birds do | 栖息
perfect | so good that it can't be better | 完美的
perform | to play, sing or dance for other people | 表演
performance | a show where somebody plays, sings or dances for other people | 表演
perfume | something that you put on your skin to smell nice | 香水
perhaps | maybe, but I'm not sure | 也许
period | a length of time, for example some weeks or years | 时期
permanent | for always, or without an end | 永久的，长期的
permission | a yes from somebody, so that you can do something | 许可
permit | to allow, as a word for signs and serious texts | 允许
personal | only about you, or only for you | 个人的
personality | the kind of person that you are | 性格
persuade | to talk to somebody until they say yes | 说服
pessimist | a person who thinks that everything will go wrong | 悲观的人
pessimistic | thinking that bad things will happen | 悲观的
pet | an animal that lives with you at home | 宠物
petrol | what you put in a car to make it go | 汽油
pharmacist | a person who makes and sells medicine | 药剂师
pharmacy | a shop where you buy medicine | 药店
photograph | a picture that you take with a camera or a phone | 照片
photographer | a person who takes photos as a job | 摄影师
phrase | a few words that belong together | 短语
physical | about your body, not your mind | 身体的
physician | a doctor | 医生
pick | to choose something, or to take fruit from a plant | 挑选；采摘
pick up | to take something from the floor, or to get somebody by car | 捡起；接人
pickpocket | a person who takes money from your bag or jacket in secret | 扒手
picky | liking only very few things | 挑剔的
picnic | a meal that you eat outside, for example in a park | 野餐
pie | a hot, round food with fruit or meat inside | 馅饼
piece | one part of something | 块，片
piece of cake | something very easy to do | 小菜一碟
pig | a pink farm animal that we get a lot of meat from | 猪
pigeon | a grey bird that lives in cities | 鸽子
pile | many things on top of each other; or a strong piece of wood under a building | 一堆；桩
pill | a small, hard, round piece of medicine | 药片
pillow | the soft thing under your head in bed | 枕头
pilot | a person who flies a plane | 飞行员
pin | a very small, thin thing that holds clothes or paper together | 别针
pin down | to hold something so that it can't move | 按住
pinch | a very little bit of salt, or to press skin hard between two fingers | 一小撮；捏，掐
pineapple | a big, sweet, yellow fruit with sharp leaves on top | 菠萝
pink | the light colour between red and white | 粉红色的
pipe | a long, round thing through which water flows | 管子
pirate | a person who robs ships | 海盗
pity | something sad that you can't change | 遗憾
place | a town, a room or any other part of the world | 地方
placed | put somewhere | 放置（过去式）
plain | simple, with nothing extra | 朴素的，简单的
plan | to think about what you will do later | 计划
plank | a long, flat piece of wood | 木板
plant | something green that grows in the ground, like a flower or tree | 植物
plaster | a small thing that you put on your skin after a cut | 创可贴
plastic | a light material that bottles and bags are made of | 塑料
plate | the flat, round thing that you eat from | 盘子
platform | the place in a station where you wait for the train | 站台
playground | a place outside where children run, jump and have fun | 儿童游乐场
pleasant | nice to see, hear or do | 令人愉快的
pleased | happy about something good | 高兴的
pleasure | the good feeling when you enjoy something | 乐趣
plenty | a lot, and more than enough | 充足，大量
plug | the end of a cable that you put into the wall | 插头
plum | a small, soft fruit, often purple, with a stone inside | 李子
plumber | a person who repairs toilets and showers | 水管工
plump | a little fat, in a nice way | 丰满的
plural | the form of a word for two or more, like “cats” | 复数
plus | and, together with this | 加，加上
pocket | the little bag in your trousers or jacket | 口袋
pod | the green part in which peas grow | 豆荚
poem | a short text with beautiful words, like a song without music | 诗
poet | a person who writes poems | 诗人
point | one idea in what you say, the sharp end of something, or to show with your finger | 要点；尖；指
point out | to tell somebody something that they didn't see | 指出
pointless | with no use or good reason | 无意义的
poison | something that kills you or makes you ill if you eat it | 毒药
poisonous | very bad for your body, so that you can die from it | 有毒的
polar | from the very cold places in the far north or south | 极地的
polar bear | a big, white animal that lives where it is always cold | 北极熊
pole | a long, thin piece of wood or metal | 杆子
policeman | a man who works for the police | 警察
policy | what a company or a country has decided to do in such cases | 政策，规定
polish | to clean something until it looks new, or to make a text better | 擦亮；润色
polite | friendly and correct, with words like “please” and “thank you” | 有礼貌的
politely | in a friendly, correct way, with “please” and “thank you” | 有礼貌地
politician | a person whose job is to help lead a country or city | 政治家
politics | all the work of leading a country | 政治
pollution | dirty things in the air, the water or the ground | 污染
pond | a very small lake | 池塘
pony | a small kind of horse | 矮种马
pool | a place with water that people made for swimming | 游泳池
popcorn | a light, white snack that many people eat at the cinema | 爆米花
popular | liked by many people | 受欢迎的
population | the number of people who live in a place | 人口
pork | the meat of a pig | 猪肉
porridge | hot, soft breakfast food from oats and milk | 燕麦粥
port | a place where ships stop | 港口
porter | a person who carries bags in a hotel or a station | 行李员
portion | as much food as one person gets | 一份
posh | expensive and for rich people | 豪华的，上流的
positive | good, or saying yes | 积极的；肯定的
possessive | not wanting to share what is yours | 占有欲强的
possibility | something that can happen | 可能性
possible | able to happen, or not too hard to do | 可能的
possibly | maybe, but it's not sure | 可能
post | to send a letter, or to put something on the internet | 邮寄；发布
postcard | a picture with a few words on the back, sent from a holiday | 明信片
postcode | the numbers or letters at the end of an address | 邮政编码
poster | a big picture on a wall | 海报
postman | the man who brings your letters | 邮递员
postpone | to do something later than you planned | 推迟
pot | a deep, round thing that you cook soup in | 锅
pound | the money people use in Britain, or about half a kilo | 英镑；磅
pour | to let water or another drink run into a glass | 倒
powder | something dry in very small pieces, like flour | 粉末
power | what makes somebody or something strong, or able to work | 力量；电力
powerful | very strong, or very important | 强大的
practical | useful in real life, not only a nice idea | 实用的
practice | doing something again and again to get better at it | 练习
practice makes perfect | if you do something often, you'll get very good at it | 熟能生巧
practise | to do something again and again to get better at it | 练习
praise | to say that somebody is very good | 表扬
prawn | a pink animal from the sea, like a big shrimp | 大虾
pray | to talk to God | 祈祷
precious | very important to you, or worth a lot of money | 珍贵的
predict | to say what will happen later | 预测
prefer | to like one thing more than another | 更喜欢
preferably | if you can choose | 最好是
pregnant | going to have a baby | 怀孕的
prejudice | a bad opinion about people that you don't really know | 偏见
prepare | to get something ready | 准备
preposition | a small word like “in”, “at” or “under” | 介词
prescription | a paper from the doctor that you need to get medicine | 处方
present | something nice that you give somebody, for example on their birthday | 礼物
presentation | a talk where you show something to a group | 演示，报告
president | the leader of a country or of a big company | 总统；总裁
press | to push something with your finger | 按
press-up | you lie on your front and push yourself up with your arms | 俯卧撑
pressure | the bad feeling when people want too much from you | 压力
presumably | probably | 大概
pretend | to act like something is true when it isn't | 假装
pretty | nice to look at, or quite | 漂亮的；相当
pretty good | quite good | 挺好的
prevent | to do something so that a bad thing can't happen | 防止
previous | coming just before this one | 以前的，上一个的
previously | before this time, or before now | 以前
price | the money that you must pay for something | 价格
pride | the good feeling after you did something well | 自豪
priest | a man who works for a church | 神父，牧师
primary | first, or the most important | 首要的；初级的
primary school | the place where children learn from about six to eleven years old | 小学
prime | the most important | 首要的
prime suspect | the person who probably did it, as the police think | 头号嫌疑人
prince | the son of a king or a queen | 王子
princess | the daughter of a king or a queen | 公主
print | to put words or a picture from a computer on paper | 打印
printer | a machine that puts texts and pictures on paper | 打印机
prison | a place where people must stay after they did something very bad | 监狱
prisoner | a person who has to stay in prison | 囚犯
private | only for you, not for everybody | 私人的
prize | what you get when you win | 奖品
prized | very important to somebody | 珍视的
probably | I think yes, but I'm not completely sure | 很可能
probation | the first months in a new job, in which they see how good you are | 试用期
problem | something difficult that you need an answer for | 问题
process | the steps by which something is done | 过程
produce | to make something | 生产
product | something that people make to sell | 产品
profession | a job that you have to study for | 职业
professional | doing something as a job, and doing it well | 专业的
professor | a very important teacher at a university | 教授
profit | the money that is left after you have paid for everything | 利润
program | the thing that tells a computer what to do | 程序
programme | a show on TV or radio | 节目
programmer | a person who writes programs for computers | 程序员
progress | the way you get better at something, step by step | 进步
project | a big piece of work with a plan | 项目
promise | to tell somebody that you will really do something | 承诺
promote | to give somebody a better job in the same company | 提拔，晋升
promotion | a step up to a better job in the same company | 晋升
prong | one of the long, thin parts of a fork | 叉齿
pronounce | to say a word with the right sounds | 发音
pronto | very soon, now; people in Italy say it on the phone, for “ready” | 马上；（意大利语）喂
pronunciation | the way that you say a word | 发音
proof | something that shows that a thing is true | 证据
proper | right, or as it should be | 恰当的，正式的
properly | in the right way | 正确地
property | what belongs to somebody | 财产；所有物
proposal | a plan that you offer, or the question “Will you be my husband or wife?” | 提议；求婚
protect | to keep somebody or something safe | 保护
protein | something in meat, fish, eggs and milk that your body needs to grow | 蛋白质
protest | to show in public that you are against something | 抗议
proud | happy about something good that you or your family did | 自豪的
prove | to show that something is true | 证明
provide | to give people something that they need | 提供
provided | only if this happens | 只要，假如
psychologist | a person who studies how people think and feel | 心理学家
pub | a place in Britain where people meet for a drink | 酒吧
public | for everybody, not only for some people | 公共的
public transport | buses and trains that everybody can use | 公共交通
publish | to print a book or a text, so that people can read it | 出版，发表
pudding | a soft, sweet food that you eat after a meal | 布丁，甜点
puddle | a little water on the street after rain | 水坑
pull | to move something to you with your hands | 拉
pull my leg | to tell me something that isn't true, for fun | 跟我开玩笑
pull somebody's leg | to say something that isn't true to a friend, for fun | 跟某人开玩笑
pumpkin | a big, round, orange vegetable | 南瓜
punctual | always there at the right time, never late | 准时的
punish | to do something bad to somebody because they did wrong | 惩罚
pupil | a child at school | 学生
puppy | a very young dog | 小狗
purple | the colour that you get from red and blue | 紫色的
purpose | the reason why you do something | 目的
purse | a small bag for money | 钱包
pursuer | a person who runs after somebody to catch them | 追赶者
push | to move something away from you with your hands | 推
pushchair | a small chair on wheels for a child | 婴儿推车
put away | to take something back to its place after you used it | 收起来
put down | to stop holding something and leave it on a table or floor | 放下
put off | to do something later than you planned | 推迟
put on | to start wearing something | 穿上
put out | to stop a fire | 扑灭
put up with | to let something bad go on and not get angry | 忍受
puzzle | a game where you must think hard to find the answer | 谜题，拼图
puzzled | not understanding why something is so | 困惑的
pyjamas | soft clothes that you wear in bed | 睡衣
qualification | an exam or course that shows what you can do | 资格
quality | how good or bad something is | 质量
quantity | how much or how many there is | 数量
quarrel | an angry talk between people who don't agree | 争吵
quarter | one of four equal parts, or fifteen minutes | 四分之一；一刻钟
queen | a woman who is the head of a country all her life, or the wife of a king | 女王；王后
queue | people who are waiting one behind the other | 队伍
quick | fast | 快的
quickly | fast, in a short time | 快速地
quid | a pound of British money, among friends | 一英镑
quiet | with very little noise | 安静的
quietly | with very little noise | 安静地
quilt | a thick cover for a bed | 被子
quit | to stop doing something, for example a job | 放弃，辞职
quite | more than a little, but not very | 相当
quiz | a game with questions | 问答比赛
quote | the words of another person, or the price that a company wants for some work | 引语；报价
rabbit | a small animal with long ears that lives under the ground | 兔子
race | a game in which the fastest wins | 赛跑，比赛
radiator | the hot thing on the wall that warms a room | 暖气片
raft | a simple, flat boat made of pieces of wood | 木筏
rai | the big round stones that are money on an island in the Pacific | 石币
railway | trains, and the way on which they go | 铁路
rain cats and dogs | to come down hard from the sky and make everything very wet | 下倾盆大雨
rainbow | the line of many colours in the sky when it's wet and sunny | 彩虹
raincoat | something that you wear over your clothes to stay dry outside | 雨衣
raindrop | one small piece of rain | 雨滴
raise | to move something up to a higher place | 举起，提高
rang | made a sound like a bell, the past of “ring” | 响（过去式）
rank | to have a place on a list, for example first or second | 排名
rare | not happening often, or hard to find | 稀有的
rarely | not often, almost never | 很少
raspberry | a small, soft, red fruit | 树莓
rat | an animal like a big mouse | 老鼠
rate | how fast or how often something happens, or what it costs | 速度；比率
rather | more than a little, but not very | 相当
rattle | to make a lot of short, hard sounds | 嘎嘎作响
raw | not cooked, like the fish in sushi | 生的
razor | the thing that men use to cut the hair off their face | 剃须刀
reach | to arrive at a place, or to get something with your hand | 到达；够到
react | to do or say something because something happened | 作出反应
reaction | what you do or feel because something happened | 反应
reading | looking at words and understanding them | 阅读
ready | able to begin at once | 准备好的
real | true, not only in a story or a dream | 真实的
realise | to suddenly understand or see something | 意识到
realistic | seeing things as they are, not as you want them | 现实的
realize | to suddenly understand or see something | 意识到
really | very much, or in fact | 真正地；非常
reason | why something happens or why you do it | 原因
reasonable | fair and not too much, for example a price | 合理的
receipt | the paper from a shop that shows what you paid | 收据
receive | to get something, for example a letter | 收到
recent | from a short time ago | 最近的
recently | not long ago | 最近
reception | the place in a hotel where you go when you arrive | 前台
receptionist | the person at the front desk of a hotel or an office | 前台接待员
recipe | a text that tells you how to cook something | 食谱
recognise | to see somebody and know who it is | 认出
recognize | to see somebody and know who it is | 认出
recommend | to tell somebody that something is good and that they should try it | 推荐
recommendation | words that tell somebody that something is good for them | 推荐
record | to keep sounds or pictures, for example with your phone | 录制
recorder | a thing that keeps sounds or numbers, so that you can look at them later | 记录仪，录音机
recording | sounds or pictures that you keep, so that you can play them again | 录音
recover | to get healthy again after you were ill | 康复
recruit | to find new people for a job | 招聘
recycle | to use old paper, glass or plastic again for new things | 回收利用
reduce | to make something smaller or less | 减少
redundant | without a job because the company doesn't need you any more | 被裁员的；多余的
reference | a letter from an old boss that says how good you are | 推荐信
refill | a second cup of the same drink | 续杯
refrigerator | a fridge, the cold thing in the kitchen | 冰箱
refugee | a person who had to leave their country because of danger | 难民
refund | the money that a shop gives you back | 退款
refuse | to say no to something | 拒绝
regardless | not thinking about problems, or it doesn't matter | 不管，不顾
regards | friendly words at the end of an email | 问候
region | a large part of a country | 地区
regret | to be sorry about something that you did or didn't do | 后悔
regular | happening again and again, for example every week | 定期的
regularly | again and again, for example every week | 定期地
reign | the years when somebody is king or queen | 统治时期
reject | to say no to something or somebody | 拒绝
relationship | the way two people are together, for example in love | 关系
relative | a person in your family | 亲戚
relax | to rest and have no worries | 放松
relaxed | quiet and happy, with no worries | 放松的
relaxing | making you feel quiet and happy, like a warm bath | 令人放松的
release | to let somebody or something go | 释放
reliable | always doing what you hope for, like a good friend or car | 可靠的
relief | the good feeling when something bad is over | 宽慰
relieved | happy because something bad is over or didn't happen | 感到宽慰的
religion | what people believe about God | 宗教
religious | believing in God and living like that | 虔诚的，宗教的
rely | “to rely on somebody” means to be sure that they will help you | 依靠
rely on | to be sure that somebody will help you | 依靠
remain | to stay | 留下，保持
remark | something short that you say about what you see or think | 评论
remarkable | so special that people talk about it | 非凡的
remember | to have something in your head from the past | 记得
remind | to help somebody not to forget something | 提醒
reminder | a message that helps you not to forget something | 提醒
remote | far away from other places; also the small thing that changes the TV programme | 偏远的；遥控器
remote control | the small thing in your hand that changes the TV programme | 遥控器
remove | to take something away | 移除
renovate | to make an old house look new again | 翻修
rent | the money that you pay every month for your flat | 房租
repair | to make something work again | 修理
repeat | to say or do something again | 重复
repetition | saying or doing something again | 重复
replace | to take away an old thing and use a new one | 替换
reply | to answer a question or a letter | 回复
report | to tell people what has happened | 报告
represent | to speak or act for other people | 代表
reputation | what people think of somebody | 名声
request | to ask for something in a polite way | 请求
require | to need, as a word for serious texts | 需要，要求
rescue | to get somebody out of danger | 营救
research | a lot of study to find out new facts | 研究
researcher | a person whose job is to find out new facts | 研究人员
reservation | a table or room that a place keeps for you | 预订
reserve | to ask a place to keep a table or seat for you | 预订
resign | to tell your boss that you're leaving your job | 辞职
resist | to fight against something, or to say no to something nice | 抵抗；忍住
respect | to think that somebody is important and good | 尊敬
respectable | good enough for other people to think well of | 体面的
respond | to answer | 回应
responsibility | an important job that is yours and nobody else's | 责任
responsible | having the job of making sure that all is OK | 负责的
rest | to do nothing for a time because you're tired, or the part that is still there | 休息；其余
restless | not able to stay quiet or in one place | 静不下来的
restroom | a toilet in a public place | 洗手间
result | what happens in the end because of something | 结果
resume | to start again after a stop, or a list of your jobs | 重新开始；简历
retire | to stop working because you're old enough | 退休
retired | not working any more because you're old enough | 退休的
retreat | to move back or away | 后退
return | to come back, or to give something back | 返回；归还
return ticket | a piece of paper that lets you travel somewhere and back | 往返票
reveal | to show or tell what was a secret | 揭示，透露
review | a text that says how good a film or restaurant is | 评论
revise | to study something again before an exam | 复习
reward | something nice that you get because you did something good | 奖励
rhyme | a short text for children, with words that sound the same at the end | 押韵诗
rhythm | the part of music that makes you want to dance | 节奏
ribbon | a long, thin, pretty thing that you put around a present or in your hair | 丝带
rid | free from something that you don't want: “get rid of it” | 摆脱
riddle | a difficult question with a clever or funny answer | 谜语
ride | to travel on a bike or a horse | 骑
ridge | a long, thin, high part, for example on the top of a mountain | 脊，隆起
ridiculous | so silly that people laugh | 荒谬的
right away | now, with no waiting | 立刻
rightly | for a good reason | 理所当然地
ring | to make a sound like a bell, or a pretty thing on your finger | 响；戒指
ringleader | the person who leads others to do something bad | 带头闹事的人
rinse | to wash the soap away with clean water | 冲洗
ripe | ready to eat, like a soft, yellow banana | 成熟的
ripen | to become ready to eat, as fruit does | 成熟
rise | to go up, like the sun in the morning | 上升
risk | something bad that can happen | 风险
risky | a little dangerous, because it can go wrong | 有风险的
rival | a person who wants to win against you | 对手
roast | to cook meat or vegetables in the oven or over a fire | 烤
rob | to take money or things from a person or a bank | 抢劫
robber | a person who takes money from people or banks and makes them afraid | 强盗
robot | a machine that can do some jobs like a person | 机器人
rock | a very big stone, or loud music with guitars | 岩石；摇滚乐
rocket | a very fast machine that flies up into space | 火箭
rodent | a small animal with strong front teeth, like a mouse | 啮齿动物
role | the person that an actor plays, or your job in a group | 角色；作用
roll | to move by turning over and over, like a ball, or a small, round bread | 滚动；小面包
roller | a “roller coaster” is a fast little train that goes up and down, for fun | 过山车
roller coaster | a very fast little train at a fair that goes up and down | 过山车
romantic | full of love, like dinner for two at a beautiful place | 浪漫的
roof | the top of a house | 屋顶
rooftop | the top of a building | 屋顶
roommate | a person who you share a flat with | 室友
rooster | a male chicken, which shouts in the morning | 公鸡
root | the part of a plant that is under the ground | 根
rope | very thick, strong string | 绳子
rot | to become bad slowly, as old wood or fruit does | 腐烂
rota | the list that tells who works when | 值班表
rotation | turning round and round | 旋转
rotten | old and bad, so that you can't eat it | 腐烂的
rough | not flat and soft when you touch it | 粗糙的
roughly | more or less, but not the right number | 大约
round | like a ball or a circle | 圆的
round trip | a journey to a place and back | 往返旅行
roundabout | a place where cars drive in a circle to change roads | 环岛
route | the way from one place to another | 路线
routine | the things that you do every day in the same way | 日常惯例
row | a line of people, things or seats | 排
royal | of a king or a queen | 皇家的
rsvp | please tell us if you will come | 请回复是否出席
rub | to move your hand or a cloth hard over something, again and again | 擦，揉
rubber | the soft black material of car wheels, or what cleans away pencil lines | 橡胶；橡皮
rubbish | things that you throw away because you don't need them | 垃圾
rucksack | a bag that you carry on your back | 背包
rude | not polite, like a person who never says “please” | 粗鲁的
rug | a thick, warm piece of material on part of the floor | 小地毯
ruin | to make something completely bad | 毁坏
rule | what you must or mustn't do, for example in a game | 规则
ruler | a long, flat thing that shows you how many centimetres something has | 尺子
rumour | a story that people tell, but maybe it isn't true | 谣言
run away | to leave quickly because you're afraid or unhappy | 逃跑
run into | to meet somebody when you didn't plan it, or to hit something | 偶然遇见；撞上
run out | to have nothing left, or to be finished | 用完，耗尽
run out of | to have no more of something | 用完
runny | like water: “a runny nose” | 流鼻涕的
runny nose | water that comes out of your nose when you have a cold | 流鼻涕
runway | the long road at an airport on which planes start and land | 跑道
rush | to do something very fast because there's no time | 赶紧，匆忙
rush hour | the time when everybody goes to work or goes home | 高峰时间
résumé | a list of your schools and jobs that you send to companies | 简历
sack | a very big strong bag | 麻袋
sadly | it's not nice, but it's true | 可惜
safe | not in danger, or not dangerous | 安全的
safety | a time or place with no danger for anybody | 安全
sail | to travel over the water with the help of the wind | 航行
sailor | a person who works on a ship | 水手
sake | “for my sake” means because it is good for me | 为了……的缘故
salary | the money that you get every month for your work | 薪水
sale | a time when a shop asks less money for things | 减价促销
sales | how much a shop or a company sells | 销售量
salesman | a man whose job is to sell things | 推销员，售货员
salmon | a big fish with pink meat | 三文鱼
salon | a shop where somebody cuts your hair or makes you beautiful | 美发厅；美容院
salty | with salt in it | 咸的
sample | a small piece that shows what the rest is like | 样品
sand | what you find on a beach and in the desert | 沙子
sandals | open shoes for hot days | 凉鞋
sardine | a small fish that you often buy in a tin | 沙丁鱼
satisfied | happy with how something is | 满意的
satisfy | to give people what they want or need | 使满意
Saturday | the first day of the weekend, after Friday | 星期六
sauce | something thick, like ketchup, that you eat with other food | 酱汁
saucepan | a deep pot with a long handle for cooking | 深平底锅
saucer | the small plate under a cup | 茶碟
sausage | long, thin, round meat, for example in a hot dog | 香肠
save | to keep money for later, or to get somebody out of danger | 存钱；救
savings | money that you keep for later | 积蓄
saxophone | a big, yellow thing of metal that makes music when you blow into it | 萨克斯管
scalding | so hot that it hurts you | 滚烫的
scales | they show how heavy something is | 秤
scandal | something bad that somebody important did, and that everybody talks about | 丑闻
scar | a line on your skin that stays after you were hurt | 伤疤
scarcely | almost not | 几乎不
scare | to make somebody afraid | 吓唬
scared | afraid of something or somebody | 害怕的
scarf | a long, warm thing that you wear just under your face in winter | 围巾
scarlet | bright red | 鲜红的
scary | making you afraid, like some films | 吓人的
scene | a short part of a film or play | 场景
schedule | a plan that says when things happen | 日程表
scholar | a person who knows a lot about a subject from books | 学者
schoolteacher | a person who teaches children in a school | 教师
schoolwork | what pupils do for their lessons | 功课
science | the study of how things in the world work | 科学
scientific | about the study of how things work | 科学的
scientist | a person who studies how things work, for example plants or the weather | 科学家
scissors | the thing that you cut paper or hair with | 剪刀
scooter | a small motorbike, or a board with wheels on which children stand | 小型摩托车；滑板车
score | the number of points or goals in a game | 比分；得分
scratch | a thin line that a knife or a cat made, for example | 划痕
scream | to make a very loud, high sound because you're afraid or hurt | 尖叫
screen | the part of a phone, computer or TV that you look at | 屏幕
screw | a small metal thing that you turn to hold two things together | 螺丝；拧
screwdriver | a tool that you turn screws with | 螺丝刀
script | the text that actors learn, or a way of writing letters | 剧本；文字
scrub | to clean something by rubbing it hard with a brush | 用力擦洗
seabed | the ground under the sea | 海底
seagull | a white and grey bird that lives by the sea | 海鸥
seal | to close something well; or an animal that swims in cold seas | 密封；海豹
search | to look for something everywhere | 搜索
seaside | a place by the sea where people go on holiday | 海边
season | one of the four parts of the year, for example summer | 季节
seat | a place where you can sit | 座位
second-hand | not new, because another person had it before you | 二手的
secret | something that only a few people know | 秘密
secretary | a person who writes letters and answers the phone in an office | 秘书
security | the people or things that keep a place out of danger | 安全；保安
see off | to go to the station or airport to say goodbye to somebody | 送行
see you | goodbye, until next time | 再见
see you later | goodbye, also when nobody knows when you meet again | 再见，回头见
seed | a very small thing from which a plant grows | 种子
seek | to look for | 寻找
seem | to look or sound like something | 似乎
seldom | not often, almost never | 很少
select | to choose, as a word for serious texts | 选择
self-confident | sure that you can do things well | 自信的
self-employed | working for yourself, without a boss | 自雇的
selfish | thinking only about your own wishes and not about others | 自私的
semester | half of a school or university year | 学期
senior | older, or higher in a company | 年长的；级别高的
sense | seeing, hearing or smelling, for example, or a clear meaning | 感官；道理
sense of humor | the power to see what is funny and to laugh about it | 幽默感
sense of humour | the power to see what is funny and to laugh about it | 幽默感
sensible | thinking well before you do something, not silly | 明智的
sensitive | quickly hurt or sad because of what others say or do | 敏感的
sensor | a small thing that can feel if it is hot or light, for example | 传感器
sentence | a group of words that tells one complete idea | 句子
sentimental | a little sad or too full of love when you think about old times | 多愁善感的
separate | not together, each in its own place | 分开的
September | the ninth month of the year | 九月
series | a story on TV that comes in many parts | 连续剧
serious | not funny, or really bad | 严肃的；严重的
seriously | really, and not as a joke | 认真地
serve | to bring food or drinks to people | 上菜；服务
service | the help that you get in a shop, a hotel or a restaurant | 服务
session | a time for doing one thing together, for example a lesson | 一次活动，会议
set | to put something in its place, or a group of things that belong together | 放置；一套
set off | to start a trip, or to make an alarm ring | 出发；触发
set up | to start something new, or to get it ready | 建立；设置
settings | the place where you change how your phone or an app works | 设置
settle | to go to a place and live there, or to end a question for good | 定居；解决
settle down | to start living quietly in one place, often with a family | 安定下来
several | more than two, but not very many | 几个
sew | to make or repair clothes with a very thin, long thread | 缝
sewing machine | a machine for making clothes | 缝纫机
shade | a place where the sun doesn't come, for example under a tree | 阴凉处
shadow | the dark form that follows you when the sun is bright | 影子
shake | to move quickly from side to side or up and down | 摇晃
shall | a word for a polite question when you offer something | 要不要
shallow | not deep, like water for small children | 浅的
shame | the bad feeling after you did something wrong, or something sad | 羞愧；遗憾
shampoo | you wash your hair with it | 洗发水
shape | the form of something, for example round | 形状
share | to use something together, or give a part of it to others | 分享；共用
shared | used by two or more people together | 共用的
shark | a big fish with very sharp teeth | 鲨鱼
sharp | able to cut, like a good knife | 锋利的
shave | to cut the hair off your face or legs | 剃；刮
sheep | a white farm animal that we get wool from | 绵羊
sheet | a large cloth on a bed, or one piece of paper | 床单；一张（纸）
shelf | a long, flat piece of wood on a wall for books and things | 架子
shell | the hard outside of an egg, a nut or a sea animal | 壳；贝壳
shelter | to stay somewhere safe, for example out of the rain | 躲避，避雨
shift | the hours that you work before the next person comes, or to move a little | 轮班；移动
shine | to give light, like the sun | 发光，照耀
shiver | to move a little, again and again, because you're cold or afraid | 发抖
shock | a very bad surprise | 震惊
shocked | very surprised by something bad | 震惊的
shoelace | the thin string that closes a shoe | 鞋带
shoot | to send something very fast through the air, often to kill | 射，开枪
shop assistant | a person who helps customers in a shop | 店员
shore | the land along the sea or a lake | 岸
shortage | not enough of something | 短缺
shorten | to make something shorter | 缩短
shortly | very soon, or a short time before or after | 不久
shot | what you hear when somebody uses a gun, or a try | 射击；尝试
should | a word that says what is good or right to do | 应该
shoulder | the part of your body where your arm starts | 肩膀
shout | to speak very loudly, often because you're angry | 喊叫
shovel | a thing that you take up earth or snow with | 铲子；铲
show off | to try to make everybody see how good or rich you are | 炫耀
show up | to arrive, often late or as a surprise | 出现；露面
shower | the thing in the bathroom that you stand under to wash | 淋浴
shriek | to give a loud, high shout | 尖叫
shrimp | a small pink animal from the sea that people eat | 虾
shrink | to get smaller | 缩小
shut | to close something, for example a door | 关上
shut up | a rude way to say “stop talking” | 闭嘴
shy | a little afraid to talk to people | 害羞的
sibling | a brother or sister | 兄弟姐妹
sick | ill, not feeling well | 生病的
sick leave | days when you don't work because you're ill | 病假
sick of | tired of something because there's too much of it | 厌倦
side | the left or right part of something | 侧面；边
sidewalk | the part beside a street where people walk | 人行道
sideways | to the side, or with one side first | 侧着
sigh | to let air out loudly because you are sad or tired | 叹气
sight | the power to see, or something that you see | 视力；景象
sightseeing | visiting the famous places in a town | 观光
sign | a board that gives information, or to write your name under a text | 标志，牌子；签名
sign up | to put your name on a list for something | 报名，注册
signal | a light or a sound that tells you something | 信号
signature | your name when you write it under a letter | 签名
silence | a time with no sound at all | 寂静
silent | without any sound, or not talking | 寂静的；沉默的
silk | very thin, soft and expensive cloth | 丝绸
silly | not clever, like a child's joke | 傻的
silver | a white metal that rings and spoons are made of | 银
similar | nearly the same, with only small differences | 相似的
similarity | what is the same in two things | 相似之处
simple | easy, or with nothing extra | 简单的
simplicity | being easy and simple | 简单
since | from that time until now, or because | 自从；因为
sincerely | really thinking what you say, or a polite word under a letter | 真诚地；谨启
single | only one, or without a partner | 单一的；单身的
singular | the form of a word for only one, like “cat” | 单数
sink | the place in the kitchen where you wash the plates, or to go down under water | 水槽；下沉
sir | a polite word for a man when you don't know his name | 先生
sister-in-law | the wife of your brother, or the sister of your husband or wife | 嫂子，弟媳；丈夫或妻子的姐妹
situation | what is happening at a time and place | 情况
size | how big or small something is | 大小；尺码
skateboard | a short board with four small wheels on which you stand | 滑板
skeleton | all the bones of a body | 骨架
ski | to move down a mountain on snow with two long boards on your feet | 滑雪
skill | something that you can do well because you learned it | 技能
skin | the outside of your body | 皮肤
skinny | very thin, or too thin | 极瘦的
skint | without any money, in British English | 身无分文的
skip | to not do something that you usually do, for example lunch | 跳过，略过
skirt | a piece of clothes for women that hangs down from the middle of the body | 裙子
skull | the bones of the head | 头骨
sky | what you see above you when you are outside | 天空
skyscraper | a very, very tall building in a city | 摩天大楼
slack | not pulled tight | 松的
slang | words that friends use when they talk, but not in serious texts | 俚语
slap | to hit somebody with an open hand | 打耳光
sleep in | to stay in bed longer than usual | 睡懒觉
sleep on it | to wait until tomorrow before you decide | 考虑一晚再决定
sleepy | tired and ready for bed | 困的
sleeve | the part of a shirt for your arm | 袖子
slice | a thin piece of bread, meat or cake | 片
slide | to move easily, like a shoe on ice | 滑动
slightly | a little, but not much | 稍微
slim | thin in a nice way | 苗条的
slip | to nearly fall because the floor is wet | 滑倒
slip my mind | to be forgotten by me | 被（我）忘了
slipper | a soft shoe that you wear at home | 拖鞋
slippery | so wet that you can easily fall on it | 滑的
slope | the side of a hill, or ground that goes up or down | 斜坡
slow down | to go or do something less fast | 减速；放慢
small talk | a friendly chat about easy things like the weather | 闲聊
smart | quick to learn and understand things | 聪明的
smell | what you notice with your nose | 气味
smile | to show with your mouth that you're happy | 微笑
smiley | a little round face that you can send in a chat | 笑脸符号
smoke | the grey cloud that comes from a fire | 烟
smoker | a person who smokes cigarettes | 吸烟者
smooth | flat and nice to touch | 光滑的
snack | a little food between meals | 零食
snail | a small, slow animal with its house on its back | 蜗牛
snake | a long, thin animal without legs | 蛇
snatch | to take something away very quickly | 一把抢走
sneakers | light, soft shoes for sport | 运动鞋
sneeze | to suddenly push air out of your nose because you have a cold | 打喷嚏
snooze | to sleep a few minutes more | 小睡；再睡一会儿
snore | to make loud noises when you're asleep | 打鼾
snowman | a man whom children make of snow | 雪人
so do I | I do it, too | 我也是
so far | until now, but maybe there will be more | 到目前为止
so that | because you want this to happen | 以便
soak | to be in water for a long time, or to make something very wet | 浸泡
soak up | to take in water, as a towel does | 吸收
soap | the thing that you wash your hands with | 肥皂
soccer | the game where you kick a ball but can't use your hands | 足球
sociable | happy to be with other people | 好交际的
social | about people and how they live together | 社会的
society | all the people who live together in a country | 社会
socket | the place in the wall where you plug in a lamp or a phone | 插座
soft | not hard, and nice to touch | 柔软的
soil | the earth in which plants grow | 土壤
sold out | with no more tickets or things to buy, because all have been sold | 售完的
soldier | a person in an army | 士兵
solemn | very serious | 庄严的
solid | hard and strong, not soft | 坚固的
solution | the answer to a problem | 解决办法
solve | to find the answer to a problem | 解决
somehow | in a way that I don't know | 以某种方式，不知怎么
sometime | one day, but nobody knows when | 某个时候
somewhere | in a place, but I don't know its name | 在某处
soon | in a short time from now | 很快
sooner or later | it will happen, but nobody knows when | 迟早
soothe | to make somebody quiet, or to make a pain smaller | 安抚，缓解
sore | hurting when you touch or use it | 疼痛的
sore throat | a pain when you eat, drink or speak, because you have a cold | 喉咙痛
sort | a kind of person or thing | 种类
sort of | a little, but not really | 有点儿
sort out | to find an answer to a problem, or make something clean | 解决；整理
sound | something that you hear | 声音
sounds good | yes, I like that idea | 听起来不错
sour | with a taste like a lemon | 酸的
source | the place or thing where something comes from | 来源
southern | in the south | 南部的
souvenir | a small thing that you bring home from a trip | 纪念品
space | an empty place, or the place where the stars are | 空间；太空
spaceship | a machine that people fly to the moon in | 宇宙飞船
spade | you dig in the garden with it | 铲子
spaghetti | long, thin pasta | 意大利细面条
spam | emails that nobody wants, often to sell something | 垃圾邮件
spare | to give something that you have enough of, like time or money, or extra | 抽出；备用的
spare time | the hours when you don't have to work | 业余时间
sparkling | with a lot of little bubbles in it, like some water and wine | 带气泡的
sparrow | a very common small brown bird | 麻雀
speak up | to talk louder, so that others can hear you | 大声点说
speaker | a person who talks, or a box that music comes out of | 演讲者；扬声器
special | not like the others, and often better | 特别的
speciality | what a place or a person makes best | 特色菜，专长
specimen | one plant, animal or thing that shows what the others are like | 标本
spectator | a person who watches a game or a show | 观众
speech | a long talk to many people | 演讲
speechless | so surprised or angry that you can't say a word | 说不出话的
speed | how fast something goes | 速度
spell | to say or write the letters of a word | 拼写
spelling | the right letters of a word, one after the other | 拼写
spend | to give money for something, or use time for something | 花费
spice | something from a plant that gives food a strong taste | 香料
spicy | with a strong, hot taste | 辣的
spider | a small animal with eight legs | 蜘蛛
spill | to let your drink fall onto the table or floor | 洒出
spill the beans | to tell people a secret | 泄露秘密
spin | to turn round and round very quickly | 旋转
spinach | a vegetable with dark green leaves | 菠菜
spine | the line of bones down your back | 脊柱
spite | “in spite of the rain” means that the rain stopped nobody | 尽管
split | to break or cut something into parts | 分开
split up | to stop being boyfriend and girlfriend, or husband and wife | 分手
spoil | to make something bad or less nice | 破坏
spoiled | always getting everything they want, and so not nice | 宠坏的
sponge | a soft thing full of holes that you wash with | 海绵
spoonful | as much as a spoon can hold | 一勺
spot | a small round mark, or a place | 斑点；地点
spouse | a husband or a wife, as a word for forms | 配偶
spreadsheet | a big table with numbers on a computer | 电子表格
sprout | to begin to grow out of a seed | 发芽
spy | a person who finds out secrets for a country | 间谍
square | a form with four equal sides, or an open place in a town | 正方形；广场
squeeze | to press something hard with your hand | 捏，挤
squirrel | a small animal with a big tail that lives in trees | 松鼠
stab | to push a knife or a fork into something | 刺，戳
stadium | a very big place where people watch football or other sports | 体育场
staff | all the people who work in a company or shop | 全体员工
stage | the place in a theatre where the actors stand | 舞台
stagger | to walk as if you were going to fall | 摇摇晃晃地走
stair | one of the steps that go up in a house | 楼梯台阶
staircase | the stairs in a house | 楼梯
stairs | the steps that you go up and down on in a house | 楼梯
stake | a strong piece of wood that people push into the ground | 木桩
stale | old and no longer fresh, like bread from last week | 不新鲜的
stall | a table on a market where people sell something | 摊位
stamp | the small piece of paper that you put on a letter | 邮票
stand for | to be the short form of something | 代表
stand out | to be easy to see because you're different | 突出，显眼
stand up | to get on your feet | 站起来
standard | normal, like most others | 标准的
star | a small light in the sky at night; or a very famous person | 星星；明星
stare | to look at somebody or something for a long time | 盯着看
starter | a small dish that you eat before the main one | 开胃菜
startled | suddenly surprised and a little afraid | 吓了一跳的
starving | very, very hungry | 饿极了的
statement | something that you say or write so that everybody knows it | 声明
statistics | numbers that tell you facts, for example about a country | 统计数据
statue | a person or an animal made of stone or metal | 雕像
stay in touch | to write or talk to each other again and again | 保持联系
stay up | to not go to bed | 熬夜
steak | a thick, flat piece of meat | 牛排
steal | to take something that belongs to somebody else | 偷
steam | the white, hot air over a pot of hot water | 蒸汽
steel | a very strong metal that cars and bridges are made of | 钢
steep | going up or down very quickly, like a hard mountain road | 陡的
steer | to make a car, a bike or a boat go left or right | 驾驶，掌舵
step | one move of your foot when you walk | 脚步
step by step | slowly, one thing after another | 逐步地
stepfather | the new husband of your mother, who isn't your father | 继父
stepmother | the new wife of your father, who isn't your mother | 继母
stick | a long, thin piece of wood, or to hold things together, for example with glue | 棍子；粘贴
sticker | a small picture that sticks to things | 贴纸
sticky | like honey on your fingers | 黏的
still | now as before, with no end yet, or not moving | 仍然；静止的
sting | to hurt you, as a bee does | 蜇
stir | to move a spoon around in a pot or cup | 搅拌
stock | all the things that a shop has to sell | 库存
stomach | the part of your body where your food goes | 胃
stomachache | a pain in your stomach | 肚子痛
stone | a hard piece of a mountain that you can hold in your hand, or what old walls are made of | 石头
stool | a chair without a back | 凳子
store | a place where you can buy things | 商店
storm | very bad weather with strong wind and rain | 暴风雨
stormy | with strong wind and rain | 有暴风雨的
storyteller | a person who tells you about things that happened, true or not | 讲故事的人
stout | a little fat | 矮胖的
stove | the hot thing in the kitchen that you cook on | 炉灶
straight | not going left or right | 直的
straight away | now, with no waiting | 立刻
straightforward | easy to do or understand | 简单的
strange | not normal, and hard to understand | 奇怪的
strangely | in a way that isn't normal | 奇怪地
stranger | a person who you don't know | 陌生人
strap | a long, flat thing that holds a bag or a box | 带子
straw | dry, yellow grass that hats are made of, or a thin thing to drink through | 稻草；吸管
strawberry | a small, sweet, red fruit | 草莓
strength | being strong | 力气
stress | the bad feeling when you have too much to do | 压力
stressed | worried and tired because there's too much to do | 有压力的
stressful | making you worried and tired | 压力大的
stretch | to make your arms and legs as long as you can | 伸展
strict | wanting everybody to follow the rules | 严格的
strictly | just as the rules say, with no change | 严格地
strike | a time when people stop work because they want more money | 罢工
string | a long, thin thing for closing a bag or box | 细绳
strip | to take everything off something | 剥光，去掉
stripe | a long, thin line of another colour | 条纹
striped | with lines of different colours | 有条纹的
struggle | to try hard because something is very difficult | 奋斗，挣扎
stubborn | not wanting to change your mind, even if you're wrong | 固执的
stuck | not able to move or go on | 卡住的
stuff | things of any kind | 东西
stunning | very, very beautiful | 极美的
stupid | not clever at all | 愚蠢的
subject | what you talk about, or what you learn at school | 主题；科目
substance | what something is made of, for example water or sugar | 物质
subtitles | the words that you can read under a film | 字幕
suburb | a place at the edge of a city where many people live | 郊区
subway | a train that goes under the streets of a city | 地铁
succeed | to do what you wanted and tried to do | 成功
success | a good end to something that you tried to do | 成功
successful | having done what you wanted, for example in your job | 成功的
such | so, or of this kind | 如此；这样的
sudden | coming very quickly, when nobody thinks that it will happen | 突然的
suddenly | very quickly, when nobody thought that it would happen | 突然
suffer | to have pain, or something else that is bad for you | 受苦，遭受
suggest | to tell somebody your idea about what to do | 建议
suggestion | an idea about what somebody could do | 建议
suit | a jacket and trousers that belong together, or to be right for somebody | 套装，西装；适合
suitable | right for somebody or something | 合适的
suitcase | the big, hard bag that you take on a trip | 行李箱
sum | the number that you get when you add numbers together | 总和
sunburn | red skin that hurts after a hot day at the beach | 晒伤
suncream | you put it on your skin against the sun | 防晒霜
Sunday | the day after Saturday, when many people don't work | 星期日
sunflower | a very tall plant with a big yellow flower | 向日葵
sunglasses | dark things that you wear over your eyes on bright days | 太阳镜
sunken | at the bottom of the sea | 沉没的
sunrise | the start of the day, when the sky gets light | 日出
sunset | the end of the day, when the sky gets dark | 日落
supermarket | a very big shop for food and other things | 超市
supervisor | a person who looks at how others do their work | 主管
supper | a meal in the evening | 晚餐
supplier | a company that sells things to other companies | 供应商
supply | to give people what they need, often again and again | 供应
support | to help somebody, for example with money or kind words | 支持
suppose | to think that something is probably true | 认为，猜想
supposed to | should, because somebody wants it or it's the rule | 应该
sure | knowing that something is true | 确定的
surface | the outside or top of something | 表面
surgeon | a doctor who cuts into the body to make people well | 外科医生
surgery | the work of a doctor who cuts into a body to help somebody | 外科手术
surname | the family part, for example Smith in John Smith | 姓
surprise | something that you didn't think would happen | 惊喜，意外
surprised | feeling that you didn't think this would happen | 惊讶的
surprising | not what you thought would happen | 令人惊讶的
survive | to stay alive after something dangerous | 幸存
survivor | a person who is still alive after something very dangerous | 幸存者
sushi | cold rice with fish, from Japan | 寿司
suspect | to think that something is probably true, or that somebody did something bad | 怀疑
suspicion | the feeling that something is wrong, or that somebody did something bad | 怀疑
suspicious | thinking that somebody has done something wrong | 怀疑的
swallow | to let food or drink go down from your mouth | 吞咽
swan | a big white bird with a long neck that lives on lakes | 天鹅
swap | to give one thing and get another for it | 交换
swear | to use very bad words, or to promise something strongly | 咒骂；发誓
sweat | the water on your skin when you're hot | 汗
sweater | something warm that you wear over a shirt | 毛衣
sweep | to clean the floor with a broom | 扫
sweet | with a taste like sugar | 甜的
sweetheart | a word for somebody you love | 亲爱的
swell | to become bigger and rounder | 肿胀
swift | a small dark bird that flies very fast; or very fast | 雨燕；迅速的
swimsuit | what you wear to swim | 泳衣
swing | to move from side to side through the air | 摇摆；秋千
switch | the thing on the wall that you press for the light, or to change to another thing | 开关；切换
switch off | to stop a machine or light with a button | 关掉
switch on | to start a machine or light with a button | 打开
sword | a very long, sharp knife with which people fought long ago | 剑
syllable | a part of a word, like each of the three in “potato” | 音节
sympathetic | kind to a person who has a problem | 同情的
sympathy | the kind feeling that you have for somebody with a problem | 同情
symptom | something that shows that you're ill | 症状
syringe | a doctor uses it to put medicine into your body with a needle | 注射器
syrup | a thick, sweet liquid, often for pancakes | 糖浆
system | many parts that work together | 系统
tablecloth | a big cloth that you put on a table | 桌布
tablet | a small, hard piece of medicine, or a flat computer | 药片；平板电脑
tag | a small piece of paper with a name or price | 标签
tail | the long, thin part at the back of an animal | 尾巴
tailor | a person who makes clothes for one customer at a time | 裁缝
take a seat | a polite way to say “sit down” | 请坐
take after | to be or look like your mother or father | 长得像；性格像
take away | to move something from here to another place | 拿走
take care | a kind way to say goodbye to a friend | 保重
take care of | to give somebody or something the help that they need | 照顾
take for granted | to think that something will always be there | 认为理所当然
take it easy | to relax and not worry | 放松，别紧张
take off | to stop wearing something, or to start flying | 脱下；起飞
take over | to start doing a job that another person did before | 接管
take part | to do something together with others, for example in a game | 参加
take place | to happen, for example on Sunday or in the park | 发生；举行
take turns | to do something one after the other | 轮流
take up | to start a new hobby, or to take something to a higher floor | 开始从事；拿上去
take your time | you can do it slowly, we can wait | 慢慢来
takeaway | food from a restaurant that you eat at home | 外卖
takeout | food from a restaurant that you eat at home | 外卖
tale | a story, often an old one | 故事
talent | something that you can do very well without much study | 天赋
talkative | always saying a lot, never quiet | 健谈的
tango | a dance for two people from Argentina | 探戈
tank | a big glass box for fish, or a very strong car for a war | 鱼缸；坦克
tanned | browner than usual because of the sun | 晒黑的
tap | the thing that water comes out of, or to touch something quickly and softly | 水龙头；轻敲
tape | a long, thin strip that holds things together | 胶带
target | what you want to hit, or want to reach | 目标
tartan | with coloured lines like the clothes that people wear in Scotland | 苏格兰格子图案的
task | a piece of work that you have to do | 任务
taste | what you notice in your mouth when you eat | 味道
tasty | very good to eat | 美味的
tattoo | a picture on the skin that stays there | 纹身
taught | helped somebody to learn something, the past of “teach” | 教（过去式）
tax | money that everybody has to pay to the country | 税
tbh | to be honest, so I say what I really think | 说实话
teacup | a cup for tea | 茶杯
teamwork | the way people in a group help each other with a job | 团队合作
teapot | you make tea in it and pour it from there | 茶壶
tear | water that comes from your eye when you cry, or to pull paper or clothes into pieces | 眼泪；撕
tease | to make little jokes about somebody | 逗弄，取笑
teaspoon | a small spoon | 茶匙
technology | machines and computers, and knowing how to make them | 科技
teenager | a person between 13 and 19 years old | 青少年
temper | how quickly you get angry | 脾气
temperature | how hot or cold something is | 温度
temple | a house where people pray, in many religions | 寺庙
temporary | only for a short time | 暂时的
tempting | so nice that it's hard to say no | 诱人的
tenant | a person who pays to live in somebody's house or flat | 房客
tend | to do something often | 往往会
tend to | to do something most of the time | 往往会
tender | soft and easy to eat, like good meat | 嫩的
tense | the form of a verb that says when something happens | 时态
tent | a small, soft house that you sleep in on a camping trip | 帐篷
terminal | a building at an airport where you leave or arrive | 航站楼
terminus | the last stop of a bus or a train | 终点站
terms | the things that both sides say yes to before they start | 条件
terrible | very, very bad | 可怕的，糟糕的
terrific | very, very good | 极好的
terrified | very, very afraid | 极度害怕的
territory | a place that belongs to somebody | 领地
testify | to say what you saw, so that others know it is true | 作证
text | words that somebody has written | 文字，文章
than | a word to show how two things are different | 比
thankful | happy about something good that you got | 感激的
that's it | that's all, or now it's right | 就这些；对了
that's why | this is the reason | 这就是为什么
the day after tomorrow | two days from now | 后天
the other day | not long ago, maybe last week | 前几天
theater | a place where you watch actors on a stage | 剧院
theatre | a place where you watch actors on a stage | 剧院
theft | taking something that belongs to another person | 盗窃
theory | an idea that says why something happens, but that may be wrong | 理论
therapist | a person who helps people with problems, often by talking to them | 治疗师
therefore | so, because of this | 因此
thermometer | a thing that shows how hot or cold it is | 温度计
thick | not thin, like a big book | 厚的
thief | a person who takes things that belong to others | 小偷
thieves | people who take things that belong to others | 小偷
thin | not fat, or not thick | 瘦的；薄的
think over | to look at a question from all sides before you decide | 仔细考虑
thirsty | wanting something to drink | 口渴的
thoroughly | completely, with no part left out | 彻底地
though | but it's also true that | 虽然，不过
thought | an idea in your head | 想法
thoughtful | always seeing what other people need, and kind to them | 体贴的
thousandth | one of a thousand parts | 千分之一
thread | something very thin and long for making or repairing clothes | 线
threaten | to say that you will hurt somebody if they don't do what you want | 威胁
thrilled | very happy and excited | 非常激动的
throat | the part of your body where food goes down from the mouth | 喉咙
throne | the chair of a king or a queen | 王座
through | in at one side and out at the other | 穿过
throw | to make something fly through the air with your hand | 扔
throw away | to put something in the bin because you don't need it | 扔掉
throw up | to be so ill that food comes back out of your mouth | 呕吐
thumb | the short, thick finger of your hand | 拇指
thunder | the loud noise in the sky in bad weather | 雷声
thunderstorm | bad weather with loud noise and bright light in the sky | 雷雨
Thursday | the day after Wednesday | 星期四
thus | so, in this way, or because of this | 因此；这样
thx | a short way to write “thanks” | 谢谢
tick | the sound of a clock, or a small sign that says “right” | 滴答声；对号
tickle | to touch somebody softly so that they laugh | 挠痒
tide | the sea coming up the beach and going back again, every day | 潮水
tidy | with everything in its place | 整洁的
tidy up | to put everything back in its place | 收拾
tie | the long, thin thing that men wear over a shirt at work | 领带
tiger | a big wild cat, orange with black lines | 老虎
tight | too small, or very close to your body | 紧的
tighten | to make something tight, or to become tight | 收紧
tile | a flat, hard, thin thing that you see on roofs and bathroom walls | 瓦片；瓷砖
till | until, or the place in a shop where you pay | 直到；收银台
timber | wood for building | 木材
time flies | the hours and days go by very fast | 光阴似箭
timer | a thing that rings when your time is over, for example in the kitchen | 定时器
timetable | a plan that shows when lessons, buses or trains start | 时刻表；课程表
tin | a metal box for food, or the metal itself | 罐头；锡
tiny | very, very small | 极小的
tip | a useful idea, extra money for a waiter, or the end of something thin | 建议；小费；尖端
tiptoe | to walk on your toes so that nobody hears you | 踮着脚走
tire | the black, round thing on a car wheel | 轮胎
tired | needing sleep or a rest | 累的
tired of | not wanting any more of something | 厌倦
tiring | making you want to sleep or rest | 累人的
tissue | a thin, soft piece of paper for your nose | 纸巾
title | the name of a book or film | 标题
to be honest | I say what I really think, even if it isn't nice | 说实话
toast | bread that is brown, hot and a little hard | 烤面包片
toddler | a little child who has just learned to walk | 学步的幼儿
toe | one of the five small parts at the end of your foot | 脚趾
together | with another person or thing, not alone | 一起
toilet | the seat in the smallest room of a home, or the room itself | 厕所；马桶
tone | how your voice sounds, for example friendly or angry | 语气
tongue | the long, soft part in your mouth that helps you speak | 舌头
tongue-twister | words that are very hard to say quickly | 绕口令
tonne | a thousand kilos, like a small car | 吨
tool | something that you use for a job, for example to repair things | 工具
toothache | a pain in your mouth that makes you go to the dentist | 牙痛
toothbrush | the thing that you clean your mouth with every morning | 牙刷
toothpaste | the white cream that you clean your mouth with | 牙膏
topic | what you talk or write about | 话题
topping | what you put on top of a pizza or an ice cream | （放在上面的）配料
torch | a small light that you carry in your hand | 手电筒
total | all of it together | 全部的；总数
totally | in every way, with nothing missing | 完全地
touch | to put your hand on something | 触摸
touch base | to talk for a short time and hear how things are, usually at work | 简短沟通
tough | difficult, or very strong | 艰难的；坚强的
tour | a trip to different places | 旅行
tourist | a person who visits a place on holiday | 游客
touristy | full of tourists | 游客很多的
towards | nearer and nearer to something | 朝，向
towel | what you dry yourself with after a shower | 毛巾
tower | a very high, thin building | 塔
toy | something that children play with | 玩具
track | a small road, or to follow somebody until you find them | 小路；跟踪
track down | to find somebody or something after a long time | 追查到
tractor | a strong machine that farmers drive on their fields | 拖拉机
trade | buying and selling; or a job that you do with your hands | 贸易；手艺
trade union | a group of workers who stand together for better pay | 工会
trader | a person whose job is to buy and sell things | 商人
tradition | something that people have done in the same way for years | 传统
traditional | done in the same way for a very long time | 传统的
traffic | all the cars on the road | 交通
traffic jam | a long line of cars that can't move | 堵车
traffic light | the thing on a road that is red, yellow or green | 红绿灯
trailer | a short film that shows parts of a new film | 预告片
trained | having learned to do a job or something difficult | 受过训练的
trainee | a person who is learning a job at work | 实习生，学徒
trainers | light, soft shoes for sport | 运动鞋
training | learning to do a job or sport better | 培训；训练
translate | to say the same thing in another language | 翻译
translation | a text that was in another language before | 译文
translator | a person who writes a text again in another language | 翻译，译者
transport | cars, trains and everything that takes people and things to other places | 交通，运输
trap | a thing that catches an animal | 陷阱
trash | things that you throw away because you don't need them | 垃圾
traveller | a person who is on a trip | 旅行者
tray | a flat thing on which you carry cups and plates | 托盘
tread | the lines on the outside of a tyre | 胎纹
treasure | gold, money or other things that are worth a lot | 宝藏
treat | something special and nice for somebody, or to be good or bad to them | 款待；对待
treaty | a paper that two countries sign, for example after a war | 条约
tremble | to move a little, again and again, because you're afraid or cold | 颤抖
trend | something that more and more people do or like | 趋势
triangle | a form with three sides | 三角形
trick | something clever that you do to make people believe something | 把戏，诡计
tricky | more difficult than it looks | 棘手的
trill | a high sound that goes up and down very fast, as some birds sing | 颤音
trip | a journey to another place and back | 旅行
triple | to become three times as big or as many | 增至三倍
triumph | a very big success | 巨大的成功
trolley | the thing on wheels for your shopping in a supermarket | 购物车
trouble | problems or worries that you have | 麻烦
troublemaker | a person or a thing that makes problems | 捣蛋鬼
troubleshooting | finding out why something doesn't work | 排除故障
trousers | long clothes for your legs, like jeans | 裤子
truck | a very big car that carries things from place to place | 卡车
true | right, not false | 真的
truly | really | 真正地
trumpet | a loud, yellow thing that makes music when you push air into it | 小号
trunk | the thick part of a tree, under all the branches | 树干
trust | to believe that somebody is good and says what is right | 信任
truth | what really happened, not a lie | 真相
try | to do something and see if you can | 尝试
try on | to put clothes on to see if they're the right size | 试穿
tube | a long, thin thing that water or air can go through, or the underground in London | 管子；伦敦地铁
Tuesday | the day after Monday | 星期二
tug | to pull hard and quickly | 用力拉
tuna | a big fish from the sea, often sold in a can | 金枪鱼
tune | the music of a song, without its words | 曲调
tunnel | a way under the ground or through a mountain | 隧道
turkey | a big bird that many people eat at Christmas | 火鸡
turn | to go left or right, or to move in a circle | 转弯；转动
turn down | to say no to something, or to make music less loud | 拒绝；调低
turn into | to become something different | 变成
turn off | to stop a machine or light | 关掉
turn on | to start a machine or light | 打开
turn out | to be different in the end from what people thought | 结果是
turn up | to arrive, or to make music louder | 出现；调高
turtle | a slow animal with a hard shell that lives in water | 海龟，龟
twice | two times, not only once | 两次
twin | one of two children who were born to the same mother on the same day | 双胞胎之一
twins | two children of one mother who were born on the same day | 双胞胎
twist | a surprise in a story, or to turn something round | 转折；扭
type | a kind of thing, or to write on a computer | 类型；打字
typewriter | an old machine for writing, from before there were computers | 打字机
typical | just as you would think, like most others | 典型的
tyre | the black, round thing on a car wheel | 轮胎
ugly | not nice to look at | 丑的
umbrella | the thing that you hold over your head when it rains | 雨伞
unbelievable | so surprising that you think it can't be true | 难以置信的
uncertain | not sure about something | 不确定的
uncomfortable | not nice to sit in, wear or feel | 不舒服的
uncountable | without a number before it, like “water” or “money” | 不可数的
under the weather | a little ill | 身体不舒服
underground | below the earth, or a city train that goes there | 地下的；地铁
understanding | kind, because you see how another person feels | 体谅人的
underwear | the clothes that are next to your skin, below all the others | 内衣
unemployed | without a job, but looking for one | 失业的
unexpected | happening when nobody thought that it would | 意外的
unfair | not right, because one person gets more than another | 不公平的
unfortunately | it's not nice, but it's true | 不幸地
unhappy | sad, not happy | 不开心的
unhesitating | done at once, without stopping to think | 毫不犹豫的
uniform | the special clothes for a job or school | 制服
union | a group that stands together, for example the workers of many companies | 联盟，工会
unique | not like anything else in the world | 独一无二的
unkind | not nice to other people | 不友善的
unknown | not famous, so that nobody has heard of it | 未知的，不出名的
unless | but not if | 除非
unlikely | probably not true, or probably not going to happen | 不太可能的
unlucky | having bad things happen to you that you didn't plan | 不幸的
unmanly | not like a man, as some people say | 没有男子气概的
unnecessary | not needed at all | 不必要的
unpack | to take your things out of your suitcase | 打开行李
unpaid | without getting money for it | 无薪的；未付的
unpleasant | not nice at all | 令人不快的
unreal | strange, like in a dream | 不真实的
until | up to that time, and then no longer | 直到
unturned | still lying as before | 没翻动过的
unused | still new, because nobody has worn it or tried it | 未用过的
unusual | not normal, different from most others | 不寻常的
up to date | new, with the newest information | 最新的
up to you | you can choose what you want | 由你决定
update | to make something new again, like an app or a list | 更新
upload | to send a picture or a text from your phone or computer to the internet | 上传
up-to-date | new, with the newest information | 最新的
upbringing | how parents look after their children and teach them | 抚养，教养
upon | an old or formal word for “on” | 在……上
upright | standing straight | 直立的
upset | sad or angry because something bad happened | 难过的
upside | the good side of something bad | 好的一面
upside down | with the top at the bottom | 颠倒
upstairs | on a higher floor of the house | 在楼上
urgent | so important that it can't wait | 紧急的
urine | the yellow water that leaves your body on the toilet | 尿
used to | did often in the past, but not now | 过去常常
useful | good because it helps you | 有用的
useless | no help at all | 无用的
user | a person who uses something, for example an app | 用户
username | the name with which you log in | 用户名
usual | as it is most of the time | 通常的
usually | most of the time | 通常
vacancy | a free room in a hotel, or a job that nobody has yet | 空房；空缺
vacation | the days or weeks when you don't have to work | 假期
vaccine | a medicine that you get before you're ill, so that you don't become ill | 疫苗
vacuum | a space with no air in it; a “vacuum cleaner” takes the dirt off your floor | 真空
vacuum cleaner | a machine that takes the dirt off your floor | 吸尘器
vague | not clear, with no details | 模糊的
vain | thinking too much about how nice you look | 虚荣的
valley | the low land between two mountains | 山谷
valuable | worth a lot of money, or very useful | 贵重的；宝贵的
value | how much something is worth, or how important it is | 价值
van | a big car that carries things or many people | 面包车；货车
variety | many different things of one kind | 多样性
various | many different, for example colours or people | 各种各样的
vary | to be different from time to time | 变化
vase | you put flowers and water in it | 花瓶
vastly | very much | 大大地
vault | a room with thick walls where a bank keeps money or gold | 金库
veal | the meat of a young cow | 小牛肉
vegan | a person who eats nothing that comes from animals | 纯素食者
vegetarian | a person who doesn't eat meat or fish | 素食者
vehicle | a car, a bus or another big thing that you drive | 车辆
verb | a word for what somebody does, like “go” or “eat” | 动词
version | one form of something, when there are others, too | 版本
vessel | a ship, or a thin thing in your body that blood goes through | 船；血管
vest | what the British wear under a shirt, and Americans over it | 背心
vet | a doctor for animals | 兽医
victim | a person to whom something bad was done | 受害者
victory | the moment when you win a game or a war | 胜利
video | a short film on the internet or on your phone | 视频
view | what you can see from a place, for example a window | 景色
village | a very small town in the country | 村庄
villager | a person who lives in a village | 村民
villain | the bad person in a story | 反派
vinegar | a sour liquid that goes with oil on a salad | 醋
violence | hitting, hurting or killing people | 暴力
violent | hitting or hurting other people | 暴力的
violin | a small brown thing that you hold under your face to make music | 小提琴
virus | something very small that makes people or computers ill | 病毒
visa | a paper or a stamp that lets you go into another country | 签证
visible | easy or possible to see | 看得见的
visitor | a person who comes to see a place or a person | 访客
vocabulary | all the words that you know or have to learn | 词汇
voice | the sound that you make when you speak or sing | 嗓音
voicemail | a message that somebody speaks for you when you don't answer the phone | 语音留言
volcano | a mountain from which fire and hot stones can come | 火山
volume | how loud something is | 音量
volunteer | a person who works without money to help others | 志愿者
vomit | to be so ill that food comes back out of your mouth | 呕吐
von | part of some German names: it means “from” | 冯（德语姓氏的一部分）
vote | to say who or what you want, for example on paper | 投票
voucher | a piece of paper that you can use in place of money | 代金券
vowel | one of the letters a, e, i, o and u | 元音
voyage | a long journey on a ship | 航行
waffle | a flat cake with a pattern of squares | 华夫饼
wage | the money that you get for your work, often every week | 工资
waist | the middle of your body, where your trousers start | 腰
waiter | a man who brings your food in a restaurant | 服务员
waitress | a woman who brings food in a restaurant | 女服务员
wake | to stop sleeping, or to stop somebody from sleeping | 醒来；叫醒
wake up | to stop sleeping | 醒来
wallet | a small, flat thing for your money and cards | 钱包
wallpaper | coloured paper on the walls of a room | 墙纸
walnut | a nut that looks like a little brain | 核桃
waltz | a slow dance for two, in which you turn and turn | 华尔兹
wanna | want to, when you talk or chat with friends | 想要
war | when countries fight against each other | 战争
wardrobe | a big, high box with doors for your clothes | 衣柜
warehouse | a big building where a company keeps its things | 仓库
warm up | to get your body ready for sport, or to get less cold | 热身；变暖
warmth | being warm | 温暖
warn | to tell somebody that something bad could happen | 警告
warning | words or a sign that say that something is dangerous | 警告
wash up | to clean the plates after a meal | 洗碗
washing machine | a machine that washes your clothes | 洗衣机
washing-up | cleaning the plates and cups after a meal | 洗碗
wasp | a yellow and black insect that can hurt you | 黄蜂
waste | to use too much of something, or use it badly | 浪费
watch out | to be careful because there's danger | 小心
waterfall | a place where a river falls down over rocks | 瀑布
waterlogged | so full of water that nothing more can go in | 浸透水的
watermelon | a very big green fruit that is red and full of water inside | 西瓜
wave | to move your hand to say hello or goodbye | 挥手
wax | something soft and yellow that bees make, and that burns for a long time | 蜡
weak | not strong at all | 虚弱的
weakness | something that you're not good at | 弱点
wealth | a lot of money, or all that a rich person has | 财富
wealthy | having a lot of money | 富有的
weapon | a thing to fight with, for example a big knife | 武器
wear | to have clothes on your body | 穿
wear out | to use something until it's too old and broken | 用坏，穿破
weather forecast | what the news says about tomorrow's sun, rain and wind | 天气预报
web | another word for the internet | 网络
website | a place on the internet, for example of a shop or a newspaper | 网站
wedding | the day or party when two people become husband and wife | 婚礼
Wednesday | the day after Tuesday, in the middle of the week | 星期三
weep | to cry | 哭泣
wei | what people in China say on the phone, for “hello” | 喂
weigh | to have a number of kilos, for example 60 | 重量为
weight | how heavy somebody or something is | 重量
weird | very strange, not normal | 奇怪的
welcome | a friendly word for people who arrive | 欢迎
well done | good work, you did it very well | 干得好
well-known | famous, like a film star | 著名的
western | in the west | 西部的
wet | with water on it, not dry | 湿的
wfh | working from home, not in the office | 居家办公
whale | the biggest animal in the sea | 鲸
what a pity | that's a little sad | 真可惜
what a shame | that's a little sad | 真遗憾
what's the matter | words that ask if there is a problem | 怎么了
what's up | a friendly way to ask how somebody is, or what is happening | 怎么样；有什么事
whatever | it's not important what | 无论什么
whatsoever | not even a little, after “no”: “no reason whatsoever” | 丝毫
wheat | the plant that we make bread from | 小麦
wheel | one of the round things under a car or bike | 轮子
wheelbarrow | a thing with one wheel to move earth or stones in a garden | 手推车
wheelchair | a seat that moves, for people who can't walk | 轮椅
whenever | every time that something happens | 每当
whereas | but, to show how two things are different | 然而
wherever | in any place, it's not important which one | 无论哪里
whether | if, when there are two possible answers | 是否
while | during the time that something happens; “a while” is some time | 当……的时候；一会儿
whisky | a strong brown drink with a lot of alcohol | 威士忌
whisper | to speak very, very quietly | 低语
whistle | to make a high sound with air from your mouth | 吹口哨
whole | all of something | 整个的
whom | which person, after a word like “to” or “with” | 谁
whose | of which person | 谁的
wide | very big from one side to the other | 宽的
widow | a woman whose husband is dead | 寡妇
widower | a man whose wife is dead | 鳏夫
width | how wide something is | 宽度
wi-fi | it brings the internet to your phone without a cable | 无线网络
wig | hair that isn't your own and that you can take off | 假发
wild | living free in nature, like a lion | 野生的
willing | ready to do something when somebody asks you | 愿意的
windowsill | the flat place below a window, where people put flowers | 窗台
windscreen | the big window at the front of a car | 挡风玻璃
windy | with a lot of wind | 有风的
wing | what a bird flies with | 翅膀
wink | to close one eye quickly to show that you're joking | 眨一只眼
winner | the person who wins | 获胜者
wipe | to clean or dry something with a cloth or your hand | 擦
wire | a long, very thin piece of metal | 金属丝，电线
wise | knowing a lot about life, like some old people | 明智的
wish | to want something that isn't so, or is hard to get | 希望；但愿
witch | a woman in stories who can do magic | 女巫
within | before the end of a time, or inside a place | 在……之内
without | not having or not using something | 没有
woke | stopped sleeping, the past of “wake” | 醒来（过去式）
wolf | a wild animal that looks like a big dog | 狼
won | was the best in a game, the past of “win” | 赢（过去式）
wonder | to ask yourself something | 想知道
wonderful | very, very good | 精彩的，极好的
wood | the hard material that trees are made of | 木头
wooden | made from trees, like many tables and chairs | 木制的
wool | the hair of sheep, for warm clothes | 羊毛
woollen | made of wool | 羊毛的
work from home | to do your job at home and not in the office | 居家办公
work out | to do sport to get strong, or to find the answer | 锻炼；想出，算出
workload | how much work you have | 工作量
workout | some sport that you do to get strong | 锻炼
workplace | the office, shop or other building where you do your job | 工作场所
workshop | a room where people make or repair things | 工作间
worm | a long, thin, soft animal without legs that lives in the ground | 虫，蚯蚓
worn | old and thin after much use, or the form of “wear” after “have” | 破旧的；穿（过去分词）
worn out | very tired, or too old to use | 疲惫不堪的；破旧的
worried | afraid that something bad could happen | 担心的
worry | to think all the time that something bad could happen | 担心
worse | less good than before, or than another one | 更糟的
worst | less good than all the others | 最糟的
worth | having a price of, or good enough to do or see | 值……钱；值得
would rather | want to do one thing more than another | 宁愿
would you mind | a polite way to ask somebody to do something | 您介意……吗，请您……好吗
would you mind waiting | please wait, as a polite question | 请您等一下好吗
wow | a word that people say when something is great or surprising | 哇
wrap | to put paper around something, for example a present | 包
wrinkle | a small line in your skin, as old people have | 皱纹
wrist | the part of your body between your hand and your arm | 手腕
write down | to put words on paper so that you don't forget them | 写下
yard | the piece of ground around a house | 院子
yawn | to open your mouth wide because you're tired | 打哈欠
yeast | it makes bread grow before you bake it | 酵母
yell | to shout very loudly | 大喊
yep | another way to say “yes” to friends | 对（口语）
yet | up to now, in questions and after “not”, or but | 还；然而
yoga | slow exercises for your body and your mind | 瑜伽
yoghurt | a thick white food that is made from milk and a little sour | 酸奶
you're welcome | a friendly answer when somebody thanks you | 不客气
yummy | very good to eat, as children say | 好吃的
zebra | an animal like a horse with black and white lines | 斑马
zebra crossing | the black and white place where people can walk over a road | 斑马线
zero | the number before one | 零
zip | the thing that opens and closes a jacket | 拉链
zip code | the numbers at the end of an American address | 邮政编码
zipper | the thing that opens and closes a jacket | 拉链
zoo | a place where you can look at animals from all over the world | 动物园
zucchini | a long green vegetable that the British call “courgette” | 西葫芦
`;
