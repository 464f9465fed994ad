"""A sheet to draw on, with its own units: 0 to 1 from the left and from the top."""
import math
import random
from pathlib import Path

from PIL import Image, ImageDraw, ImageFont

FONT = Path(__file__).resolve().parents[3] / "content/fonts/Rubik-Black.ttf"
OVERSAMPLING = 3


class Canvas:
    def __init__(self, width, height):
        self.width, self.height = width, height
        self.image = Image.new("RGBA", (width * OVERSAMPLING, height * OVERSAMPLING))
        self.pen = ImageDraw.Draw(self.image)
        self.chance = random.Random(7)

    def picture(self):
        return self.image.resize((self.width, self.height), Image.Resampling.BOX)

    def at(self, x, y):
        return x * self.image.width, y * self.image.height

    def polygon(self, points, colour):
        self.pen.polygon([self.at(*point) for point in points], fill=colour)

    def box(self, left, top, right, bottom, colour):
        self.pen.rectangle([self.at(left, top), self.at(right, bottom)], fill=colour)

    def ellipse(self, x, y, radius, colour, flat=None):
        """A circle; its radius is a share of the height."""
        across, down = radius * self.height / self.width, flat or radius
        self.pen.ellipse([self.at(x - across, y - down), self.at(x + across, y + down)], fill=colour)

    def star(self, x, y, radius, colour, points=5, inner=0.45, turned=0.0):
        ring = []
        for k in range(2 * points):
            angle, reach = math.pi * k / points + turned, radius * (1 if k % 2 == 0 else inner)
            ring.append((x + reach * math.sin(angle) * self.height / self.width, y - reach * math.cos(angle)))
        self.polygon(ring, colour)

    def line(self, points, colour, thick):
        """Its thickness is a share of the height."""
        self.pen.line([self.at(*point) for point in points], fill=colour, width=int(thick * self.image.height), joint="curve")

    def words(self, x, y, high, text, colour, edge=None, widest=0.94):
        """Centred, `high` as a share of the height, and narrower if it would be too long."""
        size = high * self.image.height / 0.72
        font = ImageFont.truetype(str(FONT), int(size))
        length = font.getlength(text)
        if length > widest * self.image.width:
            font = ImageFont.truetype(str(FONT), int(size * widest * self.image.width / length))
        self.pen.text(self.at(x, y), text, colour, font, anchor="mm", stroke_width=int(size * 0.06) if edge else 0, stroke_fill=edge)
