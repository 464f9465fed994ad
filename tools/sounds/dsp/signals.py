"""Levels, filters and noise. A sound is a numpy array of samples, called x; n is a number of samples.

Everything that loops is made in circular time: noise, filters and grains wrap round the end of the buffer,
so a loop has no seam that would have to be hidden.
"""
import numpy as np

RATE = 44100


def rng_for(name):
    """The same name always gives the same sound, on every machine."""
    return np.random.default_rng([ord(c) for c in name])


def samples(seconds):
    return int(seconds * RATE)


def time_axis(seconds):
    """The time of each sample."""
    return np.arange(samples(seconds)) / RATE


def between(rng, low, high):
    """A random number, as likely in one octave as in another."""
    return np.exp(rng.uniform(np.log(low), np.log(high)))


def db(gain):
    return 20 * np.log10(np.maximum(np.abs(gain), 1e-9))


def from_db(level):
    return 10 ** (level / 20)


def unit_power(x):
    """The same sound with an average power of 1."""
    return x / (np.sqrt(np.mean(x ** 2)) + 1e-12)


def frequencies(n):
    """The Hz of each line in the spectrum of n samples."""
    return np.fft.rfftfreq(n, 1 / RATE)


def filter_loop(x, response):
    """Filters a loop; `response` is a function of frequency in Hz."""
    return np.fft.irfft(np.fft.rfft(x) * response(frequencies(len(x))), len(x))


def band(low, high, order=2):
    """Magnitude response of a soft band-pass without phase shift."""
    def response(f):
        f = np.maximum(f, 1e-3)
        return 1 / np.sqrt((1 + (low / f) ** (2 * order)) * (1 + (f / high) ** (2 * order)))
    return response


def resonances(peaks, q=6.0):
    """Sum of resonators; `peaks` is a list of (Hz, gain)."""
    def response(f):
        total = np.zeros(len(f), complex)
        for hz, gain in peaks:
            ratio = f / hz
            total += gain * (1j * ratio / q) / (1 - ratio ** 2 + 1j * ratio / q)
        return total
    return response


def noise_loop(n, rng, low, high, tilt=0.0, order=2):
    """Looping noise between two frequencies; tilt in dB per octave. RMS is 1."""
    f = frequencies(n)
    spectrum = rng.normal(size=len(f)) + 1j * rng.normal(size=len(f))
    spectrum *= band(low, high, order)(f) * np.maximum(f / 1000, 1e-3) ** (tilt / 6.02)
    spectrum[0] = 0
    x = np.fft.irfft(spectrum, n)
    return x / np.sqrt(np.mean(x ** 2))


def drift(n, rng, hz, low=0.0, high=1.0):
    """Slow looping random movement between two values, about `hz` swings a second."""
    f = frequencies(n)
    spectrum = (rng.normal(size=len(f)) + 1j * rng.normal(size=len(f))) * np.exp(-(f / hz) ** 2)
    spectrum[0] = 0
    x = np.fft.irfft(spectrum, n)
    x = 0.5 + 0.5 * np.tanh(x / (np.std(x) + 1e-12))
    return low + (high - low) * x


def tone_loop(n, rng, hz, bend, jitter_hz):
    """The phase of a tone whose pitch wanders by the share `bend` and still closes on itself."""
    speed = hz * (1 + bend * (drift(n, rng, jitter_hz) - 0.5) * 2)
    turns = np.cumsum(speed) / RATE
    turns *= round(turns[-1]) / turns[-1]
    return 2 * np.pi * turns


def pulse_train(times, gains, n):
    """Spectrum of impulses at fractional sample positions in a loop of n samples."""
    position = np.asarray(times) % n
    first = np.floor(position).astype(int)
    grid = np.zeros(n)
    for tap in range(-7, 9):                  # a short windowed sinc places each impulse between the samples
        distance = first + tap - position
        kernel = np.sinc(distance) * np.cos(np.pi * distance / 17) ** 2
        np.add.at(grid, (first + tap) % n, gains * kernel)
    return np.fft.rfft(grid)


def fade_ends(x, attack=0.001, release=0.01):
    """One-shots begin and end at zero."""
    x = x.copy()
    rising, falling = int(attack * RATE), int(release * RATE)
    if rising:
        x[:rising] *= np.linspace(0, 1, rising)
    x[-falling:] *= np.linspace(1, 0, falling) ** 2
    return x


def trim_tail(x, under_peak=-52):
    """Cuts off the end that is quieter than so many dB under the peak."""
    loud = np.nonzero(np.abs(x) > np.abs(x).max() * from_db(under_peak))[0]
    return x[: loud[-1] + int(.02 * RATE)]
