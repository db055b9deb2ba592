namespace FleetClient;

/// <summary>Mixer groups, in the order of the mixer asset.</summary>
public enum AudioMixerTypeEnum
{
    Master = 0,
    Bgm = 1,

    /// <summary>Volume group of sound effects and voices.</summary>
    Sound = 2,
}
