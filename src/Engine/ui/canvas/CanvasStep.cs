using System.Numerics;

namespace FleetEngine;

/// <summary>One draw call of a canvas, or an inner canvas that is drawn at this place.</summary>
internal readonly record struct CanvasStep(
    IndexRange Range, Material? Material, PropertyBlock? Properties, Mask Mask, Canvas? Inner);

/// <summary>A graphic as it was last shown, or an inner canvas among them.</summary>
/// <param name="Clip">What of the canvas it could cover, in the canvas's units.</param>
internal readonly record struct HitTarget(Graphic? Graphic, Rect Clip, Canvas? Inner = null);

/// <summary>Where and how a graphic was last written into a canvas's mesh.</summary>
/// <param name="Build">The canvas's number of that time.</param>
/// <param name="First">Its first vertex there.</param>
/// <param name="Count">How many it has there.</param>
/// <param name="Version">The graphic's own mesh.</param>
/// <param name="Cut">The area that it was cut off around; empty where nothing was.</param>
internal readonly record struct WrittenGraphic(
    Canvas? Canvas, int Build, int First, int Count, bool IsTriangles, int Version, CanvasChannels Channels,
    Matrix4x4 ToCanvas, Color Tint, Rect Cut);

/// <summary>A graphic on its way into a canvas's mesh.</summary>
internal struct CanvasElement
{
    public Graphic Graphic;
    public Matrix4x4 ToCanvas;
    public Material Material;

    /// <summary>The object's second tint and the opacity of the groups around it.</summary>
    public Color Tint;

    /// <summary>What a rectangular mask leaves of the canvas.</summary>
    public Rect Clip;

    /// <summary>The place it covers, in the canvas's units.</summary>
    public Rect Bounds;

    public Mask Mask;

    /// <summary>Number of its material, texture and mask; equal ones can be drawn at once.</summary>
    public int Look;

    /// <summary>What is in one layer can be drawn in any order.</summary>
    public int Depth;
}
