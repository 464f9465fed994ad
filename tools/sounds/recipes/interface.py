"""Interface sounds: short scores, played in one small room.

The scores keep to the five-tone scale of C, so two sounds that fall on top of one another are a chord and not a clash.
"""
import re

import numpy as np
from scipy import signal

from dsp.grains import mix
from dsp.loudness import set_loudness
from dsp.signals import RATE, fade_ends, rng_for, samples, time_axis, trim_tail
from recipes.instruments import INSTRUMENTS
from recipes.noises import NOISES
from sound_table import INTERFACE

SEMITONES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
STRUM = .004        # seconds between the notes of a chord


def pitch(note):
    """The Hz of a note such as C5."""
    return 440 * 2 ** ((SEMITONES[note[0]] + 12 * int(note[1:]) - 57) / 12)


def room():
    """The echo of a click in the room that all these sounds share."""
    rng = rng_for("room")
    t = time_axis(.45)
    tail = signal.lfilter([.35], [1, -.65], rng.normal(size=len(t))) * np.exp(-t / .075)
    tail[: samples(.006)] = 0
    return tail / np.sqrt(np.sum(tail ** 2))


ROOM = room()


def notes_of(row):
    """(start, gain, sound) of each note in a row's score."""
    for event in row["score"].split():
        beat, chord, instrument, gain = re.fullmatch(r"([\d.]+):([\w+]+)\*(\w+)(?:@([\d.]+))?", event).groups("1")
        notes = chord.split("+")
        for i, note in enumerate(notes):
            start = float(beat) * row.get("step", 1.0) + i * STRUM
            yield start, float(gain) / np.sqrt(len(notes)), INSTRUMENTS[instrument](pitch(note), row.get("short", 1.0))


def interface_sound(name):
    row, rng = INTERFACE[name], rng_for(name)
    parts = [(start, 1.0, NOISES[kind](rng)) for start, kind in row.get("noise", [])] + list(notes_of(row))
    end = max(start + len(x) / RATE for start, _, x in parts) + .25
    dry = mix(end, *parts)
    wet = signal.fftconvolve(dry, ROOM)[: len(dry)]
    return set_loudness(fade_ends(trim_tail(dry + .16 * wet), 0, .02), row["lufs"])
