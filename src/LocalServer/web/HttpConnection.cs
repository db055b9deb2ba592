using System.Net;
using System.Net.Sockets;
using System.Text;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Server side of an HTTP connection. Handles one request after the other. Only supports the parts of HTTP/1.1 that our
/// clients use.
/// </summary>
/// <param name="cancellation">Closes the connection when cancelled.</param>
internal sealed class HttpConnection(Socket socket, Func<HttpExchange, Task> handler, CancellationToken cancellation)
{
    private const int MaxHeaderSize = 1024 * 1024;

    /// <summary>Maximum size of a request body. Larger than any replay.</summary>
    private const int MaxBodySize = 32 * MaxHeaderSize;

    private readonly NetworkStream client = new(socket, ownsSocket: true);
    private byte[] buffer = new byte[4096];
    private int receivedCount;

    private static ReadOnlySpan<byte> EmptyLine => "\r\n\r\n"u8;

    public async Task ProcessRequests()
    {
        socket.NoDelay = true;
        await using (client)
        {
            try
            {
                while (await ReceiveRequest() is { } call && await HandleRequest(call))
                {
                    // Continue with the next request.
                }
            }
            catch (InvalidDataException)
            {
                await client.WriteAsync(
                    "HTTP/1.1 400 Bad Request\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8.ToArray(), cancellation);
            }
            catch (Exception error) when (IsConnectionLoss(error))
            {
                // True if the client has disconnected or the server is closing.
            }
        }
    }

    private static bool IsConnectionLoss(Exception error) => error is IOException or OperationCanceledException;

    /// <summary>Handles a request. Returns false if the connection must be closed afterwards.</summary>
    private async Task<bool> HandleRequest(HttpExchange call)
    {
        try
        {
            await handler(call);
        }
        catch (Exception error) when (!IsConnectionLoss(error))
        {
            EngineLog.Exception(error, $"Local server, {call.Path}");
            if (!call.HasReply)
            {
                await call.Reply(HttpStatusCode.InternalServerError, "The local server has failed.");
            }
        }

        return call.KeepsConnectionOpen;
    }

    /// <summary>Reads the next request. Null if the client has closed the connection.</summary>
    /// <exception cref="InvalidDataException">The request is invalid or too long.</exception>
    private async Task<HttpExchange?> ReceiveRequest()
    {
        int requestLength;
        while ((requestLength = buffer.AsSpan(0, receivedCount).IndexOf(EmptyLine)) < 0)
        {
            if (!await ReceiveMore(MaxHeaderSize))
            {
                return null;
            }
        }

        var call = new HttpExchange(Encoding.Latin1.GetString(buffer, 0, requestLength), client, cancellation);
        requestLength += EmptyLine.Length;
        while (receivedCount - requestLength < call.BodyLength)
        {
            if (!await ReceiveMore(MaxBodySize))
            {
                return null;
            }
        }

        call.Body = Encoding.UTF8.GetString(buffer, requestLength, (int)call.BodyLength);
        requestLength += (int)call.BodyLength;

        // Keep the bytes of the next request that were already received.
        receivedCount -= requestLength;
        buffer.AsSpan(requestLength, receivedCount).CopyTo(buffer);
        return call;
    }

    private async Task<bool> ReceiveMore(int maxLength)
    {
        if (receivedCount == buffer.Length)
        {
            if (receivedCount >= maxLength)
            {
                throw new InvalidDataException("The request is too long.");
            }

            Array.Resize(ref buffer, 2 * receivedCount);
        }

        var readCount = await client.ReadAsync(buffer.AsMemory(receivedCount), cancellation);
        receivedCount += readCount;
        return readCount > 0;
    }
}
