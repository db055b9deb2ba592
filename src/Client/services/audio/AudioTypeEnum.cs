namespace FleetClient;

public enum AudioTypeEnum
{
    None = 0,

    /// <summary>Music: one track at a time, always looped.</summary>
    Bgm = 1,

    Sound2D = 2,

    /// <summary>Sound with a position in the scene, which gets quieter with the distance.</summary>
    Sound3D = 3,

    /// <summary>Speech in the player's voice language.</summary>
    Voice = 4,
}
