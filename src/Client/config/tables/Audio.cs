namespace Orv.Config;

/// <summary>A piece of music or a sound, played by its <see cref="Id"/>.</summary>
public sealed class Audio : ProtoObject, IConfig, ISoundRow
{
    [KeyColumn(1)] public int Id { get; set; }

    /// <summary>An AudioTypeEnum: 1 music, 2 sound, 3 sound at a place, 4 voice.</summary>
    [Column(2)] public int audioType { get; set; }

    [Column(3)] public string? audioRN { get; set; }
    [Column(4)] public int isOnlyPlayOne { get; set; }
    [Column(5)] public int isQueue { get; set; }
    [Column(6)] public int isClearQueue { get; set; }
}

/// <summary>Sounds by number, and by the name of their clip.</summary>
[Config]
public sealed class AudioCategory : ConfigTable<AudioCategory, Audio>
{
    /// <summary>The rows by <see cref="Audio.audioRN"/>. The first row with a name has it.</summary>
    public Dictionary<string, Audio> m_audioDic { get; } = [];

    public bool CheckByAudioRN(string audioRN) => m_audioDic.ContainsKey(audioRN);

    public override void AfterEndInit()
    {
        foreach (var row in list)
        {
            if (row.audioRN is null || !m_audioDic.TryAdd(row.audioRN, row))
            {
                ReportTakenKey(row.audioRN ?? "");
            }
        }
    }
}
