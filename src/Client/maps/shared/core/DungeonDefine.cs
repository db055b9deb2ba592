namespace FleetClient;

/// <summary>Measures that all inner maps share, in world units.</summary>
public static class DungeonDefine
{
    /// <summary>By this name a ray knows that it has met the ground.</summary>
    public const string DGroundCompGOName = "DGroundComp";

    /// <summary>How far a tap reaches from the camera.</summary>
    public const float DungeonCameraRayLength = 50000f;

    /// <summary>Where gates, planets and scenery stand: below the fleets.</summary>
    public const float DungeonHeightOffset = -140f;
}
