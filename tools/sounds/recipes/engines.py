"""An engine's pack of loops, and the way the game blends them. A clip value is the revolutions as a share of their limit."""
import numpy as np

from dsp.loudness import set_loudness
from dsp.signals import RATE, drift, fade_ends, noise_loop, rng_for, samples
from recipes.engine_loop import EngineLoop, crackle
from sound_table import CROSSFADE_SLOPE, DRIVE_BY, ENGINES, ENGINE_LUFS, IDLE_DB, IDLE_VALUE, LAYERS, LEAVE, OFF_LOAD_DB, TOP_VALUE


def layer_values():
    """Clip value of every layer: equal ratios between neighbours."""
    ratio = (TOP_VALUE / IDLE_VALUE) ** (1 / (len(LAYERS) - 1))
    return {name: IDLE_VALUE * ratio ** i for i, name in enumerate(LAYERS)}


def engine_pack(name):
    """All 18 loops of one engine, by clip name."""
    limit = ENGINES[name]["rpm_at_one"]
    pack = {}
    for layer, value in layer_values().items():
        if layer == "idle":
            pack["idle"] = (EngineLoop(name, value * limit, 0.3, 2.6).sound(), ENGINE_LUFS + IDLE_DB)
            continue
        pack[layer + "_on"] = (EngineLoop(name, value * limit, 1.0).sound(), ENGINE_LUFS)
        pack[layer + "_off"] = (EngineLoop(name, value * limit, 0.0).sound(), ENGINE_LUFS + OFF_LOAD_DB)
    top = TOP_VALUE * limit
    pack["maxRPM"] = (EngineLoop(name, top, 1.0, limiter=True).sound(), ENGINE_LUFS)
    # The aggressive layer lies over all others: only what roars and crackles, no second engine note.
    n = samples(2.2)
    rng = rng_for(name + "fx")
    roar = noise_loop(n, rng, 180, 1800, -4) * drift(n, rng, 6, 0.6, 1)
    pack["aggressiveness_on_fx"] = (roar, ENGINE_LUFS - 6)
    pack["aggressiveness_off_fx"] = (noise_loop(n, rng, 150, 900, -4) * 0.15 + crackle(9, n, rng), ENGINE_LUFS - 8)
    return {clip: set_loudness(x, lufs, loop=True) for clip, (x, lufs) in pack.items()}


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
    """Plays a loop at a pitch that is given per sample, with a cubic curve between its samples."""
    at = np.cumsum(pitch)
    i = np.floor(at).astype(int)
    u = at - i
    a, b, c, d = (loop[(i + k) % len(loop)] for k in (-1, 0, 1, 2))
    return b + 0.5 * u * (c - a + u * (2 * a - 5 * b + 4 * c - d + u * (3 * (b - c) + d - a)))


def leave(name):
    """A car that pulls away from where we stand: first gear, second gear, gone."""
    u = np.linspace(0, 1, int(LEAVE["seconds"] * RATE))
    value = np.interp(u, [0, .12, .45, .5, 1], [.2, .45, .92, .55, .8])
    near = np.interp(u, [0, .02, .3, 1], [0, 1, .8, 0]) ** 1.5
    return set_loudness(fade_ends(blend(engine_pack(name), value, np.ones(len(u))) * near, 0, .1), LEAVE["lufs"])


def drive_by():
    """A car that races in, changes up, keeps alongside and races off."""
    u = np.linspace(0, 1, int(DRIVE_BY["seconds"] * RATE))
    value = np.interp(u, [0, .22, .28, .8, .9, 1], [.6, .92, .62, .88, .95, .72])
    near = np.interp(u, [0, .2, .85, 1], [0, 1, 1, 0]) ** 2
    return set_loudness(blend(engine_pack(DRIVE_BY["engine"]), value, np.ones(len(u))) * near, DRIVE_BY["lufs"])
