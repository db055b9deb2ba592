/*
 * Checks layout, batching, clipping, sorting, hit tests and text of canvases in a window of 1000
 * by 500 pixels. Tests add graphics through the fixture, run frames so that the canvases rebuild,
 * and then read the results: draw steps, vertices and build counts, or the hits under a point.
 * Changes show up only after a frame, so RunFrames has to stand between a change and its check.
 * Each test gets its own fixture, as xUnit makes a new instance for it.
 */
using System.Numerics;
using System.Text;

namespace FleetEngine.Tests;

public sealed class CanvasTests : IDisposable
{
    private readonly UiFixture ui = new();

    public void Dispose() => ui.Dispose();

    [Fact]
    public void SafeAreaFollowsTheScreenInsets()
    {
        ui.Canvas.Owner.AddComponent<CanvasScaler>().DesignSize = new Vector2(2000f, 1000f);
        var area = ui.Add<SafeArea>("safe", default);
        area.VerticalInfluence = 0.5f;
        App.SafeArea = new Rect(100f, 50f, 850f, 450f);
        ui.Host.RunFrames(2);
        // The window is 1000 pixels wide and the design 2000, so a pixel is two units and 850
        // become 1700. The height loses 50 pixels, or 100 units, of which an influence of 0.5
        // takes half: 950.
        Assert.Equal(new Vector2(1700f, 950f), UiRect.Of(area).Size);

        ((HeadlessWindow)ui.Host.Engine.Window).Resize(2000, 1000);
        App.SafeArea = new Rect(100f, 0f, 1900f, 1000f);
        ui.Host.RunFrames(2);
        Assert.Equal(new Vector2(1900f, 1000f), UiRect.Of(area).Size);
    }

    [Fact]
    public void EqualGraphicsAreBatchedUnlessTheyOverlapOthers()
    {
        var sprite = new Sprite(new Texture(8, 8, "sprite"));
        for (var i = 0; i < 10; i++)
        {
            // Columns are 50 apart and graphics at most 40 wide, so only those of one column
            // overlap. All plain images can therefore be drawn first, then all pictures, then all
            // texts.
            ui.Add<Image>("plain", new Rect(i * 50f, 0f, 40f, 40f));
            ui.Add<Image>("picture", new Rect(i * 50f, 10f, 20f, 20f)).Sprite = sprite;
            ui.Add<Label>("text", new Rect(i * 50f, 0f, 40f, 40f)).Text = "a";
        }

        ui.Host.RunFrames();
        // Plain images take a white pixel from the glyph atlas, so their batch has the same
        // texture as the texts.
        Assert.Equal(["Glyphs", "sprite", "Glyphs"], GetTextureNames(ui.Canvas));

        // These overlap texts, so they can't be merged with the earlier batches.
        ui.Add<Image>("picture", new Rect(0f, 0f, 500f, 40f)).Sprite = sprite;
        ui.Add<Image>("plain", new Rect(0f, 0f, 500f, 40f));
        ui.Host.RunFrames();
        Assert.Equal(["Glyphs", "sprite", "Glyphs", "sprite", "Glyphs"], GetTextureNames(ui.Canvas));
    }

    [Fact]
    public void CanvasIsRebuiltOnlyAfterAChange()
    {
        var image = ui.Add<Image>("a", new Rect(0f, 0f, 40f, 40f));
        var innerCanvas = ui.Add<Canvas>("inner", new Rect(0f, 0f, 100f, 100f));
        var movingImage = ui.Add<Image>("b", new Rect(0f, 0f, 40f, 40f), innerCanvas);
        // Let the first builds happen before the counts are taken, so that only later changes are
        // counted.
        ui.Host.RunFrames(2);
        var (outerCount, innerCount) = (ui.Canvas.BuildCount, innerCanvas.BuildCount);
        ui.Host.RunFrames(10);
        movingImage.UiRect.AnchoredPosition += Vector2.One;
        ui.Host.RunFrames();
        innerCanvas.UiRect.AnchoredPosition += Vector2.One;
        ui.Host.RunFrames();
        // Moving the image rebuilds its own canvas once. Moving the inner canvas as a whole builds
        // nothing, since its content stays the same relative to it, and neither move reaches the
        // outer canvas.
        Assert.Equal((outerCount, innerCount + 1), (ui.Canvas.BuildCount, innerCanvas.BuildCount));

        image.Color = Color.Red;
        ui.Host.RunFrames();
        Assert.Equal(outerCount + 1, ui.Canvas.BuildCount);
    }

    [Fact]
    public void CanvasScaledUpFromZeroShowsEarlierChanges()
    {
        var innerCanvas = ui.Add<Canvas>("inner", new Rect(0f, 0f, 100f, 100f));
        var image = ui.Add<Image>("a", new Rect(0f, 0f, 40f, 40f), innerCanvas);
        innerCanvas.Transform.LocalScale = Vector3.Zero;
        ui.Host.RunFrames();
        // The size changes while the scale of zero hides the canvas, so the change has to be
        // remembered until the canvas is shown again.
        image.UiRect.SizeDelta = new Vector2(60f, 40f);
        ui.Host.RunFrames();
        innerCanvas.Transform.LocalScale = new Vector3(0.5f);
        ui.Host.RunFrames();
        // Bounds are in the canvas's own units, so the scale of 0.5 doesn't halve them.
        Assert.Equal(new Vector2(60f, 40f), innerCanvas.Elements[0].Bounds.Size);
    }

    [Fact]
    public void GraphicsOnHiddenLayersAreNeitherDrawnNorHit()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        // Only bit 7 is set, so the camera shows layer 7 alone. Layer 0, given to the panel and
        // its children below, fails the mask.
        camera.CullingMask = 1 << 7;
        (ui.Canvas.Mode, ui.Canvas.Camera) = (CanvasMode.Camera, camera);
        // This comes before the children are added; they are then shown without being given a
        // layer themselves.
        ui.Canvas.Owner.Layer = 7;
        var panel = ui.Add<Image>("panel", new Rect(0f, 0f, 100f, 100f));
        var innerCanvas = ui.Add<Canvas>("inner", new Rect(0f, 0f, 100f, 100f), panel);
        ui.Add<Image>("content", new Rect(0f, 0f, 100f, 100f), innerCanvas);
        ui.Host.RunFrames();
        Assert.Equal((4, 4), (ui.Canvas.VertexCount, innerCanvas.VertexCount));
        Assert.True(Fingers.GetUiHits(new Vector2(50f, 50f)).Count == 2);

        panel.Owner.SetLayerWithChildren(0);
        ui.Host.RunFrames();
        Assert.Equal((0, 0), (ui.Canvas.VertexCount, innerCanvas.VertexCount));
        Assert.Empty(Fingers.GetUiHits(new Vector2(50f, 50f)));
    }

    [Fact]
    public void MasksClipDrawingAndHits()
    {
        var mask = ui.Add<RectMask>("mask", new Rect(100f, 100f, 100f, 100f));
        var image = ui.Add<Image>("image", new Rect(-50f, -50f, 100f, 100f), mask);
        ui.Add<Image>("outside", new Rect(-300f, 0f, 100f, 100f), mask);
        ui.Host.RunFrames();
        // The image covers 50 to 150 and the mask starts at 100, leaving 100 to 150: centre 125
        // and half size 25. Mesh positions count from the canvas centre at (500, 250). The image
        // outside the mask adds nothing, or it would widen the bounds.
        Assert.Equal(
            new Bounds(new Vector3(125f - 500f, 125f - 250f, 0f), new Vector3(25f, 25f, 0f)), ui.Canvas.Mesh!.Bounds);
        Assert.Single(Fingers.GetUiHits(new Vector2(120f, 120f)));
        Assert.Empty(Fingers.GetUiHits(new Vector2(80f, 80f)));

        mask.Enabled = false;
        image.Owner.AddComponent<ShapeMask>();
        ui.Add<Image>("masked", new Rect(0f, 0f, 10f, 10f), image);
        ui.Host.RunFrames();
        // The shape raises the mask level from 0 to 1 for its child and lowers it again
        // afterwards, so that the later sibling is drawn at level 0.
        Assert.Equal(
            [new Mask(0), new Mask(0, MaskAction.Raise), new Mask(1), new Mask(1, MaskAction.Lower), new Mask(0)],
            ui.Canvas.Steps.Select(step => step.Mask));
    }

    [Fact]
    public void RectMaskClipsMovingInnerCanvases()
    {
        var mask = ui.Add<RectMask>("mask", new Rect(100f, 100f, 100f, 100f));
        var innerCanvas = ui.Add<Canvas>("inner", new Rect(0f, 0f, 100f, 100f), mask);
        ui.Add<Image>("image", new Rect(0f, 0f, 100f, 100f), innerCanvas);
        ui.Host.RunFrames();
        Assert.Equal(100f, innerCanvas.Mesh!.Bounds.Size.X);

        // The canvas now covers 170 to 270 and the mask 100 to 200, which leaves 30. Moving a
        // canvas under a mask therefore has to clip it anew.
        innerCanvas.UiRect.AnchoredPosition += new Vector2(70f, 0f);
        ui.Host.RunFrames();
        Assert.Equal(30f, innerCanvas.Mesh!.Bounds.Size.X, 0.01f);

        UiRect.Of(mask).SizeDelta += new Vector2(20f, 0f);
        ui.Host.RunFrames();
        Assert.Equal(50f, innerCanvas.Mesh!.Bounds.Size.X, 0.01f);

        var buildCount = innerCanvas.BuildCount;
        // The inner canvas moves along with the mask, so the clipping stays the same. The odd
        // distance makes rounding errors likely, and these must not cause a rebuild.
        UiRect.Of(mask).AnchoredPosition += new Vector2(33.3f, 0f);
        ui.Host.RunFrames();
        Assert.Equal(buildCount, innerCanvas.BuildCount);
    }

    [Fact]
    public void InnerCanvasFollowsTheTreeOrItsSortingOrder()
    {
        ui.Canvas.SortingOrder = 5;
        ui.Add<Image>("behind", new Rect(0f, 0f, 100f, 100f));
        var innerCanvas = ui.Add<Canvas>("inner", new Rect(0f, 0f, 100f, 100f));
        ui.Add<Image>("middle", new Rect(0f, 0f, 100f, 100f), innerCanvas);
        ui.Add<Image>("front", new Rect(0f, 0f, 100f, 100f));
        ui.Host.RunFrames();
        // Hits are listed from front to back. Without its own sorting the inner canvas keeps its
        // place among its siblings and reports the outer canvas's order of 5; with 6 it comes
        // before all of them.
        Assert.Equal(["front", "middle", "behind"], GetHitNames());
        Assert.Equal(5, innerCanvas.SortingOrder);

        (innerCanvas.OverridesSorting, innerCanvas.SortingOrder) = (true, 6);
        ui.Host.RunFrames();
        Assert.Equal(["middle", "front", "behind"], GetHitNames());
    }

    [Fact]
    public void NewInnerCanvasKeepsTheCameraOfTheOuterOne()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        (ui.Canvas.Mode, ui.Canvas.Camera) = (CanvasMode.Camera, camera);
        var panel = SceneObject.CreateTemplate("panel");
        panel.AddComponent<Canvas>();

        var copy = SceneObject.Instantiate(panel, ui.Canvas.Transform).GetComponent<Canvas>()!;
        // Adding a canvas below another must neither clear the outer camera nor leave the new
        // canvas without it.
        Assert.Same(camera, ui.Canvas.Camera);
        Assert.Same(camera, copy.Camera);
    }

    [Fact]
    public void DisabledCanvasIsNeitherDrawnNorHit()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        (ui.Canvas.Mode, ui.Canvas.Camera) = (CanvasMode.Camera, camera);
        ui.Add<Image>("behind", new Rect(0f, 0f, 100f, 100f));
        var panel = ui.Add<Canvas>("panel", new Rect(0f, 0f, 100f, 100f));
        ui.Add<Image>("content", new Rect(0f, 0f, 100f, 100f), panel);
        var raisedCanvas = ui.Add<Canvas>("raised", new Rect(0f, 0f, 100f, 100f), panel);
        (raisedCanvas.OverridesSorting, raisedCanvas.SortingOrder) = (true, 6);
        ui.Add<Image>("front", new Rect(0f, 0f, 100f, 100f), raisedCanvas);
        ui.Host.RunFrames();
        Assert.Equal(["front", "content", "behind"], GetHitNames());

        panel.Enabled = false;
        ui.Host.RunFrames();
        Assert.Equal(["behind"], GetHitNames());
        // The four vertices are those of the image behind: content of a disabled canvas isn't
        // handed on to the outer one. The raised canvas is hidden as well, though it has its own
        // sorting.
        Assert.Equal(4, ui.Canvas.VertexCount);
        Assert.False(raisedCanvas.IsShown);

        (panel.Enabled, camera.Enabled) = (true, false);
        ui.Host.RunFrames();
        Assert.Empty(GetHitNames());
    }

    [Fact]
    public void YoungerCanvasIsInFrontAtEqualSortingOrder()
    {
        var (olderCanvas, youngerCanvas) = (AddRaisedCanvas("older"), AddRaisedCanvas("younger"));
        // Enabling a canvas again must not make it count as younger, so the order of creation
        // decides between equal sorting orders.
        olderCanvas.Enabled = false;
        ui.Host.RunFrames();
        olderCanvas.Enabled = true;
        ui.Host.RunFrames();
        Assert.Equal(["younger", "older"], GetHitNames());
        Assert.Equal([ui.Canvas, olderCanvas, youngerCanvas], UiSystem.Current.Canvases);

        Canvas AddRaisedCanvas(string name)
        {
            var canvas = ui.Add<Canvas>($"{name} canvas", new Rect(0f, 0f, 100f, 100f));
            canvas.OverridesSorting = true;
            ui.Add<Image>(name, new Rect(0f, 0f, 100f, 100f), canvas);
            return canvas;
        }
    }

    [Theory]
    [InlineData(100f, 100f, 0.25f, 0f, 0.75f, 1f)]
    [InlineData(400f, 100f, 0f, 0.25f, 1f, 0.75f)]
    public void CoveringImageIsCroppedAndNotStretched(
        float width, float height, float left, float bottom, float right, float top)
    {
        // The texture is twice as wide as high. A square area shows the middle half of its width,
        // 0.25 to 0.75, and an area four times as wide as high shows the middle half of its
        // height.
        var picture = ui.Add<RawImage>("picture", new Rect(0f, 0f, width, height));
        (picture.Picture, picture.CoversArea) = (new Texture(16, 8, "picture"), true);
        ui.Host.RunFrames();
        var uvs = picture.Vertices.ToArray().Select(vertex => vertex.Uv0).ToArray();
        Assert.Equal((left, bottom), (uvs.Min(uv => uv.X), uvs.Min(uv => uv.Y)));
        Assert.Equal((right, top), (uvs.Max(uv => uv.X), uvs.Max(uv => uv.Y)));
    }

    [Fact]
    public void TextsHaveFourVerticesForEachCharacterAndModifiersGetSix()
    {
        var label = ui.Add<Label>("text", new Rect(0f, 0f, 900f, 100f));
        label.Text = "a <b>b</b>\u00A0<quad size=20 width=2 />\n<i>c</i>";
        ui.Host.RunFrames();
        // Five characters get a quad each, while tags add no vertices of their own.
        Assert.Equal(5 * 4, label.Vertices.Length);
        var corners = label.Vertices[..4].ToArray().Select(vertex => vertex.Position).ToArray();
        Assert.True(corners[0].X == corners[3].X && corners[0].X < corners[1].X, "the first corner is on the left");
        Assert.True(corners[0].Y == corners[1].Y && corners[0].Y > corners[3].Y, "the first corner is above");

        var counter = label.Owner.AddComponent<TriangleCounter>();
        // The text itself hasn't changed, so the label must be marked for its mesh to be made
        // again and pass through the new modifier.
        label.MarkVerticesDirty();
        ui.Host.RunFrames();
        Assert.Equal(5 * 6, counter.Count);
        Assert.Equal(5 * 6, ui.Canvas.VertexCount);
    }

    [Fact]
    public void LabelWriteReplacesTheText()
    {
        var label = ui.Add<Label>("text", new Rect(0f, 0f, 900f, 100f));
        label.Text = "123";
        label.Write($"{45}/{67}");
        Assert.Equal("45/67", label.Text);
        // Reading the width here makes sure that a value measured for the longer text isn't
        // returned after the next Write.
        var width = label.PreferredWidth;
        label.Write($"{8:00}");
        Assert.Equal("08", label.Text);
        Assert.True(label.PreferredWidth < width);
        label.Text = null;
        Assert.Equal("", label.Text);
    }

    [Fact]
    public void TextIsSmoothedOnlyWhenNotPixelAligned()
    {
        var innerCanvas = ui.Add<Canvas>("inner", new Rect(0f, 0f, 100f, 100f));
        var text = ui.Add<Label>("text", new Rect(10f, 10f, 80f, 80f), innerCanvas);
        text.Text = "H";
        // Gives the height to compare with. Each later call builds on the state the previous one
        // left, so rotation and scale are set back before the next change; smoothing shows as two
        // more units of height.
        var alignedHeight = GetHeightAfter(() => { });
        Assert.True(innerCanvas.Steps[0].IsPixelAligned);
        Assert.Equal(alignedHeight + 2f, GetHeightAfter(() => text.Transform.Rotate(Vector3.UnitZ, 10f)), 0.01f);
        Assert.False(innerCanvas.Steps[0].IsPixelAligned);
        Assert.Equal(alignedHeight, GetHeightAfter(() => text.Transform.LocalRotation = Quaternion.Identity), 0.01f);
        Assert.Equal(alignedHeight + 2f, GetHeightAfter(() => innerCanvas.Transform.LocalScale = new Vector3(1.5f)), 0.01f);
        Assert.Equal(alignedHeight, GetHeightAfter(() => innerCanvas.Transform.LocalScale = Vector3.One), 0.01f);
        Assert.Equal(alignedHeight + 2f, GetHeightAfter(() => ui.Canvas.Mode = CanvasMode.World), 0.01f);

        float GetHeightAfter(Action change)
        {
            change();
            ui.Host.RunFrames();
            return text.MeshArea.Height;
        }
    }

    [Fact]
    public void ALinkIsFoundUnderThePointer()
    {
        var label = ui.Add<Label>("text", new Rect(0f, 0f, 900f, 100f));
        (label.FontSize, label.Text) = (50f, "中文<link=a>文字</link>字");
        // At size 50 each character is 50 wide, so the link covers 100 to 200. The line lies at
        // the top of the area, and a point at height 10 is below it.
        Assert.Equal([null, "a", "a", null], new[] { 70f, 120f, 190f, 210f }.Select(x => label.FindLink(new(x, 80f))));
        Assert.Null(label.FindLink(new(120f, 10f)));
    }

    [Fact]
    public void GrownGlyphAtlasUpdatesAllTexts()
    {
        var atlas = EngineHost.Current.Glyphs;
        var label = ui.Add<Label>("text", new Rect(0f, 0f, 900f, 100f));
        label.Text = "舰队";
        ui.Host.RunFrames();
        var (version, previousUv) = (atlas.Version, label.Vertices[2].Uv0);
        // Each new size needs another glyph image, so the atlas fills up until it has to grow,
        // which changes its version.
        for (var size = 100; atlas.Version == version; size++)
        {
            atlas.GetGlyph(Font.Default, Font.Default.Find(new Rune('舰'), false), GlyphAtlas.QuantizeSize(size), 0);
        }

        ui.Host.RunFrames();
        Assert.Equal(2048, atlas.Texture.Width);
        // The glyph keeps its pixels while the texture doubles in width and height, so its
        // coordinates halve. The label wasn't touched, so growth alone has to update it.
        Assert.Equal(previousUv / 2f, label.Vertices[2].Uv0);
        Assert.Equal(atlas.Texture, ui.Canvas.Steps[0].Properties!.GetTexture(PropertyIds.MainTexture));
        // White is a fraction of the texture and has to follow its growth too, or plain images
        // would lose their solid colour. Coverage is stored row by row.
        var whitePixel = GlyphAtlas.White * atlas.Texture.Width;
        Assert.Equal(255, atlas.Texture.Coverage[(int)whitePixel.Y * atlas.Texture.Width + (int)whitePixel.X]);
    }

    private static IEnumerable<string> GetTextureNames(Canvas canvas) =>
        canvas.Steps.Select(step => step.Properties!.GetTexture(PropertyIds.MainTexture)!.Name);

    /// <summary>
    /// The point (50, 50) lies inside the areas of 100 by 100 that the callers add, so the names
    /// depend on order and visibility alone.
    /// </summary>
    private static string[] GetHitNames() => [.. Fingers.GetUiHits(new(50f, 50f)).Select(hit => hit.Name)];

    private sealed class TriangleCounter : Component, IMeshModifier
    {
        public int Count { get; private set; }

        public void ModifyMesh(UiMesh mesh)
        {
            // Two triangles for each quad don't share corners here, so four vertices become six.
            // Writing them back makes the canvas draw as many as Count says.
            var triangles = new List<Vertex>();
            mesh.CopyTrianglesTo(triangles);
            mesh.SetTriangles(triangles);
            Count = triangles.Count;
        }
    }
}
