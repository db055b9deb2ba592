namespace Orv;

/// <summary>What a <see cref="PacketParser"/> reads next.</summary>
public enum ParserState
{
    PacketSize = 0,
    PacketBody = 1,
}
