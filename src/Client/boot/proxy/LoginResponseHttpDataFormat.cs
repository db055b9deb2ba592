namespace FleetClient;

/// <summary>Envelope of all responses from the login proxy: a result code and the actual data.</summary>
public sealed class LoginResponseHttpDataFormat<T>
{
    /// <summary>Result of the request: 0 for success, otherwise an error code.</summary>
    public int code;

    public T? data;

    public LoginResponseHttpDataFormat()
    {
    }

    public LoginResponseHttpDataFormat(int code, T data) => (this.code, this.data) = (code, data);
}
