"""The road pieces. Edit a line, run `build.py KEY`, look.

length   metres along the road (the game's hill distance)
slope    degrees in the middle of the piece; no car climbs more than 31.
         Both ends always have JOINT_SLOPE, so any piece can follow any other.
swing    metres the road bends to the driver's left and back (negative: right); swing_s: first left, then right
hill     shape of the mountain side (driver's left, what the camera looks at): see terrain/sections.py
valley   shape of the other side: likewise
foot, head   shape of the mountain side at the joints. Only a summit and what lies behind it may change theirs, to fit each other
trees, bushes, rocks, flowers   density, 1 = as on the plain road
stream   a brook through the piece
areas    special ground on the road: (kind, from x, to x), kind = wood, mud, water, snow
scene    what gives the piece its face: names of functions in scenes/, with their numbers
race     wide road with a second lane
line     on a race road: "race_start" or "race_finish", and how many metres from the piece's start it lies
"""
from dataclasses import dataclass, field, replace

from terrain.sections import JOINT_SHAPE

JOINT_SLOPE = 10.0      # degrees; a car with the least grip can still start on it, so every joint is a place to rest
WALL_SLOPE = 17         # degrees from which a piece is a wall
ROAD_HALF_WIDTH = 3.4
RACE_HALF_WIDTH = 5.2
RACE_LANE = 2.2         # middle of a race lane from the middle of the road
RACE_START = 10         # metres from the foot of a race road, where both cars wait
START_LINE = 13         # it is drawn before their wheels
RACE_FINISH = 20        # metres from the start of the piece that a race ends on


@dataclass
class Stream:
    x: float                    # where it crosses the road
    width: float = 3.0
    depth: float = 2.0          # bed below the road
    fall: float = 0.0           # height of a waterfall...
    fall_at: float = 3.2        # ...this far from the road's edge
    crossing: str = "pipe"      # pipe: the road stays whole; bridge: the ground opens under the road; ford: water on the road


@dataclass
class Piece:
    key: str
    title: str
    length: float = 60
    slope: float = 10
    swing: float = 0
    swing_s: float = 0
    hill: str = "cliff"
    valley: str = "drop"
    foot: str = JOINT_SHAPE
    head: str = JOINT_SHAPE
    trees: float = 1.0
    bushes: float = 1.0
    rocks: float = 1.0
    flowers: float = 1.0
    stream: Stream | None = None
    areas: list = field(default_factory=list)
    scene: list = field(default_factory=list)
    rail: str = "posts"         # on the valley side: posts, steel, wood, stone, none
    race: bool = False
    line: tuple | None = None
    seed: int = 0               # of everything random in it; by default from its place in the list

    @property
    def half_width(self):
        return RACE_HALF_WIDTH if self.race else ROAD_HALF_WIDTH


PIECES = [
    # the start, the plain road, the end of a hill
    Piece("RP_Tutorial", "trailhead", slope=4, swing=1.5, hill="meadow", valley="bank", trees=.7, flowers=2, rail="wood",
          scene=[("trailhead", 14)]),
    Piece("RP_Base", "open road", slope=10, swing=2, scene=[("log_pile", 36)]),
    Piece("RP.HillEnd", "pass with a car park", length=70, slope=1, hill="brink", valley="bank", trees=.6, rail="wood",
          scene=[("car_park", 46)]),

    # gentle
    Piece("RP_02", "pine forest", slope=8, swing_s=2, hill="bank", trees=2.2, bushes=1.5, rocks=.6, scene=[("mushrooms", 26)]),
    Piece("RP_03", "alpine meadow", slope=6, swing=2.5, hill="meadow", valley="bank", trees=.35, flowers=3, rail="wood",
          scene=[("cows", 30), ("hut", 44)]),
    Piece("RP_04", "wooden bridge", slope=5, hill="bank", trees=1.3, rail="none", stream=Stream(30, 7, 7.5, 8, 9, "bridge"),
          areas=[("wood", 19, 41)], scene=[("bridge", 19, 41)]),
    Piece("RP_05", "ford", slope=0, swing=1.5, hill="bank", valley="bank", rocks=1.6, rail="none",
          stream=Stream(30, 6, .5, 3, crossing="ford"), areas=[("water", 26, 34)], scene=[("stepping_stones", 30)]),
    Piece("RP_06", "village edge", slope=5, hill="terraces", valley="bank", trees=.5, rocks=.3, rail="stone", scene=[("village", 30)]),
    Piece("RP_07", "lookout over the valley", length=120, slope=4, swing=-2, hill="brink", trees=.6, rail="wood", scene=[("lookout", 60)]),

    # middling
    Piece("RP_08", "rock gate", slope=14, swing=2, hill="bank", rocks=1.5, trees=.8, scene=[("rock_gate", 32)]),
    Piece("RP_09", "waterfall", slope=11, swing=-2, hill="wall", trees=1.1, rail="stone", stream=Stream(32, 4, 1.6, 8, 5.5)),
    Piece("RP_010", "quarry", slope=12, hill="quarry", trees=.4, rocks=2, flowers=.3, rail="steel", scene=[("quarry", 30)]),
    Piece("RP_011", "snow fences", slope=15, swing=2, hill="slope", trees=.35, rail="steel", scene=[("snow_fences", 30)],
          areas=[("snow", 22, 34)]),
    Piece("RP_012", "gallery", slope=9, hill="wall", trees=.9, rail="none", scene=[("gallery", 16, 44)]),
    Piece("RP_013", "ruins", slope=13, swing=2.5, hill="meadow", trees=.7, rail="stone", scene=[("ruins", 30)]),
    Piece("RP_014", "hairpin view", length=90, slope=13, hill="bank", trees=.9, rail="steel", scene=[("hairpin", 46)]),
    Piece("RP_015", "narrow bends", length=80, slope=14, swing_s=4, rocks=1.4, rail="steel", scene=[("bend_signs", 40)]),
    Piece("RP_016", "mud hollow", slope=9, swing=2, hill="bank", valley="bank", bushes=2.2, areas=[("mud", 24, 38)], scene=[("reeds", 30)]),
    Piece("RP_017", "terraced fields", slope=12, hill="terraces", trees=.3, rocks=.3, rail="stone", scene=[("fields", 30)]),

    # steep
    Piece("RP_018", "wayside chapel", slope=19, swing=2.5, hill="meadow", trees=.9, rail="stone", scene=[("shrine", 32)]),
    Piece("RP_019", "log road", slope=22, hill="bank", trees=1.6, rail="wood", areas=[("wood", 20, 40)], scene=[("log_road", 20, 40)]),
    Piece("RP_020", "cable car", length=70, slope=24, hill="meadow", trees=1.4, rail="steel", scene=[("cable_car", 35)]),
    Piece("RP_021", "windy pass", length=70, slope=27, swing=2, hill="bank", trees=.3, bushes=.8, rocks=2, scene=[("prayer_flags", 34)]),
    Piece("RP_022", "boulder field", length=80, slope=30, swing=-2, hill="slope", trees=.3, rocks=4, scene=[("boulders", 40)]),
    Piece("RP_023", "the last wall", length=80, slope=30, hill="wall", trees=.4, rocks=2, rail="steel", scene=[("climbers", 40)]),

    # races: wide road, two lanes
    Piece("RRP_Start", "race start", slope=1, hill="meadow", valley="bank", trees=.5, race=True, rail="tyres",
          line=("race_start", RACE_START), scene=[("race_start", START_LINE)]),
    Piece("RRP_Base", "race road", slope=10, race=True, rail="tyres", scene=[("banners", 30)]),
    Piece("RRP_003", "race meadow", slope=6, swing=2, hill="meadow", valley="bank", trees=.4, flowers=2, race=True, rail="tyres",
          scene=[("tents", 30)]),
    Piece("RRP_014", "race over the hairpin", length=90, slope=12, hill="bank", race=True, rail="steel",
          scene=[("hairpin", 46), ("banners", 12)]),
    Piece("RRP_015", "race bends", length=80, slope=12, swing_s=3.5, race=True, rail="tyres", scene=[("bend_signs", 40)]),
    Piece("RRP_017", "race through the fields", slope=9, hill="terraces", trees=.4, race=True, rail="stone",
          scene=[("fields", 30), ("banners", 50)]),
    Piece("RRP_023", "race wall", length=80, slope=19, hill="wall", race=True, rail="steel", scene=[("wall_flags", 40)]),

    # more faces for the wall that players meet most; all three are driven exactly like the chapel
    Piece("RP_024", "water mill", slope=19, swing=2.5, hill="meadow", trees=1.1, flowers=2, rail="wood",
          stream=Stream(27, 2.2, 1, 1.8, 5.5), scene=[("water_mill", 27)]),
    Piece("RP_025", "castle", slope=19, swing=2.5, hill="meadow", trees=.6, rail="stone", scene=[("castle", 17, 47)]),
    Piece("RP_026", "mine", slope=19, swing=2.5, hill="bank", trees=.7, rocks=2.5, flowers=.3, rail="wood", scene=[("mine", 34)]),

    Piece("RRP_Finish", "race finish", length=90, slope=1, hill="meadow", valley="bank", trees=.5, race=True, rail="tyres",
          line=("race_finish", RACE_FINISH), scene=[("race_finish", RACE_FINISH)]),

    # behind the last piece of a mountain: seen from the summit, never driven
    Piece("RP_FarSide", "down the far side", slope=-9, hill="brink", foot="crest", head="brink", trees=.3, rail="wood", scene=[("peak", 2)]),

    # drives like the snow fences, where no snow falls
    Piece("RP_027", "promenade", slope=15, swing=2, hill="slope", trees=.5, rail="stone", scene=[("promenade", 30)], seed=1027),

    # Two more faces for each of the six pieces that players meet most. Each drives like the one that is named above it.
    # rock gate
    Piece("RP_030", "rope bridge", slope=14, swing=2, hill="bank", trees=.7, rail="wood", stream=Stream(33, 5.5, 1.1, 3.2, 6),
          scene=[("rope_bridge", 33)], seed=1030),
    Piece("RP_031", "rose walk", slope=14, swing=2, hill="bank", trees=.6, flowers=2, rail="stone", scene=[("rose_walk", 30)], seed=1031),
    # quarry
    Piece("RP_032", "giant bones", slope=12, hill="quarry", trees=.4, rocks=1.5, flowers=.3, rail="wood",
          scene=[("giant_bones", 30)], seed=1032),
    Piece("RP_033", "flume", slope=12, hill="meadow", trees=.35, rail="wood", scene=[("flume", 30)], seed=1033),
    # ruins
    Piece("RP_034", "washing day", slope=13, swing=2.5, hill="meadow", trees=.5, rocks=.4, rail="wood", scene=[("washing_day", 30)], seed=1034),
    Piece("RP_035", "kites", slope=13, swing=2.5, hill="meadow", trees=.25, rocks=.4, flowers=1.5, rail="posts",
          scene=[("kites", 30)], seed=1035),
    # hairpin view
    Piece("RP_036", "funicular", length=90, slope=13, hill="bank", trees=.4, rail="steel", scene=[("funicular", 10, 80)], seed=1036),
    Piece("RP_037", "camp", length=90, slope=13, hill="meadow", trees=.4, rail="wood", scene=[("camp", 45)], seed=1037),
    # narrow bends
    Piece("RP_038", "pinwheels", length=80, slope=14, swing_s=4, hill="bank", trees=.7, flowers=2, rail="posts",
          scene=[("pinwheels", 40)], seed=1038),
    Piece("RP_039", "lantern hill", length=80, slope=14, swing_s=4, hill="slope", trees=.35, rail="stone",
          scene=[("lantern_hill", 40)], seed=1039),
    # terraced fields
    Piece("RP_040", "scarecrows", slope=12, hill="meadow", trees=.3, rocks=.2, rail="wood", scene=[("scarecrows", 30)], seed=1040),
    Piece("RP_041", "greenhouses", slope=12, hill="terraces", trees=.3, rocks=.3, rail="stone", scene=[("greenhouses", 30)], seed=1041),
    # ford
    Piece("RP_042", "watering place", slope=0, swing=1.5, hill="meadow", valley="bank", trees=.7, flowers=2, rail="none",
          stream=Stream(30, 6, .5, 3, crossing="ford"), areas=[("water", 26, 34)], scene=[("watering_place", 30)], seed=1042),

    # Other faces for the pieces of races, so that no two races in a row look alike. Each drives like the one that is named above it.
    # race start
    Piece("RRP_030", "start in the village", slope=1, hill="meadow", valley="bank", trees=.5, race=True, rail="stone",
          line=("race_start", RACE_START), scene=[("village_start", START_LINE)], seed=2030),
    Piece("RRP_031", "paddock", slope=1, hill="meadow", valley="bank", trees=.7, race=True, rail="steel",
          line=("race_start", RACE_START), scene=[("paddock", START_LINE)], seed=2031),
    Piece("RRP_032", "start before the stands", slope=1, hill="meadow", valley="bank", trees=.6, race=True, rail="tyres",
          line=("race_start", RACE_START), scene=[("stadium", START_LINE)], seed=2032),
    # race finish
    Piece("RRP_033", "podium", length=90, slope=1, hill="meadow", valley="bank", trees=.6, race=True, rail="tyres",
          line=("race_finish", RACE_FINISH), scene=[("podium_finish", RACE_FINISH)], seed=2033),
    Piece("RRP_034", "finish among balloons", length=90, slope=1, hill="meadow", valley="bank", trees=.4, flowers=2, race=True, rail="wood",
          line=("race_finish", RACE_FINISH), scene=[("balloon_finish", RACE_FINISH)], seed=2034),
    Piece("RRP_035", "finish at the fair", length=90, slope=1, hill="meadow", valley="bank", trees=.5, race=True, rail="stone",
          line=("race_finish", RACE_FINISH), scene=[("fair_finish", RACE_FINISH)], seed=2035),
    # race wall
    Piece("RRP_036", "amphitheatre", length=80, slope=19, hill="terraces", trees=.5, rocks=.3, race=True, rail="stone",
          scene=[("amphitheatre", 40)], seed=2036),
    Piece("RRP_037", "race below the castle", length=80, slope=19, hill="meadow", trees=.8, race=True, rail="tyres",
          scene=[("castle", 20, 50), ("banners", 62)], seed=2037),
    Piece("RRP_038", "race against the cable car", length=80, slope=19, hill="meadow", trees=1.2, race=True, rail="wood",
          scene=[("cable_car", 40)], seed=2038),
    # race meadow
    Piece("RRP_039", "balloon meadow", slope=6, swing=2, hill="meadow", valley="bank", trees=.4, flowers=2, race=True, rail="wood",
          scene=[("balloon_meadow", 30)], seed=2039),
    Piece("RRP_040", "race among kites", slope=6, swing=2, hill="meadow", valley="bank", trees=.3, race=True, rail="posts",
          scene=[("kites", 30)], seed=2040),
    # race through the fields
    Piece("RRP_041", "race past the greenhouses", slope=9, hill="terraces", trees=.4, rocks=.3, race=True, rail="steel",
          scene=[("greenhouses", 28), ("banners", 50)], seed=2041),
    Piece("RRP_042", "race along the great field", slope=9, hill="meadow", trees=.4, rocks=.2, race=True, rail="wood",
          scene=[("scarecrows", 28), ("banners", 52)], seed=2042),
    # race road
    Piece("RRP_043", "race past the ruins", slope=10, hill="meadow", trees=.8, race=True, rail="stone", scene=[("ruins", 28)], seed=2043),
    Piece("RRP_044", "race through the rocks", slope=10, hill="bank", rocks=1.5, trees=.8, race=True, rail="tyres",
          scene=[("rock_gate", 28), ("banners", 50)], seed=2044),
    # race over the hairpin
    Piece("RRP_045", "race against the funicular", length=90, slope=12, hill="bank", trees=.4, race=True, rail="steel",
          scene=[("funicular", 10, 80)], seed=2045),
    # race bends
    Piece("RRP_046", "race among pinwheels", length=80, slope=12, swing_s=3.5, hill="bank", trees=.7, flowers=2, race=True, rail="tyres",
          scene=[("pinwheels", 40)], seed=2046),
]
for number, piece in enumerate(PIECES):
    piece.seed = piece.seed or 17 * number + 5

# what ends a hill or shows a view, once more as the last piece of a mountain: beside its end stands the crest, and behind that nothing
PIECES += [replace(piece, key=key, head="crest") for piece in PIECES
           for usual, key in (("RP.HillEnd", "RP_SummitPark"), ("RP_07", "RP_SummitLookout")) if piece.key == usual]
