#!/usr/bin/python3
"""Makes content/fonts from the font packages on npm: merged into one file a script, cut down to what the game may write.

Japanese and Korean keep the everyday characters of their national standards and whatever content/texts uses,
so that a new text rarely needs a new font. When one does, a test says so: run this again.
"""
import io
import subprocess
import tarfile
import tempfile
from pathlib import Path

from fontTools import subset
from fontTools.merge import Merger
from fontTools.ttLib import TTFont

CONTENT = Path(__file__).resolve().parents[2] / 'content'


def rows(encoding, first, last):
    """The characters in these rows of a two-byte national standard."""
    pairs = (bytes([0xA0 + row, 0xA0 + cell]) for row in range(first, last + 1) for cell in range(1, 95))
    return ''.join(pair.decode(encoding, 'ignore') for pair in pairs)


TEXTS = ''.join(file.read_text(encoding='utf-8') for file in CONTENT.glob('texts/*.csv'))
# Latin letters and signs come from Rubik, so a change to a European text leaves these fonts alone.
EAST_ASIAN = ''.join(character for character in TEXTS if character >= '\u3000')
JAPANESE = rows('euc_jp', 1, 5) + rows('euc_jp', 16, 47) + '～' + EAST_ASIAN
KOREAN = rows('euc_kr', 16, 40) + EAST_ASIAN

# file: package, weight, the package's slices, the characters to keep (None: all)
FONTS = {
    'Rubik-Black': ('rubik', 900, ['latin', 'latin-ext', 'cyrillic'], None),
    'MPlusRounded-Black': ('m-plus-rounded-1c', 900, ['japanese'], JAPANESE),
    'Mitr-Bold': ('mitr', 700, ['thai'], None),
    'NotoSansKR-Black': ('noto-sans-kr', 900, ['korean'], KOREAN),
}


def build(name, package, weight, slices, characters, work):
    archive = subprocess.check_output(['npm', 'pack', '--silent', f'@fontsource/{package}@5.3.0'], cwd=work, text=True).strip()
    parts = []
    with tarfile.open(work / archive) as files:
        (CONTENT / f'fonts/{name}.LICENSE.txt').write_bytes(files.extractfile('package/LICENSE').read())
        for piece in slices:
            font = TTFont(io.BytesIO(files.extractfile(f'package/files/{package}-{piece}-{weight}-normal.woff2').read()))
            font.flavor = None
            parts.append(str(work / f'{package}-{piece}.ttf'))
            font.save(parts[-1])
    font = Merger().merge(parts) if len(parts) > 1 else TTFont(parts[0])
    if characters:
        cutter = subset.Subsetter(subset.Options(hinting=False, layout_features=['kern', 'ccmp']))
        cutter.populate(text=characters)
        cutter.subset(font)
    # A fixed date: the same input gives the same bytes.
    font.recalcTimestamp = False
    font['head'].created = font['head'].modified = 3_800_000_000
    font.save(CONTENT / f'fonts/{name}.ttf')


if __name__ == '__main__':
    with tempfile.TemporaryDirectory() as folder:
        for name, recipe in FONTS.items():
            build(name, *recipe, Path(folder))
