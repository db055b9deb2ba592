namespace Orv;

/// <summary>Part of a packet that <see cref="PacketParser"/> reads next.</summary>
public enum ParserState
{
    PacketSize = 0,
    PacketBody = 1,
}
