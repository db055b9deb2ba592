namespace Orv;

/// <summary>Thrown when a call will never receive a reply.</summary>
public sealed class RpcException : Exception
{
    public RpcException(int error, string message)
        : base(Text(error, message)) => Error = error;

    public RpcException(int error, string message, Exception innerException)
        : base(Text(error, message), innerException) => Error = error;

    /// <summary>Reason of the failure: a value of <see cref="ErrorCore"/> or a socket error.</summary>
    public int Error { get; }

    private static string Text(int error, string message) => $"Error: {error} Message: {message}";
}
