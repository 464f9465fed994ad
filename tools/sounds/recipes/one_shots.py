"""What the car does once: it starts, changes gear, is knocked about. `force` is 0 (soft) to 2 (hard)."""
from functools import partial

import numpy as np

from dsp.grains import bubble, burst, metal, mix, ring, thump
from dsp.loudness import set_loudness
from dsp.signals import RATE, fade_ends, rng_for, time_axis, trim_tail
from sound_table import ONE_SHOTS


def gear_change(rng, hz):
    """The lever's click, the gear going in, and a smaller knock after it."""
    return mix(.30,
               (0, .5, ring(1750 + 6 * hz, .006)),
               (.012, 1, thump(hz, .028)), (.012, .35, burst(rng, .1, 500, 2600, .012)),
               (.075, .5, thump(hz * 1.5, .02)), (.075, .25, ring(2300, .005)))


def engine_start(rng):
    """The starter turns, then the first ignitions come faster and faster."""
    t = time_axis(1.15)
    turn = 1 - .42 * np.maximum(0, np.cos(2 * np.pi * 8.5 * t)) ** 2       # every compression slows the starter
    phase = 2 * np.pi * np.cumsum(215 * turn) / RATE
    starter = (np.sin(phase) + .7 * np.sin(2 * phase) + .5 * np.sin(5 * phase) + .25 * np.sin(9 * phase)) * turn
    out = mix(1.75, (0, .35, starter * np.minimum(1, t / .02) * np.minimum(1, (1.15 - t) / .06)), (0, .3, ring(900, .008)))
    for i, moment in enumerate(np.cumsum([.95, .12, .09, .07, .06, .055, .05, .05, .05, .05, .05])):
        if moment < 1.65:
            out += mix(1.75, (moment, .9 * min(1, .5 + i * .12), thump(78, .03)), (moment, .3, burst(rng, .06, 200, 1500, .015)))
    return out


def bump(rng, force):
    return mix(.35 + .12 * force,
               (0, 1, thump(92 - 9 * force, .035 + .012 * force)),
               (0, .3 + .12 * force, burst(rng, .2, 180, 900 + 700 * force, .018 + .008 * force)),
               (.055, .3 + .1 * force, thump(150, .025)),
               (.02, .05 + .13 * force, metal(rng, 12, 500, 2800, .05)))


def crash(rng, force):
    impact = [(0, 1, thump(84 - 10 * force, .05 + .03 * force)),
              (0, .7 + .2 * force, burst(rng, .5, 250, 3000 + 1500 * force, .03 + .025 * force)),
              (.004, .45 + .2 * force, metal(rng, 30 + 20 * force, 320, 5200, .10 + .07 * force))]
    falling_bits = [(rng.uniform(.08, .35 + .3 * force), .12 + .05 * force, metal(rng, 5, 900, 6000, .03)) for _ in range(4 + 9 * force)]
    return np.tanh(mix(.6 + .4 * force, *impact, *falling_bits) * (1 + .4 * force))


def exhaust_pops(rng, count, hz):
    def pop():
        return mix(.16, (0, 1, thump(hz, .016)), (0, .9, burst(rng, .12, 300, 2600, .008)))

    return np.tanh(mix(.5, *[(i * .055 * (1 + .3 * rng.random()), .9 ** i, pop()) for i in range(count)]) * 1.4)


def tyre_burst(rng):
    bang = (0, 1.2, thump(95, .05)), (0, 1.4, burst(rng, .2, 200, 5000, .02))
    hiss = (.03, .45, burst(rng, .8, 800, 5000, .16))
    return np.tanh(mix(.9, *bang, hiss))


def tyre_inflate(rng):
    """Air rushes in, higher and higher as the tyre fills."""
    t = time_axis(.9)
    air = burst(rng, .9, 900, 5200, .5) * np.minimum(1, t / .08) * np.minimum(1, (.9 - t) / .05)
    return mix(1, (0, .8, air * (.6 + .4 * np.sin(2 * np.pi * (14 + 10 * t) * t))), (.88, .7, ring(1500, .006)))


def indicator(rng):
    """The relay closes, and its spring answers."""
    return mix(.12, (0, 1, ring(2300, .003)), (0, .5, thump(420, .006)), (.018, .3, ring(3400, .002)), (0, .2, burst(rng, .03, 1500, 6000, .003)))


def valve(rng, hz):
    return mix(.08, (0, 1, ring(hz, .0025)), (0, .3, burst(rng, .03, 1200, 5000, .003)), (0, .3, thump(310, .004)))


def splash(rng):
    parts = [(0, .8, burst(rng, .8, 250, 4500, .14)), (0, .6, thump(110, .05))]
    parts += [(rng.uniform(.03, .55), .3, bubble(np.exp(rng.uniform(6.2, 7.9)), .03, .6)) for _ in range(40)]
    return mix(.9, *parts)


RECIPES = {
    "gear_change_1": partial(gear_change, hz=118), "gear_change_2": partial(gear_change, hz=132),
    "gear_change_3": partial(gear_change, hz=106),
    "bump_soft": partial(bump, force=0), "bump_medium": partial(bump, force=1), "bump_hard": partial(bump, force=2),
    "crash_soft": partial(crash, force=0), "crash_medium": partial(crash, force=1), "crash_hard": partial(crash, force=2),
    "pop_1": partial(exhaust_pops, count=1, hz=127), "pop_2": partial(exhaust_pops, count=2, hz=119),
    "pop_3": partial(exhaust_pops, count=3, hz=111), "pop_4": partial(exhaust_pops, count=5, hz=103),
    "engine_start": engine_start, "tyre_burst": tyre_burst, "splash": splash,
    "tyre_inflate": tyre_inflate, "indicator": indicator,
    "valve_1": partial(valve, hz=2150), "valve_2": partial(valve, hz=2400), "valve_3": partial(valve, hz=2020),
}


def one_shot(name):
    x = RECIPES[name](rng_for(name))
    return set_loudness(fade_ends(trim_tail(x), .0003, .02), ONE_SHOTS[name])
