using FleetClient.LocalServer;
using FleetEngine;
using PB;

namespace FleetClient.Game;

/// <summary>
/// Takes a new player to a battle, fought or recorded, without a click: the account logs in by itself, and finds itself
/// in the middle of the one, or is shown the other once the lobby is there. The arena is for the player who has logged
/// in last.
/// </summary>
/// <param name="isForArena">In the place of a battle.</param>
internal sealed class StraightIn(int? battleId, string? recording, bool isForArena)
{
    private const string Account = "tester";
    private const int ArenaBattle = 10010;

    private string? address;
    private bool isEntering;
    private bool isDone;

    /// <summary>A player of its own, who has what new players have.</summary>
    public Folders GiveFolders(Folders usual)
    {
        if (isForArena)
        {
            return usual;
        }

        var folder = Path.Combine(usual.Cache, "battle");
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }

        return Folders.Below(folder) with { Package = usual.Package };
    }

    public void Prepare(LocalServices local)
    {
        local.Game.ResumedBattle = battleId;
        local.Game.Matches.AwaitsPlayers = isForArena;
        if (recording is not null)
        {
            // The way of all recordings, so that a damaged one ends as it would for a player.
            local.Web.Replays.Keep(1, File.ReadAllBytes(recording));
            address = local.Web.Address + "/replay/1.log";
        }
    }

    public void Begin(EngineHost engine)
    {
        if (!isForArena || string.IsNullOrEmpty(PlayerPrefsUtil.GetString(PPDefine.PP_LastLoginAccount)))
        {
            var account = isForArena ? $"{Account}{Random.Shared.Next(1000, 10_000)}" : Account;
            PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginAccount, account);
            PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginPassword, account);
        }

        engine.AddSystem(FramePhase.EndOfFrame, Step);
    }

    private void Step()
    {
        if (!isEntering && LoginManager.m_isLogined && LoginCtrl.Instance is { } login)
        {
            isEntering = true;
            login.EnterLobby();
        }
        else if (isEntering && !isDone && CSharpCallLuaPort.Instance.IsCurScenePrepaired())
        {
            isDone = true;
            if (address is not null)
            {
                BattleLoadManager.Instance.PlayFightLog(address);
            }
            else if (isForArena)
            {
                LookForRival();
            }
        }
    }

    /// <summary>Fights whoever is found first.</summary>
    private static void LookForRival()
    {
        var network = NetworkManager.Instance;
        network.Hear<S2COnlineArenaMatchResult>(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT, Ask);
        network.SendMessage(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch());

        void Ask(S2COnlineArenaMatchResult rival)
        {
            network.Hear<S2COnlineArenaMatchResult>(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT, Ask, isAdd: false);
            network.Hear<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, Enter);
            network.SendMessage(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = ArenaBattle });
        }

        void Enter(S2CFightEnter fight)
        {
            network.Hear<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, Enter, isAdd: false);
            BattleLoadManager.Instance.LoadBattle(fight.roomId);
        }
    }
}
