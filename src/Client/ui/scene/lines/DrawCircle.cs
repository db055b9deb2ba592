using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Draws circles and lines on maps, for scripts. Each object has a single line, which is replaced by the next call.
/// </summary>
[Scripted]
public static class DrawCircle
{
    private const int PointCount = 101;
    private const int PointsPerMark = 50;
    private const string MaterialFormat = "Assets/Res/Material/{0}.mat";

    private static readonly string ovalMaterialPath = string.Format(MaterialFormat, "Map/Map_LineRender_0002_Mat");
    private static readonly string lineMaterialPath = string.Format(MaterialFormat, "Map/MapBorder_Mat");
    private static readonly PropertyId repeatId = "_RepeatX";
    private static readonly PropertyId isReverseId = "_IsReverseInt";

    /// <summary>Draws a circle. Its first point is in the direction of the object's up axis.</summary>
    public static void ToDrawCricel(Transform t, Vector3 center, float radius)
    {
        var startOffset = t.Up * radius;
        SetCirclePoints(GetLineRenderer(t, ""), angle =>
            center + Vector3.Transform(startOffset, Quaternion.CreateFromAxisAngle(Maths.Forward, angle)));
    }

    /// <summary>Draws an ellipse around a point.</summary>
    /// <param name="t">Object that receives the line.</param>
    /// <param name="center">Centre in world coordinates.</param>
    /// <param name="w">Horizontal radius.</param>
    /// <param name="h">Vertical radius.</param>
    public static void ToDrawOval(Transform t, Vector3 center, float w, float h)
    {
        var line = GetLineRenderer(t, ovalMaterialPath);
        line.TextureMode = LineTextureMode.Tile;
        (line.StartWidth, line.EndWidth) = (0.0005f, 0.0005f);
        SetCirclePoints(line, angle => center + new Vector3(MathF.Cos(angle) * w, MathF.Sin(angle) * h, 0f));
    }

    /// <summary>
    /// Draws a line through several points, on a child object with the given name. Creates the child if it doesn't exist.
    /// </summary>
    /// <param name="points">Table of points with integer keys, which determine the order.</param>
    /// <param name="repeatCount">Number of marks along the line. If negative, about one per 50 points.</param>
    /// <param name="isReverse">True to move the marks backwards.</param>
    public static void ToDrawLine(
        Transform parent, string name, ScriptTable points, Color startColor, Color endColor, float startWidth,
        float endWidth, float repeatCount, bool isReverse)
    {
        Vector3[] positions = [.. points.Entries<int, Vector3>().OrderBy(static entry => entry.Key)
            .Select(static entry => entry.Value)];
        var line = GetLineRenderer(GetOrCreateChild(parent, name), lineMaterialPath);
        (line.StartWidth, line.EndWidth) = (startWidth, endWidth);
        (line.StartColor, line.EndColor) = (startColor, endColor);
        var block = new PropertyBlock();
        block.SetFloat(repeatId, CountMarks(repeatCount, positions.Length));
        block.SetInt(isReverseId, isReverse ? 2 : 0);
        line.SetPropertyBlock(block);
        line.Points = positions;
    }

    internal static float CountMarks(float requestedCount, int pointCount) =>
        requestedCount < 0f ? MathF.Max(1f, MathF.Round(pointCount / (float)PointsPerMark)) : requestedCount;

    private static Transform GetOrCreateChild(Transform parent, string name)
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            if (parent.GetChild(i) is var child && child.Name == name)
            {
                return child;
            }
        }

        var newChild = new SceneObject(name).Transform;
        TransformUtil.SetParent(newChild, parent);
        return newChild;
    }

    private static LineRenderer GetLineRenderer(Transform transform, string materialPath)
    {
        var line = transform.Owner.GetOrAddComponent<LineRenderer>();
        (line.StartWidth, line.EndWidth) = (0.1f, 0.1f);
        line.StartColor = line.EndColor = new Color(1f, 1f, 1f, 0.3f);
        transform.Owner.GetOrAddComponent<LineMaterial>().SetMaterial(line, materialPath);
        return line;
    }

    /// <summary>Draws a closed curve: the last point equals the first.</summary>
    private static void SetCirclePoints(LineRenderer line, Func<float, Vector3> getPosition)
    {
        var points = new Vector3[PointCount];
        for (var i = 0; i < PointCount; i++)
        {
            points[i] = getPosition(i * MathF.Tau / (PointCount - 1));
        }

        line.Points = points;
    }
}
