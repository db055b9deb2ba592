using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Text in the 3D world, centred on its object and readable when looking along the object's forward axis. Supports rich
/// text tags.
/// </summary>
[Authored]
public sealed class WorldText : Renderer
{
    /// <summary>
    /// Size in pixels at which glyphs are rendered. They are then scaled to the text's size in the world.
    /// </summary>
    private const float GlyphPixels = 64f;

    private readonly UiMesh meshBuffer = new();
    private Mesh? mesh;
    private string text = "";
    private Color color = Color.White;
    private TextAnchor anchor = TextAnchor.MiddleCenter;
    private float size = 1f;
    private bool isBold;
    private int meshedAtlasVersion = -1;

    [AllowNull]
    public string Text
    {
        get => text;
        set => Change(ref text, value ?? "");
    }

    public Color Color
    {
        get => color;
        set => Change(ref color, value);
    }

    /// <summary>Part of the text that is placed at the object's position.</summary>
    public TextAnchor Anchor
    {
        get => anchor;
        set => Change(ref anchor, value);
    }

    /// <summary>Font size in world units.</summary>
    public float Size
    {
        get => size;
        set => Change(ref size, value);
    }

    public bool IsBold
    {
        get => isBold;
        set => Change(ref isBold, value);
    }

    public override Bounds Bounds => UpdateMesh().Bounds.Transformed(Transform.LocalToWorld);

    protected override void Draw(DrawList drawList)
    {
        var item = CreateItem(SharedMaterial ?? EngineHost.Current.Glyphs.Material, Transform.LocalToWorld);
        item.SetMesh(UpdateMesh());
        drawList.Add(item);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Destroy(mesh);
    }

    private Mesh UpdateMesh()
    {
        var atlas = EngineHost.Current.Glyphs;
        mesh ??= new Mesh("World text");
        if (meshedAtlasVersion == atlas.Version)
        {
            return mesh;
        }

        meshedAtlasVersion = atlas.Version;
        var layout = TextLayout.Shared;
        layout.Arrange(
            text,
            new TextFormat { Size = GlyphPixels, Color = color, Anchor = anchor, IsBold = isBold, Wraps = false },
            Vector2.Zero);
        meshBuffer.Clear();
        TextMesher.FillMesh(meshBuffer, layout, Vector2.Zero, 1f, atlas);
        var vertices = mesh.WriteVertices(meshBuffer.Count);
        meshBuffer.ReadOnlyVertices.CopyTo(vertices);
        foreach (ref var vertex in vertices)
        {
            vertex.Position *= size / GlyphPixels;
        }

        UiMesh.WriteIndices(mesh, 0, 0, meshBuffer.Count, isTriangles: false);
        return mesh;
    }

    private void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            meshedAtlasVersion = -1;
        }
    }
}
