/*
 * Checks the vertices that TextOutlineCus produces for a single letter quad. The constructor puts
 * the outline on an object with a TextCus, and the tests call ModifyMesh directly on a hand-made
 * mesh, so the expected numbers follow from that one quad. ModifyMesh changes the mesh in place,
 * and the four corners become six vertices, two triangles, when the outline is applied.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests;

public sealed class TextOutlineTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly TextOutlineCus outline;
    private readonly UiMesh mesh = new();

    public TextOutlineTests()
    {
        outline = new SceneObject("title").AddComponent<TextCus>().Owner.AddComponent<TextOutlineCus>();
        host.RunFrames();
        // The letter spans x 10 to 50 and y 20 to 40, with u from 0.2 to 0.6 and v from 0.4 to
        // 0.5. Its alpha of 128 lets tests see whether transparency survives recolouring.
        mesh.AddQuad(new Rect(10f, 20f, 40f, 20f), new Vector4(0.2f, 0.4f, 0.6f, 0.5f), new Color32(9, 9, 9, 128));
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void OutlineEnlargesQuadsWithoutMovingLetters()
    {
        outline.OutlineWidth = 4f;
        outline.ModifyMesh(mesh);
        Assert.Equal(6, mesh.Count);
        var (vertex, opposite) = (mesh.Vertices[0], mesh.Vertices[2]);
        // A width of 4 moves the corners outwards: 10 - 4 = 6 and 20 - 4 = 16 here, 50 + 4 = 54
        // and 40 + 4 = 44 opposite.
        Assert.Equal(new Vector3(6f, 16f, 0f), vertex.Position);
        Assert.Equal(new Vector3(54f, 44f, 0f), opposite.Position);
        // Texture coordinates change by 0.01 (u) and 0.005 (v) per unit.
        Assert.Equal(0f, Vector4.Distance(new Vector4(0.16f, 0.38f, 0f, 0f), vertex.Uv0), 1e-5f);
        Assert.Equal(0f, Vector4.Distance(new Vector4(0.64f, 0.52f, 0f, 0f), opposite.Uv0), 1e-5f);
        // The letter's own texture bounds are passed along unenlarged, minimum in Uv1 and maximum
        // in Uv2.
        Assert.Equal((new Vector4(0.2f, 0.4f, 0f, 0f), new Vector4(0.6f, 0.5f, 0f, 0f)), (vertex.Uv1, vertex.Uv2));
    }

    [Fact]
    public void GreyTextHasNoOutlineUntilItIsReset()
    {
        var text = outline.GetComponent<TextCus>()!;
        text.SetGrey(true);
        outline.ModifyMesh(mesh);
        // While the text is grey the mesh passes through untouched, so the same mesh can be used
        // again below.
        Assert.Equal(4, mesh.Count);
        text.SetGrey(false);
        outline.ModifyMesh(mesh);
        Assert.Equal(6, mesh.Count);
        Assert.Equal(TextOutlineCus.sOutlineShader, text.Material.Name);
        outline.Enabled = false;
        Assert.Equal(text.DefaultMaterial, text.Material);
    }

    [Fact]
    public void ShadowIsDrawnFirstAndGradientsRunFromTheTop()
    {
        (outline.BUseShadow, outline.ShadowGradient) = (true, new FleetEngine.Gradient(Color.Green, Color.Green));
        outline.ShadowOutlineOffset = new Vector2(3f, -3f);
        (outline.BUseTextGradient, outline.TextGradient) = (true, new FleetEngine.Gradient(Color.Red, Color.Blue));
        outline.ModifyMesh(mesh);
        // Six shadow vertices come first, so that the text is painted over them, followed by six
        // for the letter.
        Assert.Equal(12, mesh.Count);
        var (shadowVertex, bottomVertex, topVertex) = (mesh.Vertices[0], mesh.Vertices[6], mesh.Vertices[7]);
        // The -1 in Uv3.X marks a shadow vertex. Its position is the letter corner (10, 20)
        // shifted by (3, -3).
        Assert.Equal((-1f, new Vector3(13f, 17f, 0f)), (shadowVertex.Uv3.X, shadowVertex.Position));
        Assert.Equal(new Color32(0, 255, 0, 128), shadowVertex.Color);
        // The gradient's first colour belongs to the top edge, and the letter's alpha is kept.
        Assert.Equal((new Color32(0, 0, 255, 128), new Color32(255, 0, 0, 128)), (bottomVertex.Color, topVertex.Color));
    }
}
