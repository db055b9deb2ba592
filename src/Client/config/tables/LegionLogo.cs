namespace Orv.Config;

/// <summary>Emblem that represents a legion next to its name.</summary>
public sealed class LegionLogo : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int logoId { get; set; }
    [Column(3)] public int logoType { get; set; }

    /// <summary>Name of the emblem's sprite.</summary>
    [Column(4)] public string? picRN { get; set; }
}

[Config]
public sealed class LegionLogoCategory : ConfigTable<LegionLogoCategory, LegionLogo>;
