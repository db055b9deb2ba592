using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Plays a grow-and-shrink animation on a selected marker.</summary>
/// <param name="maxScale">Greatest scale factor.</param>
/// <param name="seconds">Seconds until the greatest size is reached.</param>
internal sealed class SelectionPulse(float maxScale, float seconds)
{
    private Sequence? tween;
    private Transform? marker;
    private Vector3 originalScale;

    public void Play(Transform target, Action onEnd)
    {
        Stop();
        (marker, originalScale) = (target, target.LocalScale);
        tween = new Sequence()
            .Append(Tweens.FromTo(1f, maxScale, seconds, SetScale))
            .Append(Tweens.FromTo(maxScale, 1f, seconds, SetScale))
            .AppendCallback(onEnd);
    }

    /// <summary>Cancels the animation and restores the marker's size.</summary>
    public void Stop()
    {
        tween?.Kill();
        tween = null;
        SetScale(1f);
    }

    private void SetScale(float scale)
    {
        if (EngineObject.Exists(marker))
        {
            marker.LocalScale = originalScale * scale;
        }
    }
}
