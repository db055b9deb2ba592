namespace FleetClient;

/// <summary>The groups of the mixer, in its order and under its names.</summary>
public enum AudioMixerTypeEnum
{
    Master = 0,
    Bgm = 1,

    /// <summary>Sounds and voices.</summary>
    Sound = 2,
}
