namespace Hairpin.Engine;

/// <summary>Another game runs on that folder.</summary>
public sealed class SaveInUseException(string folder, Exception cause) : ReadableException(
    $"The saved game in {folder} is in use: close the other window of the game, or choose another folder with --data.", cause);
