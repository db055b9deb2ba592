using FleetEngine;

namespace FleetClient;

/// <summary>
/// Damage number of a critical hit with the template's animation. Unused: battles show <see cref="AreaRangeScaleDMI"/>.
/// </summary>
public sealed class CriticalDMI : BaseDamageMsgItem
{
    protected override void Begin()
    {
        WriteValue();
        DTNode?.GetComponent<TweenAnimation>()?.Restart();
    }
}
