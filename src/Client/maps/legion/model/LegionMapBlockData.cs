using System.Numerics;

namespace FleetClient;

/// <summary>An area of the big map as it is drawn.</summary>
public sealed class LegionMapBlockData
{
    /// <param name="entityId">The id of the area's object.</param>
    /// <param name="areaId">The area's number in its table.</param>
    /// <param name="posArr">The corners of its outline, each as row and column.</param>
    /// <param name="namePos">Row and column of its name.</param>
    public LegionMapBlockData(int entityId, int areaId, int[][] posArr, int[] namePos)
    {
        (m_entityId, m_areaId) = (entityId, areaId);
        m_position = LegionEntranceUtil.GetMapBlockWorldVector3ByIndex(namePos[0], namePos[1]);
        m_polygonPosArr = Array.ConvertAll(
            posArr, static corner => LegionEntranceUtil.GetMapBlockWorldVector2ByIndex(corner[0], corner[1]));
    }

    public int m_entityId { get; }

    public int m_areaId { get; }

    public bool m_unlock { get; private set; }

    /// <summary>Where its name stands.</summary>
    public Vector3 m_position { get; }

    /// <summary>x and z of the outline's corners.</summary>
    public Vector2[] m_polygonPosArr { get; }

    public void Unlock(bool unlock) => m_unlock = unlock;
}
