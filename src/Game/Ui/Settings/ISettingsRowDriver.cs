namespace Hairpin.Game;

/// <summary>What an option row sets: a few choices, one of which is current.</summary>
public interface ISettingsRowDriver
{
    /// <summary>The choices, as words of the category "Settings".</summary>
    string[] GetOptionLabels();

    int GetCurrentIndex();

    void SelectIndex(int index);
}
