"""What stands and hangs in the garage. Walls lie at -half and half in x and z; the rolling door is in the wall at -z."""
import math

import numpy as np

from kit import turns, unit
from slots import SLOT


def furnish(m, half):
    door(m, half)
    workshop_wall(m, half)
    billboard_wall(m, half)
    quiet_wall(m, half)
    lamps(m)


def tyres(m, x, z, count, radius=.46):
    for k in range(count):
        centre = (x + .03 * (-1) ** k, .25 * k, z)
        m.turned([(radius * .92, 0), (radius, .05), (radius, .19), (radius * .92, .24), (radius * .62, .24)], 16, "dark", "machine",
                 centre=centre, cap=False, mix=.1, vary=.06)
    m.turned([(radius * .63, .25 * count - .05), (radius * .63, .25 * count - .04)], 12, "white", "metal", centre=(x, 0, z), mix=.4, vary=0)


def barrel(m, x, z, slot, height=1.15):
    m.turned([(.42, 0), (.42, height), (.38, height)], 16, slot, centre=(x, 0, z), vary=.03)
    for y in (0, height * .34, height * .67, height - .07):
        m.turned([(.445, y), (.445, y + .07)], 16, slot, "dark", centre=(x, 0, z), mix=.25, vary=0)
    m.turned([(.43, height * .42), (.43, height * .6)], 16, "white", centre=(x, 0, z), vary=0)


def door(m, half):
    """Wide enough for every car, with a lintel of black and yellow."""
    z, left, right, top = -half, -1.2, 6.0, 4.5
    for k in range(14):
        m.box(((left + right) / 2, .02 + k * .32, z + .08), (right - left, .29, .1), "shutter", "white", mix=(0, .45)[k % 2], vary=0)
    for x in (left - .18, right + .18):
        m.box((x, 0, z + .16), (.36, top + .4, .4), "machine", "dark", mix=.2, vary=0)
    m.box(((left + right) / 2, top, z + .2), (right - left + .72, .62, .5), "machine", "dark", mix=.2, vary=0)
    for k in range(11):
        x = left + .1 + k * .67
        points = [(x, top + .13, z + .46), (x + .34, top + .13, z + .46), (x + .5, top + .49, z + .46), (x + .16, top + .49, z + .46)]
        m.add(points, [range(4)], "sign", vary=0, outward_from=(x, top, z))
    m.box(((left + right) / 2, .2, z + .17), (.7, .08, .08), "dark", vary=0)
    for x, slot in ((left - .75, "accent"), (right + .75, "leaf_light")):                   # the switches
        m.box((x, 1.45, z + .1), (.26, .42, .14), "white", "metal", mix=.3, vary=0)
        m.box((x, 1.64, z + .18), (.13, .13, .06), slot, vary=0)
    tyres(m, right + 1.1, z + .75, 4)
    tyres(m, right + 2.05, z + 1.25, 3)
    tyres(m, right + 1.35, z + 1.75, 1)
    barrel(m, left - 1.5, z + .62, "leaf_dark")
    barrel(m, left - 2.45, z + .7, "accent", 1.05)
    shelf(m, (-6.2, z + .38), 3.4, False)


def shelf(m, place, length, sideways):
    """Boards full of cans, boxes and canisters. `sideways` turns it along z."""
    x, z = place
    colours = ("sign", "accent", "machine", "leaf_light", "white", "gold", "flower")

    def put(along, y, across, size, slot, slot_2=None, mix=0.0):
        centre = (x + across, y, z + along) if sideways else (x + along, y, z + across)
        size = (size[2], size[1], size[0]) if sideways else size
        m.box(centre, size, slot, slot_2, mix=mix, vary=.04)

    for along in (-length / 2 + .05, length / 2 - .05):
        put(along, 0, 0, (.09, 3.3, .62), "dark")
    for level in range(4):
        y = .32 + level * .95
        put(0, y, 0, (length, .07, .66), "wood", "wood_dark", .3)
        along, k = -length / 2 + .35, level * 3
        while along < length / 2 - .3:
            wide, high = .26 + .07 * ((k * 5) % 3), .3 + .11 * ((k * 7 + level) % 4)
            put(along, y + .07, .03, (wide, high, .4), colours[(k * 3 + level) % 7])
            if k % 2:
                put(along, y + .07 + high * .3, .03, (wide + .01, high * .35, .41), "white")
            along, k = along + wide + .1, k + 1


def cabinet(m, x, z, width, height=1.5):
    """Red, with drawers that open towards -x."""
    m.box((x, .14, z), (.85, height, width), "accent", vary=0)
    m.box((x, .14 + height, z), (.93, .08, width + .08), "dark", vary=0)
    drawers = 5
    for k in range(drawers):
        y, high = .22 + k * (height - .06) / drawers, (height - .06) / drawers - .06
        m.box((x - .43, y, z), (.05, high, width - .16), "accent", "white", mix=.22, vary=0)
        m.box((x - .47, y + high * .62, z), (.05, .045, width * .6), "metal", "white", mix=.5, vary=0)
    for side in (-1, 1):
        m.box((x, 0, z + side * (width / 2 - .15)), (.6, .14, .14), "dark", vary=0)


def workshop_wall(m, half):
    """The wall at x: tool cabinets, the pegboard, a bench, and a window with the mountain in it."""
    x = half
    cabinet(m, x - .5, -5.9, 1.7)
    cabinet(m, x - .5, -4.05, 1.7, 1.05)
    m.box((x - .5, 1.27, -4.05), (.5, .3, .7), "sign", vary=0)                              # a toolbox on the lower one
    m.box((x - .5, 1.57, -4.05), (.08, .1, .4), "dark", vary=0)

    # pegboard
    m.box((x - .07, 2.2, -5.0), (.1, 1.75, 3.6), "white", "plaster", mix=.35, vary=0)
    front = x - .16
    for k, z in enumerate(np.linspace(-6.5, -5.1, 6)):                                      # spanners by size
        long = .95 - .1 * k
        m.beam((front, 3.75, z), (front, 3.75 - long, z), .07, "metal", "white", mix=.3, vary=0)
        for y in (3.75, 3.75 - long):
            m.rod((front - .03, y, z), (front + .03, y, z), .085, "metal", "white", sides=8, mix=.3, vary=0)
    m.beam((front, 3.8, -4.6), (front, 2.95, -4.6), .07, "wood", vary=0)                    # hammer, saw, cross
    m.box((front, 3.68, -4.6), (.1, .16, .42), "dark", vary=0)
    m.beam((front, 3.0, -4.05), (front, 3.75, -4.05), .06, "accent", vary=0)
    m.beam((front, 3.4, -4.35), (front, 3.4, -3.75), .06, "accent", vary=0)
    for z, slot in ((-4.8, "sign"), (-4.4, "machine"), (-4.0, "accent"), (-3.6, "leaf_light")):
        m.beam((front, 2.78, z), (front, 2.5, z), .09, slot, vary=0)
        m.beam((front, 2.5, z), (front, 2.3, z), .035, "metal", vary=0)

    # bench with a vice, and the window above
    m.box((x - .55, .88, .3), (1, .1, 4.4), "wood", "wood_dark", mix=.2, vary=0)
    for z in (-1.7, .3, 2.3):
        m.box((x - .55, 0, z), (.8, .88, .14), "dark", vary=0)
    m.box((x - .5, .3, .3), (.8, .06, 4), "wood_dark", vary=0)
    for z, slot in ((-1.1, "sign"), (-.5, "machine"), (.9, "accent"), (1.7, "leaf_dark")):
        m.box((x - .5, .36, z), (.55, .38, .5), slot, vary=.03)
    m.box((x - .75, .98, 1.9), (.3, .2, .22), "machine", vary=0)
    m.box((x - .75, 1.18, 1.9), (.5, .14, .16), "metal", vary=0)
    m.turned([(.16, 0), (.16, .3)], 10, "white", centre=(x - .45, .98, -1.3), vary=0)
    m.turned([(.13, 0), (.13, .22)], 10, "accent", centre=(x - .6, .98, -.9), vary=0)
    window(m, x, .3, 4.0, 1.9, 2.2)
    barrel(m, x - .65, 3.5, "sign", 1.05)
    locker(m, x - .4, 4.9)
    locker(m, x - .4, 5.75)
    locker(m, x - .4, 6.6)


def locker(m, x, z):
    m.box((x, 0, z), (.7, 2.3, .8), "machine", "white", mix=.12, vary=.05)
    m.box((x - .36, .08, z), (.04, 2.14, .68), "machine", "white", mix=.3, vary=.05)
    for k in range(3):
        m.box((x - .385, 1.8 + k * .1, z), (.02, .04, .4), "dark", vary=0)
    m.box((x - .39, 1.1, z - .24), (.04, .2, .05), "white", vary=0)


def window(m, x, z, width, bottom, height):
    """A bright day outside, with a hill like those that the cars climb."""
    m.box((x - .03, bottom - .12, z), (.14, height + .24, width + .24), "white", vary=0)
    face = x - .12
    low, high, left, right = bottom, bottom + height, z - width / 2, z + width / 2

    def pane(points, depth, slot, slot_2=None, mix=0.0):
        m.add([(face - depth, y, z) for y, z in points], [range(len(points))], slot, slot_2, mix=mix, vary=0, outward_from=(x + 1, low, z))

    pane([(low, left), (low, right), (high, right), (high, left)], 0, "window")
    pane([(low, left), (low, right - .2), (low + 1.1, z + .55), (low + 1.75, z - .35), (low + .9, left + .7)], .005, "leaf_light")
    pane([(low + 1.32, z + .18), (low + 1.75, z - .35), (low + 1.38, z - .82), (low + 1.28, z - .3)], .01, "white")
    pane([(low, z - .2), (low, right), (low + .75, right), (low + .95, z + 1.2)], .015, "leaf_dark")
    for place in (left + width / 3, right - width / 3):
        m.box((face - .03, low, place), (.05, height, .08), "white", vary=0)
    m.box((face - .03, low + height * .62, z), (.05, .07, width), "white", vary=0)


def billboard_wall(m, half):
    """The wall at -x, which the cars face. The billboard itself belongs to the game: here are only its frame and lamps."""
    x = -half
    m.box((x + .14, 2.35, 0), (.2, 2.3, 7.9), "dark", vary=0)
    for z in (-2.7, 0, 2.7):
        m.beam((x + .2, 4.65, z), (x + .75, 5.0, z), .07, "metal", vary=0)
        m.box((x + .78, 4.9, z), (.3, .14, .7), "sign", vary=0)
        m.box((x + .78, 4.87, z), (.24, .04, .62), "lamp", vary=0)
    shelf(m, (x + .4, -6.4), 3.2, True)
    for k, z in enumerate((-3.4, -2.35, -1.3)):
        tyres(m, x + .62, z, (3, 4, 2)[k])
    m.box((x + .6, 0, 1.1), (1.0, .75, 1.7), "machine", vary=0)                             # compressor
    m.rod((x + .6, 1.05, .35), (x + .6, 1.05, 1.85), .34, "accent", sides=14, vary=0)
    m.turned([(.16, 0), (.16, .35)], 10, "dark", centre=(x + .6, 1.36, 1.1), vary=0)
    barrel(m, x + .65, 3.1, "machine")
    barrel(m, x + .65, 4.1, "leaf_dark", 1.0)
    for k in range(3):                                                                      # cones
        cone(m, x + .6 + .12 * k, 5.2 + .62 * k)


def cone(m, x, z):
    m.box((x, 0, z), (.46, .05, .46), "dark", vary=0)
    m.turned([(.17, .05), (.12, .3)], 10, "sign", "accent", centre=(x, 0, z), cap=False, mix=.6, vary=0)
    m.turned([(.12, .3), (.085, .45)], 10, "white", centre=(x, 0, z), cap=False, vary=0)
    m.turned([(.085, .45), (.035, .68)], 10, "sign", "accent", centre=(x, 0, z), mix=.6, vary=0)


def quiet_wall(m, half):
    """The wall at z: posters, a sofa to wait on, a drinks machine and a plant."""
    z = half
    for x, colours in ((-6.6, ("accent", "white")), (-5.0, ("machine", "sign")), (-3.4, ("leaf_dark", "white"))):
        m.box((x, 2.1, z - .05), (1.25, 1.75, .08), "white", vary=0)
        m.box((x, 2.18, z - .11), (1.09, 1.59, .05), colours[0], vary=0)
        points = [(x - .45, 2.4, z - .15), (x + .05, 3.45, z - .15), (x + .5, 2.4, z - .15)]
        m.add(points, [range(3)], colours[1], vary=0, outward_from=(x, 2.5, z + 1))
        m.box((x, 2.26, z - .14), (.8, .1, .03), colours[1], vary=0)
    m.box((-5.0, .16, z - .62), (3.2, .34, .95), "accent", "dark", mix=.1, vary=0)
    m.box((-5.0, .5, z - .28), (3.2, .6, .28), "accent", vary=0)
    for x in (-6.5, -3.5):
        m.box((x, .16, z - .6), (.26, .68, 1.0), "accent", "dark", mix=.1, vary=0)
    for x in (-5.75, -4.25):
        m.box((x, .5, z - .68), (1.4, .12, .78), "accent", "white", mix=.15, vary=0)
    m.box((-1.7, 0, z - .5), (1.15, 2.35, .85), "machine", vary=0)                          # drinks
    m.box((-1.8, .75, z - .95), (.75, 1.4, .06), "window", vary=0)
    for row in range(3):
        for k in range(4):
            m.box((-2.08 + .19 * k, .85 + .43 * row, z - 1.0), (.11, .25, .06), ("accent", "sign", "leaf_light", "white")[(k + row) % 4], vary=0)
    m.box((-1.28, 1.35, z - .94), (.16, .4, .05), "dark", vary=0)
    m.turned([(.28, 0), (.36, .5)], 10, "white", centre=(-.4, 0, z - .6), vary=0)
    for k, turn in enumerate(turns(9)):
        tip = (-.4 + .55 * math.cos(turn), 1.25 + .35 * (k % 3), z - .75 + .45 * math.sin(turn))
        m.beam((-.4, .5, z - .6), tip, .05, "leaf_dark", vary=.1)
        m.blob(tip, (.2, .16, .2), "leaf_dark", "leaf_light", vary=.1)
    # a lift that waits, with its arms folded
    for x in (1.6, 5.0):
        m.box((x, 0, z - .7), (.42, 3.7, .5), "sign", vary=0)
        m.box((x, .0, z - .7), (.75, .1, .95), "dark", vary=0)
        m.box((x, 1.35, z - 1.0), (.55, .3, .2), "machine", vary=0)
    m.box((3.3, 3.7, z - .7), (3.9, .26, .42), "sign", vary=0)
    for k in range(9):
        m.box((1.8 + k * .38, 3.72, z - .93), (.17, .22, .04), "dark", vary=0)
    tyres(m, 3.0, z - .7, 3)
    tyres(m, 4.0, z - .7, 2)
    barrel(m, 6.4, z - .7, "sign", 1.1)


def lamps(m):
    """Two long lamps on chains over the car."""
    for z in (-1.7, 1.7):
        m.box((0, 5.35, z), (4.4, .1, .5), "dark", vary=0)
        m.box((0, 5.28, z), (4.2, .07, .36), "lamp", vary=0)
        for x in (-1.9, 1.9):
            m.strut((x, 5.45, z), (x, 6.4, z), .025, "dark", vary=0)


def cover(m):
    """A cloth over a car 4 m long, 1.7 m wide and 1.4 m high, its front towards z. It falls in folds."""
    profile = [(-2.2, .02, .8), (-2.14, .45, .84), (-2.02, .78, .88), (-1.7, .95, .94), (-1.3, 1.06, .97), (-.95, 1.32, .97), (-.6, 1.42, .96),
               (-.1, 1.45, .95), (.35, 1.41, .95), (.7, 1.22, .96), (1.0, 1.02, .97), (1.5, .95, .97), (1.9, .84, .93), (2.1, .66, .88),
               (2.2, .4, .84), (2.26, .02, .8)]
    across, points = 25, []
    for row, (z, height, width) in enumerate(profile):
        for k in range(across):
            side = k / (across - 1) * 2 - 1
            fall = max(0, abs(side) - .5) / .5
            x = .9 * width * np.sign(side) * min(1, abs(side) * 1.7) ** .8
            fold = .03 * fall * math.sin(row * 1.9 + k * 1.7)
            points.append((x * (1 + .05 * fall) + fold, height * (1 - .05 * abs(side)) * (1 - fall ** 1.6) + .02, z + fold * .5))
    points = np.array(points)
    faces = []
    for r in range(len(profile) - 1):
        for k in range(across - 1):
            i = r * across + k
            faces += [(i, i + across, i + across + 1), (i, i + across + 1, i + 1)]
    faces = np.array(faces)
    corners = points[faces]
    flat = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
    round_ = np.zeros_like(points)
    for corner in range(3):
        np.add.at(round_, faces[:, corner], flat)
    round_ = unit(round_)
    m.add_triangles(corners, (SLOT["accent"], SLOT["white"]), np.full(len(faces), .05), normals=round_[faces])
    m.darken_near_ground(height=.7, amount=.5)


def plane(m):
    """A small red and white plane with its nose towards z, 2 m long."""
    m.rod((0, .3, -.9), (0, .34, .6), .14, "accent", sides=10, end_radius=.26, vary=0)
    m.rod((0, .34, .6), (0, .34, .82), .26, "white", sides=10, end_radius=.14, vary=0)
    m.box((0, .3, .18), (2.5, .07, .5), "white", vary=0)
    m.box((0, .3, .18), (.9, .08, .52), "accent", vary=0)
    m.box((0, .34, -.85), (.9, .05, .28), "white", vary=0)
    m.box((0, .34, -.85), (.05, .42, .32), "accent", top=(1, .6), vary=0)
    m.blob((0, .58, .22), (.15, .14, .26), "window", "white", wobble=0, vary=0)
    m.box((0, .04, .86), (.05, .6, .03), "dark", vary=0)
    for x in (-.25, .25):
        m.rod((x - .03, .08, .35), (x + .03, .08, .35), .09, "dark", sides=8, vary=0)
        m.strut((x, .08, .35), (x * .6, .3, .35), .02, "metal", vary=0)
