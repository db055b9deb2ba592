namespace FleetClient;

/// <summary>
/// Envelope of all requests to the login proxy. The signature covers exactly the text in <see cref="data"/>.
/// </summary>
public sealed class LoginRequestHttpDataFormat
{
    /// <summary>Type of the request: a value of <see cref="LoginProxyId"/>.</summary>
    public int cmd;

    /// <summary>The request object, serialised as JSON.</summary>
    public string data = "";

    public string sign = "";

    /// <summary>Creates a signed request.</summary>
    /// <param name="cmd">A value of <see cref="LoginProxyId"/>.</param>
    /// <param name="request">Request object that matches the command.</param>
    /// <param name="secretKey">Secret shared with the server. Never sent or logged.</param>
    public static LoginRequestHttpDataFormat Create(int cmd, object request, string secretKey)
    {
        var data = Orv.JsonHelper.ToJson(request);
        return new LoginRequestHttpDataFormat { cmd = cmd, data = data, sign = MainLoader.CalcMD5(data + secretKey) };
    }

    /// <summary>Converts the envelope to JSON, as it is sent.</summary>
    public override string ToString() => Orv.JsonHelper.ToJson(this);
}
