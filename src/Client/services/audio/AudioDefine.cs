namespace FleetClient;

public static class AudioDefine
{
    /// <summary>Names of the mixer's volume parameters, indexed by <see cref="AudioMixerTypeEnum"/>.</summary>
    public static IReadOnlyList<string> AMVolumeParamNames { get; } = ["MasterVolume", "BgmVolume", "SoundVolume"];
}
