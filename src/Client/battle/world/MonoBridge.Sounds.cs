using FleetClient;

namespace Orv;

public sealed partial class MonoBridge
{
    private static AudioComponent? Sounds => World?.GetComponent<AudioComponent>();

    /// <summary>Pauses or resumes all sounds of the battle, including those of flying drones.</summary>
    public void PauseSounds(bool isPause)
    {
        Sounds?.SetAudioSourcesStatus(isPause);
        AudioManager.Instance.PauseAttachedLoops(isPause);
    }
}
