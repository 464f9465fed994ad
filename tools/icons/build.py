#!/usr/bin/python3
"""Makes content/icons/*.png: our own shapes, icons of the emoji set and flags, all with the same ink outline.

    tools/icons/build.py [NAME ...]         all of them, or only some, such as cards/MoneyPile

Its other folders than cards/, and the people's portraits, come from other tools: see tools/README.md.
"""
import io
import json
import math
import re
import subprocess
import sys
import tarfile
import tempfile
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from PIL import Image, ImageChops

HERE = Path(__file__).resolve().parent
OUT = HERE.parents[1] / 'content/icons'
INK = (0x24, 0x1D, 0x45)

# Our name, by meaning: the name in the set.
FROM_SET = {
    'stamina': 'high-voltage', 'income': 'money-bag', 'settings': 'gear', 'trophy': 'trophy', 'race': 'chequered-flag',
    'gift': 'wrapped-gift', 'star': 'star', 'mountain': 'snow-capped-mountain', 'boost': 'rocket', 'tuning': 'wrench',
    'sound': 'speaker-high-volume', 'graphics': 'artist-palette', 'vibration': 'video-game', 'unit': 'stopwatch',
    'language': 'globe-with-meridians', 'lock': 'locked', 'shop': 'shopping-cart', 'map': 'world-map', 'calendar': 'spiral-calendar',
    'quest': 'clipboard', 'event': 'red-paper-lantern', 'medal_1': '1st-place-medal', 'medal_2': '2nd-place-medal',
    'medal_3': '3rd-place-medal', 'hat': 'rescue-workers-helmet', 'hand': 'backhand-index-pointing-up',
    'sparkles': 'sparkles', 'megaphone': 'megaphone', 'connection': 'satellite-antenna', 'ambience': 'bird',
}
LARGE_FROM_SET = {
    'supplies': 'package', 'pickup': 'pickup-truck', 'wheat': 'sheaf-of-rice',
    'forge': 'hammer-and-wrench', 'sleep': 'zzz', 'forbidden': 'prohibited',
    'sun': 'sun', 'sunset': 'sunrise-over-mountains', 'rain': 'cloud-with-rain', 'snowflake': 'snowflake',
    'clock': 'alarm-clock', 'hourglass': 'hourglass-not-done', 'crown': 'crown',
    'big_trophy': 'trophy',
}
# The set's first medal is as orange as its third. This is what gold is here.
GOLD_MEDAL = {
    'F4C654': 'FFF0A0', 'DC9729': 'F0B41E', 'FA8547': 'F2A818', 'F9A842': 'FFCE2E', 'FAA742': 'FFCE2E', 'FAA945': 'FFDC4A', 'EC9936': 'FFCB2B',
    'F7B44D': 'FFF3B0', 'D2801F': 'D9981A',
}
# What each card shows, from the back to the front: our shape or the set's icon, its left top corner and side in 64ths, and its turn.
CARDS = {
    'OverallIncome': [('money-bag', -1, -2, 58, -6), ('coin', 35, 33, 29, 12)],
    'MilestoneIncome': [('triangular-flag', 2, -2, 60, 0), ('coin', -1, 32, 31, -10)],
    'MoreQuestRewards': [('clipboard', 0, 0, 56, -6), ('wrapped-gift', 30, 29, 35, 8)],
    'OfflineEarningTime': [('moon', 1, 0, 52, 0), ('alarm-clock', 25, 25, 38, 8)],
    'MoneyPile': [('money', 4, -9, 46, -14), ('money', 20, -9, 46, 16), ('briefcase', 3, 11, 56, 0)],
    'BoltBoost': [('bolts', 23, -2, 42, 14), ('bolts', -2, 18, 46, -8)],
    'OfflineEarningMultiplier': [('moon', 1, 0, 52, 0), ('money', 22, 26, 42, -8)],
    'OpeningBonus': [('automobile', 0, 14, 52, 0), ('party-popper', 25, 0, 38, 0)],
    'DropCount': [('wrapped-gift', 14, 0, 36, 0), ('chest_rare', 5, 17, 50, 0)],
    'GoldOffer': [('gold', 11, -3, 44, -8), ('handshake', 5, 13, 54, 0)],
    'VipRoadsideQuest': [('rocket', 2, 12, 52, 0), ('crown', 27, -4, 36, 12)],
    'DoubleChest': [('chest_epic', 18, -4, 47, 8), ('chest_rare', -2, 14, 51, -4)],
}
# Where the pieces of a pile lie, from the back to the front, and how large they are.
PILES = {
    1: (0.66, [(19, 11), (2, 21)]),
    2: (0.56, [(1, 26), (27, 24), (14, 10)]),
    3: (0.42, [(-1, 34), (18.5, 33), (38, 32), (8.5, 22), (28, 21), (18, 10)]),
}

FLAGS = 'gb tr jp de ru pt es th fr kr us cn in ca sa au br be sk ir pk ch nz za it ng ae my gr dk ph ke pa ug kp sg se ie lu nl mu cm'


def load_set(package, work):
    """Name -> SVG body of each icon in an npm package."""
    archive = subprocess.check_output(['npm', 'pack', '--silent', package], cwd=work, text=True).strip()
    with tarfile.open(Path(work) / archive) as files:
        return {name: icon['body'] for name, icon in json.load(files.extractfile('package/icons.json'))['icons'].items()}


def svg(side, body):
    return f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {side} {side}">{body}</svg>'


def tinted(body, degrees):
    """The icon with its colours turned on the colour wheel."""
    return svg(32, f'<filter id="tint"><feColorMatrix type="hueRotate" values="{degrees}"/></filter><g filter="url(#tint)">{body}</g>')


def recoloured(body, colours):
    return re.sub('|'.join(colours), lambda found: colours[found[0]], body)


def pile(shape, scale, places):
    """The same shape several times, each with a thin outline of its own."""
    body = re.sub(r'</?svg[^>]*>', '', shape)
    ink = '''<filter id="ink"><feMorphology in="SourceAlpha" operator="dilate" radius="1.4" result="wide"/><feFlood flood-color="#241D45"/>
        <feComposite in2="wide" operator="in"/><feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter>'''
    pieces = (f'<g transform="translate({x} {y}) scale({scale})" filter="url(#ink)">{body}</g>' for x, y in places)
    return svg(64, ink + ''.join(pieces))


def composition(sources, pieces):
    """Several pictures over each other, each with a thin outline of its own. Their gradients must not meet."""
    layers = []
    for index, (name, x, y, side, turn) in enumerate(pieces):
        if name not in sources:
            sys.exit(f'Neither shapes/ nor the set has {name}.')
        own_side, body = sources[name]
        body = re.sub(r'(id="|url\(#|href="#)', rf'\g<1>{index}-', re.sub(r'</?svg[^>]*>', '', body))
        scale = side / own_side
        layers.append(f'''<filter id="ink{index}" x="-20%" y="-20%" width="140%" height="140%"><feMorphology in="SourceAlpha" operator="dilate"
            radius="{1.1 / scale:.2f}" result="wide"/><feFlood flood-color="#241D45"/><feComposite in2="wide" operator="in"/>
            <feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter><g filter="url(#ink{index})"
            transform="translate({x} {y}) rotate({turn} {side / 2} {side / 2}) scale({scale:.4f})">{body}</g>''')
    return svg(64, ''.join(layers))


def draw(name, text, size, outline):
    """Draws the icon, and its silhouette in ink around it and a little further below."""
    drop = outline * 0.8
    room = round(outline + drop + 2)
    inner = str(size - 2 * room)
    body = Image.new('RGBA', (size, size))
    drawn = subprocess.check_output(['rsvg-convert', '-w', inner, '-h', inner], input=text.encode())
    body.paste(Image.open(io.BytesIO(drawn)), (room, room))

    # Some icons have a faint glow, which must not get an outline of its own.
    silhouette = body.getchannel('A').point(lambda alpha: max(0, 2 * alpha - 255))
    cover = Image.new('L', body.size)
    for step in range(5):
        for angle in range(0, 360, 10):
            x, y = math.cos(math.radians(angle)) * outline, math.sin(math.radians(angle)) * outline + drop * step / 4
            cover = ImageChops.lighter(cover, silhouette.transform(body.size, Image.AFFINE, (1, 0, -x, 0, 1, -y), Image.BILINEAR))
    icon = Image.new('RGBA', body.size, INK)
    icon.putalpha(cover)
    icon.alpha_composite(body)

    plain = io.BytesIO()
    icon.save(plain, 'png')
    (OUT / f'{name}.png').write_bytes(subprocess.check_output(['pngquant', '--speed', '1', '--strip', '-'], input=plain.getvalue()))


def main():
    with tempfile.TemporaryDirectory() as work:
        emoji = load_set('@iconify-json/fluent-emoji@1.2.7', work)
        flags = load_set('@iconify-json/circle-flags@1.2.14', work)

    emoji['1st-place-medal'] = recoloured(emoji['1st-place-medal'], GOLD_MEDAL)

    shapes = {file.stem: file.read_text() for file in (HERE / 'shapes').glob('*.svg')}
    large_shapes = {file.stem: file.read_text() for file in (HERE / 'shapes/large').glob('*.svg')}
    # Name, SVG, size, width of the outline.
    jobs = [(name, text, 256, 9) for name, text in shapes.items()]
    jobs += [(f'big_{name}', text, 512, 10) for name, text in shapes.items() if name.startswith('badge_')]
    jobs += [(name, svg(32, emoji[icon]), 256, 9) for name, icon in FROM_SET.items()]
    jobs += [(f'flag_{code}', svg(512, flags[code]), 128, 4.5) for code in FLAGS.split()]

    # Those that stand large on a screen of their own.
    jobs += [(name, text, 384, 11) for name, text in large_shapes.items()]
    jobs += [(name, svg(32, emoji[icon]), 384, 11) for name, icon in LARGE_FROM_SET.items()]
    jobs += [('formula', svg(32, f'<g transform="translate(0 -8.9)">{emoji["racing-car"]}</g>'), 384, 11)]    # the set's stands low
    jobs += [('fuel_drum', tinted(emoji['oil-drum'], -60), 384, 11)]    # as green as the one on the road
    jobs += [(f'{kind}_{size}', pile(shapes[kind], *PILES[size]), 384, 10)
             for kind, sizes in (('gold', (1, 2, 3)), ('money', (2, 3))) for size in sizes]
    sources = {name: (32, body) for name, body in emoji.items()} | {name: (64, text) for name, text in (shapes | large_shapes).items()}
    (OUT / 'cards').mkdir(exist_ok=True)
    jobs += [(f'cards/{name}', composition(sources, pieces), 384, 11) for name, pieces in CARDS.items()]
    names = sys.argv[1:]
    if unknown := set(names) - {name for name, *_ in jobs}:
        sys.exit(f'There is no icon called {", ".join(sorted(unknown))}.')
    with ThreadPoolExecutor(4) as pool:
        list(pool.map(lambda job: draw(*job), (job for job in jobs if not names or job[0] in names)))


if __name__ == '__main__':
    main()
