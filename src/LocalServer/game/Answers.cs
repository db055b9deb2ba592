using FleetEngine;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Message handlers of the features, by protocol id.</summary>
internal sealed class Answers
{
    private readonly Dictionary<int, Answerer> answerers = [];

    /// <summary>Returns the encoded reply, or null for no reply.</summary>
    private delegate byte[]? Answerer(GameLine? line, Player? player, ReadOnlySpan<byte> body);

    /// <summary>Adds a handler for all clients, logged in or not.</summary>
    public void AddForGuests<TRequest, TReply>(int protoId, Func<GameLine, TRequest, TReply?> answer)
        where TReply : class => answerers.Add(protoId, (line, _, body) =>
            line is null ? null : Encode(answer(line, ProtobufNetUtil.Decode<TRequest>(body))));

    /// <summary>
    /// Adds a handler for logged-in players. Requests before the login get no reply and can be repeated afterwards.
    /// </summary>
    public void Add<TRequest, TReply>(int protoId, Func<Player, TRequest, TReply?> answer)
        where TReply : class => answerers.Add(protoId, (_, player, body) =>
            player is null ? null : Encode(answer(player, ProtobufNetUtil.Decode<TRequest>(body))));

    /// <summary>
    /// Handles a message. Returns the reply with its protocol id, or null for no reply. If no feature handles the message, a
    /// logged-in player gets an error.
    /// </summary>
    public (int ProtoId, byte[] Body)? Find(GameLine? line, Player? player, int protoId, ReadOnlySpan<byte> body)
    {
        if (!answerers.TryGetValue(protoId, out var answerer))
        {
            return player is null ? null : Refuse(protoId, ResultType.ERR_LEVEL_LOG, "The local server can't do this.");
        }

        try
        {
            return answerer(line, player, body) is { } reply ? (protoId, reply) : null;
        }
        catch (Refusal refusal)
        {
            return Refuse(protoId, refusal);
        }
        catch (Exception error) when (ProtobufNetUtil.IsMalformed(error, typeof(S2CResult)))
        {
            return Refuse(protoId, ResultType.ERR_LEVEL_LOG, "The request can't be read.");
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, $"Local server, {MessageCatalogue.NameOf(protoId)}");
            return Refuse(protoId, ResultType.ERR_LEVEL_LOG, "The local server has failed.");
        }
    }

    private static byte[]? Encode<T>(T? reply) where T : class =>
        reply is null ? null : ProtobufNetUtil.Serialize(reply);

    public static (int ProtoId, byte[] Body) Refuse(int protoId, Refusal refusal) =>
        Refuse(protoId, refusal.Type, refusal.Message);

    private static (int ProtoId, byte[] Body) Refuse(int protoId, ResultType type, string message) => (
        ProtoIdDefine.COMMON_RESULT,
        ProtobufNetUtil.Serialize(new S2CResult { cmd = protoId, type = type, message = message }));
}
