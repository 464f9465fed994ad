from props import *
LIBRARY = {
    "pine_a": lambda n: pine(n, 1, 6.6, 1.75, 4, 6), "pine_b": lambda n: pine(n, 2, 5.0, 1.6, 3, 6), "pine_c": lambda n: pine(n, 3, 8.4, 1.9, 5, 6),
    "pine_far": lambda n: far_version(n, 4, 6.8, 1.8), "crown_far": lambda n: far_version(n, 5, 5.2, 1.9, "ball"),
    "oak": lambda n: crown_tree(n, 6, 5.2, 2.0, 4), "cherry_a": lambda n: crown_tree(n, 7, 4.8, 2.1, 5, flat=.7, lean=.06),
    "cherry_b": lambda n: crown_tree(n, 8, 3.9, 1.8, 4, flat=.66, lean=-.08), "street_tree": lambda n: crown_tree(n, 9, 4.6, 1.35, 3, trunk=.07, flat=1),
    "birch": lambda n: birch(n, 10), "dead_tree": lambda n: dead_tree(n, 11), "willow": lambda n: willow(n, 12),
    "cactus_a": lambda n: cactus(n, 13, 4.2, 3), "cactus_b": lambda n: cactus(n, 14, 2.6, 1), "joshua": lambda n: joshua(n, 15), "palm": lambda n: palm(n, 16),
    "bush_a": lambda n: bush(n, 20), "bush_b": lambda n: bush(n, 21, .42, 2), "tuft": lambda n: tuft(n, 22, 7, .32), "tall_tuft": lambda n: tuft(n, 23, 8, .6),
    "flowers_a": lambda n: tuft(n, 24, 7, .34, "flower"), "flowers_b": lambda n: tuft(n, 25, 7, .3, "flower_2"), "reeds": lambda n: reeds(n, 26),
    "agave": lambda n: agave(n, 27), "fern": lambda n: fern(n, 29), "pebbles": lambda n: pebbles(n, 34), "mushrooms": lambda n: mushrooms(n, 28),
    "rock_a": lambda n: stone(n, 30, 1), "rock_b": lambda n: stone(n, 31, 1, .6), "rock_c": lambda n: stone(n, 32, 1, 1.1), "hoodoo": lambda n: hoodoo(n, 33), "crag_a": lambda n: crag(n, 35), "crag_b": lambda n: crag(n, 36, 3.4, 1.3),
    "marker_post": lambda n: marker_post(n, 40), "lantern_post": lambda n: lantern_post(n, 41), "paper_lanterns": lambda n: paper_lanterns(n, 42),
    "street_lamp": lambda n: street_lamp(n, 43), "bend_sign": lambda n: bend_sign(n, 44), "tyres": lambda n: tyres(n, 45),
    "house_a": lambda n: house(n, 50), "house_b": lambda n: house(n, 51, 4.8, 4.2, 2, "plaster_2"), "hut": lambda n: hut(n, 52), "chapel": lambda n: chapel(n, 53), "shrine": lambda n: shrine(n, 84), "bus": lambda n: bus(n, 85),
    "tower_a": lambda n: tower_block(n, 54, 6, 5, 9), "tower_b": lambda n: tower_block(n, 55, 5, 5, 13), "tower_c": lambda n: tower_block(n, 56, 8, 6, 6, 5),
    "shop_a": lambda n: shop(n, 57), "shop_b": lambda n: shop(n, 82, 3, 5.6, "sign", "flower_2"), "shop_c": lambda n: shop(n, 83, 2, 6.8, "roof", "accent", True), "vending": lambda n: vending(n, 58), "lantern_line": lambda n: lantern_line(n, 59),
    "cow_a": lambda n: cow(n, 60), "cow_b": lambda n: cow(n, 61, True), "sheep": lambda n: sheep(n, 62), "bench": lambda n: bench(n, 63),
    "picnic_table": lambda n: picnic_table(n, 64), "log_pile": lambda n: log_pile(n, 65), "cairn": lambda n: cairn(n, 66), "flag_line": lambda n: flag_line(n, 67),
    "tent": lambda n: tent(n, 68), "spectators": lambda n: spectators(n, 69), "column": lambda n: column(n, 70), "column_broken": lambda n: column(n, 71, 2.3, True),
    "ruin_wall": lambda n: ruin_wall(n, 72), "crane": lambda n: crane(n, 73), "digger": lambda n: digger(n, 74), "pylon": lambda n: pylon(n, 75),
    "cabin": lambda n: cabin(n, 76), "boat": lambda n: boat(n, 77), "sign_board": lambda n: sign_board(n, 78), "hay": lambda n: hay(n, 79),
    "vine_row": lambda n: vine_row(n, 80),
}


def build_library():
    models = []
    for name, make in LIBRARY.items():
        model = make(name)
        model.darken_near_ground()
        models.append(model)
    return models
