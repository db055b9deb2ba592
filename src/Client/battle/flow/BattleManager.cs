using FleetEngine;
using Orv;
using PB;

namespace FleetClient;

/// <summary>
/// A running battle in the scene. Initializes, updates and destroys everything that belongs to it. Not initialized between
/// battles.
/// </summary>
public sealed partial class BattleManager : BaseManager<BattleManager>
{
    private BattleManagerSM? battleManagerSM;

    /// <summary>Panel that shows the battle: different for replays.</summary>
    public static PanelIdEnum PanelId =>
        BattleRDataManager.Instance.IsLOGMode ? PanelIdEnum.BattleLOGPanel : PanelIdEnum.Battle;

    /// <summary>True from the start of loading until the player has left the battle.</summary>
    public bool IsEnterBattle { get; set; }

    /// <summary>
    /// Sets up a battle from its data, paused. Does nothing if a battle is running. If it throws, <see cref="Destroy"/>
    /// cleans up.
    /// </summary>
    public void Init()
    {
        if (m_isInit)
        {
            return;
        }

        m_isInit = true;
        AddOrRemoveListeners(isAdd: true); // before anything that may throw: Destroy can only remove existing listeners
        var fightType = BattleRDataManager.Instance.GetFightType();
        CreateRootGO(nameof(BattleManager));
        m_rootGo!.Layer = Define.LayerIntBattle;
        BattleUtil.InitBattlefieldHeight(fightType);
        BattleResManager.Instance.Init(m_rootTran);
        BattlePreload.PreloadAssets(BattleRDataManager.Instance.m_battleRData!);
        battleManagerSM = new BattleManagerSM(this);
        ChangeState(BattleManagerStateIdEnum.Loading, true);
        InitManagers(m_rootTran!);
        if (fightType != FightType.DeviceShow)
        {
            _ = BattlePreload.CompileShaders();
            UIManagerCS.Instance.Open(PanelId, isAsync: true);
        }

        BattlefieldSetup.PlaceInitialObjects(BattleRDataManager.Instance);
        XFixedUpdate.Instance.SetTimeScale(0f);
        Player.Instance.SetDynamicFrameRateStatus(true);

        // Calls players back who minimised the window while they waited for an opponent.
        AudioListener.HearsWhileMinimized = App.IsPaused && fightType == FightType.Arena;
        Player.Instance.SetSceneCamera();
        if (fightType == FightType.DeviceShow)
        {
            OpenDeviceShow(true);
            BattleEvents.DeviceShowLoaded.Raise();
        }
    }

    /// <param name="isRunLastStateExit">True to call the exit method of the current state.</param>
    public void ChangeState(BattleManagerStateIdEnum stateId, bool isRunLastStateExit) =>
        battleManagerSM?.ChangeState(stateId, isRunLastStateExit);

    public bool IsInState(BattleManagerStateIdEnum stateId) => battleManagerSM?.IsInState(stateId) ?? false;

    /// <summary>True once the battle is decided, even while its ending is still shown.</summary>
    public bool IsBattleEnd() =>
        IsInState(BattleManagerStateIdEnum.Ending) || IsInState(BattleManagerStateIdEnum.End);

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        m_isInit = false;
        AddOrRemoveListeners(isAdd: false);
        previewLight.RestoreLighting();
        battleManagerSM?.Destroy();
        battleManagerSM = null;
        DestroyManagers();
        DestroyRootGO();
        BattleDefine.BattlefieldHeight = 0f;
        XPlayUtility.ClearCache(); // an update may change weapon data before the next battle
        (IsEnterBattle, savedTimeScale) = (false, null);
        Player.Instance.SetDynamicFrameRateStatus(false);
        AudioListener.HearsWhileMinimized = false;
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        NetworkEvents.ConnectStateChanged.Listen(OnNetworkStateChange, isAdd);
        BattleEvents.BattleDecided.Listen(ProcessorManager.Instance.C2SFightOver, isAdd);
    }
}
