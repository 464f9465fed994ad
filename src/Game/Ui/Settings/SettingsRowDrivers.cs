/*
 * Joins option rows to the settings behind them: a row reads the labels and the current index, and
 * hands back the index chosen, which is applied and saved in the same call. A quality tier is
 * found by its place in the allowed list, a switch by comparing the index with indexOfTrue.
 */
namespace Hairpin.Game;

/// <summary>Chooses among the quality tiers that this machine allows.</summary>
public sealed class GraphicsSettingsRowDriver : ISettingsRowDriver
{
    public string[] GetOptionLabels() =>
    [
        .. QualityController.AllowedTiers
            .Select(QualityController.GetAllowedBandFor)
            .Select(band => band switch { "low" => "Low", "high" => "High", _ => "Middle" }),
    ];

    public int GetCurrentIndex() => Math.Max(0, QualityController.AllowedTiers.ToList().IndexOf(QualityController.CurrentTier));

    public void SelectIndex(int index)
    {
        var tiers = QualityController.AllowedTiers;
        QualityController.SetUserTierOverride(tiers[Math.Clamp(index, 0, tiers.Count - 1)], persist: true);
    }
}

/// <summary>A setting that is on or off, with a name for each.</summary>
public abstract class SwitchRowDriver(GenericParameter<bool> setting, string[] labels, int indexOfTrue) : ISettingsRowDriver
{
    public string[] GetOptionLabels() => labels;

    /// <summary>
    /// Works only for two labels and an indexOfTrue of 0 or 1: with 1, true gives 1 and false gives
    /// 0.
    /// </summary>
    public int GetCurrentIndex() => setting.Value ? indexOfTrue : 1 - indexOfTrue;

    public void SelectIndex(int index)
    {
        setting.Value = index == indexOfTrue;
        SaveSystem.SaveCommonParameterAssets();
    }
}

public sealed class VibrationSettingsRowDriver(GenericParameter<bool> vibration)
    : SwitchRowDriver(vibration, ["On", "Off"], indexOfTrue: 0);

/// <summary>
/// False is "Kmh" at index 0, true is "Mph" at index 1.
/// </summary>
public sealed class SpeedUnitSettingsRowDriver(GenericParameter<bool> mph) : SwitchRowDriver(mph, ["Kmh", "Mph"], indexOfTrue: 1);
