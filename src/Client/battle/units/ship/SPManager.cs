using FleetEngine;

namespace FleetClient;

/// <summary>Owns the ships of a battle. Some methods return its internal lists, not copies.</summary>
public sealed partial class SPManager : BaseManager<SPManager>
{
    private readonly List<Spaceship> ownSideShips = [];
    private readonly List<Spaceship> enemyShips = [];
    private readonly Dictionary<(int CampId, RoleTypeEnum RoleType), List<Spaceship>> shipsBySide = [];

    public BattleNetTypeEnum m_battleNetType { get; private set; } = BattleNetTypeEnum.None;

    public void Init(Transform? parent)
    {
        CreateRootGO(nameof(SPManager), parent);
        m_battleNetType = BattleRDataManager.Instance.m_battleRData?.m_battleNetType ?? BattleNetTypeEnum.None;
        BattleEvents.StateChanged.Listen(OnBattleStateChange);
        m_isInit = true;
    }

    /// <summary>Updates all ships. Called every frame, even while the battle is paused.</summary>
    public override void Update()
    {
        // The side that moves second already knows the other one's move, so in fair fights chance decides which one that is. If
        // they took turns, one side could win 70 % of the fights between equal fleets.
        var isEnemyFirst = BattlePlayerManager.Instance.TreatsSidesAlike && RandomSource.Shared.Range(0, 2) == 0;
        UpdateShips(isEnemyFirst ? enemyShips : ownSideShips);
        UpdateShips(isEnemyFirst ? ownSideShips : enemyShips);
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
        foreach (var ship in shipsBySide.Values.SelectMany(static ships => ships))
        {
            ship.Destroy();
        }

        ownSideShips.Clear();
        enemyShips.Clear();
        shipsBySide.Clear();
        DestroyRootGO();
        (m_isInit, m_battleNetType) = (false, BattleNetTypeEnum.None);
    }

    /// <summary>Updates the newest ships first. Online battles remove destroyed ships after a delay.</summary>
    private void UpdateShips(List<Spaceship> ships)
    {
        for (var i = ships.Count - 1; i >= 0; i--)
        {
            var ship = ships[i];
            ship.Update();
            if (m_battleNetType == BattleNetTypeEnum.OnLine && ship.IsInState(SpaceshipStateIdEnum.Dead)
                && ship.IsExistTWFinish())
            {
                ships.Remove(ship);
                GetSPs(ship.m_campId, ship.m_roleType)?.Remove(ship);
                ship.Destroy();
            }
        }
    }

    private void OnBattleStateChange()
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            All.ForEach(static ship => ship.StartPreCD());
        }
    }
}
