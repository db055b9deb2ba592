using FleetEngine;
using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Clock of a battle in milliseconds. Its time scale can pause, slow down or speed up the battle, including the battle
/// world. The time of each frame is rounded up to a full millisecond.
/// </summary>
public sealed class BattleTimeManager : BaseManager<BattleTimeManager>
{
    private const float MinTimeScale = 0.001f;
    private const int DefaultPrepareTime = 30;
    private const int DefaultLogTime = 180;

    private static readonly PropertyId battleLagId = PropertyId.FromName("_BattleLag");

    private PrepareTimeComp? prepareTimeComp;
    private FightingTimeComp? fightingTimeComp;

    /// <summary>Seconds by which battle time is behind engine time. Used by flickering shaders.</summary>
    private double lagSeconds;

    public BattleTimeStateEnum m_battleTimeState { get; private set; }

    /// <summary>
    /// Speed of battle time and of the scene's effects relative to engine time; 0 while the battle is paused.
    /// </summary>
    public float m_timeScale { get; private set; } = 1f;

    /// <summary>Battle time since the last frame in seconds.</summary>
    public float m_deltaTime { get; private set; }

    public long m_deltaTimeL { get; private set; }

    /// <summary>Battle time in milliseconds.</summary>
    public long CurrentTime { get; private set; }

    /// <summary>Battle time in seconds.</summary>
    public float CurrentTimeF => BattleMathf.MillisecondToSecond(CurrentTime);

    internal BattleTimerManager Timers { get; } = new();

    public void Init()
    {
        (m_battleTimeState, CurrentTime) = (BattleTimeStateEnum.None, 0);
        SetTimeScale(1f);
        if (!MonoBridge.Instance.IsSkillEditorMode)
        {
            prepareTimeComp = new PrepareTimeComp(
                ReadSeconds(GameSettingDefine.BATTLE_PREPARE_TIME_ID, "battlePrepareTime", DefaultPrepareTime));
            fightingTimeComp = new FightingTimeComp(FindFightingTime());
        }

        m_isInit = true;
    }

    public override void Update()
    {
        if (!m_isInit)
        {
            return;
        }

        m_deltaTime = Clock.Delta * m_timeScale;
        m_deltaTimeL = BattleMathf.SecondToMillisecond(m_deltaTime);
        CurrentTime += m_deltaTimeL;
        if (m_timeScale != 1f)
        {
            lagSeconds += Clock.Delta - m_deltaTime;
            Graphics.Globals.SetFloat(battleLagId, Graphics.ToShaderTime(lagSeconds));
        }

        if (m_battleTimeState == BattleTimeStateEnum.Fighting)
        {
            fightingTimeComp?.Update(m_deltaTimeL);
        }
        else if (m_battleTimeState == BattleTimeStateEnum.Prepare)
        {
            prepareTimeComp?.Update(m_deltaTimeL);
        }

        Timers.Update(CurrentTime);
    }

    /// <summary>Sets the speed of the battle, its sounds and the battle world. 0 pauses them.</summary>
    public void SetTimeScale(float scale)
    {
        XFixedUpdate.Instance.SetTimeScale(scale);
        var wasStopped = IsStopTime();
        SetTimeScaleForEditor(scale);
        if (IsStopTime() || wasStopped)
        {
            MonoBridge.Instance.PauseSounds(IsStopTime());
        }
    }

    /// <summary>
    /// Like <see cref="SetTimeScale"/>, but without the battle world and sounds. Replay tools control those themselves.
    /// </summary>
    public void SetTimeScaleForEditor(float scale)
    {
        var wasStopped = IsStopTime();
        Clock.EffectScale = m_timeScale = scale < MinTimeScale ? 0f : scale;
        if (IsStopTime() || wasStopped)
        {
            BattleEvents.Paused.Raise(IsStopTime());
        }
    }

    public bool IsStopTime() => m_timeScale < MinTimeScale;

    public void ChangeState(BattleTimeStateEnum state)
    {
        m_battleTimeState = state;
        if (state != BattleTimeStateEnum.None)
        {
            BattleEvents.TimeStateChanged.Raise();
        }
    }

    /// <summary>Restarts the clock when a device preview restarts.</summary>
    public void Reset()
    {
        CurrentTime = 0;
        fightingTimeComp?.Reset();
        SetTimeScale(1f);
    }

    /// <summary>Applies the server's clock. All values are in milliseconds.</summary>
    public void SyncServerTime(long currentTime, long readyEndTime, long startTime, long finishTime)
    {
        if (m_battleTimeState == BattleTimeStateEnum.Fighting)
        {
            fightingTimeComp?.Sync(currentTime, startTime, finishTime);
        }
        else if (m_battleTimeState == BattleTimeStateEnum.Prepare)
        {
            prepareTimeComp?.Sync(currentTime, readyEndTime);
        }

        CurrentTime = currentTime;
    }

    /// <summary>Applies the clock of a replay.</summary>
    public void SyncLOGTime(long currentTime)
    {
        fightingTimeComp?.SyncReplay(currentTime);
        CurrentTime = currentTime;
    }

    public int GetPrepareRemainTimeInt() => prepareTimeComp?.RemainTimeInt ?? 0;

    public bool IsHasLimitTime() => fightingTimeComp?.HasLimitTime ?? false;

    public float GetFightingCumulativeTime() => fightingTimeComp?.CumulativeTime ?? 0;

    public int GetFightingCumulativeTimeInt() => fightingTimeComp?.CumulativeTimeInt ?? 0;

    public float GetFightingRemainTime() => fightingTimeComp?.RemainTime ?? 0;

    public int GetFightingRemainTimeInt() => fightingTimeComp?.RemainTimeInt ?? 0;

    /// <summary>
    /// True once the time limit of the fight has passed. Check <see cref="IsHasLimitTime"/> first: without a limit this is true
    /// from the start.
    /// </summary>
    public bool IsOverFightingTime() => fightingTimeComp?.IsOver ?? false;

    public void StartTimer(BattleTimer timer) => Timers.Start(timer);

    public void DeleTimer(BattleTimer timer) => Timers.Remove(timer);

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        m_isInit = false;

        // If the battle ends while paused, the time scale would otherwise remain 0.
        XFixedUpdate.Instance.SetTimeScale(1f);
        (Clock.EffectScale, m_timeScale, m_deltaTime, m_deltaTimeL) = (1f, 1f, 0f, 0);
        (prepareTimeComp, fightingTimeComp) = (null, null);
        Timers.Clear();
    }

    /// <summary>Time limit in seconds; -1 for none.</summary>
    private static int FindFightingTime() => BattleRDataManager.Instance switch
    {
        { IsInit: false } => -1,
        { IsLOGMode: true } => ReadSeconds(GameSettingDefine.BATTLE_LOG_MAX_TIME_ID, "battleLogMaxTime", DefaultLogTime),
        var battleData => battleData.m_battleRData!.m_battleTime,
    };

    private static int ReadSeconds(int settingId, string settingName, int defaultSeconds)
    {
        var settingText = GameSettingCategory.Instance?.Get(settingId)?.settingValue;
        if (int.TryParse(settingText, out var seconds))
        {
            return seconds;
        }

        Logger.LogErrorUnlimited($"int parse error : {settingName}({settingText})");
        return defaultSeconds;
    }
}
