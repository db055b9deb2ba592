using FleetEngine;
using Orv;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// Starts and ends all battles. Stores the game server's message until scripts request the battle. Then loads the battle
/// behind a loading screen, and afterwards returns to where the player came from. A failed or cancelled battle never blocks
/// the next one.
/// </summary>
public sealed partial class BattleLoadManager : BaseManager<BattleLoadManager>
{
    private const long LoadingMusicId = 10001;

    private readonly LoadRoutine loadRoutine = new();
    private readonly LoadRoutine leaveRoutine = new();
    private readonly LoadingScreenTimer screenTime = new();
    private byte[]? s2cFightOverBytes;
    private S2CFightOver? s2cFightOver;

    public void Init()
    {
        if (m_isInit)
        {
            return;
        }

        AddOrRemoveListeners(isAdd: true);
        m_isInit = true;

        // Read again after each return to the login, because the content may have been updated.
        ConfigComponent.Instance?.LoadConfig(typeof(BattleCategory));
    }

    public override void Update()
    {
        if (!m_isInit)
        {
            return;
        }

        loadRoutine.Update();
        leaveRoutine.Update();
        screenTime.Update();
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        AddOrRemoveListeners(isAdd: false);
        EndBattleOnly();
        ClearResult();
        m_isInit = false;
    }

    /// <summary>
    /// Stores a battle message received at login: the player was in a battle when the connection was lost.
    /// </summary>
    public void SetS2CFightEnter(S2CFightEnter message)
    {
        if (m_isInit)
        {
            Keep(message);
        }
    }

    /// <summary>
    /// Loads the battle whose message was received. Does nothing while another battle is running or loading.
    /// </summary>
    public void LoadBattle(long roomId)
    {
        ClearResult();
        var battleManager = BattleManager.Instance;
        if (battleManager.IsEnterBattle || battleManager.IsInit || loadRoutine.IsRunning
            || !BattleRDataManager.Instance.CheckS2CFightEnter(roomId) || !InitBattleData(roomId))
        {
            return;
        }

        battleManager.IsEnterBattle = true;
        if (!BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow))
        {
            OpenScene(BattleRDataManager.Instance.m_battleRData!);
        }

        screenTime.Begin();
        loadRoutine.Start(Load());

        // Build the serialisers now: doing it at the first shots and hits would make the fight stutter.
        System.Threading.Tasks.Task.Run(ReplayHelper.PrepareSerializers);
    }

    /// <summary>Calls back when the loading screen was visible for its minimum time.</summary>
    public void Enter(Action? callback)
    {
        if (m_isInit && callback is not null)
        {
            screenTime.CallWhenFinished(callback);
        }
    }

    public int GetFightType() => (int)BattleRDataManager.Instance.GetFightType();

    /// <summary>Result that was received before the battle had loaded. Null otherwise.</summary>
    public S2CFightOver? GetS2CFightOver() => s2cFightOver;

    public byte[]? GetS2CFightOverBytes() => s2cFightOverBytes;

    public bool IsEnterBattle() => BattleManager.Instance.IsEnterBattle;

    /// <summary>True while the loading screen before or after a battle must stay open, even if everything has loaded.</summary>
    public bool IsLoadingScreenTimed() => screenTime.IsRunning;

    /// <summary>
    /// Creates the battle data. If the message is invalid or contains no ships of the player, shows an error and returns
    /// false instead of letting the player lose. Keeps the message, so that the battle can be started again.
    /// </summary>
    private static bool InitBattleData(long roomId)
    {
        var battleData = BattleRDataManager.Instance;
        if (battleData.Init(roomId) && (battleData.IsLOGMode || battleData.m_battleRData!.m_playerSPRDatas.Count > 0))
        {
            return true;
        }

        var message = battleData.GetS2CFightEnter();
        battleData.Destroy();
        battleData.SetS2CFightEnter(message);
        if (!battleData.IsLOGMode)
        {
            ShowBattleAborted();
        }

        return false;
    }

    private static void ShowBattleAborted() => UIManagerCS.Instance.OpenLua(
        (int)PanelIdEnum.Notify, [LanguageManager.Instance.GetText(TextIdDefine.Id_BaseProcessor_Text_0)]);

    private static void OpenScene(BattleRData battle)
    {
        AudioManager.Instance.PlayAudio(LoadingMusicId, isLoop: true);
        SceneCameraManager.Instance.EnableCamera(false);
        if (battle.m_battleType == FightType.Arena)
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.ArenaLoading, []);
        }
        else
        {
            ShowLoading(BattleCategory.Instance?.Get(battle.m_battleId)?.beginLoading);
        }

        var sceneNames = battle.m_sceneRNs;
        var sceneName = sceneNames.Length > 0 ? sceneNames[Random.Shared.Next(sceneNames.Length)] : "";
        UIManagerCS.Instance.OpenLua(
            (int)PanelIdEnum.Battle, [ResHelper.GetResPath(ResPathTypeEnum.BattleScene, sceneName)]);
    }

    private static void ShowLoading(int[]? loadingIds) => UIEvents.OpenLoading.Raise(new LoadingDefine.LoadingArgs
    {
        update = LoadingDefine.ELoadingUpdate.SceneLoading,
        loadingIds = loadingIds,
    });

    private IEnumerable<Func<bool>> Load()
    {
        if (GameSceneManager.Instance.GetCurrSceneAssetRequest() is null)
        {
            Logger.LogErrorUnlimited("Battle Load : no scene is loading");
            AbortLoading();
            yield break;
        }

        yield return static () => CSharpCallLuaPort.Instance.GetCurrSceneId() != 0;
        yield return static () => CSharpCallLuaPort.Instance.IsLoadFinish();
        if (!Begin())
        {
            yield break;
        }

        if (!BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow))
        {
            yield return static () => UIManagerCS.Instance.IsOpen(BattleManager.PanelId)
                || !UIManagerBase.Instance.IsComing(BattleManager.PanelId);
            if (!UIManagerCS.Instance.IsOpen(BattleManager.PanelId))
            {
                AbortLoading(); // the panel can't be opened
                yield break;
            }
        }

        BattleManager.Instance.ChangeState(BattleManagerStateIdEnum.LoadComplete, true);
    }

    private bool Begin()
    {
        try
        {
            MonoBridge.Instance.CreateZoneScene(BattleRDataManager.Instance.GetS2CFightEnter()!);
            BattleManager.Instance.Init();
            return true;
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, nameof(BattleLoadManager));
            AbortLoading();
            return false;
        }
    }

    /// <summary>
    /// Returns to the lobby with an error message. Keeps the battle message, so that the battle can be started again.
    /// </summary>
    private void AbortLoading()
    {
        var message = BattleRDataManager.Instance.GetS2CFightEnter();
        EndBattle(-1);
        BattleRDataManager.Instance.SetS2CFightEnter(message);
        ShowBattleAborted();
    }

    private void Keep(S2CFightEnter message)
    {
        var battleData = BattleRDataManager.Instance;
        if (battleData.CheckS2CFightEnter(message.roomId))
        {
            return;
        }

        EndBattleOnly();
        if (message.nettingMode == (int)BattleNetTypeEnum.OnLine)
        {
            NetworkManager.Instance.CreateKcp(message.kcpHost ?? "", message.kcpPort, message.kcpConv);
        }

        battleData.SetS2CFightEnter(message);
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        NetworkManager.Instance.Listen<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, OnFightEnter, isAdd);
        if (isAdd)
        {
            NetworkManager.Instance.AddListener(ProtoIdDefine.FIGHT_OVER, OnFightOver);
        }
        else
        {
            NetworkManager.Instance.RemoveListener(ProtoIdDefine.FIGHT_OVER, OnFightOver);
        }
    }

    private void OnFightEnter(S2CFightEnter message)
    {
        if (!message.isEntrust)
        {
            Keep(message);
        }
    }

    /// <summary>
    /// Stores a result that arrives before the battle is running. Later ones are handled by <see cref="ProcessorManager"/>.
    /// </summary>
    private void OnFightOver(NetMsg message)
    {
        if (!BattleManager.Instance.IsInit
            && ProtobufNetUtil.Deserialize<S2CFightOver>(message.m_msgBodyBytes) is { } result)
        {
            (s2cFightOverBytes, s2cFightOver) = (message.m_msgBodyBytes, result);
        }
    }

    private void ClearResult() => (s2cFightOverBytes, s2cFightOver) = (null, null);
}
