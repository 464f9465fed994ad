"""Houses, ruins and what else has walls. All stand on deep plinths, which hide the slope under them."""
import math

import numpy as np

from kit import Mesh, arch, rectangle


def house(name, seed, width=5.5, depth=4.6, floors=2, wall="plaster", roof="roof", wooden_top=True):
    m = Mesh(name, seed)
    floor = 2.3
    m.box((0, -3.2, 0), (width + .15, 3.5, depth + .15), "stone", "rock_dark", mix=.3)      # plinth: hides the slope
    top = floors * floor
    m.box((0, .3, 0), (width, top, depth), wall, vary=.03)
    if wooden_top and floors > 1:
        m.box((0, .3 + floor * (floors - 1), 0), (width + .12, floor, depth + .12), "wood", "wood_dark", mix=.3)
    eave, ridge = .3 + top, .3 + top + depth * .42
    w, d, t = width / 2 + .55, depth / 2 + .6, .22
    gable = [(-width / 2, eave, -depth / 2), (-width / 2, eave, depth / 2), (-width / 2, ridge - .25, 0),
             (width / 2, eave, -depth / 2), (width / 2, eave, depth / 2), (width / 2, ridge - .25, 0)]
    m.add(gable, [(0, 1, 2), (3, 4, 5)], "wood" if wooden_top else wall, outward_from=np.array([0, eave, 0]))
    for s in (-1, 1):
        slab = [(-w, eave - .25, s * d), (w, eave - .25, s * d), (w, ridge, 0), (-w, ridge, 0)]
        low = [(x, y - t, z) for x, y, z in slab]
        points = slab + low
        m.add(points, [(0, 1, 2, 3), (4, 5, 6, 7), (0, 1, 5, 4), (1, 2, 6, 5), (3, 0, 4, 7)], roof,
              roof + "_2" if roof == "roof" else None, mix=.2,
              outward_from=np.mean(points, axis=0))
    for f in range(floors):
        y = .3 + floor * f + .75
        for x in np.linspace(-width / 2 + 1.1, width / 2 - 1.1, 3):
            if f == 0 and abs(x) < .1:
                m.box((0, .3, -depth / 2 - .03), (.95, 1.85, .08), "wood_dark")
                continue
            m.box((x, y, -depth / 2 - .1), (.95, 1.1, .06), "white")
            m.box((x, y + .08, -depth / 2 - .14), (.75, .92, .06), "window", vary=.1)
        m.box((-width / 2 - .08, y, 0), (.06, 1.0, .9), "window", vary=.1)
    if wooden_top and floors > 1:                                   # balcony with flowers
        y = .3 + floor + .1
        m.box((0, y, -depth / 2 - .5), (width, .12, .9), "wood_dark")
        m.box((0, y + .12, -depth / 2 - .95), (width, .55, .07), "wood")
        m.box((0, y + .6, -depth / 2 - 1.0), (width * .9, .22, .2), "flower", "bush_light", mix=.3, vary=.4)
    m.box((width * .22, ridge - 1.3, depth * .15), (.5, 1.7, .5), "stone")
    return m


def hut(name, seed):
    return house(name, seed, 4.2, 3.6, 1, "wood", "roof", False)


def chapel(name, seed):
    m = Mesh(name, seed)
    m.join(house(name, seed, 5.2, 3.8, 1, "plaster", "roof", False))
    m.box((-3.3, -3, 0), (2.0, 9.2, 2.0), "plaster", vary=.03)
    m.turned([(1.5, 6.1), (.05, 9.6)], 4, "roof", "roof_2", centre=(-3.3, 0, 0))
    m.box((-3.3, 4.6, -1.02), (.6, 1.0, .06), "dark")
    m.beam((-3.3, 9.4, 0), (-3.3, 10.5, 0), .08, "metal")
    m.beam((-3.3, 10.1, -.28), (-3.3, 10.1, .28), .08, "metal")
    return m


def shrine(name, seed):
    """A wayside chapel, small enough to be seen whole from the car."""
    m = Mesh(name, seed)
    m.box((0, -1.5, 0), (2.9, 1.9, 2.5), "stone", "rock_dark", mix=.3)
    m.box((0, .4, 0), (2.3, 2.0, 1.9), "plaster", vary=.02)
    m.box((0, .5, -.97), (.95, 1.35, .06), "dark", vary=0)
    m.box((0, .6, -1.0), (.6, .8, .06), "window", vary=0)
    roof = [(-1.45, 2.3, -1.35), (1.45, 2.3, -1.35), (1.45, 2.3, 1.2), (-1.45, 2.3, 1.2), (0, 3.7, -1.35), (0, 3.7, 1.2)]
    m.add(roof, [(0, 4, 5, 3), (1, 2, 5, 4), (0, 3, 2, 1)], "roof", "roof_2", mix=.3, outward_from=np.array([0, 2.7, 0]))
    m.add(roof, [(0, 1, 4), (2, 3, 5)], "plaster", outward_from=np.array([0, 2.7, 0]))
    m.beam((0, 3.6, -1.2), (0, 4.6, -1.2), .09, "wood_dark")
    m.beam((-.3, 4.25, -1.2), (.3, 4.25, -1.2), .09, "wood_dark")
    for x in (-1.0, 1.0):
        m.blob((x, .55, -1.25), (.3, .25, .22), "bush_dark", "flower", wobble=.2)
    return m


def tower_block(name, seed, width, depth, floors, lit_columns=4):
    """City building: rows of windows, some of them lit."""
    m = Mesh(name, seed)
    height = floors * 2.6
    m.box((0, -9, 0), (width, height + 9, depth), "plaster", "plaster_2", mix=m.random.uniform(0, 1), vary=0)
    m.box((0, height, 0), (width * .5, 1.2, depth * .5), "plaster_2")
    for f in range(floors):
        y = f * 2.6 + .7
        for c in range(lit_columns):
            x = -width / 2 + width * (c + .5) / lit_columns
            slot = "window" if m.random.uniform() < .62 else "dark"
            w = width / lit_columns * .33
            z = -depth / 2 - .03
            m.add([(x - w, y, z), (x + w, y, z), (x + w, y + 1.4, z), (x - w, y + 1.4, z)], [(0, 1, 2, 3)], slot, vary=.1,
                  outward_from=(0, y, 0))
        if f % 2 == 0:
            z, x = depth * .3, -width / 2 - .03
            m.add([(x, y, -z), (x, y, z), (x, y + 1.4, z), (x, y + 1.4, -z)], [(0, 1, 2, 3)], "window", vary=.1,
                  outward_from=np.array([0, y, 0]))
    m.box((width * .3, height * .35, -depth / 2 - .28), (.7, height * .4, .35), "sign", vary=.0)
    return m


def column(name, seed, height=4.2, broken=False):
    m = Mesh(name, seed)
    m.box((0, -.5, 0), (1.1, .9, 1.1), "stone")
    m.turned([(.42, .4), (.36, height)], 8, "stone", "rock_light", mix=.4, vary=.25)
    if not broken:
        m.box((0, height, 0), (1.0, .35, 1.0), "stone", "rock_light", mix=.5)
    return m


def ruin_wall(name, seed):
    m = Mesh(name, seed)
    x = -4
    for k, h in enumerate((5.2, 4.4, 4.6, 3.1, 3.4, 1.9, 1.0)):
        if k in (1, 4):                                            # an arched opening
            m.box((x + .6, h - 1.1, 0), (1.25, 1.1, .9), "stone", "rock_dark", mix=.3)
            m.box((x + .6, -2, 0), (1.25, 2.8, .9), "stone", "rock_dark", mix=.3)
        else:
            m.box((x + .6, -2, 0), (1.25, h + 2, .95), "stone", "rock_light", mix=.3, vary=.3)
        x += 1.22
    return m


def town_house(name, seed, wall, awning, floors=3, width=5.4, gable=False):
    """A painted front with a shop below. The camera comes from -x, so that side has windows too."""
    m = Mesh(name, seed)
    depth, top = 4.6, 2.6 + 2.1 * (floors - 1)
    front, edge = -depth / 2, width / 2
    m.box((0, -5, 0), (width + .16, 5.3, depth + .16), "paving", "stone", mix=.6, vary=0)
    m.box((0, .3, 0), (width, top - .3, depth), wall, vary=0)
    m.box((0, 2.5, 0), (width + .2, .16, depth + .2), "white", vary=0)
    m.plate(rectangle(-.65, .5, width - 2, 1.6), front - .02, "white", vary=0)
    for x in np.linspace(-edge + .95, edge - 2.25, 3):
        m.plate(rectangle(x, .6, (width - 2.5) / 3, 1.4), front - .04, "window", "white", mix=.15)
    m.plate(arch(edge - .85, .3, .9, 1.9), front - .03, "wood_dark", vary=0)
    stripes = np.linspace(-edge + .25, edge - 1.55, 9)
    for k, (a, b) in enumerate(zip(stripes, stripes[1:])):
        cloth = awning if k % 2 else "white"
        m.sheet([(a, 2.45, front), (b, 2.45, front), (b, 2, front - .95), (a, 2, front - .95)], cloth, vary=0)
        m.plate(rectangle((a + b) / 2, 1.82, b - a, .18), front - .95, cloth, vary=0)
    m.box((-edge + .1, 2.75, front - .45), (.14, 1.3, .6), "sign" if seed % 2 else "flower_2", vary=0)

    side = Mesh(name, seed)
    for floor in range(floors):
        y = .95 + 2.1 * floor
        for x in (-1.1, 1.1):
            framed_window(side, x, y, -edge)
        for x in np.linspace(-edge + 1.1, edge - 1.1, 3) if floor else ():
            framed_window(m, x, y, front)
            m.box((x, y - .22, front - .14), (1, .22, .24), "bush_light", "flower", mix=.4, vary=.4)
    m.join(side.moved((0, 0, 0), math.pi / 2))
    if gable:
        m.box((0, top, 0), (width + .5, 1.5, depth + .6), "roof", "roof_2", top=(.8, .05), mix=.3)
    else:
        m.box((0, top, 0), (width + .35, .3, depth + .35), "white", vary=0)
        m.box((.8, top + .3, .4), (1.4, .8, 1.2), "metal")
    return m


def framed_window(m, x, y, z):
    m.plate(rectangle(x, y - .06, .98, 1.27), z - .02, "white", vary=0)
    for half in (-.21, .21):
        m.plate(rectangle(x + half, y + .04, .36, 1.07), z - .04, "window", "dark", mix=.15, vary=.15)


def round_tower(name, seed):
    m = Mesh(name, seed)
    for k, y in enumerate(np.arange(-2.4, 2.9, .6)):
        m.turned([(1.5 - .02 * k, y), (1.48 - .02 * k, y + .6)], 10, "stone", "rock_light", mix=.35, vary=.35, cap=False)
    m.turned([(1.3, 2.8), (1.6, 3.1), (1.6, 3.4)], 10, "stone", "rock_dark", mix=.3)
    m.turned([(1.75, 3.4), (.7, 4.6), (.03, 6)], 10, "roof", "roof_2", mix=.4, vary=.3)
    slit = Mesh(name, seed)
    slit.plate(arch(0, 1.5, .4, .95), -1.39, "window", vary=0)
    for yaw in (0, math.tau / 5):
        m.join(slit.moved((0, 0, 0), yaw))
    return m


def gatehouse(name, seed):
    m = Mesh(name, seed)
    m.box((0, -2.5, 0), (4.4, 6, 2.2), "stone", "rock_light", mix=.4)
    for x in np.linspace(-1.9, 1.9, 5):
        m.box((x, 3.5, -.85), (.58, .5, .5), "stone", "rock_light", mix=.5, vary=.3)
    m.plate(arch(0, -.6, 2.5, 3.3), -1.12, "rock_dark", "stone", mix=.3, vary=0)
    m.plate(arch(0, -.6, 2, 3.05), -1.14, "wood", "wood_dark", mix=.5, vary=0)
    for x in (-.5, 0, .5):
        m.plate(rectangle(x, -.6, .06, 2.85), -1.16, "dark", vary=0)
    for x in (-1.7, 1.7):
        m.plate([(x - .3, 3.1), (x - .3, 1.6), (x, 1.25), (x + .3, 1.6), (x + .3, 3.1)], -1.16, "accent", vary=0)
        m.plate([(x - .17, 2.3), (x, 2.05), (x + .17, 2.3), (x, 2.55)], -1.18, "gold", vary=0)
    return m


def mill(name, seed):
    """A timbered house with its wheel turned to the road."""
    m = house(name, seed, 4.6, 3.8, 1, "plaster", "roof", False)
    for x in (-2.3, -.62, .62, 2.3):
        m.box((x, .3, -1.92), (.16, 2.3, .1), "wood_dark")
    hub, radius = np.array([-2.6, .75, -2.9]), 1.55
    spokes = [np.array([math.cos(a), math.sin(a), 0]) * radius for a in np.arange(12) * math.tau / 12]
    for spoke, following in zip(spokes, spokes[1:] + spokes[:1]):
        for z in (-.35, .35):
            m.beam(hub + spoke + (0, 0, z), hub + following + (0, 0, z), .13, "wood_dark")
        m.beam(hub + (0, 0, -.35), hub + spoke + (0, 0, -.35), .08, "wood")
        paddle = [hub + spoke * reach + (0, 0, z) for reach, z in ((.75, -.35), (1.12, -.35), (1.12, .35), (.75, .35))]
        m.sheet(paddle, "wood", "wood_dark", mix=.2)
    m.rod(hub + (0, 0, -.5), hub + (0, 0, 1.6), .2, "dark")
    return m


def mine_portal(name, seed):
    """A timbered hole in a shoulder of rock."""
    m = Mesh(name, seed)
    for x, y, size in ((-1.9, .4, 1.5), (1.9, .6, 1.6), (0, 2.2, 1.7)):
        m.blob((x, y, 1.5), (size, size * 1.3, 1.45), "rock_dark", "rock", top_slot="rock_light", wobble=.12, detail=2)
    m.box((0, -1.5, .9), (2.1, 3.7, 2), "dark", vary=0, openness=[.2] * 8)
    for x in (-1.15, 1.15):
        m.beam((x * 1.1, -1.5, -.2), (x, 2.2, -.2), .3, "wood", "wood_dark", mix=.3)
        m.beam((x, 1.5, -.2), (x * .45, 2.2, -.2), .16, "wood_dark")
    m.beam((-1.6, 2.3, -.2), (1.6, 2.3, -.2), .38, "wood", "wood_dark", mix=.2)
    m.box((0, 1.75, -.45), (.24, .32, .24), "lamp", vary=0)
    return m


def garden_gate(name, seed):
    """Two red posts under a sweeping beam."""
    m = Mesh(name, seed)
    for x in (-.85, .85):
        m.rod((x * 1.08, -.8, 0), (x, 2.2, 0), .12, "accent", vary=0)
        m.beam((0, 2.3, 0), (x * 1.65, 2.42, 0), .26, "dark", height=.14)
    for y, reach in ((1.75, 1.1), (2.18, 1.25)):
        m.beam((-reach, y, 0), (reach, y, 0), .15, "accent", vary=0)
    return m
