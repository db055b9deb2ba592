using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Plays a grow-and-shrink animation on a selected marker.</summary>
/// <param name="most">Greatest scale factor.</param>
/// <param name="seconds">Seconds until the greatest size is reached.</param>
internal sealed class SelectPulse(float most, float seconds)
{
    private Sequence? tween;
    private Transform? marker;
    private Vector3 size;

    public void Play(Transform chosen, Action end)
    {
        Stop();
        (marker, size) = (chosen, chosen.LocalScale);
        tween = new Sequence()
            .Append(Tweens.FromTo(1f, most, seconds, Scale))
            .Append(Tweens.FromTo(most, 1f, seconds, Scale))
            .AppendCallback(end);
    }

    /// <summary>Cancels the animation and restores the marker's size.</summary>
    public void Stop()
    {
        tween?.Kill();
        tween = null;
        Scale(1f);
    }

    private void Scale(float scale)
    {
        if (EngineObject.Exists(marker))
        {
            marker.LocalScale = size * scale;
        }
    }
}
