using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>
/// Draws the collision shapes and muzzle positions of a unit every frame. Must be on an object at the unit's position. Does
/// nothing in release builds.
/// </summary>
[ExecutionOrder(ExecutionOrderAttribute.AfterAll)]
public sealed class UnitDrawView : Component, ILateUpdate
{
    private static readonly Color hullColor = Color.Hex("#4FC8FF");
    private static readonly Color shieldColor = Color.Hex("#9AF348", 0.7f);
    private static readonly Color muzzleColor = Color.Hex("#FFB547");

    private static readonly Matrix4x4[] planeRotations =
        [Matrix4x4.Identity, Matrix4x4.CreateRotationX(MathF.PI / 2f), Matrix4x4.CreateRotationY(MathF.PI / 2f)];

    /// <summary>True to draw the shapes.</summary>
    [Authored]
    public bool openDebugView = true;

    public List<ShapeData> shapes = [];
    public List<EditorMouthInfo> mouths = [];
    public bool isInit;

    /// <summary>
    /// True to draw for one frame only; false to keep the lines for some time, so that moving units leave a trail.
    /// </summary>
    public bool isGizmos;

    public enum EShapeType
    {
        Sphere = 0,
        Box = 1,
    }

    public void SetShape(List<ShapeData> shapes, bool isGizmos) =>
        (this.shapes, this.isGizmos, isInit) = (shapes, isGizmos, true);

    public void SetMouth(List<EditorMouthInfo> mouths) => this.mouths = mouths;

    public void LateUpdate()
    {
        if (!openDebugView || !isInit)
        {
            return;
        }

        DrawUtility drawer = isGizmos ? DrawUtility.G : DrawUtility.D;
        foreach (var shape in shapes)
        {
            if (shape.isInit)
            {
                drawer.PushColor(shape.isShield ? shieldColor : hullColor);
                DrawShape(drawer, shape);
                drawer.PopColor();
            }
        }

        drawer.PushColor(muzzleColor);
        foreach (var muzzle in mouths)
        {
            if (muzzle.isInit)
            {
                DrawBox(drawer, muzzle.size, Matrix4x4.CreateTranslation(muzzle.center) * Transform.LocalToWorld);
            }
        }

        drawer.PopColor();
    }

    private static void DrawShape(DrawUtility drawer, ShapeData shape)
    {
        var matrix = Matrix4x4.CreateFromQuaternion(Maths.EnsureValid(shape.rota));
        matrix.Translation = shape.pos + Vector3.Transform(shape.center, Maths.EnsureValid(shape.rota));
        if (shape.shapeType == (int)EShapeType.Box)
        {
            DrawBox(drawer, shape.size, matrix);
            return;
        }

        foreach (var planeRotation in planeRotations)
        {
            drawer.DrawCircle(shape.size.X, planeRotation * matrix);
        }
    }

    /// <summary>
    /// Draws each edge of a box once. <see cref="DrawUtility"/> draws edges twice, which is too slow for the hundreds of
    /// boxes in a battle.
    /// </summary>
    private static void DrawBox(DrawUtility drawer, Vector3 size, Matrix4x4 matrix)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        MathUtility.CalcBoxVertex(size, matrix, corners);
        drawer.DrawPolygon(corners[..4]);
        drawer.DrawPolygon(corners[4..]);
        drawer.DrawLine(corners[0], corners[4]);
        drawer.DrawLine(corners[1], corners[7]);
        drawer.DrawLine(corners[2], corners[6]);
        drawer.DrawLine(corners[3], corners[5]);
    }
}
