using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>Plain shape of any outline, made of convex polygons. Sharp at any size.</summary>
[Authored]
public sealed class OutlineShape : Graphic
{
    private static readonly List<Vector2> corners = [];

    private Vector2[][] pieces = [];
    private float filledScale;

    /// <summary>
    /// Vertices of the polygons in clockwise order, as fractions of the rectangle from its lower left corner.
    /// </summary>
    public Vector2[][] Pieces
    {
        get => pieces;
        set => Change(ref pieces, value);
    }

    private protected override bool IsOutdated => filledScale != (Canvas?.PixelsPerUnit ?? 1f);

    protected override void Fill(UiMesh mesh)
    {
        filledScale = Canvas?.PixelsPerUnit ?? 1f;
        var area = UiRect.Rect;
        foreach (var piece in pieces)
        {
            corners.Clear();
            foreach (var corner in piece)
            {
                corners.Add(area.Min + corner * area.Size);
            }

            new OutlinePainter(mesh, CollectionsMarshal.AsSpan(corners), 1f / filledScale).Fill(area, Color, Color);
        }
    }
}
