namespace FleetClient;

/// <summary>Envelope of all responses from the login proxy.</summary>
public sealed class LoginResponseHttpDataFormat<T>
{
    /// <summary>0 for success.</summary>
    public int code;

    public T? data;

    public LoginResponseHttpDataFormat()
    {
    }

    public LoginResponseHttpDataFormat(int code, T data) => (this.code, this.data) = (code, data);
}
