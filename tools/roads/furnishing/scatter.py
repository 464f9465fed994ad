"""Plants, stones and small sights, wherever the scene has left room."""
import math
from dataclasses import dataclass

from kit import noise
from layout import FACING
from pieces import JOINT_SHAPE

# Metres from the road's edge at which trees begin, by the shape of the mountain side.
TREE_LINE = {"cliff": 4.6, "wall": 6.0, "bank": 3.4, "meadow": 5, "slope": 3.4, "terraces": 6, "quarry": 17, "brink": 7}
TREE_HEIGHT = 7.5
TRIES = 7               # for each thing that is wanted
FLANK = 20              # metres beside a joint in which the mountain closes a view

VERGE = 1.1             # metres below the road's edge at which the groups of plants begin
GROUP_METRES = 6.8      # of the road for each group
GROUP_STRIPS = (-2.8, -1.9), (-4.2, -3), (-3, -2), (-5.5, -4)
# Role, how many, metres from the first, scales.
GROUP = (
    ("bush", 1, 0, (1.05, 1.35)), ("bush", 3, 1.4, (.55, .95)), ("rock", 1, 1.8, (.3, .6)), ("fern", 1, 2, (.9, 1.3)),
    ("flower", 5, 2.4, (.9, 1.4)), ("tuft", 3, 2.6, (.8, 1.4)))


@dataclass
class Sowing:
    role: str
    count: float                    # for every 60 m
    strips: list                    # (from, to) in metres from the road's edge; negative on the valley side
    room: float
    scales: tuple
    steepest: float = 1.3           # rise per metre of the ground that it still stands on
    sink: float = .03
    clearings: float = 0            # the share of the land, roughly, that it leaves free in patches
    yaws: tuple = (0, math.tau)
    flank: float | None = None      # x from which the mountain closes a view: without woods it would be a bare dome
    stays_below_road: bool = False  # a tree in the valley, which must not come between the camera and the car


def sowings(site):
    """Big things first: what comes later fills the gaps."""
    piece = site.piece
    trees, facing = TREE_LINE[piece.hill], (FACING - .5, FACING + .1)
    if piece.hill in ("cliff", "wall", "terraces"):
        yield Sowing("curio", 4, [(.6, .8)], 3, (.7, .8), .8, yaws=(.1, .3))
    if piece.hill != "brink" and not any(place.role == "yard" for place in site.places):
        yield Sowing("yard", 1, [(trees - .4, trees + 3)], 5, (.9, 1), .4, yaws=facing)
    yield Sowing("curio", 5, [(1, 1.3), (1.8, 3.6), (2, 4)], 3, (.9, 1.1), .35, yaws=facing)
    yield Sowing("tree", 36 * piece.trees, [(trees, trees + 8)], 2.5, (.5, .9), sink=.2, clearings=.38)
    yield Sowing("tree", 58 * piece.trees, [(trees + 5, 30), (trees + 8, 42)], 3.4, (.75, 1.15), sink=.2, clearings=.36)
    for end, start, woods in ((piece.foot, 0, 40), (piece.head, piece.length - FLANK, 90)):
        if piece.hill == "brink" and end == JOINT_SHAPE:            # a summit stays open
            yield Sowing("boulder", woods / 15, [(10, 60)], 3, (.9, 1.7), sink=1.8, flank=start)
            yield Sowing("tree", woods, [(7, 26), (18, 46), (34, 65)], 2.6, (1.16, 1.5), sink=.7, flank=start)
            yield Sowing("bush", woods / 6, [(5, 30)], 1.6, (1, 2), sink=.4, flank=start)
    yield Sowing("tree", 20, [(-14, -5.5)], 2.2, (.4, .75), 1.6, sink=.3, stays_below_road=True)
    yield Sowing("tree", 10, [(-36, -14)], 3.8, (.7, 1.1), 1.4, sink=.2, stays_below_road=True)
    yield Sowing("boulder", 7 * piece.rocks, [(trees - 1, trees + 20)], 2.4, (.7, 1.8), sink=.25)
    yield Sowing("boulder", 9, [(-8, -3.4)], 2, (.6, 1.2), 1.8, sink=.1)
    yield Sowing("rock", 9 * piece.rocks, [(1, 2), (trees - 1, trees + 10), (-5, -1.5)], 1.1, (.25, .6), 2, sink=.08)
    yield Sowing("bush", 22 * piece.bushes, [(trees - 1.5, trees + 12), (trees, trees + 22)], 1.3, (.6, 1.35), 1.6, sink=.1)
    yield Sowing("bush", 13 * piece.bushes, [(1.7, 4.5)], 1.3, (.5, 1), 1, sink=.08, clearings=.35)
    yield Sowing("bush", 24, [(-4, -2.2), (-7, -3)], 1.2, (.55, 1.05), 1.8, sink=.1, clearings=.3)
    yield Sowing("fern", 26 * piece.bushes, [(.9, 1.7), (trees - 1.5, trees + 8), (-5, -1.7)], .8, (.7, 1.3), 2.5)
    yield Sowing("pebbles", 22, [(-.9, -.1), (.1, .6)], .5, (.7, 1.3), 3, sink=0)
    yield Sowing("tuft", 85, [(.5, 1.5), (trees - 1.6, trees + 6)], .4, (.8, 1.5), 3)
    yield Sowing("tuft", 60, [(-2, -.5), (-5, -1.5)], .4, (.7, 1.15), 3)
    yield Sowing("tuft", 70, [(1.5, trees + 8)], .5, (1, 1.8), 3)
    yield Sowing("flower", 55 * piece.flowers, [(1, 6), (trees, trees + 9)], .5, (.9, 1.6), clearings=.4)
    yield Sowing("flower", 26 * piece.flowers, [(-4.5, -1.2)], .5, (.8, 1.2), 1.8, clearings=.4)


def scatter(site):
    for sowing in sowings(site):
        sow(site, sowing)
    clear_rims(site)
    gather(site)
    graze(site)


def clear_rims(site):
    """Above a wall's edge a large stone would hang: the ground falls away before it more than it rises behind it.
    A small one finds a ledge on a cliff, but not on a terrace's wall."""
    def hangs(place):
        before, below, behind = (site.ground.height(place.x, place.z + reach * place.scale) for reach in (-1, 0, 1))
        if place.role == "rock":
            return site.piece.hill == "terraces" and place.z > site.z(place.x, 0) and below - before > .8 * place.scale
        return place.role == "boulder" and 2 * below - before - behind > .55 * place.scale

    site.places = [place for place in site.places if not hangs(place)]


def gather(site):
    """Below the road plants grow in groups, with lawn between. Spread evenly they would look like crumbs on a sheet."""
    loose = {id(p): (p.x, p.z) for p in site.places if p.role in ("bush", "fern", "rock", "flower", "tuft") and p.z < site.z(p.x, -site.half - VERGE)}
    site.places = [p for p in site.places if id(p) not in loose]
    site.taken = [taken for taken in site.taken if taken[:2] not in loose.values()]
    random, groups = site.random, round(site.piece.length / GROUP_METRES)
    for k in range(groups):
        middle = None
        for role, count, reach, scales in GROUP:
            for _ in range(count * TRIES):
                if middle is None:
                    x, beside = (k + random.uniform(.1, .9)) * GROUP_METRES, random.uniform(*GROUP_STRIPS[k % len(GROUP_STRIPS)])
                else:
                    turn, away = random.uniform(0, math.tau), random.uniform(.45, 1) * reach
                    x, beside = middle[0] + 1.3 * away * math.cos(turn), min(middle[1] + away * math.sin(turn), -VERGE)
                sowing, scale = Sowing(role, 1, [], .9 if role in ("bush", "rock") else .4, scales, 1.9), random.uniform(*scales)
                if .5 < x < site.piece.length - .5 and suits(site, sowing, x, beside - site.half, scale):
                    site.put(role, x, beside - site.half, random.uniform(0, math.tau), scale, up=-.08, room=sowing.room)
                    middle = middle or (x, beside)
                    count -= 1
                    if count == 0:
                        break


def graze(site):
    """Nothing tall may stand below the road. Goats do, in place of most stones, which look like litter there."""
    stones = [place for place in site.places if place.role == "boulder" and place.z < site.z(place.x, 0)]
    for k, place in enumerate(stones):
        if k % 3:
            site.places.remove(place)
    sow(site, Sowing("goat", 2.5, [(-3.6, -2)], 1.5, (1, 1.1), 1.8, sink=0, yaws=(-.4, .4)))     # across the slope, on all four legs


def sow(site, sowing):
    random, wanted = site.random, round(sowing.count * site.piece.length / 60)
    for _ in range(wanted * TRIES):
        x = random.uniform(.5, site.piece.length - .5) if sowing.flank is None else sowing.flank + random.uniform(.5, FLANK - .5)
        beside, scale = random.uniform(*sowing.strips[random.integers(len(sowing.strips))]), random.uniform(*sowing.scales)
        side = beside + math.copysign(site.half, beside)
        if suits(site, sowing, x, side, scale):
            site.put(sowing.role, x, side, random.uniform(*sowing.yaws), scale, up=-sowing.sink, room=sowing.room)
            wanted -= 1
            if wanted == 0:
                return


def suits(site, sowing, x, side, scale):
    piece, ground, y = site.piece, site.ground, site.height(x, side)
    beside = side - math.copysign(site.half, side)
    if noise(x, side, 11, piece.seed + 9) < sowing.clearings or not site.is_free(x, side, sowing.room):
        return False
    stays_below_road = sowing.stays_below_road or (piece.hill == "brink" and side > 0 and sowing.role == "tree")
    hides_the_view = stays_below_road and y + TREE_HEIGHT * scale > site.line.height(x) + .4
    if sowing.flank is not None:
        return y > site.line.height(x) + 1 or (y > site.line.height(x) - 26 and (beside > 20 or not hides_the_view))
    if sowing.room > 2 and site.hides_a_landmark(x, side):
        return False
    if ground.steepness(x, site.z(x, side)) > sowing.steepest + max(0, math.tan(math.radians(piece.slope)) - .2):
        return False
    if abs(beside) < .7 and (site.is_near_stream(x, 6) or site.is_on_special_ground(x)):
        return False
    if piece.stream and abs(x - ground.bend(beside)) < piece.stream.width / 2 + .7:
        return False
    return not hides_the_view
