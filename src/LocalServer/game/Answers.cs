using FleetEngine;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Which feature answers which message, and how.</summary>
internal sealed class Answers
{
    private readonly Dictionary<int, Answerer> answerers = [];

    /// <summary>The encoded reply; null when there is none.</summary>
    private delegate byte[]? Answerer(GameLine? line, Player? player, ReadOnlySpan<byte> body);

    /// <summary>For everybody who has a connection.</summary>
    public void AddForGuests<TRequest, TReply>(int protoId, Func<GameLine, TRequest, TReply?> answer)
        where TReply : class => answerers.Add(protoId, (line, _, body) =>
            line is null ? null : Encode(answer(line, ProtobufNetUtil.Decode<TRequest>(body))));

    /// <summary>For players only: anybody else is not answered, and may ask again after the login.</summary>
    public void Add<TRequest, TReply>(int protoId, Func<Player, TRequest, TReply?> answer)
        where TReply : class => answerers.Add(protoId, (_, player, body) =>
            player is null ? null : Encode(answer(player, ProtobufNetUtil.Decode<TRequest>(body))));

    /// <summary>The reply with its protocol id, or null. Without a feature a player is told so.</summary>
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
