"""What the game itself puts on the road: milestones, rewards, the finish, signs of new features."""
import math

import numpy as np

from kit import rectangle, turns
from .library import model


def notes(m, centre, width):
    """A bundle that stands on its long edge and shows a note to -z and to +z."""
    centre, height, depth = np.asarray(centre, float), width * .56, width * .14
    for grown, shrunk, slot in ((1, 0, "note_dark"), (1.15, width * .14, "note")):
        m.box(centre - (0, (height - shrunk) / 2, 0), (width - shrunk, height - shrunk, depth * grown), slot, vary=0)
    for x, radius in ((-.3, .04), (0, .15), (.3, .04)):
        at, reach = centre + (x * width, 0, 0), np.array([0, 0, depth * .68])
        m.rod(at - reach, at + reach, radius * width, "note_dark", sides=12, vary=0)


def board(m, width, height, bottom, face):
    """A framed board on two legs. Its face lies at z = -0.08."""
    for x in (-width * .36, width * .36):
        m.box((x, -1.2, .1), (.13, bottom + 1.5, .13), "wood_dark")
    m.box((0, bottom, 0), (width, height, .12), "white", vary=0)
    m.plate(rectangle(0, bottom + .07, width - .14, height - .14), -.08, face, vary=0)


@model(grounded=False)
def milestone(m):
    """The distance is written on the upper, dark field (middle at y = 1.78), the money on the lower one (y = 1.24)."""
    board(m, 1.9, 1.2, .92, "dark")
    m.plate(rectangle(0, .99, 1.76, .5), -.09, "gold", vary=0)
    notes(m, (0, 2.34, 0), .8)


@model(grounded=False)
def feature_sign(m):
    board(m, 1.5, 1.3, .9, "sign")
    for turn in turns(5):
        ray = [(0, 0), (.2, -.63), (.48, 0), (.2, .63)]
        m.plate([(r * math.sin(turn + a), 1.53 + r * math.cos(turn + a)) for r, a in ray], -.1, "gold", vary=0)


@model(grounded=False)
def halo(m):
    """A broken ring on the ground, under something worth driving to."""
    for turn in turns(12):
        m.patch([(r * math.cos(turn + a), .07, r * math.sin(turn + a)) for r, a in ((.95, 0), (1.15, 0), (1.15, .38), (.95, .38))],
                "gold", vary=0)


@model(grounded=False)
def reward_notes(m):
    for level, yaw in enumerate((.3, -.15)):
        m.box((0, level * .19, 0), (1.1, .17, .62), "note", "note_dark", yaw=yaw, mix=.3)
        m.box((0, level * .19, 0), (.24, .18, .65), "white", yaw=yaw, vary=0)
    notes(m, (0, .82, 0), 1.25)


@model(grounded=False)
def reward_gold(m):
    for row, count in enumerate((3, 2, 1)):
        for k in range(count):
            m.box(((k - (count - 1) / 2) * .5, row * .29, 0), (.47, .29, 1), "gold", "gold_dark", top=(.72, .86), mix=.15)


@model(grounded=False)
def reward_bolts(m):
    m.rod((-.3, .1, 0), (.2, .85, 0), .16, "metal", sides=8)
    m.rod((.2, .85, 0), (.34, 1.06, 0), .38, "metal", "sign", mix=.3)
    m.rod((.45, .3, -.1), (.45, .3, .1), .32, "metal", "sign", mix=.3)
    m.rod((.45, .3, -.11), (.45, .3, .11), .15, "dark", sides=8)


@model(grounded=False)
def reward_key(m):
    ring = [np.array([.28 * math.cos(a), 1.1 + .28 * math.sin(a), 0]) for a in np.arange(9) * math.tau / 8]
    for a, b in zip(ring, ring[1:]):
        m.beam(a, b, .14, "gold", "gold_dark", mix=.2)
    m.rod((0, 0, 0), (0, .85, 0), .08, "gold")
    for y in (.06, .3):
        m.box((.18, y, 0), (.3, .13, .1), "gold")


@model(grounded=False)
def reward_chest(m):
    m.box((0, 0, 0), (1.2, .55, .76), "wood", "wood_dark", mix=.3)
    m.rod((-.6, .55, 0), (.6, .55, 0), .39, "wood", "wood_dark", sides=10, mix=.2)
    for x in (-.42, .42):
        m.box((x, 0, 0), (.14, .55, .82), "gold")
        m.rod((x - .07, .55, 0), (x + .07, .55, 0), .43, "gold", sides=10)
    m.box((0, .4, -.4), (.2, .26, .08), "gold")


def chequers(m, corner, along, up, columns, rows):
    corner, along, up = (np.asarray(v, float) for v in (corner, along, up))
    for i in range(columns):
        for j in range(rows):
            a = corner + along * i + up * j
            m.sheet([a, a + along, a + along + up, a + up], ("white", "dark")[(i + j) % 2], vary=0)


@model(grounded=False)
def chequered_flag(m):
    m.rod((0, -.8, 0), (0, 3, 0), .05, "white")
    m.blob((0, 3.05, 0), (.11, .11, .11), "gold", wobble=0)
    with m.fluttering(9, lambda at: .26 * at[..., 0]) as cloth:
        for column in range(5):
            z, following = (.06 * math.sin(k * 1.4) for k in (column, column + 1))
            for row in range(4):
                x, y = column * .27, 1.85 + row * .27
                square = [(x, y, z), (x + .27, y, following), (x + .27, y + .27, following), (x, y + .27, z)]
                cloth.sheet(square, ("white", "dark")[(column + row) % 2], vary=0)


def cup(m):
    """A golden cup, taller than a car, on a pedestal."""
    m.box((0, -1.5, 0), (1.7, 2.1, 1.7), "white", vary=0)
    m.box((0, .6, 0), (1.3, .5, 1.3), "accent", vary=0)
    m.turned([(.5, 1.1), (.14, 1.35), (.12, 1.7), (.55, 2), (.72, 2.5), (.8, 3)], 12, "gold", "gold_dark", mix=.15)
    for way in (-1, 1):
        handle = [(way * x, y, 0) for x, y in ((.7, 2.85), (1.15, 2.8), (1.1, 2.35), (.55, 2.05))]
        for start, end in zip(handle, handle[1:]):
            m.rod(start, end, .08, "gold", sides=4)


@model(grounded=False)
def finish_line(m):
    """The summit's. It lies across the road, which runs along x; the cup stands on the mountain side, where it hides no car."""
    chequers(m, (-.72, .045, -3.36), (.48, 0, 0), (0, 0, .48), 3, 14)
    with m.at((-3.6, 0, 5.2), -.5) as prize:
        cup(prize)
    m.add_lamplight(.3)
