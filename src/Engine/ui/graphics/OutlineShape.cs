using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>Plain shape of any outline, made of convex polygons. Sharp at any size.</summary>
[Authored]
public sealed class OutlineShape : Graphic
{
    private static readonly List<Vector2> corners = [];

    private Vector2[][] polygons = [];
    private float meshedScale;

    /// <summary>
    /// Vertices of the polygons in clockwise order, as fractions of the rectangle from its lower left corner.
    /// </summary>
    public Vector2[][] Pieces
    {
        get => polygons;
        set => Change(ref polygons, value);
    }

    private protected override bool IsOutdated => meshedScale != (Canvas?.PixelsPerUnit ?? 1f);

    protected override void FillMesh(UiMesh mesh)
    {
        meshedScale = Canvas?.PixelsPerUnit ?? 1f;
        var area = UiRect.Rect;
        foreach (var polygon in polygons)
        {
            corners.Clear();
            foreach (var corner in polygon)
            {
                corners.Add(area.Min + corner * area.Size);
            }

            new PolygonPainter(mesh, CollectionsMarshal.AsSpan(corners), 1f / meshedScale).AddGradientFill(area, Color, Color);
        }
    }
}
