using PB;

namespace FleetClient.LocalServer;

/// <summary>Saves the player's tutorial progress, and a JSON record for the lobby's scripts.</summary>
internal sealed class Guide : IGameFeature
{
    private const int LongestRecord = 64 * 1024;

    public void Join(GameServer server)
    {
        server.AtLogin(static (player, login) =>
        {
            login.guideInfo = player.Own<NoviceGuideInfo>();
            login.clientRecordData = player.Own<S2CClientRecord>().jsonData ?? "";
        });
        server.Answer<C2SNoviceGuideRecord, S2CNoviceGuideRecord>(
            ProtoIdDefine.ROLE_NOVICE_GUIDE_RECORD,
            static (player, request) =>
                new S2CNoviceGuideRecord { step = player.Own<NoviceGuideInfo>().step = request.step });
        server.Answer<C2STeachingRecord, S2CTeachingRecord>(
            ProtoIdDefine.ROLE_TEACHING_RECORD, static (player, request) =>
            {
                var seen = player.Own<NoviceGuideInfo>();
                seen.teachingId = [.. seen.teachingId.Union(request.teachingId)];
                return new S2CTeachingRecord { teachingId = seen.teachingId };
            });
        server.Answer<C2SClientRecord, S2CClientRecord>(ProtoIdDefine.ROLE_CLIENT_RECORD, static (player, request) =>
        {
            if (request.jsonData is null or { Length: > LongestRecord })
            {
                throw new RequestRejectedException("The record is too long.", ResultType.ERR_LEVEL_LOG);
            }

            var record = player.Own<S2CClientRecord>();
            record.jsonData = request.jsonData;
            return record;
        });
    }
}
