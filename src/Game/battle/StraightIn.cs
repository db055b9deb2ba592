using FleetClient.LocalServer;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Takes a new player to a battle, fought or recorded, without a click: the account logs in by itself, and finds itself in
/// the middle of the one, or is shown the other once the lobby is there.
/// </summary>
internal sealed class StraightIn(int? battleId, string? recording)
{
    private const string Account = "tester";

    private string? address;
    private bool isEntering;

    /// <summary>A player of its own, who has what new players have.</summary>
    public static Folders GiveFolders(Folders usual)
    {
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
        if (recording is not null)
        {
            // The way of all recordings, so that a damaged one ends as it would for a player.
            local.Web.Replays.Keep(1, File.ReadAllBytes(recording));
            address = local.Web.Address + "/replay/1.log";
        }
    }

    public void Begin(EngineHost engine)
    {
        PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginAccount, Account);
        PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginPassword, Account);
        engine.AddSystem(FramePhase.EndOfFrame, Step);
    }

    private void Step()
    {
        if (!isEntering && LoginManager.m_isLogined && LoginCtrl.Instance is { } login)
        {
            isEntering = true;
            login.EnterLobby();
        }
        else if (isEntering && address is { } record && CSharpCallLuaPort.Instance.IsCurScenePrepaired())
        {
            address = null;
            BattleLoadManager.Instance.PlayFightLog(record);
        }
    }
}
