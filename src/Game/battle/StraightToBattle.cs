using FleetClient.LocalServer;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Takes a new player into one battle, without a click: the account logs in by itself, and the server says that it is in
/// the middle of that battle.
/// </summary>
internal sealed class StraightToBattle(int battleId)
{
    private const string Account = "tester";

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

    public void Prepare(LocalServices local) => local.Game.ResumedBattle = battleId;

    public void Begin(EngineHost engine)
    {
        PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginAccount, Account);
        PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginPassword, Account);
        var isEntering = false;
        engine.AddSystem(FramePhase.EndOfFrame, () =>
        {
            if (!isEntering && LoginManager.m_isLogined && LoginCtrl.Instance is { } login)
            {
                isEntering = true;
                login.EnterLobby();
            }
        });
    }
}
