using System.Net;

namespace Orv;

/// <summary>
/// A connection at message level: sends messages and waits for replies to requests. Has the same id as its channel.
/// Disposing it closes the channel and fails all pending calls.
/// </summary>
public sealed class Session : Entity, IAwake<AService>
{
    private readonly Dictionary<int, RpcInfo> pendingCalls = [];

    /// <summary>Id of the last call, counted over all sessions.</summary>
    public static int RpcId { get; private set; }

    public AService AService { get; private set; } = null!;

    public long LastRecvTime { get; set; }

    public long LastSendTime { get; set; }

    /// <summary>Reason why the session was closed: a value of <see cref="ErrorCore"/> or a socket error.</summary>
    public int Error { get; set; }

    public IPEndPoint? RemoteAddress { get; set; }

    public void Send(IMessage message) => Send(0, message);

    public void Reply(IResponse response) => Send(0, response);

    public void Send(long actorId, IMessage message) => TrySend(actorId, message);

    public void Send(long actorId, MemoryStream stream)
    {
        LastSendTime = TimeHelper.ClientNow();
        AService.SendStream(Id, actorId, stream);
    }

    /// <summary>
    /// Sends a request and waits for the reply. Throws if the reply contains an error, the session is closed or the request
    /// is too long. A cancelled call returns a reply with <see cref="ErrorCore.ERR_Cancel"/> at once.
    /// </summary>
    public async OrvTask<IResponse> Call(IRequest request, OrvCancellationToken? token = null)
    {
        if (IsDisposed)
        {
            throw CreateDisposedError(Id);
        }

        if (token.IsCancel())
        {
            return CreateCancelledResponse(request);
        }

        var rpcId = ++RpcId;
        var responseTask = OrvTask<IResponse>.Create(true);
        pendingCalls.Add(rpcId, new RpcInfo(request, responseTask));
        request.RpcId = rpcId;
        try
        {
            if (!TrySend(0, request))
            {
                throw new InvalidDataException($"{request.GetType().Name} is too long to be sent");
            }
        }
        catch
        {
            pendingCalls.Remove(rpcId);
            throw;
        }

        token?.Add(Cancel);
        try
        {
            return await responseTask;
        }
        finally
        {
            token?.Remove(Cancel);
        }

        void Cancel()
        {
            if (pendingCalls.Remove(rpcId, out var call))
            {
                call.Tcs.SetResult(CreateCancelledResponse(call.Request));
            }
        }
    }

    /// <summary>Completes the call that waits for this reply. Ignored if there is none.</summary>
    public void OnRead(ushort opcode, IResponse response)
    {
        OpcodeHelper.LogMsg(this.DomainZone(), opcode, response);
        if (!pendingCalls.Remove(response.RpcId, out var call))
        {
            return;
        }

        if (ErrorCore.IsRpcNeedThrowException(response.Error))
        {
            call.Tcs.SetException(new InvalidOperationException(
                $"Rpc error, request: {MessageLogFormatter.ToLogText(call.Request)} response: "
                    + $"{MessageLogFormatter.ToLogText(response)}"));
        }
        else
        {
            call.Tcs.SetResult(response);
        }
    }

    public override void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        var id = Id;
        base.Dispose();
        AService.RemoveChannel(id);
        var unansweredCalls = pendingCalls.Values.ToArray();
        pendingCalls.Clear();
        foreach (var call in unansweredCalls)
        {
            call.Tcs.SetException(CreateDisposedError(id));
        }
    }

    internal void Awake(AService service)
    {
        AService = service;
        LastRecvTime = LastSendTime = TimeHelper.ClientNow();
        pendingCalls.Clear();
    }

    /// <summary>Sends a message. Returns false if it is too long; the channel then drops it.</summary>
    private bool TrySend(long actorId, IMessage message)
    {
        var (opcode, stream) = MessageSerializeHelper.MessageToStream(message);
        OpcodeHelper.LogMsg(this.DomainZone(), opcode, message);
        Send(actorId, stream);
        return stream.Length <= AService.MaxMessageSize;
    }

    private static IResponse CreateCancelledResponse(IRequest request)
    {
        var type = OpcodeTypeComponent.Running.GetResponseType(request.GetType());
        var response = (IResponse)Activator.CreateInstance(type)!;
        response.Error = ErrorCore.ERR_Cancel;
        return response;
    }

    private RpcException CreateDisposedError(long id) => new(Error, $"session dispose: {id} {RemoteAddress}");

    /// <summary>A pending call: the request, and the task that its reply completes.</summary>
    public readonly record struct RpcInfo(IRequest Request, OrvTask<IResponse> Tcs);
}

public sealed class SessionAwakeSystem : AwakeSystem<Session, AService>
{
    protected override void Awake(Session self, AService service) => self.Awake(service);
}
