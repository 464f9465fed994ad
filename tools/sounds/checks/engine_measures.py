"""Compares the loops of an engine with what its crank dictates."""
import numpy as np

from dsp.loudness import momentary_loudness
from dsp.signals import RATE, db
from recipes.engine_loop import settings_of
from recipes.engines import blend, layer_values
from sound_table import IDLE_VALUE


def orders(x, rpm, top=12):
    """Level (dB under the loudest) of every half order of the crank; order 1 = once a turn.
    Also the share of the whole power that lies on these orders."""
    cycles = round(len(x) / RATE * rpm / 120)
    spectrum = np.abs(np.fft.rfft(x)) ** 2
    lines = np.array([spectrum[max(1, k * cycles - 1): k * cycles + 2].sum() for k in range(1, 2 * top + 1)])
    return 10 * np.log10(lines / lines.max() + 1e-9), lines.sum() / spectrum.sum()


def engine_facts(name, pack):
    """Of a loop in the middle of the range, under load."""
    engine = settings_of(name)
    limit, cylinders = engine["rpm_at_one"], len(engine["firing"])
    value = layer_values()["low_med"]
    levels, tonal = orders(pack["low_med_on"], value * limit)
    firing = cylinders / 2
    main = levels[cylinders - 1::cylinders].max()                       # firing order and its multiples
    others = np.delete(levels, np.arange(cylinders - 1, len(levels), cylinders)).max()
    return dict(name=name, rpm=value * limit, firing_hz=value * limit / 60 * firing, firing_order=firing,
                loudest=(np.argmax(levels) + 1) / 2, half_orders=others - main, tonal=tonal, levels=levels)


def unevenness(pack, load):
    """By how many dB the loudness wavers over the whole range of revolutions, with the wished rise taken off."""
    value = np.geomspace(IDLE_VALUE, .995, 12 * RATE)
    x = blend(pack, value, np.full(len(value), load))
    blocks = momentary_loudness(x, .15)
    at = value[(np.arange(len(blocks)) * (int(.15 * RATE) // 4) + int(.075 * RATE))]
    wished = db(np.interp(at, [0, .6], [.6, 1])) if load == 1 else db(np.interp(at, [0, .6], [.4, 1]))
    flat = blocks - wished
    trend = np.polyval(np.polyfit(np.log(at), flat, 2), np.log(at))
    return np.std(flat - trend)
