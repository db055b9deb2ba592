using System.Numerics;

namespace FleetEngine;

/// <summary>Something that a canvas shows: a graphic, the shape of a mask, or another canvas at its place.</summary>
internal struct CanvasElement
{
    /// <summary>None for another canvas.</summary>
    public Graphic? Graphic;

    public Canvas? Inner;
    public Matrix4x4 ToCanvas;
    public Material? Material;
    public Texture? Texture;
    public Mask Mask;

    /// <summary>The object's second tint and the opacity of the groups around it.</summary>
    public Color Tint;

    /// <summary>What rectangular masks leave of the canvas.</summary>
    public Rect Clip;

    /// <summary>The place it covers, in the canvas's units.</summary>
    public Rect Bounds;

    /// <summary>The graphic's own mesh, which moves on with each change.</summary>
    public int MeshVersion;

    /// <summary>Its texture is that of the letters, and needs no smoothing here.</summary>
    public readonly bool IsSharp => Graphic is { IsSharp: true } && Texture is CoverageTexture;

    /// <summary>There is something of it to see.</summary>
    public bool IsVisible;

    public bool TakesPointers;

    /// <summary>Kept for as long as the same thing stands at this place of the tree.</summary>
    public ElementPlace Place;

    /// <summary>It is cut off at the edge of a mask.</summary>
    public readonly bool IsCut =>
        Bounds.X < Clip.X || Bounds.Y < Clip.Y || Bounds.Max.X > Clip.Max.X || Bounds.Max.Y > Clip.Max.Y;

    /// <summary>Nothing can be drawn together with it, or change sides with it.</summary>
    public readonly bool StandsAlone => Inner is not null || Mask.Action != MaskAction.Draw;

    /// <summary>The same thing, drawn in the same way; it may stand elsewhere.</summary>
    public readonly bool IsSame(in CanvasElement other) =>
        Graphic == other.Graphic && Inner == other.Inner && Material == other.Material && Texture == other.Texture
        && Mask == other.Mask;

    /// <summary>Of the same thing: its corners in the canvas's mesh are the same.</summary>
    public readonly bool HasSameCorners(in CanvasElement other) =>
        MeshVersion == other.MeshVersion && IsVisible == other.IsVisible && ToCanvas == other.ToCanvas
        && Tint == other.Tint && (Clip == other.Clip || !IsCut && !other.IsCut);
}

/// <summary>Where an element has its corners in the canvas's mesh, and when it is drawn.</summary>
internal struct ElementPlace
{
    public int First;

    /// <summary>How many there is room for; those that it doesn't need show nothing.</summary>
    public int Count;

    public bool IsTriangles;

    /// <summary>They are as they should be.</summary>
    public bool IsWritten;

    /// <summary>Number of its material, texture and mask; equal ones can be drawn at once.</summary>
    public int Look;

    /// <summary>It was <see cref="CanvasElement.IsSharp"/> when all were put in order.</summary>
    public bool IsSharp;

    /// <summary>What is in one layer can be drawn in any order.</summary>
    public int Depth;

    /// <summary>It has moved since all were put in order.</summary>
    public bool HasMoved;
}
