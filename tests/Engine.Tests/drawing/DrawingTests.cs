/*
 * Runs the engine with a graphics device that reports each draw call instead of showing it, and
 * compares the calls with the scene. The constructor connects the device to the list of calls and
 * adds a camera at the origin that looks along z. Tests place meshes with Show and then call
 * DrawFrame, which empties the list, runs one frame and returns the list. xUnit creates a new
 * instance for each test, so device, host and list are not shared between tests.
 */
using System.Numerics;

namespace FleetEngine.Tests;

/// <summary>Draw calls and their order. Tests identify meshes by their number of triangles.</summary>
public sealed class DrawingTests : IDisposable
{
    private readonly HeadlessGraphics device = new();
    private readonly List<RecordedDrawCall> drawCalls = [];
    private readonly TestHost host;
    private readonly Camera camera;

    public DrawingTests()
    {
        // The device comes from a field so that tests can listen to it and read its uniforms. The
        // host has to exist before the camera is added.
        host = TestHost.Create(folders => new EngineServices { Folders = folders, Graphics = device });
        device.Drawn += drawCalls.Add;
        camera = new SceneObject("camera").AddComponent<Camera>();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void PropertyBlockOverridesTheMaterial()
    {
        var drawnColors = new List<(float Color, float Other)>();
        // The uniforms are read during the call, while they still hold the values of this draw.
        device.Drawn += _ => drawnColors.Add((device.GetUniform("_Color").X, device.GetUniform("_TintColor").X));
        var material = CreateMaterial();
        material.SetColor("_Color", new Color(0.25f, 0, 0));
        // Equal queues are drawn from far to near, so the mesh at 9 gives the first pair and the
        // one at 5, with the property block, the second.
        Show(CreateMesh(1), material, new Vector3(0, 0, 9));
        var nearRenderer = Show(CreateMesh(2), material, new Vector3(0, 0, 5));

        var block = new PropertyBlock();
        block.SetColor("_Color", new Color(0.5f, 0, 0));
        nearRenderer.SetPropertyBlock(block);
        // The renderer keeps the values from the time of SetPropertyBlock, so this change does not
        // reach it and 0.5 is drawn, not 0.75.
        block.SetColor("_Color", new Color(0.75f, 0, 0));
        Assert.Equal([(0.25f, 1), (0.5f, 1)], GetDrawnColors());

        // Without an entry in the block, _Color falls back to the material's 0.25.
        block.Clear();
        block.SetFloat("_TintColor", 3);
        nearRenderer.SetPropertyBlock(block);
        Assert.Equal([(0.25f, 1), (0.25f, 3)], GetDrawnColors());

        // The block is filled with the renderer's values, so _TintColor stays 3 when _Color is
        // added and the block is set again.
        nearRenderer.GetPropertyBlock(block);
        block.SetFloat("_Color", 4);
        nearRenderer.SetPropertyBlock(block);
        Assert.Equal([(0.25f, 1), (4, 3)], GetDrawnColors());

        List<(float Color, float Other)> GetDrawnColors()
        {
            // The same list is returned each time, so a result has to be compared before the next
            // call.
            drawnColors.Clear();
            host.RunFrames();
            return drawnColors;
        }
    }

    [Fact]
    public void DrawOrderIsSortOrderThenQueueThenDistance()
    {
        var opaqueMaterial = new Material(Shader.Find("Scene/Planet"));
        var transparentMaterial = CreateMaterial();
        Show(CreateMesh(1), transparentMaterial, new Vector3(0, 0, 5));
        Show(CreateMesh(2), transparentMaterial, new Vector3(0, 0, 9));
        Show(CreateMesh(3), opaqueMaterial, new Vector3(0, 0, 20));
        Show(CreateMesh(4), transparentMaterial, new Vector3(0, 0, 30)).SortOrder = 1;
        Show(CreateMesh(5), opaqueMaterial, new Vector3(0, 0, 5)).SortOrder = -1;
        Show(CreateMesh(6), transparentMaterial, new Vector3(0, 0, 9));

        // Mesh 5 is first by its sort order of -1 and mesh 4 last by its 1, although it is the
        // farthest. Between them the opaque mesh 3 has the lower queue, followed by the
        // transparent ones from far to near. Meshes 2 and 6 are equally far and keep the order of
        // their creation.
        Assert.Equal([5, 3, 2, 6, 1, 4], DrawFrame().Select(static draw => draw.Triangles));
    }

    [Fact]
    public void EqualMeshesAndLinesAreBatched()
    {
        var (mesh, material) = (CreateMesh(1), CreateMaterial());
        // The higher queue puts the lines after the meshes, although both are created in turn.
        // Otherwise the expected order of the two calls would depend on distance.
        var beamMaterial = new Material(Shader.Find("Battle/Beam")) { Queue = material.Queue + 1 };
        for (var i = 0; i < 10; i++)
        {
            Show(mesh, material, new Vector3(0, 0, 10 + i));
            var line = new SceneObject("line").AddComponent<LineRenderer>();
            line.SharedMaterial = beamMaterial;
            line.PointCount = 3;
            line.SetPoints([new Vector3(0, 0, 5), new Vector3(1, 0, 5), new Vector3(2, 0, 5)]);
        }

        // The ten meshes become one call with 10 instances of 1 triangle. Each line has two
        // segments of two triangles, so ten lines are merged into 10 * 4 = 40 triangles in one
        // instance.
        Assert.Equal([new RecordedDrawCall(0, 1, 10), new RecordedDrawCall(0, 40, 1)], DrawFrame());
    }

    [Fact]
    public void LineWidthCountsForFrustumCulling()
    {
        var line = new SceneObject("line").AddComponent<LineRenderer>();
        (line.SharedMaterial, line.PointCount) = (CreateMaterial(), 2);
        line.SetPoints([new Vector3(100, 0, 5), new Vector3(100, 0, 6)]);
        Assert.Empty(DrawFrame());
        // The line runs at x = 100, outside the view. Half of the new width is 150, enough to
        // reach past the view axis.
        line.StartWidth = 300;
        Assert.Single(DrawFrame());
    }

    [Fact]
    public void CullingMaskAndDrawScopeFilterRenderers()
    {
        var material = CreateMaterial();
        var group = new SceneObject("group");
        Show(CreateMesh(1), material, new Vector3(0, 0, 5)).Transform.SetParent(group.Transform);
        var inCanvas = Show(CreateMesh(2), material, new Vector3(0, 0, 5));
        // The mask has one bit per layer, while the objects take the layer's number. Nothing is in
        // layer 5 yet.
        camera.CullingMask = 1 << 5;
        Assert.Empty(DrawFrame());

        group.SetLayerWithChildren(5);
        inCanvas.Owner.Layer = 5;
        Assert.Equal(2, DrawFrame().Count);

        // Renderers below a canvas are drawn only by the canvas's camera.
        var otherCamera = new SceneObject("other").AddComponent<Camera>();
        // Disabled, so that it adds no draw calls of its own and mesh 2 is missing from the
        // result.
        otherCamera.Enabled = false;
        inCanvas.Owner.DrawScope = new Scope(otherCamera);
        Assert.Equal([1], DrawFrame().Select(static draw => draw.Triangles));
    }

    [Fact]
    public void RendererCopiesItsMaterialOnFirstAccess()
    {
        var sharedMaterial = CreateMaterial();
        var (firstRenderer, secondRenderer) =
            (Show(CreateMesh(1), sharedMaterial, default), Show(CreateMesh(1), sharedMaterial, default));
        Assert.Same(sharedMaterial, firstRenderer.SharedMaterial);

        // The first access creates the renderer's own copy; later ones return the same copy. The
        // other renderer still uses the shared material, whose _Color reads as 1.
        var instance = firstRenderer.Material!;
        instance.SetFloat("_Color", 7);
        Assert.NotSame(sharedMaterial, instance);
        Assert.Same(instance, firstRenderer.Material);
        Assert.Equal(1, secondRenderer.SharedMaterial!.GetFloat("_Color"));

        // The copy moves to the second slot. It must survive the frame, because the renderer still
        // uses it.
        firstRenderer.SharedMaterials = [sharedMaterial, .. firstRenderer.Materials];
        host.RunFrames();
        Assert.Equal([sharedMaterial, instance], firstRenderer.SharedMaterials);
        Assert.True(EngineObject.Exists(instance));

        // The renderer owns its copy, which goes with it, but not the shared material, which other
        // renderers may use.
        EngineObject.DestroyNow(firstRenderer.Owner);
        host.RunFrames();
        Assert.False(EngineObject.Exists(instance));
        Assert.True(EngineObject.Exists(sharedMaterial));
    }

    [Fact]
    public void ComponentsAndDebugLinesDrawAfterTheCamera()
    {
        camera.Owner.Tag = "MainCamera";
        var otherCamera = new SceneObject("other").AddComponent<Camera>();
        var marker = new SceneObject("marker").AddComponent<Marker>();
        DebugLines.Add(Vector3.Zero, Vector3.One);
        DebugLines.Add(Vector3.Zero, Vector3.One, Color.Red, seconds: 0.1f);
        DebugLines.Add(Vector3.Zero, Vector3.One, Color.Red, seconds: 0.1f);

        // Each camera draws the marker's cube; only the main camera draws the debug lines, as two triangles.
        var cubeTriangles = BuiltInMeshes.Cube.IndexCount / 3;
        Assert.Equal([cubeTriangles, 2, cubeTriangles], DrawFrame().Select(static draw => draw.Triangles));
        // Compared after exactly one frame, because the marker adds an entry for each camera in
        // each frame.
        Assert.Equal([camera, otherCamera], marker.Cameras);
        marker.Enabled = false;
        // With the marker off, the remaining call is for the lines that last 0.1 seconds. The ten
        // frames after that outlast them.
        Assert.Single(DrawFrame());
        host.RunFrames(10);
        Assert.Empty(DrawFrame());
    }

    [Fact]
    public void MissingShaderIsLoggedOnce()
    {
        Assert.True(Shader.Find("No/Such").IsPlaceholder);
        Assert.True(Shader.Find("No/Such").IsPlaceholder);
        // Both lookups return a placeholder, but the second one adds no line to the log.
        Assert.Single(host.Lines, static line => line.Contains("No/Such"));
    }

    /// <summary>
    /// Returns the shared list itself, so the result changes with the next call.
    /// </summary>
    private List<RecordedDrawCall> DrawFrame()
    {
        drawCalls.Clear();
        host.RunFrames();
        return drawCalls;
    }

    private static Material CreateMaterial() => new(Shader.Find("UI/Default"));

    /// <summary>
    /// The count of indices alone makes the mesh recognisable: CreateMesh(4) asks for 12 indices
    /// and is recorded with 4 triangles. One vertex is moved, so the mesh has some extent.
    /// </summary>
    private static Mesh CreateMesh(int triangles)
    {
        var mesh = new Mesh();
        mesh.WriteVertices(3)[1].Position = Vector3.UnitX;
        mesh.WriteIndices(triangles * 3);
        return mesh;
    }

    /// <summary>
    /// Sets the shared mesh and material, so that no copies are made and equal objects can be
    /// batched. The renderer is returned for tests that go on to change it.
    /// </summary>
    private static MeshRenderer Show(Mesh mesh, Material material, Vector3 position)
    {
        var sceneObject = new SceneObject("thing");
        sceneObject.Transform.Position = position;
        sceneObject.AddComponent<MeshFilter>().SharedMesh = mesh;
        var renderer = sceneObject.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = material;
        return renderer;
    }

    /// <summary>
    /// Draws a cube for each camera that calls it and notes the camera, which shows both the order
    /// and the number of calls.
    /// </summary>
    private sealed class Marker : Component, ICameraRendered
    {
        private readonly Material material = CreateMaterial();

        public List<Camera> Cameras { get; } = [];

        public void OnImageDrawn(Camera camera)
        {
            Cameras.Add(camera);
            ImmediateDrawing.Draw(camera, BuiltInMeshes.Cube, Matrix4x4.Identity, material);
        }
    }

    private sealed record Scope(Camera? Camera) : IDrawScope;
}
