using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// What the scripts of a lesson do in a battle: stop it, point at things, and play for the player. Ships are named by
/// their class. Where a ship isn't there, nothing happens and the answer is zero.
/// </summary>
public sealed partial class BattleGuideManager : BaseManager<BattleGuideManager>
{
    private const int FullScale = 10000;

    /// <summary>How many own ships a mask can name.</summary>
    private const int MaskBits = 4;

    private readonly List<int> m_hideSkillList = [];
    private UiRect? m_uiRootRect;
    private int m_battleId;
    private bool m_isStopBattleTime;

    /// <summary>Whether the HUD shows what gives orders.</summary>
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

    /// <summary>Seconds of fighting.</summary>
    public float GetBattleTime() => BattleTimeManager.Instance.GetFightingCumulativeTime();

    /// <summary>The player is pressing, aiming or drawing something, which a panel in front would cut short.</summary>
    public bool IsTouching() => Fingers.All.Count > 0;

    public bool IsStop() => BattleTimeManager.Instance.IsStopTime();

    /// <summary>A lesson has stopped the battle, and nothing else may start it again.</summary>
    public bool IsStopBattleTime() => m_isStopBattleTime;

    public bool IsBattleId(int battleId) => battleId == m_battleId;

    public bool IsInBattle() => BattleRDataManager.Instance.IsInit;

    public bool IsInState(int state) => BattleManager.Instance.IsInState((BattleManagerStateIdEnum)state);

    /// <summary>Whether the own ship at this place, from 1 on, is selected; one that is lost counts as selected.</summary>
    public bool IsSelectGuideComplet(int posId) => OwnSideShips.ElementAtOrDefault(posId - 1) is { } ship
        && (ship.IsInState(SpaceshipStateIdEnum.Dead) || SPSelectManager.Instance.IsSelected(ship.EntityId));

    public void AutoSelectPlayerSp(int shipId) =>
        With(FindOwn(shipId), static ship => SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId));

    /// <summary>Has the selected ships attack it.</summary>
    public void AutoSelectEnemySp(int shipId) => With(FindEnemy(shipId), SPSelectManager.Instance.SetSPTarget);

    public void ClearPlayerSelectSP() => SPSelectManager.Instance.UnSelectedAllSP();

    /// <summary>Selects the own ships whose bit is set, and no others.</summary>
    public void SetSelectedSPs(int bitNum) => SPSelectManager.Instance.SetSelectedSPs(
        [.. OwnSideShips.Take(MaskBits).Where((_, place) => (bitNum & (1 << place)) != 0)
            .Select(static ship => ship.EntityId)]);

    /// <summary>Shows how far a ship reaches.</summary>
    public void SpaceshipShootDistanceTween(int shipId) =>
        With(FindOwn(shipId), static ship => ship.PlayNormalDevicePlaceEffect());

    public void SpaceshipMovePos(Vector3 pos) => ForSelected(ship => ship.SetMovePos(pos));

    public Vector3 SpaceshipWorldPosition(int shipId) => FindOwn(shipId)?.Position ?? default;

    public void PlayerEscape() => SPManager.Instance.Retreat(BattleRDataManager.Instance.m_ownSideCampId);

    public bool IsHaveSp(int radarSpId, int findSpId) => FindEnemy(radarSpId)?.IsRadarHaveSpId(findSpId) ?? false;

    /// <summary>The class of the ship that leads the enemies; 0 without one.</summary>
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
