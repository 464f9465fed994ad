"""Rocks of every size."""
import math

import numpy as np

from kit import Mesh, icosphere


def pebbles(name, seed):
    m = Mesh(name, seed)
    for k in range(5):
        a, r = k * 2.4, .12 + .09 * k
        s = m.random.uniform(.04, .10)
        m.turned([(s, -.02), (s * .75, s * .8)], 5, "rock", "rock_light", centre=(r * math.cos(a), 0, r * math.sin(a)), mix=.5, vary=.4,
                 wobble=.2)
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
        m.add(points * size, [face], "rock", "rock_dark" if h < .05 else "rock_light", mix=.5 + .25 * (h > .25), vary=.12,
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
            m.turned([(r, y), (r * .96, y + h)], 5, "rock", ("rock_dark", "rock_light")[int(m.random.integers(2))], centre=(x, 0, z),
                     mix=m.random.uniform(.1, .6), vary=.1, wobble=.16)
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


def cairn(name, seed):
    m = Mesh(name, seed)
    y = 0
    for r in (.5, .42, .36, .28, .2, .12):
        m.turned([(r, y), (r * 1.1, y + .1), (r * .8, y + .22)], 6, "rock", "rock_light", mix=.5, vary=.5, wobble=.15)
        y += .2
    return m


def crystals(name, seed):
    """They glow at night."""
    m = Mesh(name, seed)
    for k, length in enumerate((1.1, .75, .6, .5, .45)):
        way = np.array([.5 * math.cos(k * 2.4), 1, .5 * math.sin(k * 2.4)]) if k else np.array([.1, 1, 0])
        m.rod(-way * .2, way * length * .7, length * .13, "sign", "white", sides=5, end_radius=length * .18, mix=.2, vary=.2)
        m.rod(way * length * .7, way * length, length * .18, "sign", "white", sides=5, end_radius=.01, mix=.45, vary=.2)
    return m


def stone_lantern(name, seed):
    m = Mesh(name, seed)
    m.turned([(.38, -.5), (.36, .15), (.15, .25), (.14, .8), (.36, .92), (.36, 1)], 6, "stone", "rock_light", mix=.4)
    m.turned([(.22, 1), (.22, 1.32)], 6, "lamp", vary=0, cap=False)
    m.turned([(.2, 1.3), (.56, 1.32), (.2, 1.56), (.06, 1.62), (.1, 1.72), (.01, 1.85)], 6, "stone", "rock_dark", mix=.4)
    return m


def summit_shrine(name, seed):
    """A white dome with a golden spire, as travellers build on passes."""
    m = Mesh(name, seed)
    m.box((0, -1.6, 0), (2.3, 2, 2.3), "stone", "rock_dark", mix=.3)
    m.box((0, .4, 0), (1.8, .35, 1.8), "white", vary=0)
    m.turned([(.62, .75), (.84, 1.2), (.78, 1.55), (.35, 1.8)], 10, "white", vary=0)
    m.box((0, 1.78, 0), (.55, .25, .55), "accent", vary=0)
    m.turned([(.24, 2.03), (.08, 2.8), (.2, 2.85), (.01, 3.1)], 6, "gold", "gold_dark", mix=.2)
    return m
