/*
 * Checks how files of a package become typed assets, from pictures and materials to fonts, prefabs
 * and shaders. Most tests put files into a PackageFiles, start an engine on them and load assets
 * by name without the extension, so files must be added before StartEngine writes the package.
 * Wrong content must not throw to the caller: a damaged asset loads as null, a missing reference
 * becomes a placeholder, and the logged reason is then claimed with ExpectError. The first test
 * needs no package, as it reads JSON directly.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class AssetKindTests
{
    /// <summary>
    /// Instance ids serve as a counter: assets made just before and just after the read must have
    /// neighbouring ids, so the read may not use up an id of its own. Asking for a MeshFilter by a
    /// path must throw instead of yielding an object.
    /// </summary>
    [Fact]
    public void DataReaderCreatesNoSceneObjects()
    {
        using var host = TestHost.Create();
        var previousId = new TextAsset("a", []).InstanceId;
        JsonDataReader.Read<PictureSettings>("""{ "Filter": "Point", "Pivot": [0, 1] }"""u8.ToArray());
        Assert.Equal(previousId + 1, new TextAsset("b", []).InstanceId);
        Assert.Throws<TemplateException>(() => JsonDataReader.Read<MeshFilter>("\"/a\""u8.ToArray()));
    }

    [Fact]
    public void EveryAssetTypeLoadsFromItsFile()
    {
        var files = new PackageFiles();
        // The white pixel is at x 3, y 1. In a picture 4 wide that is index 1 * 4 + 3 = 7, the one
        // read below.
        files.Add("Icon.png", PngWriter.Encode(new Picture(4, 2) { [3, 1] = Color32.White }));
        files.Add("Icon.png.settings", """{ "Wrap": "Repeat", "Border": [1, 0, 1, 0], "PixelsPerUnit": 50 }""");
        files.Add("Glow.mat", """
            { "Shader": "UI/Default", "Queue": 3100, "Keywords": ["GLOW"],
              "Values": { "_Color": "#FF0000", "_MainTex": "Icon", "_MainTex_ST": [2, 2, 0, 0] } }
            """);
        files.Add("Steps.asset", """{ "Steps": { "Delays": [0.5, 1], "Icon": "Icon" } }""");
        files.Add("Radar.renderTexture", """{ "Width": 256, "Height": 128 }""");
        files.Add("Digits.ttf", File.ReadAllBytes(Path.Combine(Repository.Root, "content/fonts/NotoSansSC-Bold.ttf")));
        // The root names its font with the extension, and the same font is loaded below without
        // it. The child's font has no file in this package and must resolve to Font.Default.
        files.Add("Sign.prefab", """
            { "Label": { "Font": "Digits.ttf" }, "children": [{ "Label": { "Font": "NotoSansSC" } }] }
            """);
        files.Add("AssetBundleManifest.asset", """{ "BundleManifest": { "Bundles": { "a": ["b", "c"], "b": [] } } }""");
        files.Add("Plain.glsl", """
            #pragma shader Test/Plain
            #pragma vertex
            void main() { gl_Position = ToClip(ToWorld(position)); }
            #pragma fragment
            void main() { result = vec4(1.0); }
            """);
        // Two of the prepared names exist and "none" does not, so an unknown name must not keep
        // the engine from starting.
        using var host = files.StartEngine("Icon", "Sign", "none");

        var sprite = ApplicationAssets.Load<Sprite>("Icon")!;
        Assert.Equal((new PixelArea(0, 0, 4, 2), new Vector4(1, 0, 1, 0), 50f),
            (sprite.Area, sprite.Border, sprite.PixelsPerUnit));
        Assert.Same(ApplicationAssets.Load<Texture>("Icon"), sprite.Texture);
        Assert.Equal(TextureWrap.Repeat, sprite.Texture.Wrap);

        // MarkUploaded frees the pixels, as after the upload to the graphics device. They are then read from the file again.
        sprite.Texture.MarkUploaded();
        Assert.Equal(Color32.White, sprite.Texture.Pixels[7]);

        var material = ApplicationAssets.Load<Material>("Glow")!;
        // The first two numbers of _MainTex_ST are the scale, which is why [2, 2, 0, 0] gives (2,
        // 2).
        Assert.Equal((3100, Color.Red, new Vector2(2, 2)), (material.Queue, material.Color, material.MainTextureScale));
        Assert.Same(sprite.Texture, material.MainTexture);
        Assert.Equal(["GLOW"], material.Keywords);

        var steps = ApplicationAssets.Load<Steps>("Steps")!;
        Assert.Equal([0.5f, 1f], steps.Delays);
        Assert.Same(sprite, steps.Icon);
        // Asking for the base type must return the cached object and not build a second one.
        Assert.Same(steps, ApplicationAssets.Load<Asset>("Steps"));
        Assert.Same(ApplicationAssets.Load<Shader>("Plain"), Shader.Find("Test/Plain"));
        Assert.Equal(256, ApplicationAssets.Load<RenderTexture>("Radar")!.Width);
        Assert.Equal(128, ApplicationAssets.Load<Texture>("Radar")!.Height);

        var sign = ApplicationAssets.Load<SceneObject>("Sign")!;
        Assert.Same(ApplicationAssets.Load<Font>("Digits"), sign.GetComponent<Label>()!.Font);
        Assert.Same(Font.Default, sign.Transform.GetChild(0).GetComponent<Label>()!.Font);

        var manifest = ApplicationAssets.Load<BundleManifest>("AssetBundleManifest")!;
        Assert.Equal(["b", "c"], manifest.GetAllDependencies("a"));
        Assert.Empty(manifest.GetAllDependencies("unknown"));
        // The name exists but its asset is no Material, so the result is null and not a failed
        // cast.
        Assert.Null(ApplicationAssets.Load<Material>("Steps"));
    }

    [Theory]
    [InlineData("a.png", "no picture", "it is not a valid image")]
    [InlineData(
        "a.mat", "{ \"Shader\": \"UI/Default\",\n\"Values\": { \"_Colour\": 1 } }",
        "line 2: UI/Default has no property '_Colour'")]
    [InlineData("a.asset", """{ "Nothing": {} }""", "line 1: Asset 'Nothing' is unknown")]
    public void DamagedAssetLoadsAsNullAndLogsTheReason(string path, string content, string expectedError)
    {
        var files = new PackageFiles();
        files.Add(path, content);
        using var host = files.StartEngine();
        Assert.Null(ApplicationAssets.Load<Asset>("a"));
        host.ExpectError(expectedError);
    }

    [Theory]
    [InlineData("""{ "Shader": "None" }""", "unknown shader 'None'")]
    [InlineData("""{ "Shader": "UI/Default", "Values": { "_MainTex": "None" } }""", "it references 'None'")]
    public void MaterialWithMissingReferenceUsesPlaceholder(string content, string expectedError)
    {
        var files = new PackageFiles();
        files.Add("a.mat", content);
        using var host = files.StartEngine();
        var material = ApplicationAssets.Load<Material>("a")!;
        // Each case breaks one reference, so one side of the condition holds: the placeholder
        // shader in the first, the texture Missing in the second.
        Assert.True(material.Shader.IsPlaceholder || material.MainTexture == BuiltInTextures.Missing);
        host.ExpectError(expectedError);
    }

    [Fact]
    public void MissingSpriteIsReplacedByPlaceholder()
    {
        var files = new PackageFiles();
        files.Add("a.asset", """{ "Steps": { "Delays": [1, 2], "Icon": "None" } }""");
        using var host = files.StartEngine();
        var steps = ApplicationAssets.Load<Steps>("a")!;
        // The broken sprite reference does not cost the rest of the asset: both delays are still
        // read.
        Assert.Equal((2, BuiltInTextures.Missing), (steps.Delays.Length, steps.Icon!.Texture));
        host.ExpectError("line 1: it references 'None'");
    }

    /// <summary>
    /// Asset class that "Steps" in the JSON selects by its class name. Its properties are filled
    /// without the Authored attribute that the component classes in these tests carry.
    /// </summary>
    private sealed class Steps(string name) : Asset(name)
    {
        public float[] Delays { get; set; } = [];

        public Sprite? Icon { get; set; }
    }
}
