namespace Hairpin.Game;

/// <summary>The mark of something that lies on the hill, on the hill's bar.</summary>
public abstract class TelemetryMark_B : Component
{
    /// <summary>The next car's window covers the end of the bar.</summary>
    const float LastPlace = 0.92f;

    /// <summary>Of the bar, with a little air.</summary>
    const float Width = 0.085f;

    /// <summary>Of the bar: no closer than marks lie on the fullest hills.</summary>
    const float Closest = 0.065f;

    /// <summary>Where on the hill it lies, from 0 to 1.</summary>
    public float Share { get; private set; }

    float Place => this.RectTransform.AnchorMin.X;

    /// <summary>Stands beside another mark where it would lie on it.</summary>
    public void KeepClearOf(TelemetryMark_B other)
    {
        if (MathF.Abs(Share - other.Share) < Width) MoveTo(other.Share + (Share < other.Share ? -Width : Width));
    }

    /// <summary>The next car's window pushes the last marks back, one before the other.</summary>
    public void MakeRoomFor(TelemetryMark_B next) => MoveTo(MathF.Min(Place, next.Place - Closest));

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
