using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Battle functions for tutorial scripts: pausing, highlighting and acting for the player. Ships are identified by the id of
/// their ship class. If a ship doesn't exist, methods do nothing and return zero.
/// </summary>
public sealed partial class BattleGuideManager : BaseManager<BattleGuideManager>
{
    private const int FullTimeScale = 10000;

    /// <summary>Maximum number of the player's ships in a bit mask.</summary>
    private const int MaxMaskShips = 4;

    private readonly List<int> m_hideSkillList = [];
    private UiRect? m_uiRootRect;
    private int m_battleId;
    private bool m_isStopBattleTime;

    /// <summary>True to show the command UI.</summary>
    public bool IsShowCmd { get; set; } = true;

    public void Init(Transform? parentTran)
    {
        if (!m_isInit)
        {
            m_uiRootRect = SceneObject.Find("UIRoot")?.GetComponent<UiRect>();
            m_battleId = BattleRDataManager.Instance.m_battleRData?.m_battleId ?? 0;
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            (m_uiRootRect, m_battleId, m_isStopBattleTime) = (null, 0, false);
            m_hideSkillList.Clear();
            m_isInit = false;
        }
    }

    /// <summary>Does nothing; kept as part of the script API.</summary>
    public void RegisterEvent()
    {
    }

    /// <inheritdoc cref="RegisterEvent"/>
    public void UnregisterEvent()
    {
    }

    public bool IsGuide() => CSharpCallLuaPort.Instance.IsMainGuide();

    public void StopBattle()
    {
        m_isStopBattleTime = true;
        ProcessorManager.Instance.C2SFightTimeScale(0);
        BattleCameraManager.Instance.SetIsFollowSP(false);
    }

    public void RunBattle()
    {
        m_isStopBattleTime = false;
        ProcessorManager.Instance.C2SFightTimeScale(FullTimeScale);
    }

    /// <summary>Duration of the fight in seconds, without preparation.</summary>
    public float GetBattleTime() => BattleTimeManager.Instance.GetFightingCumulativeTime();

    /// <summary>True while a finger is down. Opening a panel then would interrupt the player's gesture.</summary>
    public bool IsTouching() => Fingers.All.Count > 0;

    /// <summary>True while a finger is over the battlefield, not over the HUD.</summary>
    public bool IsTouchingBattlefield() => Fingers.All.Any(static finger => !finger.IsOverUi);

    /// <summary>Number of ships of one side that are still in the battle.</summary>
    /// <param name="lostCount">Number of ships that were destroyed or have left, including those that are still
    /// exploding.</param>
    public int CountShips(bool isOwnSide, out int lostCount)
    {
        var battleData = BattleRDataManager.Instance;
        var campId = isOwnSide ? battleData.m_ownSideCampId : battleData.m_enemyCampId;
        var aliveCount = SPManager.Instance.GetAliveCount(campId);
        lostCount = SPManager.Instance.GetSPCount(campId) - aliveCount;
        return aliveCount;
    }

    /// <summary>True while all remaining ships of the player retreat.</summary>
    public bool IsFleetLeaving() => SPManager.Instance.GetSPs(
        BattleRDataManager.Instance.m_ownSideCampId, RoleTypeEnum.MainViewRole) is { } ships
        && ships.Exists(static ship => ship.IsInState(SpaceshipStateIdEnum.Retreating))
        && ships.TrueForAll(static ship => !ship.IsExist() || ship.IsInState(SpaceshipStateIdEnum.Retreating));

    /// <summary>True if this enemy can be attacked, but none of the player's ships does it.</summary>
    public bool IsIgnored(int shipId) => FindEnemyShip(shipId) is { } enemy && enemy.IsInNormalState()
        && !OwnSideShips.Exists(ship => ship.GetTargetSP() == enemy);

    /// <summary>Number of ships that fly to a position or along a path that the player has chosen.</summary>
    public int CountSentShips() => OwnSideShips.Count(static ship => ship.IsFollowingOrder());

    public bool IsStop() => BattleTimeManager.Instance.IsStopTime();

    /// <summary>True while a tutorial has paused the battle. Nothing else may resume it then.</summary>
    public bool IsStopBattleTime() => m_isStopBattleTime;

    public bool IsBattleId(int battleId) => battleId == m_battleId;

    public bool IsInBattle() => BattleRDataManager.Instance.IsInit;

    public bool IsInState(int state) => BattleManager.Instance.IsInState((BattleManagerStateIdEnum)state);

    /// <summary>True if the player's ship at this position (from 1) is selected or destroyed.</summary>
    public bool IsSelectGuideComplet(int posId) => OwnSideShips.ElementAtOrDefault(posId - 1) is { } ship
        && (ship.IsInState(SpaceshipStateIdEnum.Dead) || SPSelectManager.Instance.IsSelected(ship.EntityId));

    /// <summary>Selects only this ship, and shows its own device buttons even if it was selected already.</summary>
    public void AutoSelectPlayerSp(int shipId) =>
        With(FindOwnShip(shipId), static ship => SPSelectManager.Instance.SetSelectedSPs([ship.EntityId]));

    /// <summary>Makes the selected ships attack this enemy.</summary>
    public void AutoSelectEnemySp(int shipId) => With(FindEnemyShip(shipId), SPSelectManager.Instance.SetSPTarget);

    public void ClearPlayerSelectSP() => SPSelectManager.Instance.UnSelectedAllSP();

    /// <summary>Selects exactly those of the player's ships whose bit is set.</summary>
    public void SetSelectedSPs(int shipMask) => SPSelectManager.Instance.SetSelectedSPs(
        [.. OwnSideShips.Take(MaxMaskShips).Where((_, index) => (shipMask & (1 << index)) != 0)
            .Select(static ship => ship.EntityId)]);

    /// <summary>Shows the weapon range of a ship.</summary>
    public void SpaceshipShootDistanceTween(int shipId) =>
        With(FindOwnShip(shipId), static ship => ship.PlayNormalDevicePlaceEffect());

    public void SpaceshipMovePos(Vector3 pos) => ForEachSelected(ship => ship.SetMovePos(pos));

    public Vector3 SpaceshipWorldPosition(int shipId) => FindOwnShip(shipId)?.Position ?? default;

    public void PlayerEscape() => SPManager.Instance.Retreat(BattleRDataManager.Instance.m_ownSideCampId);

    public bool IsHaveSp(int radarShipId, int searchedShipId) =>
        FindEnemyShip(radarShipId)?.IsRadarHaveSpId(searchedShipId) ?? false;

    /// <summary>Ship class id of the enemy boss; 0 if there is none.</summary>
    public int GetEnemyLeaderId() => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)
        ?.Find(static ship => ship.SpaceshipRData.m_isBoos)?.SpaceshipRData.m_spaceShipId ?? 0;

    private static List<Spaceship> OwnSideShips =>
        SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? [];

    private static Spaceship? FindOwnShip(int shipId) =>
        SPManager.Instance.GetSP(BattleRDataManager.Instance.m_ownSideCampId, shipId);

    private static Spaceship? FindEnemyShip(int shipId) =>
        SPManager.Instance.GetSP(BattleRDataManager.Instance.m_enemyCampId, shipId);

    private static void With(Spaceship? ship, Action<Spaceship> action)
    {
        if (ship is not null)
        {
            action(ship);
        }
    }

    private static void ForEachSelected(Action<Spaceship> action) =>
        SPSelectManager.Instance.GetSelectedSPs().ToList().ForEach(action);
}
