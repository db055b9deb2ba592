namespace FleetEngine;

/// <summary>How an object is rotated while it moves along a path.</summary>
public enum PathOrientation
{
    /// <summary>Uses the rotations of the path's points.</summary>
    Points,

    /// <summary>Faces the direction of travel.</summary>
    AlongPath,

    /// <summary>Looks at a target transform.</summary>
    FollowTransform,

    /// <summary>Keeps its own rotation.</summary>
    None,
}
