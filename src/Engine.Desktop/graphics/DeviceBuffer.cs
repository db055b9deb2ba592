using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>GPU buffer that grows as needed.</summary>
internal sealed unsafe class DeviceBuffer(bool isIndexBuffer)
{
    private int capacity;

    public uint Number { get; private set; }

    /// <summary>Replaces the content. The buffer stays bound.</summary>
    /// <returns>True if a new, larger buffer was created.</returns>
    public bool Write(ReadOnlySpan<byte> data)
    {
        var grows = data.Length > capacity;
        if (grows)
        {
            Delete();
            // The first allocation fits exactly. If the buffer has to grow again, at least double it.
            capacity = capacity == 0 ? data.Length : Math.Max(data.Length, capacity * 2);
            Number = isIndexBuffer
                ? Rlgl.LoadVertexBufferElement(null, capacity, true)
                : Rlgl.LoadVertexBuffer(null, capacity, true);
        }

        WriteRange(0, data);
        return grows;
    }

    /// <summary>Replaces a part of the content. The buffer stays bound.</summary>
    public void WriteRange(int offset, ReadOnlySpan<byte> data)
    {
        fixed (byte* start = data)
        {
            if (isIndexBuffer)
            {
                Rlgl.UpdateVertexBufferElements(Number, start, data.Length, offset);
            }
            else
            {
                Rlgl.UpdateVertexBuffer(Number, start, data.Length, offset);
            }
        }
    }

    public void Delete()
    {
        if (Number != 0)
        {
            Rlgl.UnloadVertexBuffer(Number);
            Number = 0;
        }
    }
}
