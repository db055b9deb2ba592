/*
 * Takes a point from the pool and initializes it again with the given type and position.
 */
using System.Numerics;

namespace FleetClient;

public sealed class PathPointPool : BattlePool<PathPointPool, PathPoint>
{
    public PathPoint Get(PathPointTypeEnum pathPointType, Vector3 pos)
    {
        var point = m_objectPool.Get(0);
        point.Init(pathPointType, pos);
        return point;
    }
}
