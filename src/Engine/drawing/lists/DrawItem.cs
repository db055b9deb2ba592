using System.Numerics;

namespace FleetEngine;

/// <summary>
/// One thing in a <see cref="DrawList"/>: some triangles, how they look, where they stand and in what order.
/// </summary>
/// <param name="material">How it looks. None draws nothing.</param>
/// <param name="place">
/// Takes the vertices to the world; on the screen's own list, to pixels from its lower left corner.
/// </param>
public struct DrawItem(Material? material, in Matrix4x4 place)
{
    public Material? Material = material;

    /// <summary>The only pass to draw; -1 for all.</summary>
    public int Pass = -1;

    /// <summary>Values that go before those of the material. The list reads them at the frame's end.</summary>
    public PropertyBlock? Properties;

    /// <summary>Goes before the main texture of block and material, so that pictures can share one material.</summary>
    public Texture? Texture;

    public Matrix4x4 Place = place;

    /// <summary>Multiplies the colours of a mesh's corners, at no cost: many can still be drawn at once.</summary>
    public Color32 Tint = Color32.White;

    /// <summary>Higher is in front, on one scale for canvases and all that renders.</summary>
    public int SortOrder;

    /// <summary>
    /// For things with the same order that blend: the farthest is drawn first, and what is equally far in the order it
    /// was added. Set it alike for all that belongs together; by default it is measured to the place.
    /// </summary>
    public float? Distance;

    /// <summary>Only pixels in here are drawn, counted from the view's lower left corner.</summary>
    public PixelArea? Scissor;

    public Mask Mask;

    /// <summary>Chooses the lights that fall on it; see <see cref="Layers"/>.</summary>
    public int Layer;

    /// <summary>The pixels of its first texture fall on those of the screen.</summary>
    internal bool IsSharp;

    internal Mesh? Mesh;
    internal IndexRange Range;
    internal int FirstVertex;

    /// <summary>A part of a mesh, or the whole of one that has no parts.</summary>
    public DrawItem(Mesh mesh, Material? material, in Matrix4x4 place, int part = 0)
        : this(material, place) => SetMesh(mesh, part);

    public void SetMesh(Mesh mesh, int part = 0) => (Mesh, Range) = (mesh, mesh.GetPart(part));
}
