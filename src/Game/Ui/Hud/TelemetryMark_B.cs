namespace Hairpin.Game;

/// <summary>The mark of something that lies on the hill, on the hill's bar.</summary>
public abstract class TelemetryMark_B : Component
{
    /// <summary>The next car's window covers the end of the bar.</summary>
    const float LastPlace = 0.92f;

    /// <summary>Where on the hill it lies, from 0 to 1.</summary>
    public float Share { get; private set; }

    protected void PlaceAt(SceneObject parent, float share)
    {
        Share = share;
        var rect = this.RectTransform;
        rect.AnchorMin = rect.AnchorMax = new(MathF.Min(share, LastPlace), 0.5f);
        parent.Add(SceneObject);
    }
}

/// <summary>A pick-up.</summary>
public sealed class TelemetryRoadReward_B : TelemetryMark_B
{
    public required Image RewardImage { get; init; }

    public void Initialize(SceneObject parent, RewardType type, float share)
    {
        RewardImage.Sprite = UISpriteMappingSO.Instance.GetSpriteByRewardType(type) ?? RewardImage.Sprite;
        PlaceAt(parent, share);
    }
}

/// <summary>The point at which a feature opens.</summary>
public sealed class TelemetryFeature_B : TelemetryMark_B
{
    public required Image FeatureImage { get; init; }
    public required Text FeatureNameText { get; init; }

    public void Initialize(SceneObject parent, UnlockType type, float share)
    {
        FeatureImage.Sprite = UISpriteMappingSO.Instance.GetSpriteByUnlockType(type) ?? FeatureImage.Sprite;
        FeatureNameText.Term = $"Generic/{type}";
        PlaceAt(parent, share);
    }
}
