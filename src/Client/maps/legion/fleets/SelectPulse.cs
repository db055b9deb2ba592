using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Has a marker grow and shrink again when it is chosen.</summary>
/// <param name="most">How much larger it gets.</param>
/// <param name="seconds">How long it grows.</param>
internal sealed class SelectPulse(float most, float seconds)
{
    private Sequence? tween;

    public void Play(Transform marker, Action end)
    {
        Stop();
        tween = new Sequence()
            .Append(Tweens.FromTo(marker.LocalScale.X, most, seconds, Scale))
            .Append(Tweens.FromTo(most, 1f, seconds, Scale))
            .AppendCallback(end);

        void Scale(float scale)
        {
            if (EngineObject.Exists(marker))
            {
                marker.LocalScale = new Vector3(scale);
            }
        }
    }

    public void Stop()
    {
        tween?.Kill();
        tween = null;
    }
}
