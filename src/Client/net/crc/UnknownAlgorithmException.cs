/*
 * Carries the rejected value in Algorithm, which stays null unless the code that throws sets it in
 * an initializer, as Crc16 does.
 */
namespace CrcAlgorithm;

/// <summary>Thrown when the requested CRC-16 variant doesn't exist.</summary>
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
