namespace FleetClient;

/// <summary>
/// What every request to the login proxy is wrapped in. The signature covers exactly the text in <see cref="data"/>.
/// </summary>
public sealed class LoginRequestHttpDataFormat
{
    /// <summary>One of <see cref="LoginProxyId"/>.</summary>
    public int cmd;

    /// <summary>The request itself as JSON text.</summary>
    public string data = "";

    public string sign = "";

    /// <param name="cmd">One of <see cref="LoginProxyId"/>.</param>
    /// <param name="request">The record that belongs to the command.</param>
    /// <param name="key">Known to both sides; never sent or logged.</param>
    public static LoginRequestHttpDataFormat Create(int cmd, object request, string key)
    {
        var data = Orv.JsonHelper.ToJson(request);
        return new LoginRequestHttpDataFormat { cmd = cmd, data = data, sign = MainLoader.CalcMD5(data + key) };
    }

    /// <summary>The whole as JSON text.</summary>
    public override string ToString() => Orv.JsonHelper.ToJson(this);
}
