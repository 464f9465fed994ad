"""The strip of pictures that runs over the garage's billboard."""
import math

from PIL import Image, ImageDraw, ImageFont

WIDTH, HEIGHT = 1024, 256
INK = "#241d4f"


def draw_billboard(path, font):
    """Drawn at twice its size, and three times side by side, so that what crosses an end comes in at the other."""
    scale = 2
    picture = Image.new("RGB", (3 * WIDTH * scale, HEIGHT * scale), "#2a86f2")
    draw = ImageDraw.Draw(picture)

    def at(x, y):
        return x * scale, y * scale

    for k in range(-2, 100):                                    # slanted stripes
        x = k * 64
        if k % 2:
            draw.polygon([at(x, 0), at(x + 64, 0), at(x, HEIGHT), at(x - 64, HEIGHT)], fill="#3f97fb")
    for k in range(3 * WIDTH // 32):                            # a chequered ribbon along the foot
        for row in range(2):
            if (k + row) % 2:
                draw.rectangle([*at(k * 32, 192 + row * 32), *at(k * 32 + 32, 224 + row * 32)], fill="#ffffff")
            else:
                draw.rectangle([*at(k * 32, 192 + row * 32), *at(k * 32 + 32, 224 + row * 32)], fill=INK)
    letters = ImageFont.truetype(str(font), 122 * scale)
    for start in (0, WIDTH, 2 * WIDTH):
        draw.text(at(start + 40, 20), "HAIRPIN", font=letters, fill="#ffd23c", stroke_width=7 * scale, stroke_fill=INK)
        bend(draw, start + 820, 96, scale)
    picture.crop((WIDTH * scale, 0, 2 * WIDTH * scale, HEIGHT * scale)).resize((WIDTH, HEIGHT), Image.LANCZOS).save(path, optimize=True)


def bend(draw, x, y, scale):
    """A road that turns back on itself."""
    line = [(x - 76, y + 62), (x + 10, y + 62)]
    line += [(x + 10 + 42 * math.sin(a), y + 20 + 42 * math.cos(a)) for a in [k * math.pi / 12 for k in range(13)]]
    line += [(x - 40, y - 22), (x + 76, y - 60)]
    for width, colour in ((54, INK), (40, "#f4f1e8"), (7, "#ff7a22")):
        draw.line([(a * scale, b * scale) for a, b in line], fill=colour, width=width * scale, joint="curve")
