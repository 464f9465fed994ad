"""Engine sounds from cylinders, pipes and noise: one loop per layer and load."""
import numpy as np
from dsp import *
from sound_table import *

SPEED_OF_SOUND = 480   # in hot exhaust gas


def layer_values():
    """Clip value of every layer: equal ratios between neighbours."""
    ratio = (TOP_VALUE / IDLE_VALUE) ** (1 / (len(LAYERS) - 1))
    return {name: IDLE_VALUE * ratio ** i for i, name in enumerate(LAYERS)}


def pipe_response(f, metres, reflect):
    """A pipe closed by the valves and open at the end: every echo comes back upside down and duller."""
    back = reflect * np.exp(-f / 2500) * np.exp(-2j * np.pi * f * 2 * metres / SPEED_OF_SOUND)
    return 1 / (1 + back)


def muffler_response(f, hz, leak):
    x = f / hz
    return leak + (1 - leak) / (1 + 1.4j * x - x ** 2)


def loop_length(rpm, seconds, step):
    """Whole engine cycles that are almost exactly whole samples, so that layers started together
    are still in step after half an hour; among those, a length that is quick to transform."""
    middle = seconds * rpm / 120
    options = []
    for cycles in range(max(step, int(middle * 0.8) // step * step), int(middle * 1.5) + step, step):
        exact = cycles * 120 / rpm * RATE
        n = round(exact)
        rest, largest = n, 1
        for prime in (2, 3, 5, 7, 11, 13):
            while rest % prime == 0:
                rest //= prime
        options.append((max(0.004, round(abs(exact - n), 3)), max(rest, 50), cycles, n))
    return min(options)[2:]


def engine_loop(name, rpm, load, seconds=LOOP_SECONDS, limiter=False):
    """load: 1 full throttle, 0 closed throttle in gear, 0.3 idle. Returns whole engine cycles."""
    p = {**ENGINE_BASE, **ENGINES[name]}
    rng = rng_for(f"{name}{rpm:.0f}{load}{limiter}")
    cycles, n = loop_length(rpm, seconds, 10 if limiter else 1)
    cycle = n / cycles                       # samples per two turns of the crank
    f = freqs(n)
    s = 2j * np.pi * f

    firing = np.array(p["firing"])
    count = len(firing)
    turn = np.arange(cycles)[:, None]
    speed = rpm / p["rpm_at_one"]
    # Combustion is least even at idle and on the overrun; never twice the same.
    uneven = p["uneven"] * (1 + 1.6 * (1 - load)) / (0.6 + speed)
    strength = np.clip(1 + uneven * rng.normal(size=(cycles, count)) + 0.4 * uneven * rng.normal(size=count), 0.05, 2)
    when = (turn + firing / 720 + uneven * 0.006 * rng.normal(size=(cycles, count))) * cycle
    if limiter:                              # ignition cut: six cycles fire, four do not
        strength = np.where(turn % 10 < 6, strength * 1.1, 0.12 * strength)

    # Exhaust: pulse -> header -> pipe -> silencer -> open air.
    decay = p["pulse"] / (6 * rpm) + 0.0002
    rise = decay * (0.30 - 0.20 * load)      # full load opens the valve onto more pressure: sharper edge
    pulse = 1 / ((1 + s * rise) * (1 + s * decay))
    exhaust = np.zeros(len(f), complex)
    trains = [pulse_train(when[:, i], strength[:, i], n) for i in range(count)]
    for i in range(count):
        header = np.exp(-s * p["runner"][i] / SPEED_OF_SOUND)
        exhaust += trains[i] * header * p["bank_gain"][p["bank"][i]] \
            * pipe_response(f, p["pipe"] * (1 + 0.13 * p["bank"][i]), p["reflect"])
    exhaust *= pulse * muffler_response(f, p["muffler"] * (0.65 + 0.6 * load), p["leak"]) * s / (s + 2 * np.pi * p["outlet"])
    exhaust[0] = 0
    body = unit(np.fft.irfft(exhaust, n))
    drive = p["drive"] * (0.25 + 0.75 * load)
    body = unit(np.tanh(body * (0.3 + drive)))   # the gas column itself is not linear at high pressure

    # Gas noise breathes with the pulses.
    puff = np.abs(np.fft.irfft(exhaust / (1 + s * decay * 0.7), n))
    puff = puff / puff.mean()
    hiss = unit(noise_loop(n, rng, 350, 5200, -3) * puff) * p["hiss"] * (0.5 + 0.8 * load)

    # Intake: slow gulps that the air box colours; loud only with an open throttle.
    gulp = sum(trains) * np.exp(-s * cycle / 2 / RATE) / (1 + s * 70 / (6 * rpm)) ** 2 * resonances([(hz, 1 / (1 + j * 0.5)) for j,
            hz in enumerate(p["intake_hz"])], 3.5)(f)
    intake = unit(np.fft.irfft(gulp, n)) * p["intake"] * (0.12 + 0.55 * load)

    # Valve train and, in a diesel, the hard knock of ignition.
    ticks = np.zeros(n)
    share = p["clatter"] * (1.25 - 0.5 * load) / (0.5 + speed)
    grains = [ring(hz, 0.0016, phase=j) for j, hz in enumerate(p["clatter_hz"])]
    for moment in np.concatenate([(when + cycle * a / 720).ravel() for a in (130, 355)]):
        grain = grains[rng.integers(len(grains))] * np.exp(0.35 * rng.normal())
        add_grain(ticks, moment + rng.normal() * 12, grain)
    mechanics = unit(ticks) * share
    if p["knock"]:
        knock = np.zeros(n)
        for moment, force in zip(when.ravel(), strength.ravel()):
            for hz, gain in ((850, 1.0), (1550, 0.8), (2600, 0.55), (3900, 0.3)):
                add_grain(knock, moment, ring(hz * (1 + 0.03 * rng.normal()), 0.0022) * gain * force * np.exp(0.3 * rng.normal()))
        mechanics = mechanics + unit(knock) * p["knock"] * (0.75 - 0.3 * load) / (0.55 + 0.8 * speed)

    x = body + hiss + intake + mechanics + whine(p, n, cycles, 0.3 + 0.7 * load) * (0.3 + speed)
    if load == 0 and p["crackle"]:
        x = x + crackle(p["crackle"] * speed, n, rng) * 0.9
    lift = from_db(PRESENCE_DB * load) - 1
    return circular(x, lambda f: 1 + lift / (1 + (700 / np.maximum(f, 1)) ** 2))


def whine(p, n, cycles, load):
    """Tones that turn with the shaft. Half orders fit a loop of whole cycles exactly."""
    t = np.arange(n) / n
    total = np.zeros(n)
    for order, gain in p["whine"]:
        total += gain * load * np.sin(2 * np.pi * round(order * 2) * cycles * t + order)
    return total


def crackle(per_second, n, rng):
    """Unburnt fuel that goes off in the pipe when the throttle is shut."""
    out = np.zeros(n)
    for _ in range(rng.poisson(per_second * n / RATE)):
        size = rng.uniform(0.3, 1)
        grain = rng.normal(size=int(0.05 * RATE)) * np.exp(-np.arange(int(0.05 * RATE)) / RATE / 0.006)
        grain = signal.lfilter([0.25], [1, -0.75], grain) + ring(160, 0.018, 0.05) * 0.8
        add_grain(out, rng.uniform(0, n), grain * size * 2.2)
    return out


def engine_pack(name):
    """All 18 loops of one engine, by clip name."""
    limit = ENGINES[name]["rpm_at_one"]
    pack = {}
    for layer, value in layer_values().items():
        if layer == "idle":
            pack["idle"] = (engine_loop(name, value * limit, 0.3, 2.6), ENGINE_LUFS + IDLE_DB)
            continue
        pack[layer + "_on"] = (engine_loop(name, value * limit, 1.0), ENGINE_LUFS)
        pack[layer + "_off"] = (engine_loop(name, value * limit, 0.0), ENGINE_LUFS + OFF_LOAD_DB)
    top = TOP_VALUE * limit
    pack["maxRPM"] = (engine_loop(name, top, 1.0, limiter=True), ENGINE_LUFS)
    # The aggressive layer lies over all others: only what roars and crackles, no second engine note.
    n = int(2.2 * RATE)
    rng = rng_for(name + "fx")
    roar = noise_loop(n, rng, 180, 1800, -4) * drift(n, rng, 6, 0.6, 1)
    pack["aggressiveness_on_fx"] = (roar, ENGINE_LUFS - 6)
    pack["aggressiveness_off_fx"] = (noise_loop(n, rng, 150, 900, -4) * 0.15 + crackle(9, n, rng), ENGINE_LUFS - 8)
    return {clip: level(x, lufs, loop=True) for clip, (x, lufs) in pack.items()}


def blend(pack, value, load):
    """Mixes a pack the way the game does, below the limiter; `value` and `load` are given per sample."""
    out = np.zeros(len(value))
    on_level = np.interp(value, [0, 0.6], [0.6, 1.0]) * load
    off_level = np.interp(value, [0, 0.6], [0.4, 1.0]) * (1 - load)
    centres = layer_values()
    for name, centre in centres.items():
        near = np.interp(value, list(centres.values()), [float(other == name) for other in centres])
        share = near * (CROSSFADE_SLOPE + near * (3 - 2 * CROSSFADE_SLOPE + near * (CROSSFADE_SLOPE - 2)))
        takes = {"idle": on_level + off_level} if name == "idle" else {name + "_on": on_level, name + "_off": off_level}
        for clip, gain in takes.items():
            out += share * gain * play(pack[clip], value / centre)
    return out


def play(loop, pitch):
    at = np.cumsum(pitch)
    i = np.floor(at).astype(int)
    u = at - i
    a, b, c, d = (loop[(i + k) % len(loop)] for k in (-1, 0, 1, 2))
    return b + 0.5 * u * (c - a + u * (2 * a - 5 * b + 4 * c - d + u * (3 * (b - c) + d - a)))


def drive_by():
    """A car that races in, changes up, keeps alongside and races off."""
    u = np.linspace(0, 1, int(DRIVE_BY["seconds"] * RATE))
    value = np.interp(u, [0, .22, .28, .8, .9, 1], [.6, .92, .62, .88, .95, .72])
    near = np.interp(u, [0, .2, .85, 1], [0, 1, 1, 0]) ** 2
    return level(blend(engine_pack(DRIVE_BY["engine"]), value, np.ones(len(u))) * near, DRIVE_BY["lufs"])
