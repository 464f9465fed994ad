"""The short sounds that bigger ones are made of, and the ways of putting them together."""
import numpy as np

from dsp.signals import RATE, between, noise_loop, samples, time_axis


def ring(hz, decay, seconds=None, phase=0.0):
    """A struck resonance; `decay` is the time to 1/e."""
    t = time_axis(seconds or decay * 7)
    return np.sin(2 * np.pi * hz * t + phase) * np.exp(-t / decay)


def thump(hz, decay):
    """A struck body: the pitch falls a little while it dies."""
    t = time_axis(decay * 6)
    return np.sin(2 * np.pi * hz * (t + .35 * decay * (1 - np.exp(-t / decay * 3)))) * np.exp(-t / decay)


def metal(rng, partials, low, high, decay):
    """Struck sheet metal: so many random resonances between two frequencies."""
    out = np.zeros(samples(decay * 5))
    for _ in range(partials):
        hz = between(rng, low, high)
        grain = ring(hz, decay * (low / hz) ** .5 * rng.uniform(.5, 1.2), decay * 5, rng.uniform(0, 6))
        out += grain * rng.uniform(.3, 1)
    return out / np.sqrt(partials)


def burst(rng, seconds, low, high, decay):
    """A short puff of coloured noise."""
    n = samples(seconds)
    return noise_loop(n, rng, low, high) * np.exp(-np.arange(n) / RATE / decay)


def bubble(hz, seconds, rise=1.0):
    """A gas bubble in liquid: a tone that rises while it dies away."""
    t = time_axis(seconds)
    return np.sin(2 * np.pi * hz * (t + rise * t ** 2 / (2 * seconds))) * np.exp(-t / seconds * 5) * np.minimum(1, t / 0.002)


def whistle(path, seconds):
    """A bird's note: pitch along the given points (Hz), soft at both ends."""
    n = samples(seconds)
    u = np.linspace(0, 1, n)
    hz = np.exp(np.interp(u, np.linspace(0, 1, len(path)), np.log(path)))
    return np.sin(2 * np.pi * np.cumsum(hz) / RATE) * np.sin(np.pi * u) ** .7


def mix(seconds, *parts):
    """A one-shot out of parts, each (start in seconds, gain, sound)."""
    out = np.zeros(samples(seconds))
    for start, gain, x in parts:
        at = samples(start)
        x = x[: len(out) - at]
        out[at:at + len(x)] += gain * x
    return out


def add_grain(loop, start, grain):
    """Adds a short sound to a loop; what passes the end comes in again at the start."""
    index = (int(start) + np.arange(len(grain))) % len(loop)
    np.add.at(loop, index, grain)


def scatter(n, rng, per_second, make):
    """Grains at random moments; loudness varies as it does in nature, few big and many small."""
    out = np.zeros(n)
    for _ in range(int(per_second * n / RATE)):
        add_grain(out, rng.integers(n), make() * np.exp(rng.normal() * 0.45))
    return out
