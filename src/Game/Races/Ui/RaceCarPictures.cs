namespace Hairpin.Game;

/// <summary>Shows both cars of the race that is due.</summary>
public sealed class RaceCarPictures : Component
{
    /// <summary>What can be seen of a rival who is level.</summary>
    const float LeastAlpha = 0.3f;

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

    /// <summary>Behind the own car the rival fades. Otherwise it would seem to carry his luggage on its roof.</summary>
    protected override void Frame()
    {
        var (own, rival) = (Own.RectTransform, Rival.RectTransform);
        var apart = MathF.Abs(own.AnchoredPosition.X - rival.AnchoredPosition.X) / own.Size.X;
        if (FromTheSide) Rival.Alpha = Maths.Lerp(LeastAlpha, 1, apart);
    }
}
