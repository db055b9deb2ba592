namespace FleetClient;

public enum AudioTypeEnum
{
    None = 0,

    /// <summary>Music: one piece at a time, from the beginning again at its end.</summary>
    Bgm = 1,

    Sound2D = 2,

    /// <summary>A sound that comes from where something is.</summary>
    Sound3D = 3,

    /// <summary>Someone speaks, in the language that the player chose.</summary>
    Voice = 4,
}
