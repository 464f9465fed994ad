"""What each recorded scene of the game must keep, so that one likes to hear it for an hour."""
import csv
from pathlib import Path

import numpy as np

from checks.climb import engine_promises
from checks.scenes import blocks_of
from dsp.signals import RATE, db

SEMITONE = 2 ** (1 / 12)
PULL = 1.0                  # seconds of a pull that are compared with what follows
COUNT = ("Counter", "Counter", "Counter", "Countdown")


def promises_of(scene):
    """(holds, sentence) of all that can be said about a scene."""
    yield clipping(scene)
    if scene.name.startswith("car"):
        yield from engine_promises(scene)
    for promise in (limiter, drone, gear_changes, lifting, buying, counting, losing, width, away):
        found = promise(scene)
        if found:
            yield found


def clipping(scene):
    peak = max(scene.peak(part) for part in scene.parts)
    return peak < -1, f"the highest peak is {peak:.1f} dB"


def limiter(scene):
    pulls = scene.frames["limits"][scene.frames["throttle"] == 1]
    if len(pulls):
        share = np.mean(pulls)
        return share == 0, f"the rev limiter stutters in {100 * share:.0f} % of the pulling"


def drone(scene):
    """An engine tires the ear that keeps its note, within a semitone, for seconds on end."""
    frames, note, pulls = round(3 * 60), scene.frames["heard_rpm"].astype(float), scene.frames["throttle"] == 1
    starts = [at for at in range(0, len(note) - frames, 15) if pulls[at:at + frames].all()]
    if len(starts) > 20:
        share = np.mean([np.ptp(np.log2(note[at:at + frames])) < 1 / 12 for at in starts])
        return share < .1, f"in {100 * share:.0f} % of the long pulls the engine holds one note for 3 s"


def gear_changes(scene):
    """From the beginning of the fall until the note is within a semitone of its lowest. Where the car reaches its top speed soon afterwards,
    the note sinks once more: that isn't the change."""
    seconds, gear, note = scene.seconds, scene.frames["gear"], scene.frames["heard_rpm"].astype(float)
    times = []
    for at in np.flatnonzero(np.diff(gear.astype(int)) > 0):
        after = slice(at, at + 90)
        if at < 30 or at + 90 > len(gear) or not scene.frames["throttle"][after].all():
            continue
        top = at - 20 + np.argmax(note[at - 20:at + 30])
        low = note[top:at + 45].min()
        arrived = top + np.argmax(note[top:at + 45] < low * SEMITONE)
        fallen = np.argmax(note[top:arrived + 1] < note[top] / SEMITONE ** .5)
        times.append(seconds[arrived] - seconds[top + fallen])
    if times:
        return max(times) <= .3, f"a gear change takes the note down in {np.median(times):.2f} s, at most {max(times):.2f} s ({len(times)} times)"


def lifting(scene):
    """A pull in whose end something was won says nothing: the car had made room for that. In a race only the engine can be told from the
    rival, who slides past."""
    heard, name = ("engine", "the engine") if scene.track("rival").any() else ("world", "all but the interface")
    rewards = [at for reward in makers_of_room() for at in scene.sounds(reward)]
    falls = []
    for pull, rest in zip(scene.parts, scene.parts[1:]):
        if (pull.name, rest.name) == ("pulls", "rests") and pull.end - pull.start > 1.5 and rest.end - rest.start > 2:
            if any(pull.end - PULL - 2 < at < pull.end - .2 for at in rewards):
                continue
            pulling, resting = [scene.level(start, start + PULL, heard) for start in (pull.end - PULL, rest.start + .8)]
            falls.append(pulling - resting)
    if falls:
        return min(falls) >= 8, f"lifting the finger lowers {name} by {np.median(falls):.1f} dB, at least {min(falls):.1f} dB"


def makers_of_room():
    """The interface sounds for which the cars step back."""
    with open(Path(__file__).parents[3] / "content/sheets/Sounds.csv", newline="") as sheet:
        return [row["SoundType"] for row in csv.DictReader(sheet) if row["MakesRoom"]]


def buying(scene):
    if holds := scene.parts_named("holds"):
        throttle = scene.parts_named("full throttle")[0]
        louder = scene.loudness(holds[0]) - scene.loudest(throttle.start, throttle.end, window=1)
        return louder < 0, f"buying by holding is {louder:+.1f} dB against full throttle"


def counting(scene):
    """Each figure against all that is heard beside it."""
    if not scene.parts_named("on the line"):
        return None
    out = []
    for name in sorted(set(COUNT)):
        for at in scene.sounds(name)[:COUNT.count(name)]:
            window = slice(int(at * RATE), int((at + .4) * RATE))
            out.append(loudest_tenth(scene.track("interface")[window]) - loudest_tenth(scene.track("world")[window]))
    lowest = min(out) if len(out) == len(COUNT) else float("nan")
    return lowest >= 3, f"{len(out)} of 3-2-1-GO sound, each at least {lowest:.1f} dB over the engines"


def losing(scene):
    if scene.name == "lost":
        result = scene.parts_named("result")[0]
        level = scene.loudest(result.start, result.end, "interface")
        return level > -30, f"losing a race sounds at {level:.1f} LUFS"


def width(scene):
    x = scene.track("ambience")
    if x.any():
        sides = db(np.std(x[:, 0] - x[:, 1])) - db(np.std(x.sum(1)))
        return sides > -12, f"the ambience's sides differ by {sides:.1f} dB against its middle"


def away(scene):
    if behind := scene.parts_named("behind another window"):
        fall = scene.loudness(scene.parts_named("in front")[0]) - scene.level(behind[0].start + 1, behind[0].end)
        return fall > 10, f"another window in front lowers the game by {fall:.1f} dB"


def loudest_tenth(stereo):
    return blocks_of(stereo, .1).max()
