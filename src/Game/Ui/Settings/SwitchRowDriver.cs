namespace Hairpin.Game;

/// <summary>A setting that is on or off, with a name for each.</summary>
public class SwitchRowDriver(GenericParameter<bool> setting, string[] labels, int indexOfTrue) : ISettingsRowDriver
{
    public string[] GetOptionLabels() => labels;

    public int GetCurrentIndex() => setting.Value ? indexOfTrue : 1 - indexOfTrue;

    public void SelectIndex(int index)
    {
        setting.Value = index == indexOfTrue;
        SaveSystem.SaveCommonParameterAssets();
    }
}

/// <summary>Vibration on or off.</summary>
public sealed class VibrationSettingsRowDriver(GenericParameter<bool> vibration)
    : SwitchRowDriver(vibration, ["On", "Off"], indexOfTrue: 0);

/// <summary>km/h and metres, or mph and feet.</summary>
public sealed class SpeedUnitSettingsRowDriver(GenericParameter<bool> mph) : SwitchRowDriver(mph, ["Kmh", "Mph"], indexOfTrue: 1);
