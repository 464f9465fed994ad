/*
 * Names what can be heard or felt: short sounds, surface loops, engine notes and vibration
 * strengths. An EngineTypeParameter writes an engine note by its member name, so renaming one
 * makes text written earlier unreadable.
 */
namespace Hairpin.Game;

/// <summary>The short sounds and, from 1000 on, the loops of road surfaces. The default value is Button, not None.</summary>
public enum SoundType
{
    /// <summary>
    /// None is 16 here, so a SoundType field that nobody sets means Button; silence has to be
    /// assigned explicitly.
    /// </summary>
    Button, BackButton, Achieved, CardFlip, Countdown, Locked, PowerUp, Counter, Spray, Success, SwitchSound, TabClick,
    Tick, Tuning, Tutorial, Upgrade, None, InventoryTabClick, InventoryClosePanel, InventoryItemClick, InventoryEquipItem,
    Milestone, QuestEncountered, QuestCompleted, AWDReverse, SwitchCar, PopupOpen, StaminaOut, NewCar, NewMountain, DriveBy,
    ChestLand, ChestShake, ChestBurst, CardEpic, CardLegendary, RaceLost,
    /// <summary>
    /// Counts on from 1000, so WoodBlock is 1007; a short sound added after RaceLost, which is 36,
    /// moves none of these.
    /// </summary>
    Mud = 1000, Dirt, Grass, Snow, WaterBlock, MudBlock, SnowBlock, WoodBlock,
}

/// <summary>The engine notes.</summary>
public enum VehicleSoundEngineType
{
    /// <summary>
    /// Has no silent member: the default, 0, is Bike_125ccm, which an EngineTypeParameter made
    /// without an argument also starts with.
    /// </summary>
    Bike_125ccm, Bike_600ccm, Bike_660ccm, Bike_1000ccm, Boxer_German, Boxer_Japanese_1, Boxer_Japanese_2, Bus_Classic,
    Bus_Modern, Diesel_2_5_German, i4_German_1, i4_German_2, i4_German_3, i4_Japanese_1, i4_Japanese_2, i4_Serbian,
    i6_German, i6_German_free, i6_German_Sport_1, i6_German_Sport_2, i6_German_Sport_3, i6_Japanese_1, i6_Japanese_2,
    Rotary_4_Rotor, Rotary_x3, Rotary_x7, Rotary_x8_1, Rotary_x8_2, Rotary_x8_3, Rotary_x8_free, Truck_Classic,
    Truck_Modern, V6_Japanese_1, V6_Japanese_2, V8_American_Classic_1, V8_American_Classic_2, V8_American_Modern_1,
    V8_American_Modern_2, V8_Formula, V8_German, V8_German_Sport_1, V8_German_Sport_2, V8_German_Sport_3, V8_Italian_1,
    V8_Italian_2, V8_Italian_3, V10_German, V10_Italian, V12_British, V12_Italian,
}

/// <summary>The strengths of vibration.</summary>
public enum HapticType { Default, Light, Medium, Heavy }
