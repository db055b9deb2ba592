namespace CrcAlgorithm;

/// <summary>Asked for a CRC-16 that does not exist.</summary>
public sealed class UnknownAlgorithmException(string message, Exception? innerException)
    : Exception(message, innerException)
{
    public UnknownAlgorithmException()
        : this("Unknown Algorithm")
    {
    }

    public UnknownAlgorithmException(string message)
        : this(message, null)
    {
    }

    public Crc16Algorithm? Algorithm { get; init; }
}
