namespace Hairpin.Game;

/// <summary>A kind of ground.</summary>
public enum RoadSetType { Mud = 0, Dirt = 10, Grass = 100, Snow = 200, WaterBlock = 300, MudBlock = 301, SnowBlock = 302, WoodBlock = 303 }

/// <summary>The ground of one road piece: on the path and beside it.</summary>
public sealed record RoadSetProperties(RoadSetType roadPathType = RoadSetType.Mud, RoadSetType roadVegetationType = RoadSetType.Mud);
