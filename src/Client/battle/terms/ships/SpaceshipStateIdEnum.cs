namespace FleetClient;

/// <summary>What a ship is going through.</summary>
public enum SpaceshipStateIdEnum
{
    None = 0, Inactive = 1, Entrance = 2, Prepare = 3, FightNormal = 4, FightMainArtillery = 5, Retreating = 6,
    RetreatSuccess = 7, Dying = 8, Dead = 9,
}
