using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Id, position and outline of an area on the big map.</summary>
public sealed class LegionMapBlockData
{
    /// <summary>Greatest distance from a corner at which its rounding begins, in world units.</summary>
    private const float MaxCornerRadius = 100f;
    private const float MaxCornerRadiusSqr = MaxCornerRadius * MaxCornerRadius;

    /// <summary>Number of points per rounded corner.</summary>
    private const int PointsPerCorner = 10;

    /// <param name="corners">Corners of the outline, each as [row, column].</param>
    /// <param name="namePos">Row and column of the name.</param>
    public LegionMapBlockData(int entityId, int areaId, int[][] corners, int[] namePos)
        : this(entityId, areaId, namePos) => m_polygonPosArr = Array.ConvertAll(
            corners, static corner => LegionEntranceUtil.GetMapBlockWorldVector2ByIndex(corner[0], corner[1]));

    /// <summary>Creates an area that only has <see cref="borderDataArr"/>, but no outline in world units.</summary>
    /// <param name="borderDataJson">Corners of the outline as JSON: an array of [row, column].</param>
    /// <param name="namePos">Row and column of the name.</param>
    public LegionMapBlockData(int entityId, int areaId, string borderDataJson, int[] namePos)
        : this(entityId, areaId, namePos) => borderDataArr = Orv.JsonHelper.FromJson<int[][]>(borderDataJson) ?? [];

    private LegionMapBlockData(int entityId, int areaId, int[] namePos) => (m_entityId, m_areaId, m_position) = (
        entityId, areaId, LegionEntranceUtil.GetMapBlockWorldVector3ByIndex(namePos[0], namePos[1]));

    public int m_entityId { get; }

    public int m_areaId { get; }

    public bool m_unlock { get; private set; }

    /// <summary>World position of the name.</summary>
    public Vector3 m_position { get; }

    /// <summary>World x and z of the outline's corners.</summary>
    public Vector2[] m_polygonPosArr { get; } = [];

    /// <summary>Corners as they are in the table, not validated.</summary>
    public int[][] borderDataArr { get; } = [];

    public void Unlock(bool isUnlocked) => m_unlock = isUnlocked;

    /// <summary>
    /// Returns the outline with rounded corners. The shorter adjacent side limits the radius of each corner.
    /// </summary>
    public Vector2[] GetRoundPolygon()
    {
        var (corners, points) = (m_polygonPosArr, new Vector2[m_polygonPosArr.Length * PointsPerCorner]);
        for (var i = 0; i < corners.Length; i++)
        {
            var corner = corners[i];
            var (toPrevious, toNext) = (corners[i == 0 ? ^1 : i - 1] - corner, corners[(i + 1) % corners.Length] - corner);
            var cornerRadius = MathF.Min(toPrevious.Length(), toNext.Length()) / 2f;
            GetCornerPoints(
                corner + Maths.Normalize(toPrevious) * cornerRadius, corner, corner + Maths.Normalize(toNext) * cornerRadius,
                points, i * PointsPerCorner);
        }

        return points;
    }

    /// <summary>
    /// Writes the points of the rounded corner p1, coming from p0 and going to p2. The end point is left out, as the next
    /// corner continues from there.
    /// </summary>
    public static void GetCornerPoints(Vector2 p0, Vector2 p1, Vector2 p2, Vector2[] outArr, int startIndex)
    {
        (p0, p2) = (ClampToRadius(p0, p1), ClampToRadius(p2, p1));
        for (var i = 0; i < PointsPerCorner; i++)
        {
            outArr[startIndex + i] = QuadraticBezierCurve(p0, p1, p2, (float)i / PointsPerCorner);
        }

        static Vector2 ClampToRadius(Vector2 point, Vector2 corner) => Vector2.DistanceSquared(point, corner) > MaxCornerRadiusSqr
            ? corner + Maths.Normalize(point - corner) * MaxCornerRadius : point;
    }

    public static Vector2 QuadraticBezierCurve(Vector2 p0, Vector2 p1, Vector2 p2, float t) =>
        (1f - t) * (1f - t) * p0 + 2f * (1f - t) * t * p1 + t * t * p2;
}
