using PB;

namespace FleetClient;

/// <summary>
/// Participants of a battle. Decides whose ships this client controls: its own, and if it is the master also those of the
/// computer and of disconnected players.
/// </summary>
public sealed class BattlePlayerManager : BaseManager<BattlePlayerManager>
{
    private readonly Dictionary<long, BattlePlayer> players = [];

    public bool IsMaster { get; private set; }

    /// <summary>True if this client only calculates the battle for others and controls no ships.</summary>
    public bool IsReferee { get; set; }

    /// <summary>
    /// True while this program alone decides a fight between fleets on a map, in which nobody gives orders. No side may then
    /// have an advantage because the battle is simulated from its point of view.
    /// </summary>
    public bool TreatsSidesAlike { get; set; }

    public void Init()
    {
        if (m_isInit || BattleRDataManager.Instance.GetS2CFightEnter() is not { } message)
        {
            return;
        }

        foreach (var player in message.player)
        {
            players.TryAdd(player.@base?.roleId ?? 0, new BattlePlayer(player));
        }

        // Offline there is no other client to control the computer's ships.
        IsMaster = message.nettingMode == (int)BattleNetTypeEnum.OffLine;
        UpdateMasterData(message.master);
        m_isInit = true;
    }

    /// <summary>Updates which client is the master and which players are disconnected.</summary>
    public void UpdateMasterData(Master? master)
    {
        var battleData = BattleRDataManager.Instance;
        if (master is null)
        {
            if (!battleData.IsLOGMode)
            {
                Logger.LogErrorUnlimited("BattlePlayer Master : master == null");
            }

            return;
        }

        IsMaster = battleData.IsMainViwe(master.masterId);
        var isAlone = !IsMaster && IsLessThanTwoRealPlayer();
        if (isAlone)
        {
            Logger.LogErrorUnlimited(
                $"Master error : masterId({master.masterId}) : "
                + $"offlineId({string.Concat(master.offlineId.Select(static id => $"{id},"))}) : ({isAlone})");
            IsMaster = true;
        }

        foreach (var (roleId, player) in players)
        {
            player.IsOffline = isAlone ? !battleData.IsMainViwe(roleId) : master.offlineId.Contains(roleId);
        }
    }

    /// <summary>True if this client controls a player's ships.</summary>
    /// <param name="isShowLog">Unused.</param>
    public bool IsTrustLocal(long roleId, bool isShowLog = false) => !IsReferee
        && (BattleRDataManager.Instance.IsMainViwe(roleId)
            || (IsMaster && GetBattlePlayer(roleId) is not { IsOffline: false }));

    public BattlePlayer? GetBattlePlayer(long roleId) => players.GetValueOrDefault(roleId);

    public int GetBattlePlayerCount(int campId) =>
        players.Values.Count(player => player.GetCampId() == campId);

    /// <summary>
    /// True if an opponent or ally has left an online battle. Always false in replays; the computer is ignored.
    /// </summary>
    /// <param name="isOpponent">False to check this client's own player, who may have been disconnected for too long.</param>
    public bool HasPlayerLeft(bool isOpponent = true) => BattleRDataManager.Instance is
        {
            IsLOGMode: false, m_battleRData.m_battleNetType: BattleNetTypeEnum.OnLine,
        } battleData
        && players.Any(player => player.Key > 0 && battleData.IsMainViwe(player.Key) != isOpponent && player.Value.IsOffline);

    /// <summary>True if there are fewer than two human players. The computer has no player id.</summary>
    public bool IsLessThanTwoRealPlayer() => players.Keys.Count(static roleId => roleId > 0) < 2;

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        foreach (var player in players.Values)
        {
            player.Destroy();
        }

        players.Clear();
        (m_isInit, IsMaster) = (false, false);
    }
}
