namespace Hairpin.Game;

/// <summary>The pictures of a level's car.</summary>
public static class CarPictures
{
    public static Picture Front(LevelData level) => Sprite.Named($"cars/{level.CarType}_{level.CarVariantType}_front");

    /// <summary>Small, and looking to the right.</summary>
    public static Picture Side(LevelData level) => Sprite.Named($"cars/{level.CarType}_{level.CarVariantType}_side");
}
