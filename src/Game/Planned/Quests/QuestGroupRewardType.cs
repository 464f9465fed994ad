namespace Hairpin.Game;

/// <summary>What finishing a group of quests opens.</summary>
public enum QuestGroupRewardType
{
    None, Garage_D, Race, Garage_C, CarSlot, PlayerUpgrade, ChestUpgrade, City, Toolbox, RaceRival, Garage_B, Garage_A,
}
