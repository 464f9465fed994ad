namespace Hairpin.Game;

/// <summary>Takes flying icons from their pool, each with the picture of its kind.</summary>
public static class CurrencyPrefabProvider
{
    public const string PoolKey = "CurrencyIcon";

    /// <summary>Null, with a warning, for a kind that has no picture.</summary>
    public static SceneObject? CreateInstance(RewardType type, SceneObject parent)
    {
        if (UISpriteMappingSO.Instance.GetSpriteByRewardType(type) is not { } sprite)
        {
            Log.Warning($"No prefab assigned for currency type {type}.");
            return null;
        }
        var icon = ProjectBuilder.GetObjectFromPool(PoolKey, parent);
        icon.Require<Image>().Sprite = sprite;
        return icon;
    }

    public static void Release(SceneObject icon)
    {
        if (icon.Lives()) ProjectBuilder.ReleaseObjectToPool(PoolKey, icon);
    }
}
