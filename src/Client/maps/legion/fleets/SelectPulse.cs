using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Has a marker grow and shrink again when it is chosen.</summary>
/// <param name="most">How much larger it gets.</param>
/// <param name="seconds">How long it grows.</param>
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

    /// <summary>A marker that is left in the middle of it has its own size again.</summary>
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
