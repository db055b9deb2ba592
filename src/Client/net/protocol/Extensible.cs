using ProtoBuf;

namespace PB;

/// <summary>
/// Base class of all messages. Preserves members that the class doesn't define and writes them back when serialising.
/// </summary>
public abstract class Extensible : IExtensible
{
    private UnknownMembers? unknownMembers;

    IExtension? IExtensible.GetExtensionObject(bool createIfMissing) =>
        createIfMissing ? unknownMembers ??= new UnknownMembers() : unknownMembers;

    /// <summary>
    /// Growing buffer for unknown members. The serialiser's default implementation copies all data for each member added.
    /// </summary>
    private sealed class UnknownMembers : IExtension
    {
        private readonly MemoryStream members = new();
        private long committedLength;

        public int GetLength() => (int)committedLength;

        public Stream BeginAppend() => members;

        public void EndAppend(Stream stream, bool commit)
        {
            if (commit)
            {
                committedLength = members.Length;
            }
            else
            {
                members.SetLength(committedLength);
            }
        }

        public Stream BeginQuery() => new MemoryStream(members.GetBuffer(), 0, (int)committedLength, writable: false);

        public void EndQuery(Stream stream) => stream.Dispose();
    }
}
