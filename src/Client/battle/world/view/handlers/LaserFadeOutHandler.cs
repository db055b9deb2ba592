using Orv.EventType;

namespace Orv;

/// <summary>Fades out a beam and the effect at its mouth.</summary>
public sealed class LaserFadeOutHandler : AEventClass<PlayLaserFadeOut>
{
    protected override void Run(object a)
    {
        if (a is PlayLaserFadeOut { bullet: { } bullet })
        {
            EffectComponent.FindFor(bullet)?.FadeOut();
            EffectComponent.FindFor(bullet.Owner)?.HideFollowEffect();
        }
    }
}
