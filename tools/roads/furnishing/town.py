"""Places for houses, pavements and road paint, which only a city fills, and for the lamps that every land has."""
import math

import numpy as np

from pieces import JOINT_SHAPE
from terrain.paint import CLIFFS

PLOT_WIDTH = 6
DEEPEST_CELLAR = 2.6    # metres; on the edge of a cliff a house would stand on a tower of masonry
RAMP = .2               # metres per metre: behind a ford the first slab comes up out of the ground, or one would look beneath it
CLOSED_END = 16         # metres of a joint beside which the mountain stands, also where the piece itself has a view


def building_plots(site):
    """A row of houses along the street where the scene leaves room, more up the mountain. What is scattered there gives way."""
    half, length = site.half, site.piece.length
    view = (CLOSED_END * (site.piece.foot == JOINT_SHAPE), length - CLOSED_END * (site.piece.head == JOINT_SHAPE))
    scene = [(x, z, room) for x, z, room in site.taken if z > site.z(x, half + 1.5)]

    def claim(role, x, side, y):
        z = site.z(x, side)

        def overlaps(other_x, other_z, reach_x, reach_z):
            return abs(x - other_x) < reach_x and abs(z - other_z) < reach_z

        hides_valley = site.piece.hill == "brink" and view[0] < x < view[1]
        is_taken = (any(overlaps(*plot, PLOT_WIDTH - .2, 7) for plot in site.plots)
                    or any(overlaps(*spot, 2.7 + room / 2, 2.3 + room / 2) for *spot, room in scene))
        cellar = y - min(site.height(x + dx, side - 2.4) for dx in (-2.6, 0, 2.6))
        is_on_edge = site.piece.hill in CLIFFS and cellar > DEEPEST_CELLAR
        if not (hides_valley or is_taken or is_on_edge or site.is_near_stream(x, 7) or site.hides_a_landmark(x, side)):
            site.plots.append((x, z))
            site.place(role, (x, y, z), site.line.heading(x))

    for k, x in enumerate(np.arange(PLOT_WIDTH / 2, length - 2, PLOT_WIDTH)):
        rises = [site.height(at, half + 2.2) - site.line.height(at) for at in (x - 2.5, x, x + 2.5)]
        is_gap = k % 5 == 4
        if not is_gap and max(rises) < .8 and site.height(x, half + 7) > site.line.height(x) - 1:
            claim("building", x, half + 4.3, float(site.line.height(x + 1)))
    for _ in range(160):
        x, side = site.random.uniform(4, length - 4), site.random.uniform(half + 7.5, 38)
        claim("building" if side < 24 else "tower", x, side, site.height(x, side))


def street(site):
    half = site.half
    xs = np.linspace(0, site.piece.length, 400)
    way = np.concatenate([[0], np.cumsum(np.hypot(np.diff(xs), np.diff(site.line.offset(xs))))])        # a bend is longer than its x
    count = math.ceil(way[-1] / 1.53)
    is_behind_gap = False
    for x in np.interp((np.arange(count) + .5) * way[-1] / count, way, xs):
        is_gap = any(start - 1 < x < end + 1 for kind, start, end in site.piece.areas if kind in ("wood", "water"))
        if not is_gap:
            ramp = RAMP * is_behind_gap
            for side, turn in ((half - .05, 0), (.05 - half, math.pi)):
                site.lay("pavement", x, side, turn, up=-.9 * ramp)
                site.places[-1].lean += ramp
        is_behind_gap = is_gap
    for x in np.arange(2, site.piece.length, 4):
        if not site.is_on_special_ground(x):
            site.lay("crossing" if x == 6 and site.piece.seed % 2 else "lane_dash", x, 0)


def lanterns(site):
    """Street lamps, and garlands between them where an environment has a feast."""
    side = site.half + 1.25
    for x in np.arange(7, site.piece.length - 6, 15.5):
        has_room = all(math.dist((x, site.z(x, side)), spot) > min(room, 3.6) / 2 + .3 for *spot, room in site.taken)
        if has_room and not site.is_near_stream(x, 5):
            site.put("lamp", x, side, up=-.05, room=.8)
            site.light(x, side - .6, 2.3)
    for x in np.arange(14.7, site.piece.length - 8, 31):
        if all(site.is_free(x + step, side, 1) for step in (-3, 0, 3)) and not site.is_near_stream(x, 8):
            site.put("garland", x, side, site.line.heading(x), room=0)
