namespace Hairpin.Game;

/// <summary>
/// A strip of pictures that runs past a window like a slot machine's reel, ticks at every picture and stops on a chosen one. Slots are
/// numbered from the strip's lower end, against the order of the list. It starts at the question mark.
/// </summary>
public abstract class CarSpecReel : Component
{
    const int MysterySlot = 2;

    /// <summary>Slots further from the window's middle than this are off.</summary>
    const int InSight = 3;

    int _currentId;
    int _lastTick;
    int _targetId;
    Tween? _run;

    /// <summary>The reel has stopped, and all there is to see has been shown.</summary>
    public event Action? OnRollComplete;

    public required CanvasGroup CanvasGroup { get; init; }
    public required RectTransform TypeGroupRect { get; init; }

    /// <summary>From the top. At least twice as many as there are pictures, and three.</summary>
    public required IReadOnlyList<CarSpecStateTypeObject> Slots { get; init; }

    /// <summary>From one slot to the next, in canvas units.</summary>
    public required float StepHeight { get; init; }

    public float MovementTweenDuration { get; init; } = 3;
    public Ease MovementEase { get; init; } = Ease.OutCubic;
    public float TextTweenDuration { get; init; } = 0.12f;
    public Ease TextEase { get; init; } = Ease.OutQuad;
    public float ActiveScale { get; init; } = 1;
    public float DeactiveScale { get; init; } = 0.72f;
    public required Color MainColor { get; init; }
    public required Color NearColor { get; init; }
    public required Color FarColor { get; init; }

    protected CarSpecStateTypeObject TargetSlot => Slots[GetId(_targetId)];

    /// <summary>The slot on which an entry's picture stops: a copy towards the strip's middle, so that pictures pass on both sides.</summary>
    public static int GetTargetSlotForIndex(int index, int slotCount, int visualCount)
    {
        if (visualCount < 1) return slotCount - 1 - index;
        var copies = slotCount / visualCount;
        var place = index % visualCount + visualCount * (copies >= 2 ? copies / 2 : 0);
        return slotCount - 1 - Math.Clamp(place, 2, slotCount - 3);
    }

    public int GetId(int slotId) => ((Slots.Count - 1 - slotId) % Slots.Count + Slots.Count) % Slots.Count;

    public void Activate(float alpha = 1) => CanvasGroup.Alpha = alpha;

    public void Hide(float duration) => CanvasGroup.DOFade(0, duration);

    /// <summary>Runs the reel to its target.</summary>
    public void LocateTarget()
    {
        Stop();
        Rewind();
        _run = Tween.Value(MysterySlot, _targetId, MovementTweenDuration, MoveTo).SetEase(MovementEase).SetTarget(this).OnComplete(Land);
    }

    /// <summary>Stops the reel where it is. Nobody is told.</summary>
    public virtual void Stop()
    {
        _run?.Kill();
        _run = null;
    }

    /// <summary>Fills the slots with the entries in turn, and puts the chosen one, or else the first, where the reel will stop.</summary>
    protected void Initialize(int entries, int chosen)
    {
        if (entries == 0) return;
        chosen = Math.Max(chosen, 0);
        Stop();
        Tween.KillAll(CanvasGroup);
        CanvasGroup.Alpha = 0;
        _targetId = GetTargetSlotForIndex(chosen, Slots.Count, entries);
        for (var slot = 0; slot < Slots.Count; slot++) Fill(Slots[slot], slot % entries);
        ShowMystery(Slots[GetId(MysterySlot)]);
        Fill(TargetSlot, chosen);
        Rewind();
    }

    protected abstract void Fill(CarSpecStateTypeObject slot, int entry);

    protected virtual void ShowMystery(CarSpecStateTypeObject slot) => slot.Show(null);

    /// <summary>The strip stands on its target.</summary>
    protected virtual void Land() => Complete();

    protected void Complete() => OnRollComplete?.Invoke();

    protected override void Disabled() => Stop();

    void Rewind()
    {
        _lastTick = MysterySlot;
        MoveTo(MysterySlot);
    }

    void MoveTo(float slotId)
    {
        TypeGroupRect.AnchoredPosition = new(0, -StepHeight * (slotId - MysterySlot));
        _currentId = (int)MathF.Round(slotId);
        if (_currentId != _lastTick)
        {
            _lastTick = _currentId;
            SoundManager.PlaySound(SoundType.Tick);
            EventManager.HapticPulse?.Invoke(HapticType.Light);
        }
        ApplyWindowStates();
    }

    void ApplyWindowStates()
    {
        for (var index = 0; index < Slots.Count; index++)
        {
            var away = Math.Abs(Slots.Count - 1 - index - _currentId);
            var slot = Slots[index];
            if (slot.SceneObject.Active != away <= InSight) slot.SceneObject.Active = away <= InSight;
            ChangeImageState(slot.RectTransform, slot.Shade, slot, away switch { 0 => TypeState.MAIN, 1 => TypeState.NEAR, _ => TypeState.FAR });
        }
    }

    void ChangeImageState(RectTransform rect, Image image, CarSpecStateTypeObject slot, TypeState state)
    {
        if (!slot.CanAnimate(state)) return;
        slot.UpdateCurrentState(state);
        Tween.KillAll(rect.Transform);
        Tween.KillAll(image);
        rect.Transform.TweenScale(state == TypeState.MAIN ? ActiveScale : DeactiveScale, TextTweenDuration).SetEase(TextEase);
        var color = state switch { TypeState.MAIN => MainColor, TypeState.NEAR => NearColor, _ => FarColor };
        image.TweenColor(color, TextTweenDuration).SetEase(TextEase);
    }
}
