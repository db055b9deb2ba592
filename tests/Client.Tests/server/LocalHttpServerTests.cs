/*
 * Sends raw request bytes over one TCP connection to a LocalHttpServer and compares the replies
 * byte for byte, so header order and blank lines count too. The constructor puts the five-byte
 * file "a b" in the content folder and connects. Each test then alternates Send and ExpectResponse
 * on the same stream. ExpectResponse reads just as many bytes as it expects, so a surplus byte
 * stays in the stream and fails the next read or the check for a closed connection.
 */
using System.Net.Sockets;
using System.Text;
using FleetClient.LocalServer;

namespace FleetClient.Tests.Server;

/// <summary>HTTP requests and responses of the local web server, byte for byte.</summary>
public sealed class LocalHttpServerTests : IDisposable
{
    private const string Bad = "400 Bad Request\r\nContent-Length: 0\r\nConnection: close\r\n\r\n";

    /// <summary>
    /// The file lies directly in the content folder as "a b", so the server has to decode %20 and
    /// leave out the two folders in front of the name.
    /// </summary>
    private const string FilePath = $"{LocalHttpServer.ContentPath}ResServer3/Windows/a%20b";
    private const string Changed = "Last-Modified: Thu, 02 Jan 2020 03:04:05 GMT\r\n";

    private readonly TestHost host = TestHost.Create();
    private readonly LocalHttpServer web = new();
    private readonly NetworkStream stream;

    public LocalHttpServerTests()
    {
        web.Content.Folder = host.Folders.Cache;
        var file = Path.Combine(host.Folders.Cache, "a b");
        File.WriteAllText(file, "fleet");
        // Set in UTC, so that the Last-Modified header equals Changed in every time zone.
        File.SetLastWriteTimeUtc(file, new DateTime(2020, 1, 2, 3, 4, 5, DateTimeKind.Utc));
        var address = new Uri(web.Address);
        // With the timeout, a missing reply fails the test after ten seconds instead of blocking
        // it.
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 10_000 };
        socket.Connect(address.Host, address.Port);
        stream = new NetworkStream(socket, ownsSocket: true);
    }

    public void Dispose()
    {
        stream.Dispose();
        web.Dispose();
        host.Dispose();
    }

    [Fact]
    public void PipelinedHttpRequestsAreAnsweredInOrder()
    {
        web.Replays.Keep(1, "first"u8.ToArray());
        // The second request breaks off inside a header name. The server has to answer the first
        // and keep the rest until the next bytes complete it.
        Send("GET /replay/1.log HTTP/1.1\r\nHost: x\r\n\r\nPOST /nowhere HTTP/1.1\r\nContent-Le");
        ExpectResponse("200 OK\r\nContent-Length: 5\r\n\r\nfirst");
        Send("ngth: 4\r\n\r\nbody");
        ExpectResponse("404 Not Found\r\nContent-Length: 0\r\n\r\n");
        // Closing the server has to end open connections too. Dispose calls this a second time
        // after the test.
        web.Dispose();
        ExpectConnectionClosed();
    }

    /// <summary>An exception here would reach a thread without a handler and end the game.</summary>
    [Fact]
    public void UnsavedReplayStaysAvailable()
    {
        // "a b" is a file, so no folder can be created below it and saving has to fail.
        web.Replays.Folder = Path.Combine(host.Folders.Cache, "a b", "below a file");
        web.Replays.Keep(1, "first"u8.ToArray());
        host.ExpectError("Persistent File");
        Assert.Equal("first"u8.ToArray(), web.Replays.Find(1));
    }

    /// <summary>
    /// The file has the offsets 0 to 4. A start of 5 lies behind the end and gives 416, while an
    /// end behind the file (0-9) or before the start (2-1) gives the whole file with status 200.
    /// </summary>
    [Theory]
    [InlineData(
        "bytes=3-", "206 Partial Content\r\nContent-Length: 2\r\nContent-Range: bytes 3-4/5\r\n" + Changed + "\r\net")]
    [InlineData(
        "bytes=5-", "416 Requested Range Not Satisfiable\r\nContent-Length: 0\r\nContent-Range: bytes */5\r\n\r\n")]
    [InlineData(
        "bytes=1-2", "206 Partial Content\r\nContent-Length: 2\r\nContent-Range: bytes 1-2/5\r\n" + Changed + "\r\nle")]
    [InlineData("bytes=0-9", "200 OK\r\nContent-Length: 5\r\n" + Changed + "\r\nfleet")]
    [InlineData("bytes=2-1", "200 OK\r\nContent-Length: 5\r\n" + Changed + "\r\nfleet")]
    public void HttpRangeRequestsReturnThePartOrTheWholeFile(string range, string expected)
    {
        RequestFile(range);
        ExpectResponse(expected);
    }

    [Fact]
    public void HeadRequestReturnsNoBody()
    {
        Send($"HEAD {FilePath} HTTP/1.1\r\n\r\n");
        ExpectResponse("200 OK\r\nContent-Length: 5\r\n" + Changed + "\r\n");
        // No such file exists. The reply states a length of 40 without sending a body; a body
        // would be read as the start of the next response.
        Send($"HEAD {FilePath}c HTTP/1.1\r\n\r\n");
        ExpectResponse("404 Not Found\r\nContent-Length: 40\r\n\r\n");
        RequestFile("bytes=4-");
        ExpectResponse("206 Partial Content\r\nContent-Length: 1\r\nContent-Range: bytes 4-4/5\r\n" + Changed + "\r\nt");
    }

    /// <summary>
    /// In the first case only the closed connection marks the end of the body; 0 means that nothing
    /// is cut off. In the second, two of the five announced bytes arrive.
    /// </summary>
    [Theory]
    [InlineData(0, true, "200 OK\r\n" + Changed + "Connection: close\r\n\r\nfleet")]
    [InlineData(2, false, "200 OK\r\nContent-Length: 5\r\n" + Changed + "\r\nfl")]
    public void HttpResponseWithoutLengthOrEndClosesTheConnection(int breaksAfter, bool hidesLength, string expected)
    {
        (web.Content.DisconnectAfterBytes, web.Content.HidesLength) = (breaksAfter, hidesLength);
        RequestFile("");
        ExpectResponse(expected);
        ExpectConnectionClosed();
    }

    [Theory]
    [InlineData("hello\r\n\r\n")]
    [InlineData("GET nowhere HTTP/1.1\r\n\r\n")]
    [InlineData("GET / HTTP/1.1\r\nno header\r\n\r\n")]
    [InlineData("POST / HTTP/1.1\r\nContent-Length: -1\r\n\r\n")]
    [InlineData("POST / HTTP/1.1\r\nTransfer-Encoding: chunked\r\n\r\n")]
    [InlineData("GET /", 1024 * 1024)]
    public void InvalidHttpRequestClosesTheConnection(string request, int length = 0)
    {
        // A length of 0 leaves the text as it is. The last case grows to 1 MiB without ever ending
        // its first line.
        Send(request.PadRight(length, 'x'));
        ExpectResponse(Bad);
        ExpectConnectionClosed();
    }

    private void RequestFile(string range) =>
        Send($"GET {FilePath} HTTP/1.1\r\nRange: {range}\r\n\r\n");

    private void Send(string text) => stream.Write(Encoding.ASCII.GetBytes(text));

    private void ExpectResponse(string expected)
    {
        var bytes = new byte["HTTP/1.1 ".Length + expected.Length];
        stream.ReadExactly(bytes);
        Assert.Equal("HTTP/1.1 " + expected, Encoding.ASCII.GetString(bytes));
    }

    /// <summary>
    /// ReadByte returns -1 only at the end of the stream; an unread byte would be returned instead.
    /// </summary>
    private void ExpectConnectionClosed() => Assert.Equal(-1, stream.ReadByte());
}
