"""Where people live and pray, in the manner of each land."""
import math

import numpy as np

from kit import arch, circle, rectangle
from .carpentry import boards, chimney, door, facades, gable_roof, masonry, paddle_wheel, plinth, swept_roof, timber, window
from .library import model

FLOOR = 2.3             # metres from one to the next
SILL = .3               # the ground floor above y = 0


def columns(span, is_front):
    """Where a wall has its windows."""
    return np.linspace(-span / 2 + 1.05, span / 2 - 1.05, 3 if is_front and span > 5 else 2)


def ground_floor(wall, span, is_front, **style):
    """Windows, and in the front a door in place of the last."""
    places = columns(span, is_front)
    for x in places[:-1] if is_front else places:
        window(wall, x, SILL + .8, (.7, .85), **style)
    if is_front:
        door(wall, places[-1])


@model(far=True, chalet_a=dict(width=5.5, depth=4.6, plaster="plaster"), chalet_b=dict(width=4.8, depth=4.2, plaster="plaster_2"))
def chalet(m, width, depth, plaster):
    """Plaster below, planks above, and a balcony full of flowers."""
    upper = SILL + FLOOR
    plinth(m, width + .15, depth + .15)
    m.box((0, SILL, 0), (width, FLOOR, depth), plaster, vary=0)
    m.box((0, upper, 0), (width + .12, FLOOR - .3, depth + .12), "wood" if m.is_far else "wood_dark", vary=0)
    for wall, span, is_front in facades(m, width, depth):
        ground_floor(wall, span, is_front, shutters="shutter")
    for wall, span, is_front in facades(m, width + .12, depth + .12):
        boards(wall, span, upper, upper + FLOOR - .3, "wood")
        for x in columns(span, is_front):
            window(wall, x, upper + .75, (.7, .8), shutters="accent", flowers=not is_front)
    gable_roof(m, width + .12, depth + .12, upper + FLOOR - .3, depth * .36, "wood", overhang=.7)
    chimney(m, width * .22, upper + FLOOR + .3, depth * .12)

    rail = -depth / 2 - .85
    m.box((0, upper - .05, rail + .4), (width, .12, .9), "wood_dark")
    m.box((0, upper + .6, rail), (width, .16, .2), "bush_light", "accent", mix=.1)
    for x in np.arange(-width / 2 + .15, width / 2, .36):
        m.plate(rectangle(x, upper, .24, .6), rail, "wood", "plaster_2", mix=.3)


@model(far=True)
def log_cabin(m, width=4.2, depth=3.6):
    """Logs that cross at the corners, and firewood stacked under the eaves."""
    eave, log = SILL + FLOOR, .165
    plinth(m, width + .3, depth + .3)
    m.box((0, SILL, 0), (width, FLOOR, depth), "wood", "wood_dark", mix=.3, vary=0)
    for wall, span, is_front in facades(m, width, depth):
        for y in () if m.is_far else np.arange(SILL + log * (1 + is_front), eave, 2 * log):
            wall.rod((-span / 2 - .3, y, 0), (span / 2 + .3, y, 0), log * 1.1, "wood", "wood_dark", end_slot="plaster_2",
                     mix=wall.random.uniform(0, .5), vary=0)
        with wall.at((0, 0, -log)) as before_logs:
            if is_front:
                ground_floor(before_logs, span, is_front, shutters="shutter", flowers=True)
            else:
                window(before_logs, 0, SILL + .85, shutters="shutter", flowers=True)
                wall.plate(circle(0, eave + .55, .3), -.02, "white", vary=0)
                wall.plate(circle(0, eave + .55, .22), -.04, "window", vary=0)
    gable_roof(m, width, depth, eave, 1.5, "wood_dark", overhang=.6)
    chimney(m, .9, eave + .5, .4)


@model(far=True, timbered_a=dict(floors=2, plaster="plaster"), timbered_b=dict(floors=1, plaster="plaster_2"))
def timbered_house(m, floors, plaster, width=4.8, depth=4.0):
    eave = SILL + floors * FLOOR
    plinth(m, width + .15, depth + .15)
    m.box((0, SILL, 0), (width, eave - SILL, depth), plaster, vary=0)
    for wall, span, is_front in facades(m, width, depth):
        edge = span / 2 - .07
        ground_floor(wall, span, is_front, flowers=True)
        for x in (-edge, 0, edge):
            timber(wall, (x, SILL), (x, eave + (1.9 if x == 0 and not is_front else 0)))
        for y in SILL + FLOOR * np.arange(floors + 1):
            timber(wall, (-edge, y), (edge, y), .2, z=-.04)
        for way in (-1, 1):
            if floors > 1:
                window(wall, way * (span / 2 - 1.05), SILL + FLOOR + 1, (.7, .85))
                timber(wall, (way * edge, SILL + FLOOR), (0, SILL + FLOOR + .85), z=-.02)
            if not is_front:
                timber(wall, (way * 1.1, eave), (0, eave + 1.1), z=-.02)
    gable_roof(m, width, depth, eave, 2.1, plaster, overhang=.4)
    chimney(m, -.8, eave + 1.1, .3)


@model(far=True)
def mill(m):
    """Its wheel is turned to the road."""
    timbered_house(m, 1, "plaster", 4.6, 3.8)
    hub = np.array([-2.6, .75, -2.9])
    paddle_wheel(m, hub, 1.55, 4)
    m.rod(hub + (0, 0, -.5), hub + (0, 0, 1.6), .2, "dark")


@model(far=True, adobe_a=dict(plaster="plaster", has_dome=False), adobe_b=dict(plaster="plaster_3", has_dome=False),
       adobe_dome=dict(plaster="white", has_dome=True))
def adobe_house(m, plaster, has_dome, width=4.8, depth=4.0):
    """Clay walls, beams that stick out under a flat roof, an awning over the door."""
    top = SILL + 2.7
    m.box((0, -3.2, 0), (width + .14, 3.8, depth + .14), plaster, "rock", mix=.55, vary=0)
    m.box((0, SILL, 0), (width, top - SILL, depth), plaster, vary=0)
    m.box((0, top, 0), (width + .2, .2, depth + .2), plaster, "white", mix=.4, vary=0, top=(.97, .97))
    for wall, span, is_front in facades(m, width, depth):
        ground_floor(wall, span, is_front, shutters="shutter")
        for x in () if m.is_far else np.arange(-span / 2 + .5, span / 2, .76):
            wall.rod((x, top - .35, 0), (x, top - .35, -.45), .09, "wood_dark", sides=4, end_slot="wood")
        if is_front:
            awning(wall, .4, span / 2, 2.5, "accent")
    if has_dome:
        m.turned([(1.6, top), (1.6, top + .7)], 12, plaster, vary=0)
        m.turned([(1.5, top + .7), (1.55, top + 1.3), (1.15, top + 2.1), (.4, top + 2.6), (.05, top + 2.9)], 12, "shutter", "white", mix=.2)
        m.turned([(.05, top + 2.8), (.16, top + 3.1), (.01, top + 3.6)], 5, "gold")
        return
    with m.at((.7, top, .5)) as room:
        room.box((0, 0, 0), (3, 1.9, 2.6), plaster, vary=0)
        room.box((0, 1.9, 0), (3.2, .18, 2.8), plaster, "white", mix=.4, vary=0)
        for wall, _, _ in facades(room, 3, 2.6):
            window(wall, 0, .7, (.6, .75), shutters="shutter")


def awning(wall, left, right, y, colour):
    stripes = np.linspace(left, right, round((right - left) / .42) + 1)
    for k, (a, b) in enumerate(zip(stripes, stripes[1:])):
        cloth = colour if k % 2 else "white"
        wall.sheet([(a, y, 0), (b, y, 0), (b, y - .45, -.95), (a, y - .45, -.95)], cloth, vary=0)
        wall.plate(rectangle((a + b) / 2, y - .63, b - a, .18), -.95, cloth, vary=0)


def paper_storey(m, width, depth, bottom, height):
    """White walls between posts, with latticed paper windows that glow at night."""
    m.box((0, bottom, 0), (width, height, depth), "plaster", vary=0)
    for wall, span, _ in facades(m, width, depth):
        posts = np.linspace(-span / 2 + .08, span / 2 - .08, max(2, round(span / 1.4)) + 1)
        for x in posts:
            timber(wall, (x, bottom), (x, bottom + height), .16, "wood", -.06)
        for y in (bottom + height * .25, bottom + height * .85):
            timber(wall, (-span / 2, y), (span / 2, y), .12, "wood", -.05)
        for left, right in zip(posts, posts[1:]):
            wall.plate(rectangle((left + right) / 2, bottom + height * .25, (right - left) * .62, height * .6), -.02, "lamp", vary=0)
            if not m.is_far:
                timber(wall, ((left + right) / 2, bottom + height * .25), ((left + right) / 2, bottom + height * .85), .04)
                timber(wall, (left, bottom + height * .55), (right, bottom + height * .55), .04, z=-.04)


@model(far=True, tea_house=dict(floors=1), inn=dict(floors=2))
def tea_house(m, floors, width=4.4, depth=3.6):
    plinth(m, width + .7, depth + .7)
    for floor in range(floors):
        size, bottom, is_top = 1 - .25 * floor, SILL + 2.7 * floor, floor == floors - 1
        paper_storey(m, width * size, depth * size, bottom, 2.2)
        swept_roof(m, width * size + 1.8, depth * size + 1.8, bottom + 2.15, 1.5 if is_top else .7, .12 if is_top else .5)
    for x in (-width / 2 - .3, width / 2 + .3):
        m.turned([(.08, 1.6), (.24, 1.78), (.24, 2.05), (.08, 2.25)], 6, "accent", "lamp", centre=(x, 0, -depth / 2 - .4), mix=.25, vary=0)


@model(far=True)
def chapel(m, width=4.0, depth=3.4):
    """A nave, and a tower with a clock and an onion dome."""
    with m.at((1, 0, 0)) as nave:
        plinth(nave, width + .15, depth + .15)
        nave.box((0, SILL, 0), (width, 2.8, depth), "plaster", vary=0)
        for x in (-1, .1, 1.2):
            nave.plate(arch(x, 1.1, .7, 1.55), -depth / 2 - .02, "plaster_3", vary=0)
            nave.plate(arch(x, 1.2, .5, 1.35), -depth / 2 - .04, "window", vary=0)
        gable_roof(nave, width, depth, SILL + 2.8, 1.7, "plaster", overhang=.3)
    with m.at((-1.8, 0, -.3)) as tower:
        plinth(tower, 2.1, 2.1)
        tower.box((0, SILL, 0), (1.9, 5.3, 1.9), "plaster", vary=0)
        for y in (3, 5.5):
            tower.box((0, y, 0), (2.1, .16, 2.1), "plaster_3", vary=0)
        for wall, _, is_front in facades(tower, 1.9, 1.9):
            clock(wall, 3.75, .42)
            wall.plate(arch(0, 4.4, .55, .9), -.02, "dark", vary=0)
            if is_front:
                door(wall, 0, lamp=False)
        tower.turned([(.7, 5.6), (1.15, 6.2), (.95, 6.8), (.25, 7.4), (.04, 8.3)], 8, "roof", "roof_2", mix=.3, vary=.3)
        tower.blob((0, 8.3, 0), (.16, .16, .16), "gold", wobble=0)


def clock(wall, y, radius):
    wall.plate(circle(0, y, radius, 10), -.03, "gold_dark", vary=0)
    wall.plate(circle(0, y, radius * .84, 10), -.05, "lamp", vary=0)
    for hand in ((0, .68), (.4, -.2)):
        timber(wall, (0, y), (hand[0] * radius, y + hand[1] * radius), radius * .12, "dark", -.07)


@model(far=True)
def shrine(m):
    """A wayside chapel with a bell, small enough to be seen whole from the car."""
    plinth(m, 2.7, 2.4, .4)
    m.box((0, .4, 0), (2.2, 2, 1.9), "plaster", vary=0)
    for wall, span, is_front in facades(m, 2.2, 1.9):
        masonry(wall, span, .4, .8)
        if is_front:
            door(wall, 0, .4, (.85, 1.55), "wood", lamp=False)
            wall.plate(circle(0, 2.6, .22), -.03, "window", vary=0)
        else:
            wall.plate(arch(0, 1.05, .62, 1.05), -.02, "plaster_3", vary=0)
            wall.plate(arch(0, 1.13, .44, .88), -.04, "window", vary=0)
    with m.at(yaw=math.pi / 2) as across:
        gable_roof(across, 1.9, 2.2, 2.4, 1.1, "plaster", overhang=.3)
    for x in (-.25, .25):
        m.beam((x, 3.2, -.6), (x, 4.2, -.6), .1, "wood_dark")
    m.turned([(.18, 3.78), (.12, 3.9), (.07, 4.1)], 6, "gold", "gold_dark", centre=(0, 0, -.6), mix=.3)
    m.box((0, 4.15, -.6), (.9, .6, .7), "roof", "roof_2", top=(.02, .02), mix=.3)
    for x in (-1, 1):
        m.blob((x, .55, -1.15), (.3, .27, .22), "bush_dark", "bush_light", top_slot="rose")


@model(far=True, shop_a=dict(plaster="plaster_3", cloth="shutter", floors=3),
       shop_b=dict(plaster="plaster_4", cloth="accent", floors=2, has_gable=True),
       shop_c=dict(plaster="plaster_2", cloth="leaf_dark", floors=2, has_gable=True),
       shop_d=dict(plaster="plaster", cloth="accent", floors=3))
def town_house(m, plaster, cloth, floors, has_gable=False, width=5.3, depth=4.6):
    """A painted front with a shop below."""
    top, edge = 2.6 + 2.1 * (floors - 1), width / 2
    m.box((0, -5, 0), (width + .16, 5 + SILL, depth + .16), "paving", "stone", mix=.6, vary=0)
    m.box((0, SILL, 0), (width, top - SILL, depth), plaster, vary=0)
    m.box((0, 2.5, 0), (width + .2, .16, depth + .2), "white", vary=0)
    for wall, span, is_front in facades(m, width, depth):
        for floor in range(is_front, floors):
            for x in columns(span, is_front):
                window(wall, x, .95 + 2.1 * floor, (.8, 1.1))
                if is_front and not m.is_far:
                    wall.box((x, .68 + 2.1 * floor, -.14), (1, .22, .24), "bush_light", "flower", mix=.4, vary=.4)
        if is_front:
            wall.plate(rectangle(-.65, .5, width - 2, 1.6), -.02, "white", vary=0)
            for x in np.linspace(-edge + .95, edge - 2.25, 3):
                wall.plate(rectangle(x, .6, (width - 2.5) / 3, 1.4), -.04, "window", "white", mix=.15)
            wall.plate(arch(edge - .85, SILL, .9, 1.9), -.03, "wood_dark", vary=0)
            awning(wall, -edge + .25, edge - 1.55, 2.45, cloth)
            wall.box((-edge + .1, 2.75, -.45), (.14, 1.3, .6), "flower_2" if has_gable else "sign", vary=0)
            for low, reach in () if m.is_far else ((2.9, .2), (3.28, .14), (3.66, .2)):        # its letters
                bar = [(-edge + .02, y, z) for y, z in ((low, -reach), (low, reach), (low + .22, reach), (low + .22, -reach))]
                wall.add(np.subtract(bar, (0, 0, .45)), [range(4)], "white", vary=0, outward_from=(0, low, -.45))
    if has_gable:
        m.box((0, top, 0), (width + .5, 1.5, depth + .6), "roof", "roof_2", top=(.8, .05), mix=.3)
    else:
        m.box((0, top, 0), (width + .35, .3, depth + .35), "white", vary=0)
        m.box((.8, top + .3, .4), (1.4, .8, 1.2), "metal")


@model(
    tower_a=dict(width=6, depth=5, floors=9, wall="plaster_2", face="shafts"),
    tower_b=dict(width=5, depth=5, floors=13, wall="plaster_4", face="ribbons"),
    tower_c=dict(width=8, depth=6, floors=6, wall="plaster_3", face="blinds"))
def tower_block(m, width, depth, floors, wall, face):
    """Offices and flats, some of them lit. Each has its own order of windows, or a street of towers would be one grey pattern."""
    height = floors * 2.6
    m.box((0, -9, 0), (width, height + 9, depth), wall, vary=0)
    m.box((0, height, 0), (width + .4, .4, depth + .4), "white", vary=0)
    m.box((width * .12, height + .4, 0), (width * .5, 1.3, depth * .5), "roof_2", "metal", mix=.3, vary=0)
    for front, span, is_front in facades(m, width, depth):
        across = 3 if is_front else 2

        def panes(x, y, wide, high, *others):
            slot = "window" if front.random.uniform() < .6 else others[front.random.integers(len(others))]
            front.plate(rectangle(x, y, wide, high), -.04, slot, vary=0)

        columns_at = span * ((np.arange(across) + .5) / across - .5)
        if face == "shafts":
            for x in columns_at:
                front.plate(rectangle(x, .3, span / across * .72, height - .9), -.02, "white", vary=0)
                for floor in range(0, floors, 3):
                    panes(x, floor * 2.6 + .5, span / across * .5, 7, "glass", "shutter")
        elif face == "ribbons":
            for floor in range(floors):
                front.plate(rectangle(0, floor * 2.6 + .55, span, .3), -.02, "white", vary=0)
                for x in columns_at:
                    panes(x, floor * 2.6 + .85, span / across - .12, 1.25, "glass")
        else:
            for floor in range(floors):
                for x in columns_at:
                    panes(x, floor * 2.6 + .6, span / across * .6, 1.6, "glass", "white", "shutter")
                    if is_front:
                        front.plate(rectangle(x, floor * 2.6 + .35, span / across * .76, .3), -.05, "white", vary=0)
    m.box((width * .3, height * .35, -depth / 2 - .28), (.7, height * .4, .35), "sign", vary=0)
