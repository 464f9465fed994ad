namespace Hairpin.Game;

/// <summary>What the player is playing; each mode has its builder.</summary>
public enum GameMode { None, Idle, Race, RaceMechanics, WeekendEvent, Dungeon }

/// <summary>The scenes, in the order of start-up.</summary>
public enum SceneType { PreInit, Init, Main, Garage, EventGarage = 7, RaceMechanics }

/// <summary>Whose cars are being driven.</summary>
public enum LevelMode { MainFunnel, CustomerGarage }

/// <summary>Which way a car slides.</summary>
public enum DriftDirection { Right2Left = -1, Left2Right = 1 }

/// <summary>Where a car is across the road.</summary>
public enum LaneType { OutOfLaneLeft = -1, Lane1, Lane2, Lane3, OutOfLaneRight }

/// <summary>The lighting and surroundings of the road.</summary>
public enum EnvironmentType { Default, Tokyo, Dubai, America, Germany, Idle_1, Idle_2, Idle_3 }

/// <summary>Weather and lights that an environment switches on.</summary>
public enum EnvironmentPropType { None, FrontLight, RainFast, Sand, Sakura, RainSlow }

/// <summary>The scenery of a mountain, in which its cars are revealed.</summary>
public enum RollScreenEnvironmentType { Default, Mud, Forest, Desert, Winter, Sakura }
