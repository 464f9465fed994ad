"""Whole-car wraps. Along the top runs the middle of the bonnet and the roof, the flank lies from 0.5 to 0.85."""
import math

INK, WHITE = "#24212f", "#f2efe6"


def number(c):
    """A white disc with a number that reads the same from both sides."""
    for x, y, size in ((0.47, 0.68, 0.125), (0.20, 0.0, 0.15), (0.20, 1.0, 0.15)):
        c.ellipse(x, y, size, INK)
        c.ellipse(x, y, size - 0.014, WHITE)
    c.words(0.47, 0.685, 0.15, "8", INK)
    c.box(0.0, 0.88, 1, 0.905, WHITE)


def stripes(c):
    """Two over bonnet and roof, two along the flank."""
    c.box(0, 0.035, 1, 0.13, WHITE)
    c.box(0, 0.165, 1, 0.185, WHITE)
    c.box(0, 0.74, 1, 0.80, WHITE)
    c.box(0, 0.825, 1, 0.84, WHITE)


def chequer(c):
    size = 0.062
    for row in range(3):
        for k in range(36):
            left = k * size / 2
            c.box(left, 0.62 + row * size, left + size / 2, 0.62 + (row + 1) * size, INK if (k + row) % 2 else WHITE)
    for row in range(4):
        for k in range(36):
            left = k * size / 2
            c.box(left, row * size, left + size / 2, (row + 1) * size, INK if (k + row) % 2 else WHITE)


def _tongues(c, colour, reach, swell):
    tongues = (0.55, 0.50), (0.62, 0.72), (0.69, 0.58), (0.76, 0.80), (0.83, 0.62), (0.02, 0.52), (0.10, 0.38), (0.18, 0.55), (0.27, 0.36)
    for k, (y, length) in enumerate(tongues):
        upper, lower = [], []
        for i in range(25):
            t = i / 24
            x = t * length * reach
            middle = y + 0.022 * math.sin(t * 7 + k * 1.7)
            half = swell * 0.052 * (1 - t**1.4)
            upper.append((x, middle - half))
            lower.append((x, middle + half))
        c.polygon(upper + lower[::-1], colour)


def flames(c):
    """They lick back from the nose, in three colours."""
    for colour, reach, swell in (("#e23a16", 1.0, 1.05), ("#ff8a14", 0.82, 0.78), ("#ffd23c", 0.60, 0.46)):
        _tongues(c, colour, reach, swell)


def camo(c):
    for colour, count, size in (("#5c6b3a", 60, 0.085), ("#2f3a2a", 46, 0.07), ("#b39b6a", 40, 0.055)):
        for _ in range(count):
            x, y = c.chance.random(), c.chance.random()
            ring = [(math.cos(a * math.pi / 7), math.sin(a * math.pi / 7)) for a in range(14)]
            wobble = [c.chance.uniform(0.55, 1.25) * size for _ in ring]
            for shift in (-1, 0, 1):
                c.polygon([(x + shift + p * w * 0.75, y + q * w * 0.8) for (p, q), w in zip(ring, wobble)], colour)


def zebra(c):
    for k in range(26):
        x = k / 26
        points = [(x + 0.016 * math.sin(9 * i / 16 + k * 1.3) + 0.03 * (i / 16), i / 16) for i in range(17)]
        wide = [0.011 + 0.006 * math.sin(i * 0.9 + k) for i in range(17)]
        c.polygon([(p - w, q) for (p, q), w in zip(points, wide)] + [(p + w, q) for (p, q), w in zip(points, wide)][::-1], INK)


def tartan(c):
    c.box(0, 0, 1, 1, "#b3202c")
    for k in range(12):
        x, y = k / 12, k / 6
        c.pen.rectangle([c.at(x, 0), c.at(x + 0.030, 1)], fill="#1d4b3a")
        c.pen.rectangle([c.at(x + 0.055, 0), c.at(x + 0.060, 1)], fill="#f3d24a")
    for k in range(6):
        y = k / 6
        c.pen.rectangle([c.at(0, y), c.at(1, y + 0.035)], fill="#1d4b3a")
        c.pen.rectangle([c.at(0, y + 0.10), c.at(1, y + 0.11)], fill="#f3d24a")
        c.pen.rectangle([c.at(0, y + 0.135), c.at(1, y + 0.142)], fill=WHITE)


def hexes(c):
    """A honeycomb that thins out towards the tail."""
    size = 0.052
    for row in range(24):
        for k in range(44):
            x, y = (k + (row % 2) / 2) * size * 0.45 * 1.02, row * size * 0.78
            share = max(0.0, 1 - x * 1.15)
            if share > 0.08:
                ring = [(x + size * 0.27 * share * math.sin(a * math.pi / 3), y + size * 0.54 * share * math.cos(a * math.pi / 3)) for a in range(6)]
                c.polygon(ring, "#19d3e6" if (k * 7 + row * 3) % 11 == 0 else INK)


def splash(c):
    """Somebody has thrown three pots of paint."""
    for x, y, colour, size in ((0.16, 0.72, "#ff3d7f", 0.17), (0.52, 0.62, "#ffd21f", 0.15), (0.84, 0.74, "#19c8ee", 0.16),
                               (0.34, 0.08, "#19c8ee", 0.15), (0.68, 0.12, "#ff3d7f", 0.15)):
        c.ellipse(x, y, size * 0.72, colour)
        for k in range(26):
            angle, far = k * 0.77, size * c.chance.uniform(0.62, 1.45)
            c.ellipse(x + far * math.sin(angle) * 0.5, y + far * math.cos(angle), size * c.chance.uniform(0.05, 0.20), colour)


def scales(c):
    """Dragon scales, each with a golden edge."""
    c.box(0, 0, 1, 1, "#0c5a44")
    for row in range(13, -1, -1):
        for k in range(-1, 21):
            x, y = (k + (row % 2) / 2) / 20, row / 12
            c.ellipse(x, y, 0.080, "#f0b62c")
            c.ellipse(x, y - 0.013, 0.071, "#12a06a" if (k + 2 * row) % 5 else "#35cf8a")


def galaxy(c):
    """Night, two nebulas and a thousand stars."""
    c.box(0, 0, 1, 1, "#1a1240")
    for k in range(900):
        t = c.chance.random()
        x, y = t, (0.30 + 0.30 * math.sin(t * 6.28) + c.chance.gauss(0, 0.13)) % 1
        c.ellipse(x, y, c.chance.uniform(0.012, 0.05), ("#3b1f7c", "#6a2aa8", "#a83bb8", "#2a4fb8")[k % 4])
    for k in range(700):
        x, y = c.chance.random(), c.chance.random()
        c.ellipse(x, y, c.chance.uniform(0.0022, 0.006), ("#ffffff", "#bfe3ff", "#ffe9b0")[k % 3])
    for k in range(12):
        c.star((k * 0.37) % 1, (k * 0.23 + 0.1) % 1, 0.034, "#ffffff", points=4, inner=0.16)


def gold_leaf(c):
    """Golden ivy on both flanks and over the roof."""
    for base, sway in ((0.70, 0.055), (0.14, 0.05)):
        vine = [(k / 60, base + sway * math.sin(k / 60 * 25.1)) for k in range(61)]
        c.line(vine, "#b87a10", 0.014)
        for k in range(0, 60, 2):
            x, y = vine[k]
            up = -1 if k % 4 else 1
            tip = (x + 0.022, y + up * 0.105)
            c.polygon([(x, y), (x + 0.002, y + up * 0.060), tip, (x + 0.026, y + up * 0.040)], "#ffc933")
            c.polygon([(x, y), tip, (x + 0.026, y + up * 0.040)], "#f09c14")


WRAPS = dict(number=number, stripes=stripes, chequer=chequer, flames=flames, camo=camo, zebra=zebra, tartan=tartan, hexes=hexes,
             splash=splash, scales=scales, galaxy=galaxy, gold_leaf=gold_leaf)
