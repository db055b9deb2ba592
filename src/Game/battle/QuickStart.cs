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

    private string? replayUrl;
    private bool isEnteringLobby;
    private bool isDone;

    public static bool IsRequested(GameOptions options) =>
        options.Battle is not null || options.ReplayBytes is not null || options.Arena || options.Map is not null;

    /// <summary>
    /// Locks a folder, so that battles and maps that are open at the same time don't share files. Null for the arena, which
    /// uses the normal folders.
    /// </summary>
    public PlayerFolder? LockFolder(Folders defaultFolders) => options.Arena ? null
        : new PlayerFolder(
            Folders.CreateSubfolders(Path.Combine(defaultFolders.Cache, "battles")) with { Package = defaultFolders.Package });

    /// <summary>
    /// Returns empty folders for a new player, within the locked folder. The arena uses the normal folders.
    /// </summary>
    public Folders GetFolders(Folders defaultFolders)
    {
        if (options.Arena)
        {
            return defaultFolders;
        }

        var folder = Path.Combine(defaultFolders.Cache, "battle");
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }

        return Folders.CreateSubfolders(folder) with { Package = defaultFolders.Package };
    }

    public void Prepare(LocalServers localServices)
    {
        localServices.Game.ResumedBattleId = options.Battle;
        localServices.Game.Matches.AwaitsPlayers = options.Arena;
        if (options.ReplayBytes is { } replayBytes)
        {
            // Provide the file at the same address as all replays.
            localServices.Web.Replays.Keep(1, replayBytes);
            replayUrl = localServices.Web.Address + "/replay/1.log";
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

        engine.AddSystem(FramePhase.EndOfFrame, Update);
    }

    private void Update()
    {
        if (!isEnteringLobby && LoginManager.m_isLogined && LoginCtrl.Instance is { } loginController)
        {
            isEnteringLobby = true;
            loginController.EnterLobby();
        }
        else if (isEnteringLobby && !isDone && CSharpCallLuaPort.Instance.IsCurScenePrepaired())
        {
            isDone = true;
            if (replayUrl is not null)
            {
                BattleLoadManager.Instance.PlayFightLog(replayUrl);
            }
            else if (options.Arena)
            {
                LobbyNavigation.OpenArenaSearch();
            }
            else if (options.Map is { } mapName)
            {
                LobbyNavigation.OpenMap(mapName);
            }
        }
    }
}
