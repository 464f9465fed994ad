"""Cargo, and for each kind the two places beside the road at which it is taken and left.

A cargo fits on a car's roof, and its long side runs along z like a car's. A place shows its front to -z, where the road is; it is about
3 m wide, and the cargo lies before it.
"""
import math

from kit import turns
from .library import model

TOP = .07               # the height of the rack that carries a cargo


def strap(m, z, half_width, height, slot="accent"):
    """A belt over a load."""
    m.box((0, height - .01, z), (2 * half_width + .04, .03, .07), slot, vary=0)
    for side in (-1, 1):
        m.box((side * (half_width + .01), 0, z), (.03, height + .01, .07), slot, vary=0)


@model(grounded=False)
def cargo_rack(m):
    """Its posts are placed by the game, which knows what is under it."""
    for x in (-.42, .42):
        m.rod((x, .02, -.68), (x, .02, .68), .03, "dark", sides=6, vary=0)
    for z in (-.62, -.2, .2, .62):
        m.rod((-.46, .045, z), (.46, .045, z), .024, "metal", sides=6, vary=0)


@model(grounded=False)
def cargo_post(m):
    m.rod((0, -1, 0), (0, 0, 0), .028, "dark", sides=6, vary=0)


@model(grounded=False)
def cargo_logs(m):
    for x, y, reach in ((-.3, .16, .82), (0, .16, .76), (.3, .16, .86), (-.15, .42, .78), (.15, .42, .84), (0, .68, .75)):
        m.rod((x, TOP + y, -reach), (x, TOP + y, reach - .05), .155, "trunk", "wood_dark", sides=9, end_slot="hay", mix=.3)
        for z in (-reach - .005, reach - .045):
            m.rod((x, TOP + y, z - .004), (x, TOP + y, z + .004), .07, "wood", sides=7, vary=0)
    for z in (-.42, .42):
        m.beam((-.47, TOP, z), (-.2, TOP + .86, z), .05, "accent", vary=0)
        m.beam((.47, TOP, z), (.2, TOP + .86, z), .05, "accent", vary=0)
        m.beam((-.2, TOP + .86, z), (.2, TOP + .86, z), .05, "accent", vary=0)


def tyre(m, centre, radius=.37):
    """It lies flat, and one can look into it."""
    x, y, z = centre
    m.turned([(radius * .9, 0), (radius, .05), (radius, .17), (radius * .9, .22), (radius * .6, .22)], 14, "dark", centre=centre,
             cap=False, vary=.05)
    m.turned([(radius * .6, .17), (radius * .6, .18)], 14, "machine", centre=centre, vary=0)
    m.rod((x, y + .17, z), (x, y + .21, z), radius * .16, "metal", sides=6, vary=0)


@model(grounded=False)
def cargo_tire(m):
    for z in (-.39, .39):
        for level in range(3):
            tyre(m, (.03 * (-1) ** level, TOP + .225 * level, z + .02 * (-1) ** level))
    for z in (-.39, .39):
        strap(m, z, .4, TOP + .7, "sign")


def carton(m, centre, size, yaw=0.0):
    """Taped over the middle, with a white label on its side."""
    x, y, z = size
    with m.at(centre, yaw) as box:
        box.box((0, 0, 0), size, "hay", "wood", mix=.35, vary=.05)
        box.box((0, 0, 0), (x * .16, y + .006, z + .006), "wood", vary=0)
        box.box((x * .28, y * .2, 0), (x * .25, y * .25, z + .01), "white", vary=0)


@model(grounded=False)
def cargo_supply(m):
    carton(m, (-.02, TOP, -.38), (.8, .52, .62))
    carton(m, (0, TOP, .36), (.74, .42, .7), .06)
    carton(m, (.04, TOP + .42, .36), (.5, .34, .46), -.2)
    carton(m, (-.05, TOP + .52, -.4), (.42, .26, .4), .25)
    strap(m, -.38, .42, TOP + .53)


@model(grounded=False)
def cargo_pickup(m):
    """A small red pickup that doesn't drive any more. It stands on its own wheels, without a rack."""
    m.box((0, .16, 0), (.74, .2, 1.5), "accent", vary=0)
    m.box((0, .36, .5), (.7, .1, .46), "accent", top=(.94, .9), vary=0)
    m.box((0, .36, .06), (.7, .36, .46), "glass", top=(.84, .72), vary=0)
    m.box((0, .66, .05), (.6, .08, .36), "accent", top=(.94, .92), vary=0)
    for x in (-.34, .34):
        m.box((x, .36, -.46), (.06, .14, .58), "accent", vary=0)
        m.box((x * .72, .24, .755), (.13, .09, .02), "lamp", vary=0)
        for z in (-.46, .46):
            m.rod((x - .05, .16, z), (x + .05, .16, z), .16, "dark", sides=12, vary=0)
            m.rod((x * 1.15 - .01, .16, z), (x * 1.15 + .012, .16, z), .08, "white", sides=8, vary=0)
    m.box((0, .36, -.73), (.72, .14, .05), "accent", vary=0)
    m.box((0, .2, .76), (.76, .06, .05), "metal", vary=0)
    m.box((0, .36, -.45), (.62, .02, .52), "dark", vary=0)


@model(grounded=False)
def cargo_wheat(m):
    for y, z in ((0, -.36), (0, .36), (.4, 0)):
        m.box((0, TOP + y, z), (.84, .39, .68), "hay", "gold", mix=.3, vary=.2)
        for x in (-.22, .22):
            m.box((x, TOP + y, z), (.04, .4, .69), "wood_dark", vary=0)
    for k, turn in enumerate(turns(7)):
        foot = (.05 * math.cos(turn), TOP + .78, .05 * math.sin(turn))
        tip = (.2 * math.cos(turn), TOP + 1.08 + .04 * (k % 2), .2 * math.sin(turn))
        m.rod(foot, tip, .014, "hay", sides=4, vary=0)
        m.blob(tip, (.035, .09, .035), "gold", wobble=0, vary=.1)


@model(grounded=False)
def cargo_boat(m):
    """A rowing boat, keel up as one carries it, with its oars beside it."""
    ribs = [(-.95, .05, .1), (-.75, .26, .3), (-.35, .4, .4), (.1, .42, .42), (.5, .34, .38), (.82, .16, .26), (.98, .03, .12)]
    points, faces = [], []
    for z, half, height in ribs:
        points += [(side * half * share, TOP + height * rise, z) for side, share, rise in
                   ((-1, 1, 0), (-1, .86, .55), (-1, .35, .95), (1, .35, .95), (1, .86, .55), (1, 1, 0))]
    for k in range(len(ribs) - 1):
        faces += [(6 * k + i, 6 * k + i + 1, 6 * k + i + 7, 6 * k + i + 6) for i in range(5)]
    m.add(points, faces, "accent", outward_from=(0, TOP, 0), vary=.04)
    m.add(points, [range(6), range(6 * len(ribs) - 6, 6 * len(ribs))], "accent", outward_from=(0, TOP, 0), vary=0)
    for (z, half, _), (next_z, next_half, _) in zip(ribs, ribs[1:]):
        for side in (-1, 1):
            m.beam((side * half, TOP + .03, z), (side * next_half, TOP + .03, next_z), .07, "white", vary=0)
    m.beam((0, TOP + .42, -.7), (0, TOP + .42, .7), .06, "white", vary=0)
    m.rod((-.46, TOP + .03, -.9), (-.46, TOP + .03, .7), .025, "wood", sides=5)
    m.box((-.46, TOP, .82), (.14, .04, .34), "wood", vary=0)


def drum(m, centre, slot="shutter"):
    x, y, z = centre
    m.turned([(.26, 0), (.26, .72), (.23, .72)], 12, slot, centre=centre, vary=0)
    for height in (0, .23, .46, .69):
        m.turned([(.275, height), (.275, height + .04)], 12, slot, "dark", centre=centre, mix=.25, vary=0)
    m.rod((x + .1, y + .72, z), (x + .1, y + .77, z), .05, "dark", sides=6, vary=0)


@model(grounded=False)
def cargo_fuel(m):
    for x, z in ((-.22, -.5), (.24, -.22), (-.22, .06), (.24, .36), (-.2, .6)):
        drum(m, (x * .9, TOP, z))
    strap(m, -.3, .47, TOP + .5, "sign")
    strap(m, .3, .47, TOP + .5, "sign")


# ---------------------------------------------------------------- places

def shed(m, roof, wall="wood", width=2.6, depth=1.5, height=1.9):
    """Open to the road."""
    for x in (-width / 2, width / 2):
        for z, top in ((-depth / 2, height), (depth / 2, height + .3)):
            m.box((x, -.6, z), (.14, top + .6, .14), "wood_dark")
    m.box((0, -.6, depth / 2), (width, height + .8, .08), wall, "wood_dark", mix=.2)
    m.beam((0, height + .02, -depth / 2 - .3), (0, height + .42, depth / 2 + .2), width + .5, roof, height=.12, vary=.05)


def board(m, x, face):
    """A sign on a post, in the colour of the place's cargo."""
    m.box((x, -.6, -.9), (.1, 2, .1), "wood_dark")
    m.box((x, 1.15, -.96), (.8, .5, .06), "white", vary=0)
    m.box((x, 1.21, -1), (.68, .38, .05), face, vary=0)


@model()
def cargo_logs_pickup(m):
    """A felling: stumps, trunks, and an axe in the block."""
    for x, z, radius in ((-1.1, -.2, .3), (1.2, .3, .36)):
        m.rod((x, -.4, z), (x, .42, z), radius, "trunk", sides=9, end_slot="hay")
    for y, z in ((.2, .4), (.2, .8), (.52, .6)):
        m.rod((-1.1, y, z), (1, y, z), .2, "trunk", "wood_dark", sides=8, end_slot="hay", mix=.2)
    m.beam((-1.1, .42, -.2), (-.75, 1, -.3), .06, "wood")
    m.box((-1.1, .4, -.2), (.3, .16, .06), "metal", vary=0)
    board(m, .2, "trunk")


@model()
def cargo_logs_drop(m):
    """A sawmill: the blade stands in its bench."""
    shed(m, "roof")
    m.box((0, -.3, -.1), (2, 1.05, .6), "wood", "wood_dark", mix=.3)
    m.rod((0, .85, -.13), (0, .85, -.07), .45, "metal", sides=16, vary=0)
    m.rod((.4, .92, .1), (1.2, .92, .1), .15, "trunk", sides=8, end_slot="hay")
    for k in range(4):
        m.box((-.75, .75 + .06 * k, -.1), (.8, .05, .5 - .06 * (k % 2)), "hay", vary=.1)


@model()
def cargo_tire_pickup(m):
    """Heaps of tyres, on boards that lie level also where the ground rises."""
    m.box((-.15, -.6, .3), (2.7, 1, 1.2), "wood_dark", "wood", mix=.4)
    for x, z, levels in ((-1, .1, 3), (-.2, .4, 4), (.65, .3, 2)):
        for level in range(levels):
            tyre(m, (x + .03 * (-1) ** level, .4 + .23 * level, z), .42)
    board(m, 1.2, "dark")


@model()
def cargo_tire_drop(m):
    """A garage beside the road, with a car's axle on stands."""
    shed(m, "accent", "plaster")
    for x in (-.85, .85):
        m.box((x, -.3, -.2), (.16, .8, .2), "sign", vary=0)
        m.rod((x * 1.15 - .1, .55, -.2), (x * 1.15 + .1, .55, -.2), .36, "dark", sides=14, vary=0)
        m.rod((x * 1.15 - .11, .55, -.2), (x * 1.15 + .11, .55, -.2), .18, "metal", sides=10, vary=0)
    m.rod((-.9, .55, -.2), (.9, .55, -.2), .07, "metal", vary=0)
    m.box((0, .9, .55), (1.4, .6, .12), "accent", vary=0)


@model()
def cargo_supply_pickup(m):
    """A loading ramp with its cartons."""
    shed(m, "roof_2", "plaster_2")
    m.box((0, -.6, .1), (2.5, .95, 1.2), "stone")
    for x, z, size, yaw in ((-.8, .2, .7, .1), (0, .25, .6, -.2), (.75, .2, .75, .05)):
        carton(m, (x, .35, z), (size, size * .75, size * .8), yaw)
    carton(m, (-.75, .88, .2), (.45, .35, .45), .4)


@model()
def cargo_supply_drop(m):
    """A hut that lives from what is brought up, its table laid for guests."""
    m.box((0, -.6, .4), (2.2, 2.1, 1.3), "wood", "wood_dark", mix=.25)
    m.prism([(-1.4, 1.45), (1.4, 1.45), (0, 2.6)], 1.7, "roof", z=.4)
    m.box((-.5, -.1, -.27), (.6, 1.25, .06), "wood_dark", vary=0)
    m.box((.5, .6, -.27), (.6, .5, .06), "window", vary=0)
    m.box((.5, .5, -.33), (.7, .12, .14), "flower", vary=.3)


@model()
def cargo_pickup_pickup(m):
    """A breakdown: a jack, a warning triangle, a tool box."""
    m.box((-.9, -.3, .3), (.7, .65, .45), "accent", vary=0)
    m.box((-.9, .35, .3), (.3, .08, .1), "dark", vary=0)
    for a, b in (((.3, .1), (1.2, .1)), ((1.2, .1), (.75, .9)), ((.75, .9), (.3, .1))):
        m.beam((*a, .2), (*b, .2), .12, "accent", vary=0)
    tyre(m, (-.1, 0, .5), .32)
    board(m, -.2, "accent")


@model()
def cargo_pickup_drop(m):
    """A workshop with a crane that lifts cars."""
    shed(m, "machine", "plaster_3")
    m.box((-.9, -.6, -.7), (.18, 3.3, .18), "sign", vary=0)
    m.beam((-.9, 2.65, -.7), (.6, 2.65, -.7), .16, "sign", vary=0)
    m.beam((-.9, 1.9, -.7), (-.2, 2.6, -.7), .09, "sign", vary=0)
    m.rod((.5, 2.6, -.7), (.5, 1.7, -.7), .02, "dark", vary=0)
    m.rod((.5, 1.6, -.74), (.5, 1.6, -.66), .12, "metal", sides=8, vary=0)


def sheaf(m, x, z, height=1.1):
    for turn in turns(9):
        foot = (x + .22 * math.cos(turn), -.2, z + .22 * math.sin(turn))
        neck = (x + .08 * math.cos(turn), height * .55, z + .08 * math.sin(turn))
        tip = (x + .3 * math.cos(turn), height, z + .3 * math.sin(turn))
        m.rod(foot, neck, .05, "hay", sides=4)
        m.rod(neck, tip, .04, "hay", "gold", sides=4, mix=.5, end_radius=.08)
    m.rod((x, height * .5, z), (x, height * .6, z), .15, "wood_dark", sides=8, vary=0)


@model()
def cargo_wheat_pickup(m):
    """Sheaves on a harvested field."""
    for x, z in ((-1.2, .2), (-.4, .6), (.4, .2), (1.2, .6)):
        sheaf(m, x, z)
    board(m, 0, "gold")


@model()
def cargo_wheat_drop(m):
    """A small windmill."""
    m.turned([(1, -.6), (.72, 2), (.78, 2.05)], 10, "plaster", "stone", mix=.1, centre=(0, 0, .4))
    m.turned([(.85, 2.05), (.05, 2.9)], 10, "roof", centre=(0, 0, .4))
    m.box((0, -.2, -.5), (.5, 1.1, .2), "wood_dark", vary=0)
    m.rod((0, 2, -.55), (0, 2, .2), .09, "wood_dark")
    for turn in turns(4):
        along = (math.cos(turn + .5), math.sin(turn + .5))
        across = (-along[1], along[0])
        m.beam((0, 2, -.52), (1.25 * along[0], 2 + 1.25 * along[1], -.52), .06, "wood")
        sail = [(a * along[0] + b * across[0], 2 + a * along[1] + b * across[1]) for a, b in ((.25, 0), (1.25, 0), (1.25, .3), (.25, .3))]
        for z in (-.53, -.51):
            m.plate(sail, z, "white", vary=0)


@model()
def cargo_boat_pickup(m):
    """A boatyard: a keel with its ribs on trestles."""
    for x in (-.9, .9):
        m.beam((x, -.3, -.1), (x, .5, .3), .1, "wood_dark")
        m.beam((x, -.3, .7), (x, .5, .3), .1, "wood_dark")
    m.beam((-1.4, .55, .3), (1.4, .55, .3), .13, "wood")
    for k in range(-4, 5):
        reach = .5 * (1 - (k / 5) ** 2) + .05
        for side in (-1, 1):
            m.beam((k * .3, .58, .3), (k * .3, .85, .3 + side * reach * .8), .06, "hay")
            m.beam((k * .3, .85, .3 + side * reach * .8), (k * .3, 1.2, .3 + side * reach), .06, "hay")
    board(m, 1.2, "shutter")


@model()
def cargo_boat_drop(m):
    """A landing at a pond."""
    m.turned([(1.7, -.3), (1.7, .1)], 14, "stone", "rock_light", centre=(0, 0, .5), mix=.4)
    m.turned([(1.5, .08), (1.5, .12)], 14, "water", centre=(0, 0, .5), vary=0)
    for k in range(5):
        m.box((-.6, .24, -.9 + k * .3), (.8, .06, .25), "wood", vary=.2)
    for x in (-.95, -.25):
        for z in (-.9, .35):
            m.rod((x, -.3, z), (x, .62, z), .06, "wood_dark")
    m.rod((.7, .1, .5), (.7, 1.6, .5), .03, "wood")
    m.blob((.7, .14, .5), (.5, .16, .28), "accent", wobble=0)
    for z in (.49, .51):
        m.plate([(.74, .45), (1.2, .45), (.74, 1.5)], z, "white", vary=0)


def pump(m, x, slot):
    m.box((x, -.4, 0), (.9, .55, .6), "paving", vary=0)
    m.box((x, .15, 0), (.6, 1.25, .42), slot, vary=0)
    m.box((x, .85, -.2), (.42, .35, .05), "white", vary=0)
    m.rod((x, 1.65, -.05), (x, 1.65, .05), .28, "lamp", sides=14, vary=0)
    m.beam((x + .34, .9, -.1), (x + .34, .35, -.2), .05, "dark", vary=0)


@model()
def cargo_fuel_pickup(m):
    """An old filling station."""
    for x, slot in ((-.8, "accent"), (.4, "shutter")):
        pump(m, x, slot)
    drum(m, (1.25, 0, .2))


@model()
def cargo_fuel_drop(m):
    """A generator that keeps the lights on."""
    m.box((0, -.4, .4), (2, .6, 1), "stone")
    m.box((0, .2, .4), (1.7, .9, .8), "machine", vary=.05)
    for k in range(5):
        m.box((-.5 + k * .16, .4, -.02), (.07, .5, .05), "dark", vary=0)
    m.rod((.6, 1, .4), (.6, 1.8, .4), .09, "metal")
    m.box((1.25, -.5, .4), (.1, 3, .1), "wood_dark")
    m.blob((1.25, 2.55, .3), (.16, .2, .16), "lamp", wobble=0)
    drum(m, (-1.3, 0, .2), "accent")
