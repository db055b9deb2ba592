using FleetEngine;

namespace FleetClient;

/// <summary>Measures the round-trip time of heartbeats. Main thread only.</summary>
public sealed class NetDelayComp
{
    private const int MaxNetDelay = 460;

    private double heartbeatSendTime;

    /// <summary>Last measured round-trip time in milliseconds, at most <see cref="MaxNetDelay"/>.</summary>
    public int m_netDelayTime { get; private set; }

    public void OnSend() => heartbeatSendTime = Clock.RealNow;

    public void OnReceive()
    {
        var delay = (int)Math.Min(MaxNetDelay, (Clock.RealNow - heartbeatSendTime) * 1000);
        if (delay != m_netDelayTime)
        {
            m_netDelayTime = delay;
            NetworkEvents.NetDelayChanged.Raise(delay);
            Ports.Scripts.ShowNetDelay(delay);
        }
    }
}
