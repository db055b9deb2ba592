/*
 * Holds one waypoint, a type and a position, which MovePath takes from PathPointPool and gives
 * back when its points are cleared.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>Point of a ship's path. Pooled: call <see cref="Init"/> before reuse.</summary>
public sealed class PathPoint
{
    public PathPoint()
    {
    }

    public PathPoint(PathPointTypeEnum pathPointType, Vector3 pos) => Init(pathPointType, pos);

    public PathPointTypeEnum PathPointType { get; set; } = PathPointTypeEnum.Normal;

    public Vector3 Pos { get; set; }

    public void Init(PathPointTypeEnum pathPointType, Vector3 pos) => (PathPointType, Pos) = (pathPointType, pos);

    public void Reset() => Init(PathPointTypeEnum.None, default);

    /// <summary>
    /// Unlike Reset, this leaves the type at Normal, the value a new point starts with.
    /// </summary>
    public void Destory() => Init(PathPointTypeEnum.Normal, default);
}
