/*
 * Checks that bundles written by BundleWriter can be opened, loaded from and closed, and that
 * damaged ones are refused with a logged reason. CreateBundle builds the bytes in memory, Write
 * stores them at BundlePath, and Bundle reads them back, so a test can pad, cut or alter the bytes
 * in between. Open bundles are tracked by the engine, so a path must be closed before it can be
 * opened again. The last test covers the names that content may have and needs no bundle.
 */
namespace FleetEngine.Tests;

public sealed class BundleTests : IDisposable
{
    private const string TextPath = "Assets/Text/greeting.txt";

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so bundles left open in one
    /// case do not block the next.
    /// </summary>
    private readonly TestHost host = TestHost.Create();

    /// <summary>
    /// Computed on demand because a field initializer cannot refer to the instance field host.
    /// </summary>
    private string BundlePath => Path.Combine(host.Folders.Cache, "a.bundle");

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(0, 0)]
    [InlineData(41, 0)]
    [InlineData(100_000, 500)]
    public void BundleLoadsFromAnyFileOffset(int bytesBefore, int bytesAfter)
    {
        var text = new string('x', 10_000);
        // The bundle starts at bytesBefore, so positions stored in it must be taken relative to
        // that offset. Bytes after its end must not count as damage.
        Write([.. new byte[bytesBefore], .. CreateBundle((TextPath, text), ("Assets/other.json", "{}")),
            .. new byte[bytesAfter]]);
        var bundle = Bundle.Open(BundlePath, bytesBefore)!;

        var asset = bundle.Load<TextAsset>(TextPath)!;
        Assert.Equal(("greeting", text), (asset.Name, asset.Text));
        Assert.Same(asset, bundle.Load(TextPath, typeof(Asset)));
        // The .json file counts as text as well, which makes two.
        Assert.Equal(2, bundle.LoadAll(typeof(TextAsset)).Count);
        Assert.Null(bundle.Load<TextAsset>("Assets/missing.txt"));
        // A name that exists but holds another type gives null, like a missing name.
        Assert.Null(bundle.Load<SceneObject>(TextPath));

        bundle.Close(destroyAssets: true);
        Assert.False(EngineObject.Exists(asset));
    }

    [Fact]
    public void AnOpenBundleCannotBeOpenedAgainUntilItIsClosed()
    {
        Write(CreateBundle((TextPath, "a")));
        // The asynchronous request claims the path at once, before its result is read. Both later
        // attempts therefore give null, and each logs an error of its own.
        var openRequest = Bundle.OpenAsync(BundlePath);
        Assert.Null(Bundle.Open(BundlePath));
        Assert.Null(Bundle.OpenAsync(BundlePath).Result);
        host.ExpectError("is already open");
        host.ExpectError("is already open");

        // Reading Result before the request is done completes it synchronously.
        var asset = openRequest.Result!.Load<TextAsset>(TextPath);
        openRequest.Result.Close(destroyAssets: false);
        Assert.True(EngineObject.Exists(asset));

        // Closing with destroyAssets false leaves the old asset alive but cuts its tie to the
        // file, so opening the bundle again creates a new object.
        Assert.NotSame(asset, Bundle.Open(BundlePath)!.Load<TextAsset>(TextPath));
        Bundle.CloseAll(destroyAssets: true);
        Assert.NotNull(Bundle.Open(BundlePath));
    }

    [Fact]
    public void BundleOpenedByClosedEngineCanBeOpenedAgain()
    {
        Write(CreateBundle((TextPath, "a")));
        var pendingOpen = Bundle.OpenAsync(BundlePath);
        // Ends the engine while its open request is still pending. The claim on the path must end
        // with it, or the next engine could not open the file.
        host.Engine.Dispose();

        using (TestHost.Create())
        {
            Assert.NotNull(Bundle.Open(BundlePath));
        }

        // Wait for the background thread, which may still be reading the file.
        pendingOpen.Result!.Close(destroyAssets: true);
    }

    [Fact]
    public void BundleRequestsCompleteWhileFramesRun()
    {
        // The second name is the first plus '#', which makes it a part. The third merely begins
        // with the same text and must not appear among the parts.
        Write(CreateBundle((TextPath, "a"), (TextPath + "#part.txt", "b"), (TextPath + "2.txt", "c")));
        var openRequest = Bundle.OpenAsync(BundlePath);
        RunUntil(openRequest);
        var assetRequest = openRequest.Result!.LoadAsync(TextPath, typeof(TextAsset));
        var partsRequest = openRequest.Result.LoadWithPartsAsync(TextPath, typeof(TextAsset));
        RunUntil(assetRequest);
        RunUntil(partsRequest);

        Assert.Equal(1f, assetRequest.Progress);
        Assert.Equal(["a", "b"], partsRequest.Result!.Select(part => ((TextAsset)part).Text));
        // Both requests overlap, yet they must share one object for the same name.
        Assert.Same(assetRequest.Result, partsRequest.Result![0]);

        void RunUntil(IWait request)
        {
            // Frames are run one call at a time until the request reports completion. There is no
            // limit, so a request that never completes hangs the test.
            while (request.KeepWaiting())
            {
                host.RunFrames();
            }
        }
    }

    /// <summary>
    /// The index selects the byte to damage; a negative one counts from the end, so -1 is the last
    /// byte. Null damages no byte but cuts off the last one.
    /// </summary>
    [Theory]
    [InlineData(0, "it is not a bundle")]
    [InlineData(9, "its header is corrupt")]
    [InlineData(40, "its file list is corrupt")]
    [InlineData(-1, "its checksum is wrong")]
    [InlineData(null, "the file is truncated")]
    public void DamagedBundleLoadsNothingAndLogsTheReason(int? damagedIndex, string expectedError)
    {
        var bytes = CreateBundle((TextPath, "some text"));
        if (damagedIndex is { } offset)
        {
            // Flipping the lowest bit changes the byte whatever its value is.
            bytes[offset < 0 ? bytes.Length + offset : offset] ^= 1;
        }

        Write(damagedIndex is null ? bytes[..^1] : bytes);
        // Damage may be found on opening or only on loading. The null-conditional call accepts
        // both, and the expected error tells which check failed.
        Assert.Null(Bundle.Open(BundlePath)?.Load<TextAsset>(TextPath));
        host.ExpectError(expectedError);
    }

    /// <summary>
    /// Dots are refused only where a whole segment is "..", so "a..b/..." passes. Rooted paths,
    /// drive letters, backslashes, control characters and empty segments are refused on all
    /// platforms.
    /// </summary>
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
        // A refused name gives null and not a path, so a caller has to handle null before touching
        // the disk.
        Assert.Equal(isSafe ? Path.Combine("folder", name) : null, ContentName.GetSafePath("folder", name));
    }

    private static byte[] CreateBundle(params (string Path, string Text)[] files)
    {
        var writer = new BundleWriter();
        foreach (var (path, text) in files)
        {
            writer.Add(path, System.Text.Encoding.UTF8.GetBytes(text));
        }

        return writer.ToArray();
    }

    private void Write(byte[] bytes) => System.IO.File.WriteAllBytes(BundlePath, bytes);
}
