"""A recorded scene of the game."""
from dataclasses import dataclass
from functools import cache, cached_property

import numpy as np
from scipy.io import wavfile

from dsp.loudness import momentary_loudness, true_peak
from dsp.signals import RATE, db

SILENCE = -99


@dataclass(frozen=True)
class Part:
    """What the recorder noted as one: "rests", from one second to another."""
    name: str
    start: float
    end: float


def blocks_of(stereo, window=.4):
    """The loudness of each moment: what both ears hear adds up."""
    return 10 * np.log10(sum(10 ** (momentary_loudness(side, window) / 10) for side in stereo.T))


class Scene:
    def __init__(self, folder):
        self.folder, self.name = folder, folder.name
        self.frames = np.genfromtxt(folder / "frames.csv", delimiter=",", names=True, dtype=None, encoding="utf-8")
        self.moments = [line.split(",", 2) for line in (folder / "moments.csv").read_text().splitlines()[1:]]
        starts = [(0.0, "begins")] + [(float(seconds), what) for seconds, kind, what in self.moments if kind == "part"]
        ends = [seconds for seconds, _ in starts[1:]] + [len(self.track("mix")) / RATE]
        self.parts = [Part(name, start, end) for (start, name), end in zip(starts, ends) if end > start + .05]

    @cache
    def track(self, group):
        """Left and right, a row for each sample. The world is all but the interface."""
        if group == "world":
            return self.track("mix") - self.track("interface")
        return wavfile.read(self.folder / f"{group}.wav")[1].astype(float)

    def parts_named(self, name):
        return [part for part in self.parts if part.name == name]

    def sounds(self, name):
        """The seconds at which the game asked for an interface sound."""
        return [float(seconds) for seconds, kind, what in self.moments if kind == "sound" and what == name]

    def piece(self, start, end, group="mix"):
        return self.track(group)[int(start * RATE):int(end * RATE)]

    def loudness(self, part, group="mix"):
        """Of the whole part, without its pauses."""
        return self.level(part.start, part.end, group)

    def level(self, start, end, group="mix"):
        blocks = blocks_of(self.piece(start, end, group))
        power = 10 ** (blocks / 10)
        return max(10 * np.log10(power[power > power.mean() / 10].mean()), SILENCE)

    def loudest(self, start, end, group="mix", window=.4):
        return max(blocks_of(self.piece(start, end, group), window).max(), SILENCE)

    def peak(self, part):
        return db(max(true_peak(side) for side in self.piece(part.start, part.end).T) + 1e-5)

    @cached_property
    def seconds(self):
        return self.frames["seconds"]
