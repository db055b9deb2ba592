using System.Net;
using System.Net.Sockets;
using System.Text;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Server side of an HTTP connection. Handles one request after the other. Only supports the parts of HTTP/1.1 that our
/// clients use.
/// </summary>
/// <param name="end">Closes the connection when cancelled.</param>
internal sealed class HttpConnection(Socket socket, Func<WebCall, Task> answer, CancellationToken end)
{
    private const int LongestHead = 1024 * 1024;

    /// <summary>Maximum size of a request body. Larger than any replay.</summary>
    private const int LongestBody = 32 * LongestHead;

    private readonly NetworkStream client = new(socket, ownsSocket: true);
    private byte[] received = new byte[4096];
    private int count;

    private static ReadOnlySpan<byte> EmptyLine => "\r\n\r\n"u8;

    public async Task Serve()
    {
        socket.NoDelay = true;
        await using (client)
        {
            try
            {
                while (await Receive() is { } call && await Answer(call))
                {
                    // Continue with the next request.
                }
            }
            catch (InvalidDataException)
            {
                await client.WriteAsync(
                    "HTTP/1.1 400 Bad Request\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8.ToArray(), end);
            }
            catch (Exception error) when (IsLost(error))
            {
                // True if the client has disconnected or the server is closing.
            }
        }
    }

    private static bool IsLost(Exception error) => error is IOException or OperationCanceledException;

    /// <summary>Handles a request. Returns false if the connection must be closed afterwards.</summary>
    private async Task<bool> Answer(WebCall call)
    {
        try
        {
            await answer(call);
        }
        catch (Exception error) when (!IsLost(error))
        {
            EngineLog.Exception(error, $"Local server, {call.Path}");
            if (!call.HasAnswer)
            {
                await call.Answer(HttpStatusCode.InternalServerError, "The local server has failed.");
            }
        }

        return call.LeavesOpen;
    }

    /// <summary>Reads the next request. Null if the client has closed the connection.</summary>
    /// <exception cref="InvalidDataException">The request is invalid or too long.</exception>
    private async Task<WebCall?> Receive()
    {
        int length;
        while ((length = received.AsSpan(0, count).IndexOf(EmptyLine)) < 0)
        {
            if (!await ReceiveMore(LongestHead))
            {
                return null;
            }
        }

        var call = new WebCall(Encoding.Latin1.GetString(received, 0, length), client, end);
        length += EmptyLine.Length;
        while (count - length < call.BodyLength)
        {
            if (!await ReceiveMore(LongestBody))
            {
                return null;
            }
        }

        call.Body = Encoding.UTF8.GetString(received, length, (int)call.BodyLength);
        length += (int)call.BodyLength;

        // Keep the bytes of the next request that were already received.
        count -= length;
        received.AsSpan(length, count).CopyTo(received);
        return call;
    }

    private async Task<bool> ReceiveMore(int longest)
    {
        if (count == received.Length)
        {
            if (count >= longest)
            {
                throw new InvalidDataException("The request is too long.");
            }

            Array.Resize(ref received, 2 * count);
        }

        var more = await client.ReadAsync(received.AsMemory(count), end);
        count += more;
        return more > 0;
    }
}
