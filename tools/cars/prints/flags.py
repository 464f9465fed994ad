"""Flags, the pole on the left."""
INK, WHITE = "#24212f", "#f5f2ea"


def pennant(c):
    c.box(0, 0, 1, 1, "#ff8a14")
    c.box(0, 0.38, 1, 0.62, WHITE)


def chequer(c):
    for row in range(5):
        for k in range(8):
            c.box(k / 8, row / 5, (k + 1) / 8, (row + 1) / 5, INK if (k + row) % 2 else WHITE)


def peak(c):
    c.box(0, 0, 1, 1, "#2f8fe8")
    c.polygon([(0.12, 1), (0.5, 0.16), (0.88, 1)], "#3b4a6a")
    c.polygon([(0.38, 0.42), (0.5, 0.16), (0.62, 0.42), (0.55, 0.38), (0.5, 0.47), (0.44, 0.38)], WHITE)


def bear(c):
    c.box(0, 0, 1, 1, "#1d8f5a")
    for x in (0.36, 0.64):
        c.ellipse(x, 0.28, 0.13, "#7a4a24")
    c.ellipse(0.5, 0.54, 0.34, "#a2683a")
    c.ellipse(0.5, 0.66, 0.15, "#e8c79a")
    for x in (0.42, 0.58):
        c.ellipse(x, 0.47, 0.045, INK)
    c.ellipse(0.5, 0.60, 0.055, INK)


def bolt(c):
    c.box(0, 0, 1, 1, "#5a2ad0")
    c.polygon([(0.56, 0.06), (0.34, 0.56), (0.48, 0.56), (0.42, 0.95), (0.66, 0.42), (0.52, 0.42), (0.62, 0.06)], "#ffe03c")


def crown(c):
    c.box(0, 0, 1, 1, "#b0142c")
    c.box(0.03, 0.05, 0.97, 0.95, "#f0b62c")
    c.box(0.05, 0.085, 0.95, 0.915, "#b0142c")
    c.polygon([(0.28, 0.76), (0.22, 0.30), (0.38, 0.52), (0.5, 0.20), (0.62, 0.52), (0.78, 0.30), (0.72, 0.76)], "#ffd23c")
    c.ellipse(0.5, 0.62, 0.06, "#19c8ee")


FLAGS = dict(pennant=pennant, chequer=chequer, peak=peak, bear=bear, bolt=bolt, crown=crown)
