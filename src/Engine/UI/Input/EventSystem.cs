namespace Hairpin.Engine;

/// <summary>Hands the <see cref="Pointer"/> to the controls. In a frame in which the finger does nothing, so does this.</summary>
public static class EventSystem
{
    /// <summary>For <see cref="ShowsAnew"/> where another screen or another price has come: who clicks on sooner hasn't seen it.</summary>
    public const double SecondsToLook = 1.5;

    /// <summary>How far a finger may wander and still be tapping.</summary>
    internal const float Slack = 18;

    /// <summary>
    /// So soon and so near, a press belongs to the one before, and to whatever lay there then. Windows takes two within 0.5 s for one, and
    /// patient people set it to 0.9.
    /// </summary>
    const double SameClickSeconds = 0.8;

    /// <inheritdoc cref="SameClickSeconds"/>
    const float SameClickReach = 60;

    /// <summary>Who clicks on faster than this still goes on with the same clicks; who is slower means what he sees.</summary>
    const double ClickingOnSeconds = 0.7;

    /// <summary>A frame that takes longer, such as one that builds a road, counts as long as this: nobody has seen what it brings.</summary>
    const float LongestFrame = 0.05f;

    [ThreadStatic] static SceneObject? _pressed;
    [ThreadStatic] static Control? _held;
    [ThreadStatic] static IPointerHandler? _pointed;
    [ThreadStatic] static IDragHandler? _dragged;
    [ThreadStatic] static Control? _lastHeld;
    [ThreadStatic] static double _sameClick;
    [ThreadStatic] static Vector2 _pressedAt;
    [ThreadStatic] static Vector2 _lastPosition;
    [ThreadStatic] static double? _lifted;

    /// <summary>
    /// Something of the interface lies under the pointer, or is dragged by it. This searches the canvases; a held finger should ask once.
    /// </summary>
    public static bool IsPointerOverInterface => IsDragging || Raycast(Pointer.Position) is not null;

    /// <summary>The finger that is down came down on the interface, wherever it is now.</summary>
    [field: ThreadStatic]
    public static bool PressBeganOnInterface { get; private set; }

    /// <summary>The finger is on the interface, or has left it so lately that it may be clicking on: nothing should come between.</summary>
    public static bool IsTouched => PressBeganOnInterface || Time.Unscaled - _lifted < ClickingOnSeconds;

    /// <summary>The button, slider or field that a mouse points at or holds, if it can be used. It follows <see cref="Hover"/>.</summary>
    [field: ThreadStatic]
    public static Control? Hovered { get; private set; }

    /// <summary>The button or slider that keys have chosen.</summary>
    [field: ThreadStatic]
    public static Control? Chosen { get; internal set; }

    /// <summary>What has closed beneath the finger isn't dragged any more.</summary>
    static bool IsDragging => _dragged is Component { IsRunning: true };

    /// <summary>Looks at what lies under a mouse. A window calls this in every frame: screens also change under a resting mouse.</summary>
    public static void Hover(bool isInWindow)
    {
        var control = Pointer.IsDown ? _held : isInWindow ? Raycast(Pointer.Position)?.GetInParents<Control>() : null;

        // A list is no target, and neither is the dark around a popup, though a click there may close it.
        Hovered = control is (Button or Slider or TextField) and { IsUsable: true } && control.Get<Backdrop>() is null ? control : null;
    }

    /// <summary>
    /// What can be seen, or what a button costs, is new: a click that comes soon still belongs to the last one. See <see cref="Button.Commits"/>.
    /// </summary>
    /// <param name="seconds">How soon.</param>
    public static void ShowsAnew(double seconds = SameClickSeconds) => (_lastHeld, _sameClick) = (null, seconds);

    /// <summary>The topmost object that takes a tap at a point of the canvas.</summary>
    public static SceneObject? Raycast(Vector2 point) => Search(point, null);

    /// <summary>All objects that would take a tap at a point, the topmost first.</summary>
    public static List<SceneObject> RaycastAll(Vector2 point)
    {
        List<SceneObject> hits = [];
        Search(point, hits);
        hits.Reverse();
        return hits;
    }

    internal static void Frame()
    {
        _sameClick -= Math.Min(Time.UnscaledDelta, LongestFrame);
        try
        {
            Typing.Deliver();
            if (Pointer.Pressed) Press(Pointer.Position);
            else if (_pressed is not null && Pointer.Position != _lastPosition) Move(Pointer.Position);
            if (_held is Button { IsPressed: true, IsUsable: false } closed) closed.LetGo();
            if (Pointer.Released) Release(Pointer.Position);
            if (Pointer.Scroll != 0 && Raycast(Pointer.Position)?.GetInParents<ScrollRect>() is { IsUsable: true } list)
                list.Roll(Pointer.Scroll);
        }
        catch (Exception error)
        {
            Log.Error("A control", error);
        }
        _lastPosition = Pointer.Position;
    }

    static void Press(Vector2 point)
    {
        Layouts.RebuildAll();
        _pressed = Raycast(point);
        PressBeganOnInterface = _pressed is not null;
        _held = MeantBy(point, _pressed?.GetInParents<Control>());
        _pressedAt = _lastPosition = point;
        if (_held != TextField.Focused) TextField.Focused?.EndEditing();
        _held?.OnDown(point);
        _pointed = _pressed?.GetInParents<IPointerHandler>();
        _pointed?.OnPointerDown(FingerAt(point));
        if (_held is null or IDragHandler) BeginDrag(point);
    }

    /// <summary>Whoever clicks twice where something collects doesn't mean the purchase, or the race, that has just taken its place.</summary>
    static Control? MeantBy(Vector2 point, Control? touched)
    {
        var isSameClick = _sameClick > 0 && Vector2.Distance(point, _pressedAt) < SameClickReach;
        if (isSameClick && touched is Button { Commits: true } && touched != _lastHeld)
        {
            _sameClick = Math.Max(_sameClick, ClickingOnSeconds);
            return null;
        }
        _sameClick = SameClickSeconds;
        return _lastHeld = touched;
    }

    static void Move(Vector2 point)
    {
        if (_dragged is null && _held is not { Drags: true } && Vector2.Distance(point, _pressedAt) > Slack) BeginDrag(point);
        if (IsDragging) _dragged!.OnDrag(FingerAt(point));
        else if (_held is { IsRunning: true }) _held.OnMove(point);
    }

    static void BeginDrag(Vector2 point)
    {
        _dragged = _pressed?.GetInParents<IDragHandler>();
        if (_dragged is null) return;

        _held?.OnUp(over: false);
        _held = null;
        _dragged.OnBeginDrag(FingerAt(point));
    }

    static void Release(Vector2 point)
    {
        if (PressBeganOnInterface) _lifted = Time.Unscaled;
        var (held, pointed, dragged) = (_held, _pointed, _dragged);
        (_pressed, _held, _pointed, _dragged, PressBeganOnInterface) = (null, null, null, null, false);

        dragged?.OnEndDrag(FingerAt(point));
        pointed?.OnPointerUp(FingerAt(point));

        // Losing the focus lifts the finger too, but that is no tap.
        held?.OnUp(over: Application.HasFocus && Raycast(point)?.IsWithin(held.SceneObject) == true);
    }

    static PointerEvent FingerAt(Vector2 point) => new(point, point - _lastPosition, _pressedAt);

    static SceneObject? Search(Vector2 point, List<SceneObject>? all)
    {
        var search = new HitSearch(point, all);
        foreach (var canvas in Canvas.All)
        {
            if (!canvas.IsInWorld) CanvasWalk.Run(canvas, Matrix3x2.Identity, Rect.Around(point, Canvas.Size), ref search);
        }
        return search.Topmost;
    }

    struct HitSearch(Vector2 point, List<SceneObject>? all) : CanvasWalk.IVisitor
    {
        public SceneObject? Topmost { get; private set; }

        public bool Visit(SceneObject sceneObject, in CanvasWalk.Placement placement)
        {
            if (!placement.TakesTaps || !placement.Clip.Contains(point)) return false;
            foreach (var component in sceneObject.Components)
            {
                var isHit = component is Backdrop || (TakesFinger(component) && Covers(placement));
                if (isHit && component.IsRunning)
                {
                    Topmost = sceneObject;
                    all?.Add(sceneObject);
                    break;
                }
            }
            return true;
        }

        static bool TakesFinger(Component component) =>
            component is Control or IDragHandler or IPointerHandler or Graphic { RaycastTarget: true };

        readonly bool Covers(in CanvasWalk.Placement placement) =>
            Matrix3x2.Invert(placement.Matrix, out var inverse) && placement.Rect.Contains(Vector2.Transform(point, inverse));
    }
}
