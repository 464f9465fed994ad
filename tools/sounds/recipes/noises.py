"""The noises that go with the notes of the interface."""
import numpy as np

from dsp.grains import burst, metal, mix, ring, thump
from dsp.signals import noise_loop, samples, time_axis


def _tooth(high, low):
    """A small ratchet tooth."""
    return ring(high, .004, .04) + .5 * ring(low, .006, .04)


def _sweep(rng, seconds, low, high, shape):
    """Moving air: noise whose band slides from low to high. `shape` is its loudness over u, the time from 0 to 1."""
    n = samples(seconds)
    u = np.linspace(0, 1, n)
    layers = [noise_loop(n, rng, hz * .8, hz * 1.25) * np.exp(-((u - i / 5) / .22) ** 2) for i, hz in enumerate(np.geomspace(low, high, 6))]
    return sum(layers) * shape(u)


def paper(rng):
    return .35 * _sweep(rng, .12, 1600, 5200, lambda u: np.sin(np.pi * u) ** 1.5)


def cloth(rng):
    return .14 * _sweep(rng, .14, 900, 2600, lambda u: np.sin(np.pi * u) ** 2)


def swish(rng):
    return .45 * _sweep(rng, .34, 350, 2800, lambda u: np.sin(np.pi * u ** .8) ** 2)


def ratchet(rng):
    return mix(.30, *[(i * .042, .5 + .07 * i, _tooth(1900 + 90 * i, 820)) for i in range(6)])


def ratchet_short(rng):
    return mix(.14, *[(i * .036, .6, _tooth(2000 + 120 * i, 860)) for i in range(3)])


def latch(rng):
    return mix(.12, (0, .5, ring(1450, .006)), (.028, .8, thump(170, .014)), (.028, .35, metal(rng, 6, 900, 3200, .02)))


def whirr(rng):
    t = time_axis(.30)
    return .35 * np.sin(2 * np.pi * (260 * t + 240 * t ** 2)) * np.sin(np.pi * t / .30) * (1 + .3 * np.sin(2 * np.pi * 1040 * t))


def shake(rng):
    return mix(.24, *[(i * .06, .5, burst(rng, .03, 1800, 5200, .006) * .5 + ring(2600, .004, .03)) for i in range(4)])


def spray(rng):
    t = time_axis(.42)
    return .5 * noise_loop(len(t), rng, 2300, 8500, -2) * np.minimum(1, t / .03) * np.clip((.42 - t) / .12, 0, 1)


def sigh(rng):
    return .16 * _sweep(rng, .45, 2600, 600, lambda u: np.sin(np.pi * u ** .5) ** 2)


def crate(rng):
    """A heavy box of wood and iron comes down."""
    return mix(.30, (0, 1, thump(78, .07)), (0, .7, thump(140, .05)), (.004, .5, burst(rng, .05, 300, 1800, .012)), (.012, .25, metal(rng, 5, 500, 1900, .05)))


NOISES = {noise.__name__: noise for noise in (crate, paper, cloth, swish, ratchet, ratchet_short, latch, whirr, shake, spray, sigh)}
