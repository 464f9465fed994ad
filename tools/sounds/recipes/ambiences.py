"""The loop of each landscape, by day and by night. A recipe may mix in the moving `air` that all places have."""
import numpy as np

from dsp.grains import bubble, ring, scatter
from dsp.loudness import set_loudness
from dsp.signals import drift, noise_loop, rng_for, samples, unit_power
from recipes.voices import birds, cow_bells, crickets, frogs, howl, hum, leaves, owl, traffic, train, walk_signal, wind_chimes, workbench
from sound_table import AMBIENCE_LUFS, AMBIENCE_SECONDS


def calls(x):
    """A voice that is heard now and then: as loud as in a round of 14 seconds, though a longer loop leaves more silence between."""
    return unit_power(x) * (14 / AMBIENCE_SECONDS) ** .5


def forest(n, rng, air):
    return .8 * air + .5 * leaves(n, rng) + .6 * unit_power(birds(n, rng))


def forest_night(n, rng, air):
    return .7 * air + .2 * leaves(n, rng) + .25 * crickets(n, rng) + .3 * calls(owl(n, rng))


def blossom(n, rng, air):
    return .7 * air + .4 * leaves(n, rng) + .3 * unit_power(birds(n, rng)) + .3 * calls(wind_chimes(n, rng))


def blossom_night(n, rng, air):
    return .7 * air + .15 * leaves(n, rng) + .22 * crickets(n, rng) + .3 * calls(wind_chimes(n, rng))


def pasture(n, rng, air):
    cows = cow_bells(n, rng)
    return unit_power(air) + .4 * howl(n, rng, ((310, 1), (465, .7))) + .3 * leaves(n, rng) + .3 * calls(cows)


def snow_wind(n, rng, air):
    return unit_power(air) + 1.1 * howl(n, rng, ((350, 1), (520, .8), (780, .5))) + .3 * leaves(n, rng)


def snow_night(n, rng, air):
    return unit_power(air) + .8 * howl(n, rng, ((240, 1), (370, .6))) + .12 * leaves(n, rng) + .3 * calls(owl(n, rng))


def desert(n, rng, air):
    sand = noise_loop(n, rng, 2500, 8000, -2) * drift(n, rng, .45, .05, 1) ** 2
    return unit_power(air) + .36 * sand + .22 * noise_loop(n, rng, 400, 700) * drift(n, rng, .3) ** 2


def desert_night(n, rng, air):
    return unit_power(air) + .3 * howl(n, rng, ((280, 1),)) + .25 * crickets(n, rng)


def marsh(n, rng, air):
    return .6 * unit_power(mixed("rain")) + .3 * air + .5 * calls(frogs(n, rng))


def rain(n, rng, air):
    drops = scatter(n, rng, 420, lambda: ring(np.exp(rng.uniform(7.5, 9)), .0012, .01))
    near = scatter(n, rng, 9, lambda: bubble(np.exp(rng.uniform(6.3, 7.5)), .03, .5))
    return noise_loop(n, rng, 700, 9000, -3) + .35 * noise_loop(n, rng, 150, 700, -3) + .6 * unit_power(drops) + .25 * unit_power(near)


def city(n, rng, air):
    passes = ((0, 3), (1.8, 2.6), (4, 3.5), (6.5, 2.2), (8, 3), (10.6, 3.8))
    return traffic(n, rng, passes) + .4 * air + .12 * unit_power(birds(n, rng))


def city_night(n, rng, air):
    return traffic(n, rng, ((1, 4.5), (6.2, 3.6), (9.5, 4.2))) + .22 * crickets(n, rng) + .2 * air


def crossing(n, rng, air):
    """A street in Tokyo."""
    cars = traffic(n, rng, ((.5, 2.4), (2.6, 2.2), (9.4, 2.6), (11.2, 2)))
    return unit_power(cars) + .3 * air + .3 * calls(walk_signal(n, rng, (5, ))) + .45 * calls(train(n, rng, 7))


def crossing_night(n, rng, air):
    cars = traffic(n, rng, ((1, 4), (8.6, 3.6)))
    return unit_power(cars) + .2 * air + .18 * crickets(n, rng) + .2 * calls(walk_signal(n, rng, (5.5, ))) + .4 * calls(train(n, rng, 2.2))


def prairie(n, rng, air):
    """Corn in the wind, and cows in the distance."""
    return unit_power(air) + .6 * leaves(n, rng) + .2 * crickets(n, rng) + .3 * unit_power(birds(n, rng)) + .12 * calls(cow_bells(n, rng))


def prairie_night(n, rng, air):
    return unit_power(air) + .25 * leaves(n, rng) + .4 * crickets(n, rng) + .35 * calls(train(n, rng, 5, 6)) + .15 * calls(owl(n, rng))


def brook(n, rng, air):
    small = scatter(n, rng, 190, lambda: bubble(np.exp(rng.uniform(6.5, 7.9)), np.exp(rng.uniform(-4.2, -3.2)), .5))
    large = scatter(n, rng, 26, lambda: bubble(np.exp(rng.uniform(5.7, 6.5)), .07, .7))
    return unit_power(small) + .6 * unit_power(large) + .55 * noise_loop(n, rng, 400, 5000, -4) * drift(n, rng, .8, .6, 1)


def garage(n, rng, air):
    """A closed room: its lamps, the air from the shaft, and a tool now and then."""
    shaft = noise_loop(n, rng, 90, 420, -5) * drift(n, rng, .2, .7, 1)
    lamps = hum(n, ((100, 1), (200, .5), (300, .25), (600, .12)))
    return unit_power(shaft) + .14 * unit_power(lamps) + .2 * calls(workbench(n, rng))


RECIPES = {recipe.__name__: recipe for recipe in (
    forest, forest_night, blossom, blossom_night, pasture, snow_wind, snow_night, desert, desert_night, marsh, rain, city, city_night,
    crossing, crossing_night, prairie, prairie_night, brook, garage)}


def mixed(name):
    n, rng = samples(AMBIENCE_SECONDS), rng_for(name)
    air = noise_loop(n, rng, 120, 900, -4) * drift(n, rng, .35, .5, 1)
    return RECIPES[name](n, rng, air)


def ambience(name):
    return set_loudness(mixed(name), AMBIENCE_LUFS, loop=True)
