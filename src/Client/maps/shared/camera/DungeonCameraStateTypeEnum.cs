namespace FleetClient;

/// <summary>Who moves the camera of a map.</summary>
public enum DungeonCameraStateTypeEnum
{
    None = 0,
    PlayerOpt = 1,
}
