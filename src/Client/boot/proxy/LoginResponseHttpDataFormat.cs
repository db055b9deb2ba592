namespace FleetClient;

/// <summary>What every answer of the login proxy is wrapped in.</summary>
public sealed class LoginResponseHttpDataFormat<T>
{
    /// <summary>0 means accepted.</summary>
    public int code;

    public T? data;

    public LoginResponseHttpDataFormat()
    {
    }

    public LoginResponseHttpDataFormat(int code, T data) => (this.code, this.data) = (code, data);
}
