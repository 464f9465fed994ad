#!/usr/bin/python3
"""Measures what can be measured about the sounds and draws what has to be looked at.

    check_sounds.py REPORT

The folder REPORT gets report.md, sounds.csv and pictures.
Ends with code 1 when a hard rule is broken (clipping, a click in a loop, a sound too loud or silent).
None of this says that a sound is pleasant. It says which ones cannot be.
"""
import csv
import os
import re
import subprocess
import sys
from concurrent.futures import ProcessPoolExecutor

os.environ.setdefault("OMP_NUM_THREADS", "1")

import matplotlib
matplotlib.use("Agg")
import matplotlib.pyplot as plt
import numpy as np
from scipy import signal
from scipy.linalg import solve_toeplitz

from dsp import *
from engine_loops import blend, layer_values
from make_sounds import SOUNDS
from sound_table import *


def is_loop(path):
    return any(f"/{folder}/" in path for folder in ("engines", "surfaces", "ambience"))


def read(path):
    raw = subprocess.run(["oggdec", "--quiet", "--raw", "--output", "-", path], capture_output=True, check=True).stdout
    x = np.frombuffer(raw, "<i2") / 32768
    return close_loop(x) if is_loop(path) else x


def close_loop(x, blend=512):
    """Cuts the margins off; the end glides into what was stored before the beginning, so the joint fits exactly."""
    loop = x[LOOP_MARGIN:-LOOP_MARGIN].copy()
    share = np.linspace(0, 1, blend)
    loop[-blend:] += share * (x[LOOP_MARGIN - blend:LOOP_MARGIN] - loop[-blend:])
    return loop


# --- single sounds ---------------------------------------------------------------------------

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
    if loop:
        x = np.tile(x, 2)
    f, p = signal.welch(np.pad(x, (0, max(0, 8192 - len(x)))), RATE, nperseg=8192)
    _, h = signal.sosfreqz(K_WEIGHTING, f, fs=RATE)
    return f, p * np.abs(h) ** 2


def centre(x, loop):
    """Middle of the spectrum on a musical scale."""
    f, p = power_spectrum(x, loop)
    keep = (f > 40) & (f < 16000)
    return np.exp(np.sum(np.log(f[keep]) * p[keep]) / np.sum(p[keep]))


def small_speaker_loss(x, loop):
    """dB lost when nothing below 250 Hz is heard, as on a laptop or a phone."""
    f, p = power_spectrum(x, loop)
    return 10 * np.log10(p[f > 250].sum() / p.sum())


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
    blocks = momentary(x, .1, loop=True)
    return blocks.max() - np.median(blocks)


def broken_cycle(group, name, x):
    """Share of an engine cycle that a loop has too much or too little: a stumble in every round, though no click."""
    if not group.startswith("engines/") or "aggressiveness" in name:
        return 0.0
    value = layer_values()[re.sub("_(on|off)$", "", name)] if name != "maxRPM" else TOP_VALUE
    cycles = len(x) / RATE * value * ENGINES[group[8:]]["rpm_at_one"] / 120
    return abs(cycles - round(cycles))


def measure(group, name, x, loop):
    peak = true_peak(x)
    row = dict(group=group, name=name, seconds=len(x) / RATE, loudness=loudness(x, loop), peak=db(peak),
               clipped=int(np.sum(np.abs(x) >= 32700 / 32768)), offset=db(abs(x.mean())), centre=centre(x, loop),
               roughness=roughness(x, loop), laptop=small_speaker_loss(x, loop),
               seam=seam(x) if loop else float("nan"), stands_out=standing_out(x) if loop else float("nan"))
    faults = []
    if peak > 1 or row["clipped"]:
        faults.append("clips")
    if loop and row["seam"] > 3:
        faults.append("click at the joint")
    if loop and broken_cycle(group, name, x) > .003:
        faults.append("no whole number of engine cycles")
    if not loop and (abs(x[0]) > .04 or abs(x[-1]) > .004):      # an attack may be sharp, an end may not
        faults.append("does not begin or end at zero")
    if row["offset"] > -50:
        faults.append("constant offset")
    if row["loudness"] < -45:
        faults.append("silent")
    hints = []
    if row["laptop"] < -8:
        hints.append("mostly below 250 Hz: vanishes on small speakers")
    if loop and group in ("surfaces", "ambience") and row["stands_out"] > 5 and name not in ("forest", "planks", "reverse_beep"):
        hints.append("one moment stands out: the ear will count the rounds")
    if group == "interface" and row["centre"] > 3200:
        hints.append("sharp")
    row["faults"], row["hints"] = faults, hints
    return row


# --- engines -----------------------------------------------------------------------------------

def orders(x, rpm, top=12):
    """Level (dB under the loudest) of every half order of the crank; order 1 = once a turn."""
    cycles = round(len(x) / RATE * rpm / 120)
    spectrum = np.abs(np.fft.rfft(x)) ** 2
    lines = np.array([spectrum[max(1, k * cycles - 1): k * cycles + 2].sum() for k in range(1, 2 * top + 1)])
    return 10 * np.log10(lines / lines.max() + 1e-9), lines.sum() / spectrum.sum()


def engine_facts(name, pack):
    """Compares a pack with what its crank dictates."""
    row, limit, count = ENGINES[name], ENGINES[name]["rpm_at_one"], len({**ENGINE_BASE, **ENGINES[name]}["firing"])
    value = layer_values()["low_med"]
    levels, tonal = orders(pack["low_med_on"], value * limit)
    firing = count / 2
    main = levels[count - 1::count].max()                       # firing order and its multiples
    others = np.delete(levels, np.arange(count - 1, len(levels), count)).max()
    return dict(name=name, rpm=value * limit, firing_hz=value * limit / 60 * firing, firing_order=firing,
                loudest=(np.argmax(levels) + 1) / 2, half_orders=others - main, tonal=tonal, levels=levels)


def sweep(pack, load):
    """Loudness over the whole range of revolutions, with the wished rise taken off: should be flat."""
    value = np.geomspace(IDLE_VALUE, .995, 12 * RATE)
    x = blend(pack, value, np.full(len(value), load))
    blocks = momentary(x, .15)
    at = value[(np.arange(len(blocks)) * (int(.15 * RATE) // 4) + int(.075 * RATE))]
    wished = db(np.interp(at, [0, .6], [.6, 1])) if load == 1 else db(np.interp(at, [0, .6], [.4, 1]))
    flat = blocks - wished
    trend = np.polyval(np.polyfit(np.log(at), flat, 2), np.log(at))
    return at, flat - trend.mean(), np.std(flat - trend)


# --- likeness ------------------------------------------------------------------------------------

def fingerprint(x, loop):
    """Colour (24 bands) and shape in time; distances between them are in dB."""
    f, p = power_spectrum(x, loop)
    edges = np.geomspace(80, 14000, 25)
    colour = np.array([10 * np.log10(p[(f >= a) & (f < b)].sum() + 1e-12) for a, b in zip(edges, edges[1:])])
    colour = np.maximum(colour - colour.max(), -45)
    if loop:                                   # no beginning and end, but a grain: how restless each part of the sound is
        texture = []
        for low in np.geomspace(150, 5000, 6):
            y = signal.sosfilt(signal.butter(2, [low, low * 1.8], "band", fs=RATE, output="sos"), x)
            parts = np.sqrt([np.mean(c ** 2) + 1e-12 for c in np.array_split(y, max(8, len(y) // 441))])
            texture.append(4 * np.std(db(parts)))
        return np.concatenate([colour, texture])
    envelope = np.array([np.sqrt(np.mean(c ** 2)) for c in np.array_split(np.pad(x, (0, max(0, RATE // 2 - len(x))))[:RATE], 16)])
    return np.concatenate([colour, np.maximum(db(envelope / envelope.max()), -40)])


def likeness(prints):
    names = list(prints)
    m = np.array([[np.sqrt(np.mean((prints[a] - prints[b]) ** 2)) for b in names] for a in names])
    return names, m


# --- pictures ------------------------------------------------------------------------------------

def draw_sheet(path, title, sounds, columns=6, top=16000, low=60):
    rows = int(np.ceil(len(sounds) / columns))
    figure, axes = plt.subplots(rows, columns, figsize=(columns * 3.1, rows * 2.3), squeeze=False)
    for axis in axes.flat:
        axis.axis("off")
    for axis, (name, x) in zip(axes.flat, sounds):
        axis.axis("on")
        size = 4096 if len(x) > 30000 else 1024
        f, t, s = signal.spectrogram(np.pad(x, (size // 2, size)), RATE, nperseg=size, noverlap=size - max(64, len(x) // 400))
        axis.pcolormesh(t, f[1:], db(np.sqrt(s[1:])) - db(np.sqrt(s.max())), vmin=-75, vmax=0, cmap="magma", shading="auto",
                rasterized=True)
        axis.set_yscale("log")
        axis.set_ylim(low, top)
        axis.tick_params(labelsize=6)
        axis.set_title(f"{name}  {len(x) / RATE:.2f} s", fontsize=8)
    figure.suptitle(title, fontsize=10)
    figure.tight_layout()
    figure.savefig(path, dpi=80)
    plt.close(figure)


def draw_matrix(path, title, names, m):
    figure, axis = plt.subplots(figsize=(2 + len(names) * .3, 2 + len(names) * .28))
    picture = axis.imshow(m, cmap="viridis")
    axis.set_xticks(range(len(names)), names, rotation=90, fontsize=7)
    axis.set_yticks(range(len(names)), names, fontsize=7)
    figure.colorbar(picture, label="difference, dB")
    axis.set_title(title, fontsize=9)
    figure.tight_layout()
    figure.savefig(path, dpi=80)
    plt.close(figure)


def draw_engines(path, facts, packs):
    figure, axes = plt.subplots(len(facts), 3, figsize=(17, 2.1 * len(facts)))
    for row, fact in zip(axes, facts):
        pack = packs[fact["name"]]
        row[0].bar(np.arange(1, 25) / 2, fact["levels"] + 50, .4,
                color=["tab:red" if k % (2 * fact["firing_order"]) == 0 else "tab:blue" for k in range(1, 25)])
        row[0].set_title(f"{fact['name']} at {fact['rpm']:.0f} rpm: orders of the crank (red = firing)", fontsize=8)
        row[0].set_ylim(0, 52)
        start = pack["idle"][: int(.35 * RATE)]
        row[1].plot(np.arange(len(start)) / RATE, start, lw=.5)
        row[1].set_title("idle, 0.35 s", fontsize=8)
        value = np.geomspace(IDLE_VALUE, 1.0, 5 * RATE)
        x = blend(pack, value, np.ones(len(value)))
        f, t, s = signal.spectrogram(x, RATE, nperseg=4096, noverlap=3600)
        row[2].pcolormesh(t, f, db(np.sqrt(s)) - db(np.sqrt(s.max())), vmin=-70, vmax=0, cmap="magma", shading="auto", rasterized=True)
        row[2].set_ylim(0, 4000)
        row[2].set_title("idle to limit, all layers blended, 0 to 4 kHz", fontsize=8)
    figure.tight_layout()
    figure.savefig(path, dpi=75)
    plt.close(figure)


# --- everything ------------------------------------------------------------------------------------

def main(source, report):
    os.makedirs(report, exist_ok=True)
    groups = {}
    for folder, _, files in sorted(os.walk(source)):
        for file in sorted(files):
            if file.endswith(".ogg"):
                groups.setdefault(os.path.relpath(folder, source), {})[file[:-4]] = read(os.path.join(folder, file))
    loops = lambda group: group.startswith("engines") or group in ("surfaces", "ambience")
    with ProcessPoolExecutor() as workers:
        jobs = [(group, name, x, loops(group)) for group, sounds in groups.items() for name, x in sounds.items()]
        rows = list(workers.map(measure, *zip(*jobs)))
    with open(f"{report}/sounds.csv", "w") as f:
        table = csv.DictWriter(f, rows[0].keys())
        table.writeheader()
        table.writerows({k: round(v, 3) if isinstance(v, float) else v for k, v in r.items()} for r in rows)

    lines = ["# Sounds", "", f"{len(rows)} sounds, {sum(r['seconds'] for r in rows):.0f} s", "", "## Faults"]
    broken = [r for r in rows if r["faults"]]
    lines += [f"- {r['group']}/{r['name']}: {', '.join(r['faults'])}" for r in broken] or ["none"]
    lines += ["", "## Worth a look"] + [f"- {r['group']}/{r['name']}: {', '.join(r['hints'])}" for r in rows if r["hints"]]
    lines += ["", "## Groups", "| group | loudness | centre Hz | roughness | worst joint dB |", "|---|---|---|---|---|"]
    for group in groups:
        own = [r for r in rows if r["group"] == group]
        span = lambda key, form: f"{min(r[key] for r in own):{form}} to {max(r[key] for r in own):{form}}"
        lines.append(f"| {group} | {span('loudness', '.1f')} | {span('centre', '.0f')} | {span('roughness', '.2f')} | "
                     + (f"{max(r['seam'] for r in own):.1f} |" if loops(group) else "|"))

    packs = {g[8:]: s for g, s in groups.items() if g.startswith("engines/")}
    if packs:
        facts = [engine_facts(n, p) for n, p in packs.items()]
        lines += ["", "## Engines", "firing Hz = rpm / 60 x cylinders / 2. Half orders: loudest line that is no multiple of firing.",
                  "| engine | rpm | firing Hz | loudest order | other orders dB | tonal share | sweep on / off, dB |", "|---|---|---|---|---|---|---|"]
        for f in facts:
            bumps = [sweep(packs[f["name"]], load=load)[2] for load in (1.0, 0.0)]
            lines.append(f"| {f['name']} | {f['rpm']:.0f} | {f['firing_hz']:.0f} | {f['loudest']:.1f} | {f['half_orders']:.1f} | {f['tonal']:.2f} | {bumps[0]:.1f} / {bumps[1]:.1f} |")
        draw_engines(f"{report}/engines.png", facts, packs)
        names, m = likeness({n: np.concatenate([fingerprint(p[c], True) for c in ("idle", "low_med_on", "high_on")]) for n,
                p in packs.items()})
        draw_matrix(f"{report}/engines_alike.png", "engines: colour at idle, middle and high", names, m)
        close = [(m[i, j], names[i], names[j]) for i in range(len(names)) for j in range(i)]
        lines += ["", "closest engines: " + ", ".join(f"{a} / {b} {d:.1f} dB" for d, a, b in sorted(close)[:4])]

    for group in ("interface", "surfaces", "car", "ambience"):
        if group not in groups:
            continue
        sounds = groups[group]
        draw_sheet(f"{report}/{group}.png", group, list(sounds.items()))
        names, m = likeness({n: fingerprint(x, loops(group)) for n, x in sounds.items()})
        draw_matrix(f"{report}/{group}_alike.png", group, names, m)
        pairs = sorted((m[i, j], names[i], names[j]) for i in range(len(names)) for j in range(i))
        typical = np.median(m, axis=1)
        strange = np.argsort(-typical)[:4]
        lines += ["", f"## {group}: likeness", "most alike: " + ", ".join(f"{a} / {b} {d:.1f}" for d, a, b in pairs[:6]),
                  "furthest from the rest: " + ", ".join(f"{names[i]} {typical[i]:.1f}" for i in strange)]
    with open(f"{report}/report.md", "w") as f:
        f.write("\n".join(lines) + "\n")
    print("\n".join(lines))
    return 1 if broken else 0


if __name__ == "__main__":
    sys.exit(main(SOUNDS, sys.argv[1]))
