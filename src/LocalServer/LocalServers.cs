using System.Security.Cryptography;

namespace FleetClient.LocalServer;

/// <summary>
/// All local servers that a client needs: game server and web server, on free ports of this machine. Thread-safe.
/// </summary>
public sealed class LocalServers : IDisposable
{
    private const int KeyLength = 21;

    private readonly Store store;
    private ServerDiscoveryFile? discoveryFile;

    /// <param name="contentFolder">Folder "server" of the built content.</param>
    /// <param name="playersFile">File for accounts and player data. Null keeps them in memory only.</param>
    /// <param name="previousServers">
    /// Servers of a game that has ended. The new ones reuse their ports and key, so that its clients can reconnect.
    /// </param>
    public LocalServers(string contentFolder, string? playersFile = null, ServerAddresses? previousServers = null)
    {
        store = new Store(playersFile);
        Game = new GameServer(previousServers?.GamePort ?? 0, store);
        Web = new LocalHttpServer(previousServers is null ? 0 : new Uri(previousServers.ProxyUrl).Port);
        Game.Matches.PackageFolder = Game.FleetFights.PackageFolder = Path.Combine(contentFolder, "..", "app");
        Web.Logins.Game = Game;
        if (store.IsLocked)
        {
            // Keep players out: they would start without their saved progress, and lose anything new.
            Web.Logins.BlockingNotice = PlayerLanguage.CombineLanguages(
                $"存放进度的文件无法打开。\n请关闭其他游戏，或检查您的读写权限，然后重新启动：\n{playersFile}",
                "The file with your progress can't be opened.\n"
                + $"Close other games, or check your rights to it, then start again:\n{playersFile}");
        }

        Web.FleetFightReplays = Game.FleetFights.Replays;
        Game.FleetFights.ReplayUrl = Web.Address + LocalHttpServer.FleetFightPath;
        if (Path.GetDirectoryName(playersFile) is { } folder)
        {
            Web.Replays.Folder = Path.Combine(folder, "replays");
            Web.FleetFightReplays.Folder = Path.Combine(folder, "fleet-fights");
        }

        Game.Replays = Web.Replays;
        Web.Content.Folder = contentFolder;
        Web.OnBattleEnded = Game.Matches.OnBattleEnded = OnBattleEnded;

        // Client and server are in the same process, so a random key is enough.
        Web.Proxy.Key = previousServers?.LoginKey ?? RandomNumberGenerator.GetHexString(KeyLength);
        Launch = new LaunchSettings { ProxyUrl = Web.ProxyAddress, LoginKey = Web.Proxy.Key };
    }

    public LocalHttpServer Web { get; }

    public GameServer Game { get; }

    /// <summary>Settings with which a client connects to these servers.</summary>
    public LaunchSettings Launch { get; set; }

    /// <summary>
    /// Waits until no other game is between <see cref="FindShared"/> and <see cref="Share"/>. Otherwise, games started
    /// together would each open their own servers, of which only one can save progress.
    /// </summary>
    public static IDisposable? AcquireFolderLock(string folder) => ServerDiscoveryFile.AcquireFolderLock(folder);

    /// <summary>Returns the servers of another running game on this machine, or null if there are none.</summary>
    /// <param name="folder">Folder that was passed to <see cref="Share"/>.</param>
    public static ServerAddresses? FindShared(string folder) => ServerDiscoveryFile.Find(folder);

    /// <summary>
    /// Lets other games of the same user on this machine use these servers, unless they can't save progress.
    /// </summary>
    public void Share(string folder) => discoveryFile = store.IsLocked ? null
        : ServerDiscoveryFile.Open(folder, new ServerAddresses(Web.ProxyAddress, Web.Proxy.Key, Game.Port));

    /// <summary>
    /// Reports each battle of this process to the server, which sends the player a report and saves the replay unless the
    /// player has disabled that. Also reports stars earned in event battles.
    /// </summary>
    public void ReportBattles() => BattleNews.ReportTo(OnBattleEnded);

    public void Dispose()
    {
        (BattleRecorder.OnRecorded, BattleRecorder.OnScored) = (null, null);
        Game.Dispose();

        // Close the store last: the next game that opens it expects the web server to be stopped.
        store.Dispose();
        discoveryFile?.Dispose();
        Web.Dispose();
    }

    private void OnBattleEnded(BattleNews report)
    {
        if (report.Score is { } score)
        {
            Game.RunUnderLock(() => Game.Players.Find(report.Player)?.Push(ProtoIdDefine.EVENT_UPDATE_SCORE, score));
        }

        if (report.Battle is { } battleLog)
        {
            (battleLog.logId, battleLog.roleId) = (GameServer.CreateUniqueId(), report.Player);
            if (report.IsKept)
            {
                Web.Replays.Keep(battleLog.logId, ReplayFile.Write(battleLog));
            }

            Game.RunUnderLock(() => Mails.SendBattleReport(Game, battleLog, report.IsKept));
        }
    }
}
