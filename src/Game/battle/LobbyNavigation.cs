using FleetClient.LocalServer;
using PB;

namespace FleetClient.Game;

/// <summary>The ways out of the lobby that take some talk with the server.</summary>
internal static class LobbyNavigation
{
    /// <summary>The places of the scripts that show one.</summary>
    public static IReadOnlyDictionary<string, PanelIdEnum> BigMaps { get; } = new Dictionary<string, PanelIdEnum>
    {
        ["gve"] = PanelIdEnum.LegionEntraceMain, ["gvg"] = PanelIdEnum.LegionEntranceGVGMain,
        ["reprisal"] = PanelIdEnum.ReprisalMap,
    };

    /// <summary>Whether there is such a dungeon or big map.</summary>
    public static bool HasMap(string where) =>
        BigMaps.ContainsKey(where) || (int.TryParse(where, out var id) && MapTables.Dungeon(id) is not null);

    /// <summary>Fights whoever is found first. The arena shows that it is looking.</summary>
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

    /// <summary>Begins a run through a dungeon, alone.</summary>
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

    /// <summary>Goes on with the first answer.</summary>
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
