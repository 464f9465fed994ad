"""Tyres, wind, knocks and places. Loops are circular, one-shots begin and end at zero."""
import numpy as np
from dsp import *
from sound_table import *


def samples(seconds):
    return int(seconds * RATE)


def burst(rng, seconds, low, high, decay):
    """A short puff of coloured noise."""
    n = samples(seconds)
    return noise_loop(n, rng, low, high) * np.exp(-np.arange(n) / RATE / decay)


def bubble(hz, seconds, rise=1.0):
    """A gas bubble in liquid: a tone that rises while it dies away."""
    t = np.arange(samples(seconds)) / RATE
    return np.sin(2 * np.pi * hz * (t + rise * t ** 2 / (2 * seconds))) * np.exp(-t / seconds * 5) * np.minimum(1, t / 0.002)


def scatter(n, rng, per_second, make):
    """Grains at random moments; loudness varies as it does in nature, few big and many small."""
    out = np.zeros(n)
    for _ in range(int(per_second * n / RATE)):
        add_grain(out, rng.integers(n), make() * np.exp(rng.normal() * 0.45))
    return out


def tone_loop(n, rng, hz, bend, jitter_hz):
    """A tone whose pitch wanders and still closes on itself."""
    speed = hz * (1 + bend * (drift(n, rng, jitter_hz) - 0.5) * 2)
    turns = np.cumsum(speed) / RATE
    turns *= round(turns[-1]) / turns[-1]
    return 2 * np.pi * turns


# --- loops under and around the car ---------------------------------------------------------

def surface(name):
    n, rng = samples(SURFACES[name]), rng_for(name)
    rumble = noise_loop(n, rng, 55, 170, -2)
    pick = lambda low, high: np.exp(rng.uniform(np.log(low), np.log(high)))
    if name == "dirt":
        stones = scatter(n, rng, 140, lambda: ring(pick(900, 5200), pick(.0012, .005), .03))
        thumps = scatter(n, rng, 9, lambda: ring(pick(80, 190), .022))
        return 0.8 * noise_loop(n, rng, 140, 1700, -4) * drift(n, rng, 9, .6, 1) + 0.55 * unit(stones) + 0.35 * unit(thumps) + 0.4 * rumble
    if name == "grass":
        blades = noise_loop(n, rng, 1500, 7000, -3) * drift(n, rng, 14, .35, 1)
        twigs = scatter(n, rng, 14, lambda: ring(pick(1500, 3800), .0018))
        return 0.6 * blades + 0.5 * noise_loop(n, rng, 180, 900, -4) + 0.12 * unit(twigs) + 0.45 * rumble
    if name in ("snow", "snow_block"):
        deep = name == "snow_block"
        crunch = scatter(n, rng, 60 if deep else 85,
                lambda: burst(rng, .05, pick(500, 1400) * (0.6 if deep else 1), pick(1800, 4200), pick(.006, .016)))
        creak = np.sin(tone_loop(n, rng, 1150, .10, 12)) * drift(n, rng, 11) ** 6
        return unit(crunch) + 0.10 * creak + (0.8 if deep else 0.35) * noise_loop(n, rng, 120, 600, -3) + 0.3 * rumble
    if name in ("mud", "mud_block"):
        deep = name == "mud_block"
        blops = scatter(n, rng, 22 if deep else 34, lambda: bubble(pick(130, 420) * (0.6 if deep else 1.3), pick(.04, .11), 1.4))
        smack = scatter(n, rng, 12, lambda: burst(rng, .06, 300, pick(900, 2400), .010))
        return 0.8 * noise_loop(n, rng, 90, 480 if deep else 1100, -3) * drift(n, rng, 6, .5,
                1) + 0.75 * unit(blops) + 0.45 * unit(smack) + 0.3 * rumble
    if name == "planks":
        out = np.zeros(n)
        boards = 22                                    # two axles over each board: da-dum, da-dum
        for i in range(boards):
            for axle, force in ((0, 1.0), (0.34, 0.8)):
                for hz, gain in ((128, 1), (205, .8), (372, .6), (610, .4), (1040, .2)):
                    hz *= 1 + 0.05 * np.sin(i * 2.4)
                    add_grain(out, (i + axle) * n / boards + rng.normal() * 60, ring(hz, 9 / hz) * gain * force * rng.uniform(.7, 1.1))
        return unit(out) + 0.22 * noise_loop(n, rng, 250, 1800, -4) + 0.10 * unit(scatter(n, rng, 30, lambda: ring(pick(1400, 3000), .003)))
    if name == "water":
        spray = noise_loop(n, rng, 700, 7500, -3) * drift(n, rng, 8, .45, 1)
        drops = scatter(n, rng, 150, lambda: bubble(pick(500, 2600), pick(.012, .04), .6))
        return 0.8 * spray + 0.6 * unit(drops) + 0.5 * noise_loop(n, rng, 120, 500, -3) * drift(n, rng, 5, .4, 1)
    if name == "skid_asphalt":
        # Rubber sticks and slips a few hundred times a second; two patches never agree on the pitch.
        out = np.zeros(n)
        for hz, gain in ((720, 1), (868, .7), (1015, .35)):
            phase = tone_loop(n, rng, hz, .045, 9)
            out += gain * (np.sin(phase) + .45 * np.sin(2 * phase + 1) + .2 * np.sin(3 * phase)) * drift(n, rng, 22, .35, 1)
        return unit(out) + 0.5 * noise_loop(n, rng, 500, 4200, -3) * drift(n, rng, 15, .5, 1)
    if name == "skid_gravel":
        stones = scatter(n, rng, 420, lambda: ring(pick(1100, 6000), pick(.001, .004), .025))
        return 0.7 * noise_loop(n, rng, 300, 4200, -4) * drift(n, rng, 12, .6, 1) + 0.7 * unit(stones) + 0.3 * rumble
    if name == "wind":
        parts = [noise_loop(n, rng, hz * .8, hz * 1.25) * drift(n, rng, .9, .15, 1) for hz in (260, 430, 700)]
        return sum(parts) + 0.35 * noise_loop(n, rng, 900, 4500, -4)
    if name == "reverse_whine":
        phase = tone_loop(n, rng, 620, .006, 7)
        return np.sin(phase) + .5 * np.sin(2 * phase) + .2 * np.sin(3 * phase) + .25 * noise_loop(n, rng, 300, 2400, -3)
    if name == "reverse_beep":
        t = np.arange(n) / RATE
        gate = np.clip((t - .02) / .01, 0, 1) * np.clip((.47 - t) / .02, 0, 1)
        return (np.sin(2 * np.pi * 1046.5 * t) + .12 * np.sin(2 * np.pi * 3139.5 * t)) * gate
    if name == "flat_tyre":
        out, flaps = np.zeros(n), 11
        for i in range(flaps):
            add_grain(out, i * n / flaps, ring(92, .03, .15) + 0.6 * ring(148, .02, .15))
            add_grain(out, i * n / flaps, 0.35 * burst(rng, .06, 350, 1700, .014))
        return unit(out) + 0.15 * noise_loop(n, rng, 200, 1200, -4)
    raise KeyError(name)


# --- one-shots --------------------------------------------------------------------------------

def mix(seconds, *parts):
    """Parts are (start, gain, samples)."""
    out = np.zeros(samples(seconds))
    for start, gain, x in parts:
        at = samples(start)
        x = x[: len(out) - at]
        out[at:at + len(x)] += gain * x
    return out


def thump(hz, decay):
    """A struck body: the pitch falls a little while it dies."""
    t = np.arange(samples(decay * 6)) / RATE
    return np.sin(2 * np.pi * hz * (t + .35 * decay * (1 - np.exp(-t / decay * 3)))) * np.exp(-t / decay)


def metal(rng, partials, low, high, decay):
    out = np.zeros(samples(decay * 5))
    for _ in range(partials):
        hz = np.exp(rng.uniform(np.log(low), np.log(high)))
        grain = ring(hz, decay * (low / hz) ** .5 * rng.uniform(.5, 1.2), decay * 5, rng.uniform(0, 6))
        out += grain * rng.uniform(.3, 1)
    return out / np.sqrt(partials)


def one_shot(name):
    rng = rng_for(name)
    kind, _, variant = name.rpartition("_")
    if kind == "gear_change":
        low = {"1": 118, "2": 132, "3": 106}[variant]
        return mix(.30, (0, .5, ring(1750 + 6 * low, .006)), (.012, 1, thump(low, .028)), (.012, .35, burst(rng, .1, 500, 2600, .012)),
                   (.075, .5, thump(low * 1.5, .02)), (.075, .25, ring(2300, .005)))
    if name == "engine_start":
        n = samples(1.15)
        t = np.arange(n) / RATE
        turn = 1 - .42 * np.maximum(0, np.cos(2 * np.pi * 8.5 * t)) ** 2       # every compression slows the starter
        phase = 2 * np.pi * np.cumsum(215 * turn) / RATE
        starter = (np.sin(phase) + .7 * np.sin(2 * phase) + .5 * np.sin(5 * phase) + .25 * np.sin(9 * phase)) * turn
        out = mix(1.75, (0, .35, starter * np.minimum(1, t / .02) * np.minimum(1, (1.15 - t) / .06)), (0, .3, ring(900, .008)))
        for i, moment in enumerate(np.cumsum([.95, .12, .09, .07, .06, .055, .05, .05, .05, .05, .05])):
            if moment < 1.65:
                out += mix(1.75, (moment, .9 * min(1, .5 + i * .12), thump(78, .03)), (moment, .3, burst(rng, .06, 200, 1500, .015)))
        return out
    if kind == "bump":
        k = {"soft": 0, "medium": 1, "hard": 2}[variant]
        return mix(.35 + .12 * k, (0, 1, thump(92 - 9 * k, .035 + .012 * k)),
                (0, .3 + .12 * k, burst(rng, .2, 180, 900 + 700 * k, .018 + .008 * k)),
                   (.055, .3 + .1 * k, thump(150, .025)), (.02, .05 + .13 * k, metal(rng, 12, 500, 2800, .05)))
    if kind == "crash":
        k = {"soft": 0, "medium": 1, "hard": 2}[variant]
        parts = [(0, 1, thump(84 - 10 * k, .05 + .03 * k)), (0, .7 + .2 * k, burst(rng, .5, 250, 3000 + 1500 * k, .03 + .025 * k)),
                 (.004, .45 + .2 * k, metal(rng, 30 + 20 * k, 320, 5200, .10 + .07 * k))]
        for _ in range(4 + 9 * k):                                              # bits that fall afterwards
            parts.append((rng.uniform(.08, .35 + .3 * k), .12 + .05 * k, metal(rng, 5, 900, 6000, .03)))
        return np.tanh(mix(.6 + .4 * k, *parts) * (1 + .4 * k))
    if kind == "pop":
        k = int(variant)
        parts = [(i * .055 * (1 + .3 * rng.random()), .9 ** i,
                mix(.16, (0, 1, thump(135 - 8 * k, .016)), (0, .9, burst(rng, .12, 300, 2600, .008))))
                 for i in range({1: 1, 2: 2, 3: 3, 4: 5}[k])]
        return np.tanh(mix(.5, *parts) * 1.4)
    if name == "tyre_burst":
        return np.tanh(mix(.9, (0, 1.2, thump(95, .05)), (0, 1.4, burst(rng, .2, 200, 5000, .02)),
                (.03, .45, burst(rng, .8, 800, 5000, .16))))
    if name == "splash":
        parts = [(0, .8, burst(rng, .8, 250, 4500, .14)), (0, .6, thump(110, .05))]
        parts += [(rng.uniform(.03, .55), .3, bubble(np.exp(rng.uniform(6.2, 7.9)), .03, .6)) for _ in range(40)]
        return mix(.9, *parts)
    raise KeyError(name)


# --- places -------------------------------------------------------------------------------------

def far_away(x, rng, seconds=1.2, dull=3500):
    """Echoes and lost treble put a sound into the distance; circular, for loops."""
    n = len(x)
    tail = rng.normal(size=samples(seconds)) * np.exp(-np.arange(samples(seconds)) / RATE / (seconds / 5))
    echo = np.fft.irfft(np.fft.rfft(x) * np.fft.rfft(np.pad(tail, (0, n - len(tail)))), n) * .05
    return circular(.5 * x + echo, lambda f: 1 / np.sqrt(1 + (f / dull) ** 4))


def whistle(path, seconds):
    """A bird's note: pitch along the given points (Hz), soft at both ends."""
    n = samples(seconds)
    u = np.linspace(0, 1, n)
    hz = np.exp(np.interp(u, np.linspace(0, 1, len(path)), np.log(path)))
    return np.sin(2 * np.pi * np.cumsum(hz) / RATE) * np.sin(np.pi * u) ** .7


def birds(n, rng):
    out = np.zeros(n)
    def song(start, notes):
        for at, path, seconds, gain in notes:
            add_grain(out, samples(start + at), whistle(path, seconds) * gain)
    for start in (.8, 6.3, 9.6):       # two-note call
        song(start + rng.uniform(0, .5), [(i * .30 + j, path, .13, .8) for i in range(4) for j,
                path in ((0, [4300, 4500]), (.15, [3300, 3250]))])
    for start in (3.2, 11.6):          # falling trill with a flourish
        song(start, [(i * .085, [5200 - 170 * i, 4000 - 130 * i], .06, .5 + .03 * i)
                for i in range(12)] + [(1.08, [2600, 4400, 3100], .22, .9)])
    for start in (5.1, 12.9, 8.2):     # thin far calls
        song(start, [(i * .42, [6300, 5900, 6200], .11, .3) for i in range(3)])
    song(2.0, [(0, [660, 655], .22, .55), (.38, [525, 520], .30, .55), (1.3, [660, 655], .22, .5), (1.68, [525, 520], .30, .5)])   # cuckoo
    return far_away(out, rng, 1.2, 6500)


def crickets(n, rng):
    out = np.zeros(n)
    for hz, rate, gain in ((4150, 1.5, 1), (4480, 1.93, .6)):
        count = round(rate * n / RATE)
        for i in range(count):
            grain = np.concatenate([whistle([hz, hz * 1.01], .022) if k % 2 == 0 else np.zeros(samples(.014)) for k in range(8)])
            add_grain(out, i * n / count + rng.normal() * 500, grain * gain * rng.uniform(.7, 1))
    return out


def owl(n, rng):
    out = np.zeros(n)
    for start, hz, seconds in ((3.0, 470, .55), (4.9, 450, .12), (5.3, 465, .16), (5.5, 475, .7)):
        add_grain(out, samples(start), whistle([hz * .95, hz, hz, hz * .92], seconds))
    return far_away(out, rng, 1.8, 1500)


def frogs(n, rng):
    """A croak is a quick row of knocks in the throat."""
    out = np.zeros(n)
    for hz, knocks, gap in ((620, 9, .021), (890, 6, .016), (1350, 12, .012)):
        for start in rng.uniform(0, n, 9):
            for i in range(knocks):
                add_grain(out, start + samples(i * gap), ring(hz * (1 + .01 * i), .004) * np.sin(np.pi * (i + .5) / knocks))
    return far_away(out, rng, .7, 2800)


def bells(n, rng, strikes, partials, decay):
    """Strikes are (second, Hz), partials (ratio, gain)."""
    out = np.zeros(n)
    for start, hz in strikes:
        for ratio, gain in partials:
            add_grain(out, samples(start), ring(hz * ratio, decay / ratio) * gain)
    return far_away(out, rng, 2.0, 2500)


def wind_chimes(n, rng):
    """In the key of the interface sounds."""
    strikes = ((1.2, 1568), (1.55, 1175), (2.1, 1319), (6.4, 1760), (6.7, 1568), (7.4, 1047), (10.9, 1319), (11.5, 1175))
    return bells(n, rng, strikes, ((1, 1), (2.76, .3)), .5)


def howl(n, rng, voices):
    return sum(noise_loop(n, rng, hz * .93, hz * 1.07) * drift(n, rng, .4) ** 2 * gain for hz, gain in voices)


def traffic(n, rng, passes):
    """The hum of a town, and cars that pass at (second, for seconds)."""
    cars = np.zeros(n)
    for start, seconds in passes:
        m = samples(seconds)
        add_grain(cars, samples(start), noise_loop(m, rng, 300, 1500, -3) * np.sin(np.pi * np.linspace(0, 1, m)) ** 3)
    return noise_loop(n, rng, 60, 320, -3) * drift(n, rng, .3, .6, 1) + .5 * cars


def ambience(name):
    n, rng = samples(AMBIENCE_SECONDS), rng_for(name)
    air = noise_loop(n, rng, 120, 900, -4) * drift(n, rng, .35, .5, 1)
    leaves = lambda: noise_loop(n, rng, 900, 6000, -3) * drift(n, rng, .5, .3, 1)
    night = lambda: unit(far_away(crickets(n, rng), rng, .8, 5000))
    if name == "forest":
        return .45 * air + .35 * leaves() + .85 * unit(birds(n, rng))
    if name == "forest_night":
        return .7 * air + .2 * leaves() + .25 * night() + .3 * unit(owl(n, rng))
    if name == "blossom":
        return .5 * air + .3 * leaves() + .35 * unit(birds(n, rng)) + .4 * unit(wind_chimes(n, rng))
    if name == "blossom_night":
        return .7 * air + .15 * leaves() + .22 * night() + .3 * unit(wind_chimes(n, rng))
    if name == "pasture":
        strikes = ((2.1, 540), (2.75, 540), (3.3, 643), (7.9, 643), (8.5, 540), (9.3, 540), (11.8, 454))
        cows = bells(n, rng, strikes, ((1, 1), (1.52, .7), (2.41, .5), (3.3, .25)), .16)
        return unit(air) + .4 * howl(n, rng, ((310, 1), (465, .7))) + .3 * leaves() + .3 * unit(cows)
    if name == "snow_wind":
        return unit(air) + 1.1 * howl(n, rng, ((350, 1), (520, .8), (780, .5))) + .3 * leaves()
    if name == "snow_night":
        return unit(air) + .8 * howl(n, rng, ((240, 1), (370, .6))) + .12 * leaves() + .3 * unit(owl(n, rng))
    if name == "desert":
        sand = noise_loop(n, rng, 2500, 8000, -2) * drift(n, rng, .45, .05, 1) ** 2
        return unit(air) + .36 * sand + .22 * noise_loop(n, rng, 400, 700) * drift(n, rng, .3) ** 2
    if name == "desert_night":
        return unit(air) + .3 * howl(n, rng, ((280, 1),)) + .25 * night()
    if name == "marsh":
        return .6 * unit(ambience("rain")) + .3 * air + .5 * unit(frogs(n, rng))
    if name == "rain":
        drops = scatter(n, rng, 420, lambda: ring(np.exp(rng.uniform(7.5, 9)), .0012, .01))
        near = scatter(n, rng, 9, lambda: bubble(np.exp(rng.uniform(6.3, 7.5)), .03, .5))
        return noise_loop(n, rng, 700, 9000, -3) + .35 * noise_loop(n, rng, 150, 700, -3) + .6 * unit(drops) + .25 * unit(near)
    if name == "city":
        passes = ((0, 3), (1.8, 2.6), (4, 3.5), (6.5, 2.2), (8, 3), (10.6, 3.8))
        return traffic(n, rng, passes) + .4 * air + .12 * unit(birds(n, rng))
    if name == "city_night":
        return traffic(n, rng, ((1, 4.5), (6.2, 3.6), (9.5, 4.2))) + .22 * night() + .2 * air
    if name == "brook":
        small = scatter(n, rng, 190, lambda: bubble(np.exp(rng.uniform(6.5, 7.9)), np.exp(rng.uniform(-4.2, -3.2)), .5))
        large = scatter(n, rng, 26, lambda: bubble(np.exp(rng.uniform(5.7, 6.5)), .07, .7))
        return unit(small) + .6 * unit(large) + .55 * noise_loop(n, rng, 400, 5000, -4) * drift(n, rng, .8, .6, 1)
    raise KeyError(name)


def all_effects():
    """(folder, name, samples, loops) of everything in this file."""
    for name in SURFACES:
        yield "surfaces", name, level(surface(name), SURFACE_LUFS, loop=True), True
    for name, lufs in ONE_SHOTS.items():
        yield "car", name, level(fade_ends(trim_tail(one_shot(name)), .0003, .02), lufs), False
    for name in AMBIENCES:
        yield "ambience", name, level(ambience(name), AMBIENCE_LUFS, loop=True), True
