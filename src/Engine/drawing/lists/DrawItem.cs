using System.Numerics;

namespace FleetEngine;

/// <summary>An entry of a <see cref="DrawList"/>: triangles with their material, position and sort order.</summary>
/// <param name="material">If null, nothing is drawn.</param>
/// <param name="place">
/// Converts vertices to world space or, in the screen's list, to pixels from the lower left corner.
/// </param>
public struct DrawItem(Material? material, in Matrix4x4 place)
{
    public Material? Material = material;

    /// <summary>
    /// Values that override those of the material. Read when the list is drawn, so don't change them before the end of
    /// the frame.
    /// </summary>
    public PropertyBlock? Properties;

    /// <summary>
    /// Texture that replaces the main texture of <see cref="Properties"/> and material, so that images can share one
    /// material.
    /// </summary>
    public Texture? Texture;

    public Matrix4x4 Place = place;

    /// <summary>
    /// Colour that multiplies the vertex colours of a mesh. Meshes that differ only in tint are still drawn in one
    /// call.
    /// </summary>
    public Color32 Tint = Color32.White;

    /// <summary>Items with higher values are in front. Canvases and renderers share the same scale.</summary>
    public int SortOrder;

    /// <summary>
    /// Distance for sorting transparent items with the same order: farthest first, then in the order in which they were
    /// added. Set the same value for items that belong together. By default the distance of <see cref="Place"/>.
    /// </summary>
    public float? Distance;

    public Mask Mask;

    /// <summary>Layer that determines which lights affect the item; see <see cref="Layers"/>.</summary>
    public int Layer;

    /// <summary>True if the pixels of the first texture coincide with those of the screen.</summary>
    internal bool IsPixelAligned;

    internal Mesh? Mesh;
    internal IndexRange Range;
    internal int FirstVertex;

    /// <summary>Creates an item for a part of a mesh, or for the whole mesh if it has no parts.</summary>
    public DrawItem(Mesh mesh, Material? material, in Matrix4x4 place, int part = 0)
        : this(material, place) => SetMesh(mesh, part);

    public void SetMesh(Mesh mesh, int submeshIndex = 0) => (Mesh, Range) = (mesh, mesh.GetSubmesh(submeshIndex));
}
