namespace FleetClient;

public enum SpaceshipStateIdEnum
{
    None = 0, Inactive = 1, Entrance = 2, Prepare = 3, FightNormal = 4, FightMainArtillery = 5, Retreating = 6,
    RetreatSuccess = 7, Dying = 8, Dead = 9,
}

public enum SpaceshipPartTypeEnum { None = 0, Forward = 1, Back = 2, Left = 3, Right = 4 }

/// <summary>Types of hit points, with the attribute ids of their current values.</summary>
public enum SPHpTypeEnum
{
    StructureHp = 2101, StructureHpHead = 2102, StructureHpTail = 2103, StructureHpLeft = 2104, StructureHpRight = 2105,
    ArmorHpHead = 2106, ArmorHpTail = 2107, ArmorHpLeft = 2108, ArmorHpRight = 2109, Shield = 2119,
}

/// <summary>Default behaviour of a ship towards enemies.</summary>
public enum BattleStyleTypeEnum { None = 0, Intelligent = 1, MoveAround = 2, FrontKeepDis = 3, MoveOnStandby = 4 }

/// <summary>Defence system of a ship.</summary>
public enum DefenseEffectTypeEnum { None = 0, Shield = 1, Phase = 2 }

public enum ShieldShapeTypeEnum { None = 0, Ellipsoid = 1, Hemisphere = 2, Sphere = 3 }

/// <summary>State of a drone; None before its launch.</summary>
public enum DroneStateEnum { None = 0, Alive = 1, Exploding = 2, DeadTime = 3, Dead = 4 }
