namespace FleetEngine;

/// <summary>How something is turned on its way along a path.</summary>
public enum PathOrientation
{
    /// <summary>By the rotations of the path's points.</summary>
    Points,

    /// <summary>Towards the direction of travel.</summary>
    AlongPath,

    /// <summary>Towards a transform.</summary>
    FollowTransform,

    /// <summary>Not by the path.</summary>
    None,
}
