"""Rocks of every size."""
import math

import numpy as np

from kit import GOLDEN_TURN, icosphere, outwards, turns, unit
from .library import model


@model()
def pebbles(m):
    for k in range(4):
        centre, size = outwards(k * GOLDEN_TURN, .12 + .11 * k), m.shape.uniform(.06, .12)
        points = [centre + outwards(turn + k, size, -.01) for turn in turns(4)] + [centre + (.02, size * .7, 0)]
        m.add(points, [(0, 1, 4), (1, 2, 4), (2, 3, 4), (3, 0, 4)], "rock", "rock_light", mix=.5, vary=.4, outward_from=centre)


@model(far=True, rock_a=dict(tall=.75), rock_b=dict(tall=.6), rock_c=dict(tall=1.1))
def stone(m, tall):
    """A ball with flat faces cut into it. It reaches deep into the ground, or a steep flank would show that it is hollow."""
    points, faces = icosphere(1 if m.is_far else 2)
    for normal in unit(m.shape.normal(size=(10, 3))):
        points = points - np.maximum(points @ normal - m.shape.uniform(.55, .8), 0)[:, None] * normal
    points = points * (1, tall, 1) * (1.08 if m.is_far else 1)
    rooted = np.where(points[:, 1:2] < 0, points * (1, 3, 1), points)
    for face in faces:
        heights = points[list(face), 1]
        if heights.max() > -.25:
            m.add(rooted, [face], "rock", "rock_dark" if heights.mean() < .05 else "rock_light", mix=.5 + .25 * (heights.mean() > .25),
                  vary=.12, openness=np.clip(.75 + points[:, 1], .35, 1), outward_from=np.zeros(3))


def rock_tower(m, foot, height, radius, layers, waist, root=1.5):
    """Slabs on slabs, each dark at its foot and worn round above; grass or snow lies on top. `waist` is the last slab's share in width,
    `root` the metres that the first reaches into the ground."""
    sides, turn = 7, m.shape.uniform(0, 6)
    outline = m.shape.uniform(.8, 1.15, sides)
    beds = np.concatenate([[-root], height * (np.arange(1, layers + 1) + m.shape.uniform(-.25, .25, layers)) / layers])
    band = [(k, (k + 1) % sides, sides + (k + 1) % sides, sides + k) for k in range(sides)]
    for layer, (low, high) in enumerate(zip(beds, beds[1:])):
        reach = radius * outline * m.shape.uniform(.9, 1.1, sides) * (1 + (waist - 1) * layer / (layers - 1))
        centre = np.add(foot, outwards(m.shape.uniform(0, 6), .1 * radius))

        def ring(share, y):
            return [centre + outwards(turn + a, r * share, y + .12 * r * math.cos(turn + a)) for a, r in zip(turns(sides), reach)]

        base, shoulder, top = ring(.9, low - .15), ring(1, high - .25), ring(.74, high)
        is_last, inside = layer == layers - 1, centre + (0, (low + high) / 2, 0)
        m.add(base + shoulder, band, "rock", ("rock_dark", "rock_light")[layer % 2], mix=m.shape.uniform(.1, .5), vary=.12,
              openness=[.55] * sides + [1] * sides, outward_from=inside)
        slots = ("grass", "grass_dry") if is_last else ("rock_light", "rock")
        m.add(shoulder + top, band, *slots, mix=.2, outward_from=inside)
        m.patch(top, *slots, mix=.3)


@model(crag_a=dict(height=4.6, radius=1.35, layers=4), crag_b=dict(height=2.7, radius=1.25, layers=3))
def crag(m, height, radius, layers):
    rock_tower(m, (0, 0, 0), height, radius, layers, .6, root=4)
    rock_tower(m, (radius * .85, 0, -radius * .4), height * .4, radius * .6, 2, .75, root=4)


@model()
def rock_arch(m):
    for x in (-1.9, 1.9):
        rock_tower(m, (x, 0, 0), 3.4, 1.1, 3, .7)
    for x, y, size in ((-1.5, 3.7, 1.1), (0, 4.2, 1.3), (1.5, 3.8, 1.15)):
        m.blob((x, y, 0), (size, .7, .9), "rock_dark", "rock", top_slot="rock_light", wobble=.08)


@model()
def hoodoo(m):
    """A thin neck of rock that carries a boulder."""
    rock_tower(m, (0, 0, 0), 2, .75, 3, .4)
    m.blob((0, 2.3, 0), (.8, .45, .7), "rock_dark", "rock", top_slot="rock_light", wobble=.1)


@model(far=True)
def cairn(m):
    y = 0
    for r in (.5, .42, .36, .28, .2, .12):
        m.turned([(r, y), (r * 1.1, y + .1), (r * .8, y + .22)], 6, "rock", "rock_light", mix=.5, vary=.5, wobble=.15)
        y += .2


@model(far=True)
def crystals(m):
    """They glow at night."""
    for k, length in enumerate((1.1, .75, .6, .5, .45)):
        way = outwards(k * GOLDEN_TURN, .5, 1) if k else np.array([.1, 1, 0])
        m.rod(-way * .2, way * length * .7, length * .13, "sign", "white", sides=5, end_radius=length * .18, ends=False, mix=.2, vary=.2)
        m.rod(way * length * .7, way * length, length * .18, "sign", "white", sides=5, end_radius=.01, ends=False, mix=.45, vary=.2)


@model(far=True)
def stone_lantern(m):
    m.turned([(.38, -.5), (.36, .15), (.15, .25), (.14, .8), (.36, .92), (.36, 1)], 6, "stone", "rock_light", mix=.4)
    m.turned([(.22, 1), (.22, 1.32)], 6, "lamp", vary=0, cap=False)
    m.turned([(.2, 1.3), (.56, 1.32), (.2, 1.56), (.06, 1.62), (.1, 1.72), (.01, 1.85)], 6, "stone", "rock_dark", mix=.4)


@model()
def summit_shrine(m):
    """A white dome with a golden spire, as travellers build on passes."""
    m.box((0, -1.6, 0), (2.3, 2, 2.3), "stone", "rock_dark", mix=.3)
    m.box((0, .4, 0), (1.8, .35, 1.8), "white", vary=0)
    m.turned([(.62, .75), (.84, 1.2), (.78, 1.55), (.35, 1.8)], 10, "white", vary=0)
    m.box((0, 1.78, 0), (.55, .25, .55), "accent", vary=0)
    m.turned([(.24, 2.03), (.08, 2.8), (.2, 2.85), (.01, 3.1)], 6, "gold", "gold_dark", mix=.2)
