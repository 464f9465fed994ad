namespace Hairpin.Game;

/// <summary>Something on the <see cref="TelemetryMapUI"/> with its distance. It fades in and out at the edges of the map.</summary>
public abstract class TelemetryMarker : Component
{
    const float FadeSeconds = 0.5f;

    [Inject("Mph")] GenericParameter<bool> _isMph = null!;

    RectTransform? _maskRect;
    bool _isInsideRect;

    public required CanvasGroup CanvasGroup { get; init; }
    public required Text MeterText { get; init; }

    /// <summary>Where it lies on the road, in metres.</summary>
    public float Distance { get; private set; }

    /// <summary>The metres that it shows.</summary>
    protected virtual float ShownDistance => Distance;

    bool IsInside
    {
        get
        {
            if (_maskRect is null) return true;
            var (rect, x) = (_maskRect.Rect, _maskRect.ToLocal(this.RectTransform.CanvasPosition).X);
            return x >= rect.Min.X && x <= rect.Max.X;
        }
    }

    /// <param name="maskRect">As wide as the part of the map over which it is seen.</param>
    public void PlaceAt(Vector2 place, float distance, RectTransform maskRect, bool isMirrored)
    {
        (Distance, _maskRect) = (distance, maskRect);
        this.RectTransform.AnchoredPosition = place;

        // On a map that runs to the left its words would be mirrored.
        Transform.LocalScale = new(isMirrored ? -1 : 1, 1, 1);
        _isInsideRect = IsInside;
        Tween.KillAll(CanvasGroup);
        CanvasGroup.Alpha = _isInsideRect ? 1 : 0;
        ShowDistance();
    }

    protected override void Listen(Wires wires) => wires.On(ref _isMph.OnValueUpdated, ShowDistance);

    protected override void Frame()
    {
        if (IsInside == _isInsideRect) return;
        _isInsideRect = !_isInsideRect;
        Tween.KillAll(CanvasGroup);
        CanvasGroup.DOFade(_isInsideRect ? 1 : 0, FadeSeconds);
    }

    protected override void Disabled() => Tween.KillAll(CanvasGroup);

    void ShowDistance() => MeterText.Value = $"{Milestone.RoundForSign(ShownDistance, _isMph.Value)}";
}

/// <summary>A marker that is ticked off when its thing is done.</summary>
public abstract class TelemetryGoal : TelemetryMarker
{
    public required SceneObject CheckMarkObject { get; init; }

    protected abstract bool IsDone { get; }

    protected override void Frame()
    {
        base.Frame();
        CheckMarkObject.Active = IsDone;
    }
}
