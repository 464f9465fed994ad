"""Those whom the player meets on a page of their own: a portrait each, and no figure in the game. What they wear is in item_table.py."""
from figure import body
from figure.animals import BLUSH, HUSKY_FACE, LIGHT, LONG, POINTED, ROUND, SHORT, TIGER_STRIPES, Animal
from figure.head import EYE, LOWER_FACE
from kit.outlines import disc

NO_TAIL = body.bob_tail("black")        # behind the back
BADGER_STRIPES = disc(.085, .2, 16).turned(8).at(EYE[0] + .012, .06).paired()

PEOPLE = dict(
    merchant=Animal(  # a badger
        fur=LIGHT, dark="black", paws="black", iris="teal", brows="black", marks=[("slate", BADGER_STRIPES)], snout=1.1,
        ear=SHORT.scaled(.9, .8), ears="black", inner_ear=LIGHT, ear_spread=40, tail=NO_TAIL),
    investor=Animal(  # a cat
        fur="cream_soft", dark="tan", paws=LIGHT, iris="green", brows="brown", marks=[(LIGHT, [LOWER_FACE])], snout=.7, nose="rose_gloss",
        ear=POINTED.scaled(1.05, .75), ears="cream_soft", inner_ear="pink", ear_spread=26, tail=NO_TAIL),
    boss_Razor=Animal(  # a wolf
        fur="slate_soft", dark="black", paws="black", iris="yellow", brows="black", light="silver_soft", marks=[("silver_soft", [HUSKY_FACE])],
        snout=1.2, ear=POINTED, ears="slate_soft", inner_ear="smoke", ear_spread=20, tail=NO_TAIL),
    boss_Kira=Animal(  # a white tigress
        fur=LIGHT, dark="slate", paws=LIGHT, iris="cyan", brows="slate", marks=[("slate", TIGER_STRIPES)], snout=.78, nose="rose_gloss",
        stripes=True, ear=ROUND, ears=LIGHT, inner_ear="pink", ear_spread=36, tail=NO_TAIL),
    boss_Izzy=Animal(  # a hare
        fur="honey_soft", dark="brown", paws=LIGHT, iris="violet", brows="brown", marks=[(LIGHT, [LOWER_FACE]), ("pink", BLUSH)], snout=.72,
        nose="rose_gloss", tufts=False, teeth=True, ear=LONG, ears="honey_soft", inner_ear="pink", ear_spread=12, tail=NO_TAIL),
    boss_Wes=Animal(  # a beaver
        fur="cocoa_soft", dark="black", paws="brown", iris="green", brows="black", light="tan_soft", marks=[("tan_soft", [LOWER_FACE])],
        snout=.85, teeth=True, tufts=False, ear=ROUND.scaled(.75, .75), ears="cocoa_soft", inner_ear="tan", ear_spread=42, tail=NO_TAIL),
)
