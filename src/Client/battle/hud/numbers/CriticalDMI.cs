using FleetEngine;

namespace FleetClient;

/// <summary>A critical hit that moves as its template says. Battles show <see cref="AreaRangeScaleDMI"/>.</summary>
public sealed class CriticalDMI : BaseDamageMsgItem
{
    protected override void Begin()
    {
        WriteValue();
        DTNode?.GetComponent<TweenAnimation>()?.Restart();
    }
}
