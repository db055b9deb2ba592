namespace Orv.Config;

/// <summary>Decorative frame around the player's portrait, and how to unlock it.</summary>
public sealed class Frame : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int frameId { get; set; }
    [Column(3)] public string? frameName { get; set; }

    /// <summary>Name of the frame's image. Fleets without a player use that of frame 1.</summary>
    [Column(4)] public string? frameIcon { get; set; }

    [Column(5)] public int isDault { get; set; }
    [Column(6)] public int[]? unlockType { get; set; }
    [Column(7)] public string? unlockInfo { get; set; }
    [Column(8)] public int rare { get; set; }
}

[Config]
public sealed class FrameCategory : ConfigTable<FrameCategory, Frame>;
