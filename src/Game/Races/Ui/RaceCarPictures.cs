namespace Hairpin.Game;

/// <summary>Shows both cars of the race that is due.</summary>
public sealed class RaceCarPictures : Component
{
    [Inject] DueRace _race = null!;
    [Inject] ICarModificationProvider _cars = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] CarSpriteHolderSO _pictures = null!;

    public required Image Own { get; init; }
    public required Image Rival { get; init; }

    /// <summary>Looking to the right.</summary>
    public bool FromTheSide { get; init; }

    protected override void Enabled()
    {
        if (_race.Row is not { } race) return;
        Own.Sprite = FromTheSide ? _cars.GetOwnSidePicture() : _cars.GetOwnPicture();
        var rival = RaceCustomizationLevelDataLookup.ResolveForCarType(
            RaceOpponentCustomizationCarTypeResolver.CarOf(race.RivalType), _levels);
        Rival.Sprite = FromTheSide ? rival.SidePicture : _pictures.GetRivalSprite(race.RivalType, rival.CarVariantType);
    }
}
