"""Holds an engine that was recorded in the game against its loops: do they join, cross and follow the revolutions?"""
import itertools

import numpy as np
from scipy import signal
from scipy.linalg import solve_toeplitz

from checks.engine_measures import orders
from dsp.signals import RATE, db
from recipes.engine_loop import settings_of
from recipes.engines import layer_values
from sound_files import read
from sound_table import IDLE_VALUE

FRAME = RATE // 60
LAG = FRAME + int(.011 * RATE)   # what is heard follows the game this much later
STRONG = 6                       # dB below a loop's strongest line
BLOCK = int(.02 * RATE)


class Climb:
    """A scene in which one car climbs for a minute, and for each of its samples what the engine was told."""

    def __init__(self, scene):
        self.mix, self.engine = scene.track("mix").mean(1), scene.track("engine").mean(1)
        frames = scene.frames
        self.pack = frames["pack"][0]

        def per_sample(column):
            return np.pad(np.repeat(column.astype(float), FRAME), (LAG, 0))[:len(self.mix)]

        self.value, self.load = per_sample(frames["value"]), per_sample(frames["load"])
        self.turned = np.cumsum(self.value * per_sample(frames["pitch"]) * per_sample(frames["playing"]))      # samples of a loop made at value 1
        self.states = dict(idle=(self.load < .05) & (abs(self.value - IDLE_VALUE) < .015), load=self.load > .9,
                           lift_off=(self.load < .3) & (self.value > .2))


def seams(climb):
    """For each layer the samples at which its loop, while heard, begins again, or takes over from another.
    Coasting is left out: it crackles on purpose."""
    found = {}
    for name, centre in layer_values().items():
        clip, state = ("idle", "idle") if name == "idle" else (name + "_on", "load")
        rounds = climb.turned / centre // len(read(f"engines/{climb.pack}", clip))
        heard = climb.states[state] & (abs(np.log(np.maximum(climb.value, 1e-6) / centre)) < .25)
        at = np.flatnonzero(heard[1:] & ((np.diff(rounds) != 0) | np.diff(climb.value > centre)))
        found[name] = at[(at > RATE // 2) & (at < len(climb.mix) - RATE // 2)]
    return {name: places for name, places in found.items() if len(places)}


def click(x, at):
    """By how many dB the 20 ms around a sample surprise a predictor more than any moment of the half second around them."""
    part = x[at - 13 * BLOCK - BLOCK // 2: at + 12 * BLOCK + BLOCK // 2]
    past = np.fft.irfft(np.abs(np.fft.rfft(part * np.hanning(len(part)))) ** 2)[:49]
    past[0] *= 1 + 1e-9
    surprise = np.abs(signal.lfilter(np.concatenate([[1], -solve_toeplitz(past[:-1], past[1:])]), [1], part))
    blocks = surprise.reshape(-1, BLOCK).max(1)[1:]
    return db(blocks[12]) - db(np.delete(blocks, 12).max())


def note_errors(climb):
    """For each half second of pulling: how far the engine's strongest tone, up to the fourth harmonic of the firing, is from where the
    revolutions put it. That is a harmonic of the firing or, with unequal headers, one of the strong lines of a loop."""
    engine = settings_of(climb.pack)
    firings = climb.turned / RATE * engine["rpm_at_one"] / 120 * len(engine["firing"])
    expected = [1, 2, 3, 4]
    for name, centre in list(layer_values().items())[1:]:
        levels, _ = orders(read(f"engines/{climb.pack}", f"{name}_on"), centre * engine["rpm_at_one"])
        expected.extend((np.flatnonzero(levels > levels.max() - STRONG) + 1) / len(engine["firing"]))
    errors = []
    for start in range(0, len(firings) - RATE // 2, RATE // 2):
        part = slice(start, start + RATE // 2)
        if not climb.states["load"][part].all():
            continue
        # Sampled by the crank and not by the clock, a tone that follows the revolutions stands still.
        even = np.linspace(firings[part][0], firings[part][-1], RATE // 2)
        spectrum = np.abs(np.fft.rfft(np.interp(even, firings[part], climb.engine[part]) * np.hanning(len(even)), 8 * len(even)))
        harmonic = np.fft.rfftfreq(8 * len(even), even[1] - even[0])
        strongest = harmonic[np.argmax(spectrum * (harmonic > .8) * (harmonic < 4.4))]
        errors.append(abs(strongest / np.array(expected) - 1).min())
    return np.array(errors)


def octaves(x):
    """The usual level of each octave: a median, because a reward's chime now and then says nothing about the car."""
    f, _, power = signal.spectrogram(x, RATE, "hann", nperseg=4096)
    return np.array([10 * np.log10(np.median(power[(f >= low) & (f < 2 * low)].sum(0))) for low in 44 * 2 ** np.arange(8)])


def engine_promises(scene):
    """(holds, sentence) of all that can be said about the engine."""
    climb = Climb(scene)

    # A joint that clicks does so each time. Once, it may have met a sharp ignition.
    clicks = {name: np.median([click(climb.engine, at) for at in places]) for name, places in seams(climb).items()}
    joint = max(clicks, key=clicks.get)
    errors = note_errors(climb)
    colours = [octaves(climb.mix[during]) for during in climb.states.values()]
    contrast = min(abs(a - b).max() for a, b in itertools.combinations(colours, 2))
    yield clicks[joint] < 3, f"the sharpest joint, {joint}, is usually {clicks[joint]:+.1f} dB over its surroundings"
    yield errors.max() < .03, f"the main tone is at most {100 * errors.max():.1f} % off the revolutions, in {len(errors)} half seconds"
    yield contrast >= 6, f"idle, load and lift-off differ by {contrast:.1f} dB or more in some octave"
