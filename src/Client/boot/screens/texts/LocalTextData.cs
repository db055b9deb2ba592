namespace FleetClient;

/// <summary>A text for the startup phase.</summary>
public sealed class LocalTextData
{
    /// <summary>A value of <see cref="LocalTextDefine"/>.</summary>
    public int id;
    public string name = "";
    public string content = "";
    public string enContent = "";
}
