namespace FleetClient;

/// <summary>Constants that all inner maps share, in world units.</summary>
public static class DungeonDefine
{
    /// <summary>Name of the ground's scene object, by which raycasts recognise it.</summary>
    public const string DGroundCompGOName = "DGroundComp";

    /// <summary>Length of the ray that is cast for a tap.</summary>
    public const float DungeonCameraRayLength = 50000f;

    /// <summary>Height of gates, planets and scenery, which is below the fleets.</summary>
    public const float DungeonHeightOffset = -140f;
}
