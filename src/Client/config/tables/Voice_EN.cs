namespace Orv.Config;

/// <summary>A voice in English. The same number is the same line in Chinese.</summary>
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
