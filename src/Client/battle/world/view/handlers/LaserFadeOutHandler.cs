using Orv.EventType;

namespace Orv;

/// <summary>Lets a beam fade, and what is shown at its mouth.</summary>
public sealed class LaserFadeOutHandler : AEventClass<PlayLaserFadeOut>
{
    protected override void Run(object a)
    {
        if (a is PlayLaserFadeOut { bullet: { } bullet })
        {
            EffectComponent.Of(bullet)?.FadeOut();
            EffectComponent.Of(bullet.Owner)?.HideFollowEffect();
        }
    }
}
