"""What fills the role "landmark": one big thing by which a land is known, on a plot five metres wide."""
import math

import numpy as np

from kit import GOLDEN_TURN, arch, circle, outwards, rectangle, turns
from .carpentry import boards, door, facades, gable_roof, lattice, plinth, round_masonry, swept_roof, timber, window
from .houses import clock, paper_storey
from .library import model
from .plants import pine
from .roadside import ladder


@model(far=True)
def windmill(m):
    m.turned([(2, -3), (1.9, .4)], 12, "stone", "rock_dark", mix=.3)
    round_masonry(m, 1.75, .4, 4.4, "plaster", "plaster_2", taper=.14)
    m.turned([(1.1, 4.4), (1.45, 4.35), (1.15, 5.2), (.05, 6)], 12, "roof", "roof_2", mix=.3, vary=.3)
    with m.at((0, 0, -1.72)) as front:
        door(front, 0, .4, (.8, 1.5), lamp=False)
    hub = np.array([0, 4.6, -1.9])
    m.rod(hub + (0, 0, -.2), hub + (0, 0, 1), .2, "wood_dark")
    with m.turning(hub, 3) as sails:
        for turn in turns(4) + .55:
            along, across = np.array([math.cos(turn), math.sin(turn), 0]), np.array([-math.sin(turn), math.cos(turn), 0]) * .8
            sails.strut(hub, hub + along * 3.2, .09, "wood_dark")
            for k, reach in enumerate(np.arange(.7, 3, .5)):
                near, far = hub + along * reach, hub + along * (reach + .44)
                sails.sheet([near, far, far + across, near + across], "accent" if k == 4 else "white", vary=0)


@model(far=True)
def watch_tower(m):
    """A forester's hut on stilts."""
    lattice(m, 1.7, .95, -2, 3.2, 3, "wood_dark", .11)
    m.box((0, 3.2, 0), (2.6, .15, 2.6), "wood_dark")
    m.box((0, 3.35, 0), (2.2, 1.7, 2.2), "wood" if m.is_far else "wood_dark", vary=0)
    for wall, span, _ in facades(m, 2.2, 2.2):
        boards(wall, span, 3.35, 5.05, "wood", upright=True)
        window(wall, 0, 4.05, (1.3, .65))
    gable_roof(m, 2.2, 2.2, 5.05, .9, "wood")
    with m.at((0, -.2, -2.3), scale=.85) as steps:
        ladder(steps)


@model(far=True)
def barn(m, width=4.4, depth=3.8):
    """With its gable to the road, and a silo beside it."""
    with m.at((-.6, 0, 0)) as hall:
        plinth(hall, depth + .15, width + .15)
        hall.box((0, .3, 0), (depth, 2.6, width), "barn", "wood_dark", mix=.1 if m.is_far else .7, vary=0)
        for wall, span, is_front in facades(hall, depth, width):
            boards(wall, span, .3, 2.9, "barn", upright=True)
            for x in (-span / 2 + .07, span / 2 - .07):
                timber(wall, (x, .3), (x, 2.9), slot="white")
            if is_front:
                frame = [(-1.1, .4), (1.1, .4), (1.1, 2.4), (-1.1, 2.4)]
                for k, (start, end) in enumerate(((0, 1), (1, 2), (2, 3), (3, 0), (0, 2), (1, 3))):
                    timber(wall, frame[start], frame[end], slot="white", z=-.03 - .008 * k)
                window(wall, 0, 3.1, (.7, .7))
            else:
                window(wall, -1, 1.4, (.7, .7))
                window(wall, 1, 1.4, (.7, .7))
        with hall.at(yaw=math.pi / 2) as across:
            gable_roof(across, width, depth, 2.9, 1.7, "barn", ("stone", "rock_dark"), .35)
    with m.at((2.3, 0, .4)) as silo:
        silo.turned([(1, -3), (1, 1.2), (1, 2.4), (1, 3.6), (1, 4.8)], 10, "metal", "stone", mix=.3, cap=False)
        silo.turned([(1.1, 4.8), (.8, 5.4), (.05, 5.8)], 10, "barn", "accent", mix=.3)


@model(far=True)
def water_tower(m):
    lattice(m, 1.6, 1, -2, 3, 3, "wood_dark", .11)
    m.box((0, 3, 0), (2.9, .16, 2.9), "wood")
    m.turned([(1.4, 3.15), (1.3, 5.1)], 14, "wood", "plaster_2", mix=.25, vary=.3, cap=False)
    for y in (3.45, 4.65):
        m.turned([(1.42, y), (1.41, y + .1)], 14, "dark", cap=False)
    m.turned([(1.3, 5.1), (1.6, 5.05), (.05, 6)], 14, "barn", "roof_2", mix=.3, vary=.3)
    m.rod((0, 3.5, -1.3), (0, 2.7, -2.4), .12, "metal")


@model(far=True)
def wind_pump(m):
    lattice(m, 1.2, .12, -2, 4.8, 4, "metal", .055)
    hub = np.array([0, 5, -.4])
    with m.turning(hub, 5) as wheel:
        for k, turn in enumerate(turns(14)):
            blade = [hub + (r * math.cos(turn + a), r * math.sin(turn + a), a * .5) for r, a in ((.25, 0), (1.4, 0), (1.4, .33), (.25, .33))]
            wheel.sheet(blade, ("accent", "white")[k % 2], vary=0)
    m.rod(hub + (0, 0, -.1), hub + (0, 0, .7), .24, "dark")
    m.sheet([hub + (0, 0, .6), hub + (1.6, .5, 1.6), hub + (1.6, -.5, 1.6)], "accent", vary=0)
    m.turned([(1.05, -1.5), (1.05, .6)], 10, "metal", "stone", centre=(1.7, 0, -.9), mix=.4)
    m.patch([(1.7 + x, .62, -.9 + z) for x, z in circle(0, 0, .92, 10)], "water", vary=0)


@model(far=True)
def step_pyramid(m):
    m.box((0, -3, 0), (5.4, 3, 5.4), "stone", "rock_dark", mix=.3, vary=0)
    for step in range(5):
        width = 5.2 - .8 * step
        m.box((0, step * .7, 0), (width, .58, width), "stone", "rock", mix=.3, top=(.95, .95))
        m.box((0, step * .7 + .58, 0), (width - .1, .12, width - .1), "plaster", "stone", mix=.3, vary=0)
    for stair in range(10):
        m.box((0, stair * .35 - 1, -2.5 + .2 * stair), (1.1, 1.35, .8), "plaster", "stone", mix=.2 + .3 * (stair % 2), vary=0)
    m.box((0, 3.5, 0), (1.4, 1.1, 1.4), "plaster_3", vary=0)
    m.plate(rectangle(0, 3.5, .55, .8), -.72, "window", "dark", mix=.3, vary=0)
    m.box((0, 4.6, 0), (1.7, .7, 1.7), "gold", "gold_dark", top=(.05, .05), mix=.2)


@model(far=True)
def igloo(m):
    m.turned([(2.9, -2.5), (2.3, 0)], 12, "grass", "grass_dry", mix=.5)
    rings = [(2.1 * math.cos(a), 2.2 * math.sin(a)) for a in np.linspace(0, 1.45, 7)]
    for course, profile in enumerate(zip(rings, rings[1:])):
        with m.at(yaw=course * math.tau / 24) as ring:
            ring.turned(profile, 12, "white", "water", mix=.25, vary=.25)
    m.prism(arch(0, -1, 1.7, 2.45), 1.4, "white", "water", z=-2, mix=.2, vary=.2)
    m.plate(arch(0, 0, 1.1, 1.15), -2.72, "window", "dark", mix=.25, vary=0)
    m.strut((0, 2.1, 0), (0, 3.6, 0), .04, "dark")
    with m.fluttering(9, lambda at: .2 * at[..., 0]) as pennant:
        pennant.sheet([(0, 3, 0), (0, 3.6, 0), (1, 3.3, 0)], "accent", vary=0)


@model(far=True)
def festive_fir(m):
    """Hung with lights and baubles, parcels at its foot."""
    pine(m, 7, 2.3, 5)
    for k in range(18):
        share = k / 18
        bauble = outwards(k * GOLDEN_TURN, 2.15 * (1 - share * .78), 1.25 + 3.9 * share)
        m.blob(bauble, (.19, .19, .19), ("accent", "lamp", "gold")[k % 3], wobble=0, vary=0)
    for turn in turns(5):
        m.sheet([(r * math.sin(turn + a), 6.8 + r * math.cos(turn + a), 0) for r, a in ((0, 0), (.24, -.63), (.6, 0), (.24, .63))], "gold")
    for k, slot in enumerate(("accent", "shutter", "machine")):
        m.box((k - 1.1, -.6, -1.7), (.65, 1.1 + .1 * k, .65), slot, yaw=k, vary=0)
        m.box((k - 1.1, -.6, -1.7), (.14, 1.12 + .1 * k, .68), "white", yaw=k, vary=0)


@model(far=True)
def pagoda(m):
    plinth(m, 3.8, 3.8)
    for floor, width in enumerate((2.9, 2.3, 1.7)):
        bottom, is_top = .3 + 1.9 * floor, floor == 2
        paper_storey(m, width, width, bottom, 1.5)
        swept_roof(m, width + 2, width + 2, bottom + 1.45, 1.1 if is_top else .55, .08 if is_top else .4)
    m.turned([(.2, 6.5), (.08, 6.9), (.22, 7.05), (.06, 7.25), (.16, 7.4), (.01, 8.1)], 6, "gold", "gold_dark", mix=.2)


@model(far=True)
def bell_pavilion(m):
    plinth(m, 3.6, 3.6, .5)
    for turn in turns(4) + math.pi / 4:
        m.rod(outwards(turn, 1.9, .5), outwards(turn, 1.65, 3.2), .15, "accent", ends=False, vary=0)
        m.beam(outwards(turn, 1.7, 2.75), outwards(turn + math.pi / 2, 1.7, 2.75), .18, "accent", vary=0)
    m.turned([(.68, 1.3), (.58, 1.5), (.52, 2.4), (.25, 2.7), (.06, 3.2)], 10, "gold_dark", "gold", mix=.3)
    swept_roof(m, 4.9, 4.9, 3.15, 1.5)
    m.blob((0, 4.8, 0), (.25, .3, .25), "gold", wobble=0)


@model(far=True)
def clock_tower(m):
    plinth(m, 3.2, 3.2, .5)
    m.box((0, .5, 0), (2.6, 5, 2.6), "barn", "plaster_3", mix=.5, vary=0)
    for y in (2.9, 5.4):
        m.box((0, y, 0), (2.9, .22, 2.9), "white", vary=0)
    for wall, _, is_front in facades(m, 2.6, 2.6):
        clock(wall, 4.25, .9)
        for x in (-1.18, 1.18):
            timber(wall, (x, .5), (x, 5.4), .24, "white", -.02)
        if is_front:
            door(wall, 0, .5)
        else:
            window(wall, 0, 1.3, (.7, 1.1))
    m.box((0, 5.62, 0), (2.8, 2.3, 2.8), "plaster_4", "shutter", top=(.04, .04), mix=.4)


@model(far=True)
def fountain(m):
    m.turned([(2.5, -2.5), (2.5, .55), (2.6, .6), (2.6, .72)], 12, "paving", "white", mix=.4)
    m.patch([(x, .74, z) for x, z in circle(0, 0, 2.25, 12)], "water", "foam", mix=.15, vary=0)
    for y, radius in ((1.8, 1.3), (2.9, .7)):
        m.turned([(.4, y - 1.2), (.2, y - .5), (radius * .8, y - .25), (radius, y)], 10, "paving", "white", mix=.6)
        m.patch([(x, y + .02, z) for x, z in circle(0, 0, radius * .85, 10)], "water", "foam", mix=.3, vary=0)
        for turn in turns(8):
            jet = [outwards(turn, radius + out, y - drop) for out, drop in ((-.1, -.05), (.3, .2), (.5, 1.1))]
            m.strut(jet[0], jet[1], .07, "foam", "sign", mix=.3)
            m.strut(jet[1], jet[2], .07, "foam", "sign", mix=.5)
    m.turned([(.06, 2.9), (.22, 3.7), (.02, 3.95)], 6, "foam", "sign", mix=.2)


@model(far=True)
def big_wheel(m):
    """A fairground wheel. Its cabins hang from the rim and stay upright."""
    hub, radius = np.array([0, 3.7, 0]), 2.7
    m.box((0, -2.5, 0), (4.4, 2.7, 2), "paving", "stone", mix=.4)
    for z in (-.55, .55):
        for x in (-1.6, 1.6):
            m.strut((x, 0, z * 1.5), hub + (0, 0, z), .13, "white")
    m.rod(hub + (0, 0, -.7), hub + (0, 0, .7), .3, "gold", sides=8)
    rim = [hub + (radius * math.cos(turn), radius * math.sin(turn), 0) for turn in turns(10)]
    with m.turning(hub, 2) as wheel:
        for point, following in zip(rim, rim[1:] + rim[:1]):
            wheel.strut(point, following, .09, "flower_2")
            wheel.strut(hub, point, .05, "lamp")
    for k, point in enumerate(rim):
        colour = ("accent", "machine", "plaster_4")[k % 3]
        with m.riding(point - hub, 2) as cabin:
            cabin.box(point + (0, -.75, -.25), (.5, .35, .5), colour, top=(1.3, 1.3), vary=0)
            cabin.box(point + (0, -.2, -.25), (.7, .2, .7), colour, top=(.1, .1), vary=0)
