"""Scenes of the wide road."""
from layout import FACING
from .parts import finish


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


def race_finish(site, x):
    finish(site, x)
    crowd(site, x, 5)
    site.put("flag_line", x + 4, site.half + 5.6, 0, 1.2, room=3)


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
