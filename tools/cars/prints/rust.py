"""Rust from close by: five pictures of one piece of it, which join at their edges. Brightness means more, except in its colours."""
import numpy as np
from PIL import Image

SIDE = 256
# From the youngest rust to the oldest, as on screen.
COLOURS = np.array([(214, 128, 58), (176, 88, 36), (128, 58, 30), (82, 42, 32)], float)


def draw_rust():
    flakes, grain = _noise(5, seed=3), _noise(26, seed=4)
    age = np.clip(flakes * .75 + grain * .35 - .05, 0, 1)
    pits = np.clip((_noise(14, seed=5) - .66) * 5, 0, 1)
    height = np.clip(age * .55 + grain * .35 - pits * .5 + .15, 0, 1)
    place = age * (len(COLOURS) - 1)
    step = np.minimum(place.astype(int), len(COLOURS) - 2)
    colour = COLOURS[step] + (COLOURS[step + 1] - COLOURS[step]) * (place - step)[..., None]
    return dict(
        rust=colour * (1 - .35 * pits[..., None]),
        rust_roughness=255 * (.8 + .2 * age),
        rust_bump=255 * height,
        rust_occlusion=255 * (1 - .55 * pits),
        rust_metal=255 * np.clip(.5 - age, 0, 1) * (1 - pits))


def save_rust(folder):
    for name, pixels in draw_rust().items():
        Image.fromarray(np.round(pixels).astype("u1")).save(folder / f"{name}.png", optimize=True)


def _noise(waves, seed):
    """0 to 1, with about so many hills from edge to edge."""
    grain = np.fft.fft2(np.random.default_rng(seed).normal(size=(SIDE, SIDE)))
    pace = np.fft.fftfreq(SIDE, 1 / SIDE)
    far = np.hypot(pace[:, None], pace)
    smooth = np.fft.ifft2(grain * np.exp(-(far / waves)**2) / (1 + far / waves)).real
    ranks = np.argsort(np.argsort(smooth, axis=None)) / smooth.size      # as much of every height
    return ranks.reshape(smooth.shape)
