namespace Hairpin.Game;

/// <summary>The mark of something that lies on the hill, on the hill's bar.</summary>
public abstract class TelemetryMark_B : Component
{
    /// <summary>The next car's window covers the end of the bar.</summary>
    const float LastPlace = 0.92f;

    /// <summary>Where on the hill it lies, from 0 to 1.</summary>
    public float Share { get; private set; }

    /// <summary>Of the bar: how close other marks come.</summary>
    protected abstract float Room { get; }

    float Place => this.RectTransform.AnchorMin.X;

    public void StayBefore(TelemetryMark_B next) => MoveTo(MathF.Min(Place, next.Place - next.Room));

    public void StayBehind(TelemetryMark_B last) => MoveTo(MathF.Max(Place, last.Place + last.Room));

    protected void PlaceAt(SceneObject parent, float share)
    {
        Share = share;
        MoveTo(share);
        parent.Add(SceneObject);
    }

    void MoveTo(float place)
    {
        var rect = this.RectTransform;
        rect.AnchorMin = rect.AnchorMax = new(MathF.Min(place, LastPlace), 0.5f);
    }
}

/// <summary>A pick-up.</summary>
public sealed class TelemetryRoadReward_B : TelemetryMark_B
{
    public required Image RewardImage { get; init; }

    /// <summary>As on the fullest hills.</summary>
    protected override float Room => 0.065f;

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

    protected override float Room => 0.085f;

    public void Initialize(SceneObject parent, UnlockType type, float share)
    {
        FeatureImage.Sprite = UISpriteMappingSO.Instance.GetSpriteByUnlockType(type) ?? FeatureImage.Sprite;
        FeatureNameText.Term = $"Generic/{type}";
        PlaceAt(parent, share);
    }
}
