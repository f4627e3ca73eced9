/**
 * What the coach never needs to explain by itself, as everybody knows it who has just begun. Beginners ask for just these
 * words, so each has its line, as in `meanings.ts`.
 */
export const easiestMeanings = `
a | one, when you don't say which one: “a dog” | 一个
about | on this subject: “a book about dogs” | 关于
after | later than something: “after lunch” | 在……之后
afternoon | the time between lunch and the evening | 下午
again | one more time | 再，又
all | every one, or the whole thing | 全部，所有的
always | every time, or all the time | 总是
an | one, before the sound of a, e, i, o or u: “an apple” | 一个
and | it puts two things together: “tea and coffee” | 和
animal | a living thing that can move, like a dog or a bird | 动物
another | one more, or a different one | 另一个，再一个
answer | what you say when somebody asks you something | 回答，答案
any | some, in questions and after “not”: “I don't have any milk” | 任何，一些
apple | a round fruit, red, green or yellow | 苹果
arm | the part of your body between your shoulder and your hand | 手臂
as | in the same way, or at the same time | 像……一样；当……时
ask | to say a question, because you want to know something | 问
at | a small word for a place or a time: “at home”, “at six” | 在
baby | a very young child | 婴儿
back | to the place where you were before, or the part of your body behind you | 回来；背部
bad | not good | 坏的，不好的
bag | you carry your things in it | 包，袋子
banana | a long yellow fruit | 香蕉
bank | a place that keeps your money for you | 银行
bathroom | the room where you wash | 浴室，卫生间
be | the word from which “am”, “is” and “are” come: “I want to be a doctor” | 是
beautiful | very nice to look at or to hear | 美丽的
because | it tells why: “I'm tired because I worked a lot” | 因为
bed | you sleep in it | 床
bedroom | the room where you sleep | 卧室
before | earlier than something: “before lunch” | 在……之前
begin | to start | 开始
bicycle | a thing with two wheels that you ride with your legs | 自行车
big | not small | 大的
bike | a bicycle, with two wheels | 自行车
bird | an animal that can usually fly | 鸟
birthday | the day of the year when you were born | 生日
black | the colour of the sky at night | 黑色的
blue | the colour of the sky on a sunny day | 蓝色的
boat | a small ship | 船
body | your head, your arms, your legs and all the rest of you | 身体
bottle | a tall thing of glass or plastic for water, milk or wine | 瓶子
box | you put things in it, and it often has four sides | 盒子，箱子
boy | a male child | 男孩
bread | the food that you cut and put butter or cheese on | 面包
breakfast | the first meal of the day | 早餐
brother | a boy or a man who has the same parents as you | 兄弟
brown | the colour of chocolate | 棕色的
bus | a very big car for many people, who buy a ticket | 公共汽车
but | it brings something different: “It's small, but it's nice” | 但是
butter | the soft yellow food from milk that you put on bread | 黄油
buy | to give money and get a thing for it | 买
by | not later than, or next to, or with: “by Friday”, “by bus” | 不迟于；在……旁边；乘，用
café | a place where you can buy coffee and cake | 咖啡馆
cake | sweet food that people often eat on a birthday | 蛋糕
call | to speak to somebody by telephone, or to give a name | 打电话；把……叫做
can | to be able to: “I can swim” | 能，会
car | a machine with four wheels that you drive on the road | 汽车
cat | a small animal that lives with people and catches mice | 猫
chair | you sit on it, and it's for one person | 椅子
change | to make or become different | 改变
cheese | food that is made from milk, often yellow | 奶酪
chicken | a bird that gives us eggs, or its meat | 鸡，鸡肉
child | a young person, not yet a man or a woman | 孩子
chocolate | sweet brown food that is made from cocoa | 巧克力
city | a very big town | 城市
class | a group of people who learn together, or their lesson | 班级；课
classroom | the room in a school where people learn | 教室
clean | not dirty | 干净的
clock | it shows the time and stands or hangs in a room | 钟
coffee | a hot brown drink that wakes you up | 咖啡
cold | not warm, like ice | 冷的
come | to move to this place | 来
computer | a machine on which you write, play or use the internet | 电脑
cook | to make food hot so that you can eat it | 做饭，烹饪
country | a land like France, China or Brazil | 国家
cow | a big animal that gives us milk | 奶牛
cup | you drink tea or coffee from it | 杯子
dad | the word that children use for their father | 爸爸
dance | to move to music | 跳舞
dancer | a person who dances | 跳舞的人，舞者
daughter | somebody's child who is a girl or a woman | 女儿
day | twenty-four hours, or the time when it's light | 天，白天
do | to be busy with something: “What do you do in the evening?” | 做
doctor | a person who helps you when you're ill | 医生
dog | an animal that lives with people and likes to walk with them | 狗
dollar | the money of the United States | 美元
door | you open it to go into a room or a house | 门
down | to a lower place | 向下
dress | a piece of clothes for a woman, the top and the skirt in one | 连衣裙
drink | to take water, tea or the like into your mouth | 喝
drive | to make a car go where you want | 开车
driver | a person who drives a car or a bus | 司机
ear | you hear with it | 耳朵
east | where the sun comes up in the morning | 东方
easy | not difficult | 容易的
eat | to take food into your mouth and your body | 吃
egg | a chicken makes it, and you can cook and eat it | 鸡蛋
eight | the number 8 | 八
eighteen | the number 18 | 十八
eighteenth | number 18 in a row | 第十八
eighth | number 8 in a row | 第八
eighty | the number 80 | 八十
eleven | the number 11 | 十一
email | a letter that you send by computer or phone | 电子邮件
end | the last part of something | 结束，末尾
euro | the money of many countries in Europe | 欧元
evening | the time between the afternoon and the night | 晚上，傍晚
every | each one, with nobody and nothing left out: “every day” | 每个
everybody | all people | 每个人，大家
everyone | all people | 每个人，大家
everything | all things | 一切
eye | you see with it | 眼睛
face | the front of your head, with your eyes, nose and mouth | 脸
family | your parents, your children, your brothers and sisters and so on | 家庭，家人
fast | moving at a high speed, like a race car | 快的
father | a man who has a child | 父亲
fifteen | the number 15 | 十五
fifteenth | number 15 in a row | 第十五
fifth | number 5 in a row | 第五
fifty | the number 50 | 五十
film | a story that you watch at the cinema or on TV | 电影
finger | your hand has five of them, with the thumb | 手指
finish | to come to the end of something | 完成，结束
first | before all others | 第一
fish | an animal that lives and swims in water | 鱼
five | the number 5 | 五
floor | you stand on it in a room, or all the rooms at one height in a building | 地板；楼层
flower | the beautiful part of a plant, often red, yellow or white | 花
fly | to move through the air, like a bird or a plane | 飞
food | what people and animals eat | 食物
foot | the part of your body at the end of your leg | 脚
for | it tells who gets something, or why: “This is for you” | 为了，给
fork | you eat with it, and it has three or four points | 叉子
forty | the number 40 | 四十
four | the number 4 | 四
fourteen | the number 14 | 十四
fourteenth | number 14 in a row | 第十四
fourth | number 4 in a row | 第四
friend | a person whom you know well and like | 朋友
from | it tells where something begins: “I'm from Italy” | 从，来自
fruit | sweet food from trees and plants, like apples and bananas | 水果
full | with no more room in it | 满的
game | you play it for fun, often with rules, like chess or football | 游戏，比赛
girl | a female child | 女孩
give | to let somebody have something | 给
glass | you drink water from it, or what windows are made of | 玻璃杯；玻璃
go | to move from here to another place | 去
good | nice, or right, or well made | 好的
goodbye | what you say when you leave | 再见
grandfather | the father of your mother or father | 祖父，外祖父
grandmother | the mother of your mother or father | 祖母，外祖母
great | very good, or very big | 很棒的；巨大的
green | the colour of grass and leaves | 绿色的
group | some people or things together | 组，群
guitar | a thing with six strings that makes music | 吉他
hair | what grows on your head | 头发
hand | the part of your body at the end of your arm, with five fingers | 手
happy | feeling good, and wanting to smile | 高兴的，幸福的
hard | difficult, or not soft | 困难的；硬的
hat | you wear it on your head | 帽子
have | to own something, or to hold it: “I have a car” | 有
he | that man or that boy | 他
head | the top part of your body, with your face and your hair | 头
hear | to notice a sound with your ears | 听见
hello | what you say when you meet somebody | 你好
help | to do something for somebody so that it's easier for them | 帮助
helper | a person who helps | 帮手
her | that woman or that girl, or belonging to her: “I know her and her mother” | 她；她的
here | in this place | 这里
hers | belonging to her: “The bag is hers” | 她的
herself | that same woman or girl: “She made it herself” | 她自己
hi | a short “hello” for friends | 嗨，你好
him | that man or that boy: “I know him” | 他
himself | that same man or boy: “He made it himself” | 他自己
his | belonging to him: “his mother” | 他的
home | the place where you live | 家
horse | a big animal that people can ride | 马
hospital | a big house where doctors help people who are ill | 医院
hot | very warm, like fire | 热的
hotel | a house where you pay to sleep when you travel | 酒店，旅馆
hour | sixty minutes | 小时
house | a building in which people live | 房子
how | in what way: “How do you make tea?” | 怎么，如何
hundred | the number 100 | 百
i | the person who is speaking | 我
if | it tells what has to be so first: “If it rains, I stay at home” | 如果
important | something that you should really know, do or have | 重要的
in | inside a place, or during a time: “in the box”, “in May” | 在……里
internet | what joins the computers and phones of the whole world | 互联网
it | that thing or that animal | 它
its | belonging to it: “The cat drinks its milk” | 它的
itself | that same thing or animal: “The cat washes itself” | 它自己
jacket | short clothes with arms that you wear over a shirt | 夹克，外套
job | the work for which you get money | 工作
kitchen | the room where you cook | 厨房
knife | you cut with it | 刀
know | to have something in your head, or to have met somebody before | 知道；认识
lamp | it gives light in a room | 灯
large | big | 大的
late | after the right time | 迟到的，晚的
learn | to get to know something new, or how to do it | 学习，学会
learner | a person who learns | 学习者
leg | you have two of them, and you walk on them | 腿
like | to find somebody or something nice | 喜欢
listen | to try to hear something | 听
listener | a person who listens | 听的人，听众
little | small, or not much | 小的；少的
long | not short | 长的
look | to turn your eyes to something because you want to see it | 看
lot | “a lot” means: very much, or very many | 许多
love | to like very, very much | 爱
make | to build or cook something that wasn't there before | 制作
man | a male person who is no longer a boy | 男人
many | a big number of: “many people” | 许多（可数）
market | a place, often in the street, where people sell food and other things | 市场
may | perhaps will, or to be allowed to: “It may rain”; and “May” is the month after April | 可能；可以；五月
me | the person who is speaking: “She knows me” | 我
meat | food that comes from the body of an animal | 肉
meet | to come together with somebody, or to get to know them | 见面；认识
middle | the place that is as far from one end as from the other | 中间
milk | the white drink that comes from cows | 牛奶
million | the number 1,000,000 | 百万
minute | sixty seconds | 分钟
money | you pay with it | 钱
month | a part of the year, like May or June | 月
more | a bigger number, or a bigger part | 更多
morning | the first part of the day | 早上，上午
most | more than all others, or nearly all | 最；大多数
mother | a woman who has a child | 母亲
mountain | a very high hill | 山
mouth | you eat and speak with it | 嘴
much | a lot of, mostly in questions and after “not”: “not much time” | 许多（不可数）
mum | the word that children use for their mother | 妈妈
music | what people sing, or play on a piano or a guitar | 音乐
my | belonging to me: “my mother” | 我的
myself | I and nobody else, or the same person as I: “I made it myself” | 我自己
name | the word by which people call you | 名字
near | not far away | 近的，在……附近
need | to feel that you must have something: “I need help” | 需要
never | not at any time | 从不
new | not old, or not there before | 新的
newspaper | big sheets of paper with the news of the day | 报纸
next | coming right after this one | 下一个
nice | friendly, or good to have | 友好的；不错的
night | the dark time when people sleep | 夜晚
nine | the number 9 | 九
nineteen | the number 19 | 十九
nineteenth | number 19 in a row | 第十九
ninety | the number 90 | 九十
ninth | number 9 in a row | 第九
no | the opposite of “yes”, or not any: “no money” | 不；没有
nobody | not one person | 没有人
north | the opposite of south, and the top of most maps | 北方
nose | the part of your face with which you smell | 鼻子
not | it makes the opposite: “I'm not tired” | 不，没有
nothing | not one thing | 没有东西，什么也没有
now | at this moment | 现在
number | one, two, three and so on, or what you press to call somebody | 数字；号码
of | it tells what something belongs to: “the door of the house” | ……的
off | not on, so that it doesn't work now: “The light is off” | 关着的；离开
office | a room where people work at desks | 办公室
often | many times | 经常
oh | what you say when you're surprised | 哦
ok | all right | 好的，可以
old | not young, or not new | 老的；旧的
on | touching the top of something, or working now: “on the table”, “The light is on” | 在……上；开着的
one | the number 1 | 一
only | just this, and nothing or nobody more | 只，仅仅
open | not closed, so that you can go in | 开着的
or | it gives you another thing to choose: “tea or coffee” | 或者，还是
orange | a round fruit with a lot of juice, or its colour | 橙子；橙色的
other | not this one, but a different one | 其他的
our | belonging to us: “our house” | 我们的
ours | belonging to us: “The house is ours” | 我们的
ourselves | we and nobody else, or the same people as we: “We made it ourselves” | 我们自己
out | not in a place any more, or away from it | 出去，在外
over | higher than something, or at an end: “The film is over” | 在……上方；结束
paper | you write on it, and books are made of it | 纸
parent | a mother or a father | 父亲或母亲
part | one piece of something, not all of it | 部分
pay | to give money for something | 付钱
pen | you write with it, often in blue or black | 钢笔，笔
pencil | you write or draw with it, and you can take the lines away again | 铅笔
people | men, women and children | 人，人们
person | a man, a woman or a child | 人
phone | you use it to speak to people who aren't near you | 电话，手机
photo | a picture that you take with a phone or a camera | 照片
piano | a big thing with black and white keys that makes music | 钢琴
picture | something that is drawn, painted or photographed | 图画，照片
pizza | a flat, round food from Italy with cheese and tomatoes on it | 披萨
plane | a machine that flies and takes people with it | 飞机
play | to do something for fun, like a game, or to make music | 玩；演奏
player | a person who plays a game or music | 运动员；演奏者
please | what you say to be polite when you want something | 请
police | the people whom you call when somebody steals something | 警察
poor | with very little money | 贫穷的
potato | a brown or yellow vegetable from under the ground, from which chips are made | 土豆
put | to move a thing to a place and leave it there | 放
question | what you ask when you want to know something | 问题
radio | a machine from which you hear music and news | 收音机，广播
rain | water that falls from the sky | 雨
rainy | with a lot of rain | 多雨的
read | to look at words and understand them | 阅读
reader | a person who reads | 读者
red | the colour of tomatoes | 红色的
restaurant | a place where you pay for a meal and eat it there | 餐馆
rice | small white food that many people in Asia eat every day | 米饭，大米
rich | with a lot of money | 富有的
rider | a person who rides a horse or a bike | 骑手
right | not wrong, or the opposite of left | 正确的；右边的
river | a lot of water that flows through the country to the sea | 河
road | cars drive on it | 路
room | a part of a house with walls and a door | 房间
run | to move very fast on your legs | 跑
runner | a person who runs | 跑步的人
sad | not happy | 悲伤的
salad | a cold dish of green leaves or vegetables | 沙拉
salt | it's white, comes from the sea, and you put a little of it on food | 盐
same | not different | 相同的
sandwich | two pieces of bread with something between them | 三明治
say | to speak words | 说
school | the place where children go to learn | 学校
sea | the salt water between countries | 海
second | number 2 in a row, or a very short time: a minute has sixty | 第二；秒
see | to notice something with your eyes | 看见
sell | to give somebody a thing for money | 卖
send | to let something go to another place, like a letter | 寄，发送
seven | the number 7 | 七
seventeen | the number 17 | 十七
seventeenth | number 17 in a row | 第十七
seventh | number 7 in a row | 第七
seventy | the number 70 | 七十
she | that woman or that girl | 她
ship | a very big boat | 大船
shirt | you wear it on the top part of your body, often with buttons | 衬衫
shoe | you wear one on each foot when you go out | 鞋
shop | a place where you can buy things | 商店
short | not long, or not tall | 短的；矮的
show | to let somebody see something | 给……看，展示
sing | to make music with your voice | 唱歌
singer | a person who sings | 歌手
sister | a girl or a woman who has the same parents as you | 姐妹
sit | to be on a chair, for example | 坐
six | the number 6 | 六
sixteen | the number 16 | 十六
sixteenth | number 16 in a row | 第十六
sixth | number 6 in a row | 第六
sixty | the number 60 | 六十
sleep | to rest at night with your eyes closed | 睡觉
slow | not fast | 慢的
small | not big | 小的
snow | it's white and cold and falls from the sky in winter | 雪
so | for this reason, or very: “It was late, so I went home” | 所以；这么
sock | you wear one on each foot, in your shoes | 袜子
sofa | a long, soft seat for two or more people | 沙发
some | a few, or a little: “some apples”, “some milk” | 一些
somebody | a person, but you don't say who | 某人，有人
someone | a person, but you don't say who | 某人，有人
something | a thing, but you don't say which | 某事，某物
sometimes | not always, but now and then | 有时
son | somebody's child who is a boy or a man | 儿子
song | music with words that people sing | 歌
sorry | what you say when you did something wrong, or feel bad about something | 对不起；难过的
soup | hot food that you eat with a spoon, because it's mostly water | 汤
south | the opposite of north, and the bottom of most maps | 南方
speak | to use your voice to say words | 说话
spoon | you eat soup with it | 勺子
sport | what you do to move your body, like running, swimming or tennis | 运动
spring | the time of year after winter | 春天
stand | to be on your feet | 站
start | to do the first part of something | 开始
station | the place where trains or buses stop | 车站
stay | not to go away | 留下，停留
stop | not to go on | 停止
story | it tells what happened to somebody, and it can be true or not | 故事
street | a road in a town with houses along it | 街道
strong | able to carry heavy things, or not weak | 强壮的
student | a person who learns at a school or a university | 学生
study | to learn something from books or at a school | 学习
sugar | it's white and makes tea or cakes sweet | 糖
summer | the warmest time of the year | 夏天
sun | it stands in the sky and gives us light in the day | 太阳
sunny | with a lot of sun | 晴朗的
swim | to move through water with your arms and legs | 游泳
swimmer | a person who swims | 游泳的人
table | you sit at it to eat or to write | 桌子
take | to put your hand around something and have it, or to bring it with you | 拿，带走
talk | to speak with somebody | 谈话，聊天
talker | a person who talks | 说话的人
tall | high, for people, trees and houses | 高的
taxi | a car with a driver whom you pay to take you somewhere | 出租车
tea | a hot drink that is made with leaves | 茶
teach | to help somebody learn something | 教
teacher | a person who helps others to learn, often at a school | 老师
team | a group of people who play or work together | 团队，球队
telephone | you use it to speak to people who aren't near you | 电话
television | you watch films and the news on it at home | 电视
tell | to let somebody know something by saying it: “Tell me your name” | 告诉
ten | the number 10 | 十
tennis | a game in which two or four people hit a small ball over a net | 网球
tenth | number 10 in a row | 第十
test | questions that show how much you know | 测试，考试
thank | to say to somebody that it was nice of them to help | 感谢
thanks | a short way to say “thank you” | 谢谢
that | the one over there, not this one | 那个
the | it stands before a thing that we both know: “Close the door” | 这个，那个（特指）
their | belonging to them: “their house” | 他们的
theirs | belonging to them: “The house is theirs” | 他们的
them | those people or things: “I know them” | 他们，它们
themselves | those same people: “They made it themselves” | 他们自己
then | after that, or at that time | 然后；那时
there | in that place, not here | 那里
these | the ones here, near me | 这些
they | those people or things | 他们，它们
thing | an object, like a cup or a chair, or a fact | 东西，事情
think | to use your head, or to have an opinion | 想，认为
third | number 3 in a row | 第三
thirteen | the number 13 | 十三
thirteenth | number 13 in a row | 第十三
thirty | the number 30 | 三十
this | the one here, near me | 这个
those | the ones over there | 那些
thousand | the number 1,000 | 千
three | the number 3 | 三
ticket | a piece of paper that shows you have paid, for example for the train | 票
time | what a clock shows, or minutes, hours and days | 时间
to | it tells where somebody goes: “I go to school” | 到，向
today | on this day | 今天
tomato | a soft red fruit for salads and sauces | 西红柿
tomorrow | on the day after this one | 明天
tonight | this evening, or this night | 今晚
too | also, or more than is good: “too hot” | 也；太
tooth | a hard white thing in your mouth, with which you eat | 牙齿
top | the highest part of something | 顶部
town | a place with streets, houses and shops, smaller than a city | 城镇
train | it takes many people from station to station | 火车
travel | to go to other places, often far away | 旅行
tree | a tall plant of wood with leaves | 树
tv | television, on which you watch films and the news at home | 电视
twelve | the number 12 | 十二
twentieth | number 20 in a row | 第二十
twenty | the number 20 | 二十
two | the number 2 | 二
uncle | the brother of your mother or father | 叔叔，舅舅
under | lower than something: “The cat is under the table” | 在……下面
understand | to know what something means | 理解，明白
university | a place where people study after school, for example to be a doctor | 大学
up | to a higher place | 向上
us | me and one or more other people: “Come with us” | 我们
use | to do something with a thing: “I use a pen to write” | 使用
vegetable | a plant that you eat, like a potato or a carrot | 蔬菜
very | it makes a word stronger: “very big” | 很，非常
visit | to go and see a person or a place | 拜访，参观
wait | to stay until something happens or somebody comes | 等待
walk | to go on your feet, but not fast | 走路
walker | a person who walks | 步行的人
wall | each side of a room, from the floor to the top | 墙
want | to feel that you would like to have or do something | 想要
warm | a little hot, in a nice way | 温暖的
wash | to make something clean with water | 洗
watch | to look at something for some time, like a film | 观看
water | you drink it and wash with it, and it comes as rain | 水
way | the road to a place, or how you do something | 路；方法
we | I and one or more other people | 我们
week | seven days | 星期，周
weather | sun, rain, wind or snow | 天气
weekend | Saturday and Sunday | 周末
well | in a good way, or not ill | 好；健康的
west | where the sun goes down in the evening | 西方
what | it asks for a thing: “What is in the box?” | 什么
when | it asks for the time: “When do you get up?” | 什么时候
where | it asks for the place: “Where do you live?” | 哪里
which | it asks for one of several: “Which bag is yours?” | 哪一个
white | the colour of snow and milk | 白色的
who | it asks for a person: “Who is that?” | 谁
whoever | any person who: “Whoever is hungry can eat” | 无论谁
why | it asks for the reason: “Why are you late?” | 为什么
wife | the woman to whom somebody is married | 妻子
will | it shows that something comes later: “I will call you tomorrow” | 将，会
win | to be the best or the first in a game | 赢
wind | air that moves outside | 风
window | you look through it from a room, and it's made of glass | 窗户
wine | a red or white drink with alcohol that is made from grapes | 葡萄酒
winter | the coldest time of the year | 冬天
with | together, or having something: “Come with me” | 和……一起；带有
woman | a female person who is no longer a girl | 女人
word | a small piece of language, like “cat” or “go” | 单词
work | to do something for money, or because it has to be done | 工作
worker | a person who works, often with their hands | 工人
world | all countries, seas and people together | 世界
would | a polite “will”, or for what isn't so: “I would like tea” | 会，想要（委婉）
write | to put words on paper or on a screen | 写
writer | a person who writes books or stories | 作家
wrong | not right | 错误的
year | twelve months | 年
yellow | the colour of lemons and bananas | 黄色的
yes | what you say when something is right, or when you want it | 是的
yesterday | on the day before this one | 昨天
you | the person or people to whom I speak | 你，你们
young | not old | 年轻的
your | belonging to you: “your mother” | 你的，你们的
yours | belonging to you: “The bag is yours” | 你的，你们的
yourself | you and nobody else, or the same person as you: “Did you make it yourself?” | 你自己
`;
