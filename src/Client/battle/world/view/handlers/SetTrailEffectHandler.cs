using Orv.EventType;

namespace Orv;

/// <summary>Shows the trail of a bullet after its ignition.</summary>
public sealed class SetTrailEffectHandler : AEvent<SetTrailEffect>
{
    protected override void Run(SetTrailEffect a)
    {
        a.bullet?.GetComponent<ReplayEffectComponent>()?.SetTrailEnable(true);
        a.bullet?.GetComponent<EffectComponent>()?.SetTrailEnable(true);
    }
}
