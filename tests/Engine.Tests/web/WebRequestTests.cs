/*
 * Checks WebRequest against local servers, closed ports and files on disk. The shared server
 * echoes the method, content type, body and Range header, so a response shows what was really
 * sent, and it answers "/missing" with 404. Most tests pass a prepared request to Finish and then
 * compare its result, error, text or saved file. The last test sends a request itself and runs
 * frames, because it checks a routine that waits.
 */
using System.Collections;
using System.IO.Compression;
using System.Net;

namespace FleetEngine.Tests;

public sealed class WebRequestTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly LocalWebServer server = new(static context =>
    {
        var request = context.Request;
        var body = new StreamReader(request.InputStream).ReadToEnd();
        var exists = request.Url!.AbsolutePath != "/missing";
        context.Response.AddHeader("X-Fleet", "seventh");
        LocalWebServer.Write(
            context,
            exists ? $"{request.HttpMethod} {request.ContentType} {body} {request.Headers["Range"]}" : "没有找到",
            exists ? 200 : 404);
    });

    /// <summary>
    /// The folder doesn't exist at first, so a successful download must create it.
    /// </summary>
    private string Target => Path.Combine(host.Folders.Persistent, "new folder", "file");

    public void Dispose()
    {
        server.Dispose();
        host.Dispose();
    }

    private static WebRequest Finish(WebRequest request)
    {
        // Blocks until the request has ended. The requests given to Finish weren't sent before, so
        // this also starts them, and no frames need to run.
        request.WaitUntilDone();
        return request;
    }

    [Fact]
    public void ResponseHasTextAndHeaders()
    {
        var request = Finish(WebRequest.Get(server.Address + "a%20b").SetHeader("Range", "bytes=0-9"));
        Assert.Equal(
            (WebResult.Success, "", 200, 1f), (request.Result, request.Error, request.Status, request.Progress));
        // The three spaces surround the empty content type and body. With them the text has 3 + 3
        // + 9 = 15 bytes, as checked below.
        Assert.Equal("GET   bytes=0-9", request.Text);
        // Header names are found regardless of case: the server sends "X-Fleet".
        Assert.Equal(("seventh", "15"), (request.GetReplyHeader("x-fleet"), request.GetReplyHeader("Content-Length")));
        Assert.Equal(15, request.BytesReceived);

        var headRequest = Finish(WebRequest.Head(server.Address));
        Assert.Equal(("", true), (headRequest.Text, long.Parse(headRequest.GetReplyHeader("Content-Length")!) > 0));
    }

    [Fact]
    public void PostFormEscapesTheWholeText()
    {
        // The text is escaped as a whole, so "&", "=" and "+" become %26, %3D and %2B and don't
        // separate fields. The space at the end of the response comes before the missing Range
        // header.
        var request = Finish(WebRequest.PostForm(server.Address, "{\"名\": 1}&b=+"));
        Assert.Equal(
            "POST application/x-www-form-urlencoded %7B%22%E5%90%8D%22%3A%201%7D%26b%3D%2B ", request.Text);
    }

    [Fact]
    public void ErrorResponseIsReadableButNotSavedAsFile()
    {
        var request = Finish(WebRequest.DownloadFile(server.Address + "missing", Target));
        Assert.Equal((WebResult.HttpError, "HTTP/1.1 404 Not Found"), (request.Result, request.Error));
        Assert.Equal("没有找到", request.Text);
        Assert.False(File.Exists(Target));

        Assert.Equal(WebResult.Success, Finish(WebRequest.DownloadFile(server.Address, Target)).Result);
        Assert.Equal("GET   ", File.ReadAllText(Target));
        // Only the target may be in the folder, with no temporary file beside it.
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(Target)!));
    }

    [Fact]
    public void LocalServersAreReachedWithoutProxy()
    {
        var originalProxy = HttpClient.DefaultProxy;
        // Nothing is expected to listen at this proxy, so the request can succeed only by going
        // directly to the server. The default proxy applies to the whole process and must be
        // restored even if the check fails.
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");
        try
        {
            Assert.Equal(WebResult.Success, Finish(WebRequest.Get(server.Address)).Result);
        }
        finally
        {
            HttpClient.DefaultProxy = originalProxy;
        }
    }

    /// <summary>The response to an endless redirect has a body, which must not be saved as the file.</summary>
    [Fact]
    public void EndlessRedirectIsAnError()
    {
        // "/again" gets the same redirect, so following it never reaches a final response.
        using var redirectServer = new LocalWebServer(static context =>
        {
            context.Response.AddHeader("Location", "/again");
            LocalWebServer.Write(context, "moved", 302);
        });
        Assert.Equal(WebResult.HttpError, Finish(WebRequest.DownloadFile(redirectServer.Address, Target)).Result);
        Assert.False(File.Exists(Target));
    }

    /// <summary>Byte ranges refer to the original file, so range requests must not ask for compression.</summary>
    [Fact]
    public void CompressedResponsesAreDecompressed()
    {
        using var compressingServer = new LocalWebServer(static context =>
        {
            // A missing header gives null, which also counts as not accepting gzip.
            if (context.Request.Headers["Accept-Encoding"]?.Contains("gzip") != true)
            {
                LocalWebServer.Write(context, "plain");
                return;
            }

            context.Response.AddHeader("Content-Encoding", "gzip");
            // Disposed when the callback returns, before the server closes the response. This
            // writes the end of the gzip data.
            using var gzipStream = new GZipStream(context.Response.OutputStream, CompressionLevel.Fastest);
            gzipStream.Write("packed"u8);
        });
        Assert.Equal("packed", Finish(WebRequest.Get(compressingServer.Address)).Text);
        // "plain" proves that the request with a range did not offer gzip, as the server would
        // have compressed its answer otherwise.
        Assert.Equal("plain", Finish(WebRequest.Get(compressingServer.Address).SetHeader("Range", "bytes=0-")).Text);
    }

    [Fact]
    public void UnreachableHostIsAConnectionError()
    {
        // Without a response from a server, the status stays 0.
        var failedRequest = Finish(WebRequest.Get("http://127.0.0.1:1/"));
        Assert.Equal(
            (WebResult.ConnectionError, "Cannot connect to destination host", 0),
            (failedRequest.Result, failedRequest.Error, failedRequest.Status));
        Assert.Equal("Malformed URL", Finish(WebRequest.Get("ftp/nowhere")).Error);
    }

    [Fact]
    public void UnwritableFileIsAProcessingError()
    {
        // A folder in the place of the target makes saving fail, although the server answers.
        // Afterwards it must be the only entry, without leftovers of the download.
        Directory.CreateDirectory(Target);
        Assert.Equal(WebResult.ProcessingError, Finish(WebRequest.DownloadFile(server.Address, Target)).Result);
        Assert.Single(Directory.GetFileSystemEntries(Path.GetDirectoryName(Target)!));
    }

    [Theory]
    [InlineData("file://")]
    [InlineData("")]
    public void FileUrlsAreReadLikeWebAddresses(string scheme)
    {
        // The space, "%" and "#" have a meaning in URLs but must be taken literally here.
        var source = Path.Combine(host.Folders.Cache, "50% #1.json");
        File.WriteAllText(source, "{}");
        // A Windows path begins with a drive letter and needs the third slash. Elsewhere the path
        // brings its own.
        var prefix = scheme.Length > 0 && OperatingSystem.IsWindows() ? "file:///" : scheme;
        Assert.Equal(WebResult.Success, Finish(WebRequest.DownloadFile(prefix + source, Target)).Result);
        Assert.Equal("{}", File.ReadAllText(Target));
        // The added "x" names a file that doesn't exist. The error contains only the file name,
        // not its folder.
        var missingRequest = Finish(WebRequest.Get(prefix + source + "x"));
        Assert.Equal(
            (WebResult.ConnectionError, "Cannot open the file 50% #1.jsonx"), (missingRequest.Result, missingRequest.Error));
    }

    [Fact]
    public void AbortedRequestEndsItsRoutineAtOnce()
    {
        // Declared before the server so that it is disposed after it. The callback waits for this
        // signal, which keeps the request unfinished until the test aborts it.
        using var releaseSignal = new ManualResetEventSlim();
        using var slowServer = new LocalWebServer(_ => releaseSignal.Wait());
        var request = WebRequest.DownloadFile(slowServer.Address, Target).Send();
        var isDone = false;
        new SceneObject("waiting").AddComponent<Probe>().StartRoutine(WaitForRequest());
        host.RunFrames(3);
        Assert.False(isDone || request.IsDone);

        request.Abort();
        // One frame must be enough for the routine to continue after the abort, while the server
        // is still holding its response.
        host.RunFrames();
        Assert.Equal((true, "Request aborted"), (isDone, request.Error));
        // Must return although no response came, and must not leave a file.
        request.WaitUntilDone();
        Assert.False(File.Exists(Target));
        releaseSignal.Set();

        IEnumerator WaitForRequest()
        {
            // The routine pauses here until the request is done, so isDone shows when it
            // continued.
            yield return request;
            isDone = true;
        }
    }
}
