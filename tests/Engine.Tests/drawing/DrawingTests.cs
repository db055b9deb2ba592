using System.Numerics;

namespace FleetEngine.Tests;

/// <summary>Draw calls and their order. Tests identify meshes by their number of triangles.</summary>
public sealed class DrawingTests : IDisposable
{
    private readonly HeadlessGraphics device = new();
    private readonly List<HeadlessDraw> drawn = [];
    private readonly TestHost host;
    private readonly Camera camera;

    public DrawingTests()
    {
        host = TestHost.Create(folders => new EngineServices { Folders = folders, Graphics = device });
        device.Drawn += drawn.Add;
        camera = new SceneObject("camera").AddComponent<Camera>();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void PropertyBlockOverridesTheMaterial()
    {
        var seen = new List<(float Color, float Other)>();
        device.Drawn += _ => seen.Add((device.GetUniform("_Color").X, device.GetUniform("_TintColor").X));
        var material = MakeMaterial();
        material.SetColor("_Color", new Color(0.25f, 0, 0));
        Show(MakeMesh(1), material, new Vector3(0, 0, 9));
        var near = Show(MakeMesh(2), material, new Vector3(0, 0, 5));

        var block = new PropertyBlock();
        block.SetColor("_Color", new Color(0.5f, 0, 0));
        near.SetPropertyBlock(block);
        block.SetColor("_Color", new Color(0.75f, 0, 0));
        Assert.Equal([(0.25f, 1), (0.5f, 1)], SeenInAFrame());

        block.Clear();
        block.SetFloat("_TintColor", 3);
        near.SetPropertyBlock(block);
        Assert.Equal([(0.25f, 1), (0.25f, 3)], SeenInAFrame());

        near.GetPropertyBlock(block);
        block.SetFloat("_Color", 4);
        near.SetPropertyBlock(block);
        Assert.Equal([(0.25f, 1), (4, 3)], SeenInAFrame());

        List<(float Color, float Other)> SeenInAFrame()
        {
            seen.Clear();
            host.RunFrames();
            return seen;
        }
    }

    [Fact]
    public void DrawOrderIsSortOrderThenQueueThenDistance()
    {
        var solid = new Material(Shader.Find("Scene/Planet"));
        var glass = MakeMaterial();
        Show(MakeMesh(1), glass, new Vector3(0, 0, 5));
        Show(MakeMesh(2), glass, new Vector3(0, 0, 9));
        Show(MakeMesh(3), solid, new Vector3(0, 0, 20));
        Show(MakeMesh(4), glass, new Vector3(0, 0, 30)).SortOrder = 1;
        Show(MakeMesh(5), solid, new Vector3(0, 0, 5)).SortOrder = -1;
        Show(MakeMesh(6), glass, new Vector3(0, 0, 9));

        Assert.Equal([5, 3, 2, 6, 1, 4], DrawnInAFrame().Select(static draw => draw.Triangles));
    }

    [Fact]
    public void EqualMeshesAndLinesAreBatched()
    {
        var (mesh, material) = (MakeMesh(1), MakeMaterial());
        var light = new Material(Shader.Find("Battle/Beam")) { Queue = material.Queue + 1 };
        for (var i = 0; i < 10; i++)
        {
            Show(mesh, material, new Vector3(0, 0, 10 + i));
            var line = new SceneObject("line").AddComponent<LineRenderer>();
            line.SharedMaterial = light;
            line.PointCount = 3;
            line.SetPoints([new Vector3(0, 0, 5), new Vector3(1, 0, 5), new Vector3(2, 0, 5)]);
        }

        Assert.Equal([new HeadlessDraw(0, 1, 10), new HeadlessDraw(0, 40, 1)], DrawnInAFrame());
    }

    [Fact]
    public void LineWidthCountsForFrustumCulling()
    {
        var line = new SceneObject("line").AddComponent<LineRenderer>();
        (line.SharedMaterial, line.PointCount) = (MakeMaterial(), 2);
        line.SetPoints([new Vector3(100, 0, 5), new Vector3(100, 0, 6)]);
        Assert.Empty(DrawnInAFrame());
        line.StartWidth = 300;
        Assert.Single(DrawnInAFrame());
    }

    [Fact]
    public void CullingMaskAndDrawScopeFilterRenderers()
    {
        var material = MakeMaterial();
        var group = new SceneObject("group");
        Show(MakeMesh(1), material, new Vector3(0, 0, 5)).Transform.SetParent(group.Transform);
        var inCanvas = Show(MakeMesh(2), material, new Vector3(0, 0, 5));
        camera.CullingMask = 1 << 5;
        Assert.Empty(DrawnInAFrame());

        group.SetLayerWithChildren(5);
        inCanvas.Owner.Layer = 5;
        Assert.Equal(2, DrawnInAFrame().Count);

        // Renderers below a canvas are drawn only by the canvas's camera.
        var other = new SceneObject("other").AddComponent<Camera>();
        other.Enabled = false;
        inCanvas.Owner.DrawScope = new Scope(other);
        Assert.Equal([1], DrawnInAFrame().Select(static draw => draw.Triangles));
    }

    [Fact]
    public void RendererCopiesItsMaterialOnFirstAccess()
    {
        var shared = MakeMaterial();
        var (first, second) = (Show(MakeMesh(1), shared, default), Show(MakeMesh(1), shared, default));
        Assert.Same(shared, first.SharedMaterial);

        var own = first.Material!;
        own.SetFloat("_Color", 7);
        Assert.NotSame(shared, own);
        Assert.Same(own, first.Material);
        Assert.Equal(1, second.SharedMaterial!.GetFloat("_Color"));

        first.SharedMaterials = [shared, .. first.Materials];
        host.RunFrames();
        Assert.Equal([shared, own], first.SharedMaterials);
        Assert.True(EngineObject.Exists(own));

        EngineObject.DestroyNow(first.Owner);
        host.RunFrames();
        Assert.False(EngineObject.Exists(own));
        Assert.True(EngineObject.Exists(shared));
    }

    [Fact]
    public void ComponentsAndDebugLinesDrawAfterTheCamera()
    {
        camera.Owner.Tag = "MainCamera";
        var other = new SceneObject("other").AddComponent<Camera>();
        var marker = new SceneObject("marker").AddComponent<Marker>();
        DebugLines.Add(Vector3.Zero, Vector3.One);
        DebugLines.Add(Vector3.Zero, Vector3.One, Color.Red, seconds: 0.1f);
        DebugLines.Add(Vector3.Zero, Vector3.One, Color.Red, seconds: 0.1f);

        // Each camera draws the marker's cube; only the main camera draws the debug lines, as two triangles.
        var cube = BuiltInMeshes.Cube.IndexCount / 3;
        Assert.Equal([cube, 2, cube], DrawnInAFrame().Select(static draw => draw.Triangles));
        Assert.Equal([camera, other], marker.Told);
        marker.Enabled = false;
        Assert.Single(DrawnInAFrame());
        host.RunFrames(10);
        Assert.Empty(DrawnInAFrame());
    }

    [Fact]
    public void MissingShaderIsLoggedOnce()
    {
        Assert.True(Shader.Find("No/Such").IsPlaceholder);
        Assert.True(Shader.Find("No/Such").IsPlaceholder);
        Assert.Single(host.Lines, static line => line.Contains("No/Such"));
    }

    private List<HeadlessDraw> DrawnInAFrame()
    {
        drawn.Clear();
        host.RunFrames();
        return drawn;
    }

    private static Material MakeMaterial() => new(Shader.Find("UI/Default"));

    private static Mesh MakeMesh(int triangles)
    {
        var mesh = new Mesh();
        mesh.WriteVertices(3)[1].Position = Vector3.UnitX;
        mesh.WriteIndices(triangles * 3);
        return mesh;
    }

    private static MeshRenderer Show(Mesh mesh, Material material, Vector3 place)
    {
        var thing = new SceneObject("thing");
        thing.Transform.Position = place;
        thing.AddComponent<MeshFilter>().SharedMesh = mesh;
        var renderer = thing.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = material;
        return renderer;
    }

    private sealed class Marker : Component, ICameraRendered
    {
        private readonly Material material = MakeMaterial();

        public List<Camera> Told { get; } = [];

        public void OnImageDrawn(Camera camera)
        {
            Told.Add(camera);
            ImmediateDrawing.Draw(camera, BuiltInMeshes.Cube, Matrix4x4.Identity, material);
        }
    }

    private sealed record Scope(Camera? Camera) : IDrawScope;
}
