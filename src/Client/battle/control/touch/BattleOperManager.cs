using FleetEngine;

namespace FleetClient;

/// <summary>Lets the player's fingers act on the field, in the way that the battle is played in.</summary>
public sealed class BattleOperManager : BaseManager<BattleOperManager>
{
    private readonly Dictionary<SPOperationTypeEnum, BaseBattleOper> m_baseBattleOperDic = [];

    /// <summary>None until the player has seen the battle open.</summary>
    private BaseBattleOper? m_curBaseBattleOper;

    private bool hasTouchedField;

    public void Init()
    {
        if (!m_isInit)
        {
            m_baseBattleOperDic[SPOperationTypeEnum.Command] = new BattleOperCommand();
            m_baseBattleOperDic[SPOperationTypeEnum.Drive] = new BattleOperDrive();
            TouchFingerExt.AddOnFingerTap(OnFingerTap);
            Fingers.WentDown += OnFingerDown;
            m_isInit = true;
        }
    }

    /// <summary>Takes the way that the battle's record names. An unknown one changes nothing.</summary>
    public void RefreshBattleOper()
    {
        if (BattleRDataManager.Instance.m_battleRData is { } battle
            && m_baseBattleOperDic.TryGetValue(battle.m_spOperationType, out var oper))
        {
            m_curBaseBattleOper = oper;
        }
    }

    public override void Update() => m_curBaseBattleOper?.Update(Fingers.All);

    public override void Destroy()
    {
        if (m_isInit)
        {
            m_isInit = false;
            TouchFingerExt.RemovedOnFingerTap(OnFingerTap);
            Fingers.WentDown -= OnFingerDown;
            m_curBaseBattleOper = null;
            foreach (var oper in m_baseBattleOperDic.Values)
            {
                oper.Destroy();
            }

            m_baseBattleOperDic.Clear();
        }
    }

    /// <summary>The touch that skips the opening must not select what comes to lie under it.</summary>
    private void OnFingerDown(Finger finger) =>
        hasTouchedField = m_curBaseBattleOper is not null && !BattleCameraManager.Instance.IsExcuteCPBCS();

    private void OnFingerTap(Finger finger)
    {
        if (hasTouchedField)
        {
            m_curBaseBattleOper?.OnFingerTap(finger);
        }
    }
}
