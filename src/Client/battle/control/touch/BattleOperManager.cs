using FleetEngine;

namespace FleetClient;

/// <summary>Passes touch input to the control scheme of the current battle.</summary>
public sealed class BattleOperManager : BaseManager<BattleOperManager>
{
    private readonly Dictionary<SPOperationTypeEnum, BaseBattleOper> m_baseBattleOperDic = [];

    /// <summary>Control scheme of the current battle. Null until the battle's opening is over.</summary>
    private BaseBattleOper? m_curBaseBattleOper;

    private bool hasTouchedField;

    public void Init()
    {
        if (!m_isInit)
        {
            m_baseBattleOperDic[SPOperationTypeEnum.Command] = new BattleOperCommand();
            m_baseBattleOperDic[SPOperationTypeEnum.Drive] = new BattleOperDrive();
            TouchFingerExt.AddOnFingerTap(OnFingerTap);
            Fingers.TouchBegan += OnFingerDown;
            m_isInit = true;
        }
    }

    /// <summary>Activates the control scheme that the battle's data names. An unknown one changes nothing.</summary>
    public void RefreshBattleOper()
    {
        if (BattleRDataManager.Instance.m_battleRData is { } battle
            && m_baseBattleOperDic.TryGetValue(battle.m_spOperationType, out var controlScheme))
        {
            m_curBaseBattleOper = controlScheme;
        }
    }

    public override void Update() => m_curBaseBattleOper?.Update(Fingers.All);

    public override void Destroy()
    {
        if (m_isInit)
        {
            m_isInit = false;
            TouchFingerExt.RemovedOnFingerTap(OnFingerTap);
            Fingers.TouchBegan -= OnFingerDown;
            m_curBaseBattleOper = null;
            foreach (var controlScheme in m_baseBattleOperDic.Values)
            {
                controlScheme.Destroy();
            }

            m_baseBattleOperDic.Clear();
        }
    }

    /// <summary>
    /// Ignores taps that start during a camera path: the touch that skips the opening must not also select a ship.
    /// </summary>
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
