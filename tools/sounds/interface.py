"""Interface sounds: short scores for three soft instruments in one small room.

Rows of the table name notes of the C five-tone scale, so two sounds that fall on top of
one another are always a chord and never a clash.
"""
import numpy as np
from dsp import *
from effects import burst, mix, metal, samples, thump
from sound_table import INTERFACE

STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}


def pitch(note):
    return 440 * 2 ** ((STEPS[note[0]] + 12 * int(note[1:]) - 57) / 12)


def partials(hz, table, length=1.0):
    """Sum of dying tones; high notes die sooner, as on a real bar."""
    scale = (523 / hz) ** 0.55 * length
    seconds = max(t[2] for t in table) * scale * 7
    out = np.zeros(samples(seconds))
    for ratio, gain, decay in table:
        if hz * ratio < 15000:
            out += gain * ring(hz * ratio, decay * scale, seconds)
    attack = samples(.0012)
    out[:attack] *= np.linspace(0, 1, attack)
    return out


def wood(hz, length=1.0):
    return partials(hz, [(1, 1, .085), (3.93, .22, .022), (9.2, .05, .008)], length)


def glass(hz, length=1.0):
    return partials(hz, [(1, .9, .20), (2.0, .16, .12), (3.01, .10, .06), (5.4, .05, .03)], length)


def thud(hz, length=1.0):
    return partials(hz, [(1, 1, .035), (2.3, .35, .015), (5.1, .12, .005)], length)


def bass(hz, length=1.0):
    t = np.arange(samples(.9)) / RATE
    return (np.sin(2 * np.pi * hz * t) + .35 * np.sin(4 * np.pi * hz * t) + .15 * np.sin(6 * np.pi * hz * t)) * np.exp(-t / .28) * np.minimum(1, t / .004)


def pad(hz, length=1.0):
    t = np.arange(samples(1.9)) / RATE
    swell = np.minimum(1, t / .10) * np.exp(-np.maximum(0, t - .5) / .38)
    return .45 * sum(np.sin(2 * np.pi * hz * k * detune * t + k) / k ** 1.8 for k in (1, 2, 3, 4) for detune in (.9985, 1.0015)) * swell


INSTRUMENTS = dict(wood=wood, glass=glass, thud=thud, bass=bass, pad=pad)


def click(high, low):
    """A small ratchet tooth."""
    return ring(high, .004, .04) + .5 * ring(low, .006, .04)


def sweep(rng, seconds, low, high, shape):
    """Moving air: noise whose band slides from low to high."""
    n = samples(seconds)
    u = np.linspace(0, 1, n)
    layers = [noise_loop(n, rng, hz * .8, hz * 1.25) * np.exp(-((u - i / 5) / .22) ** 2) for i, hz in enumerate(np.geomspace(low, high, 6))]
    return sum(layers) * shape(u)


def extra(kind, rng):
    if kind == "paper":
        return .35 * sweep(rng, .12, 1600, 5200, lambda u: np.sin(np.pi * u) ** 1.5)
    if kind == "cloth":
        return .14 * sweep(rng, .14, 900, 2600, lambda u: np.sin(np.pi * u) ** 2)
    if kind == "swish":
        return .45 * sweep(rng, .34, 350, 2800, lambda u: np.sin(np.pi * u ** .8) ** 2)
    if kind == "ratchet":
        return mix(.30, *[(i * .042, .5 + .07 * i, click(1900 + 90 * i, 820)) for i in range(6)])
    if kind == "ratchet_short":
        return mix(.14, *[(i * .036, .6, click(2000 + 120 * i, 860)) for i in range(3)])
    if kind == "latch":
        return mix(.12, (0, .5, ring(1450, .006)), (.028, .8, thump(170, .014)), (.028, .35, metal(rng, 6, 900, 3200, .02)))
    if kind == "whirr":
        t = np.arange(samples(.30)) / RATE
        return .35 * np.sin(2 * np.pi * (260 * t + 240 * t ** 2)) * np.sin(np.pi * t / .30) * (1 + .3 * np.sin(2 * np.pi * 1040 * t))
    if kind == "shake":
        return mix(.24, *[(i * .06, .5, burst(rng, .03, 1800, 5200, .006) * .5 + ring(2600, .004, .03)) for i in range(4)])
    if kind == "spray":
        t = np.arange(samples(.42)) / RATE
        return .5 * noise_loop(len(t), rng, 2300, 8500, -2) * np.minimum(1, t / .03) * np.clip((.42 - t) / .12, 0, 1)
    if kind == "sigh":
        return .16 * sweep(rng, .45, 2600, 600, lambda u: np.sin(np.pi * u ** .5) ** 2)
    raise KeyError(kind)


def room():
    """One room for the whole family."""
    rng = rng_for("room")
    t = np.arange(samples(.45)) / RATE
    tail = signal.lfilter([.35], [1, -.65], rng.normal(size=len(t))) * np.exp(-t / .075)
    tail[: samples(.006)] = 0
    return tail / np.sqrt(np.sum(tail ** 2))


ROOM = room()


def interface_sound(name):
    row = INTERFACE[name]
    rng, step = rng_for(name), row.get("step", 1.0)
    parts = [(start, 1.0, extra(kind, rng)) for start, kind in row.get("noise", [])]
    for event in row["score"].split():
        beat, what = event.split(":")
        notes, instrument = what.split("*")
        instrument, _, gain = instrument.partition("@")
        for i, note in enumerate(notes.split("+")):
            parts.append((float(beat) * step + i * .004, float(gain or 1) / np.sqrt(len(notes.split("+"))),
                          INSTRUMENTS[instrument](pitch(note), row.get("short", 1.0))))
    end = max(start + len(x) / RATE for start, _, x in parts) + .25
    dry = mix(end, *parts)
    wet = signal.fftconvolve(dry, ROOM)[: len(dry)]
    x = dry + .16 * wet
    return level(fade_ends(trim_tail(x), 0, .02), row["lufs"])
