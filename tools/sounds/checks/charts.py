"""The pictures of the reports."""
import matplotlib.pyplot as plt
import numpy as np
from scipy import signal

from checks.scenes import blocks_of
from dsp.signals import RATE, db
from recipes.engines import blend
from sound_table import IDLE_VALUE

plt.switch_backend("Agg")       # there may be no screen


def draw_sheet(path, title, sounds, columns=6, top=16000, low=60):
    """The spectrogram of each (name, sound)."""
    rows = int(np.ceil(len(sounds) / columns))
    figure, axes = plt.subplots(rows, columns, figsize=(columns * 3.1, rows * 2.3), squeeze=False)
    for axis in axes.flat:
        axis.axis("off")
    for axis, (name, x) in zip(axes.flat, sounds):
        axis.axis("on")
        size = 4096 if len(x) > 30000 else 1024
        hz, times, power = signal.spectrogram(np.pad(x, (size // 2, size)), RATE, nperseg=size, noverlap=size - max(64, len(x) // 400))
        axis.pcolormesh(times, hz[1:], db(np.sqrt(power[1:])) - db(np.sqrt(power.max())), vmin=-75, vmax=0, cmap="magma", shading="auto")
        axis.set_yscale("log")
        axis.set_ylim(low, top)
        axis.tick_params(labelsize=6)
        axis.set_title(f"{name}  {len(x) / RATE:.2f} s", fontsize=8)
    figure.suptitle(title, fontsize=10)
    _save(figure, path)


def draw_matrix(path, title, names, table):
    figure, axis = plt.subplots(figsize=(2 + len(names) * .3, 2 + len(names) * .28))
    picture = axis.imshow(table, cmap="viridis")
    axis.set_xticks(range(len(names)), names, rotation=90, fontsize=7)
    axis.set_yticks(range(len(names)), names, fontsize=7)
    figure.colorbar(picture, label="difference, dB")
    axis.set_title(title, fontsize=9)
    _save(figure, path)


def draw_engines(path, facts, packs):
    figure, axes = plt.subplots(len(facts), 3, figsize=(17, 2.1 * len(facts)))
    for (bars, wave, sweep), fact in zip(axes, facts):
        pack = packs[fact["name"]]
        bars.bar(np.arange(1, 25) / 2, fact["levels"] + 50, .4,
                 color=["tab:red" if k % (2 * fact["firing_order"]) == 0 else "tab:blue" for k in range(1, 25)])
        bars.set_title(f"{fact['name']} at {fact['rpm']:.0f} rpm: orders of the crank (red = firing)", fontsize=8)
        bars.set_ylim(0, 52)
        start = pack["idle"][: int(.35 * RATE)]
        wave.plot(np.arange(len(start)) / RATE, start, lw=.5)
        wave.set_title("idle, 0.35 s", fontsize=8)
        value = np.geomspace(IDLE_VALUE, 1.0, 5 * RATE)
        x = blend(pack, value, np.ones(len(value)))
        hz, times, power = signal.spectrogram(x, RATE, nperseg=4096, noverlap=3600)
        sweep.pcolormesh(times, hz, db(np.sqrt(power)) - db(np.sqrt(power.max())), vmin=-70, vmax=0, cmap="magma", shading="auto")
        sweep.set_ylim(0, 4000)
        sweep.set_title("idle to limit, all layers blended, 0 to 4 kHz", fontsize=8)
    _save(figure, path)


def draw_scene(path, scene):
    """What is heard, the engine's note above it, and how loud each group is."""
    figure, (note, heard, levels) = plt.subplots(3, figsize=(17, 10), sharex=True, height_ratios=(1, 4, 2))
    note.plot(scene.seconds, scene.frames["heard_rpm"], scene.seconds, scene.frames["engine_rpm"], lw=1)
    note.legend(["heard revolutions", "the car's"], fontsize=7, loc="upper right")
    hz, times, power = signal.spectrogram(scene.track("mix").mean(1), RATE, nperseg=4096, noverlap=2048)
    heard.pcolormesh(times, hz[1:], 10 * np.log10(power[1:] / power.max() + 1e-12), vmin=-75, vmax=0, cmap="magma")
    heard.set(yscale="log", ylim=(40, 12000))
    for group in ("mix", "engine", "rival", "car", "ambience", "interface"):
        blocks = blocks_of(scene.track(group), .2)
        levels.plot(np.arange(len(blocks)) * .05, blocks, label=group, lw=.8, color="black" if group == "mix" else None)
    levels.set(ylim=(-60, -10), ylabel="LUFS")
    levels.legend(fontsize=7, loc="upper right")
    for part in scene.parts:
        levels.axvline(part.start, color="grey", lw=.5)
        levels.text(part.start, -59, part.name, fontsize=6, rotation=90, va="bottom")
    _save(figure, path)


def _save(figure, path):
    figure.tight_layout()
    figure.savefig(path, dpi=80)
    plt.close(figure)
