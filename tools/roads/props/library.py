"""The list of all models. A maker enters it by its mark, `@model()`."""
import zlib

from kit import Mesh

RECIPES = {}


def model(far=False, grounded=True, **variants):
    """Marks a function that fills a mesh. The model is named after it, unless there are variants: name=dict(its arguments).

    far       also makes NAME_far, which the game shows from afar; the maker leaves details out when `m.is_far`
    grounded  it stands on the ground, so its foot is darkened and its undersides are left out
    """
    def enter(maker):
        for name, arguments in (variants or {maker.__name__: {}}).items():
            RECIPES[name] = (maker, arguments, far, grounded)
        return maker
    return enter


def build_library():
    for name, (maker, arguments, far, grounded) in sorted(RECIPES.items()):
        for is_far in (False, True) if far else (False,):
            mesh = Mesh(f"{name}_far" if is_far else name, zlib.crc32(name.encode()), is_far)
            maker(mesh, **arguments)
            if grounded:
                mesh.darken_near_ground()
                mesh = mesh.without_undersides()
            yield mesh
