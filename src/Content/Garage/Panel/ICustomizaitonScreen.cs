namespace Hairpin.Content;

/// <summary>A screen with tabs for the slots of a car and a list for the items of the chosen one.</summary>
public interface ICustomizaitonScreen
{
    void OnButtonClicked(CustomizationPanelTabButton tabButton);
}
