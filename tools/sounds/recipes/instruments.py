"""The instruments of the interface. Each plays a note of `hz`; `length` shortens the struck ones."""
import numpy as np

from dsp.grains import ring
from dsp.signals import samples, time_axis


def partials(hz, table, length=1.0):
    """Sum of dying tones, each (ratio, gain, decay); high notes die sooner, as on a real bar."""
    scale = (523 / hz) ** 0.55 * length
    seconds = max(decay for _, _, decay in table) * scale * 7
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


def coin(hz, length=1.0):
    """A small disc: its tones agree with no scale, and the upper ones ring as long as the lowest."""
    return partials(hz, [(1, .8, .13), (1.51, .7, .12), (2.13, .5, .09), (2.87, .25, .05)], length)


def bass(hz, length=1.0):
    t = time_axis(2)
    tone = np.sin(2 * np.pi * hz * t) + .35 * np.sin(4 * np.pi * hz * t) + .15 * np.sin(6 * np.pi * hz * t)
    return tone * np.exp(-t / .28) * np.minimum(1, t / .004)


def pad(hz, length=1.0):
    t = time_axis(1.9)
    swell = np.minimum(1, t / .10) * np.exp(-np.maximum(0, t - .5) / .38)
    return .45 * sum(np.sin(2 * np.pi * hz * k * detune * t + k) / k ** 1.8 for k in (1, 2, 3, 4) for detune in (.9985, 1.0015)) * swell


INSTRUMENTS = dict(wood=wood, glass=glass, thud=thud, coin=coin, bass=bass, pad=pad)
