/*
 * Performs a login with nothing but its network messages. Run posts the account to the login
 * address, takes the game server and token from the reply, and then sends two requests over TCP.
 * SendRequest blocks until the matching reply arrives, so the second request is sent only after
 * the first is answered.
 */
using System.Net.Sockets;
using System.Text;
using PB;

namespace FleetClient.Bench;

/// <summary>Baseline for the login: sends and receives only its messages, without a client.</summary>
internal sealed class LoginBaseline(string loginUrl) : IDisposable
{
    private readonly HttpClient httpClient = new();

    public void Dispose() => httpClient.Dispose();

    public void Run(string account, string password)
    {
        var request = LoginRequestHttpDataFormat.Create(
            LoginProxyId.LoginNoSDK, LoginRequestFactory.Create(account, password), LoginDefine.LoginKey);
        using var content = new StringContent(
            Uri.EscapeDataString(request.ToString()), Encoding.UTF8, "application/x-www-form-urlencoded");
        using var response = httpClient.Send(new HttpRequestMessage(HttpMethod.Post, loginUrl) { Content = content });
        using var reader = new StreamReader(response.Content.ReadAsStream());
        var authResult = Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<AuthResult>>(reader.ReadToEnd())!.data!;

        // NoDelay sends small frames at once instead of holding them back to be combined.
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Connect(authResult.optimalApp!.host, authResult.optimalApp.port);
        // Shared by both requests, because bytes received after the first reply may already belong
        // to later frames.
        var frameStream = new FrameStream();
        SendRequest(socket, frameStream, 1, ProtoIdDefine.LOGIN_LOGIN, ProtobufNetUtil.Serialize(
            new C2SLogin { accountId = authResult.accountId, token = authResult.token, loginNodeId = authResult.loginNodeId }));
        SendRequest(socket, frameStream, 2, ProtoIdDefine.LOGIN_INITIALIZED, []);
    }

    /// <summary>Sends a request and waits for its reply, skipping other messages.</summary>
    private static void SendRequest(Socket socket, FrameStream frameStream, int messageId, int protoId, byte[] body)
    {
        socket.Send(Frame.CreateForTcp(messageId, protoId, body));
        while (true)
        {
            // Empties the buffer before receiving again, since one read can bring several frames
            // or only part of one.
            while (frameStream.TryTake(out var frameBytes))
            {
                // A reply is recognized by having the protocol id of its request.
                if (Frame.TryRead(frameBytes, out var frame) && frame.ProtoId == protoId)
                {
                    return;
                }
            }

            // Zero bytes mean that the connection was closed; without the exception, the loop
            // would never end.
            var byteCount = socket.Receive(frameStream.Space.Span);
            frameStream.Advance(byteCount > 0 ? byteCount : throw new InvalidOperationException("The server has hung up."));
        }
    }
}
