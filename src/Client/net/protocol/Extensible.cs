using ProtoBuf;

namespace PB;

/// <summary>
/// Base class of all messages. Preserves members that the class doesn't define and writes them back when serialising.
/// </summary>
public abstract class Extensible : IExtensible
{
    private UnknownMembers? unknown;

    IExtension? IExtensible.GetExtensionObject(bool createIfMissing) =>
        createIfMissing ? unknown ??= new UnknownMembers() : unknown;

    /// <summary>
    /// Growing buffer for unknown members. The serialiser's default implementation copies all data for each member added.
    /// </summary>
    private sealed class UnknownMembers : IExtension
    {
        private readonly MemoryStream members = new();
        private long kept;

        public int GetLength() => (int)kept;

        public Stream BeginAppend() => members;

        public void EndAppend(Stream stream, bool commit)
        {
            if (commit)
            {
                kept = members.Length;
            }
            else
            {
                members.SetLength(kept);
            }
        }

        public Stream BeginQuery() => new MemoryStream(members.GetBuffer(), 0, (int)kept, writable: false);

        public void EndQuery(Stream stream) => stream.Dispose();
    }
}
