using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Battle functions for tutorial scripts: pausing, highlighting and acting for the player. Ships are identified by the id of
/// their ship class. If a ship doesn't exist, methods do nothing and return zero.
/// </summary>
public sealed partial class BattleGuideManager : BaseManager<BattleGuideManager>
{
    private const int FullScale = 10000;

    /// <summary>Maximum number of the player's ships in a bit mask.</summary>
    private const int MaskBits = 4;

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
        ProcessorManager.Instance.C2SFightTimeScale(FullScale);
    }

    /// <summary>Duration of the fight in seconds, without preparation.</summary>
    public float GetBattleTime() => BattleTimeManager.Instance.GetFightingCumulativeTime();

    /// <summary>True while a finger is down. Opening a panel then would interrupt the player's gesture.</summary>
    public bool IsTouching() => Fingers.All.Count > 0;

    /// <summary>Number of ships of one side that are still in the battle.</summary>
    /// <param name="lost">Number of ships that were destroyed or have left, including those that are still exploding.</param>
    public int CountShips(bool isOwnSide, out int lost)
    {
        var records = BattleRDataManager.Instance;
        var campId = isOwnSide ? records.m_ownSideCampId : records.m_enemyCampId;
        var left = SPManager.Instance.GetAliveCount(campId);
        lost = SPManager.Instance.GetSPCount(campId) - left;
        return left;
    }

    /// <summary>True while all remaining ships of the player retreat.</summary>
    public bool IsFleetLeaving() => SPManager.Instance.GetSPs(
        BattleRDataManager.Instance.m_ownSideCampId, RoleTypeEnum.MainViewRole) is { } ships
        && ships.Exists(static ship => ship.IsInState(SpaceshipStateIdEnum.Retreating))
        && ships.TrueForAll(static ship => !ship.IsExist() || ship.IsInState(SpaceshipStateIdEnum.Retreating));

    public bool IsStop() => BattleTimeManager.Instance.IsStopTime();

    /// <summary>True while a tutorial has paused the battle. Nothing else may resume it then.</summary>
    public bool IsStopBattleTime() => m_isStopBattleTime;

    public bool IsBattleId(int battleId) => battleId == m_battleId;

    public bool IsInBattle() => BattleRDataManager.Instance.IsInit;

    public bool IsInState(int state) => BattleManager.Instance.IsInState((BattleManagerStateIdEnum)state);

    /// <summary>True if the player's ship at this position (from 1) is selected or destroyed.</summary>
    public bool IsSelectGuideComplet(int posId) => OwnSideShips.ElementAtOrDefault(posId - 1) is { } ship
        && (ship.IsInState(SpaceshipStateIdEnum.Dead) || SPSelectManager.Instance.IsSelected(ship.EntityId));

    public void AutoSelectPlayerSp(int shipId) =>
        With(FindOwn(shipId), static ship => SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId));

    /// <summary>Makes the selected ships attack this enemy.</summary>
    public void AutoSelectEnemySp(int shipId) => With(FindEnemy(shipId), SPSelectManager.Instance.SetSPTarget);

    public void ClearPlayerSelectSP() => SPSelectManager.Instance.UnSelectedAllSP();

    /// <summary>Selects exactly those of the player's ships whose bit is set.</summary>
    public void SetSelectedSPs(int bitNum) => SPSelectManager.Instance.SetSelectedSPs(
        [.. OwnSideShips.Take(MaskBits).Where((_, place) => (bitNum & (1 << place)) != 0)
            .Select(static ship => ship.EntityId)]);

    /// <summary>Shows the weapon range of a ship.</summary>
    public void SpaceshipShootDistanceTween(int shipId) =>
        With(FindOwn(shipId), static ship => ship.PlayNormalDevicePlaceEffect());

    public void SpaceshipMovePos(Vector3 pos) => ForSelected(ship => ship.SetMovePos(pos));

    public Vector3 SpaceshipWorldPosition(int shipId) => FindOwn(shipId)?.Position ?? default;

    public void PlayerEscape() => SPManager.Instance.Retreat(BattleRDataManager.Instance.m_ownSideCampId);

    public bool IsHaveSp(int radarSpId, int findSpId) => FindEnemy(radarSpId)?.IsRadarHaveSpId(findSpId) ?? false;

    /// <summary>Ship class id of the enemy boss; 0 if there is none.</summary>
    public int GetEnemyLeaderId() => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)
        ?.Find(static ship => ship.SpaceshipRData.m_isBoos)?.SpaceshipRData.m_spaceShipId ?? 0;

    private static List<Spaceship> OwnSideShips =>
        SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? [];

    private static Spaceship? FindOwn(int shipId) =>
        SPManager.Instance.GetSP(BattleRDataManager.Instance.m_ownSideCampId, shipId);

    private static Spaceship? FindEnemy(int shipId) =>
        SPManager.Instance.GetSP(BattleRDataManager.Instance.m_enemyCampId, shipId);

    private static void With(Spaceship? ship, Action<Spaceship> act)
    {
        if (ship is not null)
        {
            act(ship);
        }
    }

    private static void ForSelected(Action<Spaceship> act) =>
        SPSelectManager.Instance.GetSelectedSPs().ToList().ForEach(act);
}
