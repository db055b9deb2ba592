namespace Orv.Config;

/// <summary>English voice line. The Chinese one has the same id.</summary>
public sealed class Voice_EN : ProtoObject, IConfig, ISoundRow
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? audioRN { get; set; }
    [Column(3)] public int isOnlyPlayOne { get; set; }
    [Column(4)] public int isQueue { get; set; }
    [Column(5)] public int isClearQueue { get; set; }
}

[Config]
public sealed class Voice_ENCategory : ConfigTable<Voice_ENCategory, Voice_EN>;
