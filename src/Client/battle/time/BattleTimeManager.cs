using FleetEngine;
using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// The clock of a battle, in whole milliseconds. It stops, slows and hurries with its scale, and the battle world's steps
/// with it. Each frame counts as the next full millisecond.
/// </summary>
public sealed class BattleTimeManager : BaseManager<BattleTimeManager>
{
    private const float SmallestScale = 0.001f;
    private const int UsualPrepareTime = 30;
    private const int UsualLogTime = 180;

    private static readonly PropertyId battleLag = PropertyId.Of("_BattleLag");

    private PrepareTimeComp? prepareTimeComp;
    private FightingTimeComp? fightingTimeComp;

    /// <summary>Seconds by which this clock has fallen behind the engine's, for shaders that flicker.</summary>
    private double lag;

    public BattleTimeStateEnum m_battleTimeState { get; private set; }

    /// <summary>0 while the battle stands still.</summary>
    public float m_timeScale { get; private set; } = 1f;

    /// <summary>Seconds of battle time that this frame takes.</summary>
    public float m_deltaTime { get; private set; }

    public long m_deltaTimeL { get; private set; }

    /// <summary>Milliseconds.</summary>
    public long CurrentTime { get; private set; }

    /// <summary>Seconds.</summary>
    public float CurrentTimeF => BattleMathf.MillisecondToSecond(CurrentTime);

    internal BattleTimerManager Timers { get; } = new();

    public void Init()
    {
        (m_battleTimeState, CurrentTime) = (BattleTimeStateEnum.None, 0);
        SetTimeScale(1f);
        if (!MonoBridge.Instance.IsSkillEditorMode)
        {
            prepareTimeComp = new PrepareTimeComp(
                ReadSeconds(GameSettingDefine.BATTLE_PREPARE_TIME_ID, "battlePrepareTime", UsualPrepareTime));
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
            lag += Clock.Delta - m_deltaTime;
            Graphics.Globals.SetFloat(battleLag, Graphics.ToShaderTime(lag));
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

    /// <summary>Stops, slows or hurries the battle, with its sounds and the battle world.</summary>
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

    /// <summary>The same without the battle world and the sounds, which the tools for replays step by themselves.</summary>
    public void SetTimeScaleForEditor(float scale)
    {
        var wasStopped = IsStopTime();
        m_timeScale = scale < SmallestScale ? 0f : scale;
        if (IsStopTime() || wasStopped)
        {
            BattleEvents.Paused.Raise(IsStopTime());
        }
    }

    public bool IsStopTime() => m_timeScale < SmallestScale;

    public void ChangeState(BattleTimeStateEnum state)
    {
        m_battleTimeState = state;
        if (state != BattleTimeStateEnum.None)
        {
            BattleEvents.TimeStateChanged.Raise();
        }
    }

    /// <summary>Begins anew, for a device that is shown again.</summary>
    public void Reset()
    {
        CurrentTime = 0;
        fightingTimeComp?.Reset();
        SetTimeScale(1f);
    }

    /// <summary>Takes over the server's clock. All are milliseconds.</summary>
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

    /// <summary>Takes over the clock of a recorded battle.</summary>
    public void SyncLOGTime(long currentTime)
    {
        fightingTimeComp?.SyncLog(currentTime);
        CurrentTime = currentTime;
    }

    public int GetPrepareRemainTimeInt() => prepareTimeComp?.RemainTimeInt ?? 0;

    public bool IsHasLimitTime() => fightingTimeComp?.HasLimitTime ?? false;

    public float GetFightingCumulativeTime() => fightingTimeComp?.CumulativeTime ?? 0;

    public int GetFightingCumulativeTimeInt() => fightingTimeComp?.CumulativeTimeInt ?? 0;

    public float GetFightingRemainTime() => fightingTimeComp?.RemainTime ?? 0;

    public int GetFightingRemainTimeInt() => fightingTimeComp?.RemainTimeInt ?? 0;

    /// <summary>Ask <see cref="IsHasLimitTime"/> first: a battle without an end counts as over from its start.</summary>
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

        // A battle that ends while it stands still would leave the world standing too.
        XFixedUpdate.Instance.SetTimeScale(1f);
        (m_timeScale, m_deltaTime, m_deltaTimeL) = (1f, 0f, 0);
        (prepareTimeComp, fightingTimeComp) = (null, null);
        Timers.Clear();
    }

    /// <summary>-1 for none.</summary>
    private static int FindFightingTime() => BattleRDataManager.Instance switch
    {
        { IsInit: false } => -1,
        { IsLOGMode: true } => ReadSeconds(GameSettingDefine.BATTLE_LOG_MAX_TIME_ID, "battleLogMaxTime", UsualLogTime),
        var records => records.m_battleRData!.m_battleTime,
    };

    private static int ReadSeconds(int settingId, string name, int usual)
    {
        var text = GameSettingCategory.Instance?.Get(settingId)?.settingValue;
        if (int.TryParse(text, out var seconds))
        {
            return seconds;
        }

        Logger.LogErrorUnlimited($"int parse error : {name}({text})");
        return usual;
    }
}
