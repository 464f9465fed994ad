namespace Hairpin.Engine;

/// <summary>
/// The saved game can't be used as things are, and nothing is wrong with it. The sentence is for the terminal; the player reads the term, with
/// the game's folder, in his language.
/// </summary>
public sealed class SaveException(string term, string folder, string sentence, Exception? cause = null) : ReadableException(sentence, cause)
{
    public string Term => term;
    public string Folder => folder;
}
