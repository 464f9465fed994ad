namespace Hairpin.Game;

/// <summary>Holds the race while its popup is open.</summary>
public sealed class RaceSettingsScreenController : Component, IInitializable
{
    const float DefaultSoundVolume = 100;
    const string RetryPlacement = "intHillRaceRetry";

    [Inject] AdManager _ads = null!;
    [Inject("SoundFX")] GenericParameter<float> _soundFX = null!;
    [Inject("Music")] GenericParameter<float> _music = null!;
    [Inject] RacePause _pause = null!;

    bool _isHandlingClick;

    public required Button ExitButton { get; init; }
    public required Button RetryButton { get; init; }
    public required Button SoundButton { get; init; }
    public required Button CloseButton { get; init; }
    public required Button BackgroundCloseButton { get; init; }
    public required Text SoundButtonText { get; init; }

    public void Initialize()
    {
        _isHandlingClick = false;
        _pause.PauseRace(this);
        RefreshSoundButtonLabel();
    }

    public bool IsSoundOn() => _soundFX.Value > 0 || _music.Value > 0;

    public void RefreshSoundButtonLabel()
    {
        var state = Localization.Translate(IsSoundOn() ? "Settings/On" : "Settings/Off");
        SoundButtonText.Value = $"{Localization.Translate("Settings/Sound")}: {state}".ToUpperLocalized();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref ExitButton.Clicked, OnExitClicked);
        wires.On(ref RetryButton.Clicked, OnRetryClicked);
        wires.On(ref SoundButton.Clicked, OnSoundClicked);
        wires.On(ref CloseButton.Clicked, OnCloseClicked);
        wires.On(ref BackgroundCloseButton.Clicked, OnCloseClicked);
        wires.On(ref _soundFX.OnValueUpdated, RefreshSoundButtonLabel);
        wires.On(ref _music.OnValueUpdated, RefreshSoundButtonLabel);
    }

    // However the popup closes, the race goes on, unless the player has left it.
    protected override void Disabled()
    {
        if (_isHandlingClick) _pause.Forget();
        else _pause.ResumeRace(this);
    }

    void OnExitClicked() => Leave(() => RaceDoors.Leave(nameof(RaceSettingsScreenController)));

    void OnRetryClicked() => Leave(() => _ads.ShowInterstitial(
        OnRetryInterstitialSuccess, OnRetryInterstitialSuccess, OnRetryInterstitialSuccess, placement: RetryPlacement));

    void OnRetryInterstitialSuccess() => RaceDoors.Enter(nameof(RaceSettingsScreenController));

    void OnSoundClicked()
    {
        _soundFX.Value = _music.Value = IsSoundOn() ? 0 : DefaultSoundVolume;
        SaveSystem.SaveCommonParameterAssets();
    }

    void OnCloseClicked()
    {
        if (!_isHandlingClick) EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
    }

    void Leave(Action how)
    {
        if (_isHandlingClick) return;
        _isHandlingClick = true;
        how();
    }
}
