using FleetEngine;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Message handlers of the features, by protocol id.</summary>
internal sealed class RequestHandlers
{
    private readonly Dictionary<int, (string FeatureName, RequestHandler Handle)> handlers = [];

    /// <summary>Returns the encoded reply, or null for no reply.</summary>
    private delegate byte[]? RequestHandler(ClientConnection? connection, Player? player, ReadOnlySpan<byte> body);

    /// <summary>Name of the feature that is adding its handlers.</summary>
    public string FeatureName { get; set; } = "";

    /// <summary>Adds a handler for all clients, logged in or not.</summary>
    public void AddForEveryone<TRequest, TReply>(int protoId, Func<ClientConnection, TRequest, TReply?> handler)
        where TReply : class => Add(protoId, (connection, _, body) =>
            connection is null ? null : Encode(handler(connection, ProtobufNetUtil.Decode<TRequest>(body))));

    /// <summary>
    /// Adds a handler for logged-in players. Requests before the login get no reply and can be repeated afterwards.
    /// </summary>
    public void Add<TRequest, TReply>(int protoId, Func<Player, TRequest, TReply?> handler)
        where TReply : class => Add(protoId, (_, player, body) =>
            player is null ? null : Encode(handler(player, ProtobufNetUtil.Decode<TRequest>(body))));

    /// <summary>
    /// Handles a message. Returns the reply with its protocol id, or null for no reply. If no feature handles the message, a
    /// logged-in player gets an error.
    /// </summary>
    public (int ProtoId, byte[] Body)? HandleMessage(
        ClientConnection? connection, Player? player, int protoId, ReadOnlySpan<byte> body)
    {
        if (!handlers.TryGetValue(protoId, out var handler))
        {
            return player is null ? null : CreateErrorReply(protoId, ResultType.ERR_LEVEL_LOG, "The local server can't do this.");
        }

        try
        {
            return handler.Handle(connection, player, body) is { } reply ? (protoId, reply) : null;
        }
        catch (RequestRejectedException rejection)
        {
            return CreateErrorReply(protoId, rejection);
        }
        catch (Exception error) when (ProtobufNetUtil.IsMalformed(error, typeof(S2CResult)))
        {
            return CreateErrorReply(protoId, ResultType.ERR_LEVEL_LOG, "The request can't be read.");
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, $"Local server, {MessageCatalogue.GetMessageName(protoId)}");
            return CreateErrorReply(protoId, ResultType.ERR_LEVEL_LOG, "The local server has failed.");
        }
    }

    private void Add(int protoId, RequestHandler handler)
    {
        if (!handlers.TryAdd(protoId, (FeatureName, handler)))
        {
            throw new InvalidOperationException($"{handlers[protoId].FeatureName} and {FeatureName} both handle "
                + $"{MessageCatalogue.GetMessageName(protoId)}, but each message can have only one handler.");
        }
    }

    private static byte[]? Encode<T>(T? reply) where T : class =>
        reply is null ? null : ProtobufNetUtil.Serialize(reply);

    public static (int ProtoId, byte[] Body) CreateErrorReply(int protoId, RequestRejectedException rejection) =>
        CreateErrorReply(protoId, rejection.Type, rejection.Message);

    private static (int ProtoId, byte[] Body) CreateErrorReply(int protoId, ResultType type, string message) => (
        ProtoIdDefine.COMMON_RESULT,
        ProtobufNetUtil.Serialize(new S2CResult { cmd = protoId, type = type, message = message }));
}
