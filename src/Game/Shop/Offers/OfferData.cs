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

/// <summary>How an offer is shown: its picture, and the terms of its name and of what it does.</summary>
public sealed record OfferLook(Sprite Icon, string Name, string Description);

/// <summary>How each kind of offer is shown.</summary>
public interface IRewardedOfferMappingProvider
{
    OfferLook LookOf(OfferRewardedType type);
}

/// <inheritdoc cref="IRewardedOfferMappingProvider"/>
public sealed class RewardedOfferMappingSO(IReadOnlyDictionary<OfferRewardedType, OfferLook> looks) : IRewardedOfferMappingProvider
{
    public OfferLook LookOf(OfferRewardedType type) => looks[type];
}
