namespace FleetClient;

/// <summary>A text of the start, as the application carries it.</summary>
public sealed class LocalTextData
{
    /// <summary>One of <see cref="LocalTextDefine"/>.</summary>
    public int id;
    public string name = "";
    public string content = "";
    public string enContent = "";
}
