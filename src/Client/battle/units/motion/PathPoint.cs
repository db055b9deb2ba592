using System.Numerics;

namespace FleetClient;

/// <summary>A point of a ship's path. Used again: <see cref="Init"/> makes it another one.</summary>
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

    public void Destory() => Init(PathPointTypeEnum.Normal, default);
}
