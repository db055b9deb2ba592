namespace FleetClient;

public enum AudioTypeEnum
{
    None = 0,

    /// <summary>Music: one track at a time, always looped.</summary>
    Bgm = 1,

    Sound2D = 2,

    /// <summary>Positional sound.</summary>
    Sound3D = 3,

    /// <summary>Speech in the player's voice language.</summary>
    Voice = 4,
}
