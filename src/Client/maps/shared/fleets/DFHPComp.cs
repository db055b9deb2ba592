namespace FleetClient;

/// <summary>Hit points of a fleet. The losses of a fight are shown in steps of random size at random times.</summary>
public sealed class DFHPComp
{
    /// <summary>Seconds before the end of a fight at which the final hit points are reached.</summary>
    private const int FinalSeconds = 5;

    private readonly DFleet owner;
    private long[] stepTimes = [];
    private int[] stepHitPoints = [];
    private int nextStep;

    public DFHPComp(DFleet owner)
    {
        this.owner = owner;
        owner.m_dungeonFleet.GetHpAndMaxHp(out _, out var maxHp);
        m_maxHP = maxHp;
        RefreshFleetHP();
    }

    public int m_curHP { get; private set; }

    /// <summary>Hit points with which the fleet entered the map.</summary>
    public int m_maxHP { get; }

    /// <summary>Remaining fraction, 0 to 1. 0 if the fleet never had hit points.</summary>
    public float HpFraction => m_maxHP > 0 ? (float)m_curHP / m_maxHP : 0f;

    /// <summary>Shows the hit points of the fleet's data at once. Without ships in the data, nothing changes.</summary>
    public void RefreshFleetHP()
    {
        if (owner.m_dungeonFleet is { ships.Count: > 0 } record)
        {
            record.GetHpAndMaxHp(out var hp, out _);
            SetHpImmediately(hp);
        }
    }

    /// <summary>
    /// Reduces the hit points to <paramref name="endHP"/> until shortly before <paramref name="endTime"/>, a server time in
    /// seconds.
    /// </summary>
    public void PlayHpAct(long endTime, int endHP)
    {
        var now = HeartBeatManager.Instance.ServerTpSec;
        var lastStepTime = endTime - FinalSeconds;
        if (lastStepTime < now)
        {
            SetHpImmediately(endHP);
            return;
        }

        var stepCount = Random.Shared.Next(2, 10);
        (stepTimes, stepHitPoints, nextStep) = (new long[stepCount + 1], new int[stepCount + 1], 0);
        for (var i = 1; i < stepCount; i++)
        {
            stepTimes[i] = Random.Shared.NextInt64(now, lastStepTime);
        }

        for (var i = 0; i < stepCount; i++)
        {
            stepHitPoints[i] = Random.Shared.Next(Math.Min(m_curHP, endHP), Math.Max(m_curHP, endHP));
        }

        (stepTimes[stepCount], stepHitPoints[stepCount]) = (lastStepTime, endHP);
        Array.Sort(stepTimes);
        Array.Sort(stepHitPoints);
        if (endHP < m_curHP)
        {
            Array.Reverse(stepHitPoints);
        }
    }

    /// <summary>Applies the next step when it is due, and reports the player's own fleets to the scripts.</summary>
    public void Update()
    {
        if (nextStep < stepTimes.Length && stepTimes[nextStep] < HeartBeatManager.Instance.ServerTpSec)
        {
            Show(stepHitPoints[nextStep++]);
            if (owner.IsMainViewRole())
            {
                CSharpCallLuaPort.Instance.UpdateFleetHP(owner.m_entityId, HpFraction);
            }
        }
    }

    /// <summary>Sets the hit points and cancels the remaining steps.</summary>
    private void SetHpImmediately(int hp)
    {
        nextStep = stepTimes.Length;
        Show(hp);
    }

    private void Show(int hp)
    {
        m_curHP = hp;
        MapEvents.FleetHpChanged.Raise(owner.m_entityId);
    }
}
