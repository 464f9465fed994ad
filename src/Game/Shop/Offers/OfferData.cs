namespace Hairpin.Game;

/// <summary>One kind of offer: something for a clip, offered beside the road.</summary>
public sealed class OfferData
{
    public OfferRewardedType OfferType { get; init; }

    /// <summary>How often it comes, against the others.</summary>
    public float Weight { get; init; }

    /// <summary>How long it lasts; 0 for what is paid at once.</summary>
    public float Seconds { get; init; }

    /// <summary>The car with which it joins the others.</summary>
    public int FromCar { get; init; }
}

/// <summary>All kinds of offer.</summary>
public interface IRewardedOfferDatabaseProvider
{
    IReadOnlyList<OfferData> Offers { get; }

    OfferData Get(OfferRewardedType type);
}

/// <inheritdoc cref="IRewardedOfferDatabaseProvider"/>
public sealed class RewardedOfferDatabaseSO : IExcelDataSO, IRewardedOfferDatabaseProvider
{
    public string SheetName => "RewardedOffers";

    public IReadOnlyList<OfferData> Offers { get; private set; } = [];

    public void LoadFromRawData(CrestwayData rawData) => Offers = rawData.RewardedOffers;

    public OfferData Get(OfferRewardedType type) => Offers.First(offer => offer.OfferType == type);
}

/// <summary>What an offer does, and how it is shown. Its words are the terms "Offer/" with its name, and the same with "Text".</summary>
/// <param name="Color">Of the ring that shows how long it still works.</param>
public sealed record OfferKind(OfferRewardedType Type, Sprite Icon, Color Color)
{
    /// <summary>What it pays at once. Without that it works for a while.</summary>
    public (RewardType Type, Func<double> Amount)? Pay { get; init; }

    /// <summary>What <see cref="EventManager.GetOfferEffect"/> answers while it works.</summary>
    public Func<IGameSettingsProvider, float> Factor { get; init; } = static _ => 1;

    /// <summary>How long it works, if that isn't written in its row of RewardedOffers.csv.</summary>
    public Func<IGameSettingsProvider, float>? Seconds { get; init; }

    /// <summary>Of its clock in <see cref="DrivingClocks"/>.</summary>
    public string ClockName { get; } = $"{Type}";

    public string Name => $"Offer/{ClockName}";
    public string Description => $"{Name}Text";
}

/// <summary>All kinds of offer that the game knows how to give.</summary>
public interface IRewardedOfferMappingProvider
{
    IReadOnlyList<OfferKind> Kinds { get; }

    /// <summary>None for a type that is no offer.</summary>
    OfferKind? KindOf(OfferRewardedType type);
}

/// <inheritdoc cref="IRewardedOfferMappingProvider"/>
public sealed class RewardedOfferMappingSO(IReadOnlyList<OfferKind> kinds) : IRewardedOfferMappingProvider
{
    readonly Dictionary<OfferRewardedType, OfferKind> _byType = kinds.ToDictionary(kind => kind.Type);

    public IReadOnlyList<OfferKind> Kinds => kinds;

    public OfferKind? KindOf(OfferRewardedType type) => _byType.GetValueOrDefault(type);
}
