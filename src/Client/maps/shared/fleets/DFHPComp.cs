namespace FleetClient;

/// <summary>
/// The points of a fleet. What a fight has cost goes in steps of random size, at random times, while the fight is shown.
/// </summary>
public sealed class DFHPComp
{
    /// <summary>Seconds before the end of a fight when its outcome is seen.</summary>
    private const int RestOfShow = 5;

    private readonly DFleet owner;
    private long[] times = [];
    private int[] points = [];
    private int next;

    public DFHPComp(DFleet owner)
    {
        this.owner = owner;
        owner.m_dungeonFleet.GetHpAndMaxHp(out _, out var maxHp);
        m_maxHP = maxHp;
        RefreshFleetHP();
    }

    public int m_curHP { get; private set; }

    /// <summary>What the fleet came with.</summary>
    public int m_maxHP { get; }

    /// <summary>1 for a fleet that is whole; 0 for one that never had any points.</summary>
    public float Percent => m_maxHP > 0 ? (float)m_curHP / m_maxHP : 0f;

    /// <summary>Shows the points of the fleet's record at once. A fleet without ships keeps what it has.</summary>
    public void RefreshFleetHP()
    {
        if (owner.m_dungeonFleet is { ships.Count: > 0 } record)
        {
            record.GetHpAndMaxHp(out var hp, out _);
            SetAtOnce(hp);
        }
    }

    /// <summary>Goes to these points until shortly before a time of the server, in seconds.</summary>
    public void PlayHpAct(long endTime, int endHP)
    {
        var now = HeartBeatManager.Instance.ServerTpSec;
        var last = endTime - RestOfShow;
        if (last < now)
        {
            SetAtOnce(endHP);
            return;
        }

        var count = Random.Shared.Next(2, 10);
        (times, points, next) = (new long[count + 1], new int[count + 1], 0);
        for (var i = 1; i < count; i++)
        {
            times[i] = Random.Shared.NextInt64(now, last);
        }

        for (var i = 0; i < count; i++)
        {
            points[i] = Random.Shared.Next(Math.Min(m_curHP, endHP), Math.Max(m_curHP, endHP));
        }

        (times[count], points[count]) = (last, endHP);
        Array.Sort(times);
        Array.Sort(points);
        if (endHP < m_curHP)
        {
            Array.Reverse(points);
        }
    }

    /// <summary>Takes the next step when its time has come. The scripts show the player's own fleets as well.</summary>
    public void Update()
    {
        if (next < times.Length && times[next] < HeartBeatManager.Instance.ServerTpSec)
        {
            Show(points[next++]);
            if (owner.IsMainViewRole())
            {
                CSharpCallLuaPort.Instance.UpdateFleetHP(owner.m_entityId, Percent);
            }
        }
    }

    /// <summary>What was still to be shown is out of date.</summary>
    private void SetAtOnce(int hp)
    {
        next = times.Length;
        Show(hp);
    }

    private void Show(int hp)
    {
        m_curHP = hp;
        MapEvents.FleetPointsChanged.Raise(owner.m_entityId);
    }
}
