namespace Hairpin.Game;

/// <summary>A knob that the finger pulls out of the middle of its base. Let go, it jumps back.</summary>
public sealed class DVK_UI_Joystick : DVK_Core, IDragHandler
{
    /// <summary>The base. Half of its width is how far the knob goes.</summary>
    public required RectTransform backgroundSprite { get; init; }

    public required RectTransform handleSprite { get; init; }

    /// <summary>At most 1 long.</summary>
    public Vector2 inputVector { get; private set; }

    public float InputHorizontal => inputVector.X;
    public float InputVertical => inputVector.Y;

    public void OnBeginDrag(PointerEvent finger) => OnDrag(finger);

    public void OnDrag(PointerEvent finger)
    {
        var reach = backgroundSprite.CanvasRect.Size.X / 2;
        var pull = (finger.Position - backgroundSprite.CanvasPosition) / reach;
        Point(pull.LengthSquared() > 1 ? Vector2.Normalize(pull) : pull, reach);
    }

    public void OnEndDrag(PointerEvent finger) => LetGo();

    protected override void Enabled() => LetGo();

    protected override void Disabled() => LetGo();

    void LetGo() => Point(Vector2.Zero, reach: 0);

    void Point(Vector2 pull, float reach)
    {
        inputVector = pull;
        handleSprite.AnchoredPosition = pull * reach;
    }
}
