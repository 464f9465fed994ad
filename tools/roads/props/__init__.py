"""Things that stand along the road. A maker fills the mesh `m` with one model, standing on y = 0, its front towards -z: the road
lies there when it stands on the mountain side. The camera comes from -x. They are drawn many times, so every triangle counts."""
from . import cargo, creatures, crops, houses, landmarks, machines, plants, prairie, prizes, races, roadside, sights, stones, street, \
    strongholds, tokyo, yards
from .library import build_library
