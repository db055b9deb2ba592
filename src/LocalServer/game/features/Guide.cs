/*
 * Keeps two pieces of player data, the tutorial progress and the client's JSON record, which the
 * login handler copies into the login reply and the request handlers change in place.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>Saves the player's tutorial progress, and a JSON record for the lobby's scripts.</summary>
internal sealed class Guide : IGameFeature
{
    private const int MaxRecordLength = 64 * 1024;

    public void RegisterHandlers(GameServer server)
    {
        server.AddLoginHandler(static (player, login) =>
        {
            login.guideInfo = player.GetData<NoviceGuideInfo>();
            login.clientRecordData = player.GetData<S2CClientRecord>().jsonData ?? "";
        });
        // The step is overwritten without a comparison, so a lower one also replaces the stored
        // one.
        server.HandleRequest<C2SNoviceGuideRecord, S2CNoviceGuideRecord>(
            ProtoIdDefine.ROLE_NOVICE_GUIDE_RECORD,
            static (player, request) =>
                new S2CNoviceGuideRecord { step = player.GetData<NoviceGuideInfo>().step = request.step });
        server.HandleRequest<C2STeachingRecord, S2CTeachingRecord>(
            ProtoIdDefine.ROLE_TEACHING_RECORD, static (player, request) =>
            {
                var progress = player.GetData<NoviceGuideInfo>();
                // Merges instead of replacing: with 1 and 2 stored, a request with 2 and 3 leaves
                // 1, 2, 3.
                progress.teachingId = [.. progress.teachingId.Union(request.teachingId)];
                return new S2CTeachingRecord { teachingId = progress.teachingId };
            });
        server.HandleRequest<C2SClientRecord, S2CClientRecord>(ProtoIdDefine.ROLE_CLIENT_RECORD, static (player, request) =>
        {
            // The limit counts characters, not bytes: 65536 pass, 65537 don't. A null record is
            // refused too, so the stored one stays.
            if (request.jsonData is null or { Length: > MaxRecordLength })
            {
                throw new RequestRejectedException("The record is too long.", ResultType.ERR_LEVEL_LOG);
            }

            var record = player.GetData<S2CClientRecord>();
            record.jsonData = request.jsonData;
            return record;
        });
    }
}
