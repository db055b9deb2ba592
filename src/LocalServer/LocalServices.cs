using System.Security.Cryptography;

namespace FleetClient.LocalServer;

/// <summary>All that a client talks to, on free ports of this machine. Any thread.</summary>
public sealed class LocalServices : IDisposable
{
    private const int KeyLength = 21;

    private readonly Store store;
    private ServerDiscoveryFile? discoveryFile;

    /// <param name="contentFolder">The folder "server" of the built content.</param>
    /// <param name="playersFile">Keeps accounts and what they own; without one they end with the program.</param>
    /// <param name="former">Servers that have ended, whose clients are to find these in their place.</param>
    public LocalServices(string contentFolder, string? playersFile = null, SharedServers? former = null)
    {
        store = new Store(playersFile);
        Game = new GameServer(former?.GamePort ?? 0, store);
        Web = new LocalWeb(former is null ? 0 : new Uri(former.ProxyUrl).Port);
        Game.Matches.Package = Game.FleetFights.Package = Path.Combine(contentFolder, "..", "app");
        Web.Logins.Game = Game;
        if (store.IsLocked)
        {
            // Whoever played now would find nothing of what he has, and lose the rest.
            Web.Logins.HoldNotice = PlayersLanguage.Both(
                $"存放进度的文件无法打开。\n请关闭其他游戏，或检查您的读写权限，然后重新启动：\n{playersFile}",
                "The file with your progress can't be opened.\n"
                + $"Close other games, or check your rights to it, then start again:\n{playersFile}");
        }

        Web.FleetFights = Game.FleetFights.Records;
        Game.FleetFights.RecordSite = Web.Address + LocalWeb.FleetFightPath;
        if (Path.GetDirectoryName(playersFile) is { } folder)
        {
            Web.Replays.Folder = Path.Combine(folder, "replays");
            Web.FleetFights.Folder = Path.Combine(folder, "fleet-fights");
        }

        Game.Replays = Web.Replays;
        Web.Content.Folder = contentFolder;
        Web.HearOfBattle = Game.Matches.HearOfBattle = Hear;

        // Both ends are in this process, so the key need not be known to anybody else.
        Web.Proxy.Key = former?.LoginKey ?? RandomNumberGenerator.GetHexString(KeyLength);
        Launch = new LaunchSettings { ProxyUrl = Web.ProxyAddress, LoginKey = Web.Proxy.Key };
    }

    public LocalWeb Web { get; }

    public GameServer Game { get; }

    /// <summary>Leads a client here.</summary>
    public LaunchSettings Launch { get; set; }

    /// <summary>
    /// Games that start together have to take turns from <see cref="FindShared"/> to <see cref="Share"/>, or each would
    /// play on servers of its own, and only one of those can keep what is played.
    /// </summary>
    public static IDisposable? WaitForTurn(string folder) => ServerDiscoveryFile.WaitForTurn(folder);

    /// <summary>Where further games on this machine find the servers of one that runs; none when there is none.</summary>
    /// <param name="folder">The one that <see cref="Share"/> was called with.</param>
    public static SharedServers? FindShared(string folder) => ServerDiscoveryFile.Find(folder);

    /// <summary>Lets further games of the same user on this machine play here.</summary>
    public void Share(string folder) => discoveryFile =
        ServerDiscoveryFile.Open(folder, new SharedServers(Web.ProxyAddress, Web.Proxy.Key, Game.Port));

    /// <summary>
    /// Sends the client in this process a report of each battle, and keeps its record unless the player wants none. In
    /// battles of events it tells the stars.
    /// </summary>
    public void RecordBattles() => BattleNews.GoTo(Hear);

    public void Dispose()
    {
        (BattleRecorder.Keeper, BattleRecorder.Scorer) = (null, null);
        Game.Dispose();

        // The next one who opens them needs the players and waits for the web to end.
        store.Dispose();
        discoveryFile?.Dispose();
        Web.Dispose();
    }

    private void Hear(BattleNews news)
    {
        if (news.Score is { } score)
        {
            Game.Do(() => Game.Players.Find(news.Player)?.Push(ProtoIdDefine.EVENT_UPDATE_SCORE, score));
        }

        if (news.Battle is { } battle)
        {
            (battle.logId, battle.roleId) = (GameServer.NewNumber(), news.Player);
            if (news.IsKept)
            {
                Web.Replays.Keep(battle.logId, RecordFile.Write(battle));
            }

            Game.Do(() => Mails.Report(Game, battle, news.IsKept));
        }
    }
}
