"""Loops under and around the car: tyres on each ground, skids, wind. A recipe may mix in the low `rumble` of a rolling tyre."""
from functools import partial

import numpy as np

from dsp.grains import add_grain, bubble, burst, ring, scatter
from dsp.loudness import set_loudness
from dsp.signals import RATE, between, drift, noise_loop, rng_for, samples, tone_loop, unit_power
from sound_table import SURFACES, SURFACE_LUFS


def dirt(n, rng, rumble):
    stones = scatter(n, rng, 140, lambda: ring(between(rng, 900, 5200), between(rng, .0012, .005), .03))
    thumps = scatter(n, rng, 9, lambda: ring(between(rng, 80, 190), .022))
    sand = 0.8 * noise_loop(n, rng, 140, 1700, -4) * drift(n, rng, 9, .6, 1)
    return sand + 0.55 * unit_power(stones) + 0.35 * unit_power(thumps) + 0.4 * rumble


def grass(n, rng, rumble):
    blades = noise_loop(n, rng, 1500, 7000, -3) * drift(n, rng, 14, .35, 1)
    twigs = scatter(n, rng, 14, lambda: ring(between(rng, 1500, 3800), .0018))
    return 0.6 * blades + 0.5 * noise_loop(n, rng, 180, 900, -4) + 0.12 * unit_power(twigs) + 0.45 * rumble


def snow(n, rng, rumble, deep=False):
    def crumb():
        return burst(rng, .05, between(rng, 500, 1400) * (0.6 if deep else 1), between(rng, 1800, 4200), between(rng, .006, .016))

    crunch = scatter(n, rng, 60 if deep else 85, crumb)
    creak = np.sin(tone_loop(n, rng, 1150, .10, 12)) * drift(n, rng, 11) ** 6
    return unit_power(crunch) + 0.10 * creak + (0.8 if deep else 0.35) * noise_loop(n, rng, 120, 600, -3) + 0.3 * rumble


def mud(n, rng, rumble, deep=False):
    per_second, pitch = (22, 0.6) if deep else (34, 1.3)
    blops = scatter(n, rng, per_second, lambda: bubble(between(rng, 130, 420) * pitch, between(rng, .04, .11), 1.4))
    smack = scatter(n, rng, 12, lambda: burst(rng, .06, 300, between(rng, 900, 2400), .010))
    slush = 0.8 * noise_loop(n, rng, 90, 480 if deep else 1100, -3) * drift(n, rng, 6, .5, 1)
    return slush + 0.75 * unit_power(blops) + 0.45 * unit_power(smack) + 0.3 * rumble


def planks(n, rng, rumble):
    out = np.zeros(n)
    boards = 22                                    # two axles over each board: da-dum, da-dum
    for i in range(boards):
        for axle, force in ((0, 1.0), (0.34, 0.8)):
            for hz, gain in ((128, 1), (205, .8), (372, .6), (610, .4), (1040, .2)):
                hz *= 1 + 0.05 * np.sin(i * 2.4)
                add_grain(out, (i + axle) * n / boards + rng.normal() * 60, ring(hz, 9 / hz) * gain * force * rng.uniform(.7, 1.1))
    hum = noise_loop(n, rng, 250, 1800, -4)
    nails = scatter(n, rng, 30, lambda: ring(between(rng, 1400, 3000), .003))
    return unit_power(out) + 0.22 * hum + 0.10 * unit_power(nails)


def water(n, rng, rumble):
    spray = noise_loop(n, rng, 700, 7500, -3) * drift(n, rng, 8, .45, 1)
    drops = scatter(n, rng, 150, lambda: bubble(between(rng, 500, 2600), between(rng, .012, .04), .6))
    return 0.8 * spray + 0.6 * unit_power(drops) + 0.5 * noise_loop(n, rng, 120, 500, -3) * drift(n, rng, 5, .4, 1)


def skid_asphalt(n, rng, rumble):
    # Rubber sticks and slips a few hundred times a second; two patches never agree on the pitch.
    out = np.zeros(n)
    for hz, gain in ((720, 1), (868, .7), (1015, .35)):
        phase = tone_loop(n, rng, hz, .045, 9)
        out += gain * (np.sin(phase) + .45 * np.sin(2 * phase + 1) + .2 * np.sin(3 * phase)) * drift(n, rng, 22, .35, 1)
    return unit_power(out) + 0.5 * noise_loop(n, rng, 500, 4200, -3) * drift(n, rng, 15, .5, 1)


def skid_gravel(n, rng, rumble):
    stones = scatter(n, rng, 420, lambda: ring(between(rng, 1100, 6000), between(rng, .001, .004), .025))
    return 0.7 * noise_loop(n, rng, 300, 4200, -4) * drift(n, rng, 12, .6, 1) + 0.7 * unit_power(stones) + 0.3 * rumble


def wind(n, rng, rumble):
    parts = [noise_loop(n, rng, hz * .8, hz * 1.25) * drift(n, rng, .9, .15, 1) for hz in (260, 430, 700)]
    return sum(parts) + 0.35 * noise_loop(n, rng, 900, 4500, -4)


def reverse_whine(n, rng, rumble):
    phase = tone_loop(n, rng, 620, .006, 7)
    return np.sin(phase) + .5 * np.sin(2 * phase) + .2 * np.sin(3 * phase) + .25 * noise_loop(n, rng, 300, 2400, -3)


def reverse_beep(n, rng, rumble):
    t = np.arange(n) / RATE
    gate = np.clip((t - .02) / .01, 0, 1) * np.clip((.47 - t) / .02, 0, 1)
    return (np.sin(2 * np.pi * 1046.5 * t) + .12 * np.sin(2 * np.pi * 3139.5 * t)) * gate


def flat_tyre(n, rng, rumble):
    out, flaps = np.zeros(n), 11
    for i in range(flaps):
        add_grain(out, i * n / flaps, ring(92, .03, .15) + 0.6 * ring(148, .02, .15))
        add_grain(out, i * n / flaps, 0.35 * burst(rng, .06, 350, 1700, .014))
    return unit_power(out) + 0.15 * noise_loop(n, rng, 200, 1200, -4)


RECIPES = {
    "dirt": dirt, "grass": grass, "snow": snow, "snow_block": partial(snow, deep=True), "mud": mud,
    "mud_block": partial(mud, deep=True), "planks": planks, "water": water, "skid_asphalt": skid_asphalt,
    "skid_gravel": skid_gravel, "wind": wind, "reverse_whine": reverse_whine, "reverse_beep": reverse_beep, "flat_tyre": flat_tyre,
}

DEEP = ("mud_block", "snow_block")


def surface(name):
    n, rng = samples(SURFACES[name]), rng_for(name)
    rumble = noise_loop(n, rng, 55, 170, -2)
    x = RECIPES[name](n, rng, rumble)
    if name in DEEP:                               # one plop that towers over the others would count the rounds
        top = 4 * x.std()
        x = top * np.tanh(x / top)
    return set_loudness(x, SURFACE_LUFS, loop=True)
