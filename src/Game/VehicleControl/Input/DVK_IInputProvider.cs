namespace Hairpin.Game;

/// <summary>Something that has a say in how a car is driven.</summary>
public interface DVK_IInputProvider
{
    /// <summary>Lower values are merged first.</summary>
    int Priority { get; }

    /// <summary>This frame's wishes. The record is the provider's own and is used again.</summary>
    DVK_Inputs GetInputs();

    bool IsActive();
}
