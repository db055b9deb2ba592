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
    private const float Pixels = 64f;

    private readonly UiMesh scratch = new();
    private Mesh? mesh;
    private string text = "";
    private Color color = Color.White;
    private TextAnchor anchor = TextAnchor.MiddleCenter;
    private float size = 1f;
    private bool isBold;
    private int filledAtlas = -1;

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

    public override Bounds Bounds => Fill().Bounds.Transformed(Transform.LocalToWorld);

    protected override void Draw(DrawList list)
    {
        var item = NewItem(SharedMaterial ?? EngineHost.Current.Glyphs.Material, Transform.LocalToWorld);
        item.SetMesh(Fill());
        list.Add(item);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Destroy(mesh);
    }

    private Mesh Fill()
    {
        var atlas = EngineHost.Current.Glyphs;
        mesh ??= new Mesh("World text");
        if (filledAtlas == atlas.Version)
        {
            return mesh;
        }

        filledAtlas = atlas.Version;
        var layout = TextLayout.Shared;
        layout.Arrange(
            text,
            new TextFormat { Size = Pixels, Color = color, Anchor = anchor, IsBold = isBold, Wraps = false },
            Vector2.Zero);
        scratch.Clear();
        TextMesher.Fill(scratch, layout, Vector2.Zero, 1f, atlas);
        var vertices = mesh.WriteVertices(scratch.Count);
        scratch.Corners.CopyTo(vertices);
        foreach (ref var vertex in vertices)
        {
            vertex.Position *= size / Pixels;
        }

        UiMesh.WriteIndices(mesh, 0, 0, scratch.Count, isTriangles: false);
        return mesh;
    }

    private void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            filledAtlas = -1;
        }
    }
}
