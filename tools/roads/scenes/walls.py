"""Scenes of the steep pieces, where a car stands longest."""
import math
from itertools import pairwise

import numpy as np

from layout import FACING
from .parts import fence, spread, stairs


def wall_ahead(site):
    """Every wall is announced, and in a race chevrons on the road count the metres of the climb. Elsewhere the game lays them, until the
    car has power enough: SteepMarks.cs."""
    site.put("steep_sign", 11, site.half + .8, FACING, room=1.5)
    if not site.piece.race:
        return
    for x in np.arange(15, site.piece.length - 14, 6):
        if site.is_on_special_ground(x) or site.is_on_special_ground(x + 1.5):
            continue
        for way in (-1, 1):
            arm = [site.line.point(x + dx, way * side - 2.2, .022) for dx, side in ((.9, 0), (1.5, 0), (.6, .7), (0, .7))]
            site.structure.patch(arm, "road", "white", mix=.5, vary=0)


def shrine(site, x):
    """A wayside chapel between two trees, with a bench and a flock."""
    half = site.half
    site.put("shrine", x - 3, half + 3.4, FACING - .3, .85, .1, room=4)
    site.light(x - 3.6, half + 1.6, 1.6)
    site.put("tree", x - 5.6, half + 5.4, 0, .7, -.2, room=2)
    site.put("tree", x + .6, half + 5, 2, .8, -.2, room=2)
    site.put("bench", x + 2.5, half + 2.3, room=2)
    for k, (dx, side) in enumerate(((-13, 3.6), (-10.5, 4.6), (8, 3.4), (11, 4.4), (13.5, 3.2))):
        site.put("sheep", x + dx, half + side, 2.3 * k, room=2)
    site.put_landmark(x + 19, half + 5.8, .85)
    fence(site, x - 18, x - 6, half + 2.1)
    fence(site, x + 5, x + 20, half + 2.1)


def water_mill(site, x):
    half = site.half
    site.put("mill", x + 2.9, half + 5.2, 0, .9, room=6, y=float(site.line.height(x + 1.5)))
    site.light(x + 3, half + 2.4, 1.8)
    site.put("barrels", x + 7, half + 2.2, room=2)
    site.put("hay", x + 11, half + 3.6, 0, .9, -.2, room=2.5)
    site.put("hay", x + 14, half + 4.6, 1, .8, -.2, room=2.5)
    site.put("willow", x - 6, half + 5, 0, .85, room=4)
    for k in range(6):
        site.put("reeds", x - 2.4 - .4 * (k % 2), half + 1.4 + k * .7, k, room=.5)
    fence(site, x + 8, x + 24, half + 2.1)


def castle(site, start, end):
    """A curtain wall climbs with the road, from tower to tower."""
    half, m = site.half, site.structure
    side, gate = half + 3.6, (start + end) / 2
    for k, x in enumerate(np.arange(start, end, 1.0)):
        foot = site.line.point(x + .5, side)
        m.box(foot - (0, .6, 0), (1, 3, .9), "stone", "rock_light", mix=.3, vary=.05)
        if k % 2:
            m.box(foot + (0, 2.4, -.2), (1, .5, .5), "stone", "rock_light", mix=.5)
        if k % 10 == 4:
            cloth = ((-.35, 2.3), (-.35, 1.1), (0, .75), (.35, 1.1), (.35, 2.3))
            m.sheet([foot + (dx, up, -.48) for dx, up in cloth], "accent", vary=0)
        site.keep_free(x, side, 2)
    for x in (start, start + 8.5, end - 7, end):
        site.put("round_tower", x, side, .3, .85, room=4)
    site.put("gatehouse", gate, side - .3, 0, .9, room=5)
    site.light(gate, side - 2.4, 2)


def mine(site, x):
    """Carts full of ore roll down from a gallery in the rock."""
    half, m = site.half, site.structure
    side = half + 1.9
    site.put("mine_portal", x, half + 3.1, FACING, .95, room=5, y=float(site.line.height(x)) + .1)
    site.light(x - 1, half + 2, 1.8)
    site.put("mine_portal", x + 15, half + 3.6, .4, .8, room=5, y=float(site.line.height(x + 15)) + .3)
    for tie in np.arange(x - 19, x - .5, .7):
        m.beam(site.line.point(tie, side - .6, .22), site.line.point(tie, side + .6, .22), .22, "wood_dark", height=.1)
        m.box(site.line.point(tie, side, -.5), (.72, .7, 1.4), "rock_dark", "stone", mix=.4, top=(1, .8))
        for rail in (-.34, .34):
            m.strut(site.line.point(tie, side + rail, .31), site.line.point(tie + .7, side + rail, .31), .05, "metal", vary=0)
        site.keep_free(tie, side, 1.6)
    for dx in (-15, -13.3, -5.5):
        site.lay("mine_cart", x + dx, side, up=.27)
    for k in range(8):
        site.put(("crag_b", "crystals")[k % 2], x - 17 + 4.1 * k, half + (5.6, 3.4)[k % 2], k, (.8, 1.1)[k % 2], -.1, room=2)
    site.put("barrels", x + 5, half + 1.7, room=2)


def log_road(site, start, end):
    """Round logs laid across a steep, soft stretch."""
    half, m = site.half, site.structure
    for x in np.arange(start, end, .4):
        ends = [site.line.point(x, way * (half + site.random.uniform(0, .4)), -.12) for way in (-1, 1)]
        m.rod(*ends, .23, "trunk", "plaster_2", sides=6, end_slot="plaster_2", mix=site.random.uniform(.1, .8) * .55, vary=.06)
    for k, x in enumerate(np.arange(start - 2, end + 6, 4.5)):
        site.put(("log_pile", "stump", "walkers", "stump")[k % 4], x, half + 2.3 + .6 * (k % 2), .1 if k % 4 != 2 else FACING, room=3)


def cable_car(site, x):
    """Cabins float up and down beside the road, low enough for the picture."""
    side, scale = site.half + 4.4, .36
    pylons = x + 14.0 * np.arange(-2, 3)
    for at in pylons:
        site.put("pylon", at, side, 0, scale, room=3)
    for low, high in pairwise(site.at(at, side, 11.3 * scale) for at in pylons):
        slope = math.atan2(high[1] - low[1], high[0] - low[0])
        for way, yaw in ((-1, 0), (1, math.pi)):                    # when one goes up, the other comes down
            rope = [low + (high - low) * share + (0, -.5 * share * (1 - share), way * 2.3 * scale) for share in np.linspace(0, 1, 5)]
            for start, end in pairwise(rope):
                site.structure.strut(start, end, .035, "dark")
            site.place("cabin", rope[2], yaw, .62, slope)
    for at in np.arange(pylons[0], pylons[-1], 2):
        site.keep_free(at, side, 2.5)
    stairs(site, x - 21, x + 22)
    for dx in (-12, 3, 17):
        site.put("walkers", x + dx, site.half + 2.2, FACING, room=2)


def prayer_flags(site, x):
    half = site.half
    for k, dx in enumerate(np.arange(-22, 26, 6)):
        site.put("flag_line", x + dx, half + 2.6 + 1.1 * (k % 2), (.18, -.18)[k % 2], room=1)
    for dx in (-7, 13):
        site.put("summit_shrine", x + dx, half + 3.6, .2, .9, room=3.5)
    for dx in (-16, 3, 22):
        site.put("windsock", x + dx, half + 1.9, room=1)
    for k in range(11):
        site.put(("cairn", "goat")[k % 3 == 1], x - 24.5 + 5 * k, half + 2 + (k % 3) * 1.1, k, 1.1, -.08, room=1.5)
    stairs(site, x - 20, x + 22)


def boulders(site, x):
    """The mountain has come down here: big blocks right beside the road, goats on top of them, a digger that clears the way."""
    half = site.half
    uphill = site.line.point(x - 7.4, half + 2.2, .1)               # the digger has levelled a place for itself
    site.structure.box(uphill - (1.75, 3, 0), (3.7, 3, 2.5), "stone", "rock_light", mix=.5, vary=.2)
    site.place("machine", uphill - (1.7, 0, 0), .15, .75)
    site.keep_free(x - 9, half + 2.1, 4.5)
    for k in range(7):
        at, side = x - 22 + 8.6 * k, half + 3.4
        site.put("boulder", at, side, k, 1.5, -.1, room=3)
        site.put("goat", at, side, 2.6 * k, y=site.height(at, side) + .62)
    for k in range(60):
        at, side, scale = x - 34 + spread(k, 68), half + 1.4 + (k * 1.7) % 6.5, (.5, 1, .7, .35, 1.4)[k % 5]
        if site.is_free(at, side, 1.6 * scale) and side - scale > half + .5:
            site.put("boulder", at, side, k, scale, -.1, room=1.6 * scale)
    for k in range(9):
        site.put("crystals", x - 27 + 7 * k, half + 1.5 + .5 * (k % 3), k, .7 + .2 * (k % 3), room=1)
    for k in range(5):
        site.put("crag_b", x - 26 + 13 * k, half + 6.5, k, 1.1, -.5, room=2.5)


def climbers(site, x):
    """The last wall: a crowd on the steps, ladders and flags on the rock."""
    half = site.half
    stairs(site, x - 26, x + 27)
    for k, dx in enumerate(np.arange(-22, 26, 5.5)):
        step = site.line.point(x + dx, half + 1, .18)
        if k % 3 == 1:
            site.place("ladder", step, .15)
        else:
            site.place("walkers", step, FACING + .2, .95)
        site.put("chequered_flag" if k % 3 == 2 else "crystals", x + dx + 2.7, half + .55, .4 if k % 3 == 2 else k, .75, room=1)
    for dx in (-19, -3, 13):
        site.lay("flag_line", x + dx, half + .6, up=.3)
