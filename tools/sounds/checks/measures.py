"""What can be measured about one sound, and which figures are faults."""
import re

import numpy as np
from scipy import signal
from scipy.linalg import solve_toeplitz

from dsp.loudness import K_WEIGHTING, loudness, momentary_loudness, true_peak
from dsp.signals import RATE, db
from recipes.engines import layer_values
from sound_files import is_loop
from sound_table import ENGINES, TOP_VALUE


def seam(x):
    """How far the joint of a loop sticks out over the sharpest moments elsewhere in it, in dB.
    A predictor learns the sound; what it fails to foresee is a click, even a small one under a loud tone."""
    order = 48
    past = np.fft.irfft(np.abs(np.fft.rfft(x)) ** 2, len(x))[:order + 1]
    past[0] = past[0] * (1 + 1e-9) + len(x) * 1e-9              # 16-bit rounding cannot be foreseen
    weights = solve_toeplitz(past[:-1], past[1:])
    surprise = np.abs(signal.lfilter(np.concatenate([[1], -weights]), [1], np.concatenate([x, x[:2 * order]])))
    joint = surprise[len(x) - 4:len(x) + order].max()
    elsewhere = np.sort([part.max() for part in np.array_split(surprise[order:len(x) - 4], max(20, len(x) // 1500))])
    return db(joint) - db(elsewhere[-2])


def power_spectrum(x, loop):
    """Hz, and the power that the ear hears at each."""
    if loop:
        x = np.tile(x, 2)
    hz, power = signal.welch(np.pad(x, (0, max(0, 8192 - len(x)))), RATE, nperseg=8192)
    _, ear = signal.sosfreqz(K_WEIGHTING, hz, fs=RATE)
    return hz, power * np.abs(ear) ** 2


def centre(x, loop):
    """Middle of the spectrum on a musical scale."""
    hz, power = power_spectrum(x, loop)
    keep = (hz > 40) & (hz < 16000)
    return np.exp(np.sum(np.log(hz[keep]) * power[keep]) / np.sum(power[keep]))


def small_speaker_loss(x, loop):
    """dB lost when nothing below 250 Hz is heard, as on a laptop or a phone."""
    hz, power = power_spectrum(x, loop)
    return 10 * np.log10(power[hz > 250].sum() / power.sum())


def roughness(x, loop):
    """Share of fast beating (20 to 160 Hz, worst near 70) in the bands of the ear: 0 smooth, 1 rattling."""
    if loop:
        x = np.tile(x, 2)
    total, weight = 0.0, 0.0
    for low in np.geomspace(150, 6000, 14):
        y = signal.sosfilt(signal.butter(2, [low, low * 1.3], "band", fs=RATE, output="sos"), x)
        envelope = signal.resample_poly(np.abs(signal.hilbert(y)), 1, 63)       # 700 Hz are enough
        f = np.fft.rfftfreq(len(envelope), 63 / RATE)
        spectrum = np.abs(np.fft.rfft(envelope - envelope.mean())) ** 2
        beat = np.sqrt(2 * np.sum(spectrum * np.exp(-(np.log2(np.maximum(f, 1) / 70) / 1.1) ** 2))) / len(envelope)
        energy = np.mean(y ** 2) ** .5
        total += beat / (envelope.mean() + 1e-9) * energy
        weight += energy
    return total / weight


def standing_out(x):
    """Loudest tenth of a second of a loop over the usual one, dB: a big one gives the loop away."""
    blocks = momentary_loudness(x, .1, loop=True)
    return blocks.max() - np.median(blocks)


def broken_cycle(group, name, x):
    """Share of an engine cycle that a loop has too much or too little: a stumble in every round, though no click."""
    if not group.startswith("engines/") or "aggressiveness" in name:
        return 0.0
    value = layer_values()[re.sub("_(on|off)$", "", name)] if name != "maxRPM" else TOP_VALUE
    cycles = len(x) / RATE * value * ENGINES[group.removeprefix("engines/")]["rpm_at_one"] / 120
    return abs(cycles - round(cycles))


def measure(group, name, x):
    """A row of sounds.csv."""
    loop = is_loop(group)
    row = dict(group=group, name=name, seconds=len(x) / RATE, loudness=loudness(x, loop), peak=db(true_peak(x)),
               clipped=int(np.sum(np.abs(x) >= 32700 / 32768)), offset=db(abs(x.mean())), centre=centre(x, loop),
               roughness=roughness(x, loop), laptop=small_speaker_loss(x, loop),
               seam=seam(x) if loop else float("nan"), stands_out=standing_out(x) if loop else float("nan"))
    return row | dict(faults=list(faults_of(row, x, loop)), hints=list(hints_of(row)))


def faults_of(row, x, loop):
    if row["peak"] > 0 or row["clipped"]:
        yield "clips"
    if loop and row["seam"] > 3:
        yield "click at the joint"
    if loop and broken_cycle(row["group"], row["name"], x) > .003:
        yield "no whole number of engine cycles"
    if not loop and (abs(x[0]) > .04 or abs(x[-1]) > .004):      # an attack may be sharp, an end may not
        yield "does not begin or end at zero"
    if row["offset"] > -50:
        yield "constant offset"
    if row["loudness"] < -45:
        yield "silent"


def hints_of(row):
    """What is allowed, but worth a listen."""
    group, name = row["group"], row["name"]
    if row["laptop"] < -8:
        yield "mostly below 250 Hz: vanishes on small speakers"
    if group in ("surfaces", "ambience") and row["stands_out"] > 5 and name not in ("forest", "planks", "reverse_beep"):
        yield "one moment stands out: the ear will count the rounds"
    if group == "interface" and row["centre"] > 3200:
        yield "sharp"
