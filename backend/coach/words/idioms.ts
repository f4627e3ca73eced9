/** Phrases that mean something else than their words, in the form of `meanings.ts`. */
export const idioms = `
a blessing in disguise | something that seems bad at first, but turns out to be good | 因祸得福
a dime a dozen | very common and cheap | 多得很，不稀罕
a drop in the ocean | much too little to help | 沧海一粟，杯水车薪
a far cry from | very different from something | 与……相去甚远
a little bird told me | somebody told me, but I won't say who | 有人悄悄告诉我
a long shot | something that will probably not work, but you try it | 希望不大的尝试
a night owl | a person who likes to be awake late at night | 夜猫子
a pain in the neck | somebody or something that annoys you a lot | 讨厌的人或事
a penny for your thoughts | tell me what you are thinking about | 你在想什么呢
a picture is worth a thousand words | a picture tells more than a long text | 一图胜千言
a slap in the face | something that hurts your feelings, often in front of others | 打脸，侮辱
a stone's throw | a very short way from here | 一步之遥，很近
a storm in a teacup | a lot of trouble about something small | 小题大做
a taste of your own medicine | you get the same bad thing that you did to others | 自食其果
a tough cookie | a strong person who doesn't give up | 坚强的人
a whole new ball game | a completely new situation | 完全不同的情况
a wolf in sheep's clothing | a bad person who seems nice | 披着羊皮的狼
actions speak louder than words | what you do is more important than what you say | 行动胜于言语
add fuel to the fire | to make a bad situation worse | 火上浇油
add insult to injury | to make something bad even worse for somebody | 雪上加霜
against the clock | as fast as you can, because there is little time | 争分夺秒
all bark and no bite | somebody who says bad things but does nothing | 光说不做，虚张声势
all ears | ready to listen to every word | 洗耳恭听
all in all | when you think of everything together | 总的来说
all in the same boat | in the same difficult situation | 处境相同，同舟共济
all thumbs | not good at doing things with your hands | 笨手笨脚
an arm and a leg | a lot of money | 一大笔钱
an early bird | a person who gets up early | 早起的人
apple of my eye | the person that you love most | 掌上明珠，心肝宝贝
as easy as pie | very easy | 非常容易
as good as gold | very good and quiet, said of children | 很乖
back to square one | you must start again from the beginning | 回到原点，从头再来
back to the drawing board | your idea didn't work, so you need a new plan | 重新计划
bark up the wrong tree | to look for the answer in the wrong place | 找错了对象，弄错了方向
be all over the place | to be without order, or not clear in your head | 乱七八糟，思绪混乱
be on the safe side | to be careful, just in case | 以防万一，稳妥起见
be on top of the world | to feel very happy | 高兴极了
be up in the air | to be not decided yet | 悬而未决
beat about the bush | to talk a lot without saying what you really want to say | 拐弯抹角
beat around the bush | to talk a lot without saying what you really want to say | 拐弯抹角
behind bars | in prison | 在坐牢
behind closed doors | where other people can't see or hear it | 私下里，关起门来
behind my back | without telling me, and not in a nice way | 背着我
below the belt | not fair, and meant to hurt | 不公平的，阴损的
bend over backwards | to do all that you can to help somebody | 竭尽全力
better late than never | it is good that you came or did it, even if it is late | 迟做总比不做好
better safe than sorry | it is better to be careful now than to have a problem later | 小心不出大错
between a rock and a hard place | with only two choices, and both are bad | 进退两难
beyond me | too difficult for me to understand | 我无法理解
big fish in a small pond | somebody who is important, but only in a small place | 小地方的大人物
bite off more than you can chew | to try to do more than you can | 贪多嚼不烂
bite the bullet | to do something hard that you don't want to do | 硬着头皮上
bite your tongue | to stop yourself from saying something | 忍住不说
black and white | very clear, with one right and one wrong side | 黑白分明
black sheep | the person in a family who is different and brings trouble | 害群之马，家里的异类
blow off steam | to do something that lets your anger out | 发泄情绪
blow my mind | to surprise me very much | 让我大吃一惊
born with a silver spoon | from a rich family | 含着金汤匙出生
break even | to get back just as much money as you spent | 收支平衡
break new ground | to do something that nobody has done before | 开创新局面
break my heart | to make me very sad | 让我心碎
break the bank | to cost more money than you have | 花光积蓄
break the news | to be the first who tells somebody something important | 告知消息
burn bridges | to end something so badly that you can't go back | 自断退路
burn the candle at both ends | to work too much and sleep too little | 过度劳累
burn the midnight oil | to work or study until late at night | 熬夜工作，开夜车
bury your head in the sand | to act as if a problem isn't there | 逃避现实
butterflies in my stomach | I'm nervous | 心里七上八下，很紧张
buy time | to make something slower so that you have more time | 争取时间
by and large | mostly, or in general | 大体上
by the book | just as the rules say | 照章办事
by the skin of your teeth | only just, and almost not | 侥幸，险些没成
call a spade a spade | to say what is true, even if it isn't nice | 直言不讳
call it quits | to stop doing something | 到此为止
call the shots | to be the person who decides | 发号施令，说了算
can't make head or tail of it | I don't understand it at all | 完全摸不着头脑
can't see the wood for the trees | you look at small things and miss what is important | 只见树木不见森林
cat got your tongue | why don't you say anything | 你怎么不说话了
catch my breath | to rest until I can breathe normally again | 喘口气
catch my eye | to make me look at it | 引起我的注意
catch red-handed | to find somebody just when they do something wrong | 当场抓住
change of heart | you think or feel differently now | 改变主意
chicken out | to not do something because you are afraid | 临阵退缩
clear the air | to talk about a problem so that nobody is angry any more | 消除误会
close call | something bad almost happened | 好险
close shave | something bad almost happened | 好险
cold feet | you are suddenly too afraid to do what you planned | 临阵退缩，打退堂鼓
cold shoulder | you are not friendly to somebody, on purpose | 冷落
come clean | to tell the truth about something bad that you did | 坦白交代
come in handy | to be useful | 派上用场
come rain or shine | always, whatever happens | 风雨无阻
come to light | to become known | 暴露，真相大白
come to terms with | to accept something sad or difficult | 接受，妥协
cool as a cucumber | very calm | 非常冷静
cost an arm and a leg | to be very expensive | 非常昂贵
cross my mind | to come into my head as an idea | 闪过我的脑海
cross that bridge when we come to it | let's think about that problem later, when it really comes | 船到桥头自然直
cry over spilt milk | to be sad about something that you can't change | 为无法挽回的事懊悔
cry wolf | to ask for help when you don't need it | 谎报险情，喊狼来了
curiosity killed the cat | it can be dangerous to ask too many questions | 好奇害死猫
cut a long story short | to say only the most important part | 长话短说
cut corners | to do something fast, cheap and badly | 偷工减料，图省事
cut it out | stop doing that | 别闹了
cut me some slack | don't be so hard on me | 对我宽容点
cut to the chase | to come to the important part at once | 直奔主题
dead end | a street or a job that leads nowhere | 死胡同，没有前途
dead tired | very tired | 累死了
devil's advocate | somebody who says the opposite only to test an idea | 故意唱反调的人
diamond in the rough | somebody good who doesn't look it yet | 未经雕琢的璞玉
dig your own grave | to make trouble for yourself | 自掘坟墓
do the trick | to be just what you need to solve a problem | 奏效
don't count your chickens before they hatch | don't be too sure of something good before it happens | 别高兴得太早
don't judge a book by its cover | don't decide what something is like only by how it looks | 不要以貌取人
don't put all your eggs in one basket | don't risk everything on one plan | 不要孤注一掷
down in the dumps | sad | 情绪低落
down to earth | simple and friendly, and not proud | 朴实，脚踏实地
down the drain | lost, after you spent money or work on it | 白费了
drag your feet | to be slow because you don't want to do it | 拖拖拉拉
draw the line | to say that this is too much | 划清界限
drive me crazy | to make me very angry | 把我逼疯
drive me up the wall | to make me very angry | 把我气疯
drop me a line | write me a short message | 给我写封信
drop the ball | to make a mistake, often by forgetting something | 失误，掉链子
easier said than done | it sounds easy, but it is hard to do | 说起来容易做起来难
easy come easy go | what you get quickly is often lost quickly | 来得容易去得快
eat like a horse | to eat very much | 吃得很多
eat my words | to say that I was wrong | 承认自己说错了
elephant in the room | a big problem that everybody sees, but nobody talks about | 大家都避而不谈的问题
every cloud has a silver lining | there is something good in every bad thing | 守得云开见月明，塞翁失马
eyes are bigger than your stomach | you took more food than you can eat | 眼大肚子小
face the music | to accept that others are angry about what you did | 承担后果
fall on deaf ears | to be said to people who don't listen | 没人听，被当作耳边风
few and far between | rare | 稀少
find my feet | to get used to a new place or job | 适应新环境
fish out of water | somebody who feels wrong in a new place | 感到不自在的人
fit as a fiddle | very healthy | 非常健康
fit like a glove | to be just the right size | 非常合身
flat out | as fast as you can, or with all your power | 全力以赴
follow in your footsteps | to do the same job as you did before | 步你的后尘，继承你的事业
follow suit | to do the same as somebody else has just done | 跟着做
food for thought | something to think about | 值得思考的事
for a song | very cheaply | 非常便宜地
for good measure | as something extra | 外加，额外
for the time being | for now, but not for ever | 暂时
from A to Z | all of it | 从头到尾
from scratch | from the very beginning, with nothing ready | 从零开始
full of beans | full of energy | 精力充沛
get a grip | to control your feelings | 控制好自己
get a kick out of | to enjoy something a lot | 从……中得到乐趣
get a life | do something more interesting than this | 找点正经事做吧
get a move on | be quick | 快点
get cold feet | to become too afraid to do what you planned | 临阵退缩
get in the way | to stop somebody from doing something | 碍事，妨碍
get it off my chest | to tell somebody what worries me | 把心里话说出来
get off on the wrong foot | to start badly with somebody | 一开始就没处好
get on my nerves | to annoy me | 惹我心烦
get out of hand | to become too much to control | 失控
get out of here | go away, or I don't believe you | 走开；别开玩笑了
get the ball rolling | to make something start | 开个头
get the hang of it | to learn how to do it | 掌握窍门
get the picture | to understand | 明白了
get to the point | to say the important thing now | 说重点
get up on the wrong side of the bed | to be angry all day, from the morning on | 起床气，一早就心情不好
get your act together | to do things in a better and more organised way | 振作起来，好好干
give credit where credit is due | to say who did something well | 该表扬就表扬
give me a break | stop annoying me, or I don't believe that | 饶了我吧，得了吧
give me a ring | call me on the phone | 给我打电话
give the benefit of the doubt | to believe somebody, though you aren't sure | 姑且相信
go the extra mile | to do more than you have to | 加倍努力
go down in flames | to fail completely | 彻底失败
go Dutch | each person pays for what they had | 各付各的，AA制
go hand in hand | to belong together | 相伴而行
go in one ear and out the other | to be heard and forgotten at once | 左耳进右耳出
go nuts | to become crazy or very excited | 发疯，激动
go with the flow | to do what others do, without a plan | 顺其自然，随大流
goes without saying | everybody knows it already | 不言而喻
good things come to those who wait | if you are patient, you will get what you want | 耐心的人有好结果
grass is always greener on the other side | what others have always seems better than your own | 这山望着那山高
green thumb | somebody is good with plants | 擅长园艺
green with envy | very jealous | 非常嫉妒
hang in there | don't give up | 坚持住
have a blast | to have a lot of fun | 玩得很开心
have a crush on | to be a little in love with somebody | 暗恋，对……有好感
have a heart of gold | to be very kind | 心地善良
have a lot on my plate | I have many things to do | 我有很多事要忙
have a point | to say something that is right | 说得有道理
have a soft spot for | to like somebody very much | 对……情有独钟
have a sweet tooth | to love sweet food | 爱吃甜食
have a way with words | to be good at speaking or writing | 很会说话
have second thoughts | to be no longer sure about a plan | 有了别的想法，犹豫
have your cake and eat it | to want two good things that don't go together | 鱼与熊掌兼得
head over heels | completely in love | 深深爱上
heart to heart | open and honest, about feelings | 推心置腹的
hit the books | to study hard | 用功读书
hit the ceiling | to become very angry | 大发雷霆
hit the hay | to go to bed | 去睡觉
hit the jackpot | to be very lucky, or to win a lot of money | 中大奖，走大运
hit the nail on the head | to say just what is right | 一针见血，说到点子上
hit the road | to start a trip, or to leave | 上路，出发
hit the roof | to become very angry | 大发雷霆
hit the sack | to go to bed | 去睡觉
hold your horses | wait, not so fast | 别急，慢点
hold your tongue | to say nothing | 保持沉默
home sweet home | it is nice to be at home | 还是家好
ignorance is bliss | it is sometimes better not to know | 无知是福
if you can't beat them, join them | if others are stronger, do as they do | 打不过就加入
in a nutshell | in very few words | 简而言之
in black and white | written down or printed | 白纸黑字
in deep water | in big trouble | 陷入困境
in full swing | going on, and busier than at any other time | 正在热烈进行
in good hands | with somebody who takes good care of it | 得到妥善照顾
in hot water | in trouble | 有麻烦
in my shoes | in my situation | 处在我的位置
in no time | very quickly | 很快
in the dark | without knowing about something | 蒙在鼓里
in the heat of the moment | while you were angry or excited | 一时冲动
in the long run | after a long time, not right now | 从长远来看
in the middle of nowhere | far away from any town | 荒郊野外
in the nick of time | just before it is too late | 在最后关头
in the same boat | in the same difficult situation | 处境相同
it takes two to tango | both people did something wrong, not only one | 一个巴掌拍不响
it's a small world | it is surprising to meet somebody you know here | 世界真小
it's all Greek to me | I don't understand any of it | 我一窍不通
it's no use crying over spilt milk | you can't change what has happened, so don't be sad about it | 覆水难收
it's not rocket science | it isn't difficult | 这没那么难
it's on the house | you don't have to pay for it, because the restaurant does | 本店请客，免费
it's the thought that counts | it is important that you thought of somebody, not what you gave | 礼轻情意重
jump on the bandwagon | to do something because many others do it | 赶潮流，跟风
jump the gun | to do something too early | 操之过急
jump to conclusions | to decide too quickly what is true | 草率下结论
keep a straight face | to stop yourself from laughing | 忍住不笑
keep an open mind | to be ready to listen to new ideas | 保持开放的心态
keep it down | be quiet | 小声点
keep it up | go on, you are doing well | 继续加油
keep me posted | tell me the news when there is some | 有消息就告诉我
keep my head above water | I have just enough money or time to go on | 勉强维持
keep up appearances | to act as if everything were fine | 装门面
keep up the good work | go on, you are doing well | 继续好好干
keep your chin up | stay happy in a difficult time | 别灰心，振作起来
keep your cool | to stay calm | 保持冷静
keep your word | to do what you promised | 说话算话
kick the bucket | to die, not in a polite way | 死，翘辫子
kill two birds with one stone | to do two things with one action | 一石二鸟，一举两得
know by heart | to know every word of it without reading | 背得出来
know the ropes | to know how to do a job | 熟悉内情，懂行
last but not least | the last one, but as important as the others | 最后但同样重要的
last straw | the last of many bad things, after which you have had enough | 最后一根稻草，忍无可忍
learn the hard way | to learn from your own mistakes | 吃过苦头才学会
leave no stone unturned | to look everywhere | 想尽一切办法
lend a hand | to help | 帮一把
lend me an ear | listen to me | 听我说
let off steam | to do something that lets your anger out | 发泄情绪
let sleeping dogs lie | don't talk about old problems | 别自找麻烦，过去的事别再提
let the cat out of the bag | to tell a secret by mistake | 说漏嘴，泄露秘密
like a bull in a china shop | without any care, so that things break | 笨手笨脚，莽撞
like father like son | a son is often like his father | 有其父必有其子
like two peas in a pod | very much like each other | 一模一样
live and learn | you always learn something new, often from mistakes | 活到老学到老
long story short | to say it in few words | 长话短说
look on the bright side | to see what is good in a bad situation | 往好处想
lose my mind | to become crazy | 我要疯了
lose my temper | to become angry | 发脾气
lose touch | to stop talking or writing to somebody | 失去联系
lose your marbles | to become crazy | 发疯
make a killing | to earn a lot of money quickly | 大赚一笔
make a long story short | to say it in few words | 长话短说
make a mountain out of a molehill | to make a big problem of something small | 小题大做
make a point of | to do something on purpose and every time | 特意做
make both ends meet | to have just enough money to live | 勉强维持生计
make ends meet | to have just enough money to live | 勉强维持生计
make my day | to make me very happy | 让我高兴一整天
make yourself at home | feel as free as in your own house | 请随意，别客气
meet halfway | to agree by each giving up a little | 各让一步
miss the boat | to be too late for a good chance | 错失良机
miss the point | to not understand what is important | 没抓住重点
money doesn't grow on trees | you have to work for money, so don't spend too much | 钱不是大风刮来的
month of Sundays | a very long time | 很长时间
my hands are full | I'm busy | 我忙不过来
my hands are tied | I would like to help, but the rules don't let me | 我无能为力
my lips are sealed | I won't tell anybody | 我会保密
needle in a haystack | something very hard to find | 大海捞针
neck and neck | so close in a race that nobody knows who will win | 不相上下
no pain, no gain | you have to work hard for success | 一分耕耘一分收获
no strings attached | without anything that you must do for it | 没有附加条件
nothing to write home about | not very special | 没什么特别的
off the hook | free from trouble | 脱身，不用负责了
off the record | not to be told to others or written down | 私下说的，不公开的
off the top of my head | without thinking long or looking it up | 不假思索，随口说
on cloud nine | very happy | 高兴极了
on edge | nervous | 紧张不安
on the ball | quick to understand and to do the right thing | 机灵，反应快
on the dot | at exactly that time | 准时，准点
on the fence | not sure which side to choose | 犹豫不决，保持中立
on the go | always busy and moving | 忙个不停
on the house | free, because the restaurant pays for it | 店家请客，免费
on the rocks | with ice, or close to breaking, said of a relationship | 加冰；关系濒临破裂
on the same page | thinking the same about something | 想法一致
on the spot | at once, in that very place | 当场
on thin ice | in a situation that may soon go wrong | 如履薄冰
on top of that | and there is one more thing | 除此之外
one step at a time | slowly, and not everything at once | 一步一步来
open a can of worms | to start something that brings many problems | 惹出一堆麻烦
out of hand | no longer under control | 失控
out of my league | too good or too expensive for me | 我高攀不起
out of sight, out of mind | you soon forget what you don't see | 眼不见，心不烦
out of the question | not possible | 不可能
out of the woods | no longer in danger | 脱离险境
out of this world | very, very good | 好极了
out of touch | not knowing what is going on now | 脱节，不了解情况
over my dead body | I will never let that happen | 除非我死了，绝对不行
paint the town red | to go out and have a lot of fun | 狂欢
pay through the nose | to pay much too much | 花大价钱
piece of my mind | what I really think, said in anger | 我的不满
play by ear | to decide as you go, without a plan | 随机应变，见机行事
play it by ear | to decide as you go, without a plan | 随机应变，见机行事
play it cool | to act as if you were calm | 装作镇定
play with fire | to do something dangerous | 玩火
pull an all-nighter | to work or study all night | 熬通宵
pull yourself together | to become calm again | 振作起来，冷静下来
pull strings | to use people you know to get something | 走后门，拉关系
push your luck | to take one risk too many | 得寸进尺，冒险过头
put all your eggs in one basket | to risk everything on one plan | 孤注一掷
put yourself in my shoes | think how you would feel in my situation | 设身处地为我想想
put your foot down | to say no and mean it | 坚决反对
put your foot in your mouth | to say something that you shouldn't have said | 说错话
rain check | let's do it another time | 改天吧
read between the lines | to understand what somebody doesn't say openly | 听出言外之意
read my mind | to know what I'm thinking | 看穿我的心思
red tape | too many rules and papers | 繁文缛节
right as rain | completely healthy or fine again | 完全康复，很好
right off the bat | at once | 马上，立刻
ring a bell | to sound as if you have heard it before | 听着耳熟
rock the boat | to make trouble where all is quiet | 惹麻烦
Rome wasn't built in a day | big things take a lot of time | 罗马不是一天建成的
rub salt in the wound | to make somebody feel even worse | 往伤口上撒盐
rule of thumb | an easy rule that is mostly right | 经验法则
save face | to stop others from thinking badly of you | 保全面子
save for a rainy day | to keep money for a time when you need it | 存钱以备不时之需
second to none | the best | 首屈一指
see eye to eye | to agree | 看法一致
see red | to become very angry | 火冒三丈
sell like hot cakes | to be bought very quickly by many people | 十分畅销
set in stone | impossible to change | 一成不变
shake a leg | be quick | 赶快
shoot yourself in the foot | to make a problem for yourself by mistake | 搬起石头砸自己的脚
show me the ropes | teach me how to do the job | 教我怎么做
sick and tired of | very annoyed by something that doesn't stop | 受够了
sick as a dog | very ill | 病得很重
sit tight | to stay and wait | 耐心等着
sitting duck | somebody who is easy to attack | 容易被攻击的目标
six of one and half a dozen of the other | both are the same | 半斤八两
sleep like a baby | to sleep very well | 睡得很香
sleep like a log | to sleep very well | 睡得很沉
slip of the tongue | you said something by mistake | 口误
smell a rat | to think that something is wrong | 觉得不对劲
so far so good | everything is fine up to now | 到目前为止一切顺利
speak of the devil | we were just talking about you, and here you are | 说曹操，曹操到
speak your mind | to say what you really think | 直言不讳
stab in the back | to hurt somebody who trusted you | 背后捅刀子
start from scratch | to begin again with nothing ready | 从零开始
steal my thunder | to take the attention that should be mine | 抢我的风头
stick to your guns | to not change your opinion | 坚持立场
stick your neck out | to take a risk by saying or doing something | 冒险出头
straight from the horse's mouth | from the person who really knows | 来自可靠消息
strike while the iron is hot | to do something now, while the chance is good | 趁热打铁
take a back seat | to let others be more important | 退居次要位置
take a rain check | to say that you would like to do it another time | 改天再说
take it or leave it | say yes or no, because I won't change it | 要不要随你
take it with a grain of salt | don't believe all of it | 半信半疑
take it with a pinch of salt | don't believe all of it | 半信半疑
take my word for it | believe me | 相信我
take one for the team | to do something that you don't like so that it helps the others | 为大家牺牲自己
take the bull by the horns | to do something difficult without fear | 迎难而上
take the words out of my mouth | to say just what I wanted to say | 说出了我想说的话
take with a grain of salt | to not believe all of it | 半信半疑
talk of the devil | we were just talking about you, and here you are | 说曹操，曹操到
talk shop | to talk about work when you are not at work | 三句话不离本行
the ball is in your court | now it is your turn to decide | 该你决定了
the best of both worlds | the good sides of two different things | 两全其美
the early bird catches the worm | who comes first has the best chance | 早起的鸟儿有虫吃
the last straw | the last of many bad things, after which you have had enough | 最后一根稻草，忍无可忍
the sky's the limit | you can do anything that you want | 前途无量
the tip of the iceberg | only a small part of a big problem | 冰山一角
the whole nine yards | everything | 全部，一切
there's no smoke without fire | if people talk about it, some of it must be true | 无风不起浪
think outside the box | to have new and unusual ideas | 打破常规思考
think twice | to think carefully before you do something | 三思
third wheel | the person who isn't needed when two are in love | 电灯泡
through thick and thin | in good times and in bad times | 同甘共苦
throw in the towel | to give up | 认输，放弃
tie the knot | to get married | 结婚
tighten your belt | to spend less money | 勒紧裤腰带
till the cows come home | for a very long time | 很久很久
time is money | don't lose time, because it is worth a lot | 时间就是金钱
to each his own | everybody likes different things | 各有所好
to the letter | just as it was said or written | 严格按照字面
too many cooks spoil the broth | if too many people do one job, it will be bad | 人多手杂
touch wood | I hope that our luck goes on | 但愿好运继续
knock on wood | I hope that our luck goes on | 但愿好运继续
turn a blind eye | to act as if you didn't see something bad | 睁一只眼闭一只眼
turn over a new leaf | to start to live in a better way | 改过自新
turn the tables | to become the stronger one after you were the weaker one | 扭转局面
twist my arm | to make me do something that I didn't want | 硬逼我
under the table | in secret, and often against the law | 私下，偷偷地
until the cows come home | for a very long time | 很久很久
up and running | working well | 正常运行
up for grabs | free for everybody who wants it | 谁都可以争取
up in arms | very angry about something | 极力反对，愤怒
up the creek | in big trouble | 陷入困境
wait and see | to wait until you know more | 等等看
walk on eggshells | to be very careful not to make somebody angry | 小心翼翼
wash your hands of | to want nothing more to do with something | 洗手不干
waste of time | something that isn't worth your time | 浪费时间
water under the bridge | something that is over and no longer important | 过去的事了
wear your heart on your sleeve | to show your feelings openly | 感情外露
when in Rome, do as the Romans do | in another country, do as the people there do | 入乡随俗
when it rains, it pours | bad things often come all at once | 祸不单行
when pigs fly | never | 太阳从西边出来，绝不可能
where there's a will there's a way | if you really want it, you can do it | 有志者事竟成
white lie | you say something that isn't true, but only to be kind | 善意的谎言
wild goose chase | a search for something that you will never find | 白费力气的寻找
with flying colours | very well, for example in an exam | 出色地
without further ado | at once, with no more talking | 闲话少说
word of mouth | people tell each other about it | 口口相传
work like a charm | to work very well | 非常有效
work like a dog | to work very hard | 拼命工作
wrap your head around | to understand something difficult | 弄明白
you can say that again | I agree completely | 你说得太对了
you can't have it both ways | you must choose one of the two | 不能两头都占
you can't teach an old dog new tricks | old people don't like to change what they do | 老狗学不会新把戏
you name it | anything that you can think of | 凡是你说得出的
you scratch my back and I'll scratch yours | if you help me, I'll help you | 互相帮忙
your guess is as good as mine | I don't know either | 我也不知道
`;
