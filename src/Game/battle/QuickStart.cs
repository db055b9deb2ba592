using FleetClient.LocalServer;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Skips the login and lobby: logs in a new test account automatically, then opens the battle, replay or map that the
/// options ask for. For the arena, the last used account is taken.
/// </summary>
internal sealed class QuickStart(GameOptions options)
{
    private const string Account = "tester";

    private string? address;
    private bool isEntering;
    private bool isDone;

    public static bool IsAsked(GameOptions options) =>
        options.Battle is not null || options.Replay is not null || options.Arena || options.Map is not null;

    /// <summary>
    /// Locks a folder, so that battles and maps that are open at the same time don't share files. Null for the arena, which
    /// uses the normal folders.
    /// </summary>
    public PlayerFolder? LockFolder(Folders usual) => options.Arena ? null
        : new PlayerFolder(Folders.Below(Path.Combine(usual.Cache, "battles")) with { Package = usual.Package });

    /// <summary>
    /// Returns empty folders for a new player, within the locked folder. The arena uses the normal folders.
    /// </summary>
    public Folders GiveFolders(Folders usual)
    {
        if (options.Arena)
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
        local.Game.ResumedBattle = options.Battle;
        local.Game.Matches.AwaitsPlayers = options.Arena;
        if (options.Replay is { } recording)
        {
            // Provide the file at the same address as all replays.
            local.Web.Replays.Keep(1, recording);
            address = local.Web.Address + "/replay/1.log";
        }
    }

    public void Begin(EngineHost engine)
    {
        if (!options.Arena || string.IsNullOrEmpty(PlayerPrefsUtil.GetString(PPDefine.PP_LastLoginAccount)))
        {
            var account = options.Arena ? $"{Account}{Random.Shared.Next(1000, 10_000)}" : Account;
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
            else if (options.Arena)
            {
                LobbyNavigation.LookForRival();
            }
            else if (options.Map is { } map)
            {
                LobbyNavigation.OpenMap(map);
            }
        }
    }
}
