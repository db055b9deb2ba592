using FleetEngine;

namespace Orv;

// Sounds.
public sealed partial class MonoBridge
{
    private static AudioComponent? Sounds => World?.GetComponent<AudioComponent>();

    /// <summary>Holds all sounds of the battle, or lets them go on.</summary>
    public void PauseSounds(bool isPause) => Sounds?.SetAudioSourcesStatus(isPause);

    /// <summary>Tells from where the battle is seen: sounds far from there may be left out.</summary>
    public void SetCamera(Transform camera) => Sounds?.Camera = camera;
}
