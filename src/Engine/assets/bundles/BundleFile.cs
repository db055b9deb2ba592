/*
 * Opens a bundle at a given offset of a file, checks its header and file list, then serves single
 * files by path. The static Open gets a handle, and the constructor reads the list into a
 * dictionary that isn't changed afterwards. Read and the instance's Open look a path up there,
 * fetch bytes at an absolute file position and verify their checksum before returning content. A
 * handle is either owned by one instance or belongs to the static shared file, which instances
 * leave open and CloseShared closes.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace FleetEngine;

/// <summary>
/// Reads files from a bundle. Opening reads only the file list; each file's checksum is verified when the file is read.
/// Thread-safe.
/// </summary>
/// <remarks>Throws <see cref="InvalidDataException"/> if the data is damaged, truncated or not a bundle.</remarks>
internal sealed class BundleFile : IAssetFiles, IDisposable
{
    /// <summary>
    /// Volatile because a bundle may be opened on another thread while KeepOpen or CloseShared
    /// replaces the value.
    /// </summary>
    private static volatile SharedFile? sharedFile;

    private readonly SafeFileHandle handle;
    private readonly bool isShared;
    private readonly long bundleOffset;
    private readonly Dictionary<string, BundleEntry> entries;

    private BundleFile(SafeFileHandle handle, long bundleOffset, bool isShared = false)
    {
        (this.handle, this.bundleOffset, this.isShared) = (handle, bundleOffset, isShared);
        entries = ReadFileList();
    }

    public IReadOnlyCollection<string> Paths => entries.Keys;

    /// <summary>True once a file with a wrong checksum was read.</summary>
    public bool IsDamaged { get; private set; }

    /// <inheritdoc cref="Bundle.KeepOpen"/>
    public static void KeepOpen(string path)
    {
        // Don't close the previous file, because open bundles may still read from it.
        sharedFile = File.Exists(path) ? new SharedFile(path, OpenHandle(path)) : null;
    }

    /// <summary>
    /// Instances opened from the shared file use this same handle, so their reads fail afterwards.
    /// Bundle.End closes the open bundles first.
    /// </summary>
    public static void CloseShared()
    {
        sharedFile?.Handle.Dispose();
        sharedFile = null;
    }

    /// <param name="path">File that contains the bundle.</param>
    /// <param name="offset">Position of the bundle in the file, in bytes.</param>
    public static BundleFile Open(string path, long offset = 0)
    {
        // Compares the exact string, so another spelling of the same path gets its own handle. The
        // local copy keeps path and handle together if the field changes meanwhile.
        if (sharedFile is { } file && file.Path == path)
        {
            return new BundleFile(file.Handle, offset, isShared: true);
        }

        var handle = OpenHandle(path);
        try
        {
            return new BundleFile(handle, offset);
        }
        catch
        {
            // The constructor failed, so there is no instance that could close the handle later.
            handle.Dispose();
            throw;
        }
    }

    /// <summary>Opens a bundle for reading. Logs an error and returns null if that fails. Thread-safe.</summary>
    public static BundleFile? TryOpen(string path, long offset = 0)
    {
        try
        {
            return Open(path, offset);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException
            or ArgumentException)
        {
            EngineLog.Error($"The bundle {path} can't be opened: {error.Message}");
            return null;
        }
    }

    public bool Contains(string path) => entries.ContainsKey(path);

    public byte[]? Read(string path)
    {
        if (!entries.TryGetValue(path, out var entry))
        {
            return null;
        }

        var storedBytes = ReadBytes(entry.Offset, entry.StoredLength);
        // The checksum covers the stored bytes, so damage is found before they are decompressed.
        Check(entry, BundleFormat.ComputeChecksum(storedBytes));
        if (!entry.IsCompressed)
        {
            return storedBytes;
        }

        var content = new byte[entry.Length];
        using var inflate = new DeflateStream(new MemoryStream(storedBytes), CompressionMode.Decompress);
        inflate.ReadExactly(content);
        return content;
    }

    public Stream? Open(string path)
    {
        // Compressed files can't be read in place, so Read inflates them into memory. It also
        // returns null for an unknown path.
        if (!entries.TryGetValue(path, out var entry) || entry.IsCompressed)
        {
            return Read(path) is { } content ? new MemoryStream(content) : null;
        }

        var section = new FileSectionStream(handle, bundleOffset + entry.Offset, entry.Length);
        // Reads the whole section once, which leaves the stream at its end, hence the rewind
        // below.
        Check(entry, BundleFormat.ComputeChecksum(section));
        section.Position = 0;
        return section;
    }

    public void Dispose()
    {
        if (!isShared)
        {
            handle.Dispose();
        }
    }

    /// <summary>Opens a file and allows its deletion, because an open bundle may be replaced by a newer one.</summary>
    private static SafeFileHandle OpenHandle(string path) =>
        File.OpenHandle(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);

    private void Check(BundleEntry entry, uint checksum)
    {
        if (checksum != entry.Checksum)
        {
            IsDamaged = true;
            throw new InvalidDataException("its checksum is wrong");
        }
    }

    private Dictionary<string, BundleEntry> ReadFileList()
    {
        var header = ReadBytes(0, BundleFormat.HeaderLength);
        if (!header.AsSpan().StartsWith(BundleFormat.Magic))
        {
            throw new InvalidDataException("it is not a bundle");
        }

        // Verified before the lengths and the count in the header are used.
        if (BundleFormat.ComputeChecksum(header.AsSpan(0, 28)) != BinaryPrimitives.ReadUInt32LittleEndian(header.AsSpan(28)))
        {
            throw new InvalidDataException("its header is corrupt");
        }

        if (BinaryPrimitives.ReadInt32LittleEndian(header.AsSpan(4)) is not BundleFormat.Version and var version)
        {
            throw new InvalidDataException($"its format version {version} is not supported");
        }

        // Only a file that is too short is refused. Bytes after the bundle are allowed, because it
        // may be embedded in a larger file.
        if (bundleOffset + BinaryPrimitives.ReadInt64LittleEndian(header.AsSpan(8)) > RandomAccess.GetLength(handle))
        {
            throw new InvalidDataException("the file is truncated");
        }

        var fileList = ReadBytes(header.Length, BinaryPrimitives.ReadInt32LittleEndian(header.AsSpan(16)));
        if (BundleFormat.ComputeChecksum(fileList) != BinaryPrimitives.ReadUInt32LittleEndian(header.AsSpan(24)))
        {
            throw new InvalidDataException("its file list is corrupt");
        }

        var count = BinaryPrimitives.ReadInt32LittleEndian(header.AsSpan(20));
        var entriesByPath = new Dictionary<string, BundleEntry>(count);
        var reader = new BinaryReader(new MemoryStream(fileList), Encoding.UTF8);
        for (var i = 0; i < count; i++)
        {
            var path = reader.ReadString();
            // The list counts offsets from the first content byte, but entries count from the
            // start of the bundle. With a 100-byte list, a listed offset of 50 becomes 32 + 100 +
            // 50 = 182.
            var offset = header.Length + fileList.Length + reader.ReadInt64();
            // Arguments are evaluated left to right, so they consume the fields in the order in
            // which BundleWriter writes them. A repeated path throws ArgumentException, which
            // TryOpen turns into null.
            entriesByPath.Add(path,
                new BundleEntry(path, offset, reader.ReadInt32(), reader.ReadInt32(), reader.ReadUInt32()));
        }

        return entriesByPath;
    }

    private byte[] ReadBytes(long offset, int count)
    {
        // Tested before the array is allocated, so a wrong length can't request more memory than
        // the file could fill.
        if (count < 0 || bundleOffset + offset + count > RandomAccess.GetLength(handle))
        {
            throw new InvalidDataException("the file is truncated");
        }

        var bytes = new byte[count];
        var totalRead = 0;
        while (totalRead < count)
        {
            var read = RandomAccess.Read(handle, bytes.AsSpan(totalRead), bundleOffset + offset + totalRead);
            // A read may return fewer bytes than requested, so the loop continues from there. Zero
            // means the end of the file and must throw, or the loop would never end.
            totalRead += read > 0 ? read : throw new InvalidDataException("the file is truncated");
        }

        return bytes;
    }

    private sealed record SharedFile(string Path, SafeFileHandle Handle);
}
