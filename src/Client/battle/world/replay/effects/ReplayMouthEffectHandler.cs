using Orv.EventType;

namespace Orv;

/// <summary>Shows the muzzle flash of a recorded shot and plays its sound.</summary>
public sealed class ReplayMouthEffectHandler : AEvent<ReplayMouthEffect>
{
    protected override void Run(ReplayMouthEffect a)
    {
        if (a.owner?.GetComponent<ReplayEffectComponent>() is not { } effectComponent)
        {
            return;
        }

        effectComponent.SetMouthEffect(a).Coroutine();
        if (!string.IsNullOrEmpty(a.audioName))
        {
            Game.EventSystem.Publish(new PlayAudio { audioName = a.audioName, pos = a.pos, owner = a.owner });
        }
    }
}
