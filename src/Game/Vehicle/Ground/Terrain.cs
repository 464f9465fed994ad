namespace Hairpin.Game;

/// <summary>
/// Ground that several surfaces are painted on, beside its collider. The collider's material says which surface each layer of paint is: see
/// <see cref="DVK_GroundMaterials.terrainFrictions"/>.
/// </summary>
public sealed class Terrain : Component
{
    /// <summary>In metres, along x and z from its object.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>The weight of each layer: rows along z, columns along x, layers.</summary>
    public required float[,,] Alphamap { get; init; }

    /// <summary>The layer with the most weight at a place in the world.</summary>
    public int LayerAt(Vector3 position)
    {
        var place = DVK_WheelCollider.ConvertToSplatMapCoordinate(this, position);
        var row = Math.Clamp((int)place.Z, 0, Alphamap.GetLength(0) - 1);
        var column = Math.Clamp((int)place.X, 0, Alphamap.GetLength(1) - 1);
        var heaviest = 0;
        for (var layer = 1; layer < Alphamap.GetLength(2); layer++)
        {
            if (Alphamap[row, column, layer] > Alphamap[row, column, heaviest]) heaviest = layer;
        }
        return heaviest;
    }
}
