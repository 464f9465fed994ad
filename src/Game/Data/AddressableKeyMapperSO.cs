namespace Hairpin.Game;

/// <summary>The keyed asset that stands for each kind, as <see cref="ObjectReference.RuntimeKey"/>.</summary>
public sealed class AddressableKeyMapperSO(IReadOnlyDictionary<AddressableAssetType, string> keyMap)
{
    public static AddressableKeyMapperSO Instance => Container.Current.Resolve<AddressableKeyMapperSO>();

    public string? GetAddressableKey(AddressableAssetType assetType)
    {
        if (!keyMap.TryGetValue(assetType, out var key)) Log.Error($"No Addressable key found for enum value {assetType}");
        return key;
    }
}
