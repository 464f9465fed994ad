"""How alike the sounds of a group are."""
import numpy as np
from scipy import signal

from checks.measures import power_spectrum
from dsp.signals import RATE, db


def fingerprint(x, loop):
    """Colour (24 bands) and shape in time; distances between them are in dB."""
    hz, power = power_spectrum(x, loop)
    edges = np.geomspace(80, 14000, 25)
    colour = np.array([10 * np.log10(power[(hz >= a) & (hz < b)].sum() + 1e-12) for a, b in zip(edges, edges[1:])])
    colour = np.maximum(colour - colour.max(), -45)
    if loop:                                   # no beginning and end, but a grain: how restless each part of the sound is
        texture = []
        for low in np.geomspace(150, 5000, 6):
            y = signal.sosfilt(signal.butter(2, [low, low * 1.8], "band", fs=RATE, output="sos"), x)
            parts = np.sqrt([np.mean(piece ** 2) + 1e-12 for piece in np.array_split(y, max(8, len(y) // 441))])
            texture.append(4 * np.std(db(parts)))
        return np.concatenate([colour, texture])
    envelope = np.array([np.sqrt(np.mean(piece ** 2)) for piece in np.array_split(np.pad(x, (0, max(0, RATE // 2 - len(x))))[:RATE], 16)])
    return np.concatenate([colour, np.maximum(db(envelope / envelope.max()), -40)])


def distances(prints):
    """The table of differences between fingerprints, in dB."""
    return np.array([[np.sqrt(np.mean((a - b) ** 2)) for b in prints] for a in prints])


def closest_pairs(names, table, count):
    pairs = sorted((table[i, j], names[i], names[j]) for i in range(len(names)) for j in range(i))
    return ", ".join(f"{a} / {b} {distance:.1f} dB" for distance, a, b in pairs[:count])


def strangest(names, table, count):
    typical = np.median(table, axis=1)
    return ", ".join(f"{names[i]} {typical[i]:.1f} dB" for i in np.argsort(-typical)[:count])
