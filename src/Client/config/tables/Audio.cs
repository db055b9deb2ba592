namespace Orv.Config;

/// <summary>Music or sound, played by its <see cref="Id"/>.</summary>
public sealed class Audio : ProtoObject, IConfig, ISoundRow
{
    [KeyColumn(1)] public int Id { get; set; }

    /// <summary>Value of AudioTypeEnum: 1 = music, 2 = 2D sound, 3 = 3D sound, 4 = voice.</summary>
    [Column(2)] public int audioType { get; set; }

    [Column(3)] public string? audioRN { get; set; }
    [Column(4)] public int isOnlyPlayOne { get; set; }
    [Column(5)] public int isQueue { get; set; }
    [Column(6)] public int isClearQueue { get; set; }
}

/// <summary>Sounds by id and by file name.</summary>
[Config]
public sealed class AudioCategory : ConfigTable<AudioCategory, Audio>
{
    /// <summary>Rows by <see cref="Audio.audioRN"/>. If several rows have the same name, the first one is used.</summary>
    public Dictionary<string, Audio> m_audioDic { get; } = [];

    public bool CheckByAudioRN(string audioRN) => m_audioDic.ContainsKey(audioRN);

    public override void AfterEndInit()
    {
        foreach (var row in list)
        {
            if (row.audioRN is null || !m_audioDic.TryAdd(row.audioRN, row))
            {
                WarnDuplicateKey(row.audioRN ?? "");
            }
        }
    }
}
