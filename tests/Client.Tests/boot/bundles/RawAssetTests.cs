/*
 * Covers raw assets, which are written to a file of their own and used through savePath. One test
 * follows extraction from shipped content and the reuse of the extracted file, the other lets a
 * download fail in several ways and then repeats it.
 */
using vorpack;

namespace FleetClient.Tests;

public sealed class RawAssetTests : IDisposable
{
    private const string Video = "Assets/Res/Video/Intro.mp4";

    private readonly ContentFixture content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void RawAssetIsExtractedOnce()
    {
        content.InstallContent((Video, "film"));
        content.Initialize();
        var video = RawAsset.Load(Video);
        Assert.Equal(("", "film"), (video.error, File.ReadAllText(video.savePath)));
        Assert.Equal(video.savePath, RawAsset.GetSavePath(Video));
        Release(video);

        // The changed text is as long as "film", and the file is kept, so an existing file isn't
        // compared by content. "another film" has 12 bytes instead of 4 and is replaced.
        File.WriteAllText(video.savePath, "mlif");
        video = RawAsset.Load(Video);
        Assert.Equal("mlif", File.ReadAllText(video.savePath));
        Release(video);

        File.WriteAllText(video.savePath, "another film");
        Assert.Equal("film", File.ReadAllText(RawAsset.Load(Video).savePath));
        // An unknown path throws from the call itself and doesn't produce a handle with an error.
        Assert.Throws<FileLoadException>(() => RawAsset.LoadAsync("Assets/None.mp4"));
    }

    [Theory]
    [InlineData("missing", "HTTP/1.1 404 Not Found")]
    [InlineData("damaged", "Download hash ")]
    [InlineData("silent", "The server does not answer.")]
    public void FailedRawAssetDownloadIsNotKept(string serverError, string error)
    {
        content.InstallContent(("Assets/Res/Data/Text.txt", "text"));
        content.Initialize();
        var settings = content.Serve(Path.Combine(content.Build((Video, "film")), "server"));
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        (settings.IsMissing, settings.IsDamaged) = (serverError == "missing", serverError == "damaged");
        // For "silent", each request blocks in the server until the test completes this task, far
        // longer than the timeout of 10 ms. In the other cases it is null and nothing waits.
        var releaseReply = serverError == "silent" ? new TaskCompletionSource() : null;
        settings.Requested += (_, _) => releaseReply?.Task.Wait();
        Download.ReceiveTimeout = TimeSpan.FromMilliseconds(serverError == "silent" ? 10 : 30_000);

        var video = RawAsset.LoadAsync(Video);
        content.WaitUntil(() => video.isDone);
        // Frees the blocked request. The task stays completed, so the later load isn't held up.
        releaseReply?.SetResult();
        // The timeout is static and is restored before the checks, so a failing check can't leave
        // it at 10 ms.
        Download.ReceiveTimeout = TimeSpan.FromSeconds(30);
        Assert.StartsWith(error, video.error);
        Assert.False(File.Exists(video.savePath));
        content.Host.ExpectError($"Unable to load RawAsset {Video} with error: {error}");

        (settings.IsMissing, settings.IsDamaged) = (false, false);
        Assert.Equal("film", File.ReadAllText(RawAsset.Load(Video).savePath));
    }

    /// <summary>
    /// Runs frames until the handle is really unloaded. Otherwise the next Load could return the
    /// same handle without looking at the file again.
    /// </summary>
    private void Release(RawAsset file)
    {
        file.Release();
        content.Host.RunFrames(2);
        Assert.Equal(LoadableStatus.Unloaded, file.status);
    }
}
