using ProtoBuf;

namespace PB;

/// <summary>What every message is: it keeps the members that its class does not know, and writes them back.</summary>
public abstract class Extensible : IExtensible
{
    private UnknownMembers? unknown;

    IExtension? IExtensible.GetExtensionObject(bool createIfMissing) =>
        createIfMissing ? unknown ??= new UnknownMembers() : unknown;

    /// <summary>Grows as a list does. The serializer's own store copies all it has for every member it gets.</summary>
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
