using System.Numerics;

namespace FleetEngine.Tests;

public sealed class DrawingTests
{
    private static readonly PropertyId Tint = "_Color";

    [Fact]
    public void BlocksReplaceEachOtherAndGoBeforeTheMaterial()
    {
        var device = new HeadlessGraphics();
        using var host = TestHost.Create(folders => new EngineServices { Folders = folders, Graphics = device });
        var seen = new List<float>();
        device.Drew += _ => seen.Add(device.ValueOf("_Color").X);

        new SceneObject("camera").AddComponent<Camera>();
        var material = new Material(Shader.Find("UI/Default"));
        material.SetColor(Tint, new Color(0.25f, 0, 0));
        var mesh = MakeTriangle();
        var left = Show(mesh, material, new Vector3(-1, 0, 5));
        var right = Show(mesh, material, new Vector3(1, 0, 5));

        host.RunFrames();
        Assert.Equal([0.25f], seen);

        var block = new PropertyBlock();
        block.SetColor(Tint, new Color(0.5f, 0, 0));
        right.SetPropertyBlock(block);
        block.SetColor(Tint, new Color(0.75f, 0, 0));
        seen.Clear();
        host.RunFrames();
        Assert.Equal([0.25f, 0.5f], seen);

        block.Clear();
        block.SetFloat("_Other", 1);
        right.SetPropertyBlock(block);
        left.Owner.Layer = 7;
        Camera.All[0].CullingMask = 1 << 7;
        seen.Clear();
        host.RunFrames();
        Assert.Equal([0.25f], seen);
    }

    private static Mesh MakeTriangle()
    {
        var mesh = new Mesh();
        mesh.Set(
            [
                new Vertex(new Vector3(0, 0, 0), Color32.White, default),
                new Vertex(new Vector3(0, 1, 0), Color32.White, default),
                new Vertex(new Vector3(1, 0, 0), Color32.White, default),
            ],
            [0, 1, 2]);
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
}
