"""Loudness as the ear hears it, in LUFS."""
import numpy as np
from scipy import signal

from dsp.signals import RATE, from_db


def _k_weighting():
    """The two filters of ITU-R BS.1770, computed for our own sample rate."""
    k, q, vh = np.tan(np.pi * 1681.9745 / RATE), 0.7071752, 10 ** (3.9998439 / 20)
    vb, a0 = vh ** 0.4996668, 1 + k / q + k ** 2
    shelf = [(vh + vb * k / q + k * k) / a0, 2 * (k * k - vh) / a0, (vh - vb * k / q + k * k) / a0,
             1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0]
    k, q = np.tan(np.pi * 38.13547 / RATE), 0.5003270
    a0 = 1 + k / q + k * k
    high = [1, -2, 1, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0]
    return np.array([shelf, high])


K_WEIGHTING = _k_weighting()


def momentary_loudness(x, window=0.4, loop=False):
    """Loudness (LUFS) of sliding windows, hop a quarter of the window."""
    if loop:
        x = np.tile(x, int(np.ceil(3 * max(window, 1.0) * RATE / len(x))) + 1)
    n = int(window * RATE)
    if len(x) < n:
        x = np.concatenate([x, np.zeros(n - len(x))])
    y = signal.sosfilt(K_WEIGHTING, x) ** 2
    if loop:
        y = y[RATE // 2:]
    total = np.concatenate([[0], np.cumsum(y)])
    start = np.arange(0, len(y) - n + 1, max(1, n // 4))
    return -0.691 + 10 * np.log10((total[start + n] - total[start]) / n + 1e-12)


def loudness(x, loop=False):
    """Gated loudness of a loop or a long sound; loudest 0.4 s of a one-shot."""
    blocks = momentary_loudness(x, loop=loop)
    if not loop:
        return blocks.max()
    power = 10 ** (blocks / 10)
    keep = blocks > 10 * np.log10(power.mean()) - 10
    return 10 * np.log10(power[keep].mean())


def true_peak(x):
    """The highest value, also between the samples."""
    return np.max(np.abs(signal.resample_poly(np.concatenate([x[-200:], x, x[:200]]), 4, 1)))


def set_loudness(x, lufs, loop=False, ceiling=0.89):
    """Sets the loudness; when the peak would pass the ceiling, tames peaks softly first."""
    for _ in range(6):
        if loop:
            x = x - x.mean()
        x = x * from_db(lufs - loudness(x, loop))
        if np.max(np.abs(x)) <= ceiling:
            return x
        knee = ceiling * 0.6
        over = np.abs(x) > knee
        x = np.where(over, np.sign(x) * (knee + (ceiling * 0.97 - knee) * np.tanh((np.abs(x) - knee) / (ceiling - knee))), x)
    return x * min(1.0, ceiling / np.max(np.abs(x)))
