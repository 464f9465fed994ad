namespace Hairpin.Game;

/// <summary>Turns a drag over the garage into the way that the camera is pushed.</summary>
[Order(-10)]
public sealed class GarageInputManager : Component
{
    /// <summary>Interface on this layer lets a drag through.</summary>
    public const int OpenLayer = 15;

    const int NO_TOUCH = -1;

    int _touchID = NO_TOUCH;
    Vector2 _touchPosition;
    Vector2 _direction;

    /// <summary>What a drag over the whole width of the screen counts.</summary>
    public float DirectionMultiplier { get; init; } = 60;

    /// <summary>A longer drag counts no more than this.</summary>
    public float DirectionMagnitude { get; init; } = float.PositiveInfinity;

    /// <summary>How much further the finger is than in the last frame.</summary>
    public Vector2 InputVector { get; private set; }

    /// <summary>A drag began in this frame.</summary>
    public bool TouchDown { get; private set; }

    /// <summary>A drag ended in this frame.</summary>
    public bool TouchUp { get; private set; }

    public bool Touching { get; private set; }

    protected override void Enabled()
    {
        _touchID = NO_TOUCH;
        TouchDown = TouchUp = Touching = false;
        _direction = InputVector = Vector2.Zero;
    }

    protected override void Frame()
    {
        var (before, wasTouching) = (_direction, _touchID != NO_TOUCH);
        if (Pointer.Pressed)
        {
            if (PointerUtility.GetUIObjectUnderPointer() is { Layer: not OpenLayer }) return;
            _touchID = 0;
            _touchPosition = Pointer.Position;
        }
        if (Pointer.Released) _touchID = NO_TOUCH;

        Touching = _touchID != NO_TOUCH;
        _direction = Touching ? Limited((Pointer.Position - _touchPosition) * DirectionMultiplier / Canvas.TallPage.X) : Vector2.Zero;
        InputVector = Touching ? _direction - before : Vector2.Zero;
        TouchDown = Touching && !wasTouching;
        TouchUp = !Touching && wasTouching;
    }

    Vector2 Limited(Vector2 direction)
    {
        var length = direction.Length();
        return length > DirectionMagnitude ? direction * (DirectionMagnitude / length) : direction;
    }
}
