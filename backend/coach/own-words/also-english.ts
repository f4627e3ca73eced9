/** English words that the coach doesn't explain. Many mean something else in another language. */
export const alsoEnglish: ReadonlySet<string> = new Set(
  `
    accordion addition adolescent album alga alias alliance ambiance ample angel angels angst ape application applications
    aquarium architect arena arrogant articulation assurance audio avocado badge badminton ballet balloon balloons baseball
    basil basketball bazaar beet bingo biology bizarre blackout blinker blitz boiler bonnet bravo bureau burro cactus cadet cafe
    cam camper cane caper carnival carton cascade casino casserole cathedral center chai chalet champ chariot chauffeur
    chemistry choir circulation circus clef clown clowns cobra cod cola cologne commander competence concerto confine confuse
    confused constipation cooler cop costume cranberry crane cranes crayon crayons crepe crepes cricket crochet croissant
    croissants culpable curriculum curry dam deception den deodorant depression deviation diabetes diner director disco
    documentary dolma don donut donuts drone dung eczema elementary ember emission emojis endive ensemble error essence
    exposition facile fade fatigue fiesta finance fireman flea fleck follower formation forte freelance fuss gay gene gentile
    golf gorge grate grille gripe guru halo hampers hanger helm heritage hometown hop horoscope hose hue hypertension influenza
    infusion insomnia instant instructor interim jazz jeep jersey journal judo karaoke kebab killer kimono laden laurel leer
    lens liken lizard lunar lunge major mall mama manger mare massage member menopause mere migraine military mince minimal mint
    miracle mixer model monk monster motor mutter nausea no nostalgia nun nuns oat oh okay olive olives onsen opera pace pad
    panda pane papa paprika pare paste pastel pate patron pause penalty penguin penguins peter petite photography physics
    physique pizzeria placard planet plateau plaza plume pneumonia podcast podcasts poker pollen portable pottery preside prim
    promenade prudent prune pullover pure puree pyjama pyramids quark raisin raisins ram range rant ranting rapport re
    recreation reduction regal regime rein reins renew replica reporter restart retirement reunion revolver rim robe roman
    romance roses rouge rue sac sag sage saliva salsa salute sari sauna scale scales scotch seafood sec serpent serum serviette
    severe siesta site skate sledge smartphone soda software sole solitude solo sombre soul soy spatula spectacle stanza stapler
    stark stern steward strand stricken stroller studio suave submerge sumo sunscreen super supporter surf surfing susceptible
    talon tang taper teddy teenage temperamental tempo temporal tension terrace testament toboggan tofu tongs tot tourism tram
    trams transfer transit tribunal tumbler tumor tutor typhoon unto valentine valise valor vanilla vent ventilator veto via vie
    vigilante vineyard viola vitamins vocal volley volleyball voter wade wand weekdays wifi yoga yogurt yuan zombie
  `
    .trim()
    .split(/\s+/),
);
