/*
 * Logs in with the bare exchange of messages, to show how long the network and the server take by
 * themselves. Run first posts the credentials over HTTP; the answer names the game server and
 * carries the token for it. It then opens a TCP connection there and makes two requests in order,
 * each waiting for its reply. The HTTP client is shared by the runs, the socket lasts for one.
 */
using System.Net.Sockets;
using System.Text;
using PB;

namespace FleetClient.Bench;

/// <summary>Baseline for the login: sends and receives only its messages, without a client.</summary>
internal sealed class BareLogin(string site) : IDisposable
{
    private readonly HttpClient http = new();

    public void Dispose() => http.Dispose();

    public void Run(string account, string password)
    {
        var request = LoginRequestHttpDataFormat.Create(
            LoginProxyId.LoginNoSDK, LoginRequests.Create(account, password), LoginDefine.LoginKey);
        using var content = new StringContent(
            Uri.EscapeDataString(request.ToString()), Encoding.UTF8, "application/x-www-form-urlencoded");
        using var response = http.Send(new HttpRequestMessage(HttpMethod.Post, site) { Content = content });
        using var reader = new StreamReader(response.Content.ReadAsStream());
        var login = Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<AuthResult>>(reader.ReadToEnd())!.data!;

        // NoDelay sends each small request at once instead of holding it back to be merged with
        // later data.
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Connect(login.optimalApp!.host, login.optimalApp.port);
        // Both requests share this buffer, because one receive can bring the end of one frame
        // together with the start of the next.
        var frames = new FrameStream();
        Ask(socket, frames, 1, ProtoIdDefine.LOGIN_LOGIN, ProtobufNetUtil.Serialize(
            new C2SLogin { accountId = login.accountId, token = login.token, loginNodeId = login.loginNodeId }));
        Ask(socket, frames, 2, ProtoIdDefine.LOGIN_INITIALIZED, []);
    }

    /// <summary>Sends a request and waits for its reply, skipping other messages.</summary>
    private static void Ask(Socket socket, FrameStream frames, int number, int protoId, byte[] body)
    {
        socket.Send(Frame.CreateForTcp(number, protoId, body));
        while (true)
        {
            // Takes the frames already buffered before blocking on the socket, since the reply may
            // have arrived with earlier data. Replies are matched by protocol id, not by number.
            while (frames.TryTake(out var bytes))
            {
                if (Frame.TryRead(bytes, out var frame) && frame.ProtoId == protoId)
                {
                    return;
                }
            }

            var count = socket.Receive(frames.Space.Span);
            // A receive of 0 bytes means that the other side has closed the connection; without
            // the exception the loop would spin forever.
            frames.Advance(count > 0 ? count : throw new InvalidOperationException("The server has hung up."));
        }
    }
}
