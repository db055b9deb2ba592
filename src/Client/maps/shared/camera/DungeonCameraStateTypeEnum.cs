/*
 * Keys for a camera manager's states; a destroyed state resets to None.
 */
namespace FleetClient;

public enum DungeonCameraStateTypeEnum
{
    None = 0,
    PlayerOpt = 1,
}
