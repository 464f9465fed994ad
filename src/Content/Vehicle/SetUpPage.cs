using System.Globalization;
using System.Reflection;

namespace Hairpin.Content;

/// <summary>The console's page on which the player's car is tuned while it drives.</summary>
static class SetUpPage
{
    [DevPage("Car set-up")]
    static IEnumerable<DevRow> SetUp()
    {
        var settings = DVK_Settings.Instance;
        var styles = settings.behaviorTypes.Select((style, i) => new DevAction(style.behaviorName, () => DVK.SetBehavior(i)));
        yield return new("Style without preset", () => settings.selectedBehaviorType?.behaviorName ?? "none", [.. styles]);
        if (DVK_SceneManager.Instance.ActivePlayerVehicle?.behaviorType is not { } preset) yield break;

        foreach (var value in typeof(DVK_BehaviorType).GetProperties())
        {
            void Switch() => Change(value, !(bool)value.GetValue(preset)!);
            if (value.PropertyType == typeof(bool))
                yield return new(value.Name, () => value.GetValue(preset), new DevAction("switch", Switch));
            else if (value.PropertyType == typeof(float) || value.PropertyType == typeof(int))
                yield return new(value.Name, () => value.GetValue(preset)) { EnteredNumber = number => Change(value, number) };
        }

        void Change(PropertyInfo value, object to)
        {
            value.SetValue(preset, Convert.ChangeType(to, value.PropertyType, CultureInfo.InvariantCulture));
            DVK_BehaviorType.OnBehaviorTypeChanged?.Invoke(preset);
        }
    }
}
