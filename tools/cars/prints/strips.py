"""Strips across the top of the windscreen."""
INK, WHITE = "#24212f", "#f5f2ea"


def _strip(words, ground, ink, edge=None):
    def draw(c):
        c.box(0, 0, 1, 1, ground)
        if edge:
            c.box(0, 0.90, 1, 1, edge)
        c.words(0.5, 0.48, 0.56, words, ink)
    return draw


def flames(c):
    for colour, high in (("#e23a16", 1.0), ("#ff8a14", 0.74), ("#ffd23c", 0.46)):
        c.polygon([(0, 0)] + [(k / 24, high * (0.96 if k % 2 else 0.40)) for k in range(25)] + [(1, 0)], colour)


def teeth(c):
    c.box(0, 0, 1, 0.30, "#b0142c")
    for k in range(14):
        c.polygon([(k / 14, 0.26), ((k + 1) / 14, 0.26), ((k + 0.5) / 14, 0.98)], WHITE)


def crown(c):
    c.box(0, 0, 1, 1, "#f0b62c")
    c.box(0, 0.90, 1, 1, "#fff0b0")
    c.words(0.5, 0.48, 0.56, "KING OF THE HILL", "#5a2a08")


STRIPS = dict(uphill=_strip("UPHILL", INK, WHITE), hairpin=_strip("HAIRPIN", "#e0352a", WHITE, WHITE),
              no_brakes=_strip("NO BRAKES", "#ffd21f", INK, INK), summit=_strip("SUMMIT CLUB", "#1d5fd0", WHITE, "#19c8ee"),
              flames=flames, teeth=teeth, crown=crown)
