/** Verbs with their past, and with the form that goes after "have" where that is another one. */
export const irregularVerbs = `
arise arose arisen
be was been
bear bore borne
beat beat beaten
become became become
begin began begun
bend bent
bet bet
bite bit bitten
bleed bled
blow blew blown
break broke broken
breed bred
bring brought
build built
buy bought
burst burst
catch caught
choose chose chosen
cling clung
come came come
cost cost
creep crept
cut cut
deal dealt
dig dug
do did done
draw drew drawn
drink drank drunk
drive drove driven
eat ate eaten
fall fell fallen
feed fed
feel felt
fight fought
find found
flee fled
fly flew flown
forbid forbade forbidden
forget forgot forgotten
forgive forgave forgiven
freeze froze frozen
get got
give gave given
go went gone
grind ground
grow grew grown
have had
hear heard
hide hid hidden
hit hit
hold held
hurt hurt
keep kept
know knew known
lead led
leave left
lend lent
let let
lose lost
make made
mean meant
meet met
mistake mistook mistaken
misunderstand misunderstood
oversleep overslept
overtake overtook overtaken
pay paid
put put
quit quit
read read
ride rode ridden
ring rang rung
rise rose risen
run ran run
say said
see saw seen
seek sought
sell sold
send sent
set set
shake shook shaken
shoot shot
shrink shrank shrunk
shut shut
sing sang sung
sink sank sunk
sit sat
sleep slept
slide slid
speak spoke spoken
spend spent
spin spun
split split
spread spread
stand stood
steal stole stolen
stick stuck
sting stung
strike struck
swear swore sworn
sweep swept
swim swam swum
swing swung
take took taken
teach taught
tear tore torn
tell told
think thought
throw threw thrown
understand understood
wake woke woken
wear wore worn
weep wept
win won
write wrote written
`;

/** Verbs that also have a past by rule. */
export const looseVerbs = `
burn burnt
bust bust
dive dove
dream dreamt
fit fit
hang hung
kneel knelt
knit knit
lay laid
lean leant
leap leapt
learn learnt
lie lay lain
light lit
mow mown
prove proven
sew sewn
shine shone
show shown
smell smelt
spell spelt
spill spilt
spoil spoilt
swell swollen
weave wove woven
wind wound
`;

export const irregularPlurals = `
child children
deer deer
fish fish
chilli chillies
foot feet
goose geese
half halves
knife knives
leaf leaves
life lives
loaf loaves
man men
mouse mice
person people
scarf scarves
sheep sheep
shelf shelves
thief thieves
tooth teeth
wife wives
wolf wolves
woman women
`;

/** Other forms that no rule makes. */
export const irregularForms = `
bad worse worst
be am is are were being
can could
die dying
do does
far further furthest farther farthest
get gotten
go goes
good better best
have has
lie lying
little less least
many more most
tie tying
`;

/** They have no plural, though many other languages have one for them. */
export const uncountable = `
advice baggage bread equipment feedback furniture homework information knowledge luggage money music news progress research rice software
traffic
`;

/** More verbs with their past, for those who ask for it: by rule, though some double a letter or change one, and helpers. */
export const otherPasts = `
can could
may might
must had to
will would
answer answered
arrive arrived
ask asked
call called
carry carried
change changed
chat chatted
clean cleaned
close closed
cook cooked
copy copied
cry cried
dance danced
decide decided
drop dropped
enjoy enjoyed
finish finished
happen happened
help helped
hurry hurried
invite invited
like liked
listen listened
live lived
look looked
love loved
marry married
need needed
open opened
order ordered
plan planned
play played
prefer preferred
save saved
shop shopped
start started
stay stayed
stop stopped
study studied
talk talked
try tried
use used
visit visited
wait waited
walk walked
want wanted
wash washed
watch watched
work worked
worry worried
`;
