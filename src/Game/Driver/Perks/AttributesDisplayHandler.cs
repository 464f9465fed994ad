namespace Hairpin.Game;

/// <summary>Names each perk that has fired over the road, one after another.</summary>
public sealed class AttributesDisplayHandler : Component
{
    readonly Queue<StaticAttributeTriggerResponse> _pendingAttributes = [];
    bool _isProcessingQueue;

    /// <summary>Where the labels rise.</summary>
    public required SceneObject AttributesContainer { get; init; }

    public required PassingWords Words { get; init; }

    /// <summary>The seconds between two labels.</summary>
    public float AttributeDisplayDelay { get; init; } = 0.3f;

    /// <summary>The most that wait; later ones aren't named.</summary>
    public int MaxQueueSize { get; init; } = 10;

    protected override void Listen(Wires wires) => wires.On(ref AttributesTriggerManager.OnAttributeTriggered, EnqueueAttribute);

    void EnqueueAttribute(StaticAttributeTriggerResponse attribute)
    {
        if (_pendingAttributes.Count >= MaxQueueSize)
        {
            Log.Info($"[AttributeDisplay] Queue full. Ignored attribute: {attribute.AttributeType}");
            return;
        }
        _pendingAttributes.Enqueue(attribute);
        if (!_isProcessingQueue) ProcessQueue().Forget();
    }

    async Task ProcessQueue()
    {
        _isProcessingQueue = true;
        try
        {
            while (_pendingAttributes.TryDequeue(out var attribute))
            {
                if (attribute.AttributeType == StaticAttributeType.TopSpeedIncrease) continue;
                await Wait.Until(() => Words.MaySpeak, Lifetime);
                ProjectBuilder.GetObjectFromPool(AttributeFeedbackItem.PoolKey, AttributesContainer, scale: Vector3.One)
                    .Require<AttributeFeedbackItem>().SetAttribute(attribute);
                await Wait.Seconds(AttributeDisplayDelay, Lifetime);
            }
        }
        finally
        {
            _isProcessingQueue = false;
        }
    }
}

/// <summary>The name of a perk that has just fired. It rises, fades, and goes back to its pool.</summary>
public sealed class AttributeFeedbackItem : Component
{
    public const string PoolKey = "AttributeFeedbackItem";

    const float Rise = 360, Seconds = 1.5f, FadeSeconds = 0.4f, PopSeconds = 0.2f;

    public required Text AttributeText { get; init; }
    public required CanvasGroup Group { get; init; }
    public required IReadOnlyDictionary<StaticAttributeType, (Color Top, Color Bottom)> FontColors { get; init; }

    public void SetAttribute(StaticAttributeTriggerResponse attribute)
    {
        var (top, bottom) = FontColors.GetValueOrDefault(attribute.AttributeType, (Color.White, Color.White));
        AttributeText.Style = AttributeText.Style.In(top, bottom);
        AttributeText.Term = $"Perk/{attribute.AttributeType}";
        AttributeText.Icon = UIUtils.GetStaticAttributeFeedbackSprite(attribute.AttributeType);

        Group.Alpha = 1;
        Transform.LocalScale = new(0.5f);
        this.RectTransform.AnchoredPosition = new(0, -Rise);
        _ = Transform.TweenScale(1, PopSeconds).SetEase(Ease.OutBack);
        _ = Group.DOFade(0, FadeSeconds).SetDelay(Seconds - FadeSeconds);
        _ = this.RectTransform.TweenAnchoredPosition(Vector2.Zero, Seconds).SetEase(Ease.Linear).OnComplete(ReturnToPool);
    }

    public void ReturnToPool() => ProjectBuilder.ReleaseObjectToPool(PoolKey, SceneObject);
}
