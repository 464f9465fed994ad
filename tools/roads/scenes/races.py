"""Scenes of the wide road."""
import numpy as np

from layout import FACING
from .parts import fence, finish


def crowd(site, x, count):
    """People under tents, from a few metres before x on."""
    half = site.half
    for k in range(count):
        site.put("spectators", x - 5 + 6 * k, half + 3.2, room=3)
        site.put("tent", x - 3 + 7.5 * k, half + 7.5, .1, 1.1, room=4)
    site.put("flag_line", x + 16, half + 5, 0, 1.2, room=3)


def race_start(site, x):
    finish(site, x)
    crowd(site, x, 4)


def village_start(site, x):
    """The whole village has come out of its houses."""
    half = site.half
    finish(site, x)
    for k, dx in enumerate((-9, 0, 9, 18, 27.5)):
        site.put("house", x + dx, half + (8.8, 9.6)[k % 2], .1, .82, up=.1, room=7, choice=k)
    for dx in (-4.5, 4.5, 12.5, 21):
        site.put("spectators", x + dx, half + 3, room=3)
    for dx in (-5, 9, 16.5, 25):
        site.put("flag_line", x + dx, half + 5, room=2)
    for k, dx in enumerate((28, 37)):
        site.put("yard", x + dx, half + 4, .5, room=4, choice=k)


def paddock(site, x):
    """Those who drive next wait under awnings, and their mechanics have no time to look."""
    half = site.half
    finish(site, x)
    for k, dx in enumerate((-4.5, 5, 14.5, 24)):
        site.put("tent", x + dx, half + 4.7, .1, 1.25, room=4)
        site.put("racer", x + dx + .2, half + 4.2, -.5, .95, room=0, choice=k)
        site.put("tyres", x + dx + 3, half + 3.4, room=1)
        site.put("walkers", x + dx - 2.9, half + 2.7, FACING, room=1.5)
        site.light(x + dx, half + 2.4, 2)
    for dx in (0, 19.5, 32):
        site.put("camper", x + dx, half + 10, .2, 1, room=6)
    for dx in (9.5, 29):
        site.put("flag_line", x + dx, half + 7.2, room=2)


def stadium(site, x):
    """The big races start between stands full of people."""
    half = site.half
    finish(site, x)
    for dx in (-2, 8.2, 18.4):
        site.put("grandstand", x + dx, half + 4.3, 0, .95, room=7.5)
        site.put("chequered_flag", x + dx + 5.1, half + 2.8, FACING, 1.2, room=1)
        site.light(x + dx, half + 2, 2.5)
    site.put("balloon", x + 29, half + 7.5, 0, 1, room=5)
    site.put("racer", x + 30, half + 2.9, -.4, room=3)
    for dx in (36, 41):
        site.put("spectators", x + dx, half + 3.4, room=3)


def race_finish(site, x):
    finish(site, x)
    crowd(site, x, 5)
    site.put("flag_line", x + 4, site.half + 5.6, 0, 1.2, room=3)


def podium_finish(site, x):
    """Where the winner's car comes to rest, the steps already wait for him."""
    half = site.half
    finish(site, x)
    for dx in (-6.5, 4.5):
        site.put("grandstand", x + dx, half + 4.3, 0, .95, room=7.5)
        site.light(x + dx, half + 2, 2.5)
    site.put("podium", x + 18, half + 3.6, .35, 1.1, room=6)
    site.light(x + 16, half + 2, 2.6)
    site.put("grandstand", x + 27, half + 4.6, 0, .95, room=7.5)
    for dx in (11.5, 22):
        site.put("flag_line", x + dx, half + 7.4, 0, 1.1, room=2)
    for dx in (34, 41):
        site.put("spectators", x + dx, half + 3.4, room=3)


def balloon_finish(site, x):
    """Balloons rise to greet the winner."""
    half = site.half
    finish(site, x)
    for k, (dx, beside) in enumerate(((-8, 6.5), (-.5, 9.5), (7, 6), (14.5, 9), (21.5, 5.6), (29, 8.6), (37, 6))):
        site.put("balloon", x + dx, half + beside, .4 * k, (1, .9)[k % 2], room=4.5, choice=k)
    for dx in (-5, 3.5, 10.5, 18, 25.5, 33):
        site.put("spectators", x + dx, half + 3, room=3)


def fair_finish(site, x):
    """After the race there is a fair."""
    half = site.half
    finish(site, x)
    site.put_landmark(x + 2.5, half + 8.5, choice=2)
    site.put_landmark(x + 22, half + 8.5, choice=0)
    for k, dx in enumerate((-6.5, 7.5, 14, 28)):
        site.put(("stall_a", "stall_b")[k % 2], x + dx, half + 4.6, .4, room=4)
        site.light(x + dx - 1, half + 2.5, 2)
    for dx in (-2, 10.8, 18.3, 33):
        site.put("spectators", x + dx, half + 3.1, room=3)
    for dx in (-9, 11, 29):
        site.put("lantern_line", x + dx, half + 6.8, 0, 1.1, room=2)


def banners(site, x):
    site.put("chequered_flag", x, site.half + .6, FACING, room=2)
    site.put("spectators", x + 6, site.half + 5.2, room=3)
    site.put("flag_line", x - 8, site.half + 6, 0, 1.1, room=3)


def wall_flags(site, x):
    """Nobody can stand on the rock."""
    for dx in (-24, -8, 8, 24):
        site.put("chequered_flag", x + dx, site.half + .6, FACING, room=2)
        site.lay("flag_line", x + dx + 8, site.half + .6, up=.3)


def tents(site, x):
    half = site.half
    for k in range(5):
        site.put("tent", x - 16 + 8 * k, half + 8 + 2 * (k % 2), .1 * k, 1.15, room=4)
        site.put("spectators", x - 13 + 8 * k, half + 3.4, room=3)


def amphitheatre(site, x):
    """People stand on the terraces, one row above the other, and shout the cars up the wall."""
    half = site.half
    for row, beside in enumerate((3.1, 6.4, 9.7)):
        for dx in np.arange(-28 + 3.2 * row, 30, 9.6):
            site.put("fans", x + dx, half + beside, room=5)
        for dx in np.arange(-23 + 3.2 * row, 30, 19.2):
            site.put("flag_line", x + dx, half + beside + .5, 0, .95, room=3)
    for dx in (-31, -12, 8, 27):
        site.put("chequered_flag", x + dx, half + .7, FACING, room=1.5)


def balloon_meadow(site, x):
    half = site.half
    for k, (dx, beside) in enumerate(((-21, 5), (-13, 8.5), (-6, 4.6), (2.5, 8), (10, 5), (18, 8.6), (25, 5))):
        site.put("balloon", x + dx, half + beside, .4 * k, (1, .9)[k % 2], room=4.5, choice=k)
    for dx in (-16.5, -1.5, 14):
        site.put("walkers", x + dx, half + 2.6, FACING, room=2)
    edge = half + 3.3
    fence(site, x - 25, x + 27, edge)
    for dx in range(-25, 28):                                       # or a parasol would stand in it
        site.keep_free(x + dx, edge, .3)
