/*
 * Looks up the sound of each table row among the known asset paths and reports the missing ones at
 * their row. GetSoundPath builds the path from the row's type and, for Audio rows, from its
 * audioType.
 */
using Orv.Config;

namespace FleetClient.ContentBuilder;

/// <summary>Checks that the sounds referenced by table rows exist.</summary>
internal static class SoundReferenceCheck
{
    /// <param name="tables">Tables without a sound column are ignored.</param>
    /// <param name="soundPaths">Asset paths of all sounds.</param>
    public static void Check(IEnumerable<SourceTable> tables, IReadOnlySet<string> soundPaths)
    {
        foreach (var table in tables)
        {
            for (var i = 0; i < table.Table.Rows.Count; i++)
            {
                // Rows without a sound name are skipped. The "is var" pattern always matches and
                // only keeps the path for the lookup and the message.
                if (table.Table.Rows[i] is ISoundRow { audioRN: { Length: > 0 } name } row
                    && GetSoundPath(row, name) is var path
                    && !soundPaths.Contains(path))
                {
                    table.ReportError(i, $"unknown sound '{path}'");
                }
            }
        }
    }

    /// <summary>
    /// An Audio row of another type, or another kind of sound row, gets the 3D path.
    /// </summary>
    private static string GetSoundPath(ISoundRow row, string name) => row switch
    {
        Voice_CN => string.Format(ResDefine.RP_Voice, "CN", name),
        Voice_EN => string.Format(ResDefine.RP_Voice, "EN", name),
        Audio { audioType: (int)AudioTypeEnum.Bgm } => string.Format(ResDefine.RP_Bgm, name),
        Audio { audioType: (int)AudioTypeEnum.Sound2D } => string.Format(ResDefine.RP_Sound2DS, name),
        _ => string.Format(ResDefine.RP_Sound3DS, name),
    };
}
