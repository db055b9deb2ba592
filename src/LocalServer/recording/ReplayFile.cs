/*
 * Converts a replay to the bytes of a zip archive and back, where reading reports malformed data
 * as InvalidDataException.
 */
using System.IO.Compression;
using Orv;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Reads and writes replay files: an archive whose first entry is the replay.</summary>
public static class ReplayFile
{
    public static byte[] Write(LogData replay)
    {
        using var file = new MemoryStream();
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        {
            // The entry is named after the log id and closes at the end of the block, before the
            // archive does.
            using var entry = archive.CreateEntry($"{replay.logId}.log").Open();
            entry.Write(ProtobufNetUtil.Serialize(replay));
        }

        return file.ToArray();
    }

    /// <exception cref="InvalidDataException">The file isn't a replay.</exception>
    public static LogData Read(byte[] file)
    {
        try
        {
            // Unzipping gets a size limit, and the decoded replay is checked against RecordLimits
            // before the caller receives it. A replay without enterData is rejected.
            var replay = ProtobufNetUtil.Decode<LogData>(ZipHelper.UnzipBytes(file, RecordLimits.MaxBytes));
            RecordLimits.Check(replay);
            return replay is { enterData: not null } ? replay : throw new InvalidDataException("The replay contains no battle.");
        }
        catch (Exception error) when (ProtobufNetUtil.IsMalformed(error, typeof(LogData)))
        {
            throw new InvalidDataException(error.Message, error);
        }
    }
}
