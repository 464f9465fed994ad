namespace Hairpin.Game;

/// <summary>The parts of a figure's body that clothes may cover.</summary>
public sealed class BodyPartsHolder(IReadOnlyDictionary<BodyPartsToHide, List<SceneObject>> bodyParts)
{
    /// <summary>Hides these parts and shows all others.</summary>
    public void DisableBodyParts(IReadOnlyCollection<BodyPartsToHide> hidden)
    {
        foreach (var (part, pieces) in bodyParts) pieces.ForEach(piece => piece.Active = !hidden.Contains(part));
    }
}
