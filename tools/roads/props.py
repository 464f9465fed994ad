"""Things that stand along the road. Each function returns one model, standing on y = 0, its front towards -z
(the road lies there when it stands on the mountain side). Drawn many times, so every triangle counts."""
import math

import numpy as np

from kit import Mesh, icosphere


# ---------------------------------------------------------------- trees

def pine(name, seed, height, radius, tiers, tips):
    m = Mesh(name, seed)
    m.turned([(.035 * height, -.6), (.022 * height, height * .3)], 5, "trunk", cap=False)
    bottom = height * .15
    for tier in range(tiers):
        f = tier / tiers
        r, h = radius * (1 - f * .76), height * (.46 - .15 * f)
        turn = m.random.uniform(0, 6)
        ring = []
        for i in range(2 * tips):
            long = i % 2 == 0
            angle = turn + math.pi * i / tips
            reach = r * (1 if long else .70) * m.random.uniform(.92, 1.06)
            ring.append((reach * math.cos(angle), bottom + (0 if long else .12 * h) + m.random.uniform(-.04, .04) * h, reach * math.sin(angle)))
        points = ring + [(m.random.uniform(-.05, .05), bottom + h, m.random.uniform(-.05, .05))]
        openness = [1 if i % 2 == 0 else .8 for i in range(2 * tips)] + [1 if tier == tiers - 1 else .5]
        inside = np.array([0, bottom + h * .3, 0])
        for i in range(2 * tips):
            high = .15 + .6 * f
            top = m.random.uniform() < .45
            m.add(points, [(i, (i + 1) % (2 * tips), 2 * tips)], "leaf_light" if top else "leaf_dark", "leaf_top" if top else "leaf_light",
                  mix=high * (.8 if top else 1.1), vary=.12, openness=openness, outward_from=inside)
        m.add(points, [range(1, 2 * tips, 2)], "leaf_dark", mix=0, openness=[.45] * len(points), outward_from=np.array([0, bottom + h, 0]))
        bottom += height * .55 / tiers
    return m


def crown_tree(name, seed, height, spread, blobs, trunk=.10, trunk_slot="trunk", flat=.8, lean=0.0):
    """Trunk with a cloud of leaves: oaks, cherries, street trees."""
    m = Mesh(name, seed)
    fork = height * .42
    m.beam((0, -.5, 0), (lean * fork, fork, 0), trunk * 2.2, trunk_slot)
    for k in range(blobs):
        angle = k * 2.4 + m.random.uniform(0, .6)
        out = spread * (0 if k == 0 else .58)
        size = spread * (.72 if k == 0 else m.random.uniform(.42, .58))
        centre = (lean * height + out * math.cos(angle), height * (.78 if k == 0 else m.random.uniform(.56, .74)), out * math.sin(angle))
        if 0 < k < 4:
            m.beam((lean * fork, fork * .9, 0), (centre[0], centre[1] - size * .3, centre[2]), trunk, trunk_slot)
        m.blob(centre, (size, size * flat, size), "leaf_dark", "leaf_light", top_slot="leaf_top", wobble=.13, detail=2)
    return m


def birch(name, seed):
    return crown_tree(name, seed, 6.2, 1.5, 4, trunk=.075, trunk_slot="white", flat=1.25)


def dead_tree(name, seed):
    m = Mesh(name, seed)
    m.beam((0, -.5, 0), (.2, 2.6, .1), .34, "trunk")
    for k in range(6):
        angle, y = k * 2.4, 1.3 + .35 * k
        end = (1.3 * math.cos(angle), y + 1.3, 1.3 * math.sin(angle))
        m.beam((.1 + .04 * k, y, .05), end, .14, "trunk", "wood_dark", mix=.3)
        m.beam(end, (end[0] * 1.25, end[1] + .8, end[2] * .8), .07, "trunk")
    return m


def willow(name, seed):
    """A round crown with curtains of twigs that taper to a point."""
    m = Mesh(name, seed)
    m.beam((0, -.5, 0), (.2, 2.8, 0), .34, "trunk")
    m.blob((.2, 3.5, 0), (1.8, 1.15, 1.8), "leaf_dark", "leaf_light", top_slot="leaf_top", wobble=.1, detail=2)
    for k in range(22):
        a, r = k * math.tau / 22 + m.random.uniform(-.08, .08), (1.72, 1.35)[k % 2]
        d, side = np.array([math.cos(a), 0, math.sin(a)]), np.array([-math.sin(a), 0, math.cos(a)]) * .3
        top = d * r + (.2, 3.5, 0)
        tip = d * (r + .12) + (.2, m.random.uniform(.7, 1.9), 0)
        m.add([top - side, top + side, tip], [(0, 1, 2), (2, 1, 0)], "leaf_dark", "leaf_light", mix=.35 + .4 * (k % 2), vary=.2, openness=[.7, .7, 1])
    return m


def cactus(name, seed, height, arms):
    m = Mesh(name, seed)
    m.turned([(.24, -.3), (.30, height * .5), (.27, height * .93), (.12, height)], 7, "leaf_dark", "leaf_light", mix=.5, vary=.3)
    for k in range(arms):
        a, y, up = k * 2.6 + .4, height * (.38 + .13 * k), height * (.34 - .06 * k)
        elbow = np.array([.75 * math.cos(a), y, .75 * math.sin(a)])
        m.beam((0, y - .1, 0), elbow, .34, "leaf_dark", "leaf_light", mix=.4)
        m.turned([(.17, -.1), (.2, up * .6), (.08, up)], 6, "leaf_dark", "leaf_light", centre=elbow, mix=.6, vary=.3)
    return m


def joshua(name, seed):
    m = Mesh(name, seed)
    m.beam((0, -.4, 0), (.1, 1.9, 0), .36, "trunk")
    for k in range(4):
        a = k * 1.9 + .3
        end = np.array([1.0 * math.cos(a), 2.7 + .3 * (k % 2), 1.0 * math.sin(a)])
        m.beam((.1, 1.8, 0), end, .22, "trunk")
        spikes(m, end, 9, .62, "leaf_dark", "leaf_light")
    return m


def spikes(m, centre, count, length, first, second, width=.12):
    for k in range(count):
        up, a = (k + .5) / count * 1.1 - .1, k * 2.4
        d = np.array([math.cos(a) * math.sqrt(max(0, 1 - up * up)), up, math.sin(a) * math.sqrt(max(0, 1 - up * up))])
        side = np.array([-math.sin(a), 0, math.cos(a)]) * width / 2
        tri = [np.asarray(centre) - side, np.asarray(centre) + side, np.asarray(centre) + d * length]
        m.add(tri, [(0, 1, 2), (1, 0, 2)], first, second, mix=up, openness=[.5, .5, 1])


def palm(name, seed):
    m = Mesh(name, seed)
    m.turned([(.2, -.4), (.15, 2.4), (.13, 5.2)], 5, "trunk", cap=False)
    for k in range(8):
        a = k * math.tau / 8 + m.random.uniform(-.2, .2)
        d, side = np.array([math.cos(a), 0, math.sin(a)]), np.array([-math.sin(a), 0, math.cos(a)]) * .35
        top, mid, tip = np.array([0, 5.2, 0]), d * 1.2 + (0, 5.6, 0), d * 2.3 + (0, 4.7, 0)
        m.add([top, mid - side, tip, mid + side], [(0, 1, 2, 3), (3, 2, 1, 0)], "leaf_dark", "leaf_light", mix=.6, openness=[.5, 1, 1, 1])
    return m


def far_version(name, seed, height, radius, kind="cone"):
    """What a tree looks like from 45 m: a dozen triangles."""
    m = Mesh(name, seed)
    if kind == "cone":
        for y0, y1, r in ((.14, .62, 1.0), (.42, 1.0, .66)):
            m.turned([(radius * r, height * y0), (.02, height * y1)], 6, "leaf_dark", "leaf_light", mix=.3 + .5 * y0, vary=.3, wobble=.15, cap=False)
    else:
        m.beam((0, -.3, 0), (0, height * .5, 0), radius * .14, "trunk")
        m.blob((0, height * .68, 0), (radius, height * .3, radius), "leaf_dark", "leaf_top", wobble=.15)
    return m


# ---------------------------------------------------------------- low plants and stones

def bush(name, seed, size=.55, blobs=3):
    m = Mesh(name, seed)
    for k in range(blobs):
        m.blob((m.random.uniform(-.45, .45), size * .5, m.random.uniform(-.45, .45)), (size, size * .85, size), "bush_dark", "bush_light", wobble=.22)
    return m


def tuft(name, seed, blades, height, flower=None):
    m = Mesh(name, seed)
    for k in range(blades):
        a, length = m.random.uniform(0, 6.28), height * m.random.uniform(.65, 1.2)
        d = np.array([math.cos(a), 0, math.sin(a)])
        side, foot = np.array([-d[2], 0, d[0]]) * .045, d * m.random.uniform(0, .14)
        tip = foot + d * length * .45 + (0, length, 0)
        m.add([foot - side, foot + side, tip], [(0, 1, 2), (1, 0, 2)], "grass_dark", "grass_dry", mix=.5, vary=.4, openness=[.6, .6, 1])
        if flower and k % 2 == 0:
            r = .075
            points = [tip + p for p in ((r, 0, 0), (0, 0, r), (-r, 0, 0), (0, 0, -r), (0, r * .8, 0))]
            m.add(points, [(0, 1, 4), (1, 2, 4), (2, 3, 4), (3, 0, 4)], flower, outward_from=tip - (0, r, 0))
    return m


def reeds(name, seed):
    m = tuft(name, seed, 9, 1.0)
    for k in range(4):
        a = k * 1.7
        foot = np.array([.18 * math.cos(a), 0, .18 * math.sin(a)])
        m.beam(foot, foot * 1.6 + (0, 1.25, 0), .03, "grass_dry")
        m.beam(foot * 1.6 + (0, 1.1, 0), foot * 1.7 + (0, 1.4, 0), .09, "wood_dark")
    return m


def fern(name, seed):
    m = Mesh(name, seed)
    for k in range(7):
        a = k * math.tau / 7 + m.random.uniform(-.2, .2)
        d, side = np.array([math.cos(a), 0, math.sin(a)]), np.array([-math.sin(a), 0, math.cos(a)]) * .13
        points = [(0, 0, 0), d * .38 + (0, .36, 0) - side, d * .85 + (0, .22, 0), d * .38 + (0, .36, 0) + side]
        m.add(points, [(0, 1, 2, 3), (3, 2, 1, 0)], "bush_dark", "bush_light", mix=.75, vary=.25, openness=[.6, 1, 1, 1])
    return m


def pebbles(name, seed):
    m = Mesh(name, seed)
    for k in range(5):
        a, r = k * 2.4, .12 + .09 * k
        s = m.random.uniform(.04, .10)
        m.turned([(s, -.02), (s * .75, s * .8)], 5, "rock", "rock_light", centre=(r * math.cos(a), 0, r * math.sin(a)), mix=.5, vary=.4, wobble=.2)
    return m


def agave(name, seed):
    m = Mesh(name, seed)
    spikes(m, (0, .05, 0), 11, .75, "bush_dark", "bush_light", .2)
    return m


def stone(name, seed, size, flat=.75):
    m = Mesh(name, seed)
    points, faces = icosphere(2)
    for _ in range(10):                                            # cut flat faces into a ball
        normal = m.random.normal(size=3)
        normal /= np.linalg.norm(normal)
        over = np.maximum(points @ normal - m.random.uniform(.55, .8), 0)
        points = points - over[:, None] * normal
    points[:, 1] *= flat
    for face in faces:
        if points[list(face), 1].max() < -.25:
            continue
        h = points[list(face), 1].mean()
        m.add(points * size, [face], "rock" if h < .25 else "rock", "rock_dark" if h < .05 else "rock_light", mix=.5 + .25 * (h > .25), vary=.12,
              openness=np.clip(.75 + points[:, 1], .35, 1), outward_from=np.zeros(3))
    return m


def crag(name, seed, height=5.5, radius=1.5):
    """A tower of broken rock, blocks on blocks."""
    m = Mesh(name, seed)
    for k in range(6):                                             # a few pillars lean on one another
        a = k * 2.4
        r = radius * (.55 if k == 0 else m.random.uniform(.34, .5))
        x, z, y = (0 if k == 0 else radius * .62) * math.cos(a), (0 if k == 0 else radius * .62) * math.sin(a), -.8
        top = height * (1 if k == 0 else m.random.uniform(.35, .8))
        while y < top:
            h = min(m.random.uniform(.8, 1.5), top - y + .2)
            r *= m.random.uniform(.88, 1.02)
            m.turned([(r, y), (r * .96, y + h)], 5, "rock", ("rock_dark", "rock_light")[int(m.random.integers(2))], centre=(x, 0, z), mix=m.random.uniform(.1, .6), vary=.1, wobble=.16)
            y += h
    return m


def hoodoo(name, seed):
    m = Mesh(name, seed)
    y = -.4
    for k in range(6):
        h, r = m.random.uniform(.5, .9), m.random.uniform(.75, 1.15) * (1.15 - .09 * k)
        m.turned([(r, y), (r * 1.08, y + h)], 7, "rock", ("rock_dark", "rock_light")[k % 2], mix=.6, wobble=.1)
        y += h
    return m


def mushrooms(name, seed):
    m = Mesh(name, seed)
    for x, z, s in ((0, 0, 1), (.35, .2, .7), (-.25, .3, .55)):
        m.turned([(.06 * s, 0), (.05 * s, .3 * s)], 5, "white", centre=(x, 0, z), cap=False)
        m.turned([(.24 * s, .26 * s), (.17 * s, .42 * s), (.02, .5 * s)], 7, "accent", "white", centre=(x, 0, z), mix=.1)
    return m


# ---------------------------------------------------------------- along the road

def marker_post(name, seed):
    m = Mesh(name, seed)
    m.box((0, -.2, 0), (.12, 1.05, .12), "white")
    m.box((0, .62, 0), (.13, .16, .13), "accent")
    return m


def lantern_post(name, seed, lamp_size=.24, height=2.7, post="wood_dark", post_width=.12):
    m = Mesh(name, seed)
    m.box((0, -.3, 0), (post_width, height + .3, post_width), post)
    m.beam((0, height - .1, .05), (0, height - .1, -.62), .07, post)
    m.box((0, height - .2 - lamp_size * 1.3, -.55), (lamp_size, lamp_size * 1.3, lamp_size), "lamp", top=(1.2, 1.2), vary=0)
    m.box((0, height - .2, -.55), (lamp_size * 1.5, .1, lamp_size * 1.5), post, top=(.3, .3))
    return m


def paper_lanterns(name, seed):
    m = Mesh(name, seed)
    m.box((0, -.3, 0), (.13, 3.1, .13), "accent")
    m.beam((0, 2.6, .3), (0, 2.6, -.8), .09, "accent")
    for z in (-.65,):
        m.turned([(.12, 1.95), (.25, 2.1), (.27, 2.25), (.22, 2.42), (.12, 2.52)], 8, "lamp", centre=(0, 0, z), vary=0)
    return m


def street_lamp(name, seed):
    m = Mesh(name, seed)
    m.turned([(.09, -.3), (.05, 4.6)], 6, "metal", cap=False)
    m.beam((0, 4.55, 0), (0, 4.85, -1.3), .07, "metal")
    m.box((0, 4.74, -1.45), (.2, .09, .62), "lamp", vary=0)
    m.box((0, 4.83, -1.45), (.24, .06, .68), "metal")
    return m


def bend_sign(name, seed):
    m = Mesh(name, seed)
    for x in (-.42, .42):
        m.box((x, -.3, 0), (.07, 1.2, .07), "metal")
    m.box((0, .75, -.05), (1.2, .6, .05), "dark")
    for x in (-.32, .05):
        for s in (-1, 1):
            a, b = (x, 1.05, -.09), (x + .22, 1.05 + s * .24, -.09)
            m.beam((a[0] + .22, a[1], a[2]), (b[0] - .22, b[1], b[2]), .1, "white", height=.02)
    return m


# ---------------------------------------------------------------- buildings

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
        m.add(points, [(0, 1, 2, 3), (4, 5, 6, 7), (0, 1, 5, 4), (1, 2, 6, 5), (3, 0, 4, 7)], roof, roof + "_2" if roof == "roof" else None, mix=.2,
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


def bus(name, seed):
    m = Mesh(name, seed)
    m.box((0, .45, 0), (7.2, 2.4, 2.3), "machine", vary=0, top=(.98, .92))
    m.box((0, 1.45, 0), (6.9, .85, 2.34), "window", vary=0, top=(.99, .97))
    m.box((0, 2.85, 0), (6.6, .12, 2.0), "white", vary=0)
    for x in (-2.3, 2.3):
        m.box((x, 0, 0), (.95, .9, 2.36), "dark", vary=0)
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
            m.add([(x - w, y, z), (x + w, y, z), (x + w, y + 1.4, z), (x - w, y + 1.4, z)], [(0, 1, 2, 3)], slot, vary=.1, outward_from=np.zeros(3) + (0, y, 0))
        if f % 2 == 0:
            z, x = depth * .3, -width / 2 - .03
            m.add([(x, y, -z), (x, y, z), (x, y + 1.4, z), (x, y + 1.4, -z)], [(0, 1, 2, 3)], "window", vary=.1, outward_from=np.array([0, y, 0]))
    m.box((width * .3, height * .35, -depth / 2 - .28), (.7, height * .4, .35), "sign", vary=.0)
    return m


def shop(name, seed, floors=2, width=6.4, awning="accent", glow="sign", tiled=False):
    """A bright window below, rooms above, an awning, a hanging sign, perhaps a tiled roof with lanterns under it."""
    m = Mesh(name, seed)
    top, front = 2.8 + 2.5 * (floors - 1), -2.5
    m.box((0, -4, 0), (width, top + 4, 5), "plaster", "plaster_2", mix=m.random.uniform(), vary=0)
    m.box((0, .25, front - .02), (width - 1, 2.0, .08), "window", vary=0)
    for x in np.linspace(-width / 2 + .5, width / 2 - .5, 5):
        m.box((x, .2, front - .08), (.1, 2.1, .08), "wood_dark")
    w = width / 2 - .1
    m.add([(-w, 2.75, front), (w, 2.75, front), (w, 2.35, front - 1.1), (-w, 2.35, front - 1.1)], [(0, 1, 2, 3), (3, 2, 1, 0)], awning, vary=0)
    for f in range(1, floors):
        y = .9 + 2.5 * f
        for k, x in enumerate(np.linspace(-width / 2 + 1.1, width / 2 - 1.1, 4)):
            m.box((x, y, front - .03), (.95, 1.25, .06), "window" if (k + f) % 3 else "dark", vary=0)
        m.box((0, y - .45, front - .35), (width - .6, .1, .7), "wood_dark")
        m.box((0, y - .35, front - .68), (width - .6, .5, .05), "metal" if f % 2 else "wood")
    m.box((width / 2 - .3, 2.95, front - .6), (.16, 1.0 * floors, .85), glow, vary=0)
    if tiled:
        eave = [(-w - .8, top - .1, front - 1.1), (w + .8, top - .1, front - 1.1), (w + .8, top - .1, 3.2), (-w - .8, top - .1, 3.2), (-w * .6, top + 1.6, 0), (w * .6, top + 1.6, 0)]
        m.add(eave, [(0, 1, 5, 4), (1, 2, 5), (2, 3, 4, 5), (3, 0, 4), (0, 1, 2, 3)], "roof", "roof_2", mix=.4, outward_from=np.array([0, top + .3, 0]))
        for x in np.linspace(-w, w, 6):
            m.turned([(.1, top - .75), (.2, top - .6), (.2, top - .45), (.1, top - .3)], 6, "lamp", centre=(x, 0, front - .8), vary=0)
    else:
        m.box((0, top, 0), (width + .3, .3, 5.3), "stone")
    return m


def vending(name, seed):
    m = Mesh(name, seed)
    for k, slot in enumerate(("accent", "white", "sign")):
        x = (k - 1) * 1.05
        m.box((x, -.4, 0), (.95, 2.3, .7), slot if slot != "sign" else "metal", vary=0)
        m.box((x, .75, -.37), (.75, .95, .05), "window", vary=0)
    return m


def lantern_line(name, seed):
    """Two poles, a sagging rope and paper lanterns."""
    m = Mesh(name, seed)
    for x in (-4, 4):
        m.beam((x, -.5, 0), (x, 3.9, 0), .12, "metal")
    for k in range(9):
        t = (k + .5) / 9
        x, y = -4 + 8 * t, 3.8 - 1.1 * 4 * t * (1 - t)
        m.turned([(.1, y - .42), (.2, y - .26), (.2, y - .16), (.1, y)], 6, "lamp" if k % 2 else "accent", centre=(x, 0, 0), vary=0)
    return m


# ---------------------------------------------------------------- the rest of the cast

def cow(name, seed, brown=False):
    m = Mesh(name, seed)
    coat, patch = ("wood", "white") if brown else ("white", "dark")
    m.box((0, .62, 0), (1.45, .72, .62), coat, top=(.94, .8), vary=0)
    m.box((.15, .78, -.02), (.5, .52, .66), patch, vary=0)
    m.box((-.5, .9, 0), (.36, .42, .63), patch, vary=0)
    for x in (-.52, .52):
        for z in (-.2, .2):
            m.box((x, 0, z), (.15, .7, .15), coat, vary=0)
    m.box((.95, .95, 0), (.55, .38, .34), coat, top=(.9, .9), vary=0)
    m.box((1.22, .93, 0), (.16, .25, .3), "flower_2", vary=0)
    for z in (-.26, .26):
        m.box((.82, 1.22, z), (.1, .08, .26), patch, vary=0)
    return m


def bench(name, seed):
    m = Mesh(name, seed)
    m.box((0, .42, 0), (1.9, .07, .45), "wood")
    m.box((0, .62, .24), (1.9, .36, .06), "wood")
    for x in (-.75, .75):
        m.box((x, -.2, .05), (.1, .65, .4), "wood_dark")
    return m


def picnic_table(name, seed):
    m = Mesh(name, seed)
    m.box((0, .72, 0), (2, .08, .8), "wood")
    for z in (-.75, .75):
        m.box((0, .42, z), (2, .07, .3), "wood")
    for x in (-.7, .7):
        m.beam((x, -.2, -.8), (x, .74, 0), .1, "wood_dark")
        m.beam((x, -.2, .8), (x, .74, 0), .1, "wood_dark")
    return m


def log_pile(name, seed):
    m = Mesh(name, seed)
    for row, count in enumerate((4, 3, 2)):
        for k in range(count):
            z, y = (k - (count - 1) / 2) * .52, .24 + row * .43
            ring = [(math.cos(a) * .26, math.sin(a) * .26) for a in np.arange(7) * math.tau / 7]
            points = [(x, y + v, z + u) for x in (-1.7, 1.7) for u, v in ring]
            m.add(points, [(i, (i + 1) % 7, 7 + (i + 1) % 7, 7 + i) for i in range(7)], "trunk", outward_from=np.array([0, y, z]))
            m.add(points, [range(7), range(7, 14)], "wood", vary=.1, outward_from=np.array([0, y, z]))
    return m


def cairn(name, seed):
    m = Mesh(name, seed)
    y = 0
    for r in (.5, .42, .36, .28, .2, .12):
        m.turned([(r, y), (r * 1.1, y + .1), (r * .8, y + .22)], 6, "rock", "rock_light", mix=.5, vary=.5, wobble=.15)
        y += .2
    return m


def flag_line(name, seed):
    """Two poles with small flags between them."""
    m = Mesh(name, seed)
    for x in (-4, 4):
        m.beam((x, -.5, 0), (x, 3.6, 0), .1, "wood_dark")
    colours = ("accent", "white", "flower", "sign", "leaf_top")
    for k in range(15):
        t = (k + .5) / 15
        x, y = -4 + 8 * t, 3.5 - 1.3 * 4 * t * (1 - t)
        points = [(x - .2, y, 0), (x + .2, y, 0), (x + .2, y - .42, .08), (x - .2, y - .42, .08)]
        m.add(points, [(0, 1, 2, 3), (3, 2, 1, 0)], colours[k % 5], vary=0)
    return m


def tent(name, seed):
    m = Mesh(name, seed)
    for x in (-1.4, 1.4):
        for z in (-1.2, 1.2):
            m.box((x, -.4, z), (.07, 2.4, .07), "white")
    roof = [(-1.6, 2, -1.4), (1.6, 2, -1.4), (1.6, 2, 1.4), (-1.6, 2, 1.4), (0, 3.1, 0)]
    for k in range(4):
        m.add(roof, [(k, (k + 1) % 4, 4), (4, (k + 1) % 4, k)], ("accent", "white")[k % 2], vary=0)
    m.box((0, .1, -.5), (2.2, .8, .6), "wood")
    return m


def spectators(name, seed):
    m = Mesh(name, seed)
    for k in range(7):
        x, z = (k - 3) * .62 + m.random.uniform(-.15, .15), m.random.uniform(-.3, .5)
        h = m.random.uniform(.92, 1.08)
        m.box((x, 0, z), (.3, .78 * h, .22), "dark", "wood_dark", mix=.5, vary=.5, top=(1.1, 1.1))
        m.box((x, .78 * h, z), (.42, .62 * h, .26), ("accent", "flower", "white", "sign", "bush_light")[k % 5], top=(.8, .9), vary=0)
        m.blob((x, 1.56 * h, z), (.14, .16, .14), "flower_2", wobble=0, mix_by_height=False)
        if k % 3 == 0:
            m.beam((x + .18, 1.3 * h, z), (x + .3, 1.95 * h, z - .05), .1, "flower_2")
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


def crane(name, seed):
    m = Mesh(name, seed)
    for s in (-1, 1):
        m.beam((-1.1, -.5, s * 1.1), (0, 7, 0), .18, "machine")
        m.beam((1.1, -.5, s * 1.1), (0, 7, 0), .18, "machine")
    m.beam((-3, 6.2, 0), (5, 9.4, 0), .3, "machine")
    m.box((-2.8, 5.4, 0), (1.1, 1.0, 1.0), "dark")
    m.beam((5, 9.4, 0), (5, 4.4, 0), .05, "dark")
    m.box((5, 3.3, 0), (1.3, 1.1, 1.1), "rock_light", "rock")
    return m


def digger(name, seed):
    m = Mesh(name, seed)
    for z in (-.8, .8):
        m.box((0, 0, z), (2.9, .75, .5), "dark", top=(.85, 1))
    m.box((-.2, .75, 0), (2.3, 1.0, 1.7), "machine")
    m.box((.1, 1.75, -.3), (1.2, 1.1, 1.0), "window", vary=0)
    m.beam((.9, 1.3, .3), (2.7, 3.2, .3), .32, "machine")
    m.beam((2.7, 3.2, .3), (3.9, 1.2, .3), .26, "machine")
    m.box((4.0, .4, .3), (.8, .9, 1.0), "metal", top=(1.3, 1))
    return m


def pylon(name, seed):
    m = Mesh(name, seed)
    m.beam((0, -2, 0), (0, 11, 0), .55, "metal")
    m.beam((0, 11, -2.6), (0, 11, 2.6), .4, "metal")
    for z in (-2.3, 2.3):
        m.box((0, 11.2, z), (1.6, .3, .35), "accent")
    return m


def cabin(name, seed):
    m = Mesh(name, seed)
    m.beam((0, 0, 0), (0, -1.6, 0), .1, "metal")
    m.box((0, -3.6, 0), (2.3, 2.0, 1.7), "accent", top=(.92, .9), vary=0)
    m.box((0, -2.8, 0), (2.36, .8, 1.74), "window", vary=0)
    m.box((0, -1.65, 0), (2.2, .12, 1.6), "white")
    return m


def boat(name, seed):
    m = Mesh(name, seed)
    m.box((0, -.1, 0), (3.2, .55, 1.0), "accent", top=(1.15, 1.3), vary=0)
    m.beam((.2, .3, 0), (.2, 4.4, 0), .08, "wood")
    m.add([(.3, 4.2, 0), (.3, .9, 0), (2.0, .9, .2)], [(0, 1, 2), (2, 1, 0)], "white", vary=0)
    return m


def sign_board(name, seed):
    m = Mesh(name, seed)
    for x in (-.9, .9):
        m.beam((x, -.4, 0), (x, 2.5, 0), .16, "wood_dark")
    m.box((0, 1.15, -.1), (2.3, 1.15, .1), "wood")
    m.box((0, 1.3, -.17), (1.7, .85, .04), "leaf_dark", vary=0)
    m.add([(-.7, 1.35, -.21), (.1, 1.35, -.21), (-.25, 2.0, -.21), (-.1, 1.35, -.22), (.7, 1.35, -.22), (.3, 1.8, -.22)], [(0, 1, 2), (3, 4, 5)], "white",
          vary=0, outward_from=np.array([0, 1.5, 0]))
    m.add([(-1.4, 2.35, -.6), (1.4, 2.35, -.6), (1.4, 2.85, 0), (-1.4, 2.85, 0), (-1.4, 2.35, .6), (1.4, 2.35, .6)], [(0, 1, 2, 3), (3, 2, 5, 4), (3, 2, 1, 0)], "roof")
    return m


def sheep(name, seed):
    m = Mesh(name, seed)
    m.blob((0, .55, 0), (.52, .34, .32), "white", wobble=.08, mix_by_height=False)
    m.box((.55, .5, 0), (.26, .3, .2), "dark", vary=0)
    for x in (-.25, .25):
        m.box((x, 0, 0), (.08, .4, .3), "dark", vary=0)
    return m


def hay(name, seed):
    m = Mesh(name, seed)
    m.turned([(.8, -.1), (.95, .5), (.7, 1.2), (.12, 1.9)], 8, "grass_dry", "flower", mix=.25, vary=.25, wobble=.06)
    return m


def vine_row(name, seed):
    m = Mesh(name, seed)
    for x in (-2, 0, 2):
        m.box((x, -.2, 0), (.08, 1.4, .08), "wood_dark")
    for k in range(7):
        m.blob((-2.1 + .7 * k, .72, 0), (.46, .42, .26), "bush_dark", "bush_light", wobble=.2)
    return m


def tyres(name, seed):
    m = Mesh(name, seed)
    for y in (0, .28, .56):
        m.turned([(.30, y), (.36, y + .07), (.36, y + .2), (.30, y + .27)], 8, "dark" if y != .28 else "white", vary=.05)
    return m
