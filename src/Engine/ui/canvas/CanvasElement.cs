using System.Numerics;

namespace FleetEngine;

/// <summary>An element of a canvas: a graphic, a mask or an inner canvas.</summary>
internal struct CanvasElement
{
    /// <summary>Image, text or other graphic that the element draws. Null for an inner canvas.</summary>
    public Graphic? Graphic;

    public Canvas? Inner;
    public Matrix4x4 ToCanvas;
    public Material? Material;
    public Texture? Texture;
    public Mask Mask;

    /// <summary>Tint of the graphic, multiplied by the alpha of its canvas groups.</summary>
    public Color Tint;

    /// <summary>Visible area after clipping by <see cref="RectMask"/>.</summary>
    public Rect Clip;

    /// <summary>Bounds in canvas units.</summary>
    public Rect Bounds;

    /// <summary>Version of the graphic's mesh. Changes when the mesh changes.</summary>
    public int MeshVersion;

    /// <summary>True for text that is aligned to screen pixels and needs no texture filtering.</summary>
    public readonly bool IsPixelAligned => Graphic is { IsPixelAligned: true } && Texture is CoverageTexture;

    /// <summary>False if the element is empty, transparent or completely clipped.</summary>
    public bool IsVisible;

    public bool TakesPointers;

    /// <summary>Position in the mesh. Kept as long as the same graphic is at this position in the hierarchy.</summary>
    public ElementSlot Slot;

    /// <summary>True if a rectangular mask cuts off a part of the element.</summary>
    public readonly bool IsClipped =>
        Bounds.X < Clip.X || Bounds.Y < Clip.Y || Bounds.Max.X > Clip.Max.X || Bounds.Max.Y > Clip.Max.Y;

    /// <summary>True for masks and inner canvases, which can't be reordered or combined with other elements.</summary>
    public readonly bool IsUnbatched => Inner is not null || Mask.Action != MaskAction.Draw;

    /// <summary>
    /// Returns true if both are the same graphic with the same material, texture and mask. The position may differ.
    /// </summary>
    public readonly bool IsSameGraphic(in CanvasElement other) =>
        Graphic == other.Graphic && Inner == other.Inner && Material == other.Material && Texture == other.Texture
        && Mask == other.Mask;

    /// <summary>Returns true if the vertices are unchanged. Both must belong to the same graphic.</summary>
    public readonly bool HasSameVertices(in CanvasElement other) =>
        MeshVersion == other.MeshVersion && IsVisible == other.IsVisible && ToCanvas == other.ToCanvas
        && Tint == other.Tint && (Clip == other.Clip || !IsClipped && !other.IsClipped);
}

/// <summary>Position of an element in the canvas mesh and in the draw order.</summary>
internal struct ElementSlot
{
    public int First;

    /// <summary>Number of reserved vertices. Unused ones are set to zero and invisible.</summary>
    public int Count;

    public bool IsTriangles;

    /// <summary>True if the vertices in the mesh are up to date.</summary>
    public bool IsWritten;

    /// <summary>
    /// Id of the combination of material, texture and mask. Elements with the same id can be drawn in one call.
    /// </summary>
    public int BatchId;

    /// <summary>Value of <see cref="CanvasElement.IsPixelAligned"/> when the elements were last sorted.</summary>
    public bool IsPixelAligned;

    /// <summary>Draw layer. Elements in the same layer don't overlap, or look the same.</summary>
    public int Depth;

    /// <summary>True if the element has moved since the elements were last sorted.</summary>
    public bool HasMoved;
}
