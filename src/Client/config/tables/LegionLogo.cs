namespace Orv.Config;

/// <summary>An emblem that a legion can choose.</summary>
public sealed class LegionLogo : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int logoId { get; set; }
    [Column(3)] public int logoType { get; set; }

    /// <summary>The sprite's name.</summary>
    [Column(4)] public string? picRN { get; set; }
}

[Config]
public sealed class LegionLogoCategory : ConfigTable<LegionLogoCategory, LegionLogo>;
