"""What lies on the road and runs across it: gravel, mud, snow, fords and brooks. It is only seen; the wheels never touch it."""
import math
from itertools import pairwise

import numpy as np

from kit import lerp, smooth, turns

FORD_DEPTH = .24        # metres; the road dips by more, so that the water ends on it
FORD_LEAVES = 2.8       # metres beyond the road's valley edge, where the brook takes the water over


def gravel(site):
    """Flat stones in the road: without them the eye can't tell how fast the car goes."""
    half, random = site.half, site.random
    for _ in range(int(site.piece.length * 2.5)):
        x, side, size = random.uniform(.4, site.piece.length - .4), random.uniform(.3 - half, half - .3), .04 + .13 * random.uniform() ** 3
        if site.is_on_special_ground(x):
            continue
        corners = turns(5) + random.uniform(0, math.tau)
        rim = [site.line.point(x + 1.4 * size * math.cos(turn), side + size * math.sin(turn), .016) for turn in corners]
        site.structure.patch(rim, "road", ("road_track", "road_edge")[random.integers(2)], mix=.75, vary=.25)


def area_looks(site):
    """Planks are built by their scenes; snow and mud are painted on the ground."""
    for kind, start, end in site.piece.areas:
        if kind == "water":
            ford(site, start, end)
        elif kind == "mud":
            for x in np.arange(start + 1.5, end - 1, 1.7):
                puddle(site, x, site.random.uniform(-1.6, 1.6), site.random.uniform(.4, .9))


def puddle(site, x, side, radius):
    """Shallow at its rim. It is dark like glass, for a brook's blue would shine in the mud at night."""
    outline = list(zip(turns(10), radius * site.random.uniform(.75, 1.2, 10)))
    points = [site.line.point(x + 1.5 * reach * math.cos(turn), side + reach * math.sin(turn), .03) for turn, reach in outline]
    site.water.add([*points, site.line.point(x, side, .03)], [(k, (k + 1) % 10, 10) for k in range(10)], "glass", "mud", vary=0,
                   openness=[0] * 10 + [.8], outward_from=site.line.point(x, side, -5))


def ford(site, start, end):
    """Level water in the road's dip, which leaves the road over the valley's edge."""
    middle, half, ground = (start + end) / 2, site.half, site.ground
    level = float(site.line.height(middle)) + FORD_DEPTH
    sides = np.concatenate([[-half - FORD_LEAVES, -half - 2.3, -half - 1.8], np.linspace(-half - 1.4, half + 4, 18)])
    falling = smooth(-half - 1.4, -half - FORD_LEAVES, sides)
    columns = np.arange(start, end + .1, .5)
    points, depths = [], []
    for x in columns:
        for side, fallen in zip(sides, falling):
            y = lerp(level, ground.bed(side + half) + .3 if fallen else level, fallen)
            points.append((x, y, site.z(x, side)))
            depths.append((y - site.height(x, side)) / FORD_DEPTH * smooth(end - middle, end - middle - 1, abs(x - middle)))
    rows = len(sides)
    for k in range(len(columns) - 1):
        for row in range(rows - 1):
            corners = [k * rows + row, k * rows + row + 1, (k + 1) * rows + row + 1, (k + 1) * rows + row]
            if max(depths[corner] for corner in corners) > 0:
                site.water.add(points, [corners], "water", "foam", mix=.7 * falling[row], vary=0, openness=depths,
                               outward_from=np.array(points[corners[0]]) - (0, 1, 0))


def culvert(site):
    """The brook comes out from under the road through an arch in a wall."""
    stream, m, line = site.piece.stream, site.structure, site.line
    front, reach = -site.half - 2.05, stream.width / 2 + 2.3
    foot = float(site.ground.bed(-2)) - .3
    deep = float(line.height(stream.x)) - foot

    def at(x, y):
        return x, y, site.z(x, front) - .03

    for start, end in pairwise(np.linspace(stream.x - reach, stream.x + reach, 6)):
        for gap, up, width, height, light in ((0, -.1 - deep / 2, .8, deep, .2), (.02, 0, 1, .2, .55)):
            m.beam(line.point(start + gap, front + .4, up), line.point(end - gap, front + .4, up), width, "stone", "rock_light", height=height,
                   mix=light, vary=.1)
    arch = [at(stream.x + .36 * stream.width * math.cos(turn), foot + (deep - .8) * math.sin(turn)) for turn in np.linspace(0, math.pi, 10)]
    m.sheet(arch, "dark", vary=0)


def brook(site):
    """Water in the bed of the piece's stream, white where it falls."""
    stream, ground, half = site.piece.stream, site.ground, site.half
    is_gorge = stream.crossing == "bridge"

    def section(way, beside):
        x = ground.bend(way * beside)
        y = ground.bed(way * beside + .5 * (way > 0 and stream.fall > 0)) + (.35 if stream.depth > .6 else .3)
        reach = stream.width * (.33 if is_gorge else .46) * site.random.uniform(.85, 1.1)
        return [(x + reach * share, y + .06 * abs(share), site.z(x, way * (half + beside))) for share in (-1, -.5, .15, .6, 1)]

    def flow(course):
        for near, far in pairwise(course):
            steep = abs(far[0][1] - near[0][1]) / abs(far[0][2] - near[0][2])
            for strand, white in enumerate((.8, .95, .86, .92)):
                quad = np.array([near[strand], near[strand + 1], far[strand + 1], far[strand]])
                site.water.add(quad, [range(4)], "water", "foam", mix=.06 + (white - .06) * min(1, steep), vary=0,
                               openness=[strand > 0, strand < 3, strand < 3, strand > 0], outward_from=quad.mean(axis=0) - (0, 1, -.6))

    def sections(way, length):
        steps = np.concatenate([np.arange(.6 if stream.crossing == "pipe" else 0, 3, .7), np.arange(3, 4.8, .22), np.arange(4.8, 9, .6),
                                np.arange(9, 10.6, .25), np.arange(10.6, length, 2.6)])       # closest where a waterfall may be
        return [section(way, beside) for beside in steps]

    above, below = sections(1, 34), sections(-1, 40)
    if is_gorge:
        flow(above[::-1] + below)
    else:
        flow(above[::-1])
        flow(below[4:] if stream.crossing == "ford" else below)     # to there the ford's own water falls
    if stream.crossing == "pipe":
        culvert(site)
    for k in range(6 if stream.fall else 0):                        # wet stones at the foot of the fall
        x, side = stream.x + site.random.uniform(-2.6, 2.6), half + site.random.uniform(1.5, 2.6)
        site.put("rock", x, side, k, site.random.uniform(.4, .9), up=-.1, room=.6)
