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
    public static bool HasMap(string where) =>
        BigMaps.ContainsKey(where) || (int.TryParse(where, out var id) && MapTables.Dungeon(id) is not null);

    /// <summary>Opens the arena and starts looking for an opponent.</summary>
    public static void LookForRival() => UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Arena, [true]);

    public static void OpenMap(string where)
    {
        if (BigMaps.TryGetValue(where, out var place))
        {
            UIManagerCS.Instance.OpenLua((int)place, []);
        }
        else
        {
            Explore(where);
        }
    }

    /// <summary>Starts a run through a dungeon with a team of one player.</summary>
    private static void Explore(string dungeonId)
    {
        Ask(ProtoIdDefine.TEAM_CREATE,
            new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = { dungeonId } },
            ProtoIdDefine.TEAM_CREATE, static (S2CTeamCreate _) => Begin());

        static void Begin() => Ask(
            ProtoIdDefine.TEAM_BEGIN_MATCH, new C2STeamBeginMatch(), ProtoIdDefine.DUNGEON_BEGIN_EXPLORER,
            static (S2CBeginExplorer run) => NetworkManager.Instance.SendMessage(
                ProtoIdDefine.DUNGEON_ENTER, new C2SDungeonEnter { dungeonId = run.dungeon!.id }));
    }

    /// <summary>Sends a request and calls back with the first reply.</summary>
    private static void Ask<TRequest, TAnswer>(int protoId, TRequest request, int answerId, Action<TAnswer> goOn)
        where TAnswer : class
    {
        NetworkManager.Instance.Listen<TAnswer>(answerId, Answer);
        NetworkManager.Instance.SendMessage(protoId, request);

        void Answer(TAnswer message)
        {
            NetworkManager.Instance.Listen<TAnswer>(answerId, Answer, isAdd: false);
            goOn(message);
        }
    }
}
