"""One loop of an engine at steady revolutions, out of cylinders, pipes and noise. sound_table.py explains the settings."""
import numpy as np
from scipy import signal

from dsp.grains import add_grain, ring
from dsp.signals import (RATE, filter_loop, frequencies, from_db, noise_loop, pulse_train, resonances, rng_for, samples, time_axis,
                         unit_power)
from sound_table import ENGINE_BASE, ENGINES, IDLE_PRESENCE_DB, LOOP_SECONDS, PRESENCE_DB

SPEED_OF_SOUND = 480   # in hot exhaust gas


def settings_of(name):
    return {**ENGINE_BASE, **ENGINES[name]}


class EngineLoop:
    """A whole number of engine cycles; a cycle is two turns of the crank, in which each cylinder fires once.

    `load`: 1 full throttle, 0 closed throttle in gear, 0.3 idle. `limiter`: the ignition is cut again and again.
    """

    def __init__(self, name, rpm, load, seconds=LOOP_SECONDS, limiter=False):
        self.engine, self.rpm, self.load = settings_of(name), rpm, load
        self.speed = rpm / self.engine["rpm_at_one"]
        self.rng = rng_for(f"{name}{rpm:.0f}{load}{limiter}")
        self.cycles, self.n = loop_length(rpm, seconds, 10 if limiter else 1)
        self.cycle_samples = self.n / self.cycles
        self.hz = frequencies(self.n)
        self.s = 2j * np.pi * self.hz            # the variable in which filters and delays are written
        self.moments, self.strengths = self._ignitions(limiter)
        self.pulses = [pulse_train(moments, strengths, self.n) for moments, strengths in zip(self.moments.T, self.strengths.T)]

    def sound(self):
        exhaust, hiss = self._exhaust_and_hiss()
        x = exhaust + hiss + self._intake() + (self._valves() + self._knock()) + self._whine()
        if self.load == 0 and self.engine["crackle"]:
            x = x + crackle(self.engine["crackle"] * self.speed, self.n, self.rng) * 0.9
        lift = from_db({0: 0, 1: PRESENCE_DB}.get(self.load, IDLE_PRESENCE_DB)) - 1
        return filter_loop(x, lambda f: 1 + lift / (1 + (700 / np.maximum(f, 1)) ** 2))

    def _ignitions(self, limiter):
        """The sample and the strength of each ignition: a row for each cycle, a column for each cylinder."""
        firing, normal = np.array(self.engine["firing"]), self.rng.normal
        cycle = np.arange(self.cycles)[:, None]
        each = (self.cycles, len(firing))
        # Combustion is least even at idle and on the overrun; never twice the same.
        uneven = self.engine["uneven"] * (1 + 1.6 * (1 - self.load)) / (0.6 + self.speed)
        strengths = np.clip(1 + uneven * normal(size=each) + 0.4 * uneven * normal(size=len(firing)), 0.05, 2)
        moments = (cycle + firing / 720 + uneven * 0.006 * normal(size=each)) * self.cycle_samples
        if limiter:                              # six cycles fire, four do not
            strengths = np.where(cycle % 10 < 6, strengths * 1.1, 0.12 * strengths)
        return moments, strengths

    def _exhaust_and_hiss(self):
        """Pulse -> header -> pipe -> silencer -> open air; and the noise of the gas, which breathes with the pulses."""
        engine, load, s = self.engine, self.load, self.s
        decay = engine["pulse"] / (6 * self.rpm) + 0.0002
        rise = decay * (0.30 - 0.20 * load)      # full load opens the valve onto more pressure: sharper edge
        pulse_shape = 1 / ((1 + s * rise) * (1 + s * decay))
        spectrum = np.zeros(len(s), complex)
        for pulses, runner, bank in zip(self.pulses, engine["runner"], engine["bank"], strict=True):
            header = np.exp(-s * runner / SPEED_OF_SOUND)
            pipe = pipe_response(self.hz, engine["pipe"] * (1 + 0.13 * bank), engine["reflect"])
            spectrum += pulses * header * engine["bank_gain"][bank] * pipe
        muffler = muffler_response(self.hz, engine["muffler"] * (0.65 + 0.6 * load), engine["leak"])
        spectrum *= pulse_shape * muffler * s / (s + 2 * np.pi * engine["outlet"])
        spectrum[0] = 0

        # The gas column itself is not linear at high pressure.
        drive = engine["drive"] * (0.25 + 0.75 * load)
        exhaust = unit_power(np.tanh(unit_power(np.fft.irfft(spectrum, self.n)) * (0.3 + drive)))

        puffs = np.abs(np.fft.irfft(spectrum / (1 + s * decay * 0.7), self.n))
        hiss = unit_power(noise_loop(self.n, self.rng, 350, 5200, -3) * (puffs / puffs.mean()))
        return exhaust, hiss * engine["hiss"] * (0.5 + 0.8 * load)

    def _intake(self):
        """Slow gulps, a turn of the crank after the ignitions, that the air box colours; loud only with an open throttle."""
        air_box = resonances([(hz, 1 / (1 + i * 0.5)) for i, hz in enumerate(self.engine["intake_hz"])], 3.5)
        delayed = sum(self.pulses) * np.exp(-self.s * self.cycle_samples / 2 / RATE)
        gulps = delayed / (1 + self.s * 70 / (6 * self.rpm)) ** 2 * air_box(self.hz)
        return unit_power(np.fft.irfft(gulps, self.n)) * self.engine["intake"] * (0.12 + 0.55 * self.load)

    def _valves(self):
        """Two ticks for each ignition."""
        ticks = np.zeros(self.n)
        grains = [ring(hz, 0.0016, phase=i) for i, hz in enumerate(self.engine["clatter_hz"])]
        for moment in np.concatenate([(self.moments + self.cycle_samples * degrees / 720).ravel() for degrees in (130, 355)]):
            grain = grains[self.rng.integers(len(grains))] * np.exp(0.35 * self.rng.normal())
            add_grain(ticks, moment + self.rng.normal() * 12, grain)
        return unit_power(ticks) * (self.engine["clatter"] * (1.25 - 0.5 * self.load) / (0.5 + self.speed))

    def _knock(self):
        """The hard ignition of a diesel."""
        knock, normal = np.zeros(self.n), self.rng.normal
        if not self.engine["knock"]:
            return knock
        for moment, strength in zip(self.moments.ravel(), self.strengths.ravel()):
            for hz, gain in ((850, 1.0), (1550, 0.8), (2600, 0.55), (3900, 0.3)):
                add_grain(knock, moment, ring(hz * (1 + 0.03 * normal()), 0.0022) * gain * strength * np.exp(0.3 * normal()))
        return unit_power(knock) * self.engine["knock"] * (0.75 - 0.3 * self.load) / (0.55 + 0.8 * self.speed)

    def _whine(self):
        """Tones that turn with the shaft. Half orders fit a loop of whole cycles exactly."""
        through_loop = np.arange(self.n) / self.n
        total = np.zeros(self.n)
        for order, gain in self.engine["whine"]:
            total += gain * (0.3 + 0.7 * self.load) * np.sin(2 * np.pi * round(order * 2) * self.cycles * through_loop + order)
        return total * (0.3 + self.speed)


def crackle(per_second, n, rng):
    """Unburnt fuel that goes off in the pipe when the throttle is shut."""
    out = np.zeros(n)
    for _ in range(rng.poisson(per_second * n / RATE)):
        size = rng.uniform(0.3, 1)
        grain = rng.normal(size=samples(0.05)) * np.exp(-time_axis(0.05) / 0.006)
        grain = signal.lfilter([0.25], [1, -0.75], grain) + ring(160, 0.018, 0.05) * 0.8
        add_grain(out, rng.uniform(0, n), grain * size * 2.2)
    return out


def pipe_response(f, metres, reflect):
    """A pipe closed by the valves and open at the end: every echo comes back upside down and duller."""
    back = reflect * np.exp(-f / 2500) * np.exp(-2j * np.pi * f * 2 * metres / SPEED_OF_SOUND)
    return 1 / (1 + back)


def muffler_response(f, hz, leak):
    """Damps what lies above `hz`, but for the share that leaks past."""
    x = f / hz
    return leak + (1 - leak) / (1 + 1.4j * x - x ** 2)


def loop_length(rpm, seconds, step):
    """(cycles, samples) of a loop of about so many seconds; the cycles are a multiple of `step`.

    Whole cycles that are almost exactly whole samples, so that layers started together are still in step after half an hour;
    among those, a length that is quick to transform.
    """
    middle = seconds * rpm / 120
    options = []
    for cycles in range(max(step, int(middle * 0.8) // step * step), int(middle * 1.5) + step, step):
        exact = cycles * 120 / rpm * RATE
        n = round(exact)
        misfit, slowness = max(0.004, round(abs(exact - n), 3)), max(_without_small_primes(n), 50)
        options.append((misfit, slowness, cycles, n))
    _, _, cycles, n = min(options)
    return cycles, n


def _without_small_primes(number):
    for prime in (2, 3, 5, 7, 11, 13):
        while number % prime == 0:
            number //= prime
    return number
