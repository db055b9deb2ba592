namespace FleetClient;

/// <summary>What a ship is going through.</summary>
public enum SpaceshipStateIdEnum
{
    None = 0, Inactive = 1, Entrance = 2, Prepare = 3, FightNormal = 4, FightMainArtillery = 5, Retreating = 6,
    RetreatSuccess = 7, Dying = 8, Dead = 9,
}

/// <summary>A part of a hull.</summary>
public enum SpaceshipPartTypeEnum { None = 0, Forward = 1, Back = 2, Left = 3, Right = 4 }

/// <summary>What can be shot away from a ship, by the attributes that hold what is left.</summary>
public enum SPHpTypeEnum
{
    StructureHp = 2101, StructureHpHead = 2102, StructureHpTail = 2103, StructureHpLeft = 2104, StructureHpRight = 2105,
    ArmorHpHead = 2106, ArmorHpTail = 2107, ArmorHpLeft = 2108, ArmorHpRight = 2109, Shield = 2119,
}

/// <summary>How a ship keeps to its enemy when it has no other orders.</summary>
public enum BattleStyleTypeEnum { None = 0, Intelligent = 1, MoveAround = 2, FrontKeepDis = 3, MoveOnStandby = 4 }

/// <summary>How a ship defends itself.</summary>
public enum DefenseEffectTypeEnum { None = 0, Shield = 1, Phase = 2 }

/// <summary>The shape of a shield.</summary>
public enum ShieldShapeTypeEnum { None = 0, Ellipsoid = 1, Hemisphere = 2, Sphere = 3 }

/// <summary>What a drone is going through; none before it has flown out.</summary>
public enum DroneStateEnum { None = 0, Alive = 1, Exploding = 2, DeadTime = 3, Dead = 4 }
