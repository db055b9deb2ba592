namespace FleetEngine.Tests;

public sealed class BundleTests : IDisposable
{
    private const string TextPath = "Assets/Text/greeting.txt";

    private readonly TestHost host = TestHost.Create();

    private string File => Path.Combine(host.Folders.Cache, "a.bundle");

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(0, 0)]
    [InlineData(41, 0)]
    [InlineData(100_000, 500)]
    public void BundleLoadsFromAnyFileOffset(int before, int after)
    {
        var text = new string('x', 10_000);
        Write([.. new byte[before], .. Pack((TextPath, text), ("Assets/other.json", "{}")), .. new byte[after]]);
        var bundle = Bundle.Open(File, before)!;

        var asset = bundle.Load<TextAsset>(TextPath)!;
        Assert.Equal(("greeting", text), (asset.Name, asset.Text));
        Assert.Same(asset, bundle.Load(TextPath, typeof(Asset)));
        Assert.Equal(2, bundle.LoadAll(typeof(TextAsset)).Count);
        Assert.Null(bundle.Load<TextAsset>("Assets/missing.txt"));
        Assert.Null(bundle.Load<SceneObject>(TextPath));

        bundle.Close(destroyAssets: true);
        Assert.False(EngineObject.Exists(asset));
    }

    [Fact]
    public void AnOpenBundleCannotBeOpenedAgainUntilItIsClosed()
    {
        Write(Pack((TextPath, "a")));
        var first = Bundle.OpenAsync(File);
        Assert.Null(Bundle.Open(File));
        Assert.Null(Bundle.OpenAsync(File).Result);
        host.ExpectError("is already open");
        host.ExpectError("is already open");

        // Reading Result before the request is done completes it synchronously.
        var asset = first.Result!.Load<TextAsset>(TextPath);
        first.Result.Close(destroyAssets: false);
        Assert.True(EngineObject.Exists(asset));

        Assert.NotSame(asset, Bundle.Open(File)!.Load<TextAsset>(TextPath));
        Bundle.CloseAll(destroyAssets: true);
        Assert.NotNull(Bundle.Open(File));
    }

    [Fact]
    public void BundleOpenedByClosedEngineCanBeOpenedAgain()
    {
        Write(Pack((TextPath, "a")));
        var late = Bundle.OpenAsync(File);
        host.Engine.Dispose();

        using (TestHost.Create())
        {
            Assert.NotNull(Bundle.Open(File));
        }

        // Wait for the background thread, which may still be reading the file.
        late.Result!.Close(destroyAssets: true);
    }

    [Fact]
    public void BundleRequestsCompleteWhileFramesRun()
    {
        Write(Pack((TextPath, "a"), (TextPath + "#part.txt", "b"), (TextPath + "2.txt", "c")));
        var opening = Bundle.OpenAsync(File);
        RunUntil(opening);
        var one = opening.Result!.LoadAsync(TextPath, typeof(TextAsset));
        var withParts = opening.Result.LoadWithPartsAsync(TextPath, typeof(TextAsset));
        RunUntil(one);
        RunUntil(withParts);

        Assert.Equal(1f, one.Progress);
        Assert.Equal(["a", "b"], withParts.Result!.Select(part => ((TextAsset)part).Text));
        Assert.Same(one.Result, withParts.Result![0]);

        void RunUntil(IWait request)
        {
            while (request.KeepWaiting())
            {
                host.RunFrames();
            }
        }
    }

    [Theory]
    [InlineData(0, "it is not a bundle")]
    [InlineData(9, "its header is corrupt")]
    [InlineData(40, "its file list is corrupt")]
    [InlineData(-1, "its checksum is wrong")]
    [InlineData(null, "the file is truncated")]
    public void DamagedBundleLoadsNothingAndLogsTheReason(int? place, string reason)
    {
        var bytes = Pack((TextPath, "some text"));
        if (place is { } at)
        {
            bytes[at < 0 ? bytes.Length + at : at] ^= 1;
        }

        Write(place is null ? bytes[..^1] : bytes);
        Assert.Null(Bundle.Open(File)?.Load<TextAsset>(TextPath));
        host.ExpectError(reason);
    }

    [Theory]
    [InlineData("Assets/Res/a.txt", true)]
    [InlineData("a..b/...", true)]
    [InlineData("../a", false)]
    [InlineData("a/../../b", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("C:/a", false)]
    [InlineData("a\\..\\b", false)]
    [InlineData("a\nb", false)]
    [InlineData("a//b", false)]
    [InlineData("", false)]
    public void ContentNamesCannotLeaveTheirFolder(string name, bool isSafe)
    {
        Assert.Equal(isSafe, ContentName.IsSafe(name));
        Assert.Equal(isSafe ? Path.Combine("folder", name) : null, ContentName.Below("folder", name));
    }

    private static byte[] Pack(params (string Path, string Text)[] files)
    {
        var writer = new BundleWriter();
        foreach (var (path, text) in files)
        {
            writer.Add(path, System.Text.Encoding.UTF8.GetBytes(text));
        }

        return writer.ToArray();
    }

    private void Write(byte[] bytes) => System.IO.File.WriteAllBytes(File, bytes);
}
