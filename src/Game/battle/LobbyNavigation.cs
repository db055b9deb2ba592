using FleetClient.LocalServer;
using PB;

namespace FleetClient.Game;

/// <summary>Opens the arena or a map from the lobby, including the necessary requests to the server.</summary>
internal static class LobbyNavigation
{
    /// <summary>Lua panels of the big maps by option name.</summary>
    public static IReadOnlyDictionary<string, PanelIdEnum> BigMaps { get; } = new Dictionary<string, PanelIdEnum>
    {
        ["gve"] = PanelIdEnum.LegionEntraceMain, ["gvg"] = PanelIdEnum.LegionEntranceGVGMain,
        ["reprisal"] = PanelIdEnum.ReprisalMap,
    };

    /// <summary>True if a big map or dungeon with this name or id exists.</summary>
    public static bool HasMap(string mapName) =>
        BigMaps.ContainsKey(mapName) || (int.TryParse(mapName, out var id) && MapTables.Dungeon(id) is not null);

    /// <summary>Opens the arena and starts looking for an opponent.</summary>
    public static void OpenArenaSearch() => UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Arena, [true]);

    public static void OpenMap(string mapName)
    {
        if (BigMaps.TryGetValue(mapName, out var panelId))
        {
            UIManagerCS.Instance.OpenLua((int)panelId, []);
        }
        else
        {
            StartDungeon(mapName);
        }
    }

    /// <summary>Starts a run through a dungeon with a team of one player.</summary>
    private static void StartDungeon(string dungeonId)
    {
        SendRequest(ProtoIdDefine.TEAM_CREATE,
            new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = { dungeonId } },
            ProtoIdDefine.TEAM_CREATE, static (S2CTeamCreate _) => BeginMatch());

        static void BeginMatch() => SendRequest(
            ProtoIdDefine.TEAM_BEGIN_MATCH, new C2STeamBeginMatch(), ProtoIdDefine.DUNGEON_BEGIN_EXPLORER,
            static (S2CBeginExplorer reply) => NetworkManager.Instance.SendMessage(
                ProtoIdDefine.DUNGEON_ENTER, new C2SDungeonEnter { dungeonId = reply.dungeon!.id }));
    }

    /// <summary>Sends a request and calls back with the first reply.</summary>
    private static void SendRequest<TRequest, TAnswer>(int protoId, TRequest request, int replyId, Action<TAnswer> onReply)
        where TAnswer : class
    {
        NetworkManager.Instance.Listen<TAnswer>(replyId, OnReply);
        NetworkManager.Instance.SendMessage(protoId, request);

        void OnReply(TAnswer message)
        {
            NetworkManager.Instance.Listen<TAnswer>(replyId, OnReply, isAdd: false);
            onReply(message);
        }
    }
}
