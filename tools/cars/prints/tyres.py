"""What stands on the side of a tyre: only what lies between radii of 0.365 and 0.425 keeps off rim and tread."""
import math

WHITE = "#f2efe6"


def _ring(c, outer, inner, colour):
    c.ellipse(0.5, 0.5, outer, colour)
    c.ellipse(0.5, 0.5, inner, (0, 0, 0, 0))


def _dots(count, size, colour, shape=None):
    def draw(c):
        for k in range(count):
            angle = 2 * math.pi * k / count
            x, y = 0.5 + 0.396 * math.sin(angle), 0.5 - 0.396 * math.cos(angle)
            if shape:
                c.star(x, y, size, colour, turned=angle)
            else:
                c.ellipse(x, y, size, colour)
    return draw


def dashes(c):
    for k in range(8):
        start = 360 * k / 8
        c.pen.pieslice([c.at(0.08, 0.08), c.at(0.92, 0.92)], start, start + 27, fill="#ffd21f")
    c.ellipse(0.5, 0.5, 0.36, (0, 0, 0, 0))


def flames(c):
    for colour, low in (("#e23a16", 0.425), ("#ffb01f", 0.404)):
        ring = []
        for k in range(48):
            angle, far = 2 * math.pi * k / 48, low if k % 4 == 0 else 0.372 if k % 4 == 2 else 0.388
            ring.append((0.5 + far * math.sin(angle + (0.12 if k % 4 == 0 else 0)), 0.5 - far * math.cos(angle + (0.12 if k % 4 == 0 else 0))))
        c.polygon(ring, colour)
    c.ellipse(0.5, 0.5, 0.367, (0, 0, 0, 0))


TYRES = dict(white_line=lambda c: _ring(c, 0.40, 0.375, WHITE), red_line=lambda c: _ring(c, 0.40, 0.375, "#e0352a"),
             white_wall=lambda c: _ring(c, 0.424, 0.368, WHITE), dashes=dashes, stars=_dots(10, 0.032, WHITE, shape=True),
             flames=flames, gold=lambda c: (_ring(c, 0.424, 0.367, "#f5b52a"), _dots(12, 0.018, "#8a1020")(c)))
