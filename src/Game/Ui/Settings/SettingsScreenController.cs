/*
 * Joins the sliders and option rows of the settings screen to shared parameters. A slider runs
 * from 0 to 1 and its parameter from 0 to 100: a drag goes through SetVolume, which stores and
 * saves, and the parameter's update event leads back to ShowVolumes, which redraws both sliders
 * and texts. The three rows need no such path here, for Initialize gives each a driver that reads
 * and writes its own setting.
 */
namespace Hairpin.Game;

/// <summary>Volumes, quality, vibration and units. Every change acts, and is saved, at once.</summary>
public sealed class SettingsScreenController : Component, IInitializable
{
    [Inject("SoundFX")] GenericParameter<float> _soundFx = null!;
    [Inject("Music")] GenericParameter<float> _music = null!;
    [Inject("Vibration")] GenericParameter<bool> _vibration = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    public required Slider SoundSlider { get; init; }
    public required Text SoundText { get; init; }
    public required Slider MusicSlider { get; init; }
    public required Text MusicText { get; init; }
    public required SettingsOptionRowView GraphicsRow { get; init; }
    public required SettingsOptionRowView VibrationRow { get; init; }
    public required SettingsOptionRowView SpeedUnitRow { get; init; }
    public required Text VersionText { get; init; }

    public void Initialize()
    {
        var version = VersionInfoService.GetVersionInfo().BuildVersion;
        VersionText.Value = VelloranAPI.TryGetExperimentSemantic(out var experiment) ? $"{version}_{experiment}" : version;
        GraphicsRow.Init(new GraphicsSettingsRowDriver());
        VibrationRow.Init(new VibrationSettingsRowDriver(_vibration));
        SpeedUnitRow.Init(new SpeedUnitSettingsRowDriver(_mph));
        ShowVolumes();
    }

    public static void SaveValues() => SaveSystem.SaveCommonParameterAssets();

    protected override void Created()
    {
        SoundSlider.ValueChanged += SetSoundVolume;
        MusicSlider.ValueChanged += share => SetVolume(_music, share);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref _soundFx.OnValueUpdated, ShowVolumes);
        wires.On(ref _music.OnValueUpdated, ShowVolumes);
        // The percentages are worded by Localization, so they must be written again in the new
        // language.
        wires.On(ref Localization.LanguageChanged, ShowVolumes);
    }

    static void SetVolume(GenericParameter<float> volume, float share)
    {
        // Keeps whole percents, rounded down: a share of 0.539 is stored as 53.
        volume.Value = MathF.Floor(share * 100);
        SaveValues();
    }

    // It ticks at every tenth, so that the player hears what he is setting.
    void SetSoundVolume(float share)
    {
        // Must be read before SetVolume overwrites the value. Going from 49 to 50 changes 4 to 5
        // and clicks; going from 50 to 59 stays at 5 and is silent.
        var tenths = (int)_soundFx.Value / 10;
        SetVolume(_soundFx, share);
        if ((int)_soundFx.Value / 10 != tenths) SoundManager.PlaySound(SoundType.TabClick);
    }

    // Quietly: a slider that answered would cut the percentage a second time, and turn 53 into 52.
    void ShowVolumes()
    {
        SoundSlider.SetValueWithoutNotify(_soundFx.Value / 100);
        MusicSlider.SetValueWithoutNotify(_music.Value / 100);
        SoundText.Value = Localization.Percent(_soundFx.Value);
        MusicText.Value = Localization.Percent(_music.Value);
    }
}
