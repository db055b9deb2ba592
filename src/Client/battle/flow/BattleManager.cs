using Orv;
using PB;

namespace FleetClient;

/// <summary>
/// A running battle on the side of the scene: begins, runs and ends all that belongs to it. Between battles there is
/// nothing of it.
/// </summary>
public sealed partial class BattleManager : BaseManager<BattleManager>
{
    private BattleManagerSM? battleManagerSM;

    /// <summary>The panel that a battle is watched through.</summary>
    public static PanelIdEnum PanelId =>
        BattleRDataManager.Instance.IsLOGMode ? PanelIdEnum.BattleLOGPanel : PanelIdEnum.Battle;

    /// <summary>The player is on the way into a battle or in one.</summary>
    public bool IsEnterBattle { get; set; }

    /// <summary>
    /// Sets a battle up from its records, standing still. Does nothing while one runs. After a failure
    /// <see cref="Destroy"/> clears away what there is.
    /// </summary>
    public void Init()
    {
        if (m_isInit)
        {
            return;
        }

        m_isInit = true;
        var fightType = BattleRDataManager.Instance.GetFightType();
        CreateRootGO(nameof(BattleManager));
        m_rootGo!.Layer = Define.LayerIntBattle;
        BattleUtil.InitBattlefieldHeight(fightType);
        BattleResManager.Instance.Init(m_rootTran);
        BattlePreload.Run(BattleRDataManager.Instance.m_battleRData!);
        battleManagerSM = new BattleManagerSM(this);
        ChangeState(BattleManagerStateIdEnum.Loading, true);
        InitManagers(m_rootTran!);
        if (fightType != FightType.DeviceShow)
        {
            UIManagerCS.Instance.Open(PanelId, isAsync: true);
        }

        BattlefieldSetup.Run(BattleRDataManager.Instance);
        ListenAll(isAdd: true);
        XFixedUpdate.Instance.SetTimeScale(0f);
        Player.Instance.SetDynamicFrameRateStatus(true);
        Player.Instance.SetSceneCamera();
        if (fightType == FightType.DeviceShow)
        {
            OpenDeviceShow(true);
            BattleEvents.DeviceShowLoaded.Raise();
        }
    }

    /// <param name="isRunLastStateExit">Whether the state that ends hears of it.</param>
    public void ChangeState(BattleManagerStateIdEnum stateId, bool isRunLastStateExit) =>
        battleManagerSM?.ChangeState(stateId, isRunLastStateExit);

    public bool IsInState(BattleManagerStateIdEnum stateId) => battleManagerSM?.IsInState(stateId) ?? false;

    /// <summary>It is over, though its end may still be shown.</summary>
    public bool IsBattleEnd() =>
        IsInState(BattleManagerStateIdEnum.Ending) || IsInState(BattleManagerStateIdEnum.End);

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        m_isInit = false;
        ListenAll(isAdd: false);
        previewLight.Close();
        battleManagerSM?.Destroy();
        battleManagerSM = null;
        DestroyManagers();
        DestroyRootGO();
        BattleDefine.BattlefieldHeight = 0f;
        XPlayUtility.ClearCache(); // an update may bring other weapons before the next battle
        (IsEnterBattle, scaleBeforeLoss) = (false, null);
        Player.Instance.SetDynamicFrameRateStatus(false);
    }

    private void ListenAll(bool isAdd)
    {
        NetworkEvents.ConnectStateChanged.Listen(OnNetworkStateChange, isAdd);
        BattleEvents.Decided.Listen(ProcessorManager.Instance.C2SFightOver, isAdd);
    }
}
