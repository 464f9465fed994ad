/*
 * Loads a rival's template by the keys of its type and hands it out only if it is a drivable car.
 * The Try method does the work and logs each refusal; the other one wraps it and throws instead.
 */
using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>Finds the template of a race's rival. A load that succeeds takes a reference, which the caller gives back.</summary>
public static class RivalCarVehiclePrefabLoader
{
    /// <summary>
    /// The exception reaches BuildAsync of the vehicle builder, which turns it into an
    /// ErrorMessage.
    /// </summary>
    public static Template LoadVehiclePrefabForRivalType(RivalType rivalType) =>
        TryLoadVehiclePrefabForRivalType(rivalType, out var template)
            ? template
            : throw new InvalidOperationException($"The rival {rivalType} has no car that can be driven.");

    /// <summary>Says in the log why it can't.</summary>
    public static bool TryLoadVehiclePrefabForRivalType(RivalType rivalType, [NotNullWhen(true)] out Template? template)
    {
        template = null;
        // The enum has a gap: OPP_009 is 8 and OPP_011 is 10, so a cast 9 is refused here, as is
        // 14.
        if (!Enum.IsDefined(rivalType)) return Refuse($"Invalid RivalType {rivalType}: there is no such rival.");

        var (container, key) = PlayerCarKeysHolder.GetRivaKeys(rivalType);
        if (!ProjectBuilder.TryLoadGameAssetPrefabSync(container, key, out var loaded))
            return Refuse($"The template {key} of the rival {rivalType} can't be loaded.");
        if (!PlayerCarVehiclePrefabLoader.IsCar(loaded))
        {
            // The load has already taken its reference. The caller gets no template and so
            // wouldn't give it back.
            ProjectBuilder.ReleaseGameAsset(container, key);
            return Refuse($"The template {key} of the rival {rivalType} has no {nameof(DVK_CarControllerV4)}.");
        }
        template = loaded;
        return true;
    }

    /// <summary>
    /// Returns false so that a caller can log and leave in one statement.
    /// </summary>
    static bool Refuse(string reason)
    {
        Log.Error($"[RaceOpponent] {reason}");
        return false;
    }
}
