using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>A buffer on the graphics device that grows with what is written to it.</summary>
internal sealed unsafe class DeviceBuffer(bool isIndices)
{
    private int capacity;

    public uint Number { get; private set; }

    /// <summary>Replaces the content and leaves the buffer bound.</summary>
    /// <returns>True when a larger buffer has taken the place of the old one.</returns>
    public bool Write(ReadOnlySpan<byte> data)
    {
        var grows = data.Length > capacity;
        if (grows)
        {
            Delete();
            // What is written once fits exactly; what grows again gets room to spare.
            capacity = capacity == 0 ? data.Length : Math.Max(data.Length, capacity * 2);
            Number = isIndices
                ? Rlgl.LoadVertexBufferElement(null, capacity, true)
                : Rlgl.LoadVertexBuffer(null, capacity, true);
        }

        Replace(0, data);
        return grows;
    }

    /// <summary>Replaces a part of the content and leaves the buffer bound.</summary>
    public void Replace(int offset, ReadOnlySpan<byte> data)
    {
        fixed (byte* start = data)
        {
            if (isIndices)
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
