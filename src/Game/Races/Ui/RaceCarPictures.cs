namespace Hairpin.Game;

/// <summary>Shows both cars of the race that is due.</summary>
public sealed class RaceCarPictures : Component
{
    [Inject] DueRace _race = null!;
    [Inject] ICarModificationProvider _cars = null!;
    [Inject] CarSpriteHolderSO _pictures = null!;

    public required Image Own { get; init; }
    public required Image Rival { get; init; }

    /// <summary>Looking to the right.</summary>
    public bool FromTheSide { get; init; }

    protected override void Enabled()
    {
        if (_race.Row is not { } race || _cars.GetCurrentLevelData() is not { } level) return;
        Own.Sprite = FromTheSide ? _cars.GetOwnSidePicture() : _pictures.GetCarSprite(level.CarType, level.CarVariantType);
        Rival.Sprite = FromTheSide ? SideOf(race.RivalType) : _pictures.GetRivalSprite(race.RivalType);
    }

    static Sprite SideOf(RivalType rival) =>
        Sprite.Named($"cars/{RaceOpponentCustomizationCarTypeResolver.CarOf(rival)}_{CarVariantType.Variant1}_side");
}
