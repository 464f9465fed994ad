/*
 * Runs one prize slot of the challenge's bar: its look, its claim and the preview of what it
 * holds. ProgressBarController hands over the prize, its place and its points through Initialize;
 * later the slot refreshes when the bar's animation ends and after its own claim. A press, click
 * or scroll anywhere closes an open preview, the slot's own button included, so a short deaf time
 * and the memory of the last press keep one tap from toggling it twice.
 */
using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Game;

/// <summary>A prize on the bar. Once it is reached, a tap claims it; before, a tap shows what it holds.</summary>
public sealed class ProgressReward : Component
{
    /// <summary>Taps that come sooner after the preview has opened or closed don't count.</summary>
    const double DeafSeconds = 0.1;

    const float PopScale = 1.15f;
    const float PopSeconds = 0.4f;

    PinPointConfig? _config;
    int _xpTarget;
    double _popUpChangedAt = double.MinValue;
    bool _isPopUpShown;

    /// <summary>The press that now becomes a click has closed the preview.</summary>
    bool _hasPressClosedPopUp;

    public required IReadOnlyList<ChallengeReward> Rewards { get; init; }
    public required IReadOnlyList<ChallengeReward> Previews { get; init; }
    public required CanvasGroup RewardPopUpCanvasGroup { get; init; }
    public required Text TargetXpText { get; init; }
    public required Button ClaimButton { get; init; }
    public required SceneObject NotifObject { get; init; }

    /// <summary>Its look says whether the prize can be claimed or was.</summary>
    public required IStateful Tile { get; init; }

    /// <summary>
    /// Without a prize the pattern fails, so an unused slot can't be claimed.
    /// </summary>
    bool IsClaimable => _config is { isCompleted: false } && (Hub.GetCollectedXp?.Invoke() ?? 0) >= _xpTarget;
    /// <summary>It has popped up once, when it could first be claimed.</summary>
    bool IsAnimatedBefore
    {
        get => Preferences.GetInt(AnimatedKey(_config!.id)) == 1;
        set => Preferences.SetInt(AnimatedKey(_config!.id), value ? 1 : 0);
    }

    bool Listens => Time.Now - _popUpChangedAt >= DeafSeconds;

    public static string AnimatedKey(int pinPoint) => $"ProgressRewardAnimCompleted{pinPoint}";

    public void Initialize(PinPointConfig config, float xPos, int xpTarget)
    {
        (_config, _xpTarget) = (config, xpTarget);
        this.RectTransform.AnchoredPosition = this.RectTransform.AnchoredPosition with { X = xPos };
        foreach (var slots in (IReadOnlyList<ChallengeReward>[])[Rewards, Previews])
        {
            foreach (var (index, slot) in slots.Index())
            {
                slot.SceneObject.Active = index < config.rewards.Count;
                if (index < config.rewards.Count) slot.Initialize(config.rewards[index]);
            }
        }
        TargetXpText.Value = $"{xpTarget}";
        // This also notes the time, so a tap within 0.1 seconds of the set-up doesn't open the
        // preview.
        RewardPopUpHandler(false);
        SetState();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref Hub.ProgressBarAnimationCompleted, SetState);
        wires.On(ref EventManager.PointerDown, OnPointerDown);
        wires.On(ref EventManager.PointerClick, ClickedAnywhere);
        wires.On(ref EventManager.PointerScroll, ClickedAnywhere);
        wires.On(ref ClaimButton.Clicked, Claim);
    }

    protected override void Disabled() => KillPopAnimations();

    void KillPopAnimations()
    {
        foreach (var reward in Rewards) Tween.KillAll(reward.Transform, complete: true);
    }

    void SetState()
    {
        // The bar's event can reach a slot that was never given a prize.
        if (_config is null) return;
        var isClaimable = IsClaimable;
        Tile.State = _config.isCompleted ? ControlState.Claimed : isClaimable ? ControlState.Claimable : ControlState.Normal;
        NotifObject.Active = isClaimable;
        if (!isClaimable || IsAnimatedBefore) return;

        // Noted first; from then on, later calls return above, and the pop and the report don't
        // come again while the preference stands.
        IsAnimatedBefore = true;
        foreach (var reward in Rewards) UIAnimations.Pop(reward.Transform, PopScale, PopSeconds);
        Hub.PinPointNotifStateChanged?.Invoke(_config.id);
    }

    void Claim()
    {
        // If the preview is open and the button is tapped, the press closes it and is remembered,
        // so the click that follows doesn't open it again.
        if (IsClaimable) CompleteReward();
        else if (!_hasPressClosedPopUp && Listens) RewardPopUpHandler(!_isPopUpShown);
    }

    /// <summary>The claim is saved in the frame that pays it.</summary>
    void CompleteReward()
    {
        // Pops still running are brought to their end before the rewards fly from these slots.
        KillPopAnimations();
        // Nothing in this class sets isCompleted; a listener must do so here, before SetState
        // below reads it.
        Hub.PinPointCompleted?.Invoke(_config!.id);
        // The prize may not hold more rewards than there are slots, or the index fails.
        foreach (var (index, _) in _config!.rewards.Index()) Hub.GiveReward?.Invoke(Rewards[index]);
        SetState();
    }

    void RewardPopUpHandler(bool state)
    {
        (_isPopUpShown, _popUpChangedAt) = (state, Time.Now);
        RewardPopUpCanvasGroup.SetVisible(state);
    }

    void OnPointerDown()
    {
        // Has to be read before the next call, which may close the preview.
        _hasPressClosedPopUp = _isPopUpShown;
        ClickedAnywhere();
    }

    void ClickedAnywhere()
    {
        // The click that has just opened the preview may arrive here as well; the deaf time then
        // keeps it open.
        if (_isPopUpShown && Listens) RewardPopUpHandler(false);
    }
}
