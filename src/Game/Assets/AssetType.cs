namespace Hairpin.Game;

/// <summary>Whether an asset belongs to the world, to the interface or to an object pool.</summary>
public enum AssetType { GameAsset, UIAsset, PoolAsset }
