namespace Hairpin.Game;

/// <summary>Builds the parts that the events put into their popup and on the driving screen.</summary>
public static class EventBuilder
{
    public const string ContainerKey = "UIAssets-Event-UI-Assets";

    /// <summary>A new instance; null, and a line in the log, if there is no such part.</summary>
    public static SceneObject? BuildEventAsset(string assetName)
    {
        try
        {
            var part = ProjectBuilder.GetUIAsset(ContainerKey, assetName);
            part.Add(new LoadedPart(assetName));
            return part;
        }
        catch (ReadableException fault)
        {
            Log.Error($"The event asset {assetName} is missing. {fault.Message}");
            return null;
        }
    }

    /// <summary>Lets go of the asset along with what was built from it.</summary>
    sealed class LoadedPart(string assetName) : Component
    {
        protected override void Destroyed() => ProjectBuilder.ReleaseUIAsset(ContainerKey, assetName);
    }
}
