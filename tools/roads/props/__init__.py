"""Things that stand along the road. Each maker returns one model, standing on y = 0, its front towards -z
(the road lies there when it stands on the mountain side). Drawn many times, so every triangle counts."""
import zlib

from . import buildings, creatures, machines, plants, prizes, roadside, stones, street

# Models that are named after their maker.
PLAIN = [
    plants.dead_tree, plants.willow, plants.joshua, plants.palm, plants.reeds, plants.agave, plants.fern, plants.mushrooms, plants.hay,
    plants.vine_row, plants.stump, plants.barrel_cactus, plants.pumpkins,
    stones.pebbles, stones.hoodoo, stones.cairn, stones.crystals, stones.stone_lantern, stones.summit_shrine,
    buildings.hut, buildings.chapel, buildings.shrine, buildings.column, buildings.ruin_wall, buildings.round_tower, buildings.gatehouse,
    buildings.mill, buildings.mine_portal, buildings.garden_gate,
    roadside.pillar, roadside.marker_post, roadside.lantern_post, roadside.paper_lanterns, roadside.street_lamp,
    roadside.bend_sign, roadside.steep_sign,
    roadside.signpost, roadside.tyres, roadside.vending, roadside.lantern_line, roadside.flag_line, roadside.bench, roadside.picnic_table,
    roadside.log_pile, roadside.tent, roadside.sign_board, roadside.windsock, roadside.barrels, roadside.jars, roadside.snowman,
    roadside.skis, roadside.ladder, roadside.ridge_tent,
    street.pavement, street.lane_dash, street.crossing, street.hydrant, street.kiosk, street.traffic_light, street.planter, street.parasol,
    machines.bus, machines.crane, machines.digger, machines.pylon, machines.cabin, machines.boat, machines.mine_cart,
    creatures.goat, creatures.deer, creatures.pig, creatures.camel, creatures.sheep,
]
# These float or lie on the road, so their feet aren't darkened.
PRIZES = [
    prizes.milestone, prizes.feature_sign, prizes.halo, prizes.finish_line, prizes.chequered_flag,
    prizes.reward_notes, prizes.reward_gold, prizes.reward_bolts, prizes.reward_key, prizes.reward_chest,
    prizes.cargo_logs, prizes.cargo_tire, prizes.cargo_supply, prizes.cargo_pickup, prizes.cargo_wheat, prizes.cargo_boat,
    prizes.cargo_fuel,
]
# Models that share a maker: the maker and its numbers.
VARIANTS = {
    "pine_a": (plants.pine, 6.6, 1.75, 4, 6),
    "pine_b": (plants.pine, 5.0, 1.6, 3, 6),
    "pine_c": (plants.pine, 8.4, 1.9, 5, 6),
    "oak": (plants.crown_tree, 5.2, 2.0, 4),
    "birch": (plants.crown_tree, 6.2, 1.5, 4, .075, "white", 1.25),
    "cherry_a": (plants.crown_tree, 4.8, 2.1, 5, .1, "trunk", .7, .06),
    "cherry_b": (plants.crown_tree, 3.9, 1.8, 4, .1, "trunk", .66, -.08),
    "street_tree": (plants.crown_tree, 4.6, 1.35, 3, .07, "trunk", 1),
    "cactus_a": (plants.cactus, 4.2, 3),
    "cactus_b": (plants.cactus, 2.6, 1),
    "bush_a": (plants.bush,),
    "bush_b": (plants.bush, .42, 2),
    "bush_flowers": (plants.flowering_bush, "flower_2"),
    "bush_berries": (plants.flowering_bush, "flower"),
    "tuft": (plants.tuft, 7, .32),
    "tall_tuft": (plants.tuft, 8, .6),
    "flowers_a": (plants.tuft, 7, .34, "flower"),
    "flowers_b": (plants.tuft, 7, .3, "flower_2"),
    "rock_a": (stones.stone, 1),
    "rock_b": (stones.stone, 1, .6),
    "rock_c": (stones.stone, 1, 1.1),
    "crag_a": (stones.crag,),
    "crag_b": (stones.crag, 3.4, 1.3),
    "house_a": (buildings.house,),
    "house_b": (buildings.house, 4.8, 4.2, 2, "plaster_2"),
    "column_broken": (buildings.column, 2.3, True),
    "tower_a": (buildings.tower_block, 6, 5, 9),
    "tower_b": (buildings.tower_block, 5, 5, 13),
    "tower_c": (buildings.tower_block, 8, 6, 6, 5),
    "shop_a": (buildings.town_house, "plaster_3", "sign", 3),
    "shop_b": (buildings.town_house, "plaster_4", "accent", 2, 5.4, True),
    "shop_c": (buildings.town_house, "plaster_2", "leaf_dark", 2, 5.2, True),
    "shop_d": (buildings.town_house, "plaster", "accent", 3, 5),
    "cow_a": (creatures.cow, "white", "dark"),
    "cow_b": (creatures.cow, "wood", "white"),
    "spectators": (creatures.spectators, 6),
    "walkers_a": (creatures.spectators, 2),
    "walkers_b": (creatures.spectators, 1),
    "walkers_c": (creatures.spectators, 3),
}
# From afar the game shows NAME_far in place of NAME, where there is one.
VARIANTS |= {f"{name}_far": recipe for name, recipe in VARIANTS.items() if recipe[0] is plants.crown_tree}


def make(name, maker, *numbers):
    return maker(name, zlib.crc32(name.removesuffix("_far").encode()), *numbers)


def build_library():
    standing = [make(maker.__name__, maker) for maker in PLAIN] + [make(name, *recipe) for name, recipe in VARIANTS.items()]
    for model in standing:
        if model.name not in ("pavement", "lane_dash", "crossing"):
            model.darken_near_ground()
    return standing + [make(maker.__name__, maker) for maker in PRIZES]
