"""What can be heard in a landscape, each as a loop of n samples. ambiences.py mixes them."""
import numpy as np

from dsp.grains import add_grain, metal, ring, whistle
from dsp.signals import RATE, drift, filter_loop, noise_loop, samples, time_axis, unit_power


def spread(n, second):
    """The sample at which something happens that is written down for a round of 14 seconds: a longer loop is as much calmer."""
    return int(second / 14 * n)


def far_away(x, rng, seconds=1.2, dull=3500):
    """Echoes and lost treble put a sound into the distance; circular, for loops."""
    n = len(x)
    tail = rng.normal(size=samples(seconds)) * np.exp(-time_axis(seconds) / (seconds / 5))
    echo = np.fft.irfft(np.fft.rfft(x) * np.fft.rfft(np.pad(tail, (0, n - len(tail)))), n) * .05
    return filter_loop(.5 * x + echo, lambda f: 1 / np.sqrt(1 + (f / dull) ** 4))


def leaves(n, rng):
    return noise_loop(n, rng, 900, 6000, -3) * drift(n, rng, .5, .3, 1)


def howl(n, rng, voices):
    """Wind that sings at these (Hz, gain)."""
    return sum(noise_loop(n, rng, hz * .93, hz * 1.07) * drift(n, rng, .4) ** 2 * gain for hz, gain in voices)


def birds(n, rng):
    """A song is a list of notes: (second, Hz along the note, seconds, gain)."""
    two_note_call = [(i * .30 + after, path, .13, .8) for i in range(4) for after, path in ((0, [4300, 4500]), (.15, [3300, 3250]))]
    falling_trill = [(i * .085, [5200 - 170 * i, 4000 - 130 * i], .06, .5 + .03 * i) for i in range(12)]
    flourish = [(1.08, [2600, 4400, 3100], .22, .9)]
    thin_far_call = [(i * .42, [6300, 5900, 6200], .11, .3) for i in range(3)]
    cuckoo = [(0, [660, 655], .22, .55), (.38, [525, 520], .30, .55), (1.3, [660, 655], .22, .5), (1.68, [525, 520], .30, .5)]

    songs = [(start + rng.uniform(0, .5), two_note_call) for start in (.8, 3.9, 6.3, 9.6, 12.4)]
    songs += [(start, falling_trill + flourish) for start in (3.2, 7.5, 11.6)]
    songs += [(start, thin_far_call) for start in (1.8, 5.1, 6.9, 8.2, 10.8, 12.9)]
    songs += [(2.3, cuckoo), (8.9, cuckoo)]
    out = np.zeros(n)
    for start, notes in songs:
        for at, path, seconds, gain in notes:
            add_grain(out, spread(n, start) + samples(at), whistle(path, seconds) * gain)
    return far_away(out, rng, 1.2, 6500)


def crickets(n, rng):
    out = np.zeros(n)
    for hz, rate, gain in ((4150, 1.5, 1), (4480, 1.93, .6)):
        count = round(rate * n / RATE)
        for i in range(count):
            grain = np.concatenate([whistle([hz, hz * 1.01], .022) if k % 2 == 0 else np.zeros(samples(.014)) for k in range(8)])
            add_grain(out, i * n / count + rng.normal() * 500, grain * gain * rng.uniform(.7, 1))
    return unit_power(far_away(out, rng, .8, 5000))


def owl(n, rng):
    out = np.zeros(n)
    for at, hz, seconds in ((0, 470, .55), (1.9, 450, .12), (2.3, 465, .16), (2.5, 475, .7)):
        add_grain(out, spread(n, 3) + samples(at), whistle([hz * .95, hz, hz, hz * .92], seconds))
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
            add_grain(out, spread(n, start), ring(hz * ratio, decay / ratio) * gain)
    return far_away(out, rng, 2.0, 2500)


def wind_chimes(n, rng):
    """In the key of the interface sounds."""
    strikes = ((1.2, 1568), (1.55, 1175), (2.1, 1319), (6.4, 1760), (6.7, 1568), (7.4, 1047), (10.9, 1319), (11.5, 1175))
    return bells(n, rng, strikes, ((1, 1), (2.76, .3)), .5)


def cow_bells(n, rng):
    strikes = ((2.1, 540), (2.75, 540), (3.3, 643), (7.9, 643), (8.5, 540), (9.3, 540), (11.8, 454))
    return bells(n, rng, strikes, ((1, 1), (1.52, .7), (2.41, .5), (3.3, .25)), .16)


def walk_signal(n, rng, starts):
    """What a crossing plays while people may walk: two notes, like a bird that answers itself."""
    out = np.zeros(n)
    for start in starts:
        for i, hz in enumerate((1760, 1319) * 4):
            for overtone, gain in ((1, 1), (2, .4)):
                add_grain(out, spread(n, start) + samples(.32 * i), ring(hz * overtone, .05) * gain)
    return far_away(out, rng, .8, 3000)


def train(n, rng, start, seconds=4.5):
    """It rolls over the joints of its rails, somewhere behind the houses."""
    out, length = np.zeros(n), samples(seconds)
    add_grain(out, spread(n, start), noise_loop(length, rng, 90, 700, -4) * np.sin(np.pi * np.linspace(0, 1, length)) ** 2)
    for i in range(int(seconds / .55)):
        for knock in (0, .11):
            add_grain(out, spread(n, start) + samples(.55 * i + knock), ring(190, .02) * .25 * np.sin(np.pi * (i + .5) * .55 / seconds))
    return far_away(out, rng, 1.5, 1800)


def hum(n, tones):
    """Of a transformer or a lamp: tones of (Hz, gain), bent to fit the loop."""
    return sum(gain * np.sin(2 * np.pi * round(hz * n / RATE) * np.arange(n) / n) for hz, gain in tones)


def workbench(n, rng):
    """Somebody puts his tools away, two rooms further."""
    out = np.zeros(n)
    for start, gain in ((1.3, .8), (1.9, .4), (6.2, 1), (10.4, .6), (10.7, .9)):
        add_grain(out, spread(n, start), metal(rng, 9, 900, 4200, .05) * gain)
    return far_away(out, rng, 1.6, 2200)


def traffic(n, rng, passes):
    """The hum of a town, and cars that pass at (second, for seconds)."""
    cars = np.zeros(n)
    for start, seconds in passes:
        length = samples(seconds)
        add_grain(cars, spread(n, start), noise_loop(length, rng, 300, 1500, -3) * np.sin(np.pi * np.linspace(0, 1, length)) ** 3)
    return noise_loop(n, rng, 60, 320, -3) * drift(n, rng, .3, .6, 1) + .5 * cars
