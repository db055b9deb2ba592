/*
 * Packs a battle log into a zip archive in memory and unpacks it again, checking size, limits and
 * the presence of a start message on the way back.
 */
using System.IO.Compression;
using Orv;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Reads and writes replay files: an archive whose first entry is the replay.</summary>
public static class RecordFile
{
    public static byte[] Write(LogData record)
    {
        using var file = new MemoryStream();
        // The archive writes its directory only when disposed, so this block must end before
        // ToArray. leaveOpen keeps the stream usable afterwards.
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        {
            using var entry = archive.CreateEntry($"{record.logId}.log").Open();
            entry.Write(ProtobufNetUtil.Serialize(record));
        }

        return file.ToArray();
    }

    /// <exception cref="InvalidDataException">The file isn't a replay.</exception>
    public static LogData Read(byte[] file)
    {
        try
        {
            var record = ProtobufNetUtil.Decode<LogData>(ZipHelper.UnzipBytes(file, RecordLimits.MaxBytes));
            RecordLimits.Check(record);
            return record is { enterData: not null } ? record : throw new InvalidDataException("The replay contains no battle.");
        }
        catch (Exception error) when (ProtobufNetUtil.IsMalformed(error, typeof(LogData)))
        {
            // Only errors that IsMalformed accepts are converted; others reach the caller
            // unchanged.
            throw new InvalidDataException(error.Message, error);
        }
    }
}
