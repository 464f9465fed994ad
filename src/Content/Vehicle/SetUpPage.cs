using System.Globalization;
using System.Reflection;

namespace Hairpin.Content;

/// <summary>The console's page on which the player's car is tuned while it drives.</summary>
static class SetUpPage
{
    [DevPage("Car set-up")]
    static IEnumerable<DevRow> SetUp()
    {
        yield return new("Style without preset", () => DVK_Settings.Instance.selectedBehaviorType?.behaviorName ?? "none",
            [.. DVK_Settings.Instance.behaviorTypes.Select((style, i) => new DevAction(style.behaviorName, () => DVK_SceneManager.SetBehavior(i)))]);
        if (DVK_SceneManager.ActivePlayerVehicle?.behaviorType is not { } preset)
            yield break;

        foreach (var value in typeof(DVK_BehaviorType).GetProperties())
        {
            if (value.PropertyType == typeof(bool))
                yield return new(value.Name, () => value.GetValue(preset), new DevAction("switch", () => Change(value, !(bool)value.GetValue(preset)!)));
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
