namespace FleetClient;

public static class AudioDefine
{
    /// <summary>The mixer's parameters for loudness, by <see cref="AudioMixerTypeEnum"/>.</summary>
    public static IReadOnlyList<string> AMVolumeParamNames { get; } = ["MasterVolume", "BgmVolume", "SoundVolume"];
}
