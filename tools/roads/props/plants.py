"""Trees, bushes, grass and flowers."""
import math

import numpy as np

from kit import GOLDEN_TURN, icosphere, outwards, turns
from .library import model


@model(far=True, pine_a=dict(height=6.6, radius=1.75, tiers=4), pine_b=dict(height=5, radius=1.6, tiers=3),
       pine_c=dict(height=8.4, radius=1.9, tiers=5), young_fir_a=dict(height=1.25, radius=.62, tiers=3),
       young_fir_b=dict(height=.9, radius=.6, tiers=2))
def pine(m, height, radius, tiers):
    """Jagged skirts, one above the other. From afar they have no notches, and the trunk runs to a point inside them."""
    if m.is_far:
        foot = [outwards(turn, .035 * height, -.6) for turn in turns(3)]
        m.add([*foot, (0, height * .6, 0)], [(0, 1, 3), (1, 2, 3), (2, 0, 3)], "trunk", outward_from=(0, 0, 0))
    else:
        m.rod((0, -.6, 0), (0, height * .3, 0), .035 * height, "trunk", sides=5, end_radius=.022 * height, ends=False)
    for tier in range(tiers):
        up = tier / tiers
        bottom, reach, tall = height * (.15 + .55 * up), radius * (1 - up * .76), height * (.46 - .15 * up)
        is_notch = np.arange(12) % 2
        skirt = [outwards(turn, reach * (1 - .3 * notch) * m.shape.uniform(.92, 1.06), bottom + tall * .12 * notch)
                 for turn, notch in zip(turns(12) + m.shape.uniform(0, 6), is_notch)]
        openness = 1 - .2 * is_notch
        if m.is_far:
            skirt, openness = [point * (.92, 1, .92) for point in skirt[::2]], np.full(6, .9)
        else:
            m.add(skirt, [range(1, 12, 2)], "leaf_dark", openness=[.45] * 12, outward_from=(0, height, 0))
        count = len(skirt)
        for k in range(count):
            slots = ("leaf_light", "leaf_top") if m.random.uniform() < .45 else ("leaf_dark", "leaf_light")
            m.add([*skirt, (0, bottom + tall, 0)], [(k, (k + 1) % count, count)], *slots, mix=.15 + .57 * up, vary=.12,
                  openness=[*openness, 1 if tier == tiers - 1 else .5], outward_from=(0, bottom, 0))


@model(far=True, oak=dict(height=5.2, spread=2, clouds=4),
       birch=dict(height=6.2, spread=1.5, clouds=3, trunk=.075, bark="white", tall=1.25),
       cherry_a=dict(height=4.8, spread=2.1, clouds=4, tall=.7, lean=.06),
       cherry_b=dict(height=3.9, spread=1.8, clouds=3, tall=.66, lean=-.08),
       street_tree=dict(height=4.6, spread=1.35, clouds=3, trunk=.07, tall=1))
def crown_tree(m, height, spread, clouds, trunk=.1, bark="trunk", tall=.8, lean=0.0):
    """A trunk with clouds of leaves. From afar it has no boughs, and its trunk ends within the leaves."""
    fork = np.array([lean, 1, 0]) * height * (.7 if m.is_far else .42)
    m.rod((0, -.7, 0), fork, trunk * 1.7, bark, sides=3 if m.is_far else 6, end_radius=trunk, ends=False)
    for k in range(clouds):
        out, size, up = (.58, m.shape.uniform(.46, .6), m.shape.uniform(.56, .74)) if k else (0, .72, .78)
        centre = outwards(k * GOLDEN_TURN + m.shape.uniform(0, .6), out * spread, up * height) + (lean * height, 0, 0)
        if not m.is_far:
            m.strut(fork * .95, centre, trunk * .9, bark)
        m.blob(centre, np.array([1, tall, 1]) * size * spread, "leaf_dark", "leaf_light", top_slot="leaf_top", wobble=.13, detail=2)


@model()
def dead_tree(m):
    m.rod((0, -.5, 0), (.2, 3.2, .1), .24, "trunk", sides=5, end_radius=.08, ends=False)
    for k in range(5):
        elbow = outwards(k * GOLDEN_TURN, 1.2, 2.5 + .35 * k)
        m.strut((.1 + .02 * k, 1.3 + .35 * k, .05), elbow, .11, "trunk", end_radius=.06)
        m.strut(elbow, elbow * (1.25, 1, .8) + (0, .8, 0), .06, "trunk", end_radius=.01)


@model(far=True)
def willow(m):
    """A leaning trunk under a round crown, whose boughs hang down in soft, uneven curtains."""
    m.rod((0, -.5, 0), (.35, 2.9, .1), .26, "trunk", sides=5, end_radius=.16, ends=False)
    if m.is_far:
        m.blob((.35, 3.1, .1), (1.9, 1.7, 1.9), "leaf_dark", "leaf_light", top_slot="leaf_top", wobble=.1)
        return
    m.blob((.35, 3.9, .1), (1.45, 1, 1.45), "leaf_dark", "leaf_light", top_slot="leaf_top", wobble=.1)
    for k, turn in enumerate(turns(5)):
        low, reach = m.shape.uniform(1, 1.7), m.shape.uniform(1.15, 1.4)
        top = 4.1 - .25 * (k % 2)
        middle = outwards(turn, reach, (top + low) / 2) + (.35, 0, .1)
        m.blob(middle, (.85, (top - low) / 2, .85), "leaf_dark", "leaf_light", top_slot="leaf_top", wobble=.12)


@model(far=True, cactus_a=dict(height=4.2, arms=3), cactus_b=dict(height=2.6, arms=2))
def cactus(m, height, arms):
    m.turned([(.27, -.3), (.31, height * .9), (.1, height)], 7, "leaf_dark", "leaf_light", mix=.6, vary=.3, cap=not m.is_far)
    for k in range(arms):
        elbow, length = outwards(k * 2.6 + .4, .75, height * (.38 + .13 * k)), height * (.34 - .06 * k)
        m.rod((0, elbow[1] - .2, 0), elbow, .18, "leaf_dark", "leaf_light", sides=4, ends=False, mix=.5)
        m.turned([(.19, -.16), (.2, length * .8), (.02, length)], 5, "leaf_dark", "leaf_light", centre=elbow, mix=.7, vary=.3, cap=False)


@model()
def joshua(m):
    m.rod((0, -.4, 0), (.1, 1.9, 0), .24, "trunk", sides=5, end_radius=.17, ends=False)
    for k in range(3):
        end = outwards(k * 2.1 + .3, 1, 2.7 + .3 * (k % 2))
        m.strut((.1, 1.8, 0), end, .16, "trunk")
        spikes(m, end, 9, .75, "leaf_dark", "leaf_light", .24)


def spikes(m, centre, count, length, first, second, width, lowest=-.1):
    for k in range(count):
        up, turn = lowest + (k + .5) / count * (1 - lowest), k * GOLDEN_TURN
        across, tip = outwards(turn + math.pi / 2, width / 2), outwards(turn, math.sqrt(1 - up * up), up) * length
        m.sheet(np.add([-across, across, tip], centre), first, second, mix=up, openness=[.5, .5, 1])


@model()
def palm(m):
    top = np.array([.5, 4.6, 0])
    m.rod((0, -.4, 0), (.1, 2.4, 0), .22, "trunk", sides=5, end_radius=.16, ends=False)
    m.rod((.1, 2.4, 0), top, .16, "trunk", sides=5, end_radius=.12, ends=False)
    for k, turn in enumerate(turns(9)):
        lift = .5 * (k % 2)
        frond = [(0, 0, 0), outwards(turn - .33, 1.2, .35 + lift), outwards(turn, 2.3, lift - .7), outwards(turn + .33, 1.2, .35 + lift)]
        m.sheet(top + frond, "leaf_dark", "leaf_light", mix=.5 + lift, openness=[.5, 1, 1, 1])


def leaves(m, centre, size, detail=2, flare=.42):
    """A ball of leaves that overlap like shingles: each face lifts its lowest corner. As many triangles as a smooth ball, which up close
    would be a cut stone."""
    points, faces = icosphere(detail)
    for face in faces:
        leaf = points[list(face)]
        if leaf[:, 1].mean() < -.2:
            continue
        tip = leaf[:, 1].argmin()
        openness = np.clip(.4 + .45 * leaf[:, 1], .15, 1)
        leaf = leaf * m.random.uniform(.94, 1.04)
        leaf[tip] = leaf[tip] * (1 + flare * m.random.uniform(.6, 1.4)) - (0, .12, 0)
        openness[tip] = 1
        m.add(leaf * size + centre, [range(3)], "bush_dark", "bush_light", mix=.42 + .5 * leaf[:, 1].mean(), vary=.22, openness=openness,
              outward_from=centre)


@model(far=True, bush_a=dict(size=.62), bush_b=dict(size=.5))
def bush(m, size):
    if m.is_far:
        leaves(m, np.array([0, size * .3, 0]), np.array([size + .2, size, size + .2]), detail=1)
        return
    leaves(m, np.array([0, size * .35, 0]), np.array([1.1, 1, 1.1]) * size)
    leaves(m, outwards(GOLDEN_TURN, .55, size * .2), np.array([1, .9, 1]) * size * .6, detail=1)


@model(tuft=dict(blades=5, height=.33), tall_tuft=dict(blades=5, height=.52), flowers_a=dict(blades=4, height=.34, flower="flower"),
       flowers_b=dict(blades=4, height=.3, flower="rose"), flowers_c=dict(blades=4, height=.36, flower="bloom"))
def tuft(m, blades, height, flower=None):
    for k in range(blades):
        turn, length = k * GOLDEN_TURN, height * m.shape.uniform(.65, 1.2)
        across, foot = outwards(turn + math.pi / 2, .05), outwards(turn, m.shape.uniform(0, .14))
        tip = foot + outwards(turn, length * .45, length)
        if flower and k < 2:                                    # its stem is broadest at the top, or the blossom would float
            m.sheet([tip - across * .6, tip + across * .6, foot], "bush_dark", vary=0)
            blossom(m, tip, .105, flower)
        else:
            m.sheet([foot - across, foot + across, tip], "grass_dark", "grass_dry", mix=.5, vary=.4, openness=[.75, .75, 1])


def blossom(m, at, size, slot):
    """A round cap. With fewer corners it would be a paper triangle."""
    rim = [at + outwards(turn, size, -.35 * size) for turn in turns(5)]
    m.add([*rim, at + (0, size * .85, 0)], [(k, (k + 1) % 5, 5) for k in range(5)], slot, outward_from=at - (0, .5 * size, 0))


@model()
def reeds(m):
    tuft(m, 8, .95)
    for k in range(3):
        head = outwards(k * GOLDEN_TURN, .28, 1.05)
        m.sheet([(-.03, 0, 0), (.03, 0, 0), head + (0, .3, 0)], "grass_dry")
        m.strut(head, head * 1.25, .055, "wood_dark")


@model()
def fern(m):
    for turn in turns(6):
        frond = [(0, .06, 0), outwards(turn - .33, .42, .42), outwards(turn, .78, .26), outwards(turn + .33, .42, .42)]
        m.patch(frond, "bush_dark", "bush_light", mix=.4, vary=.2, openness=[.6, .95, 1, .95])


@model()
def agave(m):
    spikes(m, (0, .08, 0), 11, .68, "bush_dark", "bush_light", .22, lowest=.34)      # or a steep flank would bury half of it


@model(far=True)
def mushrooms(m):
    for x, z, s in ((0, 0, 1), (.35, .2, .7), (-.25, .3, .55)):
        m.turned([(.06 * s, 0), (.05 * s, .3 * s)], 5, "white", centre=(x, 0, z), cap=False)
        m.turned([(.24 * s, .26 * s), (.17 * s, .42 * s), (.02, .5 * s)], 7, "accent", "white", centre=(x, 0, z), mix=.1)


@model()
def hay(m):
    m.turned([(.8, -.1), (.95, .5), (.7, 1.2), (.12, 1.9)], 8, "hay", "wood", mix=.15, vary=.25, wobble=.06)


@model()
def stump(m):
    """A sawn trunk on spreading roots, with an axe in it."""
    m.rod((0, -.1, 0), (0, .5, 0), .5, "trunk", "wood_dark", sides=8, end_slot="plaster_2", end_radius=.42, mix=.4, vary=.4)
    for turn in turns(5):
        m.strut(outwards(turn, .3, .22), outwards(turn, .95, -.08), .17, "trunk", "wood_dark", end_radius=.05, mix=.4)
    m.beam((.05, .55, 0), (.55, 1.15, 0), .06, "wood")
    m.box((.05, .46, 0), (.26, .2, .05), "metal")


@model(far=True, bush_flowers=dict(flower="rose"), bush_berries=dict(flower="flower"))
def flowering_bush(m, flower):
    if m.is_far:
        leaves(m, np.array([0, .2, 0]), np.array([.68, .58, .68]), detail=1)
    else:
        leaves(m, np.array([0, .2, 0]), np.array([.62, .55, .62]))
    for k in range(0, 9, 5 if m.is_far else 2):
        up = .25 + .085 * k
        blossom(m, outwards(k * GOLDEN_TURN, .74 * math.sqrt(1 - up ** 2), .23 + .6 * up), .1, flower)


@model(far=True)
def barrel_cactus(m):
    """Pleated: a smooth one would be a cut stone."""
    for x, z, size in ((0, 0, 1), (.5, .2, .6)):
        ribs = 4 if m.is_far else 6
        rings = [[outwards(turn, reach * size * (1, .74)[k % 2], up) + (x, 0, z) for k, turn in enumerate(turns(2 * ribs))]
                 for reach, up in ((.42, -.9), (.46, .42 * size))]
        top, count = (x, .74 * size, z), 2 * ribs
        for k in range(count):
            low, high = (k, (k + 1) % count), (count + (k + 1) % count, count + k)
            m.add([*rings[0], *rings[1], top], [(*low, *high), (*high[::-1], 2 * count)], "leaf_dark", "leaf_top", mix=(.25, .6)[k % 2], vary=.1,
                  openness=[(1, .55)[corner % 2] for corner in range(2 * count)] + [1], outward_from=(x, .2 * size, z))
        m.turned([(.16 * size, .68 * size), (.02, .86 * size)], 4, "flower", centre=(x, 0, z), cap=False)


@model(far=True)
def pumpkins(m):
    for x, z, size in ((0, 0, .42), (.65, .15, .3), (-.3, -.55, .24)):
        profile = [(.6, -.2), (1, .45), (.95, 1), (.5, 1.4)]
        m.turned([(r * size, y * size) for r, y in profile], 9, "machine", "accent", centre=(x, 0, z), mix=.5, vary=.2)
        m.beam((x, 1.3 * size, z), (x + .05, 1.8 * size, z), .07, "leaf_dark")
